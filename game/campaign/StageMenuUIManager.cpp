/*
 * Runs the menu of one chapter: its list of stages, the panel of a chosen stage, and the way from
 * there towards a fight. Chapter, rank and m_iSelectStage are the shared state that the handlers,
 * the requests and their responses read. The show events set the chapter and refresh the list;
 * when the grid has laid out its cells, OnStageReposition slides them in or opens the stage that
 * was asked for. OpenStage moves the cells away and keeps their places for CloseStage. While such
 * a routine moves things, Lock holds back taps, and a close waits until the opening is done.
 */
#include "game/campaign/StageMenuUIManager.h"

#include "engine/ui/UITapArea.h"
#include "engine/ui/UITweener.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/campaign/ChapterRewardUnit.h"
#include "game/campaign/Chapters.h"
#include "game/campaign/GameEventDef_campaign.h"
#include "game/campaign/StagePlayQuicklyUIManager.h"
#include "game/campaign/StageRewardUIManager.h"
#include "game/cards/UIRedBall.h"
#include "game/data/FightPoint.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/data/TwoDigits.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_campaign.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/net/AppNetworkSystem_modes.h"
#include "game/rewards/RewardUIManager.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/teams/GameEventDef_teams.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "game/ui/ReadyButton.h"

REGISTER(StageMenuUIManager)

namespace {

constexpr float kMoveTime = 0.2f;  // in seconds
constexpr float kAway = 1500;      // to where nobody sees a cell
constexpr float kPanelOpen = 720;
constexpr float kTabWidth = 178;

// Where each chapter plays, on both sides of the map.
constexpr std::array kPlaces{"bg_ferry",      "bg_ferry",      "bg_cloud_stairs", "bg_cloud_stairs", "bg_salt_mirror",
                             "bg_bellwinter", "bg_plumb_city", "bg_plumb_city",   "bg_blank_leaf",   "bg_blank_leaf"};

void Glide(SceneObject& object, float x) {
  const Vec3 place = object.localPosition();
  TweenPosition::Begin(object, kMoveTime, {x, place.y, place.z});
}

}  // namespace

// ---- Coming and going

void StageMenuUIManager::Awake() {
  Listen(this, Event::STAGE_MENU_SHOW, &StageMenuUIManager::OnStageMenuShow);
  Listen(this, Event::FIGHT_PREPARE_SHOW, &StageMenuUIManager::OnFightPrepareShow);
  Listen(this, Event::STAGE_MENU_HIDE, &StageMenuUIManager::OnStageMenuHide);
  for (int i = 0; i < 4; ++i) {
    // Lessons 1201 to 1204 enter the grid's cells 0 to 3. The index is captured by value, as the
    // loop variable is gone when the lesson runs.
    TeachingManager::RegisterTeachingFuncByID(1201 + i, {this, [this, i] { StartRoutine(EnterForLesson(i)); }});
  }
  for (int id = 1205; id <= 1210; ++id) {
    TeachingManager::RegisterTeachingFuncByID(id, {this, &StageMenuUIManager::OnClick_EnterFight});
  }
  TeachingManager::RegisterTeachingFuncByID(1326, {this, &StageMenuUIManager::OnClick_ConfirmStageStarReward});
  TeachingManager::RegisterTeachingFuncByID(5002, {this, &StageMenuUIManager::OnTeachingSkip});
  // The grid sorts by name, and a hyphen comes before a letter, so the cells called "Stage-" and a
  // number stand before this one and the bonus is last. OnStageReposition counts on that.
  m_bonusObj->name = "StageAward";
  m_bonusObj->AttachTo(&m_grid->object());
  m_grid->m_sorted = true;
  m_playQuickly->callbackRefresh.Add({this, &StageMenuUIManager::OnRefreshStage});
  m_grid->AddRepositionListener({this, &StageMenuUIManager::OnStageReposition});
}

void StageMenuUIManager::Start() { object().SetActive(false); }

