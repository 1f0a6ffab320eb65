/*
 * Builds small glTF files in memory and checks what Model::Read makes of them, then does the same
 * for Image with PNG bytes. File wraps one fixed block of binary data and a JSON text into a
 * binary glTF, so a test changes only the JSON in order to describe the same bytes in another way.
 * Good files are compared number by number. Broken ones have to give no model, while an unreadable
 * picture still gives a picture.
 */
#include "engine/assets/Model.h"

#include <gtest/gtest.h>

#include "engine/assets/Image.h"

using namespace engine;

namespace {

// Copies the bytes as they lie in memory, which fits the format on little-endian machines.
std::string Word(std::uint32_t number) { return std::string(reinterpret_cast<const char*>(&number), 4); }
std::string Floats(const std::vector<float>& numbers) {
  return std::string(reinterpret_cast<const char*>(numbers.data()), numbers.size() * sizeof(float));
}

// A triangle on a node that walks, turns and comes back within two seconds.
std::string File(std::string json = "") {
  // The number before each colon is the byte offset at which that block starts: nine floats of
  // corners fill 36 bytes, and everything together fills 108. The accessors below repeat these
  // offsets, so a change to the data has to be made there and in both byteLength values too.
  const std::string data = Floats({0, 0, 0, 1, 0, 0, 0, 2, 0})       // 0: corners
                           + Floats({0, 2})                          // 36: times
                           + Floats({3, 0, 0, 3, 0, 4})              // 44: positions
                           + Floats({0, 0, 0, 1, 0, 0.6f, 0, 0.8f})  // 68: turns to the file's left
                           + std::string("\0\0\1\0\2\0\0\0", 8);     // 100: the triangle
  if (json.empty()) {
    json = R"({"asset":{"version":"2.0"},"scene":0,"scenes":[{"nodes":[1]}],
      "nodes":[{"name":"Root","mesh":0,"translation":[5,0,0]},{"name":"top","children":[0,2]},
               {"name":"Floor","extras":{"hidden":true}}],
      "meshes":[{"name":"triangle","primitives":[{"attributes":{"POSITION":0},"indices":4}]}],
      "animations":[{"name":"walk","samplers":[{"input":1,"output":2},{"input":1,"output":3}],
        "channels":[{"sampler":0,"target":{"node":0,"path":"translation"}},
                    {"sampler":1,"target":{"node":0,"path":"rotation"}}]}],
      "accessors":[{"bufferView":0,"componentType":5126,"count":3,"type":"VEC3"},
                   {"bufferView":0,"byteOffset":36,"componentType":5126,"count":2,"type":"SCALAR"},
                   {"bufferView":0,"byteOffset":44,"componentType":5126,"count":2,"type":"VEC3"},
                   {"bufferView":0,"byteOffset":68,"componentType":5126,"count":2,"type":"VEC4"},
                   {"bufferView":0,"byteOffset":100,"componentType":5123,"count":3,"type":"SCALAR"}],
      "bufferViews":[{"buffer":0,"byteLength":108}],"buffers":[{"byteLength":108}]})";
  }
  // The JSON chunk has to end on a multiple of four and is filled up with spaces: 5 bytes become
  // (5 + 3) / 4 * 4 = 8.
  json.resize((json.size() + 3) / 4 * 4, ' ');
  // 28 is the file header of 12 bytes and the 8 bytes of length and type before each of the two
  // chunks.
  return "glTF" + Word(2) + Word(static_cast<std::uint32_t>(28 + json.size() + data.size())) +
         Word(static_cast<std::uint32_t>(json.size())) + "JSON" + json + Word(static_cast<std::uint32_t>(data.size())) +
         std::string("BIN\0", 4) + data;
}

TEST(Model, IsMirroredIntoTheGamesAxes) {
  const auto model = Model::Read("walker", File());
  ASSERT_TRUE(model);
  ASSERT_EQ(model->nodes.size(), 3u);
  EXPECT_EQ(model->nodes[0].name, "top");  // parents first
  const int root = model->FindNode("Root");
  EXPECT_EQ(model->nodes[root].parent, 0);
  EXPECT_TRUE(model->nodes[model->FindNode("Floor")].hidden);
  EXPECT_EQ(model->rest[root].position, Vec3(-5, 0, 0));
  const Mesh& mesh = *model->meshes[model->nodes[root].mesh];
  EXPECT_EQ(mesh.corners[1].position, Vec3(-1, 0, 0));
  EXPECT_EQ(mesh.low, Vec3(-1, 0, 0));
  EXPECT_EQ(mesh.high, Vec3(0, 2, 0));
  // The indices keep the file's order, so mirroring x has turned the triangle's winding round.
  EXPECT_EQ(mesh.triangles, (std::vector<std::uint32_t>{0, 1, 2}));

  const auto* clip = model->FindClip("walk");
  ASSERT_TRUE(clip);
  EXPECT_EQ(clip->length, 2);
  EXPECT_EQ(clip->Travel(0.5f), 1);
  Model::Pose pose;
  // The clip is 2 s long; at 9 s it stays at its last key, which is (3, 0, 4) in the file.
  model->Sample(*clip, 9, pose);
  EXPECT_EQ(pose[root].position, Vec3(-3, 0, 4));
  // What turned from z to the file's x turns to the left now.
  const Vec3 forward = pose[root].rotation * Vec3(0, 0, 1);
  // The file's quaternion (0, 0.6, 0, 0.8) takes z to (2 * 0.6 * 0.8, 0, 1 - 2 * 0.36) = (0.96, 0,
  // 0.28); mirroring changes the sign of x.
  EXPECT_LT(glm::distance(forward, Vec3(-0.96f, 0, 0.28f)), 1e-5f);
  // Half way from (-3, 0, 4) to the rest position (-5, 0, 0).
  Model::Blend(pose, model->rest, 0.5f);
  EXPECT_EQ(pose[root].position, Vec3(-4, 0, 2));
}

