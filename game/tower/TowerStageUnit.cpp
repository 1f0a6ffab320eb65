/*
 * Paints one floor from its number and state, then adds its keeper from the shared data. Show can
 * be called again on the same cell, so it sets both sides of each choice and leaves nothing of the
 * former state. It stores the number first, because SetKeeperData and the menu's click handlers
 * read it.
 */
#include "game/tower/TowerStageUnit.h"

#include "engine/ui/Markup.h"
#include "game/app/Number.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/LanguageStringTable.h"
#include "game/social/Relation.h"

REGISTER(TowerStageUnit)

void TowerStageUnit::Show(int floor, TOWER_STATE state) {
  m_floor = floor;
  m_tower_floor_label->SetText(Number(floor));
  m_tower_floor_text_label->SetText(LanguageStringTable::GetText("TREASURESTAGE_46_PVPC_TOWER_KEEPER", floor));
  m_lock_frame->SetSprite(state == TOWER_STATE::LOCKED_TOWER ? "tower_locK"
                          : state == TOWER_STATE::PASS_TOWER ? "tower_passboss"
                                                             : "tower_enterboss");
  m_pass_icon->SetActive(state == TOWER_STATE::PASS_TOWER);
  m_chest_sprite->object().SetActive(state == TOWER_STATE::ONCLICK_TOWER);
  constexpr std::array kChests{"Cbox_close", "Bbox_close", "Abox_close"};
  const auto definition = GameDataSystem::GetPVPC_StageDataById(floor);
  const int grade = definition ? definition->chest_rank : 1;
  // Rank 1 loads "Cbox_close" and rank 3 "Abox_close". A floor without a definition counts as rank
  // 1; a rank outside 1 to 3 leaves the picture as it was.
  if (grade >= 1 && grade <= std::ssize(kChests)) m_chest_sprite->Load(kChests[grade - 1]);
  SetKeeperData();
}

void TowerStageUnit::SetKeeperData() {
  const auto keeper = GameDataSystem::GetPVPC_TowerKeeperByLayer(m_floor);
  // Null both without a keeper and when his cid has no definition, so either case shows the floor
  // as vacant.
  const auto hero = keeper ? GameDataSystem::GetCharacterDef(keeper->cid) : nullptr;
  constexpr int kVacant = 3;
  m_keeper_icon->Load((hero ? GameDataSystem::GetCharHeadTexName(keeper->cid) : "QVMZ0000") + "_h");
  m_icon_frame->SetSprite("circle_frame_" + ListUITools::GetCharRankColor(hero ? hero->rank : kVacant));
  m_keeper_name->SetText(hero ? Markup::Harmless(keeper->username)
                              : LanguageStringTable::GetText("TOWER_KEEPER_NO_DATA"));
  ShowRelation(m_texture_hatred, hero ? keeper->guid : "");
}
