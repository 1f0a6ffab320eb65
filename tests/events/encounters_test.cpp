/*
 * Plays through the encounters of an account, from the list and after won fights, and compares the
 * screen with what the server has left of them. The fixture starts with five records, "1" to "5",
 * and notes which stage is asked for and whether the town's icons are there. Tests pick a record
 * with Choose, read the buttons with Buttons, press one and look at Left. Time passes on the
 * server alone, so a test that wants the client to know of it has to sync the clock.
 */
#include "game/app/GameGlobalMode.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/events/AdventureEvent_Base.h"
#include "game/net/operations/adventures.h"
#include "game/net/operations/fights.h"
#include "game/net/operations/stages.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "tests/peer/Touched.h"

namespace {

// Of the five sorts, one each: a trader, a cave that isn't done, a class that is, a stranger and a guest.
class Encounters : public Touched {
 protected:
  void SetUp() override {
    Touched::SetUp();
    // The menu manager is put together asleep, so that the 3D background is already switched off
    // when it wakes.
    auto menus = SceneObject::MakeAsleep("MenuManager");
    menus->AddComponent<MenuManager>()->m_EnableLoadBackground3D = false;
    SceneObject::Place(std::move(menus));
    Visit([](auto& account) {
      // All of these two things are taken away, so that a test which needs one can give it and the
      // others know that there is none.
      for (const int thing : {331, 332}) account.Take(thing, account.Count(thing));
    });
    Ask("ServerTimeSyncHandler");
    Ask("GetAccountAdventureDataHandler");
    Listen(&caller, Event::READY_TO_LOAD_STAGE, [this](GameEvent& evt) { stage = *evt.iDataArray; });
    Listen(&caller, Event::MAIN_MENU_HIDE, [this](GameEvent&) { town = false; });
    Listen(&caller, Event::MAIN_MENU_SHOW, [this](GameEvent&) { town = true; });
  }
  static AdventureUIManager& Screen() { return *SceneObject::FindComponent<AdventureUIManager>(); }
  // Goes through the list on the screen, not the records, so an sn that isn't listed changes
  // nothing.
  void Choose(const std::string& sn) {
    for (const auto& entry : Screen().grid->GetListData()) {
      if (entry.As<AdventureData>()->sn == sn) Screen().show_Event_MenuMode_callback(entry.As<AdventureData>());
    }
  }
  // Both labels with a slash between them, where a hidden button leaves its side empty. "/" means
  // that there is nothing to press, and "/No, thanks" that just the brown one is there.
  static std::string Buttons() {
    const auto text = [](const char* button, const Ref<UILabel>& label) {
      return Shown(button) ? label->text() : std::string();
    };
    return text("blueBtnTransform", Screen().blue_Label) + "/" + text("brownBtnTransform", Screen().brown_Label);
  }
  // The keys are strung together as the dictionary gives them, so the expected strings rely on
  // ascending order: "2345" is everybody but the first.
  static std::string Left() {
    std::string sns;
    for (const auto& [sn, record] : GameDataSystem::m_account_adventure_records_dict) sns += sn;
    return sns;
  }
  std::vector<int> stage;
  bool town = true;  // its icons are there
};

TEST_F(Encounters, AreDecidedInTheList) {
  Open("EncountersScene", Event::ADVENTURE_MENU_SHOW);
  EXPECT_EQ(Screen().grid->GetListData().front().As<AdventureData>()->sn, "3") << "what is ready comes first";
  // The trader's buttons are shown, though "3" leads the list. The purchase below therefore takes
  // away "1".
  EXPECT_EQ(Buttons(), "Buy/No, thanks");
  const int money = GameDataSystem::game_money();
  Press("blueBtnTransform");
  EXPECT_EQ(GameDataSystem::game_money(), money - 5000);
  EXPECT_EQ(Left(), "2345");

  Choose("2");
  EXPECT_EQ(Buttons(), "/") << "not ready";
  Choose("5");
  Press("brownBtnTransform");
  EXPECT_EQ(Left(), "234");

  Choose("3");
  EXPECT_EQ(Buttons(), "Learn/Twice over");
  const auto leader = GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM)->main_sn_1;
  const int learnt = GameDataSystem::GetChar(leader)->add_exp;
  // Learning twice over costs 30 gold, so there has to be enough of it first.
  Gain({{"game_gold", 100}});
  const int gold = GameDataSystem::game_gold();
  Press("brownBtnTransform");
  Press("DoubleWindow/Button - OnClickConfirm");
  EXPECT_EQ(GameDataSystem::game_gold(), gold - 30);
  EXPECT_GT(GameDataSystem::GetChar(leader)->add_exp, learnt);
  EXPECT_EQ(Text("ExpLabel_masterContent"), "+ 3,000");
  // The class stays on the screen with what was learnt until this is pressed.
  Press("Button - MasterGuild_OnClickConfirm");
  EXPECT_EQ(Left(), "24");

