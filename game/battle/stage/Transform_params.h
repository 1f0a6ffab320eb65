// What all points of a stage's layout have: a name, and a place.
#pragma once

#include "game/game.h"

struct Instance_params {
  RECORD(Instance_params)
  FIELD(std::string, id);        // what is to stand there: a character's model
  FIELD(std::string, inst_gid);  // by which others mean it; each in a stage has its own
  FIELD(std::string, inst_name);
};

struct Transform_params : Instance_params {
  RECORD(Transform_params, Instance_params)
  FIELD(float, px);
  FIELD(float, py);
  FIELD(float, pz);
  FIELD(float, rx);
  FIELD(float, ry);
  FIELD(float, rz);
  FIELD(float, rw) = 1;
  FIELD(float, sx) = 1;
  FIELD(float, sy) = 1;
  FIELD(float, sz) = 1;
};
