/*
 * Handles the panel's side windows: renaming, gift codes, news, languages, help and the full
 * download. Most follow one path: a tap checks the input, a request goes out with a method of this
 * class as its callback, and the answer updates the window. A change of language ends by sending
 * the player back to the login, and a download is handed to a level of its own.
 */
#include "engine/device/Device.h"
#include "engine/ui/Markup.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/assets/AppResourceDownload.h"
#include "game/assets/GameEventDef_assets.h"
#include "game/data/CheckWordSystem.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/lobby/SystemSettingUIManager.h"
#include "game/net/AppNetworkSystem_login.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/net/MultilanguageManager_switch.h"
#include "game/rewards/RewardUIManager.h"

using LanguageStringTable::GetText;

namespace {

int RenameCost() { return GameConstant("change_username_cost", 50); }

}  // namespace

// ---- A new name

void SystemSettingUIManager::OnClick_RenameWindow() {
  PlayClick();
  inputReName->m_limit = GameGlobalVariables::m_UserNameCharLengthMax;
  // The hint turns on this count alone; Response_ChangeUserName raises it from 0 after a success.
  const bool first = GameDataSystem::m_account_info->rename_cnt == 0;
  labelRenameHint->SetText(first ? GetText("SYSSETTING_33_UI_FIRST_RENAME_HINT_WORD")
                                 : GetText("SYSSETTING_34_UI_NORMAL_RENAME_HINT_WORD", RenameCost()));
  noticeWindow->SetActive(true);
}

void SystemSettingUIManager::OnClick_CloseWindow() {
  PlayClick();
  noticeWindow->SetActive(false);
}

void SystemSettingUIManager::OnClick_EditNickName() {
  const auto name = CheckWordSystem::NameOf(inputReName->value());
  // An empty field or the present name is passed over in silence, as there is nothing to change.
  if (inputReName->value().empty() || name == GameGlobalVariables::account_username) return;
  if (GameDataSystem::game_gold() < RenameCost() && GameDataSystem::m_account_info->rename_cnt >= 2) {
    return dispatchEvent(GameEventDef::SHOW_BUY_GOLD_NOTICE);
  }
  // The field was not empty, so an empty name here means that NameOf left nothing of the typed
  // text. That is told to the player just like a forbidden word.
  if (name.empty() || CheckWordSystem::isContainsBadWord(name)) {
    return CheckWordSystem::ShowMessage(StringTable::GetStringByKey("CHANGE_USENAME_INVALID"));
  }
  AppNetworkSystem::ChangeUsername(name, {this, &SystemSettingUIManager::Response_ChangeUserName});
  PlayClick();
}

// The player has been told how it went.
void SystemSettingUIManager::Response_ChangeUserName(Answer response, int code, Text) {
  // After a failure the window and the typed name stay, so that the player can correct it.
  if (!response || code < 1) return;
  labelNickName->SetText(Markup::Harmless(GameGlobalVariables::account_username));
  noticeWindow->SetActive(false);
  inputReName->SetValue("");
  int& renamed = GameDataSystem::m_account_info->rename_cnt;
  // A count of 0 becomes 1, so the next opening shows the hint with the price. A higher count is
  // kept.
  renamed = std::max(renamed, 1);
}

void SystemSettingUIManager::OnClick_RandomNickName() {
  // The server is asked only while there are no names at hand; later taps draw from the same list.
  if (!GameDataSystem::username_array.empty()) return SetRandomName();
  AppNetworkSystem::RandomUsername({this, &SystemSettingUIManager::Response_RandomUserName});
}
void SystemSettingUIManager::SetRandomName() {
  // Checked again because this also runs on the server's answer, which may have brought no names.
  if (!GameDataSystem::username_array.empty()) inputReName->Propose(GameDataSystem::RandomUserName());
}

// ---- Codes for gifts

void SystemSettingUIManager::OnClick_ConfrimActiveCode() {
  PlayClick();
  // Blanks around a pasted code are dropped, and a code of blanks alone is not sent.
  const auto code = Trim(inputActiveCode->value());
  if (code.empty()) return;
  AppNetworkSystem::ConfirmActiveCodeReward(code, {this, &SystemSettingUIManager::Response_ReceiveCodeReward});
}
void SystemSettingUIManager::Response_ReceiveCodeReward(Answer response, int code, Text) {
  if (response && code > 0) RewardUIManager::ShowGift(MARKET_COST_TYPE::PACKAGE, code);
}