  Choose("4");
  // A leftover value, to show that the start of this fight sets it to 1 itself.
  GameDataSystem::m_fight_stage_block_cnt = 2;  // of another fight
  Press("blueBtnTransform");
  ASSERT_EQ(stage.size(), 3u);
  EXPECT_EQ(GameDataSystem::m_fight_stage_block_cnt, 1);
  EXPECT_EQ(stage[0], 510);
  EXPECT_TRUE(GameGlobalMode::IsADVMode());
}

TEST_F(Encounters, AreFoughtOnceTheirPlaceCanBePrepared) {
  Open("EncountersScene", Event::ADVENTURE_MENU_SHOW);
  Choose("4");
  // A rank_xml of 0 stands for a place that can be prepared, and 1 for one that can't. All nine
  // places are changed, since the fight may be at any of them.
  const auto has_layouts = [](bool has) {
    for (int place = 1; place <= 9; ++place) GameDataSystem::GetStageData(510, place, 1)->rank_xml = has ? 0 : 1;
  };
  has_layouts(false);
  Press("blueBtnTransform");
  // The refusal may not use up the encounter, as the same button has to start the fight
  // afterwards.
  EXPECT_TRUE(stage.empty());
  has_layouts(true);
  Press("blueBtnTransform");
  EXPECT_EQ(stage.size(), 3u);
}

// Who has a lamp for the cave isn't asked for gold, and who has neither pays nothing.
TEST_F(Encounters, AreDoubledWithTheirThing) {
  // An hour makes the cave ready, and the sync lets the client know.
  Visit([](auto& account) { account.Pass(3600); });
  Ask("ServerTimeSyncHandler");
  Open("EncountersScene", Event::ADVENTURE_MENU_SHOW);
  Choose("2");
  EXPECT_EQ(Buttons(), "Collect/Double it");
  // The gold is gone in the client's count alone, so the window itself has to turn the player
  // away. It closes, and the cave is still there.
  GameDataSystem::own::m_account_warehouse_resources_dict[MARKET_COST_TYPE::GOLD] = 0;
  Press("brownBtnTransform");
  Press("DoubleWindow/Button - OnClickConfirm");
  EXPECT_EQ(Left(), "12345");
  EXPECT_FALSE(Shown("DoubleWindow"));
  Give({331}, 1);
  const auto page = GameDataSystem::GetStoreItem("323");
  // There may be no page yet, in which case the entry is null and counts as none.
  const int pages = page ? page->numbers : 0;
  // With the lamp one press is enough, as no window asks for gold. Six pages come in.
  Press("brownBtnTransform");
  EXPECT_EQ(Left(), "1345");
  EXPECT_EQ(GameDataSystem::GetStoreItem("323")->numbers, pages + 6);
}

TEST_F(Encounters, LieBelowAScreenThatIsOpenedFromThem) {
  Open("EncountersScene", Event::ADVENTURE_MENU_SHOW);
  Open("HeroesScene", Event::CHAR_LIST_SHOW);
  Run(1);
  EXPECT_TRUE(UIEvents::PlaceOf(Widget("typeTabs 1")));
}

