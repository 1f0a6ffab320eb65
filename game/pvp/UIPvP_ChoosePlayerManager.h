// The three rivals on the ranked arena's page, and the way into a fight with one of them.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"

struct t_pvpb_groupdata;

class UIPvP_ChoosePlayerManager : public Component {
  COMPONENT(UIPvP_ChoosePlayerManager, Component)
  FIELD(std::array<Ref<SceneObject>, 3>, m_OpponentPlayer);
  FIELD(Ref<UILabel>, m_RefreshTimeLabel);
  FIELD(Ref<UIWidget>, m_RefreshTextLabel_refresh);
  FIELD(Ref<UISprite>, m_RefreshBtnBgSprite);
  FIELD(Ref<SceneObject>, m_OpponentGrid);

  OPERATION(OnClickRefreshOpponentData);
  OPERATION(OnClickEnterPvpb, Ref<SceneObject> button);

  void Reset();          // the page opens
  void SetPlayerData();  // the best place first
  void SetCdTimer();     // until there can be others
  void SetChallengeable(bool can);

 private:
  void Update() override;
  void SetOpponentPlayer(const Ref<SceneObject>& row, const Row<t_pvpb_groupdata>& opponent);
  void SetRefreshButtonState(bool ready);
  void AskForOthers(bool by_itself);
  void GetPvpbOpponentData(const Row<WWWResponse>&, int code, const std::string&);
  void GetOpponentCharDataCallback(const Row<WWWResponse>&, int code, const std::string&);
  void SendEnterPvpEvent();

  std::array<Row<t_pvpb_groupdata>, 3> m_opponents;
  bool m_known = false;
  double m_endTime = 0;
  bool m_start_count = false;  // the next three can't be had yet
  bool m_ready_to_fight = false;
};
