// Plays a fight that the server has already decided: both leaders, then how it ended. Raids out of revenge, too.
#pragma once

#include "game/artifacts/PlayAFQuicklyResultUI.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/cards/VersusView.h"

class ArtifactQuickFightManager : public VersusView {
  COMPONENT(ArtifactQuickFightManager, VersusView)
  FIELD(Ref<SceneObject>, m_animeFightWinOne);
  FIELD(Ref<SceneObject>, m_animeFihgtLose);
  FIELD(Ref<SceneObject>, m_objAllConfirm);
  FIELD(Ref<UILabel>, m_labelWinResult);
  FIELD(std::vector<Ref<ItemInfoUnit>>, m_ItemInfoUnit_Array);
  FIELD(Ref<PlayAFQuicklyResultUI>, m_TenMatchWindow);

  OPERATION(OnFightAnimeEnd);
  OPERATION(OnWinAnimeEnd);
  OPERATION(OnClick_EndFightWin);
  OPERATION(OnClick_EndFightLose);
  OPERATION(OnClick_GoToStrengthenEquip) { GoTo(2); }
  OPERATION(OnClick_GoToStrengthenChar) { GoTo(26); }
  OPERATION(OnClick_GoToSummomChar) { GoTo(18); }

 protected:
  void Awake() override;
  void OnDestroy() override;

 private:
  void QuickFightShow(GameEvent& evt);
  void ShowInfo(const std::string& guid, int piece);
  void PvpResultMode_One();
  void RefreshGetItem();
  void GoTo(int screen);
  void Close();

  bool m_bRevenge = false;
  bool m_NoPieceMsg = false;  // the other one had lost the corner already
  bool m_bFight_win_flag = false;
  bool m_bGet_piece_flag = false;
  std::string m_match_logs;
  std::string m_strOtherName;
};
