/*
 * Each step turns the playing clip's time into a place on the way, gathers the events that it
 * passes, writes the curves' values to their targets and only then calls the events. Curves reach
 * a transform, the active switch or a component's field by name. A clip gets a State on first use,
 * with its own copy, time and speed, and playing_ points at one of these. By plays_ a running step
 * notices that an event has stopped or changed the clip.
 */
#include "engine/world/Animation.h"

#include <cmath>

#include "engine/core/Time.h"

namespace engine {

REGISTER(Animation)

namespace {

// One number of a vector, or all of them.
template <class V> void Set(V& vector, int axis, float value) {
  // An axis of -1 comes from a member without a letter after a dot and fills the whole vector. An
  // axis that the vector lacks, such as z in a Vec2, changes nothing.
  if (axis < 0) vector = V(value);
  if (axis >= 0 && axis < V::length()) vector[axis] = value;
}

void SetField(Component& component, const Type::Field& field, int axis, float value) {
  void* place = reinterpret_cast<char*>(&component) + field.offset;
  if (field.kind == &KindOf<float>()) *static_cast<float*>(place) = value;
  if (field.kind == &KindOf<int>()) *static_cast<int*>(place) = static_cast<int>(std::lround(value));
  if (field.kind == &KindOf<bool>()) *static_cast<bool*>(place) = value > 0.5f;
  if (field.kind == &KindOf<Vec2>()) Set(*static_cast<Vec2*>(place), axis, value);
  if (field.kind == &KindOf<Vec3>()) Set(*static_cast<Vec3*>(place), axis, value);
  if (field.kind == &KindOf<Vec4>()) Set(*static_cast<Vec4*>(place), axis, value);
  component.MarkChanged();
}

void SetMember(SceneObject& object, std::string_view member, float value) {
  const auto dot = member.find('.');
  const auto name = member.substr(0, dot);
  int axis = -1;
  if (dot < member.size() - 1) {
    const auto letter = std::string_view("xyzwrgba").find(member[dot + 1]);
    // Both sets of letters share the four axes: g stands at 5, and 5 % 4 is 1, the same as y.
    axis = static_cast<int>(letter % 4);
  }
  const auto with = [&](Vec3 vector) { return Set(vector, axis, value), vector; };
  if (name == "position") return object.SetLocalPosition(with(object.localPosition()));
  if (name == "angles") return object.SetLocalAngles(with(object.localAngles()));
  if (name == "scale") return object.SetLocalScale(with(object.localScale()));
  if (name == "active") return object.SetActive(value > 0.5f);
  for (auto& component : object.components()) {
    if (const auto* field = component->GetType().FindField(name)) return SetField(*component, *field, axis, value);
  }
}

}  // namespace

Animation::State& Animation::state(const std::string& wanted) {
  std::string name = wanted.empty() ? m_default : wanted;
  if (name.empty() && !m_clips.empty()) name = m_clips[0].name;
  for (auto& state : states_) {
    if (state->clip.name == name) return *state;
  }
  // Held by pointer, so playing_ and references given out earlier stay valid when the vector
  // grows.
  auto& state = *states_.emplace_back(std::make_unique<State>());
  auto clip = std::ranges::find(m_clips, name, &Clip::name);
  if (clip == m_clips.end()) clip = std::ranges::find(m_clips, "", &Clip::name);  // stands for those that are missing
  if (clip != m_clips.end()) state.clip = clip->Timed();
  state.clip.name = name;
  state.loop = state.clip.loop;
  return state;
}

void Animation::Play(const std::string& clip) {
  State& next = state(clip);
  if (playing_ == &next) return;
  Stop();
  playing_ = &next;
  // Differs from every time within the clip, so the first step shows the clip where it stands,
  // with the events of just that time, before any time is added.
  next.seen = -1;
  if (next.speed < 0 && next.time == 0) next.time = next.clip.length;
}

void Animation::PlayFromStart(const std::string& clip) {
  Stop();
  state(clip).time = 0;
  Play(clip);
}

void Animation::Stop() {
  ++plays_;
  if (playing_) playing_->time = 0;
  playing_ = nullptr;
}

bool Animation::IsPlaying(const std::string& clip) const {
  return playing_ && IsOn() && (clip.empty() || playing_->clip.name == clip);
}

void Animation::Sample(const std::string& clip, float time) { Show(state(clip).clip, time); }

void Animation::OnEnable() {
  if (m_playAutomatically && !playing_) Play();
}
void Animation::OnDisable() {
  Stop();
  for (auto& state : states_) state->time = 0;
}

void Animation::Animate() {
  if (!playing_) return;
  State& state = *playing_;
  const Clip& clip = state.clip;
  const bool back = state.speed < 0;
  // How far a time is on the way, whichever way it goes.
  const auto along = [&](float time) { return back ? clip.length - time : time; };
  const auto when = [&](const ClipEvent& event) { return event.on_the_way ? event.time : along(event.time); };
  std::vector<ClipEvent> due;
  // The lower bound is left out and the upper one counts, so an event on the border of two steps
  // comes once.
  const auto pass = [&](float after, float to) {
    std::vector<ClipEvent> passed;
    std::ranges::copy_if(clip.events, std::back_inserter(passed),
                         [&](auto& event) { return when(event) > after && when(event) <= to; });
    std::ranges::stable_sort(passed, {}, when);
    due.insert(due.end(), passed.begin(), passed.end());
  };

  float place;
  if (state.time != state.seen) {  // it begins, or somebody has set the time: just this is shown first
    const bool rounds = state.loop && state.time > clip.length;
    place = along(rounds ? std::fmod(state.time, clip.length) : std::clamp(state.time, 0.0f, clip.length));
    pass(std::nextafter(place, -1.0f), place);
  } else {
    float from = along(state.time);
    place = from + Time::delta * std::abs(state.speed);
    while (state.loop && place >= clip.length) {
      // With a length of 1, a place of 0.9 and a step of 0.3, this passes 0.9 to 1 and then goes
      // on from -1 to 0.2. Starting below 0 lets an event at 0 come in each round.
      pass(from, clip.length);
      place -= clip.length;
      from = -1;
    }
    place = std::min(place, clip.length);
    pass(from, place);
  }
  const float time = along(place);
  const bool ended = !state.loop && place >= clip.length;
  // Equal values tell the next step that nobody has set the time in between.
  state.time = state.seen = ended ? 0 : time;
  // Cleared before the events are called, so that they find the clip no longer playing and may
  // begin it again.
  if (ended) playing_ = nullptr;

  const Ref<Animation> alive = this;
  const int play = plays_;
  Show(clip, time);
  for (auto& event : due) {
    if (!alive || plays_ != play) return;  // one of them has stopped it or begun another clip
    Call(event);
  }
}

void Animation::Show(const Clip& clip, float time) {
  for (auto& curve : clip.curves) {
    const auto target = curve.object.empty() ? Ref<SceneObject>(&object()) : object().FindChild(curve.object);
    if (target) SetMember(*target, curve.member, curve.At(time));
  }
}

void Animation::Call(const ClipEvent& event) {
  const Argument argument = event.text.empty() ? Argument(event.number) : Argument(event.text);
  // Climbs from this object towards the top and ends at the first one where Send returns more than
  // 0.
  for (Ref<SceneObject> object = &this->object(); object; object = object->parent()) {
    if (object->Send(event.call, argument) > 0) return;
  }
}

}  // namespace engine