// A tap may come while the cells still fly in.
Routine StageMenuUIManager::EnterForLesson(int index) {
  while (m_bLock) co_await NextFrame();
  OnClickEnterStage(m_grid->cells().at(index)->GetComponent<StageUnit>());
}

void StageMenuUIManager::OnTeachingSkip() {
  // Both ids are read and set to 0 before Run is entered, so a skip uses them once and nothing is
  // cleared behind Run's back.
  const int lesson = std::exchange(TeachingManager::m_iNextIdForSkip, 0);
  TeachingManager::Run(lesson, std::exchange(TeachingManager::m_iNextSubIdForSkip, 0), false);
}

void StageMenuUIManager::OnStageMenuShow(GameEvent& evt) {
  m_NoTurnToList = false;
  // Has to be set before the grid lays out its cells: OnStageReposition reads it once and clears
  // it.
  m_bPlayAniMoveIn = true;
  m_iPrepareFightStage = 0;
  ResetFightPrepare();
  SetChapter(evt.id, evt.iData);
  ShowMenu();
  MenuManager::AddToPopupMenuList(&object());
  TeachingManager::GoOnAfterStage();
}

void StageMenuUIManager::OnFightPrepareShow(GameEvent& evt) {
  m_NoTurnToList = true;
  m_bPlayAniMoveIn = false;
  ResetFightPrepare();
  // iDataArray holds chapter, stage and rank, in this order. The stage can open only when the
  // cells have their places, so its number waits here for OnStageReposition.
  m_iPrepareFightStage = evt.iDataArray[1];
  SetChapter(evt.iDataArray[0], evt.iDataArray[2]);
  ShowMenu();
  MenuManager::AddToPopupMenuList(&object());
  TeachingManager::GoOnAfterStage();
}

void StageMenuUIManager::ShowMenu() {
  object().SetActive(true);
  Lock(false);
  m_playQuickly->Refresh_Team();
  OnRefreshStage();
  if (m_select_fightPrepare_stage) LetBackCloseStage();
}

void StageMenuUIManager::LetBackCloseStage() {
  // With m_NoTurnToList set, back isn't redirected to closing the panel, and CloseStage then
  // leaves the callback alone too.
  if (m_NoTurnToList) return;
  MenuManager::RegisterBackCallback(this, {this, &StageMenuUIManager::OnClick_CloseStageFightPrepare});
}

// An open stage stays open for whoever comes back from another screen.
void StageMenuUIManager::HideMenu() {
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET, {.bFlag = false});
  if (!m_select_fightPrepare_stage) ResetFightPrepare();
  for (const auto& window : {m_allStarCondition, m_resetWindow}) window->SetActive(false);
  object().SetActive(false);
}

void StageMenuUIManager::OnStageMenuHide(GameEvent&) { HideMenu(); }

void StageMenuUIManager::Lock(bool lock) {
  m_bLock = lock;
  m_lockStageTouch->SetActive(lock);
}

// ---- The chapter

void StageMenuUIManager::SetChapter(int chapter, int rank) {
  m_iChapter = chapter;
  m_iRank = std::max(rank, 1);
  m_iStage_cnt = 0;
  if (const auto data = GameDataSystem::GetChapterData(chapter)) {
    m_labelChapter->SetText(data->chapter_name);
    m_iStage_cnt = data->stage_cnt;
    m_iRank_cnt = data->ranks_cnt;
  }
  // Chapters 1 and 101 share the first picture. 103 leaves 3 and so index 2, and a remainder above
  // 10 stays with the last picture.
  const int place = std::clamp(chapter % 100, 1, static_cast<int>(kPlaces.size())) - 1;
  object().FindChild("Texture - Background")->GetComponent<UITexture>()->Load(kPlaces[place]);
  SetStageRank(m_iRank_cnt);
  ShowArrows();
}

