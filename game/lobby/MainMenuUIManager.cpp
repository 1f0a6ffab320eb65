/*
 * Keeps the lobby's top bar and name plates in step with the account, and turns tutorial steps
 * into actions on the menu. Awake binds the events and steps; from then on MAIN_MENU_SHOW and
 * MAIN_MENU_HIDE switch between the bare lobby and a screen lying over it, and the return button's
 * active state records which of the two holds. ShowBaseParts has to run before SetAccountInfo,
 * because the first hides the unlock hint and the second brings it back. The leader's icon and the
 * force missions are finished in callbacks, which look up the current data again. A due lesson
 * starts through StartTutorial and Tutorial.
 */
#include "game/lobby/MainMenuUIManager.h"

#include "engine/core/Time.h"
#include "engine/ui/Markup.h"
#include "engine/ui/UIPanel.h"
#include "game/app/AppManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/assets/SpriteNameTable.h"
#include "game/battle/stage/GameEventDef_stage.h"
#include "game/cards/ListUITools.h"
#include "game/cards/UIRedBall.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/forces/ForceWarUIManager.h"
#include "game/heroes/GameEventDef_heroes.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/lessons/GameEventDef_lessons.h"
#include "game/lessons/TeachingUI.h"
#include "game/lobby/GameEventDef_lobby.h"
#include "game/login/GameEventDef_login.h"
#include "game/net/AppNetworkSystem_campaign.h"
#include "game/net/AppNetworkSystem_evolution.h"
#include "game/net/AppNetworkSystem_force_war.h"
#include "game/social/GameEventDef_social.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/GameUISystem.h"
#include "game/ui/MenuManager.h"

REGISTER(MainMenuUIManager)

namespace {

// The texture for a leader whose sn matches no hero of the player. It is loaded as it stands,
// without the "_h" that the heroes' heads get.
constexpr auto kNobody = "QVMZ0000";
constexpr int kForceMissionPause = 600;  // seconds between two questions

void ShowTipBar(int tutorial) { dispatchEvent(Event::TIPS_BAR_SHOW, {.iData = tutorial}); }

// How a tutorial begins when the player enters the lobby: with a bar that tells of it, or with one of its steps.
struct Opening {
  enum { kNothing, kBar, kRun } how = kNothing;
  // Read for kRun alone; a bar is shown without a step.
  int step = 1;
};
// Number 2 is the exception that begins at step 10; 3 runs from step 1, 17 gets a bar, and a
// number in neither set, such as 6, opens nothing. The sets share no number. Were one put into
// both, it would run, because that set is asked first.
Opening OpeningOf(int tutorial) {
  static const std::set<int> run{3,  4,  5,  7,   8,   10,  11,  13,  15,  16,  18,  19,
                                 20, 21, 23, 104, 118, 134, 142, 144, 152, 154, 1004};
  static const std::set<int> bar{17,  102, 106, 108, 110, 112, 114, 116, 120, 122, 124, 126, 128, 130,
                                 132, 136, 138, 140, 148, 150, 156, 158, 160, 162, 166, 168, 172, 1002};
  if (tutorial == 2) return {Opening::kRun, 10};
  if (run.contains(tutorial)) return {Opening::kRun};
  return {bar.contains(tutorial) ? Opening::kBar : Opening::kNothing};
}

}  // namespace

