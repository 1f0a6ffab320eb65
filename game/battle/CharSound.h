// What a fighter sounds like.
#pragma once

#include "game/game.h"

// Ids of sounds; the spells bring those of their blows.
struct CharSoundSetting {
  // Each field must be a std::string: CharSound::GetAllSoundIds reads whatever is registered here
  // as one, at its offset and without looking at its type. Empty fields are skipped, so a fighter
  // with just two of them filled yields two ids. A sound named in two fields comes out twice.
  RECORD(CharSoundSetting)
  FIELD(std::string, m_run_step1);
  FIELD(std::string, m_run_step2);
  FIELD(std::string, m_attack1_sound1);
  FIELD(std::string, m_attack1_sound2);
  FIELD(std::string, m_attack2_sound1);
  FIELD(std::string, m_attack2_sound2);
  FIELD(std::string, m_attack3_sound1);
  FIELD(std::string, m_attack3_sound2);
  FIELD(std::string, m_attack4_sound1);
  FIELD(std::string, m_attack4_sound2);
  FIELD(std::string, m_attack5_sound1);
  FIELD(std::string, m_attack5_sound2);
  FIELD(std::string, m_attack6_sound1);
  FIELD(std::string, m_attack6_sound2);
  FIELD(std::string, m_attack7_sound1);
  FIELD(std::string, m_attack7_sound2);
  FIELD(std::string, m_attack_critical);
  FIELD(std::string, m_roll_sound);
  FIELD(std::string, m_hit_sound);
  FIELD(std::string, m_dead_sound);
  FIELD(std::string, m_power_explosion_1);
  FIELD(std::string, m_power_explosion_2);
};

// Without a row of settings the list of ids is empty.
class CharSound : public Component {
  COMPONENT(CharSound, Component)
  FIELD(Row<CharSoundSetting>, m_setting);

  std::vector<std::string> GetAllSoundIds() const;  // to have them ready before the fight
};