// The tabs stand from the right, the hardest first.
void StageMenuUIManager::SetStageRank(int ranks) {
  if (ranks < 1 || ranks > 3) LogWarning("Not define chapter rank tab !!");
  m_nodeTabs->SetActive(KindOf(m_iChapter) != ChapterKind::Back);
  for (int i = 0; i < 3; ++i) {
    SceneObject& tab = tabs[i]->object();
    tab.SetActive(i < ranks);
    const Vec3 place = tab.localPosition();
    // With three ranks the tabs stand at -248, -70 and 108, with two at -70 and 108; the frame
    // below is then 560 or 382 wide.
    tab.SetLocalPosition({108 - kTabWidth * static_cast<float>(ranks - 1 - i), place.y, place.z});
  }
  m_spriteTabFrame->SetWidth(kTabWidth * static_cast<float>(ranks) + 26);
}

void StageMenuUIManager::SetRank(int rank) {
  m_iRank = rank;
  MenuSoundManager::PlaySound("CLICK_PAGE");
  OnRefreshStage();
}

void StageMenuUIManager::OnClick_StageLevel(Ref<SwitchTabUI> tab) {
  const auto found = std::ranges::find(tabs, tab);
  if (found != tabs.end()) SetRank(static_cast<int>(found - tabs.begin()) + 1);
}

void StageMenuUIManager::OnClickRank() { SetRank(m_iRank < m_iRank_cnt ? m_iRank + 1 : 1); }

// Back chapters count from 101, the others from 1, so neither side steps below its own first
// chapter.
static bool HasChapterBefore(int chapter) { return chapter > (KindOf(chapter) == ChapterKind::Back ? 101 : 1); }
// The next chapter counts only if it exists and the account has a log for its first stage at rank
// 1.
static bool HasChapterAfter(int chapter) {
  return GameDataSystem::GetChapterData(chapter + 1) && GameDataSystem::GetAccountStageLog(chapter + 1, 1, 1);
}

// Only those that lead somewhere.
void StageMenuUIManager::ShowArrows() {
  m_btnPrevChapter->SetActive(HasChapterBefore(m_iChapter));
  m_btnNextChapter->SetActive(HasChapterAfter(m_iChapter));
}

void StageMenuUIManager::OnClickPrevChapter() {
  if (HasChapterBefore(m_iChapter)) ChangeChapter(m_iChapter - 1);
}

void StageMenuUIManager::OnClickNextChapter() {
  if (!HasChapterAfter(m_iChapter)) return;
  const int chapter = m_iChapter + 1;
  const auto data = GameDataSystem::GetChapterData(chapter);
  // HasChapterAfter has made sure that there is data to read. A team below the needed level stays
  // where it is and is told the level.
  if (GameDataSystem::team_level() >= data->team_level) return ChangeChapter(chapter);
  ShowMessageBox(StringTable::GetStringByKey("UI_GO_TO_NEXT_STAGE_LOCK_HINT", data->team_level));
}

void StageMenuUIManager::ChangeChapter(int chapter) {
  const int rank = Chapters::HighestRank(chapter);
  ResetFightPrepare();
  SetChapter(chapter, rank);
  SetRank(rank);
}

// ---- The list

void StageMenuUIManager::OnRefreshStage() {
  for (int rank = 1; rank <= 3; ++rank) {
    bool can_receive = false;
    GameDataSystem::CheckChapterRewardState(m_iChapter, rank, can_receive);
    const int first = static_cast<int>(UIRedBallDef::CHAPTER_REWARD_EASY);
    // The three red balls have to follow one another in the enum: rank 3 is CHAPTER_REWARD_EASY
    // plus 2.
    UIRedBallManager::SetRedBallCount(static_cast<UIRedBallDef>(first + rank - 1), can_receive);
    tabs[rank - 1]->Select(rank == m_iRank);
  }
  auto cells = m_grid->object().GetComponentsInChildren<StageUnit>();
  int stars = 0;
  for (int stage = 1; stage <= m_iStage_cnt; ++stage) {
    // Cells are made when a chapter needs more than there are, and kept for the next one. Stage 1
    // is cell 0.
    if (stage > std::ssize(cells)) {
      cells.push_back(Copy(m_grid->m_template, &m_grid->object())->GetComponent<StageUnit>());
    }
    const auto& cell = cells[stage - 1];
    // The grid sorts by this name, so the stage has two digits: Stage-3_09_1 comes before
    // Stage-3_10_1.
    cell->object().name = "Stage-" + Join("_", m_iChapter, TwoDigits(stage), m_iRank);
    cell->object().SetActive(true);
    cell->Refresh(m_iChapter, stage, m_iRank);
    if (const auto log = GameDataSystem::GetAccountStageLog(m_iChapter, stage, m_iRank)) stars += log->stage_star;
  }
  for (int i = m_iStage_cnt; i < std::ssize(cells); ++i) cells[i]->object().SetActive(false);
  SetBonusDetail(stars, m_iStage_cnt * 3);
  // With a stage open the other cells stand far outside on purpose, and a new layout would bring
  // them back, so only the panel's part is refreshed.
  m_select_fightPrepare_stage ? m_playQuickly->Refresh_Stage() : m_grid->RepositionLater();
}

