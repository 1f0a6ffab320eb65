// A class that the whole team sits in on. What everybody has learnt is shown when it is over.
#pragma once

#include "engine/ui/UILayout.h"
#include "game/campaign/FightAwardMemberUnit.h"
#include "game/events/AdventureEvent_CaveTresure.h"

class AdventureEvent_MasterGuild : public AdventureEvent_CaveTresure {
  COMPONENT(AdventureEvent_MasterGuild, AdventureEvent_CaveTresure)
  FIELD(Ref<UILabel>, ExpLabel);
  FIELD(Ref<SceneObject>, bg_yellow);
  FIELD(Ref<SceneObject>, MasterGuildContents);
  FIELD(Ref<UILabel>, ExpLabel_masterContent);
  FIELD(Ref<UIGrid>, gridFightMember);
  FIELD(Template<FightAwardMemberUnit>, fightMember);
  OPERATION(MasterGuild_OnClickConfirm);

  void setContent() override;

 private:
  using Heroes = List<Row<t_account_warehouse_char>>;
  void OnDisable() override { m_bSyncedTeam = false; }
  void Collect(int double_reward) override;
  void ConfirmReceiveReward(int double_reward);
  void FinishBuyCallback(const Row<AdventureData>& data);
  void SetFightAwardChar(const Heroes& before, const Heroes& after);

  int m_DoubleReward = 0;
  bool m_bSyncedTeam = false;  // the server knows who sits there
  Heroes m_before_warehouse_char;
  Row<AdventureData> m_learnt;
};
