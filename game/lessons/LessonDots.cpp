/*
 * Marks the lessons on offer with a badge at the place their step 1 names. Every tenth frame in
 * the lobby, Update first has PassWhatIsDone leave out the lessons whose goal IsDone finds already
 * reached, then destroys the badges of lessons no longer offered, and last shows, hides or makes
 * the others. m_dots has one entry for a lesson, which stays null until its badge can be made.
 */
#include "game/lessons/LessonDots.h"

#include "engine/core/Time.h"
#include "engine/scenes/SceneLoader.h"
#include "game/app/GameGlobalVariables.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/net/AppNetworkSystem_journeys.h"
#include "game/tutorial/TeachingManager.h"
#include "game/tutorial/TeachingTarget.h"

REGISTER(LessonDots)

bool LessonDots::IsDone(int lesson) {
  using enum TeachingDef;
  constexpr int kFreeThings = 5;  // a day
  const auto wears = [](const auto& equip) { return equip.second->equip_char_sn != "0"; };
  const auto has_folds = [](const auto& hero) { return hero->star > 0; };
  const auto can_grow = [](const auto& hero) { return hero->level < GameDataSystem::team_level(); };
  const auto is_paid = [](const auto& chore) { return chore.second->flag == 1; };
  switch (static_cast<TeachingDef>(lesson)) {
    case MONEY_DRAW:
      // With 5 left nothing has been drawn yet; at 4 the lesson counts as done.
      return GameDataSystem::GetAccountResource("free_money_draw") < kFreeThings;
    case ADD_HERO_EXP:
      // It's also done when no hero is below the team level. That includes an empty list, for
      // which none_of is true.
      return GameDataSystem::GetAccountResource("hero_exp") == 0 ||  // every fight leaves some: he has spent them
             std::ranges::none_of(GameDataSystem::GetWareHouseChars_List(), can_grow);
    case MISSION:
      return std::ranges::any_of(GameDataSystem::m_daily_mission_record_dict, is_paid);
    case CHAR_PIECE_FUSION:
      return GameDataSystem::GetCharByCid("Char_QVMB0001") != nullptr;  // whose corners the lesson before has brought
    case CHAPTER_BONUS:
      return GameDataSystem::GetAccountChapterReward(1, 1) != nullptr;
    case FUSION_STAR_UP_ITEM:
      return std::ranges::any_of(GameDataSystem::GetWareHouseChars_List(), has_folds);
    case EQUIP:
      return std::ranges::any_of(GameDataSystem::m_warehouse_equips_weapon, wears);
    case ARTIFACT_EQUIP:
      return std::ranges::any_of(GameDataSystem::m_warehouse_equips_artifact, wears);
    default:
      // A lesson without a test here is never passed over, so it stays to be taught.
      return false;
  }
}

// He need not be taught, and the server hears of it as if he had been.
static void PassWhatIsDone() {
  if (TeachingManager::IsTutorialRunning()) return;
  // Loops over a copy, since LeaveOut may change the set of offers on the way.
  for (const int lesson : std::set(TeachingManager::Offers())) {
    if (!LessonDots::IsDone(lesson)) continue;
    TeachingManager::LeaveOut(lesson);
    AppNetworkSystem::UpdateAccountTutorial(lesson, 0);
  }
}

void LessonDots::Update() {
  if (Time::frame % 10 != 0 || !GameGlobalVariables::s_bInTheLobby) return;
  PassWhatIsDone();
  const auto& offers = TeachingManager::Offers();
  std::erase_if(m_dots, [&](const auto& entry) {
    const auto& [lesson, dot] = entry;
    const bool over = !offers.contains(lesson);
    if (over && dot) dot->Destroy();
    return over;
  });
  // This comes after the erasing, so that the last badges go even when nothing is offered any
  // more.
  if (offers.empty()) return;
  const bool bar = SceneObject::Find("MainMenuBottomBarMgr") != nullptr;
  for (const int lesson : offers) {
    const auto way = TeachingManager::StepsOf(lesson).at(1);
    // The lobby's places are there also when its buttons are not.
    const bool open = bar || way->m_TeachingFuncID == TeachingFuncID::OPEN_CHALLENGE_MAP;
    const bool seen = open && !TeachingManager::IsTutorialRunning() && !TeachingManager::ComesLater(lesson);
    // The lookup adds a null entry, and the reference lets the new badge be stored in it. If the
    // place isn't found, the entry stays null and is tried again ten frames later.
    auto& dot = m_dots[lesson];
    if (dot) dot->SetActive(seen);
    if (dot || !seen) continue;
    const auto place = TeachingTarget::Find(way->m_strWhere);
    if (!place) continue;
    dot = Copy(SceneLoader::LoadTemplate("badge"), &*place);
    dot->name = "Dot - Lesson";
    dot->SetLocalPosition({32, 26, 0});
  }
}
