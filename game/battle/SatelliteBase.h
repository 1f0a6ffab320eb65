// Moves a particle in each frame, until it is where it has to be.
#pragma once

#include "game/battle/SpellBase.h"

class ParticleUnit;

class SatelliteBase : public SpellBase {
  COMPONENT(SatelliteBase, SpellBase)
  Vec3 m_forward{0};
  float m_speed = 0;  // metres per second
  Ref<SceneObject> m_target;
  float m_max_move_dist = 100;  // squared, from where it began

  virtual void SetupParam(const std::vector<float>& param) { m_param = param; }
  void StopWorking();  // and says so to its object
  bool IsWorking() const { return m_working; }

 protected:
  void Awake() override { m_init_pos = object().position(); }
  void CheckDistance();  // stops where it has come too far

  std::vector<float> m_param;
  bool m_working = true;
  Vec3 m_init_pos{0};
  float m_working_timer = 0;
  float m_max_working_time = 10;
};

class SatelliteFollowing : public SatelliteBase {
  COMPONENT(SatelliteFollowing, SatelliteBase)
 private:
  void Update() override;
};

class SatelliteForward : public SatelliteBase {
  COMPONENT(SatelliteForward, SatelliteBase)
 private:
  void Update() override;
};

class SatelliteToTarget : public SatelliteBase {
  COMPONENT(SatelliteToTarget, SatelliteBase)
 private:
  void Update() override;
};

// Stays where it is.
class SatellitePosition : public SatelliteBase {
  COMPONENT(SatellitePosition, SatelliteBase)
};

// Rises, and stays at the top.
class SatelliteMoveUp : public SpellBase {
  COMPONENT(SatelliteMoveUp, SpellBase)
  FIELD(Vec3, m_offset_pos) = Vec3(0);
  FIELD(float, m_move_time_max) = 1;

 private:
  void Start() override;
  void Update() override;
  Vec3 m_from_pos{0};
  Vec3 m_to_pos{0};
  float m_timer = 0;
};

// Leads a child round it.
class SatelliteRotation : public SpellBase {
  COMPONENT(SatelliteRotation, SpellBase)
  FIELD(Ref<SceneObject>, m_satellite_transform);
  FIELD(Vec3, m_satellite_rotate_axis) = Vec3(0, 1, 0);
  FIELD(float, m_satellite_rotate_timer_max);  // seconds of a round

 private:
  void Start() override;
  void Update() override;
  Vec3 m_satellite_vec_orig{0};
  float m_satellite_rotate_timer = 0;
};
