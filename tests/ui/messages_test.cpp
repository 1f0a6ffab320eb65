#include "game/app/GameEventDef_app.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/GameEventDef_cards.h"
#include "game/cards/HintWindowMenuUIManager.h"
#include "game/cards/ItemHintUnit.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "tests/ui/Menus.h"

namespace {

void Yes() { told += "yes "; }
void No() { told += "no "; }

class MessageBox : public Menus {
 protected:
  static void Send(const std::string& text, bool asks = false, bool fatal = false, bool other = false) {
    GameEvent evt(asks ? GameEventDef::MESSAGE_BOX_SHOW_YESNO : GameEventDef::MESSAGE_BOX_SHOW);
    evt.strData = text;
    evt.btn_yes_callback = Yes;
    evt.btn_no_callback = No;
    evt.bFlag = fatal;
    evt.bData = other;
    dispatchEvent(evt);
  }
  // "first yesno", or nothing
  std::string Shown() {
    if (!box->object().active()) return "";
    std::string shown = box->m_MessageLabel->text();
    for (const auto& node : {box->m_NodeNormalBox, box->m_NodeYesNoBox, box->m_NodeNormalBoxCancel}) {
      if (node->active()) shown += " " + node->name;
    }
    return shown;
  }
  Ref<MessageBoxManager> box = MakeBox();
};

TEST_F(MessageBox, ShowOneAfterTheOther) {
  Send("a");
  Send("b", true);
  Send("c", true, false, true);
  EXPECT_EQ(Shown(), "a normal");
  box->OnClickConfirm();
  EXPECT_EQ(Shown(), "b yesno");
  box->OnClickCancel();
  EXPECT_EQ(Shown(), "c yesno");  // what waited is always shown so
  box->OnClickConfirm();
  EXPECT_EQ(Shown(), "");
  box->OnClickConfirm();
  EXPECT_EQ(Told(), "yes no yes ");
  Send("d", true, false, true);
  EXPECT_EQ(Shown(), "d other");
}

TEST_F(MessageBox, MakesWayForAFatalOne) {
  Send("a", true);
  Send("b");
  Send("fatal", false, true);
  EXPECT_EQ(Shown(), "fatal normal");
  box->OnClickCancel();  // there is no other way on than through it
  EXPECT_EQ(Shown(), "");
  EXPECT_EQ(Told(), "yes ");
}

TEST_F(MessageBox, MayAskForTheNextOne) {
  GameEvent evt(GameEventDef::MESSAGE_BOX_SHOW);
  evt.btn_yes_callback = +[] { Send("next", true); };
  dispatchEvent(evt);
  box->OnClickConfirm();
  EXPECT_EQ(Shown(), "next yesno");
  box->OnClickCancel();
  EXPECT_EQ(Told(), "no ");
}

TEST_F(MessageBox, GoesOnWhenAnActionFails) {
  GameEvent evt(GameEventDef::MESSAGE_BOX_SHOW);
  evt.btn_yes_callback = +[] { throw std::runtime_error("on purpose"); };
  dispatchEvent(evt);
  Send("next");
  box->OnClickConfirm();
  EXPECT_EQ(Shown(), "next normal");
}

TEST_F(MessageBox, ClosesOnTheBackKeyOnce) {
  Lobby();
  Open("a");
  Send("box");
  PressBackKey();
  EXPECT_EQ(Shown(), "");
  EXPECT_EQ(Told(), "");  // an ordinary box has nothing to cancel
  PressBackKey();
  EXPECT_EQ(Told(), "hide a ");
}

TEST_F(Menus, HintsTellOfAnItemUntilTheyAreClosed) {
  constexpr int kArtifact = 6;
  GameDataSystem::own::m_item_data[7] = std::make_shared<t_item_data>();
  GameDataSystem::m_item_data.at(7)->item_type = kArtifact;
  for (const auto* sn : {"1", "2"}) {
    GameDataSystem::own::m_warehouse_chars[sn] = std::make_shared<t_account_warehouse_char>();
  }
  const auto object = Copy(SceneLoader::ReadTemplate("hint", R"({"name": "Hint", "kind": "object", "size": [1280, 720],
                                                "components": {"HintWindowMenuUIManager": {}}})"));
  const auto window = object->GetComponent<HintWindowMenuUIManager>();
  window->ArtifactCharList->AttachTo(window->objDisplay);
  for (int i = 0; i < 3; ++i) {
    window->Chars.push_back(SceneObject::Make("hero", window->ArtifactCharList)->AddComponent<CharInfoUnit>());
  }
  Lobby();
  const auto seen = [&] {
    std::string text = window->objDisplay->active() ? "shown" : "gone";
    if (window->spriteMask->object().active()) text += " mask";
    for (const auto& hero : window->Chars) text += hero->object().active() ? " hero" : "";
    return text;
  };
  const auto show = [&](int disappears, const List<std::string>& heroes) {
    dispatchEvent(GameEventDef::SHOW_HINT_WINDOW,
                  {.id = 999, .iDataArray = std::vector{1, 1, 7, disappears}, .strDataArray = heroes});
    return seen();
  };
  EXPECT_EQ(seen(), "gone");
  EXPECT_EQ(show(0, {}), "shown");
  EXPECT_EQ(show(3, std::vector<std::string>{"1", "nobody", "2"}), "shown mask hero hero");
  window->OnClickCloseHintWindow();
  EXPECT_EQ(seen(), "gone");
  EXPECT_EQ(MenuManager::GetShowingMenuCnt(), 0);
}

}  // namespace
