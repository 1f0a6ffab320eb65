// Whoever has the missing corner is raided for it. The server decides the fight; ARTIFACT_FIGHT_QUICK_SHOW plays it.
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/formats/Text.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/artifacts/ArtifactMenuUIManger.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/data/TwoDigits.h"
#include "game/forces/GameEventDef_forces.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/net/AppNetworkSystem_campaign.h"
#include "game/net/AppNetworkSystem_polling.h"
#include "game/net/operations/artifacts.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/teams/TeamLeader.h"
#include "game/tutorial/TeachingManager.h"
#include "game/upgrades/GameEventDef_upgrades.h"

namespace {

// Governs only what RefreshBlockFight shows: the waiting button and its countdown after a press on
// refresh.
constexpr double kRefreshSeconds = 10;
// CheckBlockFight asks the server no more often than this, unless m_shield_checked_at was set back
// to kLongAgo.
constexpr double kShieldCheckSeconds = 600;
using Pool = ArtifactMatchTeam::Pool;

// Keeps a guid together with the pool it came from, since Fight later treats players unlike the
// computer's teams.
struct Drawn {
  std::string guid;
  Pool pool;
};

// Two change places, one stays alone.
std::vector<std::string> Shuffled(const Row<t_pvp_af_match_opponent>& opponents) {
  // Works on a copy, so the store's own order stays as it was. No row gives an empty list.
  std::vector<std::string> guids;
  if (!opponents) return guids;
  guids.assign(opponents->opponent_guids.begin(), opponents->opponent_guids.end());
  // This is -1 for an empty list, but then the loop below does not run and no number is drawn from
  // that range.
  const int last = static_cast<int>(guids.size()) - 1;
  for (auto& guid : guids) std::swap(guid, guids[Random::Int(0, last)]);
  return guids;
}

// Two players, or the computer at its best; the computer fills up. The first three are shown, the others are spare.
std::vector<Drawn> Draw(int piece) {
  // With five players known the result is two players and two from the computer. With none it is
  // one strong team and two ordinary ones, and without strong ones up to three ordinary ones. A
  // short pool simply gives fewer.
  std::vector<Drawn> drawn;
  // The limit is a copy counted down before each guid is added: with 2, two are added and the
  // third turn ends the loop.
  const auto add = [&](const auto& pools, Pool pool, std::size_t most) {
    for (const auto& guid : Shuffled(Lookup(pools, piece))) {
      if (most-- == 0) break;
      drawn.push_back({guid, pool});
    }
  };
  add(GameDataSystem::m_pvp_af_match_opponents_pc, Pool::Player, 2);
  if (drawn.empty()) add(GameDataSystem::m_pvp_af_match_opponents_npc_h, Pool::StrongNpc, 1);
  // The list is looked at again here, after the strong pool had its turn, so 3 applies only when
  // both earlier pools gave nothing.
  add(GameDataSystem::m_pvp_af_match_opponents_npc, Pool::Npc, drawn.empty() ? 3 : 2);
  return drawn;
}

// In seconds, as RefreshBlockFight splits it into hours, minutes and seconds. Below 1 means there
// is no shield.
int Shield() { return AppNetworkSystem::GetBftRecoveryTime(); }

}  // namespace

// ---- Who has it

void ArtifactMenuUIManger::OnClick_ArtifactPiece(Ref<SceneObject> pressed) {
  // The pressed object may lie deeper than the item, so the search goes upwards. Only a corner the
  // player lacks gets here by a press, because ArtifactPieceItem::Set makes the others
  // unclickable.
  ChoosePiece(pressed->GetComponentInParents<ArtifactPieceItem>()->piece());
}

// An own fight begins with a stage, after which this screen is new: the store knows what it was about.
void ArtifactMenuUIManger::OpenMatch(GameEvent&) {
  // ChoosePiece left the corner in the store. If it has no definition, its artifact cannot be
  // found, and the plain menu is shown instead.
  const int piece = GameDataSystem::m_pvp_af_now_artifact_piece_id;
  const auto item = GameDataSystem::GetItemDef(piece);
  MenuManager::AddToPopupMenuList(&object(), true);
  if (!item) return ReturnArtifactMenu();
  m_NowArtifactId = item->id_tag;
  m_NowArtifactPieceId = piece;
  OnClick_Refresh_MatchList();
}

