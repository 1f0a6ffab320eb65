#include "peer/Table.h"

#include <filesystem>
#include <map>

#include "engine/assets/Assets.h"
#include "engine/formats/File.h"
#include "game/data/records/social.h"

namespace peer {

using namespace engine;

const std::string& TablesFolder() {
  static const std::string folder =
      std::filesystem::path(Assets::Path(Assets::Kind::Table, "ServerSetting").value()).parent_path().parent_path();
  return folder;
}

Json::Value ReadTable(const std::string& answer, const char* member) {
  static std::mutex mutex;
  static std::map<std::string, Json::Value> answers;
  const std::lock_guard lock(mutex);
  auto& read = answers[answer];
  if (read.IsNull()) {
    read = ReadJson<Json::Value>(ReadText(TablesFolder() + "/answers/" + answer + ".json").value());
  }
  return read[member];
}

int Refusal::code() const {
  static const Table<t_string_table> texts("GetStaticMessageHandler", "string_table");
  const auto* const text = texts.Find(&t_string_table::err_key, key_);
  return text && text->err_code < 0 ? text->err_code : -1;
}

}  // namespace peer
