// What a frame costs beside the bare calls in it, and what widgets cost the card.
#include <benchmark/benchmark.h>

#include "engine/device/Window.h"
#include "engine/picture/Picture.h"
#include "engine/scenes/Frame.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UISprite.h"

using namespace engine;

namespace {

constexpr int kComponents = 10000;

// Does next to nothing in its update, so that what is measured is the way to it. The barrier keeps
// the call from being optimised away.
class Idler : public Component {
  COMPONENT(Idler, Component)
  void Update() override { benchmark::ClobberMemory(); }
};
REGISTER(Idler)
class OtherIdler : public Idler {
  COMPONENT(OtherIdler, Idler)
  void Update() override { benchmark::DoNotOptimize(this); }
};
REGISTER(OtherIdler)

// Two kinds, so that nobody can guess whose function comes next.
std::vector<Idler*> MakeIdlers() {
  std::vector<Idler*> all;
  for (int i = 0; i < kComponents; ++i) {
    const auto object = SceneObject::Make("idler");
    // Every hundredth is of the other kind: 100 against 9,900. The pointers own nothing and hold
    // only until the scene is cleared.
    all.push_back(i % 100 == 0 ? object->AddComponent<OtherIdler>().get() : object->AddComponent<Idler>().get());
  }
  return all;
}

void TenThousandComponents(benchmark::State& state) {
  MakeIdlers();
  // What has to be done once for new components happens in this frame, outside the timing.
  Frame::Run(1 / 60.0f);
  for (auto _ : state) Frame::Run(1 / 60.0f);
  SceneObject::ClearScene();
}
BENCHMARK(TenThousandComponents)->Unit(benchmark::kMicrosecond);

// The bare cost to hold the frame against: the same virtual calls on the same objects, without the
// engine's loop around them.
void TenThousandPlainCalls(benchmark::State& state) {
  const auto all = MakeIdlers();
  for (auto _ : state) {
    for (auto* one : all) one->Update();
  }
  SceneObject::ClearScene();
}
BENCHMARK(TenThousandPlainCalls)->Unit(benchmark::kMicrosecond);

// The counters are those of an unchanged frame: no corner goes to the card.
void TwoThousandWidgets(benchmark::State& state) {
  // A benchmark's function may be called several times, so a window that is open already is used
  // again.
  if (!Window::IsOpen() && !Window::Open("measures", 1280, 720, true)) return state.SkipWithError("no picture here");
  const auto root = SceneObject::Make("root");
  root->AddComponent<UIRoot>();
  for (int i = 0; i < 2000; ++i) {
    const auto sprite = SceneObject::Make("sprite", root)->AddComponent<UISprite>();
    sprite->SetSprite("star_i");
    sprite->SetSize(18, 18);
    // Rows of 60, 20 apart, centred on the screen: the first sprite lies at -590, -340 and the
    // last, number 1999, at -210, 320. None covers another, as each is 18 wide.
    sprite->object().SetLocalPosition({i % 60 * 20 - 590, i / 60 * 20 - 340, 0});
  }
  Frame::Run(1 / 60.0f);
  Picture::Take();
  for (auto _ : state) {
    Frame::Run(1 / 60.0f);
    Picture::Draw();
  }
  // Read after the loop, so these are the numbers of the last picture.
  state.counters["draw calls"] = Picture::stats().draws;
  state.counters["corners sent"] = Picture::stats().corners;
  SceneObject::ClearScene();
}
BENCHMARK(TwoThousandWidgets)->Unit(benchmark::kMillisecond);

}  // namespace
