/*
 * Draws meshes with one pair of shaders, built on demand in variants that option bits choose.
 * Begin has to come first: it keeps the view, hands it to the programs that exist and sets depth
 * test and blending. Draw then finds the picture, uploads the mesh if its copy is outdated, and
 * sets what differs from mesh to mesh. DrawOutline is the same Draw with a width and without
 * writing depth. Colours leave the shader multiplied by their alpha, as the blending expects.
 */
#include "engine/picture/Models.h"

#include "engine/world/Light.h"

namespace engine {

namespace {

// Three rows each make the 192 vectors in the vertex shader; both have to change together.
constexpr int kMostJoints = 64;
// The shader moves each copy on by 45 degrees, so eight close the circle.
constexpr int kOutlineCopies = 8;  // around its place
// Bits that add up to the index in programs_: a skinned mesh in fog is 4 + 8 = 12.
enum Option { kLit = 1, kOutline = 2, kSkinned = 4, kFog = 8 };

// Joints come as three rows, as the fourth is always 0, 0, 0, 1. The outline is multiplied by w
// because the card divides by it afterwards, which keeps the width the same at any distance. The
// locations have to match those in CopyOf.
constexpr auto kVertex = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec3 normal;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec2 picture;
layout(location = 4) in uvec4 joint;
layout(location = 5) in vec4 weight;
uniform mat4 to_screen;
#ifdef SKINNED
uniform vec4 joints[192];  // three rows each
#else
uniform vec4 joints[3];
#endif
uniform vec3 eye;
uniform vec2 outline;
out vec4 tint;
out vec2 at;
out vec3 facing;
out vec3 to_eye;
void main() {
#ifdef SKINNED
  vec4 rows[3];
  for (int i = 0; i < 3; ++i) {
    rows[i] = joints[joint.x * 3u + uint(i)] * weight.x + joints[joint.y * 3u + uint(i)] * weight.y +
              joints[joint.z * 3u + uint(i)] * weight.z + joints[joint.w * 3u + uint(i)] * weight.w;
  }
#else
  vec4 rows[3] = vec4[](joints[0], joints[1], joints[2]);
#endif
  vec4 p = vec4(position, 1);
  vec3 world = vec3(dot(rows[0], p), dot(rows[1], p), dot(rows[2], p));
#ifdef LIT
  facing = vec3(dot(rows[0].xyz, normal), dot(rows[1].xyz, normal), dot(rows[2].xyz, normal));
#endif
  to_eye = eye - world;
  tint = colour;
  at = picture;
  gl_Position = to_screen * vec4(world, 1);
#ifdef OUTLINE
  float angle = radians(45.0) * float(gl_InstanceID);
  gl_Position.xy += vec2(cos(angle), sin(angle)) * outline * gl_Position.w;
#endif
})";

// Light is worked out on roughly linear colours, and the square root leads back. Faces turned away
// from the sun still get 12% of it. Fog grows with the square of the distance: at a fog.a of 1,
// 67% of the colour is left at 10. While clear is 0 the picture's own alpha has no effect.
constexpr auto kFragment = R"(
uniform sampler2D own;
uniform vec4 colour;
uniform vec4 fog;
uniform float grey, clear;
uniform vec3 sun, sun_colour, sky, ground, dark, bright;
in vec4 tint;
in vec2 at;
in vec3 facing;
in vec3 to_eye;
out vec4 result;
void main() {
#ifdef OUTLINE
  result = vec4(colour.rgb, 1) * colour.a;
#else
  vec4 seen = texture(own, at);
  vec3 c = seen.rgb;
  c *= tint.rgb * c * (0.8 + 0.2 * c);  // nearly the power of 2.2, in a tenth of the time
#ifdef LIT
  vec3 n = normalize(facing);
  float d = dot(n, sun);
  vec3 light = mix(ground, sky, n.y * 0.5 + 0.5) + sun_colour * (max(d, 0.0) + max(-d, 0.0) * 0.12);
  float edge = 1.0 - max(dot(n, normalize(to_eye)), 0.0);
  light += sky * (0.35 * edge * edge * edge);
#else
  vec3 light = mix(dark, bright, smoothstep(0.1, 0.9, dot(c, vec3(0.3, 0.6, 0.1))));
#endif
  c = sqrt(c * light);
  c = (0.75 * c + 0.25 * sqrt(c)) * colour.rgb;
  c = mix(c, vec3(dot(c, vec3(0.3, 0.59, 0.11))), grey);
#ifdef FOG
  c = mix(fog.rgb, c, exp(-fog.a * 0.004 * dot(to_eye, to_eye)));
#endif
  result = vec4(c, 1) * (colour.a * tint.a * mix(1.0, seen.a, clear));
#endif
})";

}  // namespace

