/*
 * Draws one step of an activity: title, price, rewards, progress and one of two buttons. Refresh
 * stores the data and looks up the rewards before the setters run, as they read both from the
 * members. Pressing a reward cell shows a hint, and letting go hides it.
 */
#include "game/activities/SAConditionInterface.h"

#include "engine/ui/UIButton.h"
#include "engine/ui/UITapArea.h"
#include "game/app/Number.h"
#include "game/app/UITools.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/LanguageStringTable.h"
#include "game/inventory/ItemHint.h"

REGISTER(SAConditionInterface)

void SAConditionInterface::Awake() {
  for (const auto& unit : m_ui_reward_list) {
    UIEventListener::Get(unit->object())->SetPress({this, &SAConditionInterface::OnPress_Reward});
  }
}

void SAConditionInterface::Refresh(const Row<UISAConditionData>& data) {
  m_now_ui_data = data;
  const auto& condition = *data->m_condition;
  // Rewards are keyed by schedule and step, joined with a dash. SetReward and OnPress_Reward
  // depend on this list.
  m_rewards = Lookup(GameDataSystem::m_activity_reward_data_dict, Join("-", condition.schedule_sn, condition.order));
  SetTitle();
  SetReward();
  SetConfirmState();
  const auto progress = UITools::GetComponentInChild<UILabel>(m_btnGoTo, "Label - Value");
  const auto done = Number(data->m_curr_value) + "/" + Number(data->m_condition_value);
  progress->SetText(data->m_ui_process_active ? done : "");
  progress->object().SetLocalPosition({0, data->m_type->goto_ui > 0 ? 29 : 0, 0});  // above the button, if there is one
  const bool active = data->m_ui_confirm_btn_active;
  // Exactly one of the two buttons is visible, though SetConfirmState prepares both.
  m_btnReceive->SetActive(active);
  m_btnGoTo->SetActive(!active);
}

// The price follows the words.
void SAConditionInterface::SetTitle() {
  m_labelTitle->SetText(m_now_ui_data->m_title_text);
  m_nodeCost->SetActive(m_now_ui_data->m_ui_cost_active);
  // The text must be set first, as its width decides the place: a title at x 10 that is 120 wide
  // puts the price at 130.
  m_nodeCost->SetLocalPosition(m_labelTitle->object().localPosition() + Vec3(m_labelTitle->width(), 0, 0));
  UITools::GetComponentInChild<UILabel>(m_nodeCost, "Label - Value")->SetText(Number(m_now_ui_data->m_cost_value));
}

void SAConditionInterface::SetReward() {
  for (int i = 0; i < std::ssize(m_ui_reward_list); ++i) {
    const bool shown = i < static_cast<int>(m_rewards.size());
    // Cells without a reward are hidden, which also keeps OnPress_Reward from indexing past the
    // end of m_rewards.
    m_ui_reward_list[i]->object().SetActive(shown);
    if (shown) m_ui_reward_list[i]->Refresh(m_rewards[i]->_type, m_rewards[i]->_item_id, m_rewards[i]->_amount);
  }
}
void SAConditionInterface::OnPress_Reward(Ref<SceneObject> cell, bool pressed) {
  if (!pressed) return HideItemHint();
  // The cell's position in the list is also the index of its reward, so both lists must keep the
  // same order.
  const auto unit = std::ranges::find(m_ui_reward_list, cell, [](const auto& one) { return Ref(&one->object()); });
  const auto& reward = *m_rewards[unit - m_ui_reward_list.begin()];
  ShowItemHint(cell, reward._type, reward._item_id, reward._amount);
}

// What has been taken bears a stamp. A fund pays only those who have paid in.
void SAConditionInterface::SetConfirmState() {
  const auto& data = *m_now_ui_data;
  const bool taken = data.m_reward_confirm;
  const auto text = [&](const char* name, const char* id) {
    const auto label = UITools::GetComponentInChild<UILabel>(m_btnReceive, name);
    label->SetText(LanguageStringTable::GetText(id));
    return label;
  };
  const auto frame = UITools::GetComponentInChild<UISprite>(m_btnReceive, "Sprite - Frame");
  // Grey appears only for a fund that hasn't been bought; other activities keep their colour.
  frame->SetGrey(data.IsFund() && !data.confirm_buy());
  frame->SetAlpha(taken ? 0 : 1);
  // Label - text is the button's caption and Label - Text the stamp. The names differ only in one
  // capital, and exactly one of the two is visible.
  text("Label - text", data.m_ui_buy_tag ? "MARKETMENU_19_Button_Buy" : "MARKETMENU_23_Button_RECEIVE")
      ->SetAlpha(taken ? 0 : 1);
  UITools::GetComponentInChild<UISprite>(m_btnReceive, "Sprite - ConfirmMark")->SetAlpha(taken ? 1 : 0);
  text("Label - Text", data.m_ui_buy_tag ? "COMMON_TEXT_10_BOUGHT_STAMP" : "COMMON_TEXT_12_TAKE_OUT")
      ->SetAlpha(taken ? 1 : 0);
  // A step that has been taken no longer reacts to taps.
  m_btnReceive->GetComponent<UITapArea>()->SetEnabled(!taken);
  m_btnReceive->GetComponent<UIButton>()->m_deaf = data.m_ui_buy_tag ? 1 : 0;

  // Without a goto_ui the caption and frame are switched off and taps are ignored, so only the
  // progress text remains.
  const bool leads_on = data.m_type->goto_ui > 0;
  m_btnGoTo->GetComponent<UITapArea>()->SetEnabled(leads_on);
  for (const char* name : {"Label - text", "Sprite - Frame"}) {
    UITools::GetComponentInChild<UIWidget>(m_btnGoTo, name)->SetEnabled(leads_on);
  }
}