// The time is set before RefreshBlockFight so that the countdown appears at once, and the flag
// before ChoosePiece, which uses it up.
void ArtifactMenuUIManger::OnClick_Refresh_MatchList() {
  m_match_refreshed_at = Time::now;
  RefreshBlockFight();
  m_force_refresh = true;
  ChoosePiece(m_NowArtifactPieceId);
}

// Decides two things apart from each other: whether opponents are to be drawn anew, and whether
// the pools they come from must first be fetched from the server.
void ArtifactMenuUIManger::ChoosePiece(int piece) {
  MenuSoundManager::PlaySound("UI_Accept");
  m_NowArtifactPieceId = GameDataSystem::own::m_pvp_af_now_artifact_piece_id = piece;
  auto& fresh = GameDataSystem::own::m_pvp_af_match_can_refresh_flag;
  // Must be asked before the next line, whose fresh[piece] creates the entry.
  const bool first = !fresh.contains(piece);
  // The exchange stands on the left so that it runs every time; behind "first" it would be skipped
  // for a new corner, and the flag would linger until the next one.
  fresh[piece] = std::exchange(m_force_refresh, false) || first;
  constexpr int kDraws = 10;  // from one pool
  const auto& draws = GameDataSystem::m_pvp_af_match_refresh;
  // DrawOpponents counts each draw. After the tenth the count is 10, which is no longer below
  // kDraws, so the pools are fetched again. A corner without an entry has no pools yet and is
  // fetched too.
  if (draws.contains(piece) && Lookup(draws, piece) < kDraws) {
    ChangeUIMode(UI_MODE::MATCH);
    return ShowMenu();
  }
  AppNetworkSystem::PVP_AF_GetMyOpponent(m_NowArtifactId, piece,
                                         {this, [this](const Row<WWWResponse>&, int code, const std::string&) {
                                            if (code != 1) return;
                                            // Besides starting the count over, this creates the
                                            // entry that the test above looks for.
                                            GameDataSystem::own::m_pvp_af_match_refresh[m_NowArtifactPieceId] = 0;
                                            ChangeUIMode(UI_MODE::MATCH);
                                            ShowMenu();
                                          }});
}

void ArtifactMenuUIManger::ShowMatch() {
  MenuManager::RegisterBackCallback(this, {this, &ArtifactMenuUIManger::ReturnArtifactMenu});
  const auto& fresh = GameDataSystem::m_pvp_af_match_can_refresh_flag;
  // A corner with no entry counts as one to be drawn. An entry of false brings back the opponents
  // already drawn, so leaving and returning does not change them.
  if (!fresh.contains(m_NowArtifactPieceId) || Lookup(fresh, m_NowArtifactPieceId)) return DrawOpponents();
  ShowOpponents();
}

void ArtifactMenuUIManger::DrawOpponents() {
  // Hidden until the reply comes, so the old opponents cannot be raided meanwhile: Fight ignores a
  // team that is not active.
  for (const auto& team : m_Team) team->Hide();
  std::vector<std::string> guids;
  std::vector<int> pools;
  for (const auto& drawn : Draw(m_NowArtifactPieceId)) {
    guids.push_back(drawn.guid);
    pools.push_back(static_cast<int>(drawn.pool));
  }
  // Two lists in step: the pool at an index belongs to the guid at the same index, and
  // ShowOpponents relies on that.
  GameDataSystem::own::m_NowGuidsDict[m_NowArtifactPieceId] = guids;
  GameDataSystem::own::m_NowTypesDict[m_NowArtifactPieceId] = pools;
  ++GameDataSystem::own::m_pvp_af_match_refresh[m_NowArtifactPieceId];
  AppNetworkSystem::PVP_AF_GetOpponentCharData(guids, m_NowArtifactPieceId,
                                               {this, &ArtifactMenuUIManger::GetOpponents_Callback});
}
void ArtifactMenuUIManger::GetOpponents_Callback(const Row<WWWResponse>&, int code, const std::string&) {
  // Success is 0 here, not 1 as for the pools. On failure the teams stay hidden and the flag stays
  // true.
  if (code != 0) return;
  GameDataSystem::own::m_pvp_af_match_can_refresh_flag[m_NowArtifactPieceId] = false;
  ShowOpponents();
}

void ArtifactMenuUIManger::ShowOpponents() {
  const auto guids = Lookup(GameDataSystem::m_NowGuidsDict, m_NowArtifactPieceId);
  const auto pools = Lookup(GameDataSystem::m_NowTypesDict, m_NowArtifactPieceId);
  // Shared by all three places, so no entry is tried twice. If the second of A, B, C, D is
  // refused, the places show A, C and D. A place with nothing left to try stays hidden.
  std::size_t next = 0;
  for (const auto& team : m_Team) {
    team->Hide();
    while (next < guids.size()) {
      const auto i = next++;
      if (team->Refresh_TeamList(guids[i], m_NowArtifactPieceId, static_cast<Pool>(pools[i]))) break;
    }
  }
}

