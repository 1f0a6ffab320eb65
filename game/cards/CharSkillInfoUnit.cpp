/*
 * Shows a hero's skills with level, text, price and button, and the account's skill points with
 * their recovery time. The Refresh functions keep the hero in m_now_char, build battle data from
 * his definition and let SetSkillDetail fill the rows, which calls SetMoney for each.
 * CheckUnlockSkillUp may then give a button another operation, so it comes after them. Rows 0 to 2
 * hold the normal skills and the passive ones follow; buttons and positions count from 1. Update
 * looks at the points about once a second, and when they rise from 0 the panel is filled again.
 */
#include "game/cards/CharSkillInfoUnit.h"

#include "engine/scenes/SceneCompletion.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UITapArea.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalMode.h"
#include "game/app/Number.h"
#include "game/assets/SpriteNameTable.h"
#include "game/battle/CharData.h"
#include "game/battle/SpellParametersMono.h"
#include "game/cards/Cards.h"
#include "game/cards/GameEventDef_cards.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameConstant.h"
#include "game/data/GameDataSystem_account.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_tables.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"
#include "game/net/ApTimerObject.h"
#include "game/net/AppNetworkSystem_polling.h"

REGISTER(CharSkillInfoUnit)
SPARE_WIDGETS(CharSkillInfoUnit);

using LanguageStringTable::GetText;

namespace {
constexpr int kNormal = 3;  // skills; the passive ones follow

Row<t_item_data> BookAt(const t_character_data& def, int row) {
  if (row < kNormal) return GameDataSystem::GetItemDef(def.skills()[row]);
  const auto* passives = GameDataSystem::GetCharacterPassive(def.cid);
  // Passive skills are numbered from 1 in the tables, so row 3 asks for number 1 and row 4 for
  // number 2.
  return passives ? GameDataSystem::GetItemDef(Lookup(*passives, row - kNormal + 1)) : nullptr;
}
int LevelOf(const Row<t_account_warehouse_char>& hero, int row) {
  // A hero out of the tables, or a list too short for this row, gives level 1.
  return hero && hero->spell_lvs && row < std::ssize(*hero->spell_lvs) ? hero->spell_lvs[row] : 1;
}
Row<CharData> Build(const t_character_data& def) {
  // Built at level 1 and without a hero of the account, so it serves to read the skills and not
  // his values. The level of a skill is passed to its description separately.
  return GameDataSystem::BuildCharData(def.cid, def.rank, 1, "", GameMode::UI_MODE);
}
}  // namespace

// CheckUnlockSkillUp and CheckSkillLevelUpValid both ask here, so the lock and the dot go by the
// same level.
int CharSkillInfoUnit::LevelGap() { return GameConstant("char_spell_up_level_gap", 15); }

// ---- Which skills are shown

void CharSkillInfoUnit::Init() {
  // The flag is set by the first call, whatever comes of it, so the request goes out at most once
  // although each refresh comes through here.
  if (std::exchange(m_bInit, true) || !AppNetworkSystem::Instance) return;
  AppNetworkSystem::CheckSpellPoints({this, &CharSkillInfoUnit::OnSpellPoints});
}

void CharSkillInfoUnit::Refresh(const Row<t_account_warehouse_char>& hero, bool reposition) {
  if (!hero) return;
  Refresh(GameDataSystem::GetCharacterDef(hero->cid), hero, reposition);
  Refresh_SpellPoints();
}

void CharSkillInfoUnit::Refresh(const Row<t_character_data>& def, const Row<t_account_warehouse_char>& hero,
                                bool reposition, bool show_cd) {
  Init();
  // Noted before Refresh_SpellPoints runs, which would otherwise take the points for a rise from 0
  // and fill the panel a second time.
  m_temp_spell_points = GameDataSystem::GetAccountResource("spell_points");
  m_now_char = hero;
  const auto data = def ? Build(*def) : nullptr;
  if (!data) return;
  SetSkillDetail(0, kNormal, *def, *data, true, show_cd);
  // Passive skills start from 0 again in their own count. With five rows this covers 0 and 1,
  // which SetSkillDetail puts into rows 3 and 4.
  SetSkillDetail(0, static_cast<int>(skills.size()) - kNormal, *def, *data, false, show_cd);
  CheckUnlockSkillUp();
  // Without reposition the list stays where the player has scrolled it.
  if (!grid || !reposition) return;
  grid->Reposition();
  if (const auto view = grid->object().GetComponentInParents<UIScrollView>()) view->ResetPosition();
}

