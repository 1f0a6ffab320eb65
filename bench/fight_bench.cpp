// What a fight of three against three costs: all of it, against the same six figures who only stand there.
#include <benchmark/benchmark.h>

#include "bench/ProcessorTime.h"
#include "engine/assets/SceneLoader.h"
#include "engine/core/Frame.h"
#include "engine/core/Random.h"
#include "engine/core/Scenes.h"
#include "game/app/GameEventManager.h"
#include "game/battle/StageCharSystem.h"

namespace {

constexpr float kFrame = 1 / 60.0f;

void OpenYard() {
  GameEventManager::ResetCallbackPool();
  StageCharSystem::Release();
  Random::Seed(7);
  Scenes::make = SceneLoader::Make;
  Scenes::Load("FightYard");
  do Frame::Run(kFrame);
  while (!StageCharSystem::instance || !StageCharSystem::instance->IsGamePlaying());
}

void AFrameOfAFight(benchmark::State& state) {
  OpenYard();
  double longest = 0;
  for (auto _ : state) {
    const auto& fight = *StageCharSystem::instance;
    if (!fight.GetFirstPlayer() || !fight.GetFirstEnemy()) {
      state.PauseTiming();
      OpenYard();
      state.ResumeTiming();
    }
    const double begin = ProcessorTime();
    Frame::Run(kFrame);
    longest = std::max(longest, ProcessorTime() - begin);
  }
  state.counters["longest, ms"] = longest;
  StageCharSystem::Release();
  SceneObject::ClearScene();
}
BENCHMARK(AFrameOfAFight)->Unit(benchmark::kMicrosecond)->Iterations(3000);

void SixFigures(benchmark::State& state) {
  for (int i = 0; i < 6; ++i) SceneObject::PlaceAll(*SceneLoader::Make("Char_QVMC0101"));
  for (auto _ : state) Frame::Run(kFrame);
  SceneObject::ClearScene();
}
BENCHMARK(SixFigures)->Unit(benchmark::kMicrosecond);

}  // namespace
