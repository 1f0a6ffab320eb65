// Opens the game's bundles in the background. Who gets one lets go of it when it has taken out what it needs: that
// stays.
#pragma once

#include <deque>

#include "engine/assets/Bundle.h"
#include "engine/assets/Model.h"
#include "game/game.h"

// Whoever keeps the lists of bundles enters both.
// Where the file of a bundle is; none when no list names it. The key is its name without the ending.
inline std::optional<std::string> (*FindBundleFile)(const std::string& key) = nullptr;
// It cannot be opened, and has to be fetched anew.
inline void (*ForgetBundleFile)(const std::string& key) = nullptr;

// Some at a time, and each only once, however many ask for it meanwhile.
class BundleQueue {
 public:
  using Done = std::function<void(const BundlePtr&)>;
  // How many may be under way before new ones start, and how many can end in one frame.
  BundleQueue(int most_loading, int most_ending) : most_loading(most_loading), most_ending_(most_ending) {}

  // Answers in a later frame, all who asked for one bundle in their order; with none when there is no such bundle.
  void Load(const std::string& key, Done done);
  // What is asked for by a path counts by its name alone, without folders, ending and blanks.
  static std::string NameOf(const std::string& path);
  bool idle() const { return waiting_.empty() && loading_.empty(); }

  int most_loading;

 private:
  struct Loading {
    std::string key;
    std::vector<Done> callers;
    bool ended = false;
    BundlePtr bundle;
  };
  void Arm();
  void Step();
  void Begin(const std::string& key, Done done);

  int most_ending_;
  std::deque<std::pair<std::string, Done>> waiting_;
  std::vector<std::shared_ptr<Loading>> loading_;
  bool armed_ = false;
};

namespace AssetBundleLoadingManager {

inline constexpr int DEFAULT_MAX_LOADING_THREAD = 10;
using FAssetBundleLoadDoneCallback = Callback<const std::string&, const BundlePtr&>;  // gets the name as it was asked

void LoadAsset(const std::string& asset_name, FAssetBundleLoadDoneCallback callback);
void LoadAsset(const std::string& asset_name, BundleQueue::Done done);
void SetupHighLoadingThread(int count);  // below 1: the default
bool IsLoading();

}  // namespace AssetBundleLoadingManager

// The thing that a bundle is named after, whatever it is. The application's own one of that name stands in for a missing bundle.
struct BundleAsset {
  std::shared_ptr<const SoundClip> sound;
  Template<SceneObject> scene_object;
  ModelPtr model;    // a look, or only clips
  BundlePtr bundle;  // open as long as somebody needs what it brought: more of it may be asked for by name
  explicit operator bool() const { return sound || scene_object; }

  static BundleAsset Take(const std::string& name, const BundlePtr& bundle);
};