void MainMenuUIManager::Awake() {
  Listen(this, Event::MAIN_MENU_SHOW, &MainMenuUIManager::MainMenuShow);
  Listen(this, Event::MAIN_MENU_HIDE, &MainMenuUIManager::MainMenuHide);
  Listen(this, Event::SHOW_MAIN_MENU_TOP_BUTTON, &MainMenuUIManager::ShowMainMenuTopButton);
  Listen(this, Event::FORCE_TO_LOGIN, &MainMenuUIManager::OnForceToLogin);
  Listen(this, Event::TEACHING_UNLOCK_SHOW, &MainMenuUIManager::UnLockTutorial);
  Listen(this, Event::TIPS_BAR_END, &MainMenuUIManager::OnTeamLevelUnlock);
  Listen(this, Event::MENU_UI_CREATE_FINISHED, &MainMenuUIManager::StartTutorial);
  Listen(this, Event::LOCKHINT_SHOW, &MainMenuUIManager::ShowUnLockHintWindow);

  using Step = TeachingFuncID;
  const auto on_click = [this](Step step, void (MainMenuUIManager::*operation)()) {
    TeachingManager::RegisterTeachingFuncByID(step, {this, operation});
  };
  const auto on_begin = [this](Step step, void (MainMenuUIManager::*operation)()) {
    TeachingManager::RegisterTeachingBeginFuncByID(step, {this, operation});
  };
  // The first three steps call the same operations as the player's own buttons, with their sounds
  // and checks, so a change there changes the lesson too.
  on_click(Step::RETURN_MAIN_MENU, &MainMenuUIManager::OnClickReturnMain);
  on_click(Step::CLICK_SHOW_HINT_WINDOW, &MainMenuUIManager::ShowUnLockHintWindow);
  on_click(Step::CLICK_HIDE_HINT_WINDOW, &MainMenuUIManager::HideUnLockHintWindow);
  on_click(Step::SHOW_TIP_BAR, &MainMenuUIManager::OnTutorialShowTipBar);
  on_click(Step::FORCE_RUN_NEXT_TEACHING, &MainMenuUIManager::ForceTutorial);
  // These callbacks take no argument, so the preset is fixed as a template argument:
  // PRE_TEAM_SET_2 ends in SetDefaultTeam(2).
  on_begin(Step::PRE_TEAM_SET_0, &MainMenuUIManager::SetTeam<0>);
  on_begin(Step::PRE_TEAM_SET_1, &MainMenuUIManager::SetTeam<1>);
  on_begin(Step::PRE_TEAM_SET_2, &MainMenuUIManager::SetTeam<2>);
  on_begin(Step::PRE_TEAM_SET_3, &MainMenuUIManager::SetTeam<3>);
}

// The entry made by ShowUnLockHintWindow carries a callback into this object, so it has to leave
// the list together with it.
void MainMenuUIManager::OnDestroy() {
  if (m_objHintWindow) MenuManager::RemoveShowingMenu(m_objHintWindow->name);
}

void MainMenuUIManager::Start() {
  ShowBaseParts();
  LoadTeamNames();
  SetAccountInfo();
  GameDataSystem::InitInAllTeamState();
}

// The bar at the top lies over all screens, so it steps back for their small windows.
void MainMenuUIManager::Update() {
  const bool covered = MenuManager::GetShowingMenuCnt() > 0;
  // The exchange stores the new state and returns the old one, so the work below is done only on a
  // change. As m_bCovered begins as true, the first frame without a small window already counts as
  // a change and sends the mask away.
  if (std::exchange(m_bCovered, covered) == covered) return;
  for (const auto& part : {m_ObjPanelTop, m_ReturnButton}) part->GetComponent<UIPanel>()->SetAlpha(covered ? 0.4f : 1);
  dispatchEvent(covered ? Event::MAIN_MENU_TOP_MASK_SHOW : Event::MAIN_MENU_TOP_MASK_HIDE);
}

void MainMenuUIManager::ShowBaseParts() {
  m_ReturnButton->SetActive(false);
  CloseHintWindow();
  m_unlockHintUI->object().SetActive(false);
}

void MainMenuUIManager::MainMenuShow(GameEvent&) {
  LoadTeamNames();
  object().SetActive(true);
  ShowBaseParts();
  m_MainCharName->SetActive(true);
  SetAccountInfo();
  if (m_AnimationShiny) m_AnimationShiny->Play();
  // If the menus are still being made, MENU_UI_CREATE_FINISHED starts the tutorial instead.
  // ShowBaseParts has switched the return button off by now, which the delayed check in
  // StartTutorial relies on.
  if (MenuManager::instance && MenuManager::instance->instantiateFinished()) StartTutorial();
}

// The bar itself stays active here; only the plates and the hint window go, and the return button
// appears.
void MainMenuUIManager::MainMenuHide(GameEvent&) {
  if (m_AnimationShiny) m_AnimationShiny->Stop();
  m_MainCharName->SetActive(false);
  CloseHintWindow();
  m_ReturnButton->SetActive(true);
}

void MainMenuUIManager::OnForceToLogin(GameEvent&) { AppManager::BackToLoginStage(); }

// The number that comes with the end of the bar goes on unchanged to whoever unlocks the buttons.
void MainMenuUIManager::OnTeamLevelUnlock(GameEvent& evt) {
  dispatchEvent(Event::MAIN_BOTTOM_UNLOCK, {.iData = evt.iData});
}

// ---- Back

