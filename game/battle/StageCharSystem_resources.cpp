// Reads what a fight shows and plays before it begins.
#include "game/app/GameGlobalMode.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/SoundManager.h"
#include "game/battle/AuraSystem.h"
#include "game/battle/CharData.h"
#include "game/battle/CharSound.h"
#include "game/battle/ParticleEffectSystem.h"
#include "game/battle/SpellSystem.h"
#include "game/battle/StageCharSystem.h"
#include "game/battle/stage/GameEventDef_stage.h"
#include "game/battle/stage/StageJsonManager.h"

// Gathers the particles and sounds of a fight, loads them and reports when they are there. The
// Prepare and Collect methods only name what is needed, from the defaults, the stage's layout and
// the characters' spells. StartLoadResources then counts both lists and loads the particles, whose
// completion starts the sounds, whose completion calls OnAllResourcesLoadDone. What should be in
// the count must therefore be named before loading starts. The done event and the fade-in each
// follow after a short delay.
void StageCharSystem::PrepareResources() {
  if (!m_bEnableCollectResourceFromChar) return;
  ParticleEffectSystem::PrepareDefaultParticles();
  ParticleEffectSystem::PrepareResources(AuraSystem::CollectDefaultParticleIds());
  if (const auto ids = AuraSystem::CollectDefaultSoundIds()) SoundManager::PrepareResources(*ids);
  const auto& layout = StageJsonManager::m_CurrentStage;
  // Without a layout the defaults above are still prepared.
  if (!layout) return;
  PrepareResourcesFromAuraIds(layout->m_aura_list);
  // Each area has a single aura, wrapped in a list of one so that the same method serves both
  // cases.
  for (const auto& area : layout->m_ta_params) PrepareResourcesFromAuraIds(std::vector{area->m_strAuraId});
}

void StageCharSystem::PrepareResourcesFromAuraIds(const List<std::string>& aura_ids) {
  if (aura_ids.empty()) return;
  ParticleEffectSystem::PrepareResources(SpellSystem::CollectParticleIdsFromAruaIds(*aura_ids));
  SoundManager::PrepareResources(*SpellSystem::CollectAuraSoundIdsFromAuraIds(*aura_ids));
}

void StageCharSystem::CollectResourcesFromCharacter(const Fighter& aChar, const Row<CharData>& char_data, bool always) {
  // With always set, a character is collected even when collecting is switched off for the stage.
  if (!always && !m_bEnableCollectResourceFromChar) return;
  const auto spells = CharDataTool::CollectAllSpellIds(*char_data, true);
  ParticleEffectSystem::PrepareResources(SpellSystem::CollectParticleIdsFromSpells(spells));
  SoundManager::PrepareResources(*SpellSystem::CollectSoundIdsFromSpells(spells));
  if (const auto sound = aChar->GetComponent<CharSound>()) SoundManager::PrepareResources(sound->GetAllSoundIds());
}

void StageCharSystem::StartLoadResources() {
  // A second call while loading runs does nothing; OnAllResourcesLoadDone clears the flag, and a
  // later load can start again.
  if (std::exchange(m_loading_resource_flag, true)) return;
  SoundManager::EnableDynamicLoad(true);
  ParticleEffectSystem::EnableDynamicLoad(true);
  // Taken before either load begins, so the number covers both stages of the loading.
  const int count = ParticleEffectSystem::GetLoadListCnt() + SoundManager::GetLoadListCnt();
  dispatchEvent(Event::LOADING_COUNTER_DATA_C, {.iData = count});
  ParticleEffectSystem::LoadResources({this, &StageCharSystem::LoadSounds});
}

void StageCharSystem::LoadSounds() { SoundManager::LoadResources({this, &StageCharSystem::OnAllResourcesLoadDone}); }

void StageCharSystem::OnAllResourcesLoadDone() {
  m_loading_resource_flag = false;
  if (GameGlobalVariables::m_bAssetBundleMode) InitTriggerAruas();
  // Comes before the team auras are cleared and before SaveToStaticData, which so runs after the
  // expedition's characters are set up.
  if (GameGlobalMode::IsExpeditionMode()) InitCharData_ExpeditionMode();
  m_TeamAuraDatas.clear();
  m_TeamAuraDatas_E.clear();
  Tutorial();
  SaveToStaticData();
  CallLater(0.1f, &StageCharSystem::DispatchStageResourceLoadDone);
}

void StageCharSystem::DispatchStageResourceLoadDone() { dispatchEvent(Event::STAGE_RESOURCES_LOAD_DONE); }

void StageCharSystem::OnStageResourcesLoadDone(GameEvent&) {
  CallLater(0.01f, &StageCharSystem::DispatchStartSceneFadeInEvent);
}
void StageCharSystem::DispatchStartSceneFadeInEvent() { dispatchEvent(Event::SCREEN_START_FADE_IN); }
