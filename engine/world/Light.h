// What lights the world and throws its shadows. The picture reads it; nothing else depends on it.
#pragma once

#include "engine/core/SceneObject.h"

namespace engine {

namespace Json {
class Value;
}

// The row for a fight's layout ("2_5_1_C"): its `layouts` have the longest beginning of it ("2_5"). None: no row begins
// so.
const Json::Value* FindForLayout(const Json::Value& rows, std::string_view layout);

// The light of a stage at one time of the day, as in the table "scenes". Colours are linear. The light of a stage
// itself lies in its colours; `dark` and `bright` shift them, so that lamps stay lit at night.
class StageLight : public Component {
  COMPONENT(StageLight, Component)
  FIELD(Vec3, sun) = {0.45f, 0.75f, -0.5f};  // the way to it
  FIELD(Vec3, sunColour) = {1, 0.93f, 0.8f};
  FIELD(Vec3, sky) = {0.42f, 0.46f, 0.54f};
  FIELD(Vec3, ground) = {0.26f, 0.2f, 0.17f};
  FIELD(Vec4, shadow) = {0.2f, 0.15f, 0.12f, 0.45f};
  FIELD(Colour, background) = {0.62f, 0.6f, 0.56f, 1};  // for cameras that look at the stage; not linear
  FIELD(Vec3, dark) = {1, 1, 1};
  FIELD(Vec3, bright) = {1, 1, 1};
  FIELD(bool, mirror) = false;  // the ground is still water, and figures are seen in it

  // Takes the time of day that a fight's layout ("2_5_1_C") has in a scene ("stage_ferry").
  void Choose(const std::string& scene, std::string_view layout);
  void Take(const Json::Value& row);  // what it says of the members above
  // The last one that was switched on; without any, an even light.
  static const StageLight& Current();

 private:
  void OnEnable() override;
  void OnDisable() override;
};

// A round shadow on the ground, one metre below its object.
class Projector : public Component {
  COMPONENT(Projector, Component)
  FIELD(float, size) = 1;  // in metres
  FIELD(float, aspectRatio) = 1;
};

// Hides the distance behind the background colour of the camera on the same object.
class GlobalFog : public Component {
  COMPONENT(GlobalFog, Component)
  FIELD(float, globalDensity) = 0;  // at 5 only what is near is left
};

// A bright line around the models on its object and below.
class Highlight : public Component {
  COMPONENT(Highlight, Component)
  FIELD(Colour, colour) = {1, 0.82f, 0.29f, 0.6f};
};

}  // namespace engine
