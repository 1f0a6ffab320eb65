// Calls the friend who came along, and shows how long he stays.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/battle/hud/SpellPanelButton.h"

class FriendBtn_UI : public SpellPanelButton {
  COMPONENT(FriendBtn_UI, SpellPanelButton)
  FIELD(Ref<UITexture>, m_FriendIcon);
  FIELD(Ref<UILabel>, m_cd_time_label);
  FIELD(Ref<SceneObject>, m_CallFriend);  // the invitation

  void StartCooldown() override;
  void StopCooldown() override;
  void SetCDMask(bool shown) override;

 private:
  void Awake() override;
  void Update() override;
  void OnGameStart();
  void OnSetFriendIcon(GameEvent& event);
  void OnFriendTimeUpdate();
  void ShowSeconds(double seconds);

  float m_cd_time = 0;         // how long he stays
  double m_fStartCdTime = 0;   // when he came
  bool m_bStageReady = false;  // that is known
};
