// What happens to a fighter from his last breath until he is gone.
#pragma once

#include "game/game.h"

class CharRenderer;
class FightComponent;

// Added to him when he dies. He falls, fades, and his object is switched off; it stays until the stage is left.
class CharDeadProcess : public Component {
  COMPONENT(CharDeadProcess, Component)

 protected:
  void Awake() override;
  void Start() override { WhenDead(); }
  void Update() override;
  virtual void WhenDead() {}
  virtual void OnFadeOutDone() { object().SetActive(false); }

  void PlayDeadParticle() const;
  void TellDisplay() const;  // the one over his head
  void StartDeadProcess();
  void StartFadeOutProcess();
  bool EndDeadProcess();  // false after the first time

 private:
  Ref<FightComponent> m_fcom;
  Ref<CharRenderer> m_crcom;
  std::string m_dead_particle;
  float m_fadeout_timer = 2;
  float m_fadeout_time_max = 2;
  bool m_start_fadeout = false;
  bool m_bDeadEnd = false;
};
