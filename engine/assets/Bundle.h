// An archive of assets that belong together: pictures, sounds, models, texts, tables, templates.
#pragma once

#include "engine/assets/Texture.h"
#include "engine/core/SceneObject.h"
#include "engine/device/Sound.h"

namespace engine {

class Model;

// What was taken out of a bundle belongs to whoever holds it. An unloaded bundle has nothing to give any more.
class Bundle {
 public:
  // Reads the file on another thread, and answers in a later frame: with none when it is missing, broken or empty.
  // Each call opens a bundle of its own, also of the same file.
  static void Open(const std::string& file, std::function<void(const std::shared_ptr<Bundle>&)> done);
  static bool Busy();
  static inline int patience = 0;  // how many seconds a frame may wait for a file: tests always run the same with some

  struct File {
    std::string name, ending;  // "Clouds" and "png"
    std::shared_ptr<std::string> bytes;
  };
  explicit Bundle(std::vector<File> files);
  Bundle(const Bundle&) = delete;
  ~Bundle();

  // Assets have the names of their files; capitals make no difference. No name means the first one of the bundle. None
  // when it is missing or something else. Asked for twice, it is the same asset.
  TexturePtr LoadTexture(const std::string& name = "");
  AtlasPtr LoadAtlas(const std::string& name);  // a picture, and a table of its sprites
  std::shared_ptr<const SoundClip> LoadSound(const std::string& name = "");
  Template<SceneObject> LoadTemplate(const std::string& name = "");
  // Who reads scene files enters how a template is made of one.
  static inline Template<SceneObject> (*read_template)(const std::string& name, std::string_view text) = nullptr;
  std::shared_ptr<const Model> LoadModel(const std::string& name = "") const;
  std::optional<std::string> LoadText(const std::string& name = "") const;
  std::optional<std::string> LoadTable(const std::string& name = "") const;  // as it is written, for Settings
  const std::vector<File>& files() const { return files_; }

  // With its assets, pictures that are still shown go blank at once. What an earlier call has left alone stays for
  // good.
  void Unload(bool with_assets);

  // A file of any open bundle, of the newest first: so scenes, models and the pictures of effects are found by their
  // names as long as somebody holds what brought them.
  static const File* FindInOpen(const std::string& name, std::string_view endings);

 private:
  const File* Find(const std::string& name, std::string_view endings) const;

  std::vector<File> files_;  // in the order of the archive
  std::map<std::string, TexturePtr> textures_;
  std::map<std::string, std::shared_ptr<const SoundClip>> sounds_;
  std::map<std::string, Template<SceneObject>> templates_;
};
using BundlePtr = std::shared_ptr<Bundle>;

}  // namespace engine
