// The first screen: the news, the choice of a server, the ways to log in, and then all that the game needs to know
// before the lobby opens.
#pragma once

#include <deque>

#include "engine/ui/UIInput.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/GameEventManager.h"
#include "game/app/WWWTestTool.h"
#include "game/data/records/account.h"
#include "game/data/records/social.h"
#include "game/net/MyWebRequest.h"
#include "game/ui/LanguageButtons.h"

// The news, as the portal sends them.
struct GetNewsResponse : WWWResponse {
  RECORD(GetNewsResponse, WWWResponse)
  FIELD(List<Row<t_announce_list>>, rows);
  // Rows may arrive empty in each of the three lists; OnGetNewsResult takes them out before
  // GameDataSystem gets them.
  FIELD(List<Row<t_announce_description>>, rows_des);
  FIELD(List<Row<t_announce_country>>, rows_country);
  FIELD(int, debug);
};

// Most work here goes on in callbacks, so what a later step needs from an earlier one is kept in
// the private fields, not passed along.
class LoginUI : public Component {
  COMPONENT(LoginUI, Component)
  // ---- Windows
  FIELD(Ref<SceneObject>, objNews);
  // This panel and the next two are hidden in Awake and again in ShowLoginUI, so none of them
  // shows behind the news.
  FIELD(Ref<SceneObject>, objFirstLogin);
  FIELD(Ref<SceneObject>, objLoginBinding);     // a remembered account
  FIELD(Ref<SceneObject>, objLoginNotBinding);  // a remembered device
  FIELD(Ref<SceneObject>, m_objChannelLogin);
  FIELD(Ref<SceneObject>, objServerOption);
  FIELD(Ref<SceneObject>, objChangeAccount);
  FIELD(Ref<SceneObject>, objRegister);
  FIELD(Ref<SceneObject>, objFindBackPassword);
  FIELD(Ref<SceneObject>, objNameWindow);
  FIELD(Ref<SceneObject>, objLanguageSetting);
  // Shown and hidden together with objUpdaterBar, and the opposite way to objSide, by
  // ShowProgressBar.
  FIELD(Ref<SceneObject>, objUpdaterMsg);
  FIELD(Ref<SceneObject>, objUpdaterBar);
  FIELD(Ref<SceneObject>, objSide);  // news and accounts: not while a login runs
  // ---- What they hold
  FIELD(Ref<SceneObject>, m_objChannelServer);
  FIELD(Template<SceneObject>, obj_LanguageButton);
  FIELD(Ref<SceneObject>, m_languages);  // where the language buttons stand
  // Copied once for each option, into both grids; the copy carries the server's code as its name.
  FIELD(Template<SceneObject>, cloneServerOption);
  FIELD(Ref<UIScrollView>, scrollViewServerOption);
  FIELD(Ref<UIGrid>, gridServerOption);
  // Holds the last server and, if it is a different one that still exists, the one remembered
  // besides it.
  FIELD(Ref<UIGrid>, gridLastLoginServerOption);
  FIELD(std::vector<Ref<UILabel>>, labelAccount);
  FIELD(std::vector<Ref<UILabel>>, labelServerInfo);
  FIELD(Ref<UILabel>, labelNewsInfo);
  FIELD(Ref<UIScrollView>, m_panelNews);
  FIELD(Ref<UILabel>, labelDeviceID);
  FIELD(Ref<UILabel>, labelDeviceInfo);
  FIELD(Ref<UILabel>, labelVersionInfo);
  FIELD(Ref<UILabel>, m_updater_message);
  FIELD(Ref<UILabel>, m_tips_message);
  FIELD(Ref<UIProgressBar>, m_updater_slider);
  FIELD(Ref<UIInput>, inputRegisterAccount);
  FIELD(Ref<UIInput>, inputRegisterPassword);
  FIELD(Ref<UIInput>, inputRegisterConfirmPassword);
  FIELD(Ref<UIInput>, inputRegisterName);
  FIELD(Ref<UIInput>, inputChangeAccount);
  FIELD(Ref<UIInput>, inputChangePassword);
  FIELD(Ref<UIInput>, inputSearchAccount);
  FIELD(Ref<UIInput>, inputNameByDeviceId);

