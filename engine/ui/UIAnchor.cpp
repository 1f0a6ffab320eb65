/*
 * Shifts, scales and stretches widgets when the screen's shape changes. ApplyAll runs its round
 * once for each new UIRoot::resizes() and calls Apply on the enabled anchors. Apply first settles
 * the nearest anchor above, since Move reads the parent's present size. Move reckons place and
 * scale afresh from the designed values, then applies just the change against what was applied
 * last.
 */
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
  if (m_below) m_below->AddRepositionListener(Callback<>(this, &UIAnchor::Move));
  Apply();
}
void UIAnchor::OnDisable() { std::erase(anchors, this); }

void UIAnchor::ApplyAll() {
  static unsigned done = 0;
  if (std::exchange(done, UIRoot::resizes()) == UIRoot::resizes()) return;
  // Goes over a copy, since an anchor that comes or goes on the way would upset the iteration.
  for (auto* anchor : std::vector(anchors)) anchor->Apply();
}

void UIAnchor::Apply() {
  // One that was disabled during a change still has an old number here, so OnEnable catches up.
  if (m_applied == UIRoot::resizes()) return;
  if (m_applied == 0) {  // the loader has put it there
    m_appliedAt = m_at;
    m_appliedScale = m_scale;
  }
  m_applied = UIRoot::resizes();
  const auto parent = object().parent();
  if (const auto above = parent ? parent->GetComponentInParents<UIAnchor>() : nullptr) above->Apply();
  Move();
}

void UIAnchor::Move() {
  const auto parent = object().parent();
  if (!parent) return;
  const float screen = UIRoot::width();
  // 0 from 1280 up, 1 from 960 down. A width of 1120 gives 0.5, so an m_narrowScale of 0.8 makes a
  // scale of 0.9.
  const float tight = std::clamp((kWide - screen) / (kWide - kNarrow), 0.0f, 1.0f);
  const Vec2 designed = m_parentSize;
  Vec2 now = designed;
  if (parent->GetComponent<UIRoot>()) {
    now = {screen, UIRoot::height()};
  } else if (const auto widget = parent->GetComponent<UIWidget>(); widget && designed != Vec2(0)) {
    now = {widget->width(), widget->height()};
  }
  float scale = 1 + (m_narrowScale - 1) * tight;

  Vec2 at = m_at;
  Vec2 grows(0);
  // At scale 1, -600 in a parent 1280 wide is 40 from the left edge; at 960 it becomes -480 + 40 =
  // -440.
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
  if (const auto grid = m_below ? m_below->object().GetComponent<UIWidget>() : nullptr) {
    at.y -= std::max(0.0f, static_cast<float>(m_below->lines()) * m_below->m_cellHeight - grid->height());
  }
  if (m_cover) scale *= std::max(1.0f, screen / kWide);
  scale *= m_scale;

  object().SetLocalPosition(object().localPosition() + Vec3(at - m_appliedAt, 0));
  // An applied scale of 0 cannot be divided by; the object's own scale then stays.
  object().SetLocalScale(object().localScale() * (m_appliedScale != 0 ? scale / m_appliedScale : 1));
  m_appliedAt = at;
  m_appliedScale = scale;
  const auto widget = object().GetComponent<UIWidget>();
  if (!widget || (!m_narrowResizes && !(m_left && m_right) && !(m_top && m_bottom))) return;
  widget->SetSize(m_size.x + grows.x, m_size.y + grows.y);
  if (const auto panel = object().GetComponent<UIPanel>()) {
    const Rect rect = widget->rect();
    panel->SetRegion({rect.x + rect.width / 2, rect.y + rect.height / 2, rect.width, rect.height});
  }
  if (const auto layout = object().GetComponent<UILayout>()) layout->RepositionLater();
}

}  // namespace engine
