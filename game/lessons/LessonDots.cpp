#include "game/lessons/LessonDots.h"

#include "engine/core/Time.h"
#include "engine/scenes/SceneLoader.h"
#include "game/app/GameGlobalVariables.h"
#include "game/tutorial/TeachingManager.h"
#include "game/tutorial/TeachingTarget.h"

REGISTER(LessonDots)

// The lobby's places are there also when its buttons are not.
static bool IsSeen(int lesson) {
  const bool on_map = TeachingManager::StepsOf(lesson).at(1)->m_TeachingFuncID == TeachingFuncID::OPEN_CHALLENGE_MAP;
  const auto buttons = SceneObject::Find("MainMenuBottomBarMgr");
  return !TeachingManager::IsTutorialRunning() && (on_map || (buttons && buttons->active()));
}

void LessonDots::Update() {
  if (Time::frame % 10 != 0 || !GameGlobalVariables::s_bInTheLobby) return;
  const auto& offers = TeachingManager::Offers();
  std::erase_if(m_dots, [&](const auto& entry) {
    const auto& [lesson, dot] = entry;
    const bool over = !offers.contains(lesson);
    if (dot) over ? dot->Destroy() : dot->SetActive(IsSeen(lesson));
    return over;
  });
  for (const int lesson : offers) {
    auto& dot = m_dots[lesson];
    if (dot || !IsSeen(lesson)) continue;
    const auto place = TeachingTarget::Find(TeachingManager::StepsOf(lesson).at(1)->m_strWhere);
    if (!place) continue;
    dot = Copy(SceneLoader::LoadTemplate("badge"), &*place);
    dot->name = "Dot - Lesson";
    dot->SetLocalPosition({32, 26, 0});
  }
}
