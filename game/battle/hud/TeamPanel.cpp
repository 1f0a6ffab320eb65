/*
 * Seats fighters on the team's buttons and turns taps into changes of the steered hero.
 * CHAR_ICON_SET fills the places in order of arrival and CHAR_ICON_SWAP exchanges two of them; the
 * panel keeps the scene object of each place, the button its record. An alert about the leader's
 * health makes the others pulse. Support events go on to m_supporters, and lessons show, block or
 * press the same buttons.
 */
#include "game/battle/hud/TeamPanel.h"

#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/hud/TeamManager.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(TeamPanel)

void TeamPanel::Awake() {
  for (const auto& button : m_MemberBtn) {
    // Hidden until a fighter is seated there.
    button->object().SetActive(false);
    if (!GameGlobalMode::IsPveMode()) button->SetTouchable(false);
  }
  Listen(this, Event::CHAR_ICON_SET, &TeamPanel::OnCharIconSet);
  Listen(this, Event::CHAR_ICON_SWAP, &TeamPanel::OnCharIconSwap);
  Listen(this, Event::PLAYER_DEAD_ALERT, [this](GameEvent& event) {
    m_leader_is_weak = event.bFlag;
    InviteOthers();
  });
  Listen(this, Event::GAME_OVER, [this](GameEvent&) {
    for (const auto& button : m_MemberBtn) button->SetTouchable(false);
  });
  Listen(this, Event::TEAM_MEMBER_UI_HIDE, [this](GameEvent&) { TeamMemberUIActive(false); });
  Listen(this, Event::CHAR_ICON_SHOW, [this](GameEvent& event) { ShowMember(event.iData, false); });
  Listen(this, Event::CHAR_ICON_SHOW_BLOCK, [this](GameEvent& event) { ShowMember(event.iData, true); });
  Listen(this, Event::CHAR_ICON_HIDE, [this](GameEvent& event) {
    if (event.iData >= 0 && event.iData < 3) m_MemberBtn[event.iData]->object().SetActive(false);
  });
  Listen(this, Event::AURA_HP_BUFF, [this](GameEvent& event) {
    // Rotating heroes all share button 0, so the event's index wouldn't name the right button.
    // Otherwise SetFighter draws the whole button anew, with the new health.
    const bool rotates = StageCharSystem::instance->m_DemoOrderChangePlayer;
    if (!rotates && event.iData >= 0 && event.iData < 3) m_MemberBtn[event.iData]->SetFighter(event.gameObj);
  });
  // The icons must be handed over before the support events below can use them.
  m_supporters.Begin(m_Subs);
  Listen(this, Event::SUPPORT_SPELL_ICON_SET, [this](GameEvent& event) {
    if (event.bData) m_supporters.OnSupportIconSet(event);
  });
  Listen(this, Event::SUPPORT_CALL, [this](GameEvent& event) {
    if (event.bData) m_supporters.OnSupportCall(event);
  });
  LearnLessons();
}

void TeamPanel::LearnLessons() {
  using enum TeachingFuncID;
  const auto begin = [this](TeachingFuncID id, auto action) {
    TeachingManager::RegisterTeachingBeginFuncByID(id, {this, action});
  };
  begin(SHOW_TEAM_BTN, [this] {
    TeamMemberUIActive(true);
    // Both others are shown first, then the lesson takes taps away: in FIRST_STAGE_PLAY from both,
    // in THIRD_STAGE_PLAY only from the last.
    const auto lesson = static_cast<TeachingDef>(TeachingManager::CheckNowShouldBeTeaching());
    if (lesson == TeachingDef::FIRST_STAGE_PLAY) m_MemberBtn[1]->SetTouchable(false);
    if (lesson == TeachingDef::FIRST_STAGE_PLAY || lesson == TeachingDef::THIRD_STAGE_PLAY) {
      m_MemberBtn[2]->SetTouchable(false);
    }
  });
  // The event comes back to this panel's own listener and ends in ShowMember(1, false), so the
  // button is shown bright and open to taps.
  begin(SHOW_TEAM_BTN_2, [] { dispatchEvent(Event::CHAR_ICON_SHOW, {.iData = 1}); });
  begin(SHOW_TEAM_BTN_3, [] { dispatchEvent(Event::CHAR_ICON_SHOW, {.iData = 2}); });
  const auto click = [this](TeachingFuncID id, auto action) {
    TeachingManager::RegisterTeachingFuncByID(id, {this, action});
  };
  click(CLICK_TEAM_MEMBER_2, [this] {
    // Set before the click, so that it already holds when the change is asked for.
    StageCharSystem::instance->m_hero_change.m_bChangePlayWithoutGCD = true;
    OnTeamBtn2Clicked();
  });
  click(CLICK_TEAM_MEMBER_3, &TeamPanel::OnTeamBtn3Clicked);
}

