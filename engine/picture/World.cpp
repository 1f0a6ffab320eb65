/*
 * Turns the components of the added objects into draw calls, once for a camera or once for what
 * lies over the widgets. Both ways build a Sight and hand it to the mesh pass and then to the
 * effect pass, which gathers flat quads, sorts them and sends them in one buffer. The list of
 * things holds bare pointers, so it has to be cleared before their objects go. Draw resets the
 * counters and DrawOverWidgets adds to them, so it comes second in a frame.
 */
#include "engine/picture/World.h"

#include <glm/gtc/matrix_transform.hpp>

#include "engine/core/Time.h"
#include "engine/ui/UIRoot.h"
#include "engine/world/Camera.h"
#include "engine/world/Light.h"
#include "engine/world/ParticleSystem.h"

namespace engine {

namespace {

constexpr Vec3 kWater(0.07f, 0.36f, 0.47f);  // an inch of it, over what it mirrors

// The share of the thing's own colour falls with the square of the distance: at density 1 and 10
// units away it is exp(-0.4), about 0.67. Density 0 gives 1, which is how fog is switched off.
constexpr auto kVertex = R"(
layout(location = 0) in vec3 place;
layout(location = 1) in vec2 picture;
layout(location = 2) in vec4 colour;
uniform mat4 to_screen;
uniform vec3 eye;
uniform vec4 fog;
out vec2 at;
out vec4 tint;
out float near;
void main() {
  at = picture;
  tint = colour;
  near = exp(-fog.a * 0.004 * dot(place - eye, place - eye));
  gl_Position = to_screen * vec4(place, 1);
})";

// A negative picture coordinate marks a plain corner, as AddEffect writes it. The fog is
// multiplied by alpha because colours arrive already multiplied; glowing ones with alpha 0 thus
// fade to black, which adds nothing.
constexpr auto kFragment = R"(
uniform sampler2D own;
uniform vec4 fog;
in vec2 at;
in vec4 tint;
in float near;
out vec4 result;
void main() {
  vec4 seen = texture(own, at);
  result = at.x < 0.0 ? tint : seen * tint;
  result.rgb = mix(fog.rgb * result.a, result.rgb, near);
})";

std::uint8_t Byte(float share) { return static_cast<std::uint8_t>(std::clamp(share, 0.0f, 1.0f) * 255 + 0.5f); }

}  // namespace

World::World(Textures& textures, Models& models) : textures_(textures), models_(models) {
  glGenVertexArrays(1, &arrays_);
  glGenBuffers(1, &buffer_);
  glBindVertexArray(arrays_);
  glBindBuffer(GL_ARRAY_BUFFER, buffer_);
  // The flag true spreads bytes over 0 to 1 and means nothing for floats. The attribute remembers
  // the buffer bound at this moment, so the binding above has to come first.
  const auto attribute = [](GLuint place, int count, GLenum type, std::size_t offset) {
    glEnableVertexAttribArray(place);
    glVertexAttribPointer(place, count, type, true, sizeof(Corner), reinterpret_cast<const void*>(offset));
  };
  attribute(0, 3, GL_FLOAT, offsetof(Corner, place));
  attribute(1, 2, GL_FLOAT, offsetof(Corner, picture));
  attribute(2, 4, GL_UNSIGNED_BYTE, offsetof(Corner, colour));
}

World::~World() {
  // The names are copied, so the callback does not need this object any more.
  card::Later(age_, [arrays = arrays_, buffer = buffer_] {
    glDeleteVertexArrays(1, &arrays);
    glDeleteBuffers(1, &buffer);
  });
}

std::optional<World::Kind> World::KindOf(const Type& type) {
  // Types of no interest are remembered too, as an empty value, so that the names are compared
  // once for a type.
  static std::unordered_map<const Type*, std::optional<Kind>> known;
  const auto [place, added] = known.try_emplace(&type);
  if (!added) return place->second;
  // The first match wins. A skinned renderer is also a mesh renderer, so it has to stand before
  // it.
  static constexpr std::pair<const char*, Kind> kKinds[]{{"SkinnedMeshRenderer", Kind::kSkin},
                                                         {"MeshRenderer", Kind::kMesh},
                                                         {"ParticleSystem", Kind::kParticles},
                                                         {"TrailRenderer", Kind::kTrail},
                                                         {"Projector", Kind::kShadow}};
  const auto found = std::ranges::find_if(kKinds, [&](auto& kind) { return type.Is(kind.first); });
  if (found != std::end(kKinds)) place->second = found->second;
  return place->second;
}

