// Says which hero a fighter on the stage is, and how strong the stage made him.
#pragma once

#include "game/app/ParametersBase.h"

struct CharDataModifyParameter;

class CharDataLink : public ParametersBase {
  COMPONENT(CharDataLink, ParametersBase)
  FIELD(std::string, m_char_id);
  FIELD(std::string, m_char_name);
  FIELD(std::string, m_char_asset_path);
  FIELD(int, m_char_rank) = 1;
  FIELD(int, m_char_level) = 1;
  FIELD(int, m_char_hp_lv);  // percent on top of his own health, attack and defence
  FIELD(int, m_char_atk_lv);
  FIELD(int, m_char_def_lv);
  FIELD(int, m_char_spd_lv);
  FIELD(std::string, m_inst_gid);  // names this fighter on his stage

  void From(const CharDataModifyParameter& point);
  // Without name, model and stage id.
  std::string ToJson() const override;
  void FromJson(const std::string& strJson) override;  // what it leaves out stays
  void reset_data();
};
