/*
 * Checks how items are picked up, carried and dropped between two slots, and what brings them home
 * again. Carrying sets up slot a on the left with an item in it and an empty slot b on the right;
 * the tests then move a simulated finger and look at the item's parent, its position and the
 * clicks in Diary. Swapping shows how a derived item can hook into the start and the release of a
 * carry. The last tests cover copies, the restrictions on picking up, and a list that scrolls
 * under the item.
 */
#include "engine/ui/UIDragDropItem.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIScrollView.h"
#include "tests/ui/Hand.h"

namespace engine {
namespace {

// What it is dropped on takes its old place, as heroes do in a team.
class Swapping : public UIDragDropItem {
  COMPONENT(Swapping, UIDragDropItem)
 private:
  void OnCarryStart() override {
    // Must be read before the base class runs: a carried item is no longer a child of its slot.
    home_ = object().parent();
    UIDragDropItem::OnCarryStart();
  }
  void OnCarryRelease(Ref<UIDragDropContainer> container) override {
    // The carried item is not in the container yet, so child 0 is the one that was there before.
    // With no container, or an empty one, there is nobody to move and the base class does the
    // rest.
    const auto other = container ? container->object().child(0) : nullptr;
    if (other) other->SetParent(home_);
    UIDragDropItem::OnCarryRelease(container);
  }
  Ref<SceneObject> home_;
};
REGISTER(Swapping)

class Carrying : public Hand {
 protected:
  // A container takes drops only where a touch can find it, so a slot has a tap area as well.
  Ref<SceneObject> AddSlot(const std::string& name, Vec2 place) {
    auto& slot = Add(name, place, {120, 120})->object();
    slot.AddComponent<UITapArea>();
    slot.AddComponent<UIDragDropContainer>();
    return &slot;
  }
  Ref<UIDragDropItem> AddItem(const std::string& name, Ref<SceneObject> slot) {
    return AddButton(name, {0, 0}, {100, 100}, slot)->object().AddComponent<UIDragDropItem>();
  }
  // The order of these members matters: they are initialised from top to bottom, and the item
  // needs slot a.
  Ref<SceneObject> a = AddSlot("a", {-300, 0});
  Ref<SceneObject> b = AddSlot("b", {300, 0});
  Ref<UIDragDropItem> item = AddItem("item", a);
};

TEST_F(Carrying, FollowsTheFingerIntoAnotherSlot) {
  // The first move starts the drag and the second carries the item along.
  Press({-300, 0}), Move({-270, 0}), Move({0, 50});
  EXPECT_TRUE(item->isCarried());
  EXPECT_EQ(a->childCount(), 0);
  EXPECT_EQ(UIEvents::Dragged().get(), &item->object());
  // The finger went 300 to the right but the item only from -300 to -16, so 16 are lost in x. In
  // y, where the finger moved only after the drag had begun, nothing is lost.
  EXPECT_NEAR(item->object().localPosition().x, -16, 0.1f);
  EXPECT_NEAR(item->object().localPosition().y, 50, 0.1f);
  Move({310, 20}), Release({310, 20});
  EXPECT_EQ(item->object().parent().get(), b.get());
  EXPECT_EQ(item->object().localPosition(), Vec3(0));

  // Home is now b, the slot it was last dropped in, not the one it started from.
  Drag({300, 0}, {0, 200});
  EXPECT_EQ(item->object().parent().get(), b.get()) << "nothing is there, so it goes home";
  EXPECT_EQ(item->object().localPosition(), Vec3(0));
  EXPECT_EQ(Diary::Take(), "") << "what is carried is not clicked";
  Tap({300, 0});
  EXPECT_EQ(Diary::Take(), "item");

  item->m_interactable = false;
  Drag({300, 0}, {-300, 0});
  EXPECT_EQ(item->object().parent().get(), b.get());
}

TEST_F(Carrying, CanSwapPlaces) {
  // Takes the plain drag component off the same object first, so that only the swapping one
  // answers the finger.
  item->Remove();
  a->child(0)->AddComponent<Swapping>();
  AddButton("other", {0, 0}, {100, 100}, b);
  Drag({-300, 0}, {300, 0});
  ASSERT_EQ(a->childCount(), 1);
  EXPECT_EQ(a->child(0)->name, "other");
  ASSERT_EQ(b->childCount(), 1);
  EXPECT_EQ(b->child(0)->name, "item");
}

TEST_F(Carrying, EndsAtHomeWhenTheFingerIsTakenAway) {
  Press({-300, 0}), Move({-200, 0}), Move({300, 0});
  // The finger is over b at this moment. A cancelled touch must still not count as a drop.
  Touch({300, 0}, TouchPhase::kCanceled);
  EXPECT_EQ(item->object().parent().get(), a.get()) << "nobody dropped it there";

  Press({-300, 0}), Move({-200, 0}), Move({300, 0});
  // Hiding ends the carry at once, so the release over b comes too late to move the item.
  item->object().SetActive(false);
  Release({300, 0});
  item->object().SetActive(true);
  EXPECT_EQ(item->object().parent().get(), a.get());
  Drag({-300, 0}, {300, 0});
  EXPECT_EQ(item->object().parent().get(), b.get()) << "it was hidden, and can still be carried";
}

TEST_F(Carrying, LeavesACopysOriginalWhereItIs) {
  item->m_clones = true;
  Drag({-300, 0}, {0, 200});
  // Gives the dropped copy time to be removed before the children are counted.
  Run();
  EXPECT_EQ(a->childCount(), 1) << "a copy that was dropped on nothing is gone";
  Drag({-300, 0}, {300, 0});
  // The copy has the same name, so the original is told apart by its address.
  EXPECT_EQ(a->child(0).get(), &item->object());
  ASSERT_EQ(b->childCount(), 1);
  EXPECT_EQ(b->child(0)->name, "item");
}

TEST_F(Carrying, PicksUpByDirectionOrByHolding) {
  using Restriction = UIDragDropItem::Restriction;
  struct Case {
    Restriction restriction;
    Vec2 way;
    float hold;
    bool carried;
  };
  // Sideways and upright restrictions go by the larger part of the way: {40, 10} is sideways, {10,
  // 40} is not. For holding, 0.9 and 1.1 seconds lie on either side of the time needed, and moving
  // at once does not pick up.
  for (const auto& [restriction, way, hold, carried] :
       {Case{Restriction::Horizontal, {40, 10}, 0, true}, Case{Restriction::Horizontal, {10, 40}, 0, false},
        Case{Restriction::Vertical, {10, 40}, 0, true}, Case{Restriction::Vertical, {40, 10}, 0, false},
        Case{Restriction::PressAndHold, {40, 10}, 0, false}, Case{Restriction::PressAndHold, {0, 0}, 0.9f, false},
        Case{Restriction::PressAndHold, {0, 0}, 1.1f, true}}) {
    item->m_restriction = restriction;
    Run(0.4f);  // it has just been dropped
    Press({-300, 0});
    if (hold > 0) Run(hold);
    if (way != Vec2(0)) Move(Vec2(-300, 0) + way);
    EXPECT_EQ(item->isCarried(), carried) << static_cast<int>(restriction) << ' ' << way.x << ' ' << hold;
    Release(Vec2(-300, 0) + way);  // also without any move after the hold
    EXPECT_FALSE(item->isCarried());
    EXPECT_EQ(item->object().parent().get(), a.get());
    // The ways end within the button, which reaches 50 from its centre, so a press that did not
    // become a carry is still a click.
    EXPECT_EQ(Diary::Take(), carried ? "" : "item");
    // The item must be touchable again after a carry, or the next case could not press it.
    EXPECT_TRUE(item->object().GetComponent<UITapArea>()->enabled());
  }
}

TEST_F(Carrying, LeavesTheListBehind) {
  // Slot a becomes the scrolling list itself, with the item as its content, so both want the same
  // finger.
  const auto panel = a->AddComponent<UIPanel>();
  const auto list = a->AddComponent<UIScrollView>();
  item->m_restriction = UIDragDropItem::Restriction::Horizontal;
  Press({-300, 0}), Move({-300, 30}), Move({-300, 50});
  EXPECT_EQ(a->localPosition().y, 24) << "up and down scrolls";
  Release({-300, 50});
  // Time for the list to settle back, so that the second drag starts from 0 again.
  Run(2);
  EXPECT_NEAR(a->localPosition().y, 0, 0.01f);
  // The sideways start decides for the item. The later way down must then no longer scroll the
  // list.
  Press({-300, 0}), Move({-270, 0}), Move({-270, 50});
  EXPECT_NEAR(a->localPosition().y, 0, 0.01f);
  // The item is being carried and is not a child of a now, so it does not go with it. It must go
  // when it is released and finds no home.
  a->Destroy();
  Run();
  Release({0, 200});
  Run();
  EXPECT_FALSE(item) << "its home went meanwhile";
}

}  // namespace
}  // namespace engine
