// The buttons under the player's thumb: blows, the steered hero's skills, his burst and the supporters. It can press
// them by itself.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/battle/hud/FriendBtn_UI.h"
#include "game/battle/hud/RollingBtnUI.h"
#include "game/battle/hud/SubSkillBtn_UI.h"
#include "game/battle/hud/powerBarControl.h"

struct CharData;

class SpellPanel : public Component {
  COMPONENT(SpellPanel, Component)
  FIELD(std::array<Ref<SkillBtn_UI>, 3>, m_SkillBtns);
  FIELD(std::array<Ref<SubSkillBtn_UI>, 2>, m_SubSkillBtns);
  FIELD(Ref<SceneObject>, m_AttackBtn);
  FIELD(Ref<RollingBtnUI>, m_RollingBtn);
  FIELD(Ref<UISprite>, m_SkillPowerBar);
  FIELD(Ref<SceneObject>, m_PowerUI);
  FIELD(Ref<powerBarControl>, m_powerControl);
  FIELD(Ref<SceneObject>, m_ButtonsUI);
  FIELD(Ref<FriendBtn_UI>, m_CallFriendButton);

  OPERATION(OnAttackBtn1Clicked);
  OPERATION(OnSpellBtn1Clicked);
  OPERATION(OnSpellBtn2Clicked);
  OPERATION(OnSpellBtn3Clicked);
  OPERATION(OnPowerSpellClicked);
  OPERATION(OnSubSpellBtn1Clicked);
  OPERATION(OnSubSpellBtn2Clicked);
  OPERATION(OnFriendBtnClicked);
  OPERATION(OnRollingBtnClicked);

 private:
  void Awake() override;
  void Update() override;

  // False when he can't.
  bool CastSkill(int index, bool auto_mode);
  bool CallSupporter(int index);
  bool PushNextReadyButton();

  void LearnLessons();
  void OnGameStart();
  void EndFight();
  void OnSpellPanelResetByCharData(GameEvent& event);
  void RefreshSkillButtons(bool global_cd);
  void OnSpellSetSupporter(GameEvent& event);
  void OnSpellLockProcess(GameEvent& event);
  void RefreshSkillCds(bool global = false);
  void RefreshSupporterCds();
  void ShowPower(bool shown);

  void OnAttackBtn1Press(Ref<SceneObject>, bool pressed);
  void UpdatePowerBar();
  void UpdateAutoPushSpellBtnProcess();
  void UpdateAttackBtnPressedFunc();

  Row<CharData> m_curr_charData;
  std::size_t m_skills = 0;               // that he has
  std::vector<std::string> m_supporters;  // who has a button, by name
  bool m_ready = false;                   // from the start of the fight to its end
  bool m_attack_btn_pressed = false;
  float m_attack_btn_pressed_timer = 0;
  bool m_bSmoothPowerAdd = false;                // a lesson fills his power
  std::optional<bool> m_CurrentPlayerPowerFull;  // as the gauge shows it
  float m_AutoSpellTimer = 0;
  float m_NextAutoSpellTime = 1.25f;
};
