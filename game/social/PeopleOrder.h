// The orders in which lists of friends and enemies can be put.
#pragma once

#include "game/cards/ListUITools.h"
#include "game/data/records/social.h"

namespace PeopleOrder {

SORTING_TYPE Next(SORTING_TYPE order);  // level, rank, element
std::string TextOf(SORTING_TYPE order);
void Sort(std::vector<Row<t_account_friends_info>>& people, SORTING_TYPE order);

}  // namespace PeopleOrder
