// Cards that glide in from the right, one after another, whenever their screen is shown.
#pragma once

#include "game/game.h"

class SlidingCards : public Component {
  COMPONENT(SlidingCards, Component)
  FIELD(std::vector<Ref<SceneObject>>, m_cards);  // they come to rest where the layout has them
  FIELD(float, ShowAnimTimer) = 0.2f;             // between two of them
  FIELD(float, INduration) = 0.2f;
  FIELD(float, Outduration) = 1;

  void ComeIn();
  void GoOut();                                      // to the left
  void Lift(int card, float height, float seconds);  // above its place, or back to it

 private:
  void Awake() override;
  void OnEnable() override { ComeIn(); }
  void OnDisable() override { Hide(); }
  void Hide();
  Routine ComeInOneByOne();
  void Glide(std::size_t card, Vec3 from_its_place, float seconds);
  std::vector<Vec3> m_places;
};
