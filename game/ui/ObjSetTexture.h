// Pictures for texture widgets, by their names.
#pragma once

#include "engine/ui/UITexture.h"
#include "game/game.h"

// Of a hero's cell: the widget is called "Texture - CharIcon".
class ObjSetTexture : public Component {
  COMPONENT(ObjSetTexture, Component)
  void LoadTexture(const std::string& name);
  void ClearTexture();

 private:
  bool FindUITexture();
  void LoadDoneTexture(Ref<UITexture> widget);
  Ref<UITexture> m_uiTexture;
};

// Those that a scene names by their places among the game's assets.
class UITextureBinder : public Component {
  COMPONENT(UITextureBinder, Component)
  struct TextureData {
    RECORD(TextureData)
    FIELD(std::string, m_texture_asset_path);
    FIELD(Ref<UITexture>, m_texture_com);
  };
  FIELD(std::vector<TextureData>, m_TexList);

 private:
  void Start() override;
};

class RefUITexture_GraySwitch : public Component {
  COMPONENT(RefUITexture_GraySwitch, Component)
  Ref<UITexture> refUITexture;  // the one on its object by default
  void SetGray(bool gray);

 private:
  void OnEnable() override { SetGray(m_bIsGray); }
  bool m_bIsGray = false;
};
