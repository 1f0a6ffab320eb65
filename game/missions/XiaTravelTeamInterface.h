// A hero who could go on an errand, with what he can do.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UITapArea.h"
#include "engine/ui/UITexture.h"
#include "game/teams/TeamMemberInterface.h"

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
