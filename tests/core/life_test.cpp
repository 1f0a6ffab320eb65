#include <gtest/gtest.h>

#include <thread>

#include "engine/core/Beside.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Scenes.h"
#include "engine/scenes/Frame.h"

using namespace engine;

namespace {

std::string story;  // what happened, in order

void Step(int frames = 1) {
  for (int i = 0; i < frames; ++i) Frame::Run(1 / 60.0f);
}

class Teller : public Component {
  COMPONENT(Teller, Component)
  FIELD(Ref<SceneObject>, m_target);
  FIELD(std::vector<Ref<Teller>>, m_friends);
  FIELD(bool, m_hides) = false;
  FIELD(Template<Teller>, m_template);
  int count = 0;

  OPERATION(Count, int by) { count += by; }
  OPERATION(Follow, Ref<Teller> other) { m_target = other ? Ref<SceneObject>(&other->object()) : nullptr; }
  OPERATION(Fail) { throw std::runtime_error("on purpose"); }

 protected:
  void Tell(const char* what) { story += object().name + what + " "; }
  void Awake() override {
    Tell(".awake");
    if (m_hides) object().parent() ? object().parent()->SetActive(false) : object().SetActive(false);
  }
  void OnEnable() override { Tell(".on"); }
  void Start() override { Tell(".start"); }
  void OnDisable() override { Tell(".off"); }
  void OnDestroy() override { Tell(object().childCount() > 0 ? ".gone(with child)" : ".gone"); }
};
REGISTER(Teller)

class Worker : public Component {
  COMPONENT(Worker, Component)
  std::vector<int> done;
  OPERATION(Work) { done.push_back(static_cast<int>(Time::frame)); }

  Routine Run() {
    story += "a";
    co_await NextFrame();
    story += "b";
    object().SetActive(false);
    story += "c";  // runs on to the next wait
    co_await Seconds(0.01);
    story += "never";
  }
  Routine Fail() {
    co_await NextFrame();
    throw std::runtime_error("on purpose");
  }
  Routine FailWithin() { co_await Fail(); }

