#include "engine/assets/Model.h"

#include <tiny_gltf.h>

#include <filesystem>
#include <fstream>
#include <glm/gtc/type_ptr.hpp>
#include <iterator>
#include <limits>
#include <unordered_map>

#include "engine/assets/Image.h"
#include "engine/core/Log.h"

namespace engine {

namespace {

Vec3 Mirrored(const Vec3& v) { return {-v.x, v.y, v.z}; }
Quat Mirrored(const Quat& q) { return Quat(q.w, q.x, -q.y, -q.z); }
Mat4 Mirrored(Mat4 m) {
  for (int i = 1; i < 4; ++i) m[0][i] = -m[0][i], m[i][0] = -m[i][0];
  return m;
}

// Many files hold the same picture.
TexturePtr Share(const std::string& name, std::string bytes) {
  static std::unordered_map<std::size_t, std::weak_ptr<Texture>> known;
  auto& place = known[std::hash<std::string>()(bytes)];
  if (auto texture = place.lock()) return texture;
  auto texture = std::make_shared<Texture>();
  const auto size = Image::SizeOf(bytes);
  texture->name = name;
  texture->width = size.x;
  texture->height = size.y;
  texture->decode = [bytes = std::move(bytes)] { return Image::Decode(bytes); };
  place = texture;
  return texture;
}

// Takes the file apart. Whatever points outside the file or its lists throws.
class Reader {
 public:
  Reader(const tinygltf::Model& file, Model& model) : file_(file), model_(model) {}

  void Read() {
    for (auto& material : file_.materials) ReadMaterial(material);
    std::vector<bool> inner(file_.nodes.size());
    for (auto& node : file_.nodes) {
      for (int child : node.children) inner.at(child) = true;
    }
    for (std::size_t i = 0; i < inner.size(); ++i) {
      if (!inner[i]) ReadNode(static_cast<int>(i), -1);
    }
    for (auto& node : file_.nodes) ReadMesh(node);
    for (auto& animation : file_.animations) ReadClip(animation);
  }

 private:
  // All numbers of an accessor, whole ones of a normalised kind as parts of 1.
  std::vector<float> Numbers(int index) const {
    const auto& accessor = file_.accessors.at(index);
    const auto& view = file_.bufferViews.at(accessor.bufferView);
    const auto& data = file_.buffers.at(view.buffer).data;
    const std::size_t width = tinygltf::GetNumComponentsInType(accessor.type);
    const std::size_t size = tinygltf::GetComponentSizeInBytes(accessor.componentType);
    const std::size_t stride = view.byteStride ? view.byteStride : width * size;
    const std::size_t first = view.byteOffset + accessor.byteOffset;
    if (width > 16 || size > 4 || accessor.count > data.size() ||
        (accessor.count > 0 && first + (accessor.count - 1) * stride + width * size > data.size())) {
      throw std::out_of_range("numbers outside the file");
    }
    std::vector<float> numbers;
    numbers.reserve(accessor.count * width);
    const auto add = [&]<class T>(T, float unit) {
      for (std::size_t i = 0; i < accessor.count; ++i) {
        for (std::size_t c = 0; c < width; ++c) {
          T number;
          std::memcpy(&number, &data[first + i * stride + c * size], sizeof number);
          numbers.push_back(static_cast<float>(number) / unit);
        }
      }
    };
    switch (accessor.componentType) {
      case TINYGLTF_COMPONENT_TYPE_FLOAT:
        add(0.0f, 1);
        break;
      case TINYGLTF_COMPONENT_TYPE_UNSIGNED_BYTE:
        add(std::uint8_t{}, accessor.normalized ? 255 : 1);
        break;
      case TINYGLTF_COMPONENT_TYPE_UNSIGNED_SHORT:
        add(std::uint16_t{}, accessor.normalized ? 65535 : 1);
        break;
      case TINYGLTF_COMPONENT_TYPE_UNSIGNED_INT:
        add(std::uint32_t{}, 1);
        break;
      default:
        throw std::runtime_error("an unknown kind of numbers");
    }
    return numbers;
  }

