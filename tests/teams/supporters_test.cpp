/*
 * Checks how a helper is chosen for a fight and how the fight is then started. The tests open a
 * choosing screen with an event, let the answers come in and press the start button. They compare
 * the requests the server received, the stages in loaded and the chosen friend in GameDataSystem.
 * Some answers are refused, to show what still works afterwards.
 */
#include "engine/scenes/SceneLoader.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_social.h"
#include "game/teams/ChooseFriendUIManager_EventStage.h"
#include "game/teams/ChooseFriendUIManager_LordStage.h"
#include "game/teams/ChooseFriendUIManager_Stage.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "tests/peer/Played.h"

namespace {

// Filled by the listener in SetUp, which captures nothing and so needs it at file scope; SetUp
// empties it for each test.
std::vector<std::vector<int>> loaded;  // the stages that were to be loaded

class Supporters : public Played {
 protected:
  void SetUp() override {
    Played::SetUp();
    GameGlobalVariables::m_bOfflineMode = false;
    GameGlobalMode::UnLock();
    // Without lists in memory the screen has to ask the server for helpers.
    GameDataSystem::own::m_stage_friends = GameDataSystem::own::m_my_friends = nullptr;
    loaded.clear();
    Listen(&caller, Event::READY_TO_LOAD_STAGE, [](GameEvent& evt) { loaded.push_back(*evt.iDataArray); });
    SceneObject::PlaceAll(std::move(*SceneLoader::Make("TeamsScene")));
    Step();
  }
  void TearDown() override {
    // The mode is global, so it is put back for tests that play offline.
    GameGlobalVariables::m_bOfflineMode = true;
    Played::TearDown();
  }

