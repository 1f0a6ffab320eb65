// Who trains in which room, and until when.
#pragma once

#include "game/data/Stored.h"
#include "game/data/records/warehouse.h"

namespace GameDataSystem {

PER_LOGIN(m_account_training_rooms, List<Row<t_account_training_room>>);

}  // namespace GameDataSystem
