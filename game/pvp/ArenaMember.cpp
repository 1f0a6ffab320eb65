/*
 * Fills one hero cell from a stock row, and hides the whole cell if there is no row or its cid has
 * no definition.
 */
#include "game/pvp/ArenaMember.h"

#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_heroes.h"

REGISTER(ArenaMember)

void ArenaMember::Refresh(const Row<t_account_warehouse_char>& hero) {
  const auto definition = hero ? GameDataSystem::GetCharacterDef(hero->cid) : nullptr;
  object().SetActive(definition != nullptr);
  if (!definition) return;
  const Ref<SceneObject> cell = &object();
  ListUITools::ResetWidgetsByChar(cell, definition->rank, definition->element, false);
  ListUITools::SetStrengthLevel(cell, hero->strengthen);
  ListUITools::SetCharLevel(m_CharLV, hero->star, hero->level,
                            GameDataSystem::GetCharMaxLevel(definition->rank, hero->star));
  // The text is written even while the label is hidden: three stars show +3, none show no label at
  // all.
  m_CharPlus->object().SetActive(hero->star > 0);
  m_CharPlus->SetText("+" + std::to_string(hero->star));
  m_CharIcon->Load(GameDataSystem::GetCharHeadTexName(hero->cid));
}
