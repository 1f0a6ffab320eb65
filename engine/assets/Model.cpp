/*
 * Reads .glb models, keeps track of them by name, and works out poses from their clips. Reader
 * fills a Model in a fixed order, since meshes refer to materials, and skins and clips to nodes
 * that must already have their place. Whatever it reads is mirrored across x on the way in, so the
 * rest of the code sees one kind of space. Problems in a file are thrown inside Reader, and
 * Model::Read turns them into a log line and null. FindModel shares a model while somebody holds
 * it, and looks in open bundles before the application's own content. Sample and Blend then fill
 * poses that have one place for each node.
 */
#include "engine/assets/Model.h"

#include <cmath>
#include <filesystem>
#include <glm/gtc/type_ptr.hpp>
#include <limits>
#include <unordered_map>

#include "engine/assets/Assets.h"
#include "engine/assets/Bundle.h"
#include "engine/assets/Image.h"
#include "engine/core/Log.h"
#include "engine/formats/File.h"
#include "engine/formats/Json.h"

namespace engine {

namespace {

Vec3 Mirrored(const Vec3& v) { return {-v.x, v.y, v.z}; }
// A mirror across x keeps the turn around x and reverses those around y and z.
Quat Mirrored(const Quat& q) { return Quat(q.w, q.x, -q.y, -q.z); }
// Negates the first row and the first column. Their common corner m[0][0] would be negated twice,
// so the loop starts at 1 and leaves it alone.
Mat4 Mirrored(Mat4 m) {
  for (int i = 1; i < 4; ++i) m[0][i] = -m[0][i], m[i][0] = -m[i][0];
  return m;
}

// Many files hold the same picture.
TexturePtr Share(const std::string& name, std::string bytes) {
  static std::unordered_map<std::size_t, std::weak_ptr<Texture>> known;
  auto& place = known[std::hash<std::string>()(bytes)];
  if (auto texture = place.lock()) return texture;
  auto texture = Assets::MakeTexture(name, std::make_shared<std::string>(std::move(bytes)));
  place = texture;
  return texture;
}

using Json::Value;

// ReadNode calls itself for children, so this bounds the stack that a file can use up.
constexpr int kDeepest = 500;           // nodes inside each other
constexpr std::size_t kMost = 5000000;  // numbers in all: parts may be named again and again

// Takes a .glb apart: a head, a piece of JSON, and the numbers and pictures that it describes. Whatever is missing or
// points outside the file or its lists throws.
class Reader {
 public:
  // The bytes must outlive the reader, as data_ is a view into them.
  Reader(std::string_view bytes, Model& model) : model_(model) {
    const auto piece = [&](std::size_t at, std::string_view kind) {
      std::uint32_t size = 0;
      if (bytes.size() >= at + 8) std::memcpy(&size, &bytes[at], sizeof size);
      // A piece has 4 bytes of length, 4 of kind, and then its content. Where the file is too
      // short for that head, size is still 0 and the first test ends it, so the subtraction at the
      // end cannot wrap around.
      if (size == 0 || bytes.substr(at + 4, 4) != kind || size > bytes.size() - at - 8) {
        throw std::runtime_error("it is no whole .glb");
      }
      return bytes.substr(at + 8, size);
    };
    const auto json = piece(12, "JSON");
    // The file's own head takes 12 bytes and the head of the JSON piece 8, hence 20. With 100
    // bytes of JSON, this piece begins at 120 and its content at 128. The length of 4 is given
    // because a plain literal would end before its zero.
    data_ = piece(20 + json.size(), std::string_view("BIN\0", 4));
    ReadJson(json, file_);
  }

