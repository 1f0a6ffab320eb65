/*
 * Puts the chosen picture onto the loading screen, or hides its texture if there is none, and soon
 * after the start sends word down from the root.
 */
#include "game/battle/stage/StageLoadingHint.h"

#include "engine/ui/UITexture.h"
#include "game/assets/CachedTextureLoader.h"

REGISTER(StageLoadingHint)

void StageLoadingHint::Awake() {
  const auto& picture = CachedTextureLoader::GetLoadingBg();
  m_uiLoadingBg->object().SetActive(picture != nullptr);
  if (picture) m_uiLoadingBg->SetTexture(picture);
}

void StageLoadingHint::Start() { CallLater(0.01f, &StageLoadingHint::TellRoot); }
void StageLoadingHint::TellRoot() { object().root()->SendDown("LoadingHintIsReady"); }
