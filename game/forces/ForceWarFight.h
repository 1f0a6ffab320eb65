// A fight of the war: whoever wins a duel stays, with the health that it has left him, until one side has nobody more.
#pragma once

#include "game/forces/ForceWarOrders.h"
#include "game/net/WWWResponse.h"
#include "game/pvp/DuelSeries.h"

class ForceWarFight : public DuelSeries {
  COMPONENT(ForceWarFight, DuelSeries)
  FIELD(Ref<UILabel>, m_lbForcePoint);
  FIELD(Ref<UILabel>, m_lbForceMeritPoint);
  FIELD(Ref<UILabel>, m_lbForceRanking);
  FIELD(Ref<UILabel>, m_lbForceWinStreak);

  OPERATION(OnClickEndForceWarFight);

 private:
  using States = OrderedMap<std::string, Row<t_force_warehouse_char>>;
  // Who has come in last.
  struct Fighter {
    std::string sn;
    int hp = 0;
  };
  void Awake() override;
  std::string RoundText() const override;
  void ShowFighters() override;
  void Count(int result) override;
  int Decide() const override;
  void CallNext() override;
  void MarkCells() override;
  void Report(bool won) override;
  void ShowResource() override;
  static void Enter(const Ref<SceneObject>& object, Fighter& fighter, const States& states,
                    const ForceWarOrders::Stacks& stacks, const Ref<DuelPlate>& plate);
  void Respone_EndForceWar(const Row<WWWResponse>&, int code, const std::string&);
  void GetAccountForceDataCallback(const Row<WWWResponse>&, int code, const std::string&);

  int m_won = 0, m_lost = 0;
  Fighter m_mine, m_opponent;
  List<std::string> m_win_sns, m_lose_sns;  // who has won each duel that was won, and against whom
  bool m_bReported = false;
};
