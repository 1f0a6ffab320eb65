// What floats over a fighter's head: health, buffs, his element, and what he has to say.
#pragma once

#include <optional>

#include "game/app/GameEventManager.h"
#include "game/battle/hud/FlyingNumbers.h"
#include "game/battle/hud/TransformScreenPointCapture.h"

class FightComponent;
class Target_HP;

class Player3DUI_Interface : public TransformScreenPointCapture {
  COMPONENT(Player3DUI_Interface, TransformScreenPointCapture)
  FIELD(Template<FlyingNumbers>, m_damage_template);
  FIELD(Ref<UISprite>, m_sprite_element_type);
  FIELD(Ref<SceneObject>, m_label_node);
  FIELD(Ref<SceneObject>, m_buff_node);
  FIELD(std::vector<Ref<UISprite>>, m_buff_icons);
  bool m_ShowDemage = true;

  void SetupTarget(const Ref<SceneObject>& fighter);
  // Shown only for a while after each blow.
  void SetAutoHideHpBar(bool hide) { m_bAutoHideFlag = hide; }
  void SetupElementSprite(int element);
  void ShowBubbleMessage(const std::string& text);
  void ShowUI_HP();
  void HideUI_HP();
  void Check_HP();
  void ReleaseFocusTarget() override;
  void OnCharacterDead();
  virtual void OnCharacterDestroy() { ReleaseFocusTarget(); }

 protected:
  void Update() override;
  void LateUpdate() override;

  // One of the blows that he has taken since: a number flies, and his bar follows.
  void UpdateTargetDemageUI(FlyingNumberPool& pool);
  // His spell was broken off.
  void GenerateSpellBreakUI(FlyingNumberPool& pool);
  // From now on each of his numbers also tells the large bars how he is doing.
  void SetupBroadcast(EventName event);

  void HideBubble();

  bool m_bAutoHideFlag = false;

 private:
  void UpdateHpDisplay();
  void UpdateBubbleMessageDisplay();
  void KeepBubbleInSight();
  bool IsInterrupted() const;  // the latest speaker's words lie over his
  void CheckBuffIcons();
  void Broadcast();

  Ref<FightComponent> m_fcom;
  std::optional<EventName> m_evt;
  Ref<Target_HP> m_hp_ui;
  float m_label_showing_timer = 99;
  std::optional<Vec3> m_bubble_place;                         // from his head
  static inline Ref<Player3DUI_Interface> s_speaker;          // the latest one
  float m_display_timer = std::numeric_limits<float>::max();  // since his last number
  std::size_t m_shown_numbers = 0;
};
