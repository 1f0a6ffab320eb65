/*
 * Keeps a fighter's floating display in step with him: each frame it follows his screen point,
 * then settles whether the health bar shows and how long his speech bubble stays. SetupTarget has
 * to come first, since it finds the fight component and the bar that the other methods read.
 * UpdateTargetDemageUI, called by derived classes, takes a queued blow, lets a number fly,
 * refreshes the bar and restarts the timer of an auto-hiding bar. All instances share s_speaker,
 * so that a new bubble can close an older one beneath it.
 */
#include "game/battle/hud/Player3DUI_Interface.h"

#include "engine/ui/UIRoot.h"
#include "game/battle/CharData.h"
#include "game/battle/FightComponent.h"
#include "game/battle/FightComponentCenter.h"
#include "game/battle/hud/Target_HP.h"

REGISTER(Player3DUI_Interface)

namespace {
constexpr float kBubbleTime = 2.2f;  // in seconds
constexpr float kHpBarTime = 3.5f;
constexpr std::array kBeside{0.0f, 56.0f, -56.0f, 112.0f, -112.0f};  // where the numbers of quick blows rise
constexpr float kRoom = 180;  // above the middle of the screen: who begins higher flies behind the bars
}  // namespace

void Player3DUI_Interface::SetupTarget(const Ref<SceneObject>& fighter) {
  SetupFocusTarget(fighter);
  m_fcom = FightComponentCenter::GetComponent(fighter);
  m_hp_ui = object().GetComponentInChildren<Target_HP>();
  Check_HP();
  UpdateScreenPoint();  // its first frame step comes after the next picture
  UpdateHpDisplay();
}

void Player3DUI_Interface::ReleaseFocusTarget() {
  TransformScreenPointCapture::ReleaseFocusTarget();
  // From here on UpdateHpDisplay leaves a bar without auto-hide as it stands, while an auto-hiding
  // one still runs out its time.
  m_fcom = nullptr;
}

void Player3DUI_Interface::OnCharacterDead() {
  // Without this flag UpdateHpDisplay could bring the bar back on the next frame.
  m_focus_target_dead = true;
  HideUI_HP();
  if (m_sprite_element_type) m_sprite_element_type->object().SetActive(false);
}

void Player3DUI_Interface::SetupElementSprite(int element) {
  // Element 3 asks for icon_hpball_03.
  m_sprite_element_type->SetSprite("icon_hpball_0" + std::to_string(element));
}

void Player3DUI_Interface::Update() {
  UpdateScreenPoint();
  UpdateHpDisplay();
  UpdateBubbleMessageDisplay();
}

void Player3DUI_Interface::LateUpdate() {
  // While the bar is hidden the buffs stay marked as dirty, and ShowUI_HP catches up when it
  // appears again.
  if (!m_hp_ui || m_hp_ui->object().activeSelf()) CheckBuffIcons();
}

// ---- Health

void Player3DUI_Interface::UpdateHpDisplay() {
  if (!m_bAutoHideFlag && !m_fcom) return;
  // The timer starts at the largest float, so an auto-hiding bar stays away until a blow sets it
  // to 0, and then shows for 3.5 seconds. Without auto-hide the fight component's own flag
  // decides.
  const bool shown = m_bAutoHideFlag ? m_display_timer <= kHpBarTime : m_fcom->m_bShowHpBar;
  if (m_bAutoHideFlag && shown) m_display_timer += Time::delta;
  if (shown && !m_focus_target_dead) {
    ShowUI_HP();
  } else {
    HideUI_HP();
  }
}

void Player3DUI_Interface::ShowUI_HP() {
  if (!m_hp_ui) return;
  const bool was_shown = m_hp_ui->object().activeSelf();
  m_hp_ui->object().SetActive(true);
  Check_HP();
  // Health is refreshed on every call, but the buff row only when the bar has just appeared;
  // LateUpdate keeps it current after that.
  if (was_shown) return;
  m_buff_node->SetActive(true);
  CheckBuffIcons();
}

void Player3DUI_Interface::HideUI_HP() {
  if (!m_hp_ui || !m_hp_ui->object().activeSelf()) return;
  m_hp_ui->object().SetActive(false);
  m_buff_node->SetActive(false);
}

void Player3DUI_Interface::Check_HP() {
  if (m_hp_ui) m_hp_ui->CheckHp(m_fcom);
}

void Player3DUI_Interface::CheckBuffIcons() {
  const auto record = m_fcom ? m_fcom->GetCharData() : nullptr;
  if (!record || !record->CheckBuffDirty()) return;
  const auto& icons = record->GetBuffIconsId();
  for (std::size_t i = 0; i < m_buff_icons.size(); ++i) {
    // With two buffs and five sprites the first two show and the other three are hidden. Buffs
    // beyond the last sprite are not shown.
    m_buff_icons[i]->object().SetActive(i < icons.size());
    if (i < icons.size()) m_buff_icons[i]->SetSprite(icons[i]);
  }
  record->ResetBuffDirty();
}

// ---- What he says

