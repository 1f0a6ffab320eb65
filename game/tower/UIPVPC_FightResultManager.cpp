/*
 * Shows how a tower fight has ended and reports it to the server. The result event fills in the
 * title, the team and the figures, then health and cooldowns of both sides are noted and sent.
 * After a win that was saved, the reward is fetched and listed; a loss or an error leads straight
 * to the way out. The buttons for leaving stay hidden until the server has answered. Giving up
 * sends the same report without opening the window.
 */
#include "game/tower/UIPVPC_FightResultManager.h"

#include "engine/ui/UITexture.h"
#include "engine/ui/UITweener.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/MenuSoundManager.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/PowerManager.h"
#include "game/battle/StageCharSystem.h"
#include "game/campaign/RewardCells.h"
#include "game/data/GameDataSystem_arenas.h"
#include "game/data/GameDataSystem_fights.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/TwoDigits.h"
#include "game/inventory/PackageCells.h"
#include "game/net/AppNetworkSystem_arenas.h"
#include "game/net/operations/tower.h"
#include "game/shops/GameEventDef_shops.h"
#include "game/tower/TowerHealth.h"
#include "game/ui/GridCells.h"

REGISTER(UIPVPC_FightResultManager)

namespace {

// The number of records is taken as the current floor: with 7 records it is floor 7, whose own
// record has index 6. At 0 there is no floor, and both event handlers turn back.
int Floor() { return static_cast<int>(GameDataSystem::m_pvpc_stage_records.size()); }

// Whoever still stands has at least 1: with less they would count as dead.
int Health(const CharData& fighter) { return fighter.HP() > 0 ? std::max(static_cast<int>(fighter.HP()), 1) : 0; }

// Writes down how one side has come out of the fight.
List<Row<t_pvp_c_warehouse_char>> Note(auto& states, bool players) {
  List<Row<t_pvp_c_warehouse_char>> noted = std::vector<Row<t_pvp_c_warehouse_char>>();
  for (const auto& [sn, fighter] : GameDataSystem::m_char_data_sn_dict) {
    const auto hero = players ? GameDataSystem::GetMyChar(sn) : GameDataSystem::GetChar(sn);
    // The dictionary holds both sides, so each call picks out its own. A hero of the player who
    // isn't fighting as IsPlayer is left out, and his tower row stays unchanged.
    if (!hero || (players ? !fighter->IsPlayer() : !fighter->IsEnemy())) continue;
    // A hero noted for the first time gets an empty entry here, which the next line fills. A row
    // from an earlier floor is kept and just gets new health and cooldowns.
    auto& state = states[sn];
    if (!state) state = MakeRow(t_pvp_c_warehouse_char{.char_sn = sn, .guid = hero->guid});
    state->char_hp = Health(*fighter);
    // Without a component there are no cooldowns to read, and the row keeps those it had.
    if (const auto component = FightComponentCenter::GetComponent(fighter->LinkedTransform())) {
      const auto left = component->m_skills.GetAllCD_NormalSkill();
      // Takes the first three cooldowns, so there must be at least that many.
      std::tie(state->spell_1_cd, state->spell_2_cd, state->spell_3_cd) = std::tie(left[0], left[1], left[2]);
    }
    noted.push_back(state);
  }
  return noted;
}

}  // namespace

void UIPVPC_FightResultManager::Awake() {
  Listen(this, Event::PVPB_RESULT, &UIPVPC_FightResultManager::ShowPvpcResult);
  Listen(this, Event::GAME_GIVE_UP, &UIPVPC_FightResultManager::OnGiveUp);
}
void UIPVPC_FightResultManager::Start() {
  for (const auto& part : {m_ResultObj, m_HideMask, m_KeeperPad, m_Keeper, m_KeeperDetail}) part->SetActive(false);
}

void UIPVPC_FightResultManager::ShowPvpcResult(GameEvent& evt) {
  if (!GameGlobalMode::IsExpeditionMode() || Floor() == 0) return;
  GameDataSystem::SetStageFightingTimerEnable(false);
  // Id 1 is a win, any other a loss. It is set before the sound, the title and the report, which
  // all go by it.
  m_is_win = evt.id == 1;
  MenuSoundManager::PlayVerdict(m_is_win);
  SetTitleSprite();
  SetFightMemberData();
  SetFightResultData();
  m_ResultAnim->SetActive(false);
  // ShowWaysOn brings them back when the server has answered, so the player doesn't leave between
  // the report and the reward.
  for (const auto& way : {m_ConfirmButton, m_NextStageButton}) way->SetActive(false);
  // The mask is also the sign for OnGiveUp that this fight has been reported.
  m_HideMask->SetActive(true);
  m_ResultObj->SetActive(true);
  SetPvpcLocalFightData();
}

