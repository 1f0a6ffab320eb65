// Reads the objects that a scene file or a layout describes. Widgets have the form of content/art/ui/layouts/README.md.
// What has no "kind" stands in the world: with a "model" or an "effect", "position", "angles" and "scale". All can have
// a "tag", a "layer", "off", "children" and "components": {"Class": {"field": value}}, or a list for several of a class.
// References are the names of objects, and null keeps them empty.
#pragma once

#include <set>

#include "engine/core/SceneObject.h"
#include "engine/formats/Json.h"
#include "engine/ui/UILayout.h"

namespace engine {

// What the file leaves out stays empty here; SceneCompletion fills it.
class SceneReader {
 public:
  explicit SceneReader(bool samples) : samples(samples) {
    if (readers_++ == 0) objects_ = 0;
  }
  ~SceneReader() { --readers_; }
  SceneReader(const SceneReader&) = delete;

  // A file by its name, out of open bundles or the application itself. The second one throws where there is none.
  static std::optional<std::string> FindFile(const std::string& name);
  static Json::Value ReadFile(const std::string& name);
  // What a label with this text id says, by whoever has the texts.
  static inline std::string (*words)(const std::string& id) = nullptr;

  // A widget stands in its parent, of which it has to know the middle and the size.
  std::unique_ptr<SceneObject> Read(const Json::Value& node, Vec2 parent_middle = Vec2(0),
                                    Vec2 parent_size = {1280, 720});

  // Whether there is also what the file only shows: the cells of grids, and texts where code writes. The game brings its own.
  const bool samples;

  // Fields that name an object of the file, which may stand anywhere in it.
  struct Naming {
    Ref<Component> component;
    const Kind* kind;
    void* field;
    std::string name;
  };
  std::vector<Naming> namings;
  std::map<std::string, Template<SceneObject>> templates;
  // Whether the file says something of a field, if only null.
  bool Knows(const Kind& kind, const void* field) const { return known_.contains({field, &kind}); }

 private:
  std::unique_ptr<SceneObject> ReadPart(const Json::Value& node, Vec2 parent_middle, Vec2 parent_size);
  void MakeWidget(SceneObject& object, const Json::Value& node, Vec2 parent_middle, Vec2 parent_size);
  void MakeAnchor(SceneObject& object, const Json::Value& node, Vec2 parent_size);
  void MakeGrid(SceneObject& object, const Json::Value& node);
  void AddComponents(SceneObject& object, const std::string& name, const Json::Value& fields);
  void ReadFields(Component& component, const Type& type, void* record, const Json::Value& fields);
  void ReadField(Component& component, const Kind& kind, void* field, const Json::Value& value);

  static inline int readers_ = 0;  // a file may need templates, which need others
  static inline int objects_ = 0;  // of all of them
  int depth_ = 0;
  std::vector<std::string> parts_;           // those that are being read, one inside the other
  std::map<std::string, Json::Value> read_;  // their files, as some are used many times
  std::map<std::string, Ref<UIGrid>> grids_;
  std::set<std::pair<const void*, const Kind*>> known_;
};

}  // namespace engine
