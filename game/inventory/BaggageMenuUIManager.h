// The bag: all that the account owns but its heroes. Things are looked at, sold, opened and used here, and full sets of
// pieces become what they are pieces of.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"
#include "game/inventory/WarehouseListUIManager.h"
#include "game/net/WWWResponse.h"
#include "game/ui/SwitchTabUI.h"

class FlashWindowUnit;
class ItemInfoUnit;
class LongPress_EquipInfo;
class LongPress_PieceInfo;
struct t_market_shop_data;

class BaggageMenuUIManager : public Component {
  COMPONENT(BaggageMenuUIManager, Component)
  enum class KIND { NONE = -1, WEAPON, AROMR, ACC, SPELL_BOOK, TREASURES, CHAR, ARTIFACT };
  // SelectType and OnSelect_TypeTab turn these values into positions in typeTab and back, so their
  // order must be that of the tabs.
  enum class TYPE { NONE = -1, WAREHOUSE, PIECE };
  // A chest's position here is also its position in labelChestAmount and m_ChestGreenBallTip.
  // RefreshChests reads both with at(), so each needs at least three entries.
  static constexpr std::array CHEST_IDS{314, 315, 316};  // of copper, silver and gold

  FIELD(std::vector<Ref<SwitchTabUI>>, kindTab);  // of the kinds but CHAR, whose pieces are shown with the heroes
  FIELD(std::vector<Ref<SwitchTabUI>>, typeTab);
  FIELD(Ref<WarehouseListUIManager>, uiListGenerator);
  FIELD(Ref<UILabel>, labelResCount);
  FIELD(Ref<SceneObject>, nodeResDetail);
  FIELD(Ref<SceneObject>, nodeResMaxExpand);
  FIELD(Ref<SceneObject>, nodeSellMode);
  FIELD(Ref<SceneObject>, nodeBrowseMode);
  // Shared by equipment, artifacts and books, which is why moving from one to another needn't
  // close it.
  FIELD(Ref<LongPress_EquipInfo>, equipDetail);
  FIELD(Ref<LongPress_PieceInfo>, pieceDetail);
  // Filled by ShowThing for materials and for anything that has no window to be used in.
  FIELD(Ref<SceneObject>, nodeFusionSourceTip);
  FIELD(Ref<UITexture>, textureFusionIcon);
  FIELD(Ref<UITexture>, texturePieceIcon);
  // CheckTeamLevelLock pairs these by position with what opens each upgrade and with its limit, so
  // a changed order would lock the wrong button.
  FIELD(std::vector<Ref<SceneObject>>, objBtnFunction);  // strengthen, stars, polish
  FIELD(std::vector<Ref<UISprite>>, spriteBtnFrame);
  FIELD(std::vector<Ref<UIWidget>>, LabelBtnText);
  FIELD(Ref<FlashWindowUnit>, windowMaxHint);
  FIELD(std::vector<Ref<SceneObject>>, m_PieceGreenBallTip);  // any, weapons, armour, accessories, materials

  FIELD(Ref<SceneObject>, windowSellItem);
  FIELD(Ref<ItemInfoUnit>, objSellItem);
  FIELD(Ref<UILabel>, labelSellAmount);
  FIELD(Ref<UILabel>, labelSellTotalMoney);

