// What the server does with heroes, and what the client then knows of it.
#include "game/net/operations/heroes.h"

#include "game/data/records/items.h"
#include "game/net/operations/refining.h"
#include "tests/peer/Played.h"

namespace {

constexpr auto kHero = "10003000004";  // level 29 in a team of level 30

TEST_F(Played, RaisesHeroes) {
  server.Visit([](auto& account) {
    account.Gain("forging_stones", 1);
    for (const int item : {5001, 5093}) account.Give(item, 60);
  });
  Does<HeroExpLevelUpCharHandler>([](auto& request) { request.now_char_sn = kHero, request.now_hero_exp = 30; });
  Does<ChangeMagicPiecesHandler>(
      [](auto& request) { request.char_sn = kHero, request.magic_piece_id = 5093, request.total_tag = 0; });
}

}  // namespace
