/*
 * Holds one star condition, writes its text and ticks it once the fight's data calls it met.
 */
#include "game/battle/hud/UIStageCondition.h"

#include "game/app/Theme.h"
#include "game/data/records/settings.h"

void UIStageCondition::SetConditionData(const Row<StageConditionElement>& data) {
  m_data = data;
  labelDesc->object().parent()->SetActive(static_cast<bool>(data));
  if (data) labelDesc->SetText(GameDataSystem::FormatStageConditionDesc(*data));
}

void UIStageCondition::CheckCondition() {
  // A condition without a check method leaves the tick and the colours as they were.
  if (m_data && GameDataSystem::GetCheckStageConditionMethod(*m_data)) {
    SetDisplayState(GameDataSystem::CheckStageConditionComplete(*m_data));
  }
}

void UIStageCondition::SetDisplayState(bool met) {
  toggle->child(0)->SetActive(met);
  labelDesc->SetGradient(true, met ? Theme::kGoldLight : Theme::kPaper, Theme::kPaper);
}
