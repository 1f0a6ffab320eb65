// A button for a reward that comes with time: it counts down until the reward can be taken.
#pragma once

#include "engine/ui/UILabel.h"
#include "engine/ui/UISprite.h"
#include "game/app/AppTime.h"
#include "game/data/records/activities.h"

class StateCountUnit;

class OnlineRewardUnit : public Component {
  COMPONENT(OnlineRewardUnit, Component)
  FIELD(Ref<SceneObject>, node);
  FIELD(Ref<UISprite>, spriteIcon);
  FIELD(Ref<UILabel>, labelDes);
  FIELD(Ref<UILabel>, labelTime);
  FIELD(Ref<StateCountUnit>, m_badge);

  enum class STATE { NONE, COUNTER, WAIT_OPEN, CAN_RECEIVE, CANT_RECEIVE };
  static constexpr int kFirstGift = 0;  // the type that waits for the player's first gold, and not for time

  void Refresh(int type, const t_online_reward_schedule& schedule, const Row<t_account_online_reward_data>& account);
  STATE state() const { return m_curr_state; }
  const t_online_reward_def& reward() const { return *m_curr_reward_def; }  // the next one
  bool IsFirstGift() const { return m_curr_reward_def && m_curr_reward_def->type == kFirstGift; }
  const std::string& remainingTime() const { return m_curr_counter_time; }

 private:
  void Update() override;
  void CountDown();  // once a second
  STATE StateAfter(const std::string& last_received_date);
  STATE StateOfFirstGift() const;
  void SetState(STATE state);

  STATE m_curr_state = STATE::NONE;
  Row<t_online_reward_def> m_curr_reward_def;
  DateTime m_recive_date{};
  std::string m_curr_counter_time;
  double m_lastRefreshTime = 0;
};
