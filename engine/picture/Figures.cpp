/*
 * Draws animated models for widgets into textures. Prepare picks the model and its clips, measures
 * how far they reach and sizes the texture. Draw needs a Prepare that returned true: it poses the
 * model for the current time, draws a paper outline and then the meshes into a multisampled
 * target, and copies that to the texture. All that lasts between calls is in the caller's Figure,
 * where a time of -1 asks for a new picture.
 */
#include "engine/picture/Figures.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/core/Time.h"
#include "engine/ui/UIModel.h"
#include "engine/world/Light.h"

namespace engine {

namespace {

constexpr float kTurn = 18;  // degrees; nobody looks straight at the player
constexpr float kView = 24;
constexpr Colour kPaper{0.957f, 0.91f, 0.816f, 1};

const StageLight& Light() {
  static const StageLight& light = *[] {
    auto* made = new StageLight;  // never destroyed, as all that is static here
    made->sun = {0.5f, 0.75f, 0.8f};
    made->sunColour = {1.15f, 1.05f, 0.9f};
    made->sky = {0.5f, 0.54f, 0.6f};
    made->ground = {0.42f, 0.34f, 0.28f};
    return made;
  }();
  return light;
}

// Where each node of the model stands.
std::vector<Mat4> PlacesOf(const Model& model, const Model::Clip* clip, float time, float angle) {
  Model::Pose pose = model.rest;
  if (clip) model.Sample(*clip, time, pose);
  std::vector<Mat4> places;
  for (std::size_t i = 0; i < model.nodes.size(); ++i) {
    const auto& [position, rotation, scale] = pose[i];
    // Applied from right to left: scale, then rotation, then position.
    const Mat4 local = glm::scale(glm::translate(Mat4(1), position) * glm::mat4_cast(rotation), scale);
    const int parent = model.nodes[i].parent;
    // Parents have to stand before their children in nodes, since their place is read here. Only
    // roots get the turn, and the rest inherit it.
    places.push_back(parent < 0 ? glm::rotate(Mat4(1), glm::radians(kTurn + angle), Vec3(0, 1, 0)) * local
                                : places[parent] * local);
  }
  return places;
}

// Calls back with each mesh that is to be seen, and its joints.
template <class F> void EachMesh(const Model& model, const std::vector<Mat4>& places, F&& call) {
  for (std::size_t i = 0; i < model.nodes.size(); ++i) {
    const auto& node = model.nodes[i];
    if (node.mesh < 0 || node.hidden) continue;
    const Mesh& mesh = *model.meshes[node.mesh];
    std::vector<Mat4> joints;
    for (auto& joint : mesh.joints) joints.push_back(places[joint.node] * joint.from_model);
    // A mesh without joints follows its node, so there is always a first joint, on which
    // Models::Draw relies.
    if (joints.empty()) joints.push_back(places[i]);
    if (mesh.material >= 0) call(mesh, *model.materials[mesh.material], joints);
  }
}

// What is drawn of a model at one moment.
struct Bounds {
  // Inside out, so the first corner replaces both. If nothing is drawn the height stays negative,
  // and Prepare returns false.
  Vec3 low{1e9f}, high{-1e9f};
  float round = 0;  // how far it reaches sideways while it turns
};
Bounds Measure(const Model& model, const Model::Clip* clip, float time) {
  Bounds found;
  EachMesh(model, PlacesOf(model, clip, time, 0), [&](const Mesh& mesh, auto&, const std::vector<Mat4>& joints) {
    for (auto& corner : mesh.corners) {
      Vec3 place(0);
      for (int i = 0; i < 4; ++i) {
        // Without joints the first place counts in full and the other three not at all.
        const float weight = mesh.joints.empty() ? i == 0 : corner.weights[i];
        if (weight > 0) place += Vec3(joints[corner.joints[i]] * Vec4(corner.position, 1)) * weight;
      }
      found.low = glm::min(found.low, place);
      found.high = glm::max(found.high, place);
      // Distance from the upright axis: a corner at x 3 and z 4 needs 5 to each side once it
      // turns.
      found.round = std::max(found.round, glm::length(Vec2(place.x, place.z)));
    }
  });
  return found;
}

}  // namespace

bool Figures::Prepare(const UIModel& widget, float height, Figure& figure) {
  if (!figure.model || figure.model->name != widget.m_model) figure.model = widget.model();
  if (!figure.model) return false;
  const Model& model = *figure.model;
  const auto* const clip = model.FindClip(widget.m_clip);
  const auto* const act = model.FindClip(widget.act());
  figure.act_since = widget.actSince();
  figure.angle = widget.m_angle;
  // Measuring goes through all corners up to 31 times, so it is done again only for another clip
  // or act. Equal low and high mean that nothing has been measured yet.
  if (clip != figure.clip || act != figure.act || figure.low == figure.high) {
    figure.clip = clip;
    figure.act = act;
    const Bounds still = Measure(model, clip, 0);
    figure.low = still.low;
    figure.high = still.high;
    if (widget.m_turns) {
      figure.low.x = figure.low.z = -still.round;
      figure.high.x = figure.high.z = still.round;
    }
    const Vec3 middle = (figure.low + figure.high) / 2.0f;
    // The frame stays centred on the first moment of the clip, so reach takes the larger of both
    // sides.
    figure.reach = figure.high - middle;
    constexpr int kMoments = 16;
    for (const auto* moves : {clip, act}) {
      // A clip of 1.6 seconds is measured at every tenth of a second, from 0.1 to 1.5.
      for (int i = 1; moves && i < kMoments; ++i) {
        const Bounds now = Measure(model, moves, moves->length * static_cast<float>(i) / kMoments);
        figure.reach = glm::max(figure.reach, glm::max(now.high - middle, middle - now.low));
      }
    }
  }
  // With room for its movements and the paper around it.
  const float tall = figure.high.y - figure.low.y;
  if (tall <= 0) return false;
  // A figure 2 tall with a reach of 0.5 and 1.2 gets 0.65 by 1.35; at a height of 200 that is
  // about 130 by 270 pixels.
  figure.size = Vec2(figure.reach) * 2.0f / tall + 0.15f;
  const glm::ivec2 pixels(glm::clamp(figure.size * height, 8.0f, 2048.0f));
  if (!figure.texture || figure.texture->width != pixels.x || figure.texture->height != pixels.y) {
    figure.texture = std::make_unique<card::Target>(pixels.x, pixels.y, false);
    // Draw compares only the number of samples and would keep a target of the old size.
    figure.samples = nullptr;
  }
  figure.time = -1;
  return true;
}

bool Figures::Draw(Figure& figure, int samples) {
  const Model::Clip* clip = figure.clip;
  const float length = clip ? clip->length : 0;
  float time = length > 0 ? static_cast<float>(std::fmod(Time::real_now, length)) : 0;
  const auto acting = static_cast<float>(Time::real_now - figure.act_since);
  // The act runs once from its start. The clip then goes on where the clock has it, not where it
  // was interrupted.
  if (figure.act && acting < figure.act->length) {
    clip = figure.act;
    time = acting;
  }
  // Thirty pictures a second are enough for paper.
  if (figure.time >= 0 && std::abs(time - figure.time) < 0.03f) return true;
  const glm::ivec2 size(figure.texture->width, figure.texture->height);
  if (!figure.samples || figure.samples->samples != samples) {
    figure.samples = std::make_unique<card::Target>(size.x, size.y, true, samples);
  }
  figure.samples->Use();
  // glClear leaves the depth alone while writing to it is off.
  glDepthMask(true);
  glClearColor(0, 0, 0, 0);
  glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);

