/*
 * Turns these settings into a text and back; the record's own JSON sits as a string under
 * StageEnemyData in an outer object, so each way writes or parses twice.
 */
#include "game/battle/ai/ArpgAI_Parameters.h"

#include "engine/formats/Json.h"

REGISTER(ArpgAI_Parameters)

namespace {

// A text within a text.
struct StageEnemy {
  RECORD(StageEnemy)
  FIELD(std::string, StageEnemyData);
};

}  // namespace

std::string ArpgAI_Parameters::ToJson() const {
  return WriteJson(StageEnemy{WriteJson(*this, Json::Reals::kWithPoint)});
}

void ArpgAI_Parameters::FromJson(const std::string& text) try {
  if (text.empty()) return;
  const auto enemy = ReadJson<StageEnemy>(text, Json::Unknown::kIgnored);
  if (enemy.StageEnemyData.empty()) return LogWarning(" jData['StageEnemyData'] is null ! ");
  ReadJson(enemy.StageEnemyData, *this, Json::Unknown::kIgnored);
  // Whoever does not chase guards his point, even if the text sets PointGuardMode to false.
  if (!m_ChaseMode) m_PointGuardMode = true;
} catch (const Json::Error& error) {
  LogWarning(std::string("how an enemy thinks: ") + error.what());
}
