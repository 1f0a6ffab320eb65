/*
 * Lets the player choose a spell book and up to five others to feed it with, and foretells the
 * level it will reach. While m_bSelect_main is set, a click chooses m_main; after that, clicks put
 * books into m_subs or take them out. Each change goes through ShowSubs, which works out
 * experience, cost and m_bLevelMax, and Add relies on that flag. OnClick_Strengthen sends the
 * choice, and a good answer plays the feeding, which ends in ShowMain. While m_bAnimPlaying is
 * set, clicks on books are ignored.
 */
#include "game/upgrades/Strengthen_SpellBook.h"

#include "engine/formats/Text.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/EquipDesLabel.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/GameDataSystem_warehouse.h"
#include "game/data/StringTable.h"
#include "game/data/records/shops.h"
#include "game/inventory/WarehouseUnit.h"
#include "game/net/AppNetworkSystem_growth.h"
#include "game/ui/GameEventDef_ui.h"
#include "game/ui/PaperTab.h"
#include "game/upgrades/GameEventDef_upgrades.h"

REGISTER(Strengthen_SpellBook)

namespace {

constexpr int kExpOfLevel = 100;

Row<t_item_data> ItemOf(const Row<t_account_warehouse_spell_book>& book) {
  return GameDataSystem::GetItemDef(book->spell_id);
}
int RankOf(const Row<t_account_warehouse_spell_book>& book) {
  const auto item = ItemOf(book);
  // A book whose item is not known counts as rank 0, below the ranks that OnClick_SelectRowRank
  // gathers.
  return item ? item->rank : 0;
}

}  // namespace

void Strengthen_SpellBook::Awake() {
  Listen(this, Event::STRENGTHEN_UI_SHOW, [this](GameEvent& evt) {
    // The event also serves other kinds of equipment, so only books are taken from it.
    if (StrengthenManager::IsBook(evt.iData) && object().active()) OnClick_Unit(evt.strData, nullptr);
  });
}

void Strengthen_SpellBook::ShowMenu() {
  Strengthen_FeedUI::ShowMenu();
  for (const auto& flash : animSubSpellBook) flash->SetActive(false);
  for (const auto& hint : {animSubSpellBookIn, animReselectSpell}) hint->SetActive(false);
  equipCharUnit->object().SetActive(false);
  m_bSelect_main = true;
  m_bAnimPlaying = m_bLevelMax = false;
  // Both are emptied before a tab is selected, as that already draws the list from them.
  m_main = nullptr;
  m_subs.clear();
  OnSelect_Tab(tabs.at(0));
  ShowMain();
}

// ---- Which one

void Strengthen_SpellBook::OnSelect_Tab(Ref<SceneObject> tab) {
  for (std::size_t i = 0; i < tabs.size(); ++i) {
    const bool selected = tabs[i] == tab;
    SelectPaperTab(tabs[i], selected, "btn_06_pressed", "btn_06_normal");
    // The place of a tab is its TYPE, so the tabs must stand in the order of that enum.
    if (selected) m_select_type = static_cast<TYPE>(i);
  }
  ShowList();
  MenuSoundManager::PlaySound("CLICK_PAGE");
}

void Strengthen_SpellBook::ShowList() {
  List<Book> listed;
  for (const auto& book : GameDataSystem::GetWarehouseSpellBookList()) {
    const auto item = ItemOf(book);
    const int wanted = m_select_type == TYPE::NORMAL ? ITEM_TYPE::NORMAL_SPELL : ITEM_TYPE::PASSIVE_SPELL;
    // The book being fed is left out, so it can't be its own food. A book without a known item
    // appears only under ALL.
    if (book != m_main && (m_select_type == TYPE::ALL || (item && item->sub_type == wanted))) listed.push_back(book);
  }
  WarehouseListUIManager::Keys selected;
  // Chosen food stays marked when the tab changes.
  for (const auto& sub : m_subs) selected.push_back(sub->sn);
  uiListGenerator->Refresh(listed, selected);
}

void Strengthen_SpellBook::ShowMain() {
  ShowDetail(static_cast<bool>(m_main));
  ShowList();
  if (!m_main) return;
  const auto item = ItemOf(m_main);
  labelName->SetText(item ? item->c_name : "NOT FOUND ITEM");
  if (item) ShowIcon(texIcon, *item);
  nodeStrengthenValue->SetActive(static_cast<bool>(item));
  nodeBtnStrengthen->SetActive(item && m_main->spell_level < t_account_warehouse_spell_book::MAX_LEVEL);
  // Comes last, because ShowSubs asks whether the button set above is active.
  ShowSubs();
}

