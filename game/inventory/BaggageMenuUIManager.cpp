/*
 * Fills the bag's list for a chosen kind and type, shows what a touched entry is, and sends
 * equipment on to the upgrade screen. SelectKind and SelectType store the choice, and Refresh_List
 * builds the list from m_kind, m_type and m_bSellMode. Touches arrive in OnUnit, which opens the
 * sell window, asks for a full set of pieces to be changed, or lets ShowItemInfo pick a panel.
 * Equipment and books leave their item and three limit flags behind for the upgrade buttons, so
 * those depend on ShowItemInfo having run first. LateUpdate does the timed work: a second look at
 * the piece marks and the repeat of a held amount button.
 */
#include "game/inventory/BaggageMenuUIManager.h"

#include "engine/formats/Text.h"
#include "engine/ui/UIButton.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/UITools.h"
#include "game/cards/BasicInfoUIManager.h"
#include "game/cards/Cards.h"
#include "game/cards/LongPress_EquipInfo.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/inventory/LongPress_PieceInfo.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "game/ui/ReadyButton.h"

REGISTER(BaggageMenuUIManager)

namespace {

using KIND = BaggageMenuUIManager::KIND;
// In the order of kindTab, so a tab's position leads to its kind and back. The enum value won't do
// for this, because CHAR has no tab: ARTIFACT has the value 6 but sits at position 5.
constexpr std::array kKinds{KIND::WEAPON, KIND::AROMR, KIND::ACC, KIND::SPELL_BOOK, KIND::TREASURES, KIND::ARTIFACT};
// Upgrades as their screen numbers them, and what opens them.
enum Upgrade { kStrengthen = 0, kRefining = 1, kStarUp = 3 };

}  // namespace

void BaggageMenuUIManager::Awake() {
  Listen(this, Event::WAREHOUSE_MENU_SHOW, &BaggageMenuUIManager::ShowMenu);
  for (const auto event : {Event::WAREHOUSE_REFRESH_EQUIP_MAX, Event::WAREHOUSE_REFRESH_SPELL_MAX,
                           Event::WAREHOUSE_REFRESH_STORE_ITEM_MAX, Event::WAREHOUSE_REFRESH_TREASURE_MAX}) {
    // A new limit only rewrites the label; the list and m_iResCount stay as they are.
    Listen(this, event, &BaggageMenuUIManager::RefreshCount);
  }
  uiListGenerator->onClickCallbackKey = {this, &BaggageMenuUIManager::OnUnit};
}

void BaggageMenuUIManager::OnEnable() {
  // Windows left open when the bag was last closed would otherwise be there again when it is next
  // enabled.
  for (const Ref<SceneObject>& panel :
       {Ref<SceneObject>(&equipDetail->object()), Ref<SceneObject>(&pieceDetail->object()), nodeFusionSourceTip,
        windowSellItem, windowShop, windowBuyChest, windowOpenChest, windowUseStoreItem}) {
    panel->SetActive(false);
  }
}

// It always opens with the weapons.
void BaggageMenuUIManager::ShowMenu() {
  // Asked before the object is switched on, so a bag that is already open isn't added to the popup
  // list again.
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object());
  object().SetActive(true);
  // The mode has to be reset before SelectKind, since Refresh_List reads it to decide what to
  // leave out.
  m_bSellMode = false;
  // NONE makes SelectKind see a change and build the list even if weapons were shown last. m_type
  // is set to its final value beforehand, so SelectType finds no change and the list is built
  // once, not twice.
  m_kind = KIND::NONE;
  m_type = TYPE::WAREHOUSE;
  SelectKind(KIND::WEAPON);
  SelectType(TYPE::WAREHOUSE);
  nodeSellMode->SetActive(false);
  nodeBrowseMode->SetActive(true);
  RefreshChests();
  // Must follow SelectType, which turns off all of these marks for the warehouse. The first one is
  // lit again here to show that some pieces are complete.
  if (!m_PieceGreenBallTip.empty()) m_PieceGreenBallTip[0]->SetActive(GameDataSystem::m_isPieceAnyEnough);
}

void BaggageMenuUIManager::HideMenu() { object().SetActive(false); }

// ---- Lists

