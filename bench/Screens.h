// What a player sees of the lobby's screens, and when.
#pragma once

void MeasureScreens();
