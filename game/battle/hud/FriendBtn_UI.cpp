/*
 * Shows the button of the friend and counts down his stay. GAME_START decides whether the button
 * appears, FRIEND_TIME_UPDATE brings the length of the stay, and StartCooldown notes the moment
 * from which it counts. Update then writes the seconds left until StopCooldown hides the button.
 */
#include "game/battle/hud/FriendBtn_UI.h"

#include <cmath>

#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/battle/stage/StageConfig.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(FriendBtn_UI)

void FriendBtn_UI::Awake() {
  object().SetActive(false);
  Listen(this, Event::GAME_START, &FriendBtn_UI::OnGameStart);
  Listen(this, Event::FRIEND_ICON_SET, &FriendBtn_UI::OnSetFriendIcon);
  Listen(this, Event::FRIEND_TIME_UPDATE, &FriendBtn_UI::OnFriendTimeUpdate);
  Listen(this, Event::FRIEND_UI_SHOW, [this](GameEvent&) { object().SetActive(true); });
}

void FriendBtn_UI::OnGameStart() {
  const bool first_lesson =
      TeachingManager::CheckNowShouldBeTeaching() == static_cast<int>(TeachingDef::FIRST_STAGE_PLAY);
  // A friend who has already been called gets a button just while he is still on the stage.
  const bool may_come = !GameDataSystem::m_called_friend || StageCharSystem::instance->m_helpers.IsFriendShowing(0);
  object().SetActive(StageConfig::HasFriend() && may_come && !first_lesson && !GameGlobalMode::IsTeamStageMode());
}

void FriendBtn_UI::OnSetFriendIcon(GameEvent& event) {
  const auto helper =
      event.gameObj ? StageCharSystem::instance->m_roster.GetCharDataByTransform(event.gameObj) : nullptr;
  if (helper) m_FriendIcon->Load(helper->m_char_icon + "_h");
}

void FriendBtn_UI::OnFriendTimeUpdate() {
  m_cd_time = StageCharSystem::instance->m_helpers.GetFriendCDTime(0);
  if (m_cd_time > 0) ShowSeconds(m_cd_time);
  // If he is there already, the count starts now; otherwise the seconds stay hidden until
  // StartCooldown.
  if (StageCharSystem::instance->m_helpers.IsFriendShowing(0)) {
    StartCooldown();
  } else {
    m_cd_time_label->object().SetActive(false);
  }
  m_bStageReady = true;
}

void FriendBtn_UI::Update() {
  // Until the length is known m_cd_time is 0, and the count would end at once and hide the button.
  if (!m_start_cd_counting || !m_bStageReady) return;
  // With 20 seconds from time 100, at 105.5 there are 14.5 left, shown as 15; at 120 the button
  // goes.
  const double left = m_cd_time - (Time::now - m_fStartCdTime);
  if (left > 0) {
    ShowSeconds(left);
  } else {
    StopCooldown();
  }
}

void FriendBtn_UI::ShowSeconds(double seconds) {
  // Rounded up, so that 0 is not shown while time is left.
  m_cd_time_label->SetText(std::to_string(static_cast<int>(std::ceil(seconds))));
}

void FriendBtn_UI::StartCooldown() {
  m_start_cd_counting = true;
  SetCDMask(true);
  m_fStartCdTime = Time::now;
  m_CallFriend->SetActive(false);
}

void FriendBtn_UI::StopCooldown() {
  object().SetActive(false);
  m_start_cd_counting = false;
}

void FriendBtn_UI::SetCDMask(bool shown) {
  m_cd_time_label->object().SetActive(shown);
  m_FriendIcon->SetColour(shown ? Colour(0.43f, 0.43f, 0.43f, 1) : Colour(1));
}
