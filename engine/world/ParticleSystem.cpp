#include "engine/world/ParticleSystem.h"

#include <random>

#include "engine/assets/Assets.h"
#include "engine/core/Time.h"
#include "engine/formats/Json.h"
#include "engine/world/Animator.h"

namespace engine {

REGISTER(ParticleSystem)

namespace {
// Not the game's own chance: how much is to be seen must not change how a fight ends.
Vec3 InBall() {
  static std::minstd_rand source;
  std::uniform_real_distribution<float> part(-1, 1);
  while (true) {
    const Vec3 point(part(source), part(source), part(source));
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
void ParticleSystem::OnDisable() {
  particles_.clear();
  time_ = owed_ = 0;
}

void ParticleSystem::Animate() {
  const float step = Time::delta;
  if (step == 0 || !IsAlive()) return;
  std::erase_if(particles_, [&](auto& particle) { return (particle.age += step) >= particle.life; });
  for (auto& particle : particles_) {
    particle.velocity.y -= m_gravity * step;
    particle.position += particle.velocity * step;
  }
  if (!playing_) return;
  if (time_ == 0) Emit(m_burst);
  time_ += step;
  owed_ += m_rate * step;
  Emit(static_cast<int>(owed_));
  owed_ -= std::floor(owed_);
  if (time_ < m_duration) return;
  time_ = 0;
  playing_ = m_loop;
}

void ParticleSystem::Emit(int count) {
  if (!emits_) return;
  count = std::min(count, m_maxParticles - static_cast<int>(particles_.size()));
  for (int i = 0; i < count; ++i) {
    const Vec3 place = InBall();
    Particle born{place * m_radius, Vec3(0), m_size, m_startRotation, 0, m_life};
    if (m_speed != 0) born.velocity = place * (m_speed / std::max(glm::length(place), 0.001f));
    if (m_worldSpace) {
      born.position = object().ToWorld(born.position);
      born.velocity = object().rotation() * born.velocity;
    }
    particles_.push_back(born);
  }
}

Vec3 ParticleSystem::PlaceOf(const Particle& particle) const {
  return m_worldSpace ? particle.position : object().ToWorld(particle.position);
}

int ParticleSystem::CellOf(const Particle& particle) const {
  const int cells = m_columns * m_rows;
  return std::clamp(static_cast<int>(particle.age / particle.life * static_cast<float>(cells)), 0, cells - 1);
}

std::vector<MaterialPtr> ParticleSystem::FirstMaterials() const {
  static std::map<std::string, MaterialPtr> known;
  auto& material = known[m_picture];
  if (!material) {
    material = std::make_shared<Material>();
    material->name = m_picture;
    material->shader = "Particles";
    material->queue = 3000;
    // At once, so that copies of the material have it, too, and its own, so that nobody takes it away.
    const auto file = Assets::Path(Assets::Kind::Texture, m_picture);
    if (file) material->textures["_MainTex"] = Assets::MakeTexture(m_picture, *file);
  }
  return {material};
}

std::unique_ptr<SceneObject> MakeEffect(const std::string& name) {
  static const Json::Value effects = Assets::ReadTable("effects");
  const auto& effect = effects[name];
  if (!effect["sheet"].IsText()) return MakeModel(name);
  auto object = SceneObject::MakeAsleep(name);
  auto system = object->AddComponent<ParticleSystem>();
  system->m_picture = name;
  system->m_columns = effect["columns"].Int(1);
  system->m_rows = effect["rows"].Int(1);
  system->m_lies = effect["lies"].Bool();
  system->m_loop = effect["loop"].Bool();
  system->m_life = system->m_duration = effect["seconds"].Float(1);
  system->m_size = effect["metres"].Float(1);
  return object;
}

}  // namespace engine
