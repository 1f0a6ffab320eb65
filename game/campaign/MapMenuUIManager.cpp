#include "game/campaign/MapMenuUIManager.h"

#include "engine/formats/Text.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/StringUtility.h"
#include "game/app/Theme.h"
#include "game/campaign/Chapters.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_modes.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(MapMenuUIManager)

using Chapters::IsChallenge;

namespace {

constexpr int kBackOfTheMap = 126;  // the lesson that opens it
const Vec3 kPin{-62, 28, 0};        // beside a chapter: its lord stands above it

// Where the player has left each map, for as long as the program runs.
std::map<int, Vec2> scroll_places;

Colour RankColour(int rank) {
  constexpr Colour kColours[] = {Theme::kGood, Theme::kRiver, Theme::kBad};
  return rank < 1 || rank > 3 ? Colour(0, 0, 0, 1) : kColours[rank - 1];
}

bool MayOpen(const Row<ChapterData>& chapter) {
  if (chapter && chapter->flag == 0) return true;
  ShowMessageBox(LanguageStringTable::GetText("EVENTSTAGE_25_STAGE_UNAVAILABLE"));
  return false;
}

}  // namespace

// ---- Coming and going

void MapMenuUIManager::Awake() {
  Listen(this, Event::MAP_MENU_SHOW, [this](GameEvent& evt) {
    Map_State = evt.iData ? static_cast<Maps>(evt.iData) : Main_Map;
    m_bFightCallback = false;
    ShowMenu();
  });
  Listen(this, Event::CHAPTER_LORD_MENU_SHOW, [this](GameEvent& evt) {
    m_iCallbackStage = evt.id;
    m_bFightCallback = evt.bData;
    ShowMenu();
  });
  for (const auto& town : object().GetComponentsInChildren<MapUnit>()) m_towns[town->GetChapterID()] = town;

  const auto opens = [this](TeachingFuncID step, int chapter) {
    TeachingManager::RegisterTeachingFuncByID(step, {this, [this, chapter] { OnClickMapChapter(m_towns[chapter]); }});
  };
  opens(TeachingFuncID::OPEN_MAP_CHAPTER, 1);
  opens(TeachingFuncID::OPEN_MAP_CHAPTER_2, 2);
  opens(TeachingFuncID::CLICK_CHALLENGE_MAP, 101);
  TeachingManager::RegisterTeachingFuncByID(TeachingFuncID::OPEN_CHALLENGE_MAP,
                                            {this, &MapMenuUIManager::OnClick_SelectChallengeMap});
}

void MapMenuUIManager::Start() {
  EndSwitch();
  object().SetActive(false);
}

void MapMenuUIManager::ShowMenu() {
  for (const auto& window : {m_objHintWindow, m_objRuleWindow, m_nodeTeamWindow}) window->SetActive(false);
  m_objLordData->object().SetActive(false);
  m_DungeonData->object().SetActive(false);
  object().SetActive(true);
  m_shown = true;
  if (!MenuManager::CheckAnchorInMenuList(&object())) MenuManager::AddToPopupMenuList(&object());
  SelectDisplayMap();
  MenuSoundManager::PlaySound("MAP_CLOUD");
  AppNetworkSystem::GetChapterLordsData({this, &MapMenuUIManager::GetLordsDataCallBack});
}

void MapMenuUIManager::GetLordsDataCallBack(const Row<WWWResponse>&, int err_code, const std::string&) {
  if (err_code < 0 || !object().active()) return;
  MenuSoundManager::PlaySound("CLICK_PAGE");
  LoadMapData();
  RefreshLordData();
  const int ended = Map_State == Main_Map ? std::exchange(GameDataSystem::own::m_ended_chapter, 0) : 0;
  if (ended != 0) EndChapter(ended);
}

void MapMenuUIManager::HideMenu() {
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET, {.bFlag = false});
  object().SetActive(false);
}

void MapMenuUIManager::OnDisable() {
  RecordScrollValue();
  EndSwitch();
}

void MapMenuUIManager::HideItem(Ref<SceneObject> part) {
  while (part && part->parent() != &object()) part = part->parent();
  if (part) part->SetActive(false);
}

