// One question that a fighter's road map asks before he does something. Some answers change what he remembers.
#pragma once

#include "engine/formats/Json.h"
#include "game/game.h"

class ArpgAI_CharacterFlags;

// The settings write it as {"kind": "ArpgAI_CheckStateTimer", "m_time": 2.0}.
class ArpgAI_Logic_Com {
 public:
  explicit operator bool() const { return check_ != nullptr; }
  bool CheckLogic(ArpgAI_CharacterFlags& mind) { return check_(mind, settings_); }

  using Check = bool (*)(ArpgAI_CharacterFlags& mind, Json::Value& settings);

 private:
  friend void Read(Json::Reader& in, ArpgAI_Logic_Com& logic);
  friend void Write(Json::Writer& out, const ArpgAI_Logic_Com& logic) { Write(out, logic.settings_); }

  Check check_ = nullptr;
  Json::Value settings_;
};
