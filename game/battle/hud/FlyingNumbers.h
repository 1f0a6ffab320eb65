// Numbers that fly off somebody's head along a curve, growing and shrinking.
#pragma once

#include <queue>

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/game.h"

class FlyingNumbers : public Component {
  COMPONENT(FlyingNumbers, Component)
  FIELD(Ref<UILabel>, m_ui_label);
  FIELD(Ref<UISprite>, m_ui_critical);
  FIELD(Ref<UIWidget>, m_ui_spell_break);

  // Healing is below 0. The element is 1 where it was strong, -1 where it was weak.
  void SetupNumber(int number, int element, bool critical);
  void Reset();
  void StartAt(Vec2 place) { m_pos_from = Vec3(place, 0); }  // from the head; so that others can be read, too
  virtual void Start_Initial() {}                            // chooses its way and its look
  void SetupTimerMax(float seconds) { m_timer_max = seconds; }
  void ShowDamageLabel() { m_ui_label->SetEnabled(true); }
  void ShowSpellBreak();

 protected:
  void Update() override;
  virtual void Start_Collect() { object().SetActive(false); }  // has arrived
  void SetupPath(Vec2 control, Vec2 to, float first_scale);
  void SetupLook(const Colour& neutral, const Colour& strong, const Colour& weak);

  int m_number = 0;
  int m_element = 0;
  bool m_critical = false;
  Vec3 m_pos_from{0};
  Vec3 m_pos_bez{0};
  Vec3 m_pos_to{0};
  Vec3 m_scale_from{1};
  Vec3 m_scale_bez{1};
  Vec3 m_scale_to{1};

 private:
  float m_timer = 0;
  float m_timer_max = 1;
};

// Those that have flown wait here for the next blow, as long as there is a panel that shows them.
class FlyingNumberPool {
 public:
  void Initial() { m_open = true; }
  void Release();
  void Collect(const Ref<FlyingNumbers>& number);
  Ref<FlyingNumbers> GenerateDamageUI(const Ref<SceneObject>& parent, const Template<FlyingNumbers>& number);

 private:
  bool m_open = false;
  std::queue<Ref<FlyingNumbers>> m_Queue_DamageUI;
};
