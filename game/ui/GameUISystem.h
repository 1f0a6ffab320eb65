// Ways to the game's features by a number that tables know: missions, items and activities lead the player there.
#pragma once

#include "game/data/records/missions.h"

namespace GameUISystem {

// Until the server's table is there, nothing can be reached.
void BuildUIDefData(const List<Row<t_ui_def>>& rows);

bool GoToUI(int id);
// 1: it has taken the place of what was open, 2: it lies over that, 0: the player may not go there, or a window comes
// by itself later.
int GetGoToUIState(int id);
// Whether the player may go there. If wished, a box says why not.
bool CheckGoToCondition(int id, bool show_msg);

void HideMainMenu();
void OffOtherMenu();  // all that is open, and the main menu

bool CheckCumulativeLoginCanReceive();
bool CheckDailyRewardCanReceive();
bool CheckDailyRewardValid(bool show_msg);

}  // namespace GameUISystem
