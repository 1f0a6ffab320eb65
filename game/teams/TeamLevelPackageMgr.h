// Parcels for the team's level, each sold once: the button in the lobby, the list, and the window that sells them.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"

// Declared ahead only, since this header holds these types by Ref and Template; code that reaches
// into them needs their own headers.
class TeamLevelPackageInfoUnit;
class TeamLevelPackageInterface;

class TeamLevelPackageMgr : public Component {
  COMPONENT(TeamLevelPackageMgr, Component)
  FIELD(Ref<SceneObject>, m_screen);  // the list with its windows
  FIELD(Template<TeamLevelPackageInterface>, clonePackage);
  FIELD(Ref<UIGrid>, gridReward);
  FIELD(Ref<UIScrollView>, scrollView);
  FIELD(Ref<SceneObject>, m_PackageButton);
  FIELD(Ref<UISprite>, m_buttonSprite);
  FIELD(Ref<UITexture>, m_buttonTexture);
  FIELD(Ref<UILabel>, m_buttonLabel);
  FIELD(Ref<SceneObject>, m_tipPanel);
  FIELD(Ref<SceneObject>, m_buyPackageWindow);
  FIELD(Ref<SceneObject>, m_canBuyLight);
  // The first buying window is itself a unit that shows one parcel. The second is a plain object
  // with two units in fields of their own, so a change to how a parcel is filled in concerns three
  // units.
  FIELD(Ref<TeamLevelPackageInfoUnit>, m_detailBuyWindow_1);
  FIELD(Ref<SceneObject>, m_detailBuyWindow_2);
  FIELD(Ref<TeamLevelPackageInfoUnit>, window_2_packageInfo_01);
  FIELD(Ref<TeamLevelPackageInfoUnit>, window_2_packageInfo_02);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClickShowWindow);
  OPERATION(OnClickCloseWindow);
  OPERATION(OnClickShowTip) { m_tipPanel->SetActive(true); }
  OPERATION(OnClickCloseTip) { m_tipPanel->SetActive(false); }
  OPERATION(OnClickShowBuyWindow, Ref<TeamLevelPackageInterface> card);
  OPERATION(OnClickCloseBuyWindow) { m_buyPackageWindow->SetActive(false); }
  // The panel comes along because the second window holds two parcels, and the window alone
  // wouldn't tell which of them was pressed.
  OPERATION(OnClickBuy, Ref<TeamLevelPackageInfoUnit> panel);

 private:
  void Awake() override;
  void Start() override;
  void ShowButton();
  void RefreshPackage(bool reset);
  Ref<TeamLevelPackageInterface> GetPackage(int index);
  void AfterRefreshCheckAllBuy();
  // Response, code and message don't name the panel that was pressed, so whatever needs it after
  // the answer has to find it elsewhere, as in m_lastBuyInfoUnit.
  void BuyPackageCallBack(const Row<WWWResponse>& response, int code, const std::string& message);

  std::vector<Ref<TeamLevelPackageInterface>> m_package_list;
  Ref<TeamLevelPackageInfoUnit> m_lastBuyInfoUnit;
  bool m_AllBuy = false;
  bool m_bFristLoad = true;
};
