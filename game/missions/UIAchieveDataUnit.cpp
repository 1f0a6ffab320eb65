/*
 * Fills one row for a step of an achievement: picture, text, progress or button, and a line of
 * rewards laid out from left to right. Refresh keeps the step and the callback; drawing and
 * claiming both read the step from there, so it has to come before a click. A claim notes the
 * team's level and sends the request. When that succeeds, the rewards are shown, the old level
 * goes to ShowTeamGrowth, and the callback lets the owner refresh.
 */
#include "game/missions/UIAchieveDataUnit.h"

#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/app/UITools.h"
#include "game/cards/Thing.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_missions.h"
#include "game/data/GameDataSystem_shops.h"
#include "game/missions/TeamGrowth.h"
#include "game/net/AppNetworkSystem_progress.h"
#include "game/rewards/RewardUIManager.h"

REGISTER(UIAchieveDataUnit)

void UIAchieveDataUnit::Refresh(const Row<t_achievement_list>& step, const Callback<>& taken) {
  m_step = step;
  m_refresh_callback = taken;
  SetAchieveInfo();
  SetAwardData();
}

void UIAchieveDataUnit::SetAchieveInfo() {
  const auto& step = *m_step;
  constexpr int kLastOfStages = 4, kOfHero = 14;
  auto text = step.achieve_description;
  // In this group achieve_value is the id of a hero, whose name in brackets replaces the {}. An
  // unknown hero leaves nothing in its place.
  if (step.achieve_group == kOfHero) {
    const auto hero = GameDataSystem::GetCharacterDef(std::to_string(step.achieve_value));
    StringUtility::Replace(text, "{}", hero ? "[" + hero->c_name + "]" : "");
  }
  m_achieve_tex->Load(step.achieve_icon);
  m_RewardNameLabel->SetText(text);
  const bool reached = step.m_condition_flag;
  m_mission_bg->SetSprite(reached ? "quest_pad_take" : "quest_pad_nor");
  m_GetButton->SetActive(reached);
  // The progress gives way to the button: a step shows one or the other.
  for (const auto& label : {m_ConditionNumLabel, m_ConditionTotalLabel}) label->object().SetActive(!reached);
  m_ConditionNumLabel->SetText(Number(step.m_current_achieve_value) + "/");
  // Groups up to 4 show a total of 1, whatever their achieve_condition is; a step of group 5 with
  // a condition of 30 shows 30.
  m_ConditionTotalLabel->SetText(Number(step.achieve_group <= kLastOfStages ? 1 : step.achieve_condition));
}

// ---- Rewards stand side by side, as wide as they are

void UIAchieveDataUnit::SetAwardData() {
  const auto rewards = GameDataSystem::GetAchievementRewardsData(m_step->achieve_group, m_step->achieve_order,
                                                                 m_step->achieve_condition, m_step->achieve_value);
  float x = 0;
  // Places without a reward are hidden, and rewards beyond the last place are not drawn.
  for (int i = 0; i < std::ssize(m_GetRewardsObj); ++i) {
    const auto& place = m_GetRewardsObj[i];
    const bool shown = i < static_cast<int>(rewards.size());
    place->SetActive(shown);
    if (!shown) continue;
    // Has to come before the measuring below, since it decides which parts are active and what
    // they contain.
    SetupReward(place, *rewards[i]);
    const auto at = place->localPosition();
    place->SetLocalPosition({x, at.y, at.z});
    constexpr float kGap = 50;
    for (const char* name : {"UISprite - MoneyIcon", "Texture - CharIcon", "Label - AwardName"}) {
      // Hidden parts take no room. A picture 60 wide and a name 100 wide put the next reward 60 +
      // 100 + 50 = 210 further on.
      const auto part = UITools::GetComponentInChild<UIWidget>(place, name);
      if (part->object().activeSelf()) x += part->width();
    }
    // Beside a thing the amount shares its left edge with the name, which is already counted.
    // Currency has no name, so there the amount counts.
    if (rewards[i]->reward_type != 0) x += UITools::GetComponentInChild<UILabel>(place, "UILabel - ItemCost")->width();
    x += kGap;
  }
  // Money stands as low as the number of things beside it. Without any it belongs in the middle.
  const auto line = m_GetRewardsObj[0]->parent();
  // True for an empty list as well, so a step without rewards gets 17.
  const bool only_money = std::ranges::all_of(rewards, [](const auto& reward) { return reward->reward_type != 0; });
  line->SetLocalPosition({line->localPosition().x, only_money ? 17 : 8, 0});
}

void UIAchieveDataUnit::SetupReward(const Ref<SceneObject>& place, const t_achievement_rewards& reward) {
  const bool currency = reward.reward_type != 0;
  const auto money = UITools::GetComponentInChild<UISprite>(place, "UISprite - MoneyIcon");
  const auto icon = UITools::GetComponentInChild<UITexture>(place, "Texture - CharIcon");
  const auto name = UITools::GetComponentInChild<UILabel>(place, "Label - AwardName");
  const auto count = UITools::GetComponentInChild<UILabel>(place, "UILabel - ItemCost");
  money->object().SetActive(currency);
  icon->object().SetActive(!currency);
  name->object().SetActive(!currency);
  // A reward that is no currency and has item id 0 is a hero, told by reward_cid.
  const int type = reward.reward_item_id == 0 ? MARKET_COST_TYPE::CHARACTER : MARKET_COST_TYPE::OTHER;
  const auto thing = currency ? Thing() : ThingOf(type, reward.reward_item_id, reward.reward_cid);
  place->FindChild("Sprite - Piece")->SetActive(!thing.corner.empty());
  if (currency) {
    money->SetSprite(GameDataSystem::GetMarketCostTypeName(reward.reward_type));
  } else {
    icon->Load(thing.picture);
    name->SetText(thing.name);
  }
  count->SetText((currency ? "" : "x ") + Number(reward.reward_amount));
  // Both texts start 5 past the picture that is active: one 64 wide puts them at 69.
  const float right = (currency ? money->width() : icon->width()) + 5;
  name->object().SetLocalPosition({right, 20, 0});
  count->object().SetLocalPosition({right, -20, 0});
}

// ---- Taking them

void UIAchieveDataUnit::OnClickGetReward() {
  MenuSoundManager::PlaySound("SELECT2");
  // Has to be noted before the request, as the old level can't be had afterwards.
  m_temp_team_level = GameDataSystem::team_level();
  AppNetworkSystem::ConfirmGetRewardFromAchieve(m_step->achieve_group, m_step->achieve_order, m_step->achieve_condition,
                                                m_step->achieve_value,
                                                {this, &UIAchieveDataUnit::ConfirmGetRewardCallback});
}
void UIAchieveDataUnit::ConfirmGetRewardCallback(const Row<WWWResponse>&, int code, const std::string&) {
  // After a failure the row and its button stay as they are.
  if (code < 0) return;
  RewardUIManager::Show(RewardUIManager::WINDOW, true);
  ShowTeamGrowth(*this, m_temp_team_level);
  m_refresh_callback();
}
