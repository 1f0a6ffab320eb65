// What answers tell of the board game, which is not there yet.
#pragma once

#include "game/game.h"

struct t_account_rich_mission_records;
struct t_account_rich_mission_reward_logs;
struct t_account_rich_mission_value;

namespace RichDataSystem {
// Missing rows change nothing.
void BuildRichMissionRecordList(const List<Row<t_account_rich_mission_records>>& rows);
void BuildRichMissionValueDict(const List<Row<t_account_rich_mission_value>>& rows);
void BuildRichMissionRewardList(const List<Row<t_account_rich_mission_reward_logs>>& rows);
}  // namespace RichDataSystem
