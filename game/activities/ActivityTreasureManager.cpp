/*
 * Runs the draw of the treasure bowls in three states: normal, roll and select. OnClick_Start
 * begins the animation and the request together, and the bowls can be chosen only when AniFinish
 * and Response_Records have both come, in whichever order. Open then shows the gold, and
 * OnOpenBowlFinish goes back to rest and shows the reward. The figures come from the shared
 * GameDataSystem and are read by RefreshData.
 */
#include "game/activities/ActivityTreasureManager.h"

#include "engine/ui/UITweener.h"
#include "game/activities/GameEventDef_activities.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/LanguageStringTable.h"
#include "game/heroes/GameEventDef_heroes.h"
#include "game/inventory/GameEventDef_inventory.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/rewards/RewardUIManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"

REGISTER(ActivityTreasureManager)

using namespace GameDataSystem;

void ActivityTreasureManager::Awake() { Listen_Page(Event::SHOW_ACTIVITY_TREASURE, Event::HIDE_ACTIVITY_TREASURE); }
// A page that is switched off in the middle of a draw must not leave the menus blocked or a bowl
// hidden.
void ActivityTreasureManager::OnDisable() { Rest(); }
std::string ActivityTreasureManager::Schedule() const { return m_treasure_bowl_sn; }

void ActivityTreasureManager::OnOpen() {
  RefreshData();
  AppNetworkSystem::GetAccountTreasureBowlRecords({this, &ActivityTreasureManager::Response_Records});
}

// Also after a draw: then they tell what it has brought.
void ActivityTreasureManager::Response_Records(const Row<WWWResponse>&, int code, const std::string&) {
  if (code >= 0 && m_treasure_bowl_max_draw_times == 0) AppNetworkSystem::GetTreasureBowlDataHandler();
  if (code >= 0) RefreshData();
  // Cleared on failure too: the draw has already been made, and the player would otherwise be
  // stuck in the roll.
  m_waits = false;
  ShowBowls();
}

void ActivityTreasureManager::RefreshData() {
  // Must come before the two values it reads move on to the next draw. If the total went from 500
  // to 800 and the most to be had was 300, the gain of 300 is the best.
  m_best = m_treasure_bowl_add_gold - m_LastGold >= m_NowGetGoldMax;
  m_LastGold = m_treasure_bowl_add_gold;
  // Looks one draw ahead: after two draws it takes the rows of the third. When there are none the
  // cost becomes 0, which the labels show as "--".
  const auto next = Lookup(m_treasure_bowl_data, m_treasure_bowl_sn, m_treasure_bowl_draw_times + 1);
  m_CheckCost = next.empty() ? 0 : next[0]->cost_gold;
  for (const auto& prize : next) m_NowGetGoldMax = std::max(m_NowGetGoldMax, prize->get_gold);
  const auto write = [](const Ref<UILabel>& label, const char* id, const std::string& value) {
    label->SetText(LanguageStringTable::GetText(id, value));
  };
  const bool known = m_CheckCost != 0;
  write(m_LbCost, "ACTIVITY_TREASURE_COST", known ? Number(m_CheckCost) : "--");
  write(m_LbMax, "ACTIVITY_TREASURE_MAX", known ? Number(m_NowGetGoldMax) : "--");
  write(m_LbTotal, "ACTIVITY_TREASURE_TOTAL", Number(m_treasure_bowl_add_gold));
  write(m_LbTimes, "ACTIVITY_TREASURE_TIMES",
        std::to_string(m_treasure_bowl_max_draw_times - m_treasure_bowl_draw_times));
}

// ---- A draw

