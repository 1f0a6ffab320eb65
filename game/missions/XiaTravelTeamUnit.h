// The parts of an errand's team: who goes, what is wanted there, and a hero who could go.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITapArea.h"
#include "engine/ui/UITexture.h"
#include "game/teams/TeamMemberInterface.h"

class XiaTravelTeamUnit : public Component {
  COMPONENT(XiaTravelTeamUnit, Component)
  FIELD(Ref<CharInfoUnit>, charInfoUnit);
  FIELD(Ref<UILabel>, m_CharName);

  void Refresh(const Row<t_account_warehouse_char>& hero);  // none leaves the place empty
};

class XiaTravelSpIconUnit : public Component {
  COMPONENT(XiaTravelSpIconUnit, Component)
  FIELD(Ref<UITexture>, m_CharIcon);
  FIELD(Ref<SceneObject>, m_LightObj);

  void Refresh(int speciality, bool filled);
};

struct UIXiaTeamMemberData : UITeamMemberData {
  bool inOtherTeam = false;             // he is on another errand
  std::array<std::string, 2> m_Icon{};  // of what he can do
};

class XiaTravelTeamInterface : public Component {
  COMPONENT(XiaTravelTeamInterface, Component)
  FIELD(Ref<CharInfoUnit>, charInfoUnit);
  FIELD(Ref<UILabel>, lbCharName);
  FIELD(Ref<SceneObject>, spriteInTeam);
  FIELD(Ref<UITexture>, textureSpecialtyIcon1);
  FIELD(Ref<UITexture>, textureSpecialtyIcon2);
  FIELD(Ref<UITapArea>, collider_CharUnit);
  FIELD(Ref<SceneObject>, Obj_InMission);
  FIELD(Ref<SceneObject>, Obj_InMissionMask);

  const Row<UIXiaTeamMemberData>& data() const { return m_data; }
  void Refresh(const Row<UIXiaTeamMemberData>& data);

 private:
  Row<UIXiaTeamMemberData> m_data;
};
