// An artifact takes in others.
#pragma once

#include "game/net/WWWResponse.h"
#include "game/upgrades/Strengthen_FeedUI.h"

class WarehouseUnit;
struct Exp_Set;

class Strengthen_Artifact : public Strengthen_FeedUI {
  COMPONENT(Strengthen_Artifact, Strengthen_FeedUI)
  FIELD(Ref<SceneObject>, mainArtifact);  // its card, and its name
  FIELD(Ref<SceneObject>, m_EXP);
  FIELD(std::vector<Ref<WarehouseUnit>>, subArtifact);
  FIELD(Ref<SceneObject>, animSubItemInLight);
  FIELD(std::vector<Ref<SceneObject>>, animSubItem);
  FIELD(Ref<SceneObject>, m_ListMask);  // it has grown as far as it can
  FIELD(Ref<SceneObject>, m_NodeNoArtifact);

  void ShowMenu() override;
  void HideMenu() override;
  void OnClick_Unit(const std::string& sn, Ref<SceneObject> cell) override;
  void OnHold_Unit(const std::string&, Ref<SceneObject>) override {}
  void OnRelease_Unit(const std::string&, Ref<SceneObject>) override {}
  OPERATION(OnClick_SubArtifact, Ref<WarehouseUnit> cell);
  OPERATION(OnClick_Release);
  OPERATION(OnClick_ReSelectMainSpellBook);
  OPERATION(OnClick_SelectLowRank);
  OPERATION(OnClick_Strengthen);
  OPERATION(OnClick_JumpToHuntArtifact);

 private:
  using Equip = Row<t_account_warehouse_equip>;
  // What an artifact gives as food, and what that costs.
  struct Worth {
    int exp = 0, money = 0;
  };

  void Awake() override;
  void Release();
  void SelectMain(const Equip& artifact);
  void ShowList();
  void ShowMain() override;
  void ShowSubs();
  void ShowValues(int level, int next_level);
  std::vector<Equip> OddsAndEnds() const;  // that could still go in
  Worth WorthOf(const Equip& food) const;
  Worth WorthOfAll() const;
  Row<Exp_Set> StateWith(int exp) const;
  bool IsLocked() const;  // the team is too young for its next level
  std::string LockHint() const;
  bool Add(const Equip& food, bool tell);
  void OnAnswer(const Row<WWWResponse>& response, int code, const std::string& message);

  Equip m_main;
  std::vector<Equip> m_subs;
};
