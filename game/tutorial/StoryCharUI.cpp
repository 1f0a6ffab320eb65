/*
 * Puts a speaker's picture on the screen and can dim or move it. Show undoes both, so each new
 * speaker starts bright and at 0, 0.
 */
#include "game/tutorial/StoryCharUI.h"

REGISTER(StoryCharUI)

void StoryCharUI::Show(const std::string& picture, bool mirrored) {
  object().SetActive(true);
  ShowMask(false);
  SetPosition(0, 0);
  const auto texture = m_pic->FindChild("Texture")->GetComponent<UITexture>();
  texture->m_flip = mirrored;
  texture->SetTexture(nullptr);  // whoever stood there must not speak for this one
  texture->Load(picture, {this, &StoryCharUI::OnLoaded});
}

void StoryCharUI::OnLoaded(Ref<UITexture> picture) {
  // "Unknown" stands in when loading has brought no texture.
  m_pic->FindChild("Unknown")->SetActive(!picture || !picture->texture());
}

void StoryCharUI::ShowMask(bool dimmed) {
  const float light = dimmed ? 0.3f : 1;
  // Both are dimmed, since either may be the one on view.
  for (const char* part : {"Texture", "Unknown"}) {
    m_pic->FindChild(part)->GetComponent<UIWidget>()->SetColour({light, light, light, 1});
  }
}

void StoryCharUI::SetPosition(float x, float y) { m_pic->SetLocalPosition({x, y, m_pic->localPosition().z}); }