// Whoever leaves in the middle has lost: the bruises stay.
void UIPVPC_FightResultManager::OnGiveUp() {
  if (!GameGlobalMode::IsExpeditionMode() || Floor() == 0) return;
  MenuManager::SetInitMenu(MenuManager::MENU::PVPC_MAIN_MENU);
  // With the mask up, ShowPvpcResult has already sent the result, and it must not go out twice.
  // Otherwise m_is_win is still false, and the report counts as a loss.
  if (!m_HideMask->activeSelf()) SetPvpcLocalFightData();
}

void UIPVPC_FightResultManager::SetTitleSprite() {
  m_LabelTitle->SetText(
      LanguageStringTable::GetText(m_is_win ? "PVP_RESULT_12_FIGHT_RESULT" : "PVP_RESULT_18_LOST_TITLE"));
  // The pads and the light follow the same flag as the title, so they can't contradict it.
  for (const auto& pad : {m_TitlePadLeft, m_TitlePadRight}) pad->SetSprite(m_is_win ? "title_pad02" : "title_pad03");
  m_WinLight->SetActive(m_is_win);
}

void UIPVPC_FightResultManager::SetFightMemberData() {
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::PVPC_TEAM);
  for (int i = 0; i < std::ssize(m_TeamMember); ++i) {
    const auto hero = GameDataSystem::GetMyChar(team->GetCharSn(i));
    // Also called for an empty place, with no hero; the health below needs one.
    m_TeamMember[i]->Refresh(hero);
    if (!hero) continue;
    const auto fighter = Lookup(GameDataSystem::m_char_data_sn_dict, hero->sn);
    const bool fought = fighter && fighter->IsPlayer();  // who only helped is as he was
    // Both ways give a share of full health: 300 of 1200 is 0.25.
    m_TeamMember[i]->SetHealth(fought ? fighter->HP() / fighter->HpMaxFinal() : ClimberHealth(*hero));
  }
}

void UIPVPC_FightResultManager::SetFightResultData() {
  // Rounded to whole seconds before it is split: 125.6 becomes 126, which is 2 minutes and 6
  // seconds.
  const int seconds = static_cast<int>(std::nearbyint(StageCharSystem::instance->m_duels.GetPvpTimer()));
  const std::string time = std::to_string(seconds / 60) + ":" + TwoDigits(seconds % 60);
  m_LabelTime->SetText(LanguageStringTable::GetText("PVP_RESULT_TIME", time));
  m_LabelRage->SetText(
      Join("/", static_cast<int>(PowerManager::GetPlayerPower()), static_cast<int>(PowerManager::GetMaxPower())));
  m_SpriteRageBar->SetLocalScale({PowerManager::GetPlayerPowerRatio(), 1, 1});
}

// ---- What the server makes of it

void UIPVPC_FightResultManager::SetPvpcLocalFightData() {
  GameDataSystem::ResetRewardLogs();
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::PVPC_TEAM);
  // Note writes into the player's local rows and returns the same ones for the request, so the two
  // agree.
  const auto mine = Note(GameDataSystem::own::m_pvpc_my_warehouse_char_dict, true);
  const auto guards = Note(GameDataSystem::own::m_pvpc_opponent_warehouse_char_dict, false);
  // Judged by the guards noted just now; it is also true if there were none.
  const bool all_dead = std::ranges::none_of(guards, [](const auto& guard) { return guard->char_hp > 0; });
  // A win is sent as 1, a loss as -1. Both callers have turned back at floor 0, so Floor() - 1 is
  // a valid index here.
  AppNetworkSystem::PVPC_SaveFightResult(
      Floor(), m_is_win ? 1 : -1, static_cast<int>(PowerManager::GetPlayerPower()),
      static_cast<int>(PowerManager::GetEnemyPower()), GameDataSystem::m_pvpc_stage_records[Floor() - 1]->opponent_guid,
      mine, guards, team->sub_sk_1, team->sub_sk_2, static_cast<int>(StageCharSystem::instance->m_duels.GetPvpTimer()),
      all_dead, {this, &UIPVPC_FightResultManager::SavePvpcStageRecord_Callback});
}

