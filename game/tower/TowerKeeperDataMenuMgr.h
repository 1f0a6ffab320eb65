// Who keeps a floor of the tower, having climbed it faster than anybody else, and what that earns.
#pragma once

#include "engine/ui/UILayout.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"
#include "game/tower/PvpcOpponentCharDataUnit.h"

struct t_pvp_c_tower_keeper;

class TowerKeeperDataMenuMgr : public Component {
  COMPONENT(TowerKeeperDataMenuMgr, Component)
  FIELD(Ref<UILabel>, m_label_fight_points);
  FIELD(Ref<UILabel>, m_label_clear_time);
  FIELD(Ref<UILabel>, m_label_name);
  FIELD(Ref<UITexture>, m_texture_icon);
  FIELD(Ref<SceneObject>, m_btnInviteFriend);
  FIELD(Ref<UIGrid>, m_gridReward);
  FIELD(Ref<SceneObject>, m_objKeeperData);
  FIELD(Ref<SceneObject>, m_objRewardData);  // of a floor that nobody keeps
  FIELD(std::array<Ref<ArenaMember>, 5>, m_opponent_char);
  FIELD(Ref<UISprite>, m_texture_hatred);

  OPERATION(OnClick_InviteFriend);
  OPERATION(OnClick_CloseKeeperDataWindow);

 private:
  void Awake() override;
  void KeeperDataShow(GameEvent& evt);
  void PVPC_GetTowerKeeperData_CallBack(const Row<WWWResponse>&, int code, const std::string&);
  void Response_AskFriend(const Row<WWWResponse>&, int code, const std::string&);
  void SetRewardDetail(int floor);

  Row<t_pvp_c_tower_keeper> m_keeper;
};