// ---- Who stands where

void TeamPanel::OnCharIconSet(GameEvent& event) {
  if (!event.gameObj || !StageCharSystem::instance->m_roster.GetCharDataByTransform(event.gameObj)) return;
  const bool rotates = StageCharSystem::instance->m_DemoOrderChangePlayer;  // then there is one button for all
  // Without rotation the first three arrivals take places 0, 1 and 2, and a fourth is dropped
  // below. With it, each newcomer replaces the one on button 0.
  const std::size_t place = rotates ? 0 : m_counter;
  if (place >= m_MemberBtn.size()) return;
  m_NowMemberTransform[place] = event.gameObj;
  m_MemberBtn[place]->object().SetActive(true);
  m_MemberBtn[place]->SetFighter(event.gameObj);
  ++m_counter;
  // Somebody may arrive while the alert is on, and his button has to join in.
  InviteOthers();
}

void TeamPanel::OnCharIconSwap(GameEvent& event) {
  if (event.iDataArray.size() < 2) return LogWarning("OnCharIconSwap data count error!");
  const int a = event.iDataArray[0], b = event.iDataArray[1];
  // The larger place decides: a swap of 0 and 4 is left alone as a whole, since there is no button
  // 4 here.
  if (std::max(a, b) >= std::ssize(m_MemberBtn)) return;  // duels of five have cells of their own
  std::swap(m_NowMemberTransform.at(a), m_NowMemberTransform.at(b));
  // The buttons are bound again from the places just swapped. For an empty place SetFighter only
  // logs a warning, and that button stays as it was.
  for (const int place : {a, b}) m_MemberBtn[place]->SetFighter(m_NowMemberTransform[place]);
}

void TeamPanel::InviteOthers() {
  for (const int i : {1, 2}) {
    const auto& data = m_MemberBtn[i]->GetCharData();
    // GetDead is also true for an id that TeamManager doesn't know, so such a hero isn't invited
    // either. Each call rewinds the pulse, which brings the buttons back into step.
    m_MemberBtn[i]->SetPulse(m_leader_is_weak && data && !TeamManager::GetDead(data->m_id));
  }
}

void TeamPanel::TeamMemberUIActive(bool shown) {
  // Place 0 isn't touched, so the steered hero stays on the screen. An empty place stays hidden
  // even when the others are shown.
  for (const int i : {1, 2}) m_MemberBtn[i]->object().SetActive(shown && m_MemberBtn[i]->GetCharData());
}

void TeamPanel::ShowMember(int index, bool blocked) {
  if (index != 1 && index != 2) return;
  if (!m_MemberBtn[index]->GetCharData()) return;  // a small team has nobody there
  m_MemberBtn[index]->object().SetActive(true);
  // A TeamMemberUI sets these same two when its countdown starts or ends, so a block set here
  // holds only until then.
  m_MemberBtn[index]->SetTouchable(!blocked);
  m_MemberBtn[index]->SetGrey(blocked);
}

// ---- Taps

void TeamPanel::OnTeamBtn1Clicked() { StageCharSystem::instance->m_hero_change.ChangePlayerTeam1(); }
void TeamPanel::OnTeamBtn2Clicked() { StageCharSystem::instance->m_hero_change.ChangePlayerTeam2(); }
void TeamPanel::OnTeamBtn3Clicked() { StageCharSystem::instance->m_hero_change.ChangePlayerTeam3(); }
