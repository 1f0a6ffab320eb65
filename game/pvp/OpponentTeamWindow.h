// Somebody's team, and how strong it is. The window opens when his heroes are there.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/data/records/team.h"
#include "game/data/records/warehouse.h"

class CharInfoUnit;

class OpponentTeamWindow : public Component {
  COMPONENT(OpponentTeamWindow, Component)
  FIELD(Ref<UILabel>, m_labelTeamName);
  FIELD(Ref<UILabel>, m_labelFightPoint);
  FIELD(Ref<UITexture>, m_textLeaderIcon);
  FIELD(Ref<UISprite>, m_spriteBackFrame);
  FIELD(std::array<Ref<CharInfoUnit>, 5>, m_teamMember);

  void SetLeader(const std::string& name, const std::string& fight_points, const std::string& cid);
  void Show(const t_account_team& team, const OrderedMap<std::string, Row<t_account_warehouse_char>>& heroes);
};
