/*
 * Keeps the enabled stage lights in a list and fills a light from the table "scenes". Choose lets
 * FindForLayout pick a row and Take copy it into the fields by name; Current looks through the
 * list from its end, where OnEnable appends.
 */
#include "engine/world/Light.h"

#include "engine/assets/Assets.h"
#include "engine/formats/Json.h"

namespace engine {

REGISTER(StageLight)
REGISTER(Projector)
REGISTER(GlobalFog)
REGISTER(Highlight)

namespace {
// Never destroyed: at the end of the program nothing may run any more.
auto& lights = *new std::vector<Ref<StageLight>>;
}  // namespace

void StageLight::OnEnable() { lights.push_back(this); }
void StageLight::OnDisable() { std::erase(lights, Ref<StageLight>(this)); }

const StageLight& StageLight::Current() {
  static const StageLight even;
  for (auto light = lights.rbegin(); light != lights.rend(); ++light) {
    if (*light) return **light;
  }
  return even;
}

const Json::Value* FindForLayout(const Json::Value& rows, std::string_view layout) {
  const Json::Value* best = nullptr;
  std::size_t longest = 0;
  for (const auto& row : rows.list()) {
    for (const auto& start : row["layouts"].list()) {
      const std::string& text = start.Text();
      // "1_2_3" begins with "1", and "10_2_3" does not.
      const bool begins = layout.starts_with(text) && (layout.size() == text.size() || layout[text.size()] == '_');
      // Only a longer beginning replaces the best one, so of two equal ones the first row stays.
      // For "2_5_1_C", "2_5" wins over "2" in whatever order they come.
      if (!begins || text.size() <= longest) continue;
      longest = text.size();
      best = &row;
    }
  }
  return best;
}

void StageLight::Take(const Json::Value& row) {
  for (const auto& [name, value] : row.members()) {
    const auto* field = GetType().FindField(name);
    // Names that are no field are passed over, and fields that the row leaves out keep the value
    // they had.
    if (field) value.Fill(*field->kind, reinterpret_cast<char*>(this) + field->offset);
  }
}

void StageLight::Choose(const std::string& scene, std::string_view layout) {
  static const Json::Value scenes = Assets::ReadTable("scenes");
  const Json::Value& lights = scenes[scene]["lights"];
  const Json::Value* light = FindForLayout(lights, layout);
  // A layout that no row begins gets the first row.
  Take(light ? *light : lights[0]);
  const std::string& stage = scenes[scene]["stage"].Text();
  // Set after Take, so the stage's table decides even if the row names `mirror`, too.
  mirror = !stage.empty() && Assets::ReadTable(stage)["mirror"].Bool();
}

}  // namespace engine
