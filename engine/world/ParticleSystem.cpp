/*
 * Runs particle effects and builds them from the table "effects". Animate ages and moves the
 * particles there are, then has Emit add new ones by burst and rate; PlaceOf, CellOf and
 * FirstMaterials answer where a particle is, which cell of the picture it shows and with what
 * material. MakeEffect makes an object with one child system for each entry in "books", or else a
 * model, with a trail if the table gives one.
 */
#include "engine/world/ParticleSystem.h"

#include "engine/assets/Assets.h"
#include "engine/assets/Bundle.h"
#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/formats/Json.h"
#include "engine/world/Animator.h"

namespace engine {

REGISTER(ParticleSystem)

namespace {
float Either() { return Random::Float(-1, 1, Random::looks); }
Vec3 InBall() {
  while (true) {
    // Three declarations fix the order of the draws; as arguments of one call their order would be
    // open. Points outside the ball are drawn again, about half of them, which spreads the rest
    // evenly.
    const float x = Either(), y = Either(), z = Either();
    const Vec3 point(x, y, z);
    if (glm::dot(point, point) <= 1) return point;
  }
}
}  // namespace

void ParticleSystem::Restart() {
  for (auto& system : object().GetComponentsInChildren<ParticleSystem>()) {
    system->particles_.clear();
    system->time_ = 0;
    system->owed_ = 0;
    system->playing_ = true;
  }
}

void ParticleSystem::OnEnable() {
  if (m_playAutomatically) playing_ = true;
}
// playing_ is left as it is, so a system that was playing begins a new round, burst included, when
// it is enabled again.
void ParticleSystem::OnDisable() {
  particles_.clear();
  time_ = owed_ = 0;
}

void ParticleSystem::Animate() {
  const float step = Time::delta;
  // With a step of zero time_ would stay at 0, and the burst would come again on each call.
  if (step == 0 || !IsAlive()) return;
  // The test also does the ageing. This works because erase_if calls it exactly once for each
  // particle.
  std::erase_if(particles_, [&](auto& particle) { return (particle.age += step) >= particle.life; });
  for (auto& particle : particles_) {
    particle.velocity.y -= m_gravity * step;
    particle.position += particle.velocity * step;
  }
  if (!playing_) return;
  // time_ is 0 only at the start of a round, so each round has one burst.
  if (time_ == 0) Emit(m_burst);
  time_ += step;
  owed_ += m_rate * step;
  // Whole particles are born and the rest is carried over: at 2.5 a step, 2 come first and 0.5
  // stays, then 3 come. Those that Emit refuses for lack of room are not owed again.
  Emit(static_cast<int>(owed_));
  owed_ -= std::floor(owed_);
  if (time_ < m_duration) return;
  time_ = 0;
  playing_ = m_loop;
}

void ParticleSystem::Emit(int count) {
  if (!emits_) return;
  constexpr int kMost = 5000;  // whatever a file asks for
  // Comes out negative when there are already more than the limit, and then the loop does not run.
  count = std::min(count, std::min(m_maxParticles, kMost) - static_cast<int>(particles_.size()));
  for (int i = 0; i < count; ++i) {
    const Vec3 place = InBall();
    Particle born{place * m_radius, Vec3(0), m_size, m_startRotation + Either() * m_turn, 0, m_life};
    // Gives each particle the same speed, outwards from the centre. The lower bound avoids a
    // division by zero at the centre itself.
    if (m_speed != 0) born.velocity = place * (m_speed / std::max(glm::length(place), 0.001f));
    // In world space, place and direction are fixed at birth; otherwise they stay relative to the
    // object, and PlaceOf converts them each time. The drift is added after the turn, so it
    // follows the axes of whichever space is used.
    if (m_worldSpace) {
      born.position = object().ToWorld(born.position);
      born.velocity = object().rotation() * born.velocity;
    }
    born.velocity += m_drift;
    particles_.push_back(born);
  }
}

Vec3 ParticleSystem::PlaceOf(const Particle& particle) const {
  return m_worldSpace ? particle.position : object().ToWorld(particle.position);
}

int ParticleSystem::CellOf(const Particle& particle) const {
  // Four columns and four rows with m_first at 4 leave 12 cells; halfway through its life a
  // particle shows cell 4 + 6 = 10. The clamp keeps the last cell from being passed.
  const int cells = m_cells > 0 ? m_cells : std::max(m_columns * m_rows - m_first, 1);
  return m_first + std::clamp(static_cast<int>(particle.age / particle.life * static_cast<float>(cells)), 0, cells - 1);
}

std::vector<MaterialPtr> ParticleSystem::FirstMaterials() const {
  static std::map<std::string, MaterialPtr> known;
  // One material for each picture, shared by all systems that use it. If no picture is found, the
  // material is remembered without a texture, and the search is not repeated.
  auto& material = known[m_picture];
  if (!material) {
    material = std::make_shared<Material>();
    material->name = m_picture;
    material->shader = "Particles";
    material->queue = 3000;
    // At once, so that copies of the material have it, too, and its own, so that nobody takes it away.
    TexturePtr picture;
    if (const auto* file = Bundle::FindInOpen(m_picture, "png jpg")) {
      picture = Assets::MakeTexture(m_picture, file->bytes);
    } else if (const auto path = Assets::Path(Assets::Kind::Texture, m_picture)) {
      picture = Assets::MakeTexture(m_picture, *path);
    }
    if (picture) material->textures["_MainTex"] = picture;
  }
  return {material};
}

namespace {
void SetMembers(Component& component, const Json::Value& members) {
  const Type& type = component.GetType();
  for (const auto& [name, value] : members.members()) {
    const Type::Field* field = type.FindField(name);
    // An unknown name stops the making of the effect with an error instead of being passed over.
    if (!field) throw Json::Error(std::string(type.name) + " has no " + name);
    value.Fill(*field->kind, static_cast<char*>(static_cast<void*>(&component)) + field->offset);
  }
}
}  // namespace

std::unique_ptr<SceneObject> MakeEffect(const std::string& name) {
  static const Json::Value effects = Assets::ReadTable("effects");
  const auto& effect = effects[name];
  // A name that has no list of books, or is not in the table, is taken for a model.
  if (!effect["books"].IsList()) {
    auto object = MakeModel(name);
    if (effect["trail"].IsObject()) SetMembers(*object->AddComponent<TrailRenderer>(), effect["trail"]);
    return object;
  }
  auto object = SceneObject::MakeAsleep(name);
  for (const auto& book : effect["books"].list()) {
    SceneObject& child = object->AddChild(SceneObject::MakeAsleep("book"));
    Vec3 at(0), angles(0);
    if (!book["at"].IsNull()) book["at"].Fill(KindOf<Vec3>(), &at);
    if (!book["angles"].IsNull()) book["angles"].Fill(KindOf<Vec3>(), &angles);
    child.SetLocalPosition(at);
    child.SetLocalAngles(angles);
    SetMembers(*child.AddComponent<ParticleSystem>(), book["set"]);
  }
  return object;
}

}  // namespace engine