// What the card holds of a mesh. It goes with the mesh.
struct Models::Copy {
  // A mesh may end on any thread, so the numbers are copied and deleted later, and only if the
  // context is still the same.
  ~Copy() {
    card::Later(age, [arrays = arrays, corners = corners, triangles = triangles] {
      glDeleteVertexArrays(1, &arrays);
      glDeleteBuffers(1, &corners);
      glDeleteBuffers(1, &triangles);
    });
  }
  unsigned version = 0;
  unsigned age = card::Age();
  GLuint arrays = 0, corners = 0, triangles = 0;
  int count = 0;
  bool clear = false;  // some of it lets the background through
};

const Models::Copy& Models::CopyOf(const Mesh& mesh) {
  auto copy = std::static_pointer_cast<Copy>(mesh.drawn);
  // Outdated when the mesh has a new version or the context is another one.
  if (copy && copy->version == mesh.version && copy->age == card::Age()) return *copy;
  mesh.drawn = copy = std::make_shared<Copy>();
  copy->version = mesh.version;
  copy->count = static_cast<int>(mesh.triangles.size());
  copy->clear = std::ranges::any_of(mesh.corners, [](auto& corner) { return corner.colour.a < 0.99f; });
  glGenVertexArrays(1, &copy->arrays);
  glGenBuffers(1, &copy->corners);
  glGenBuffers(1, &copy->triangles);
  // Bound before the buffers are filled, because it remembers the triangle buffer; Draw binds only
  // this and passes no indices.
  glBindVertexArray(copy->arrays);
  const auto fill = [](GLenum kind, GLuint buffer, const auto& data) {
    glBindBuffer(kind, buffer);
    glBufferData(kind, static_cast<long>(data.size() * sizeof data[0]), data.data(), GL_STATIC_DRAW);
  };
  fill(GL_ARRAY_BUFFER, copy->corners, mesh.corners);
  fill(GL_ELEMENT_ARRAY_BUFFER, copy->triangles, mesh.triangles);
  using Corner = Mesh::Corner;
  const auto attribute = [](GLuint place, int count, std::size_t offset) {
    glEnableVertexAttribArray(place);
    glVertexAttribPointer(place, count, GL_FLOAT, false, sizeof(Corner), reinterpret_cast<const void*>(offset));
  };
  attribute(0, 3, offsetof(Corner, position));
  attribute(1, 3, offsetof(Corner, normal));
  attribute(2, 4, offsetof(Corner, colour));
  attribute(3, 2, offsetof(Corner, picture));
  attribute(5, 4, offsetof(Corner, weights));
  glEnableVertexAttribArray(4);
  glVertexAttribIPointer(4, 4, GL_UNSIGNED_BYTE, sizeof(Corner),
                         reinterpret_cast<const void*>(offsetof(Corner, joints)));
  return *copy;
}

void Models::Begin(const View& view) {
  view_ = view;
  for (auto& program : programs_) {
    if (!program) continue;
    program->Use();
    SetView(*program);
  }
  glEnable(GL_DEPTH_TEST);
  // Equal depth has to pass: a fading mesh is drawn twice, and its second round lies exactly on
  // the first.
  glDepthFunc(GL_LEQUAL);
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
}

void Models::SetView(const card::Program& program) const {
  const StageLight& light = *view_.light;
  // Mirrored views are drawn without LIT, so only dark and bright need the shade.
  const Vec3 shade = view_.mirrored ? light.sky * 0.8f : Vec3(1);
  program.Set("to_screen", view_.to_screen);
  program.Set("eye", view_.eye);
  program.Set("fog", view_.fog);
  program.Set("sun", glm::normalize(light.sun));
  program.Set("sun_colour", light.sunColour);
  program.Set("sky", light.sky);
  program.Set("ground", light.ground);
  program.Set("dark", light.dark * shade);
  program.Set("bright", light.bright * shade);
}