void World::Add(SceneObject& object, bool over_widgets) {
  for (auto& component : object.components()) {
    const auto kind = KindOf(component->GetType());
    if (!kind) continue;
    // Looked up once, here. Whether it is on is asked at drawing, but one that is attached later
    // is not noticed until the object is added anew.
    const Highlight* highlight = object.GetComponentInParents<Highlight>().get();
    things_.push_back({*kind, &object, component.get(), highlight, over_widgets});
  }
}

bool World::Sees(const Sight& sight, const Thing& thing) const {
  // The layer is the number of a bit: layer 5 is seen if bit 5 of the mask is set.
  return thing.component->IsOn() && thing.over_widgets == sight.over_widgets && sight.layers >> thing.object->layer & 1;
}

// ---- Cameras

void World::Draw(GLuint frame, glm::ivec2 size, int margin, int samples, bool covered) {
  draws = 0;
  // The models keep a running count that others may raise as well, so only the difference is added
  // at the end.
  const int before = models_.draws;
  waits_ = false;
  // The key is a bare address, which a new texture may get again. Dropping dead entries first
  // keeps it from inheriting the old canvas.
  std::erase_if(canvases_, [](auto& entry) { return entry.second.texture.expired(); });
  // Makes a target anew only if its size or samples differ, and tells whether it did.
  const auto begin = [](std::unique_ptr<card::Target>& target, glm::ivec2 wanted, bool depth, int samples) {
    if (!target || target->width != wanted.x || target->height != wanted.y || target->samples != samples) {
      target = std::make_unique<card::Target>(wanted.x, wanted.y, depth, samples);
      return true;
    }
    return false;
  };
  bool on_screen = false;
  for (auto& camera : Camera::All()) {
    // Widgets have no camera here: they are always seen whole.
    if (camera->object().GetComponentInParents<UIRoot>()) continue;
    if (const TexturePtr& texture = camera->target) {
      const glm::ivec2 wanted(std::max(texture->width, 1), std::max(texture->height, 1));
      auto& canvas = canvases_[texture.get()];
      canvas.texture = texture;
      begin(canvas.samples, wanted, true, samples);
      // The texture has to be pointed to its pixels only when these are new; later copies go into
      // the same target.
      if (begin(canvas.pixels, wanted, false, 0)) textures_.Show(*texture, *canvas.pixels);
      canvas.samples->Use();
      DrawCamera(*camera, 0);
      canvas.samples->CopyTo(canvas.pixels->frame());
    } else if (!covered) {
      begin(screen_, size + glm::ivec2(0, margin), true, samples);  // only the same place can be copied
      screen_->Use();
      // The first camera on the screen clears all of it, margin included. Those after it draw over
      // what is there.
      if (!std::exchange(on_screen, true)) {
        glClearColor(0, 0, 0, 1);
        glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT);
      }
      DrawCamera(*camera, margin);
    }
  }
  if (on_screen) screen_->CopyTo(frame);
  draws += models_.draws - before;
}

