// The things of a scene: a tree of named objects with a place, and components that make them do something.
#pragma once

#include <span>
#include <unordered_map>

#include "engine/core/Component.h"

namespace engine {

// The index of a layer by its name, from 0 to 31; a new name gets the next one. 0 is "Default".
int Layer(std::string_view name);
inline unsigned LayerMask(std::string_view name) { return 1u << Layer(name); }

class SceneObject : public Object {
  COMPONENT(SceneObject, Object)

  std::string name;
  std::string tag;
  int layer = 0;

  // A new object in the open scene, or under a parent at its place, awake at once.
  static Ref<SceneObject> Make(std::string name, Ref<SceneObject> parent = nullptr);
  // A tree that is still being made: nothing in it wakes before it is placed.
  static std::unique_ptr<SceneObject> MakeAsleep(std::string name);
  // The new child stands last and wakes with its parent.
  SceneObject& AddChild(std::unique_ptr<SceneObject> child);
  static Ref<SceneObject> Place(std::unique_ptr<SceneObject> tree, Ref<SceneObject> parent = nullptr);
  static void PlaceAll(std::vector<std::unique_ptr<SceneObject>> trees);
  // Destroys all that is not kept across loads, with its hooks, now.
  static void ClearScene();

  ~SceneObject() override;
  int id() const { return id_; }

  // Gone for all searches, steps and references at once; OnDisable and OnDestroy follow at the end of the frame.
  void Destroy();
  void DestroyLater(float seconds);
  // Stays when another scene replaces this one. For objects without a parent.
  void KeepAcrossLoads() { kept_ = true; }

  // ---- Switches
  bool activeSelf() const { return active_self_; }
  bool active() const { return active_; }  // with all its parents, in the scene
  void SetActive(bool active);
  void SetLayer(int layer);  // also of all below it

  // ---- Tree
  Ref<SceneObject> parent() const { return parent_; }
  Ref<SceneObject> root();  // the topmost parent, or itself
  int childCount() const { return static_cast<int>(children_.size()); }
  Ref<SceneObject> child(int i) const { return i < 0 || i >= childCount() ? nullptr : children_[i].get(); }
  std::vector<Ref<SceneObject>> children() const;
  int siblingIndex() const;
  void SetSiblingIndex(int index);
  // Stays where it is in the world.
  void SetParent(Ref<SceneObject> parent);
  // Local position zero, no turn, unit scale.
  void AttachTo(Ref<SceneObject> parent);

  // Direct children first, then the same inside each child; hidden ones included, itself not.
  Ref<SceneObject> FindChild(std::string_view name) const;
  // An active object anywhere, by its name or by a path of names ("Node - LeftDown/Button - Team").
  static Ref<SceneObject> Find(std::string_view path);
  static std::vector<Ref<SceneObject>> Roots();
  // Grows whenever active objects or their components come, go or change their order.
  static unsigned treeChanges() { return tree_changes_; }
  // Itself and all below it, depth first.
  void Walk(const std::function<void(SceneObject&)>& visit);

  // ---- Components
  template <class T> Ref<T> AddComponent() { return static_cast<T*>(AddComponent(std::make_unique<T>())); }
  Ref<Component> AddComponent(std::string_view class_name);  // none for an unknown class
  Component* AddComponent(std::unique_ptr<Component> component);
  std::span<const std::unique_ptr<Component>> components() const { return components_; }

  template <class T> Ref<T> GetComponent() const {
    for (auto& component : components_) {
      if (auto* found = dynamic_cast<T*>(component.get())) return found;
    }
    return nullptr;
  }
  template <class T> Ref<T> GetOrAdd() {
    auto found = GetComponent<T>();
    return found ? found : AddComponent<T>();
  }
  // On itself, else on the nearest parent that has one.
  template <class T> Ref<T> GetComponentInParents() const {
    for (auto* object = this; object; object = object->parent_) {
      if (auto found = object->GetComponent<T>()) return found;
    }
    return nullptr;
  }
  // On itself, else depth first below it, hidden ones included.
  template <class T> Ref<T> GetComponentInChildren() const {
    if (auto found = GetComponent<T>()) return found;
    for (auto& child : children_) {
      if (auto found = child->template GetComponentInChildren<T>()) return found;
    }
    return nullptr;
  }
  // All on itself and below it in the order of the tree; only on active objects if wished.
  template <class T> std::vector<Ref<T>> GetComponentsInChildren(bool only_active = false) {
    std::vector<Ref<T>> found;
    Walk([&](SceneObject& object) {
      if (only_active && !object.active_) return;
      for (auto& component : object.components_) {
        if (auto* t = dynamic_cast<T*>(component.get())) found.push_back(t);
      }
    });
    return found;
  }
  // The first one in the open scenes, hidden ones included.
  template <class T> static Ref<T> FindComponent() {
    for (auto& root : Roots()) {
      if (auto found = root->template GetComponentInChildren<T>()) return found;
    }
    return nullptr;
  }