  void Read() {
    const auto& nodes = file_["nodes"].list();
    for (const Value& material : file_["materials"].list()) ReadMaterial(material);
    std::vector<bool> inner(nodes.size());
    for (const Value& node : nodes) {
      // Marks the nodes that are somebody's child. A missing or negative number becomes a huge
      // index, which at() refuses.
      for (const Value& child : node["children"].list()) inner.at(child.Int(-1)) = true;
    }
    places_.assign(nodes.size(), -1);
    for (std::size_t i = 0; i < inner.size(); ++i) {
      // Starts from nodes without a parent. Nodes that form a ring all have one, so none of them
      // is reached, and their places stay at -1 for the check below.
      if (!inner[i]) ReadNode(static_cast<int>(i), -1, 1);
    }
    if (std::ranges::count(places_, -1) > 0) throw std::runtime_error("a node inside itself");
    for (std::size_t i = 0; i < nodes.size(); ++i) {
      if (!nodes[i].Find("mesh")) continue;
      model_.nodes.at(places_[i]).mesh = static_cast<int>(model_.meshes.size());
      // A mesh that two nodes name is read twice, because the skin belongs to the node and is
      // written into the mesh.
      model_.meshes.push_back(ReadMesh(file_["meshes"].list().at(nodes[i]["mesh"].Int(-1))));
      Mesh& mesh = *model_.meshes.back();
      if (nodes[i].Find("skin")) {
        ReadSkin(file_["skins"][nodes[i]["skin"].Int(-1)], mesh);
      } else {
        // Without a skin the list of joints is empty, so numbers left over from the file would
        // point nowhere.
        for (auto& corner : mesh.corners) corner.joints = {};
      }
    }
    for (const Value& animation : file_["animations"].list()) ReadClip(animation);
  }

 private:
  std::string_view Part(const Value& view) const {
    const std::size_t first = view["byteOffset"].Int(), size = view["byteLength"].Int(-1);
    // Compares with what is left instead of adding first and size, which could overflow. A missing
    // length is -1, a huge number once unsigned, and fails here too.
    if (first > data_.size() || size > data_.size() - first) throw std::out_of_range("a part outside the file");
    return data_.substr(first, size);
  }

  // All numbers of an accessor, whole ones of a normalised kind as parts of 1.
  std::vector<float> Numbers(const Value& index, std::size_t width) {
    const Value& accessor = file_["accessors"].list().at(index.Int(-1));
    const Value& view = file_["bufferViews"].list().at(accessor["bufferView"].Int(-1));
    const std::string_view part = Part(view);
    const std::size_t first = accessor["byteOffset"].Int(), count = accessor["count"].Int(-1);
    static const std::map<std::string, std::size_t> widths{
        {"SCALAR", 1}, {"VEC2", 2}, {"VEC3", 3}, {"VEC4", 4}, {"MAT4", 16}};
    if (widths.at(accessor["type"].Text()) != width) throw std::runtime_error("numbers of another width");
    std::vector<float> numbers;
    const auto read = [&]<class T>(T, float unit) {
      const std::size_t own = width * sizeof(T);
      const std::size_t step = view["byteStride"].Int(static_cast<int>(own));
      // The last item needs its own bytes but not the gap after it. With 44 bytes left, items of
      // 12 and a step of 16, (44 + 16 - 12) / 16 allows 3, and the third ends at 2 * 16 + 12 = 44.
      // Since step is at least own, it cannot be zero in the division.
      if (first > part.size() || step < own || count > (part.size() - first + step - own) / step) {
        throw std::out_of_range("numbers outside the file");
      }
      // Counted over the whole file and not for each call, because a small file can name the same
      // numbers many times.
      if ((read_ += count * width) > kMost) throw std::runtime_error("too many numbers");
      numbers.reserve(count * width);
      for (std::size_t i = 0; i < count; ++i) {
        for (std::size_t c = 0; c < width; ++c) {
          T number;
          // Copied byte by byte, as the numbers need not be aligned in the file.
          std::memcpy(&number, &part[first + i * step + c * sizeof(T)], sizeof number);
          numbers.push_back(static_cast<float>(number) / unit);
          // Nothing infinite or undefined gets past here, so bounds, key times and indices can be
          // compared without further care.
          if (!std::isfinite(numbers.back())) throw std::runtime_error("a number without an end");
        }
      }
    };
    const bool parts = accessor["normalized"].Bool();
    switch (accessor["componentType"].Int()) {
      case 5121:
        // As parts of 1, a byte of 255 becomes 1 and 128 about 0.502. Otherwise it stays a whole
        // number, as joints and indices need it.
        read(std::uint8_t{}, parts ? 255 : 1);
        break;
      case 5123:
        read(std::uint16_t{}, parts ? 65535 : 1);
        break;
      case 5125:
        read(std::uint32_t{}, 1);
        break;
      case 5126:
        read(0.0f, 1);
        break;
      default:
        throw std::runtime_error("an unknown kind of numbers");
    }
    return numbers;
  }

