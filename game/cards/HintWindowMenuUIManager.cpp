/*
 * Opens and closes the hint window on two events, so that whoever wants a hint only has to
 * dispatch one. A show event fills the ItemHintUnit, adds the heroes whom an artifact concerns,
 * and turns the display on last, when its contents are ready. A hide event, which the close button
 * sends as well, turns off display and mask.
 */
#include "game/cards/HintWindowMenuUIManager.h"

#include "game/cards/CharInfoUnit.h"
#include "game/cards/GameEventDef_cards.h"
#include "game/cards/ItemHintUnit.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"

REGISTER(HintWindowMenuUIManager)

static constexpr int kArtifact = 6;  // item_type

void HintWindowMenuUIManager::Awake() {
  objMaster->SetActive(false);
  Listen(this, GameEventDef::SHOW_HINT_WINDOW, &HintWindowMenuUIManager::ShowHintWindowByEvent);
  Listen(this, GameEventDef::HIDE_HINT_WINDOW, &HintWindowMenuUIManager::HideHintWindowByEvent);
}
void HintWindowMenuUIManager::Start() { Hide(); }

void HintWindowMenuUIManager::ShowHintWindowByEvent(GameEvent& evt) {
  const int type = evt.iDataArray[0], amount = evt.iDataArray[1], id = evt.iDataArray[2], kind = evt.iDataArray[3];
  const auto item = GameDataSystem::GetItemDef(id);
  const bool artifact = evt.strDataArray && item && item->item_type == kArtifact;
  ArtifactCharList->SetActive(artifact);
  if (artifact) ShowHeroes(evt.strDataArray);
  objItemInfoWindow->Refresh(evt.gameObj, type, id, amount, kind);
  // Kind 0 leaves the mask off.
  spriteMask->object().SetActive(kind >= 1 && kind <= 3);
  objDisplay->SetActive(true);
}

// Serial numbers without a hero are passed over, so the units fill up without gaps.
void HintWindowMenuUIManager::ShowHeroes(const List<std::string>& sns) {
  std::vector<Row<t_account_warehouse_char>> heroes;
  for (const auto& sn : sns) {
    if (const auto hero = GameDataSystem::GetChar(sn)) heroes.push_back(hero);
  }
  // Lowest rank first, then lowest level: rank 2 at level 30 comes before rank 3 at level 1.
  // Equals keep the order of the event.
  std::stable_sort(heroes.begin(), heroes.end(), [](const auto& a, const auto& b) {
    return std::tie(a->rank, a->level) < std::tie(b->rank, b->level);
  });
  // Units left over are switched off, as they may still hold heroes of an earlier hint.
  for (std::size_t i = 0; i < Chars.size(); ++i) {
    const bool used = i < heroes.size();
    if (used) Chars[i]->Refresh(heroes[i]);
    Chars[i]->object().SetActive(used);
  }
}

// The back key hears of it, too.
void HintWindowMenuUIManager::OnClickCloseHintWindow() { dispatchEvent(GameEventDef::HIDE_HINT_WINDOW); }

void HintWindowMenuUIManager::Hide() {
  objDisplay->SetActive(false);
  spriteMask->object().SetActive(false);
}
