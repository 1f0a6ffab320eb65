// What each level of the regulars may do, a page for each, and the parcel that goes with it.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"

class RewardWindowManager;

class VipMenuUIManager : public Component {
  COMPONENT(VipMenuUIManager, Component)
  FIELD(Template<UILabel>, CloneContent);
  FIELD(Ref<UIGrid>, UIGrid_VIPContent);
  FIELD(Ref<UIScrollView>, UIScrollView_VIPContent);
  FIELD(Ref<UILabel>, Label_VIPRank_info);
  FIELD(Ref<UILabel>, Label_VIPBtnNumberL);
  FIELD(Ref<UILabel>, Label_VIPBtnNumberR);
  FIELD(Ref<SceneObject>, Button_L);
  FIELD(Ref<SceneObject>, Button_R);
  FIELD(Ref<UILabel>, Label_PackageVipNumber);
  FIELD(Ref<UILabel>, Label_PackagePrice);
  FIELD(Ref<SceneObject>, ButtonPackge_info);
  FIELD(Ref<SceneObject>, ButtonBuyPackage);
  FIELD(Ref<RewardWindowManager>, packageWindow);
  FIELD(Ref<UILabel>, Label_LionVIPRank);  // the player's own

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClickShowVipDetail_Left) { Turn(-1); }
  OPERATION(OnClickShowVipDetail_Right) { Turn(1); }
  OPERATION(OnClickShowVipPackageInfo);
  OPERATION(OnClickBuyVipPackage);

 private:
  void Awake() override;
  void OnEnable() override { SetVIPInfo(); }
  void VipMenuShow(GameEvent&) { ShowMenu(); }
  int Beside(int way) const;  // the level of the next page; after the last comes the first
  void Turn(int way);
  void SetVIPInfo();
  void SetVIPContentAndBtnText();
  void SetVIPPackage();
  void BuyVipPackageCallback(const Row<WWWResponse>& response, int code, const std::string& message);

  static constexpr int MaxContents = 20;
  std::vector<Ref<UILabel>> Contents;
  int VIPInfoLevel = 1;
};