void Strengthen_SpellBook::OnClick_ReSelectMainSpellBook() {
  if (m_bAnimPlaying) return;
  // The present book and its food stay until the next click in the list puts another in their
  // place.
  m_bSelect_main = true;
  animReselectSpell->SetActive(true);
}

void Strengthen_SpellBook::OnHold_Unit(const std::string& sn, Ref<SceneObject> cell) {
  const auto book = GameDataSystem::GetSpellBook(sn);
  StrengthenManager::ShowWearer(equipCharUnit, book ? GameDataSystem::GetChar(book->equip_char_sn) : nullptr, cell);
}
void Strengthen_SpellBook::OnRelease_Unit(const std::string&, Ref<SceneObject>) {
  equipCharUnit->object().SetActive(false);
}

// ---- What it is fed with

void Strengthen_SpellBook::OnClick_Unit(const std::string& sn, Ref<SceneObject>) {
  const auto book = GameDataSystem::GetSpellBook(sn);
  if (m_bAnimPlaying || !book) return;
  MenuSoundManager::PlaySound("SELECT2");
  if (m_bSelect_main) {
    m_main = book;
    // The food was chosen for the former book and might even contain the new one, so it goes.
    m_subs.clear();
    m_bSelect_main = false;
    animReselectSpell->SetActive(false);
    return ShowMain();
  }
  std::ranges::find(m_subs, book) == m_subs.end() ? Add(book) : Drop(book);
}

void Strengthen_SpellBook::Add(const Book& food) {
  // Refused are food beyond the top level, a sixth book and a book that someone wears; "0" means
  // no wearer.
  if (m_bLevelMax || m_subs.size() >= kMostSubs || food->equip_char_sn != "0") return;
  m_subs.push_back(food);
  uiListGenerator->OnSelectUI(food->sn, true);
  ShowSubs();
}

// Taken by value: OnClick_SubBook passes an element of m_subs itself, and a reference to it would
// no longer hold this book after the erase.
void Strengthen_SpellBook::Drop(Book food) {
  std::erase(m_subs, food);
  uiListGenerator->OnSelectUI(food->sn, false);
  ShowSubs();
}

void Strengthen_SpellBook::OnClick_SubBook(Ref<WarehouseUnit> cell) {
  const auto slot = static_cast<std::size_t>(std::ranges::find(subSpellBook, cell) - subSpellBook.begin());
  // A place without food has a number past the end of m_subs, and a click on it does nothing.
  if (m_bAnimPlaying || slot >= m_subs.size()) return;
  MenuSoundManager::PlaySound("SELECT2");
  Drop(m_subs[slot]);
}

// The lowest ranks first.
void Strengthen_SpellBook::OnClick_SelectRowRank() {
  constexpr int kLow = 3;
  if (m_bAnimPlaying || !m_main || m_bSelect_main) return;
  MenuSoundManager::PlaySound("SELECT2");
  // Goes over a copy, as Drop takes books out of m_subs meanwhile.
  for (const auto& sub : std::vector(m_subs)) {
    if (RankOf(sub) > kLow) Drop(sub);
  }
  // All of rank 1 are offered before any of rank 2. There is no need to stop early, as Add refuses
  // once the places are full or the top level is reached.
  for (int rank = 1; rank <= kLow; ++rank) {
    for (const auto& book : GameDataSystem::GetWarehouseSpellBookList()) {
      const bool is_free = book != m_main && std::ranges::find(m_subs, book) == m_subs.end();
      if (is_free && RankOf(book) == rank) Add(book);
    }
  }
}

int Strengthen_SpellBook::ExpOf(const Book& food) const {
  constexpr std::array kByRanksBelow{25, 12, 6, 3, 1};
  const int below = RankOf(m_main) - RankOf(food);
  // Food of a higher rank gives 50, of the same rank 25, and less the lower it is: for a book of
  // rank 5, food of rank 3 is 2 below and gives 6. From 4 below on it stays at 1, which also keeps
  // the index within the array.
  return !ItemOf(food) ? 0 : below < 0 ? 50 : kByRanksBelow.at(std::min(below, 4));
}

int Strengthen_SpellBook::Cost() const {
  // The key is made of rank and level, such as "3-2", and the price is for one book of food. Needs
  // m_main, so callers check it first.
  const auto row = Lookup(GameDataSystem::m_strengthen_data_spell_book, Join("-", RankOf(m_main), m_main->spell_level));
  return row ? row->money * static_cast<int>(m_subs.size()) : 0;
}

