// Over a fight against the game's own: the health of the boss, and a red frame while the steered hero is about to fall.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "engine/world/Animation.h"
#include "game/app/GameEventManager.h"

class FightComponent;

class FightDisplayPanel : public Component {
  COMPONENT(FightDisplayPanel, Component)
  FIELD(Ref<SceneObject>, m_DeadAlert);
  FIELD(Ref<UISprite>, m_DeadAlertSprite);
  FIELD(Ref<SceneObject>, m_BossHpBar);
  FIELD(Ref<SceneObject>, m_ObjBossHp);  // the bar as it stays
  FIELD(Ref<UISprite>, m_boss_hp_sprite);
  FIELD(Ref<UILabel>, m_boss_name_label);
  FIELD(Ref<UILabel>, m_boss_name_shadow);
  FIELD(Ref<UISprite>, m_boss_name_element);
  FIELD(Ref<UITexture>, m_boss_charIcon);
  FIELD(Ref<UISprite>, m_boss_rankFrame);
  FIELD(std::array<Ref<UISprite>, 5>, m_buff_icons);
  FIELD(Ref<Animation>, m_AnimBossHp);  // the boss makes his entrance
  FIELD(Ref<UILabel>, m_boss_name_label_forAnim);
  FIELD(Ref<UILabel>, m_boss_name_shadow_forAnim);
  FIELD(Ref<UISprite>, m_boss_name_element_forAnim);
  FIELD(Ref<UISprite>, m_boss_element_forAnim);
  FIELD(Ref<UITexture>, m_boss_charIcon_anim);
  FIELD(Ref<UISprite>, m_boss_rankFrame_anim);

 private:
  void Awake() override;
  void Update() override;
  void LateUpdate() override;
  void PlayerDeadAlert(GameEvent& event);
  void OnBossDamage(GameEvent& event);
  void SetBossDataValue(int element, float hp, float hp_max, int rank, const std::string& icon,
                        const std::string& name);
  void Start_BossHpAnim();
  void Stop_BossHpAnim();
  void DelaySetActiveBossHpBar() { m_BossHpBar->SetActive(false); }

  Ref<FightComponent> m_boss_fcom;
  bool m_bAlreadyPlay = false;
  bool m_bDeadAlert = false;
  float m_fTimer = 0;
};