void UIPVPC_FightResultManager::ShowWaysOn(bool next) {
  m_NextStageButton->SetActive(next);
  m_ConfirmButton->SetActive(true);
  // Left alone, the confirm button moves to the middle and keeps its height.
  if (!next) m_ConfirmButton->SetLocalPosition({0, m_ConfirmButton->localPosition().y, 0});
}

void UIPVPC_FightResultManager::SavePvpcStageRecord_Callback(const Row<WWWResponse>& response, int code,
                                                             const std::string&) {
  // No reward is asked for after a loss or a failed save; just the confirm button appears.
  if (code < 0 || !m_is_win) return ShowWaysOn(false);
  // Kept until the reward has been listed, as the keeper's scene comes after it.
  m_bPlayKeeperAnim = static_cast<const PVPC_SaveFightResult_Handler::Response&>(*response).keeper != 0;
  const auto floor = GameDataSystem::GetPVPC_StageDataById(Floor());
  // Goes out even if the floor's data isn't found, then with 0 for the box.
  AppNetworkSystem::PVPC_GetReward(floor ? floor->reward_draw_box_id : 0, Floor(),
                                   {this, &UIPVPC_FightResultManager::GetPvpCRewardItemCallback});
}

void UIPVPC_FightResultManager::GetPvpCRewardItemCallback(const Row<WWWResponse>&, int code, const std::string&) {
  if (code > 0) dispatchEvent(Event::ON_GAME_DATA_UPDATE);
  // Here just a positive code counts as a chest. With 0 or an error the floor's own pay is still
  // listed.
  SetRewardList(code > 0);
  // The next floor is offered as long as there is one: with 50 floors in the table, floor 49
  // offers it and floor 50 doesn't.
  ShowWaysOn(Floor() < static_cast<int>(GameDataSystem::m_pvpc_stage_data_dict.size()));
  if (std::exchange(m_bPlayKeeperAnim, false)) StartRoutine(PlayKeeperAnimation());
}

// What the floor pays, and what was in its chest.
void UIPVPC_FightResultManager::SetRewardList(bool chest) {
  // One counter serves both the pay and the chest: after the two cells for the pay, the chest goes
  // on at index 2. That is why next ignores the argument it is given.
  int shown = 0;
  const auto next = [&](int) -> ItemInfoUnit& {
    return *GridCells::At(m_GridAward, shown++)->GetComponentInChildren<ItemInfoUnit>();
  };
  if (const auto floor = GameDataSystem::GetPVPC_StageDataById(Floor())) {
    constexpr int kMoney = 2, kBricks = 20;
    next(0).Refresh(kMoney, 0, floor->reward_money);
    next(0).Refresh(kBricks, 0, floor->pvp_c_money);
  }
  if (chest) {
    for (const auto& rewards : GameDataSystem::GetCacheRewardInfoList()) FillRewardCells(*rewards, next);
  }
  GridCells::End(m_GridAward, shown);
  m_ResultAnim->SetActive(true);
}

Routine UIPVPC_FightResultManager::PlayKeeperAnimation() {
  const auto floor = GameDataSystem::GetPVPC_StageDataById(Floor());
  ShowPackage(m_itemInfoUnit, Lookup(GameDataSystem::m_package_reward_dict, floor ? floor->keeper_reward : 0));
  m_LabelHint->SetText(LanguageStringTable::GetText("TREASURESTAGE_49_TOWER_KEEPER_CONGRATULATION", Floor()));
  // Without a leader the head keeps the picture it had, and the scene plays all the same.
  if (const auto leader = GameDataSystem::GetMyChar(GameDataSystem::GetFightTeam(TEAM_TYPE::PVPC_TEAM)->main_sn_1)) {
    const auto head = m_Keeper->FindChild("Texture - Head")->GetComponent<UITexture>();
    head->Load(GameDataSystem::GetCharHeadTexName(leader->cid) + "_h");
  }
  // Everything is filled in before the first part shows. From here the keeper appears after 0.15
  // seconds, starts moving at 1.3, the detail follows at 1.8, and at 4.8 all of it is hidden.
  m_KeeperPad->SetActive(true);
  co_await Seconds(0.15f);
  m_Keeper->SetActive(true);
  co_await Seconds(1.15f);
  if (const auto way = m_Keeper->GetComponent<TweenPosition>()) way->PlayForward();
  co_await Seconds(0.5f);
  m_KeeperDetail->SetActive(true);
  co_await Seconds(3);
  for (const auto& part : {m_KeeperPad, m_Keeper, m_KeeperDetail}) part->SetActive(false);
}