  void ReadMaterial(const tinygltf::Material& material) {
    Model::Material read{material.name};
    read.unlit = material.extensions.contains("KHR_materials_unlit");
    read.two_sided = material.doubleSided;
    if (const int texture = material.pbrMetallicRoughness.baseColorTexture.index; texture >= 0) {
      const auto& image = file_.images.at(file_.textures.at(texture).source);
      const auto& view = file_.bufferViews.at(image.bufferView);
      const auto& data = file_.buffers.at(view.buffer).data;
      if (view.byteOffset + view.byteLength > data.size()) throw std::out_of_range("a picture outside the file");
      const auto first = data.begin() + static_cast<std::ptrdiff_t>(view.byteOffset);
      read.texture = Share(image.name, std::string(first, first + static_cast<std::ptrdiff_t>(view.byteLength)));
    }
    model_.materials.push_back(std::move(read));
  }

  void ReadNode(int index, int parent) {
    const auto& node = file_.nodes.at(index);
    const int place = static_cast<int>(model_.nodes.size());
    if (!places_.emplace(index, place).second) throw std::runtime_error("a node with two parents");
    const auto& extras = node.extras;
    model_.nodes.push_back({node.name, parent, -1, extras.Has("hidden") && extras.Get("hidden").Get<bool>()});
    Place rest;
    if (auto& t = node.translation; t.size() == 3) rest.position = Mirrored(Vec3(t[0], t[1], t[2]));
    if (auto& r = node.rotation; r.size() == 4) rest.rotation = Mirrored(Quat(r[3], r[0], r[1], r[2]));
    if (auto& s = node.scale; s.size() == 3) rest.scale = Vec3(s[0], s[1], s[2]);
    model_.rest.push_back(rest);
    for (int child : node.children) ReadNode(child, place);
  }

  void ReadMesh(const tinygltf::Node& node) {
    if (node.mesh < 0) return;
    auto mesh = std::make_shared<Mesh>();
    mesh->name = file_.meshes.at(node.mesh).name;
    for (auto& primitive : file_.meshes.at(node.mesh).primitives) {
      mesh->material = primitive.material;
      if (primitive.material >= 0) model_.materials.at(primitive.material);
      ReadCorners(primitive, *mesh);
    }
    mesh->low = Vec3(std::numeric_limits<float>::max());
    mesh->high = -mesh->low;
    for (auto& corner : mesh->corners) {
      mesh->low = glm::min(mesh->low, corner.position);
      mesh->high = glm::max(mesh->high, corner.position);
    }
    if (node.skin >= 0) ReadSkin(file_.skins.at(node.skin), *mesh);
    model_.nodes[places_.at(static_cast<int>(&node - file_.nodes.data()))].mesh =
        static_cast<int>(model_.meshes.size());
    model_.meshes.push_back(std::move(mesh));
  }

  void ReadCorners(const tinygltf::Primitive& primitive, Mesh& mesh) {
    const auto first = static_cast<std::uint32_t>(mesh.corners.size());
    const auto positions = Numbers(primitive.attributes.at("POSITION"));
    const std::size_t count = positions.size() / 3;
    mesh.corners.resize(first + count);
    // Calls back with each corner and its numbers, where the file has any of this name.
    const auto read = [&](const char* name, std::size_t width, auto set) {
      const auto found = primitive.attributes.find(name);
      if (found == primitive.attributes.end()) return;
      const auto numbers = Numbers(found->second);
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
      for (int i = 0; i < 4; ++i) c.joints[i] = static_cast<std::uint8_t>(static_cast<int>(n[i]));
    });
    for (float corner : Numbers(primitive.indices)) {
      if (!(corner >= 0 && corner < static_cast<float>(count))) throw std::out_of_range("a triangle without corners");
      mesh.triangles.push_back(first + static_cast<std::uint32_t>(corner));
    }
  }

  void ReadSkin(const tinygltf::Skin& skin, Mesh& mesh) {
    const auto numbers = Numbers(skin.inverseBindMatrices);
    if (numbers.size() != skin.joints.size() * 16) throw std::runtime_error("not one matrix for each joint");
    for (std::size_t i = 0; i < skin.joints.size(); ++i) {
      Mat4 matrix;
      std::copy_n(&numbers[i * 16], 16, glm::value_ptr(matrix));
      mesh.joints.push_back({places_.at(skin.joints[i]), Mirrored(matrix)});
    }
    for (auto& corner : mesh.corners) {
      for (auto joint : corner.joints) mesh.joints.at(joint);
    }
  }

