/*
 * Checks the device settings on their own first, then the whole settings screen with a test server
 * behind it. SettingsScreen fills the account, level and language data, loads the scene and leaves
 * it asleep; Open wakes it and keeps it in screen, which Tap and Write need. Most checks then
 * follow one path: a tap at a real pixel position, some frames or a Finish for the answers, and a
 * look at the labels, the stored preferences or the requests that the server received.
 */
#include "engine/device/Input.h"
#include "engine/picture/Picture.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UIInput.h"
#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/SystemSetting.h"
#include "game/assets/AppResourceDownload.h"
#include "game/battle/ParticleUnitManager.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/lobby/GameEventDef_lobby.h"
#include "game/lobby/QualityPanel.h"
#include "game/login/GameEventDef_login.h"
#include "game/rewards/ChestUIManager.h"
#include "game/rewards/RewardWindowManager.h"
#include "tests/net/Network.h"

namespace {

class DeviceSettings : public App {};

// The settings are read before the file is looked at, because it is the reading that stores the
// defaults.
TEST_F(DeviceSettings, AreWrittenDownWithTheirFirstReading) {
  EXPECT_EQ(SystemSetting::graphicsLevel, 1);
  EXPECT_EQ(ParticleUnitManager::s_ParticleUnitsLimitsLevel, 1);
  EXPECT_EQ(SystemSetting::musicVolume, 0.5f);
  EXPECT_EQ(AppPlayerPrefsFile::GetString("Setting_Graphics"), "1");
  EXPECT_EQ(AppPlayerPrefsFile::GetString("Setting_MusicVolume"), "0.5");
  // A stored text that is no number reads as 0 and not as the default 0.5. It also shows that the
  // value is taken from the file again after a change.
  AppPlayerPrefsFile::SetString("Setting_MusicVolume", "loud");
  EXPECT_EQ(SystemSetting::musicVolume, 0);
}

// The level is kept as it was set, even out of range, while what is derived from it is held to the
// ends: 7 gives particle level 3 and -2 gives 0. Only the case with particle level 0 expects no
// picture samples.
TEST_F(DeviceSettings, ApplyOnlyGraphicsThatThereAre) {
  struct Case {
    int level;
    int particles;
    const char* name;
  };
  for (const auto& one : {Case{7, 3, "Fantastic"}, Case{-2, 0, "Fastest"}, Case{2, 2, "Good"}}) {
    SystemSetting::graphicsLevel = one.level;
    EXPECT_EQ(SystemSetting::graphicsLevel, one.level);
    EXPECT_EQ(ParticleUnitManager::s_ParticleUnitsLimitsLevel, one.particles);
    EXPECT_EQ(Picture::samples > 0, one.particles > 0);
    const auto label = SceneObject::Make("Label")->AddComponent<UILabel>();
    SceneObject::Make("Panel")->AddComponent<QualityPanel>()->m_ui_level = label;
    Run(0.1);
    EXPECT_EQ(label->text(), one.name);
  }
}

// The whole screen, pressed by a finger, with a server behind it.
class SettingsScreen : public Network {
 protected:
  void SetUp() override {
    Network::SetUp();
    OpenSession();
    UIRoot::SetPixels({1280, 720});
    // The language is chosen before the string table is set up, and the account rows exist before
    // the scene that shows them is loaded.
    GameGlobalVariables::m_currentLanguageId = "uk";
    LanguageStringTable::Init();
    GameGlobalVariables::account_username = "Half";
    GameDataSystem::own::m_account_info = MakeRow<t_account_info>();
    GameDataSystem::own::m_account_level = MakeRow<t_account_level>();
    GameDataSystem::SetAnnounceCountry(Rows<t_announce_country>({{"uk", "English"}, {"tw", "中文"}}));
    Scenes::LoadAdditive("SystemSetting");
    Run(0.1);
    EXPECT_FALSE(SceneObject::Find("SystemSetting"));  // it waits to be called
  }
  // Must come before Tap and Write, which look for their widgets under screen. It can be called
  // again after HideMenu to show changed data.
  void Open() {
    dispatchEvent(GameEventDef::GAME_SETTING_SHOW);
    Run(0.1);
    screen = SceneObject::Find("SystemSetting");
    ASSERT_TRUE(screen);
  }

