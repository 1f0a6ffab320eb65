#include "engine/core/SceneObject.h"

#include <unordered_map>

#include "engine/core/Waiting.h"

namespace engine {

REGISTER(SceneObject)

int NextId();

namespace {
// The objects without a parent. Never destroyed: at the end of the program nothing may run any more.
auto& roots = *new std::vector<std::unique_ptr<SceneObject>>;

Vec3 Divide(const Vec3& a, const Vec3& b) {
  return {b.x == 0 ? 0 : a.x / b.x, b.y == 0 ? 0 : a.y / b.y, b.z == 0 ? 0 : a.z / b.z};
}
}  // namespace

int Layer(std::string_view name) {
  static std::vector<std::string> names{"Default"};
  const auto place = std::ranges::find(names, name);
  if (place != names.end()) return static_cast<int>(place - names.begin());
  if (names.size() == 32) throw std::length_error("more than 32 layers");
  names.emplace_back(name);
  return static_cast<int>(names.size()) - 1;
}

// ---- Making and destroying

SceneObject::SceneObject(std::string name) : name(std::move(name)), id_(NextId()) {}
SceneObject::~SceneObject() = default;

std::unique_ptr<SceneObject> SceneObject::MakeAsleep(std::string name) {
  return std::unique_ptr<SceneObject>(new SceneObject(std::move(name)));
}

Ref<SceneObject> SceneObject::Make(std::string name, Ref<SceneObject> parent) {
  return Place(MakeAsleep(std::move(name)), parent);
}

SceneObject& SceneObject::AddChild(std::unique_ptr<SceneObject> child) {
  SceneObject& added = *child;
  Adopt(std::move(child));
  added.Refresh();
  return added;
}

Ref<SceneObject> SceneObject::Place(std::unique_ptr<SceneObject> tree, Ref<SceneObject> parent) {
  if (parent) return &parent->AddChild(std::move(tree));
  Ref<SceneObject> placed = tree.get();
  std::vector<std::unique_ptr<SceneObject>> trees;
  trees.push_back(std::move(tree));
  PlaceAll(std::move(trees));
  return placed;
}

void SceneObject::PlaceAll(std::vector<std::unique_ptr<SceneObject>> trees) {
  std::vector<SceneObject*> placed;
  for (auto& tree : trees) {
    tree->in_scene_ = true;
    placed.push_back(roots.emplace_back(std::move(tree)).get());
  }
  Refresh(placed);
}

void SceneObject::ClearScene() {
  for (auto& root : Roots()) {
    if (root && !root->kept_) root->Destroy();
  }
  Waiting::Bury();
}

void SceneObject::Destroy() {
  if (destroyed_) return;
  auto tree = Detach();
  if (!tree) return;  // a template goes with its last holder
  tree->Walk([](SceneObject& object) {
    object.destroyed_ = true;
    object.active_ = false;
    for (auto& component : object.components_) component->End();
  });
  tree->ReadAsNone(true);
  Waiting::dead_.trees.push_back(std::move(tree));
}

void SceneObject::DestroyLater(float seconds) {
  Waiting::calls_.push_back(
      {++Waiting::last_call_, Time::now + seconds, 0, Time::frame, this, {this, &SceneObject::Destroy}});
}

void SceneObject::ReadAsNone(bool none) {
  Walk([none](SceneObject& object) { object.Object::ReadAsNone(none); });
}

// ---- Switches

void SceneObject::SetActive(bool active) {
  if (active_self_ == active) return;
  active_self_ = active;
  Refresh();
}

void SceneObject::Refresh() { Refresh({this}); }

void SceneObject::Refresh(const std::vector<SceneObject*>& tops) {
  Switched switched;
  for (auto* top : tops) top->UpdateActive(switched);
  if (switched.off) {
    Waiting::routines_.StopIf([](Object& owner) { return !static_cast<Component&>(owner).object_->active_; });
  }
  // All wake before the first hears that it is on, also when one of them hides their parent meanwhile.
  for (auto& component : switched.waking) {
    if (!component || component->awake_) continue;
    component->awake_ = true;
    Guard(*component, "Awake", [&] { component->Awake(); });
  }
  for (auto& component : switched.all) {
    if (component) component->Refresh();
  }
}

void SceneObject::UpdateActive(Switched& switched) {
  const bool active = active_self_ && (parent_ ? parent_->active_ : in_scene_);
  if (active == active_) return;  // and so nothing changes below
  active_ = active;
  ++tree_changes_;
  switched.off |= !active;
  for (auto& component : components_) {
    switched.all.push_back(component.get());
    if (active && !component->awake_) switched.waking.push_back(component.get());
  }
  for (auto& child : children_) child->UpdateActive(switched);
}

void SceneObject::SetLayer(int layer) {
  Walk([layer](SceneObject& object) { object.layer = layer; });
}

// ---- Tree

Ref<SceneObject> SceneObject::root() {
  auto* top = this;
  while (top->parent_) top = top->parent_;
  return top;
}

std::vector<Ref<SceneObject>> SceneObject::children() const {
  std::vector<Ref<SceneObject>> result;
  for (auto& child : children_) result.push_back(child.get());
  return result;
}

std::vector<Ref<SceneObject>> SceneObject::Roots() {
  std::vector<Ref<SceneObject>> result;
  for (auto& root : roots) result.push_back(root.get());
  return result;
}

std::vector<std::unique_ptr<SceneObject>>& SceneObject::siblings() const {
  return parent_ ? parent_->children_ : roots;
}

int SceneObject::siblingIndex() const {
  auto& all = siblings();
  return static_cast<int>(std::ranges::find(all, this, [](auto& object) { return object.get(); }) - all.begin());
}

void SceneObject::SetSiblingIndex(int index) {
  auto& all = siblings();
  const int from = siblingIndex();
  const int to = std::clamp(index, 0, static_cast<int>(all.size()) - 1);
  tree_changes_ += from != to;
  if (from < to) std::rotate(all.begin() + from, all.begin() + from + 1, all.begin() + to + 1);
  if (from > to) std::rotate(all.begin() + to, all.begin() + from, all.begin() + from + 1);
}

std::unique_ptr<SceneObject> SceneObject::Detach() {
  auto& all = siblings();
  auto place = std::ranges::find(all, this, [](auto& object) { return object.get(); });
  if (place == all.end()) return nullptr;
  auto self = std::move(*place);
  all.erase(place);
  ++tree_changes_;
  parent_ = nullptr;
  in_scene_ = false;
  return self;
}

void SceneObject::Adopt(std::unique_ptr<SceneObject> child) {
  child->parent_ = this;
  child->in_scene_ = false;
  child->Moved();
  children_.push_back(std::move(child));
}

void SceneObject::MoveTo(SceneObject* parent) {
  for (auto* above = parent; above; above = above->parent_) {
    if (above == this) throw std::logic_error("\"" + name + "\" cannot go below itself");
    if (above->destroyed_) throw std::logic_error("\"" + name + "\" cannot go below what is destroyed");
  }
  auto self = Detach();
  if (!self) throw std::logic_error("a template's root has no other place");
  if (parent) {
    parent->Adopt(std::move(self));
  } else {
    in_scene_ = true;
    roots.push_back(std::move(self));
    Moved();
  }
}

void SceneObject::SetParent(Ref<SceneObject> parent) {
  if (parent.get() == parent_ || destroyed_) return;
  const World old = world();
  MoveTo(parent.get());
  SetPosition(old.position);
  SetRotation(old.rotation);
  SetLocalScale(parent ? Divide(old.scale, parent->scale()) : old.scale);
  Refresh();
}

void SceneObject::AttachTo(Ref<SceneObject> parent) {
  if (destroyed_) return;
  if (parent.get() != parent_) MoveTo(parent.get());
  position_ = Vec3(0);
  rotation_ = Quat(1, 0, 0, 0);
  scale_ = Vec3(1);
  Moved();
  Refresh();
}

Ref<SceneObject> SceneObject::FindChild(std::string_view wanted) const {
  for (auto& child : children_) {
    if (child->name == wanted) return child.get();
  }
  for (auto& child : children_) {
    if (auto found = child->FindChild(wanted)) return found;
  }
  return nullptr;
}

Ref<SceneObject> SceneObject::Find(std::string_view path) {
  const auto name = path.substr(0, path.find('/'));
  const auto rest = name.size() < path.size() ? path.substr(name.size() + 1) : std::string_view();
  // The rest of the path leads from child to child.
  const std::function<SceneObject*(SceneObject&, std::string_view)> follow = [&](SceneObject& from,
                                                                                 std::string_view way) -> SceneObject* {
    if (way.empty()) return &from;
    const auto next = way.substr(0, way.find('/'));
    for (auto& child : from.children_) {
      if (!child->active_ || child->name != next) continue;
      if (auto* found = follow(*child, next.size() < way.size() ? way.substr(next.size() + 1) : "")) return found;
    }
    return nullptr;
  };
  const std::function<SceneObject*(SceneObject&)> search = [&](SceneObject& object) -> SceneObject* {
    if (!object.active_) return nullptr;
    if (object.name == name) {
      if (auto* found = follow(object, rest)) return found;
    }
    for (auto& child : object.children_) {
      if (auto* found = search(*child)) return found;
    }
    return nullptr;
  };
  for (auto& root : roots) {
    if (auto* found = search(*root)) return found;
  }
  return nullptr;
}

void SceneObject::Walk(const std::function<void(SceneObject&)>& visit) {
  visit(*this);
  for (std::size_t i = 0; i < children_.size(); ++i) children_[i]->Walk(visit);
}

// ---- Components

Component* SceneObject::AddComponent(std::unique_ptr<Component> component) {
  Component* added = components_.emplace_back(std::move(component)).get();
  added->object_ = this;
  if (active_) {
    ++tree_changes_;
    added->awake_ = true;
    Ref<Component> alive = added;
    Guard(*added, "Awake", [&] { added->Awake(); });
    if (alive) added->Refresh();
  }
  return added;
}

Ref<Component> SceneObject::AddComponent(std::string_view class_name) {
  const auto found = Classes().find(class_name);
  auto made = found == Classes().end() || !found->second().make ? nullptr : found->second().make();
  if (!dynamic_cast<Component*>(made.get())) {
    LogError("there is no component \"" + std::string(class_name) + "\" for \"" + name + "\"");
    return nullptr;
  }
  return AddComponent(std::unique_ptr<Component>(static_cast<Component*>(made.release())));
}

int SceneObject::Send(std::string_view operation, const Argument& argument) {
  if (!active_) return 0;
  int answers = 0;
  std::vector<Ref<Component>> all;
  for (auto& component : components_) all.push_back(component.get());
  for (auto& component : all) {
    const auto* found = component ? component->GetType().FindOperation(operation) : nullptr;
    if (!found) continue;
    ++answers;
    Guard(*component, found->name, [&] { found->call(*component, argument); });
  }
  return answers;
}

void SceneObject::SendUp(std::string_view operation, const Argument& argument) {
  for (Ref<SceneObject> object = this; object; object = object->parent()) {
    const Ref<SceneObject> next = object->parent();
    object->Send(operation, argument);
    if (!object) {  // it went in its own answer
      if (next) next->SendUp(operation, argument);
      return;
    }
  }
}

void SceneObject::SendDown(std::string_view operation, const Argument& argument) {
  std::vector<Ref<SceneObject>> all;
  Walk([&](SceneObject& object) { all.push_back(&object); });
  for (auto& object : all) {
    if (object) object->Send(operation, argument);
  }
}

// ---- Place

const SceneObject::World& SceneObject::world() const {
  if (!world_.stale) return world_;
  if (parent_) {
    const World& parent = parent_->world();
    world_.position = parent.position + parent.rotation * (parent.scale * position_);
    world_.rotation = parent.rotation * rotation_;
    world_.scale = parent.scale * scale_;
  } else {
    world_.position = position_;
    world_.rotation = rotation_;
    world_.scale = scale_;
  }
  ++world_.moves;
  world_.stale = false;
  return world_;
}

// Below an object whose world values are stale all others are stale, too.
void SceneObject::Moved() {
  if (world_.stale) return;
  world_.stale = true;
  for (auto& child : children_) child->Moved();
}

void SceneObject::SetLocalPosition(const Vec3& position) {
  if (position_ == position) return;
  position_ = position;
  Moved();
}
void SceneObject::SetLocalRotation(const Quat& rotation) {
  const float length = glm::length(rotation);
  const Quat turn = length > 0 ? rotation / length : Quat(1, 0, 0, 0);
  if (rotation_ == turn) return;
  rotation_ = turn;
  Moved();
}
void SceneObject::SetLocalScale(const Vec3& scale) {
  if (scale_ == scale) return;
  scale_ = scale;
  Moved();
}

// About z first, then x, then y.
void SceneObject::SetLocalAngles(const Vec3& degrees) {
  const Vec3 angles = glm::radians(degrees);
  SetLocalRotation(glm::angleAxis(angles.y, Vec3(0, 1, 0)) * glm::angleAxis(angles.x, Vec3(1, 0, 0)) *
                   glm::angleAxis(angles.z, Vec3(0, 0, 1)));
}
Vec3 SceneObject::localAngles() const {
  const glm::mat3 m = glm::mat3_cast(rotation_);  // m[column][row]
  const float x = std::asin(std::clamp(-m[2][1], -1.0f, 1.0f));
  const bool upright = std::abs(m[2][1]) < 0.999999f;  // else y and z turn about the same axis
  const float y = upright ? std::atan2(m[2][0], m[2][2]) : std::atan2(-m[0][2], m[0][0]);
  const float z = upright ? std::atan2(m[0][1], m[1][1]) : 0;
  const Vec3 degrees = glm::degrees(Vec3(x, y, z));
  return {std::fmod(degrees.x + 360, 360.0f), std::fmod(degrees.y + 360, 360.0f), std::fmod(degrees.z + 360, 360.0f)};
}

void SceneObject::SetPosition(const Vec3& position) {
  SetLocalPosition(parent_ ? parent_->ToLocal(position) : position);
}
void SceneObject::SetRotation(const Quat& rotation) {
  SetLocalRotation(parent_ ? glm::inverse(parent_->rotation()) * rotation : rotation);
}

void SceneObject::SetForward(const Vec3& direction) {
  const float length = glm::length(direction);
  if (length == 0) return;
  const Vec3 forward = direction / length;
  const Vec3 side = glm::cross(Vec3(0, 1, 0), forward);
  const Vec3 right = glm::length(side) > 1e-6f ? glm::normalize(side) : Vec3(1, 0, 0);
  SetRotation(glm::quat_cast(glm::mat3(right, glm::cross(forward, right), forward)));
}

Vec3 SceneObject::ToWorld(const Vec3& local) const {
  const World& w = world();
  return w.position + w.rotation * (w.scale * local);
}
Vec3 SceneObject::ToLocal(const Vec3& point) const {
  const World& w = world();
  return Divide(glm::inverse(w.rotation) * (point - w.position), w.scale);
}
Mat4 SceneObject::matrix() const {
  const World& w = world();
  Mat4 result = glm::mat4_cast(w.rotation);
  result[0] *= w.scale.x;
  result[1] *= w.scale.y;
  result[2] *= w.scale.z;
  result[3] = Vec4(w.position, 1);
  return result;
}

// ---- Copies

namespace {

using Twins = std::unordered_map<const Object*, Object*>;

void Repoint(const Kind& kind, void* value, const Twins& twins) {
  switch (kind.shape) {
    case Kind::Shape::kReference: {
      AnyRef& reference = kind.reference(value);
      const auto twin = twins.find(reference.target());
      if (twin != twins.end()) reference.Point(twin->second);
      break;
    }
    case Kind::Shape::kRecord:
      for (auto& field : kind.type().fields) Repoint(*field.kind, static_cast<char*>(value) + field.offset, twins);
      break;
    case Kind::Shape::kList:
      if (kind.element().shape == Kind::Shape::kValue) break;
      for (std::size_t i = 0; i < kind.size(value); ++i) Repoint(kind.element(), kind.at(value, i), twins);
      break;
    case Kind::Shape::kValue:
    case Kind::Shape::kTemplate:
      break;
  }
}

}  // namespace

std::unique_ptr<SceneObject> SceneObject::CopyTree(std::unordered_map<const Object*, Object*>& twins) const {
  auto copy = MakeAsleep(name);
  twins[this] = copy.get();
  copy->tag = tag;
  copy->layer = layer;
  copy->active_self_ = active_self_;
  copy->position_ = position_;
  copy->rotation_ = rotation_;
  copy->scale_ = scale_;
  for (auto& original : components_) {
    const Type& type = original->GetType();
    if (!type.make) continue;
    std::unique_ptr<Component> component(static_cast<Component*>(type.make().release()));
    for (auto& field : type.fields) {
      field.kind->Copy(reinterpret_cast<char*>(component.get()) + field.offset,
                       reinterpret_cast<const char*>(original.get()) + field.offset);
    }
    component->enabled_ = original->enabled_;
    twins[original.get()] = component.get();
    copy->AddComponent(std::move(component));
  }
  for (auto& child : children_) copy->Adopt(child->CopyTree(twins));
  return copy;
}

std::unique_ptr<SceneObject> CopyAsleep(const SceneObject& original, const Object* item, Ref<Object>* item_copy) {
  Twins twins;
  auto copy = original.CopyTree(twins);
  copy->Walk([&](SceneObject& object) {
    for (auto& component : object.components()) {
      for (auto& field : component->GetType().fields) {
        Repoint(*field.kind, reinterpret_cast<char*>(component.get()) + field.offset, twins);
      }
    }
  });
  if (item_copy) *item_copy = twins.contains(item) ? twins[item] : nullptr;
  return copy;
}

Ref<SceneObject> Copy(const SceneObject& original, Ref<SceneObject> parent) {
  return SceneObject::Place(CopyAsleep(original), parent);
}

Ref<Object> CopyItem(const AnyTemplate& original, Ref<SceneObject> parent) {
  if (!original) throw std::logic_error("missing template");
  Ref<Object> item;
  auto copy = CopyAsleep(*original.tree(), original.item().get(), &item);
  SceneObject::Place(std::move(copy), parent);
  return item;
}

}  // namespace engine
