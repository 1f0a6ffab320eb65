// A cart that goes its way without a fight to look at: a minute, and it has arrived.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/app/GameEventManager.h"
#include "game/net/WWWResponse.h"

class FakeEscortGuard : public Component {
  COMPONENT(FakeEscortGuard, Component)
  FIELD(Ref<UIWidget>, m_labelTitle);  // its own words, written again and again
  FIELD(Ref<UILabel>, m_labelTimer);
  FIELD(Ref<SceneObject>, m_panelResult);
  FIELD(Ref<UILabel>, m_labelMoney);
  FIELD(Ref<UILabel>, m_labelHeroExp);
  FIELD(Ref<UILabel>, m_labelEscortPoint);

  OPERATION(OnClickEndFakeResult);

 private:
  void Awake() override;
  void OnFakeEscortGuardStart();
  Routine Travel();
  void Response_End(const Row<WWWResponse>&, int code, const std::string&);
  std::string m_strTempTitle;
};
