/*
 * Gathers a fighter's sound ids by walking the registered fields of his settings, so a new field
 * joins by itself.
 */
#include "game/battle/CharSound.h"

REGISTER(CharSound)

std::vector<std::string> CharSound::GetAllSoundIds() const {
  std::vector<std::string> ids;
  if (!m_setting) return ids;
  for (auto& field : Type::Of<CharSoundSetting>().fields) {
    const auto* id =
        reinterpret_cast<const std::string*>(reinterpret_cast<const char*>(m_setting.get()) + field.offset);
    if (!id->empty()) ids.push_back(*id);
  }
  return ids;
}
