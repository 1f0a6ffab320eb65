/*
 * Shows one place where an item can be had and leads the player there. A unit is filled either by
 * RefreshStageHintDetail, with a stage key, or by SetOtherSource, with a number from the table in
 * Find. m_iSourceType remembers which of the two it was, and a click follows it to GoToStage or to
 * the screen in the table. Both ways test the team level first, then close the present menus
 * through HideNowMenu, and only then ask for the new screen.
 */
#include "game/inventory/ItemSourceUnit.h"

#include "engine/formats/Text.h"
#include "engine/ui/UITapArea.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameEventManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Theme.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(ItemSourceUnit)

namespace {

constexpr auto kEasy = Theme::kGood, kNormal = Theme::kRiver, kHard = Theme::kBad;
using Theme::kInk, Theme::kOff;

struct Source {
  const char* text;
  EventName screen = Event::UNDEFINED;  // none: nobody can be sent there
  GameEventData data = {};
  int unlock = 0;  // the feature that opens it
};

// By the numbers that items name.
const Source* Find(int type) {
  // Built once and kept for the whole run, so the pointers that Find returns stay valid.
  static const std::map<int, Source> sources{
      {0, {"UI_PIECE_SOURCE_NONE_TEXT"}},
      {1, {"UI_PIECE_SOURCE_FROM_SECRET_SHOP", Event::MARKET_UI_ONSALE_SHOW, {.iData = 12}}},
      {2, {"UI_PIECE_SOURCE_FROM_LIMITED_STAGE", Event::MESSAGE_BOX_SHOW}},
      {3, {"UI_PIECE_SOURCE_FROM_MASTER_STAGE", Event::MESSAGE_BOX_SHOW}},
      {4, {"UI_PIECE_SOURCE_FROM_DAILY_BOSS", Event::EVENT_STAGE_PREPARE_SHOW, {.id = 200}}},
      {5, {"UI_PIECE_SOURCE_FROM_PVPB_SHOP", Event::MARKET_UI_ONSALE_SHOW, {.iData = 22}, 110}},
      {6, {"UI_PIECE_SOURCE_FROM_TOWER_SHOP", Event::MARKET_UI_ONSALE_SHOW, {.iData = 21}, 122}},
      {7, {"UI_PIECE_SOURCE_FROM_RECYCLE", Event::MARKET_UI_ONSALE_SHOW, {.iData = 14}, 132}},
      {8, {"UI_PIECE_SOURCE_FROM_FORCESHOP", Event::MARKET_UI_ONSALE_SHOW, {.iData = 28}, 150}},
      {9, {"UI_PIECE_SOURCE_FROM_ARTIFACT", Event::ARTIFACT_FIGHT_MENU_SHOW, {}, 130}},
      {10, {"UI_PIECE_SOURCE_FROM_ADVENTURE"}},
      {11, {"UI_PIECE_SOURCE_DAILY_MISSION", Event::DAILY_MISSION_SHOW}},
      {12, {"UI_PIECE_SOURCE_ACHIEVEMENT", Event::DAILY_MISSION_SHOW}},
      {13, {"UI_PIECE_SOURCE_FROM_GOLD_DRAW", Event::MARKET_UI_SUMMON_SHOW}},
      {14, {"UI_PIECE_SOURCE_LIMIT_DRAW", Event::SHOW_SPEC_ACTIVITY}},
      {15, {"UI_PIECE_SOURCE_FROM_ACTIVITY"}},
      {16, {"UI_PIECE_SOURCE_FROM_GOLD_CHEST", Event::WAREHOUSE_MENU_SHOW}},
      {17, {"UI_PIECE_SOURCE_FROM_SLIVER_CHEST", Event::WAREHOUSE_MENU_SHOW}},
      {18, {"UI_PIECE_SOURCE_FROM_COPPER_CHSET", Event::WAREHOUSE_MENU_SHOW}},
      {19, {"UI_PIECE_SOURCE_FROM_VIP_PACKAGE", Event::VIP_MENU_SHOW}},
      {20, {"UI_PIECE_SOURCE_FROM_ARENA_SHOP", Event::MARKET_UI_ONSALE_SHOW, {.iData = 40}, 164}},
  };
  const auto found = sources.find(type);
  return found == sources.end() ? nullptr : &found->second;
}

// Types 2 and 3 have a screen in the table only so that their button is shown; a click on them
// ends in a message. Type 14 is open while there is lottery data.
bool IsOpen(int type) { return type != 2 && type != 3 && (type != 14 || GameDataSystem::m_event_lottery_data); }

void Write(const Ref<UILabel>& label, const std::string& text, bool shown) {
  label->SetText(text);
  label->object().SetActive(shown);
}

}  // namespace