void Strengthen_SpellBook::ShowSubs() {
  strengthMask->SetActive(m_subs.empty() && nodeBtnStrengthen->active());
  for (std::size_t i = 0; i < subSpellBook.size(); ++i) {
    subSpellBook[i]->object().SetActive(i < m_subs.size() && ItemOf(m_subs[i]));
    if (i < m_subs.size()) subSpellBook[i]->Refresh(m_subs[i]);
  }
  int exp = m_main->strengthen_exp;
  for (const auto& sub : m_subs) exp += ExpOf(sub);
  // strengthen_exp counts from level 1 on and isn't reset at a new level. With 230 and two books
  // of 25 it comes to 280: level 280 / 100 + 1 = 3, and 80 towards the next.
  const int level = m_main->spell_level, next_level = exp / kExpOfLevel + 1, rest = exp % kExpOfLevel;
  const auto fill = [](int part) { return static_cast<float>(part) / kExpOfLevel; };
  m_bLevelMax = next_level >= t_account_warehouse_spell_book::MAX_LEVEL;
  labelCost->SetText(Number(Cost()));
  // The old bar shows what the book had before: 30% in that example, under 80% in the new one. If
  // a level is gained it is empty, since the new bar starts over.
  spriteExpValue->SetFillAmount(next_level > level ? 0 : m_bLevelMax ? 1 : fill(m_main->strengthen_exp % kExpOfLevel));
  spriteExpAddValue->SetFillAmount(fill(rest));
  labelExpValue->SetText(std::to_string(m_bLevelMax ? 100 : rest) + "%");
  ShowValues(level, next_level);
}

// ---- What the next level brings

void Strengthen_SpellBook::ShowValues(int level, int next_level) {
  const bool at_most = level >= t_account_warehouse_spell_book::MAX_LEVEL;
  ShowLine(0, StringTable::GetStringByKey("STRENGTHEN_LV_STRING"), std::to_string(level),
           at_most ? StringTable::GetStringByKey("STRENGTHEN_LV_IS_MAX") : std::to_string(next_level),
           at_most || next_level > level);
  const auto show = [&](std::size_t line, int type, int value, int gap) {
    if (type == 0) return ShowLine(line, "", "", "", false);
    // Values grow evenly: 10 with a gap of 2 is 16 at level 3 and 20 at level 5.
    const int now = value + gap * level, next = value + gap * next_level;
    const bool better = !at_most && next > now, same = !at_most && next == now && now > 0;
    // An unchanged value is still repeated as the next one, unless it is 0 or the book is at its
    // top level; then the empty text hides the arrow too.
    ShowLine(line, EquipDesLabel::Name(type), EquipDesLabel::Number(type, now),
             better || same ? EquipDesLabel::Number(type, next) : "", better);
  };
  // An empty item takes the place of an unknown one, so the lines below have something to read.
  const auto item = ItemOf(m_main) ? ItemOf(m_main) : MakeRow(t_item_data());
  show(1, item->base_type, item->base_value, item->base_lv_gap);
  show(2, item->plus_type_1, item->plus_value_1, item->plus_lv_gap_1);
  show(3, item->plus_type_2, item->plus_value_2, item->plus_lv_gap_2);
}

// ---- Feeding

void Strengthen_SpellBook::OnClick_Strengthen() {
  if (m_bAnimPlaying || !m_main) return;
  // Without food the cost is 0, so an empty choice passes here and ends two lines further on.
  if (GameDataSystem::game_money() < Cost()) return dispatchEvent(Event::VIP_BUY_RESOURCE, {.id = VIP_TYPE::BUY_MONEY});
  MenuSoundManager::PlaySound("SELECT2");
  if (m_subs.empty()) return;
  // Five are sent in any case, with "0" in the places left over. Add never lets in more than
  // kMostSubs, so the copy fits.
  std::vector<std::string> sns(kMostSubs, "0");
  std::ranges::transform(m_subs, sns.begin(), [](const Book& sub) { return sub->sn; });
  AppNetworkSystem::StrengthenSpell(m_main->sn, sns, {this, &Strengthen_SpellBook::OnAnswer});
}

void Strengthen_SpellBook::OnAnswer(const Row<WWWResponse>&, int code, const std::string&) {
  // After a failure the food stays chosen.
  if (code != 1) return;
  // Counted before the list is emptied, as the flights need the number. It is emptied before they
  // start, so that ShowMain finds no eaten books in it at the end.
  const auto count = m_subs.size();
  m_subs.clear();
  if (object().active()) PlayFeeding({subSpellBook, animSubSpellBook, animSubSpellBookIn}, count);
}
