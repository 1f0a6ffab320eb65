// What the board game asks or tells: which road, whether to step over to an island, what has happened, and that a lap
// is done. Whoever doesn't answer within five seconds lets the board decide.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UITexture.h"
#include "game/app/GameEventManager.h"
#include "game/data/records/journeys.h"

class RichGameEventManager : public Component {
  COMPONENT(RichGameEventManager, Component)
  FIELD(Ref<UITexture>, m_textureEvent);
  FIELD(Ref<UILabel>, m_lbTitle);
  FIELD(Ref<SceneObject>, m_NodeSelect);  // the three bodies
  FIELD(Ref<SceneObject>, m_NodeDirect);
  FIELD(Ref<SceneObject>, m_NodeReward);
  FIELD(Ref<UILabel>, m_lbLeftBtn);
  FIELD(Ref<UILabel>, m_lbRightBtn);
  FIELD(Ref<UILabel>, m_lbSelectContent);
  FIELD(Ref<UILabel>, m_lbSelectTime);
  FIELD(Ref<UILabel>, m_lbDirectContent);
  FIELD(Ref<UILabel>, m_lbDirectTime);
  FIELD(Ref<UILabel>, m_lbRewardContent);
  FIELD(Ref<UILabel>, m_lbRewardTime);
  FIELD(Ref<UITexture>, m_RewardIcon);
  FIELD(Ref<UILabel>, m_lbRewardCount);

  enum class EventType { TYPE_NORMAL, TYPE_BYROAD, TYPE_TELEPORT, TYPE_END };
  EventType eventType() const { return m_EventType; }
  const Row<t_rich_event_data>& event() const { return m_QueueRichEvent; }  // that it tells or told of
  void StopCountdown() { m_isStartCountdown = false; }

 private:
  void Awake() override;
  void Start() override { object().SetActive(false); }
  void Update() override;
  void ShowRichSelectEvent(GameEvent& event);
  void ShowRichDirectEvent(GameEvent& event);
  void ShowRichRewardEvent(GameEvent& event);
  void Show(EventType type, const std::string& title, const std::string& picture);
  void RefreshRewardIcon(int package_id);

  EventType m_EventType = EventType::TYPE_NORMAL;
  Row<t_rich_event_data> m_QueueRichEvent;
  Ref<UILabel> m_lbTime;  // of the body that is shown
  float m_Time = 0;
  int m_TimeToSec = 0;
  bool m_isStartCountdown = false;
};