// ---- What it shows

void ItemSourceUnit::RefreshStageHintDetail(const std::string& key, bool legal, SourceHintType type) {
  const auto numbers = Split(key, "-");
  m_iChapter = ToInt(numbers.at(0));
  m_iStage = ToInt(numbers.at(1));
  m_iRank = ToInt(numbers.at(2));
  // A negative number marks the unit as a stage. Without this reset, a unit that showed another
  // place before would send the player there.
  m_iSourceType = -1;
  m_iType = type;
  const auto stage = GameDataSystem::GetStageData(m_iChapter, m_iStage, m_iRank);
  labelTitle->SetText(stage ? stage->stage_name : "");
  // Chapters above 100 are shown without that hundred, so the key "103-2-1" reads 3-2. m_iChapter
  // itself keeps 103, which GoToStage needs.
  stageId->SetText(Join("-", m_iChapter > 100 ? m_iChapter - 100 : m_iChapter, m_iStage));
  SetStageRank();
  stageDetail->SetActive(true);
  bossTag->SetActive(false);
  Write(otherSource, "", false);
  Write(onlyHint, "", false);
  btnGoToStage->SetActive(true);
  CheckGoToStageLegalOrNot(legal);
}

// Chapter 3 at rank 2 gets the main stage text in kNormal and its rank in brackets. Chapter 103 at
// rank 1 gets the challenge text in kHard, with the rank label hidden, as it is for chapters 101
// to 200. Reads m_iChapter and m_iRank, so they must be set before.
void ItemSourceUnit::SetStageRank() {
  const bool challenge = m_iChapter > 100;
  const bool easy = m_iRank < 2;
  const char* rank = easy ? "EASY" : m_iRank == 2 ? "NORMAL" : "HARD";
  const Colour colour = easy && !challenge ? kEasy : m_iRank == 2 ? kNormal : kHard;
  stageType->SetText(StringTable::GetStringByKey(challenge && easy ? "UI_CHALLENGE_STAGE_TEXT" : "UI_MAIN_STAGE_TEXT"));
  stageType->SetColour(colour);
  stageRank->SetColour(colour);
  const auto text = StringTable::GetStringByKey(std::string("UI_ITEM_SOURCE_STAGE_HINT_") + rank);
  Write(stageRank, "( " + text + " )", !challenge || m_iChapter > 200);
}

void ItemSourceUnit::SetOtherSource(int type) {
  m_iSourceType = type;
  m_iType = SourceHintType::charPiece;
  const auto* source = Find(type);
  const auto text = source ? LanguageStringTable::GetText(source->text) : "";
  // An unknown type and one without a screen are treated alike: the text goes to onlyHint and the
  // button is hidden. An unknown type has an empty text.
  const bool leads_there = source && source->screen != Event::UNDEFINED;
  stageDetail->SetActive(false);
  Write(otherSource, text, leads_there);
  Write(onlyHint, text, !leads_there);
  btnGoToStage->SetActive(leads_there);
  CheckGoToStageLegalOrNot(true);
}

