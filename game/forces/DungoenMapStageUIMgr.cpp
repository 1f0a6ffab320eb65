/*
 * Fills the panel of one stage with its name, its boss and the plays left. An unknown stage leaves
 * now_Chapter, now_Stage and the labels as they were. SetPlayCount works on its own too, to renew
 * the count.
 */
#include "game/forces/DungoenMapStageUIMgr.h"

#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/StringTable.h"

REGISTER(DungoenMapStageUIMgr)

void DungoenMapStageUIMgr::RefreshDetail(int chapter, int stage) {
  BackGroundTexture->Load("event_lottery_bg");
  const auto row = GameDataSystem::GetStageData(chapter, stage, 1);
  if (!row) return;
  now_Chapter = chapter;
  now_Stage = stage;
  // A boss without a definition gets an empty name and the icon of element 1.
  const auto boss = GameDataSystem::GetCharacterDef(row->boss_cid);
  m_ChpaterName->SetText("[b]" + Join(" ", row->stage_name, row->stage_id) + "[/b]");
  m_BossName->SetText("[b]" + (boss ? boss->c_name : "") + "[/b]");
  m_BossElement->SetSprite("type_iconball0" + std::to_string(boss ? boss->element : 1));
  ModelTexture->Load(row->boss_cid + "_bk");
  SetPlayCount();
}

bool DungoenMapStageUIMgr::SetPlayCount() {
  constexpr auto points = "force_stage_play_points";
  const int left = GameDataSystem::GetAccountResource(points);
  const auto text = StringTable::GetStringByKey("CHAPTER_DUNGEON_PLAY_TIMES");
  // Only the shown number is raised to 0; the answer comes from the real one.
  m_PlayCount->SetText(
      StringUtility::StringFormat(text, std::max(left, 0), GameDataSystem::GetAccontResourceMax(points)));
  return left > 0;
}