void StageMenuUIManager::SetBonusDetail(int stars, int all_stars) {
  const auto part = [this](const char* name) { return m_bonusObj->FindChild(name); };
  // A row in the account means that the reward was taken. Otherwise it needs three stars from each
  // stage, 36 in a chapter of twelve.
  const bool taken = GameDataSystem::GetAccountChapterReward(m_iChapter, m_iRank) != nullptr;
  const bool can_receive = !taken && stars >= all_stars;
  if (const auto reward = GameDataSystem::GetChapterRewardData(m_iChapter, m_iRank)) {
    if (!reward->reward_icon.empty()) part("Texture - Icon")->GetComponent<UITexture>()->Load(reward->reward_icon);
  }
  part("Label - StarCount")->GetComponent<UILabel>()->SetText(Join("/", stars, all_stars));
  part("Animation - Shine")->SetActive(can_receive);
  const auto label = part("UILabel - GetAwardMSG")->GetComponent<UILabel>();
  label->SetText(LanguageStringTable::GetText(taken ? "STAGEMENU_32_REWARD_TAKEN" : "STAGEMENU_33_REWARD_TAKE"));
  const auto button = part("Button - GetAwardItem");
  button->GetComponent<UITapArea>()->SetEnabled(can_receive);
  ShowReady(button->GetComponent<UISprite>(), label, can_receive);
}

void StageMenuUIManager::OnStageReposition() {
  // Each wish is cleared as it is met, so later layouts, after a refresh or a closed stage, leave
  // the cells where the grid has put them.
  if (std::exchange(m_bPlayAniMoveIn, false)) {
    StartRoutine(MoveIn());
  } else if (const int stage = std::exchange(m_iPrepareFightStage, 0); stage > 0) {
    const auto cells = m_grid->cells();
    // With eight stages and the bonus there are nine cells, so 8 still passes and 9, which would
    // be the bonus, doesn't.
    if (stage < std::ssize(cells)) OnClickEnterStage(cells[stage - 1]->GetComponent<StageUnit>());
  }
}

// One after the other slides to its place.
Routine StageMenuUIManager::MoveIn() {
  Lock(true);
  const auto cells = m_grid->cells();
  std::vector<Vec3> places;
  for (const auto& cell : cells) {
    places.push_back(cell->localPosition());
    cell->SetLocalPosition(places.back() + Vec3(kAway, 0, 0));
  }
  for (std::size_t i = 0; i < cells.size(); ++i) {
    if (!cells[i]) continue;
    Glide(*cells[i], places[i].x);
    MenuSoundManager::PlaySound("STAGE");
    // Half a glide lies between two starts, so a cell sets off when the one before is halfway. The
    // wait after the loop lets the last one arrive before the lock opens: five cells take 0.6
    // seconds.
    co_await Seconds(kMoveTime / 2);
  }
  co_await Seconds(kMoveTime / 2);
  Lock(false);
  dispatchEvent(Event::TEACHING_UNLOCK);
}

// ---- One stage

