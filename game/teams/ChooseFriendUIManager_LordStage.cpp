/*
 * Opens the helper screen in LORD_MODE when its event arrives, and asks for the fight by chapter
 * and stage alone; the rank is stored by Choose but not sent with the request.
 */
#include "game/teams/ChooseFriendUIManager_LordStage.h"

#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/teams/GameEventDef_teams.h"

REGISTER(ChooseFriendUIManager_LordStage)

void ChooseFriendUIManager_LordStage::Awake() {
  Listen(this, Event::LORD_STAGE_CHOOSE_FRIEND_UI_SHOW, &ChooseFriendUIManager_LordStage::OnShow);
  ChooseFriendUIManager::Awake();
}

bool ChooseFriendUIManager_LordStage::SendStart(const std::string& friend_guid, const std::string& hero_sn,
                                                const _OnResponseCallback& answer) {
  AppNetworkSystem::PlayChapterLordStart(m_NowChapter, m_NowStage, friend_guid, hero_sn, answer);
  return true;
}
