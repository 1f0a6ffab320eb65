/*
 * Fills a row of skill slots, for a hero's screens and for fights. The first half writes icons,
 * names, levels and book colours into named children of each slot; the second passes countdown
 * calls on to the UISkillMask of a slot. Parts that a slot lacks are skipped, so differently built
 * slots can share this code.
 */
#include "game/battle/hud/UISkills.h"

#include "engine/ui/UILabel.h"
#include "engine/ui/UITapArea.h"
#include "engine/ui/UITexture.h"
#include "game/app/UITools.h"
#include "game/assets/SpriteNameTable.h"
#include "game/battle/SkillDescription.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/LanguageStringTable.h"

REGISTER(UISkills)

using UITools::GetComponentInChild;

namespace {

void Show(const Ref<SceneObject>& slot, const char* name, bool shown) {
  if (const auto child = slot->FindChild(name)) child->SetActive(shown);
}

void LoadIcon(const Ref<SceneObject>& slot, const std::string& icon) {
  if (const auto picture = GetComponentInChild<UITexture>(slot, "Skill")) picture->Load(icon);
}

void Write(const Ref<SceneObject>& slot, const char* name, const std::string& text) {
  if (const auto label = GetComponentInChild<UILabel>(slot, name)) label->SetText(text);
}

// Each kind of book has its colour.
void SetBackground(const Ref<SceneObject>& slot, const char* name, const Row<t_item_data>& book) {
  static constexpr std::array kColours{"Yellow", "Red", "Blue", "Purple", "Green", "White"};
  const auto sprite = GetComponentInChild<UISprite>(slot, name);
  // No book counts as kind 0, which is yellow. Kind 2 gives the sprite name ending in Blue, and a
  // kind past the list leaves the sprite as it was.
  const std::size_t kind = book ? book->id_tag : 0;
  if (!sprite || kind >= kColours.size()) return;
  WidgetExtensionMethods::SetSpriteNameByID(sprite, std::string("FightPrepareAtlas_SkillBGColor") + kColours[kind]);
}

}  // namespace

void UISkills::EnableSkillIcon(bool shown) {
  for (const auto& slot : m_Skills) Show(slot, "Skill", shown);
}

void UISkills::SetCharSkillsIcon(const std::vector<std::string>& normal, const std::vector<std::string>& passive,
                                 const std::vector<int>& book_ids) {
  auto icons = normal;
  // Passive skills follow the normal ones only where there are more than three slots. With six
  // slots, three normal and two passive skills fill 0 to 4, and slot 5 is hidden.
  if (m_Skills.size() > 3) icons.insert(icons.end(), passive.begin(), passive.end());
  for (std::size_t i = 0; i < m_Skills.size(); ++i) {
    const auto& slot = m_Skills[i];
    slot->SetActive(i < icons.size());
    if (i >= icons.size()) continue;
    Show(slot, "Skill", true);
    LoadIcon(slot, icons[i]);
    // Books go by the same index as the joined icons; a slot past their end keeps its background.
    if (i < book_ids.size()) SetBackground(slot, "Skill - bg", GameDataSystem::GetItemDef(book_ids[i]));
  }
}

void UISkills::SetCharNormalSkill(const std::array<Row<t_item_data>, 3>& books,
                                  const List<Link<SpellParametersMono>>& spells, const List<int>& levels, int support) {
  for (std::size_t i = 0; i < m_Skills.size(); ++i) {
    // A support of 0 or more picks one skill: with 2, slot 0 shows skill 2 and the other slots are
    // hidden. Below 0 each slot shows the skill of its own index.
    const std::size_t skill = support < 0 ? i : support;
    const bool shown = support < 0 || i == 0;
    m_Skills[i]->SetActive(shown);
    // The three lists may differ in length, and a skill needs an entry in each. Otherwise the slot
    // keeps what it showed.
    if (!shown || skill >= books.size() || skill >= spells.size() || skill >= levels.size()) continue;
    ShowSkill(m_Skills[i], books[skill], spells[skill].get(), levels[skill]);
  }
}

// Name and colour come from the book, the icon from the spell, and the description from both at
// the given level. Without either, nothing is written.
void UISkills::ShowSkill(const Ref<SceneObject>& slot, const Row<t_item_data>& book,
                         const Row<SpellParametersMono>& spell, int level) {
  if (!book || !spell) return;
  LoadIcon(slot, spell->m_SpellIcon);
  Write(slot, "Label - Name", book->c_name);
  Write(slot, "Label - Text", ListUITools::GetSkillDescription(*book, *spell, level, true, false).main);
  Write(slot, "Label - Level", LanguageStringTable::GetText("CHARACTER_24_LEVEL") + std::to_string(level));
  SetBackground(slot, "Sprite - IconBg", book);
}

void UISkills::SetCharSkillDetail(const std::string& sn, const List<std::string>& icons, const std::string& name,
                                  int index) {
  if (!m_SubMember) return;
  Write(m_SubMember, "Label - Name", name);
  // The list itself may be absent, so it is tested before its size. The index is checked for being
  // negative before the cast, which would turn -1 into a huge number.
  const bool known = icons && index >= 0 && static_cast<std::size_t>(index) < icons.size();
  // The tap area goes with the icon: without a known skill there is nothing to open.
  if (const auto area = GetComponentInChild<UITapArea>(m_SubMember, "Skill")) area->SetEnabled(known);
  Show(m_SubMember, "Texture - SkillIcon", known);
  Row<t_item_data> book;
  if (known) {
    if (const auto picture = GetComponentInChild<UITexture>(m_SubMember, "Texture - SkillIcon")) {
      picture->Load(icons[index]);
    }
    const auto books = GameDataSystem::GetSpellIdsOfChar(sn);
    // The hero's book list is checked on its own, as it may be shorter than the icons.
    if (static_cast<std::size_t>(index) < books.size()) book = GameDataSystem::GetItemDef(books[index]);
  }
  // Also run without a book, so that the colour of the skill shown before doesn't remain.
  SetBackground(m_SubMember, "Sprite - IconBg", book);
}

// ---- In fights

Ref<UISkillMask> UISkills::Mask(int slot) const {
  // Gives null for a slot out of range or without a mask, which the calls below take as nothing to
  // do.
  if (slot < 0 || static_cast<std::size_t>(slot) >= m_Skills.size()) return nullptr;
  return m_Skills[slot]->GetComponentInChildren<UISkillMask>();
}

// Only sets the total that later countdowns are measured by; the shade isn't redrawn.
void UISkills::InitMask(int slot, float seconds) {
  if (const auto mask = Mask(slot)) mask->InitCD(seconds);
}
// Sets the total as well, but also ends a running countdown and clears the shade.
void UISkills::ResetMask(int slot, float seconds) {
  if (const auto mask = Mask(slot)) mask->ResetCD(seconds);
}
void UISkills::SetCDTime(int slot, float seconds_left) {
  // Needs a total from InitMask or ResetMask. With 10 in all and 4 left, the shade covers 0.4. A
  // time of 0 or less changes nothing, so it can't be used to end a countdown.
  if (const auto mask = Mask(slot)) mask->SetCD(seconds_left);
}
void UISkills::StartCountDown(int slot) {
  // Starts again from the full total, but only on a mask that is active; the other calls don't ask
  // for that.
  if (const auto mask = Mask(slot); mask && mask->object().active()) mask->StartCD();
}
void UISkills::StopCountDown(int slot) {
  // Freezes the shade where it stands; ResetMask is the call that clears it.
  if (const auto mask = Mask(slot)) mask->StopCD();
}
