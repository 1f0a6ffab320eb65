/*
 * Fills the panel that tells where an item comes from. SetItemDetail looks the item up, writes
 * name, amounts and picture, then passes the id to SetStageHint and the drop description to
 * SetSourceHint. Stages go into the fixed units of objSourceStage, other places into a pool of
 * copied entries that grows as needed. sourceHintType decides which stages and texts are used, so
 * it has to be set before SetItemDetail is called.
 */
#include "game/inventory/ItemSourceHint.h"

#include "engine/formats/Text.h"
#include "engine/ui/UIProgressBar.h"
#include "game/app/StringUtility.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/GameDataSystem_warehouse.h"

REGISTER(ItemSourceHint)

void ItemSourceHint::Awake() {
  if (const auto bar = object().FindChild("m_scrollBar")) {
    m_panelSourceList->m_verticalBar = bar->GetComponent<UIScrollBar>();
  }
}

void ItemSourceHint::SetItemDetail(int item_id, int require_num) {
  const auto item = Lookup(GameDataSystem::m_item_data, item_id);
  if (!item) return LogWarning("item data is null, and item id is " + std::to_string(item_id));
  m_labelName->SetText(item->c_name);
  const int owned = GameDataSystem::GetItemAmount(item_id);
  m_labelRequire->SetText(StringUtility::StringFormat(
      owned >= require_num ? "[4F8A3A]{0}[-] / {1}" : "[B8402F]{0}[-] / {1}", owned, require_num));
  ListUITools::SetupBackCharFrame(&object(), item->rank);

  const bool of_hero = item->item_type == ITEM_TYPE::PIECE && item->sub_type == ITEM_TYPE::CHAR_PIECE;
  m_nodeFrame->SetActive(of_hero);
  m_spriteElement->object().SetActive(of_hero);
  if (of_hero) {
    m_spriteElement->SetSprite("icon_type_0" +
                               std::to_string(GameDataSystem::GetCharacterDef_Element(item->string_tag)));
  }
  const bool for_piece = sourceHintType == SourceHintType::charPiece;
  m_objAmount->SetActive(for_piece);
  // The old picture is hidden before Load is called, since ShowPicture turns the object on again
  // when the new one is there. Hiding it afterwards could undo a callback that came at once.
  m_textureIcon->object().SetActive(false);
  m_textureIcon->Load(for_piece ? GameDataSystem::GetCharHeadTexName(item->string_tag) : item->icon,
                      {this, &ItemSourceHint::ShowPicture});
  SetStageHint(item_id);
  SetSourceHint(sourceHintType == SourceHintType::charStarUp ? "" : item->drop_description);
}

// The first two stages of the main road, the second replaced by the last one won; then the first stage on the back of
// the map, replaced by the last one won. Corners take the first two wherever they are.
void ItemSourceHint::SetStageHint(int item_id) {
  struct Stage {
    std::string key;
    bool played = false;
  };
  std::array<std::optional<Stage>, 3> slots;
  std::size_t taken = 0;
  bool has_challenge = false;
  const bool any_road = sourceHintType == SourceHintType::charPiece;
  std::string last;
  // Take front stages A, B, C with C won, and back stages X, Y with only Y won, for any type but
  // charPiece. A and B fill the first two slots, C replaces B, X takes the third slot because no
  // back stage is there yet, and Y replaces X. Shown are A, C and Y.
  for (const auto& key : GameDataSystem::GetItemSourceStageList(item_id)) {
    // Only neighbours that are equal count as repeats, so the list has to keep the same keys
    // together.
    if (std::exchange(last, key) == key) continue;
    const auto numbers = Split(key, "-");
    const int chapter = ToInt(numbers.at(0));
    const auto log = GameDataSystem::GetAccountStageLog(chapter, ToInt(numbers.at(1)), ToInt(numbers.at(2)));
    const Stage stage{key, log != nullptr};
    const bool won = log && log->win_times > 0, main = KindOf(chapter) == ChapterKind::Front,
               challenge = KindOf(chapter) == ChapterKind::Back;
    if (taken < 2 && (main || any_road)) {
      slots[taken++] = stage;
      has_challenge = !main;
    } else if (main && won) {
      slots[1] = stage;
    } else if (challenge && (won || !has_challenge)) {
      slots[2] = stage;
      has_challenge = true;
    }
  }
  for (std::size_t i = 0; i < objSourceStage.size(); ++i) {
    const bool shown = i < slots.size() && slots[i];
    objSourceStage[i]->object().SetActive(shown);
    if (shown) objSourceStage[i]->RefreshStageHintDetail(slots[i]->key, slots[i]->played, sourceHintType);
  }
  objSourceStage.at(0)->RegisterTutorial();
}

// A list like "1,5,13".
void ItemSourceHint::SetSourceHint(const std::string& sources) {
  std::size_t used = 0;
  for (const auto& text : Split(sources, ",")) {
    const auto type = ParseInt(Trim(text));
    if (!type) continue;
    // Entries are copied only when the pool runs out. Later calls use them again from the start,
    // attach them back to the grid, and park the rest under m_objHide so that Reposition does not
    // lay them out.
    if (used == m_cache_source_hint_unit.size()) {
      m_cache_source_hint_unit.push_back(Copy(m_gridSource->m_template, &m_gridSource->object()));
    }
    const auto& entry = m_cache_source_hint_unit[used++];
    entry->AttachTo(&m_gridSource->object());
    entry->name = "Source - type" + std::to_string(*type);
    entry->GetComponentInChildren<ItemSourceUnit>()->SetOtherSource(*type);
  }
  object().FindChild("Label - Else")->SetActive(used > 0);
  for (; used < m_cache_source_hint_unit.size(); ++used) m_cache_source_hint_unit[used]->AttachTo(m_objHide);
  m_gridSource->Reposition();
  m_panelSourceList->ResetPosition();
}