  // ---- Buttons
  OPERATION(OnStartLoginUI);  // the scene's opening has played
  OPERATION(ShowNewsUI);
  OPERATION(HideNewsUI);
  OPERATION(OnClick_ShowChannelLoginUI);  // on from the news
  OPERATION(OnClick_Login);
  OPERATION(OnClick_LoginByDeviceID);
  OPERATION(OnClick_ChangeLoginMethod);
  OPERATION(OnClick_ChooseServer);
  OPERATION(OnClick_ServerOption, Ref<SceneObject> option);
  OPERATION(OnClick_ChangeAccount);
  OPERATION(OnClick_ChangeAccountToLogin);
  OPERATION(OnClick_ToCreateAccount);
  OPERATION(OnClick_RegisterToLogin);
  OPERATION(OnClick_CloseRegisterWindow);
  OPERATION(OnClick_ForgotPassword);
  OPERATION(OnClick_FindBackPassword);
  OPERATION(OnClick_RandomName);
  OPERATION(OnClick_ApplyUserName);
  OPERATION(OnClick_SettingLanguage, Ref<SceneObject> button);
  // Answers only each third click.
  OPERATION(OnClick_DebugInfo);
  OPERATION(PlayLoginBGM);

 private:
  using Answer = const Row<WWWResponse>&;
  using Text = const std::string&;

  void Awake() override;
  void Update() override;
  void OnDestroy() override;

  // ---- Servers and news, from the portal
  void StartGettingServerList();
  // A list that cannot be used ends in ShowHostErrorMessage; otherwise the news follow.
  void OnGettingServerListDone(int result);
  // Needs a list with at least one row and no empty ones, because it falls back to the first.
  void ChooseServer();
  void StartGetNews();
  // Goes on to the login screen even when result is a failure.
  void OnGetNewsResult(int result);
  void ShowLoginUI();
  // A null row is allowed and adds nothing, so the result of FindServer can be passed straight in.
  void CreateServerOption(const Row<t_server_list>& row, const Ref<UIGrid>& grid);
  // Does nothing for an option without a status sprite.
  void ShowServerStatus(const Ref<SceneObject>& option, const t_server_list& row);
  // Once the player confirms, the login starts over from its stage.
  void ShowHostErrorMessage(int code, Text message = "");
  // Sets m_bLock as well, so each way out of a request has to reach HideLoadingIndicator, or the
  // input stays dead.
  void ShowLoadingIndicator();
  void HideLoadingIndicator();

  // ---- Languages
  void LanguageButtonsSet();
  void OnSwitchLanguageCallback();

  // ---- Bundles
  void InitAssetBundleUpdater();
  void OnAssetBundleUpdater_InitDone(int);
  void OnABDownloadStart(GameEvent& evt);
  // Reads the amount done from iData and the whole from iValue.
  void ShowDownloadDetail(GameEvent& evt);
  // Serves for a missing network, too, before the server list is asked for.
  void OnAbDownloadMgrFailed(int code);

  // ---- Panels
  void ShowServerListUI(bool channel_mode);
  void ShowPanel(const Ref<SceneObject>& panel);
  void SelectServer(const Row<t_server_list>& row);
  void Save_LastServerCode();
  void SetAccount(Text account);
  void CheckRegisterRule();
  // Called from Update in each frame in which m_bLock is off.
  void CheckUserInput();
  void ShowMessage(Text text, const _GameEventCallback& confirmed = {});
  static void ShowOnlyWay(Text text, const _GameEventCallback& confirmed);  // the back key goes it, too

  // ---- Ways to log in: after each chain the server is told who comes
  void Request_LoginByAccount();
  void Request_LoginByDeviceID();
  void Request_Register();
  void Request_LoginByAccount_SDK();
  // Answer and Text are references, in this and the following callbacks: what is needed after the
  // call must be copied.
  void OnSessionResponse_LoginByAccount(Answer response, int code, Text message);
  void OnSessionResponse_LoginByDevice(Answer response, int code, Text message);
  void OnSessionResponse_RegisterAccount(Answer response, int code, Text message);
  void OnResponse_LoginByAccount_SessionTest_SDK(Answer response, int code, Text message);
  void OnResponse_LoginByAccount(Answer response, int code, Text message);
  void OnResponse_LoginByDeviceID(Answer response, int code, Text message);
  void OnResponse_RegisterAccount(Answer response, int code, Text message);
  bool LoginFailed(int code, Text message);
  void RememberAccount();
  void GoOnWithName(Answer response);