void CharSkillInfoUnit::RefreshUnit(const Row<t_account_warehouse_char>& hero, int pos) {
  if (!hero) return;
  Init();
  m_now_char = hero;
  const auto def = GameDataSystem::GetCharacterDef(hero->cid);
  const auto data = def ? Build(*def) : nullptr;
  // Fills a single row: pos 2 means index 1. A position above 3 fills none, and just the points
  // are brought up to date.
  if (data && pos <= kNormal) SetSkillDetail(pos - 1, pos, *def, *data, true, true);
  Refresh_SpellPoints();
}

void CharSkillInfoUnit::Refresh_PassiveSpell(const Row<t_character_data>& def,
                                             const Row<t_account_warehouse_char>& hero) {
  Init();
  m_now_char = hero;
  const auto data = def ? Build(*def) : nullptr;
  const auto* passives = def ? GameDataSystem::GetCharacterPassive(def->cid) : nullptr;
  if (!data || !passives || !hero) return;
  const auto& unlocks = GameDataSystem::m_character_passive_unlock_data;
  int passive = 1;
  for (const auto& [key, stars] : unlocks) {
    if (!passives->contains(key)) continue;
    passive = key;
    // Stops at the first of his passive skills whose stars aren't below the hero's, or ends with
    // the last. If the table gives 1, 3 and 5 in this order, a hero with 3 gets the second skill
    // and one with 6 the third.
    if (stars >= hero->strengthen) break;
  }
  // SetSkillDetail doesn't touch the rows outside its range, so the others have to be hidden
  // first.
  HideRows();
  SetSkillDetail(passive - 1, passive, *def, *data, false, true);
}

void CharSkillInfoUnit::HideRows() {
  for (const auto& row : skills) Cards::Switch(row.root, false);
}

// ---- One of them

void CharSkillInfoUnit::SetBackColour(const Ref<UISprite>& back, int colour) {
  constexpr std::array names{"Yellow", "Red", "Blue", "Purple", "Green", "White"};
  // The order of the names is the numbering of id_tag, and SetSkillDetail takes the last one for
  // locked skills. A number outside the list leaves the sprite alone.
  if (!back || colour < 0 || colour >= std::ssize(names)) return;
  WidgetExtensionMethods::SetSpriteNameByID(back, std::string("CharInfoAtlas_SkillBGColor") + names[colour]);
}