TEST_F(Encounters, TeachEachLessonOnce) {
  Open("EncountersScene", Event::ADVENTURE_MENU_SHOW);
  Choose("3");
  Press("blueBtnTransform");
  // Going on to another entry must have the same effect as the button: the lesson is gone from the
  // list and can't be taken again.
  Choose("4");  // instead of the button below what has been learnt
  for (const auto& entry : Screen().grid->GetListData()) EXPECT_NE(entry.As<AdventureData>()->sn, "3");
}

TEST_F(Encounters, AskNothingOfThoseWhoCannotLearnAnyMore) {
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM)->team_sns;
  Visit([&](auto& account) {
    // So much experience that no hero of the team can use any more. The new login brings it to the
    // client.
    for (const auto& sn : team) account.GainHeroExp(account.Hero(sn), 100000000);
  });
  LogIn();
  Ask("GetAccountAdventureDataHandler");
  Open("EncountersScene", Event::ADVENTURE_MENU_SHOW);
  Choose("3");
  Press("blueBtnTransform");
  EXPECT_EQ(boxes.size(), 1u) << "they are told";
  // The class is not used up by a lesson that nobody could take.
  EXPECT_EQ(Left(), "12345");
  boxes.clear();
}

TEST_F(Encounters, LeadHomeWithTheLastReward) {
  Open("Rewards");
  // A copy, because the dictionary it comes from is replaced in the next line.
  const auto trader = GameDataSystem::m_account_adventure_records_dict.at("1");
  GameDataSystem::own::m_account_adventure_records_dict = {{"1", trader}};
  Open("EncountersScene", Event::ADVENTURE_MENU_SHOW);
  Press("blueBtnTransform");
  // With the last encounter gone, the list closes by itself. The window with the reward comes up a
  // moment later and must not be closed along with it.
  EXPECT_FALSE(MenuManager::IsAnyMenuInPopupList());
  Run(0.1);
  EXPECT_TRUE(Shown("nodeWindow")) << "what he has got";
}

TEST_F(Encounters, CanOnlyBeSentAwayWhenTheirTimeIsUp) {
  // Nine days, after which the trader can't be bought from any more.
  Visit([](auto& account) { account.Pass(9 * 86400); });
  Ask("ServerTimeSyncHandler");
  Open("EncountersScene", Event::ADVENTURE_MENU_SHOW);
  Choose("1");
  EXPECT_EQ(Buttons(), "/No, thanks");
  EXPECT_TRUE(Shown("countDownUI"));
  // The first press is refused and leaves a box, which is cleared. The second one goes through,
  // and "4" is gone.
  server.Spoil("ConfirmAdventureRecordHandler", peer::Fault::kRefusal);
  Choose("4");
  Press("brownBtnTransform");
  boxes.clear();
  Press("brownBtnTransform");
  EXPECT_EQ(Left(), "1235") << "a refusal is not the last word";
}

// Somebody who is gone takes nobody else along.
TEST_F(Encounters, LeaveAlone) {
  Open("EncountersScene", Event::ADVENTURE_MENU_SHOW);
  // The two days pass after the list was opened and without a sync, so the client still offers the
  // purchase. The server's answer then removes the trader alone.
  Visit([](auto& account) { account.Pass(2 * 86400); });
  Press("blueBtnTransform");
  EXPECT_EQ(Left(), "2345");
  EXPECT_EQ(Screen().grid->GetListData().size(), 4u);
  boxes.clear();
}