// The fight has brought the corner: now the artifact may be whole.
void ArtifactMenuUIManger::ForceRefresh() {
  // Set before the tests, so that the next choice draws anew even when no lesson follows. The
  // lesson starts only if fusion is still to be taught, the first artifact is whole and this
  // screen is active.
  m_force_refresh = true;
  if (!IsFusionToBeTaught() || !IsWhole(kFirstArtifact) || !object().active()) return;
  TeachingManager::Run(TeachingDef::ARTIFACT_FUSION, 3, true);
}

// ---- Into a raid

void ArtifactMenuUIManger::OnClick_FightOne(std::string team) { Fight(ToInt(team) - 1, 1); }
// The buttons count from 1 and m_Team from 0: "3" becomes index 2.
void ArtifactMenuUIManger::OnClick_FightTen(std::string team) { Fight(ToInt(team) - 1, 10); }

// Every refusal that needs no undoing comes first. From m_IsPlaying = true on, each way out must
// lead to EndStart or to the view, or no further raid could begin.
void ArtifactMenuUIManger::Fight(int team, int times) {
  if (m_IsPlaying || !m_Team.at(team)->object().activeSelf()) return;
  if (GameDataSystem::GetAccountResource("blood_books") < 1) return BuyBloodBooks();
  MenuSoundManager::PlaySound("UI_OPEN");
  // Set before the questions below, so that a second press while one is open does nothing.
  m_IsPlaying = true;
  m_lock.Take();
  m_NowTeamPos = team;
  GameDataSystem::m_pvp_af_fight_mode = times;
  const _GameEventCallback yes{this, &ArtifactMenuUIManger::StartMatch}, no{this, &ArtifactMenuUIManger::EndStart};
  if (times > 1) {
    constexpr int kTenFights = 23;
    // Whoever answers this event decides between StartMatch and EndStart through the two
    // callbacks; the shield question below is not reached with ten fights.
    return dispatchEvent(Event::VIP_CHECK_UNLOCK, {.id = kTenFights, .btn_yes_callback = yes, .btn_no_callback = no});
  }
  // Only a raid on a player costs the shield, so the question is left out for the computer's teams
  // or when less than a second remains.
  if (m_Team[team]->pool() != Pool::Player || Shield() < 1) return StartMatch();
  auto question = StringTable::GetStringByKey("ARTIFACT_FIGHT_PLAYER_CHECK");
  StringUtility::Replace(question, "[BR]", "\n");
  ShowYesNoBox(question, yes, no);
}

// Undoes what Fight took. It serves a "no", a missing leader, a failed request and a result that
// makes no sense.
void ArtifactMenuUIManger::EndStart() {
  m_IsPlaying = false;
  m_lock.Release();
}

// Runs at once or after a "yes", so it takes the team and the number of fights from what Fight
// stored.
void ArtifactMenuUIManger::StartMatch() {
  if (!HasLeader()) return EndStart();
  AppNetworkSystem::PVP_AF_StartQuickMatch(m_Team[m_NowTeamPos]->guid(), m_NowArtifactPieceId,
                                           GameDataSystem::m_pvp_af_fight_mode, "0",
                                           {this, &ArtifactMenuUIManger::StartMatch_Callback});
}

