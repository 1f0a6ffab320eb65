#include "engine/formats/Text.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_rewards.h"
#include "game/shops/UIMarketSummonMgr.h"
#include "game/shops/UISummonGotCharMgr.h"
#include "game/ui/Cards.h"
#include "game/ui/ListUITools.h"

namespace {
constexpr int kShines = 5;  // from this rank on

void SetPicture(const Ref<SceneObject>& card, const std::string& texture) {
  if (const auto icon = card->FindChild("Texture - CharIcon")) Cards::Load(icon->GetComponent<UITexture>(), texture);
}
void SetShine(const Ref<SceneObject>& card, int rank) {
  Cards::Switch(card->FindChild("Sprite - Shine"), rank >= kShines);
}
}  // namespace

std::vector<SummonCharData> UIMarketSummonMgr::ParseGotCharIdArray() {
  std::vector<SummonCharData> heroes;
  for (const auto& hero : GameDataSystem::m_reward_logs_char()) {
    heroes.push_back({hero->char_id, std::to_string(hero->char_rank), 1, hero->is_piece, hero->char_amount});
  }
  return heroes;
}

void UIMarketSummonMgr::SetGetOneCharData() {
  const auto heroes = ParseGotCharIdArray();
  if (heroes.empty()) return;
  SetCharObjData(m_GotCharObj, heroes[0]);
  m_GetCharWindow_I->SetActive(true);
}

void UIMarketSummonMgr::SetGetTenCharData() {
  HideCards();
  const auto heroes = ParseGotCharIdArray();
  for (int i = 0; i < std::ssize(heroes); ++i) {
    const auto card = GenGotCharObj(i);
    card->name = Join("-", "SummonChar", heroes[i].char_cid, heroes[i].char_rank);
    SetCharObjData(card, heroes[i]);
  }
  if (!heroes.empty()) OpenGotTenItemWindow();
}

void UIMarketSummonMgr::SetOneItemChestData() {
  const auto things = GameDataSystem::m_reward_logs_item();
  if (things.empty()) return;
  m_DrawOnceItemMgr->SetItemData(0, things[0]);
  m_DrawOnceItemMgr->Play();
  SetItemObjData(m_GotCharObj, ToInt(things[0]->item_id), things[0]->item_amount);
  CallLater(FriendPointsChestAnim::kSeconds, &UIMarketSummonMgr::OpenGotOneItemWindow);
}

void UIMarketSummonMgr::SetTenItemChestData() {
  HideCards();
  const auto things = GameDataSystem::m_reward_logs_item();
  if (things.empty()) return;
  for (int i = 0; i < std::ssize(things); ++i) {
    m_DrawTenTimeItemMgr->SetItemData(i, things[i]);
    const auto card = GenGotCharObj(i);
    const int id = ToInt(things[i]->item_id);
    card->name = Join("-", "SummonItem", id);
    SetItemObjData(card, id, things[i]->item_amount);
  }
  m_DrawTenTimeItemMgr->Play();
  CallLater(FriendPointsChestAnim::kSeconds, &UIMarketSummonMgr::OpenGotTenItemWindow);
}

void UIMarketSummonMgr::OpenGotOneItemWindow() { m_GetCharWindow_I->SetActive(true); }
void UIMarketSummonMgr::OpenGotTenItemWindow() {
  m_GetCharWindow_II->SetActive(true);
  m_SummomGotCharList->SetActive(true);
  m_SummonGrid->Reposition();
}

// ---- Cards

void UIMarketSummonMgr::HideCards() {
  for (const auto& card : cards_) card->SetActive(false);
}
Ref<SceneObject> UIMarketSummonMgr::GenGotCharObj(int index) {
  if (index >= std::ssize(cards_)) cards_.push_back(Copy(m_SummonCharTemplate, &m_SummonGrid->object()));
  cards_[index]->SetActive(true);
  return cards_[index];
}

void UIMarketSummonMgr::SetCharObjData(const Ref<SceneObject>& card, const SummonCharData& hero) {
  const auto unit = card->GetComponentInChildren<UISummonGotCharMgr>();
  const int rank = ToInt(hero.char_rank);
  SetPicture(card, GameDataSystem::GetCharHeadTexName(hero.char_cid));
  ListUITools::SetStrengthLevel(card, hero.char_star);
  ListUITools::SetCharName(card, hero.char_cid);
  const auto def = GameDataSystem::GetCharacterDef(hero.char_cid);
  if (def) unit->m_Element->SetSprite("icon_type_0" + std::to_string(def->element));
  unit->m_RankFrame->SetSprite("card_frame_" + ListUITools::GetCharRankColor(rank));
  unit->SetupGotCharData(hero.is_piece == 1, hero.piece_cnt);
  SetShine(card, rank);
}

void UIMarketSummonMgr::SetItemObjData(const Ref<SceneObject>& card, int item_id, int amount) {
  const auto item = GameDataSystem::GetItemDef(item_id);
  if (!item) return;
  SetPicture(card, item->icon);
  ListUITools::SetItemName(card, item_id);
  card->GetComponentInChildren<UISummonGotCharMgr>()->SetupGotItemData(*item, amount);
  SetShine(card, item->rank);
}
