// A robbery: five duels at most, each hero against the one who stands in his place on the other side. Three wins decide.
#pragma once

#include "game/cards/ItemInfoUnit.h"
#include "game/net/WWWResponse.h"
#include "game/pvp/DuelSeries.h"

struct t_reward_info;

class UIEscortRobFight : public DuelSeries {
  COMPONENT(UIEscortRobFight, DuelSeries)
  FIELD(Ref<UILabel>, m_labelWin);
  FIELD(Ref<UILabel>, m_labelLose);
  FIELD(Ref<SceneObject>, m_nodeResource);
  FIELD(Ref<UILabel>, m_labelMoney);
  FIELD(Ref<UILabel>, m_labelHeroExp);
  FIELD(Ref<UILabel>, m_labelEscortPoint);
  // With corners of a ticket among the loot, or with the book that they have turned into.
  FIELD(Ref<SceneObject>, m_nodeResource_piece);
  FIELD(Ref<UILabel>, m_labelMoney_piece);
  FIELD(Ref<UILabel>, m_labelEscortPoint_piece);
  FIELD(Ref<UILabel>, m_labelEvoBook);
  FIELD(Ref<SceneObject>, m_nodePiece);
  FIELD(Ref<ItemInfoUnit>, m_nodeCharPiece);
  FIELD(Ref<UILabel>, m_labelCharPiece);
  FIELD(Ref<SceneObject>, m_nodeEvoBook);
  FIELD(Ref<UILabel>, m_labelEvoDesc);

  OPERATION(OnClickEndEscortRobFight);

 private:
  void Awake() override;
  std::string RoundText() const override;
  void ShowFighters() override;
  void Count(int result) override;
  int Decide() const override;
  void CallNext() override;
  void MarkCells() override;
  void Report(bool won) override;
  void ShowResource() override;
  void ShowPieces(const t_reward_info& rewards);
  void Response_End(const Row<WWWResponse>&, int code, const std::string&);
  Routine Leave();
  bool m_bReported = false;
};
