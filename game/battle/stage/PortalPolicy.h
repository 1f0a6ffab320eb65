// What a portal does. It stays closed until the block is cleared; the hero who walks into it then leaves for the next
// one.
#pragma once

#include "engine/world/Collider.h"
#include "game/game.h"

// On the portal's model: tells the fight's manager of it, which says how it behaves.
class BlockPortal : public Component {
  COMPONENT(BlockPortal, Component)
 private:
  void Start() override;
};

class PortalPolicy : public Component {
  COMPONENT(PortalPolicy, Component)
 protected:
  void Start() override;
  void Update() override;
  void OnTriggerEnter(Ref<Collider> other) override;
  virtual void OnEnterPortal();

  void SetSwitch(bool open) { m_switch = open; }
  void StartEnterPortalProcess();

 private:
  void OnScreenFadeOutDone();

  bool m_switch = false;
  bool m_open_flag = true;  // as it is to be seen
  bool m_entered = false;
};

// On a guarded way the cart passes as soon as the server lets it.
class PortalPolicy_CartMode : public PortalPolicy {
  COMPONENT(PortalPolicy_CartMode, PortalPolicy)
 private:
  void Start() override;
  void LateUpdate() override;
  void OnEnterPortal() override;
  void OnEnterPortal_True();
  float Calc_PlayerDistanceOffset() const;

  float m_fPlayerDistanceOffset_Initial = 0;  // squared
};