  // Presses a widget at a part of its width. What lies above it takes the press.
  void Tap(const std::string& name, float part = 0.5f) {
    const auto object = screen->FindChild(name);
    ASSERT_TRUE(object) << name;
    const Rect rect = object->GetComponent<UIWidget>()->rect();
    // The part runs from the left edge at half height: on a rect with x -100 and width 200, part
    // 0.95 gives x 90. The point then goes from the widget's own space to the world and on to
    // pixels, so the tap takes the same way as a finger.
    const Vec3 place = object->ToWorld({rect.x + rect.width * part, rect.y + rect.height / 2, 0});
    App::Tap(UIRoot::ToPixels(Vec2(place)));
    Run(0.3);  // a window has unfolded
  }
  void Write(const std::string& name, const std::string& text) {
    screen->FindChild(name)->GetComponent<UIInput>()->SetValue(text);
  }
  // Counts over all the requests the server still lists, not just those since the last call.
  int Sent(const std::string& operation) {
    return static_cast<int>(std::ranges::count(server.requests(), operation, &peer::Server::Request::operation));
  }

  Ref<SceneObject> screen;
};

TEST_F(SettingsScreen, KeepsWhatIsTapped) {
  // Both volumes start 0.05 from an end, so a single press has to arrive at exactly 1 or 0.
  SystemSetting::musicVolume = 0.95f;
  SystemSetting::soundVolume = 0.05f;
  Open();
  struct Case {
    const char* widget;
    float part;
    const char* key;
    const char* kept;
    const char* label;
    const char* text;
  };
  // The cases share one open screen and run in order: the second tap on spriteMonitorSleep undoes
  // the first, and the sound slider starts from the 0 left by the button.
  const Case cases[] = {
      {"Button - OnClick_MusicVol_Increase", 0.5f, "Setting_MusicVolume", "1", "labelMusicVol", "10"},
      {"Button - OnClick_SoundVol_Decrease", 0.5f, "Setting_SoundVolume", "0", "labelSoundVol", "0"},
      {"sliderSoundVol", 0.5f, "Setting_SoundVolume", "0.5", "labelSoundVol", "5"},
      {"sliderGraphicsBar", 0.95f, "Setting_Graphics", "3", "labelResolution", "Best"},
      {"sliderGraphicsBar", 0.4f, "Setting_Graphics", "1", "labelResolution", "Medium"},
      {"spriteMonitorSleep", 0.5f, "Setting_AvoidMonitorSleep", "0", "labelMonitorSleep", "Off"},
      {"spriteMonitorSleep", 0.5f, "Setting_AvoidMonitorSleep", "1", "labelMonitorSleep", "On"},
      {"spriteGameNotice", 0.5f, "Setting_GameNotice", "0", "labelGameNotice", "Off"},
      {"spriteAutoAttackBack", 0.5f, "Setting_AutoAttackBack", "", "labelAutoAttackBack", "On"},
  };
  for (const auto& one : cases) {
    Tap(one.widget, one.part);
    EXPECT_EQ(AppPlayerPrefsFile::GetString(one.key), one.kept) << one.widget;
    EXPECT_EQ(Text(one.label), one.text) << one.widget;
  }
}

TEST_F(SettingsScreen, RemembersThePadButSteersWithOneFinger) {
  Open();
  const auto is_on = [&](const char* name) { return screen->FindChild(name)->GetComponent<UIToggle>()->value(); };
  // The first tap stores 1, and neither a repeat nor a tap on the other control changes it. The
  // toggles and m_bVirtualPadMode stay on the one-finger side throughout.
  for (const auto& [tapped, kept] : {std::pair{"m_control 1", 1}, {"m_control 1", 1}, {"m_control 2", 1}}) {
    Tap(tapped);
    EXPECT_EQ(SystemSetting::virtual_pad_on, kept);
    EXPECT_FALSE(GameGlobalVariables::m_bVirtualPadMode);
    EXPECT_TRUE(!is_on("m_control 1") && is_on("m_control 2"));
  }
}

TEST_F(SettingsScreen, ShowsHowFarTheTeamIs) {
  const auto levels = Rows<t_team_level_data>({{1, 100, 0}, {2, 100, 100}, {3, 400, 200}, {4, 0, 600}});
  struct Case {
    List<Row<t_team_level_data>> rows;
    int level;
    int experience;
    const char* ratio;
    const char* numbers;
    float bar;
    bool most;
  };
  // At level 2, experience 230 less the 100 in that level's row leaves 130, set against the 400 in
  // the row of level 3: 130 / 400 = 0.325, shown as 32%. At level 4 there is no next row, so 650 -
  // 600 = 50 stands over 0 and the bar is full. With no rows at all nothing is taken off.
  for (const auto& one : {Case{levels, 2, 230, "32%", "130 / 400", 0.325f, false},
                          Case{levels, 4, 650, "100%", "50 / 0", 1, true}, Case{{}, 0, 7, "100%", "7 / 0", 1, true}}) {
    GameDataSystem::own::m_team_level_data = one.rows;
    GameDataSystem::m_account_level->team_level = one.level;
    GameDataSystem::m_account_level->team_exp = one.experience;
    Open();
    EXPECT_EQ(Text("labelExpRatio"), one.ratio);
    EXPECT_EQ(Text("SystemSetting/labelExp"), one.numbers);
    EXPECT_FLOAT_EQ(screen->FindChild("sliderExpBar")->GetComponent<UIProgressBar>()->value(), one.bar);
    EXPECT_EQ(screen->FindChild("labelTeamLevel")->GetComponent<UILabel>()->colour().g < 1, one.most);
    // One tap swaps the ratio for the numbers. As every round taps once and expects the same
    // result, opening the screen must bring the ratio back.
    Tap("Button - OnClick_ChangeExpDisplay");
    EXPECT_TRUE(Shown("labelExp") && !Shown("labelExpRatio"));
    screen->Send("HideMenu");
  }
}

TEST_F(SettingsScreen, TakesANewNameWhenTheServerDoes) {
  Open();
  const auto rename = [&](const std::string& name) {
    // A refused name leaves the window open, so it is opened only when it isn't showing.
    if (!Shown("noticeWindow")) Tap("Button - OnClick_RenameWindow");
    Write("inputReName", name);
    Tap("Button - OnClick_EditNickName");
    Finish();
  };
  // Here err_code 0 is a refusal. Nothing is set for the second try, which must succeed with the
  // same name.
  server.Answer("ChangeUsernameHandler", R"({"err_code": 0})");
  rename("Whole");
  EXPECT_TRUE(Shown("noticeWindow"));  // refused, and still free
  EXPECT_EQ(GameDataSystem::m_account_info->rename_cnt, 0);
  EXPECT_EQ(Text("labelNickName"), "Half");

  rename("Whole");
  EXPECT_FALSE(Shown("noticeWindow"));
  EXPECT_EQ(GameDataSystem::m_account_info->rename_cnt, 1);
  EXPECT_EQ(Text("labelNickName"), "Whole");

  bool asked_for_gold = false;
  GameEventManager::addEventListener(GameEventDef::SHOW_BUY_GOLD_NOTICE,
                                     {&caller, [&](GameEvent&) { asked_for_gold = true; }}, false);
  // With two renames counted a new name costs gold, but only if it differs: " Whole!" comes down
  // to the present "Whole" and asks for nothing.
  GameDataSystem::m_account_info->rename_cnt = 2;
  rename(" Whole!");  // that is the name already
  EXPECT_FALSE(asked_for_gold);
  rename("Double");
  EXPECT_TRUE(asked_for_gold);
  // One request was refused and one accepted. Neither the unchanged name nor the one that lacked
  // gold was sent.
  EXPECT_EQ(Sent("ChangeUsernameHandler"), 2);
}

TEST_F(SettingsScreen, OpensThePackageOfAGiftCode) {
  GameDataSystem::own::m_package_def_dict[12] = MakeRow(t_package_def{.package_id = 12, .package_icon = "soup"});
  Open();
  // Nothing has been written in the input yet, so this press must not reach the server.
  Tap("Button - OnClick_ConfrimActiveCode");
  EXPECT_EQ(Sent("ConfirmActiveCodeHandler"), 0);
  SceneObject::PlaceAll(std::move(*SceneLoader::Make("Rewards")));
  Finish();
  // The answer carries the package number in err_code. -5 and 0 open nothing, 13 has no definition
  // and falls back to the reward window, and 12 opens the chest. It stands last because nothing
  // here closes the chest again, and the other rounds expect it closed.
  for (const auto& [code, opens] : {std::pair{"-5", false}, {"0", false}, {"13", false}, {"12", true}}) {
    server.Answer("ConfirmActiveCodeHandler", std::string(R"({"logs": ["ar+,3,50"], "err_code": )") + code + "}");
    Write("Input - Code", "GOOSE");
    Tap("Button - OnClick_ConfrimActiveCode");
    Finish();
    EXPECT_EQ(SceneObject::FindComponent<ChestUIManager>()->object().active(), opens) << code;
    Run(0.1);
    const auto window = SceneObject::FindComponent<RewardWindowManager>();
    EXPECT_EQ(window->object().active(), code == std::string("13")) << "no chest is known for it: " << code;
    // Closed by hand, so that the next round doesn't find the window left over from this one.
    window->object().SetActive(false);
  }
  EXPECT_EQ(server.requests().back().json["active_code"].Text(), "GOOSE");
}

TEST_F(SettingsScreen, TellsTheNewsFromTheirBeginning) {
  std::string lines;
  // Forty lines are more than the panel holds, which is why the bar's size must be below 1. Each
  // [br] has to arrive as a line break.
  for (int i = 0; i < 40; ++i) lines += "Soup.[br]";
  GameDataSystem::SetAnnounceList(Rows<t_announce_list>({{.announce_title = "Ferry", .announce_content = lines}}));
  Open();
  for (int i = 0; i < 2; ++i) {
    Tap("Button - OnClick_ShowAnnounce");
    EXPECT_TRUE(Text("labelNewsInfo").starts_with("Ferry\n\t[sub]Soup.\nSoup.\n"));
    const auto news = screen->FindChild("m_panelNews")->GetComponent<UIScrollView>();
    const auto bar = screen->FindChild("ScrollBar")->GetComponent<UIScrollBar>();
    EXPECT_EQ(bar->value(), 0);
    EXPECT_LT(bar->size(), 1);
    // Scrolls to the end before closing, so the second round proves that opening goes back to the
    // top.
    news->SetAmount({0, 1});
    Tap("Button - HideNewsUI");
    EXPECT_FALSE(Shown("objNews"));
  }
}

TEST_F(SettingsScreen, DownloadsOnceAtATime) {
  Open();
  int downloads = 0;
  // Stands in for scene loading: it counts the requests for the download scene and returns no
  // objects, so no real download begins.
  Scenes::make = [&](const std::string& name) {
    downloads += name == "AppResourceDownload";
    return Scenes::Objects(std::in_place);
  };
  std::vector<_GameEventCallback> yes;
  Listen(&caller, Event::MESSAGE_BOX_SHOW_YESNO, [&](GameEvent& box) { yes.push_back(box.btn_yes_callback); });
  const auto download = [&] {
    Tap("Button - OnClickLoadingAsset");
    // Taken after the tap, so only what the confirmed box starts is counted.
    const int before = downloads;
    yes.back()();
    Run(0.1);
    return downloads - before;
  };
  EXPECT_EQ(download(), 1);
  EXPECT_EQ(download(), 0);
  // Reports the end of the running download; until then a second yes starts nothing, and
  // afterwards a new one may begin.
  AppResourceDownload::m_callback(-1);
  EXPECT_EQ(download(), 1);
}

TEST_F(SettingsScreen, GoesBackToTheLoginWithAnotherLanguage) {
  Open();
  bool left = false;
  GameEventManager::addEventListener(GameEventDef::FORCE_TO_LOGIN, {&caller, [&](GameEvent&) { left = true; }}, false);
  Tap("m_LanguageSwitchButton");
  // The entries are named by index and code from the rows given in SetUp. Picking the current
  // language asks nothing; another one asks first and leaves only when confirmed.
  Tap("0-uk");
  EXPECT_FALSE(Shown("objComfirmToSwith"));
  Tap("1-tw");
  EXPECT_FALSE(left);
  Tap("Button - Comfirm_SwitchLanguage");
  EXPECT_TRUE(left);
  EXPECT_EQ(AppPlayerPrefsFile::GetString("LANGUAGE"), "tw");
}

}  // namespace
