// Begins and ends of fights. A fight that cannot begin shows why and calls back with -1098: its screen unlocks its
// button at any code below 0.
#pragma once

#include "game/net/AppNetworkSystem.h"

namespace AppNetworkSystem {

// For fights that begin by operations of other topics: gets the stage's layout, or tells the player that it is missing.
bool PrepareStage(int chapter_id, int stage_id, int rank_id);

void PlayStageStart(int chapter_id, int stage_id, int rank_id, int team_id, const std::string& friend_guid,
                    const std::string& friend_main_char_sn, _OnResponseCallback callback = {});
void PlayStageEnd(int win, int game_timer, int stage_star, int tutorial_id, _OnResponseCallback callback = {});

// The stage must have been loaded before. It is always fought at rank 1.
void PlayChapterLordStart(int chapter_id, int stage_id, const std::string& friend_guid,
                          const std::string& friend_char_sn, _OnResponseCallback callback = {});
void PlayChapterLordEnd(int win, int game_timer, float team_hp, _OnResponseCallback callback = {});

void PlayEventStageStart(int chapter_id, int stage_id, int rank_id, const std::string& friend_guid,
                         const std::string& friend_main_char_sn, _OnResponseCallback callback = {});
void PlayEventStageEnd(int win, int game_timer, _OnResponseCallback callback = {});

void PlayEventDailyBossStart(int chapter_id, int stage_id, int rank_id, const std::string& friend_guid,
                             const std::string& friend_main_char_sn, _OnResponseCallback callback = {});
void PlayEventDailyBossEnd(int win, int demage, int game_timer, _OnResponseCallback callback = {});

void PlayAdvStageStart(const std::string& record_sn, int confirm, _OnResponseCallback callback = {});
void PlayAdvStageEnd(int win, int game_timer, _OnResponseCallback callback = {});

void PlayForceStageStart(int chapter_id, int stage_id, int rank_id, _OnResponseCallback callback = {});
void PlayForceStageEnd(int win, int damage, int game_timer, int boss_max_hp, _OnResponseCallback callback = {});

void PlayTeamStageStart(const std::string& room_id, _OnResponseCallback callback = {});
void PlayTeamStageEnd(const std::string& room_id, int win, _OnResponseCallback callback = {});

}  // namespace AppNetworkSystem
