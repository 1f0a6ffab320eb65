/*
 * Shows the map menu and leads from it into chapters. An event opens the menu, ShowMenu draws it
 * from the data at hand and asks for the lords, and the answer draws it again. Map_State says
 * which of the three maps is up, and both the drawing and the remembered scroll places go by it.
 * LoadMapData turns the account's stage logs into the look and the click handler of each town, and
 * leaves in m_waiting what the hint window needs later.
 */
#include "game/campaign/MapMenuUIManager.h"

#include "engine/formats/Text.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/StringUtility.h"
#include "game/app/Theme.h"
#include "game/campaign/Chapters.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem_modes.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(MapMenuUIManager)

namespace {

constexpr int kStory = 1;  // the rank that opens chapters

// Where the player has left each map, for as long as the program runs.
std::map<int, Vec2> scroll_places;

// A chapter that isn't in the tables is refused with the same message as one whose flag isn't 0.
bool MayOpen(const Row<ChapterData>& chapter) {
  if (chapter && chapter->flag == 0) return true;
  ShowMessageBox(LanguageStringTable::GetText("EVENTSTAGE_25_STAGE_UNAVAILABLE"));
  return false;
}

}  // namespace

// ---- Coming and going

void MapMenuUIManager::Awake() {
  Listen(this, Event::MAP_MENU_SHOW, [this](GameEvent& evt) {
    // An event without a number means the front.
    Map_State = evt.iData ? static_cast<Maps>(evt.iData) : Main_Map;
    m_bFightCallback = false;
    ShowMenu();
  });
  Listen(this, Event::CHAPTER_LORD_MENU_SHOW, [this](GameEvent& evt) {
    // Map_State stays as it was. RefreshLordData uses the stage and the flag to open that lord's
    // window again once the lords have arrived.
    m_iCallbackStage = evt.id;
    m_bFightCallback = evt.bData;
    ShowMenu();
  });
  // The map is ordered by chapter, and LoadMapData relies on that to find the newest town.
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
  // As long as m_shown is false RecordScrollValue stores nothing, so hiding the menu here leaves
  // no false place behind.
  EndSwitch();
  object().SetActive(false);
}

void MapMenuUIManager::ShowMenu() {
  // The menu may have been left with one of these open, so they are closed before it appears.
  for (const auto& window : {m_objHintWindow, m_objRuleWindow, m_nodeTeamWindow}) window->SetActive(false);
  m_objLordData->object().SetActive(false);
  m_DungeonData->object().SetActive(false);
  object().SetActive(true);
  m_shown = true;
  if (!MenuManager::CheckAnchorInMenuList(&object())) MenuManager::AddToPopupMenuList(&object());
  // Draws what is already known, so that the map doesn't stay blank until the answer below comes.
  SelectDisplayMap();
  MenuSoundManager::PlaySound("MAP_CLOUD");
  AppNetworkSystem::GetChapterLordsData({this, &MapMenuUIManager::GetLordsDataCallBack});
}

void MapMenuUIManager::GetLordsDataCallBack(const Row<WWWResponse>&, int err_code, const std::string&) {
  // The player may have left the menu while the request was under way.
  if (err_code < 0 || !object().active()) return;
  MenuSoundManager::PlaySound("CLICK_PAGE");
  LoadMapData();
  RefreshLordData();
}

void MapMenuUIManager::HideMenu() {
  dispatchEvent(Event::MAIN_BOTTOM_MENU_RESET, {.bFlag = false});
  object().SetActive(false);
}

void MapMenuUIManager::OnDisable() {
  RecordScrollValue();
  // A menu hidden in the middle of a switch would otherwise keep its mask and its lock.
  EndSwitch();
}

// Climbs from the part to the direct child of this menu and hides that one. A part from elsewhere
// climbs until there is no parent left, and nothing is hidden.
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
  // Must come before Map_State changes, because the place is stored under the map that is being
  // left.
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
  // The maps change places here, 1.5 seconds in, while the mask is up. The mask and the lock stay
  // for 2 seconds more.
  SelectDisplayMap();
  RefreshLordData();
  MenuSoundManager::PlaySound("CLICK_PAGE");
  co_await Seconds(2);
  EndSwitch();
}

