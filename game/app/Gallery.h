// Those who live in the gallery, a scene that shows what all others are made of.
#pragma once

#include "game/game.h"

// Runs to a place by its own steps, around what stands in the way, and turns to whoever looks.
class GalleryHero : public Component {
  COMPONENT(GalleryHero, Component)
  FIELD(Vec3, m_goal) = {0, 0, 0};
  FIELD(float, m_direction) = 180;      // at the goal, in degrees
  FIELD(std::string, m_pose) = "idle";  // its state there

 private:
  void Start() override;
  void Update() override;
  std::vector<Vec3> way_;  // the next corner last
};