void StageMenuUIManager::OnClickEnterStage(Ref<StageUnit> cell) {
  const bool second_tap = m_select_fightPrepare_stage && UIEvents::Rest() < 1;  // it was meant to open the stage
  if (m_bLock || !cell || second_tap) return;
  MenuSoundManager::PlaySound("OPEN");
  m_iSelectStage = cell->m_iStageId;
  if (m_select_fightPrepare_stage) return OnClick_CloseStageFightPrepare();
  // ShowStageDetail reads this row without a check of its own, so an unknown stage has to end
  // here, before the panel opens.
  if (!GameDataSystem::GetStageData(m_iChapter, m_iSelectStage, m_iRank)) return;
  m_select_fightPrepare_stage = cell;
  ShowStageDetail();
  StartRoutine(OpenStage());
  LetBackCloseStage();
}

void StageMenuUIManager::ShowStageDetail() {
  const auto row = GameDataSystem::GetStageData(m_iChapter, m_iSelectStage, m_iRank);
  m_stageReward->Refresh(m_iChapter, m_iSelectStage, m_iRank);
  m_playQuickly->Refresh(m_iChapter, m_iSelectStage, m_iRank);
  std::string conditions;
  int number = 0;
  for (const auto& condition : row->condition_data) {
    // Empty entries are passed over and don't count: with the second of three missing, the others
    // are numbered 1 and 2.
    if (!condition) continue;
    if (number++ > 0) conditions += "\n\n";
    conditions += std::to_string(number) + ". " + GameDataSystem::FormatStageConditionDesc(*condition);
  }
  labelStageCondition->SetText(conditions);
  labelSuggestPoint->SetText(LanguageStringTable::GetText("STAGEMENU_09_SUGGEST_BATTLEPOWER", row->fight_points));
  m_labelCostAp->SetText(std::to_string(row->cost_ap));
  const auto log = GameDataSystem::GetAccountStageLog(m_iChapter, m_iSelectStage, m_iRank);
  const bool has_all_stars = log && log->stage_star >= 3;
  // These slots go by index, and those beyond the conditions get null. Their toggles switch
  // together and only with all three stars, since just the number of stars is looked at.
  for (std::size_t i = 0; i < uiStageCondition.size(); ++i) {
    uiStageCondition[i].SetConditionData(i < row->condition_data.size() ? row->condition_data[i] : nullptr);
    uiStageCondition[i].toggle->SetActive(has_all_stars);
  }
  // The calls for the full star reward take the rank before the stage, unlike GetStageData.
  const bool has_reward = GameDataSystem::GetStageFullStarReward(m_iChapter, m_iRank, m_iSelectStage) != nullptr;
  m_btnFullStarReward->SetActive(has_reward && log && log->confirm_fullstar_reward == 0);
  m_btnFullStarReward->GetComponent<UITapArea>()->SetEnabled(has_all_stars);
}

Routine StageMenuUIManager::OpenStage() {
  Lock(true);
  // A wish to close that was left from an earlier lock must not shut this stage.
  m_closeSoon = false;
  for (const auto& hidden : {m_nodeTabs, m_btnPrevChapter, m_btnNextChapter}) hidden->SetActive(false);
  const auto cells = m_grid->cells();
  const float from = m_select_fightPrepare_stage->object().localPosition().x;
  m_places.clear();
  for (const auto& cell : cells) {
    const float x = cell->localPosition().x;
    m_places.push_back(cell->localPosition());
    const bool chosen = cell.get() == &m_select_fightPrepare_stage->object();
    // The chosen cell takes the first place, the others leave to their own side. With cells at 0,
    // 300 and 600 and the middle one chosen, they go to -1500, 0 and 2100. The first place is
    // known in the first round already, as it is pushed just before.
    Glide(*cell, chosen ? m_places.front().x : x > from ? x + kAway : x - kAway);
  }
  m_nodeFightPrepare->SetActive(true);
  const Vec3 place = m_nodeFightPrepare->localPosition();
  m_nodeFightPrepare->SetLocalPosition({kPanelOpen + kAway, place.y, place.z});
  Glide(*m_nodeFightPrepare, kPanelOpen);
  co_await Seconds(kMoveTime);
  Lock(false);
  if (m_closeSoon) OnClick_CloseStageFightPrepare();
}