  void ReadMaterial(const Value& material) {
    auto read = std::make_shared<Material>();
    read->name = material["name"].Text();
    read->shader = material["extensions"].Find("KHR_materials_unlit") ? "Unlit" : "Lit";
    read->two_sided = material["doubleSided"].Bool();
    if (const Value& texture = material["pbrMetallicRoughness"]["baseColorTexture"]["index"]; texture.IsNumber()) {
      // The way leads from the texture to its image and on to the part of the file with the packed
      // picture. A material without a texture gets no "_MainTex".
      const Value& image = file_["images"][file_["textures"][texture.Int()]["source"].Int(-1)];
      // "paper" is one for all models.
      read->textures["_MainTex"] =
          Share(image["name"].Text(), std::string(Part(file_["bufferViews"][image["bufferView"].Int(-1)])));
    }
    model_.materials.push_back(std::move(read));
  }

  // Puts a node into the model before its children, so a parent has a smaller index than they
  // have. nodes and rest grow together and share their indices.
  void ReadNode(int index, int parent, int depth) {
    if (depth > kDeepest) throw std::runtime_error("its nodes are too deep inside each other");
    if (places_.at(index) >= 0) throw std::runtime_error("a node with two parents");
    const Value& node = file_["nodes"][index];
    // Set before going down to the children, so a node that is reached a second time is noticed.
    const int place = places_[index] = static_cast<int>(model_.nodes.size());
    model_.nodes.push_back({node["name"].Text(), parent, -1, node["extras"]["hidden"].Bool()});
    // What is missing means no move, no turn and a scale of 1. The file has a rotation as x, y, z,
    // w, while Quat takes w first.
    const Value &t = node["translation"], &r = node["rotation"], &s = node["scale"];
    model_.rest.push_back({Mirrored(Vec3(t[0].Float(), t[1].Float(), t[2].Float())),
                           Mirrored(Quat(r[3].Float(1), r[0].Float(), r[1].Float(), r[2].Float())),
                           Vec3(s[0].Float(1), s[1].Float(1), s[2].Float(1))});
    for (const Value& child : node["children"].list()) ReadNode(child.Int(-1), place, depth + 1);
  }

  std::shared_ptr<Mesh> ReadMesh(const Value& entry) {
    auto mesh = std::make_shared<Mesh>();
    mesh->name = entry["name"].Text();
    for (const Value& primitive : entry["primitives"].list()) {
      mesh->material = primitive["material"].Int(-1);
      // Called for its check alone: an index outside the list throws now and not when the mesh is
      // drawn. -1 stands for no material.
      if (mesh->material >= 0) (void)model_.materials.at(mesh->material);
      ReadCorners(primitive, *mesh);
    }
    // Starts inside out, so that the first corner sets both ends. A mesh without corners keeps low
    // above high.
    mesh->low = Vec3(std::numeric_limits<float>::max());
    mesh->high = -mesh->low;
    for (auto& corner : mesh->corners) {
      mesh->low = glm::min(mesh->low, corner.position);
      mesh->high = glm::max(mesh->high, corner.position);
    }
    return mesh;
  }