  static void Want(EventName screen, std::vector<int> stage) { dispatchEvent(screen, {.iDataArray = stage}); }
  std::vector<peer::Server::Request> Sent(const std::string& operation) const {
    // A copy of the log in its order, so starts[1] is the second attempt.
    auto requests = server.requests();
    std::erase_if(requests, [&](const auto& request) { return request.operation != operation; });
    return requests;
  }
  static std::string Chosen() {
    const auto& chosen = GameDataSystem::m_last_selected_friend;
    return chosen ? chosen->username : "";
  }
};

TEST_F(Supporters, FriendsComeFirstThenTheStrongest) {
  const auto person = [](const char* name, const char* level) {
    return t_account_friends_info{
        .friend_guid = name, .cid = "Char_QVMB0001", .rank = "1", .level = level, .username = name};
  };
  GameDataSystem::own::m_my_friends = Rows<t_account_friends_info>({person("old friend", "9"), person("friend", "30")});
  // Both friends also stand in the stage list but must appear once. Friends go first by level, 30
  // before 9, with 10 points each; then strangers, 99 before 8, with 5 points.
  GameDataSystem::own::m_stage_friends = Rows<t_account_friends_info>(
      {person("weak", "8"), person("old friend", "9"), person("strong", "99"), person("friend", "30")});
  Want(Event::CHOOSE_FRIEND_UI_SHOW, {1, 1, 1});
  const auto screen = SceneObject::FindComponent<ChooseFriendUIManager_Stage>();
  std::string names;
  for (const auto& cell : screen->m_gridList->cells()) {
    const auto row = cell->GetComponent<ChooseFriendUnit>();
    names += row->labelName->text() + row->labelFriendPoint->text() + " ";
  }
  EXPECT_EQ(names, "friend+10 old friend+10 strong+5 weak+5 ");
  EXPECT_EQ(Chosen(), "friend");
  // Index 2 is "strong" in the order just checked.
  screen->m_gridList->cells()[2]->GetComponent<ChooseFriendUnit>()->OnClick_Select();
  EXPECT_EQ(Chosen(), "strong");
  screen->HideMenu();
  EXPECT_EQ(Chosen(), "");
  EXPECT_TRUE(Sent("PlayStageFriendHandler").empty()) << "who is known is not asked for again";
}

TEST_F(Supporters, AFightBeginsOnceAndWithTheChosenOne) {
  Want(Event::CHOOSE_FRIEND_UI_SHOW, {1, 1, 1});
  Finish();
  const auto screen = SceneObject::FindComponent<ChooseFriendUIManager_Stage>();
  ASSERT_EQ(screen->m_gridList->cells().size(), 3u);
  const auto helper = GameDataSystem::m_last_selected_friend;
  ASSERT_TRUE(helper);

  server.Spoil("PlayStageStartHandler", peer::Fault::kRefusal);
  screen->OnClick_ReadyToFight();
  Finish();
  EXPECT_TRUE(loaded.empty());
  boxes.clear();

  // Two presses make one start. With the refused one before, the server has seen 2 requests, not
  // 3.
  screen->OnClick_ReadyToFight();
  screen->OnClick_ReadyToFight();
  // The mode is changed while the answer is still on its way, so the start must set STAGE_MODE
  // when it arrives.
  GameGlobalMode::SetupGameMode(GameMode::UI_MODE, 1);  // the player has gone home meanwhile
  Finish();
  EXPECT_EQ(loaded, (std::vector<std::vector<int>>{{1, 1, 1}}));
  EXPECT_EQ(GameGlobalMode::GetGameMode(), GameMode::STAGE_MODE);
  const auto starts = Sent("PlayStageStartHandler");
  ASSERT_EQ(starts.size(), 2u);
  EXPECT_EQ(starts[1].json["friend_guid"].Text(), helper->friend_guid);
  EXPECT_EQ(starts[1].json["friend_main_char_sn"].Text(), helper->main_sn_1);
  EXPECT_EQ(Chosen(), helper->username) << "he stands at the start, too";
}

TEST_F(Supporters, ALessonEndsWithTheFightThatIsRefused) {
  // Set before the lesson begins, since the lesson starts the fight by itself.
  server.Spoil("PlayStageStartHandler", peer::Fault::kRefusal);
  TeachingManager::ForceBegin();
  dispatchEvent(Event::TEACHING_THIRD_STAGE_FIGHT);
  Finish();
  EXPECT_EQ(Sent("PlayStageStartHandler").size(), 1u);
  EXPECT_TRUE(loaded.empty());
  EXPECT_FALSE(TeachingManager::IsTutorialRunning());
}

TEST_F(Supporters, NobodyHelpsWhenTheListIsRefused) {
  server.Spoil("PlayStageFriendHandler", peer::Fault::kRefusal);
  Want(Event::CHOOSE_FRIEND_UI_SHOW, {1, 1, 1});
  Finish();
  SceneObject::FindComponent<ChooseFriendUIManager_Stage>()->OnClick_ReadyToFight();
  Finish();
  const auto starts = Sent("PlayStageStartHandler");
  ASSERT_EQ(starts.size(), 1u);
  // With no helper the request still goes out, and 0 stands for nobody.
  EXPECT_EQ(starts[0].json["friend_guid"].Text(), "0");
  EXPECT_EQ(loaded.size(), 1u);
}

TEST_F(Supporters, EachKindOfStageStartsInItsWay) {
  const auto open = [](EventName screen, std::vector<int> stage) {
    Want(screen, stage);
    Finish();
    return GameGlobalMode::GetGameMode();
  };
  EXPECT_EQ(open(Event::EVENT_STAGE_CHOOSE_FRIEND_UI_SHOW, {302, 1, 1}), GameMode::EVENT_MODE);
  EXPECT_TRUE(GameGlobalVariables::m_bWaveMode);
  // The stage before left the wave flag set, so this one must clear it.
  open(Event::EVENT_STAGE_CHOOSE_FRIEND_UI_SHOW, {999, 1, 1});
  EXPECT_FALSE(GameGlobalVariables::m_bWaveMode);
  // There is no such stage: the button says so each time.
  for (int i = 0; i < 2; ++i) SceneObject::FindComponent<ChooseFriendUIManager_EventStage>()->OnClick_ReadyToFight();
  EXPECT_EQ(boxes.size(), 2u);
  EXPECT_EQ(open(Event::LORD_STAGE_CHOOSE_FRIEND_UI_SHOW, {999, 1, 1}), GameMode::LORD_MODE);
}

}  // namespace
