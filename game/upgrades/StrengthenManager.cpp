/*
 * Chooses which upgrade screen is seen and keeps the tabs, the title and that screen in step.
 * Refresh sets the type, lays out the tabs and selects a kind, by its tab or, for books, directly.
 * Both ways end in OnSelect_StrengthKind, which swaps the screens. A serial is sent on as an event
 * afterwards, when the screen is already up.
 */
#include "game/upgrades/StrengthenManager.h"

#include "game/cards/CharInfoUnit.h"
#include "game/data/GameDataSystem_stages.h"
#include "game/data/LanguageStringTable.h"
#include "game/ui/MenuManager.h"
#include "game/ui/PaperTab.h"
#include "game/upgrades/GameEventDef_upgrades.h"

REGISTER(StrengthenManager)

namespace {

constexpr std::array kKinds{ITEM_TYPE::WEAPON, ITEM_TYPE::ARMOR, ITEM_TYPE::ACC, ITEM_TYPE::ARTIFACT};
constexpr float kTabWidth = 202;

}  // namespace

Ref<Strengthen_BaseUI> StrengthenManager::ScreenOf(STRENGTHEN_TYPE type, int kind) const {
  const bool strengthen = type == STRENGTHEN_TYPE::STRENGTHEN;
  const auto slot = static_cast<std::size_t>(type);
  // Artifacts and books have screens of their own for strengthening alone; for other types the
  // kind makes no difference. A type outside the list gives null, as does a screen without its
  // component.
  const auto screen = strengthen && kind == ITEM_TYPE::ARTIFACT ? mainArtifactUI
                      : strengthen && IsBook(kind)              ? mainSpellUI
                      : slot < mainEquipUI.size()               ? mainEquipUI[slot]
                                                                : nullptr;
  return screen ? screen->GetComponent<Strengthen_BaseUI>() : nullptr;
}

void StrengthenManager::Refresh(STRENGTHEN_TYPE type, int kind, const std::string& sn) {
  // Weapons stand for the type as a whole here: without a screen for them, the workbench falls
  // back to strengthening.
  if (!ScreenOf(type, ITEM_TYPE::WEAPON)) type = STRENGTHEN_TYPE::STRENGTHEN;
  m_type = type;
  // Reads m_type, so that must be set first.
  PlaceTabs(type == STRENGTHEN_TYPE::STAR_UP || IsBook(kind));
  const auto found = std::ranges::find(kKinds, kind);
  if (IsBook(kind)) {
    OnSelect_StrengthKind(kind);
  } else {
    // A kind that has no tab selects the first one.
    OnSelect_Tab(tabs.at(found == kKinds.end() ? 0 : found - kKinds.begin()));
  }
  if (sn.empty()) return;
  // Indexed by STRENGTHEN_TYPE. The third entry just keeps the places right, as enchanting sends
  // no event.
  const std::array kEvents{Event::STRENGTHEN_UI_SHOW, Event::REFINING_UI_SHOW, Event::REFINING_UI_SHOW,
                           Event::EQUIP_STARUP_UI_SHOW};
  if (type != STRENGTHEN_TYPE::ENCHANT) {
    dispatchEvent(kEvents[static_cast<std::size_t>(type)], {.iData = kind, .strData = sn});
  }
}

// From the right to the left.
void StrengthenManager::PlaceTabs(bool none) {
  int shown = 0;
  // With all four offered, artifacts stand at 0, accessories at -202, armour at -404 and weapons
  // at -606, in a frame 4 * 202 + 31 = 839 wide. A tab that is not offered leaves no gap.
  for (std::size_t i = tabs.size(); i-- > 0;) {
    const bool offered = !none && ScreenOf(m_type, kKinds[i]) &&
                         (m_type == STRENGTHEN_TYPE::STRENGTHEN || kKinds[i] != ITEM_TYPE::ARTIFACT);
    tabs[i]->SetActive(offered);
    if (!offered) continue;
    const Vec3 place = tabs[i]->localPosition();
    tabs[i]->SetLocalPosition({-kTabWidth * static_cast<float>(shown++), place.y, place.z});
  }
  spriteTabFrame->SetAlpha(shown > 0 ? 1 : 0);
  if (shown > 0) spriteTabFrame->SetSize(kTabWidth * static_cast<float>(shown) + 31, spriteTabFrame->height());
}

void StrengthenManager::OnSelect_Tab(Ref<SceneObject> tab) {
  for (std::size_t i = 0; i < tabs.size(); ++i) {
    const bool selected = tabs[i] == tab;
    SelectPaperTab(tabs[i], selected, "btn_06_pressed", "btn_06_normal");
    if (selected) OnSelect_StrengthKind(kKinds[i]);
  }
}

void StrengthenManager::OnSelect_StrengthKind(int kind) {
  static const std::map<int, std::string> kNames{{ITEM_TYPE::WEAPON, "WEAPON"},     {ITEM_TYPE::ARMOR, "ARMOR"},
                                                 {ITEM_TYPE::ACC, "ACC"},           {ITEM_TYPE::ARTIFACT, "ARTIFACT"},
                                                 {ITEM_TYPE::NORMAL_SPELL, "BOOK"}, {ITEM_TYPE::PASSIVE_SPELL, "BOOK"}};
  // Weapons and armour can share a screen, so a changed kind must call ShowMenu again even if the
  // screen is the same.
  const bool changed = std::exchange(m_kind, kind) != kind;
  const bool stars = m_type == STRENGTHEN_TYPE::STAR_UP;
  const std::string title =
      m_type == STRENGTHEN_TYPE::REFINING ? "BAGGAGE_POWERUP"
      : m_type == STRENGTHEN_TYPE::ENCHANT
          ? "CAP_FOLD_IN"
          : (stars ? "STRENGTHEN_TITLE_STAR_UP_" : "STRENGTHEN_TITLE_STRENGTHEN_") + kNames.at(kind);
  LabelTitle->SetText(LanguageStringTable::GetText(title));
  const auto screen = ScreenOf(m_type, kind);
  if (screen == m_curr_strengthen_ui && !changed) return;
  if (m_curr_strengthen_ui && screen != m_curr_strengthen_ui) m_curr_strengthen_ui->HideMenu();
  m_curr_strengthen_ui = screen;
  if (screen) screen->ShowMenu();
}

void StrengthenManager::OnDisable() {
  HideEquipChar();
  // Forgetting the screen makes the next opening call ShowMenu, even for the same screen and kind.
  if (const auto screen = std::exchange(m_curr_strengthen_ui, nullptr)) screen->HideMenu();
}

// Beside the thing, towards the middle.
void StrengthenManager::ShowWearer(const Ref<CharInfoUnit>& card, const Row<t_account_warehouse_char>& hero,
                                   const Ref<SceneObject>& anchor) {
  auto& object = card->object();
  object.SetActive(static_cast<bool>(hero));
  if (!hero) return;
  object.SetPosition(anchor->position());
  // Read back after the world position is set, because the side is judged in local space: 200
  // becomes 50, and -200 becomes -50.
  const Vec3 place = object.localPosition();
  object.SetLocalPosition({place.x + (place.x > 0 ? -150 : 150), place.y, place.z});
  card->Refresh(hero);
}
void StrengthenManager::HideEquipChar() { equipCharUnit->object().SetActive(false); }
