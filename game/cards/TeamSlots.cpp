/*
 * Shows a team as cards in five places and reads the line-up back from them. Show fills every
 * place from the team's serial numbers, and the places from kFirstSupporter on get their skill as
 * well. A card's object name carries its hero's serial number, so shown() still knows who stands
 * where after a card was carried elsewhere. Toggle changes the team record alone; the cards follow
 * at the next Show. A chosen skill is saved in the account's preferences and its place is drawn
 * again.
 */
#include "game/cards/TeamSlots.h"

#include "engine/formats/Text.h"
#include "engine/scenes/SceneCompletion.h"
#include "game/app/AppPlayerPrefs.h"
#include "game/app/MessageBox.h"
#include "game/cards/Cards.h"
#include "game/cards/CharInfoUnit.h"
#include "game/cards/ListUITools.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/GameDataSystem_items.h"
#include "game/data/GameDataSystem_warehouse.h"

REGISTER(TeamSlots)
SPARE_WIDGETS(TeamSlots);

namespace {

// "Button-Sort<key>-<cid>-<rank>-<sn>"
std::string NameOf(const t_account_warehouse_char& hero) {
  const auto key = ListUITools::SortingMethod(hero.level, hero.rank, hero.strengthen, hero.star, 0, SORTING_TYPE::RANK);
  return Join("-", "Button", "Sort" + key, hero.cid, hero.rank, hero.sn);
}
// Reads back what NameOf wrote: "Button-Sort12-Char_A-3-87" gives "87". A dash inside the sorting
// key or the cid would shift the parts, so neither may contain one. No card, or a name with fewer
// than five parts, gives "0".
std::string SerialIn(const Ref<SceneObject>& card) {
  const auto parts = card ? Split(card->name, "-") : std::vector<std::string>();
  return parts.size() > 4 ? parts[4] : "0";
}

void PlaceStars(const CharInfoUnit& card, int count) {
  constexpr float kStep = 18.2f;
  for (int i = 0; i < std::min<int>(count, std::ssize(card.m_spriteStars)); ++i) {
    auto& star = card.m_spriteStars[i]->object();
    // Centres the row around x = 0: three stars stand at -18.2, 0 and 18.2, two at -9.1 and 9.1.
    const float x = (static_cast<float>(i) - static_cast<float>(count - 1) / 2) * kStep;
    star.SetLocalPosition({x, star.localPosition().y, 0});
  }
}

}  // namespace

void TeamSlots::Show(const t_account_team& team) {
  for (int i = 0; i < std::ssize(m_Grids); ++i) {
    ShowCard(i, team.GetCharSn(i));
    if (i >= kFirstSupporter) ShowSupport(i, team.GetCharSn(i));
  }
}

void TeamSlots::ShowCard(int place, const std::string& sn) {
  const auto& grid = m_Grids[place];
  const auto hero = GameDataSystem::GetChar(sn);
  auto card = grid->object().child(0);
  // A card goes when its place is now empty or belongs to another hero. The same hero's card is
  // kept and only refreshed.
  if (card && (!hero || SerialIn(card) != sn)) {
    card->Destroy();
    card = nullptr;
  }
  if (!hero) return;
  if (!card) card = Copy(m_CharDataTemplates, &grid->object());
  // Written for kept cards too, since level, rank and stars go into the name and may have changed.
  card->name = NameOf(*hero);
  const auto info = card->GetComponent<CharInfoUnit>();
  info->Refresh(hero);
  Cards::Write(UITools::GetComponentInChild<UILabel>(card, "Label - Name"),
               GameDataSystem::GetCharacterDef_Name(hero->cid));
  PlaceStars(*info, hero->strengthen);
  ListUITools::SetKarma(card, GameDataSystem::GetKarmaAchievesByChar(hero));
  grid->RepositionLater();
}

t_account_team::Slots TeamSlots::shown() const {
  t_account_team::Slots sns;
  std::ranges::transform(m_Grids, sns.begin(), [](auto& grid) { return SerialIn(grid->object().child(0)); });
  return sns;
}

std::optional<int> TeamSlots::Toggle(t_account_team& team, const std::string& sn) {
  // A search without result ends at the size of the list, so that number stands for "not found"
  // below.
  const auto place_of = [&](const std::string& who) {
    return static_cast<int>(std::ranges::find(team.team_sns, who) - team.team_sns.begin());
  };
  const int full = static_cast<int>(std::ssize(team.team_sns));
  if (const int place = place_of(sn); place < full) {
    team.RemoveCharSn(place);
    return -1;
  }
  // An empty place holds "0", so this finds the first free one. With "12", "0", "7", "0", "0" a
  // new hero goes to place 1; with no "0" left the team stays as it was.
  const int place = place_of("0");
  if (place == full) return std::nullopt;
  team.SetCharSn(place, sn);
  return place;
}