std::string ItemSourceUnit::NamesOf(const std::string& sources) {
  std::string names;
  for (const auto& type : Split(sources, ",")) {
    // Unknown numbers are left out together with their comma: "1,99,5" gives the names of 1 and 5.
    const auto* source = Find(ToInt(type));
    if (source) names += (names.empty() ? "" : ", ") + LanguageStringTable::GetText(source->text);
  }
  return names;
}

void ItemSourceUnit::CheckGoToStageLegalOrNot(bool legal) {
  btnGoToStage->GetOrAdd<UITapArea>()->SetEnabled(legal);
  btnGoToStage->FindChild("Label - Go")->GetComponent<UILabel>()->SetColour(legal ? kInk : kOff);
  btnGoToStage->FindChild("Sprite - Frame")
      ->GetComponent<UISprite>()
      ->SetSprite(legal ? "btn_noframe02" : "btn_noframe02_a");
}

// ---- The way there

void ItemSourceUnit::OnClick_GoToSourceStage() {
  if (m_iSourceType < 0) return GoToStage();
  const auto* source = Find(m_iSourceType);
  if (!source) return;
  if (!IsOpen(m_iSourceType)) {
    // For type 14 the hint stays open behind the message; for types 2 and 3 it closes.
    ShowMessageBox(StringTable::GetStringByKey("UI_EVENT_LOCK_NOW"));
    if (m_iSourceType != 14) object().SendUp("HideItemSourceHint");
    return;
  }
  // A source without a feature number gets level 0 and passes the test below.
  const int level = source->unlock > 0 ? GameDataSystem::GetUnlockLevel(source->unlock) : 0;
  if (GameDataSystem::team_level() < level) {
    return ShowMessageBox(StringTable::GetStringByKey("UI_FIGHTER_TEAM_LEVEL_UNLOCK", level));
  }
  // The hide events go out before the show event, so they cannot close the screen that is about to
  // open.
  HideNowMenu();
  dispatchEvent(source->screen, source->data);
}

void ItemSourceUnit::GoToStage() {
  const auto chapter = GameDataSystem::GetChapterData(m_iChapter);
  // A chapter that is not in the tables sets no level, so the way is not blocked here.
  const int level = chapter ? chapter->team_level : 0;
  if (GameDataSystem::team_level() < level) {
    return ShowMessageBox(StringTable::GetStringByKey("UI_GO_TO_NEXT_STAGE_LOCK_HINT", level));
  }
  HideNowMenu();
  dispatchEvent(Event::FIGHT_PREPARE_SHOW, {.iDataArray = std::vector{m_iChapter, m_iStage, m_iRank}});
}

void ItemSourceUnit::HideNowMenu() {
  // Reaches the ItemSourceHint further up, which switches itself off. Types other than the two
  // star-up ones fall through to closing both the hero list and the hero's info.
  object().SendUp("HideItemSourceHint");
  if (m_iType == SourceHintType::charStarUp) return dispatchEvent(Event::CHAR_INFO_HIDE, {.bData = true});
  if (m_iType == SourceHintType::equipStarUp) return dispatchEvent(Event::STRENGTHEN_UI_MAIN_HIDE);
  dispatchEvent(Event::CHAR_LIST_HIDE);
  dispatchEvent(Event::CHAR_INFO_HIDE);
}

void ItemSourceUnit::RegisterTutorial() {
  constexpr int kFirstSource = 1337;
  TeachingManager::RegisterTeachingFuncByID(kFirstSource, {this, &ItemSourceUnit::OnClick_TutorialSource_1});
}

// The lesson leads to this stage only.
void ItemSourceUnit::OnClick_TutorialSource_1() {
  // The test is made at the click, not when registering, because the unit may have been filled
  // with another stage since. Going through GoToStage keeps the team level test.
  if (m_iSourceType < 0 && Join("-", m_iChapter, m_iStage, m_iRank) == "1-4-1") GoToStage();
}
