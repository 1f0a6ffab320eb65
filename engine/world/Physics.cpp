#include "engine/world/Physics.h"

#include <BulletCollision/NarrowPhaseCollision/btGjkEpaPenetrationDepthSolver.h>
#include <BulletCollision/NarrowPhaseCollision/btGjkPairDetector.h>
#include <BulletCollision/NarrowPhaseCollision/btPointCollector.h>
#include <btBulletCollisionCommon.h>

#include <bitset>

#include "engine/world/Collider.h"
#include "engine/world/RigidBody.h"

namespace engine {

namespace {

// Solid bodies that stand against each other overlap by this much, and have parted only when there is such a gap. So a
// lasting touch is one contact, however much they jostle.
constexpr float kOverlap = 0.005f, kGap = 0.02f;

// Who is farther away than this after one step has not gone there but was put there.
constexpr float kJump = 10;

btVector3 ToBullet(const Vec3& v) { return {v.x, v.y, v.z}; }
Vec3 FromBullet(const btVector3& v) { return {v.x(), v.y(), v.z()}; }

// A collider as Bullet sees it.
struct Item {
  int id;
  Collider* collider;
  btCollisionObject body;
  std::unique_ptr<btConvexShape> form;
  RigidBody* carrier = nullptr;
  // What it was made for.
  unsigned moves = 0;
  Vec3 centre{0};
  Collider::Shape shape;
  std::optional<btVector3> before;  // where the last step found it
};

struct Contact {
  Item* a;  // the older one
  Item* b;
  bool trigger;
  float when = 0;  // the part of the way that a fast one had gone when it got there
  auto operator<=>(const Contact& other) const {
    return std::tuple(a->id, b->id, trigger) <=> std::tuple(other.a->id, other.b->id, other.trigger);
  }
  bool operator==(const Contact& other) const { return (*this <=> other) == 0; }
};

std::unique_ptr<btConvexShape> MakeForm(const Collider::Shape& shape) {
  constexpr float kLeast = 0.0001f;
  if (shape.radius == 0) return std::make_unique<btBoxShape>(ToBullet(glm::max(shape.half, Vec3(kLeast))));
  if (shape.half.y == 0) return std::make_unique<btSphereShape>(shape.radius);
  return std::make_unique<btCapsuleShape>(shape.radius, 2 * shape.half.y);
}

}  // namespace

// All colliders and bodies that are on. Bullet finds who is near whom, measures and casts rays; everything else here is
// simpler than its dynamics, since most objects are moved by their place.
class Bodies {
 public:
  void Add(Collider& collider) {
    auto& item = *items_.emplace_back(new Item{.id = ++last_id_, .collider = &collider});
    item.form = MakeForm(item.shape = collider.shape());
    item.body.setCollisionShape(item.form.get());
    item.body.setUserPointer(&item);
    world_.addCollisionObject(&item.body);
    Place(item);
  }
  void Remove(Collider& collider) {
    const auto place = std::ranges::find(items_, &collider, [](auto& item) { return item->collider; });
    if (place == items_.end()) return;
    std::erase_if(contacts_, [&](const Contact& contact) {
      if (contact.a != place->get() && contact.b != place->get()) return false;
      if (contact.trigger) left_.emplace_back(contact.a->collider, contact.b->collider);
      return true;
    });
    world_.removeCollisionObject(&(*place)->body);
    items_.erase(place);
  }
  void Add(RigidBody& body) {
    bodies_.push_back(&body);
    for (auto& item : items_) item->carrier = CarrierOf(*item->collider);
  }
  void Remove(RigidBody& body) {
    std::erase(bodies_, &body);
    for (auto& item : items_) item->carrier = CarrierOf(*item->collider);
  }

  // Brings what has moved since to its new place.
  void Follow() {
    for (auto& item : items_) {
      const Collider& collider = *item->collider;
      const auto shape = collider.shape();
      if (item->shape != shape) {
        auto form = MakeForm(item->shape = shape);
        item->body.setCollisionShape(form.get());
        item->form = std::move(form);
      } else if (item->moves == collider.object().moves() && item->centre == collider.centre) {
        continue;
      }
      Place(*item);
    }
  }

  void Step() {
    for (auto* body : std::vector(bodies_)) {
      if (!body->destroyed_) body->Move(Time::kPhysicsStep);
    }
    Follow();
    auto old = FindContacts();
    std::vector<std::pair<Ref<Collider>, Ref<Collider>>> left = std::exchange(left_, {}), come, hit;
    std::vector<Contact> begun;
    for (auto& contact : old) {
      if (contact.trigger && !std::ranges::binary_search(contacts_, contact)) {
        left.emplace_back(contact.a->collider, contact.b->collider);
      }
    }
    std::ranges::set_difference(contacts_, old, std::back_inserter(begun));
    std::ranges::stable_sort(begun, {}, &Contact::when);
    for (auto& contact : begun) {
      (contact.trigger ? come : hit).emplace_back(contact.a->collider, contact.b->collider);
    }
    // From here on anything can be moved, switched off or destroyed.
    for (auto& [a, b] : left) Tell(&Component::OnTriggerExit, "OnTriggerExit", a, b);
    for (auto& [a, b] : come) TellBegin(&Component::OnTriggerEnter, "OnTriggerEnter", a, b);
    for (auto& [a, b] : hit) TellBegin(&Component::OnCollisionEnter, "OnCollisionEnter", a, b);
  }

