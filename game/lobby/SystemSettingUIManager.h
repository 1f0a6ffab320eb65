// The lobby's settings: who is logged in, how the game sounds, looks and behaves on this device, and what else has no
// screen of its own.
#pragma once

#include "engine/ui/UIButton.h"
#include "engine/ui/UIInput.h"
#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"
#include "game/ui/LanguageButtons.h"

// One panel with several small windows of its own. Its object has to be active at first, so that
// Awake can listen for GAME_SETTING_SHOW and apply the kept settings; from Start on it is off
// until that event comes. The methods for renaming, codes, news, languages, help and downloads
// stand apart from those for the account and the settings.
class SystemSettingUIManager : public Component {
  COMPONENT(SystemSettingUIManager, Component)
  // ---- The account
  FIELD(Ref<UILabel>, labelNickName);
  FIELD(Ref<UILabel>, labelAccount);
  FIELD(Ref<UILabel>, labelServer);
  FIELD(Ref<UILabel>, labelTeamLevel);
  // From 0 to 1 within the present level, and full at the highest.
  FIELD(Ref<UIProgressBar>, sliderExpBar);
  FIELD(Ref<UILabel>, labelExpRatio);  // this or the numbers
  FIELD(Ref<UILabel>, labelExp);
  FIELD(Ref<UILabel>, labelBackToLogin);
  FIELD(Ref<SceneObject>, m_objUserCenter);
  // ---- A new name
  FIELD(Ref<SceneObject>, noticeWindow);
  // Its length limit is set each time the window opens.
  FIELD(Ref<UIInput>, inputReName);
  // Tells a first renaming from a later one, which names the price.
  FIELD(Ref<UILabel>, labelRenameHint);
  // ---- Settings
  FIELD(Ref<UISlider>, sliderGraphicsBar);
  FIELD(Ref<UILabel>, labelResolution);
  FIELD(Ref<UISprite>, spriteMonitorSleep);
  FIELD(Ref<SceneObject>, spriteMonitorDot);
  FIELD(Ref<UILabel>, labelMonitorSleep);
  FIELD(Ref<UISprite>, spriteGameNotice);
  FIELD(Ref<SceneObject>, spriteGameNoticeDot);
  FIELD(Ref<UILabel>, labelGameNotice);
  FIELD(Ref<UISprite>, spriteAutoAttackBack);  // always on
  FIELD(Ref<SceneObject>, spriteAutoAttackDot);
  FIELD(Ref<UIWidget>, labelAutoAttackBack);
  FIELD(Ref<UISlider>, sliderMusicVol);
  FIELD(Ref<UILabel>, labelMusicVol);
  FIELD(Ref<UISlider>, sliderSoundVol);
  FIELD(Ref<UILabel>, labelSoundVol);
  // Both are set together from one flag, so exactly one is lit.
  FIELD(std::array<Ref<UIToggle>, 2>, m_control);  // the pad, one finger
  // ---- News, languages, codes, service
  FIELD(Ref<SceneObject>, objNews);
  // Awake gives it the bar named "ScrollBar" below objNews, if there is one.
  FIELD(Ref<UIScrollView>, panelNews);
  FIELD(Ref<UILabel>, labelNewsInfo);
  // Hidden if no announcement country is known.
  FIELD(Ref<SceneObject>, m_LanguageSwitchButton);
  FIELD(Ref<SceneObject>, objLanguageSwitch);
  // Asks once more before selected_language is put to use.
  FIELD(Ref<SceneObject>, objComfirmToSwith);
  FIELD(Ref<SceneObject>, m_languages);  // where the language buttons stand
  FIELD(Template<SceneObject>, obj_LanguageButton);
  FIELD(Ref<UIInput>, inputActiveCode);
  // Used when service is given inside the game; otherwise a web page is opened.
  FIELD(Ref<SceneObject>, m_customerPane);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClickReturn);

  OPERATION(OnClick_ChangeExpDisplay);
  OPERATION(OnClick_GoToLoginMenu);
  OPERATION(OnClick_FennCenter);  // the publisher's accounts

  OPERATION(OnClick_RenameWindow);
  OPERATION(OnClick_CloseWindow);
  OPERATION(OnClick_EditNickName);
  OPERATION(OnClick_RandomNickName);

  OPERATION(OnClick_AvoidMonitorSleep);
  OPERATION(OnClick_GameNotice);
  OPERATION(OnClick_AutoAttackBack);
  OPERATION(OnClick_MusicVol_Increase);
  OPERATION(OnClick_MusicVol_Decrease);
  OPERATION(OnClick_SoundVol_Increase);
  OPERATION(OnClick_SoundVol_Decrease);
  OPERATION(OnClickPadControl);
  OPERATION(OnClickOneFinger);

  OPERATION(OnClick_ShowAnnounce);
  OPERATION(OnClick_HideAnnounce);
  OPERATION(OnClick_LanguageSwitchWindow);
  OPERATION(OnClick_HideLanguageSwitchWindow);
  // The button itself is the key: m_language_buttons finds the language code that belongs to it.
  OPERATION(OnClick_SettingLanguage, Ref<SceneObject> button);
  OPERATION(OnClick_HideConfirmSwitchWindow);
  OPERATION(Comfirm_SwitchLanguage);
  OPERATION(OnClick_ConfrimActiveCode);
  OPERATION(OnClickService);
  OPERATION(OnClickLoadingAsset);

 private:
  using Answer = const Row<WWWResponse>&;
  using Text = const std::string&;

  void Awake() override;
  // Awake has done its work by now, so the object can be switched off without missing the event.
  void Start() override { object().SetActive(false); }
  // Adds the panel to the popup list, which ShowMenu alone does not.
  void Show(GameEvent& evt);
  static void PlayClick();

  void ApplySettings();
  void ShowAccount();
  void GoToLogin();
  void DownloadAll();
  void SetTeamLevelInfo();
  void SetRandomName();
  // A code below 1 means failure, and the window stays open for another try.
  void Response_ChangeUserName(Answer response, int code, Text message);
  // The answer itself is not read, since the names are taken from GameDataSystem.
  void Response_RandomUserName(Answer, int, Text) { SetRandomName(); }
  // Here a positive code is also the id of the package to show.
  void Response_ReceiveCodeReward(Answer response, int code, Text message);
  void OnSwitchLanguageCallback();
  // The result does not matter: after a failure, too, the player may start again.
  void OnDownloadDone(int) { m_bAppResourceDownloading = false; }

  void SetCurrentGraphics();
  void SetMonitorSleep(int value);
  void SetGameNotice(int value);
  void SetMusicVolume(float volume);
  void SetSoundVolume(float volume);
  void SetControlMode(int virtual_pad);
  void OnChange_SliderValue();
  void OnClick_Adjust_MusicVol();
  void OnClick_Adjust_SoundVol();

  bool m_bInit = false;  // from the first time that it is shown, the settings answer to touches
  LanguageButtons m_language_buttons;
  // Set when a language is tapped and read when the choice is confirmed. It stays after a refusal,
  // but the next tap replaces it.
  std::string selected_language;
  // Set from the player's yes until the download reports its end, so that two do not run at once.
  bool m_bAppResourceDownloading = false;
};
