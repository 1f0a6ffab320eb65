/*
 * Switches between the panels of the recycle menu and shows what a panel would return. An event
 * chooses the tab, and Select hides the other panels and opens the one with the same index. A
 * panel calls ShowPreview with its returns, and the confirm button goes back to that panel through
 * m_curr_recasting_ui. That pointer is set while a panel is open and cleared when the menu is
 * disabled.
 */
#include "game/growth/RecastingManager.h"

#include "engine/ui/UIButton.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/app/UITools.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/ui/FadingHint.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "game/ui/PaperTab.h"

REGISTER(RecastingManager)

static constexpr std::size_t kTrade = 2;
static constexpr auto kTradeFeature = TeachingDef::EXCHANGE_TRAIN;

// ---- The menu

void RecastingManager::Awake() {
  Listen(this, Event::RECASTING_UI_SHOW, [this](GameEvent& evt) {
    constexpr int kTradeOfLessons = 3;
    // Added only when the menu is not up yet, so that a repeated event does not list it again.
    if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object());
    // An id of 3 means the trade tab at index 2. Negative ids become 0, and ids past the last tab
    // fall back to 0 as well.
    m_tab = evt.id == kTradeOfLessons ? kTrade : static_cast<std::size_t>(std::max(evt.id, 0));
    if (m_tab >= tabs.size()) m_tab = 0;
    ShowMenu();
  });
}

void RecastingManager::ShowMenu() {
  object().SetActive(true);
  // Two separate questions: the flag decides whether the trade tab is seen, this one whether it
  // wears a lock.
  const bool young = !GameDataSystem::IsOpen(kTradeFeature);
  tabs.at(kTrade)->SetActive(GameDataSystem::CheckFunctionOpenFlag(kTradeFeature));
  m_SpExchangeLock->object().SetActive(young);
  m_spHint->object().SetActive(false);
  Select(m_tab == kTrade && young ? 0 : m_tab);
}

void RecastingManager::OnDisable() {
  // The pointer has to be cleared, or Select would take the panel for open at the next showing and
  // return before calling its ShowMenu.
  if (const auto panel = std::exchange(m_curr_recasting_ui, nullptr)) panel->HideMenu();
}

void RecastingManager::OnSelect_Tab(Ref<SceneObject> tab) {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  // An unknown object gives tabs.size(), which the last check of this method ignores.
  const auto place = static_cast<std::size_t>(std::ranges::find(tabs, tab) - tabs.begin());
  const int level = GameDataSystem::LevelOf(kTradeFeature);
  if (place == kTrade && GameDataSystem::team_level() < level) {
    const auto hint = LanguageStringTable::GetText("MASTER_09_MASTER_UNLOCK_TIPS");
    return ShowHint(StringUtility::StringFormat(hint, level), {-300, 0, 0});
  }
  if (place < tabs.size()) Select(place);
}

void RecastingManager::Select(std::size_t tab) {
  m_tab = tab;
  for (std::size_t i = 0; i < tabs.size(); ++i) {
    SelectPaperTab(tabs[i], i == tab, "btn_07_pressed", "btn_07");
  }
  const auto panel = panels.at(tab);
  // Clicking the open tab again keeps the panel and its selection as they are.
  if (panel == m_curr_recasting_ui) return;
  for (const auto& other : panels) {
    if (other != panel) other->HideMenu();
  }
  // Must be set before ShowTip, which reads the tip from it.
  m_curr_recasting_ui = panel;
  panel->ShowMenu();
  ShowTip();
}

void RecastingManager::ShowTip() {
  const auto [text, caption] = m_curr_recasting_ui->tip();
  nodeTips->SetActive(!text.empty());
  if (text.empty()) return;
  UITools::GetComponentInChild<UILabel>(nodeTips, "Label - TipWords")->SetText(LanguageStringTable::GetText(text));
  // The click target changes with the tip, so the button opens the caption that belongs to the
  // text.
  nodeTips->GetComponent<UIButtonActivate>()->m_target = captions.at(caption);
}

void RecastingManager::OnClickRecastingShop() {
  constexpr int kRecycleShop = 14;
  MenuSoundManager::PlaySound("CLICK_PAGE");
  HideMenu();
  dispatchEvent(Event::MARKET_UI_ONSALE_SHOW, {.iData = kRecycleShop});
}

// ---- What would come back

void RecastingManager::ShowPreview(t_reward_info returns, const char* title, int cost, bool destroy) {
  MenuSoundManager::PlaySound("SELECT2");
  // Fills the merged lists that the window is given, so it must come before Refresh. It works on
  // this method's own copy of the returns.
  returns.MergeData();
  noticeWindow->Refresh(returns.m_merged_reward_currency, returns.m_merged_reward_items, returns.m_merged_reward_chars);
  auto& window = noticeWindow->object();
  UITools::GetComponentInChild<UILabel>(&window, "Label - Title")->SetText(LanguageStringTable::GetText(title));
  const auto reset = window.FindChild("Btn - Reset");
  // Just one of the two buttons is shown, and only the reset carries a price.
  reset->SetActive(!destroy);
  UITools::GetComponentInChild<UILabel>(reset, "Label - Value")->SetText(Number(cost));
  window.FindChild("Btn - Break")->SetActive(destroy);
  // Asked again because the tip of a panel can depend on what it is about to do, as with m_destroy
  // in Recasting_Char.
  ShowTip();
  noticeWindow->Show();
}

void RecastingManager::OnClick_ConfirmRecasting() {
  MenuSoundManager::PlaySound("SELECT2");
  // The window closes only when the panel has sent its request. If gold is short, for example, it
  // stays open for another try.
  if (m_curr_recasting_ui && m_curr_recasting_ui->Confirm()) noticeWindow->object().SetActive(false);
}
void RecastingManager::OnClick_CancelRecasting() {
  MenuSoundManager::PlaySound("SELECT2");
  noticeWindow->object().SetActive(false);
}

void RecastingManager::ShowHint(const std::string& text, const Vec3& place) { ShowFadingHint(m_spHint, text, place); }
