/*
 * Colliders and bodies are stepped one physics step at a time, and components on them write down
 * whom they meet, leave or hit. Told hands out that record and empties it, so an expectation
 * covers what came since the last one. The record is shared by the tests, so one that leaves words
 * in it would spoil the next. The later tests ask for rays and bounds, which need no step at all.
 */
#include "engine/world/Physics.h"

#include <gtest/gtest.h>

#include "engine/scenes/Frame.h"
#include "engine/world/Collider.h"
#include "engine/world/RigidBody.h"

using namespace engine;

namespace {

std::string story;  // who met whom, in order

std::string Told() { return std::exchange(story, ""); }
void Step(int steps = 1) {
  // The little extra keeps rounding from leaving a frame just short of its step, in which case
  // nothing would happen in it.
  for (int i = 0; i < steps; ++i) Frame::Run(Time::kPhysicsStep + 1e-6f);
}

class Witness : public Component {
  COMPONENT(Witness, Component)
  std::function<void(Ref<Collider>)> on_enter;

 private:
  void Start() override { story += object().name + " starts. "; }
  void Tell(const char* what, Ref<Collider> other) { story += object().name + what + other->object().name + ". "; }
  void OnTriggerEnter(Ref<Collider> other) override {
    Tell(" meets ", other);
    if (on_enter) on_enter(other);
  }
  void OnTriggerExit(Ref<Collider> other) override { Tell(" leaves ", other); }
  void OnCollisionEnter(Ref<Collider> other) override { Tell(" hits ", other); }
};
REGISTER(Witness)

Ref<SceneObject> MakeArea(const char* name, const Vec3& place, const Vec3& size) {
  auto area = SceneObject::Make(name);
  area->SetPosition(place);
  area->AddComponent<BoxCollider>()->size = size;
  area->GetComponent<Collider>()->trigger = true;
  return area;
}

// Stands on its place as a hero does: its feet there, its body above.
Ref<SceneObject> MakeFighter(const char* name, const Vec3& place) {
  // Gravity is off, so fighters need no ground. The capsule goes from 0 to 1.6 in height, and two
  // of them touch when they stand 0.6 apart.
  auto fighter = SceneObject::Make(name);
  fighter->SetPosition(place);
  fighter->AddComponent<RigidBody>()->gravity = false;
  auto capsule = fighter->AddComponent<CapsuleCollider>();
  capsule->radius = 0.3f;
  capsule->height = 1.6f;
  capsule->centre = {0, 0.8f, 0};
  return fighter;
}

TEST(Contacts, AreasTellWhoComesAndGoes) {
  auto area = MakeArea("area", {0, 0, 0}, {4, 0.25f, 4});
  area->AddComponent<Witness>();
  // The area ends at x = 2 and the hero's capsule begins at 4.7, so they do not touch yet.
  auto hero = MakeFighter("hero", {5, 0, 0});
  hero->AddComponent<Witness>();
  Step();
  EXPECT_EQ(Told(), "area starts. hero starts. ");
  hero->SetPosition({1, 0, 0});
  // Several steps, but one meeting: a contact that lasts is not told again.
  Step(3);
  EXPECT_EQ(Told(), "area meets hero. hero meets area. ");
  hero->SetPosition({5, 0, 0});
  Step(3);
  EXPECT_EQ(Told(), "area leaves hero. hero leaves area. ");

  // Who stands inside when an area is armed has entered it, each time.
  auto box = area->GetComponent<BoxCollider>();
  box->SetEnabled(false);
  hero->SetPosition({1, 0, 0});
  Step();
  EXPECT_EQ(Told(), "");
  box->SetEnabled(true);
  Step();
  EXPECT_EQ(Told(), "hero meets area. area meets hero. ");
  box->SetEnabled(false);
  // Off and on again between two steps still counts, so the next step tells the leaving and then
  // the new meeting.
  box->SetEnabled(true);
  Step();
  EXPECT_EQ(Told(), "hero leaves area. area leaves hero. hero meets area. area meets hero. ");
  hero->Destroy();
  Step(2);
  // The destroyed leave without a word, and the area hears nothing either.
  EXPECT_EQ(Told(), "");
}

TEST(Contacts, ReachTheColliderAndItsBodyAfterTheirStart) {
  auto hero = MakeFighter("hero", {0, 0, 0});
  hero->AddComponent<Witness>();
  // Only the hand can be touched now, so what the hero hears must come by way of the hand.
  hero->GetComponent<Collider>()->SetEnabled(false);
  auto hand = SceneObject::Make("hand", hero);
  hand->AddComponent<Witness>();
  hand->AddComponent<SphereCollider>();
  Step();
  EXPECT_EQ(Told(), "hero starts. hand starts. ");
  auto bullet = MakeArea("bullet", {0, 0, 0}, Vec3(0.1f));  // made inside what it shall hit
  bullet->AddComponent<Witness>();
  Step();
  // A contact goes to the collider's object and to the one with the body above it. The other side
  // hears of it once, and is told of the collider. The bullet starts before it meets anyone,
  // though it was made inside the hand.
  EXPECT_EQ(Told(), "bullet starts. hand meets bullet. hero meets bullet. bullet meets hand. ");
}

TEST(Contacts, HandlersMayDestroyAnything) {
  auto hero = MakeFighter("hero", {0, 0, 0});
  auto witness = hero->AddComponent<Witness>();
  Ref<SceneObject> bullets[] = {MakeArea("1", {0, 0, 0}, Vec3(1)), MakeArea("2", {0, 0, 0}, Vec3(1)),
                                MakeArea("3", {0, 0, 0}, Vec3(1))};
  for (auto& bullet : bullets) bullet->AddComponent<Witness>();
  // The worst a handler can do at once: it destroys the other, switches off a second bullet that
  // is also touching, destroys its own object and then throws. The contacts still waiting in that
  // step must be dropped, and the exception must not end the stepping.
  witness->on_enter = [&](Ref<Collider> other) {
    other->object().Destroy();
    bullets[1]->GetComponent<Collider>()->SetEnabled(false);
    hero->Destroy();
    throw std::runtime_error("on purpose");
  };
  Step(3);
  EXPECT_EQ(Told(), "hero starts. 1 starts. 2 starts. 3 starts. hero meets 1. ");
}

TEST(Contacts, TheFastHitAllThatTheyPass) {
  MakeFighter("far", {1.6f, 0, 0});
  MakeFighter("near", {0.9f, 0, 0});
  MakeFighter("beside", {0.9f, 0, 1});
  // It flies at a height of 1, where the capsules are widest. The one beside begins at z = 0.7,
  // out of reach for a bullet that ends at 0.1.
  auto bullet = MakeArea("bullet", {0, 1, 0}, Vec3(0.2f));
  bullet->AddComponent<Witness>();
  Step();
  Told();
  bullet->SetPosition({2.5f, 1, 0});
  Step();
  // In the order of the way and not of the making, for "far" was made first. The bullet stops at
  // 2.5, already beyond both, so it leaves them in the step after.
  EXPECT_EQ(Told(), "bullet meets near. bullet meets far. ");
  Step();
  EXPECT_EQ(Told(), "bullet leaves far. bullet leaves near. ");
  // A jump of 10.5 in one step is not searched for contacts on the way, unlike the 2.5 before.
  bullet->SetPosition({-8, 1, 0});  // nothing flies so fast: it was put there
  Step();
  EXPECT_EQ(Told(), "");

  auto stone = MakeFighter("stone", {-5, 0, 0});
  stone->AddComponent<Witness>();
  Step();
  // 450 a second is 7.5 in a step, from -5 to 2.5, through both fighters.
  stone->GetComponent<RigidBody>()->velocity = {450, 0, 0};
  Step();
  EXPECT_EQ(Told(), "stone starts. stone hits near. stone hits far. ");
}

TEST(Contacts, LayersCanLeaveEachOtherAlone) {
  const int player = Layer("Player"), spell = Layer("Player-Spell");
  auto hero = MakeFighter("hero", {0, 0, 0});
  hero->layer = player;
  auto bullet = MakeArea("bullet", {0, 0, 0}, Vec3(1));
  bullet->AddComponent<Witness>();
  bullet->layer = spell;
  Physics::SetLayersTouch(spell, player, false);
  // Set in one order and asked in the other, for the pair has no direction.
  EXPECT_FALSE(Physics::LayersTouch(player, spell));
  Step();
  EXPECT_EQ(Told(), "bullet starts. ");
  hero->layer = Layer("Enemy");
  Step();
  EXPECT_EQ(Told(), "bullet meets hero. ");
  // A change of layer during a contact ends it, as if they had parted.
  hero->layer = player;
  Step();
  EXPECT_EQ(Told(), "bullet leaves hero. ");
  // This also leaves the pair touching for whatever runs next, as the setting does not belong to
  // any object.
  Physics::SetLayersTouch(player, spell, true);
  Step();
  EXPECT_EQ(Told(), "bullet meets hero. ");
}

TEST(Bodies, KeepApart) {
  // Two of them stand in exactly the same place, where no direction leads apart, and must still be
  // separated.
  auto a = MakeFighter("a", {0, 0, 0}), b = MakeFighter("b", {0.2f, 0, 0}), c = MakeFighter("c", {0, 0, 0});
  auto wall = SceneObject::Make("wall");
  wall->SetPosition({1.5f, 0, 0});
  wall->AddComponent<BoxCollider>()->size = {1, 6, 10};
  b->AddComponent<Witness>();
  for (int i = 0; i < 100; ++i) {
    b->SetPosition(b->position() + Vec3(0.08f, 0, 0));  // runs against the wall
    Step();
  }
  // The wall begins at x = 1, and the capsule's radius of 0.3 keeps the centre at 0.7, though it
  // was moved by 8 in all. The wall has no body, so it does not give way.
  EXPECT_NEAR(b->position().x, 0.7f, 0.02f);
  EXPECT_NEAR(b->position().y, 0, 0.001f);
  EXPECT_GT(glm::distance(a->position(), b->position()), 0.58f);
  EXPECT_GT(glm::distance(a->position(), c->position()), 0.58f);
  EXPECT_EQ(wall->position(), Vec3(1.5f, 0, 0));
  EXPECT_EQ(Told(), "b starts. b hits a. b hits c. b hits wall. ");  // a lasting contact is one contact

  b->GetComponent<Collider>()->trigger = true;  // the dead block nobody
  a->SetPosition(b->position());
  Step(5);
  EXPECT_EQ(a->position(), b->position());
}

TEST(Bodies, FlyOutOfACrowdAndLand) {
  auto ground = SceneObject::Make("ground");
  ground->SetPosition({0, -0.5f, 0});
  ground->AddComponent<BoxCollider>()->size = {50, 1, 50};
  auto hero = MakeFighter("hero", {0, 0, 0});
  hero->AddComponent<Witness>();
  // They overlap by 0.01, and the ten steps let them settle before the flight.
  auto other = MakeFighter("other", {0.59f, 0, 0});
  Step(10);
  Told();
  auto body = hero->GetComponent<RigidBody>();
  body->gravity = true;
  body->AddForce({-60, 180, 0});
  Step();
  // The mass is 1, so -60 / 60 gives -1 a second. Upwards 180 / 60 gives 3, less what gravity
  // takes in the same step.
  EXPECT_NEAR(body->velocity.x, -1, 0.001f);  // force / mass / 60
  EXPECT_NEAR(body->velocity.y, 3 - 9.81f / 60, 0.001f);
  Step(20);
  EXPECT_GT(hero->position().y, 0.3f);
  EXPECT_EQ(Told(), "");
  // With 3 a second upwards the flight lasts about 6 / 9.81 = 0.61 seconds, or 37 steps. After 21
  // the hero is still in the air, and after 51 it has landed.
  Step(30);
  EXPECT_EQ(Told(), "hero hits ground. ");
  EXPECT_NEAR(hero->position().y, 0, 0.02f);
  EXPECT_LT(hero->position().x, -0.5f);

  body->kinematic = true;
  body->AddForce({0, 900, 0});
  const Vec3 place = hero->position();
  Step(5);
  // A kinematic body takes no push from a force, nor does gravity move it.
  EXPECT_EQ(hero->position(), place);
}

TEST(Rays, HitTheNearestAsItStandsNow) {
  auto ground = SceneObject::Make("ground");
  ground->layer = Layer("Stage");
  ground->SetPosition({0, -0.5f, 0});
  ground->AddComponent<BoxCollider>()->size = {200, 1, 200};
  auto enemy = SceneObject::Make("enemy");
  auto touch = SceneObject::Make("touch", enemy);
  touch->layer = Layer("Enemy-Touch");
  touch->AddComponent<CapsuleCollider>()->trigger = true;
  // No physics step runs while the time stands still, so a ray must look up by itself where things
  // are.
  Time::scale = 0;
  const Ray ray{{3, 10, 4}, {0, -1, 0}};
  const unsigned all = LayerMask("Stage") | LayerMask("Enemy-Touch");

  EXPECT_EQ(Physics::CastRay(ray, 100, all)->object, ground);
  enemy->SetPosition({3, 0, 4});  // in this frame
  const auto hit = Physics::CastRay(ray, 100, all);
  ASSERT_TRUE(hit);
  EXPECT_EQ(hit->object, touch);
  EXPECT_EQ(hit->collider, touch->GetComponent<Collider>());
  EXPECT_LT(glm::distance(hit->point, Vec3(3, 1, 4)), 0.001f);
  // The capsule is 2 high by default and its top lies at 1, so the way from 10 is 9. That is why a
  // ray of 8.9 misses it below.
  EXPECT_NEAR(hit->distance, 9, 0.001f);

  EXPECT_EQ(Physics::CastRay(ray, 100, LayerMask("Stage"))->object, ground);
  EXPECT_FALSE(Physics::CastRay(ray, 100, LayerMask("Player")));
  EXPECT_FALSE(Physics::CastRay(ray, 8.9f, all));
  enemy->SetLocalScale({1, 3, 1});
  // Three times the height puts the top at 3, and this too must count without a frame in between.
  EXPECT_NEAR(Physics::CastRay(ray)->point.y, 3, 0.001f);
  enemy->Destroy();
  EXPECT_EQ(Physics::CastRay(ray)->object, ground);
  // From 3000, 4000 to the origin it is 5000, so a ray given no length must reach at least that
  // far.
  EXPECT_NEAR(Physics::CastRay({{3000, 4000, 0}, glm::normalize(Vec3(-3, -4, 0))})->distance, 5000, 0.01f);
}

TEST(Collider, KnowsItsBounds) {
  auto object = SceneObject::Make("box");
  object->SetPosition({1, 2, 3});
  object->SetLocalAngles({0, 90, 0});
  auto box = object->AddComponent<BoxCollider>();
  box->size = {2, 4, 6};
  box->centre = {0, 0, 1};
  // The quarter turn carries the centre's z of 1 over to x, which gives 1 + 1 = 2. The sizes along
  // x and z change places in the same way.
  EXPECT_LT(glm::distance(box->bounds().centre, Vec3(2, 2, 3)), 0.001f);
  EXPECT_LT(glm::distance(box->bounds().size, Vec3(6, 4, 2)), 0.001f);
  auto capsule = object->AddComponent<CapsuleCollider>();
  // A capsule is round about its height, so the turn leaves its bounds as they are.
  EXPECT_LT(glm::distance(capsule->bounds().size, Vec3(1, 2, 1)), 0.001f);
}

}  // namespace
