/*
 * Draws one stage cell from two sources: the stage's row gives title, boss, cost and daily limit,
 * and the account's log gives stars, wins and plays used. A missing log means that the stage is
 * still locked, so each value taken from it has a fallback.
 */
#include "game/campaign/StageUnit.h"

#include "engine/ui/UITapArea.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/TwoDigits.h"

REGISTER(StageUnit)

void StageUnit::Refresh(int chapter, int stage, int rank) {
  m_iChapId = chapter;
  m_iStageId = stage;
  m_iRankId = rank;
  const auto row = GameDataSystem::GetStageData(chapter, stage, rank);
  // The ids are already stored by now, but the cell keeps its former look.
  if (!row) return LogWarning(" *** stage data not found ! " + Join(" ", chapter, stage, rank));
  const auto log = GameDataSystem::GetAccountStageLog(chapter, stage, rank);

  const auto boss = GameDataSystem::GetCharacterDef(row->boss_cid);
  m_spriteElement->object().SetActive(boss != nullptr);
  if (boss) m_spriteElement->SetSprite("type_iconball0" + std::to_string(boss->element));
  const bool challenge = KindOf(chapter) == ChapterKind::Back;
  // Chapters of the Back kind are shown without their offset of 100: stage 4 of chapter 103 reads
  // "3-4". The picture's name below keeps the full number.
  m_stage_label->SetText(Join("-", challenge ? chapter - 100 : chapter, stage));
  m_char_texture->Load("STAGE_CH" + TwoDigits(chapter) + '_' + TwoDigits(stage));
  m_label_title->SetText(row->stage_name);
  SetBossStage(row->boss_flag == 1);
  // No log locks the cell; a log without a win marks it as new, and from the first win on it is
  // done.
  SettingStageCover(!log, log && log->win_times == 0);
  m_labelAp->SetText(std::to_string(row->cost_ap));
  // A limit of 3 with 1 play used shows 2.
  m_labelTimes->SetText(std::to_string(log ? row->play_limit_per_day - log->play_times_per_day : 0));
  SetStar(log ? log->stage_star : 0);
  object().FindChild("Button - OnClickResetChallengeStage")->SetActive(challenge && log && log->play_times_per_day > 0);

  const auto reward = GameDataSystem::GetStageFullStarReward(chapter, rank, stage);
  // Shown from the third star until the reward has been confirmed.
  m_allStarAward->SetActive(reward && log && log->stage_star >= 3 && log->confirm_fullstar_reward == 0);
}

void StageUnit::SetBossStage(bool boss) {
  m_stage_frame->SetSprite(boss ? "stage_pad_boss" : "stage_pad");
  m_label_boss->object().SetActive(boss);
  m_flower_mask->SetColour(boss ? Colour(134, 35, 35, 255) / 255.0f : Colour(43, 124, 80, 255) / 255.0f);
}

void StageUnit::SettingStageCover(bool locked, bool is_new) {
  m_unlock_stage_obj->SetActive(locked);
  m_stage_clear->object().SetActive(!locked);
  // A locked stage must not react to taps; a layout without a tap area is accepted.
  if (const auto area = object().GetComponent<UITapArea>()) area->SetEnabled(!locked);
  m_stage_clear->SetSprite(is_new ? "tag_2" : "tag_1");
  const auto label = object().FindChild("Laebl - StageClear")->GetComponent<UILabel>();
  label->SetText(LanguageStringTable::GetText(is_new ? "STAGEMENU_41_STAGE_NEW_TAG" : "STAGEMENU_41_STAGE_DONE_TAG"));
}

void StageUnit::SetStar(int stars) {
  // With 2 stars, the sprites at 0 and 1 are bright and the rest dark.
  for (int i = 0; i < std::ssize(m_stage_star); ++i) {
    m_stage_star[i]->SetSprite(i < stars ? "appraisal_star" : "appraisal_star_dark");
  }
}
