// Heroes dress by touches on their screen.
#include "game/app/Number.h"
#include "game/app/UITools.h"
#include "game/heroes/RoleInfoSystem_Equip.h"
#include "tests/heroes/HeroScreens.h"

namespace {

constexpr int kStaff = 1115;  // better than all that the player has

// A hero's screen is open on the equipment tab, and a strong staff lies in the warehouse. The base
// set-up must come first, since it opens the scene in which the hero and the tab are found.
struct Gear : HeroScreens {
  void SetUp() override {
    HeroScreens::SetUp();
    Give({kStaff}, 1);
    const auto staff = Find(kStaff);
    Visit(
        [&](auto& account) { account.SetEquipLevel(account.Equip(staff, ITEM_TYPE::WEAPON), ITEM_TYPE::WEAPON, 30); });
    hero = OpenLearner();
    tab = SceneObject::FindComponent<RoleInfoSystem_Equip>();
  }
  // An empty weapon slot reads "0", not an empty string.
  std::string Weapon() const { return GameDataSystem::GetSingleEquipSn(hero->sn, ITEM_TYPE::WEAPON); }
  // The cell that shows a piece.
  Ref<SceneObject> CellOf(const std::string& sn) const {
    // Cells may be switched off or hold no data, so both are checked before the serial number is
    // compared. Null means that no cell shows the piece.
    for (const auto& cell : tab->nodeWearEquipWindow->GetComponentsInChildren<WearEquipInterface>()) {
      if (cell->object().active() && cell->data() && cell->data()->m_equip_data->sn == sn) return &cell->object();
    }
    return nullptr;
  }

  Row<t_account_warehouse_char> hero;
  Ref<RoleInfoSystem_Equip> tab;
};

TEST_F(Gear, IsPutOnAndTakenOff) {
  const auto staff = Find(kStaff);
  Press("0-Weapon");
  const auto first = Weapon();
  Press(CellOf(staff));
  // The refusal is spent on the next press of the button, so the press after it goes through.
  server.Spoil("AccountWareHouseEquipHandler", peer::Fault::kRefusal);
  Press("btnWearEquip");
  EXPECT_EQ(Weapon(), first);
  EXPECT_TRUE(tab->nodeWearEquipWindow->active()) << "he may choose something else";

  // Counting requests shows that the earlier refusal leaves nothing queued: one press sends one
  // request.
  const auto sent = server.requests().size();
  Press("btnWearEquip");
  EXPECT_EQ(server.requests().size(), sent + 1);
  EXPECT_EQ(Weapon(), staff);
  EXPECT_FALSE(tab->nodeWearEquipWindow->active());
  EXPECT_TRUE(tab->equipSlot[0]->object().active());
  // Logging in again loads the account anew, so the staff must have been kept by the server and
  // not just on the screen.
  LogIn();
  EXPECT_EQ(Weapon(), staff);

  Press("0-Weapon");
  EXPECT_TRUE(tab->nowUIWearEquip->data()->select) << "what he wears is chosen, to be taken off";
  EXPECT_TRUE(
      UITools::GetComponentInChild<UITexture>(CellOf(staff)->FindChild("EquipChar"), "Texture - Icon")->texture())
      << "his face stands beside it";
  // The worn piece is already chosen when the window opens, which turns the same button from
  // putting on into taking off.
  Press("btnWearEquip");
  EXPECT_EQ(Weapon(), "0");
  EXPECT_FALSE(tab->equipSlot[0]->object().active());
}

TEST_F(Gear, IsNotTakenFromOthersByWhoeverWearsNothing) {
  const auto staff = Find(kStaff);
  // Marks the staff as worn by the first hero of team 0. It beats everything else in the
  // warehouse, so a choice by strength alone would pick it.
  for (const auto& weapon : GameDataSystem::GetWarehouseWeaponList(ITEM_TYPE::WEAPON)) {
    if (weapon->sn == staff) weapon->equip_char_sn = GameDataSystem::GetFightTeam(0)->GetCharSn(0);
  }
  Press("0-Weapon");
  Press("btnWearEquip");  // takes his off
  Press("0-Weapon");
  // No cell is touched here, so the button acts on whatever the window chose by itself.
  Press("btnWearEquip");
  // Both checks are needed: he must get something, and it must not be the piece that another hero
  // wears.
  EXPECT_NE(Weapon(), "0");
  EXPECT_NE(Weapon(), staff);
}

TEST_F(Gear, CountsOnThePageAsItSays) {
  // The same index reads the value on a single piece and in the hero's total.
  constexpr int kCriticalDamage = 9;
  Press("3-AtkArtifact");
  const auto cells = tab->nodeWearEquipWindow->GetComponentsInChildren<WearEquipInterface>();
  const auto scissors = std::ranges::find_if(cells, [](const auto& cell) {
    return cell->object().active() && cell->data() && cell->data()->m_display_values[kCriticalDamage] > 0;
  });
  // The iterator is dereferenced next, so the test has to stop if no piece has this value.
  ASSERT_NE(scissors, cells.end());
  Press(&(*scissors)->object());
  Press("btnWearEquip");
  Press("detailTabs 4");
  const auto worn = GameDataSystem::GetEquipValuesInChar(hero)[kCriticalDamage];
  std::string shown;
  // Finds the row by its translated caption and takes the number from the label beside it. Without
  // such a row the text stays empty and the comparison fails.
  for (const auto& label : screen->object().GetComponentsInChildren<UILabel>()) {
    if (label->text() != LanguageStringTable::GetText("CHARACTER_53_CDR")) continue;
    shown = label->object().parent()->FindChild("SubValue - Label")->GetComponent<UILabel>()->text();
  }
  EXPECT_EQ(shown, Number(worn));
}

TEST_F(Gear, ShowsAnAuraClearOfTheValues) {
  constexpr int kWithAura = 1116;
  Give({kWithAura}, 1);
  const auto sn = Find(kWithAura);
  // The stars are set before the window opens, so its cells are filled from the changed piece.
  Visit([&](auto& account) { account.Equip(sn, ITEM_TYPE::WEAPON).star = 5; });
  Press("0-Weapon");
  const auto cell = CellOf(sn);
  EXPECT_TRUE(cell->FindChild("Node - Aura1")->active());
  EXPECT_TRUE(cell->FindChild("Node - Plus4")->active());
  // The piece has five stars, yet with the aura lit the fifth plus node stays off while the fourth
  // is shown.
  EXPECT_FALSE(cell->FindChild("Node - Plus5")->active());
}

}  // namespace
