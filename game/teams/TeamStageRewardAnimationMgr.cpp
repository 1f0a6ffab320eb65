/*
 * Plays the opening of reward boxes, from the cards that drop in to the sale of the boxes left
 * over. Show resets the boxes, deals the cards and starts DropCards. The first Press is free: it
 * prices the other boxes and runs Open; a later one goes through Buy, and OnBought runs Open once
 * the server agrees. What rises from a box is granted_, taken from the last answer, so the box
 * that is tapped doesn't decide what it holds.
 */
#include "game/teams/TeamStageRewardAnimationMgr.h"

#include "engine/core/Random.h"
#include "engine/ui/UITapArea.h"
#include "engine/ui/UITweener.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/UITools.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_journeys.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/net/AppNetworkSystem_team_stages.h"

REGISTER(TeamStageRewardAnimationMgr)

namespace {

// A reward in Coppers or the like shows nothing in the box.
Row<t_reward_item> Granted() {
  // Only the first item is taken. With no reward told or no item in it the result is null, and
  // Open then goes from the shake straight to the light.
  const auto& told = GameDataSystem::GetCurrentRewardInfo();
  return told && !told->m_reward_items.empty() ? told->m_reward_items[0] : nullptr;
}

}  // namespace

// ---- Cards drop into boxes

void TeamStageRewardAnimationMgr::HideRewardPanel() {
  // Routines stop first, since a waiting DropCards or Open would go on and switch parts on again.
  // The mask goes off here too, because a stopped Open can't do it any more.
  StopRoutines();
  for (const auto& part : {m_objBgPanel, m_objAnimationPanel, m_maskCollider}) part->SetActive(false);
}

void TeamStageRewardAnimationMgr::Show(Kind kind) {
  HideRewardPanel();
  kind_ = kind;
  granted_ = Granted();
  for (auto& box : m_boxes) {
    box.open = false;
    // Not for sale until OfferOthers gives it a turn and a price.
    box.reward_time = 0;
    box.box->SetSprite("Bbox_close");
    if (const auto shake = box.box->object().GetComponent<TweenRotation>()) shake->Stop();  // he left in the middle
    box.box->object().SetLocalAngles(Vec3(0));
    for (const auto& part : {box.chest, box.light, box.again, Ref(&box.item->object())}) part->SetActive(false);
  }
  for (const auto& part : {m_boxLight, m_nodeLightBall, m_lock_shop_hint}) part->SetActive(false);
  for (const auto& part : {m_nodeChest, m_objBgPanel, m_objAnimationPanel}) part->SetActive(true);
  DealCards();
  StartRoutine(DropCards());
}

// What can be had, in any order: nobody knows which box it drops into.
void TeamStageRewardAnimationMgr::DealCards() {
  const auto& dealt = kind_ == kExtra ? GameDataSystem::m_team_stage_now_ex_reward_data_list
                                      : GameDataSystem::m_team_stage_now_fight_reward_data_list;
  // A copy, because dealt prizes are erased from it and the list in GameDataSystem must stay
  // whole.
  std::vector prizes(dealt.begin(), dealt.end());
  for (int place = 0; place < std::ssize(m_boxes); ++place) {
    const auto& card = m_boxes[place].card;
    // After a fight the middle place has no card. When prizes run out, the places to the right
    // stay empty: two prizes among three boxes fill left and middle.
    card->object().SetActive(Has(place) && !prizes.empty());
    if (!card->object().activeSelf()) continue;
    const auto prize = prizes.begin() + Random::Int(0, static_cast<int>(prizes.size()), Random::looks);
    card->Refresh(
        MakeRow(t_reward_item{.item_id = std::to_string((*prize)->item_id), .item_amount = (*prize)->amount}));
    // Taken out so that the same entry isn't dealt to a second card.
    prizes.erase(prize);
  }
}

Routine TeamStageRewardAnimationMgr::DropCards() {
  auto& cards = *m_nodeChest;
  const Vec3 above(0, 60, 0), in_boxes(0, -84, 0);
  // The last run left the cards low and shrunk, so both position and scale are set back.
  cards.SetLocalPosition(above);
  cards.SetLocalScale(Vec3(1));
  co_await Seconds(1.5);
  kind_ == kExtra ? SoundManager::FadeOutBGM() : MenuSoundManager::StopAllSound();
  MenuSoundManager::PlaySound("UI_Treasure3_1");
  m_nodeLightBall->SetActive(true);
  // Both tweens last as long as the wait after them, so the cards vanish just as they arrive.
  TweenPosition::Begin(cards, 1.5f, in_boxes);
  TweenScale::Begin(cards, 1.5f, Vec3(0.4f));
  co_await Seconds(1.5);
  MenuSoundManager::PlaySound("UI_Treasure3_2");
  cards.SetActive(false);
  m_nodeLightBall->SetActive(false);
  m_boxLight->SetActive(true);
  for (int i = 0; i < std::ssize(m_boxes); ++i) m_boxes[i].chest->SetActive(Has(i));
}

// ---- Boxes open

