// A hero who was drawn, or the corners that came instead.
#pragma once

#include "game/game.h"

struct SummonCharData {
  std::string char_cid;
  std::string char_rank;
  int char_star = 0;
  int is_piece = 0;
  int piece_cnt = 0;
};
