/*
 * Plays the opening of a chest and hands over to the reward window. Refresh fills the cells,
 * records them in m_now_ui_list and fills the window too; Show then starts the timed run, so
 * Refresh has to come first. From there PlayChestAnim sends out the cell at m_now_show_idx, and
 * the end of its tween, or of a hero's show, moves the index on. After the last one the light
 * shines, and then the window takes over. Two flags, for skipping and for a running hero show,
 * keep late callbacks from moving the index twice.
 */
#include "game/rewards/ChestUIManager.h"

#include "engine/ui/UITweener.h"
#include "game/app/MenuSoundManager.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/rewards/GameEventDef_rewards.h"
#include "game/rewards/RewardWindowManager.h"

REGISTER(ChestUIManager)

namespace {

constexpr int kTopRank = 5;  // from here on a hero has a show
// The first thing flies out at 1.4 seconds, while the lid still moves until 2. OnClick_Skip
// samples the clip at the same kOpened, so both ways leave the chest in one pose.
constexpr float kOpens = 1.4f, kOpened = 2, kLight = 2;

// In a draw, only EVO_BOOK currencies get a cell; the reward window still lists the others.
bool IsShown(const t_reward_currency& currency, bool draw_box) {
  return !draw_box || currency.type == MARKET_COST_TYPE::EVO_BOOK;
}

}  // namespace

void ChestUIManager::Awake() { Hide(); }

// Puts all parts away, so that the next Show doesn't begin with old cells or the light, and gives
// back the lock taken in OnEnable.
void ChestUIManager::OnDisable() {
  for (const auto& part : {&animChest->object(), nodeSingleItem.get(), nodeMultiItem.get(), nodeLight.get()}) {
    part->SetActive(false);
  }
  m_lock.Release();
  if (SoundManager::BGM_FadeOff) SoundManager::FadeInBGM();
}

void ChestUIManager::Hide() { object().SetActive(false); }

// ---- What is in it

void ChestUIManager::Refresh(const List<Row<t_reward_currency>>& currencies, const List<Row<t_reward_item>>& items,
                             const List<Row<t_reward_char>>& heroes, const std::string& chest, bool draw_box) {
  const auto shown = [&](const auto& currency) { return IsShown(*currency, draw_box); };
  // Only what will be seen counts: a draw with one hero and one hidden currency makes 1 and takes
  // the single layout, two heroes take the other.
  const auto count = std::ranges::count_if(currencies, shown) + std::ssize(items) + std::ssize(heroes);
  const auto& layout = count > 1 ? nodeMultiItem : nodeSingleItem;
  nodeSingleItem->SetActive(false);
  nodeMultiItem->SetActive(false);
  layout->SetActive(true);

  const auto cells = layout->GetComponentsInChildren<ItemInfoUnit>();
  for (const auto& cell : cells) cell->object().SetActive(false);
  m_now_ui_list.clear();
  // The nth thing always takes the nth cell, so list and cells stay in step. When the cells run
  // out, the rest is left to the window.
  const auto add = [&](const auto& reward, const std::string& hero = "", int pieces = 0) {
    if (m_now_ui_list.size() == cells.size()) return;
    const auto& cell = cells[m_now_ui_list.size()];
    cell->Refresh(reward);
    m_now_ui_list.push_back({cell, hero, pieces});
  };
  for (const auto& reward : heroes) {
    if (const auto hero = GameDataSystem::GetCharacterDef(reward->char_id)) add(reward, hero->cid);
  }
  for (const auto& reward : currencies) {
    if (shown(reward)) add(reward);
  }
  for (const auto& reward : items) {
    const auto item = GameDataSystem::GetItemDef(reward->item_id);
    if (!item) continue;
    // Corners of a hero carry his id and their number, by which HasShow judges them. Other items
    // leave the hero empty and never have a show.
    const bool corners = item->sub_type == ITEM_TYPE::CHAR_PIECE;
    add(reward, corners ? item->string_tag : "", corners ? reward->item_amount : 0);
  }
  SetChest(openBox, closeBox, chest);
  // The window gets the unfiltered lists now, since PlayChestAnimFinish only shows it.
  if (rewardWindowMgr) rewardWindowMgr->Refresh(currencies, items, heroes);
}

// A known icon gives its letter, so ICON_C_B043 becomes Ebox_open and Ebox_close. A name that ends
// in box_close lends its own first letter, and everything else falls back to D.
void ChestUIManager::SetChest(const Ref<UISprite>& open, const Ref<UISprite>& closed, const std::string& name) {
  static const std::map<std::string, std::string> prefixes{
      {"ICON_C_B043", "E"}, {"ICON_C_B044", "F"}, {"ICON_C_B045", "G"}, {"ICON_C_B034", "C"},
      {"ICON_C_B035", "B"}, {"ICON_C_B036", "A"}, {"GOLD_DRAW", "H"}};
  const auto found = prefixes.find(name);
  const auto prefix = found != prefixes.end() ? found->second : name.ends_with("box_close") ? name.substr(0, 1) : "D";
  open->SetSprite(prefix + "box_open");
  closed->SetSprite(prefix + "box_close");
}

// ---- One after the other

void ChestUIManager::Show() {
  SoundManager::FadeOutBGM();
  MenuSoundManager::PlaySound("CARD_FOLEY2");
  // Only the position is rewound; the list stays as the last Refresh left it.
  m_now_show_idx = 0;
  m_bSkip_show_items = false;
  shows_hero_ = false;
  object().SetActive(true);
  animChest->object().SetActive(true);
  animChest->PlayFromStart("chest");
  CallLater(kOpens, &ChestUIManager::PlayChestAnim);
  CallLater(kOpened, &ChestUIManager::StopChest);
}

