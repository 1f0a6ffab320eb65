// Two heroes trade their training: level, star, and what was spent on skills.
#pragma once

#include "game/cards/CharInfoUnit.h"
#include "game/growth/RecastingManager.h"
#include "game/growth/SetCharNumberical.h"
#include "game/net/WWWResponse.h"

// The lists of widgets run parallel to m_heroes: index 0 belongs to the first hero and index 1 to
// the second.
class Recasting_Transfer : public Recasting_BaseUI {
  COMPONENT(Recasting_Transfer, Recasting_BaseUI)
  FIELD(std::vector<Ref<CharInfoUnit>>, m_transferChar);
  FIELD(std::vector<Ref<SceneObject>>, m_changeLabel);  // in an empty place
  // Lit when both places are filled. The other arrow shows while one is missing, and neither after
  // the trade.
  FIELD(Ref<SceneObject>, m_arrowLightOn);
  FIELD(Ref<SceneObject>, m_arrowLightOff);
  // Each compares its hero with the one in the other place.
  FIELD(std::vector<Ref<SetCharNumberical>>, m_setCharNumberical);
  FIELD(Ref<SceneObject>, m_costObj);
  FIELD(Ref<UILabel>, m_maxCost);
  FIELD(Ref<SceneObject>, m_btnStartTransfer);
  // Its active state also serves as the sign that the trade is done, which blocks further choice.
  FIELD(Ref<SceneObject>, m_finishBtn);
  FIELD(Ref<SceneObject>, m_nodeFadeMask);
  FIELD(Ref<SceneObject>, m_nodeTransferWindow);  // are you sure?
  FIELD(std::vector<Ref<CharInfoUnit>>, m_windowChar);
  FIELD(Ref<UILabel>, m_windowMaxCost);
  FIELD(Ref<SceneObject>, m_rules);
  FIELD(Ref<UILabel>, m_labelTip);
  FIELD(std::vector<Ref<SceneObject>>, animSubChar);  // what they learned, on its way
  FIELD(std::vector<Ref<SceneObject>>, animSubCharInLight);
  // Light i starts at target i and ends at target 1 - i.
  FIELD(std::vector<Ref<SceneObject>>, m_animTarget);
  FIELD(std::vector<Ref<SceneObject>>, m_centerTarget);

  void ShowMenu() override;
  // Closes the two windows as well, so they don't outlast the page.
  void HideMenu() override;
  void OnClick_Unit(const std::string& sn, Ref<SceneObject> cell) override;
  OPERATION(OnClick_OpenTransferWindow);
  OPERATION(OnClick_CloseTransferWindow);
  OPERATION(OnClick_ConfirmTransfer);
  OPERATION(OnClick_FinishTransfer);
  OPERATION(OnClick_TransferTip);

 private:
  bool both() const { return m_heroes[0] && m_heroes[1]; }
  // Call it only when both() holds.
  int Cost() const;
  void Refresh();
  void SetDone(bool done);
  void OnAnswer(const Row<WWWResponse>& response, int code, const std::string& message);
  Routine PlayCrossing();

  // Either place may be null, and the second can be filled while the first is empty.
  std::array<Row<t_account_warehouse_char>, 2> m_heroes;
};