// Start and OnDisable call this as well, with or without a switch under way, so each step has to
// bear being done twice.
void MapMenuUIManager::EndSwitch() {
  for (const auto& part : {m_animSwitchToNormal, m_animSwitchToChallenge, m_spriteSwitchMask}) part->SetActive(false);
  m_switching.Release();
}

void MapMenuUIManager::SelectDisplayMap() {
  m_objMainMap->SetActive(Map_State == Main_Map);
  // The back and the cellar share this object; the two anchors below decide whose towns stand on
  // it.
  m_objChallengeMap->SetActive(Map_State != Main_Map);
  ChallengesTownAnchor->SetActive(Map_State == Challenge_Map);
  DungeonTownAnchor->SetActive(Map_State == Dungeon_Map);
  m_labelTitle->SetText(LanguageStringTable::GetText(Map_State == Dungeon_Map ? "CAP_LONG_CELLAR" : "CAP_THE_LAND"));
  LoadMapData();
  m_MapScrollView->SetAmount(PlaceToShow());
  // The doors have just been drawn from the progress known so far. The answer draws them once
  // more.
  if (Map_State == Dungeon_Map) AskForProgress();
}

Vec2 MapMenuUIManager::PlaceToShow() const {
  if (Map_State == Dungeon_Map) return Vec2(0.5f);  // its doors stand close enough for any screen
  const auto left = scroll_places.find(Map_State);
  // A map that hasn't been left yet starts at 0.
  return left == scroll_places.end() ? Vec2(0) : left->second;
}

void MapMenuUIManager::RecordScrollValue() const {
  // Content that fits into the panel, give or take one unit, can't be scrolled, and its amount
  // would overwrite a place worth keeping.
  const bool scrolls = m_MapScrollView->bounds().width > m_MapScrollView->panel()->width() + 1;
  if (m_shown && scrolls && Map_State != Dungeon_Map) scroll_places[Map_State] = m_MapScrollView->amount();
}

// ---- Chapters

void MapMenuUIManager::LoadMapData() {
  const int level = GameDataSystem::team_level();
  m_waiting.clear();
  std::map<int, int> stars;  // of all ranks; whoever is in it is reached
  for (const auto& [key, log] : GameDataSystem::m_dict_account_stage_logs) {
    const int id = log->chapter_id;
    const auto chapter = GameDataSystem::GetChapterData(id);
    if (!chapter) continue;
    // The sum makes an entry even when the log has no stars, so being in the map means reached and
    // not merely starred.
    stars[id] += log->stage_star;
    // The story waits in a front chapter that has a log at the first rank without a win. Only
    // those that the team's level admits are kept.
    const bool waits = KindOf(id) == ChapterKind::Front && log->rank_id == kStory && log->win_times == 0;
    if (waits && level >= chapter->team_level) m_waiting.insert(id);
  }

  Ref<MapUnit> newest;
  for (const auto& [id, town] : m_towns) {
    const auto chapter = GameDataSystem::GetChapterData(id);
    // A reached chapter has its data, since the loop above skips logs without it. The order of the
    // conditions thus keeps a missing chapter from being read.
    const bool reached = stars.contains(id), open = reached && level >= chapter->team_level;
    town->Max_Chapter = false;
    town->SetBreak(reached);
    // Has to follow SetBreak, which sets the lock by reached alone and would show a chapter above
    // the team's level as open.
    town->SetlLock(open);
    town->SetPresentBoxShow();
    // Three stars for each stage at each rank: 3 ranks of 10 stages make 90.
    town->SetChapterStarCount(Lookup(stars, id), reached ? chapter->ranks_cnt * chapter->stage_cnt * 3 : 0, open);
    for (const auto& button : town->object().GetComponentsInChildren<UIButton>()) {
      button->SetClick(&object(), open ? "OnClickMapChapter" : "OnClickUnLockHint");
    }
    // Towns come in ascending order of chapter, so the last one that passes is the furthest open
    // chapter of the front.
    if (open && KindOf(id) == ChapterKind::Front) newest = town;
  }
  if (newest) newest->Max_Chapter = true;
  DrawWays(m_objMainMap, 1, stars);
  DrawWays(ChallengesTownAnchor, 101, stars);

  const bool back_is_open = !stars.empty() && GameDataSystem::IsOpen(TeachingDef::CHALLENGE);
  m_MapUI[0]->SetActive(Map_State == Main_Map && back_is_open);
  m_MapUI[1]->SetActive(Map_State == Challenge_Map);
  RefreshForceData();
}

