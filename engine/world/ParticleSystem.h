// Smoke, sparks and scraps: many small pictures that are born, fly and fade.
#pragma once

#include "engine/world/Renderer.h"

namespace engine {

struct Particle {
  Vec3 position{0};  // in the system's space
  Vec3 velocity{0};
  float size = 1;
  float rotation = 0;  // in radians
  float age = 0;
  float life = 1;
};

// Moves in game time. A picture of several cells is a flip book: each particle runs through it once in its life.
class ParticleSystem : public Renderer {
  COMPONENT(ParticleSystem, Renderer)
  FIELD(std::string, m_picture);
  FIELD(int, m_columns) = 1;
  FIELD(int, m_rows) = 1;
  FIELD(int, m_first) = 0;        // its part of a picture that many share: from this cell on
  FIELD(int, m_cells) = 0;        // so many of them, or all that follow
  FIELD(bool, m_lies) = false;    // flat on the ground; else it faces the camera
  FIELD(bool, m_stands) = false;  // on its place with its lower edge
  FIELD(float, m_nearer) = 0;     // so many metres nearer to the camera than its place; below 0 behind it
  FIELD(Colour, m_colour) = Colour(1);

  FIELD(bool, m_playAutomatically) = true;  // whenever its object appears
  FIELD(float, m_duration) = 1;             // of a round
  FIELD(bool, m_loop) = false;              // one round after the other
  FIELD(int, m_burst) = 1;                  // born at the beginning of each round
  FIELD(float, m_rate) = 0;                 // born in each second of a round
  FIELD(int, m_maxParticles) = 1000;
  FIELD(bool, m_worldSpace) = false;  // what is born stays behind when the object moves
  FIELD(float, m_life) = 1;
  FIELD(float, m_size) = 1;           // in metres, times the object's scale
  FIELD(float, m_startRotation) = 0;  // in radians
  FIELD(float, m_turn) = 0;           // by chance up to so much further, to either side
  FIELD(float, m_radius) = 0;         // of the ball in which they are born
  FIELD(float, m_speed) = 0;          // away from its middle
  FIELD(Vec3, m_drift){0};            // a velocity that all have besides
  FIELD(float, m_gravity) = 0;        // metres per second and second

  // Without emission the living ones fly on to their end.
  void SetEmission(bool on) { emits_ = on; }
  bool emission() const { return emits_; }
  void Play() { playing_ = true; }
  // Back to the beginning, without particles, and play; so do all systems below it.
  void Restart();
  // Whether anything is still to come or to be seen.
  bool IsAlive() const { return playing_ || !particles_.empty(); }

  // The living ones, to read and to change.
  std::vector<Particle>& particles() { return particles_; }
  Vec3 PlaceOf(const Particle& particle) const;  // in the world
  int CellOf(const Particle& particle) const;    // row by row from the upper left

 protected:
  std::vector<MaterialPtr> FirstMaterials() const override;

 private:
  void OnEnable() override;
  void OnDisable() override;
  void Animate() override;
  void Emit(int count);

  std::vector<Particle> particles_;
  bool emits_ = true;
  bool playing_ = false;
  float time_ = 0;  // of the round
  float owed_ = 0;  // parts of a particle
};

// One of the effects that effects.json lists, asleep: flip books over each other, each on a child, or a mesh that moves.
std::unique_ptr<SceneObject> MakeEffect(const std::string& name);

}  // namespace engine
