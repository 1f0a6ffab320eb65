#include "game/battle/hud/UIStageCondition.h"

#include "game/data/records/settings.h"

void UIStageCondition::SetConditionData(const Row<StageConditionElement>& data) {
  m_data = data;
  labelDesc->object().parent()->SetActive(static_cast<bool>(data));
  if (data) labelDesc->SetText(GameDataSystem::FormatStageConditionDesc(*data));
}

void UIStageCondition::CheckCondition() {
  if (m_data && GameDataSystem::GetCheckStageConditionMethod(*m_data)) {
    SetDisplayState(GameDataSystem::CheckStageConditionComplete(*m_data));
  }
}

void UIStageCondition::SetDisplayState(bool met) {
  constexpr Colour kYellow{1, 1, 0, 1}, kWhite{1, 1, 1, 1};
  toggle->child(0)->SetActive(met);
  labelDesc->SetGradient(true, met ? kYellow : kWhite, kWhite);
}
