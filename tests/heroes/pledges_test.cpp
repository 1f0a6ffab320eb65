// Pledges find back to their heroes, and blank corners take a name, by touches on the heroes' screen.
#include "game/cards/MyBlackManModelStage.h"
#include "game/heroes/RoleInfoSystem_MagicPiece.h"
#include "game/heroes/RoleInfoSystem_StarUp.h"
#include "tests/heroes/HeroScreens.h"

namespace {

// Opens a hero's screen with money at hand. The three lists run parallel by slot, counted from 0:
// slot i needs numbers[i] of items[i]. They are read for the star he has at the start and are not
// updated after a fold.
struct Pledges : HeroScreens {
  void SetUp() override {
    HeroScreens::SetUp();
    hero = OpenLearner();
    tab = SceneObject::FindComponent<RoleInfoSystem_StarUp>();
    GameDataSystem::TryGetStarUpSlotInfo(hero->cid, hero->star, items, numbers, values);
    Gain({{"game_money", 1000000}});
  }
  // From now on the hero has this many of his pledges back, and what he needs for those that follow.
  void Prepare(int filled, int held) {
    // Prepare(4, 2) fills slots 0 to 3 and hands out what slots 4 and 5 need.
    Visit([&](auto& account) {
      auto& row = account.Hero(hero->sn);
      for (int i = 0; i < 6; ++i) {
        account.Take(items[i], account.Count(items[i]));
        // FillStarSlot counts slots from 1, star_ups from 0.
        if (i < filled && row.star_ups[i] == 0) account.FillStarSlot(row, i + 1);
      }
      // A loop of its own, because two slots may ask for the same item: taking and giving in one
      // pass could remove what an earlier slot had just received.
      for (int i = 0; i < 6; ++i) {
        if (i >= filled && i < filled + held) account.Give(items[i], numbers[i]);
      }
    });
    // Both the test's row and the screen have to catch up with the changed account.
    hero = GameDataSystem::GetChar(hero->sn);
    screen->Refresh_Char(hero->sn);
  }
  int Held(int slot) const { return GameDataSystem::GetWarehouseFusionItemAmount(items[slot]); }

  Row<t_account_warehouse_char> hero;
  Ref<RoleInfoSystem_StarUp> tab;
  List<int> items, numbers, values;
};

TEST_F(Pledges, AreGivenBackAndMakeAFold) {
  Prepare(4, 2);
  const int star = hero->star;
  // Names on the screen count from 1, so this is slot 4, the first one still open.
  Press("fusionItemInfo 5");
  server.Spoil("StarUpCharHandler", peer::Fault::kRefusal);
  Press("Button - OnClick_ConfirmEquipFusion");
  // After a refusal the pledges are still his.
  EXPECT_EQ(Held(4), numbers[4]);
  EXPECT_TRUE(tab->nodeEquipFusion->object().active()) << "it can be tried again";
  Press("Button - OnClick_ConfirmEquipFusion");
  EXPECT_EQ(Held(4), 0);
  EXPECT_EQ(hero->star_ups[4], 1);
  EXPECT_FALSE(tab->nodeEquipFusion->object().active());

  // Fills the one slot left, which makes the fold possible.
  Press("btnAutoEquipFusion_Single");
  EXPECT_EQ(hero->star_ups[5], 1);
  Press("btnStarUp");
  EXPECT_EQ(hero->star, star + 1);
  EXPECT_TRUE(tab->nodeAnimation->active());
  // Gives the animation time to reach the point where the hero himself is on the stage.
  Run(5);
  const auto stage = tab->nodeAnimation->GetComponent<MyBlackManModelStage>();
  EXPECT_TRUE(stage->m_CharPos->object().active());
  EXPECT_EQ(stage->m_CharPos->m_model, hero->cid);
  Press("animBtnConfirm");
  EXPECT_FALSE(tab->nodeAnimation->active());
  EXPECT_TRUE(screen->nodeDetail->active());
  EXPECT_EQ(Remembered(hero).star, star + 1);
  MenuManager().BackToLastPopupMenu();
  EXPECT_FALSE(screen->object().active());

  // At seven stars no further fold exists, so the slots vanish.
  Visit([&](auto& account) { account.Hero(hero->sn).star = 7; });
  screen->Refresh_Char(hero->sn);
  EXPECT_FALSE(tab->fusionItemInfo[0]->object().active()) << "there is no other fold to give pledges for";
}

// What a missing one is made of is put together first, and then the pledge itself.
TEST_F(Pledges, ArePutTogether) {
  // Removes the pledges for every slot, so that the last one can only be had by merging.
  Prepare(0, 0);
  const auto recipe = Lookup(GameDataSystem::m_merge_fusion_data, items[5]);
  ASSERT_TRUE(recipe) << items[5];
  // Just enough for the whole need: if one pledge takes 20 and the slot asks for 3, he gets 60.
  Give({recipe->fusion_ids[0]}, recipe->numbers[0] * numbers[5]);
  screen->Refresh_Char(hero->sn);
  const int money = GameDataSystem::game_money();
  Press("fusionItemInfo 6");
  auto& window = tab->mergeFusionMgr->object();
  // Each press makes a single pledge and costs the recipe's money once. The window has to stay
  // open until the slot's number is reached.
  for (int made = 1; made <= numbers[5]; ++made) {
    ASSERT_TRUE(window.active());
    Press("btnMerge");
    EXPECT_EQ(Held(5), made);
    EXPECT_EQ(GameDataSystem::game_money(), money - made * recipe->money);
    // Lets the merge play out before the next press or the closing checks.
    Run(1.5);
  }
  EXPECT_FALSE(window.active());
  EXPECT_TRUE(tab->nodeEquipFusion->object().active()) << "there are enough to give back";
}

TEST_F(Pledges, BlankCornersTakeAName) {
  const auto blank = GameDataSystem::GetMagicPieceItemData(ITEM_TYPE::MAGIC_PIECE, hero->rank);
  const int corner = GameDataSystem::GetCharPieceId(hero->cid);
  ASSERT_TRUE(blank);
  Visit([&](auto& account) {
    // Starting from none makes the counts below exact.
    account.Take(corner, account.Count(corner));
    account.Give(blank->guid, 30);
  });
  screen->Refresh_Char(hero->sn);
  Press("detailTabs 4");
  Press("Btn - MagicPiece");
  const auto corners = [&] { return GameDataSystem::GetWarehousePiecesItemAmount(std::to_string(corner)); };
  Press("Button - OnClick_OnceKey");
  EXPECT_EQ(corners(), 1);
  Run(1);
  Press("Button - OnClick_TenthKey");
  // How many the second button makes is left open; it only has to be more than nothing, and the
  // label must agree with the warehouse.
  EXPECT_GT(corners(), 1);
  EXPECT_EQ(SceneObject::Find("m_charIconAmount")->GetComponent<UILabel>()->text(), "x" + std::to_string(corners()));
}

}  // namespace
