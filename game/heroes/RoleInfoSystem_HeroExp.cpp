/*
 * Shows how far a hero is towards his next level, marks whether the account's experience can raise
 * him, and opens or closes the window where it is spent. Refresh keeps the hero and his level;
 * when the window reports a change, OnLevelUp measures the new level against the kept one, passes
 * the hero to the whole screen and lets his figure celebrate a rise.
 */
#include "game/heroes/RoleInfoSystem_HeroExp.h"

#include "engine/ui/UIModel.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(RoleInfoSystem_HeroExp)

void RoleInfoSystem_HeroExp::Awake() {
  Light->SetActive(false);
  charHeroExpUI->onCharLevelUp = {this, &RoleInfoSystem_HeroExp::OnLevelUp};
  constexpr int kOpen = 1321, kClose = 1323;
  // The tutorial calls the same methods as the buttons, so a lesson and a press have the same
  // effect.
  TeachingManager::RegisterTeachingFuncByID(kOpen, {this, &RoleInfoSystem_HeroExp::OnClick_Open});
  TeachingManager::RegisterTeachingFuncByID(kClose, {this, &RoleInfoSystem_HeroExp::OnClick_Close});
}

void RoleInfoSystem_HeroExp::Refresh(const Row<t_account_warehouse_char>& hero) {
  m_now_char = hero;
  m_level = hero->level;
  const int pool = GameDataSystem::GetAccountResource("hero_exp");
  // The dot asks for less than the light below: some experience in the pool and a level under the
  // team's, even if the pool can't pay for a whole level.
  greenPoint->SetActive(pool > 0 && hero->level < GameDataSystem::team_level());
  const bool can_learn = CharHeroExpUI::HasRoom(*hero) && pool >= CharHeroExpUI::CostOf(*hero, hero->level + 1);
  CharHeroExpUP->SetSprite(can_learn ? "destiny_plus_icon03" : "small_plus_btn");
  Light->SetActive(can_learn);
  int exp = 0, total = 0;
  GameDataSystem::GetCharExp(hero->cid, hero->level, hero->add_exp, exp, total);
  // A full count below the level cap is written as none: 4,800 of 4,800 becomes "0 / 4,800". At
  // the cap the full count stays.
  if (exp >= total && hero->level < GameDataSystem::GetCharMaxLevel(hero->rank, hero->star)) exp = 0;
  m_ExpLabel->SetText(StringUtility::StringFormat("{0:N0} / {1:N0}", exp, total));
}

void RoleInfoSystem_HeroExp::OnLevelUp(Row<t_account_warehouse_char> hero) {
  const auto screen = object().GetComponent<RoleInfoSystem>();
  // Compared before the screen is refreshed, because Refresh overwrites m_level and the rise could
  // no longer be seen.
  const bool rises = hero->level > m_level;
  screen->Refresh_Char(hero);
  const auto figure = screen->charInfoUnit->object().parent()->GetComponentInChildren<UIModel>();
  if (rises && figure) figure->PlayOnce("starup");
}

void RoleInfoSystem_HeroExp::OnClick_Open() {
  // Until a hero has been shown there is no serial number to open the window with.
  if (!m_now_char) return;
  charHeroExpUI->Refresh(m_now_char->sn);
  charHeroExpUI->object().SetActive(true);
  MenuSoundManager::PlaySound("CLICK_PAGE");
}
void RoleInfoSystem_HeroExp::OnClick_Close() {
  charHeroExpUI->object().SetActive(false);
  MenuSoundManager::PlaySound("CLICK_PAGE");
}
