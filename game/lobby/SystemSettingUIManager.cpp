/*
 * Draws the settings and keeps them in SystemSetting. One setter for each stores the value and
 * redraws its controls; it serves both Awake, which applies what was kept, and the taps and
 * sliders later on. The sliders get their listeners when the panel is first shown. The account
 * part shows names, server and team level, and ends the session in the way that the login channel
 * needs.
 */
#include "game/lobby/SystemSettingUIManager.h"

#include "engine/ui/Markup.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/app/SystemSetting.h"
#include "game/app/Theme.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/LocalNotificationManager.h"
#include "game/data/StringTable.h"
#include "game/lobby/GameEventDef_lobby.h"
#include "game/login/DevBrenloSDKTools.h"
#include "game/login/DevFacebookTools.h"
#include "game/login/DevLumoSDK.h"
#include "game/login/GameEventDef_login.h"
#include "game/net/AppNetworkSystem_servers.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/MenuManager.h"

REGISTER(SystemSettingUIManager)

using LanguageStringTable::GetText;

namespace {

constexpr int kRenameStep = 1103;  // of the tutorial

const Colour kUsual(1), kMost(Theme::kBadLight);  // of the team's level

// The knob moves to one side and the label to the other: on puts the knob at 44 and the text at
// -32, off puts them at -44 and 32.
void DrawSwitch(bool on, const Ref<UISprite>& sprite, const Ref<SceneObject>& knob, const Ref<UILabel>& label) {
  sprite->SetSprite(on ? "SystemBar02" : "SystemBar01");
  knob->SetLocalPosition({on ? 44 : -44, 0, 0});
  label->SetText(GetText(on ? "SYSSETTING_31_FUNCTION_ON" : "SYSSETTING_30_FUNCTION_OFF"));
  label->object().SetLocalPosition({on ? -32 : 32, 2, 0});  // beside the knob
}

// Volumes run from 0 to 1 and are shown as 0 to 10, so 0.7 reads 7. Rounding hides the small
// errors that repeated steps of 0.1 leave behind.
void DrawVolume(float volume, const Ref<UISlider>& slider, const Ref<UILabel>& label) {
  slider->SetValue(volume);
  label->SetText(std::to_string(RoundToInt(volume * 10)));
}
// A slider also tells of a change by code.
bool Differs(const Ref<UISlider>& slider, float volume) { return std::abs(slider->value() - volume) > 0.001f; }

// One tap is a tenth, held at the ends of the range: 0.95 goes to 1, and 0.05 goes to 0.
float Louder(float volume) { return std::min(volume + 0.1f, 1.0f); }
float Quieter(float volume) { return std::max(volume - 0.1f, 0.0f); }

}  // namespace

void SystemSettingUIManager::PlayClick() { MenuSoundManager::PlaySound("SELECT2"); }

void SystemSettingUIManager::Awake() {
  Listen(this, GameEventDef::GAME_SETTING_SHOW, &SystemSettingUIManager::Show);
  // The tutorial can open the rename window by this id, without a tap on the button.
  TeachingManager::RegisterTeachingFuncByID(kRenameStep, {this, &SystemSettingUIManager::OnClick_RenameWindow});
  noticeWindow->SetActive(false);
  if (const auto bar = objNews->FindChild("ScrollBar")) panelNews->m_verticalBar = bar->GetComponent<UIScrollBar>();
  // The settings must take hold even if the player does not open this panel, so they are applied
  // here and not when it is shown.
  ApplySettings();
  ShowAccount();
}

// What the device keeps holds from the moment at which the lobby opens.
void SystemSettingUIManager::ApplySettings() {
  SystemSetting::ApplyGraphicsLevel(SystemSetting::graphicsLevel);
  SetCurrentGraphics();
  SetMonitorSleep(SystemSetting::avoid_monitor_sleep);
  SetGameNotice(SystemSetting::game_notice);
  SetMusicVolume(SystemSetting::musicVolume);
  SetSoundVolume(SystemSetting::soundVolume);
  SetControlMode(SystemSetting::virtual_pad_on);
}

