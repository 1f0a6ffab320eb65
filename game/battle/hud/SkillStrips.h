// Rows of skills over a fight that nobody steers: who has cast what, and when he can do so again.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/battle/hud/UISkills.h"

class SkillStrips : public Component {
  COMPONENT(SkillStrips, Component)
  FIELD(std::vector<Ref<UISkills>>, m_strips);  // each newcomer takes the next one
  FIELD(bool, m_opponents);
  FIELD(bool, m_duels);  // one strip, for who fights now

 private:
  void Awake() override;
  void OnIconSet(GameEvent& event);
  void OnSkillSet(GameEvent& event);
  void OnCast(GameEvent& event);
  void Synchronise();
  void OnEnding();
  template <class F> void ForEachCD(F call) const;  // (strip, skill, seconds left)

  struct Shown {
    Ref<SceneObject> fighter;
    Ref<UISkills> strip;
  };
  std::vector<Shown> m_shown;
};