void CharSkillInfoUnit::SetSkillDetail(int from, int end, const t_character_data& def, const CharData& data,
                                       bool normal, bool show_cd) {
  const int support = GameDataSystem::GetCharSupportSkillIdx(GameDataSystem::GetCharacterDef(def.cid));
  for (int i = from; i < end; ++i) {
    // The index i counts within its kind and number within the rows: the passive skill at index 1
    // stands in row 4.
    const int number = normal ? i : i + kNormal;
    const auto spell = normal ? data.GetNormalKillSpell(i) : data.GetPassiveSpell(i);
    const auto book = BookAt(def, number);
    if (number >= std::ssize(skills)) continue;
    auto& row = skills[number];
    // A row needs both the spell of the battle data and the book with its name and text, or it is
    // hidden.
    Cards::Switch(row.root, spell && book);
    if (!spell || !book) continue;
    const int level = LevelOf(m_now_char, number);
    const int stars = Lookup(GameDataSystem::m_character_passive_unlock_data, i + 1);
    // Without a hero of the account nothing is locked. Otherwise a passive skill that needs 3
    // stars opens once strengthen is 3.
    const bool unlocked = normal || !m_now_char || stars <= m_now_char->strengthen;
    const auto text = ListUITools::GetSkillDescription(*book, *spell, level, normal, show_cd);

    const auto kind = GetText(normal ? "CHARLIST_MAIN_SPELL_STRING" : "CHARLIST_PASSIVE_SPELL_STRING");
    Cards::Write(row.m_skillName, book->c_name + "[4F8A3A]" + kind + "[-]");
    Cards::Write(row.m_skillLevel,
                 normal ? GetText("CHARACTER_24_LEVEL") + "[4F8A3A]" + std::to_string(level) + "[-]" : "");
    Cards::Write(row.m_skillDes, book->sub_description.empty() ? text.main : text.sub);
    Cards::Write(row.m_skillCondition, unlocked ? "" : StringTable::GetStringByKey("SPELL_ENABLE_BY_STAR", stars));
    Cards::Load(row.m_skillIcon, spell->m_SpellIcon);
    if (row.m_skillIcon) row.m_skillIcon->SetColour(unlocked ? Colour(1) : Colour(0.3f, 0.3f, 0.3f, 1));
    constexpr int kLocked = 5;
    SetBackColour(row.m_skillIconBG, unlocked ? book->id_tag : kLocked);
    if (row.m_skillUpAnime) {
      // Hidden with each refresh, while its text is made ready for ActiveSkillUpAnime to show.
      row.m_skillUpAnime->SetActive(false);
      const auto gain = row.m_skillUpAnime->FindChild("Label - Des");
      if (gain) gain->GetComponent<UILabel>()->SetText(text.level_up);
    }
    Cards::Switch(row.m_skillSupport, normal && i == support);
    SetMoney(row, level, def.rank, normal, unlocked);
  }
}

static void SetButton(const Ref<UIButton>& button, bool valid, const std::string& operation, int number) {
  if (!button) return;
  // The button carries the number of its row, counted from 1 like the positions in RefreshUnit and
  // ActiveSkillUpAnime.
  button->m_text = std::to_string(number);
  button->SetClick(nullptr, operation);
  // A button that isn't valid stays in view with the dark sprite, but its tap area is off.
  if (const auto area = button->object().GetComponent<UITapArea>()) area->SetEnabled(valid);
  if (const auto sprite = button->object().GetComponent<UISprite>()) {
    WidgetExtensionMethods::SetSpriteNameByID(sprite,
                                              valid ? "CharInfoAtlas_PLUS_BTN_LIGHT" : "CharInfoAtlas_PLUS_BTN_DARK");
  }
}

// The row must be an element of skills itself and not a copy, because its number is worked out
// from its address.
void CharSkillInfoUnit::SetMoney(UISkill& row, int level, int rank, bool normal, bool unlocked) {
  if (row.m_skillUpBtn) row.m_skillUpBtn->object().SetActive(normal);
  Cards::Switch(row.m_transMoney, normal);
  Cards::Show(row.m_skillUpLimit, false);
  const auto prices = Lookup(GameDataSystem::m_spell_up_money_data, rank);
  if (!prices) return LogWarning(" Spell Up Data is something wrong... ");
  const auto price = Lookup(prices->data_dict, level);
  // A level without an entry in the price table costs 0.
  const int money = price ? price->money : 0;
  Cards::Write(row.m_skillMoney, Number(money));
  // A skill can't overtake its hero: at hero level 20 a skill of level 19 can still be raised, one
  // of level 20 can't.
  const bool valid = level < heroLevel() && heroLevel() > 1 && unlocked;
  // Too little money doesn't darken the button; it gives it another operation instead.
  SetButton(row.m_skillUpBtn, valid,
            GameDataSystem::game_money() < money ? "OnClick_SkillUp_BuyMoney" : "OnClick_SkillUp",
            static_cast<int>(&row - skills.data()) + 1);
}