void MainMenuUIManager::ShowMainMenuTopButton(GameEvent& evt) {
  // bData says whether the parts are seen, bFlag whether the button for one screen back follows
  // too. Without bFlag that button keeps the state it had.
  m_ObjPanelTop->SetActive(evt.bData);
  m_ReturnButton->FindChild("Button - OnClickReturnMain")->SetActive(evt.bData);
  if (evt.bFlag) m_ReturnButton->FindChild("Button - OnClickReturn")->SetActive(evt.bData);  // there is no way back
}

void MainMenuUIManager::OnClickReturn() {
  MenuSoundManager::PlaySound("OPEN");
  // The order matters: first whether leaving is allowed, then whether a registered callback deals
  // with the tap, and only if none did, one popup back.
  if (GameUISystem::MayLeaveMenu() && !MenuManager::ExecuteMenuCallback()) MenuManager::instance->BackToLastPopupMenu();
}

void MainMenuUIManager::OnClickReturnMain() {
  MenuSoundManager::PlaySound("OPEN");
  if (!GameUISystem::MayLeaveMenu()) return;
  dispatchEvent(Event::CHAR_INFO_HIDE);
  MenuManager::instance->ReturnToMainMenu();
}

void MainMenuUIManager::ShowUnLockHintWindow() {
  MenuSoundManager::PlaySound("OPEN");
  m_objHintWindow->SetActive(true);
  // While this entry stands GetShowingMenuCnt is above zero, so Update dims the bar. It is removed
  // by the same name in CloseHintWindow; hiding the window alone would leave the bar dim.
  MenuManager::AddShowingMenu(m_objHintWindow->name, {this, &MainMenuUIManager::HideUnLockHintWindow});
}
void MainMenuUIManager::HideUnLockHintWindow() {
  MenuSoundManager::PlaySound("OPEN");
  CloseHintWindow();
}
// The silent way to close, also used where the window may not be open at all, as when the lobby
// appears or goes.
void MainMenuUIManager::CloseHintWindow() {
  m_objHintWindow->SetActive(false);
  MenuManager::RemoveShowingMenu(m_objHintWindow->name);
}

// ---- The account

void MainMenuUIManager::SetAccountInfo() {
  m_LabelFighterTeamLV->SetText(std::to_string(GameDataSystem::team_level()));
  // Kept as a member because OnLeaderIcon needs the team again once the picture has come. Without
  // a stage team the icon and the fight points stay as they were.
  nowTeam = Lookup(GameDataSystem::m_team_dict, TEAM_TYPE::STAGE_TEAM);
  if (nowTeam) {
    LoadLeaderIcon(nowTeam->main_sn_1);
    // The points are computed anew and written back into the team's record, so other readers of
    // that record see the fresh number too.
    nowTeam->fight_points = FightPoint::GetStageTeamFightPoints();
    m_LabelFightPoint->SetText(Number(nowTeam->fight_points));
  }
  m_LabelNickName->SetText(Markup::Harmless(GameGlobalVariables::account_username));
  m_VipRankLabel->SetText(std::to_string(GameDataSystem::vip()));
  m_unlockHintUI->object().SetActive(true);
  m_unlockHintUI->Refresh();
  SetForceIcon();
}

void MainMenuUIManager::LoadLeaderIcon(const std::string& sn) {
  const auto leader = GameDataSystem::GetMyChar(sn);
  // Frame and textures are cleared before loading, so the former leader's face isn't seen while
  // the new one is on its way.
  m_spriteBackFrame->object().SetActive(false);
  m_texLeaderIcon->SetTexture(nullptr);
  m_texLeaderShadow->SetTexture(nullptr);
  m_texLeaderIcon->Load(leader ? GameDataSystem::GetCharHeadTexName(leader->cid) + "_h" : kNobody,
                        {this, &MainMenuUIManager::OnLeaderIcon});
}

void MainMenuUIManager::OnLeaderIcon(Ref<UITexture> icon) {
  m_texLeaderShadow->SetTexture(icon->texture());
  // The leader is looked up again, as the team may have changed since the request. Without a team
  // the frame stays hidden.
  if (!nowTeam) return;
  if (const auto leader = GameDataSystem::GetMyChar(nowTeam->main_sn_1)) {
    m_spriteBackFrame->SetSprite("circle_frame_" + ListUITools::GetCharRankColor(leader->rank));
  }
  m_spriteBackFrame->object().SetActive(true);
}

