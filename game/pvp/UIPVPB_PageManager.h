// The ranked arena: its first page, what the places pay, and the way to its shop.
#pragma once

#include "game/app/GameEventManager.h"
#include "game/pvp/UIPVPB_MenuManager.h"
#include "game/pvp/UIPvPB_RuleManager.h"

class UIPVPB_PageManager : public Component {
  COMPONENT(UIPVPB_PageManager, Component)
  FIELD(Ref<UIPVPB_MenuManager>, m_main_info_mgr);
  FIELD(Ref<UIPvPB_RuleManager>, m_rule_info_mgr);
  FIELD(std::array<Ref<SceneObject>, 3>, m_pvpb_page_btn);  // by page

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClickPvpbMain);
  OPERATION(OnClickPvpbRule);
  OPERATION(OnClickPvpbShop);
  OPERATION(OnClickShowRanking);

 private:
  enum Page { MAIN_PAGE, RULE_PAGE, SHOP_PAGE };
  void Awake() override;
  void PVPB_MenuShow(GameEvent& evt);
  void Turn(Page page);
};
