/*
 * Checks in which order an event reaches its listeners and what happens when the list changes
 * while it is being walked. Each listener adds its letter to one shared string, which Tell clears
 * before it dispatches, so the string shows who was called, how often and in what order. A
 * listener may also carry an action that alters the list or the event in the middle of a round.
 */
#include <gtest/gtest.h>

#include "game/app/GameEventManager.h"

using namespace GameEventManager;

namespace GameEventDef {

EVENT(TEST1);

}  // namespace GameEventDef

namespace {

std::string heard;

class Listener : public Object {
 public:
  explicit Listener(char name) : name_(name) {}
  const Type& GetType() const override {
    static const Type type{"Listener", {"Listener"}, {}, {}};
    return type;
  }
  void Hear(GameEvent& evt) {
    heard += name_;
    if (act) act(evt);
  }
  void Add(bool persistent = false) { addEventListener(GameEventDef::TEST1, Func(), persistent); }
  void Remove() { removeEventListener(GameEventDef::TEST1, Func()); }
  FGameEventCallbackFunc Func() { return {this, &Listener::Hear}; }

  std::function<void(GameEvent&)> act;

 private:
  char name_;
};

std::string Tell() {
  heard.clear();
  dispatchEventByString("TEST1");
  return heard;
}

TEST(Events, ReachPersistentListenersFirstAndEachOnce) {
  Listener a('a'), b('b'), c('c');
  EXPECT_EQ(Tell(), "");
  b.Add();
  a.Add(true);
  c.Add();
  c.Add();
  EXPECT_EQ(Tell(), "abc");
  // Now b stands in both lists and is called from each, while the second Add of c above changed
  // nothing.
  b.Add(true);
  EXPECT_EQ(Tell(), "abbc");
  // Only the persistent entries survive this, so b is left with one of its two.
  ResetCallbackPool();  // another scene
  EXPECT_EQ(Tell(), "ab");
  a.Remove();
  b.Remove();
  b.Remove();
  EXPECT_EQ(Tell(), "");
  for (const auto* name : {"test1", "UNDEFINED", "", "NO_SUCH_EVENT"}) {
    EXPECT_EQ(ConvertEventDef(name), GameEventDef::UNDEFINED) << name;
  }
  EXPECT_EQ(ConvertEventDef("TEST1"), GameEventDef::TEST1);
}

TEST(Events, WalkTheListAsItStands) {
  Listener a('a'), b('b'), c('c'), d('d');
  for (auto* listener : {&a, &b, &c}) listener->Add();

  b.act = [&](GameEvent&) { b.Remove(); };  // the next one moves into its place and is passed over, this time
  EXPECT_EQ(Tell(), "ab");
  EXPECT_EQ(Tell(), "ac");

  a.act = [&](GameEvent& evt) {
    // A listener added during a round is still reached in it. The event is passed on by reference,
    // so d also reads the text that a has set.
    d.Add();
    evt.strData = "from a";
  };
  d.act = [](GameEvent& evt) { heard += "(" + evt.strData + ")"; };
  EXPECT_EQ(Tell(), "acd(from a)");

  // Emptying the list in the middle of a round ends it after the current listener.
  a.act = [&](GameEvent&) { ResetCallbackPool(); };
  EXPECT_EQ(Tell(), "a");
}

TEST(Events, AreNotStoppedByListenersThatAreGone) {
  Listener a('a');
  auto gone = std::make_unique<Listener>('x');
  gone->Add();
  a.Add();
  gone.reset();
  EXPECT_EQ(Tell(), "a");

  a.act = [](GameEvent&) { throw std::runtime_error("on purpose"); };
  EXPECT_THROW(Tell(), std::runtime_error);  // who tells hears of it
}

}  // namespace
