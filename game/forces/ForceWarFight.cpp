/*
 * Plays a war fight as a row of duels on top of DuelSeries, filling in its hooks. The two scores
 * are also places: m_won is the opponent's hero who is up next, m_lost the player's. Count stores
 * the health after a duel, Enter gives it back to whoever stays, and Decide compares the scores
 * with the team sizes. At the end Report sends everything, and its answer opens the result.
 */
#include "game/forces/ForceWarFight.h"

#include "engine/ui/Markup.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/battle/CharData.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/StageCharSystem.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/forces/ForceWarUIManager.h"
#include "game/net/AppNetworkSystem_evolution.h"
#include "game/net/AppNetworkSystem_force_war.h"
#include "game/ui/MenuManager_return.h"

REGISTER(ForceWarFight)

using GameDataSystem::m_ForceAddAllStateOpp;
using GameDataSystem::m_ForceAddAllStateSelf;
using GameDataSystem::m_gvg_opponent_team_index;
using GameDataSystem::m_gvg_self_team_index;

// The fraction of each bonus is cut off before multiplying: three orders at 2.5 give 6 percent,
// not 7.
static int Percent(const ForceWarOrders::Stacks& stacks) {
  int percent = 0;
  for (int i = 0; i < 3; ++i) percent += stacks[i] * static_cast<int>(GameDataSystem::m_ForceCommandData[i]);
  return percent;
}

void ForceWarFight::Awake() {
  DuelSeries::Awake();
  Listen(this, Event::FORCE_WAR_FIGHT_START, [this](GameEvent&) { BeginDuel(); });
  Listen(this, Event::GAME_GIVE_UP, [](GameEvent&) { MenuManager::SetInitMenu(MenuManager::MENU::FORCE_WAR); });
  const auto follow = [this](EventName event, const Ref<DuelPlate>& plate) {
    // Numbers 1 and 2 of the event's data go to the plate as they come.
    Listen(this, event, [plate](GameEvent& evt) { plate->SetHp(evt.iDataArray[1], evt.iDataArray[2]); });
  };
  follow(Event::FORCE_WAR_PLAYER_DAMAGE, m_PlayerPlate);
  follow(Event::FORCE_WAR_OPPONENT_DAMAGE, m_OpponentPlate);
  // Both need a list from the start, so that a fight without a single win can still be reported.
  m_win_sns = std::vector<std::string>();
  m_lose_sns = std::vector<std::string>();
  m_PlayerPlate->m_labelName->SetText(Markup::Harmless(GameGlobalVariables::account_username));
  m_OpponentPlate->m_labelName->SetText(Markup::Harmless(GameDataSystem::m_force_war_string_data));
}

// ---- Who fights

std::string ForceWarFight::RoundText() const {
  constexpr int kLast = 8;
  // When both sides are down to their last hero the text is number 8, however small the teams.
  // With two against three that is m_lost 1 and m_won 2, which would otherwise give 3.
  const bool last = m_won + 1 == m_gvg_opponent_team_index && m_lost + 1 == m_gvg_self_team_index;
  return LanguageStringTable::GetText("FORCE_WAR_FIGHT_ROUND_" + std::to_string(last ? kLast : m_won + m_lost));
}

void ForceWarFight::ShowFighters() {
  const auto stage = StageCharSystem::instance;
  Enter(stage->m_roster.GetPlayer(0), m_mine, GameDataSystem::m_force_warehouse_char_dict, m_ForceAddAllStateSelf,
        m_PlayerPlate);
  Enter(stage->m_roster.GetOpponent(0), m_opponent, GameDataSystem::m_force_warehouse_char_other_dict,
        m_ForceAddAllStateOpp, m_OpponentPlate);
}

// The health that orders have brought since then.
static int Added(const t_force_warehouse_char& state, const ForceWarOrders::Stacks& stacks, int most) {
  // Compares the orders of now with those stored when the hero last fought. If 25 percent have
  // come since and his most is now 1250, it was 1000 before, so he gains 250. Fewer orders than
  // then take nothing away here; the caller's cap sees to that.
  const int percent = Percent(stacks) - Percent({state.buff_stack_1, state.buff_stack_3, state.buff_stack_4});
  if (percent <= 0) return 0;
  return most - static_cast<int>(static_cast<float>(most) / (static_cast<float>(percent + 100) / 100));
}

// Who comes in has what his last fight has left him; who has won stays as he is. What the server knows of them changes
// only with the report: for who leaves in the middle, all of his five have lost.
void ForceWarFight::Enter(const Ref<SceneObject>& object, Fighter& fighter, const States& states,
                          const ForceWarOrders::Stacks& stacks, const Ref<DuelPlate>& plate) {
  const auto record = StageCharSystem::instance->m_roster.GetCharDataByTransform(object);
  const auto hero = record ? GameDataSystem::GetChar(record->m_char_sn) : nullptr;
  if (!hero) return;
  const int most = static_cast<int>(record->HpMaxFinal());
  // Only a change of hero reads the server's state. For the same one fighter.hp already holds what
  // Count has stored, and reading again would undo the damage of this fight.
  if (std::exchange(fighter.sn, hero->sn) != hero->sn) {
    const auto state = Lookup(states, hero->sn);
    const bool rested = !state || state->char_hp == -1;
    // With 400 stored, a most of 1250 and 25 percent of new orders he enters with 650.
    fighter.hp = rested ? most : std::min(state->char_hp, most) + Added(*state, stacks, most);
  }
  // The sum can go over the most as well. The most itself must be at least 1, or clamp has no
  // valid range.
  fighter.hp = std::clamp(fighter.hp, 1, most);  // with less he could not fight
  record->SetHp(static_cast<float>(fighter.hp));
  plate->Show(*record, hero->level);
}

