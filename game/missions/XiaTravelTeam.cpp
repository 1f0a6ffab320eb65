/*
 * Turns a mission's lists of wishes into places, and works out the chance of success from the
 * heroes put into them. The constructor lays out the places with no heroes; the figures are
 * counted afresh from the places at each call. SuccessRate reads the mission, so a team made by
 * default can't be asked for it.
 */
#include "game/missions/XiaTravelTeam.h"

#include "engine/formats/Text.h"
#include "game/data/GameDataSystem_heroes.h"

namespace {

constexpr int kHidden = 100;  // specialities from here on are nobody's business
constexpr std::size_t kMostPlaces = 5;

// Empty pieces and numbers from kHidden on are dropped: "3,,120,7" gives 3 and 7.
std::vector<int> Numbers(const std::string& text) {
  std::vector<int> numbers;
  for (const auto& piece : Split(text, ",")) {
    if (!piece.empty() && ToInt(piece) < kHidden) numbers.push_back(ToInt(piece));
  }
  return numbers;
}

}  // namespace

XiaTravelTeam::XiaTravelTeam(const Row<t_xiatravel_mission_data>& mission) : mission(mission) {
  for (const int speciality : Numbers(mission->speciality_list)) places.push_back({speciality});
  for (const int element : Numbers(mission->element_list)) {
    // Elements 1 to 3 become 14 to 16, which GetSpecilityToElement turns back.
    if (element >= 1 && element <= 3) places.push_back({element + 13});
  }
  // Elements were added last, so they are the first to be cut.
  if (places.size() > kMostPlaces) places.resize(kMostPlaces);
}

int XiaTravelTeam::GetTeamCount() const {
  return static_cast<int>(std::ranges::count_if(places, [](const auto& place) { return bool(place.hero); }));
}

int XiaTravelTeam::ElementPoints() const {
  return static_cast<int>(std::ranges::count_if(
      places, [](const auto& place) { return place.hero && GetSpecilityToElement(place.wanted) != 0; }));
}

int XiaTravelTeam::SpecialityRatio() const {
  int ratio = 0;
  for (const auto& place : places) {
    const auto speciality = GameDataSystem::GetSpecailityDataById(place.wanted);
    if (place.hero && speciality && GetSpecilityToElement(place.wanted) == 0) ratio += speciality->add_ratio;
  }
  return ratio;
}

int XiaTravelTeam::SuccessRate() const {
  // A basic 40, two element places at 10 each and 15 from specialities make 75.
  return std::min(mission->basic_ratio + mission->element_ratio * ElementPoints() + SpecialityRatio(), 100);
}

std::string XiaTravelTeam::GetSn(int place) const {
  return place < std::ssize(places) && places[place].hero ? places[place].hero->sn : "0";
}

bool XiaTravelTeam::CheckFits(const t_account_warehouse_char& hero, int speciality) {
  const int element = GetSpecilityToElement(speciality);
  // An element is met by the hero's own, or else by its number among his specialities.
  if (element != 0 && GameDataSystem::GetCharacterDef_Element(hero.cid) == element) return true;
  const auto known = Lookup(GameDataSystem::m_character_speciality_data, hero.cid);
  return GameDataSystem::GetSpecailityDataById(speciality) && std::ranges::find(known, speciality) != known.end();
}
