#include "game/lessons/LessonDots.h"

#include "engine/core/Time.h"
#include "engine/scenes/SceneLoader.h"
#include "game/app/GameGlobalVariables.h"
#include "game/cards/LobbyDot.h"
#include "game/tutorial/TeachingManager.h"
#include "game/tutorial/TeachingTarget.h"

REGISTER(LessonDots)

void LessonDots::Update() {
  if (Time::frame % 10 != 0 || !GameGlobalVariables::s_bInTheLobby) return;
  const auto& offers = TeachingManager::Offers();
  std::erase_if(m_dots, [&](const auto& entry) {
    const auto& [lesson, dot] = entry;
    const bool over = !offers.contains(lesson);
    if (over && dot) dot->Destroy();
    return over;
  });
  if (offers.empty()) return;
  const bool bar = SceneObject::Find("MainMenuBottomBarMgr") != nullptr;
  for (const int lesson : offers) {
    const auto way = TeachingManager::StepsOf(lesson).at(1);
    // The lobby's places are there also when its buttons are not.
    const bool open = bar || way->m_TeachingFuncID == TeachingFuncID::OPEN_CHALLENGE_MAP;
    const bool seen = open && !TeachingManager::IsTutorialRunning();
    auto& dot = m_dots[lesson];
    if (dot) dot->SetActive(seen);
    if (dot || !seen) continue;
    const auto place = TeachingTarget::Find(way->m_strWhere);
    if (!place) continue;
    dot = Copy(SceneLoader::LoadTemplate("badge"), &*place);
    dot->name = "Dot - Lesson";
    dot->SetLocalPosition({32, 26, 0});
    dot->AddComponent<LobbyDot>();
  }
}
