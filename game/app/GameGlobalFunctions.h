// Small helpers that all rooms share: scenes, quality, the speed of time, trees and curves.
#pragma once

#include "engine/core/Scenes.h"
#include "game/game.h"

namespace GameGlobalFunctions {

inline constexpr std::array kQualityLevels{"Fastest", "Fast", "Simple", "Good", "Beautiful", "Fantastic"};
inline int s_quality_level = 2;

int ConvertQualityLevelIndex(const std::string& level_name);  // -1 for another name
void SetupQualityLevel(const std::string& level_name);

// Another scene takes the place of all, and the listeners of the old one hear nothing more.
void ApplicationLoadLevel(const std::string& strSceneName);
inline void ApplicationLoadLevelAdditive(const std::string& strSceneName) { Scenes::LoadAdditive(strSceneName); }

}  // namespace GameGlobalFunctions

// The same loads without touching any listener.
namespace ApplicationTool {

inline const std::string& CurrentLevelName() { return Scenes::Active(); }
inline void LoadLevel(const std::string& level_name) { Scenes::Load(level_name); }
inline void LoadLevelAdditive(const std::string& level_name) { Scenes::LoadAdditive(level_name); }
inline auto LoadLevelAsync(const std::string& level_name) { return Scenes::Load(level_name); }

}  // namespace ApplicationTool

namespace GameTools {

// A point of the curve that starts and ends in the first two points and bends towards the third. Flat: z is 0.
Vec3 BezierCurve(const Vec3& fromVec, const Vec3& toVec, const Vec3& BezVec, float timer, float timer_max);

}  // namespace GameTools

namespace EngineTimeScale {

inline int s_frame_rate = 60;  // frames per second that the game aims at

void SetupEngineTimeScale(float fTimeScale);
void SetTimeScaleToFighting();
void SetTimeScaleToBase();

}  // namespace EngineTimeScale