void World::DrawCamera(const Camera& camera, int margin) {
  const Rect area = camera.pixels();
  const glm::ivec4 box(area.x, area.y + static_cast<float>(margin), area.width, area.height);
  glViewport(box.x, box.y, box.z, box.w);
  // Clearing ignores the viewport, so without the scissors a camera with a small area would wipe
  // the whole target.
  glEnable(GL_SCISSOR_TEST);
  glScissor(box.x, box.y, box.z, box.w);
  // Clearing the depth obeys this mask, too.
  glDepthMask(true);
  if (camera.clear != Camera::Clear::Nothing) {
    const Colour& c = camera.background;
    // Multiplied by alpha, like all that is blended later.
    glClearColor(c.r * c.a, c.g * c.a, c.b * c.a, c.a);
    glClear(GL_DEPTH_BUFFER_BIT | (camera.clear == Camera::Clear::Colour ? GL_COLOR_BUFFER_BIT : 0));
  }
  // The screen is 2 wide in its own units, so for 800 pixels one is 0.0025. An empty area counts
  // as one pixel, against dividing by zero.
  pixel_ = 2.0f / glm::max(Vec2(area.width, area.height), Vec2(1));
  Sight sight{camera.projection() * camera.view(),
              camera.object().position(),
              camera.object().rotation(),
              camera.layers,
              Vec4(0),
              false};
  const auto fog = camera.object().GetComponent<GlobalFog>();
  if (fog && fog->IsOn()) sight.fog = Vec4(Vec3(camera.background), fog->globalDensity);
  if (StageLight::Current().mirror) DrawMeshes(sight, true);
  DrawMeshes(sight, false);
  // Effects test the depth but do not write it, so the meshes have to be there before them.
  DrawEffects(sight);
  glDisable(GL_SCISSOR_TEST);
}

void World::DrawOverWidgets() {
  // Leaves before the depth is cleared if there is nothing to draw.
  if (std::ranges::none_of(things_, &Thing::over_widgets)) return;
  const Vec2 size = UIRoot::pixels();
  const float wide = size.x / size.y;
  glDepthMask(true);
  // The depth left from before would hide what is to lie on top.
  glClear(GL_DEPTH_BUFFER_BIT);
  pixel_ = 2.0f / size;
  // The view is 2 units high and as wide as the screen demands: 1920 by 1080 gives -1.78 to 1.78.
  // All layers are seen, and there is no fog.
  const Sight sight{
      glm::orthoLH_NO(-wide, wide, -1.0f, 1.0f, -100.0f, 100.0f), {0, 0, -50}, Quat(1, 0, 0, 0), ~0u, Vec4(0), true};
  const int before = models_.draws;
  DrawMeshes(sight, false);
  DrawEffects(sight);
  draws += models_.draws - before;
}

// ---- Meshes

void World::DrawMeshes(const Sight& sight, bool mirrored) {
  Models::View view{sight.to_screen, sight.eye, &StageLight::Current(), sight.fog, mirrored};
  if (mirrored) {
    // Mirrors at height 0. The eye is turned over as well, so distances come out right: from 5 up
    // to the image of a point 2 up it is 7, the same as from -5 to 2.
    const Vec3 turn(1, -1, 1);
    view.to_screen = glm::scale(view.to_screen, turn);
    view.eye *= turn;
    view.fog = Vec4(glm::sqrt(kWater * view.light->bright), 1);  // else it looks like his own legs
  }
  // What is solid goes first, from the smallest to the stage around it; then what something has to shine through.
  std::vector<std::pair<int, const Thing*>> order;
  for (auto& thing : things_) {
    // Relies on the order of Kind: meshes and skins come before all effects.
    if (thing.kind > Kind::kSkin || !Sees(sight, thing)) continue;
    const auto& materials = static_cast<const MeshRenderer*>(thing.component)->sharedMaterials();
    if (materials.empty()) continue;
    const Material& material = *materials[0];
    const bool stage = material.shader.starts_with("Unlit");
    if (mirrored && stage) continue;
    const bool late = material.IsClear() || material.Value("_Color").a < 1 ||
                      (thing.highlight && thing.highlight->IsOn()) ||
                      material.shader.find("Ghost") != std::string::npos;
    // Three places for each queue: solid, stage, late. Queue 2000 gives 6000, 6001 and 6002, and
    // 2001 starts at 6003, so the queue itself always goes first. Being late outweighs being a
    // stage.
    order.emplace_back(material.queue * 3 + (late ? 2 : stage), &thing);
  }
  if (order.empty()) return;
  std::ranges::stable_sort(order, {}, [](auto& entry) { return entry.first; });
  models_.Begin(view);
  for (auto& [place, thing] : order) Guard(*thing->component, "picture", [&] { DrawMesh(*thing); });
}

