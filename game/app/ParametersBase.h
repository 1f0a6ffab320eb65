// Settings that stand on an object and travel as JSON.
#pragma once

#include "game/game.h"

class ParametersBase : public Component {
  COMPONENT(ParametersBase, Component)
  virtual std::string ToJson() const { return "{}"; }
  virtual void FromJson(const std::string&) {}
};
