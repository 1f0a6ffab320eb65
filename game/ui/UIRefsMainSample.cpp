/*
 * Samples enter a shared map by their tag. Followers look for theirs on each update until they
 * find it, then keep it and copy its alpha or rotation.
 */
#include "game/ui/UIRefsMainSample.h"

REGISTER(UIRefsMainSample)
REGISTER(UIRefsMainSample_Alpha)
REGISTER(UIRefsAlpha)
REGISTER(UIRefsRotate)

void UIRefsMainSample::Awake() { dictMainSamples.emplace(mainTag, this); }
void UIRefsMainSample::OnDestroy() {
  // Compares the sample and not the tag, so a second one with the same tag doesn't remove the
  // first.
  std::erase_if(dictMainSamples, [this](const auto& entry) { return !entry.second || entry.second == this; });
}

void UIRefsMainSample_Alpha::Update() {
  const float way = static_cast<float>(std::fmod(Time::now * speed, 2));
  // Rises for one unit and falls for the next: a way of 1.5 gives 0.5, and so an alpha of 0.502.
  m_fAlphe = glm::mix(0.004f, 1.0f, way < 1 ? way : 2 - way);
}

void UIRefsAlpha::Update() {
  if (!refsSampleAlphs) refsSampleAlphs = UIRefsMainSample::Get<UIRefsMainSample_Alpha>(mainSampleTag);
  const auto widget = object().GetComponent<UIWidget>();
  if (refsSampleAlphs && widget) widget->SetAlpha(refsSampleAlphs->alpha());
}

void UIRefsRotate::Update() {
  if (!sample_) sample_ = UIRefsMainSample::Get<UIWidget>(mainSampleTag);
  if (sample_) object().SetLocalRotation(sample_->object().localRotation());
}
