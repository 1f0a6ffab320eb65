// A button of the fight that has to rest after each use.
#pragma once

#include "engine/ui/UIButton.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/game.h"

class SpellPanelButton : public Component {
  COMPONENT(SpellPanelButton, Component)
  bool m_attack_to_enemy = true;

  virtual void StartCooldown() { m_start_cd_counting = true; }
  virtual void StopCooldown() { m_start_cd_counting = false; }
  virtual bool IsCdCounting() const { return m_start_cd_counting; }
  // Asks the fight how long it still takes. A global one holds a free skill back for a second.
  virtual void CheckSpellCD(bool) {}
  virtual bool IsReadyForPush() const { return object().active() && !IsCdCounting(); }
  virtual void SetCDMask(bool) {}
  void SetStageReady(bool ready) { m_on_stage_ready = ready; }

 protected:
  bool m_start_cd_counting = false;
  bool m_on_stage_ready = false;  // counts while the fight runs
};
