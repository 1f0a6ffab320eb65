// Draws what the cameras see: stages, figures, their shadows, particles and trails.
#pragma once

#include "engine/picture/Models.h"

namespace engine {

class Camera;
class Component;
class Highlight;
class MeshRenderer;
class ParticleSystem;
class SceneObject;
class TrailRenderer;

class World {
 public:
  World(Textures& textures, Models& models);
  ~World();

  // From now on what is on these objects is drawn.
  void Clear() { things_.clear(); }
  void Add(SceneObject& object, bool over_widgets);
  // Into the textures of the cameras that have one, then into the frame. Edges are smoother with more samples a pixel.
  // The frame's lowest rows, its margin, stay black. What widgets cover is left out.
  void Draw(GLuint frame, glm::ivec2 size, int margin, int samples, bool covered);
  // What lies over the widgets, into the same frame.
  void DrawOverWidgets();
  bool Waits() const { return waits_; }  // for pictures that are not there yet

  int draws = 0;

 private:
  enum class Kind { kMesh, kSkin, kParticles, kTrail, kShadow };
  static std::optional<Kind> KindOf(const Type& type);
  struct Thing {
    Kind kind;
    SceneObject* object;
    Component* component;
    const Highlight* highlight;  // if there is one, on or off
    bool over_widgets;
  };
  // What one looks at, and from where.
  struct Sight {
    Mat4 to_screen;
    Vec3 eye;
    Quat turn;
    unsigned layers;
    Vec4 fog;
    bool over_widgets;
  };
  struct Corner {
    Vec3 place;
    Vec2 picture;
    std::array<std::uint8_t, 4> colour;
  };
  // Flat pictures of one kind: particles, trails, shadows.
  struct Effect {
    int queue;
    float distance;
    GLuint picture;  // 0: plain
    int first, count;
  };
  // What a camera draws into. The first one has several samples for each pixel, and is copied into the other.
  struct Canvas {
    std::weak_ptr<Texture> texture;
    std::unique_ptr<card::Target> samples, pixels;
  };
  void DrawCamera(const Camera& camera, int margin);
  void DrawMeshes(const Sight& sight, bool mirrored);
  void DrawMesh(const Thing& thing);
  void DrawEffects(const Sight& sight);
  void AddParticles(ParticleSystem& system, const Sight& sight);
  void AddTrail(const TrailRenderer& trail, const Sight& sight);
  void AddShadow(const Thing& thing);
  void AddEffect(const Material& material, float distance, std::size_t first);
  void AddQuad(const std::array<Vec3, 4>& places, Vec2 low, Vec2 high, const Colour& colour);
  bool Sees(const Sight& sight, const Thing& thing) const;

  Textures& textures_;
  Models& models_;
  std::vector<Thing> things_;
  std::unique_ptr<card::Target> screen_;
  std::map<const Texture*, Canvas> canvases_;  // of cameras with a texture, as long as it is there
  Vec2 pixel_{0};                              // of what is drawn into, in shares of its half
  std::unique_ptr<card::Program> effects_program_;
  std::vector<Corner> corners_, sorted_;
  std::vector<Effect> effects_;
  GLuint arrays_ = 0, buffer_ = 0;
  bool waits_ = false;
  const unsigned age_ = card::Age();
};

}  // namespace engine