// Young heroes are told when they may learn.
void CharSkillInfoUnit::CheckUnlockSkillUp() {
  if (!m_now_char) return;
  const auto& unlocks = GameDataSystem::m_character_passive_unlock_data;
  for (int i = 0; i < std::ssize(skills); ++i) {
    if (!skills[i].m_spriteLock) continue;
    // Row 3 looks for passive skill 1. The normal rows come to -2, -1 and 0, below the numbers of
    // the passive ones.
    const auto passive = unlocks.find(i - kNormal + 1);
    const bool locked = heroLevel() < LevelGap() && (passive == unlocks.end() || m_now_char->star >= passive->second);
    skills[i].m_spriteLock->SetActive(locked);
    // The button is made live although the skill can't be learned yet, so that a tap still gets an
    // answer. This replaces what SetMoney has set.
    if (locked) SetButton(skills[i].m_skillUpBtn, true, "OnClick_SkillUp_LevelUnLock", i + 1);
  }
}

void CharSkillInfoUnit::ActiveSkillUpAnime(int pos) {
  HideSkillUps();
  // The position counts from 1, and at throws if there is no such row.
  Cards::Switch(skills.at(pos - 1).m_skillUpAnime, true);
  // Drops the call of an earlier rise. After rises at 0 and 0.5 seconds it would hide the second
  // one at 0.8, when it had been shown for just 0.3.
  CancelCalls(&CharSkillInfoUnit::HideSkillUps);
  CallLater(0.8f, &CharSkillInfoUnit::HideSkillUps);
}
void CharSkillInfoUnit::HideSkillUps() {
  for (const auto& row : skills) Cards::Switch(row.m_skillUpAnime, false);
}

// ---- Points

void CharSkillInfoUnit::Update() {
  m_update_timer += Time::delta;
  if (m_update_timer <= 1) return;
  m_update_timer = 0;
  Refresh_SpellPoints();
}

std::string CharSkillInfoUnit::RecoveryTime() const {
  const int most = GameDataSystem::GetAccountResource("spell_points_max");
  // At the maximum nothing recovers, so a word takes the place of the time.
  if (GameDataSystem::GetAccountResource("spell_points") >= most) return GetText("MAINMENU_08_MAX");
  // Without a network, or with a time already past, this is 0; 95 seconds are written as 1:35.
  const int left = AppNetworkSystem::Instance ? std::max(AppNetworkSystem::GetSpRecoveryTime(), 0) : 0;
  return Join(":", left / 60, left % 60);
}

void CharSkillInfoUnit::Refresh_SpellPoints() {
  if (!labelSpellPoints || !spriteSpellPoints) return;
  const int points = GameDataSystem::GetAccountResource("spell_points");
  const int before = std::exchange(m_temp_spell_points, points);
  // The call fills the rows and ends up in this function again, this time with before equal to
  // points, and so gets to write the label.
  if (points > 0 && before == 0 && m_now_char) return Refresh(m_now_char);  // he can learn again
  const auto text = [](const char* key) { return StringTable::GetStringByKey(key); };
  labelSpellPoints->SetText(points < 1
                                ? RecoveryTime() + text("NO_SPELL_POINT")
                                : text("HAVE_SPELL_POINT") + " : " + Number(points) + "(" + RecoveryTime() + ")");
  spriteSpellPoints->SetColour(points < 1 ? Colour(1) : Colour(0.5f, 0.5f, 0.5f, 1));
  m_addPoints->SetActive(points < 1);  // nobody sells any before
  constexpr int kSkillDot = 8;
  // Sent each time, also when false, so that the dot goes out again. It needs both a point to
  // spend and a skill to spend it on.
  dispatchEvent(Event::CHAR_INFO_GREEN_POINT_SHOW,
                {.iData = kSkillDot, .bData = points > 0 && CheckSkillLevelUpValid()});
}

// Asks whether a normal skill lags behind the hero, without regard to money or passive skills. At
// hero level 20, skills of 20, 18 and 20 give true.
bool CharSkillInfoUnit::CheckSkillLevelUpValid() const {
  const auto def = m_now_char ? GameDataSystem::GetCharacterDef(m_now_char->cid) : nullptr;
  if (!def || m_now_char->level < LevelGap()) return false;
  const auto books = def->skills();
  for (int i = 0; i < kNormal; ++i) {
    // An empty place holds 0 and must be passed over, since LevelOf may give 1 for it and it would
    // seem to lag behind.
    if (books[i] != 0 && LevelOf(m_now_char, i) < m_now_char->level) return true;
  }
  return false;
}