  void ReadCorners(const Value& primitive, Mesh& mesh) {
    const Value& attributes = primitive["attributes"];
    // The parts of a mesh share one list of corners, but each counts its own from 0. With 24
    // corners already there, index 3 of the next part becomes 27.
    const auto first = static_cast<std::uint32_t>(mesh.corners.size());
    const std::size_t count = Numbers(attributes["POSITION"], 3).size() / 3;
    mesh.corners.resize(first + count);
    // Calls back with each corner and its numbers, where the file has any of this name.
    const auto read = [&](const char* name, std::size_t width, auto set) {
      if (!attributes.Find(name)) return;
      const auto numbers = Numbers(attributes[name], width);
      // The loop below reads one set for each position, so a shorter list would be read past its
      // end.
      if (numbers.size() != count * width) throw std::runtime_error(std::string("not one for each corner: ") + name);
      for (std::size_t i = 0; i < count; ++i) set(mesh.corners[first + i], &numbers[i * width]);
    };
    using Corner = Mesh::Corner;
    read("POSITION", 3, [](Corner& c, const float* n) { c.position = Vec3(-n[0], n[1], n[2]); });
    read("NORMAL", 3, [](Corner& c, const float* n) { c.normal = Vec3(-n[0], n[1], n[2]); });
    read("COLOR_0", 4, [](Corner& c, const float* n) { c.colour = Vec4(n[0], n[1], n[2], n[3]); });
    read("TEXCOORD_0", 2, [](Corner& c, const float* n) { c.picture = Vec2(n[0], n[1]); });
    read("WEIGHTS_0", 4, [](Corner& c, const float* n) { c.weights = Vec4(n[0], n[1], n[2], n[3]); });
    read("JOINTS_0", 4, [](Corner& c, const float* n) {
      // Joints are kept in one byte, so larger numbers are cut to 255. ReadSkin then checks that
      // such a joint exists.
      for (int i = 0; i < 4; ++i) c.joints[i] = static_cast<std::uint8_t>(std::clamp(n[i], 0.0f, 255.0f));
    });
    for (float corner : Numbers(primitive["indices"], 1)) {
      // Indices pass through float without loss: a list has fewer than kMost corners, and floats
      // are exact for whole numbers up to 16,777,216.
      if (!(corner >= 0 && corner < static_cast<float>(count))) throw std::out_of_range("a triangle without corners");
      mesh.triangles.push_back(first + static_cast<std::uint32_t>(corner));
    }
  }

  void ReadSkin(const Value& skin, Mesh& mesh) {
    const auto& joints = skin["joints"].list();
    const auto numbers = Numbers(skin["inverseBindMatrices"], 16);
    if (numbers.size() != joints.size() * 16) throw std::runtime_error("not one matrix for each joint");
    for (std::size_t i = 0; i < joints.size(); ++i) {
      Mat4 matrix;
      // Both sides store matrices column by column, so the sixteen numbers go over as they are.
      std::copy_n(&numbers[i * 16], 16, glm::value_ptr(matrix));
      // The file numbers nodes in its own order. places_ translates that into the model's, so the
      // nodes must have been read before.
      mesh.joints.push_back({places_.at(joints[i].Int(-1)), Mirrored(matrix)});
    }
    for (auto& corner : mesh.corners) {
      // Checks the four joints of each corner once, also those of no weight, so that an index
      // outside the skin stops the reading here.
      for (auto joint : corner.joints) (void)mesh.joints.at(joint);
    }
  }

