/*
 * Shows the three lords of a chapter's stage, what their places pay, and the boss and cost of the
 * stage. Refresh fills it all at once, except after a fight: then it shows the list from before
 * and prepares the pictures for a change of places. PlayRankUp comes after that, adds the details
 * and puts the new list in place, with an animation if a place has changed hands. Both read the
 * two lists from GameDataSystem, state 0 being the old one and state 1 the new one, and share the
 * score record with its rankup_flag.
 */
#include "game/campaign/ChapterLordsStageUIMgr.h"

#include <cmath>

#include "engine/ui/Markup.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/app/Theme.h"
#include "game/campaign/MapUnit.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"

REGISTER(ChapterLordsDataUnit)
REGISTER(ChapterLordsStageUIMgr)

namespace {

constexpr float kRowHeight = 155;

float Cost(const std::string& name, int usual) { return static_cast<float>(GameConstant(name, usual)); }

// What a place pays: its base, and a part of what the chapter has taken in.
int Pay(int ranking) {
  // The numbers here are only what is used by default; Cost looks for a game constant named after
  // the place first.
  struct Place {
    const char* name;
    int base, percent;
  };
  constexpr Place kPlaces[] = {{"first", 1000, 5}, {"second", 700, 3}, {"third", 500, 2}};
  // Rankings count from 1, so 0 or 4 pays nothing and never reaches the table.
  if (ranking < 1 || ranking > std::ssize(kPlaces)) return 0;
  const auto& place = kPlaces[ranking - 1];
  const auto name = "chapter_" + std::string(place.name) + "_lord_";
  // With the default numbers and 20000 taken in, the first place gets 1000 + 20000 * 5 * 0.01 =
  // 2000, before the upper limit is applied.
  const float share = GameDataSystem::GetChapterLordTexAmount() * Cost(name + "addition", place.percent);
  const float pay = Cost(name + "basic_tex", place.base) + share * 0.01f;
  return static_cast<int>(std::nearbyint(std::min(pay, Cost("chapter_lord_tex_max", 99999))));
}

void ShowHead(const Row<t_chapter_lords_records>& lord, UITexture& head, UISprite& frame) {
  const auto cid = lord ? lord->cid : "";
  const auto hero = GameDataSystem::GetCharacterDef(cid);
  // A place without a lord still gets a picture, a fixed one, and the frame colour of rank 1.
  head.Load((cid.empty() ? "QVMZ0000" : GameDataSystem::GetCharHeadTexName(cid)) + "_h");
  frame.SetColour(ListUITools::GetCharRankTintColor(hero ? hero->rank : 1));
}

Row<t_chapter_lords_records> At(const List<Row<t_chapter_lords_records>>& lords, int i) {
  // Past the end of the list there is no lord, which lets a short list clear the remaining places.
  return i < std::ssize(lords) ? lords[i] : nullptr;
}

}  // namespace

void ChapterLordsDataUnit::Refresh(const Row<t_chapter_lords_records>& lord) {
  ShowHead(lord, *texLeaderIcon, *spriteFrame);
  // A lord without a name is shown as if there were no data, yet his score and pay still appear.
  const bool named = lord && !lord->username.empty();
  const auto title = lord && lord->ranking == 1 ? StringTable::GetStringByKey("CHAPTER_LORD_TOP_TITLE") : "";
  labelName->SetText(title +
                     (named ? Markup::Harmless(lord->username) : StringTable::GetStringByKey("CHAPTER_LORD_NO_DATA")));
  labelName->SetColour(named ? Theme::kInk : Theme::kPencil);
  labelScore->SetText(Number(lord ? lord->score : 0));
  labelTex->SetText(Number(lord ? Pay(lord->ranking) : 0));
}

// The animation stands at the first place to begin with. PlayRankUp moves it, so its height has to
// be kept before that.
void ChapterLordsStageUIMgr::Awake() { m_top = animRankUp->object().localPosition().y; }

