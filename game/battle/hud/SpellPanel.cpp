/*
 * Turns presses, lessons and a timer into blows, skills, supporter calls and the burst, and keeps
 * the buttons in step with the fight. SPELL_SET_NOW_CHAR picks the hero and fills his buttons;
 * SUPPORT_SPELL_ICON_SET hands out supporter buttons in order of arrival. m_ready opens at
 * GAME_START and closes at the end of the fight, and CastSkill, CallSupporter and Update do
 * nothing without it. m_skills limits the loops that refresh, lock or push the hero's buttons, so
 * it has to follow each change of hero.
 */
#include "game/battle/hud/SpellPanel.h"

#include <array>

#include "engine/ui/UITweener.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/PowerManager.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/ai/ArpgAI_Center.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(SpellPanel)

using GameGlobalVariables::m_bVirtualPadMode;

namespace {
// Of a hero's skills, 0 where there is none.
std::array<int, 3> BooksOf(const CharData& data) {
  const auto hero = GameDataSystem::GetCharacterDef(data.m_id);
  // An unknown hero gives three zeros, so callers can index 0 to 2 without asking whether he was
  // found.
  return hero ? hero->skills() : std::array<int, 3>{};
}
}  // namespace

void SpellPanel::Awake() {
  Listen(this, Event::GAME_START, &SpellPanel::OnGameStart);
  Listen(this, Event::ALL_STAGE_CLEAR, &SpellPanel::EndFight);
  Listen(this, Event::GAME_OVER, &SpellPanel::EndFight);
  Listen(this, Event::SPELL_SET_NOW_CHAR, &SpellPanel::OnSpellPanelResetByCharData);
  Listen(this, Event::SUPPORT_SPELL_ICON_SET, &SpellPanel::OnSpellSetSupporter);
  for (const auto event : {Event::SPELL_CASTING_BY_PLAYER, Event::SPELL_CD_REFRESH}) {
    // The lambda drops the event so that the refresh runs with its default: a cast or a refresh
    // never counts as a global cooldown here.
    Listen(this, event, [this](GameEvent&) { RefreshSkillCds(); });
  }
  for (const auto event : {Event::SPELL_CASTING_BY_SUPPORTER, Event::SPELL_CD_REFRESH}) {
    Listen(this, event, &SpellPanel::RefreshSupporterCds);
  }
  Listen(this, Event::FRIEND_CALL, [this](GameEvent&) { m_CallFriendButton->StartCooldown(); });
  Listen(this, Event::SUPPORT_CALL, [this](GameEvent& event) {
    // iData is the supporter's button, 0 or 1; other values are ignored because they would reach
    // past the array.
    if (event.iData >= 0 && event.iData < 2) m_SubSkillBtns[event.iData]->StartCooldown();
  });
  Listen(this, Event::SUPPORT_CD_ANTI_SYNC, [this](GameEvent&) {
    for (const auto& button : m_SubSkillBtns) button->AntiSyncSpellCD();
  });
  Listen(this, Event::SPELL_LOCK, &SpellPanel::OnSpellLockProcess);
  Listen(this, Event::SPELL_UNLOCK, &SpellPanel::OnSpellLockProcess);
  Listen(this, Event::SPELL_UI_SHOW, [this](GameEvent&) { m_ButtonsUI->SetActive(true); });
  Listen(this, Event::SPELL_UI_HIDE, [this](GameEvent&) { m_ButtonsUI->SetActive(false); });
  Listen(this, Event::POWER_UI_SHOW, [this](GameEvent&) { ShowPower(true); });
  Listen(this, Event::POWER_UI_HIDE, [this](GameEvent&) { ShowPower(false); });
  Listen(this, Event::SUPPORT_UI_HIDE, [this](GameEvent& event) {
    if (event.iData >= 0 && event.iData < 2) m_SubSkillBtns[event.iData]->object().SetActive(false);
  });
  const auto invite = m_CallFriendButton->object().GetComponent<TweenScale>();
  // The tween rests until an alert with bFlag set wakes it, and one without puts it to rest again.
  // Outside PvE no alert is heard, so it stays still.
  if (invite) invite->SetEnabled(false);
  if (invite && GameGlobalMode::IsPveMode()) {
    Listen(this, Event::PLAYER_DEAD_ALERT, [invite](GameEvent& event) { invite->SetEnabled(event.bFlag); });
  }

  UIEventListener::Get(*m_AttackBtn)->SetPress({this, &SpellPanel::OnAttackBtn1Press});
  // Hidden until a hero's skills, a supporter or a lesson brings them up.
  for (const auto& button : m_SkillBtns) button->object().SetActive(false);
  for (const auto& button : m_SubSkillBtns) button->object().SetActive(false);
  m_powerControl->playidle();
  m_SkillPowerBar->SetFillAmount(0);
  LearnLessons();
}

