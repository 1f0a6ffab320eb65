/*
 * Counts a duel's seconds down on its label until the result arrives, with a pulse from ten
 * downwards.
 */
#include "game/battle/hud/PvpTimerUI.h"

#include "engine/ui/UILabel.h"
#include "engine/ui/UITweener.h"
#include "game/app/GameEventManager.h"
#include "game/battle/GameEventDef_duels.h"
#include "game/battle/StageCharSystem.h"

REGISTER(PvpTimerUI)

void PvpTimerUI::Awake() {
  Listen(this, Event::PVPB_RESULT, [this](GameEvent&) { m_bFinish = true; });
}

void PvpTimerUI::Update() {
  if (m_bFinish || !StageCharSystem::instance) return;
  const auto& fight = *StageCharSystem::instance;
  // Both times are cut to whole seconds first: 60 less 12.7 shows 48.
  const int left = static_cast<int>(fight.m_duels.GetPvpTimeMax()) - static_cast<int>(fight.m_duels.GetPvpTimer());
  const auto text = std::to_string(std::max(left, 0));
  const auto label = object().GetComponent<UILabel>();
  // Leaving here while the text is the same lets the pulse start once a second instead of each
  // frame.
  if (label->text() == text) return;
  label->SetText(text);
  if (left > 10) return;
  object().SetLocalScale(Vec3(1.3f));
  TweenScale::Begin(object(), 0.3f, Vec3(1));
}
