/*
 * Lets the player pick an upgrade and passes the choice to the workbench by event. Clicks come in
 * by the name of the node, lessons by a registered function, and both meet in OnSelect_Strengthen.
 * The locks and their hints are worked out anew at each ShowMenu, so a risen team level shows at
 * the next opening.
 */
#include "game/upgrades/StrengthenOptionMenuUI.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/StringTable.h"
#include "game/tutorial/TeachingManager.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/MenuManager.h"
#include "game/upgrades/GameEventDef_upgrades.h"

REGISTER(StrengthenOptionMenuUI)

void StrengthenOptionMenuUI::Awake() {
  Listen(this, Event::STRENGTHEN_UI_OPTION_SHOW, &StrengthenOptionMenuUI::ShowMenu);
  const auto lesson = [this](TeachingFuncID id, STRENGTHEN_TYPE type) {
    // The type is captured by value, since the function runs long after Awake has returned.
    TeachingManager::RegisterTeachingFuncByID(id, {this, [=, this] { OnSelect_Strengthen(type); }});
  };
  lesson(TeachingFuncID::OPEN_STRENGTH_MENU, STRENGTHEN_TYPE::STRENGTHEN);
  lesson(TeachingFuncID::OPEN_FORGING_MENU, STRENGTHEN_TYPE::REFINING);
  lesson(TeachingFuncID::OPEN_EQUIP_STAR_UP_MENU, STRENGTHEN_TYPE::STAR_UP);
}

void StrengthenOptionMenuUI::ShowMenu() {
  if (!object().activeSelf()) MenuManager::AddToPopupMenuList(&object());
  object().SetActive(true);
  const int polish = GameDataSystem::LevelOf(TeachingDef::EQUIP_FORGE);
  const int stars = GameDataSystem::LevelOf(TeachingDef::EQUIP_STAR), level = GameDataSystem::team_level();
  // The first lock hangs on the challenge stage, the other two on the team level. Reaching the
  // level is enough: with 20 needed, 19 is locked and 20 is open.
  m_objLock.at(0)->SetActive(!GameDataSystem::CheckChallengeStageUnlock());
  m_objLock.at(1)->SetActive(level < polish);
  m_objLock.at(2)->SetActive(level < stars);
  const auto from = StringTable::GetStringByKey("UI_FIGHTER_TEAM_LEVEL_UNLOCK");
  m_labelDescription.at(0)->SetText(StringTable::GetStringByKey("UI_CHALLENGE_STAGE_UNLOCK_HINT"));
  m_labelDescription.at(1)->SetText(StringUtility::StringFormat(from, Number(polish)));
  m_labelDescription.at(2)->SetText(StringUtility::StringFormat(from, std::to_string(stars)));
}

// Back to whatever lies below.
void StrengthenOptionMenuUI::OnClick_Close() {
  MenuSoundManager::PlaySound("CLICK_PAGE");
  MenuManager::instance->BackToLastPopupMenu();
}

void StrengthenOptionMenuUI::OnClick_Strengthen(Ref<SceneObject> node) {
  // In the order of STRENGTHEN_TYPE, because the place found is cast to it: "Node - Enchant" is at
  // 2, which is ENCHANT. A name that is not listed does no more than play the sound.
  constexpr std::array kNodes{"Node - Strengthen", "Node - Forging", "Node - Enchant", "Node - StarUp"};
  MenuSoundManager::PlaySound("SELECT2");
  const auto found = std::ranges::find(kNodes, node->name);
  if (found != kNodes.end()) OnSelect_Strengthen(static_cast<STRENGTHEN_TYPE>(found - kNodes.begin()));
}

void StrengthenOptionMenuUI::OnSelect_Strengthen(STRENGTHEN_TYPE type) {
  // StrengthenDirector::Open reads the id back as a STRENGTHEN_TYPE.
  dispatchEvent(Event::STRENGTHEN_UI_MAIN_SHOW, {.id = static_cast<int>(type)});
  HideMenu();
  MenuSoundManager::PlaySound("CLICK_PAGE");
}
