/*
 * Takes the tables common to all players from the server's answers into the game's data stores.
 * Each RebuildData lists its work as small steps over one response, some of which need earlier
 * ones to have run, and hands the list to a routine. The large sets and the cross arena go through
 * FillStepByStep, which spreads them over frames and then marks the set ready; the two text sets
 * go through FillAtOnce. GetMultilanguageTable has no steps and stores its answer in OnSuccess.
 * Message texts are looked up in MultilanguageManager while they are stored, so the language has
 * to be in place first.
 */
#include "game/net/operations/static_tables.h"

#include "game/app/AppManager.h"
#include "game/data/CheckWordSystem.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_escort.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameUISystem_conditions.h"
#include "game/data/LocalNotificationManager.h"
#include "game/data/MultilanguageManager.h"
#include "game/data/StringTable.h"
#include "game/net/AppNetworkSystem.h"
#include "game/net/StoreSteps.h"

ENTER_HANDLER(11, GetStaticTable_Basic)
ENTER_HANDLER(12, GetStaticTable_Character)
ENTER_HANDLER(13, GetStaticTable_Stage)
ENTER_HANDLER(14, GetStaticTable_CrossArena)
ENTER_HANDLER(15, GetStringTableHandler)
ENTER_HANDLER(16, GetStaticMessageHandler)
ENTER_HANDLER(19, GetMultilanguageTable)

using namespace GameDataSystem;

namespace {

// The picture goes on between the steps, and after so many of them the physics, too.
template <class T>
Routine FillStepByStep(Row<WWWResponse> response, StoreSteps<T> steps, std::size_t until_physics = 0) {
  // The frame that started this is finished first, so the first step's work is not added to it.
  co_await EndOfFrame();
  AppManager::ShowLoadingIndicator();
  // done is raised inside the body, as the step is fetched, so after Run it is the number of
  // finished steps. A wait follows the last step, too, and an empty list goes straight to the end.
  for (std::size_t done = 0; done < steps.size();) {
    // The response is known here only as WWWResponse; Run is told T because the steps read the
    // fields of T::Response.
    Run<T>(*response, steps[done++]);
    // With until_physics at 14, steps 0 to 13 have run when done reaches 14, and the wait is for
    // physics instead of the next frame. The default 0 is never met, since done is at least 1
    // here.
    if (done == until_physics) {
      co_await PhysicsStep();
    } else {
      co_await NextFrame();
    }
  }
  // Set after the last step, so during a first fill it still reads false. Nothing here lowers it
  // again, so it stays true while a later set is being taken in.
  T::s_bDataReady = true;
  AppManager::HideLoadingIndicator();
}

void BuildStringTable(const List<Row<t_string_table>>& rows) {
  for (const auto& row : rows) {
    // err_msg arrives as a key and is replaced in the row itself by its text. Running this twice
    // over the same rows would look up the text as if it were a key.
    row->err_msg = MultilanguageManager::GetStringValue(row->err_msg);
    StringTable::BuildStringCodeKeyMsg(row->err_code, row->err_key, row->err_msg, true);
  }
}

}  // namespace

Routine GetStaticTable_Basic::RebuildData(Row<WWWResponse> response) {
  // Each lambda is the work between two waits, so a table that takes long to build is best kept in
  // a step of its own.
  const StoreSteps<GetStaticTable_Basic> steps{
      [](auto& r) { SetGameCostData(r.game_cost_data); },
      [](auto& r) { SetMarketCostType(r.market_cost_type); },
      [](auto& r) { SetSystemFlags(r.system_flags); },
      [](auto& r) { SetupTimerDef(r.timer_def); },
      [](auto& r) { BuildVipData(r.vip_def_rows, r.vip_unlock_data_rows, r.vip_type_rows); },
      [](auto& r) { SetupTeamLevelData(r.team_level_data); },
      [](auto& r) { SetupTeamlevelUnlockData(r.team_level_unlock_data); },
      [](auto& r) { SetupItemData(r.item_data_rows); },
      [](auto& r) { SetupFusionSetData(r.fusion_set_rows); },
      [](auto& r) { SetupTipsLevelData(r.tips_level_data_rows); },
      [](auto& r) { BuildFriendCountLimitData(r.friend_count_limit_data); },
      [](auto& r) { GameUISystem::BuildUIDefData(r.ui_def_rows); },
      [](auto& r) { BuildTeamLvRewardData(r.team_level_reward_data_rows); },
      [](auto& r) { BuildDrawCardFakeRandomData(r.draw_card_fake_random_data_rows); },
      [](auto& r) { SetupMasterLevelData(r.master_level_data_rows); },
      [](auto& r) { BuildMagicWeaponUnlockData(r.magic_weapon_unlock_data_rows); },
      [](auto& r) { BuildMagicWeaponCostData(r.magic_weapon_cost_data_rows); },
      [](auto& r) { BuildMagicWeaponValuesLimitData(r.magic_weapon_values_limit_rows); },
      [](auto& r) { BuildMagicWeaponIconData(r.magic_weapon_icon_data_rows); },
      [](auto& r) { BuildTeamLvPackageData(r.team_level_package_data_rows); },
      [](auto& r) { BuildTeamStageCharData(r.team_stage_char_data_rows); },
      [](auto& r) { BuildTeamStageRewardCost(r.team_stage_reward_cost_rows); },
      [](auto& r) { BuildTeamStageBossData(r.team_stage_boss_data_rows); },
  };
  // The fourteenth step is BuildDrawCardFakeRandomData, and the physics wait comes right after it.
  // A step put in ahead of it moves the wait unless the number is raised as well.
  return FillStepByStep<GetStaticTable_Basic>(std::move(response), steps, 14);
}