void Player3DUI_Interface::ShowBubbleMessage(const std::string& text) {
  if (!m_label_node || text.empty()) return;
  const auto label = m_label_node->GetComponentInChildren<UILabel>();
  if (!label) return;
  label->SetText(text);
  m_label_showing_timer = 0;
  m_label_node->SetActive(true);
  if (const auto all = object().parent()) object().SetSiblingIndex(all->childCount() - 1);  // over those beside him
  // Kept once, before KeepBubbleInSight first moves the node; read again later, it would be a
  // place that has already been shifted.
  if (!m_bubble_place) m_bubble_place = m_label_node->localPosition();
  KeepBubbleInSight();
  s_speaker = this;
}

bool Player3DUI_Interface::IsInterrupted() const {
  // Only an older speaker gives way: the latest one never counts as interrupted, and a closed
  // bubble disturbs nobody.
  if (!s_speaker || s_speaker.get() == this || !s_speaker->m_label_node->activeSelf()) return false;
  const Vec3 apart = glm::abs(s_speaker->m_label_node->position() - m_label_node->position()) / UIRoot::kScale;
  // 190 is twice kHalfWidth in KeepBubbleInSight, so two bubbles just side by side may both stay.
  return apart.x < 190 && apart.y < 84;
}

// Below the bars at the top, where it stands beside the head, and beside the team's.
void Player3DUI_Interface::KeepBubbleInSight() {
  constexpr float kHighest = 205, kHalfWidth = 95, kBesideHead = -140, kTeamWidth = 240, kTeamFoot = 100;
  const Vec3 head = object().localPosition();
  Vec3 place = head + *m_bubble_place;
  if (place.y > kHighest) place = {head.x + kBesideHead, kHighest, place.z};
  const float edge = UIRoot::width() / 2 - kHalfWidth;
  // On a screen 1280 wide the edge is 545. A bubble higher than 100 may then go left only to -305,
  // which leaves the team's column free, while a lower one may go to -545.
  place.x = std::clamp(place.x, place.y > kTeamFoot ? kTeamWidth - edge : -edge, edge);
  // The node hangs under the head, so the head's place is taken off again. This has to be repeated
  // each frame, as the head moves.
  m_label_node->SetLocalPosition(place - head);
}

void Player3DUI_Interface::HideBubble() {
  // A timer at its end makes UpdateBubbleMessageDisplay return at once until the next message sets
  // it to 0.
  m_label_showing_timer = kBubbleTime;
  if (m_label_node) m_label_node->SetActive(false);
}

void Player3DUI_Interface::UpdateBubbleMessageDisplay() {
  if (m_label_showing_timer >= kBubbleTime) return;
  m_label_showing_timer += Time::delta;
  if (m_label_showing_timer >= kBubbleTime || IsInterrupted()) return HideBubble();
  KeepBubbleInSight();
}

// ---- Blows

void Player3DUI_Interface::UpdateTargetDemageUI(FlyingNumberPool& pool) {
  int damage = 0, element = 0;
  bool critical = false;
  // One call takes at most one blow, so blows that land together rise one after another.
  if (!m_fcom || !m_fcom->GetCharData() || !m_fcom->GetCharData()->DequeueDamage(damage, element, critical)) return;
  if (m_ShowDemage) {
    const auto number = pool.GenerateDamageUI(&object(), m_damage_template);
    number->Reset();
    // A head at height 230 starts its number 50 lower, at 180; a head at 100 leaves it where it
    // is.
    const float down = std::min(kRoom - object().localPosition().y, 0.0f);
    // The sixth number begins at the first place again.
    number->StartAt({kBeside[m_shown_numbers++ % kBeside.size()], down});
    number->SetupNumber(damage, element, critical);
    number->Start_Initial();
    number->SetupTimerMax(1);
    number->ShowDamageLabel();
  }
  Check_HP();
  // This is what makes an auto-hiding bar appear, or stay longer if it is already shown.
  m_display_timer = 0;
  if (m_evt) Broadcast();
}

void Player3DUI_Interface::GenerateSpellBreakUI(FlyingNumberPool& pool) {
  const auto notice = pool.GenerateDamageUI(&object(), m_damage_template);
  notice->Reset();
  notice->Start_Initial();
  notice->SetupTimerMax(2);
  notice->ShowSpellBreak();
}

void Player3DUI_Interface::SetupBroadcast(EventName event) {
  // Needs SetupTarget before it: without the fighter's record the event is not kept, and his blows
  // tell nobody.
  if (m_fcom && m_fcom->GetCharData()) m_evt = event;
}

void Player3DUI_Interface::Broadcast() {
  // Once either end flag is set the event is forgotten, so later blows stay silent until
  // SetupBroadcast is called again.
  if (m_fcom->m_bIsEscortRobEnd || m_fcom->m_bIsForceEnd) {
    m_evt.reset();
    return;
  }
  const CharData& record = *m_fcom->GetCharData();
  const std::vector values{record.m_element, static_cast<int>(record.HP()), static_cast<int>(record.HpMaxFinal()),
                           record.m_rank};
  dispatchEvent(*m_evt, {.strData = record.m_name,
                         .gameObj = &m_fcom->object(),
                         .iDataArray = values,
                         .strDataArray = std::vector{record.m_char_icon, record.m_name}});
}
