// Loads effects out of bundles, before a fight or when they are first wanted, and knows those that belong to no spell.
#pragma once

#include "game/app/CachedABLoader.h"
#include "game/game.h"

class ParticleEffectSystem : public Component {
  COMPONENT(ParticleEffectSystem, Component)
  FIELD(std::string, m_hit_particle);
  FIELD(std::string, m_critical_particle);
  FIELD(std::string, m_freeze_status);  // over the head
  FIELD(std::string, m_exclamation_status);
  FIELD(std::string, m_blooding_status);
  FIELD(std::string, m_innerinjury_status);
  FIELD(std::string, m_level_upgrade_style1);
  FIELD(std::string, m_level_upgrade_style2);
  FIELD(std::string, m_level_upgrade_style3);
  FIELD(std::string, m_level_upgrade_style4);
  FIELD(std::string, m_level_upgrade_style5);
  FIELD(std::string, m_boss_attack_range_a);
  static inline Ref<ParticleEffectSystem> instance;

  static void EnableDynamicLoad(bool flag) { m_bEnableDynamicLoad = flag; }
  static void PrepareDefaultParticles() {}
  static void PrepareResource(const std::string& id);
  static void PrepareResources(const List<std::string>& ids);
  static int GetLoadListCnt();
  static void LoadResources(const Callback<>& callback);
  static void ReleaseResources();
  static void AddParticleTemplate(const std::string& id, const Template<SceneObject>& aParticleTemplate);

  // Answers in a later frame, one request a frame; with none when there is no such effect.
  using TemplateCallback = std::function<void(const Template<SceneObject>&)>;
  static void GetParticleTemplate(const std::string& res_id, TemplateCallback callback);

 private:
  void Awake() override;
  void Update() override;

  static inline bool m_bEnableDynamicLoad = false;
  static inline std::deque<std::function<void()>> m_ready_tasks;
};