  const Vec3 middle = (figure.low + figure.high) / 2.0f;
  const float height = (figure.high.y - figure.low.y) * figure.size.y;
  // Measured at what is near: a foot that steps forward would be too large otherwise.
  const float distance = height / 2 / std::tan(glm::radians(kView) / 2) + (figure.high.z - figure.low.z) / 3;
  const Vec3 eye = middle + Vec3(0, -height * 0.05f, distance);
  const float wide = static_cast<float>(size.x) / static_cast<float>(size.y);
  const Mat4 view = glm::perspectiveLH_NO(glm::radians(kView), wide, distance / 4, distance * 3) *
                    glm::lookAtLH(eye, middle, Vec3(0, 1, 0));
  models_.Begin({view, eye, &Light()});
  bool whole = true;
  // Makes the outline 0.009 of the figure's height, equally wide both ways: 1.8 pixels for a
  // figure of 200.
  const Vec2 margin = Vec2(0.009f * 2 / figure.size.y) / Vec2(wide, 1);  // in shares of half the texture
  const auto places = PlacesOf(*figure.model, clip, time, figure.angle);
  EachMesh(*figure.model, places, [&](const Mesh& mesh, const Material& material, const std::vector<Mat4>& joints) {
    // All outlines come before all meshes, so none covers a neighbouring part of the same figure.
    models_.DrawOutline(mesh, material, joints, kPaper, margin);
  });
  EachMesh(*figure.model, places, [&](const Mesh& mesh, const Material& material, const std::vector<Mat4>& joints) {
    // Unlike &&, this still calls Draw after a miss, so all missing pictures are asked for in one
    // go.
    whole &= models_.Draw(mesh, material, {joints});
  });
  figure.samples->CopyTo(figure.texture->frame());
  // An unfinished picture leaves the time at -1 after Prepare, so the next call draws again.
  if (whole) figure.time = time;
  return whole;
}

}  // namespace engine
