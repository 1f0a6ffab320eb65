// What a fighter looks like: his model, its shadow and its trail, how clear he is, and where effects begin on him.
#pragma once

#include "game/battle/SpellTypes.h"
#include "game/game.h"

class CharRenderer;
class GhostEffect;
class ShadowProjectorSource;

class FighterLooks {
 public:
  explicit FighterLooks(Component& fighter) : m_fighter(fighter) {}
  void Begin();
  void Update() { UpdateAlphaFade(); }

  bool IsVisible() const { return m_model && m_model->active(); }
  void HideModel();
  void ShowModel();
  void DisableModel();  // with the particles that he carries
  void EnableModel();
  void HideShadow();
  void ShowShadow();
  void StartBakeShadow();  // the trail of ghosts behind him
  void EndBakeShadow();
  void SetHighLight(bool on) const;  // his burst is ready

  void StartAlphaFade(float from, float to);
  void ResetAlphaFade();

  Ref<SceneObject> GetEffectPointDummy(EmitFromType point) const;
  Vec3 GetEffectPoint(EmitFromType point) const;
  void ShowStatus(const std::string& particle_id) const;  // over his head

 private:
  void SearchModelEffectPoints();
  void UpdateAlphaFade();

  Component& m_fighter;
  Ref<SceneObject> m_model;
  Ref<SceneObject> m_particle;
  Ref<CharRenderer> m_charRenderer;
  Ref<GhostEffect> m_ghostEffect;
  Ref<ShadowProjectorSource> m_sps;
  Ref<SceneObject> m_dummy_eff_center01;
  Ref<SceneObject> m_dummy_eff_heart01;
  Ref<SceneObject> m_dummy_eff_head01;
  Ref<SceneObject> m_dummy_eff_bip01;
  bool m_bStartBakeShadow = false;
  float m_anim_alpha_value = 1;
  float m_anim_alpha_from = 1;
  float m_anim_alpha_to = 0;
  float m_anim_alpha_fade_timer = std::numeric_limits<float>::max();  // no fade runs
};
