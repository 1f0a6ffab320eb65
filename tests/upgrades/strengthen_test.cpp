/*
 * Works the strengthening screen with a new weapon and a server behind it, and compares what the
 * labels promise with what the account holds afterwards. The set-up gives money and the weapon,
 * then opens the screen through the event that chooses it. Levels and money have to be read after
 * the server has answered.
 */
#include "game/cards/BasicInfoUIManager.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/upgrades/GameEventDef_upgrades.h"
#include "game/upgrades/Strengthen_StrengthenUI.h"
#include "tests/upgrades/Workbench.h"

namespace {

class Strengthen : public Workbench {
 protected:
  void SetUp() override {
    Workbench::SetUp();
    Gain({{"game_money", 10000}});
    // A new weapon, at level 0.
    for (const auto& item : GameDataSystem::GetItemDefList()) {
      // The first weapon in the item table will do, so no id is fixed here.
      if (item->sub_type != ITEM_TYPE::WEAPON || item->item_type != ITEM_TYPE::EQUIP) continue;
      Give({item->guid}, 1);
      sn = Find(item->guid);
      break;
    }
    dispatchEvent(Event::STRENGTHEN_UI_MAIN_SHOW, {.iData = ITEM_TYPE::WEAPON, .strData = sn});
    // The screen is looked up after the event has opened it.
    screen = SceneObject::FindComponent<Strengthen_StrengthenUI>();
  }
  int Level() const { return GameDataSystem::GetEquip(sn, ITEM_TYPE::WEAPON)->equip_level; }

  std::string sn;
  Ref<Strengthen_StrengthenUI> screen;
};

TEST_F(Strengthen, GivesALevelForATapAndMoreToWhoHolds) {
  ASSERT_TRUE(screen->nodeON->active()) << "the weapon of the event is chosen";
  // Level, money and price are noted before the press, since the level and the money change with
  // it.
  const int level = Level(), money = GameDataSystem::game_money(), cost = ToInt(screen->labelCost->text());
  screen->OnPress_Strengthen();
  Run(0.1);
  screen->OnRelease_Strengthn();
  Finish();
  EXPECT_EQ(Level(), level + 1);
  EXPECT_EQ(GameDataSystem::game_money(), money - cost);

  Run(2);
  screen->OnPress_Strengthen();
  // Holding raises the level shown step by step, and the release sends the whole of it. How many
  // steps fit into 1.45 seconds is left open, so the label's first word is what the account is
  // compared with.
  Run(1.45);
  const int shown = ToInt(Split(screen->labelNewValue[0]->text(), " ")[0]);
  EXPECT_GT(shown, level + 3);
  screen->OnRelease_Strengthn();
  Finish();
  EXPECT_EQ(Level(), shown);
}

TEST_F(Strengthen, AsksForNothingAtTheTopLevel) {
  // Answers yes at once to the question behind this event, as nobody is there to press the button.
  GameEventManager::addEventListener(
      Event::VIP_CHECK_UNLOCK, +[](GameEvent& evt) { evt.btn_yes_callback(); }, false);
  // A weapon may not outgrow the team, so this puts it at its top without spending anything.
  GameDataSystem::GetEquip(sn, ITEM_TYPE::WEAPON)->equip_level = GameDataSystem::team_level();
  screen->OnClick_KeyToStrengthen();
  EXPECT_TRUE(screen->m_HintNoMoney_LvMax->object().active());
}

TEST_F(Strengthen, HasATabForEachKind) {
  const auto hub = SceneObject::FindComponent<StrengthenManager>();
  hub->OnSelect_Tab(hub->tabs[1]);
  EXPECT_EQ(screen->uiListGenerator->amount(), std::ssize(GameDataSystem::GetWarehouseArmorList()));
  EXPECT_TRUE(screen->nodeOFF->active());
  // Going through another tab and back leaves several lists behind. The lesson has to pick its
  // piece from the weapons' list, and nodeON shows that one was chosen.
  hub->OnSelect_Tab(hub->tabs[3]);
  hub->OnSelect_Tab(hub->tabs[0]);
  Run(0.1);
  TeachingManager::GetTeachingFuncByID(static_cast<int>(TeachingFuncID::SELET_STRENGTH_EQUIP_1))();
  EXPECT_TRUE(screen->nodeON->active()) << "the lesson touches the list that can be seen";
}

}  // namespace
