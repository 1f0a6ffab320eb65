/*
 * Plays fights from the lobby and back, and prints how long they load, what their frames cost and
 * what they leave behind. Two ways of running frames alternate: RunUntil and FramePace keep the
 * real pace where the time itself is measured, and HurryUntil goes as fast as it can where only
 * the result matters. Each measure enters through Enter and must come back through Leave, since
 * the next one starts from the lobby. Costs of single frames are processor time in the large
 * fight, but real time in a new player's first fights.
 */
#include "bench/Stages.h"

#include <malloc.h>

#include <limits>

#include "bench/ProcessorTime.h"
#include "bench/RealTime.h"
#include "engine/core/Random.h"
#include "engine/device/Web.h"
#include "engine/device/Window.h"
#include "engine/picture/Picture.h"
#include "engine/scenes/Frame.h"
#include "engine/ui/UITapArea.h"
#include "game/app/GameEventManager.h"
#include "game/battle/CharData.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Center.h"
#include "game/battle/stage/GameEventDef_stage.h"
#include "game/battle/stage/StageLoadingSystem.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameModeManager.h"
#include "game/start/FramePace.h"
#include "game/ui/GameEventDef_ui.h"

namespace {

constexpr float kFrame = 1 / 60.0f;

StageCharSystem& Manager() { return *StageCharSystem::instance; }
bool IsFighting() { return StageCharSystem::instance && Manager().IsGamePlaying(); }

void Enter(GameMode mode, int chapter, int stage) {
  // The mode is set before the event, so that whoever hears the event finds it in place.
  GameModeManager::SetupGameMode(chapter, stage, 1, mode, 1);
  dispatchEvent(Event::READY_TO_LOAD_STAGE, {.iDataArray = std::vector{chapter, stage, 1}});
}

// As fast as frames and answers go.
void HurryUntil(const char* what, const std::function<bool()>& done) {
  const double end = Now() + 60;
  while (!done()) {
    if (Now() > end) throw std::runtime_error(std::string("no ") + what + " after a minute");
    Web::Wait(0.1);
    // Each frame tells the game that a sixtieth of a second has passed, however short it really
    // was.
    Frame::Run(kFrame);
  }
}
void Hurry(float seconds) {
  HurryUntil("rest", [end = Time::real_now + seconds] { return Time::real_now >= end; });
}
void Leave() {
  // When no fight is there, this only waits for the lobby and lets it settle.
  if (StageCharSystem::instance) Manager().ReadyToExitStage();
  HurryUntil("lobby", [] { return SceneObject::Find("m_LabelNickName") && !UIEvents::multi_touch; });
  Hurry(2);
}

// ---- The largest fight

void MeasureLoading(const char* what) {
  // The listener is passed as a plain function pointer and can capture nothing, so the flag has to
  // be static. It is cleared for each call, as this runs twice.
  static bool loaded;
  loaded = false;
  GameEventManager::addEventListener(
      Event::SCREEN_START_FADE_IN, +[](GameEvent&) { loaded = true; }, true);
  const double begin = Now();
  RunUntil("stage", [] { return loaded; });
  // Printed before the fight is awaited: the time ends when the screen starts to fade in.
  Print(what, Now() - begin, 1, "s");
  HurryUntil("fight", IsFighting);
}

// Nobody falls, so that all frames have as much in them.
void FightOn() {
  // Both lists are walked before each frame, so that fighters who came since the last one are made
  // strong too. The maximum has to be raised first, because the health is then filled up to it.
  for (const auto* side : {&Manager().m_roster.m_PlayersOnStage, &Manager().m_roster.m_EnemiesOnStage}) {
    for (const auto& fighter : *side) {
      const auto record = Manager().m_roster.GetCharDataByTransform(fighter);
      record->m_hp_max_final = 1e7f;
      record->SetHp(record->HpMaxFinal());
    }
  }
  for (const int supporter : {0, 1}) Manager().m_helpers.CallPlayerTeamSupporterToFight(supporter);
  Frame::Run(kFrame);
}

struct Cost {
  double mean = 0, longest = 0;
};
Cost FramesOfTheFight() {
  constexpr int kFrames = 1200;
  Cost cost;
  // The 60 frames below zero are played but not counted. The other 1,200 each add a 1,200th of
  // their time, which makes the sum their mean.
  for (int i = -60; i < kFrames; ++i) {
    const double begin = ProcessorTime();
    // The healing and the call for supporters are inside the measured time, not just the frame.
    FightOn();
    const double time = ProcessorTime() - begin;
    if (i < 0) continue;  // what is new to the picture comes to the card
    cost.mean += time / kFrames;
    cost.longest = std::max(cost.longest, time);
  }
  return cost;
}

void MeasureLargestFight() {
  Enter(GameMode::STAGE_MODE, 10, 6);  // a dozen foes at once
  MeasureLoading("From the lobby to the largest stage");
  ArpgAI_Center::Instance->m_auto_search = ArpgAI_Center::Instance->m_auto_spell = true;
  // Ten seconds of the fight, at 60 frames a second, before anything is counted.
  for (int i = 0; i < 600; ++i) FightOn();  // they come from everywhere
  const Cost plain = FramesOfTheFight();
  Print("A frame of the fight there", plain.mean, 2, "ms");
  Print("  the longest", plain.longest, 2, "ms");
  // Without a window the measure with the picture is left out, and the rest goes on.
  if (Window::Open("", 1280, 720, true)) {
    Frame::draw = Picture::Draw;
    Print("  with its picture", FramesOfTheFight().mean, 8, "ms");
    // Takes the drawing out of the frames before the window closes.
    Frame::draw = [] {};
    Window::Close();
  }
  dispatchEvent(Event::PLAYER_ENTER_PORTAL);
  StageLoadingSystem::instance->ReadyToLoadNextStage();
  dispatchEvent(Event::READY_TO_LOAD_NEXT_STAGE, {.strData = "10_6_2_A"});
  MeasureLoading("From there to its second block");
  Leave();
}

// ---- What stays behind

// Without those that come and go.
int CountObjects() {
  int fewest = std::numeric_limits<int>::max();
  for (int frame = 0; frame < 300; ++frame) {
    Frame::Run(kFrame);
    int count = 0;
    // Passing objects can only add to the count, so the smallest of 300 frames is nearest to what
    // stays: 412, 409 and 415 give 409.
    for (const auto& root : SceneObject::Roots()) root->Walk([&](SceneObject&) { ++count; });
    fewest = std::min(fewest, count);
  }
  return fewest;
}
// Without what is free again but still held.
double UsedMb() {
  const auto heap = mallinfo2();
  // The first number is what is in use in the heap proper, the second what large blocks take that
  // are mapped on their own.
  return static_cast<double>(heap.uordblks + heap.hblkhd) / 1e6;
}

// From the third time on all that is kept for later is there.
void MeasureRemains(const char* what, GameMode mode, int chapter, int stage) {
  int objects = 0;
  double memory = 0;
  for (int time = 1; time <= 20; ++time) {
    Enter(mode, chapter, stage);
    HurryUntil("fight", IsFighting);
    Hurry(3);
    // One call need not end the fight, so it is repeated every half second until the fight is
    // over.
    while (IsFighting()) {
      Manager().SetAllEnemyDead();
      Hurry(0.5f);
    }
    Hurry(5);
    Leave();
    // The state after the third round is the base, so the printed differences are those of the 17
    // rounds after it.
    if (time != 3) continue;
    objects = CountObjects();
    memory = UsedMb();
  }
  Print(what, CountObjects() - objects, 0, "");
  Print("  memory", UsedMb() - memory, 1, "MB");
}

}  // namespace

void MeasureFirstFights() {
  double longest = 0;
  for (int stage = 1; stage <= 3; ++stage) {
    Enter(GameMode::STAGE_MODE, 1, stage);
    HurryUntil("fight", IsFighting);
    FramePace pace;
    // The wait stands in the loop's step, outside the measured part, so a frame's time holds its
    // work and not its pause.
    for (const double end = Now() + 8; Now() < end; pace.Wait()) {
      const double begin = Now();
      pace.Run();
      longest = std::max(longest, Now() - begin);
    }
    Leave();
  }
  Print("The longest frame of the first three fights", longest * 1000, 8, "ms");
}

void MeasureStages() {
  // A fixed seed gives each run the same row of random numbers.
  Random::Seed(7);
  MeasureLargestFight();
  MeasureRemains("Objects left by 20 stages", GameMode::STAGE_MODE, 1, 1);
  using namespace GameDataSystem;
  // The duel needs an opponent, so a row made from one of the account's teams is put in that place
  // before the mode is entered.
  own::m_pvpb_opponent_team = MakeRow(*GetFightTeam(TEAM_TYPE::CROSS_ARENA_TEAM_B));
  MeasureRemains("Objects left by 20 duels", GameMode::PVPB_MODE, 901, 1);
}
