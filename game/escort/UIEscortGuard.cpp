/*
 * Draws a guarded journey from the numbers in the store and carries it through to its rewards.
 * Each update moves the clock, the event timer and the cart, while area events branch into a
 * roadside event or a robbery. At the final portal the server is asked to end the escort; its
 * acceptance starts the result animation, whose end opens the reward panel. Leaving, early or at
 * the end, leads back to the escort menu.
 */
#include "game/escort/UIEscortGuard.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/hud/BaseFightUI.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/escort/EscortRoad.h"
#include "game/escort/GameEventDef_escort.h"
#include "game/net/AppNetworkSystem_contests.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "game/ui/MenuManager_return.h"

REGISTER(UIEscortGuard)

using namespace GameDataSystem;

// Worked out anew from the store at each call. Whoever changes one of these three numbers has to
// call ShowGoods afterwards, or the bar and labels keep the old value.
static int GoodsPercent() {
  return CalGuardGoodsFinalPercent(m_escort_robed_succeed_count, m_escort_guard_percent_bonus,
                                   m_escort_npc_robed_succeed_count);
}

void UIEscortGuard::Awake() {
  Listen(this, Event::ESCORT_GUARD_END_PORTAL, &UIEscortGuard::OnEscortGuardEnd);
  Listen(this, Event::ESCORT_GUARD_EVENT_SHOW, &UIEscortGuard::OnShowGuardEvent);
  Listen(this, Event::ESCORT_BLACKMAN_SHOW, &UIEscortGuard::BlackManShowEnd);
  Listen(this, Event::GAME_GIVE_UP, [](GameEvent&) { MenuManager::SetInitMenu(MenuManager::MENU::ESCORT_MENU); });
  // Each block is an equal share of the way: with 4 blocks a share is 0.25, and block 3 begins at
  // 2 * 0.25 = 0.5. The max keeps a count of 0 from dividing by zero.
  m_fNowPercentPower = 1 / static_cast<float>(std::max(m_fight_stage_block_cnt, 1));
  m_fNowBasePercent = static_cast<float>(m_current_block_id - 1) * m_fNowPercentPower;
  // 1 means that the whole of this block still lies ahead, so ShowProgress starts exactly at the
  // block's base.
  own::m_escort_guard_path_percent_sqr = 1;
  for (const auto& part : {m_spriteMask, m_nodeResultAnime, m_nodeResult, m_nodeResource, m_nodeResource_piece,
                           m_objFightHint, m_objFightWin, m_objFightLose, m_nodeEvent}) {
    part->SetActive(false);
  }
  m_objFightLogs->SetActive(!m_escort_guard_fight_logs_index.empty());
}

void UIEscortGuard::Start() {
  // Fights from earlier blocks are still in the store, so their flags are set up again here. Later
  // ones are added singly by BlackManShowEnd.
  for (std::size_t fight = 0; fight < m_escort_fight_type.size(); ++fight) PlaceFlag(fight);
  ShowGoods();
  m_labelTime->SetText("");
}

void UIEscortGuard::Update() {
  ShowClock();
  RunEventTimer();
  ShowProgress();
}

// ---- The road

void UIEscortGuard::ShowClock() {
  // Real time is gathered so that the label is rewritten about once a second and not in every
  // frame.
  m_frameTimer += Time::real_delta;
  if (m_frameTimer < 1) return;
  m_frameTimer = 0;
  if (m_bCountDown) m_labelTime->SetText(BaseFightUI::ConvertToTimerString(BaseFightUI::FightingSeconds()));
}

void UIEscortGuard::ShowProgress() {
  // The store holds the square of the share still ahead. In block 3 of 4, a value of 0.25 gives a
  // root of 0.5, so the cart is at 0.5 * 0.25 + 0.5 = 0.625 of the whole way.
  const float left = std::sqrt(m_escort_guard_path_percent_sqr);
  m_fNowAllPercent = (1 - left) * m_fNowPercentPower + m_fNowBasePercent;
  m_MFSpriteMgr->SetRatio(m_fNowAllPercent);
  const float from = m_nodeTrueStartPoint->localPosition().x, way = m_nodeEndPoint->localPosition().x - from;
  // Only the picture is held back, not the bar. With the true start at -300, the end at 300 and
  // the picture's start at -250, a ratio of 0.05 would give -270 and shows -250; 0.1 gives -240
  // and the cart moves.
  const float x = std::max(from + m_fNowAllPercent * way, m_nodeStartPoint->localPosition().x);
  m_spriteCart->SetLocalPosition({x, m_spriteCart->localPosition().y, 0});
}

void UIEscortGuard::ShowGoods() {
  const int percent = GoodsPercent();
  m_spriteGoodsValue->SetFillAmount(static_cast<float>(percent) / 100);
  m_labelGoodsValue->SetText(std::to_string(percent) + "%");
  m_labelGoodsPercent->SetText("[C4E88E]" + std::to_string(percent) + "%[-]");
}

