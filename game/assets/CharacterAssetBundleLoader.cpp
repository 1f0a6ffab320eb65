/*
 * Loads figures together with their clips and keeps them by id. PrepareLoadCharAB registers what
 * is needed, and StartLoadingProcess fetches it in two rounds: clips first, then figures, because
 * TakeFigure joins the clips to the model before the figure is made of it. Init has to come before
 * preparing, since the clips' names are in its settings. Both rounds share the callback and the
 * counters, and the process number tells answers of an abandoned run from current ones.
 */
#include "game/assets/CharacterAssetBundleLoader.h"

#include "engine/assets/Model.h"
#include "engine/assets/Settings.h"
#include "engine/formats/Text.h"
#include "game/app/AppManager.h"
#include "game/app/AssetBundleLoadingManager.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/MessageBox.h"
#include "game/assets/AssetBundleUpdater.h"
#include "game/data/StringTable.h"

namespace CharacterAssetBundleLoader {

namespace {

// Figures or clips: what is registered, and what of it is still to be asked for.
struct Register {
  const char* name;  // as the loading screen shows it
  // An id is entered empty when it is registered and filled on arrival, so its mere presence keeps
  // it from being asked for twice.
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
// The first two belong to the round under way, while failures add up over both.
int left = 0, total = 0, failed = 0;

// Fighting takes what is not a lobby state, the lobby takes nothing but its own, and both take the
// shared two. "idle" is thus left out of a fight (true != true), and "attack" is let in (false !=
// true).
bool IsNeeded(const std::string& state, bool fight_mode) {
  static const std::set<std::string> both{"fight_idle", "run"}, lobby{"idle", "lobby", "starup"};
  return both.contains(state) || lobby.contains(state) != fight_mode;
}

// Calls back with each state and the clip's id.
void EachMotion(const std::string& figure, auto&& call) {
  const auto* motions = GetMotionSetting(figure);
  if (!motions) return;
  // States and clips are paired by position; with 5 states and 4 clips the fifth state is passed
  // over.
  for (std::size_t i = 0; i < std::min(motions->m_states.size(), motions->m_motions.size()); ++i) {
    call(motions->m_states[i], "motions/" + ToLower(motions->m_motions[i]));
  }
}

void TellFailure() {
  AssetBundleUpdater::ResetAppVersionFlag();
  const bool leaves = GameGlobalVariables::m_ResetAppWhenAssetBundleFailed;
  ShowMessageBox(StringTable::GetStringByKey("ASSET_BUNDLE_LOADING_ERROR"),
                 leaves ? _GameEventCallback(AppManager::BackToLoginStage) : nullptr);
}

// Emptying the callback ends IsLoading before done is called, so done may start the next load.
// After a failure the caller is not called; the player gets a message instead.
void Finish() {
  const auto done = std::exchange(m_callback_loading_done, {});
  failed == 0 ? done() : TellFailure();
}

void Load(Register& which, void (*next)());

// The clips that have come for a figure, by their states.
std::map<std::string, ModelPtr> ClipsOf(const std::string& figure) {
  std::map<std::string, ModelPtr> clips;
  EachMotion(figure, [&](const std::string& state, const std::string& id) {
    if (const auto model = Lookup(m_motions_ab.assets, id).model) clips[state] = model;
  });
  return clips;
}

BundleAsset TakeFigure(const std::string& name, const BundlePtr& bundle) {
  // SetModel has to come before Take, which makes the figure. A figure without clips, or without a
  // model to join them to, is taken as it comes.
  const auto clips = ClipsOf(name);
  const auto bare = clips.empty() ? nullptr : bundle ? bundle->LoadModel() : FindModel(name);
  const auto whole = bare ? bare->With(clips) : nullptr;
  if (whole) SetModel(whole);  // the figure is made of it
  return BundleAsset::Take(name, bundle);
}

void OnArrived(Register& which, const std::string& id, const BundlePtr& bundle, void (*next)()) {
  // "char/knight" becomes "knight"; an id without a slash stays whole, as npos + 1 is 0.
  const auto name = id.substr(id.find('/') + 1);
  const bool is_figure = &which == &m_char_ab;
  const auto asset = is_figure ? TakeFigure(name, bundle) : BundleAsset::Take(name, bundle);
  if (is_figure ? static_cast<bool>(asset.scene_object) : static_cast<bool>(asset.model)) {
    which.assets[id] = asset;
  } else {
    which.assets.erase(id);  // whoever prepares it again asks again
    ++failed;
    LogError("there is no " + id);
    if (is_figure) {
      dispatchEvent(Event::CLIENT_EXCEPTION_REPORT, {.strData = "Character Asset Bundle Load Failed! " + id});
    }
  }
  // Failures count down as well, or the round would not end. With 5 of 8 left, the screen shows
  // 3/8.
  --left;
  dispatchEvent(GameEventDef::LOADING_PROGRESS_MSG,
                {.strData = which.name + Join("/", total - left, total), .strLog = id});
  if (left == 0) next();
}

void Load(Register& which, void (*next)()) {
  // The ids are taken out first, so what is registered during the round waits for another process.
  // The counters are set before the first request, so that an early answer finds them right.
  const auto ids = std::exchange(which.waiting, {});
  left = total = static_cast<int>(ids.size());
  if (total == 0) return next();
  for (const auto& id : ids) {
    // The number is copied into the callback; ReleaseAllCharAB moves process on, and late answers
    // then leave the cleared registers alone.
    AssetBundleLoadingManager::LoadAsset(id, [=, &which, mine = process](const BundlePtr& bundle) {
      if (mine == process) OnArrived(which, id, bundle, next);
    });
  }
}

}  // namespace

void Initial() {
  model_source = [](const std::string& name, const std::function<void(const ModelPtr&)>& done) {
    AssetBundleLoadingManager::LoadAsset(
        "char/" + name, [done](const BundlePtr& bundle) { done(bundle ? bundle->LoadModel() : nullptr); });
  };
}

void Init() {
  m_dict_char_motions.clear();  // a login may have brought newer settings
  const auto settings = Settings::Get<CharMotionSettings>("CharMotionSettings");
  if (!settings) return;
  // Of two rows whose names differ in capitals alone, the first stays.
  for (const auto& row : settings->m_List) m_dict_char_motions.emplace(ToLower(row.m_name), row);
}

const CharMotionSetting* GetMotionSetting(const std::string& template_name) {
  const auto found = m_dict_char_motions.find(ToLower(template_name));
  return found == m_dict_char_motions.end() ? nullptr : &found->second;
}

bool PrepareLoadCharAB(const std::string& template_name, bool fight_mode) {
  // A figure registered already keeps the clips chosen by its first call; the mode is not looked
  // at again.
  if (!m_char_ab.Add("char/" + ToLower(template_name))) return true;
  EachMotion(template_name, [&](const std::string& state, const std::string& id) {
    if (IsNeeded(state, fight_mode)) m_motions_ab.Add(id);
  });
  return true;
}

int GetLoadListCnt() { return static_cast<int>(m_char_ab.waiting.size() + m_motions_ab.waiting.size()); }

bool IsLoading() { return static_cast<bool>(m_callback_loading_done); }

bool StartLoadingProcess(const Callback<>& done) {
  // The stored callback is also the sign that something loads, so an empty one cannot be accepted.
  if (IsLoading() || !done) return false;
  m_callback_loading_done = done;
  ++process;
  failed = 0;
  // If a clip is missing, the figures are not asked for; their ids stay in waiting for the next
  // process.
  Load(m_motions_ab, [] { failed > 0 ? Finish() : Load(m_char_ab, Finish); });
  return true;
}

// Takes the full id, such as "char/knight", and gives an empty template until the figure has
// arrived.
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
