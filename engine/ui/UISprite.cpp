/*
 * Keeps the name of a picture and finds its atlas when it is first asked for. An atlas given by
 * SetAtlas, even none, ends that search for good; setters mark the widget only on a real change.
 */
#include "engine/ui/UISprite.h"

#include "engine/assets/Assets.h"

namespace engine {

REGISTER(UISprite)

void UISprite::SetSprite(std::string_view name) {
  if (m_spriteName == name) return;
  m_spriteName = name;
  // The new sprite may be in another atlas, so the next atlas() call searches again.
  if (!own_atlas_) atlas_ = nullptr;
  MarkChanged();
}

void UISprite::SetFillAmount(float amount) {
  if (m_fillAmount == amount) return;
  m_fillAmount = amount;
  MarkChanged();
}

void UISprite::SetGrey(bool grey) {
  if (m_grey == grey) return;
  m_grey = grey;
  MarkChanged();
}

void UISprite::SetAtlas(AtlasPtr atlas) {
  // Must come before atlas_ is replaced, because atlasName() may read the old one.
  m_atlasName = atlas ? atlas->name : atlasName();
  own_atlas_ = true;
  atlas_ = std::move(atlas);
  MarkChanged();
}

const AtlasPtr& UISprite::atlas() const {
  if (!atlas_ && !own_atlas_) {
    atlas_ = m_atlasName.empty() ? Assets::AtlasOf(m_spriteName) : Assets::AtlasNamed(m_atlasName);
  }
  return atlas_;
}

const std::string& UISprite::atlasName() const { return m_atlasName.empty() && atlas() ? atlas()->name : m_atlasName; }

const Sprite* UISprite::sprite() const { return atlas() ? atlas()->Find(m_spriteName) : nullptr; }

void UISprite::MakePixelPerfect() {
  if (const Sprite* found = sprite()) SetSize(found->size.x, found->size.y);
}

}  // namespace engine
