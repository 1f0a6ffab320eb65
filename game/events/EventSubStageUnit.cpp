/*
 * Fills the unit of one stage: its cost, lock, boss and rewards. SetStageDetail draws the record,
 * while SetEnterButton separately stores the number that a press hands back to the menu, so a
 * caller needs both. Many widgets are tested before use, because a unit may lack them.
 */
#include "game/events/EventSubStageUnit.h"

#include "engine/scenes/SceneCompletion.h"
#include "engine/ui/Markup.h"
#include "engine/ui/UIButton.h"
#include "game/app/Number.h"
#include "game/cards/Cards.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/LanguageStringTable.h"

REGISTER(EventSubStageUnit)
SPARE_WIDGETS(EventSubStageUnit);

Colour EventSubStageUnit::StagePadColor(int difficulty) {
  static constexpr std::array<unsigned, 6> kColours{0xFFFFFF, 0x258A77, 0x00436B, 0xBC4AB0, 0xFFC800, 0xFF234B};
  // Difficulty 2 takes entry 1, 0x258A77, which is split into 37, 138 and 119 and scaled to the
  // range 0 to 1. Outside 1 to 6 the colour is white.
  const unsigned rgb = difficulty < 1 || difficulty > 6 ? 0xFFFFFF : kColours[difficulty - 1];
  return Colour(rgb >> 16, rgb >> 8 & 255, rgb & 255, 255) / 255.0f;
}

void EventSubStageUnit::SetStageDetail(const Row<t_stage_data>& stage) {
  // The count is held at 0 or more because SetApAndPlayTimes turns red only at exactly 0.
  SetApAndPlayTimes(stage->cost_ap, std::max(GameDataSystem::GetEventStageRemainTimes(stage->chapter_id), 0));
  SetLevelLock(stage->condition_team_level);
  Cards::Write(m_labelStageName, stage->stage_name);
  // Stages beyond the sixth share its colour; without the limit they would fall back to white.
  if (m_spriteFrame) m_spriteFrame->SetColour(StagePadColor(std::min(stage->stage_id, 6)));
  SetBoss(*stage);
  SetRewardTexture(stage->stage_name_icon);
}

// Who presses it finds the stage here; lessons and ways find the button by its name.
void EventSubStageUnit::SetEnterButton(int stage) {
  m_iStage = stage;
  const auto button = m_EnterBtn ? m_EnterBtn->GetComponentInChildren<UIButton>() : nullptr;
  if (button) button->object().name = "Button-" + std::to_string(stage);
}

void EventSubStageUnit::SetApAndPlayTimes(int cost, int left) {
  if (m_labelChallengTimes) {
    // The label's own colour is saved once, before the first change. Read again later, it could be
    // the red of an earlier refresh.
    if (!m_usual) m_usual = m_labelChallengTimes->colour();
    m_labelChallengTimes->SetText(std::to_string(left));
    m_labelChallengTimes->SetColour(left == 0 ? Markup::Shown({1, 0, 0, 1}, *m_usual) : *m_usual);
  }
  // Just one of the two buttons is on: a cost of 6 shows the first, a cost of 0 the second.
  Cards::Switch(m_Btn_AP, cost > 0);
  Cards::Switch(m_Btn_NoAP, cost < 1);
  Cards::Write(m_labelAp, Number(cost));
}

void EventSubStageUnit::SetLevelLock(int level) {
  const bool locked = GameDataSystem::team_level() < level;
  Cards::Switch(m_objLevelMask, locked);
  Cards::Switch(m_EnterBtn, !locked);
  Cards::Write(m_labelLevelLock, LanguageStringTable::GetText("EVENTSTAGE_05_TEAMLEVEL_LOCK", level));
}

void EventSubStageUnit::SetBoss(const t_stage_data& stage) {
  const auto boss = GameDataSystem::GetCharacterDef(stage.boss_cid);
  const auto name = "[b]" + (boss ? boss->c_name : "") + "[/b]";
  for (const auto& label : {m_labelName, m_labelNameShadow}) {
    if (label) label->SetText(name);
  }
  // An unknown boss gets element 1, so that the sprite name is still complete.
  if (m_spriteElement) m_spriteElement->SetSprite("type_iconball0" + std::to_string(boss ? boss->element : 1));
  const bool daily = stage.chapter_id == EVENT_STAGE_ID::DAILY_BOSS_STAGE;
  Cards::Load(m_texStageIcon, daily ? stage.boss_cid + "_bk" : stage.stage_icon);
}

// A list that is too long for the card shows nothing.
void EventSubStageUnit::SetRewardTexture(const std::string& pictures) {
  // Everything goes off first, so that pictures of the previous stage don't stay behind a shorter
  // list. An empty entry, as in a,,b, leaves its own place off and doesn't move the next one up.
  for (const auto& texture : m_texReward) texture->object().SetActive(false);
  const auto names = Split(pictures, ",");
  if (names.size() > m_texReward.size()) return;
  for (std::size_t i = 0; i < names.size(); ++i) {
    if (!names[i].empty()) Cards::Load(m_texReward[i], names[i]);
  }
  if (m_gridReward) m_gridReward->RepositionLater();
}