TEST(Model, CornersNameNoJointsWhereThereIsNoSkin) {
  const auto model = Model::Read("sly", File(R"({"asset":{"version":"2.0"},"nodes":[{"mesh":0}],
    "meshes":[{"primitives":[{"attributes":{"POSITION":0,"JOINTS_0":1},"indices":2}]}],
    "accessors":[{"bufferView":0,"componentType":5126,"count":3,"type":"VEC3"},
                 {"bufferView":0,"byteOffset":68,"componentType":5121,"count":3,"type":"VEC4"},
                 {"bufferView":0,"byteOffset":100,"componentType":5123,"count":3,"type":"SCALAR"}],
    "bufferViews":[{"buffer":0,"byteLength":108}],"buffers":[{"byteLength":108}]})"));
  ASSERT_TRUE(model);
  for (const auto& corner : model->meshes[0]->corners) EXPECT_EQ(corner.joints, (std::array<std::uint8_t, 4>{}));
}

TEST(Model, BrokenFilesGiveNone) {
  const std::string whole = File();
  EXPECT_FALSE(Model::Read("empty", ""));
  // The last 60 of the 108 data bytes are gone, so the lengths in the headers promise more than
  // there is.
  EXPECT_FALSE(Model::Read("cut", whole.substr(0, whole.size() - 60)));
  const std::string head = R"({"asset":{"version":"2.0"},"bufferViews":[{"buffer":0,"byteLength":108}],
                               "buffers":[{"byteLength":108}],)";
  const std::string mesh = R"("meshes":[{"primitives":[{"attributes":{"POSITION":0},"indices":1}]}],)";
  std::string tower = R"("nodes":[{})";  // nodes inside each other
  // Node i + 1 holds node i, which makes a chain 20000 deep; going down it by recursion could use
  // up the stack.
  for (int i = 0; i < 20000; ++i) tower += R"(,{"children":[)" + std::to_string(i) + "]}";
  for (std::string rest : {
           tower + "]}",
           // more corners than the file holds
           mesh + R"("nodes":[{"mesh":0}],"accessors":[
             {"bufferView":0,"componentType":5126,"count":50,"type":"VEC3"},
             {"bufferView":0,"byteOffset":100,"componentType":5123,"count":3,"type":"SCALAR"}]})",
           // a triangle with a corner that is none
           mesh + R"("nodes":[{"mesh":0}],"accessors":[
             {"bufferView":0,"componentType":5126,"count":2,"type":"VEC3"},
             {"bufferView":0,"byteOffset":100,"componentType":5123,"count":3,"type":"SCALAR"}]})",
           std::string(R"("nodes":[{"mesh":7}]})"),
           std::string(R"("nodes":[{"children":[5]}]})"),
           std::string(R"("nodes":[{"children":[1,1]},{}]})"),
           std::string(R"("nodes":[{},{"children":[1]}]})"),
       }) {
    EXPECT_FALSE(Model::Read("broken", File(head + rest))) << rest.substr(0, 300);
  }
}

TEST(Image, ComesBackFromPngAndIsAlwaysSomething) {
  Image image;
  image.width = 2;
  image.height = 1;
  image.pixels = {200, 100, 0, 128, 1, 2, 3, 255};
  const std::string png = image.ToPng();
  EXPECT_EQ(Image::SizeOf(png), glm::ivec2(2, 1));
  Image read = Image::Decode(png);
  EXPECT_EQ(read.pixels, image.pixels);
  read.Premultiply();
  // Colours are multiplied by alpha / 255: 200 * 128 / 255 gives 100, and 100 gives 50. The second
  // pixel is opaque and stays as it is.
  EXPECT_EQ(read.pixels, (std::vector<std::uint8_t>{100, 50, 0, 128, 1, 2, 3, 255}));
  const std::string other("\0\0\12\0\0\0\0\0\0\0\0\0\0\x20\0\x20\x20\0", 18);  // a format that makes 256 MB of this
  for (const std::string& none : {std::string(), std::string("no picture"), png.substr(0, 45), other}) {
    // Whatever cannot be decoded becomes a picture of 8 x 8 pixels with 4 bytes each.
    EXPECT_EQ(Image::Decode(none).pixels.size(), 8u * 8 * 4);
  }
}

}  // namespace