 private:
  void Update() override {
    if (done.empty()) throw std::runtime_error("the frame goes on");
  }
};
REGISTER(Worker)

TEST(Life, TreesWakeWholeAndStartBeforeTheirFirstStep) {
  auto tree = SceneObject::MakeAsleep("a");
  tree->AddComponent<Teller>();
  auto& b = tree->AddChild(SceneObject::MakeAsleep("b"));
  b.AddComponent<Teller>()->m_hides = true;
  tree->AddChild(SceneObject::MakeAsleep("c")).AddComponent<Teller>();
  auto& d = tree->AddChild(SceneObject::MakeAsleep("d"));
  d.AddComponent<Teller>();
  d.SetActive(false);
  EXPECT_EQ(story, "");
  auto a = SceneObject::Place(std::move(tree));
  EXPECT_EQ(story, "a.awake b.awake c.awake ");  // b hides a, yet c wakes; nobody was ever on
  Step();
  a->SetActive(true);
  EXPECT_EQ(story, "a.awake b.awake c.awake a.on b.on c.on ");
  story.clear();
  Step();
  EXPECT_EQ(story, "a.start b.start c.start ");
  story.clear();
  a->child(2)->SetActive(true);
  EXPECT_EQ(story, "d.awake d.on ");
}

TEST(Life, TheDestroyedAreGoneAtOnceAndWholeForTheirLastHooks) {
  auto a = SceneObject::Make("a");
  a->AddComponent<Teller>();
  Ref<SceneObject> b = SceneObject::Make("b", a);
  Ref<Teller> teller = b->AddComponent<Teller>();
  Step();
  story.clear();
  a->Destroy();
  EXPECT_FALSE(a || b || teller);
  EXPECT_FALSE(SceneObject::Find("b"));
  EXPECT_EQ(story, "");
  Step();
  EXPECT_EQ(story, "a.off b.off a.gone(with child) b.gone ");
  EXPECT_THROW(teller->Count(1), std::logic_error);
}

class Rescuer : public Component {
  COMPONENT(Rescuer, Component)
 private:
  void OnDestroy() override { object().child(0)->SetParent(nullptr); }
};
REGISTER(Rescuer)

TEST(Life, NobodyIsTakenOutOfADestroyedTree) {
  auto a = SceneObject::Make("a");
  a->AddComponent<Rescuer>();
  SceneObject::Make("b", a)->AddComponent<Teller>();
  a->Destroy();
  Step();
  EXPECT_FALSE(SceneObject::Find("b"));
  EXPECT_EQ(story, "b.awake b.on b.off b.gone ");
}

TEST(Life, CopiesPointIntoThemselvesAndTemplatesSleep) {
  auto tree = SceneObject::MakeAsleep("cell");
  auto teller = tree->AddComponent<Teller>();
  auto& child = tree->AddChild(SceneObject::MakeAsleep("child"));
  auto outside = SceneObject::Make("outside");
  teller->m_target = &child;
  teller->m_friends = {teller, nullptr};
  teller->count = 5;
  Template<Teller> original(std::shared_ptr<SceneObject>(std::move(tree)), teller);
  EXPECT_EQ(story, "");

  auto copy = Copy(original, outside);
  EXPECT_EQ(copy->m_target, copy->object().child(0));
  EXPECT_EQ(copy->m_friends[0], copy);
  EXPECT_EQ(copy->count, 0);
  EXPECT_EQ(story, "cell.awake cell.on ");
  original->m_target = outside;
  EXPECT_EQ(Copy(original)->m_target, outside);
}

TEST(Life, CallsByNameReachEveryComponentOfAnActiveObject) {
  auto a = SceneObject::Make("a");
  auto b = SceneObject::Make("b", a);
  auto first = a->AddComponent<Teller>();
  auto second = a->AddComponent<Teller>();
  auto below = b->AddComponent<Teller>();
  EXPECT_EQ(a->Send("Count", 2), 2);
  EXPECT_EQ(a->Send("Fail"), 2);  // logged, and the others still answer
  EXPECT_EQ(a->Send("Nothing"), 0);
  b->SendUp("Count", 1);
  a->SendDown("Count", 10);
  EXPECT_EQ(first->count, 13);
  EXPECT_EQ(below->count, 11);
  a->Send("Follow", SceneObject::Make("button", b));  // it stands for the cell around it
  EXPECT_EQ(first->m_target, b);
  a->Send("Follow", second);
  EXPECT_EQ(first->m_target, a);
  second->Remove();
  EXPECT_EQ(a->GetComponent<Teller>(), first);
  a->SetActive(false);
  EXPECT_EQ(b->Send("Count", 1), 0);
}

TEST(Life, TimedCallsAndRoutines) {
  auto a = SceneObject::Make("a");
  auto worker = a->AddComponent<Worker>();
  const long start = Time::frame;
  worker->CallLater(0, &Worker::Work);
  worker->CallLater(0.1f, &Worker::Work);
  worker->CallLater(0.1f, &Worker::Work);
  const int cancelled = worker->CallLater(0.05f, &Worker::Work);
  worker->CancelCall(cancelled);
  worker->StartRoutine(worker->Run());
  EXPECT_EQ(story, "a");
  Step(10);  // the routine switches the object off; timed calls still come
  EXPECT_EQ(story, "abc");
  ASSERT_EQ(worker->done.size(), 3u);
  EXPECT_EQ(worker->done[0], start + 1);
  EXPECT_EQ(worker->done[1], worker->done[2]);
  Time::scale = 0;
  worker->CallLater(0, &Worker::Work);
  worker->CallLater(0.01f, &Worker::Work);
  Step(10);
  EXPECT_EQ(worker->done.size(), 3u);
}

TEST(Life, TimedCallsGoWithTheirComponent) {
  static int calls = 0;
  auto worker = SceneObject::Make("a")->AddComponent<Worker>();
  worker->CallLater(0.01f, Callback<>([] { ++calls; }), 0.01f);
  Step(3);
  EXPECT_GT(calls, 0);
  worker->Remove();
  calls = 0;
  Step(3);
  EXPECT_EQ(calls, 0);
}

TEST(Life, WhatRoutinesThrowIsLogged) {
  AddLogListener(Callback<LogKind, const std::string&>(
      [](LogKind kind, const std::string& text) { story += kind == LogKind::kException ? text + "; " : ""; }));
  auto worker = SceneObject::Make("a")->AddComponent<Worker>();
  worker->done = {1};
  worker->StartRoutine(worker->Fail());
  worker->StartRoutine(worker->FailWithin());
  EXPECT_EQ(story, "");
  Step(3);
  EXPECT_EQ(story, "Worker.a routine (a): on purpose; Worker.a routine (a): on purpose; ");
}

TEST(Life, PlacesInTheWorld) {
  auto a = SceneObject::Make("a");
  auto b = SceneObject::Make("b", a);
  a->SetLocalPosition({1, 2, 3});
  a->SetLocalAngles({0, 90, 0});
  a->SetLocalScale({2, 2, 2});
  b->SetLocalPosition({0, 0, 1});
  EXPECT_LT(glm::distance(b->position(), Vec3(3, 2, 3)), 1e-5f);  // a turn about y goes to the right
  EXPECT_LT(glm::distance(a->forward(), Vec3(1, 0, 0)), 1e-5f);
  b->SetParent(nullptr);
  EXPECT_LT(glm::distance(b->position(), Vec3(3, 2, 3)), 1e-5f);
  EXPECT_LT(glm::distance(b->scale(), Vec3(2, 2, 2)), 1e-5f);
  b->SetForward({0, 0, 0});
  EXPECT_LT(glm::distance(b->forward(), Vec3(1, 0, 0)), 1e-5f);
  for (const Vec3 angles : {Vec3(10, 20, 30), Vec3(350, 180, 5), Vec3(0, 270, 0)}) {
    b->SetLocalAngles(angles);
    EXPECT_LT(glm::distance(b->localAngles(), angles), 1e-2f);
  }
  EXPECT_THROW(a->SetParent(a), std::logic_error);
}

TEST(Life, ScenesReplaceAddAndWait) {
  Scenes::make = [](const std::string& name) -> Scenes::Objects {
    if (name == "Unknown") return std::nullopt;
    Scenes::Objects::value_type objects;
    objects.push_back(SceneObject::MakeAsleep(name));
    objects.back()->AddComponent<Teller>();
    return objects;
  };
  Scenes::Load("One");
  Step();
  EXPECT_EQ(Scenes::Active(), "One");
  auto kept = SceneObject::Make("kept");
  kept->KeepAcrossLoads();
  auto menu = Scenes::LoadAdditive("Menu", true);
  Step(2);
  EXPECT_EQ(menu->progress, 0.9f);
  EXPECT_FALSE(SceneObject::Find("Menu"));
  menu->hold = false;
  Step();
  EXPECT_TRUE(menu->done && SceneObject::Find("Menu"));
  Scenes::LoadAdditive("Forgotten", true);
  Step();
  EXPECT_FALSE(Scenes::Busy());
  EXPECT_EQ(Scenes::Active(), "One");
  Scenes::Load("Unknown");
  Step();
  EXPECT_TRUE(SceneObject::Find("One"));
  story.clear();
  Scenes::Load("Two");
  Step();
  EXPECT_EQ(story, "One.off Menu.off One.gone Menu.gone Two.awake Two.on ");
  EXPECT_TRUE(kept && SceneObject::Find("Two"));
}

TEST(Life, ScenesStartBeforeTheyAreSeen) {
  Scenes::make = [](const std::string& name) {
    Scenes::Objects objects(std::in_place);
    objects->push_back(SceneObject::MakeAsleep(name));
    objects->back()->AddComponent<Teller>();
    return objects;
  };
  Frame::draw = [] { story += "picture "; };
  Scenes::Load("a");
  Step(2);
  EXPECT_EQ(story, "picture a.awake a.on a.start picture ");
}

// Takes others along whenever it hears something.
class Breaker : public Component {
  COMPONENT(Breaker, Component)
  FIELD(Ref<SceneObject>, m_target);

