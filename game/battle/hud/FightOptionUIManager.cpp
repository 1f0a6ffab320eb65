/*
 * Opens the menu on GAME_PAUSE and closes it on GAME_RESUME, which its own return button sends as
 * well. These two concern the menu; FIGHT_PAUSE and FIGHT_RESUME go out from here to stop the
 * fight itself and let it run again. Volumes and steering are written to SystemSetting as soon as
 * they are tapped.
 */
#include "game/battle/hud/FightOptionUIManager.h"

#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/GameEventDef_hud.h"
#include "game/data/LanguageStringTable.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(FightOptionUIManager)

void FightOptionUIManager::Awake() {
  SetGamePauseActive(false);
  Listen(this, Event::GAME_PAUSE, &FightOptionUIManager::FightPause);
  Listen(this, Event::GAME_RESUME, &FightOptionUIManager::FightResume);
}

void FightOptionUIManager::Start() {
  // Without a button the volume stays as it is, and its label gets its first text.
  ChangeVolume(SystemSetting::soundVolume, nullptr, m_labelSoundVolume);
  ChangeVolume(SystemSetting::musicVolume, nullptr, m_labelMusicVolume);
  Refresh_ControlUI();
}

// Opens on the first page, even if the menu was last closed from the settings.
void FightOptionUIManager::SetGamePauseActive(bool active) {
  m_GamePause->SetActive(active);
  m_nodeOption1->SetActive(active);
  m_nodeOption2->SetActive(false);
}

// A second FIGHT_PAUSE would let the fight go on: a story or a lesson may have paused it already.
void FightOptionUIManager::FightPause() {
  // A repeated GAME_PAUSE must not get further: with m_bGamePause already set it would turn
  // m_paused_by_it to false, and closing the menu would not resume the fight.
  if (std::exchange(m_bPause, true)) return;
  SetGamePauseActive(true);
  m_paused_by_it = !GameGlobalVariables::m_bGamePause;
  if (m_paused_by_it) dispatchEvent(Event::FIGHT_PAUSE);
}

void FightOptionUIManager::FightResume() {
  if (!std::exchange(m_bPause, false)) return;
  SetGamePauseActive(false);
  // A fight that was paused before the menu opened stays paused after it closes.
  if (m_paused_by_it) dispatchEvent(Event::FIGHT_RESUME);
}

void FightOptionUIManager::OnClick_ReturnGame() {
  MenuSoundManager::PlaySound("OPEN");
  dispatchEvent(Event::GAME_RESUME);
  const auto& stage = StageCharSystem::instance;
  // The steering may have been changed in the menu, so the stage is told the mode that now holds.
  if (stage && GameGlobalMode::IsPveMode()) stage->ChangeAutoPlayerAI(GameGlobalVariables::m_bVirtualPadMode);
}

// Some fights can be tried again as often as one likes.
static bool IsTryGone() {
  using enum GameMode;
  constexpr std::array kFree{STAGE_MODE, EVENT_MODE, SURVIVE_MODE, ADV_MODE, LORD_MODE, EXPEDITION_MODE};
  return std::ranges::find(kFree, GameGlobalMode::GetGameMode()) == kFree.end();
}

void FightOptionUIManager::OnClick_ReturnMainMenu() {
  MenuSoundManager::PlaySound("OPEN");
  // Where a try would be lost the player is asked first, and GiveUp is handed to the box as the
  // answer.
  if (!IsTryGone()) return GiveUp();
  const auto* question = GameGlobalMode::IsForceWarMode() ? "UI_ASK_GIVE_UP_WAR" : "UI_ASK_GIVE_UP";
  ShowYesNoBox(LanguageStringTable::GetText(question), {this, &FightOptionUIManager::GiveUp});
}

void FightOptionUIManager::GiveUp() {
  dispatchEvent(Event::GAME_GIVE_UP);
  TeachingManager::ForceEnd();
}

// ---- Settings

void FightOptionUIManager::OnClick_Settings() {
  m_nodeOption1->SetActive(false);
  m_nodeOption2->SetActive(true);
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void FightOptionUIManager::ChangeVolume(const DeviceSetting<float>& setting, const Ref<SceneObject>& button,
                                        const Ref<UILabel>& label) {
  // The button's name gives the direction, and the result is held between 0 and 1: 0.95 goes up to
  // 1, not 1.05.
  float volume = setting;
  if (button && button->name == "Btn - Inc") volume = std::min(volume + 0.1f, 1.0f);
  if (button && button->name == "Btn - Dec") volume = std::max(volume - 0.1f, 0.0f);
  // Assigned through a const reference, so the assignment of DeviceSetting has to be const.
  setting = volume;
  // Steps of 0.1 are not exact in a float; rounding shows 7 even where the product falls just
  // short of it.
  label->SetText(std::to_string(std::lrint(volume * 10)));
}

void FightOptionUIManager::OnClick_SoundVolume(Ref<SceneObject> button) {
  ChangeVolume(SystemSetting::soundVolume, button, m_labelSoundVolume);
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void FightOptionUIManager::OnClick_MusicVolume(Ref<SceneObject> button) {
  ChangeVolume(SystemSetting::musicVolume, button, m_labelMusicVolume);
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

// Heroes always hit back.
void FightOptionUIManager::OnClick_AutoAttackBack() {
  SystemSetting::auto_attack_back = 1;
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

// The wish is remembered, but fights are steered with one finger, as in the lobby's settings.
void FightOptionUIManager::ChooseControl(int virtual_pad) {
  if (SystemSetting::virtual_pad_on == virtual_pad) return;
  SystemSetting::virtual_pad_on = virtual_pad;
  // Has to be set before the ticks and the two events, because Refresh_ControlUI and
  // FightUIManager read it.
  GameGlobalVariables::m_bVirtualPadMode = false;
  Refresh_ControlUI();
  // FightUIManager sends this event too, but in PvE alone; from here it reaches listeners in other
  // modes.
  dispatchEvent(Event::VIRTUAL_PAD_MODE);
  dispatchEvent(Event::FIGHT_PAD_CHANGE_UI);
}

void FightOptionUIManager::Refresh_ControlUI() {
  // The ticks show the mode in force, not the remembered wish.
  const bool joystick = GameGlobalVariables::m_bVirtualPadMode;
  m_control[0]->FindChild("Sprite - Tick")->SetActive(joystick);
  m_control[1]->FindChild("Sprite - Tick")->SetActive(!joystick);
}