void MapMenuUIManager::OnClickShowRuleWindow() {
  m_objRuleWindow->SetActive(true);
  MenuSoundManager::PlaySound("OPEN");
}

// ---- From one map to another

void MapMenuUIManager::OnClick_SelectChallengeMap() { SwitchTo(Challenge_Map); }

void MapMenuUIManager::SwitchTo(Maps map) {
  if (Map_State == map) return;
  MenuSoundManager::PlaySound(map == Main_Map ? "UI_adventure_mode" : "UI_Challenge_mode");
  RecordScrollValue();
  Map_State = map;
  StartRoutine(PlaySwitchAnim());
}

Routine MapMenuUIManager::PlaySwitchAnim() {
  m_switching.Take();
  m_animSwitchToNormal->SetActive(Map_State == Main_Map);
  m_animSwitchToChallenge->SetActive(Map_State != Main_Map);
  m_spriteSwitchMask->SetActive(true);
  co_await Seconds(1.5f);
  SelectDisplayMap();
  RefreshLordData();
  MenuSoundManager::PlaySound("CLICK_PAGE");
  co_await Seconds(2);
  EndSwitch();
}

void MapMenuUIManager::EndSwitch() {
  for (const auto& part : {m_animSwitchToNormal, m_animSwitchToChallenge, m_spriteSwitchMask}) part->SetActive(false);
  m_switching.Release();
}

void MapMenuUIManager::SelectDisplayMap() {
  m_objMainMap->SetActive(Map_State == Main_Map);
  m_objChallengeMap->SetActive(Map_State != Main_Map);
  ChallengesTownAnchor->SetActive(Map_State == Challenge_Map);
  DungeonTownAnchor->SetActive(Map_State == Dungeon_Map);
  m_labelTitle->SetText(LanguageStringTable::GetText(Map_State == Dungeon_Map ? "CAP_LONG_CELLAR" : "CAP_THE_LAND"));
  LoadMapData();
  m_MapScrollView->SetAmount(PlaceToShow());
  if (Map_State == Dungeon_Map) AskForProgress();
}

Vec2 MapMenuUIManager::PlaceToShow() const {
  if (Map_State == Dungeon_Map) return Vec2(0.5f);  // its doors stand close enough for any screen
  if (const auto left = scroll_places.find(Map_State); left != scroll_places.end()) return left->second;
  if (Map_State != Main_Map || !m_pin->activeSelf()) return Vec2(0);
  return {m_pin->localPosition().x / 1280 + 0.5f, 0};  // the newest chapter is as far across the screen as on the map
}

void MapMenuUIManager::RecordScrollValue() const {
  const bool scrolls = m_MapScrollView->bounds().width > m_MapScrollView->panel()->width() + 1;
  if (m_shown && scrolls && Map_State != Dungeon_Map) scroll_places[Map_State] = m_MapScrollView->amount();
}

// ---- Chapters

void MapMenuUIManager::LoadMapData() {
  const int level = GameDataSystem::team_level();
  m_stage_log_list.clear();
  std::map<int, int> stars;  // of all ranks; whoever is in it is reached
  for (const auto& [key, log] : GameDataSystem::m_dict_account_stage_logs) {
    const int id = log->chapter_id;
    const auto chapter = GameDataSystem::GetChapterData(id);
    if (!chapter) continue;
    stars[id] += log->stage_star;
    if (id < 100 && log->win_times == 0 && level >= chapter->team_level) {
      m_stage_log_list.insert(Join("-", id, log->rank_id));
    }
  }

  Ref<MapUnit> newest;
  for (const auto& [id, town] : m_towns) {
    const auto chapter = GameDataSystem::GetChapterData(id);
    const bool reached = stars.contains(id), open = reached && level >= chapter->team_level;
    town->Max_Chapter = false;
    town->SetBreak(reached);
    town->SetlLock(open);
    town->SetPresentBoxShow();
    town->SetChapterStarCount(Lookup(stars, id), reached ? chapter->ranks_cnt * chapter->stage_cnt * 3 : 0, open);
    for (const auto& button : town->object().GetComponentsInChildren<UIButton>()) {
      button->SetClick(&object(), open ? "OnClickMapChapter" : "OnClickUnLockHint");
    }
    if (open && !IsChallenge(id)) newest = town;
  }
  m_pin->SetActive(newest != nullptr);
  if (newest) {
    newest->Max_Chapter = true;
    m_pin->SetLocalPosition(newest->object().localPosition() + kPin);
  }
  DrawWays(m_objMainMap, 1, stars);
  DrawWays(ChallengesTownAnchor, 101, stars);

  const bool back_is_open = !stars.empty() && level >= GameDataSystem::GetUnlockLevel(kBackOfTheMap);
  m_MapUI[0]->SetActive(Map_State == Main_Map && back_is_open);
  m_MapUI[1]->SetActive(Map_State == Challenge_Map);
  RefreshForceData();
}

