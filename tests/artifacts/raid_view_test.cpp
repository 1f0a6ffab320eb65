// Raids that the server has decided already: one, ten, and out of revenge.
#include "game/data/GameDataSystem_rewards.h"
#include "game/forces/GameEventDef_forces.h"
#include "game/social/GameEventDef_social.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "game/upgrades/GameEventDef_upgrades.h"
#include "tests/peer/Touched.h"

namespace {

class RaidView : public Touched {
 protected:
  void SetUp() override {
    Touched::SetUp();
    StringTable::Init();
  }
  // Once it is there.
  static void PressAtLast(const std::string& name) {
    // The result of the wait is not looked at. If the widget never shows, the press and the checks
    // after it have to tell.
    RunUntil([&] { return Shown(name); });
    Press(name);
  }
  // Won or lost, its answer's code, once or ten times, and what the answer tells of it.
  static void Show(EventName event, int won, int code, int times, const std::string& logs) {
    // The numbers are: won, code, 0, times, and 1 only for code 2. The avenger's call with won 1,
    // code 2 and one raid thus sends {1, 2, 0, 1, 1}. The piece log travels as the fifth string.
    Open("ArtifactsScene", event,
         {.iDataArray = std::vector{won, code, 0, times, code == 2 ? 1 : 0},
          .strDataArray = std::vector<std::string>{"Char_QVMB0001", "I", "Char_QVMB0002", "Old Salt", logs, "1"}});
  }
  static std::string Piece() {
    constexpr int kPartOfArtifact = 45;
    // The first item of that sub type will do. Without one the id is empty, and the log begins
    // with its comma.
    for (const auto& [id, item] : GameDataSystem::m_item_data) {
      if (item->sub_type == kPartOfArtifact) return std::to_string(id);
    }
    return "";
  }
};

TEST_F(RaidView, TellsWhatOneRaidHasBrought) {
  Show(Event::ARTIFACT_FIGHT_QUICK_SHOW, 1, 1, 1, Piece() + ",1");
  // Right after the event the result must still be hidden; five seconds later the text is there.
  EXPECT_FALSE(Shown("m_animeFightWinOne")) << "both leaders come first";
  Run(5);
  EXPECT_TRUE(Text("m_labelWinResult").find("Old Salt[-] gave up") != std::string::npos) << Text("m_labelWinResult");
  PressAtLast("m_animeFightWinOne/Button - OnClick_EndFightWin");
  EXPECT_FALSE(Shown("artifact_fight"));
}

TEST_F(RaidView, ListsTenRaids) {
  // Starts from empty reward logs, so that rewards of earlier tests do not get into the list of
  // ten.
  GameDataSystem::ResetRewardLogs();
  Show(Event::ARTIFACT_FIGHT_QUICK_SHOW, 1, 0, 10, "0");
  PressAtLast("m_TenMatchWindow/Button - OnClick_Confirm");
  EXPECT_FALSE(Shown("artifact_fight"));
  // One lost raid right after the ten, with four empty strings and no piece log. The window of ten
  // must not come back with it.
  dispatchEvent(Event::ARTIFACT_FIGHT_QUICK_SHOW,
                {.iDataArray = std::vector{0, 0, 0, 1}, .strDataArray = std::vector<std::string>(4)});
  Run(1);
  EXPECT_FALSE(Shown("m_TenMatchWindow/Button - OnClick_Confirm"));
  Run(3);
  // The screen is used again, so a node folded up by the win before has to get its full height
  // back.
  EXPECT_EQ(SceneObject::Find("Node - Who Def")->localScale().y, 1) << "who was folded up before has won this time";
  PressAtLast("m_animeFihgtLose/Button - OnClick_EndFightLose");
  EXPECT_FALSE(Shown("artifact_fight"));
}

TEST_F(RaidView, TellsTheAvengerThatSomebodyWasFaster) {
  // The log ends in 0 here, where the test of a single raid sends 1: the raid is won, yet no piece
  // comes with it.
  Show(Event::REVENGE_ARTIFACT_FIGHT_SHOW, 1, 2, 1, Piece() + ",0");
  Run(5);
  EXPECT_EQ(Text("m_labelWinResult"), "Even again. No corner, but better sleep.");
  ASSERT_EQ(boxes.size(), 1u);
  EXPECT_EQ(boxes[0].strData, "You won, but they no longer had that corner.");
}

TEST_F(RaidView, StartsTenRaidsByTouch) {
  // Says yes at once to whatever the unlock check asks, so that the ten raids can start without a
  // box to press.
  GameEventManager::addEventListener(
      Event::VIP_CHECK_UNLOCK, +[](GameEvent& evt) { evt.btn_yes_callback(); }, false);
  Open("ArtifactsScene", Event::ARTIFACT_FIGHT_MENU_SHOW);
  // A fusion comes first. Its window has to be closed again before a piece can be chosen for the
  // ten raids.
  Press("m_FusionBtn");
  Run(5);
  Press("Button - Close");
  Press("m_Pieces 3");
  Run(1);
  Press("m_btnTenFight");
  EXPECT_TRUE(RunUntil([] { return Shown("m_TenMatchWindow/Button - OnClick_Confirm"); }));
}

}  // namespace