TEST_F(Encounters, ComeUpAfterEverySixthWin) {
  // The scene is placed but not opened, so that it can come up by itself when the event below is
  // sent.
  SceneObject::PlaceAll(std::move(*SceneLoader::Make("EncountersScene")));
  const auto sweep = [&] {
    // One quick win in the first stage. Each call counts once towards the six.
    Ask<PlayStageQuicklyHandler>([](auto& r) { r.chapter_id = r.stage_id = r.rank_id = r.play_times = r.team_id = 1; });
  };
  for (int wins = 0; wins < 5; ++wins) sweep();
  EXPECT_EQ(Left(), "12345");
  sweep();
  ASSERT_EQ(GameDataSystem::m_after_stage_adv_records.size(), 1u);
  // Copied before the event, which empties the list.
  const auto met = *GameDataSystem::m_after_stage_adv_records[0];
  dispatchEvent(Event::ADVENTURE_CHECK_EVENT);
  Run(2);
  GameDataSystem::own::m_bEverReadAnnouncement = true;  // else the festival opens then
  EXPECT_TRUE(Shown("EventRoot_" + std::to_string(met.type)));
  EXPECT_TRUE(Shown("Mask"));
  EXPECT_FALSE(town) << "its icons would lie over it";
  EXPECT_TRUE(GameDataSystem::m_after_stage_adv_records.empty());
  // Together with the two seconds above this is longer than the encounter stays when nobody
  // touches it.
  Run(21);
  EXPECT_FALSE(Screen().object().active()) << "it goes by itself, and can still be found in the list";
  EXPECT_TRUE(town);
  EXPECT_TRUE(GameDataSystem::m_account_adventure_records_dict.contains(met.sn));
}

TEST_F(Encounters, LetThePlayerMeetABossFirst) {
  constexpr int kChapter = 8, kBeforeTheBoss = 5;
  // With this stage open, a win in it opens the next one, where the boss is.
  Visit([](auto& account) { account.OpenStage(kChapter, kBeforeTheBoss, 1); });
  const auto sweep = [&] {
    Ask<PlayStageQuicklyHandler>([](auto& r) { r.chapter_id = r.stage_id = r.rank_id = r.play_times = r.team_id = 1; });
  };
  for (int wins = 0; wins < 5; ++wins) sweep();
  const auto at = [](auto& r) { r.chapter_id = kChapter, r.stage_id = kBeforeTheBoss, r.rank_id = r.team_id = 1; };
  ASSERT_EQ(Ask<PlayStageStartHandler>([&](auto& r) { at(r), r.friend_guid = r.friend_main_char_sn = "0"; }), 1);
  // The end has to carry the key that the start has received, so the two belong together in this
  // order.
  Ask<PlayStageEndHandler>([&](auto& r) { at(r), r.stage_key = PlayStageStartHandler::m_stage_key, r.win = 1; });
  EXPECT_TRUE(GameDataSystem::GetAccountStageLog(kChapter, kBeforeTheBoss + 1, 1));
  // This was the sixth win, which would have brought an encounter, but it has also opened the
  // boss. The encounter is put off, and the seventh win brings it.
  EXPECT_EQ(Left(), "12345");
  sweep();
  EXPECT_EQ(GameDataSystem::m_after_stage_adv_records.size(), 1u);
}

TEST_F(Encounters, SellNothingToAHandThatStillFights) {
  SceneObject::PlaceAll(std::move(*SceneLoader::Make("EncountersScene")));
  GameDataSystem::own::m_after_stage_adv_records.push_back(GameDataSystem::m_account_adventure_records_dict.at("1"));
  const auto before = Held();
  dispatchEvent(Event::ADVENTURE_CHECK_EVENT);
  // Presses that come the moment the trader appears must not buy anything. Once he has been there
  // for a while, the same button works.
  Hammer("blueBtnTransform");
  Finish();
  EXPECT_EQ(Held(), before);
  EXPECT_TRUE(Shown("blueBtnTransform"));
  Press("blueBtnTransform");
  EXPECT_EQ(Left(), "2345");
}

// Who has gone from his doorstep makes room for the next.
TEST_F(Encounters, ComeUpAlsoAfterOneWhoIsGone) {
  SceneObject::PlaceAll(std::move(*SceneLoader::Make("EncountersScene")));
  auto& met = GameDataSystem::own::m_after_stage_adv_records;
  // Two encounters wait in line. The first is refused when its fight is to start, and the second
  // has to come up without another event.
  for (const char* sn : {"4", "5"}) met.push_back(GameDataSystem::m_account_adventure_records_dict.at(sn));
  dispatchEvent(Event::ADVENTURE_CHECK_EVENT);
  Run(2);
  server.Spoil("PlayAdvStageStartHandler", peer::Fault::kRefusal, 1, -6492);
  Press("blueBtnTransform");
  EXPECT_TRUE(RunUntil([] { return Shown("EventRoot_5"); }, 5));
}

}  // namespace
