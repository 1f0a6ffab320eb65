/*
 * Switches the gauge between an idle and a full look and steps its animation by hand. playStart
 * chooses the clip, Update advances and samples it, and playidle clears it, which stops Update.
 * SetLayout touches only sprites and places, so it works in either state.
 */
#include "game/battle/hud/powerBarControl.h"

#include <cmath>

REGISTER(powerBarControl)

namespace {
constexpr float kBarAlpha = 0.6f;  // whoever stands behind the bar is still seen
}

void powerBarControl::playidle() {
  m_clip = nullptr;
  anim->Sample("start", 0);
  for (const auto& icon : skillword_icons) icon->SetActive(false);
  for (const auto& icon : default_icons) icon->SetActive(true);
  SetBarAlpha(kBarAlpha);
}

void powerBarControl::playStart() {
  m_clip = "start";
  m_time = 0;
  for (const auto& icon : skillword_icons) icon->SetActive(true);
  SetBarAlpha(0);
}

void powerBarControl::SetBarAlpha(float alpha) {
  power_bar->SetAlpha(alpha);
  default_icons[1]->GetComponent<UISprite>()->SetAlpha(alpha);
}

void powerBarControl::Update() {
  if (!m_clip) return;
  m_time += Time::real_delta;
  const float length = anim->state(m_clip).clip.length;
  if (m_time > length) {
    m_clip = "loop";
    // The time left over goes into the loop: a start of 1.0 and a loop of 0.5 turn 1.2 into 0.2.
    // Later rounds wrap here too.
    m_time = std::fmod(m_time - length, anim->state(m_clip).clip.length);
  }
  anim->Sample(m_clip, m_time);
}

void powerBarControl::SetLayout(bool ring) {
  const auto restyle = [ring](const Ref<SceneObject>& icon, const char* ring_sprite, const char* bar_sprite) {
    const auto sprite = icon->GetComponent<UISprite>();
    sprite->m_fill = ring ? UISprite::Fill::Radial : UISprite::Fill::Horizontal;
    sprite->SetSize(ring ? 142 : 422, ring ? 142 : 66);
    sprite->SetSprite(ring ? ring_sprite : bar_sprite);
    icon->SetLocalPosition(ring ? Vec3(-204, 6, 0) : Vec3(0));
    icon->SetLocalAngles({0, 0, ring ? -35 : 0});
  };
  restyle(default_icons[0], "SkillBarFill", "PowBar_01");
  restyle(default_icons[1], "SkillBarFX", "PowBar_00");
  // These two belong to the full look and must change along with the idle pair, or the shape would
  // jump when the gauge fills.
  restyle(skillword_icons[4], "SkillBarFX", "PowBar_00");
  restyle(skillword_icons[5], "SkillBarFull", "PowBar_02");
}
