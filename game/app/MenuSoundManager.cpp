/*
 * Looks up sounds by name without regard to capitals and hands their clips to SoundManager. The
 * table is filled from the scene's own list when the manager awakes, from MenuSoundManagerResource
 * components, and by Find for names that nobody listed. The static play calls go through
 * `instance` and do nothing while there is none. RestartBGM decides which music is due, with the
 * special name before the default one.
 */
#include "game/app/MenuSoundManager.h"

#include "engine/assets/Assets.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"

REGISTER(MenuSoundManager)
REGISTER(MenuSoundManagerLogin)
REGISTER(MenuSoundManagerResource)
REGISTER(PlaySoundOnAwake)
REGISTER(PlaySoundOnEnable)

void MenuSoundManager::Awake() {
  // Sounds still running stop here and their clips are let go. The music channel is left alone, so
  // music can go on into the new scene.
  SoundManager::ClearAudioClipReference();
  instance = this;
  for (const auto& entry : m_audios) AddResource(entry);
}

void MenuSoundManager::Start() {
  if (s_AutoPlayBgmOnStart) CallLater(0.1f, &MenuSoundManager::StartPlayBGM);
}
void MenuSoundManager::StartPlayBGM() { RestartBGM(); }

void MenuSoundManager::AddResource(MenuSoundAC entry) {
  const auto key = ToLower(entry.m_name);
  if (const auto path = Assets::Path(Assets::Kind::Sound, entry.m_ac); path && !entry.clip) {
    if (auto bytes = ReadFile(*path)) entry.clip = LoadSound(entry.m_ac, std::move(*bytes));
  }
  // An entry without a clip or a bundle id is not stored, so Find tries it again at the next call.
  // `emplace` leaves an existing key as it is.
  if (!key.empty() && (entry.clip || !entry.m_AudioClip_id.empty())) m_dict.emplace(key, std::move(entry));
}

const MenuSoundAC* MenuSoundManager::Find(const std::string& name) {
  const auto key = ToLower(name);
  if (!m_dict.contains(key)) AddResource({.m_name = name, .m_ac = name});
  const auto found = m_dict.find(key);
  return found == m_dict.end() ? nullptr : &found->second;
}

AudioClip MenuSoundManager::GetAudioClip(const std::string& name) {
  const auto* entry = Find(name);
  return entry ? entry->clip : nullptr;
}

void MenuSoundManager::PlaySound(const std::string& name, bool loop) {
  const auto* entry = instance ? instance->Find(name) : nullptr;
  if (!entry) return;
  // An entry with both a clip and a bundle id starts both, while PlayBGM takes the id only when
  // there is no clip.
  if (entry->clip) SoundManager::PlaySound(entry->clip, 0, false, loop);
  if (!entry->m_AudioClip_id.empty()) SoundManager::PlaySound(entry->m_AudioClip_id);
}

void MenuSoundManager::PlayBGM(const std::string& name) {
  const auto* entry = instance ? instance->Find(name) : nullptr;
  if (!entry) return;
  if (entry->clip) {
    SoundManager::PlayBGM_ac(entry->clip);
  } else {
    SoundManager::PlayBGM(entry->m_AudioClip_id);
  }
}

void MenuSoundManager::PlayVerdict(bool won) {
  StopBGM();
  // The winning sound plays once on a sound channel and silence follows, but the losing one is
  // music and loops.
  won ? PlaySound("PVP_WIN") : PlayBGM("LOSE");
}

void MenuSoundManager::SetupSpecialBGM(const std::string& name, bool restart) {
  m_SpecialBGM_name = name;
  if (restart) RestartBGM();
}

void MenuSoundManager::RestartBGM() {
  const auto name = m_SpecialBGM_name.empty() ? m_DefaultBGM_name : m_SpecialBGM_name;
  if (name.empty()) {
    // Music that already plays under this name goes on instead of starting over.
    StopBGM();
  } else if (SoundManager::GetPlayingBGMId() != name) {
    PlayBGM(name);
  }
}

void MenuSoundManagerLogin::StartPlayBGM() { PlaySound("LOGIN_ANI"); }

void MenuSoundManagerResource::Start() {
  if (!MenuSoundManager::instance) return;
  for (const auto& entry : m_audios) MenuSoundManager::instance->AddResource(entry);
}

void PlaySoundOnAwake::Awake() {
  if (OnAwake) Play();
}
void PlaySoundOnAwake::Start() {
  if (OnStart) Play();
}
void PlaySoundOnAwake::Play() {
  if (!dynamicLoadResource) return MenuSoundManager::PlaySound(m_sound_id);
  // The switch has to be on before the request, or an id that is not loaded would not be fetched.
  // It stays on afterwards.
  SoundManager::EnableDynamicLoad(true);
  SoundManager::PlaySound(m_sound_id);
}