void ChapterLordsStageUIMgr::Refresh(int chapter_id, int stage_id, bool fight_callback) {
  animRankUp->object().SetActive(false);
  // Each refresh locks the button again; whoever calls must set its real state afterwards.
  SetPlayButtonState(false, "");
  labelRule->SetText(LanguageStringTable::GetText("CHAPTER_LORD_RULE"));
  const auto key = Join("-", chapter_id, stage_id);
  if (fight_callback) {
    const auto before = GameDataSystem::GetChapterLordDataByState(key, 0);
    SetChapterLordData(before);
    // The details of the stage are not filled on this path, since PlayRankUp does it.
    SetRankUpDetail(before, GameDataSystem::GetChapterLordDataByState(key, 1));
  } else {
    SetChapterLordData(GameDataSystem::GetChapterLordDataByState(key, 1));
    SetChapterLordDetail(chapter_id, stage_id);
  }
}

void ChapterLordsStageUIMgr::SetPlayButtonState(bool unlocked, const std::string& hint) {
  objButtonPlay->SetActive(unlocked);
  objButtonHint->SetActive(!unlocked);
  labelUnlockHint->SetText(hint);
}

void ChapterLordsStageUIMgr::SetRankUpDetail(const Lords& before, const Lords& now) {
  const auto score = GameDataSystem::GetChapterLordScoreData();
  // The order counts from 1 and must name one of the places on show. Otherwise the pictures and
  // the flag stay as they were.
  if (!score || score->rankup_order < 1 || score->rankup_order > std::ssize(lordsUnit)) return;
  const auto old_lord = At(before, score->rankup_order - 1), new_lord = At(now, score->rankup_order - 1);
  ShowHead(old_lord, *oldTexture, *oldFrame);
  ShowHead(new_lord, *newTexture, *newFrame);
  // It is a change only if somebody else sits there now, or if the place was empty. A lord who
  // betters his own score in the same place gets no animation.
  score->rankup_flag = new_lord && (!old_lord || old_lord->guid != new_lord->guid);
}

void ChapterLordsStageUIMgr::PlayRankUp(int chapter_id, int stage_id) {
  const auto lords = GameDataSystem::GetChapterLordDataByState(Join("-", chapter_id, stage_id), 1);
  const auto score = GameDataSystem::GetChapterLordScoreData();
  SetChapterLordDetail(chapter_id, stage_id);
  // Without a change of lords, or while this component is off, the new list appears at once.
  if (!score || !score->rankup_flag || !IsOn()) {
    SetChapterLordData(lords);
    return;
  }
  const Vec3 place = animRankUp->object().localPosition();
  // Rows are 155 apart, so for the third place the animation goes 2 * 155 = 310 below the first.
  animRankUp->object().SetLocalPosition({place.x, m_top - kRowHeight * (score->rankup_order - 1), place.z});
  StartRoutine(ChangePlaces(lords));
}

// The list is taken by value because the routine outlives the call: a reference would point at a
// local of PlayRankUp that is gone after the first wait.
Routine ChapterLordsStageUIMgr::ChangePlaces(Lords lords) {
  co_await Seconds(0.8f);
  animRankUp->object().SetActive(true);
  animRankUp->PlayFromStart();
  co_await Seconds(0.4f);
  animRankUp->object().SetActive(false);
  SetChapterLordData(lords);
}

void ChapterLordsStageUIMgr::SetChapterLordData(const Lords& lords) {
  for (int i = 0; i < std::ssize(lordsUnit); ++i) lordsUnit[i]->Refresh(At(lords, i));
}

void ChapterLordsStageUIMgr::SetChapterLordDetail(int chapter_id, int stage_id) {
  // The description names the chapter one above the stage's number: stage 3 speaks of chapter 4.
  if (const auto chapter = GameDataSystem::GetChapterData(stage_id + 1)) {
    const auto text = LanguageStringTable::GetText("CHAPTER_LORD_DESCRIPTION");
    labelDescription->SetText(StringUtility::StringFormat(text, MapUnit::WithoutNumber(chapter->chapter_name)));
  }
  const auto stage = GameDataSystem::GetStageData(chapter_id, stage_id, 1);
  if (!stage) return;
  m_AP_value->SetActive(stage->cost_ap > 0);
  labelApCost->SetText(std::to_string(stage->cost_ap));
  // Without a boss the former picture stays.
  if (!stage->boss_cid.empty()) textureBossIcon->Load(stage->boss_cid + "_bk");
  labelBossName->SetText(GameDataSystem::GetCharNameColorByCidAndRank(stage->boss_cid, 0));
}
