// Small pictures that fly out of a place on a screen: confetti over a prize, sparks round a button.
#pragma once

#include "engine/ui/UISprite.h"
#include "game/game.h"

class Particle2D;

struct ParticleUnit2D {
  ParticleUnit2D(const Particle2D& widget, double now);
  bool Update(const Particle2D& widget, double now);  // false at its end

  double startTime;
  float maxLife;
  Vec3 startPoint;  // where the widget stood
  Vec2 generatedPosition{0};
  Vec2 velocity;
  Vec2 scale;
  Vec2 localPosition{0};
  Quat localRotation{1, 0, 0, 0};
  Vec2 localScale{1};
  Colour color{1};
  Ref<UISprite> sprite;
};

class Particle2D : public UIWidget {
  COMPONENT(Particle2D, UIWidget)
  enum class Emitter { POINT, CIRCLE, RECT };
  using Range = Vec2;                // from and to, each number between as likely
  using Curve = std::vector<float>;  // over a life, at even distances; an empty one changes nothing

  FIELD(std::vector<std::string>, m_sprites);
  FIELD(Emitter, m_emitter) = Emitter::POINT;  // a half disc or a rectangle of the widget's size, or its middle
  FIELD(float, m_duration) = 1;
  FIELD(bool, m_loop) = true;
  FIELD(float, m_rate) = 10;  // born each second
  FIELD(Range, m_life) = {1, 1};
  FIELD(Range, m_size) = {1, 1};
  FIELD(Range, m_power) = {0, 0};  // speed upwards, in units a second
  FIELD(Range, m_angle) = {0, 0};  // turned by so many degrees clockwise
  FIELD(Vec2, m_force) = {0, 0};
  FIELD(Vec3, m_rotationMin) = {0, 0, 0};
  FIELD(Vec3, m_rotationMax) = {0, 0, 0};
  FIELD(Curve, m_sizeRate);
  FIELD(Curve, m_acceleration);
  FIELD(std::array<Curve, 3>, m_rotationRate);
  FIELD(std::vector<Colour>, m_colours);

  const std::string& GetSpriteNameRandomly() const;
  Colour GetColor(float age) const;

 private:
  void OnEnable() override;
  void OnDisable() override;
  void Animate() override;

  std::vector<ParticleUnit2D> m_units;
  double m_begin = 0;
  int m_born = 0;
};