 private:
  void Break() {
    if (m_target) m_target->Destroy();
  }
  void OnSceneLoaded(const std::string&) override { Break(); }
  void OnApplicationPause(bool) override { Break(); }
};
REGISTER(Breaker)

TEST(Life, NewsReachWhoeverIsLeft) {
  Scenes::make = [](const std::string&) { return Scenes::Objects(std::in_place); };
  auto first = SceneObject::Make("first")->AddComponent<Breaker>();
  first->object().KeepAcrossLoads();
  for (const bool load : {true, false}) {
    first->m_target = SceneObject::Make("second");
    first->m_target->KeepAcrossLoads();
    first->m_target->AddComponent<Breaker>();
    if (load) Scenes::Load("Any");
    Step();
    if (!load) Frame::Pause(true);
    EXPECT_FALSE(first->m_target);
  }
}

// Locks something for as long as its routine runs.
class Locker : public Component {
  COMPONENT(Locker, Component)
  ~Locker() override { story += "memory gone "; }
  Routine Hold() {
    const std::shared_ptr<void> lock(nullptr, [](void*) { story += "unlocked "; });
    co_await Seconds(100);
  }
};
REGISTER(Locker)

TEST(Life, RoutinesEndBeforeTheMemoryOfTheirOwnerGoes) {
  Scenes::make = [](const std::string&) { return Scenes::Objects(std::in_place); };
  auto locker = SceneObject::Make("a")->AddComponent<Locker>();
  locker->StartRoutine(locker->Hold());
  Scenes::Load("Any");
  Step();
  EXPECT_EQ(story, "unlocked memory gone ");
}

TEST(Life, APauseLetsWorkBesideTheFramesEnd) {
  bool done = false;
  const auto work = Beside::Start([&] {
    std::this_thread::sleep_for(std::chrono::milliseconds(50));
    done = true;
  });
  Frame::Pause(true);
  EXPECT_TRUE(done);
}

}  // namespace