void TeamStageRewardAnimationMgr::Press(Place place) {
  const auto& box = m_boxes[place];
  // One open box is enough to make the rest cost something.
  const bool costs = std::ranges::any_of(m_boxes, &Box::open);
  if (box.open || (costs && UIEvents::Rest() < 2)) return;  // that tap was for a free one
  MenuSoundManager::PlaySound("OPEN");
  if (costs) return Buy(place);
  // Prices come before the opening, since Open ends by showing them on the boxes that have a turn.
  OfferOthers(place);
  StartRoutine(Open(place));
}

// What the others hold, and what they cost.
void TeamStageRewardAnimationMgr::OfferOthers(Place first) {
  std::vector<int> others;
  for (const int place : {kLeft, kMiddle, kRight}) {
    if (place != first && Has(place)) others.push_back(place);
  }
  // From the right end the turns run backwards. After left come middle and right, after middle
  // come left and right, but after right come middle and then left, so the neighbour is offered at
  // the lower turn.
  if (first == kRight) std::ranges::reverse(others);
  const auto& room = GameDataSystem::m_team_stage_now_room_data;
  // Costs are found by the room's type, then by the kind of reward, then by the turn.
  const auto prices = Lookup(Lookup(GameDataSystem::m_team_stage_reward_cost, room ? room->type : 0), int{kind_});
  // Turns start at 2, as the free box was the first. A box without a price keeps reward_time 0,
  // yet its turn is used up: if turn 2 has no price, the next box still gets 3.
  for (int time = 2; const int place : others) {
    auto& box = m_boxes[place];
    if (const auto price = Lookup(prices, time)) {
      box.reward_time = time;
      box.price = price->reward_cost;
      if (const auto label = UITools::GetComponentInChild<UILabel>(box.again, "m_itemPrice")) {
        label->SetText(Number(box.price));
      }
    }
    ++time;
  }
}

void TeamStageRewardAnimationMgr::Buy(Place place) {
  const auto& box = m_boxes[place];
  if (box.reward_time == 0) return;
  if (GameDataSystem::game_gold() < box.price) {
    // Off and on again, so that a hint still in view starts anew.
    m_lock_shop_hint->SetActive(false);
    m_lock_shop_hint->SetActive(true);
    return;
  }
  const auto& room = *GameDataSystem::m_team_stage_now_room_data;
  // The place is captured by value, because the answer comes after Buy has returned.
  const _OnResponseCallback bought{
      this, [this, place](const Row<WWWResponse>&, int code, const std::string&) { OnBought(place, code); }};
  // The table's reward is asked for by room id, the fight's by room type. Both send the turn, 2 or
  // 3, and not which box was tapped.
  kind_ == kExtra ? AppNetworkSystem::TS_GetMoreExReward(room.room_id, box.reward_time, bought)
                  : AppNetworkSystem::TS_GetMoreReward(room.type, box.reward_time, bought);
}

void TeamStageRewardAnimationMgr::OnBought(Place place, int code) {
  // After a failure the box stays closed with its price and can be tapped again.
  if (code < 0) return;
  // Read anew before Open, or the bought box would show the thing from the one before.
  granted_ = Granted();
  StartRoutine(Open(place));
}

// It shakes, its thing rises, and the others are offered.
Routine TeamStageRewardAnimationMgr::Open(Place place) {
  auto& box = m_boxes[place];
  // Set before the first wait, so that Press turns away another tap on this box while it shakes.
  box.open = true;
  box.again->SetActive(false);
  m_maskCollider->SetActive(true);
  const auto shake = box.box->object().GetOrAdd<TweenRotation>();
  shake->m_from = {0, 0, -4};
  shake->m_to = {0, 0, 4};
  shake->m_duration = 0.07f;
  // Swings between -4 and 4 degrees without an end of its own; at 0.07 seconds a swing, that is
  // about 21 swings before Stop.
  shake->m_style = UITweener::Style::PingPong;
  shake->ResetToBeginning();
  shake->PlayForward();
  co_await Seconds(1.5);
  shake->Stop();
  // Stop may catch the box at a slant, so it is set straight by hand.
  box.box->object().SetLocalAngles(Vec3(0));
  box.box->SetSprite("Bbox_open");
  if (granted_) {
    auto& item = box.item->object();
    // The height is fixed and not read from the item, so a second run ends at the same spot: it
    // starts at 130 and rises to 330, with x unchanged.
    const Vec3 place_above(item.localPosition().x, 330, 0);
    box.item->Refresh(*granted_);
    item.SetLocalPosition(place_above - Vec3(0, 200, 0));
    item.SetActive(true);
    TweenPosition::Begin(item, 0.5f, place_above);
    co_await Seconds(0.5);
  }
  MenuSoundManager::PlaySound("Card_get3");
  box.light->SetActive(true);
  m_maskCollider->SetActive(false);
  // Boxes already open or without a turn show no price; one left over after a purchase keeps the
  // turn and price it had.
  for (const auto& other : m_boxes) other.again->SetActive(!other.open && other.reward_time > 0);
}