void World::DrawMesh(const Thing& thing) {
  const auto& renderer = *static_cast<const MeshRenderer*>(thing.component);
  if (!renderer.mesh()) return;
  const Mesh& mesh = *renderer.mesh();
  const Material& material = *renderer.sharedMaterials()[0];
  std::vector<Mat4> joints;
  if (thing.kind == Kind::kSkin) {
    const auto& nodes = static_cast<const SkinnedMeshRenderer&>(renderer).m_joints;
    // The shorter of both lists counts. A corner goes from the model into the space of its joint,
    // and from there to where the joint is now.
    for (std::size_t i = 0; i < std::min(nodes.size(), mesh.joints.size()); ++i) {
      joints.push_back(nodes[i]->matrix() * mesh.joints[i].from_model);
    }
  }
  // Meshes without joints, and skins that have none, move as a whole with their object.
  if (joints.empty()) joints.push_back(thing.object->matrix());

  if (material.shader.find("Ghost") != std::string::npos) {  // where it was a moment ago
    // From the faintest to the strongest: _Offset3 is drawn with alpha 0.1, _Offset0 with 0.4. An
    // offset of zero is left out, as it would lie in the figure itself.
    static constexpr const char* kOffsets[] = {"_Offset3", "_Offset2", "_Offset1", "_Offset0"};
    for (int i = 0; i < 4; ++i) {
      const Vec3 offset(material.Value(kOffsets[i]));
      if (offset == Vec3(0)) continue;
      std::vector<Mat4> moved;
      for (auto& joint : joints) moved.push_back(glm::translate(Mat4(1), offset) * joint);
      // These copies must not hide one another or the figure, which is drawn after them.
      glDepthMask(false);
      models_.Draw(mesh, material, {moved, Colour(1, 1, 1, 0.1f * static_cast<float>(i + 1))});
      glDepthMask(true);
    }
  }
  if (thing.highlight && thing.highlight->IsOn()) {
    Colour line = thing.highlight->colour;
    // The line fades faster than the figure: alpha 1 keeps it whole, 0.9 leaves 0.6, and from 0.75
    // down it is gone.
    line.a *= std::clamp(material.Value("_Color").a * 4 - 3, 0.0f, 1.0f);  // it would shine through who fades
    if (line.a > 0) models_.DrawOutline(mesh, material, joints, line, pixel_ * 2.0f);
  }
  waits_ |= !models_.Draw(mesh, material, {joints, material.Value("_Color")});
}

// ---- Effects

void World::DrawEffects(const Sight& sight) {
  corners_.clear();
  effects_.clear();
  for (auto& thing : things_) {
    if (thing.kind <= Kind::kSkin || !Sees(sight, thing)) continue;
    if (thing.kind == Kind::kParticles) AddParticles(*static_cast<ParticleSystem*>(thing.component), sight);
    if (thing.kind == Kind::kTrail) AddTrail(*static_cast<const TrailRenderer*>(thing.component), sight);
    if (thing.kind == Kind::kShadow) AddShadow(thing);
  }
  if (corners_.empty()) return;
  // The farthest first.
  std::ranges::stable_sort(
      effects_, [](auto& a, auto& b) { return a.queue != b.queue ? a.queue < b.queue : a.distance > b.distance; });
  sorted_.clear();
  // Plain corners do not look at the picture, so they can borrow any. With pictures 7, 0, 7 all
  // three go in one call instead of three.
  for (GLuint last = textures_.White(); Effect & effect : effects_) {
    if (!effect.picture) effect.picture = last;  // to be drawn along with the one before
    last = effect.picture;
    const auto first = corners_.begin() + effect.first;
    // Copied in drawing order, so that neighbours in effects_ are neighbours in the buffer, too.
    // From here on an effect's first no longer tells its place.
    sorted_.insert(sorted_.end(), first, first + effect.count);
  }
  if (!effects_program_) effects_program_ = std::make_unique<card::Program>("", kVertex, kFragment);
  effects_program_->Use();
  effects_program_->Set("to_screen", sight.to_screen);
  effects_program_->Set("eye", sight.eye);
  effects_program_->Set("fog", sight.fog);
  glEnable(GL_BLEND);
  // Colours are already multiplied by alpha. With alpha 0 what is behind stays whole and the
  // colour is added, so both kinds of blending share one call.
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glEnable(GL_DEPTH_TEST);
  glDepthMask(false);
  // Trails and lying quads may turn either side to the eye.
  glDisable(GL_CULL_FACE);
  glBindVertexArray(arrays_);
  glBindBuffer(GL_ARRAY_BUFFER, buffer_);
  glBufferData(GL_ARRAY_BUFFER, static_cast<long>(sorted_.size() * sizeof(Corner)), sorted_.data(), GL_STREAM_DRAW);
  // Counts on until the picture changes. Effects of 6, 6 and 12 corners with pictures 7, 7 and 9
  // become two calls: 12 corners from 0, then 12 from 12.
  for (std::size_t i = 0, first = 0, count = 0; i < effects_.size(); ++i) {
    count += effects_[i].count;
    const GLuint picture = effects_[i].picture;
    if (i + 1 < effects_.size() && effects_[i + 1].picture == picture) continue;  // those that follow go along
    glBindTexture(GL_TEXTURE_2D, picture);
    glDrawArrays(GL_TRIANGLES, static_cast<int>(first), static_cast<int>(count));
    ++draws;
    first += std::exchange(count, 0);
  }
  glDepthMask(true);
}