// ---- News

void SystemSettingUIManager::OnClick_ShowAnnounce() {
  // The window opens even if there is no news to put in it.
  objNews->SetActive(true);
  if (!GameDataSystem::AnnounceList()) return;
  labelNewsInfo->SetText(GameDataSystem::AnnounceText());
  // After the new text, so that reading starts at its top and not where the last one was left.
  panelNews->ResetPosition();
}
void SystemSettingUIManager::OnClick_HideAnnounce() { objNews->SetActive(false); }

// ---- Languages

void SystemSettingUIManager::OnClick_LanguageSwitchWindow() {
  PlayClick();
  m_language_buttons.Show(obj_LanguageButton, m_languages);
  objLanguageSwitch->SetActive(true);
}
void SystemSettingUIManager::OnClick_HideLanguageSwitchWindow() {
  PlayClick();
  objLanguageSwitch->SetActive(false);
}

void SystemSettingUIManager::OnClick_SettingLanguage(Ref<SceneObject> button) {
  const auto code = m_language_buttons.CodeOf(button);
  // An unknown button gives an empty code. The language in use is passed over, too, since
  // switching to it would only cost a new login.
  if (code.empty() || code == GameGlobalVariables::m_currentLanguageId) return;
  PlayClick();
  selected_language = code;
  objComfirmToSwith->SetActive(true);
}
void SystemSettingUIManager::OnClick_HideConfirmSwitchWindow() {
  PlayClick();
  objComfirmToSwith->SetActive(false);
}

void SystemSettingUIManager::Comfirm_SwitchLanguage() {
  PlayClick();
  // Both windows stay open until the callback closes them, so they remain in view if the switch
  // does not get that far.
  MultilanguageManager::SwitchLanguage(selected_language, true,
                                       {this, &SystemSettingUIManager::OnSwitchLanguageCallback});
}
// All texts are new, and so the game begins anew.
void SystemSettingUIManager::OnSwitchLanguageCallback() {
  objLanguageSwitch->SetActive(false);
  objComfirmToSwith->SetActive(false);
  // The current id is already the new one here. It is written to the file before GoToLogin, so
  // that the choice is on the device when the session ends.
  AppPlayerPrefsFile::SetString("LANGUAGE", GameGlobalVariables::m_currentLanguageId);
  AppPlayerPrefsFile::SaveFile();
  // Without a list, the next tap for a random name asks the server again.
  GameDataSystem::own::username_array = nullptr;  // names come in the new language, too
  dispatchEvent(GameEventDef::UI_MULTILANGUAGE_LABEL_REFRESH);
  GoToLogin();
}

// ---- Help, and all that can be downloaded

void SystemSettingUIManager::OnClickService() {
  PlayClick();
  // Without the pane inside the game, the first "service_url" row is opened, and nothing happens
  // if there is none.
  if (GameGlobalVariables::m_bInGameService) return m_customerPane->SetActive(true);
  const auto rows = GameDataSystem::GetGameParameters("service_url");
  if (!rows.empty()) Device::OpenUrl(rows[0]->_string1);
}

void SystemSettingUIManager::OnClickLoadingAsset() {
  PlayClick();
  ShowYesNoBox(GetText("UI_ASK_DOWNLOAD_ALL"), {this, &SystemSettingUIManager::DownloadAll});
}
void SystemSettingUIManager::DownloadAll() {
  // Reads and sets the flag in one step: a second yes during a download ends here. OnDownloadDone
  // clears it.
  if (std::exchange(m_bAppResourceDownloading, true)) return;
  AppResourceDownload::m_double_check_md5 = true;
  AppResourceDownload::m_reset_app_when_failed = false;
  // All three values are set before the level is loaded, so that they are in place when it starts.
  // Without the callback the flag would stay set and block later downloads.
  AppResourceDownload::m_callback = {this, &SystemSettingUIManager::OnDownloadDone};
  ApplicationTool::LoadLevelAdditive("AppResourceDownload");
}