  std::optional<RayHit> CastRay(const Ray& ray, float length, unsigned layers) {
    struct Nearest : btCollisionWorld::ClosestRayResultCallback {
      using ClosestRayResultCallback::ClosestRayResultCallback;
      unsigned layers = 0;
      bool needsCollision(btBroadphaseProxy* proxy) const override {
        const Collider& collider = *ItemOf(proxy).collider;
        return !collider.destroyed_ && (layers >> collider.object().layer & 1);
      }
    };
    Follow();
    btVector3 low(0, 0, 0), high(0, 0, 0);
    broadphase_.getBroadphaseAabb(low, high);
    const btVector3 from = ToBullet(ray.origin);
    // Beyond the last collider there is nothing to hit, and shorter rays are more exact.
    length = std::min(length, from.distance((low + high) / 2) + low.distance(high) / 2);
    const btVector3 to = from + ToBullet(ray.direction) * length;
    Nearest nearest(from, to);
    nearest.layers = layers;
    world_.rayTest(from, to, nearest);
    if (!nearest.hasHit()) return std::nullopt;
    Collider* collider = static_cast<Item*>(nearest.m_collisionObject->getUserPointer())->collider;
    return RayHit{collider, &collider->object(), FromBullet(nearest.m_hitPointWorld),
                  length * nearest.m_closestHitFraction};
  }

 private:
  static Item& ItemOf(const btBroadphaseProxy* proxy) {
    return *static_cast<Item*>(static_cast<btCollisionObject*>(proxy->m_clientObject)->getUserPointer());
  }

  RigidBody* CarrierOf(const Collider& collider) const {
    for (Ref<SceneObject> object = &collider.object(); object; object = object->parent()) {
      const auto body = std::ranges::find(bodies_, object.get(), [](auto* body) { return &body->object(); });
      if (body != bodies_.end()) return *body;
    }
    return nullptr;
  }

  void Place(Item& item) {
    const SceneObject& object = item.collider->object();
    const Quat& turn = object.rotation();
    item.moves = object.moves();
    item.centre = item.collider->centre;
    item.carrier = CarrierOf(*item.collider);
    item.body.setWorldTransform(
        btTransform(btQuaternion(turn.x, turn.y, turn.z, turn.w), ToBullet(object.ToWorld(item.centre))));
    world_.updateSingleAabb(&item.body);
  }

  // Finds who touches whom now, and pushes solid ones apart. Returns the contacts of the step before.
  std::vector<Contact> FindContacts() {
    world_.computeOverlappingPairs();
    auto old = std::exchange(contacts_, {});
    for (auto& item : items_) FindPassed(*item);
    const auto& pairs = broadphase_.getOverlappingPairCache()->getOverlappingPairArray();
    for (int i = 0; i < pairs.size(); ++i) {
      Item *a = &ItemOf(pairs[i].m_pProxy0), *b = &ItemOf(pairs[i].m_pProxy1);
      if (!MayTouch(*a, *b)) continue;
      if (a->id > b->id) std::swap(a, b);
      const btPointCollector nearest = Measure(*a, *b);
      const Contact contact{a, b, a->collider->trigger || b->collider->trigger};
      if (nearest.m_distance > kGap) continue;
      if (nearest.m_distance > 0 && !std::ranges::binary_search(old, contact)) continue;
      contacts_.push_back(contact);
      if (!contact.trigger) Part(*a, *b, FromBullet(nearest.m_normalOnBInWorld), -nearest.m_distance - kOverlap);
    }
    std::ranges::stable_sort(contacts_);
    const auto twice = std::ranges::unique(contacts_);
    contacts_.erase(twice.begin(), twice.end());
    return old;
  }

