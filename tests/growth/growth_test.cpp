/*
 * Plays the growth screens the way a player does: open a scene, press buttons by name, then
 * compare labels with GameDataSystem. The tests on Touched use Visit to arrange the account behind
 * the screens, and LogIn to load it again, which shows whether a result was kept or merely
 * displayed. PreviewStage needs no account: it builds a stage from a template and steers it
 * through static calls of MyBlackManModelStage. Time moves on through Run.
 */
#include "engine/ui/UIModel.h"
#include "game/cards/MyBlackManModelStage.h"
#include "game/data/GameDataSystem_items.h"
#include "game/growth/GameEventDef_growth.h"
#include "game/growth/MagicWeaponInterface.h"
#include "game/growth/MagicWeaponManager.h"
#include "game/growth/MasterUIManager.h"
#include "game/growth/TrainingRoomUI.h"
#include "game/heroes/CharListMenuUIManager.h"
#include "game/heroes/GameEventDef_heroes.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "tests/peer/Touched.h"

namespace {

using Growth = Touched;

TEST_F(Growth, TheOldHandGetsALevelWhenEverythingIsThere) {
  // Bound by reference, so later reads see whatever object the static member holds by then.
  const auto& master = GameDataSystem::m_account_master_level;
  const int level = master->lv;
  const auto next = Lookup(GameDataSystem::m_master_level_data_dict, level + 1);
  ASSERT_TRUE(next);
  const auto prepare = [&](int exp, int points) {
    Visit([&](auto& account) {
      account.template Get<peer::AccountData>().account_master_level->add_exp = exp;
      // Paying away everything first makes points the exact new balance, whatever an earlier call
      // left. Money is only added to, so it is never what is missing.
      account.Pay("master_points", GameDataSystem::GetAccountResource("master_points"));
      account.Gain("master_points", points);
      account.Gain("game_money", next->game_money);
    });
  };
  // One point of experience short with enough master points, and further down the reverse, so each
  // notice can be traced to a single cause.
  prepare(next->add_exp - 1, next->master_points);
  Open("MasterLevel", Event::SHOW_MASTRER_WINDOW);
  const auto window = SceneObject::FindComponent<MasterUIManager>();
  Press("m_btn_Buy");
  EXPECT_TRUE(window->m_EXPTips->active());
  Press("Button - OnClick_HideNotice");
  prepare(next->add_exp, next->master_points - 1);
  Press("m_btn_Buy");
  EXPECT_TRUE(window->m_PointTips->active());
  Press("Button - OnClick_HideNotice");
  EXPECT_EQ(master->lv, level);

  prepare(next->add_exp, next->master_points);
  Press("m_btn_Buy");
  EXPECT_EQ(master->lv, level + 1);
  EXPECT_EQ(window->Current_value[0]->text(), "+" + std::to_string(next->hp));
  EXPECT_EQ(window->m_number2->text(), std::to_string(level + 1));
  // A new login loads the account afresh, which shows that the level was kept and not just counted
  // up on the screen.
  LogIn();
  EXPECT_EQ(GameDataSystem::m_account_master_level->lv, level + 1);
}

TEST_F(Growth, WeaponsArePolishedAndCanStayAsTheyWere) {
  Gain({{"forging_stones", 1000}, {"game_money", 10000000}, {"game_gold", 10000}});
  Open("WeaponsScene", Event::MAGIC_WEAPON_SHOW);
  const auto screen = SceneObject::FindComponent<MagicWeaponManager>();
  ASSERT_TRUE(screen->m_ObjUnlock->active());
  // Joins the labels of all bars into one string, so a single comparison notices a change in any
  // of them.
  const auto values = [&] {
    std::string all;
    for (const auto& bar : screen->m_NumBar)
      all += bar->object().FindChild("Label - BarNum")->GetComponent<UILabel>()->text() + " ";
    return all;
  };
  const auto before = values();
  Press("Button - OnClickChain_1");
  ASSERT_TRUE(screen->m_ObjChanging->active());
  screen->object().GetComponentsInChildren<MagicWeaponInterface>().at(1)->OnClickMagicWeapon();
  EXPECT_TRUE(screen->m_ObjChanging->active()) << "first he has to choose";
  Press("Button - OnClickGoTo");
  MenuManager::HideShowingMenu();
  EXPECT_EQ(MenuManager::GetShowingMenuCnt(), 1) << "the way home is open, and a worse result stays";
  // The refusal hits one request only: the first press leaves the choice open, and the same press
  // repeated goes through.
  server.Spoil("MW_SuccinctCancelHandler", peer::Fault::kRefusal);
  Press("Button - OnClickCancel");
  EXPECT_TRUE(screen->m_ObjChanging->active()) << "he can still choose";
  Press("Button - OnClickCancel");
  EXPECT_EQ(values(), before);
  EXPECT_EQ(MenuManager::GetShowingMenuCnt(), 0);
  Press("Button - OnClickChain_10");
  Press("Button - OnClickSave");
  EXPECT_NE(values(), before);
  const auto kept = values();
  LogIn();
  // Called directly and after a new login, when the result has already been saved; a further save
  // must change nothing.
  screen->OnClickSave();
  EXPECT_EQ(values(), kept);
}

// Starts from the account named "full" in place of the fixture's default.
struct Masked : Touched {
  Masked() : Touched("full") {}
};

TEST_F(Masked, OwnUpOnlyToWhoIsNotThereYet) {
  const std::string sn = GameDataSystem::GetCharByCid("Char_QVMC0104")->sn, other = "Char_QVMB0009";
  Open("Rewards");
  Open("GrowthScene", Event::EVOLUTION_SHOW, {.strData = sn});
  // On waking, this hero turns into other. As long as other is already owned that can't happen,
  // and the hint has to name him as the reason.
  Press("m_ObjMaskSuperWake");
  EXPECT_NE(Text("m_spHint/Label - UnlockConditon").find(GameDataSystem::GetCharacterName(other)), std::string::npos);

  Visit([&](auto& account) {
    account.DropHero(GameDataSystem::GetCharByCid(other)->sn);
    account.Hero(sn).strengthen = 1;  // so he has no corners to give back
  });
  LogIn();
  dispatchEvent(Event::EVOLUTION_SHOW, {.strData = sn});
  Press("m_ObjSuperWake");
  Press("Button - OnClickRealSandSuperWakeUp");
  // The same sn now carries the other cid: the hero is changed in place and not replaced by a new
  // entry.
  EXPECT_EQ(GameDataSystem::GetChar(sn)->cid, other);
  // Two seconds pass first, so that a reward window opening late would be noticed too.
  Run(2);
  EXPECT_FALSE(Shown("rewardWindowMgr")) << "nothing was given";
}

TEST_F(Growth, HeroesTrainInRooms) {
  Open("HeroesScene", Event::CHAR_LIST_SHOW);
  const auto screen =
      SceneObject::FindComponent<CharListMenuUIManager>()->TrainingRooms->GetComponent<TrainingRoomUI>();
  Press("btnTraining");
  // Asked again at each use, because the front cell belongs to somebody else once its hero has
  // gone into a room. A cell's name is the sn of its hero.
  const auto first = [&] { return screen->gridOwnCharacter->cells().front(); };
  const auto hero = GameDataSystem::GetChar(first()->name);
  Visit([&](auto& account) { account.Hero(hero->sn).level = 1; });
  // Read after the level was set back, so that the comparison below measures the training alone.
  const int exp = GameDataSystem::GetChar(hero->sn)->add_exp;
  EXPECT_FALSE(UIEvents::PlaceOf(first()->FindChild("charInfoUnit"))) << "nobody has said into which room";
  Press(screen->rooms[0]->FindChild("Button - OnClick_Add"));
  Press(first()->FindChild("charInfoUnit"));
  Run(0.1);
  ASSERT_TRUE(screen->rooms[0]->FindChild("Node - Training")->active());
  EXPECT_NE(first()->name, hero->sn) << "he can't be in two rooms";
  Press(screen->rooms[0]->FindChild("Button - OnClick_Skip"));
  Press("Button - OnClick_ConfirmSkipTraining");
  EXPECT_TRUE(screen->nodeTrainingResult->active());
  EXPECT_GT(GameDataSystem::GetChar(hero->sn)->add_exp, exp);
  Press("Button - OnClick_CloseResult");
  EXPECT_FALSE(MenuManager::ExecuteMenuCallback()) << "the back key leads out again";
  EXPECT_TRUE(screen->rooms[0]->FindChild("Node - Add")->active());

  // Who is done when the player comes back is taken out for nothing.
  Visit([&](auto& account) { account.Hero(hero->sn).level = 1; });
  Press(screen->rooms[1]->FindChild("Button - OnClick_Add"));
  Press(first()->FindChild("charInfoUnit"));
  // 9 * 3600 = 32400 seconds, or nine hours, go by for the account; the time sync after it lets
  // the game learn of them.
  Visit([](auto& account) { account.Pass(9 * 3600); });
  Ask("ServerTimeSyncHandler");
  screen->HideMenu();
  // Noted just before the screen comes back, so an equal amount afterwards shows that finished
  // training is collected without paying.
  const int gold = GameDataSystem::game_gold();
  dispatchEvent(Event::CHAR_LIST_SHOW);
  Press("btnTraining");
  EXPECT_TRUE(screen->nodeTrainingResult->active());
  EXPECT_EQ(GameDataSystem::game_gold(), gold);
  EXPECT_FALSE(screen->rooms[1]->FindChild("Sprite - ShineFrame")->active()) << "it would look chosen";
}

// ---- Heroes in great

struct PreviewStage : App {
  PreviewStage() {
    stage = Copy(SceneLoader::ReadTemplate("Show", R"({"name": "Show", "use": "star_show"})"))
                ->GetComponent<MyBlackManModelStage>();
  }
  // Gives one digit for each backdrop, so "0100" means that only the second is shown. It runs the
  // app for a tenth of a second first, which lets earlier calls take effect but also moves
  // animations on.
  std::string Backdrops() {
    Run(0.1);
    std::string shown;
    for (const auto& backdrop : stage->m_StageNodes) shown += backdrop->active() ? '1' : '0';
    return shown;
  }
  Ref<MyBlackManModelStage> stage;
};

TEST_F(PreviewStage, ShowsWhoIsAskedForBeforeHisBackdrop) {
  EXPECT_EQ(Backdrops(), "0000");
  EXPECT_FALSE(stage->m_CharPos->object().active());
  MyBlackManModelStage::SetupPreviewData("Char_QVMC0101", 2);
  // The data says who is shown, the mode then brings him on. Backdrops count from 0, so the 1 here
  // lights the second digit.
  MyBlackManModelStage::SetupPreviewMode(true, true, 1, false);
  EXPECT_EQ(Backdrops(), "0100");
  EXPECT_TRUE(stage->m_CharPos->object().active());
  EXPECT_EQ(stage->m_CharPos->m_model, "Char_QVMC0101");
  EXPECT_TRUE(stage->m_ShineEffectNodes[1]->active());
  MyBlackManModelStage::SetupPreviewSolo(true);
  Run(0.1);
  EXPECT_EQ(stage->m_CharPos->act(), "starup");

  // Whoever leaves while it is near him finds the next one as small as ever.
  MyBlackManModelStage::SetupPreviewMode(true, true, 1, true);
  MyBlackManModelStage::SetupPreviewSolo(true);
  // 0.8 seconds into the solo his scale has left 1. Switching the stage off in the middle has to
  // restore it, since no later step of the animation would.
  Run(0.8);
  EXPECT_NE(stage->m_CharCenter->object().localScale(), Vec3(1));
  stage->object().SetActive(false);
  EXPECT_EQ(stage->m_CharCenter->object().localScale(), Vec3(1));
  stage->object().SetActive(true);

  MyBlackManModelStage::HidePreview();
  EXPECT_EQ(Backdrops(), "0000");
  EXPECT_FALSE(stage->m_CharPos->object().active());
  // Twenty rounds, because the backdrop is drawn by chance here. If all four were equally likely,
  // the last would stay away in only 0.3 percent of runs (0.75^20), so a wrong draw would almost
  // surely show.
  for (int i = 0; i < 20; ++i) {
    MyBlackManModelStage::SetupPreviewData(i % 2 ? "Char_QVMC0101" : "Char_QVMB0002", -1);
    MyBlackManModelStage::SetupPreviewMode(true, false, 0, false);
    const auto shown = Backdrops();
    EXPECT_EQ(std::ranges::count(shown, '1'), 1);
    EXPECT_EQ(shown.back(), '0');  // never by chance
  }
}

}  // namespace