void SpellPanel::LearnLessons() {
  using enum TeachingFuncID;
  const auto begin = [this](TeachingFuncID id, auto action) {
    TeachingManager::RegisterTeachingBeginFuncByID(id, {this, action});
  };
  const auto click = [this](TeachingFuncID id, auto action) {
    TeachingManager::RegisterTeachingFuncByID(id, {this, action});
  };
  begin(SHOW_SPELL_BTN, [this] { m_ButtonsUI->SetActive(true); });
  begin(SHOW_FRIEND_BTN, [] { dispatchEvent(Event::FRIEND_UI_SHOW); });
  begin(SHOW_POWER_BAR, [this] {
    ShowPower(true);
    // From now on UpdatePowerBar adds 100 power each frame while teaching is enabled and the fight
    // runs, until CLICK_POWER clears the flag.
    m_bSmoothPowerAdd = true;
  });
  begin(SHOW_SUB_SPELL, [this] { m_SubSkillBtns[0]->object().SetActive(true); });
  begin(SHOW_SUB_SPELL_2, [this] { m_SubSkillBtns[1]->object().SetActive(true); });
  begin(CLICK_CALL_FRIEND, &SpellPanel::OnFriendBtnClicked);
  click(CLICK_CALL_FRIEND, &SpellPanel::OnFriendBtnClicked);
  // Lessons call the fight directly rather than through CastSkill, so for these three skills
  // neither m_ready nor the joystick mode plays a part.
  click(CLICK_SPELL_1, [] { StageCharSystem::instance->PlayerSpellAttack1(false, false); });
  click(CLICK_SPELL, [] { StageCharSystem::instance->PlayerSpellAttack2(false, false); });
  click(CLICK_SPELL_3, [] { StageCharSystem::instance->PlayerSpellAttack3(false, false); });
  click(CLICK_SUB_SPELL, &SpellPanel::OnSubSpellBtn1Clicked);
  click(CLICK_SUB_SPELL_2, &SpellPanel::OnSubSpellBtn2Clicked);
  click(CLICK_POWER, [this] {
    // Cleared before the burst, so that the next frame doesn't go on filling what the burst uses
    // up.
    m_bSmoothPowerAdd = false;
    OnPowerSpellClicked();
  });
}

// ---- The fight

void SpellPanel::OnGameStart() {
  // Set before the refreshes, because they hand m_ready on to the buttons.
  m_ready = true;
  RefreshSkillCds();
  RefreshSupporterCds();
}

void SpellPanel::EndFight() {
  // This alone stops auto casting and repeated blows, since Update returns early. The buttons are
  // made unclickable besides, so that they take no more presses.
  m_ready = false;
  for (const auto& button : m_SkillBtns) button->object().GetComponent<UIButton>()->SetClickable(false);
  for (const auto& button : m_SubSkillBtns) button->object().GetComponent<UIButton>()->SetClickable(false);
}

void SpellPanel::RefreshSkillCds(bool global) {
  // Buttons past m_skills are hidden and may still carry an earlier hero's skill, so they are left
  // alone.
  for (std::size_t i = 0; i < m_skills; ++i) {
    m_SkillBtns[i]->CheckSpellCD(global);
    m_SkillBtns[i]->SetStageReady(m_ready);
  }
}

void SpellPanel::RefreshSupporterCds() {
  for (const auto& button : m_SubSkillBtns) {
    button->CheckSpellCD(false);
    button->SetStageReady(m_ready);
  }
}

void SpellPanel::ShowPower(bool shown) {
  // The manager's switch and the gauge change together; events and lessons both come through here
  // to keep them alike.
  PowerManager::SetPlayerEnable(shown);
  m_PowerUI->SetActive(shown);
}

// ---- Whose skills there are

void SpellPanel::OnSpellPanelResetByCharData(GameEvent& event) {
  const auto hero = FightComponentCenter::GetComponent(event.gameObj);
  // Friends and supporters never take over the skill buttons. An event that names the current hero
  // again ends here too, so its bFlag has no effect.
  if (!hero || hero->m_bIsFriend || hero->m_bIsSupporter || hero->GetCharData() == m_curr_charData) return;
  m_curr_charData = hero->GetCharData();
  // An empty optional equals neither true nor false, so the next UpdatePowerBar plays an animation
  // for the new hero even if his gauge is in the same state as the last one's.
  m_CurrentPlayerPowerFull.reset();
  RefreshSupporterCds();
  RefreshSkillButtons(event.bFlag);
}

