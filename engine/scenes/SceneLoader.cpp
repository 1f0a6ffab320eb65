/*
 * Turns the text of a layout into object trees, or into a template to make copies of. Both ways
 * read the nodes with a SceneReader and then run SceneCompletion over the same reader and trees.
 * That has to come last, as it looks for names in all of the trees. Make and ReadTemplate turn an
 * exception into a line in the log and an empty result, while Read passes it on.
 */
#include "engine/scenes/SceneLoader.h"

#include "engine/assets/Bundle.h"
#include "engine/assets/Model.h"
#include "engine/scenes/SceneCompletion.h"
#include "engine/ui/UIRoot.h"

namespace engine::SceneLoader {

using Json::Value;

std::vector<std::unique_ptr<SceneObject>> Read(const Value& file, bool samples) {
  SceneReader reader(samples);
  std::vector<std::unique_ptr<SceneObject>> trees;
  const auto add = [&](const Value& node) {
    auto tree = reader.Read(node);
    if (const auto widget = tree->GetComponent<UIWidget>()) {
      auto root = SceneObject::MakeAsleep("UI Root");
      root->AddComponent<UIRoot>()->m_depth = widget->m_depth;
      root->AddChild(std::move(tree));
      tree = std::move(root);
    }
    trees.push_back(std::move(tree));
  };
  if (const Value* objects = file.Find("objects")) {
    for (const auto& node : objects->list()) add(node);
  } else {
    add(file);
  }
  SceneCompletion(reader, trees).Run();
  return trees;
}

Scenes::Objects Make(const std::string& name) try {
  const auto text = SceneReader::FindFile(name);
  if (!text) return std::nullopt;
  const auto file = ReadJson<Value>(*text);
  // A file with neither key is a bare layout, so its sample texts and cells stay in.
  return Read(file, !file.Find("components") && !file.Find("objects"));
} catch (const std::exception& error) {
  LogError("scene \"" + name + "\": " + error.what());
  return std::nullopt;
}

namespace {
Template<SceneObject> MakeTemplate(const Value& file) {
  SceneReader reader(false);
  std::vector<std::unique_ptr<SceneObject>> trees;
  trees.push_back(reader.Read(file));
  SceneCompletion(reader, trees).Run();
  const std::string& model = file["model"].Text();
  // The exception drops the finished tree, and ReadTemplate gives back an empty template.
  if (!model.empty() && !FindModel(model)) throw std::runtime_error("it has no look");
  return Template<SceneObject>(std::move(trees.front()));
}
}  // namespace

static const bool entered = (Bundle::read_template = ReadTemplate, true);

Template<SceneObject> ReadTemplate(const std::string& name, std::string_view text) {
  static std::vector<std::string> under_way;
  Template<SceneObject> made;
  // Completing a template can load others, which leads back here. The name is entered before it is
  // counted, so when A needs B and B needs A, the second A counts two and comes back empty.
  under_way.push_back(name);
  try {
    if (std::ranges::count(under_way, name) > 1) throw std::runtime_error("it needs itself");
    made = MakeTemplate(ReadJson<Value>(text));
  } catch (const std::exception& error) {
    LogError("template \"" + name + "\": " + error.what());
  }
  under_way.pop_back();
  return made;
}

Template<SceneObject> LoadTemplate(const std::string& name) {
  const auto text = SceneReader::FindFile(name);
  if (!text) LogError("there is no template \"" + name + '"');
  return text ? ReadTemplate(name, *text) : Template<SceneObject>();
}

}  // namespace engine::SceneLoader