  // ---- Calls by name: every component of an active object that has the operation answers. Nobody has to.
  int Send(std::string_view operation, const Argument& argument = {});       // how many answered
  void SendUp(std::string_view operation, const Argument& argument = {});    // also to all parents
  void SendDown(std::string_view operation, const Argument& argument = {});  // also to all below it

  // ---- Place. World values come from positions and turns alone, so a scale of zero spoils no camera.
  const Vec3& localPosition() const { return position_; }
  const Quat& localRotation() const { return rotation_; }
  const Vec3& localScale() const { return scale_; }
  Vec3 localAngles() const;  // in degrees
  void SetLocalPosition(const Vec3& position);
  void SetLocalRotation(const Quat& rotation);
  void SetLocalAngles(const Vec3& degrees);
  void SetLocalScale(const Vec3& scale);
  const Vec3& position() const { return world().position; }
  const Quat& rotation() const { return world().rotation; }
  const Vec3& scale() const { return world().scale; }
  void SetPosition(const Vec3& position);
  void SetRotation(const Quat& rotation);
  Vec3 right() const { return rotation() * Vec3(1, 0, 0); }
  Vec3 up() const { return rotation() * Vec3(0, 1, 0); }
  Vec3 forward() const { return rotation() * Vec3(0, 0, 1); }
  void SetForward(const Vec3& direction);  // nothing happens for a zero vector
  void LookAt(const Vec3& point) { SetForward(point - position()); }
  Vec3 ToWorld(const Vec3& local) const;
  Vec3 ToLocal(const Vec3& world) const;
  Mat4 matrix() const;
  // Grows with every change of its place in the world: who follows it compares and does nothing.
  unsigned moves() const { return world().moves; }

 private:
  friend class Component;
  friend class Frame;
  friend class Waiting;
  struct World {
    Vec3 position{0};
    Quat rotation{1, 0, 0, 0};
    Vec3 scale{1};
    unsigned moves = 0;
    bool stale = true;
  };
  explicit SceneObject(std::string name);
  const World& world() const;
  void Moved();
  std::unique_ptr<SceneObject> Detach();
  void Adopt(std::unique_ptr<SceneObject> child);
  void MoveTo(SceneObject* parent);
  // Works out who is active from here on, wakes who has to and tells all of their switches.
  void Refresh();
  static void Refresh(const std::vector<SceneObject*>& tops);
  struct Switched {
    std::vector<Ref<Component>> all, waking;
    bool off = false;
  };
  void UpdateActive(Switched& switched);
  void ReadAsNone(bool none);
  std::vector<std::unique_ptr<SceneObject>>& siblings() const;
  std::unique_ptr<SceneObject> CopyTree(std::unordered_map<const Object*, Object*>& twins) const;
  friend std::unique_ptr<SceneObject> CopyAsleep(const SceneObject&, const Object*, Ref<Object>*);

  static inline unsigned tree_changes_ = 1;
  int id_;
  SceneObject* parent_ = nullptr;
  std::vector<std::unique_ptr<SceneObject>> children_;
  std::vector<std::unique_ptr<Component>> components_;
  Vec3 position_{0};
  Quat rotation_{1, 0, 0, 0};
  Vec3 scale_{1};
  mutable World world_;
  bool active_self_ = true;
  bool active_ = false;
  bool in_scene_ = false;
  bool kept_ = false;
  bool destroyed_ = false;
};

// Something to make copies of. It never wakes and is never drawn, and lives as long as somebody holds it.
class AnyTemplate {
 public:
  AnyTemplate() = default;
  explicit AnyTemplate(std::unique_ptr<SceneObject> tree) : tree_(std::move(tree)), item_(tree_.get()) {}
  AnyTemplate(std::shared_ptr<SceneObject> tree, Ref<Object> item) : tree_(std::move(tree)), item_(item) {}
  explicit operator bool() const { return tree_ != nullptr; }
  const std::shared_ptr<SceneObject>& tree() const { return tree_; }
  const Ref<Object>& item() const { return item_; }

 protected:
  std::shared_ptr<SceneObject> tree_;
  Ref<Object> item_;  // the tree's root, or one of its components
};
template <class T> class Template : public AnyTemplate {
 public:
  using Target = T;
  using AnyTemplate::AnyTemplate;
  T* get() const { return dynamic_cast<T*>(item_.get()); }
  T* operator->() const { return get() ? get() : throw std::logic_error("missing template"); }
};

// A copy has the original's name, scene fields, and widgets and colliders as they stand; other state starts anew.
// References inside the copied tree point into the copy. It stands at the same local place as the original.
Ref<SceneObject> Copy(const SceneObject& original, Ref<SceneObject> parent = nullptr);
std::unique_ptr<SceneObject> CopyAsleep(const SceneObject& original, const Object* item = nullptr,
                                        Ref<Object>* item_copy = nullptr);
Ref<Object> CopyItem(const AnyTemplate& original, Ref<SceneObject> parent);
template <class T> Ref<T> Copy(const Template<T>& original, Ref<SceneObject> parent = nullptr) {
  return static_cast<T*>(CopyItem(original, parent).get());
}

}  // namespace engine