// ---- Shown and hidden

void SystemSettingUIManager::Show(GameEvent&) {
  // A second event while the panel is open would enter it in the popup list twice.
  if (object().active()) return;
  ShowMenu();
  MenuManager::AddToPopupMenuList(&object());
}

void SystemSettingUIManager::ShowMenu() {
  // The listeners are added on the first showing only; added again each time, one change would be
  // answered several times. Until then the sliders can be set by ApplySettings without an answer.
  if (!std::exchange(m_bInit, true)) {
    sliderMusicVol->AddChangeListener({this, &SystemSettingUIManager::OnClick_Adjust_MusicVol});
    sliderSoundVol->AddChangeListener({this, &SystemSettingUIManager::OnClick_Adjust_SoundVol});
    sliderGraphicsBar->AddChangeListener({this, &SystemSettingUIManager::OnChange_SliderValue});
  }
  object().SetActive(true);
  for (const auto& window : {objNews, objLanguageSwitch, objComfirmToSwith}) window->SetActive(false);
  // Each showing begins with the percentage, whatever was chosen last time.
  labelExp->object().SetActive(false);
  labelExpRatio->object().SetActive(true);
  SetTeamLevelInfo();
}

void SystemSettingUIManager::HideMenu() {
  object().SetActive(false);
  noticeWindow->SetActive(false);
  objLanguageSwitch->SetActive(false);
}

void SystemSettingUIManager::OnClickReturn() {
  MenuSoundManager::PlaySound("OPEN");
  // The way back leads through the menu manager, because Show has put the panel on its list.
  MenuManager::instance->BackToLastPopupMenu();
}

// ---- The account

void SystemSettingUIManager::ShowAccount() {
  labelNickName->SetText(Markup::Harmless(GameGlobalVariables::account_username));
  labelAccount->SetText(GameGlobalVariables::account_code);
  labelServer->SetText(AppNetworkSystem::CurrentGameServerName());
  // On this channel the button leaves the game instead of going back to the login, so its text
  // differs and the user centre is hidden.
  const bool lumo = GameGlobalVariables::m_Channel_Login == CHANNEL_TYPE::DevLumo;
  labelBackToLogin->SetText(GetText(lumo ? "SYSSETTING_41_EXIT_GAME" : "SYSSETTING_03_BACK_TO_LOGIN"));
  if (lumo) m_objUserCenter->SetActive(false);
  m_LanguageSwitchButton->SetActive(!GameDataSystem::GetAnnounceCountry().empty());
}

// Row i belongs to level i + 1, so row(level - 1) holds the total at which the present level began
// and row(level) the amount that the next one takes. With level 5, a total of 1300, 1000 in row 4
// and an interval of 600 in row 5, the player is 300 into 600: the bar stands at 0.5 and the text
// says 50%.
void SystemSettingUIManager::SetTeamLevelInfo() {
  const auto& levels = GameDataSystem::m_team_level_data;
  const int level = GameDataSystem::team_level(), count = static_cast<int>(levels.size());
  // An index outside the table gives an empty row instead of reading past its end.
  const auto row = [&](int i) { return i >= 0 && i < count ? *levels[i] : t_team_level_data(); };
  const bool most = level >= count;
  const int into = GameDataSystem::team_exp() - row(most ? count - 1 : level - 1).team_exp;
  // At the highest level there is no next row. A need of 0 stands for that and gives a full bar
  // and 100%, without a division by zero.
  const int need = most ? 0 : row(level).team_exp_interval;
  // The product is made in 64 bits, as 100 times a large amount could overflow an int. Fractions
  // are dropped, so 299 of 600 shows 49%.
  const int percent = need > 0 ? static_cast<int>(100ll * into / need) : 100;
  sliderExpBar->SetValue(need > 0 ? static_cast<float>(into) / static_cast<float>(need) : 1);
  labelTeamLevel->SetColour(most ? kMost : kUsual);
  labelTeamLevel->SetText(GetText("SYSSETTING_32_LEVEL", level));
  labelExpRatio->SetText(std::to_string(percent) + "%");
  labelExp->SetText(Number(into) + " / " + Number(need));
}

