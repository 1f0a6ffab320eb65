/*
 * Runs the fair's poster: it waits hidden for its event, opens with or without an entrance, and
 * leads on to the fair or its shop. Rules and prizes are filled in once at the start, while date,
 * level and lock are written at each opening. The two windows over the poster go through
 * ShowWindow, which also decides what the back button does.
 */
#include "game/pvp/CrossArenaTopMgr.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/LanguageStringTable.h"
#include "game/pvp/CrossArena.h"
#include "game/pvp/GameEventDef_pvp.h"
#include "game/ui/MenuManager.h"

REGISTER(CrossArenaTopMgr)

void CrossArenaTopMgr::Awake() { Listen(this, Event::SHOW_CROSS_ARENA_SIGH, &CrossArenaTopMgr::Sign_Show); }

void CrossArenaTopMgr::Start() {
  m_labelHintContent->SetText(CrossArena::Rules());
  CrossArena::ShowPrizes(m_rewardContentSprite, m_rewardContentAmount);
  // Hidden only after its texts are filled; the listener from Awake is what brings it back through
  // ShowMenu.
  object().SetActive(false);
}

void CrossArenaTopMgr::Sign_Show(GameEvent& event) {
  constexpr int kClosed = -1;
  constexpr float kEntrance = 1.4f;
  if (event.bData) {
    // Off and on again, so that the entrance is activated afresh even if an earlier one is still
    // showing.
    m_AnimationEnterPanel->SetActive(false);
    m_AnimationEnterPanel->SetActive(true);
    CallLater(kEntrance, &CrossArenaTopMgr::OnAnimationEnterEnd);
  }
  // An iData of -1 means closed; any other value offers the button.
  b_enterButton->SetActive(event.iData != kClosed);
  m_labelNotOpen->SetActive(event.iData == kClosed);
  ShowMenu();
}

void CrossArenaTopMgr::ShowMenu() {
  // Added only when it was hidden, so that showing an open poster again doesn't put it in the
  // popup list twice.
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object());
  object().SetActive(true);
  m_labelSignDateTime->SetText(LanguageStringTable::GetText(
      "CROSS_ARENA_SIGN_DATE_TIME", GameDataSystem::GetCrossArenaDateTime("sign_up_start", "sign_up_end", 0),
      CrossArena::SignUpLevel()));
  // Grey is only a look: the shop can still be clicked, and OnClickedCrossShop then explains the
  // lock.
  m_sprite_shop->SetColour(CrossArena::IsUnlocked() ? Colour(1) : Colour(0.5f, 0.5f, 0.5f, 1));
  m_lock_shop_hint->SetActive(false);
  // Reopening always begins without a window and without a back callback left from the last time.
  ShowWindow(nullptr);
}
void CrossArenaTopMgr::HideMenu() {
  MenuManager::RegisterClear();
  object().SetActive(false);
}

// Takes one of the two panels, or null for none. Comparing each with it leaves at most one open,
// so a change of window needs no closing first.
void CrossArenaTopMgr::ShowWindow(const Ref<SceneObject>& window) {
  m_mask->SetActive(window != nullptr);
  m_panelHintContent->SetActive(window == m_panelHintContent);
  m_panelRewardContent->SetActive(window == m_panelRewardContent);
  if (!window) return MenuManager::RegisterBackCallback(nullptr, {});
  MenuManager::RegisterBackCallback(this, {this, &CrossArenaTopMgr::OnClickedMask});
}

void CrossArenaTopMgr::OnClickedSign() {
  MenuSoundManager::PlaySound("OPEN");
  if (!CrossArena::IsUnlocked()) return ShowMessageBox(CrossArena::TextWithLevel("CROSS_ARENA_SIGN_LIMIT"));
  // The poster hides itself before the main view is called up; a player below the level never gets
  // here.
  HideMenu();
  dispatchEvent(Event::SHOW_CROSS_ARENA_MAIN, {.iData = 0, .bFlag = true});
}

void CrossArenaTopMgr::OnClickedCrossShop() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  if (CrossArena::IsUnlocked()) {
    HideMenu();
    return CrossArena::OpenShop();
  }
  m_label_lock_shop->SetText(CrossArena::TextWithLevel("CROSS_ARENA_UNLOCK_SHOP"));
  // Switched off first so that a second click shows the hint anew.
  m_lock_shop_hint->SetActive(false);
  m_lock_shop_hint->SetActive(true);
}
