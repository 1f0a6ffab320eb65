// Selling, and what full sets of pieces become.
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/inventory/BaggageMenuUIManager.h"
#include "game/net/AppNetworkSystem_warehouse.h"
#include "game/rewards/RewardUIManager.h"

// The panel is closed even if the mode stays the same. On a change the list must be built anew,
// because selling leaves out worn equipment and artifacts.
void BaggageMenuUIManager::SetSellMode(bool on) {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  CloseDetail();
  if (std::exchange(m_bSellMode, on) == on) return;
  Refresh_List();
  nodeSellMode->SetActive(on);
  nodeBrowseMode->SetActive(!on);
}

// Finds the item behind the key and how many can go. Item stays null for what can't be sold, such
// as worn equipment or an artifact, and then no window opens. Equipment and books are sold one at
// a time.
void BaggageMenuUIManager::OpenSellWindow(const std::string& key) {
  using namespace GameDataSystem;
  Row<t_item_data> item;
  int most = 1;
  if (m_type == TYPE::PIECE) {
    if (const auto pieces = GetPiecesItem(key)) item = GetItemDef(pieces->piece_id), most = pieces->numbers;
  } else if (IsEquip()) {
    const auto equip = GetEquip(key, sub_type());
    if (equip && equip->equip_char_sn == "0") item = GetItemDef(equip->equip_id);
  } else if (m_kind == KIND::SPELL_BOOK) {
    if (const auto book = GetSpellBook(key)) item = GetItemDef(book->spell_id);
  } else if (m_kind == KIND::TREASURES) {
    // A treasure's key is its item id and may belong to either store, so both are asked.
    if (const auto thing = GetStoreItem(key)) item = GetItemDef(key), most = thing->numbers;
    if (const auto thing = GetFusionItem(key)) item = GetItemDef(key), most = thing->numbers;
  }
  if (!item) return;
  m_select_sn = key;
  // Starts with everything: of 12 held, 12 are offered, and the player goes down from there.
  m_iSellAmount = m_iSellMaxAmount = most;
  m_iSellPrice = SellMoney(key);
  // A hold left over from before would start changing the new amount at once.
  m_iHeldStep = 0;
  windowSellItem->SetActive(true);
  objSellItem->Refresh(item, most);
  Refresh_SellDetail();
}

int BaggageMenuUIManager::SellMoney(const std::string& key) const {
  using namespace GameDataSystem;
  if (m_type == TYPE::PIECE) return GetSellEquipPieceUnitPrice(key);
  if (IsEquip()) return GetSellEquipMoney(key, sub_type());
  const auto book = m_kind == KIND::SPELL_BOOK ? GetSpellBook(key) : nullptr;
  // A book's key is its own number, so its item is found through spell_id; a treasure's key is the
  // item id itself. A missing book or item is worth 0.
  const auto item = m_kind == KIND::SPELL_BOOK ? book ? GetItemDef(book->spell_id) : nullptr : GetItemDef(key);
  return item ? item->sell_money : 0;
}

void BaggageMenuUIManager::ChangeAmount(int step) {
  // At 1 a step down stays at 1, and nothing is redrawn. The inner max keeps the upper bound from
  // falling below the lower one, which std::clamp doesn't allow.
  const int amount = std::clamp(m_iSellAmount + step, 1, std::max(m_iSellMaxAmount, 1));
  if (std::exchange(m_iSellAmount, amount) != amount) Refresh_SellDetail();
}

// A short tap is no hold yet.
void BaggageMenuUIManager::Hold(int step) {
  m_iHeldStep = step;
  m_fPressTime = -0.3f;
  m_bRepeated = false;
}

void BaggageMenuUIManager::Refresh_SellDetail() {
  // Multiplied as 64 bits, since a price of 50,000 for 50,000 pieces makes 2,500,000,000, more
  // than an int holds.
  const auto money = static_cast<std::int64_t>(m_iSellPrice) * m_iSellAmount;
  labelSellAmount->SetText(Number(m_iSellAmount) + "/" + Number(m_iSellMaxAmount));
  labelSellTotalMoney->SetText(money < 1 ? "0" : StringUtility::StringFormat("{0:0,0}", money));
}

void BaggageMenuUIManager::OnClick_CloseSellWindow() {
  m_select_sn.clear();
  windowSellItem->SetActive(false);
}

void BaggageMenuUIManager::OnClick_ConfirmSell() {
  const _OnResponseCallback done{this, &BaggageMenuUIManager::Response_SellWarehouse};
  const List<std::string> keys(std::vector{m_select_sn});
  const List<int> amounts(std::vector{m_iSellAmount});
  const auto pieces = m_type == TYPE::PIECE ? GameDataSystem::GetPiecesItem(m_select_sn) : nullptr;
  const auto item = m_kind == KIND::TREASURES ? GameDataSystem::GetItemDef(m_select_sn) : nullptr;
  // Nothing is sent without a key, or for pieces that are gone by now.
  if (m_select_sn.empty() || (m_type == TYPE::PIECE && !pieces)) return OnClick_CloseSellWindow();
  // Pieces go first because m_kind still names weapons or books in their view. They are sold by
  // the sn of their row and not by the key of the list.
  if (pieces) {
    AppNetworkSystem::WarehouseSellPiece(std::vector{pieces->sn}, amounts, done);
  } else if (IsEquip()) {
    AppNetworkSystem::WarehouseSellEquip(keys, sub_type(), done);
  } else if (m_kind == KIND::SPELL_BOOK) {
    AppNetworkSystem::WarehouseSellSpellBook(keys, done);
  } else if (item) {
    // The request takes stored things and materials as two lists. The key goes into one and the
    // other stays empty, so the item's type decides which store loses it.
    const List<std::string> none(std::vector<std::string>{});
    const bool stored = item->item_type == ITEM_TYPE::STORE;
    AppNetworkSystem::WarehouseSellTreasure(stored ? keys : none, amounts, stored ? none : keys, amounts, done);
  }
  MenuSoundManager::PlaySound("SELECT2");
  UnitSetChange();
}

void BaggageMenuUIManager::Response_SellWarehouse(const Row<WWWResponse>& response, int, const std::string&) {
  // Any answer renews the lists, whatever its code; without one only the window closes.
  if (response) {
    Refresh_List();
    RefreshChests();  // keys and chests may be among what was sold
  }
  windowSellItem->SetActive(false);
}

// ---- Pieces

void BaggageMenuUIManager::Request_PieceChange(const std::string& piece_sn) {
  const _OnResponseCallback done{this, &BaggageMenuUIManager::Response_PieceChange};
  // The chosen kind decides the request, and kinds outside these three send nothing.
  if (IsEquip()) AppNetworkSystem::ChangePieceToEquip(piece_sn, done);
  if (m_kind == KIND::SPELL_BOOK) AppNetworkSystem::ChangePieceToSpell(piece_sn, done);
  if (m_kind == KIND::TREASURES) AppNetworkSystem::ChangePieceToFusion(piece_sn, done);
}

// Equipment and books come with the code 0 only.
void BaggageMenuUIManager::Response_PieceChange(const Row<WWWResponse>&, int code, const std::string&) {
  if (code < 0) return;
  // For equipment and books a code above 0 renews the list but shows no reward, while for
  // treasures any code that isn't negative shows it.
  if (code == 0 || m_kind == KIND::TREASURES) RewardUIManager::Show(RewardUIManager::WINDOW, true);
  Refresh_List();
}
