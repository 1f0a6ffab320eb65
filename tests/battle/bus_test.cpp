// Fighters and their parts call each other by name.
#include <gtest/gtest.h>

#include "engine/scenes/Frame.h"
#include "game/battle/CharGameEventMgr.h"

namespace {

class Hearer : public Component {
  COMPONENT(Hearer, Component)
  std::string story;
  // Set by the fixture; HearOnce needs it to change the list from inside a call.
  Ref<CharGameEventMgr> bus;

  void Hear(const Argument& argument) { story += "hears " + std::to_string(argument.As<int>()) + "; "; }
  // Takes itself off and puts HearLater on while the bus is still calling. HearLater must stay
  // silent in that round and speak from the next one on.
  void HearOnce(const Argument&) {
    story += "once; ";
    bus->UnRegisterFunction("A_FightIdle", {this, &Hearer::HearOnce});
    bus->RegisterFunction("A_FightIdle", {this, &Hearer::HearLater});
  }
  void HearLater(const Argument&) { story += "later; "; }
};
REGISTER(Hearer)

struct Bus : testing::Test {
  // Stays first of the three, because members are built in the order of their declaration and the
  // other two are added to it.
  Ref<SceneObject> fighter = SceneObject::Make("fighter");
  Ref<CharGameEventMgr> bus = fighter->AddComponent<CharGameEventMgr>();
  Ref<Hearer> hearer = fighter->AddComponent<Hearer>();

  Bus() { hearer->bus = bus; }
  ~Bus() override { SceneObject::ClearScene(); }
  std::string Send(const std::string& name, const Argument& argument = {}) {
    // Goes by way of the global dispatcher, which has to find the bus from the fighter.
    GlobalCharGameEventMgr::DispatchMessage(fighter, name, argument);
    return std::exchange(hearer->story, "");
  }
};

TEST_F(Bus, CallsWhoIsRegisteredWhenTheCallBegins) {
  bus->Init();
  bus->RegisterFunction("A_FightIdle", {hearer.get(), &Hearer::HearOnce});
  bus->RegisterFunction("A_FightIdle", {hearer.get(), &Hearer::Hear});
  bus->RegisterFunction("A_FightIdle", {hearer.get(), &Hearer::Hear});
  // A handler registered twice is called twice.
  EXPECT_EQ(Send("A_FightIdle", 7), "once; hears 7; hears 7; ");
  EXPECT_EQ(Send("A_FightIdle"), "hears 0; hears 0; later; ");
  // Takes away one of the two equal entries; the line after it removes one that is already gone,
  // which changes nothing.
  bus->UnRegisterFunction("A_FightIdle", {hearer.get(), &Hearer::Hear});
  bus->UnRegisterFunction("A_FightIdle", {hearer.get(), &Hearer::HearOnce});
  EXPECT_EQ(Send("A_FightIdle"), "hears 0; later; ");
  // Names are told apart by upper and lower case.
  EXPECT_EQ(Send("A_Fightidle"), "");
}

TEST_F(Bus, IsFoundFromItsBeginningToItsEnd) {
  bus->RegisterFunction("A_to_Move", {hearer.get(), &Hearer::Hear});
  // The handler is registered, but the dispatcher doesn't find the bus before Init.
  EXPECT_EQ(Send("A_to_Move"), "");
  bus->Init();
  fighter->AddComponent<CharGameEventMgr>()->Init();  // the first stays
  EXPECT_EQ(Send("A_to_Move"), "hears 0; ");
  GlobalCharGameEventMgr::Release();
  EXPECT_EQ(Send("A_to_Move"), "");
  // Release cut the bus off from the dispatcher but left its handlers, so Init alone brings them
  // back.
  bus->Init();
  EXPECT_EQ(Send("A_to_Move"), "hears 0; ");
  fighter->Destroy();
  // Calls to a destroyed fighter, before and after a frame, and to null need only return.
  GlobalCharGameEventMgr::DispatchMessage(fighter, "A_to_Move");
  Frame::Run(1 / 60.0f);
  GlobalCharGameEventMgr::DispatchMessage(fighter, "A_to_Move");
  GlobalCharGameEventMgr::DispatchMessage(nullptr, "A_to_Move");
}

}  // namespace
