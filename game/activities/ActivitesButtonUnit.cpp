/*
 * Fills one lobby button and answers its tap. ResetUnit keeps the sn and the kind of the activity,
 * and OnClickButton reads them later to choose the screen. The same button may be filled again for
 * another activity, because each part that is switched on for one case is switched off for the
 * other.
 */
#include "game/activities/ActivitesButtonUnit.h"

#include "game/app/GameEventManager.h"
#include "game/app/MenuSoundManager.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/lobby/MainMenuBottomBarMgr.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"

REGISTER(ActivitesButtonUnit)

static const char* GetIconName(int type) {
  switch (type) {
    case ACTIVITY_ID::NEWBIE_MISSION:
      return "IconMarketingEvent01";
    case ACTIVITY_ID::LEVEL_UP_FUND:
      return "IconMarketingEvent02";
    case ACTIVITY_ID::POWER_RANKING:
      return "IconMarketingEvent06";
    case ACTIVITY_ID::EVENT_LOTTERY:
      return "IconMarketingEvent07";
    case ACTIVITY_ID::BARGAIN_PACKAGE:
      return "IconMarketingEvent08";
    default:
      return "IconMarketingEvent03";
  }
}

void ActivitesButtonUnit::ResetUnit(const std::string& sn, int type, const std::string& hero, const std::string& text) {
  m_activity_sn = sn;
  m_activity_type = type;
  const bool has_hero = !hero.empty();
  TextureLight->SetActive(has_hero);
  m_TextureCharIcon->object().SetActive(has_hero);
  m_SpriteIcon->object().SetActive(!has_hero);
  if (has_hero) {
    m_TextureCharIcon->Load(GameDataSystem::GetCharHeadTexName(hero) + "_for_next_day");
  } else {
    m_SpriteIcon->SetSprite(GetIconName(type));
  }
  // The newbie missions have a check of their own, so for that kind either of the two lights the
  // dot.
  RedBall->SetActive(GameDataSystem::CheckActivityRedBall(sn) ||
                     (type == ACTIVITY_ID::NEWBIE_MISSION && GameDataSystem::CheckNewbieMissionRedBall()));
  m_ButtonName->SetText(text);
}

void ActivitesButtonUnit::OnClickButton() {
  MenuSoundManager::PlaySound("OPEN");
  // Ends here only if GoToUI returns true; otherwise the lottery goes on below and is opened by
  // its sn like the other kinds.
  if (m_activity_type == ACTIVITY_ID::EVENT_LOTTERY && GameUISystem::GoToUI(UI_DEF::LIMIT_DRAW)) return;
  if (m_activity_type == ACTIVITY_ID::NEWBIE_MISSION) {
    // The button may still be on show from before the missions ended; then the tap only makes its
    // sound.
    if (GameDataSystem::CheckNewbieMissionOver()) return;
    MainMenuBottomBarMgr::OffOtherMenu();
    return dispatchEvent(Event::NEWBIE_MISSION_SHOW, {.bFlag = true});
  }
  if (!GameUISystem::CheckGoToCondition(UI_DEF::DAILY_REWARD, true)) return;
  MainMenuBottomBarMgr::OffOtherMenu();
  dispatchEvent(Event::SHOW_SPEC_ACTIVITY, {.id = m_activity_type, .strLog = m_activity_sn});
}
