// A hero comes for the corners of his ticket.
#include "game/app/MenuSoundManager.h"
#include "game/heroes/CharListMenuUIManager.h"
#include "game/net/AppNetworkSystem_warehouse.h"
#include "game/rewards/GameEventDef_rewards.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/MenuManager.h"

// The cid is copied out of the cell, so MakeHero doesn't work on a reference into m_cells.
void CharListMenuUIManager::OnClick_Fusion(Ref<SceneObject> cell) {
  if (const auto* pressed = Find(cell)) MakeHero(std::string(pressed->cid));
}

// The way back from these leads to the list again.
void CharListMenuUIManager::OnSelect_CharPiece() {
  pieceExchange->ShowMenu();
  HideMenu();
}
void CharListMenuUIManager::OnSelect_Training() {
  MenuManager::AddToPopupMenuList(TrainingRooms);
  TrainingRooms->SetActive(true);
  HideMenu();
}

void CharListMenuUIManager::MakeHero(const std::string& cid) {
  // Kept before the request goes out, since the answer announces the hero by it.
  m_pieceToChar_cid = cid;
  const auto pieces = Lookup(m_warehouse_piece_chars, cid);
  // Without a stack for this cid nothing is sent, and the press is merely heard.
  if (pieces) AppNetworkSystem::ChangePieceToChar(pieces->sn, {this, &CharListMenuUIManager::Response_PieceToChar});
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void CharListMenuUIManager::Response_PieceToChar(const Row<WWWResponse>& response, int code, const std::string&) {
  // An empty response counts as a failure even when the code is 0. During a tutorial the lesson is
  // passed over, as the hero it is about doesn't come.
  if (!response || code != 0) {
    if (TeachingManager::IsTutorialRunning()) TeachingManager::PassOver("nobody comes");
    return;
  }
  dispatchEvent(Event::SHOW_CHAR_ANIM, {.strDataArray = std::vector{m_pieceToChar_cid}});
  Refresh_Account();
}