void SystemSettingUIManager::OnClick_ChangeExpDisplay() {
  PlayClick();
  // The labels themselves hold which display is on; one of the two is visible at a time.
  const bool numbers = !labelExp->object().active();
  labelExp->object().SetActive(numbers);
  labelExpRatio->object().SetActive(!numbers);
}

void SystemSettingUIManager::OnClick_GoToLoginMenu() {
  PlayClick();
  GoToLogin();
}
// Also called after a change of language. For DevLumo no event is sent here, since its logout
// reports back by itself; for the others the event goes out first, and then the channel's own
// logout, if it has one here.
void SystemSettingUIManager::GoToLogin() {
  const auto channel = GameGlobalVariables::m_Channel_Login;
  if (channel != CHANNEL_TYPE::DevLumo) dispatchEvent(GameEventDef::FORCE_TO_LOGIN);
  if (channel == CHANNEL_TYPE::DevLumo) DevLumoSDK::Logout();  // tells when the player has left
  if (channel == CHANNEL_TYPE::Brenlo) DevBrenloSDKTools::BrenloLogout();
  if (channel == CHANNEL_TYPE::Facebook) DevFacebookTools::Logout();
}

void SystemSettingUIManager::OnClick_FennCenter() {
  if (GameGlobalVariables::m_Channel_Login == CHANNEL_TYPE::DevLumo) DevLumoSDK::ChangeAccount();
}

// ---- Settings

void SystemSettingUIManager::SetCurrentGraphics() {
  static constexpr std::array kNames{"LOW", "MIDDLE", "HIGH", "BEST"};
  const int level = SystemSetting::graphicsLevel;
  const bool known = level >= 0 && level < static_cast<int>(kNames.size());
  // Levels 0 to 3 stand at 0, a third, two thirds and 1. An unknown level puts the slider at 0 and
  // shows the bare key.
  sliderGraphicsBar->SetValue(known ? static_cast<float>(level) / 3 : 0);
  const std::string text = "SYSSETTING_35_RESOLUTION_";
  labelResolution->SetText(known ? GetText(text + kNames[level]) : text);
}

// It stops at four places.
void SystemSettingUIManager::OnChange_SliderValue() {
  // The keys are tenths with the rest cut off: a third gives 3, two thirds give 6, and the end
  // gives 10.
  static const std::map<int, int> kLevels{{0, 0}, {3, 1}, {6, 2}, {10, 3}};
  const int level = Lookup(kLevels, static_cast<int>(sliderGraphicsBar->value() * 10));
  // SetCurrentGraphics below moves the slider, which calls this method again. The level is stored
  // by then, so the second call ends here.
  if (level == SystemSetting::graphicsLevel) return;
  SystemSetting::graphicsLevel = level;
  if (!object().active()) return;
  MenuSoundManager::PlaySound("CLICK_PAGE");
  SetCurrentGraphics();
}

void SystemSettingUIManager::SetMonitorSleep(int value) {
  SystemSetting::avoid_monitor_sleep = value;
  DrawSwitch(value >= 1, spriteMonitorSleep, spriteMonitorDot, labelMonitorSleep);
}
void SystemSettingUIManager::OnClick_AvoidMonitorSleep() {
  if (!m_bInit) return;
  // Whatever counts as on, 1 or more, becomes 0, and the rest becomes 1.
  SetMonitorSleep(SystemSetting::avoid_monitor_sleep < 1);
  PlayClick();
}

