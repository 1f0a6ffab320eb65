// Makes what the components of a scene need and its file leaves out.
#pragma once

#include "engine/core/Scenes.h"
#include "engine/scenes/SceneReader.h"

namespace engine {

// SPARE_WIDGETS(CharInfoUnit); in its source file: layouts leave out what its cards don't show, and nothing is made for it.
#define SPARE_WIDGETS(Class) static const bool kSpares##Class = engine::SpareClasses().insert(#Class).second
inline std::set<std::string_view>& SpareClasses() {
  static std::set<std::string_view> classes;
  return classes;
}

// So a screen of three lines is complete, can be read and be pressed. A child named like a field is its value; a field
// of a game class gets the one that the file holds; for all others something new is made.
class SceneCompletion {
 public:
  using Trees = std::vector<std::unique_ptr<SceneObject>>;
  SceneCompletion(SceneReader& file, const Trees& trees) : file_(file), trees_(trees) {}
  void Run();

 private:
  void Collect(SceneObject& tree);
  void ResolveNames();
  void Complete(Component& component);
  void CompleteField(SceneObject& object, const std::string& name, const Kind& kind, void* field);
  bool IsGiven(const Kind& kind, void* field) const;
  void CompleteList(SceneObject& object, const std::string& name, const Kind& kind, void* list);
  void AddClip(const Kind& kind, void* field, const std::vector<const char*>& operations);
  bool IsCalled(Component& component, const std::string& operation);

  Object* Find(SceneObject& object, const std::string& name, std::string_view class_name);
  Vec2 NextPlace(SceneObject& parent, bool list);
  Object* Make(SceneObject& object, const std::string& name, std::string_view class_name);
  Object* As(SceneObject& object, std::string_view class_name);
  Ref<SceneObject> FindNamed(SceneObject& near, const std::string& name);
  AnyTemplate FindTemplate(SceneObject& object, const std::string& name, std::string_view class_name);

  SceneReader& file_;
  const Trees& trees_;
  std::vector<Ref<Component>> components_;  // those of the file, then those that were made, in the order of completion
  std::size_t given_ = 0;                   // how many are the file's
  Component* current_ = nullptr;
  struct Made {
    int lists = 0, others = 0;
  };
  std::map<const SceneObject*, Made> made_;  // how much each tree has got
};

}  // namespace engine