void StageMenuUIManager::OnClick_CloseStageFightPrepare() {
  m_allStarCondition->SetActive(false);
  // A running move isn't broken off. A close that comes during the opening is only noted, and
  // OpenStage carries it out at its end.
  if (m_bLock) {
    m_closeSoon = true;
  } else if (m_select_fightPrepare_stage) {
    StartRoutine(CloseStage());
  }
}

Routine StageMenuUIManager::CloseStage() {
  Lock(true);
  m_select_fightPrepare_stage = nullptr;
  if (!m_NoTurnToList) MenuManager::RegisterBackCallback(nullptr, {});
  const auto cells = m_grid->cells();
  // OpenStage noted the places in the order of the cells, and the lower of the two counts guards
  // against a list that has changed since.
  for (std::size_t i = 0; i < std::min(cells.size(), m_places.size()); ++i) Glide(*cells[i], m_places[i].x);
  Glide(*m_nodeFightPrepare, kPanelOpen + kAway);
  co_await Seconds(kMoveTime);
  ResetFightPrepare();
  Lock(false);
}

void StageMenuUIManager::ResetFightPrepare() {
  m_select_fightPrepare_stage = nullptr;
  m_nodeFightPrepare->SetActive(false);
  m_nodeTabs->SetActive(KindOf(m_iChapter) != ChapterKind::Back);
  ShowArrows();
  for (const auto& cell : m_grid->cells()) {
    // A tween still running would go on pulling the cell to its old target after the grid has
    // placed it.
    if (const auto tween = cell->GetComponent<TweenPosition>()) tween->Stop();
  }
  m_grid->RepositionLater();
}

// ---- Into the fight

void StageMenuUIManager::OnClick_EnterFight() {
  MenuSoundManager::PlaySound("OPEN");
  ReadyToPlayStage();
}

// Asks one thing after another and stops at the first that fails, with its own message or window.
// The row is checked first, because the stamina cost and the limit of fight points are read from
// it. Only when all has passed does the choice of a friend open; the fight itself isn't started
// here.
void StageMenuUIManager::ReadyToPlayStage() {
  using namespace GameDataSystem;
  const auto row = GetStageData(m_iChapter, m_iSelectStage, m_iRank);
  const std::vector stage{m_iChapter, m_iSelectStage, m_iRank};
  if (!row) return ShowMessageBox(StringTable::GetStringByKey("STAGE_UNAVAILABLE"));
  if (game_ap() < row->cost_ap) return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_AP});
  if (GetCanStagePlayTimes(m_iChapter, m_iSelectStage, m_iRank) < 1) {
    return dispatchEvent(Event::VIP_BUY_RESET_STAGE,
                         {.iDataArray = stage, .btn_yes_callback = {this, &StageMenuUIManager::OnRefreshStage}});
  }
  if (!CheckFightPointLimitPass(FPLimitType::Stage, row->fight_points_limit, FightPoint::GetStageTeamFightPoints())) {
    return ShowMessageBox(StringTable::GetStringByKey("STAGE_CANT_PLAY_BY_LIMIT"));
  }
  if (!IsAvailableStage(m_iChapter, m_iSelectStage, m_iRank)) {
    return ShowMessageBox(StringTable::GetStringByKey("STAGE_UNAVAILABLE"));
  }
  if (CheckWarehouseEquipCntMax()) return dispatchEvent(Event::SALESMAN_WAREHOUSE_EQUIP, {.bData = true});
  dispatchEvent(Event::CHOOSE_FRIEND_UI_SHOW, {.iDataArray = stage});
}

void StageMenuUIManager::OnClick_TeamEdit() {
  // Taken off before another screen opens, or back could still call the close of this panel from
  // there.
  MenuManager::RegisterBackCallback(nullptr, {});
  MenuSoundManager::PlaySound("OPEN");
  HideMenu();
  dispatchEvent(Event::TEAM_MENU_SHOW, {.iData = 0});
}

