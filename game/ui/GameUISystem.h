// Ways to the game's features by a number that tables know: missions, items and activities lead the player there.
#pragma once

#include "game/data/GameUISystem_conditions.h"

namespace GameUISystem {

inline void (*OpenInvitation)() = [] {};  // of friends; the social network enters it

bool GoToUI(int id);
// 1: it has taken the place of what was open, 2: it lies over that, 0: the player may not go there, or a window comes
// by itself later.
int GetGoToUIState(int id);

// Whether the player may leave the open screen. If not, a box says why.
bool MayLeaveMenu();

void HideMainMenu();
void OffOtherMenu();  // all that is open, and the main menu

bool CheckCumulativeLoginCanReceive();
bool CheckDailyRewardCanReceive();
bool CheckDailyRewardValid(bool show_msg);

}  // namespace GameUISystem