  void ReadClip(const Value& animation) {
    using Part = Model::Track::Part;
    Model::Clip clip{animation["name"].Text()};
    for (const Value& channel : animation["channels"].list()) {
      const std::string& path = channel["target"]["path"].Text();
      // Other channels, such as the weights of shapes, are left out, and the rest of the clip is
      // still read.
      if (path != "translation" && path != "rotation" && path != "scale") continue;
      const Value& sampler = animation["samplers"][channel["sampler"].Int(-1)];
      const std::size_t width = path == "rotation" ? 4 : 3;
      const auto times = Numbers(sampler["input"], 1);
      const auto values = Numbers(sampler["output"], width);
      // One value for each time is expected. Curves that store tangents beside their values have
      // three, and are refused here.
      if (times.empty() || values.size() != times.size() * width) throw std::runtime_error("keys without values");
      Model::Track track{places_.at(channel["target"]["node"].Int(-1)), Part::kScale, {}};
      if (path == "translation") track.part = Part::kPosition;
      if (path == "rotation") track.part = Part::kRotation;
      track.keys.reserve(times.size());
      for (std::size_t i = 0; i < times.size(); ++i) {
        const float* v = &values[i * width];
        Vec4 value(v[0], v[1], v[2], width == 4 ? v[3] : 0);
        // The keys need the same mirroring as the nodes' rest places, or animated parts would move
        // to the wrong side. Scale has no side.
        if (track.part == Part::kPosition) value.x = -value.x;
        if (track.part == Part::kRotation) value.y = -value.y, value.z = -value.z;
        track.keys.push_back({times[i], value});
      }
      clip.length = std::max(clip.length, times.back());
      // The size before the push is the index that this track is about to get.
      if (model_.IsTravel(track)) clip.travel = static_cast<int>(clip.tracks.size());
      clip.tracks.push_back(std::move(track));
    }
    model_.clips.push_back(std::move(clip));
  }