Routine GetStaticTable_Character::RebuildData(Row<WWWResponse> response) {
  // These 34 steps bring 34 frame waits, over a second at 30 frames a second. The one step that
  // ignores the response works on what SetupCharacterDef has stored, so it may move later but not
  // ahead of the first step.
  const StoreSteps<GetStaticTable_Character> steps{
      [](auto& r) { SetupCharacterDef(r.character_data_rows); },
      [](auto& r) { SetupCharacterPassive(r.character_passive_data_rows); },
      [](auto& r) { SetupCharacterPassiveUnlock(r.character_passive_unlock_data_rows); },
      [](auto& r) { SetupCharSpecialityData(r.character_speciality_data_rows); },
      [](auto& r) { SetupSpecialityDefData(r.speciality_def_rows); },
      [](auto& r) { SetupXiaTravelMatchData(r.xiatravel_match_ratio_rows); },
      [](auto& r) { SetupXiaTravelChangeMissionData(r.xiatravel_change_mission_cost_rows); },
      // Templates take the names of the definitions.
      [](auto&) { SetupCharSettingsWithDatabase(); },
      [](auto& r) { SetupCharacterBaseValue(r.character_base_value_rows); },
      [](auto& r) { SetupCharacterValueData(r.character_value_rows); },
      [](auto& r) { SetupExpData(r.exp_data_rows); },
      [](auto& r) { SetupStarUpData(r.star_up_set_rows); },
      [](auto& r) { SetupStarUpValue(r.star_up_value_rows); },
      [](auto& r) { SetupStarUpEquipData(r.star_up_set_equip_rows); },
      [](auto& r) { SetupStarUpData_EquipExp(r.star_up_set_equip_exp_rows); },
      [](auto& r) { SetupStarUpData_EquipAbility(r.star_up_set_equip_ability_rows); },
      [](auto& r) { SetupStarUpData_EquipMoney(r.star_up_set_equip_money_rows); },
      [](auto& r) { SetupSpellUpMoneyData(r.spell_up_money_rows); },
      [](auto& r) {
        // Six tables go in with one call, so no frame is drawn with only some of them renewed.
        SetupStrengthenData(r.strengthen_data_char, r.strengthen_data_equip, r.strengthen_data_spell_book,
                            r.strengthen_data_artifact, r.strengthen_forging_equip, r.strengthen_equip_gap_rows);
      },
      [](auto& r) { SetupStrengthenArtifactValue(r.strengthen_artifact_value_rows); },
      [](auto& r) { Build_Artifact_Strengthen_DataRows(r.strengthen_data_artifact_level_data_rows); },
      [](auto& r) { SetupKarmaData(r.karma_data_rows); },
      [](auto& r) { SetupCharacterKarmaData(r.character_karma_data_rows); },
      [](auto& r) { SetupAuraData(r.aura_data_rows); },
      [](auto& r) { SetupCharExpHeroPointData(r.char_exc_hero_point_data_rows); },
      [](auto& r) { SetupFusionData(r.merge_fusion_data_rows); },
      [](auto& r) { SetupRecycleCostData(r.recycle_cost_data_rows); },
      [](auto& r) { SetupExchangeTrainCostData(r.exchange_train_cost_data_rows); },
      [](auto& r) { SetupGameEvolutionData(r.game_evolution_data_rows); },
      [](auto& r) { SetupEvolutionCharacterData(r.evolution_character_data_rows); },
      [](auto& r) { SetupEvolutionCostData(r.evolution_cost_data_rows); },
      [](auto& r) { SetupEvolutionSlot(r.evolution_slot_rows); },
      [](auto& r) { SetupEvolutionTypeSlotData(r.evolution_type_slot_data_rows); },
      [](auto& r) { SetupEvolutionSlotCostData(r.evolution_slot_cost_rows); },
  };
  // The third argument is left at 0, so there is no physics wait.
  return FillStepByStep<GetStaticTable_Character>(std::move(response), steps);
}

