/*
 * Copies who a fighter is and how strong he is from a point of the stage, and turns part of that
 * into JSON and back. Both JSON directions walk one table of names and member pointers, so a
 * number added there is written and read alike.
 */
#include "game/battle/CharDataLink.h"

#include "engine/formats/Json.h"
#include "game/battle/stage/CP_params.h"

REGISTER(CharDataLink)

namespace {

struct Number {
  const char* key;
  int CharDataLink::*value;
};
// The keys are the names in the JSON text. After a rename, text that has the old key no longer
// reaches the field.
constexpr Number kNumbers[] = {
    {"m_char_rank", &CharDataLink::m_char_rank},     {"m_char_level", &CharDataLink::m_char_level},
    {"m_char_hp_lv", &CharDataLink::m_char_hp_lv},   {"m_char_atk_lv", &CharDataLink::m_char_atk_lv},
    {"m_char_def_lv", &CharDataLink::m_char_def_lv}, {"m_char_spd_lv", &CharDataLink::m_char_spd_lv},
};

}  // namespace

void CharDataLink::From(const CharDataModifyParameter& point) {
  m_char_id = point.m_char_id;
  m_char_name = point.m_char_name;
  m_char_asset_path = point.m_char_asset_path;
  m_char_rank = point.m_char_rank;
  m_char_level = point.m_char_level;
  m_char_hp_lv = point.m_char_hp_lv;
  m_char_atk_lv = point.m_char_atk_lv;
  m_char_def_lv = point.m_char_def_lv;
  m_char_spd_lv = point.m_char_spd_lv;
}

std::string CharDataLink::ToJson() const {
  Json::Value json;
  json.Set("m_char_id", m_char_id);
  for (const auto& [key, value] : kNumbers) json.Set(key, this->*value);
  return WriteJson(json);
}

// Nothing is assigned before ReadJson returns, so text that it rejects with a Json::Error ends in
// a warning and changes no field.
void CharDataLink::FromJson(const std::string& strJson) try {
  if (strJson.empty()) return;
  const auto json = ReadJson<Json::Value>(strJson);
  m_char_id = json["m_char_id"].Text(m_char_id);
  for (const auto& [key, value] : kNumbers) this->*value = json[key].Int(this->*value);
} catch (const Json::Error& error) {
  LogWarning(std::string("who a fighter is: ") + error.what());
}

void CharDataLink::reset_data() {
  // Rank and level go back to 1, their declared defaults. The id, the name and the asset path
  // stay.
  m_char_rank = m_char_level = 1;
  m_char_hp_lv = m_char_atk_lv = m_char_def_lv = m_char_spd_lv = 0;
}
