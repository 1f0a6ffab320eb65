/*
 * Shows the boss's health and the warning frame, both driven by events that are heard in PvE
 * alone. The first full BOSS_DAMAGE fills the bar and starts the entrance, which runs on a second
 * set of widgets; when it stops, the lasting bar takes its place. Update pulses the warning, and
 * LateUpdate copies the boss's buffs into the icons.
 */
#include "game/battle/hud/FightDisplayPanel.h"

#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/SkillDescription.h"
#include "game/battle/hud/GameEventDef_hud.h"

REGISTER(FightDisplayPanel)

void FightDisplayPanel::Awake() {
  m_DeadAlert->SetActive(false);
  m_BossHpBar->SetActive(true);
  m_ObjBossHp->SetActive(false);
  m_AnimBossHp->object().SetActive(false);
  // In other modes nothing sets m_boss_fcom or m_bDeadAlert, so both updates return at once.
  if (!GameGlobalMode::IsPveMode()) return;
  Listen(this, Event::PLAYER_DEAD_ALERT, &FightDisplayPanel::PlayerDeadAlert);
  Listen(this, Event::BOSS_DAMAGE, &FightDisplayPanel::OnBossDamage);
  Listen(this, Event::START_CUT_IN, [this](GameEvent&) {  // a burst takes the screen
    if (m_AnimBossHp->object().activeSelf()) Stop_BossHpAnim();
  });
}

// ---- The steered hero is about to fall

void FightDisplayPanel::PlayerDeadAlert(GameEvent& event) {
  m_bDeadAlert = event.bFlag;
  m_DeadAlert->SetActive(event.bFlag);
}

void FightDisplayPanel::Update() {
  if (!m_bDeadAlert) return;
  // The frame fades by a fixed step per frame and jumps back to full after 1.5 seconds. At 60
  // frames a second it sinks to about 0.78.
  m_fTimer += Time::delta;
  if (m_fTimer < 1.5f) {
    m_DeadAlertSprite->SetAlpha(m_DeadAlertSprite->alpha() - 0.0025f);
  } else {
    m_DeadAlertSprite->SetAlpha(1);
    m_fTimer = 0;
  }
}

// ---- The boss

void FightDisplayPanel::OnBossDamage(GameEvent& event) {
  // Taken before the sizes are checked, so that an event which merely introduces the boss already
  // gives LateUpdate its source of buffs.
  m_boss_fcom = event.gameObj ? event.gameObj->GetComponent<FightComponent>() : nullptr;
  if (event.iDataArray.size() < 4 || event.strDataArray.size() < 2) return;  // he is only introduced
  const auto& numbers = event.iDataArray;
  const int hp = numbers[1];
  SetBossDataValue(numbers[0], hp, numbers[2], numbers[3], event.strDataArray[0], event.strDataArray[1]);
  // The emptied bar stays in sight for 1.5 seconds.
  if (hp < 1 && m_BossHpBar->active()) CallLater(1.5f, &FightDisplayPanel::DelaySetActiveBossHpBar);
  // The flag is set by the first blow; later ones just refresh the values.
  if (!std::exchange(m_bAlreadyPlay, true)) CallLater(0.1f, &FightDisplayPanel::Start_BossHpAnim);
}

void FightDisplayPanel::SetBossDataValue(int element, float hp, float hp_max, int rank, const std::string& icon,
                                         const std::string& name) {
  // 300 of 1200 fills a quarter; a maximum of 0 gives an empty bar instead of a division by zero.
  m_boss_hp_sprite->SetFillAmount(hp_max > 0 ? hp / hp_max : 0);
  for (const auto& label :
       {m_boss_name_label, m_boss_name_shadow, m_boss_name_label_forAnim, m_boss_name_shadow_forAnim}) {
    label->SetText(name);
  }
  // Elements 1 to 3 have a ball: 2 gives "type_iconball02". Others get an empty name.
  const auto sprite = element > 0 && element < 4 ? "type_iconball0" + std::to_string(element) : "";
  for (const auto& widget : {m_boss_name_element, m_boss_name_element_forAnim, m_boss_element_forAnim}) {
    widget->SetSprite(sprite);
  }
  for (const auto& widget : {m_boss_charIcon, m_boss_charIcon_anim}) {
    // Every blow comes through here, so the portrait is loaded again just when its name has
    // changed.
    if (widget->wanted() != icon + "_h") widget->Load(icon + "_h");
  }
  for (const auto& frame : {m_boss_rankFrame, m_boss_rankFrame_anim}) {
    frame->SetColour(ListUITools::GetCharRankTintColor(rank));
  }
}

void FightDisplayPanel::Start_BossHpAnim() {
  m_ObjBossHp->SetActive(false);
  m_AnimBossHp->object().SetActive(true);
  m_AnimBossHp->PlayFromStart();
  // If a cut-in has ended the entrance early, this call may still come; stopping twice leaves the
  // same state.
  CallLater(1.1f, &FightDisplayPanel::Stop_BossHpAnim);
}

void FightDisplayPanel::Stop_BossHpAnim() {
  m_AnimBossHp->Stop();
  m_AnimBossHp->object().SetActive(false);
  m_ObjBossHp->SetActive(true);
}

void FightDisplayPanel::LateUpdate() {
  if (!m_boss_fcom || !m_ObjBossHp->active()) return;
  const auto& buffs = m_boss_fcom->GetCharData()->GetBuffIconsId();
  // Two buffs light the first two icons and hide the rest; a sixth buff finds no place.
  for (std::size_t i = 0; i < m_buff_icons.size(); ++i) {
    m_buff_icons[i]->object().SetActive(i < buffs.size());
    if (i < buffs.size()) m_buff_icons[i]->SetSprite(buffs[i]);
  }
}
