/*
 * Shows one picture, which comes by name, directly or from a camera's target. Load and SetTexture
 * both raise asked_, and an answer counts only while its own number is the latest: after Load A
 * (1) and Load B (2), A's answer finds 2 and is dropped.
 */
#include "engine/ui/UITexture.h"

#include "engine/assets/Assets.h"
#include "engine/ui/UIRoot.h"
#include "engine/world/Camera.h"

namespace engine {

REGISTER(UITexture)

void UITexture::Awake() {
  // A picture set before Awake stays; the name is not loaded over it.
  if (!m_textureName.empty() && !settled_) Load(m_textureName);
}

void UITexture::Load(const std::string& name, Callback<Ref<UITexture>> done) {
  m_textureName = name;
  settled_ = false;
  Assets::LoadTexture(name, [self = Ref<UITexture>(this), asked = ++asked_, done](TexturePtr texture) {
    // Checked before SetTexture, which raises asked_ itself. The widget may also be gone by now.
    if (!self || self->asked_ != asked) return;  // something else has been asked for, or shown, since
    self->SetAlphaTexture(nullptr);              // it belonged to the picture before
    self->SetTexture(std::move(texture));
    done(self);
  });
}

void UITexture::SetTexture(TexturePtr texture) {
  ++asked_;
  settled_ = true;
  texture_ = std::move(texture);
  MarkChanged();
}
void UITexture::SetAlphaTexture(TexturePtr texture) {
  alpha_texture_ = std::move(texture);
  MarkChanged();
}
void UITexture::SetCamera(Ref<Camera> camera) {
  camera_ = camera;
  if (camera && !camera->target) {  // as many pixels as the widget has
    // On a screen 1440 pixels high this is 2, so a widget 200 units wide gets a target of 400. A
    // camera that has a target keeps it.
    const float pixels = UIRoot::pixels().y / UIRoot::kHeight;
    camera->target = std::make_shared<Texture>();
    camera->target->name = camera->object().name;
    camera->target->width = std::max(1, static_cast<int>(width() * pixels));
    camera->target->height = std::max(1, static_cast<int>(height() * pixels));
  }
  // Also outdates any load still on its way, so it cannot replace the camera's picture.
  SetTexture(camera ? camera->target : nullptr);
}
void UITexture::SetCrop(const Vec4& crop) {
  if (m_crop == crop) return;
  m_crop = crop;
  MarkChanged();
}
void UITexture::SetPart(const Vec4& part) {
  if (m_part == part) return;
  m_part = part;
  MarkChanged();
}
void UITexture::SetLerp(float lerp) {
  if (m_lerp == lerp) return;
  m_lerp = lerp;
  MarkChanged();
}
void UITexture::SetShader(const std::string& shader) {
  if (m_shader == shader) return;
  m_shader = shader;
  MarkChanged();
}
void UITexture::SetGrey(bool grey) { SetShader(grey ? "Unlit/Transparent GrayScale" : ""); }

void UITexture::MakePixelPerfect() {
  if (texture_) SetSize(static_cast<float>(texture_->width), static_cast<float>(texture_->height));
}

}  // namespace engine