void SpellPanel::RefreshSkillButtons(bool global_cd) {
  const auto skills = m_curr_charData->GetNorlamSpellIds_Enabled();
  // Must not exceed the three buttons: the loops elsewhere index m_SkillBtns up to this count
  // without a check.
  m_skills = skills.size();
  const auto books = BooksOf(*m_curr_charData);
  for (std::size_t i = 0; i < m_SkillBtns.size(); ++i) {
    const auto& button = m_SkillBtns[i];
    button->object().SetActive(i < skills.size());
    if (i >= skills.size()) continue;
    // Asked of the hero's data, because a lock that came while another hero was shown was ignored
    // by OnSpellLockProcess.
    button->SetLockMask(m_curr_charData->CheckSpellLockByAura());
    button->SetSpellBgAndLight(GameDataSystem::GetItemDef(books[i]));
    button->SetSpellIcon(SpellSystem::GetSpellIconId(skills[i]));
  }
  // Only after the loop have all of the hero's buttons got their skill, and m_skills its new
  // value, for the cooldowns to be read.
  RefreshSkillCds(global_cd);
}

void SpellPanel::OnSpellLockProcess(GameEvent& event) {
  const auto hero = FightComponentCenter::GetComponent(event.gameObj);
  if (!hero || !m_curr_charData || hero->GetCharData() != m_curr_charData) return;
  // Locking and unlocking share this handler, and the event's name isn't looked at: bData alone
  // decides, true for locked.
  for (std::size_t i = 0; i < m_skills; ++i) m_SkillBtns[i]->SetLockMask(event.bData);
}

// Those of the opponent have no button, nor has a third.
void SpellPanel::OnSpellSetSupporter(GameEvent& event) {
  const auto supporter = FightComponentCenter::GetComponent(event.gameObj);
  if (!event.bData || !supporter || !supporter->GetCharData()) return;
  const auto& data = *supporter->GetCharData();
  const int skill = supporter->m_skills.GetSupportSpellIndex();
  const auto spell = data.Get_NormalSkill_SpellId(skill);
  if (spell.empty()) return;
  // The support skill's index has to be 0 to 2, as at throws for anything else.
  const auto book = GameDataSystem::GetItemDef(BooksOf(data).at(skill));
  const auto& name = event.gameObj->name;
  // Supporters are told apart by object name, so a repeated event adds no second button, and two
  // of the same name count as one.
  const bool known = std::ranges::find(m_supporters, name) != m_supporters.end();
  if (!book || known || m_supporters.size() >= m_SubSkillBtns.size()) return;

  // The size before the push is the button's index: the first supporter gets 0, the second 1.
  // CallSupporter passes the same number to m_helpers, so both sides must count supporters in the
  // same order.
  const auto& button = m_SubSkillBtns[m_supporters.size()];
  m_supporters.push_back(name);
  const auto target = SpellSystem::GetSpellAttackTargetType(spell);
  // Only spells for himself or his team count as not aimed at an enemy; each other target type
  // does.
  button->m_attack_to_enemy = target != SpellAttackTargetType::Myself && target != SpellAttackTargetType::MyTeam;
  button->SetSpellBgAndLight(book);
  button->SetSpellIcon(data.Get_NormalSkill_Icon(skill));
  button->object().SetActive(true);
  // The button may have got its skill after the last refresh, so its cooldown and m_ready are
  // brought up to date at once instead of at the next event.
  button->CheckSpellCD(false);
  button->SetStageReady(m_ready);
}

// ---- The player's thumb

void SpellPanel::OnAttackBtn1Clicked() {
  if (m_ready) StageCharSystem::instance->PlayerAttack1(m_bVirtualPadMode);
}
void SpellPanel::OnSpellBtn1Clicked() { CastSkill(0, false); }
void SpellPanel::OnSpellBtn2Clicked() { CastSkill(1, false); }
void SpellPanel::OnSpellBtn3Clicked() { CastSkill(2, false); }
void SpellPanel::OnSubSpellBtn1Clicked() { CallSupporter(0); }
void SpellPanel::OnSubSpellBtn2Clicked() { CallSupporter(1); }
void SpellPanel::OnPowerSpellClicked() {
  if (m_ready) StageCharSystem::instance->StartPreparePowerExplosionSkill();
}
void SpellPanel::OnFriendBtnClicked() {
  if (m_ready) StageCharSystem::instance->m_helpers.CallFriendFight(0, nullptr);
}
void SpellPanel::OnRollingBtnClicked() {
  if (!m_ready) return;
  StageCharSystem::instance->PlayerRolling();
  m_RollingBtn->StartCountDown();
}

