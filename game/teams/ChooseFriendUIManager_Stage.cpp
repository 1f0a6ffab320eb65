/*
 * Opens the helper screen for campaign stages and lets lessons skip it. An ordinary showing goes
 * through OnShow and the inherited start. A lesson's event goes to EnterWithoutSupporter, which
 * sends its own request, and Response_Lesson ends the lesson if that is refused.
 */
#include "game/teams/ChooseFriendUIManager_Stage.h"

#include "game/app/GameGlobalVariables.h"
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/records/team.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(ChooseFriendUIManager_Stage)

void ChooseFriendUIManager_Stage::Awake() {
  Listen(this, Event::CHOOSE_FRIEND_UI_SHOW, &ChooseFriendUIManager_Stage::OnShow);
  struct Lesson {
    EventName event;
    int chapter, stage;
  };
  for (const auto& [event, chapter, stage] : {Lesson{Event::TEACHING_SECOND_STAGE_FIGHT, 1, 1},
                                              {Event::TEACHING_THIRD_STAGE_FIGHT, 1, 2},
                                              {Event::TEACHING_FOURTH_STAGE_FIGHT, 1, 3},
                                              {Event::TEACHING_FIFTH_STAGE_FIGHT, 1, 4},
                                              {Event::TEACHING_CHALLENGE_STAGE_FIGHT, 101, 1}}) {
    // Chapter and stage are captured by value, because the loop's variables are gone when the
    // event arrives. TEACHING_THIRD_STAGE_FIGHT, for instance, enters chapter 1, stage 2.
    Listen(this, event, [this, chapter, stage](GameEvent&) { EnterWithoutSupporter(chapter, stage); });
  }
  using Step = TeachingFuncID;
  // These two steps run the same methods as the screen itself, so a lesson's fight click also has
  // to pass HasLeader.
  TeachingManager::RegisterTeachingFuncByID(Step::CLICK_SELECT_FRIEND,
                                            {this, &ChooseFriendUIManager_Stage::SelectFirst});
  TeachingManager::RegisterTeachingFuncByID(Step::CLICK_FIGHT,
                                            {this, &ChooseFriendUIManager_Stage::OnClick_ReadyToFight});
  ChooseFriendUIManager::Awake();
}

void ChooseFriendUIManager_Stage::OnShow(GameEvent& evt) {
  const auto& stage = *evt.iDataArray;
  const auto row = GameDataSystem::GetStageData(stage.at(0), stage.at(1), stage.at(2));
  // A stage without data gets the ratio 1.
  Open(stage, GameMode::STAGE_MODE, row ? row->condition_element_ratio : 1);
}

void ChooseFriendUIManager_Stage::EnterWithoutSupporter(int chapter, int stage) {
  if (IsSystemLocked()) return EndLesson();
  Choose({chapter, stage, 1}, GameMode::STAGE_MODE, 1);
  // Set by hand, since this way does not pass through ReadyToFight. A refusal sets it back in
  // Response_Start.
  m_mayEnterFight = false;
  // A helper chosen earlier must not be carried into a fight that is entered without one.
  GameDataSystem::own::m_last_selected_friend = nullptr;
  if (GameGlobalVariables::m_bOfflineMode) {
    LoadStage();
  } else {
    AppNetworkSystem::PlayStageStart(chapter, stage, m_NowRank, TEAM_TYPE::STAGE_TEAM, "0", "0",
                                     {this, &ChooseFriendUIManager_Stage::Response_Lesson});
  }
  GameGlobalVariables::m_bLockControl = false;
}

void ChooseFriendUIManager_Stage::Response_Lesson(const Row<WWWResponse>& response, int code, const std::string& text) {
  // The shared handling comes first: it loads the stage or frees the button. Only a refusal goes
  // on to end the lesson and return to the lobby.
  Response_Start(response, code, text);
  if (code < 0) EndLesson();
}
// It begins again with the fight, whenever the player can have it.
void ChooseFriendUIManager_Stage::EndLesson() {
  TeachingManager::ForceEnd();
  if (const auto menus = MenuManager::instance) menus->StayInLobby();
}