void StageMenuUIManager::OnClick_ShowAllStarCondition() { m_allStarCondition->SetActive(true); }
void StageMenuUIManager::OnClick_HideAllStarCondition() { m_allStarCondition->SetActive(false); }

// ---- Rewards

void StageMenuUIManager::ShowItemHintWindow() {
  m_chapterReward->object().SetActive(true);
  m_chapterReward->Refresh(GameDataSystem::GetChapterRewardData(m_iChapter, m_iRank));
}
void StageMenuUIManager::HideItemHintWindow() { m_chapterReward->object().SetActive(false); }

void StageMenuUIManager::OnClick_ConfirmStageStarReward() {
  AppNetworkSystem::ConfirmChapterReward(m_iChapter, m_iRank, {this, &StageMenuUIManager::Response_ChapterReward});
}

void StageMenuUIManager::Response_ChapterReward(const Row<WWWResponse>&, int code, const std::string&) {
  // A code below 1 is a failure: no gift is shown and the list stays as it is.
  if (code < 1) return;
  ShowChapterGift(m_iChapter, m_iRank);
  OnRefreshStage();
}

void StageMenuUIManager::ShowChapterGift(int chapter, int rank) {
  const auto gift = GameDataSystem::GetChapterRewardData(chapter, rank);
  RewardUIManager::ShowGift(gift ? gift->reward_resource_type : 0, gift ? gift->reward_resource_item_id : 0);
}

void StageMenuUIManager::OnClick_ConfirmFullStarReward(Ref<StageUnit> cell) {
  // Without a cell the open stage is meant. The number is kept for the response, because
  // m_iSelectStage may have changed by the time it comes.
  m_iRewardStage = cell ? cell->m_iStageId : m_iSelectStage;
  AppNetworkSystem::ConfirmStageFullStarReward(m_iChapter, m_iRank, m_iRewardStage,
                                               {this, &StageMenuUIManager::Response_FullStarReward});
}

void StageMenuUIManager::Response_FullStarReward(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 1) return;
  const auto reward = GameDataSystem::GetStageFullStarReward(m_iChapter, m_iRank, m_iRewardStage);
  RewardUIManager::ShowGift(reward ? reward->reward_type : 0, reward ? reward->reward_item_id : 0);
  OnRefreshStage();
  // Whether the full star button is shown is decided in ShowStageDetail, so the open panel has to
  // be filled anew from the changed log.
  if (m_select_fightPrepare_stage) ShowStageDetail();
}

// ---- More plays of a challenge stage

void StageMenuUIManager::OnClickResetChallengeStage(Ref<StageUnit> cell) {
  if (!cell || KindOf(m_iChapter) == ChapterKind::Front) return;
  // The confirm button gets no cell and sends this stage.
  m_iSelectStage = cell->m_iStageId;
  const int resets = GameDataSystem::GetStageResetCount(m_iChapter, m_iSelectStage, m_iRank);
  const int type = VIP_TYPE::MAIN_STAGE_RESET;
  const int left = GameDataSystem::GetVipUnlockMaxCnt(GameDataSystem::vip(), type) - resets;
  // The price is that of the next reset: after one of three, it is the price of the second, and
  // two are left.
  m_resetCost->SetText(Number(GameDataSystem::GetVipUnlockCostByCount(type, resets + 1)));
  m_resetCount->SetText(std::to_string(left));
  m_resetWindow->SetActive(true);
}

void StageMenuUIManager::OnClickConfirmResetChallengeSatge() {
  AppNetworkSystem::MarketResetChallengeStage(m_iChapter, m_iSelectStage, m_iRank,
                                              {this, &StageMenuUIManager::Response_ResetChallengeStage});
}

void StageMenuUIManager::Response_ResetChallengeStage(const Row<WWWResponse>&, int code, const std::string&) {
  // On failure the window stays open, so the player can confirm once more or cancel.
  if (code < 1) return LogWarning("--- Reset Challenge Satge Error ... ---");
  m_resetWindow->SetActive(false);
  OnRefreshStage();
}

void StageMenuUIManager::OnClickCancleResetChallengeSatge() { m_resetWindow->SetActive(false); }
