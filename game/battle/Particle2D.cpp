/*
 * Makes sprites at a steady rate and places each by a formula of its age. Animate works out how
 * many should have been born by now, makes those that are missing, then updates the units and
 * drops those whose life is over. A unit draws its random start values once, in its constructor;
 * afterwards it reads the widget's curves, force and colours. OnEnable has to set the begin first,
 * as births are counted from there.
 */
#include "game/battle/Particle2D.h"

#include <random>

REGISTER(Particle2D)

namespace {

// Not the game's own chance: what a screen shows must not change how a fight ends.
float Between(Vec2 range) {
  // One source serves all widgets. It begins with the default seed, so the draws follow the same
  // sequence in each run of the program.
  static std::minstd_rand source;
  return range.x + (range.y - range.x) * std::uniform_real_distribution<float>(0, 1)(source);
}

// The value at an age from 0 to 1, between the two that are nearest.
template <class T> T At(const std::vector<T>& values, float age) {
  // With 3 values an age of 0.75 gives place 1.5, halfway between the second and the third. At age
  // 1 there is no next value, so the last is returned. The list must not be empty; callers check
  // that.
  const float place = std::clamp(age, 0.0f, 1.0f) * static_cast<float>(values.size() - 1);
  const auto i = static_cast<std::size_t>(place);
  return i + 1 < values.size() ? glm::mix(values[i], values[i + 1], place - static_cast<float>(i)) : values.back();
}

// With y pointing up, (0, 1) turned by 90 becomes (1, 0).
Vec2 Turned(Vec2 way, float degrees) {
  const float turn = glm::radians(degrees);
  return {way.x * std::cos(turn) + way.y * std::sin(turn), way.y * std::cos(turn) - way.x * std::sin(turn)};
}

}  // namespace

ParticleUnit2D::ParticleUnit2D(const Particle2D& widget, double now)
    : startTime(now),
      maxLife(Between(widget.m_life)),
      startPoint(widget.object().position()),
      velocity(Turned({0, Between(widget.m_power)}, Between(widget.m_angle))),
      scale(Between(widget.m_size)) {
  const float width = widget.width() / 2, height = widget.height() / 2;
  if (widget.m_emitter == Particle2D::Emitter::CIRCLE) {
    // Half a turn covers the upper half only. The distance is drawn evenly, so sprites are denser
    // near the middle.
    const float distance = Between({0, width}), angle = Between({0, glm::pi<float>()});
    generatedPosition = {distance * std::cos(angle), distance * std::sin(angle)};
  } else if (widget.m_emitter == Particle2D::Emitter::RECT) {
    generatedPosition = {Between({-width, width}), Between({-height, height})};
  }
  Vec3 angles;
  for (int i = 0; i < 3; ++i) angles[i] = -Between({widget.m_rotationMin[i], widget.m_rotationMax[i]});
  localRotation = Quat(glm::radians(angles));
}

bool ParticleUnit2D::Update(const Particle2D& widget, double now) {
  const auto passed = static_cast<float>(now - startTime);
  if (passed >= maxLife) return false;
  const float age = passed / maxLife;
  localScale = widget.m_sizeRate.empty() ? scale : scale * At(widget.m_sizeRate, age);
  const Vec2 speed = widget.m_acceleration.empty() ? velocity : velocity * At(widget.m_acceleration, age);
  // The place is worked out anew from birth, not added up frame by frame. A force of 3 has moved
  // the sprite by 12 after 2 seconds.
  localPosition = generatedPosition + speed * passed + widget.m_force * (passed * passed);
  Vec3 turn(0);
  for (int i = 0; i < 3; ++i) {
    if (!widget.m_rotationRate[i].empty()) turn[i] = -10 * At(widget.m_rotationRate[i], age);
  }
  localRotation = localRotation * Quat(glm::radians(turn));
  color = widget.GetColor(age);
  return true;
}

const std::string& Particle2D::GetSpriteNameRandomly() const {
  const auto count = static_cast<float>(m_sprites.size());
  // Rounding can make the draw equal to the count, so the index is capped at the last sprite.
  return m_sprites.at(std::min(static_cast<std::size_t>(Between({0, count})), m_sprites.size() - 1));
}

Colour Particle2D::GetColor(float age) const { return m_colours.empty() ? Colour(1) : At(m_colours, age); }

void Particle2D::OnEnable() {
  m_begin = Time::real_now;
  m_born = 0;
}
void Particle2D::OnDisable() {
  for (const auto& unit : m_units) unit.sprite->object().Destroy();
  m_units.clear();
}

void Particle2D::Animate() {
  const double now = Time::real_now;
  const double seconds = m_loop ? now - m_begin : std::min<double>(now - m_begin, m_duration);
  // At a rate of 10, 0.35 seconds ask for 3 births. A long frame makes several at once, and
  // without m_loop the count stops growing after m_duration.
  for (; !m_sprites.empty() && m_born < static_cast<int>(seconds * m_rate); ++m_born) {
    auto& unit = m_units.emplace_back(*this, now);
    unit.sprite = SceneObject::Make("particle", &object())->AddComponent<UISprite>();
    unit.sprite->SetSprite(GetSpriteNameRandomly());
    unit.sprite->MakePixelPerfect();
  }
  std::erase_if(m_units, [&](auto& unit) {
    SceneObject& shown = unit.sprite->object();
    if (!unit.Update(*this, now)) return shown.Destroy(), true;
    // The start point was taken at birth, so a widget that moves leaves older sprites on their
    // course, while its present rotation and scale act on all of them.
    shown.SetPosition(unit.startPoint + object().rotation() * Vec3(unit.localPosition, 0) * object().scale());
    shown.SetLocalRotation(unit.localRotation);
    shown.SetLocalScale(Vec3(unit.localScale, 1));
    unit.sprite->SetColour(unit.color);
    return false;
  });
}