void MainMenuUIManager::LoadTeamNames() {
  const auto team = Lookup(GameDataSystem::m_team_dict, TEAM_TYPE::STAGE_TEAM);
  if (!team) return;
  for (int i = 0; i < static_cast<int>(m_MemberNameArr.size()); ++i) {
    const auto& plate = m_MemberNameArr[i];
    if (!plate) continue;
    const auto hero = GameDataSystem::GetMyChar(team->GetCharSn(i));
    if (hero) plate->SetCharNameLabel(GameDataSystem::GetCharNameColorByCidAndRank(hero->cid, 0));
    // An empty seat has no hero and loses its plate; the text on it stays but isn't seen.
    plate->object().SetActive(hero != nullptr);
  }
}

// ---- The force

void MainMenuUIManager::SetForceIcon() {
  const auto& force = GameDataSystem::m_account_force;
  // A force record with id 0 counts as having no force.
  const bool is_member = force && force->force_id != 0;
  m_force_Icon->object().SetActive(is_member);
  if (!is_member) return;
  WidgetExtensionMethods::SetSpriteNameByID(m_force_Icon, "MainMenuAtlas_FORCE_ICON" + std::to_string(force->force_id));
  if (Time::real_now > m_TimeCDGetForceMission) {
    // Set before the answer is there, so a failed request has to wait as well. Asked at 1000, the
    // next question goes out only after 1600; the initial 0 lets the first one through.
    m_TimeCDGetForceMission = Time::real_now + kForceMissionPause;
    AppNetworkSystem::GetForceMissionRecords({this, &MainMenuUIManager::OnForceMissions});
  } else {
    OnForceMissions(nullptr, 0, "");  // what waited there may be done
  }
  // This question isn't held back by the pause above: while the record is absent, it goes out
  // whenever the account is shown to a first-ranked force that has fought.
  if (!GameDataSystem::m_force_battle_win_times_reward_record && force->force_rank == 1 && force->fight_times > 0) {
    AppNetworkSystem::GVG_CheckFightTimesReward();
  }
}

// Goes down a ladder and stops at the first thing to do: a dungeon that can be played, then the
// war's time, then a finished mission. Only when none applies is the mark of FORCE_MAIN cleared. A
// negative code skips war and missions, but the dungeon still counts, since it needs nothing from
// the answer.
void MainMenuUIManager::OnForceMissions(const Row<WWWResponse>&, int code, const std::string&) {
  const auto set = [](UIRedBallDef badge, int count) { UIRedBallManager::SetRedBallCount(badge, count); };
  if (GameDataSystem::IsOpen(TeachingDef::FORCE_JOIN)) {
    const bool has_key = GameDataSystem::GetAccountResource("force_stage_play_points") > 0;
    if (has_key && !GameDataSystem::IsForceDungeonDone()) return set(UIRedBallDef::FORCE_MAIN, 1);
    if (code >= 0 && !GameDataSystem::m_account_force_mission_records.empty()) {
      if (ForceWarUIManager::CallCheckForceWarTime() == 1) return dispatchEvent(Event::FORCE_REDBALL);
      if (ForceWarUIManager::CheckForceMission()) {
        dispatchEvent(Event::FORCE_REDBALL);
        return set(UIRedBallDef::FORCE_WAR, 1);
      }
    }
  }
  set(UIRedBallDef::FORCE_MAIN, 0);
}

// ---- The tutorial

// After a fight another screen may open first. Then the lesson waits until the player comes back.
void MainMenuUIManager::StartTutorial() {
  // The conditions are tested inside the callback, so they see the menu as it is 0.1 seconds
  // later, when another screen may have opened.
  CallLater(0.1f, Callback<>(this, [this] {
              if (m_ReturnButton->active()) return;
              // The server may have refused what would have ended the last one.
              const auto overlay = TeachingUI::instance;
              // A lesson whose overlay is hidden would still count as running, and Tutorial(false)
              // would then return at once.
              if (overlay && !overlay->shown()) TeachingManager::ForceEnd();
              Tutorial(false);
            }));
}

