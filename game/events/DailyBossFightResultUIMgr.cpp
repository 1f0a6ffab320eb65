/*
 * Ends a boss fight of the daily or the force mode and shows what it has brought. Time running
 * out, a defeat and a win all lead to ShowDailyBossResult, which reports damage and time and
 * starts the ending. The server's answer fills the reward cells through ShowFightAwards, while
 * PvpWinText_End opens the result panel. Neither waits for the other, so the rewards may come
 * before or after the panel. OnClickConfirmResult leaves the stage.
 */
#include "game/events/DailyBossFightResultUIMgr.h"

#include <cmath>

#include "engine/formats/Text.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/MenuSoundManager.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/GameEventDef_battle.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/campaign/GameEventDef_campaign.h"
#include "game/data/GameDataSystem.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/net/operations/fights.h"
#include "game/ui/MenuManager_return.h"

REGISTER(DailyBossFightResultUIMgr)

void DailyBossFightResultUIMgr::Awake() {
  // Running out of time is reported as 0, the same as a defeat.
  Listen(this, Event::DAILY_BOSS_TIMES_UP, [this](GameEvent&) { ShowDailyBossResult(0); });
  Listen(this, Event::GAME_OVER, [this](GameEvent&) { ShowDailyBossResult(0); });
  Listen(this, Event::DUNGEON_WIN, [this](GameEvent&) { ShowDailyBossResult(1); });
}

static int BossMaxHp() {
  const auto boss = FightComponentCenter::GetComponent(StageCharSystem::instance->m_roster.GetBoss());
  // Gives 0 when the boss has no fight component or no character data.
  return boss && boss->GetCharData() ? CutToInt(boss->GetCharData()->HpMaxFinal()) : 0;
}

// A fight ends once, whatever else still happens in it.
void DailyBossFightResultUIMgr::ShowDailyBossResult(int win) {
  const bool daily = GameGlobalMode::IsDailyBossMode();
  // The mode is checked first, so a fight of another mode leaves m_ended alone. After that the
  // exchange lets only the first event through: a defeat that follows the end of the time is
  // ignored.
  if ((!daily && !GameGlobalMode::IsForceDungeonMode()) || std::exchange(m_ended, true)) return;
  // Stopped before the time is read below, so that the report has the moment of the end.
  GameDataSystem::SetStageFightingTimerEnable(false);
  MenuManager::m_CheckForAdventureEvent = true;
  MenuSoundManager::StopBGM();
  MenuSoundManager::PlaySound("DAILY_BOSS_END");
  // Rounds to the nearest second, with halves going to the even one by default: 62.5 gives 62, and
  // 63.5 gives 64.
  const int seconds = static_cast<int>(std::nearbyint(GameDataSystem::GetStageFightingTimer()));
  const int damage = CutToInt(StageCharSystem::instance->m_roster.GetBossHitedDamage());
  m_title_label->SetText(LanguageStringTable::GetText(win ? "FIGHT_RESULT_BOSS_FALLEN" : "CAP_A_LITTLE_SMALLER"));
  m_total_damage_label->SetText(LanguageStringTable::GetText("FIGHT_RESULT_07_TOTALDMG", damage));
  // Cells stay hidden until the answer fills them, so nothing left in them shows through.
  for (const auto& cell : m_itemInfoUnit) cell->object().SetActive(false);
  m_ResultObj->object().SetActive(false);
  m_EndLightAnim->object().SetActive(false);
  for (const auto& part : {m_HideMask, m_EndingAnim, m_EndTextAnim}) part->SetActive(true);
  // Must be cleared before the request goes out, because ShowFightAwards shows whatever stands
  // here when the answer arrives.
  GameDataSystem::own::m_feat_point_reward = 0;  // of a greeting or of the war
  if (daily) {
    AppNetworkSystem::PlayEventDailyBossEnd(win, damage, seconds,
                                            {this, &DailyBossFightResultUIMgr::OnResponse_PlayDailyBossStageResult});
  } else {
    AppNetworkSystem::PlayForceStageEnd(win, damage, seconds, BossMaxHp(),
                                        {this, &DailyBossFightResultUIMgr::OnResponse_ForceDungeonStageResult});
  }
}

void DailyBossFightResultUIMgr::PvpWinText_End() {
  m_EndLightAnim->object().SetActive(true);
  m_EndLightAnim->Play("PVP_win light_loop");
  m_ResultObj->object().SetActive(true);
  m_ResultObj->PlayFromStart("PvpEndResult");
}

void DailyBossFightResultUIMgr::OnResponse_PlayDailyBossStageResult(const Row<WWWResponse>& response, int code,
                                                                    const std::string&) {
  // After a failure the reward cells simply stay hidden, and the panel still has its title and the
  // damage.
  if (code < 0) return;
  ShowFightAwards(static_cast<const PlayDailyBossEndHandler::Response&>(*response).reward_package);
  AppNetworkSystem::GetDailyMissionRecord();
}
void DailyBossFightResultUIMgr::OnResponse_ForceDungeonStageResult(const Row<WWWResponse>& response, int code,
                                                                   const std::string&) {
  if (code >= 0) ShowFightAwards(static_cast<const PlayForceStageEndHandler::Response&>(*response).reward_package);
}

// The force's thanks come behind all others.
void DailyBossFightResultUIMgr::ShowFightAwards(int package_id) {
  const auto rewards = Lookup(GameDataSystem::m_package_reward_dict, package_id);
  std::vector<Ref<ItemInfoUnit>> shown;
  // Rewards fill the cells in order, and the first cell left over takes the feats. The exchange
  // sets them to 0, so later cells stay hidden. With two rewards and 30 feats, cells 0 and 1 hold
  // the rewards and cell 2 the 30.
  for (std::size_t i = 0; i < m_itemInfoUnit.size(); ++i) {
    const auto& cell = m_itemInfoUnit[i];
    if (i < rewards.size()) {
      cell->Refresh(rewards[i]->_type, rewards[i]->_item_id, rewards[i]->_amount, rewards[i]->_cid);
    } else if (const int feats = std::exchange(GameDataSystem::own::m_feat_point_reward, 0); feats > 0) {
      cell->Refresh_Fore_Feats(feats);
    } else {
      continue;
    }
    cell->object().SetActive(true);
    shown.push_back(cell);
  }
  constexpr float kPitch = 150;
  for (std::size_t i = 0; i < shown.size(); ++i) {
    // Counts from the middle of the row, so that it is centred: three cells stand at -150, 0 and
    // 150, two at -75 and 75.
    const float steps = static_cast<float>(i) - static_cast<float>(shown.size() - 1) / 2;
    shown[i]->object().SetLocalPosition({kPitch * steps, shown[i]->object().localPosition().y, 0});
  }
}

void DailyBossFightResultUIMgr::OnClickConfirmResult() {
  // The mode has to be read before SetupGameMode replaces it below, or a daily fight would no
  // longer be told from the other.
  MenuManager::SetInitMenu(GameGlobalMode::IsDailyBossMode() ? MenuManager::MENU::EVENT_STAGE_CHOOSE
                                                             : MenuManager::MENU::Dungeon_Map);
  GameGlobalMode::SetupGameMode(GameMode::STAGE_MODE, 1);
  StageCharSystem::instance->ReadyToExitStage();
}
