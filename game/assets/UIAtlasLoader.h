// Atlases for screens that do not carry theirs: they come when a screen does, and go when nobody needs them any more.
#pragma once

#include "engine/ui/UISprite.h"
#include "game/game.h"

namespace UIAtlasLoader {

// Gives the atlas to all these sprites before it answers, in a later frame; without one they keep what they have. Of
// the name only the file's counts, without its folders and ending.
using _UIAtlasLoadDoneCallBack = Callback<const std::string&, const AtlasPtr&>;
void LoadAtlas(const std::string& name, const std::vector<Ref<UISprite>>& sprites, _UIAtlasLoadDoneCallBack callback);
// How many screens need it.
void AddAtlasReference(const std::string& name);
void RemoveAtlasReference(const std::string& name);
void ReleaseAtlas();  // those that nobody needs
void ReleaseAll();

}  // namespace UIAtlasLoader

// On the root of a screen.
class AutoReleaseAtlas : public Component {
  COMPONENT(AutoReleaseAtlas, Component)
  void FindAllAtlasTextures(const Callback<>& done);  // at once when there is nothing to load

 private:
  void OnDestroy() override;
  void OnArrived(const std::string& name, const AtlasPtr& atlas);
  void Finish();

  std::map<std::string, std::vector<Ref<UISprite>>> m_sprite_set;  // by the atlas
  int m_Count = 0;                                                 // still to come
  Callback<> m_callback;
};

// One sprite that only needs its atlas while it is on.
class DynamicLoadAtlas : public Component {
  COMPONENT(DynamicLoadAtlas, Component)
  FIELD(Ref<UISprite>, sprite);
  FIELD(std::string, atlasName);

 private:
  void OnEnable() override;
  void OnDisable() override;
};