void MainMenuUIManager::Tutorial(bool force) {
  if (!force && TeachingManager::IsTutorialRunning()) return;
  // Must be asked after the test above; with force it may name the lesson that is running now, and
  // running that again would start it over.
  int next = TeachingManager::CheckNowShouldBeTeaching();
  if (force && next == TeachingManager::GetCurTeachingId()) return;  // the server refuses its end
  if (next == static_cast<int>(TeachingDef::DOWNLOAD_RESOURCE)) {
    const bool full = GameGlobalVariables::m_bSkipTutorial_FullPackage;
    if (!full) GameGlobalVariables::ShowSmallPackageTips = true;
    // The full package enters at step 3, the small one at step 1 and with its tips switched on.
    // This lesson never reaches OpeningOf.
    return TeachingManager::Run(next, full ? 3 : 1, true);
  }
  // First one has to know how to put it on.
  const bool wears = TeachingManager::IsTeached(TeachingDef::EQUIP);
  // The swap comes before OpeningOf, so the step or bar is the one that belongs to EQUIP.
  if (next == static_cast<int>(TeachingDef::EQUIP_STRENGTH) && !wears) next = static_cast<int>(TeachingDef::EQUIP);
  const auto opening = OpeningOf(next);
  if (opening.how == Opening::kRun) TeachingManager::Run(next, opening.step, true);
  if (opening.how == Opening::kBar) ShowTipBar(next);
}

void MainMenuUIManager::OnTutorialShowTipBar() {
  // Any other lesson that is due gets no bar from this step.
  const int next = TeachingManager::CheckNowShouldBeTeaching();
  if (next == static_cast<int>(TeachingDef::BULLIONS_DRAW)) ShowTipBar(next);
}

void MainMenuUIManager::UnLockTutorial(GameEvent&) {
  SoundManager::FadeInBGM();
  TeachingManager::GoOnAfterStage();
}

// Places that the lesson leaves go to who was there before, then to whoever else is in the house, the strongest first.
void MainMenuUIManager::SetDefaultTeam(int preset) {
  static constexpr auto kBell = "Char_QVMB0004", kKite = "Char_QVMC0101", kSpade = "Char_QVMB0003";
  static constexpr auto kDoor = "Char_QVMB0001", kNone = "";
  // One row for each preset, one column for each seat. The rows must be at least as long as Slots,
  // because the loop below runs over the slots and reads them without a check.
  static constexpr std::array<std::array<const char*, 5>, 4> kTeams{{{kBell, kNone, kNone, kNone, kNone},
                                                                     {kKite, kBell, kSpade, kNone, kNone},
                                                                     {kKite, kBell, kSpade, kNone, kNone},
                                                                     {kKite, kBell, kSpade, kDoor, kNone}}};
  t_account_team::Slots sns;
  for (std::size_t i = 0; i < sns.size(); ++i) {
    const auto hero = GameDataSystem::GetCharByCid(kTeams[preset][i]);
    // "0" marks a free seat. A hero the player doesn't own leaves one as well, to be filled
    // further down.
    sns[i] = hero ? hero->sn : "0";
  }
  GameDataSystem::SetupCurrentFightTeam(TEAM_TYPE::STAGE_TEAM);
  const auto team = GameDataSystem::m_curr_fight_team;
  // Without the lesson's first hero or a current team nothing is changed, saved or sent.
  if (sns[0] == "0" || !team) return;
  // A copy, as team_sns is replaced at the end.
  const auto before = team->team_sns;
  const auto sits = [](const t_account_team::Slots& places, const std::string& sn) {
    return std::ranges::find(places, sn) != places.end();
  };
  const auto was_there = [&](const std::string& sn) { return sn == "0" || sits(before, sn); };
  // If the lesson's heroes all sit in the team already, the player's order wins: wanted A, B, C
  // and found C, A, B, X, the team stays C, A, B, X.
  if (std::ranges::all_of(sns, was_there)) sns = before;  // as the player has placed them
  // Takes the first free seat unless the hero sits already. With A, B, C, 0, 0 and before B, X, 0,
  // 0, 0, B is passed over and X gets the fourth seat. A "0" is never seated, since it is found
  // among the places as long as one is free.
  const auto seat = [&](const std::string& sn) {
    const auto free = std::ranges::find(sns, "0");
    if (free != sns.end() && !sits(sns, sn)) *free = sn;
  };
  std::ranges::for_each(before, seat);
  // Sorted as a copy, so the warehouse list keeps its order. Heroes of equal strength stay in that
  // order too.
  auto heroes = *GameDataSystem::GetWareHouseChars_List();
  std::ranges::stable_sort(heroes, std::greater(), [](const auto& hero) { return hero->fight_points; });
  for (const auto& hero : heroes) seat(hero->sn);
  team->ResetTeamSns(sns);
  GameDataSystem::SaveTeam();
  GameDataSystem::SetupCurrentFightTeam(TEAM_TYPE::STAGE_TEAM);
  // The call names only the kind of team and no seats, so the new ones have to be in place before
  // it.
  AppNetworkSystem::AccountTeam(TEAM_TYPE::STAGE_TEAM);
}
