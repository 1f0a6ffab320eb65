#pragma once

// What fights cost, and what they leave behind, for a player who stands in the lobby.
void MeasureStages();