void MapMenuUIManager::EndChapter(int chapter) {
  ChapterEnd::Way way;
  for (const auto& dot : m_objMainMap->FindChild("Node - Way")->GetComponentsInChildren<UISprite>()) {
    if (ToInt(Split(dot->object().name, "-")[0]) == chapter) way.push_back(dot);
  }
  m_chapterEnd->Play(chapter, Lookup(m_towns, chapter + 1), way);
}

// The dots "3-1", "3-2"... lead from the third chapter of the map to the next one.
void MapMenuUIManager::DrawWays(const Ref<SceneObject>& map, int first, const std::map<int, int>& reached) {
  for (const auto& dot : map->FindChild("Node - Way")->GetComponentsInChildren<UISprite>()) {
    const bool open = reached.contains(first + ToInt(Split(dot->object().name, "-")[0]));
    dot->SetColour(open ? Colour(1) : Colour(0.45f, 0.45f, 0.45f, 1));
    dot->SetAlpha(open ? 1 : 0.5f);
  }
}

void MapMenuUIManager::OnClickMapChapter(Ref<MapUnit> town) {
  MenuSoundManager::PlaySound("OPEN");
  const int id = town->GetChapterID();
  if (!MayOpen(GameDataSystem::GetChapterData(id))) return;
  OpenStageMenu(id, Chapters::HighestRank(id));
}

void MapMenuUIManager::OpenStageMenu(int chapter, int rank) {
  dispatchEvent(Event::STAGE_MENU_SHOW, {.id = chapter, .iData = rank, .bData = Map_State != Main_Map});
  HideMenu();
}

void MapMenuUIManager::OnClickUnLockHint(Ref<MapUnit> town) {
  MenuSoundManager::PlaySound("OPEN");
  m_iHintChapter = town->GetChapterID();
  const auto chapter = GameDataSystem::GetChapterData(m_iHintChapter);
  if (!MayOpen(chapter)) return;
  m_objHintWindow->SetActive(true);
  const auto level = StringTable::GetStringByKey("UI_UNLOCK_CONDITION_TEAM_LEVEL");
  m_labelHintLevel->SetText(StringUtility::StringFormat(level, chapter->team_level) + " \n & " +
                            StringTable::GetStringByKey("UI_UNLOCK_CONDITION_STAGE"));

  const auto [target, rank] = HintStage();
  const auto before = GameDataSystem::GetChapterData(target);
  m_labelHintStage->SetText(Join("", before ? before->chapter_name : "", "( ", RankText(rank), " )"));
  m_labelHintStage->SetColour(RankColour(rank));
}

std::string MapMenuUIManager::RankText(int rank) {
  constexpr const char* kTexts[] = {"EASY", "NORMAL", "HARD"};
  if (rank < 1 || rank > 3) return "";
  return StringTable::GetStringByKey("UI_ITEM_SOURCE_STAGE_HINT_" + std::string(kTexts[rank - 1]));
}

std::pair<int, int> MapMenuUIManager::HintStage() const {
  const int front = m_iHintChapter - 100;  // who wins there sees the back of it
  if (GameDataSystem::GetAccountStageLog(front, 1, 1)) return {front, 1};
  if (!m_stage_log_list.empty()) {
    const auto parts = Split(*m_stage_log_list.begin(), "-");
    return {ToInt(parts[0]), ToInt(parts[1])};
  }
  return {m_iHintChapter - 1, Chapters::HighestRank(m_iHintChapter - 1)};
}

void MapMenuUIManager::OnClickGoToHintStage() {
  const auto [chapter, rank] = HintStage();
  OpenStageMenu(chapter, rank);
}
