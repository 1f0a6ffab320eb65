// What makes figures and screens glow, fade and turn grey.
#pragma once

#include "engine/assets/Material.h"
#include "engine/ui/UITexture.h"
#include "engine/world/Light.h"
#include "game/app/GameEventManager.h"

// The light around a fighter whose powers burst out.
class HightLightController : public Component {
  COMPONENT(HightLightController, Component)
  OPERATION(Char_StartHighLight) { Light()->SetEnabled(true); }
  OPERATION(Char_StopHighLight) { Light()->SetEnabled(false); }

 private:
  void Start() override { Light()->SetEnabled(false); }
  Ref<Highlight> Light() { return object().GetOrAdd<Highlight>(); }
};

// Lets a mesh fade in and out again, or in again and again.
class MaterialAlphaFader : public Component {
  COMPONENT(MaterialAlphaFader, Component)
  FIELD(float, m_AlphaStart) = 0;
  FIELD(float, m_AlphaEnd) = 1;
  FIELD(float, m_AlphaTimerMax) = 1;
  FIELD(bool, m_TweenMode) = true;

  void Reset();
  void ChangeMaterialAlpha(float alpha);

 private:
  void Start() override;
  void Update() override;
  MaterialPtr m_mat;
  float m_alpha_timer = 0;
  float m_alpha_from = 0, m_alpha_to = 1;
};

// A picture of the whole screen that loses its colours, and gets them back.
class BlackWhiteShaderController : public Component {
  COMPONENT(BlackWhiteShaderController, Component)
  void OnEvent_StartGrayScreenEffect(GameEvent&) { Blend(0, 1); }
  void OnEvent_StopGrayScreenEffect(GameEvent&) { Blend(1, 0); }

 private:
  void Awake() override;
  void Update() override;
  void Blend(float from, float to);
  float m_lerp_from = 0, m_lerp_to = 0;
  float m_lerp_timer = 0;
  bool m_effect_working = false;
};