void ArtifactMenuUIManger::StartMatch_Callback(const Row<WWWResponse>& response, int code, const std::string&) {
  // Only a negative code is a failure. Zero and above is passed on to the view, which takes
  // anything above 0 as a corner won.
  if (code < 0) return EndStart();
  const auto& result = static_cast<const PVP_AF_StartQuickMatch_Handler::Response&>(*response);
  // The view would show any value but 1 as a defeat, so an unknown one is stopped here and the
  // guard given back.
  if (result.win_flag != 0 && result.win_flag != 1) {
    EndStart();
    return ShowMessageBox("!?!?");
  }
  const std::string guid = m_Team[m_NowTeamPos]->guid();
  const auto person = Lookup(Lookup(GameDataSystem::m_pvp_af_opponent_data, m_NowArtifactPieceId), guid);
  const auto team = Lookup(Lookup(GameDataSystem::m_pvp_af_opponent_teams, m_NowArtifactPieceId), guid);
  // The first fighter the player's data knows stands for the team; empty places are skipped, and
  // the result is empty if none is found.
  const auto leader = [](const Row<t_account_team>& fighters) {
    for (const auto& sn : fighters->team_sns) {
      if (const auto hero = GameDataSystem::GetChar(sn)) return hero->cid;
    }
    return std::string();
  };
  m_shield_checked_at = kLongAgo;  // a raid on a player has ended it
  // The view gives back the guard and the lock.
  m_lock.Release();
  // QuickFightShow reads these by position: won, corner won, corner and mode, then from the fourth
  // text on the opponent's name, the logs and the guid. Both sides must change together.
  dispatchEvent(Event::ARTIFACT_FIGHT_QUICK_SHOW,
                {.iDataArray = std::vector{result.win_flag, code, m_NowArtifactPieceId, result.mode},
                 .strDataArray = std::vector<std::string>{leader(GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM)),
                                                          GameGlobalVariables::account_username, leader(team),
                                                          person ? person->team_name : "", result.match_logs, guid}});
}

// ---- Padlocks

void ArtifactMenuUIManger::OnClick_UseBlockFight() {
  MenuSoundManager::PlaySound("UI_Accept");
  m_ArtifactBlockFight->SetActive(true);
  RefreshPadlocks();
  // Asked anew each time the window opens.
  ReadPieces(m_NowArtifactId);  // what there is to lose
}
void ArtifactMenuUIManger::HideBlockFight() { m_ArtifactBlockFight->SetActive(false); }
void ArtifactMenuUIManger::RefreshPadlocks() {
  const auto write = [](const Ref<UILabel>& label, const char* padlocks) {
    label->SetText("x" + Number(GameDataSystem::GetAccountResource(padlocks)));
  };
  write(m_labelBlockFightPoint_s, "block_fight_points_s");
  write(m_labelBlockFightPoint_b, "block_fight_points_b");
}

void ArtifactMenuUIManger::UseBlockFight(const char* padlocks, int type) {
  MenuSoundManager::PlaySound("CARD_GET3");
  if (GameDataSystem::GetAccountResource(padlocks) == 0) {
    // Without a padlock of this kind the shop offers one. It counts from 1, so small goes out as 1
    // and big as 2.
    return dispatchEvent(Event::SALESMAN_BUY_BF, {.iData = type + 1});
  }
  AppNetworkSystem::PVP_AF_UseBlockFight(type, {this, [this](const Row<WWWResponse>&, int code, const std::string&) {
                                                  if (code != 1) return;
                                                  HideBlockFight();
                                                  // The next CheckBlockFight will then ask the server,
                                                  // while the line below already redraws with the time
                                                  // known now.
                                                  m_shield_checked_at = kLongAgo;
                                                  RefreshBlockFight();
                                                }});
}

void ArtifactMenuUIManger::RefreshBlockFight() {
  const int left = Shield();
  m_HaveBlockFight->SetActive(left > 0);
  m_NoBlockFight->SetActive(left < 1);
  // 3725 seconds give 1, 2 and 5. Hours are not cut at a day: 90000 seconds begin with 25.
  m_labelBlockFight_Time->SetText(Join(":", left / 3600, TwoDigits(left / 60 % 60), TwoDigits(left % 60)));
  // After a press at 100, the wait at 104.5 is 5.5 and is shown rounded up as 6, so the countdown
  // does not reach 0 while the button is still blocked.
  const double wait = m_match_refreshed_at + kRefreshSeconds - Time::now;
  m_Refresh_On->SetActive(wait <= 0);
  m_Refresh_Off->SetActive(wait > 0);
  if (wait <= 0) return;
  m_labelRefresh_Time->SetText(
      LanguageStringTable::GetText("REFRESH_MATCH_CD_TINE", static_cast<int>(std::ceil(wait))));
}

void ArtifactMenuUIManger::CheckBlockFight() {
  if (Time::now - m_shield_checked_at < kShieldCheckSeconds) return;
  // Noted when asking, not when the reply comes, so that calls in between do not send the request
  // again.
  m_shield_checked_at = Time::now;
  AppNetworkSystem::CheckBlockFightTime({this, [this](const Row<WWWResponse>&, int, const std::string&) {
                                           RefreshBlockFight();
                                           // The server needs to know who defends.
                                           AppNetworkSystem::AccountTeam(TEAM_TYPE::STAGE_TEAM);
                                         }});
}
