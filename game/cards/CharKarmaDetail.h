// One level of a hero's bond: what it asks for, and how far the account is with it.
#pragma once

#include "game/data/records/heroes.h"
#include "game/data/records/items.h"
#include "game/data/records/warehouse.h"

struct CharKarmaDetail {
  // A hero or a thing.
  struct Target {
    Row<t_character_data> hero;
    Row<t_item_data> item;
    bool achieved = false;
    bool exist = false;  // the account has it
    int level = 0;       // to be shown with it
  };
  // How it stands for a hero of the account, or for one out of the tables: for him nothing is achieved.
  CharKarmaDetail(const t_karma_data& karma, const Row<t_account_warehouse_char>& hero);

  static bool IsOfHeroes(int type);  // KARMA_TYPE; all others are of things and skills

  int type;
  std::string name;
  int required;  // a level, or a number of stars
  int plusType;
  int plusValue;
  bool achieved = false;
  std::vector<Target> targets;

 private:
  void AddHeroes(const t_karma_data& karma);
  void AddItems(const t_karma_data& karma, const Row<t_account_warehouse_char>& hero);
};