void BaggageMenuUIManager::OnSelect_KindTab(Ref<SceneObject> tab) {
  // The list is built for the new kind first, then the panel of the old entry is closed.
  SelectKind(kKinds[SwitchTabUI::IndexOf(kindTab, tab)]);
  CloseDetail();
  MenuSoundManager::PlaySound("CLICK_PAGE");
}
void BaggageMenuUIManager::OnSelect_TypeTab(Ref<SceneObject> tab) {
  SelectType(static_cast<TYPE>(SwitchTabUI::IndexOf(typeTab, tab)));
  CloseDetail();
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void BaggageMenuUIManager::SelectKind(KIND kind) {
  SwitchTabUI::Mark(kindTab, std::ranges::find(kKinds, kind) - kKinds.begin());
  // Touching the tab that is already chosen marks it again but doesn't rebuild the list.
  if (std::exchange(m_kind, kind) != kind) Refresh_List();
}

void BaggageMenuUIManager::SelectType(TYPE type) {
  // The enum values serve as tab positions here: WAREHOUSE is 0 and PIECE is 1.
  SwitchTabUI::Mark(typeTab, static_cast<std::size_t>(type));
  if (std::exchange(m_type, type) != type) Refresh_List();
  if (type == TYPE::PIECE) {
    SetAllGreenBallState();
  } else {
    for (const auto& tip : m_PieceGreenBallTip) tip->SetActive(false);
  }
  kindTab.back()->object().SetActive(type == TYPE::WAREHOUSE);  // artifacts have no pieces here
}

void BaggageMenuUIManager::Refresh_List() {
  using namespace GameDataSystem;
  // A new list drops what was picked for sale, so a late confirm finds an empty key and only
  // closes its window.
  m_select_sn.clear();
  auto& list = *uiListGenerator;
  list.sorting = SORTING_TYPE::LV;
  if (m_type == TYPE::PIECE) {
    static const std::map<KIND, int> kPieces{{KIND::WEAPON, ITEM_TYPE::WEAPON},
                                             {KIND::AROMR, ITEM_TYPE::ARMOR},
                                             {KIND::ACC, ITEM_TYPE::ACC},
                                             {KIND::SPELL_BOOK, ITEM_TYPE::SPELL_PIECE},
                                             {KIND::TREASURES, ITEM_TYPE::RANK_UP_FUSION}};
    // ARTIFACT has no entry in the map, so with that kind still chosen the pieces list is given
    // nullptr.
    const auto kind = kPieces.find(m_kind);
    list.Refresh(kind == kPieces.end() ? nullptr : GetPiecesItemListByType(kind->second), {}, !m_bSellMode);
  } else if (IsEquip()) {
    List<Row<t_account_warehouse_equip>> equips;
    for (const auto& equip : GetWarehouseWeaponList(sub_type())) {
      // The wearer "0" means that nobody has it on. Worn equipment is left out while selling, and
      // OpenSellWindow checks the same thing again.
      if (!m_bSellMode || equip->equip_char_sn == "0") equips.push_back(equip);
    }
    list.Refresh(equips, {});
  } else if (m_kind == KIND::SPELL_BOOK) {
    list.Refresh(GetWarehouseSpellBookList(), {});
  } else if (m_kind == KIND::TREASURES) {
    list.Refresh(GetStoreItemList(), GetFusionItemList(), {});
  } else {
    // Artifacts can't be sold, so the list gets nullptr in sell mode.
    list.Refresh(m_bSellMode ? nullptr : GetWarehouseArtifactList(), {});
  }
  // Pieces don't take up the counted room, so their view leaves the last warehouse count alone.
  if (m_type == TYPE::WAREHOUSE) m_iResCount = list.amount();
  RefreshCount();
  const bool counted = m_type == TYPE::WAREHOUSE && m_kind != KIND::TREASURES;
  nodeResDetail->SetActive(counted);
  nodeResMaxExpand->SetActive(counted);
}

void BaggageMenuUIManager::RefreshCount() {
  labelResCount->SetText(Join(" / ", m_iResCount, GameDataSystem::GetAccountResource("equip_cnt_max")));
}

void BaggageMenuUIManager::OnClick_Expand() {
  dispatchEvent(Event::SALESMAN_WAREHOUSE_EQUIP);
  CloseDetail();
  MenuSoundManager::PlaySound("SELECT2");
}

// ---- Which pieces are complete. Changes come in a while after their answer, so it looks twice.

void BaggageMenuUIManager::UnitSetChange() {
  // Looks at once, then plans the second look. The order matters: SetAllGreenBallState clears
  // m_isNeedRefresh and would cancel the plan if it ran last.
  SetAllGreenBallState();
  m_isNeedRefresh = true;
  m_RefreshTime = Time::now + 3;
}

void BaggageMenuUIManager::SetAllGreenBallState() {
  using namespace GameDataSystem;
  // Cleared before the type is checked, so a planned look that falls due outside the pieces view
  // is dropped instead of being tried again each frame.
  m_isNeedRefresh = false;
  // The order has to match m_PieceGreenBallTip, as the two are paired by position.
  const std::array<bool, 5> complete{m_isPieceAnyEnough, m_isWeaponEnough, m_isArmorEnough, m_isAccEnough,
                                     m_isRankFusion};
  if (m_type != TYPE::PIECE) return;
  for (std::size_t i = 0; i < std::min(complete.size(), m_PieceGreenBallTip.size()); ++i) {
    m_PieceGreenBallTip[i]->SetActive(complete[i]);
  }
}

void BaggageMenuUIManager::LateUpdate() {
  if (m_isNeedRefresh && Time::now > m_RefreshTime) SetAllGreenBallState();
  // Hold starts this clock at -0.3, so the first repeat comes about 0.4 seconds after the press
  // and further ones at least 0.1 seconds apart. The clock also runs while nothing is held, which
  // does no harm because Hold sets it anew.
  m_fPressTime += Time::delta;
  if (m_iHeldStep == 0 || m_fPressTime < 0.1f) return;
  m_fPressTime = 0;
  // Tells the click handlers that this press has already changed the amount.
  m_bRepeated = true;
  ChangeAmount(m_iHeldStep);
}

// ---- Touches in the list

void BaggageMenuUIManager::OnUnit(const std::string& key, Ref<SceneObject>) {
  MenuSoundManager::PlaySound("SELECT2");
  if (m_bSellMode) {
    // Selling comes before the pieces check, so a full set touched in sell mode is offered for
    // sale and not changed.
    OpenSellWindow(key);
  } else if (m_type == TYPE::PIECE) {
    const auto pieces = GameDataSystem::GetPiecesItem(key);
    const auto item = pieces ? GameDataSystem::GetItemDef(pieces->piece_id) : nullptr;
    // int_tag is the number of pieces in a full set. With an int_tag of 30, holding 30 sends the
    // request and holding 29 shows the details. An int_tag below 1 never counts as complete;
    // otherwise even no pieces at all would be enough.
    const bool complete = item && item->int_tag >= 1 && pieces->numbers >= item->int_tag;
    complete ? Request_PieceChange(pieces->sn) : ShowItemInfo(key);
  } else {
    ShowItemInfo(key);
  }
  if (m_type == TYPE::PIECE) UnitSetChange();
}

// ---- What something is

void BaggageMenuUIManager::CloseDetail() {
  // The panel is forgotten as it is hidden, so calling this again does nothing.
  if (const auto shown = std::exchange(m_showDetail, nullptr)) shown->SetActive(false);
}

void BaggageMenuUIManager::ShowItemInfo(const std::string& key) {
  // Cleared first because pieces and materials don't set them again. GoToUpgrade then finds no
  // item and can't act on the one shown before.
  m_select_hint_item = nullptr;
  m_select_hint_sn.clear();
  m_bDisplayArtifact = false;
  // PIECE is asked first because m_kind keeps its value in the pieces view, where IsEquip may be
  // true as well. A null result means there is no panel to show, either because nothing was found
  // or because a separate window was opened.
  const auto panel = m_type == TYPE::PIECE        ? ShowPiece(key)
                     : IsEquip()                  ? ShowEquip(key, sub_type())
                     : m_kind == KIND::SPELL_BOOK ? ShowBook(key)
                     : m_kind == KIND::TREASURES  ? ShowTreasure(key)
                                                  : ShowEquip(key, ITEM_TYPE::EQUIP_ARTIFACT);
  // The old panel must be closed before m_showDetail is overwritten, since CloseDetail knows it
  // only from there. If the same panel is used again it stays on, so it doesn't blink.
  if (m_showDetail != panel) CloseDetail();
  m_showDetail = panel;
  if (panel) panel->SetActive(true);
}

Ref<SceneObject> BaggageMenuUIManager::ShowEquip(const std::string& sn, int kind) {
  const auto equip = GameDataSystem::GetEquip(sn, kind);
  const auto item = equip ? GameDataSystem::GetItemDef(equip->equip_id) : nullptr;
  if (!item) return nullptr;
  // These artifacts are shown like materials, and as the selection is still empty at this point,
  // no upgrade can be started for them.
  if (item->sub_type == ITEM_TYPE::ARTIFACT_EXP) return ShowThing(*item);
  equipDetail->Refresh(equip, item, GameDataSystem::GetChar(equip->equip_char_sn));
  // Equipment can't rise above the team's level: at level 40 in a team of level 40 it is at its
  // most, and when the team reaches 41 there is room again.
  m_bStrengthenMax = equip->equip_level >= GameDataSystem::team_level();
  m_bRefiningMax = equip->forging >= GameConstant("equip_forging_max", 100);
  m_bStarUpMax = equip->star >= 7;
  m_bDisplayArtifact = kind == ITEM_TYPE::EQUIP_ARTIFACT;
  m_select_hint_item = item;
  m_select_hint_sn = sn;
  // Comes last because it draws the buttons from the flags set above.
  CheckTeamLevelLock();
  return &equipDetail->object();
}

Ref<SceneObject> BaggageMenuUIManager::ShowBook(const std::string& sn) {
  const auto book = GameDataSystem::GetSpellBook(sn);
  const auto item = book ? GameDataSystem::GetItemDef(book->spell_id) : nullptr;
  if (!item) return nullptr;
  equipDetail->Refresh(book, item, GameDataSystem::GetChar(book->equip_char_sn));
  // A touch on an open upgrade button therefore ends in a hint, as GoToUpgrade checks these flags
  // before anything else.
  m_bStrengthenMax = m_bRefiningMax = m_bStarUpMax = true;  // nothing makes books better
  m_select_hint_item = item;
  m_select_hint_sn = sn;
  CheckTeamLevelLock();
  return &equipDetail->object();
}

Ref<SceneObject> BaggageMenuUIManager::ShowPiece(const std::string& id) {
  const auto pieces = GameDataSystem::GetPiecesItem(id);
  const auto item = pieces ? GameDataSystem::GetItemDef(pieces->piece_id) : nullptr;
  if (!item) return nullptr;
  texturePieceIcon->Load(item->icon);
  // A piece's id_tag is itself an item id, and that second item goes to the panel beside the
  // piece.
  pieceDetail->Refresh(pieces, item, GameDataSystem::GetItemDef(item->id_tag));
  return &pieceDetail->object();
}

// Some are used at once: they have windows of their own.
Ref<SceneObject> BaggageMenuUIManager::ShowTreasure(const std::string& id) {
  const auto item = GameDataSystem::GetItemDef(id);
  if (!item) return nullptr;
  if (item->item_type == ITEM_TYPE::FUSION) return ShowThing(*item);
  if (item->item_type != ITEM_TYPE::STORE) return nullptr;
  // id_tag depends on the sub type: for a chest it is the item id of its key, for the others here
  // it takes part in what is used up. Without one, the thing is only described by ShowThing.
  if (item->id_tag > 0 && (item->sub_type == ITEM_TYPE::ADD_AP || item->sub_type == ITEM_TYPE::MONTHLY_COUPON)) {
    ShowUseWindow(item);
    return nullptr;
  }
  if (item->id_tag > 0 && item->sub_type == ITEM_TYPE::CHEST) {
    OpenChestStep(item);
    return nullptr;
  }
  return ShowThing(*item);
}

Ref<SceneObject> BaggageMenuUIManager::ShowThing(const t_item_data& item) {
  std::string sources;
  // The sources are numbers with commas between them, and each gets its own line. Empty parts are
  // skipped, so "3,,7" gives two lines.
  for (const auto& source : Split(item.drop_description, ",")) {
    if (!source.empty()) sources += (sources.empty() ? "" : "\n") + GameDataSystem::GetSourceDisplay(ToInt(source));
  }
  Cards::Write(UITools::GetComponentInChild<UILabel>(nodeFusionSourceTip, "Label - Title"), item.c_name);
  Cards::Write(UITools::GetComponentInChild<UILabel>(nodeFusionSourceTip, "Label - Source"), sources);
  Cards::Write(UITools::GetComponentInChild<UILabel>(nodeFusionSourceTip, "Label - Description"), item.description);
  textureFusionIcon->Load(item.icon);
  return nodeFusionSourceTip;
}

// ---- Upgrades

void BaggageMenuUIManager::CheckTeamLevelLock() {
  // Both arrays follow the buttons, which go strengthen, stars, polish. spriteBtnFrame and
  // LabelBtnText need an entry for each of those buttons too.
  const std::array open{GameDataSystem::CheckChallengeStageUnlock(), GameDataSystem::IsOpen(TeachingDef::EQUIP_STAR),
                        GameDataSystem::IsOpen(TeachingDef::EQUIP_FORGE)};
  const std::array at_most{m_bStrengthenMax, m_bStarUpMax, m_bRefiningMax};
  for (std::size_t i = 0; i < std::min(open.size(), objBtnFunction.size()); ++i) {
    const bool of_others = m_bDisplayArtifact && i > 0;  // it tells why not
    // At its most, an open button still takes clicks though it looks unready, because the click
    // brings up the hint. For artifacts, stars and polish take clicks even while locked, for the
    // same reason.
    objBtnFunction[i]->GetComponent<UIButton>()->SetClickable(open[i] || of_others);
    ShowReady(spriteBtnFrame[i], LabelBtnText[i], open[i] && !of_others && !at_most[i],
              i == 0 ? "btn_gold" : "btn_paper");
  }
  const auto polish = GameDataSystem::GetGameCostData("unlock_refining_func");
  // Hides the polish button when the cost table has 0 for it. If the table has no such row, the
  // button stays as it was.
  if (polish && objBtnFunction.size() > 2) objBtnFunction[2]->SetActive(polish->_value != 0);
}

void BaggageMenuUIManager::Hint(const std::string& text) {
  // Switched off and on so that a hint still on the screen starts afresh with the new text.
  windowMaxHint->object().SetActive(false);
  windowMaxHint->object().SetActive(true);
  windowMaxHint->Refresh(text);
}

void BaggageMenuUIManager::OnClick_GoToStrengthen() {
  GoToUpgrade(kStrengthen, m_bStrengthenMax, LanguageStringTable::GetText("UI_EQUIP_STRENGTHEN_MAX_HINT"));
}
void BaggageMenuUIManager::OnClick_GoToRefining() {
  if (m_bDisplayArtifact) return Hint(StringTable::GetStringByKey("ARTIFACT_NO_REFINING"));
  GoToUpgrade(kRefining, m_bRefiningMax, StringTable::GetStringByKey("UI_EQUIP_REFINING_MAX_HINT"));
}
void BaggageMenuUIManager::OnClick_GoToStarUp() {
  if (m_bDisplayArtifact) return Hint(StringTable::GetStringByKey("ARTIFACT_NO_STAR_UP"));
  GoToUpgrade(kStarUp, m_bStarUpMax, LanguageStringTable::GetText("UI_EQUIP_STARUP_MAX_HINT"));
}

void BaggageMenuUIManager::GoToUpgrade(int type, bool at_most, const std::string& most_hint) {
  // The limit is checked before the item, and either one ends the call with the bag still open.
  if (at_most) return Hint(most_hint);
  if (!m_select_hint_item) return;
  const int kind = m_select_hint_item->sub_type;
  const bool artifact = kind == ITEM_TYPE::ATK_ARTIFACT || kind == ITEM_TYPE::DEF_ARTIFACT;
  // Both artifact sub types go out as the one type ARTIFACT, while equipment keeps its own. The id
  // is one of the Upgrade numbers, so stars send 3, not 2.
  dispatchEvent(Event::STRENGTHEN_UI_MAIN_SHOW,
                {.id = type, .iData = artifact ? ITEM_TYPE::ARTIFACT : kind, .strData = m_select_hint_sn});
  HideMenu();
}