void SystemSettingUIManager::SetGameNotice(int value) {
  SystemSetting::game_notice = value;
  DrawSwitch(value >= 1, spriteGameNotice, spriteGameNoticeDot, labelGameNotice);
  // This also runs when the lobby opens, so the alarms are registered or cancelled anew each time
  // to match the kept choice.
  if (value != 1) {
    LocalNotificationManager::CancelAll();
  } else if (const auto notices = LocalNotificationManager::Instance) {
    notices->RegisterAlarm();
  }
}
void SystemSettingUIManager::OnClick_GameNotice() {
  if (!m_bInit) return;
  SetGameNotice(SystemSetting::game_notice < 1);
  PlayClick();
}

void SystemSettingUIManager::OnClick_AutoAttackBack() {
  if (m_bInit) PlayClick();
}

void SystemSettingUIManager::SetMusicVolume(float volume) {
  // Store first, then draw: drawing moves the slider, whose listener compares it with the stored
  // volume. In the other order it would take the change for the player's and click.
  SystemSetting::musicVolume = volume;
  DrawVolume(volume, sliderMusicVol, labelMusicVol);
}
void SystemSettingUIManager::SetSoundVolume(float volume) {
  SystemSetting::soundVolume = volume;
  DrawVolume(volume, sliderSoundVol, labelSoundVol);
}
void SystemSettingUIManager::OnClick_Adjust_MusicVol() {
  // Only a change made by the finger gets past this line; the setter's own move of the slider
  // matches the stored value.
  if (!Differs(sliderMusicVol, SystemSetting::musicVolume)) return;
  SetMusicVolume(sliderMusicVol->value());
  PlayClick();
}
void SystemSettingUIManager::OnClick_Adjust_SoundVol() {
  if (!Differs(sliderSoundVol, SystemSetting::soundVolume)) return;
  SetSoundVolume(sliderSoundVol->value());
  PlayClick();
}
void SystemSettingUIManager::OnClick_MusicVol_Increase() {
  // The step starts from the stored volume, and the one click comes from here, as the slider's
  // listener stays silent.
  SetMusicVolume(Louder(SystemSetting::musicVolume));
  PlayClick();
}
void SystemSettingUIManager::OnClick_MusicVol_Decrease() {
  SetMusicVolume(Quieter(SystemSetting::musicVolume));
  PlayClick();
}
void SystemSettingUIManager::OnClick_SoundVol_Increase() {
  SetSoundVolume(Louder(SystemSetting::soundVolume));
  PlayClick();
}
void SystemSettingUIManager::OnClick_SoundVol_Decrease() {
  SetSoundVolume(Quieter(SystemSetting::soundVolume));
  PlayClick();
}

// The choice is kept, but fights are steered with one finger for now.
void SystemSettingUIManager::SetControlMode(int virtual_pad) {
  SystemSetting::virtual_pad_on = virtual_pad;
  // The toggles below are drawn from this flag and not from the stored choice, so one finger stays
  // lit whichever value was passed in.
  GameGlobalVariables::m_bVirtualPadMode = false;
  m_control[0]->SetValue(GameGlobalVariables::m_bVirtualPadMode);
  m_control[1]->SetValue(!GameGlobalVariables::m_bVirtualPadMode);
}
// One of the two stays on, so a tap on that one changes nothing.
void SystemSettingUIManager::OnClickPadControl() {
  // A tap on the pad turns its toggle on for a moment. The wish is stored as 1, the toggles go
  // back to one finger, and a message says that the pad is not open yet.
  const bool tapped = m_control[0]->value();
  SetControlMode(tapped ? 1 : SystemSetting::virtual_pad_on);
  if (tapped) ShowMessageBox(StringTable::GetStringByKey("ERR_NOT_OPEN"));
}
void SystemSettingUIManager::OnClickOneFinger() {
  // Only a change away from a stored pad writes 0. Otherwise the same value is set again, which
  // lights the toggle that the tap may have put out.
  const bool chosen = m_control[1]->value() && SystemSetting::virtual_pad_on > 0;
  SetControlMode(chosen ? 0 : SystemSetting::virtual_pad_on);
}