  void ReadClip(const tinygltf::Animation& animation) {
    Model::Clip clip{animation.name};
    for (auto& channel : animation.channels) {
      using Part = Model::Track::Part;
      static const std::unordered_map<std::string, Part> parts{
          {"translation", Part::kPosition}, {"rotation", Part::kRotation}, {"scale", Part::kScale}};
      const auto part = parts.find(channel.target_path);
      if (part == parts.end()) continue;
      const auto& sampler = animation.samplers.at(channel.sampler);
      const auto times = Numbers(sampler.input);
      const auto values = Numbers(sampler.output);
      const std::size_t width = part->second == Part::kRotation ? 4 : 3;
      if (times.empty() || values.size() != times.size() * width) throw std::runtime_error("keys without values");
      Model::Track track{places_.at(channel.target_node), part->second, {}};
      for (std::size_t i = 0; i < times.size(); ++i) {
        const float* v = &values[i * width];
        Vec4 value(v[0], v[1], v[2], width == 4 ? v[3] : 0);
        if (track.part == Part::kPosition) value.x = -value.x;
        if (track.part == Part::kRotation) value.y = -value.y, value.z = -value.z;
        track.keys.push_back({times[i], value});
      }
      clip.length = std::max(clip.length, times.back());
      if (track.part == Part::kPosition && model_.nodes[track.node].name == "Root") {
        clip.travel = static_cast<int>(clip.tracks.size());
      }
      clip.tracks.push_back(std::move(track));
    }
    model_.clips.push_back(std::move(clip));
  }

  const tinygltf::Model& file_;
  Model& model_;
  std::unordered_map<int, int> places_;  // of the file's nodes in the model
};

// The keys around a time, and how far it is from the first to the second.
struct Between {
  const Vec4& from;
  const Vec4& to;
  float part;
};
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
  std::ifstream in(file, std::ios::binary);
  return Read(std::filesystem::path(file).stem(), std::string(std::istreambuf_iterator(in), {}));
}

ModelPtr Model::Read(std::string name, std::string_view bytes) {
  tinygltf::TinyGLTF loader;
  // Pictures stay packed until something draws them.
  const auto keep_packed = [](tinygltf::Image*, int, std::string*, std::string*, int, int, const unsigned char*, int,
                              void*) { return true; };
  loader.SetImageLoader(keep_packed, nullptr);
  tinygltf::Model file;
  std::string error, warning;
  auto model = std::make_shared<Model>();
  model->name = std::move(name);
  try {
    if (!loader.LoadBinaryFromMemory(&file, &error, &warning, reinterpret_cast<const unsigned char*>(bytes.data()),
                                     static_cast<unsigned>(bytes.size()))) {
      throw std::runtime_error(error);
    }
    Reader(file, *model).Read();
    return model;
  } catch (const std::exception& e) {
    LogError("no model in " + model->name + ": " + e.what());
    return nullptr;
  }
}

int Model::FindNode(std::string_view node) const {
  const auto found = std::ranges::find(nodes, node, &Node::name);
  return found == nodes.end() ? -1 : static_cast<int>(found - nodes.begin());
}
const Model::Clip* Model::FindClip(std::string_view clip) const {
  const auto found = std::ranges::find(clips, clip, &Clip::name);
  return found == clips.end() ? nullptr : &*found;
}

float Model::Clip::Travel(float time) const {
  if (travel < 0) return 0;
  const auto [from, to, part] = Find(tracks[travel].keys, time);
  return glm::mix(from.z, to.z, part);
}

void Model::Sample(const Clip& clip, float time, Pose& pose) const {
  pose = rest;
  for (auto& track : clip.tracks) {
    const auto [from, to, part] = Find(track.keys, time);
    Place& place = pose[track.node];
    switch (track.part) {
      case Track::Part::kPosition:
        place.position = glm::mix(Vec3(from), Vec3(to), part);
        break;
      case Track::Part::kRotation:
        place.rotation = glm::slerp(ToQuat(from), ToQuat(to), part);
        break;
      case Track::Part::kScale:
        place.scale = glm::mix(Vec3(from), Vec3(to), part);
        break;
    }
  }
}

void Model::Blend(Pose& pose, const Pose& other, float part) {
  for (std::size_t i = 0; i < pose.size(); ++i) {
    pose[i].position = glm::mix(pose[i].position, other[i].position, part);
    pose[i].rotation = glm::slerp(pose[i].rotation, other[i].rotation, part);
    pose[i].scale = glm::mix(pose[i].scale, other[i].scale, part);
  }
}

}  // namespace engine
