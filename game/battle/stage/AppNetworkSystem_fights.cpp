/*
 * Sends the requests that open and close each mode's fight, and readies the stage's counts and
 * figures before most of them. Starts that load a layout keep their arguments in static fields of
 * their handler, since the loader's callback brings back only a success flag; OnStageLoaded then
 * counts the stage, finds its row and posts. Ends read the same fields through FillEnd, so an end
 * has to be sent before the next start of its mode overwrites them. A missing layout or row ends
 * in Refuse, and no request goes out.
 */
#include "game/battle/stage/AppNetworkSystem_fights.h"

#include "game/battle/stage/FightingStageCenter.h"
#include "game/battle/stage/StageJsonManager.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/net/AppSecurity.h"
#include "game/net/operations/fights.h"

namespace AppNetworkSystem {

namespace {

constexpr int kNoStage = -1098;

void Refuse(const _OnResponseCallback& callback) {
  ShowMsgBox(ConvertErrorCodeToMsg(kNoStage, ""));
  callback(nullptr, kNoStage, "");
}

// CountStage only adds to the loading list, so without this the figures of the stage before would
// stay on it.
void ForgetStage() {
  GameDataSystem::ResetFightStageInfo();
  FightingStageCenter::ClearCharAbLoadingList();
}

// What the layout loaded last holds. False when there is none.
bool CountStage() {
  const auto info = StageJsonManager::GetStageBlocksInfo();
  if (!info) return false;
  GameDataSystem::own::m_fight_stage_total_enemies_cnt = info->m_total_enemies_cnt;
  GameDataSystem::own::m_fight_stage_total_key_man_cnt = info->m_total_key_man_cnt;
  GameDataSystem::m_fight_stage_block_cnt = info->m_total_block_cnt;
  // Blocks are counted from 1, so each newly counted stage begins at its first block.
  GameDataSystem::own::m_current_block_id = 1;
  for (const auto& bundle : info->m_bundle_list) FightingStageCenter::AddToCharAbLoadingList(bundle);
  return true;
}

// The store's own row: what it says of the time holds for the rest of the run.
Row<t_stage_data> FindStage(int chapter_id, int stage_id, int rank_id, int usual_time) {
  const auto stage = GameDataSystem::GetStageData(chapter_id, stage_id, rank_id);
  // A row without a limit, 0 for instance, takes the mode's usual time, while one of 90 keeps its
  // own.
  if (stage && stage->time_limit < 1) stage->time_limit = usual_time;
  return stage;
}

template <class Start> void OnStageLoaded(bool bSuccess) {
  // Taken out before anything else, so that it answers for one load only and the field is free if
  // the callback begins another fight.
  const auto callback = std::exchange(Start::m_test_callback, {});
  // A failed load, a missing layout and a missing row all end as null here, so one test below
  // covers the three. The row is looked up only after the layout has been counted.
  Start::m_stage_data = bSuccess && CountStage()
                            ? FindStage(Start::m_chapter_id, Start::m_stage_id, Start::m_rank_id, Start::kUsualSeconds)
                            : nullptr;
  if (!Start::m_stage_data) return Refuse(callback);
  Post<Start>(callback, [](auto& request) {
    request.chapter_id = Start::m_chapter_id;
    request.stage_id = Start::m_stage_id;
    request.rank_id = Start::m_rank_id;
    // Settled at compile time: a handler without this field skips the line, and its request needs
    // no such member. The friend's fields below work the same way.
    if constexpr (requires { Start::m_team_id; }) request.team_id = Start::m_team_id;
    if constexpr (requires { Start::m_friend_guid; }) {
      request.friend_guid = Start::m_friend_guid;
      request.friend_main_char_sn = Start::m_friend_main_char_sn;
    }
  });
}

// The request goes out once the stage's layout is there, which may be at once.
template <class Start> void LoadStage(int chapter_id, int stage_id, int rank_id, const _OnResponseCallback& callback) {
  Start::m_chapter_id = chapter_id;
  Start::m_stage_id = stage_id;
  Start::m_rank_id = rank_id;
  Start::m_test_callback = callback;
  // This and the fields above must come before the preload. A layout already at hand runs
  // OnStageLoaded inside that call, and clearing afterwards would wipe the counts it has just
  // made.
  ForgetStage();
  StageJsonManager::PreLoadStageBlocksJson(chapter_id, stage_id, rank_id, &OnStageLoaded<Start>);
}

// What all ends tell of the fight that the last start of their mode began.
template <class Start> void FillEnd(auto& request) {
  request.stage_key = Start::m_stage_key;
  // Modes whose start keeps no stage or rank leave these parts out, so a new handler gets them
  // just by having the fields.
  if constexpr (requires { Start::m_stage_id; }) {
    request.chapter_id = Start::m_chapter_id;
    request.stage_id = Start::m_stage_id;
  }
  if constexpr (requires { Start::m_rank_id; }) {
    request.rank_id = Start::m_rank_id;
    // The total is read after this call, so money that it still credits is in the sum.
    GameDataSystem::SaveAllThatFlies();
    request.reward_money = GameDataSystem::m_fight_stage_money_total;
  }
  if constexpr (requires { request.game_log; }) request.game_log = GameDataSystem::GetFinalGameLog();
}

}  // namespace

bool PrepareStage(int chapter_id, int stage_id, int rank_id) {
  ForgetStage();
  // No callback is given. The layout is looked for straight after the call, so the result tells
  // whether one is there at that moment.
  StageJsonManager::PreLoadStageBlocksJson(chapter_id, stage_id, rank_id, {});
  const bool found = CountStage();
  if (!found) Refuse({});
  return found;
}

void PlayStageStart(int chapter_id, int stage_id, int rank_id, int team_id, const std::string& friend_guid,
                    const std::string& friend_main_char_sn, _OnResponseCallback callback) {
  PlayStageStartHandler::m_team_id = team_id;
  PlayStageStartHandler::m_friend_guid = friend_guid;
  PlayStageStartHandler::m_friend_main_char_sn = friend_main_char_sn;
  // If this start is refused, an end sent later would otherwise carry the key of the fight before.
  PlayStageStartHandler::m_stage_key.clear();
  GameDataSystem::ClearAfterStageAdvRecords();
  LoadStage<PlayStageStartHandler>(chapter_id, stage_id, rank_id, callback);
}

void PlayStageEnd(int win, int game_timer, int stage_star, int tutorial_id, _OnResponseCallback callback) {
  // The filler refers to this function's arguments, so Post has to run it before the function
  // returns. The same holds for the other fillers that capture by reference.
  Post<PlayStageEndHandler>(callback, [&](auto& request) {
    FillEnd<PlayStageStartHandler>(request);
    request.team_id = PlayStageStartHandler::m_team_id;
    request.friend_guid = PlayStageStartHandler::m_friend_guid;
    request.last_adv_sn = std::to_string(GameDataSystem::m_last_adv_record_sn);
    request.win = win;
    request.game_timer = game_timer;
    request.stage_star = stage_star;
    request.tutorial_id = tutorial_id;
  });
}

void PlayChapterLordStart(int chapter_id, int stage_id, const std::string& friend_guid,
                          const std::string& friend_char_sn, _OnResponseCallback callback) {
  using Start = PlayChapterLordStartHandler;
  Start::m_chapter_id = chapter_id;
  Start::m_stage_id = stage_id;
  Start::m_friend_guid = friend_guid;
  Start::m_friend_main_char_sn = friend_char_sn;
  ForgetStage();
  // Unlike LoadStage this fetches no layout: CountStage below works on the one loaded last. The 1
  // is the rank.
  const auto stage = FindStage(chapter_id, stage_id, 1, PlayStageStartHandler::kUsualSeconds);
  // The row is kept in the plain stage's handler, not in this mode's own; the team stage does
  // likewise.
  PlayStageStartHandler::m_stage_data = stage;
  // The row is tested first, so without one nothing is counted and the loading list stays empty.
  if (!stage || !CountStage()) return Refuse(callback);
  GameDataSystem::ClearAfterStageAdvRecords();
  Post<Start>(callback, [&](auto& request) {
    request.chapter_id = chapter_id;
    request.stage_id = stage_id;
    request.friend_guid = friend_guid;
    request.friend_main_char_sn = friend_char_sn;
  });
}

void PlayChapterLordEnd(int win, int game_timer, float team_hp, _OnResponseCallback callback) {
  Post<PlayChapterLordEndHandler>(callback, [&](auto& request) {
    FillEnd<PlayChapterLordStartHandler>(request);
    request.win = win;
    request.game_timer = game_timer;
    request.team_hp = team_hp;
  });
}

void PlayEventStageStart(int chapter_id, int stage_id, int rank_id, const std::string& friend_guid,
                         const std::string& friend_main_char_sn, _OnResponseCallback callback) {
  // The friend is stored before LoadStage, because OnStageLoaded may read these fields before that
  // call returns.
  PlayEventStageStartHandler::m_friend_guid = friend_guid;
  PlayEventStageStartHandler::m_friend_main_char_sn = friend_main_char_sn;
  GameDataSystem::ClearAfterStageAdvRecords();
  LoadStage<PlayEventStageStartHandler>(chapter_id, stage_id, rank_id, callback);
}

void PlayEventStageEnd(int win, int game_timer, _OnResponseCallback callback) {
  Post<PlayEventStageEndHandler>(callback, [&](auto& request) {
    FillEnd<PlayEventStageStartHandler>(request);
    request.last_adv_sn = std::to_string(GameDataSystem::m_last_adv_record_sn);
    request.win = win;
    request.game_timer = game_timer;
  });
}

void PlayEventDailyBossStart(int chapter_id, int stage_id, int rank_id, const std::string& friend_guid,
                             const std::string& friend_main_char_sn, _OnResponseCallback callback) {
  PlayDailyBossStartHandler::m_friend_guid = friend_guid;
  PlayDailyBossStartHandler::m_friend_main_char_sn = friend_main_char_sn;
  LoadStage<PlayDailyBossStartHandler>(chapter_id, stage_id, rank_id, callback);
}

void PlayEventDailyBossEnd(int win, int demage, int game_timer, _OnResponseCallback callback) {
  Post<PlayDailyBossEndHandler>(callback, [&](auto& request) {
    FillEnd<PlayDailyBossStartHandler>(request);
    // The log is gathered in the start's handler and goes out encrypted, next to the plain total.
    request.damage_logs = AppSecurity::Encrypt_Session(PlayDailyBossStartHandler::m_damage_logs);
    request.win = win;
    request.demage = demage;
    request.game_timer = game_timer;
  });
}

// The record names the fight, so no layout is loaded, no stage row is looked up and the counts are
// left alone.
void PlayAdvStageStart(const std::string& record_sn, int confirm, _OnResponseCallback callback) {
  PlayAdvStageStartHandler::m_stage_key.clear();
  GameDataSystem::ClearAfterStageAdvRecords();
  Post<PlayAdvStageStartHandler>(callback, [&](auto& request) {
    request.record_sn = record_sn;
    request.confirm = confirm;
  });
}

void PlayAdvStageEnd(int win, int game_timer, _OnResponseCallback callback) {
  Post<PlayAdvStageEndHandler>(callback, [&](auto& request) {
    // The key alone ties this end to its start; neither stage ids nor money are sent.
    request.stage_key = PlayAdvStageStartHandler::m_stage_key;
    request.win = win;
    request.game_timer = game_timer;
  });
}

void PlayForceStageStart(int chapter_id, int stage_id, int rank_id, _OnResponseCallback callback) {
  LoadStage<PlayForceStageStartHandler>(chapter_id, stage_id, rank_id, callback);
}

void PlayForceStageEnd(int win, int damage, int game_timer, int boss_max_hp, _OnResponseCallback callback) {
  Post<PlayForceStageEndHandler>(callback, [&](auto& request) {
    FillEnd<PlayForceStageStartHandler>(request);
    request.damage_logs = AppSecurity::Encrypt_Session(PlayForceStageStartHandler::m_damage_logs);
    request.win = win;
    request.damage = damage;
    request.game_timer = game_timer;
    request.boss_max_hp = boss_max_hp;
  });
}

// The stage has been chosen and loaded before.
void PlayTeamStageStart(const std::string& room_id, _OnResponseCallback callback) {
  ForgetStage();
  // The row comes from the player's selection instead of from ids, so no rank or chapter is needed
  // here.
  PlayStageStartHandler::m_stage_data = GameDataSystem::GetCurrentSelectedStage();
  if (!PlayStageStartHandler::m_stage_data || !CountStage()) return Refuse(callback);
  Post<PlayTeamStageStartHandler>(callback, [&](auto& request) { request.room_id = room_id; });
}

void PlayTeamStageEnd(const std::string& room_id, int win, _OnResponseCallback callback) {
  Post<PlayTeamStageEndHandler>(callback, [&](auto& request) {
    FillEnd<PlayTeamStageStartHandler>(request);
    request.damage_logs = AppSecurity::Encrypt_Session(PlayTeamStageStartHandler::m_damage_logs);
    request.room_id = room_id;
    request.win = win;
  });
}

}  // namespace AppNetworkSystem
