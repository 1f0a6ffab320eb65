/*
 * Sends message boxes as events and clicks through them. One box is shown at a time while the
 * others wait in line, and the answer given runs the yes or the no callback of the box on show.
 * The callbacks write into told, so the tests can compare the order of the boxes with the order of
 * the answers, also when a fatal box pushes in or a callback throws or sends another.
 */
#include "tests/menus/Menus.h"

namespace {

void Yes() { told += "yes "; }
void No() { told += "no "; }

class MessageBox : public Menus {
 protected:
  // The event's name decides between one button and two. Both callbacks are always set, so a wrong
  // one would show up in told.
  static void Send(const std::string& text, bool asks = false, bool fatal = false, bool other = false) {
    GameEvent evt(asks ? GameEventDef::MESSAGE_BOX_SHOW_YESNO : GameEventDef::MESSAGE_BOX_SHOW);
    evt.strData = text;
    evt.btn_yes_callback = Yes;
    evt.btn_no_callback = No;
    evt.bFlag = fatal;
    evt.bData = other;
    GameEventManager::dispatchEvent(evt);
  }
  // "first yesno", or nothing
  std::string Shown() {
    // A closed box gives nothing, whatever its label still holds. Otherwise the names of all
    // active nodes follow the text, so two shown at once would be noticed.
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
  // Nothing is open any more, so this click must not run the last callback again.
  box->OnClickConfirm();
  EXPECT_EQ(Told(), "yes no yes ");
  Send("d", true, false, true);
  EXPECT_EQ(Shown(), "d other");
}

TEST_F(MessageBox, MakesWayForAFatalOne) {
  // Both are dropped by the fatal box, the one on show and the one waiting. Neither callback of
  // theirs runs: the only "yes " is that of the fatal box.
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
  // The new box is sent while the click on the old one is still being handled. Closing the old one
  // must not take the new one with it.
  evt.btn_yes_callback = +[] { Send("next", true); };
  GameEventManager::dispatchEvent(evt);
  box->OnClickConfirm();
  EXPECT_EQ(Shown(), "next yesno");
  box->OnClickCancel();
  EXPECT_EQ(Told(), "no ");
}

TEST_F(MessageBox, GoesOnWhenAnActionFails) {
  GameEvent evt(GameEventDef::MESSAGE_BOX_SHOW);
  // The exception must not get out of OnClickConfirm, and the box that waits has to come up
  // regardless.
  evt.btn_yes_callback = +[] { throw std::runtime_error("on purpose"); };
  GameEventManager::dispatchEvent(evt);
  Send("next");
  box->OnClickConfirm();
  EXPECT_EQ(Shown(), "next normal");
}

TEST_F(MessageBox, ClosesOnTheBackKeyOnce) {
  Lobby();
  Open("a");
  Send("box");
  // The box takes the first press and the screen under it stays. Only the second press reaches
  // "a".
  PressBackKey();
  EXPECT_EQ(Shown(), "");
  EXPECT_EQ(Told(), "");  // an ordinary box has nothing to cancel
  PressBackKey();
  EXPECT_EQ(Told(), "hide a ");
}

}  // namespace
