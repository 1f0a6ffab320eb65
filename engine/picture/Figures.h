// Figures among the widgets: each is cut out of paper, moves, and lies in a texture of its own.
#pragma once

#include "engine/picture/Models.h"

namespace engine {

class UIModel;

class Figures {
 public:
  explicit Figures(Models& models) : models_(models) {}

  struct Figure {
    ModelPtr model;
    const Model::Clip* clip = nullptr;
    const Model::Clip* act = nullptr;  // once, before the clip goes on
    double act_since = 0;
    float angle = 0;
    float time = -1;
    Vec3 low{0}, high{0};  // what it fills at the beginning of its clip, in metres
    Vec3 reach{0};         // from the middle of that, with all movements
    Vec2 size{0};          // of the texture, in heights of the figure
    std::unique_ptr<card::Target> samples, texture;
  };
  // Makes it ready for a widget that is so many pixels high. False when there is no such model.
  bool Prepare(const UIModel& widget, float height, Figure& figure);
  // As it stands now. False while its picture is on the way.
  bool Draw(Figure& figure, int samples);

 private:
  Models& models_;
};

}  // namespace engine
