/*
 * Keeps each dot's visibility in step with a count, which reaches it by id through the manager's
 * register or by a group event. A unit enters the register in Awake, starts to listen in Start and
 * gives up both in OnDestroy. The register holds one unit for an id, so a later one takes the
 * place of an earlier.
 */
#include "game/cards/UIRedBall.h"

#include "game/app/UITools.h"
#include "game/cards/GameEventDef_cards.h"
#include "game/tutorial/TeachingManager.h"

REGISTER(StateCountUnit)
REGISTER(UIRedBallManager)

void StateCountUnit::Awake() {
  if (!labelText) labelText = UITools::GetComponentInChild<UILabel>(&object(), "Label - Count");
  if (!spriteFrame) spriteFrame = UITools::GetComponentInChild<UISprite>(&object(), "Sprite - Frame");
  Show(m_iCount);
  SettingRedBall();
}

void StateCountUnit::Start() {
  if (RedBallEventGroup == UIRedBallDef::UNDEFINED) return;
  Listen(this, GameEventDef::SET_REDBALL_COUNT_BY_EVENT, &StateCountUnit::OnGroupCount);
}

void StateCountUnit::OnDestroy() {
  // Comes before the return, as a unit can be registered without having a group.
  UIRedBallManager::Forget(*this);
  if (RedBallEventGroup == UIRedBallDef::UNDEFINED) return;
  GameEventManager::removeEventListener(GameEventDef::SET_REDBALL_COUNT_BY_EVENT,
                                        {this, &StateCountUnit::OnGroupCount});
}

void StateCountUnit::SettingRedBall() {
  if (SetRedBallEnum != UIRedBallDef::UNDEFINED) UIRedBallManager::RegisterNewRedBall(this, SetRedBallEnum);
}

void StateCountUnit::OnGroupCount(GameEvent& evt) {
  if (evt.id == static_cast<int>(RedBallEventGroup)) SetCount(evt.iData);
}

void StateCountUnit::SetCount(int count) {
  if (count == m_iCount && count == IsPlaying()) return;
  m_iCount = std::max(count, 0);
  Show(m_iCount);
}

void StateCountUnit::Show(int count) {
  if (count == 0) {
    if (labelText) labelText->SetText("0");
    if (labelText) labelText->SetAlpha(0);
    if (spriteFrame) spriteFrame->SetAlpha(0);
  }
  if (!animRedBall) return;
  // The clip is stopped before its object goes inactive, and played only once the object is
  // active.
  if (count == 0) animRedBall->Stop();
  animRedBall->object().SetActive(count > 0);
  if (count > 0) animRedBall->Play();
}

void UIRedBallManager::Forget(const StateCountUnit& unit) {
  // Entries that refer to no unit go too.
  std::erase_if(m_RedBallDic, [&](const auto& entry) { return !entry.second || entry.second.get() == &unit; });
}

void UIRedBallManager::SetRedBallCount(UIRedBallDef id, int count) {
  const auto unit = Lookup(m_RedBallDic, id);
  // In a tutorial the unit stores 0, so the dot stays off afterwards until a count is set again.
  if (unit) unit->SetCount(TeachingManager::IsTutorialRunning() ? 0 : count);
}
