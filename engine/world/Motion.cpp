#include "engine/world/Motion.h"

#include <cstdint>

namespace engine {

int StateHash(std::string_view name) {
  std::uint32_t hash = 2166136261;
  for (unsigned char c : name) hash = (hash ^ c) * 16777619;
  const int number = static_cast<int>(hash);
  return number == 0 || number == -1 ? 1 : number;  // these two mean "none yet" and "unknown"
}

float MotionState::Travel(float part) const { return clip ? clip->Travel(part * clip->length) : part * distance; }

const MotionState* MotionTable::Find(int hash) const {
  const auto found = std::ranges::find(states, hash, &MotionState::hash);
  return found == states.end() ? nullptr : &*found;
}

void Motion::Play(int state, float part) {
  forced_ = state;
  forced_part_ = part;
  trigger_ = 0;
}

void Motion::Step(float seconds) {
  news_.clear();
  travel_ = 0;
  const auto* wanted = table_->Find(trigger_);
  if (const auto* forced = table_->Find(std::exchange(forced_, 0))) {
    Enter(*forced, 0, forced_part_);
  } else if (wanted && (!now_.state || std::ranges::count(now_.state->ways, trigger_))) {
    trigger_ = 0;
    Enter(*wanted, now_.state ? wanted->fade : 0);
  } else if (!now_.state) {
    const auto* first = table_->Find(first_);
    if (!first && table_->states.empty()) return;
    Enter(first ? *first : table_->states[0], 0);
  }
  faded_ += seconds;
  if (faded_ >= fade_) before_ = {};
  if (before_.state) before_.part = std::min(before_.part + seconds / before_.state->length, 1.0f);
  Advance(seconds);
}

void Motion::Enter(const MotionState& state, float fade, float part) {
  before_ = fade > 0 ? now_ : Running();
  now_ = {&state, 0, part};
  fade_ = fade;
  faded_ = 0;
  const auto next = std::ranges::lower_bound(state.events, part, {}, &MotionEvent::time);
  next_event_ = static_cast<std::size_t>(next - state.events.begin());
  news_.push_back({&state, nullptr});
}

// Each turn of the loop goes to the end of the clip or of the step, so that a long step leaves nothing out.
void Motion::Advance(float seconds) {
  while (true) {
    const MotionState& state = *now_.state;
    const float end = std::min(now_.part + seconds / state.length, 1.0f);
    travel_ += state.Travel(end) - state.Travel(now_.part);
    for (; next_event_ < state.events.size() && state.events[next_event_].time <= end; ++next_event_) {
      news_.push_back({&state, &state.events[next_event_]});
    }
    seconds = std::max(seconds - (end - now_.part) * state.length, 0.0f);
    now_.part = end;
    if (end < 1) return;
    if (state.loop) {
      ++now_.rounds;
      now_.part = 0;
      next_event_ = 0;
    } else if (const auto* next = table_->Find(state.then)) {
      Enter(*next, next->fade);
    } else {
      return;
    }
  }
}

float Motion::shown() const { return before_.state ? faded_ / fade_ : 1; }

}  // namespace engine