Routine GetStaticTable_Stage::RebuildData(Row<WWWResponse> response) {
  // The order of this list decides, not the order of the fields in Response, where chapter_data
  // stands before stage_data.
  const StoreSteps<GetStaticTable_Stage> steps{
      [](auto& r) { SetupGameParameters(r.game_parameters); },
      [](auto& r) { RebuildStageData(r.stage_data); },
      [](auto& r) {
        BuildStageDrops(r.stage_reward_group_items, r.stage_reward_group_prop, r.stage_reward_group_prop_rare);
      },
      // Chapters are made of their stages.
      [](auto& r) { RebuildChapterData(r.chapter_data, r.chapter_reward); },
      [](auto& r) { RebuildStageFullStarReward(r.stage_fullstar_reward); },
      [](auto& r) { SetupStageLoadingData(r.stage_loading_hints, r.stage_loading_pics); },
      [](auto& r) { SetupDailyBossRewards(r.daily_boss_rewards); },
      [](auto& r) { RebuildStageFirstClearReward(r.stage_first_clear_reward); },
      [](auto& r) { BuildEscortCartData(r.escort_cart_data_rows); },
      [](auto& r) { BuildEscortAugurData(r.escort_augur_data_rows); },
      [](auto& r) { BuildEscortGuardEventData(r.escort_guard_event_data_rows); },
      [](auto& r) { BuildEscortGuardResultData(r.escort_guard_result_data_rows); },
      [](auto& r) { BuildEscortPathNpcRobData(r.escort_path_npc_rob_data_rows); },
      [](auto& r) { BuildGameForceData(r.game_force_data_rows); },
      [](auto& r) { BuildForceMissionData(r.force_mission_data_rows); },
      [](auto& r) { BuildForceTreasureData(r.force_treasure_data_rows); },
      [](auto& r) { SetupForceStagRewardData(r.force_stage_reward_rows); },
      [](auto& r) { BuildForceResourceCostData(r.force_resource_cost_data_rows); },
      [](auto& r) { BuildForceRankNameData(r.force_rank_name_data_rows); },
      [](auto& r) { own::m_force_battle_ranking_reward = r.force_battle_ranking_reward; },
  };
  // The thirteenth step is BuildEscortPathNpcRobData, so the physics wait falls between the escort
  // tables and the force tables.
  return FillStepByStep<GetStaticTable_Stage>(std::move(response), steps, 13);
}

Routine GetStaticTable_CrossArena::RebuildData(Row<WWWResponse> response) {
  const StoreSteps<GetStaticTable_CrossArena> steps{
      [](auto& r) {
        // Only a warning: the null group is still handed on, and the schedule and rewards after it
        // are stored as usual.
        if (!r.schedule_group) LogWarning("CROSS_ARENA: response.schedule_group is null !");
        BuildCrossArenaGroupData(r.schedule_group);
      },
      [](auto& r) {
        // List and dictionary change in one step, with no wait between them, so no frame sees the
        // new list beside a dictionary made from the old one.
        own::m_cross_arena_schedule_match_data = r.schedule_match;
        own::m_cross_arena_schedule_match_data_dic.clear();  // made again when it is asked for
      },
      [](auto& r) { own::m_cross_arena_reward_data = r.reward_data; },
  };
  return FillStepByStep<GetStaticTable_CrossArena>(std::move(response), steps);
}

Routine GetStringTableHandler::RebuildData(Row<WWWResponse> response) {
  // Texts and bad words also come with GetStaticMessageHandler, which feeds the same two places; a
  // change to how they are stored has to suit both.
  const StoreSteps<GetStringTableHandler> steps{
      [](auto& r) { BuildStringTable(r.string_table); },
      [](auto& r) { CheckWordSystem::SetBadWords(r.bad_words_utf); },
  };
  return FillAtOnce<GetStringTableHandler>(std::move(response), steps);
}

Routine GetStaticMessageHandler::RebuildData(Row<WWWResponse> response) {
  const StoreSteps<GetStaticMessageHandler> steps{
      [](auto& r) { SetSystemMessages(r.system_messages); },
      [](auto& r) { SetGameMessages(r.game_messages); },
      [](auto& r) { SetTipDefData(r.tips_def_data); },
      [](auto& r) { BuildStringTable(r.string_table); },
      [](auto& r) { LocalNotificationManager::SetupPushMessage(r.push_message); },
      [](auto& r) { CheckWordSystem::SetBadWords(r.bad_words_utf); },
  };
  return FillAtOnce<GetStaticMessageHandler>(std::move(response), steps);
}

void GetMultilanguageTable::OnSuccess() {
  MultilanguageManager::SetupCountrySet(response().multi_language_country_set);
  // The response does not say which country its texts are for, so the id is taken from the
  // request.
  MultilanguageManager::BuildLanguageDictionary(sent().country_id, response().multi_language_table);
}
