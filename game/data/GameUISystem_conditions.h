// Who may go to which of the game's features.
#pragma once

#include "game/data/records/missions.h"

namespace GameUISystem {

// Until the server's table is there, nothing can be reached.
void BuildUIDefData(const List<Row<t_ui_def>>& rows);
bool KnowsScreens();
// Whether the player may go there. If wished, a box says why not.
bool CheckGoToCondition(int id, bool show_msg);

}  // namespace GameUISystem
