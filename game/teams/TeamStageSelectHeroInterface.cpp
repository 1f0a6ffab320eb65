/*
 * Draws a hero's card and how it looks when chosen. Refresh fills it from the row and ends in
 * Select, which writes the choice back into that row, so drawing the row again keeps it.
 */
#include "game/teams/TeamStageSelectHeroInterface.h"

#include "game/cards/Cards.h"
#include "game/data/LanguageStringTable.h"

REGISTER(TeamStageSelectHeroInterface)

void TeamStageSelectHeroInterface::Refresh(const Row<t_team_stage_char_data>& hero) {
  m_info = hero;
  object().name = "Guest-" + hero->cid;
  m_labelHeroName->SetText(hero->heroName);
  m_labelHeroName->object().SetActive(hero->isAlreadyHave);
  m_haveNoHero->SetText(LanguageStringTable::GetText("EVENTSTAGE_TEAM_STAGE_NO_HAVE_HERO"));
  m_haveNoHero->object().SetActive(!hero->isAlreadyHave);
  m_heroClassIcon->SetSprite("card_class0" + std::to_string(hero->heroElement));
  Cards::Load(m_heroTexture, "card_frame_" + hero->cid);
  Select(hero->isSelect);
}

void TeamStageSelectHeroInterface::Select(bool selected) {
  // Before the first Refresh there is no row to write to.
  if (!m_info) return;
  m_info->isSelect = selected;
  m_selectLight->SetActive(selected);
  // A chosen hero the player doesn't own lights up and grows, but stays masked and offers no
  // search.
  m_mask->SetActive(!selected || !m_info->isAlreadyHave);
  m_searchTeam->SetActive(selected && m_info->isAlreadyHave);
  m_scaleUnit->SetLocalScale(Vec3(selected ? 0.92f : 0.8f));
}
