#pragma once

// What fights cost, and what they leave behind, for a player who stands in the lobby.
void MeasureStages();
// The first three of a new player, while all that the game has is fetched beside them.
void MeasureFirstFights();
