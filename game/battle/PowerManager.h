// Fighting fills power: against the game's own fighters each hero's, for his burst; against other players that of a
// side, which calls its next supporter.
#pragma once

#include "game/game.h"

struct CharData;

namespace PowerManager {

inline std::vector<int> m_players, m_enemies;  // each side's fighters, by m_instance_sn
inline float m_iPlayerPower = 0;
inline float m_iEnemyPower = 0;
inline float m_iMaxPower = 3000;
inline bool m_bPlayerEnable = true;  // heroes gain power
inline int m_iPlayerSupporterCnt = 0;
inline int m_iEnemySupporterCnt = 0;

void ClearAll();
inline void Init() { ClearAll(); }
inline void SetPlayerEnable(bool enable) { m_bPlayerEnable = enable; }

// Fighters of a fight between players. Each counts once.
void AddPlayer(const Ref<SceneObject>& fighter);
void AddEnemy(const Ref<SceneObject>& fighter);
inline void AddPlayerSupporter(const Ref<SceneObject>&) { ++m_iPlayerSupporterCnt; }
inline void AddEnemySupporter(const Ref<SceneObject>&) { ++m_iEnemySupporterCnt; }

void AddPower(CharData& cData, float fPower);

inline float GetPlayerPower() { return m_iPlayerPower; }
inline float GetEnemyPower() { return m_iEnemyPower; }
inline float GetMaxPower() { return m_iMaxPower; }
inline float GetPlayerPowerRatio() { return m_iPlayerPower / m_iMaxPower; }
inline float GetEnemyPowerRatio() { return m_iEnemyPower / m_iMaxPower; }
inline void SetPlayerPower(int power) { m_iPlayerPower = static_cast<float>(power); }
inline void SetEnemyPower(int power) { m_iEnemyPower = static_cast<float>(power); }

}  // namespace PowerManager