void ActivityTreasureManager::OnClick_Start() {
  // Keeps a second tap from starting another draw while one is under way.
  if (m_StateStep != STATE_NORMAL) return;
  if (m_treasure_bowl_draw_times >= m_treasure_bowl_max_draw_times) {
    return AppNetworkSystem::ShowMsgBox(LanguageStringTable::GetText("ACTIVITY_TREASURE_NEED"));
  }
  if (game_gold() < m_CheckCost) return dispatchEvent(Event::SHOW_BUY_GOLD_NOTICE);
  m_StateStep = STATE_ROLL;
  // Both are set before the animation and the request start, so that an early end of either is not
  // overwritten.
  m_rolls = m_waits = true;
  m_AniTreasure->PlayFromStart("Treasure_Roll");
  SetRunning(true);
  AppNetworkSystem::DrawTreasureBowlHandler({this, &ActivityTreasureManager::Response_Draw});
}

void ActivityTreasureManager::Response_Draw(const Row<WWWResponse>&, int code, const std::string&) {
  // A failed draw goes straight back to rest, and no bowls are offered.
  if (code < 0) return Rest();
  AppNetworkSystem::GetAccountTreasureBowlRecords({this, &ActivityTreasureManager::Response_Records});
}

void ActivityTreasureManager::SetRunning(bool runs) {
  m_TalkObj->SetActive(!runs);
  m_AniMask->SetActive(runs);
  m_BtnStart->SetActive(!runs);
  // They know the prize already, and what the next one costs. So does the purse.
  for (const auto& label : {m_LbTotal, m_LbMax, m_LbCost, m_LbTimes}) label->object().SetActive(!runs);
  dispatchEvent(Event::SHOW_MAIN_MENU_TOP_BUTTON, {.bData = !runs});
  // Nobody leaves before he has chosen, neither by the back key nor by the bar above.
  runs ? MenuManager::AddShowingMenu(object().name, {}) : MenuManager::RemoveShowingMenu(object().name);
}

void ActivityTreasureManager::AniFinish() {
  // The animation may still report its end after Rest has broken off the draw.
  if (m_StateStep != STATE_ROLL) return;
  m_AniTreasure->PlayFromStart("Treasure_Finish");
  m_rolls = false;
  ShowBowls();
}

// Once it is known what they hold.
void ActivityTreasureManager::ShowBowls() {
  // Called from both ends of the wait; the first call finds the other flag still set and does
  // nothing, the second shows the bowls.
  if (m_StateStep == STATE_ROLL && !m_rolls && !m_waits) m_SelectObj->SetActive(true);
}

void ActivityTreasureManager::Open(const Ref<SceneObject>& bowl) {
  if (m_StateStep != STATE_ROLL) return;
  // From here on taps on the other bowls are ignored, so one draw opens one bowl.
  m_StateStep = STATE_SELECT;
  m_QueueBowl = bowl;
  bowl->SetActive(false);
  // The flag serves as index: 0 for an ordinary gain, 1 for the best. The bowl chosen has no
  // influence on it.
  const auto& gold = m_GoldRank.at(m_best);
  gold->SetActive(true);
  gold->SetLocalPosition(bowl->localPosition());
  const auto tween = gold->GetComponent<TweenScale>();
  tween->ResetToBeginning();
  tween->PlayForward();
}

void ActivityTreasureManager::OnOpenBowlFinish() {
  if (m_StateStep != STATE_SELECT) return;
  // Comes first, so that the page is released and its top bar is back before the reward window
  // opens.
  Rest();
  RewardUIManager::Show(RewardUIManager::WINDOW, true);
}

void ActivityTreasureManager::Rest() {
  m_StateStep = STATE_NORMAL;
  m_rolls = m_waits = false;
  m_AniTreasure->PlayFromStart("Treasure_Default");
  m_SelectObj->SetActive(false);
  for (const auto& gold : m_GoldRank) gold->SetActive(false);
  // Emptied as it is read, so the hidden bowl comes back once and a repeated Rest has nothing left
  // to restore.
  if (const auto bowl = std::exchange(m_QueueBowl, nullptr)) bowl->SetActive(true);
  SetRunning(false);
}
