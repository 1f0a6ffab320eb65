/*
 * Turns quality names into indexes, switches scenes, computes curve points and sets the speed of
 * time. A scene switch here also clears listeners of the old scene, and may be refused.
 */
#include "game/app/GameGlobalFunctions.h"

#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"

int GameGlobalFunctions::ConvertQualityLevelIndex(const std::string& level_name) {
  const auto found = std::ranges::find(kQualityLevels, level_name);
  return found == kQualityLevels.end() ? -1 : static_cast<int>(found - kQualityLevels.begin());
}

void GameGlobalFunctions::SetupQualityLevel(const std::string& level_name) {
  // An unknown name leaves the level as it was.
  if (const int level = ConvertQualityLevelIndex(level_name); level >= 0) s_quality_level = level;
}

void GameGlobalFunctions::ApplicationLoadLevel(const std::string& strSceneName) {
  // Nothing crosses the way back to the login.
  static bool on_the_way = false;
  const bool begins = strSceneName == "ReadyToLoginStage";
  // After "ReadyToLoginStage" only that scene or "AppLoginUI" gets through. Other requests are
  // dropped, not put off, until "AppLoginUI" lowers the flag.
  if (on_the_way && !begins && strSceneName != "AppLoginUI") return;
  on_the_way = begins;
  // Comes before the load, so that it can't take away listeners that the new scene adds.
  GameEventManager::ResetCallbackPool();
  Scenes::Load(strSceneName);
}

Vec3 GameTools::BezierCurve(const Vec3& fromVec, const Vec3& toVec, const Vec3& BezVec, float timer, float timer_max) {
  // Halfway, t = 0.5 weighs the start 0.25, the bend 0.5 and the end 0.25. timer_max must not be
  // 0.
  const float t = timer / timer_max, u = 1 - t;
  const Vec3 point = u * u * fromVec + 2 * t * u * BezVec + t * t * toVec;
  return {point.x, point.y, 0};
}

void EngineTimeScale::SetupEngineTimeScale(float fTimeScale) { Time::scale = fTimeScale; }
void EngineTimeScale::SetTimeScaleToFighting() { Time::scale = GameGlobalVariables::m_time_scale_fighting; }
void EngineTimeScale::SetTimeScaleToBase() { Time::scale = GameGlobalVariables::m_time_scale_base; }