// The index picks one of three member functions, so it must be 0 to 2 and all three must share a
// signature. The second button passes 1 and reaches PlayerSpellAttack2. Before the fight is ready
// the && gives false without calling it.
bool SpellPanel::CastSkill(int index, bool auto_mode) {
  static constexpr std::array kSkills{&StageCharSystem::PlayerSpellAttack1, &StageCharSystem::PlayerSpellAttack2,
                                      &StageCharSystem::PlayerSpellAttack3};
  return m_ready && (*StageCharSystem::instance.*kSkills[index])(m_bVirtualPadMode, auto_mode);
}

bool SpellPanel::CallSupporter(int index) {
  // An active button stands for a supporter who can be called; a hidden one refuses both clicks
  // and lessons.
  return m_ready && m_SubSkillBtns[index]->object().active() &&
         StageCharSystem::instance->m_helpers.CallPlayerTeamSupporterToFight(index);
}

// With the joystick a held button strikes again and again.
void SpellPanel::OnAttackBtn1Press(Ref<SceneObject>, bool pressed) {
  // Holding counts only with the joystick, and a release clears it. The timer restarts too, so the
  // first repeated blow comes a full interval after the one struck by the press itself.
  m_attack_btn_pressed = pressed && m_bVirtualPadMode;
  m_attack_btn_pressed_timer = 0;
  if (!pressed) return;
  if (m_bVirtualPadMode) {
    OnAttackBtn1Clicked();
  } else {
    StageCharSystem::instance->PlayerAttack1(false);
  }
}

// ---- Each frame

void SpellPanel::Update() {
  if (!m_ready || !StageCharSystem::instance) return;
  UpdatePowerBar();
  UpdateAutoPushSpellBtnProcess();
  UpdateAttackBtnPressedFunc();
}

void SpellPanel::UpdatePowerBar() {
  if (!m_curr_charData) return;
  if (m_bSmoothPowerAdd && TeachingManager::IsEnable()) m_curr_charData->AddPower(100);
  m_SkillPowerBar->SetFillAmount(m_curr_charData->GetPowerValue() / m_curr_charData->GetPowerMax());
  const bool full = m_curr_charData->m_power_on_flag;
  // exchange stores the new state and returns the old one, so an animation starts only on a
  // change: full, full, empty plays the start once and then idle once.
  if (std::exchange(m_CurrentPlayerPowerFull, full) == full) return;
  if (full) {
    m_powerControl->playStart();
  } else {
    m_powerControl->playidle();
  }
}

void SpellPanel::UpdateAutoPushSpellBtnProcess() {
  const auto& minds = ArpgAI_Center::Instance;
  // With auto casting off, the timer stands still and keeps the time it had.
  if (!minds || !minds->m_auto_spell) return;
  m_AutoSpellTimer += Time::delta;
  if (m_AutoSpellTimer < m_NextAutoSpellTime) return;
  m_AutoSpellTimer = 0;
  // The first try comes after 1.25 seconds. After a successful push the next waits 1.05, after a
  // refusal or when nothing was ready only 0.75.
  m_NextAutoSpellTime = PushNextReadyButton() ? 1.05f : 0.75f;
}

// The first ready button decides the whole turn: heroes' skills come before supporters, low
// indexes before high ones. If its cast is refused, the buttons after it aren't tried in this
// turn.
bool SpellPanel::PushNextReadyButton() {
  for (std::size_t i = 0; i < m_skills; ++i) {
    if (m_SkillBtns[i]->IsReadyForPush()) return CastSkill(static_cast<int>(i), true);
  }
  for (const int i : {0, 1}) {
    if (m_SubSkillBtns[i]->IsReadyForPush()) return CallSupporter(i);
  }
  return false;
}

void SpellPanel::UpdateAttackBtnPressedFunc() {
  constexpr float kTimeBetween = 0.22f;
  if (!m_attack_btn_pressed) return;
  m_attack_btn_pressed_timer += Time::delta;
  if (m_attack_btn_pressed_timer < kTimeBetween) return;
  // Reset to zero, not reduced by the interval, so the overshoot is lost and a slow frame gives
  // one blow at most. With frames of 0.1 seconds, a blow falls on every third one.
  m_attack_btn_pressed_timer = 0;
  OnAttackBtn1Clicked();
}