// Where a fight was, and how it ended. Both flags stand above the road, each as high as it is drawn.
void UIEscortGuard::PlaceFlag(std::size_t fight) {
  // A negative type means the guards kept their goods. BlackManShowEnd writes -1 for that and 1
  // for a robbery.
  const bool kept = m_escort_fight_type[fight] < 0;
  const auto flag = Copy(kept ? m_templateWinFlag : m_templateLoseFlag, m_transFlagRoot);
  const Vec3 start = m_nodeTrueStartPoint->localPosition(), end = m_nodeEndPoint->localPosition();
  flag->SetLocalPosition(glm::mix(start, end, m_escort_fight_percents[fight]) + Vec3(0, kept ? 14 : 19, 0));
  flag->SetActive(true);
}

// The cart has come to the next area of the way.
void UIEscortGuard::OnShowGuardEvent() {
  // The counter is one-based and must be at least 1: at 1 it reads entry 0 and then moves on to 2.
  // Beyond the last area nothing happens and the counter stays.
  const int area = m_escort_trigger_area_count;
  if (area > std::ssize(m_escort_trigger_area_types)) return;
  ++own::m_escort_trigger_area_count;
  const int type = m_escort_trigger_area_types[area - 1];
  if (type == ESCORT_AREA::EVENT) ShowEvent();
  if (type == ESCORT_AREA::ROBBER) ShowFightHint(type);
  // The limit itself is not enough: if it is 80, goods at 80% draw no bandits and goods at 81% do.
  // One successful robbery by bandits also keeps further ones away, while ROBBER areas have
  // neither condition.
  const bool worth_it = GoodsPercent() > EscortRoad::Constant("npc_limit_value", 80);
  if (type == ESCORT_AREA::BANDIT && worth_it && m_escort_npc_robed_succeed_count < 1) ShowFightHint(type);
}

// ---- The end of the road

void UIEscortGuard::OnEscortGuardEnd() {
  MenuSoundManager::StopBGM();
  MenuSoundManager::PlaySound("UI_GB_Success");
  AppNetworkSystem::EndEscortGuard(m_escort_guard_path_id, {this, &UIEscortGuard::Response_End});
}

// What he has earned must not be lost to one bad answer.
void UIEscortGuard::Response_End(const Row<WWWResponse>&, int code, const std::string&) {
  // The box leads back to OnEscortGuardEnd, which sends the whole request again. Until one is
  // accepted, neither the animation nor the rewards appear.
  if (code < 1)
    return ShowYesNoBox(StringTable::GetStringByKey("ERR_TRY_AGAIN"), {this, &UIEscortGuard::OnEscortGuardEnd});
  m_nodeResultAnime->SetActive(true);
  m_spriteMask->SetActive(true);
}

void UIEscortGuard::OnResultAnimeEnd() {
  // The clock stops here with its last text still on the label.
  m_bCountDown = false;
  m_nodeResult->SetActive(true);
  ShowGoods();
  ShowRewards();
}

void UIEscortGuard::ShowRewards() {
  const auto& all = GetCacheRewardInfoList();
  // Just the first entry is shown. Without one the plain panel opens and its labels keep the text
  // they had.
  const auto rewards = all.empty() ? nullptr : all[0];
  const bool piece = rewards && !rewards->m_merged_reward_items.empty();
  m_nodeResource->SetActive(!piece);
  m_nodeResource_piece->SetActive(piece);
  if (!rewards) return;
  const auto write = [&](const Ref<UILabel>& label, const char* currency) {
    label->SetText(Number(rewards->GetAccountResource(currency)));
  };
  write(piece ? m_labelMoney_piece : m_labelMoney, "game_money");
  write(piece ? m_labelEscortPoint_piece : m_labelEscortPoint, "escort_points");
  // Hero experience has a label in the plain panel alone, so there is no second one to choose.
  write(m_labelHeroExp, "hero_exp");
  if (!piece) return;
  const auto& item = rewards->m_merged_reward_items[0];
  m_nodeCharPiece->Refresh(item);
  const auto definition = GetItemDef(item->item_id);
  m_labelCharPiece->SetText(LanguageStringTable::GetText("HINT_00_PIECE_CHAR", definition ? definition->c_name : "") +
                            " X 1");
}

void UIEscortGuard::OnClick_EndResult() {
  MenuSoundManager::PlaySound("OPEN");
  // The menu is chosen before Leave starts, so it is already set when the stage is left a second
  // later.
  MenuManager::SetInitMenu(MenuManager::MENU::ESCORT_MENU);
  StartRoutine(Leave());
}
// The cart stands meanwhile: behind the next portal nobody would hear the answer.
void UIEscortGuard::OnClick_GiveUpEscort() {
  const auto go_on = [] { dispatchEvent(Event::FIGHT_RESUME); };
  const auto turn_back = [go_on] {
    go_on();
    MenuManager::LeaveFightFor(MenuManager::MENU::ESCORT_MENU);
  };
  // Both answers send FIGHT_RESUME to match this pause. Turning back does so before it leaves, so
  // the pause is not carried along.
  dispatchEvent(Event::FIGHT_PAUSE);
  ShowYesNoBox(LanguageStringTable::GetText("UI_ASK_TURN_BACK"), {this, turn_back}, {this, go_on});
}
Routine UIEscortGuard::Leave() {
  co_await Seconds(1);
  StageCharSystem::instance->ReadyToExitStage();
}