  Model& model_;
  Value file_;
  std::string_view data_;
  std::size_t read_ = 0;     // numbers so far
  std::vector<int> places_;  // of the file's nodes in the model
};

// The keys around a time, and how far it is from the first to the second.
struct Between {
  const Vec4& from;
  const Vec4& to;
  float part;
};
// The keys must be in order of time and there must be at least one, which ReadClip has checked.
// Before the first key and after the last, that key's value holds. With keys at 0, 0.5 and 1, a
// time of 0.75 lies between the last two with a part of 0.5. next is later than time and last is
// not, so the division is never by zero.
Between Find(const std::vector<Model::Key>& keys, float time) {
  const auto next = std::ranges::upper_bound(keys, time, {}, &Model::Key::time);
  if (next == keys.begin()) return {next->value, next->value, 0};
  const auto last = next - 1;
  if (next == keys.end()) return {last->value, last->value, 0};
  return {last->value, next->value, (time - last->time) / (next->time - last->time)};
}

Quat ToQuat(const Vec4& v) { return Quat(v.w, v.x, v.y, v.z); }

}  // namespace

ModelPtr Model::Load(const std::string& file) {
  // A file that cannot be read gives no bytes, which Reader refuses, so this too ends in a log
  // line and null.
  return Read(std::filesystem::path(file).stem(), ReadFile(file).value_or(""));
}

ModelPtr Model::Read(std::string name, std::string_view bytes) {
  auto model = std::make_shared<Model>();
  model->name = std::move(name);
  try {
    Reader(bytes, *model).Read();
    return model;
  } catch (const std::exception& error) {
    LogError("no model in " + model->name + ": " + error.what());
    return nullptr;
  }
}

static std::weak_ptr<const Model>& Known(const std::string& name) {
  // Weak pointers, so this list keeps no model alive.
  static std::unordered_map<std::string, std::weak_ptr<const Model>> known;
  return known[name];
}

static ModelPtr ReadModel(const std::string& name) {
  if (const auto* file = Bundle::FindInOpen(name, "glb")) return Model::Read(file->name, *file->bytes);
  if (const auto path = Assets::Path(Assets::Kind::Model, name)) return Model::Load(*path);
  LogWarning("there is no model " + name);
  return nullptr;
}

ModelPtr FindModel(const std::string& name) {
  // The reference stays valid even if others are entered meanwhile, as an unordered_map does not
  // move its entries. A model that was not found leaves the entry empty, and the next call
  // searches again.
  auto& known = Known(name);
  if (auto model = known.lock()) return model;
  const auto model = ReadModel(name);
  known = model;
  return model;
}

bool HasModel(const std::string& name) {
  // Answers without reading the model, so a damaged file counts as there.
  return !Known(name).expired() || Bundle::FindInOpen(name, "glb") || Assets::Path(Assets::Kind::Model, name);
}

// Just a weak note under the model's name: the caller has to keep the model, or FindModel will
// look for a file again.
void SetModel(const ModelPtr& model) { Known(model->name) = model; }

// Makes a copy of this model with clips from others, each renamed to its key in the map. A source
// gives its first clip, and tracks are matched by the names of their nodes. The meshes are shared
// with this model, not copied.
ModelPtr Model::With(const std::map<std::string, ModelPtr>& clips) const {
  auto model = std::make_shared<Model>(*this);
  for (const auto& [state, source] : clips) {
    if (source->clips.empty()) continue;
    Clip clip = source->clips[0];
    clip.name = state;
    // The old index counts the source's tracks. Erasing some of them shifts the rest, so it is
    // found anew below.
    clip.travel = -1;
    // Must come before the renumbering: up to here track.node is an index into the source's nodes,
    // afterwards one into this model's.
    std::erase_if(clip.tracks, [&](const Track& track) { return FindNode(source->nodes[track.node].name) < 0; });
    for (auto& track : clip.tracks) {
      track.node = FindNode(source->nodes[track.node].name);
      if (IsTravel(track)) clip.travel = static_cast<int>(&track - clip.tracks.data());
    }
    // A clip that already has this name makes way, since FindClip would return the older one
    // first.
    std::erase_if(model->clips, [&](const Clip& own) { return own.name == state; });
    model->clips.push_back(std::move(clip));
  }
  return model;
}

int Model::FindNode(std::string_view node) const {
  const auto found = std::ranges::find(nodes, node, &Node::name);
  return found == nodes.end() ? -1 : static_cast<int>(found - nodes.begin());
}
const Model::Clip* Model::FindClip(std::string_view clip) const {
  const auto found = std::ranges::find(clips, clip, &Clip::name);
  return found == clips.end() ? nullptr : &*found;
}

// The place along z at this time, not the way since the last call. With z at 0 after 0 seconds and
// at 2 after 1, a time of 0.25 gives 0.5. A clip without such a track gives 0.
float Model::Clip::Travel(float time) const {
  if (travel < 0) return 0;
  const auto [from, to, part] = Find(tracks[travel].keys, time);
  return glm::mix(from.z, to.z, part);
}

void Model::Sample(const Clip& clip, float time, Pose& pose) const {
  // A clip need not move every node or every part of it. Starting from rest fills the gaps and
  // clears what the last call left in the pose.
  pose = rest;
  for (auto& track : clip.tracks) {
    const auto [from, to, part] = Find(track.keys, time);
    Place& place = pose[track.node];
    switch (track.part) {
      case Track::Part::kPosition:
        place.position = glm::mix(Vec3(from), Vec3(to), part);
        break;
      case Track::Part::kRotation:
        // Slerp turns at an even pace and keeps the length at 1, which a plain mix of the four
        // numbers would not.
        place.rotation = glm::slerp(ToQuat(from), ToQuat(to), part);
        break;
      case Track::Part::kScale:
        place.scale = glm::mix(Vec3(from), Vec3(to), part);
        break;
    }
  }
}

// Changes pose in place: a part of 0 leaves it as it was, 1 makes it the other. Both should come
// from models with the same nodes, as places are paired by index and other must be at least as
// long.
void Model::Blend(Pose& pose, const Pose& other, float part) {
  for (std::size_t i = 0; i < pose.size(); ++i) {
    pose[i].position = glm::mix(pose[i].position, other[i].position, part);
    pose[i].rotation = glm::slerp(pose[i].rotation, other[i].rotation, part);
    pose[i].scale = glm::mix(pose[i].scale, other[i].scale, part);
  }
}

}  // namespace engine