void ChestUIManager::StopChest() { animChest->Stop(); }

void ChestUIManager::PlayChestAnim() {
  if (m_bSkip_show_items) return;
  // An empty list comes here at once and goes straight to the light.
  if (m_now_show_idx >= std::ssize(m_now_ui_list)) return PlayChestFinished();
  MenuSoundManager::PlaySound("CARD_GET0");
  FlyOut(&m_now_ui_list[m_now_show_idx].cell->object());
}

void ChestUIManager::FlyOut(const Ref<SceneObject>& cell) {
  // The lid's place is turned into the space of the cell's parent, because both the cell and its
  // tween work with local positions.
  const Vec3 lid = cell->parent()->ToLocal(openBox->object().position());
  cell->SetLocalPosition(lid);
  cell->SetActive(true);
  for (const auto& tween : cell->GetComponentsInChildren<UITweener>()) {
    // Only the start of the flight changes. It is set before the rewind, so that the tween begins
    // at the lid.
    if (auto* const way = dynamic_cast<TweenPosition*>(tween.get())) way->m_from = lid;
    tween->ResetToBeginning();
    tween->PlayForward();
  }
}

void ChestUIManager::Listener_TweenFinish(Ref<SceneObject> cell) {
  if (m_bSkip_show_items || shows_hero_ || m_now_show_idx >= std::ssize(m_now_ui_list)) return;
  const auto& thing = m_now_ui_list[m_now_show_idx];
  // Only the cell whose turn it is may move things on. Once the index has advanced, further tweens
  // ending on the old cell are ignored.
  if (cell.get() != &thing.cell->object()) return;
  if (!TryPlayCharAnim(thing)) ShowNext();
}

void ChestUIManager::Listener_ShowCharFinish() {
  // The flag is cleared before the next cell flies, or Listener_TweenFinish would ignore that
  // cell's end. A second call finds it cleared and does nothing.
  if (!std::exchange(shows_hero_, false)) return;
  ShowNext();
}

void ChestUIManager::ShowNext() {
  ++m_now_show_idx;
  PlayChestAnim();
}

// Also for those who were there already, when corners for a whole step came instead.
bool ChestUIManager::HasShow(const Thing& thing) {
  const auto hero = thing.hero.empty() ? nullptr : GameDataSystem::GetCharacterDef(thing.hero);
  if (!hero || hero->rank < kTopRank) return false;
  if (thing.pieces <= 0) return true;
  // The table key is rank, talent and 0, joined by hyphens. If that step needs 30 pieces, 30 earn
  // the show and 29 don't, and the account must have the hero already.
  const auto step = Lookup(GameDataSystem::m_strengthen_data_char, Join("-", hero->rank, hero->talent, 0));
  return step && thing.pieces >= step->pieces && GameDataSystem::GetCharByCid(hero->cid);
}

bool ChestUIManager::TryPlayCharAnim(const Thing& thing) {
  if (!HasShow(thing)) return false;
  // Listener_ShowCharFinish goes on only while this is set, so it is raised before the event goes
  // out.
  shows_hero_ = true;
  dispatchEvent(Event::SHOW_CHAR_ANIM, {.iData = thing.pieces,
                                        .strDataArray = std::vector{thing.hero},
                                        .btn_yes_callback = {this, &ChestUIManager::Listener_ShowCharFinish}});
  return true;
}

// ---- The end, and ways to it

void ChestUIManager::PlayChestFinished() {
  MenuSoundManager::PlaySound("CARD_FOLEY3");
  nodeLight->SetActive(true);
  nodeLight->GetComponent<Animation>()->Sample("", 0);  // else it flashes as it ended the last time
  CallLater(kLight, &ChestUIManager::PlayChestAnimFinish);
}

void ChestUIManager::PlayChestAnimFinish() {
  // The chest may have been closed already; then the window must not come up again.
  if (!object().active()) return;
  Hide();
  if (rewardWindowMgr) rewardWindowMgr->Show();
}

void ChestUIManager::OnClick_Skip() {
  if (m_bSkip_show_items || shows_hero_) return;
  MenuSoundManager::PlaySound("CARD_GET0");
  m_bSkip_show_items = true;
  CancelCalls(&ChestUIManager::PlayChestAnim);
  CancelCalls(&ChestUIManager::StopChest);
  animChest->Sample("chest", kOpened);
  animChest->Stop();
  // Puts the cell in flight and all later ones at the end of their tweens, up to the first hero
  // with a show. With five things, the second in flight and a hero fourth, cells two to four
  // appear at once, his show runs, and the fifth flies out as usual.
  for (; m_now_show_idx < std::ssize(m_now_ui_list); ++m_now_show_idx) {
    const auto& thing = m_now_ui_list[m_now_show_idx];
    for (const auto& tween : thing.cell->object().GetComponentsInChildren<UITweener>()) {
      tween->Sample(1);
      tween->Stop();
    }
    thing.cell->object().SetActive(true);
    if (!TryPlayCharAnim(thing)) continue;
    m_bSkip_show_items = false;  // the others come one by one again
    return;
  }
  PlayChestFinished();
}

void ChestUIManager::OnClick_SkipLight() {
  MenuSoundManager::StopAllSound();
  // Left pending, the call could close a chest that is shown again within the two seconds.
  CancelCalls(&ChestUIManager::PlayChestAnimFinish);
  PlayChestAnimFinish();
}
