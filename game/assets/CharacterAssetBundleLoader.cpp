#include "game/assets/CharacterAssetBundleLoader.h"

#include "engine/assets/Settings.h"
#include "engine/formats/Text.h"
#include "game/app/AppManager.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/assets/AssetBundleLoadingManager.h"
#include "game/assets/AssetBundleUpdater.h"
#include "game/data/StringTable.h"
#include "game/ui/MessageBox.h"

namespace CharacterAssetBundleLoader {

namespace {

// Figures or clips: what is registered, and what of it is still to be asked for.
struct Register {
  const char* name;  // as the loading screen shows it
  std::map<std::string, BundleAsset> assets;
  std::vector<std::string> waiting;

  bool Add(const std::string& id) {
    if (!assets.emplace(id, BundleAsset()).second) return false;
    waiting.push_back(id);
    return true;
  }
  void Clear() {
    assets.clear();
    waiting.clear();
  }
};
auto& m_motions_ab = *new Register{"Load Motions: ", {}, {}};
auto& m_char_ab = *new Register{"Load Char: ", {}, {}};
auto& m_dict_char_motions = *new std::map<std::string, CharMotionSetting>;

Callback<> m_callback_loading_done;  // as long as something loads
int process = 0;                     // answers to an earlier one count no more
int left = 0, total = 0, failed = 0;

bool IsNeeded(const std::string& state, bool fight_mode) {
  static const std::set<std::string> both{"fight_idle", "run"}, lobby{"idle", "lobby", "starup"};
  return both.contains(state) || lobby.contains(state) != fight_mode;
}

void TellFailure() {
  AssetBundleUpdater::ResetAppVersionFlag();
  const bool leaves = GameGlobalVariables::m_ResetAppWhenAssetBundleFailed;
  ShowMessageBox(StringTable::GetStringByKey("ASSET_BUNDLE_LOADING_ERROR"),
                 leaves ? _GameEventCallback(AppManager::BackToLoginStage) : nullptr);
}

void Finish() {
  const auto done = std::exchange(m_callback_loading_done, {});
  failed == 0 ? done() : TellFailure();
}

void Load(Register& which, void (*next)());

void OnArrived(Register& which, const std::string& id, const BundlePtr& bundle, void (*next)()) {
  const auto asset = BundleAsset::Take(id.substr(id.find('/') + 1), bundle);
  if (asset) {
    which.assets[id] = asset;
  } else {
    which.assets.erase(id);  // whoever prepares it again asks again
    ++failed;
    LogError("there is no " + id);
  }
  --left;
  dispatchEvent(GameEventDef::LOADING_PROGRESS_MSG,
                {.strData = which.name + Join("/", total - left, total), .strLog = id});
  if (left == 0) next();
}

void Load(Register& which, void (*next)()) {
  const auto ids = std::exchange(which.waiting, {});
  left = total = static_cast<int>(ids.size());
  if (total == 0) return next();
  for (const auto& id : ids) {
    AssetBundleLoadingManager::LoadAsset(id, [=, &which, mine = process](const BundlePtr& bundle) {
      if (mine == process) OnArrived(which, id, bundle, next);
    });
  }
}

}  // namespace

void Init() {
  m_dict_char_motions.clear();  // a login may have brought newer settings
  const auto settings = Settings::Get<CharMotionSettings>("CharMotionSettings");
  if (!settings) return;
  for (const auto& row : settings->m_List) m_dict_char_motions.emplace(ToLower(row.m_name), row);
}

const CharMotionSetting* GetMotionSetting(const std::string& template_name) {
  const auto found = m_dict_char_motions.find(ToLower(template_name));
  return found == m_dict_char_motions.end() ? nullptr : &found->second;
}

bool PrepareLoadCharAB(const std::string& template_name, bool fight_mode) {
  const auto* motions = GetMotionSetting(template_name);
  if (!m_char_ab.Add("char/" + ToLower(template_name)) || !motions) return true;
  for (std::size_t i = 0; i < std::min(motions->m_states.size(), motions->m_motions.size()); ++i) {
    if (IsNeeded(motions->m_states[i], fight_mode)) m_motions_ab.Add("motions/" + ToLower(motions->m_motions[i]));
  }
  return true;
}

int GetLoadListCnt() { return static_cast<int>(m_char_ab.waiting.size() + m_motions_ab.waiting.size()); }

bool IsLoading() { return static_cast<bool>(m_callback_loading_done); }

bool StartLoadingProcess(const Callback<>& done) {
  if (IsLoading() || !done) return false;
  m_callback_loading_done = done;
  ++process;
  failed = 0;
  Load(m_motions_ab, [] { failed > 0 ? Finish() : Load(m_char_ab, Finish); });
  return true;
}

Template<SceneObject> GetCharAssetById(const std::string& id) {
  return Lookup(m_char_ab.assets, ToLower(id)).scene_object;
}

void UnloadAllCharAB(const Callback<>& done, bool unload_objects) {
  if (unload_objects) {
    m_char_ab.Clear();
    m_motions_ab.Clear();
  }
  done();
}

void ReleaseAllCharAB() {
  ++process;
  m_callback_loading_done = {};
  m_char_ab.Clear();
  m_motions_ab.Clear();
}

}  // namespace CharacterAssetBundleLoader
