/*
 * Lists the player's stacks of hero corners and trades the picked ones for points and money.
 * Refresh builds m_stacks from the game data, and the later steps work on that list: in sell mode
 * a press picks a stack or puts it back, OnClick_SellPiece shows the picked ones as rows in
 * nodeExchange, and OnClick_ConfirmSellPiece sends their serials. An answer that isn't negative
 * leads back to Refresh, which builds the list anew.
 */
#include "game/heroes/CharPieceExchange.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/UITools.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/net/AppNetworkSystem_market.h"
#include "game/net/AppNetworkSystem_warehouse.h"
#include "game/ui/MenuManager.h"

REGISTER(CharPieceExchange)

static void Write(const Ref<SceneObject>& cell, const char* label, const std::string& text) {
  UITools::GetComponentInChild<UILabel>(cell, label)->SetText(text);
}

// The list is filled at once with what is known. While the price table is empty the prices are
// asked for, and OnPrices fills the list again when they come.
void CharPieceExchange::ShowMenu() {
  // A menu that is already open isn't put on the popup list a second time.
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object());
  object().SetActive(true);
  nodeExchange->SetActive(false);
  Refresh();
  if (!GameDataSystem::m_market_exchange_hero_data_dict.empty()) return;
  AppNetworkSystem::GetMarketShopData({this, &CharPieceExchange::OnPrices});
}

// Cells and rows are scene objects of their own, so they are destroyed before m_stacks lets go of
// them; otherwise they would stay in the grids.
void CharPieceExchange::Refresh() {
  for (const auto& stack : m_stacks) {
    stack.cell->Destroy();
    if (stack.row) stack.row->Destroy();
  }
  m_stacks.clear();
  for (const auto& pieces : GameDataSystem::GetPiecesItemList()) {
    const auto item = Lookup(GameDataSystem::m_item_data, pieces->piece_id);
    // Skips pieces without an item record, empty stacks and items that aren't corners of a hero;
    // the next test skips corners whose hero has no definition.
    if (!item || pieces->numbers == 0 || item->sub_type != ITEM_TYPE::CHAR_PIECE) continue;
    const auto hero = GameDataSystem::GetCharacterDef(item->string_tag);
    if (!hero) continue;
    auto& stack = m_stacks.emplace_back(Stack{pieces, item, Copy(gridPiece->m_template, &gridPiece->object())});
    // The result isn't tested. A stack that ends with 0 points and 0 money is listed all the same,
    // but can't be picked.
    GameDataSystem::TryGetExcCharPieceValues(item->rank, hero->talent, pieces->numbers, stack.points, stack.money);
    stack.cell->name = "Piece-" + item->string_tag;
    stack.cell->GetComponentInChildren<CharInfoUnit>()->Refresh(hero, true);
    Write(stack.cell, "Label - Name", hero->c_name);
    Write(stack.cell->FindChild("Node - Piece"), "Label - Amount", "x" + Number(pieces->numbers));
  }
  gridPiece->Reposition();
  // The new cells need this: it runs Pick on each of them, which sets the alpha of their marks to
  // 0. So a rebuild also ends the sell mode.
  SetPieceSellMode(false);
}

// A switch in either direction drops all picks. The two spaces in the button names belong to them
// and match the CHILDREN list of the class.
void CharPieceExchange::SetPieceSellMode(bool sells) {
  m_bPiece_sellMode = sells;
  object().FindChild("Btn -  SellMode")->SetActive(sells);
  object().FindChild("Btn -  BrowseMode")->SetActive(!sells);
  for (const char* part : {"Button - OnClick_SellPiece", "Panel - Sum"}) object().FindChild(part)->SetActive(sells);
  for (auto& stack : m_stacks) Pick(stack, false);
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

// ---- What is given away

void CharPieceExchange::Pick(Stack& stack, bool picked) {
  stack.picked = picked;
  for (const char* mark : {"Sprite - Sell", "Sprite - Picked"}) {
    UITools::GetComponentInChild<UIWidget>(stack.cell, mark)->SetAlpha(picked ? 1 : 0);
  }
  // A stack that is put back leaves the window as well. Picking makes no row; that waits for
  // OnClick_SellPiece.
  if (!picked && stack.row) stack.row->Destroy();
}

// Works in sell mode only. A stack that brings nothing can't be picked, while a picked one can be
// put back whatever it is worth.
void CharPieceExchange::OnClick_AddExcPiece(Ref<SceneObject> cell) {
  const auto stack = std::ranges::find(m_stacks, cell, &Stack::cell);
  if (!m_bPiece_sellMode || stack == m_stacks.end()) return;
  // Nobody wants some of them.
  if (stack->picked || stack->points > 0 || stack->money > 0) Pick(*stack, !stack->picked);
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void CharPieceExchange::OnClick_SellPiece() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  if (std::ranges::none_of(m_stacks, &Stack::picked)) return;
  nodeExchange->SetActive(true);
  for (auto& stack : m_stacks) {
    if (stack.picked) FillRow(stack);
  }
  gridExchange->Reposition();
}

void CharPieceExchange::FillRow(Stack& stack) {
  // Closing the window keeps picks and rows, so a row from an earlier opening is filled again and
  // not copied twice.
  if (!stack.row) stack.row = Copy(gridExchange->m_template, &gridExchange->object());
  Write(stack.row, "Label - Name", stack.item->c_name);
  Write(stack.row, "Label - Amount", Number(stack.pieces->numbers));
  // A value of 0 hides both its sprite and its label: 30 points and 0 money show the points alone.
  const auto show = [&](const char* sprite, const char* label, int value) {
    Write(stack.row, label, Number(value));
    for (const char* part : {sprite, label}) stack.row->FindChild(part)->SetActive(value > 0);
  };
  show("Sprite - HeroPoint", "Label - HeroPoint", stack.points);
  show("Sprite - Money", "Label - Money", stack.money);
  const auto frame = UITools::GetComponentInChild<UISprite>(stack.row, "Sprite - PrevRankFrame");
  frame->SetSprite("icon_frame_" + ListUITools::GetCharRankColor(stack.item->rank));
  UITools::GetComponentInChild<UITexture>(stack.row, "Texture - Icon")
      ->Load(GameDataSystem::GetCharHeadTexName(stack.item->string_tag));
}

void CharPieceExchange::OnClick_RemoveExcPiece(Ref<SceneObject> button) {
  // The row is found as the parent of the button, so the button has to sit directly in it.
  const auto stack = std::ranges::find(m_stacks, button->parent(), &Stack::row);
  if (stack != m_stacks.end()) Pick(*stack, false);
  gridExchange->Reposition();
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void CharPieceExchange::OnClick_ConfirmSellPiece() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  std::vector<std::string> sns;
  for (const auto& stack : m_stacks) {
    if (stack.picked) sns.push_back(stack.pieces->sn);
  }
  // Rows can be removed while the window is open, so there may be nothing left to send.
  if (sns.empty()) return;
  const List<int> whole_stacks;
  AppNetworkSystem::CharPieceToHeroPoints(sns, whole_stacks, {this, &CharPieceExchange::Response_ExcPiece});
}

void CharPieceExchange::OnClick_CloseSellPieceWindow() {
  nodeExchange->SetActive(false);
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void CharPieceExchange::Response_ExcPiece(const Row<WWWResponse>&, int code, const std::string&) {
  // After a refusal the window stays open with its picks, ready for another try.
  if (code < 0) return;
  nodeExchange->SetActive(false);
  Refresh();
}
