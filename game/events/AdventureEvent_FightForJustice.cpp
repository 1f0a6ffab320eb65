/*
 * Lets the player take up a fight or turn it down. Requests from either button are guarded by
 * Used, which blocks a second press until a failure clears it. A successful start prepares the
 * stage, sets the game mode and only then asks for the stage to be loaded.
 */
#include "game/events/AdventureEvent_FightForJustice.h"

#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameModeManager.h"
#include "game/net/operations/fights.h"
#include "game/teams/TeamLeader.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(AdventureEvent_FightForJustice)

void AdventureEvent_FightForJustice::SettingButtons() {
  SetButtons("ADVENTURE_UI_10_FIGHT", listed() ? "ADVENTURE_UI_12_FIGHT_NO" : "ADVENTURE_UI_11_FIGHT_LATER");
}

void AdventureEvent_FightForJustice::blueBtnFunc() {
  // Comes before Used is set, so that a press without a leader doesn't lock the button.
  if (!HasLeader()) return;
  const auto data = ref_AdventureData;
  if (std::exchange(data->Used, true)) return;
  manager->StopWaiting();
  AppNetworkSystem::PlayAdvStageStart(
      data->sn, 1, {this, [this, data](const Row<WWWResponse>& response, int code, const std::string&) {
                      ClickFightCallback(data, response, code);
                    }});
}

void AdventureEvent_FightForJustice::brownBtnFunc() {
  if (listed()) {
    if (!std::exchange(ref_AdventureData->Used, true)) Refuse();
    return;
  }
  manager->StopWaiting();
  Drop(ref_AdventureData);
}

// Nobody else helps out there.
void AdventureEvent_FightForJustice::ClickFightCallback(const Row<AdventureData>& data,
                                                        const Row<WWWResponse>& response, int code) {
  if (code < 0) {
    data->Used = false;
    // Drops the encounter for one code only. After other failures it stays and can be tried again.
    IsGone(data, code);
    return;
  }
  const auto& stage = static_cast<const PlayAdvStageStartHandler::Response&>(*response);
  if (!AppNetworkSystem::PrepareStage(stage.chapter_id, stage.stage_id, stage.rank_id)) {
    data->Used = false;
    return;
  }
  // Cleared so that a friend picked for an earlier fight isn't carried into this one.
  GameDataSystem::own::m_last_selected_friend = nullptr;
  GameModeManager::SetupGameMode(stage.chapter_id, stage.stage_id, stage.rank_id, GameMode::ADV_MODE, 1);
  dispatchEvent(Event::READY_TO_LOAD_STAGE,
                {.iDataArray = std::vector{stage.chapter_id, stage.stage_id, stage.rank_id}});
}