// Against the clock from the lower left corner, as the picture has them.
void World::AddQuad(const std::array<Vec3, 4>& places, Vec2 low, Vec2 high, const Colour& colour) {
  const std::array bytes{Byte(colour.r), Byte(colour.g), Byte(colour.b), Byte(colour.a)};
  // Pictures count from their top, places from the bottom, so the lower left corner gets the high
  // y.
  const std::array pictures{Vec2(low.x, high.y), high, Vec2(high.x, low.y), low};
  for (const int i : {0, 1, 2, 0, 2, 3}) corners_.push_back({places[i], pictures[i], bytes});
}

// Closes all corners from first on into one effect, and turns their picture coordinates from
// shares of the picture into places in the texture that holds it. If the picture is not there yet,
// the corners are taken back and waits_ is set.
void World::AddEffect(const Material& material, float distance, std::size_t first) {
  const TexturePtr texture = material.Picture("_MainTex");
  const Textures::Place* picture = texture ? textures_.Find(*texture, Textures::Use::kEffect) : nullptr;
  if (texture && !picture) {
    waits_ = true;
    return corners_.resize(first);
  }
  if (corners_.size() == first) return;
  for (std::size_t i = first; i < corners_.size(); ++i) {
    Vec2& at = corners_[i].picture;
    // The margin around a picture is not to be seen.
    at = picture ? picture->corner + at * Vec2(texture->width, texture->height) * picture->pixel : Vec2(-1);
  }
  effects_.push_back({material.queue, distance, picture ? picture->own : 0, static_cast<int>(first),
                      static_cast<int>(corners_.size() - first)});
}

// Colours as the card blends them. What glows only adds.
Colour Blended(Colour colour, const Material& material) {
  colour *= material.Value("_Color");
  // Half transparent (1, 0.5, 0) becomes (0.5, 0.25, 0) with alpha 0.5, or with alpha 0 if it
  // glows.
  return {Vec3(colour) * colour.a, material.shader.ends_with("Additive") ? 0 : colour.a};
}

