/*
 * Adds to the letter list a popup menu of its own and a second window that shows what a parcel
 * holds. SHOW_MAIL_MENU leads to ShowMenu, which draws the stored letters at once and then asks
 * for new ones. Opening a parcel sets m_viewContent, and the receive button claims that same
 * letter.
 */
#include "game/social/MailBoxManager.h"

#include "game/app/MenuSoundManager.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/cards/MarketCheckEnoughCostValue.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/social/GameEventDef_social.h"
#include "game/ui/GridCells.h"
#include "game/ui/MenuManager.h"

REGISTER(MailBoxManager)

void MailBoxManager::Awake() {
  LetterList::Awake();
  Listen(this, Event::SHOW_MAIL_MENU, [this](GameEvent&) { ShowMenu(); });
}

void MailBoxManager::ShowMenu() {
  // An open menu is neither filled nor registered again; it only scrolls back to its start.
  if (!object().activeSelf()) {
    OnClick_CloseWindow();
    object().SetActive(true);
    MenuManager::AddToPopupMenuList(&object(), true);
    Refresh_Mail();
    AskForNewMail();
  }
  scrollView->ResetPosition();
}

void MailBoxManager::OnClick_CloseWindow() {
  // LetterList::OpenWindow calls this override, so opening either window hides the other.
  nodeViewMailByReward->SetActive(false);
  LetterList::OnClick_CloseWindow();
}

void MailBoxManager::HideMenu() {
  OnClick_CloseWindow();
  object().SetActive(false);
}

// Heroes first, then their corners, currencies and all else; the best of each come first.
static std::pair<int, int> PlaceOf(const t_package_reward_data& gift) {
  if (gift._type == MARKET_CURRENCY::CHARACTER()) {
    const auto hero = GameDataSystem::GetCharacterDef(gift._cid);
    return {0, hero ? -hero->rank : 0};
  }
  if (gift._type != 0) return {2, gift._type};
  const auto item = GameDataSystem::GetItemDef(gift._item_id);
  if (!item) return {3, 0};
  return {item->item_type == ITEM_TYPE::PIECE && item->sub_type == ITEM_TYPE::CHAR_PIECE ? 1 : 3, -item->rank};
}

void MailBoxManager::OnClick_CheckRewardByBackEnd(Ref<SceneObject> button) {
  MenuSoundManager::PlaySound("OPEN");
  m_viewContent = MailOf(button);
  OpenWindow(nodeViewMailByReward, TextOf(*m_viewContent));
  auto gifts = m_viewContent->ConvertPackageInfo();
  std::ranges::stable_sort(gifts, {}, [](const auto& gift) { return PlaceOf(*gift); });
  int shown = 0;
  for (const auto& gift : gifts) {
    // The count goes up with each cell and then tells End how many this parcel used.
    const auto cell = GridCells::At(gridReward, shown++);
    cell->GetComponentInChildren<ItemInfoUnit>()->Refresh(gift->_type, gift->_item_id, gift->_amount, gift->_cid);
  }
  GridCells::End(gridReward, shown);
  rewardScrollView->ResetPosition();
}
void MailBoxManager::OnClick_ReceiveRewardByBackEnd() {
  OnClick_CloseWindow();
  Claim(m_viewContent);
}
