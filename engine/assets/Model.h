// Figures, stages and effects, as their files give them, and the clips that move them.
#pragma once

#include <cstdint>

#include "engine/assets/Material.h"

namespace engine {

// Triangles of one material. Seen from outside they run against the clock on the screen, yet the normal that one would
// compute from them points inwards: who needs it turns them round.
class Mesh {
 public:
  struct Corner {
    Vec3 position{0};
    Vec3 normal{0};  // zero in stages, whose light is in their colours
    Vec4 colour{1};  // linear
    Vec2 picture{0};
    std::array<std::uint8_t, 4> joints{};  // in the list below
    Vec4 weights{0};
  };
  struct Joint {
    int node;
    Mat4 from_model;  // the other way round of how the joint stands in the resting model
  };
  std::string name;
  std::vector<Corner> corners;
  std::vector<std::uint32_t> triangles;
  std::vector<Joint> joints;  // none: it is not skinned
  int material = -1;
  Vec3 low{0}, high{0};                 // the box around it
  unsigned version = 1;                 // grows when somebody rewrites it
  mutable std::shared_ptr<void> drawn;  // the picture's own copy
};

// Where a node is within its parent.
struct Place {
  Vec3 position{0};
  Quat rotation{1, 0, 0, 0};
  Vec3 scale{1};
};

// Never changes once it is read, so that all copies of a figure share it. Everything is mirrored in x on the way in,
// since the right of a file is the game's left.
class Model {
 public:
  struct Node {
    std::string name;
    int parent = -1;  // always an earlier node
    int mesh = -1;
    bool hidden = false;  // floors to walk on and walls to run into
  };
  struct Key {
    float time;
    Vec4 value;
  };
  struct Track {
    enum class Part { kPosition, kRotation, kScale };
    int node;
    Part part;
    std::vector<Key> keys;
  };
  struct Clip {
    std::string name;
    float length = 0;
    std::vector<Track> tracks;
    int travel = -1;  // the track that carries the figure forward

    // How far it has come along z.
    float Travel(float time) const;
  };
  using Pose = std::vector<Place>;  // of each node

  std::string name;
  std::vector<Node> nodes;
  std::vector<std::shared_ptr<Mesh>> meshes;
  std::vector<MaterialPtr> materials;  // with the shader "Unlit" or "Lit"
  std::vector<Clip> clips;
  Pose rest;

  // None, and a line in the log, when the file is no sound .glb.
  static std::shared_ptr<const Model> Load(const std::string& file);
  static std::shared_ptr<const Model> Read(std::string name, std::string_view bytes);

  // The same figure with further clips, each under the name of a state. They were made for nodes of the same names.
  std::shared_ptr<const Model> With(const std::map<std::string, std::shared_ptr<const Model>>& clips) const;

  int FindNode(std::string_view node) const;  // -1 for none
  const Clip* FindClip(std::string_view clip) const;
  bool IsTravel(const Track& track) const {
    return track.part == Track::Part::kPosition && nodes[track.node].name == "Root";
  }
  // How the clip stands at a time: before its beginning and after its end as there.
  void Sample(const Clip& clip, float time, Pose& pose) const;
  // Moves a pose towards another one by a part from 0 to 1.
  static void Blend(Pose& pose, const Pose& other, float part);
};
using ModelPtr = std::shared_ptr<const Model>;

// A model by its name, read once for all who hold it: out of an open bundle, or the application's own. None, and a line
// in the log, where there is none.
ModelPtr FindModel(const std::string& name);
bool HasModel(const std::string& name);
// From now on it is the one of its name, as long as somebody holds it.
void SetModel(const ModelPtr& model);
// Where those come from that nothing here has: the game says it. Answers once, with none when there is none.
inline std::function<void(const std::string& name, std::function<void(const ModelPtr&)> done)> model_source;

}  // namespace engine
