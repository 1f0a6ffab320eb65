/*
 * Fills one row of the newbie missions with its text, its rewards and the state of its button.
 * Refresh stores the mission and then runs the helpers, which read it from m_mission. The rewards
 * are kept after they are drawn, because a press on a cell looks them up again for its hint.
 */
#include "game/missions/RewardConditionUnit.h"

#include "engine/ui/UIButton.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/inventory/ItemHint.h"
#include "game/inventory/PackageCells.h"

REGISTER(RewardConditionUnit)

namespace {

using StringTable::GetStringByKey;
using StringUtility::StringFormat;

// How far the player is, or which chapter is meant.
std::string ConditionText(const t_newbie_mission_list& mission) {
  enum { kChapter = 1, kChallengeStage = 10, kArenaPlace = 12 };
  const int condition = mission.mission_condition;
  switch (mission.mission_type) {
    case kChapter: {
      const char* const kRanks[] = {"EASY", "NORMAL", "HARD"};
      // Only 1 to 3 may index kRanks: condition 2 takes place 1 and looks up
      // UI_ITEM_SOURCE_STAGE_HINT_NORMAL. Other values skip the lookup.
      const auto rank = condition >= 1 && condition <= 3
                            ? GetStringByKey(Join("", "UI_ITEM_SOURCE_STAGE_HINT_", kRanks[condition - 1]))
                            : "";
      return rank + GetStringByKey("UI_CHAPTER_CLEAR_TEXT", mission.mission_order);
    }
    case kChallengeStage:
      // Orders of this type are offset by 100, so 103 is shown as 3.
      return GetStringByKey("UI_STAGE_CLEAR_TEXT", mission.mission_order - 100, condition);
    case kArenaPlace:
      return Number(condition);
    default:
      // A taken mission shows its goal on both sides, such as "5 / 5", whatever the current value
      // says.
      return Join(" / ", mission.m_already_got_rewards ? condition : mission.m_current_achieve_value, condition);
  }
}

}  // namespace

void RewardConditionUnit::Awake() {
  for (const auto& unit : objRewardUnit) {
    UIEventListener::Get(unit->object())->SetPress({this, &RewardConditionUnit::OnPress_ShowHintInfo});
  }
}

void RewardConditionUnit::Refresh(const Row<t_newbie_mission_list>& mission, bool unlocked, bool ended) {
  // Has to come first, as both helpers below work on m_mission.
  m_mission = mission;
  labelCondition->SetText(StringFormat(mission->mission_description, ConditionText(*mission)));
  SetRewardPackageInfo();
  SetButtonState(unlocked, ended);
}

void RewardConditionUnit::SetRewardPackageInfo() {
  m_rewards = Lookup(GameDataSystem::m_package_reward_dict, m_mission->reward_package_id);
  ShowPackage(objRewardUnit, m_rewards);
}
void RewardConditionUnit::OnPress_ShowHintInfo(Ref<SceneObject> cell, bool pressed) {
  // The handler is called for press and release alike; release takes the hint away.
  if (!pressed) return HideItemHint();
  // The cell's place in objRewardUnit is used as the place in m_rewards, so both must keep the
  // same order.
  const auto unit = std::ranges::find(objRewardUnit, cell, [](const auto& one) { return Ref(&one->object()); });
  const auto& reward = *m_rewards[unit - objRewardUnit.begin()];
  ShowItemHint(cell, reward._type, reward._item_id, reward._amount);
}

void RewardConditionUnit::SetButtonState(bool unlocked, bool ended) {
  const bool taken = m_mission->m_already_got_rewards, reached = m_mission->m_condition_flag;
  // Missed means that the day was open and time ran out before the goal was reached. A reached
  // mission doesn't count, so after the end its button stays and the reward can still be taken.
  const bool missed = unlocked && ended && !taken && !reached;
  // A missed mission shares the lock with a day that isn't open; the labels tell them apart,
  // labelLock for the closed day and labelEnd for the missed one.
  nodeLock->SetActive(!unlocked || missed);
  labelLock->object().SetActive(!unlocked);
  labelEnd->object().SetActive(unlocked && (taken || reached || ended));
  btnGoTo->SetActive(unlocked && !taken && !missed);
  spirteGotReward->object().SetActive(unlocked && taken);
  spriteFrame->SetSprite(reached ? "btn_blackframe01" : "btn_noframe04");
  labelText->SetText(
      LanguageStringTable::GetText(reached ? "NEWBIEMISSION_10_RECEIEVE_TEXT" : "NEWBIEMISSION_09_UI_GOTO_TEXT"));
}
