// Asks before a dead hero of the tower gets up again, which costs a bowl of soup.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/net/WWWResponse.h"
#include "game/pvp/ArenaMember.h"

class TreasureStageReviveCharWindowMgr : public Component {
  COMPONENT(TreasureStageReviveCharWindowMgr, Component)
  FIELD(Ref<ArenaMember>, m_CharObj);
  FIELD(Ref<UILabel>, m_CharName);
  FIELD(Ref<SceneObject>, m_ConfirmText);
  FIELD(Ref<SceneObject>, m_NotEnoughText);
  FIELD(Ref<UILabel>, m_RevivePointsLabel);
  FIELD(Ref<UILabel>, m_BuyRevivePointsCntLabel);

  void TurnOnConfirmWindow(const Row<t_account_warehouse_char>& hero, Callback<> revived);
  OPERATION(OnClickComfirmRevive);
  OPERATION(OnClickCloseWindow);

 private:
  void PVPC_ReviveChar_Callback(const Row<WWWResponse>&, int code, const std::string&);

  Callback<> m_refresh_callback;
  std::string m_revive_char_sn;
};
