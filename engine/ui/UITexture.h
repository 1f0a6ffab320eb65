// A single large picture, with its alpha in a second one if wished, or what a camera sees.
#pragma once

#include "engine/assets/Texture.h"
#include "engine/ui/UIWidget.h"

namespace engine {

class Camera;

class UITexture : public UIWidget {
  COMPONENT(UITexture, UIWidget)
  enum class Fit { Stretch, Cover };  // Cover fills the size and cuts the rest
  FIELD(std::string, m_textureName);  // shown from the start
  FIELD(Fit, m_fit) = Fit::Stretch;
  FIELD(Vec4, m_crop) = {0, 0, 1, 1};  // only this part of the widget is drawn: left, top, right, bottom
  FIELD(Vec4, m_part) = {0, 0, 1, 1};  // this part of the picture fills the whole widget
  FIELD(std::string, m_mask);          // takes its outline from this sprite
  FIELD(float, m_blur) = 0;            // in UI units
  FIELD(bool, m_flip) = false;
  FIELD(std::string, m_shader);  // "Unlit/Transparent Colored" by default; "… GrayScale" and others by name
  FIELD(float, m_lerp) = 1;      // how much of a grey shader is to be seen

  // Asks for a picture by name and shows it when it is there. Only the name asked for last counts: late answers are
  // dropped. The caller hears of its own picture once, later, with none when there is none of that name.
  void Load(const std::string& name, Callback<Ref<UITexture>> done = nullptr);
  const std::string& wanted() const { return m_textureName; }
  bool IsLoading() const { return !settled_ && !m_textureName.empty(); }
  const TexturePtr& texture() const { return texture_; }
  void SetTexture(TexturePtr texture);  // none empties it
  void SetAlphaTexture(TexturePtr texture);
  const TexturePtr& alphaTexture() const { return alpha_texture_; }
  void SetCamera(Ref<Camera> camera);  // shows what it sees
  const Ref<Camera>& camera() const { return camera_; }
  void SetCrop(const Vec4& crop);
  void SetPart(const Vec4& part);
  void SetShader(const std::string& shader);
  void SetGrey(bool grey);
  void SetLerp(float lerp);
  void MakePixelPerfect() override;

 private:
  void Awake() override;
  FIELD(TexturePtr, texture_);
  FIELD(TexturePtr, alpha_texture_);
  FIELD(bool, settled_) = false;  // it shows what it was told to last; else the picture of its name is on the way
  Ref<Camera> camera_;
  int asked_ = 0;
};

}  // namespace engine
