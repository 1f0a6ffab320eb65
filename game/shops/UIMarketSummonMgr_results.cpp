/*
 * Shows the last reward again as cards. OfferAgain stores the reward, and OnClickShowAgain plays
 * it: heroes go through the reveal animation, while items alone come out of a chest. When the
 * animation is over, either the single card window or the grid of cards opens. Both are filled by
 * the same two methods, one for a hero and one for an item, from the reward kept in m_drawn.
 */
#include "engine/formats/Text.h"
#include "game/app/MenuSoundManager.h"
#include "game/cards/Cards.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/shops/OpenChestAnim.h"
#include "game/shops/UIMarketSummonAnimationMgr.h"
#include "game/shops/UIMarketSummonMgr.h"
#include "game/shops/UISummonGotCharMgr.h"
#include "game/ui/GridCells.h"

namespace {
constexpr int kShines = 5;  // from this rank on

void SetPicture(const Ref<SceneObject>& card, const std::string& texture) {
  if (const auto icon = card->FindChild("Texture - CharIcon")) Cards::Load(icon->GetComponent<UITexture>(), texture);
}
// The frame's colour follows the rank; the shine is switched both ways, because cards are used
// again for other ranks.
void SetRank(const Ref<SceneObject>& card, int rank) {
  card->GetComponentInChildren<UISummonGotCharMgr>()->m_RankFrame->SetSprite("card_frame_" +
                                                                             ListUITools::GetCharRankColor(rank));
  Cards::Switch(card->FindChild("Sprite - Shine"), rank >= kShines);
}
}  // namespace

std::vector<SummonCharData> UIMarketSummonMgr::ParseGotCharIdArray() const {
  std::vector<SummonCharData> heroes;
  // The rank is stored as text, and SetCharObjData turns it back into a number. The third value is
  // a fixed 1 and does not come from the reward.
  for (const auto& hero : m_drawn->m_reward_chars) {
    heroes.push_back({hero->char_id, std::to_string(hero->char_rank), 1, hero->is_piece, hero->char_amount});
  }
  return heroes;
}

// ---- Once more

void UIMarketSummonMgr::OfferAgain(std::optional<int> side) {
  m_drawn = GameDataSystem::GetCurrentRewardInfo();
  // An empty side equals no index, so both objects are hidden. With kPeople, which is 1, only the
  // second one shows.
  for (int i = 0; i < std::ssize(m_AgainObj); ++i) m_AgainObj[i]->SetActive(i == side);
}

// People come for their tickets again, things come out of their chest.
void UIMarketSummonMgr::OnClickShowAgain() {
  MenuSoundManager::PlaySound("SELECT2");
  const auto heroes = ParseGotCharIdArray();
  // The reveal needs every hero before it starts. One hero is enough to take this path, and items
  // drawn along with heroes appear later, in ShowCards.
  for (const auto& hero : heroes) m_Reveal->SaveBlackManData(hero);
  if (!heroes.empty()) {
    m_Reveal->TempTheFirstCidData();
    m_Reveal->StartSummonAnim({this, &UIMarketSummonMgr::ShowCards});
  } else if (m_drawn->m_reward_items.size() == 1) {
    SetOneItemChestData();
  } else {
    SetTenItemChestData();
  }
}

void UIMarketSummonMgr::ShowCards() {
  // Heroes and items are counted together: one hero with two items makes 3 and goes to the grid. A
  // total of one is a hero here, since this runs only after a reveal with heroes.
  const bool one = ParseGotCharIdArray().size() + m_drawn->m_reward_items.size() == 1;
  one ? SetGetOneCharData() : SetGetTenCharData();
}

void UIMarketSummonMgr::SetGetOneCharData() {
  SetCharObjData(m_GotCharObj, ParseGotCharIdArray().at(0));
  OpenGotOneItemWindow();
}

// Those who had come before left corners of their tickets: these follow.
void UIMarketSummonMgr::SetGetTenCharData() {
  // The index runs on through both loops, so items follow the heroes. With 3 heroes and 7 items,
  // the items take cells 3 to 9 and End receives 10.
  int index = 0;
  for (const auto& hero : ParseGotCharIdArray()) {
    const auto card = GridCells::At(m_SummonGrid, index++, m_SummonCharTemplate);
    card->name = Join("-", "SummonChar", hero.char_cid, hero.char_rank);
    SetCharObjData(card, hero);
  }
  for (const auto& thing : m_drawn->m_reward_items) {
    const auto card = GridCells::At(m_SummonGrid, index++, m_SummonCharTemplate);
    const int id = ToInt(thing->item_id);
    card->name = Join("-", "SummonItem", id);
    SetItemObjData(card, id, thing->item_amount);
  }
  m_GetCharWindow_II->SetActive(true);
  m_SummomGotCharList->SetActive(true);
  GridCells::End(m_SummonGrid, index);
}

void UIMarketSummonMgr::SetOneItemChestData() {
  const auto thing = m_drawn->m_reward_items[0];
  const auto item = GameDataSystem::GetItemDef(thing->item_id);
  // An item without a definition is played with rank 0.
  m_DrawOnceItemMgr->Play(thing, item ? item->rank : 0);
  SetItemObjData(m_GotCharObj, ToInt(thing->item_id), thing->item_amount);
  // The card is filled already; only its window waits for the chest to finish. ShowMenu can cancel
  // this call.
  CallLater(FriendPointsChestAnim::kSeconds, &UIMarketSummonMgr::OpenGotOneItemWindow);
}

void UIMarketSummonMgr::SetTenItemChestData() {
  const auto things = m_drawn->m_reward_items;
  // Each item is handed over by its position before the animation starts.
  for (int i = 0; i < std::ssize(things); ++i) m_DrawTenTimeItemMgr->SetItemData(i, things[i]);
  m_DrawTenTimeItemMgr->Play();
  CallLater(FriendPointsChestAnim::kSeconds, &UIMarketSummonMgr::SetGetTenCharData);
}

void UIMarketSummonMgr::OpenGotOneItemWindow() { m_GetCharWindow_I->SetActive(true); }

// ---- Cards

void UIMarketSummonMgr::SetCharObjData(const Ref<SceneObject>& card, const SummonCharData& hero) {
  const auto unit = card->GetComponentInChildren<UISummonGotCharMgr>();
  const int rank = ToInt(hero.char_rank);
  SetPicture(card, GameDataSystem::GetCharHeadTexName(hero.char_cid));
  ListUITools::SetStrengthLevel(card, hero.char_star);
  ListUITools::SetCharName(card, hero.char_cid);
  const auto def = GameDataSystem::GetCharacterDef(hero.char_cid);
  // Element 3 gives icon_type_03. Without a definition the sprite stays as it was.
  if (def) unit->m_Element->SetSprite("icon_type_0" + std::to_string(def->element));
  unit->SetupGotCharData(hero.is_piece == 1, hero.piece_cnt);
  SetRank(card, rank);
}

void UIMarketSummonMgr::SetItemObjData(const Ref<SceneObject>& card, int item_id, int amount) {
  const auto item = GameDataSystem::GetItemDef(item_id);
  // An unknown id leaves the card untouched.
  if (!item) return;
  SetPicture(card, item->icon);
  ListUITools::SetItemName(card, item_id);
  card->GetComponentInChildren<UISummonGotCharMgr>()->SetupGotItemData(*item, amount);
  SetRank(card, item->rank);
}
