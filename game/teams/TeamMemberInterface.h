// A hero in the picker of a team's heroes.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/cards/CharInfoUnit.h"
#include "game/data/records/warehouse.h"

// What the picker knows of him. Other teams' pickers add to it.
struct UITeamMemberData {
  virtual ~UITeamMemberData() = default;
  Row<t_account_warehouse_char> now_char;
  std::string sortName;  // the list's order, and the name of his cell
  bool inTeam = false;
  bool training = false;          // he's busy elsewhere
  bool relateKarma = false;       // he has a bond with somebody in the team
  bool inOtherCrossTeam = false;  // in another team of the arena of all servers
};

// With the wounds that earlier fights have left.
struct UITowerTeamMemberData : UITeamMemberData {
  float hp = 100;  // percent; 0 is dead
};

class TeamMemberInterface : public Component {
  COMPONENT(TeamMemberInterface, Component)
  FIELD(Ref<CharInfoUnit>, charInfoUnit);
  FIELD(Ref<UIWidget>, LabelInTeam);
  FIELD(Ref<UISprite>, spriteTraining);
  FIELD(Ref<UISprite>, spriteKarmaHeart);
  FIELD(Ref<UISprite>, spriteMask);
  FIELD(Ref<SceneObject>, cross_mask);

  virtual void Refresh(const Row<UITeamMemberData>& ui_data);
  const Row<UITeamMemberData>& ui_data() const { return m_ui_data; }

 private:
  Row<UITeamMemberData> m_ui_data;
};