// The dots "3-1", "3-2"... lead from the third chapter of the map to the next one.
void MapMenuUIManager::DrawWays(const Ref<SceneObject>& map, int first, const std::map<int, int>& reached) {
  for (const auto& dot : map->FindChild("Node - Way")->GetComponentsInChildren<UISprite>()) {
    // With first at 1, dot "3-2" is lit once chapter 4 is reached; with 101 it waits for chapter
    // 104. The team's level doesn't matter here.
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
  // Kept for OnClickGoToHintStage, which works out the same goal again when the window's button is
  // tapped.
  m_iHintChapter = town->GetChapterID();
  const auto chapter = GameDataSystem::GetChapterData(m_iHintChapter);
  if (!MayOpen(chapter)) return;
  m_objHintWindow->SetActive(true);
  const auto level = StringTable::GetStringByKey("UI_UNLOCK_CONDITION_TEAM_LEVEL");
  m_labelHintLevel->SetText(StringUtility::StringFormat(level, chapter->team_level) + " \n & " +
                            StringTable::GetStringByKey("UI_UNLOCK_CONDITION_STAGE"));

  const auto before = GameDataSystem::GetChapterData(HintChapter());
  m_labelHintStage->SetText(Join("", before ? before->chapter_name : "", "( ", RankText(kStory), " )"));
  m_labelHintStage->SetColour(Theme::kGood);
}

std::string MapMenuUIManager::RankText(int rank) {
  constexpr const char* kTexts[] = {"EASY", "NORMAL", "HARD"};
  // Ranks count from 1, the texts from 0: rank 3 reads kTexts[2]. Other ranks give an empty text
  // instead of reading past the array.
  if (rank < 1 || rank > 3) return "";
  return StringTable::GetStringByKey("UI_ITEM_SOURCE_STAGE_HINT_" + std::string(kTexts[rank - 1]));
}

// Whoever wins a chapter opens the next one, and the back of it. Who isn't that far goes on where he is.
int MapMenuUIManager::HintChapter() const {
  // Chapter 5 leads back to 4, and 103 on the back leads to 3 on the front.
  const int before = m_iHintChapter - (KindOf(m_iHintChapter) == ChapterKind::Back ? 100 : 1);
  const bool reached = GameDataSystem::GetAccountStageLog(before, 1, kStory) != nullptr;
  // If 7 is tapped, 6 has no log yet and the story waits in 3, the answer is 3. With nothing
  // waiting it stays 6.
  return reached || m_waiting.empty() ? before : *m_waiting.begin();
}

void MapMenuUIManager::OnClickGoToHintStage() {
  const int id = HintChapter();
  const auto chapter = GameDataSystem::GetChapterData(id);
  // The goal itself may still be above the team's level, for it can be a chapter that LoadMapData
  // left out of m_waiting.
  if (chapter && GameDataSystem::team_level() < chapter->team_level) {
    const auto text = LanguageStringTable::GetText("UI_TEAM_LEVEL_UNLOCK");
    return ShowMessageBox(StringUtility::StringFormat(text, chapter->team_level));
  }
  OpenStageMenu(id, kStory);
}
