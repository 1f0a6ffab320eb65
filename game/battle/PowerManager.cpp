/*
 * Takes the power a fighter earns and decides which meter it fills. Against the game's own
 * fighters it goes to the hero himself; otherwise his m_instance_sn is looked up in the two lists
 * and the meter of his side grows. Fighters must therefore be added to a side before their power
 * counts there. ClearAll empties lists, meters and supporter counts together.
 */
#include "game/battle/PowerManager.h"

#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalMode.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"

namespace PowerManager {

namespace {

constexpr float kNoPower = 0.01f;

bool Has(const std::vector<int>& side, const CharData& fighter) {
  return std::ranges::find(side, fighter.m_instance_sn) != side.end();
}

void Add(std::vector<int>& side, const Ref<SceneObject>& object) {
  const auto fighter = FightComponentCenter::GetComponent(object);
  const auto data = fighter ? fighter->GetCharData() : nullptr;
  // A fighter without a component or data is left out, and one already listed is not added twice.
  if (data && !Has(side, *data)) side.push_back(data->m_instance_sn);
}

// A full side calls a supporter, or waits for one.
void Fill(float& side, float more, int supporters, bool player) {
  side += more;
  if (side < m_iMaxPower) return;
  // With 2990 of 3000, 25 more make 3015, cut to 3000; the spare 15 are lost even when a supporter
  // is called.
  side = m_iMaxPower;
  if (supporters == 0) return;
  dispatchEvent(Event::SUPPORTER_PVP_CALL, {.bData = player});
  side = kNoPower;
}

}  // namespace

void ClearAll() {
  m_players.clear();
  m_enemies.clear();
  m_iPlayerPower = m_iEnemyPower = 0;
  m_iPlayerSupporterCnt = m_iEnemySupporterCnt = 0;
}

void AddPlayer(const Ref<SceneObject>& fighter) { Add(m_players, fighter); }
void AddEnemy(const Ref<SceneObject>& fighter) { Add(m_enemies, fighter); }

void AddPower(CharData& cData, float fPower) {
  const bool player = Has(m_players, cData);
  if (GameGlobalMode::IsPveMode()) {
    // The switch only holds back heroes listed in m_players; a hero outside the list gains power
    // regardless.
    if (cData.IsPlayer() && (m_bPlayerEnable || !player)) cData.AddPower_WithIncreaseRate(fPower);
  } else if (player) {
    Fill(m_iPlayerPower, fPower, m_iPlayerSupporterCnt, true);
  } else if (Has(m_enemies, cData)) {
    Fill(m_iEnemyPower, fPower, m_iEnemySupporterCnt, false);
  }
}

}  // namespace PowerManager
