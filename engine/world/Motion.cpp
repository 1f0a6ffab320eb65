/*
 * Takes a figure through its states in time. FindMotions builds a table of states for a model and
 * shares it with all who ask while somebody holds it. In Step a wish left by Play or SetTrigger is
 * looked up and entered, then Advance spends the seconds and gathers news_ and travel_. Both start
 * afresh with each step, so they have to be read before the next one.
 */
#include "engine/world/Motion.h"

#include <cstdint>
#include <unordered_map>

#include "engine/assets/Assets.h"
#include "engine/formats/Json.h"

namespace engine {

namespace {

using Json::Value;

// [time, name] or [time, name, argument]; "state" stands for the state that raises it.
MotionEvent ReadEvent(const Value& entry, int state) {
  MotionEvent event{entry[0].Float(), entry[1].Text(), {}};
  if (entry[2].IsNumber()) event.argument = entry[2].Double();
  if (entry[2].IsText()) event.argument = entry[2].Text() == "state" ? Argument(state) : Argument(entry[2].Text());
  return event;
}

// What clips.json says of a figure; none if it does not know it. A figure that came later has what is common to all,
// each clip with its own length.
std::vector<MotionState> ReadStates(const std::string& figure, const Model* model) {
  static const Value file = Assets::ReadTable("clips");
  std::vector<MotionState> states;
  const Value& own = file["figures"][figure];
  // A model without an entry of its own still counts as a figure if it has the clip "fight_idle".
  // For others the empty list tells FindMotions to make states from the bare clips.
  if (own.IsNull() && !(model && model->FindClip("fight_idle"))) return states;
  for (const auto& [name, common] : file["clips"].members()) {
    const Value* differs = own["clips"].Find(name);
    // A figure's own entry replaces the common one as a whole for length, distance, loop and
    // events: what it leaves out is not looked up in the common one. Fade, then and ways come from
    // the common part in either case.
    const Value& entry = differs ? *differs : common;
    const auto* clip = own.IsNull() ? model->FindClip(name) : nullptr;
    MotionState state{name, StateHash(name)};
    // The lower bound matters to Step and Advance, which divide by the length.
    state.length = std::max(clip ? clip->length : entry["length"].Float(1), 0.001f);
    state.distance = entry["distance"].Float();
    state.loop = entry["loop"].Bool();
    state.fade = common["fade"].Float();
    if (common["then"].IsText()) state.then = StateHash(common["then"].Text());
    for (const Value& event : entry["events"].list()) state.events.push_back(ReadEvent(event, state.hash));
    for (const Value& way : file["transitions"][name].list()) state.ways.push_back(StateHash(way.Text()));
    states.push_back(std::move(state));
  }
  return states;
}

}  // namespace

int StateHash(std::string_view name) {
  std::uint32_t hash = 2166136261;
  // Unsigned arithmetic wraps round on overflow by definition. Bytes are read as unsigned, so the
  // number does not depend on whether char has a sign.
  for (unsigned char c : name) hash = (hash ^ c) * 16777619;
  const int number = static_cast<int>(hash);
  return number == 0 || number == -1 ? 1 : number;  // these two mean "none yet" and "unknown"
}

float MotionState::Travel(float part) const { return clip ? clip->Travel(part * clip->length) : part * distance; }

// StateHash never yields 0, so looking up 0 finds nothing. Step and Advance count on this for "no
// wish" and "nothing follows".
const MotionState* MotionTable::Find(int hash) const {
  const auto found = std::ranges::find(states, hash, &MotionState::hash);
  return found == states.end() ? nullptr : &*found;
}

std::shared_ptr<const MotionTable> FindMotions(const std::string& model) {
  static std::unordered_map<std::string, std::weak_ptr<const MotionTable>> known;
  // The weak pointer lets a table go with its last user. A table whose model is no longer the one
  // FindModel gives is built anew, while those who hold the old one keep it.
  if (auto table = known[model].lock(); table && (!table->model || table->model == FindModel(model))) return table;
  auto table = std::make_shared<MotionTable>();
  known[model] = table;
  if (model.empty()) return table;
  table->model = FindModel(model);
  const std::string& figure = table->model ? table->model->name : model;  // capitals as the file has them
  table->states = ReadStates(figure, table->model.get());
  if (!table->model) return table;
  if (table->states.empty()) {
    static const Value effects = Assets::ReadTable("effects");
    const bool loop = effects[model]["loop"].Bool(true);
    for (auto& clip : table->model->clips) {
      table->states.push_back({clip.name, StateHash(clip.name), nullptr, std::max(clip.length, 0.001f), 0, loop});
    }
  }
  // These pointers lead into table->model, so they are good only as long as that model is. A state
  // without a clip keeps null, and Travel then goes by its distance.
  for (auto& state : table->states) state.clip = table->model->FindClip(state.name);
  return table;
}

// Drops a trigger set before it; one set afterwards stays.
void Motion::Play(int state, float part) {
  forced_ = state;
  forced_part_ = part;
  trigger_ = 0;
}

void Motion::Step(float seconds) {
  news_.clear();
  travel_ = 0;
  // The exchange uses up each wish as it is read. A forced state that the table does not know
  // gives way to the trigger, and a trigger without a way is lost, not kept for later.
  if (const auto* forced = table_->Find(std::exchange(forced_, 0))) {
    Enter(*forced, 0, forced_part_);  // a trigger that came after it has its turn in the next step
  } else if (const auto* wanted = table_->Find(std::exchange(trigger_, 0));
             wanted && (!now_.state || std::ranges::count(now_.state->ways, wanted->hash))) {
    Enter(*wanted, now_.state ? wanted->fade : 0);
  } else if (!now_.state) {
    const auto* first = table_->Find(first_);
    if (!first && table_->states.empty()) return;
    Enter(first ? *first : table_->states[0], 0);
  }
  faded_ += seconds;
  // Without a fade this clears before_ at once, so shown() divides by fade_ only when that is
  // above zero.
  if (faded_ >= fade_) before_ = {};
  if (before_.state) before_.part = std::min(before_.part + seconds / before_.state->length, 1.0f);
  Advance(seconds);
}

void Motion::Enter(const MotionState& state, float fade, float part) {
  // Has to come before now_ is overwritten. If a fade was still running, its older state is
  // dropped here, as only one can fade out at a time.
  before_ = fade > 0 ? now_ : Running();
  now_ = {&state, 0, part};
  fade_ = fade;
  faded_ = 0;
  // Events before the starting part are skipped, but one exactly at it is still raised.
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
    // A loop of 0.5 seconds given 1.2 from its start leaves 0.7, then 0.2, and ends in round 2 at
    // part 0.4. When nothing is left, one more turn still runs and raises events at time 0 of what
    // was just begun.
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
