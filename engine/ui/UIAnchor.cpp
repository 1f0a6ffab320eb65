#include "engine/ui/UIAnchor.h"

#include "engine/ui/UILayout.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIRoot.h"

namespace engine {

REGISTER(UIAnchor)

namespace {
constexpr float kWide = 1280, kNarrow = 960;
auto& anchors = *new std::vector<UIAnchor*>;
}  // namespace

void UIAnchor::OnEnable() {
  anchors.push_back(this);
  Apply();
}
void UIAnchor::OnDisable() { std::erase(anchors, this); }

void UIAnchor::ApplyAll() {
  static unsigned done = 0;
  if (std::exchange(done, UIRoot::resizes()) == UIRoot::resizes()) return;
  for (auto* anchor : std::vector(anchors)) anchor->Apply();
}

void UIAnchor::Apply() {
  if (applied_ == 0) {  // the loader has put it there
    last_at_ = m_at;
    last_scale_ = m_scale;
  }
  if (applied_ == UIRoot::resizes() && !m_below) return;
  applied_ = UIRoot::resizes();
  const auto parent = object().parent();
  if (!parent) return;
  if (const auto above = parent->GetComponentInParents<UIAnchor>()) above->Apply();

  const float screen = UIRoot::width();
  const float tight = std::clamp((kWide - screen) / (kWide - kNarrow), 0.0f, 1.0f);
  const auto parent_widget = parent->GetComponent<UIWidget>();
  const Vec2 designed = m_parentSize;
  const Vec2 now =
      parent_widget && designed != Vec2(0) ? Vec2(parent_widget->width(), parent_widget->height()) : designed;
  float scale = 1 + (m_narrowScale - 1) * tight;

  Vec2 at = m_at;
  Vec2 grows(0);
  if (m_left && m_right)
    grows.x = now.x - designed.x;
  else if (m_left)
    at.x = -now.x / 2 + (at.x + designed.x / 2) * scale;
  else if (m_right)
    at.x = now.x / 2 - (designed.x / 2 - at.x) * scale;
  if (m_top && m_bottom)
    grows.y = now.y - designed.y;
  else if (m_top)
    at.y = now.y / 2 - (designed.y / 2 - at.y) * scale;
  else if (m_bottom)
    at.y = -now.y / 2 + (at.y + designed.y / 2) * scale;
  if (m_narrowMoves) at += (m_narrowAt - at) * tight;
  if (m_narrowResizes) grows += (m_narrowSize - m_size - grows) * tight;
  if (m_below && m_below->perLine() > 0 && m_belowColumns > 0) {
    const auto cells = static_cast<int>(m_below->cells().size());
    const auto rows = [cells](int columns) { return (cells + columns - 1) / columns; };
    at.y -= static_cast<float>(std::max(0, rows(m_below->perLine()) - rows(m_belowColumns))) * m_below->m_cellHeight;
  }
  if (m_cover) scale *= std::max(1.0f, screen / kWide);
  scale *= m_scale;

  object().SetLocalPosition(object().localPosition() + Vec3(at - last_at_, 0));
  object().SetLocalScale(object().localScale() * (last_scale_ != 0 ? scale / last_scale_ : 1));
  last_at_ = at;
  last_scale_ = scale;
  const Vec2 size = m_size + grows;
  const auto widget = object().GetComponent<UIWidget>();
  if (!widget || (!m_narrowResizes && !(m_left && m_right) && !(m_top && m_bottom))) return;
  widget->SetSize(size.x, size.y);
  if (const auto panel = object().GetComponent<UIPanel>()) {
    panel->SetRegion({panel->region().x, panel->region().y, size.x, size.y});
  }
  if (const auto layout = object().GetComponent<UILayout>()) layout->RepositionLater();
}

}  // namespace engine
