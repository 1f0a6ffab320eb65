/*
 * Fills a reward row with the number of friends it takes and with the reward itself. Refresh keeps
 * the record in RewardData, which OnPress_Reward reads for the hint window.
 */
#include "game/activities/FbInviteRewardListInterface.h"

#include "engine/ui/UIButton.h"
#include "game/app/GameEventManager.h"
#include "game/cards/GameEventDef_cards.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_activities.h"
#include "game/data/LanguageStringTable.h"

REGISTER(FbInviteRewardListInterface)

void FbInviteRewardListInterface::Awake() {
  UIEventListener::Get(itemInfoUnit->object())->SetPress({this, &FbInviteRewardListInterface::OnPress_Reward});
}

void FbInviteRewardListInterface::Refresh(const Row<t_activity_reward_data>& reward) {
  RewardData = reward;
  std::string friends;  // how many; nothing when no condition says so
  for (const auto& condition : GameDataSystem::GetActivityCondition(reward->schedule_sn)) {
    // The condition must match in both type and order; the first match wins, and a condition of 5
    // gives "[00FF00]5[-]".
    if (condition->type_id == reward->type_id && condition->order == reward->c_order) {
      friends = "[00FF00]" + std::to_string(condition->condition) + "[-]";
      break;
    }
  }
  m_labelInfo->SetText(LanguageStringTable::GetText("UI_FB_INVITE_REWARD", friends));
  itemInfoUnit->Refresh(reward->_type, reward->_item_id, reward->_amount, "");
}

void FbInviteRewardListInterface::OnPress_Reward(Ref<SceneObject> obj, bool press) {
  // Letting go hides the hint, and so does a press before the first Refresh, when there is no
  // record yet.
  if (!press || !RewardData) return dispatchEvent(GameEventDef::HIDE_HINT_WINDOW);
  constexpr int kUntilRelease = 3;
  dispatchEvent(GameEventDef::SHOW_HINT_WINDOW, {.id = 999,
                                                 .gameObj = obj,
                                                 .iDataArray = std::vector{RewardData->_type, RewardData->_amount,
                                                                           RewardData->_item_id, kUntilRelease}});
}
