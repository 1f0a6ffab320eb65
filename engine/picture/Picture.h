// Draws what the scene shows. It only reads: nothing in the game waits for it, and all runs without it.
#pragma once

#include "engine/assets/Image.h"

namespace engine::Picture {

// Of each pixel, so that edges are smooth. 0 is much less work for a weak card.
inline int samples = 4;

// The whole frame, into the window. Pictures that are still being decoded come in a later one. False while a new place
// isn't whole yet: then the window is to keep what it shows.
bool Draw();
// A frame that waits for all its pictures. Empty where nothing can be drawn.
Image Take();
// Writes it as a PNG. False, and a line in the log, where it cannot.
bool Shot(const std::string& file);

// What the last frame took.
struct Stats {
  int draws = 0;    // calls of the card
  int world = 0;    // those for what stands in the world
  int corners = 0;  // of widgets, sent to the card
};
const Stats& stats();

}  // namespace engine::Picture