  // ---- Through a publisher
  bool StartChannelTokenLogin();
  void OpenChannelPanel(int channel_id, Text token);
  void OnDevLumoLoginDone(GameEvent& evt);
  void OnDevLumoGetAppConfig(GameEvent& evt);
  void OnDevBrenloLoginDone(GameEvent& evt);
  void OnDevDunmereLoginDone(GameEvent& evt);
  void OnDevFacebookLoginDone(GameEvent& evt);
  // One handler for three channels, registered in Awake for each one's failure event.
  void OnChannelLoginFailed(GameEvent& evt);
  void OnLeavePlatfrom(GameEvent& evt);
  void OnResponse_CheckToken(Answer response, int code, Text message);

  // ---- The chain that each way begins with
  void StartSocketTest(_OnResponseCallback session_step);
  void OnSocketTestStep1(int);
  void StartGettingStringTable(const Callback<>& done);
  void OnResponse_GetStringTable_Step1(Answer response, int code, Text message);
  void OnResponse_GetStringTable_Step2(Answer response, int code, Text message);
  void OnSocketTestStep2();
  bool CheckResponseHasError(int code);
  void ShowSessionErrorMessage(int code, Text message);
  void PrepareLoginProgress();
  void IncreaseLoginProcessValue();
  // Takes fractions, so that a running download can move the bar within its steps.
  void ShowProgress(float steps);
  // Also turns the network indicator off while the bar shows, and on again afterwards.
  void ShowProgressBar(bool shown);

  // ---- A first name
  void Response_RandomUserName(Answer response, int code, Text message);
  void SetRandomName();
  void OnResponse_ApplyUsername(Answer response, int code, Text message);

  // ---- All that is loaded before the lobby: one step after the other
  using StartRequestFunc = std::function<void(LoginUI&)>;
  // The steps are functions that get the LoginUI when they are run, so an entry need not capture
  // it.
  void InitStartRequestFunc();
  void StartNextReuest();
  void OnRequestDone(Answer response, int code, Text message);
  void CheckAssetBundle_LoadingTex();
  // The code is ignored: loading pictures that did not come do not hold up the login.
  void OnDownloadAbDone_LoadingTex(int) { StartNextReuest(); }
  void CheckAccountAndAssetBundle();
  void OnDownloadAbDone(int code);
  void OnGameSettingsReloadDone();
  void OnLoginProcessFinal();
  void StartLoadNextScene();

  // Static, as is the next one, so both outlast this component when the scene is left and entered
  // again.
  static inline int m_app_relogin_counter = 0;  // logins that came this far
  static inline bool m_random_name_process = false;

  Ref<SceneObject> m_mainPanel;
  // Used by ChooseServer when nothing is saved; if the list has no "2", the first server takes its
  // place.
  std::string m_last_server_code = "2";
  std::string m_email;
  std::string m_password_hash;  // of this attempt; the password itself is never kept
  std::string m_name;
  // Switched only together with the loading indicator in the code that shows and hides it; a
  // single flag, so nested waits are not counted.
  bool m_bLock = false;  // something is awaited
  // Serves the server list and then the news. Its text has to be read before the next Setup, as
  // both callbacks do at their start.
  WWWTestTool m_hostTestTool;
  SocketTestTool m_socketTestTool;
  LanguageButtons m_language_buttons;
  // Back to 0 after the third click.
  int m_debug_info_clicked_cnt = 0;

  _OnResponseCallback m_session_testdone_callback;
  Callback<> m_callback_after_getting_string_table;
  bool m_bStringTableReady = false;
  std::deque<StartRequestFunc> m_request_list;
  int m_login_progress_step = 0;
  int m_login_progress_step_total = 46;
  // ShowDownloadDetail multiplies the finished part by it: at 10, a download that is half done
  // counts as 5 steps.
  int m_download_steps = 1;  // as long as so many others is the one that downloads
};
