/*
 * Sorts lists of people by a chosen order, names that order for display, and steps to the next one
 * when the player switches.
 */
#include "game/social/PeopleOrder.h"

#include "engine/formats/Text.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/LanguageStringTable.h"

namespace PeopleOrder {

// Level, rank and element form a circle. STAR stands outside it and is returned unchanged.
SORTING_TYPE Next(SORTING_TYPE order) {
  switch (order) {
    case SORTING_TYPE::LV:
      return SORTING_TYPE::RANK;
    case SORTING_TYPE::RANK:
      return SORTING_TYPE::ELEMENT;
    case SORTING_TYPE::ELEMENT:
      return SORTING_TYPE::LV;
    case SORTING_TYPE::STAR:
      break;
  }
  return order;
}

std::string TextOf(SORTING_TYPE order) {
  static const std::map<SORTING_TYPE, std::string> kTexts{{SORTING_TYPE::LV, "COMMUNITY_06_SORTING_LV"},
                                                          {SORTING_TYPE::RANK, "COMMUNITY_07_SORTING_RANK"},
                                                          {SORTING_TYPE::ELEMENT, "COMMUNITY_08_SORTING_ELEMENT"},
                                                          {SORTING_TYPE::STAR, "COMMUNITY_09_SORTING_STAR"}};
  // An order without an entry in the table makes at() throw, so a new one needs its text here.
  return LanguageStringTable::GetText(kTexts.at(order));
}

// Elements count upwards, all else downwards. Among equals the higher rank comes first, or the higher level.
void Sort(std::vector<Row<t_account_friends_info>>& people, SORTING_TYPE order) {
  std::ranges::stable_sort(people, {}, [order](const auto& person) {
    // Negated because the sort runs upwards: levels 30 and 12 become -30 and -12, which puts 30
    // first. People equal in both values keep the order they had.
    const int level = -ToInt(person->level), rank = -ToInt(person->rank);
    switch (order) {
      case SORTING_TYPE::LV:
        return std::pair(level, rank);
      case SORTING_TYPE::STAR:
        return std::pair(-ToInt(person->star), rank);
      case SORTING_TYPE::RANK:
        return std::pair(rank, level);
      case SORTING_TYPE::ELEMENT:
        break;
    }
    return std::pair(GameDataSystem::GetCharacterDef_Element(person->cid), rank);
  });
}

}  // namespace PeopleOrder