void ForceWarFight::MarkCells() {
  const auto mark = [](std::array<Ref<DuelCell>, 5>& cells, int fallen, int all) {
    // Touches just the latest to fall and the one after him, so it has to run after each duel;
    // earlier marks stay as they are.
    if (fallen > 0) cells.at(fallen - 1)->SetGray(true), cells[fallen - 1]->SetMark("Sprite - lose");
    if (fallen < all) cells.at(fallen)->SetGray(false);
  };
  mark(m_PlayerTeam, m_lost, m_gvg_self_team_index);
  mark(m_OpponentTeam, m_won, m_gvg_opponent_team_index);
}

// ---- How it goes

// Out of time is lost: the next hero comes in.
void ForceWarFight::Count(int result) {
  const auto stage = StageCharSystem::instance;
  const auto health = [&](const Ref<SceneObject>& fighter) {
    const auto record = stage->m_roster.GetCharDataByTransform(fighter);
    return record ? static_cast<int>(record->HP()) : 0;
  };
  const bool won = result == 1;
  // Health is read while both are still on the stage, for Enter and for Report.
  m_mine.hp = health(stage->m_roster.GetPlayer(0));
  m_opponent.hp = health(stage->m_roster.GetOpponent(0));
  ++GameDataSystem::own::m_force_war_fight_order;
  ++(won ? m_won : m_lost);
  if (!won) return;
  // Pushed in pairs: the same index in both lists is one won duel. A lost duel leaves no entry.
  m_win_sns.push_back(m_mine.sn);
  m_lose_sns.push_back(m_opponent.sn);
}

int ForceWarFight::Decide() const {
  return m_won >= m_gvg_opponent_team_index ? 1 : m_lost >= m_gvg_self_team_index ? -1 : 0;
}

void ForceWarFight::CallNext() {
  dispatchEvent(Event::FORCE_WAR_NEXT_FIGHT, {.iDataArray = std::vector{m_won, m_lost}});
}

// ---- The end

void ForceWarFight::Report(bool won) {
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::FORCE_WAR_TEAM);
  // Who has come in: all the fallen, and the one still standing if the fight is won. Won with two
  // fallen makes 3, with health 0, 0 and m_mine.hp. It must be at least 1 for back(), and the team
  // must have its heroes at the front without gaps.
  const std::size_t fought = m_lost + won;
  std::vector<std::string> sns(team->team_sns.begin(), team->team_sns.begin() + fought);
  std::vector<int> health(fought);
  health.back() = m_mine.hp;
  const auto stacks = [&](int i) { return std::vector<int>(fought, m_ForceAddAllStateSelf[i]); };
  AppNetworkSystem::GVG_FightResult(won, sns, m_win_sns, m_lose_sns, health, stacks(0), stacks(1), stacks(2),
                                    {this, &ForceWarFight::Respone_EndForceWar});
  AppNetworkSystem::GetAccountForceData({this, &ForceWarFight::GetAccountForceDataCallback});
  ForceWarUIManager::m_TimeToGetForceAcc = Time::real_now + 10;
}

// A refused report leaves the numbers out, not the way home.
void ForceWarFight::Respone_EndForceWar(const Row<WWWResponse>&, int code, const std::string&) {
  // Set before the result opens, because ShowResource goes by it.
  m_bReported = code >= 0;
  if (m_bReported) AppNetworkSystem::GVG_GetWarehouseCharData();
  ShowFightResult(Decide() > 0);
}

void ForceWarFight::ShowResource() {
  const auto& reward = *GameDataSystem::m_force_battle_reward;
  const auto number = [this](int value) { return m_bReported ? Number(value) : ""; };
  m_lbForcePoint->SetText(number(reward.force_feat_point));
  m_lbForceMeritPoint->SetText(number(reward.force_merit_point));
  m_lbForceWinStreak->object().SetActive(m_bReported && reward.win_times > 0);
  m_lbForceWinStreak->SetText(LanguageStringTable::GetText("FORCE_WAR_RANK_STREAK_REWARD", reward.win_times));
}

void ForceWarFight::GetAccountForceDataCallback(const Row<WWWResponse>&, int code, const std::string&) {
  m_lbForceRanking->SetText(code < 0 ? "" : Number(GameDataSystem::m_account_force->force_battle_ranking));
}

void ForceWarFight::OnClickEndForceWarFight() { MenuManager::LeaveFightFor(MenuManager::MENU::FORCE_WAR); }