const card::Program& Models::ProgramFor(int option) {
  auto& program = programs_[option];
  if (program) {
    program->Use();
  } else {
    std::string options;
    if (option & kLit) options += "LIT ";
    if (option & kOutline) options += "OUTLINE ";
    if (option & kSkinned) options += "SKINNED ";
    if (option & kFog) options += "FOG ";
    program = std::make_unique<card::Program>(options, kVertex, kFragment);
    program->Use();
    // Programs keep their uniforms, so this is needed once here; from then on Begin renews them.
    SetView(*program);
  }
  return *program;
}

bool Models::Draw(const Mesh& mesh, const Material& material, const Look& look) {
  const TexturePtr texture = material.Picture("_MainTex");
  const Textures::Place* picture = texture ? textures_.Find(*texture, Textures::Use::kModel) : nullptr;
  // A picture that is still on its way stops the mesh before any state changes. A material without
  // one is drawn in white.
  if (texture && !picture) return false;
  const Copy& copy = CopyOf(mesh);
  // Nothing to draw counts as done; false would make the caller try again.
  if (!copy.count || look.colour.a <= 0) return true;
  const bool lit = !material.shader.starts_with("Unlit") && !view_.mirrored;
  const bool outline = look.outline != Vec2(0);
  int option = outline ? kOutline : lit ? kLit : 0;
  if (!mesh.joints.empty()) option |= kSkinned;
  if (view_.fog.a > 0) option |= kFog;
  const card::Program& program = ProgramFor(option);

  std::array<Vec4, 3 * kMostJoints> rows;
  // Joints after the 64th are left out, as rows has no room for them.
  const std::size_t joints = std::min<std::size_t>(look.joints.size(), kMostJoints);
  for (std::size_t i = 0; i < joints; ++i) {
    // glm stores columns, so after transposing, the first three are the rows that the shader
    // reads.
    const Mat4 turned = glm::transpose(look.joints[i]);
    for (int row = 0; row < 3; ++row) rows[3 * i + row] = turned[row];
  }
  program.Set("joints", std::span<const Vec4>(rows.data(), 3 * joints));
  program.Set("colour", look.colour);
  program.Set("outline", look.outline);
  program.Set("grey", material.Value("_LerpVal").x);
  const bool clear = material.IsClear();
  program.Set("clear", clear ? 1.0f : 0.0f);
  glBindTexture(GL_TEXTURE_2D, picture ? picture->own : textures_.White());
  material.two_sided || clear ? glDisable(GL_CULL_FACE) : glEnable(GL_CULL_FACE);
  // A negative determinant mirrors the mesh and reverses its triangles. A mirrored view does so
  // too, and both together cancel out.
  const bool turned_out = glm::determinant(glm::mat3(look.joints[0])) < 0;
  glFrontFace(turned_out != view_.mirrored ? GL_CW : GL_CCW);
  glBindVertexArray(copy.arrays);
  const auto draw = [&] {
    glDrawElementsInstanced(GL_TRIANGLES, copy.count, GL_UNSIGNED_INT, nullptr, outline ? kOutlineCopies : 1);
    ++draws;
  };
  // The first round writes only depth, so the second colours just the nearest surface. Otherwise
  // overlapping parts would add up and look denser.
  const bool fades = look.colour.a < 1 && !clear && !outline;
  if (fades) {  // as a whole: its back does not shine through its front
    glColorMask(false, false, false, false);
    draw();
    glColorMask(true, true, true, true);
  }
  look.colour.a < 1 || copy.clear || clear ? glEnable(GL_BLEND) : glDisable(GL_BLEND);
  // Without depth, what is drawn later behind a clear mesh is not cut off by it.
  if (clear) glDepthMask(false);
  draw();
  if (clear) glDepthMask(true);
  return true;
}

void Models::DrawOutline(const Mesh& mesh, const Material& material, std::span<const Mat4> joints, const Colour& colour,
                         Vec2 width) {
  // The mesh itself is drawn afterwards and would fail the depth test wherever its outline lay
  // nearer.
  glDepthMask(false);
  Draw(mesh, material, {joints, colour, width});
  glDepthMask(true);
}

}  // namespace engine