int TeamSlots::PlaceOf(Ref<SceneObject> object) const {
  // Climbs from the tapped object through its parents, so a button deep inside a card also finds
  // its place.
  for (; object; object = object->parent()) {
    const auto found = std::ranges::find(m_NowTeamMember, object);
    if (found != m_NowTeamMember.end()) return static_cast<int>(found - m_NowTeamMember.begin());
  }
  return -1;
}

void TeamSlots::Select(int place) {
  m_selected = place;
  for (int i = 0; i < std::ssize(m_NowTeamMember); ++i) {
    m_NowTeamMember[i]->FindChild("Scale Animation")->SetActive(i == place);
  }
}

void TeamSlots::OnClick_CharLeaveTeam(Ref<SceneObject> card) {
  // A card outside the five places is ignored. Taking the hero out of the team is left to whoever
  // set onRemove.
  if (const int place = PlaceOf(card); place >= 0) onRemove(place);
}

// ---- Supporters' skills

int& TeamSlots::SupportSkill(t_account_team& team, int place) {
  // Each place but the first supporter's leads to sub_sk_2, so pass only places 3 and 4.
  return place == kFirstSupporter ? team.sub_sk_1 : team.sub_sk_2;
}

void TeamSlots::ShowSupport(int place, const std::string& sn) {
  const auto& slot = m_NowTeamMember[place];
  const auto hero = GameDataSystem::GetChar(sn);
  const auto skills = slot->FindChild("Skill"), name = slot->FindChild("Label - SkillName");
  Cards::Switch(skills, hero != nullptr);
  Cards::Switch(name, hero != nullptr);
  if (!hero) return;
  // The choice belongs to team and hero together, so m_iNowTeamId must be set before Show.
  const int chosen = GameDataSystem::GetSupportSkill(m_iNowTeamId, sn);
  if (skills) ShowSkills(skills, sn, chosen);
  const auto definition = GameDataSystem::GetCharacterDef(hero->cid);
  if (!name || !definition) return;
  // chosen counts from 0, and at() throws if it lies beyond the hero's skills.
  if (const auto spell = GameDataSystem::GetItemDef(definition->skills().at(chosen))) {
    name->GetComponent<UILabel>()->SetText(spell->c_name);
  }
}

void TeamSlots::ShowSkills(const Ref<SceneObject>& panel, const std::string& sn, int marked) {
  const auto hero = GameDataSystem::GetChar(sn);
  const auto definition = hero ? GameDataSystem::GetCharacterDef(hero->cid) : nullptr;
  if (!definition) return;
  const auto icons = ListUITools::GetCharNormalSkillData(sn);
  const auto spells = definition->skills();
  for (int i = 0; i < std::ssize(spells); ++i) {
    const auto button = panel->FindChild("Skill" + std::to_string(i + 1));
    const auto spell = GameDataSystem::GetItemDef(spells[i]);
    Cards::Switch(button, spell != nullptr);
    if (!button || !spell) continue;
    // There may be fewer icons than skills; a button without one keeps its picture.
    if (i < std::ssize(icons))
      Cards::Load(UITools::GetComponentInChild<UITexture>(button, "Texture - SkillIcon"), icons[i]);
    Cards::Write(UITools::GetComponentInChild<UILabel>(button, "Label - Name"), spell->c_name);
    // Buttons count from 1 but this mark from 0: "Skill1" holds "Sprite - Select0".
    Cards::Switch(button->FindChild("Sprite - Select" + std::to_string(i)), i == marked);
    Cards::Switch(button->FindChild("Sprite - Tick"), i == marked);
    if (const auto frame = UITools::GetComponentInChild<UISprite>(button, "Sprite - Frame")) {
      frame->SetSprite(i == marked ? "skill_tick_frame01" : "skill_tick_frame02");
    }
  }
}

int TeamSlots::SkillIndex(const std::string& button) {
  // "Skill2" leaves "2" and gives 1. The name needs at least the five letters of "Skill", because
  // substr throws when it starts past the end.
  return ToInt(button.substr(std::string_view("Skill").size())) - 1;
}

void TeamSlots::OnClick_SelectSkill(Ref<SceneObject> button) { SelectSkill(PlaceOf(button), button->name); }

void TeamSlots::SelectSkill(int place, const std::string& skill) {
  const int index = SkillIndex(skill);
  // The hero is read from the card that stands there now. Outside the places, or without a key for
  // him, nothing is saved.
  const auto key = place < 0 ? "" : GameDataSystem::SupportSkillKey(m_iNowTeamId, shown()[place]);
  if (index < 0 || key.empty()) return;
  // Saved before the redraw, because ShowSupport asks for the choice again instead of being given
  // it.
  AccountPrefsFile::SetInt(key, index);
  ShowSupport(place, shown()[place]);
}
