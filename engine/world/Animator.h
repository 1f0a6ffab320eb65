// Moves the nodes of a figure through the states that its table lists.
#pragma once

#include "engine/core/SceneObject.h"
#include "engine/world/Motion.h"

namespace engine {

// Works the same whether somebody looks or not. Switching its object off and on begins anew with the first state;
// disabling only the animator keeps everything as it is.
class Animator : public Component {
  COMPONENT(Animator, Component)
  enum class UpdateMode { Normal, AnimatePhysics };                          // each frame, or with each physics step
  enum class CullingMode { AlwaysAnimate, CullTransforms, CullCompletely };  // a pose costs too little to leave it out
  FIELD(std::string, m_model);
  FIELD(std::string, m_first) = "fight_idle";
  FIELD(UpdateMode, m_updateMode) = UpdateMode::Normal;
  FIELD(CullingMode, m_cullingMode) = CullingMode::AlwaysAnimate;
  FIELD(bool, m_rootMotion) = true;               // moves its own object, unless somebody listens to on_move
  FIELD(std::vector<Ref<SceneObject>>, m_nodes);  // of the model, the first being its own object
  float speed = 1;

  // Changes show in a later step, with on_enter. States are StateHash of their names.
  void SetTrigger(int state);
  void Play(int state, float part = 0);  // at once, without a fade

  int state() const { return now().state ? now().state->hash : 0; }
  const Motion::Running& now() const { return motion().now(); }
  bool IsInTransition() const { return motion().before().state; }
  // How far the last step has carried it, in the world.
  const Vec3& deltaPosition() const { return delta_; }
  const MotionTable& table() const { return *motion().table(); }

  // In each step, in this order. What is not listened to by on_event is called by name on its object.
  Callback<int> on_enter;
  Callback<const std::string&, const Argument&> on_event;
  Callback<int, float> on_update;  // each running state and its time: two in a transition, the old one first
  Callback<> on_move;

  // Those that go with the physics. Called by the frame.
  static void StepAll();

 private:
  void Awake() override;
  void OnEnable() override;
  void OnDisable() override;
  void Animate() override;
  void Step(float seconds);
  void ShowPose();
  Motion& motion() const;

  FIELD(mutable std::shared_ptr<const MotionTable>, table_);  // goes along with copies, so that they need no file
  mutable std::unique_ptr<Motion> motion_;
  Model::Pose pose_, old_pose_;
  Vec3 delta_{0};
};

// A model with all its nodes, asleep. It has an animator if it can move.
std::unique_ptr<SceneObject> MakeModel(const std::string& name);

}  // namespace engine