  FIELD(std::vector<Ref<UILabel>>, labelChestAmount);
  FIELD(std::vector<Ref<SceneObject>>, m_ChestGreenBallTip);
  FIELD(Ref<SceneObject>, windowOpenChest);
  FIELD(Ref<ItemInfoUnit>, chestItemInfo);
  FIELD(Ref<SceneObject>, windowShop);
  FIELD(Ref<UILabel>, labelTitle);
  FIELD(Ref<ItemInfoUnit>, buyItemInfo);
  // Shows how many keys the second buy button stands for, which is all that are left and not a
  // fixed number.
  FIELD(Ref<UILabel>, m_BuyNTimesKey);
  FIELD(Ref<SceneObject>, windowBuyChest);
  FIELD(Ref<SceneObject>, windowUseStoreItem);
  FIELD(Ref<ItemInfoUnit>, storeItemInfo);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnSelect_KindTab, Ref<SceneObject> tab);
  OPERATION(OnSelect_TypeTab, Ref<SceneObject> tab);
  OPERATION(OnClick_Expand);
  OPERATION(OnClick_GoToStrengthen);
  OPERATION(OnClick_GoToRefining);
  OPERATION(OnClick_GoToStarUp);

  OPERATION(OnClick_SellMode) { SetSellMode(true); }
  OPERATION(OnClick_BrowseMode) { SetSellMode(false); }
  OPERATION(OnClick_IncreaseAmount) {
    if (!m_bRepeated) ChangeAmount(1);
  }
  OPERATION(OnClick_DecreaseAmount) {
    if (!m_bRepeated) ChangeAmount(-1);
  }
  OPERATION(OnPress_IncreaseAmount) { Hold(1); }
  OPERATION(OnPress_DecreaseAmount) { Hold(-1); }
  // Only stops the repeating. m_bRepeated stays as it is, so the click of the same press can still
  // be ignored; the next Hold clears it.
  OPERATION(OnRelease_RefreshSellWindow) { m_iHeldStep = 0; }
  OPERATION(OnClick_CloseSellWindow);
  OPERATION(OnClick_ConfirmSell);

  OPERATION(OnClick_Chest, Ref<SceneObject> chest);
  OPERATION(OnClick_OpenChest, Ref<SceneObject> button);
  OPERATION(OnClick_Shop, Ref<SceneObject> button);
  OPERATION(OnClick_UseStoreItem);
  OPERATION(OnClick_GoToMarket);

 private:
  void Awake() override;
  // The listeners are set up in Awake, so the hidden bag can still be brought up by its event.
  void Start() override { HideMenu(); }
  void OnEnable() override;
  void LateUpdate() override;

  // ---- Lists
  void SelectKind(KIND kind);
  void SelectType(TYPE type);
  void Refresh_List();
  void RefreshCount();
  void UnitSetChange();
  void SetAllGreenBallState();
  void OnUnit(const std::string& key, Ref<SceneObject> cell);
  // WEAPON gives 21, AROMR 22 and ACC 23. Other kinds would give numbers that mean nothing here,
  // so ask IsEquip first.
  int sub_type() const { return static_cast<int>(m_kind) + 21; }  // of the three kinds of equipment
  // Relies on the three kinds standing next to each other in KIND; one put between them would
  // count as equipment.
  bool IsEquip() const { return m_kind >= KIND::WEAPON && m_kind <= KIND::ACC; }

  // ---- What something is
  void ShowItemInfo(const std::string& key);
  void CloseDetail();
  // This and the next four fill a panel and return it without switching it on. ShowItemInfo does
  // that, so one place decides what is open.
  Ref<SceneObject> ShowEquip(const std::string& sn, int kind);
  Ref<SceneObject> ShowBook(const std::string& sn);
  Ref<SceneObject> ShowPiece(const std::string& id);
  Ref<SceneObject> ShowTreasure(const std::string& id);
  Ref<SceneObject> ShowThing(const t_item_data& item);
  void CheckTeamLevelLock();
  void GoToUpgrade(int type, bool at_most, const std::string& most_hint);
  void Hint(const std::string& text);

  // ---- Selling, and what pieces become
  void SetSellMode(bool on);
  void OpenSellWindow(const std::string& key);
  int SellMoney(const std::string& key) const;
  void ChangeAmount(int step);
  void Hold(int step);
  void Refresh_SellDetail();
  void Response_SellWarehouse(const Row<WWWResponse>& response, int code, const std::string& message);
  void Request_PieceChange(const std::string& piece_sn);
  void Response_PieceChange(const Row<WWWResponse>& response, int code, const std::string& message);

  // ---- Chests, keys, and what is used
  void RefreshChests();
  void OpenChestStep(const Row<t_item_data>& chest);
  void ShowOpenWindow(const Row<t_item_data>& chest);
  void ShowKeyWindow(const Row<t_item_data>& chest);
  // The three key methods read m_select_maket_shop_data without checking it, so an offer must have
  // been found before they are called.
  int KeysBought() const;
  int KeysLeft() const;
  int KeyPrice(int amount) const;
  void ShowUseWindow(const Row<t_item_data>& item);
  void Response_OpenChest(const Row<WWWResponse>& response, int code, const std::string& message);
  void Response_BuyKey(const Row<WWWResponse>& response, int code, const std::string& message);
  void Response_UseStoreItem(const Row<WWWResponse>& response, int code, const std::string& message);

  KIND m_kind = KIND::NONE;
  TYPE m_type = TYPE::NONE;
  bool m_bSellMode = false;
  // Length of the last warehouse list, kept while pieces are shown.
  int m_iResCount = 0;
  // True from the start with a time of 0, so the first LateUpdate already takes a look at the
  // marks.
  bool m_isNeedRefresh = true;
  double m_RefreshTime = 0;

  // The one detail panel that is open, or null. Windows for selling, chests and use aren't tracked
  // here.
  Ref<SceneObject> m_showDetail;
  Row<t_item_data> m_select_hint_item;  // whose panel is shown
  std::string m_select_hint_sn;
  // Set by ShowEquip and ShowBook and left alone by the other panels, so they count only together
  // with m_select_hint_item.
  bool m_bStrengthenMax = false, m_bRefiningMax = false, m_bStarUpMax = false;
  bool m_bDisplayArtifact = false;

  std::string m_select_sn;  // what is to be sold
  int m_iSellPrice = 0;     // of one
  // Kept from 1 to m_iSellMaxAmount by ChangeAmount.
  int m_iSellAmount = 1;
  int m_iSellMaxAmount = 1;
  // 1 or -1 while a button is held, 0 when none is.
  int m_iHeldStep = 0;
  float m_fPressTime = 0;
  bool m_bRepeated = false;  // the button was held, so its click is none

  // Shared by the chest window and the use window, so opening one replaces the choice of the
  // other.
  Row<t_item_data> m_select_store_itemData;          // the chest or thing whose window is open
  Row<t_market_shop_data> m_select_maket_shop_data;  // where its key can be bought
};
