/*
 * Puts pictures on texture widgets by name and greys them. A load ends in a callback that sets the
 * widget up, and the names for a scene's list are taken from its asset paths.
 */
#include "game/ui/ObjSetTexture.h"

#include <filesystem>

#include "game/app/UITools.h"

REGISTER(ObjSetTexture)
REGISTER(UITextureBinder)
REGISTER(RefUITexture_GraySwitch)

bool ObjSetTexture::FindUITexture() {
  if (!m_uiTexture) m_uiTexture = UITools::GetComponentInChild<UITexture>(&object(), "Texture - CharIcon");
  return static_cast<bool>(m_uiTexture);
}

void ObjSetTexture::LoadTexture(const std::string& name) {
  if (FindUITexture()) m_uiTexture->Load(name, {this, &ObjSetTexture::LoadDoneTexture});
}

void ObjSetTexture::LoadDoneTexture(Ref<UITexture> widget) {
  widget->SetPivot(Pivot::TopLeft);
  if (const auto frame = object().FindChild("Sprite - CircleFrame")) frame->SetActive(true);
}

void ObjSetTexture::ClearTexture() {
  if (FindUITexture()) m_uiTexture->SetTexture(nullptr);
}

void UITextureBinder::Start() {
  for (const auto& one : m_TexList) {
    // Only the bare file name is asked for: "ui/icons/hero.png" gives "hero". An empty path gives
    // an empty name and is skipped.
    const auto name = std::filesystem::path(one.m_texture_asset_path).stem().string();
    if (one.m_texture_com && !name.empty()) one.m_texture_com->Load(name);
  }
}

void RefUITexture_GraySwitch::SetGray(bool gray) {
  // Kept even if there is no widget yet, as OnEnable applies it again.
  m_bIsGray = gray;
  if (!refUITexture) refUITexture = object().GetComponent<UITexture>();
  if (refUITexture) refUITexture->SetGrey(gray);
}
