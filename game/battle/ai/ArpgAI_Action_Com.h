// One thing that a fighter can do by his road map. All who follow the map share it: what they are about stands in their
// flags.
#pragma once

#include "engine/formats/Json.h"
#include "game/game.h"

class ArpgAI_CharacterFlags;

// The settings write it as {"kind": "ArpgAI_Action_SkillAttack", "m_skill_index": 2}.
class ArpgAI_Action_Com {
 public:
  explicit operator bool() const { return static_cast<bool>(action_); }
  // False when he can't do it now.
  bool Execute(ArpgAI_CharacterFlags& mind) const;

  using Action = std::function<bool(ArpgAI_CharacterFlags& mind, const Json::Value& settings)>;

 private:
  friend void Read(Json::Reader& in, ArpgAI_Action_Com& action);
  friend void Write(Json::Writer& out, const ArpgAI_Action_Com& action) { Write(out, action.settings_); }

  Action action_;
  Json::Value settings_;
};
