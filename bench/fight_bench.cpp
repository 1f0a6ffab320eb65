// What a crowded fight costs: three heroes against nine, most of whom throw or cast, against the same twelve figures who
// only stand there. A frame of it may take 0.3 ms more, and none 2 ms.
#include <benchmark/benchmark.h>

#include "bench/ProcessorTime.h"
#include "engine/core/Random.h"
#include "engine/core/Scenes.h"
#include "engine/device/Window.h"
#include "engine/picture/Picture.h"
#include "engine/scenes/Frame.h"
#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UIRoot.h"
#include "game/app/GameEventManager.h"
#include "game/battle/CharData.h"
#include "game/battle/StageCharSystem.h"

namespace {

constexpr float kFrame = 1 / 60.0f;

// Clears what an earlier benchmark left before it loads the yard: the listeners first, then the
// old fight. Runs at least one frame and goes on until the new fight is being played, so callers
// may use the instance at once.
void OpenYard() {
  GameEventManager::ResetCallbackPool();
  StageCharSystem::Release();
  Random::Seed(7);
  Scenes::make = SceneLoader::Make;
  Scenes::Load("CrowdYard");
  do Frame::Run(kFrame);
  while (!StageCharSystem::instance || !StageCharSystem::instance->IsGamePlaying());
}
void CloseYard() {
  StageCharSystem::Release();
  SceneObject::ClearScene();
}

// Nobody falls, so that all frames have as much in them.
void Heal() {
  const auto& fight = *StageCharSystem::instance;
  for (const auto* side : {&fight.m_roster.m_PlayersOnStage, &fight.m_roster.m_EnemiesOnStage}) {
    for (const auto& fighter : *side) {
      const auto record = fight.m_roster.GetCharDataByTransform(fighter);
      // Fills the health up to the fighter's own maximum, which stays as it is.
      record->SetHp(record->HpMaxFinal());
    }
  }
}

void AFrameOfACrowdedFight(benchmark::State& state) {
  OpenYard();
  double longest = 0;
  for (auto _ : state) {
    // Healing is kept out of both times: the benchmark's clock stands still, and the processor
    // time is first read after it.
    state.PauseTiming();
    Heal();
    state.ResumeTiming();
    const double begin = ProcessorTime();
    Frame::Run(kFrame);
    longest = std::max(longest, ProcessorTime() - begin);
  }
  state.counters["longest_ms"] = longest;
  // Counted after the last frame, so that a fight that lost somebody shows it in the result.
  state.counters["fighters"] = static_cast<double>(StageCharSystem::instance->m_roster.m_EnemiesOnStage.size() +
                                                   StageCharSystem::instance->m_roster.m_PlayersOnStage.size());
  CloseYard();
}
// The number is fixed because a fight changes as it goes on: 3,000 frames are always its first 50
// seconds.
BENCHMARK(AFrameOfACrowdedFight)->Unit(benchmark::kMicrosecond)->Iterations(3000);

void TwelveFigures(benchmark::State& state) {
  // Three heroes and nine foes make twelve, here as bare figures without a fight, so the
  // difference between both results is the price of fighting.
  for (int i = 0; i < 12; ++i) SceneObject::PlaceAll(*SceneLoader::Make("Char_QVMC0101"));
  for (auto _ : state) Frame::Run(kFrame);
  SceneObject::ClearScene();
}
BENCHMARK(TwelveFigures)->Unit(benchmark::kMicrosecond);

void DrawsOfACrowdedFight(benchmark::State& state) {
  // The window comes before the yard, since Draw needs OpenGL. Without it the benchmark is
  // reported as skipped and not as fast.
  if (!Window::Open("", 1280, 720, true)) return state.SkipWithError("there is no OpenGL");
  UIRoot::SetPixels({1280, 720});
  OpenYard();
  int most = 0;
  for (auto _ : state) {
    Heal();
    // A picture is drawn every quarter of a second, so 200 rounds cover the same 3,000 frames as
    // above. The time of a round includes these frames; the result that matters is the count.
    for (int i = 0; i < 15; ++i) Frame::Run(kFrame);
    Picture::Draw();
    // Keeps the worst picture, as a mean would hide a short crowd.
    most = std::max(most, Picture::stats().world);
  }
  state.counters["most"] = most;
  state.counters["limit"] = 60;
  CloseYard();
}
BENCHMARK(DrawsOfACrowdedFight)->Unit(benchmark::kMillisecond)->Iterations(200);

}  // namespace
