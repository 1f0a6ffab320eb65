/*
 * Fills one first-clear reward widget. The reward_type field decides between a plain amount and
 * hero pieces; for pieces, the item's string_tag serves both to look up the hero and to name the
 * icon, and the progress comes from the account's data instead of the reward row.
 */
#include "game/campaign/FirstClearRewardUnit.h"

#include "engine/scenes/SceneCompletion.h"
#include "game/app/Number.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/LanguageStringTable.h"

REGISTER(FirstClearRewardUnit)
SPARE_WIDGETS(FirstClearRewardUnit);

static std::string Bold(const std::string& text) { return "[b]" + text + "[/b]"; }

void FirstClearRewardUnit::Refresh(const Row<t_stage_first_clear_reward>& reward) {
  if (!reward) return;
  if (reward_type == FirstClearRewardType::RewardPieces) {
    Refresh_Pieces(*reward);
  } else if (reward_type == FirstClearRewardType::RewardResource && labelRewardAmount) {
    labelRewardAmount->SetText(Bold(Number(reward->reward_amount1)));
  }
}

void FirstClearRewardUnit::Refresh_Pieces(const t_stage_first_clear_reward& reward) {
  // The second reward is read as an item only when its type is 0; otherwise, or without a
  // definition, the widget keeps what it showed.
  const auto pieces = reward.reward_type2 == 0 ? GameDataSystem::GetItemDef(reward.reward_item_id2) : nullptr;
  if (!pieces) return;
  SetRewardTips(*pieces);
  SetProgressBar();
  labelRewardTitle->SetText(Bold(reward.reward_title));
  textureRewardTitle->Load(reward.reward_title_icon);
  textureRewardIcon->Load(pieces->string_tag + "_bk");
}

// For the whole ticket, or for the next star of who is here already.
void FirstClearRewardUnit::SetRewardTips(const t_item_data& corner) {
  const auto own = GameDataSystem::GetCharByCid(corner.string_tag);
  const auto star = own ? GameDataSystem::GetNextStar(*own) : nullptr;
  // Without the hero the item's int_tag is the price; with him it is the next star's pieces, or 0
  // when no star is left.
  const int needed = !own ? corner.int_tag : star ? star->pieces : 0;
  labelRewardTips->SetText(LanguageStringTable::GetText("STAGE_FIRST_CLEAR_REWARD_05_TEXT", Number(needed)));
}

void FirstClearRewardUnit::SetProgressBar() {
  int now = 0, total = 0;
  GameDataSystem::GetFirstClearPieceAmount(now, total);
  // Keeps the division below from a total of zero, which then reads 0 / 1. Normally 15 of 60 sets
  // the bar to 0.25.
  total = std::max(total, 1);
  labelBarNumber->SetText(Number(now) + " / " + Number(total));
  sliderBarValue->SetValue(static_cast<float>(now) / static_cast<float>(total));
}