void World::AddParticles(ParticleSystem& system, const Sight& sight) {
  const auto& materials = system.sharedMaterials();
  if (materials.empty() || system.particles().empty() || !materials[0]->Picture("_MainTex")) return;
  const std::size_t first = corners_.size();
  const SceneObject& object = system.object();
  // Lying particles are spread over the object's own plane; the others face the camera.
  const Vec3 right = system.m_lies ? object.right() : sight.turn * Vec3(1, 0, 0);
  const Vec3 up = system.m_lies ? object.forward() : sight.turn * Vec3(0, 1, 0);
  const Colour colour = Blended(system.m_colour, *materials[0]);
  const Vec2 cell = 1.0f / Vec2(system.m_columns, system.m_rows);
  for (const Particle& particle : system.particles()) {
    // Half the size, as the corners are reckoned from the middle.
    const float size = particle.size * object.scale().x / 2;
    const float c = std::cos(particle.rotation) * size, s = std::sin(particle.rotation) * size;
    const Vec3 x = right * c + up * s, y = up * c - right * s;
    Vec3 place = system.PlaceOf(particle);
    // Raised by half its height, so that it stands on its place instead of being centred there.
    if (system.m_stands) place += up * size;
    if (system.m_nearer != 0) place += glm::normalize(sight.eye - place) * system.m_nearer;
    const int number = system.CellOf(particle);
    // With 4 columns, cell 5 is the second one in the second row.
    const Vec2 low = cell * Vec2(number % system.m_columns, number / system.m_columns);
    AddQuad({place - x - y, place + x - y, place + x + y, place - x + y}, low, low + cell, colour);
  }
  // The whole system is sorted as one, by the place of its object; its particles keep their own
  // order.
  AddEffect(*materials[0], glm::distance(sight.eye, object.position()) - system.m_nearer, first);
}

void World::AddTrail(const TrailRenderer& trail, const Sight& sight) {
  static const Material plain;
  const auto& materials = trail.sharedMaterials();
  const Material& material = materials.empty() ? plain : *materials[0];
  const std::size_t first = corners_.size();
  const auto& points = trail.points();
  for (std::size_t i = 1; i < points.size(); ++i) {
    const auto edge = [&](std::size_t at) {
      // The direction at a point runs from the one before to the one after, or stops at the ends.
      // Two neighbouring pieces thus get the same edge where they meet, without a gap.
      const Vec3 way = points[std::min(at + 1, points.size() - 1)].position - points[at ? at - 1 : 0].position;
      const Vec3 side = glm::cross(way, sight.eye - points[at].position);
      // Where the trail runs straight at the eye or stands still there is no side to it. It
      // narrows to nothing there, as a zero vector cannot be normalized.
      return glm::length(side) > 0 ? glm::normalize(side) * trail.m_width / 2.0f : Vec3(0);
    };
    const auto age = [&](std::size_t at) { return static_cast<float>(Time::now - points[at].made) / trail.m_time; };
    const Vec3 &from = points[i - 1].position, &to = points[i].position;
    const Vec3 a = edge(i - 1), b = edge(i);
    // One colour for the whole piece, by the age of its point i: at 0.2 of 0.5 seconds, 0.6 of the
    // alpha is left.
    const Colour colour = Blended(trail.m_colour * Colour(1, 1, 1, std::clamp(1 - age(i), 0.0f, 1.0f)), material);
    AddQuad({from - a, to - b, to + b, from + a}, {1 - age(i - 1), 0}, {1 - age(i), 1}, colour);
  }
  AddEffect(material, glm::distance(sight.eye, trail.object().position()), first);
}

void World::AddShadow(const Thing& thing) {
  const auto& projector = *static_cast<const Projector*>(thing.component);
  const Vec4& shadow = StageLight::Current().shadow;
  Material material;
  material.queue = 0;  // under everything else
  const std::size_t first = corners_.size();
  // This is 0.988 below the object, a hair above the plane one unit under it, so that ground at
  // that height does not swallow the shadow.
  const Vec3 middle = thing.object->position() - Vec3(0, 1 - 0.012f, 0);
  const auto rim = [&](int i) {  // cut out with scissors, too
    const float angle = static_cast<float>(i) * glm::radians(360.0f / 14);
    return middle + Vec3(std::sin(angle) * projector.aspectRatio, 0, std::cos(angle)) * projector.size / 2.0f;
  };
  // One quad covers two slices, and seven close the round: the last ends at rim(14), which is
  // rim(0) again. The middle comes first because both triangles of a quad share that corner.
  for (int i = 0; i < 14; i += 2) {
    AddQuad({middle, rim(i), rim(i + 1), rim(i + 2)}, Vec2(0), Vec2(1), Blended(shadow, material));
  }
  AddEffect(material, 0, first);
}

}  // namespace engine
