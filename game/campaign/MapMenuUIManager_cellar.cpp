// The cellar: doors behind which a boss waits for the whole force, and chests that the force has earned.
#include "engine/formats/Text.h"
#include "engine/ui/UITapArea.h"
#include "engine/world/Animation.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/MessageBox.h"
#include "game/app/StringUtility.h"
#include "game/battle/stage/AppNetworkSystem_fights.h"
#include "game/battle/stage/StageJsonManager.h"
#include "game/campaign/MapMenuUIManager.h"
#include "game/data/GameDataSystem_forces.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/GameDataSystem_social.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameModeManager.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/data/records/TeachingDef.h"
#include "game/data/records/shops.h"
#include "game/net/AppNetworkSystem_force_war.h"
#include "game/net/operations/fights.h"
#include "game/rewards/RewardUIManager.h"
#include "game/teams/TeamLeader.h"
#include "game/ui/GameEventDef_ui.h"

namespace {

constexpr int kCellar = 700;  // its chapter

bool IsBroken(int chapter, int stage, int rank) {
  // Keys look like "700-3-1". A stage without an entry counts as unbroken.
  const auto progress = Lookup(GameDataSystem::m_force_stage_progress_dict, Join("-", chapter, stage, rank));
  return progress && progress->win == 1;
}
// The first door, and each behind one that is broken.
bool IsOpen(int stage) {
  if (!GameDataSystem::GetStageData(kCellar, stage, 1)) return false;
  // Stage 1 is open because the tables have no stage 0 before it. Stage 4 needs a win in
  // "700-3-1".
  return !GameDataSystem::GetStageData(kCellar, stage - 1, 1) || IsBroken(kCellar, stage - 1, 1);
}

Row<t_force_treasure_data> TreasureOf(const SceneObject& box) {  // "m_DungeonTreasure-3-7" holds treasure 7
  const auto parts = Split(box.name, "-");
  // A name with fewer than two dashes holds no treasure and gives null, which the callers have to
  // expect.
  return parts.size() > 2 ? Lookup(GameDataSystem::m_force_treasure_data_dict, std::string(parts[2])) : nullptr;
}
bool IsEarned(const Row<t_force_treasure_data>& it) {
  // The condition names its own chapter, stage and rank, so a chest isn't tied to the door it
  // stands next to.
  return it && IsBroken(it->condition_chapter_id, it->condition_stage_id, it->condition_rank_id);
}

void TellWhatOpensIt(const Row<t_stage_data>& stage) {
  if (!stage) return;
  const auto text = StringTable::GetStringByKey("CHAPTER_DUNGEON_UNLOCK_CONDITION");
  ShowMessageBox(StringUtility::StringFormat(text, Join(" ", stage->stage_name, stage->stage_id)));
}

}  // namespace

// The others of the force fight there, too.
void MapMenuUIManager::AskForProgress() {
  const auto& force = GameDataSystem::m_account_force;
  // Without a force there is nothing to ask for, and the doors stay as they were last drawn.
  if (!force || force->force_id < 1) return;
  const auto answered = [this](const Row<WWWResponse>&, int code, const std::string&) {
    // The answer's row isn't used: the doors are drawn from the progress dictionary. After a
    // failure the old picture stays.
    if (code >= 0) RefreshForceData();
  };
  AppNetworkSystem::GetForceStageProgress(force->force_id, {this, answered});
}

void MapMenuUIManager::RefreshForceData() {
  for (int i = 0; i < std::ssize(m_objDungeonMapTown); ++i) {
    // Doors count from 0 and stages from 1, so the first door in the array is stage 1.
    const bool open = IsOpen(i + 1);
    const auto& door = m_objDungeonMapTown[i];
    door->RefreshDetail(GameDataSystem::GetStageData(kCellar, i + 1, 1), open);
    // The handler is chosen by its name, and drawing again replaces it. A door that has opened
    // since thus leads into the fight without the menu being reopened.
    door->object().GetComponent<UIButton>()->SetClick(&object(),
                                                      open ? "OnClick_EnterForceFight" : "OnClick_DungeonLock");
  }
  // Chests are found by their Animation. Whatever carries one under this anchor must also have a
  // child "box" with a sprite, and a UITapArea of its own.
  for (const auto& animation : DungeonTownAnchor->GetComponentsInChildren<Animation>()) {
    auto& box = animation->object();
    const auto treasure = TreasureOf(box);
    const bool taken = treasure && std::ranges::any_of(GameDataSystem::m_my_treasure_record, [&](const auto& record) {
                         return record->treasure_id == treasure->treasure_id;
                       });
    // A chest that has been emptied still meets its condition, so taken has to be ruled out first
    // or it would go on moving.
    const bool earned = !taken && IsEarned(treasure);
    const auto sprite = box.FindChild("box")->GetComponent<UISprite>();
    sprite->SetSprite(taken ? "Cbox_open" : "Cbox_close");
    // Three looks come out of this: open and bright when taken, closed, bright and moving when
    // earned, closed and grey otherwise.
    sprite->SetColour(taken || earned ? Colour(1) : Colour(0.6f, 0.6f, 0.6f, 1));
    // Unearned chests can still be tapped, because the tap tells what opens them.
    box.GetComponent<UITapArea>()->SetEnabled(!taken);
    if (earned) {
      animation->Play();
    } else {
      animation->Stop();
    }
  }
}

