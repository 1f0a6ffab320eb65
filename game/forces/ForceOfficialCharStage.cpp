/*
 * Puts up to three figures on their places, hidden until somebody is named, and fades in only one
 * that has changed.
 */
#include "game/forces/ForceOfficialCharStage.h"

#include "engine/ui/UITweener.h"
#include "game/app/AppManager.h"

REGISTER(ForceOfficialCharStage)

void ForceOfficialCharStage::Awake() {
  for (const auto& place : m_CharPos) place->object().SetActive(false);
}

void ForceOfficialCharStage::SetupPreviewData(const std::string& cid, int place) {
  constexpr float kFade = 0.45f;
  const auto& figure = m_CharPos.at(place);
  // Read before SetActive below, which would make an empty place look occupied. The same cid again
  // keeps its figure without another fade.
  const bool same = figure->object().activeSelf() && figure->m_model == cid;
  figure->object().SetActive(!cid.empty());
  if (cid.empty() || same) return;
  figure->SetModel(cid);
  figure->SetAlpha(0);
  TweenAlpha::Begin(figure->object(), kFade, 1);
  AppManager::IncreaseMemoryCheckPoints();
}
