#include "game/battle/stage/TriggerArea.h"

REGISTER(TriggerArea)

void TriggerArea::BuildParams_ToInst() {
  m_params->id = defaultID();
  m_params->inst_name = m_params->m_areaId;
  ParamPoint::BuildParams_ToInst();
}