  // Solid colliders that this one met on its way since the last step, also where it is past them by now.
  void FindPassed(Item& item) {
    struct Passed : btCollisionWorld::ConvexResultCallback {
      Item* item;
      std::vector<Contact>* contacts;
      bool needsCollision(btBroadphaseProxy* proxy) const override {
        const Item& other = ItemOf(proxy);
        return !other.collider->trigger && MayTouch(*item, other);
      }
      btScalar addSingleResult(btCollisionWorld::LocalConvexResult& result, bool) override {
        Item* other = static_cast<Item*>(result.m_hitCollisionObject->getUserPointer());
        const auto [a, b] = std::minmax(item, other, [](auto* a, auto* b) { return a->id < b->id; });
        contacts->push_back({a, b, item->collider->trigger, result.m_hitFraction});
        return m_closestHitFraction;  // goes on
      }
    };
    const btTransform& to = item.body.getWorldTransform();
    const btVector3 before = std::exchange(item.before, to.getOrigin()).value_or(to.getOrigin());
    const float way = before.distance(to.getOrigin());
    // Short of half its own width it cannot miss anybody.
    const Vec3 half = item.shape.half + item.shape.radius;
    if (way < std::min({half.x, half.y, half.z}) || way > kJump || item.collider->destroyed_) return;
    Passed passed;
    passed.item = &item;
    passed.contacts = &contacts_;
    world_.convexSweepTest(item.form.get(), btTransform(to.getBasis(), before), to, passed);
  }

  static bool MayTouch(const Item& a, const Item& b) {
    return &a != &b && (a.carrier != b.carrier) && !a.collider->destroyed_ && !b.collider->destroyed_ &&
           Physics::LayersTouch(a.collider->object().layer, b.collider->object().layer);
  }

  // The normal leads from b to a; the distance is negative where they overlap.
  static btPointCollector Measure(const Item& a, const Item& b) {
    static btVoronoiSimplexSolver simplex;
    static btGjkEpaPenetrationDepthSolver depth;
    btGjkPairDetector detector(a.form.get(), b.form.get(), &simplex, &depth);
    btGjkPairDetector::ClosestPointInput input;
    input.m_transformA = a.body.getWorldTransform();
    input.m_transformB = b.body.getWorldTransform();
    btPointCollector nearest;
    detector.getClosestPoints(input, nearest, nullptr);
    return nearest;
  }

  static void Part(Item& a, Item& b, const Vec3& normal, float overlap) {
    const bool moves_a = a.carrier && !a.carrier->kinematic, moves_b = b.carrier && !b.carrier->kinematic;
    const float share = std::max(overlap, 0.0f) / (moves_a && moves_b ? 2 : 1);
    if (moves_a) Push(*a.carrier, normal, share);
    if (moves_b) Push(*b.carrier, -normal, share);
  }
  static void Push(RigidBody& body, const Vec3& away, float by) {
    if (by > 0) body.object().SetPosition(body.object().position() + away * by);
    body.velocity -= std::min(glm::dot(body.velocity, away), 0.0f) * away;
  }

  using Hook = void (Component::*)(Ref<Collider>);
  void Tell(Hook hook, const char* name, const Ref<Collider>& a, const Ref<Collider>& b) {
    if (!a || !b) return;
    std::vector<std::pair<Ref<Component>, Ref<Collider>>> calls;
    const auto add = [&](const SceneObject& object, const Ref<Collider>& other) {
      for (auto& component : object.components()) calls.emplace_back(component.get(), other);
    };
    for (const auto& [own, other] : {std::pair(a, b), std::pair(b, a)}) {
      add(own->object(), other);
      const RigidBody* carrier = CarrierOf(*own);
      if (carrier && &carrier->object() != &own->object()) add(carrier->object(), other);
    }
    for (auto& [receiver, other] : calls) {
      if (!receiver || !other || !receiver->on_ || !receiver->started_) continue;
      Guard(*receiver, name, [&] { (receiver.get()->*hook)(other); });
    }
  }
  void TellBegin(Hook hook, const char* name, const Ref<Collider>& a, const Ref<Collider>& b) {
    if (a && b && a->on_ && b->on_) Tell(hook, name, a, b);  // else an earlier one has switched it off
  }

  btDbvtBroadphase broadphase_;
  btCollisionWorld world_{nullptr, &broadphase_, nullptr};  // no dispatcher: contacts are measured here
  std::vector<std::unique_ptr<Item>> items_;
  std::vector<RigidBody*> bodies_;
  std::vector<Contact> contacts_;                              // sorted
  std::vector<std::pair<Ref<Collider>, Ref<Collider>>> left_;  // one of them was switched off inside the other
  int last_id_ = 0;
};

namespace Physics {

namespace {
// Never destroyed: at the end of the program nothing may run any more.
auto& bodies = *new Bodies;
std::array<std::bitset<32>, 32> apart;  // the layers that don't touch each other
}  // namespace

std::optional<RayHit> CastRay(const Ray& ray, float length, unsigned layers) {
  return bodies.CastRay(ray, length, layers);
}
bool LayersTouch(int a, int b) { return !apart.at(a)[b]; }
void SetLayersTouch(int a, int b, bool touch) { apart.at(a).set(b, !touch), apart.at(b).set(a, !touch); }
void Step() { bodies.Step(); }

void Add(Collider& collider) { bodies.Add(collider); }
void Remove(Collider& collider) { bodies.Remove(collider); }
void Add(RigidBody& body) { bodies.Add(body); }
void Remove(RigidBody& body) { bodies.Remove(body); }

}  // namespace Physics
}  // namespace engine
