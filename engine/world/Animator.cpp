/*
 * Runs a figure's Motion, poses the model's nodes from it and then tells the listeners. Normal
 * animators step from Animate with the frame's time, the others from StepAll with the fixed
 * physics step. The Motion is made on first use, so a trigger or Play can come before the first
 * step. Listeners are called after the pose is set, so they find the nodes where this step has put
 * them.
 */
#include "engine/world/Animator.h"

#include "engine/core/Time.h"
#include "engine/world/Renderer.h"

namespace engine {

REGISTER(Animator)

namespace {
// Never destroyed: at the end of the program nothing may run any more.
auto& with_physics = *new std::vector<Ref<Animator>>;
}  // namespace

void Animator::Awake() {
  if (m_nodes.empty() && !m_model.empty()) m_nodes = AddNodes(m_model, object());
}

void Animator::OnEnable() { with_physics.push_back(this); }

void Animator::OnDisable() {
  std::erase(with_physics, Ref<Animator>(this));
  // Only the run is dropped: table_ stays, and the next call of motion() begins a new run at
  // m_first.
  if (!object().active()) motion_ = nullptr;
}

void Animator::StepAll() {
  // Goes through a copy, since a step calls out and the list changes when an animator is switched
  // on or off.
  for (auto& animator : std::vector(with_physics)) {
    if (!animator || !animator->IsOn() || animator->m_updateMode != UpdateMode::AnimatePhysics) continue;
    Guard(*animator, "Step", [&] { animator->Step(Time::kPhysicsStep); });
  }
}

void Animator::Animate() {
  if (m_updateMode == UpdateMode::Normal && Time::delta > 0) Step(Time::delta);
}

Motion& Animator::motion() const {
  if (!table_) table_ = FindMotions(m_model);
  if (!motion_) motion_ = std::make_unique<Motion>(table_, StateHash(m_first));
  return *motion_;
}

void Animator::SetTrigger(int state) { motion().SetTrigger(state); }
void Animator::Play(int state, float part) { motion().Play(state, part); }

void Animator::Step(float seconds) {
  motion().Step(seconds * speed);
  if (!now().state) return;
  ShowPose();
  // ShowPose holds the Root node's z at 0; the way forward comes out here instead, scaled and
  // turned into the world.
  delta_ = object().rotation() * Vec3(0, 0, motion_->travel() * object().scale().z);

  // Whoever is called may change, switch off or destroy this animator.
  const Ref<Animator> alive = this;
  // Copies, because the calls below may change the motion or end it. Holding the table keeps alive
  // what belongs to it.
  const auto news = motion_->news();
  const auto now = motion_->now(), before = motion_->before();
  const auto table = motion_->table();
  const auto tell = [&](const char* what, auto&& call) {
    if (alive && IsOn()) Guard(*this, what, call);
  };
  for (auto& [state, event] : news) {
    if (!event) {
      tell("on_enter", [&] { on_enter(state->hash); });
    } else if (on_event) {
      tell("on_event", [&] { on_event(event->name, event->argument); });
    } else {
      tell("on_event", [&] { object().Send(event->name, event->argument); });
    }
  }
  if (before.state) tell("on_update", [&] { on_update(before.state->hash, before.time()); });
  tell("on_update", [&] { on_update(now.state->hash, now.time()); });
  tell("on_move", [&] {
    if (on_move) return on_move();
    if (m_rootMotion) object().SetPosition(object().position() + delta_);
  });
}

void Animator::ShowPose() {
  const auto& model = table().model;
  const auto& [state, rounds, part] = motion_->now();
  if (!model || !state->clip || m_nodes.size() != model->nodes.size()) return;
  // A fade begins at what is to be seen, also in the middle of another one.
  const bool entered = std::ranges::any_of(motion_->news(), [](auto& news) { return !news.event; });
  // Here pose_ still holds what the last step showed, so this must come before Sample writes over
  // it.
  if (entered) old_pose_ = pose_;
  model->Sample(*state->clip, part * state->clip->length, pose_);
  if (const float shown = motion_->shown(); shown < 1 && !old_pose_.empty()) {
    Model::Blend(pose_, old_pose_, 1 - shown);
  }
  // Begins at 1, as node 0 is the animator's own object, whose place the pose must not set.
  for (std::size_t i = 1; i < pose_.size(); ++i) {
    if (!m_nodes[i]) continue;
    auto& [position, rotation, scale] = pose_[i];
    SceneObject& node = *m_nodes[i];
    if (node.name == "Root") position.z = 0;  // that is how far the whole figure goes
    if (node.localPosition() != position) node.SetLocalPosition(position);
    if (node.localRotation() != rotation) node.SetLocalRotation(rotation);
    if (node.localScale() != scale) node.SetLocalScale(scale);
  }
}

std::unique_ptr<SceneObject> MakeModel(const std::string& name) {
  auto top = SceneObject::MakeAsleep(name);
  auto nodes = AddNodes(name, *top);
  if (FindMotions(name)->states.empty()) return top;
  auto animator = top->AddComponent<Animator>();
  animator->m_model = name;
  animator->m_nodes = std::move(nodes);
  // Fills table_ now, so that copies of this model take it along.
  animator->table();
  return top;
}

}  // namespace engine