void MapMenuUIManager::OnClick_EnterForceFight(Ref<MapForceIconUnit> door) {
  MenuSoundManager::PlaySound("OPEN");
  const auto& force = GameDataSystem::m_account_force;
  if (!force || force->force_id == 0) {
    const int level = GameDataSystem::LevelOf(TeachingDef::FORCE_JOIN);
    return ShowMessageBox(LanguageStringTable::GetText("UI_CELLAR_NEEDS_FORCE", level));
  }
  // The place in the array gives the stage, so the doors must be set in the order of the stages. A
  // door that isn't in the array would count as one past the last.
  const auto place = std::ranges::find(m_objDungeonMapTown, door) - m_objDungeonMapTown.begin();
  m_DungeonData->object().SetActive(true);
  m_DungeonData->RefreshDetail(kCellar, static_cast<int>(place) + 1);
  // The team window is shared with the lords, and its button calls whatever m_enter holds.
  // GetLordTexCallBack sets it for them.
  m_enter = &MapMenuUIManager::OnClick_EnterDungoenFighting;
}

void MapMenuUIManager::OnClick_DungeonLock(Ref<MapForceIconUnit> door) {
  MenuSoundManager::PlaySound("OPEN");
  const auto place = std::ranges::find(m_objDungeonMapTown, door) - m_objDungeonMapTown.begin();
  // The fourth door asks for "700-4-1".
  TellWhatOpensIt(GameDataSystem::CheckUnlockStage(Join("-", kCellar, place + 1, 1)));
}

void MapMenuUIManager::ReadyPlayForceStage() {
  MenuSoundManager::PlaySound("UI_UB_start");
  // When the count can't be set, the player is offered more plays and the window closes. Agreeing
  // sets the count again but doesn't lead on to the team.
  if (!m_DungeonData->SetPlayCount()) {
    dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = static_cast<int>(VIP_TYPE::FORCE_STAGE_PLAY_POINTS),
                                            .btn_yes_callback = {this, [this] { m_DungeonData->SetPlayCount(); }}});
    m_DungeonData->object().SetActive(false);
    return;
  }
  if (const auto stage = GameDataSystem::GetStageData(m_DungeonData->now_Chapter, m_DungeonData->now_Stage, 1)) {
    ShowTeam(stage);
  }
}

void MapMenuUIManager::OnClick_EnterDungoenFighting() {
  MenuSoundManager::PlaySound("UI_OPEN");
  // The team window stays open, so that the player can still put a leader in.
  if (!HasLeader()) return;
  const int chapter = m_DungeonData->now_Chapter, stage = m_DungeonData->now_Stage;
  // No friend is chosen on this way, so one picked earlier must not stay selected.
  GameDataSystem::own::m_last_selected_friend = nullptr;
  m_nodeTeamWindow->SetActive(false);
  // Offline there is nobody to ask. Code 0 passes the check in the callback, which doesn't look at
  // the response.
  if (GameGlobalVariables::m_bOfflineMode) return OnResponse_PlayDungoen(nullptr, 0, "");
  AppNetworkSystem::PlayForceStageStart(chapter, stage, 1, {this, &MapMenuUIManager::OnResponse_PlayDungoen});
  // Starts without waiting for the server's answer, so the stage's blocks load in the meantime.
  StageJsonManager::PreLoadStageBlocksJson(chapter, stage, 1, {});
}

void MapMenuUIManager::OnResponse_PlayDungoen(const Row<WWWResponse>&, int err_code, const std::string&) {
  if (err_code < 0) return;
  // Read again from the window and not handed over by the request, so the window must still hold
  // the same stage when the answer comes.
  const int chapter = m_DungeonData->now_Chapter, stage = m_DungeonData->now_Stage;
  // The mode is set up before the event goes out, so that it is in place for whoever loads the
  // stage.
  GameModeManager::SetupGameMode(chapter, stage, 1, GameMode::FORCE_DUNGEON, 1);
  dispatchEvent(Event::READY_TO_LOAD_STAGE, {.iDataArray = std::vector{chapter, stage, 1}});
}

void MapMenuUIManager::OnClick_RecieveDungeonTreasure(Ref<SceneObject> box) {
  const auto treasure = TreasureOf(*box);
  if (!treasure) return;
  if (IsEarned(treasure)) {
    AppNetworkSystem::GetAccountDoungeonGift(treasure->treasure_id, {this, &MapMenuUIManager::Response_ReceiveGift});
  } else {
    TellWhatOpensIt(GameDataSystem::GetStageData(treasure->condition_chapter_id, treasure->condition_stage_id,
                                                 treasure->condition_rank_id));
  }
}

// The code is the package that was in the chest.
void MapMenuUIManager::Response_ReceiveGift(const Row<WWWResponse>&, int err_code, const std::string&) {
  // Since the code is the package's number, 0 is no success here, unlike in the other callbacks.
  if (err_code < 1) return;
  RewardUIManager::ShowGift(MARKET_COST_TYPE::PACKAGE, err_code);
  // Draws the chests again, so that one now on record as taken stands open and takes no more taps.
  RefreshForceData();
}
