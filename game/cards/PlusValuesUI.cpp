/*
 * Turns changes of values into floating labels. Lists of changes go into a queue, from which
 * ShowNext takes one, then calls itself again after delaySec; a single amount skips the queue and
 * starts at once. Labels are reused: TakeLabel prefers an idle one, and Listener_TweenPosFinish
 * gives it back when its flight ends. Reset empties the queue and takes all labels back.
 */
#include "game/cards/PlusValuesUI.h"

#include "engine/ui/UITweener.h"
#include "game/app/MenuSoundManager.h"
#include "game/app/Number.h"
#include "game/app/StringUtility.h"
#include "game/app/Theme.h"
#include "game/cards/EquipDesLabel.h"
#include "game/data/LanguageStringTable.h"
#include "game/data/StringTable.h"

REGISTER(PlusValuesUI)

// They float over paper as well as over the dark.
using Theme::kBad, Theme::kGood, Theme::kPaper;

void PlusValuesUI::Show(const std::vector<int>& types, const std::vector<int>& values) {
  // The shorter list sets the number of pairs; what the longer one has beyond that is ignored.
  for (std::size_t i = 0; i < std::min(types.size(), values.size()); ++i) waiting_.emplace_back(types[i], values[i]);
  // While rising_ is set, a call of ShowNext is already due and will reach the new entries in
  // their turn.
  if (!rising_) ShowNext();
}

void PlusValuesUI::ShowNext() {
  // Cleared first: if nothing is left to show, it stays false and the next Show starts without
  // waiting.
  rising_ = false;
  while (!waiting_.empty()) {
    const auto [type, value] = waiting_.front();
    waiting_.pop_front();
    // Skipped inside the loop, so it costs no delay before the next value.
    if (type == ITEM_EFFECT::AURA_ASSET) continue;
    ShowChange(type, value);
    rising_ = true;
    CallLater(delaySec, &PlusValuesUI::ShowNext);
    return;
  }
}

void PlusValuesUI::ShowChange(int type, int value) {
  const bool percent = EquipDesLabel::CheckPercentage(type);
  // Percentages are kept in hundredths: -250 becomes 2.5 here. The sign is dropped because the
  // format strings bring their own.
  const auto amount = Number(std::abs(static_cast<float>(value)) / (percent ? 100 : 1));
  const auto key = Lookup(EquipDesLabel::m_DesDict, type);
  const auto name = type == ITEM_EFFECT::FIGHT_POINT ? LanguageStringTable::GetText("CHARACTER_04_FIGHTPOINT")
                    : key.empty()                    ? "UNDEFINE"
                                                     : StringTable::GetStringByKey(key);
  auto text = StringUtility::StringFormat((value > 0 ? m_plusStrFormat : m_minusStrFormat) + (percent ? "%" : ""), name,
                                          amount);
  const auto label = TakeLabel();
  if (const auto mark = m_Gow ? label->object().FindChild("Sprite - Gow") : nullptr) {
    // Set both ways, since a reused label may still carry the mark from its last use.
    mark->SetActive(type == ITEM_EFFECT::GOW);
    if (type == ITEM_EFFECT::GOW) text = "+" + amount + " ";
  }
  value > 0 ? Start(label, text, kGood, kPaper, true) : Start(label, text, kBad, kPaper, true);
}

void PlusValuesUI::Show(int amount, bool increases, bool sound) {
  const Colour& colour = increases ? kGood : kBad;
  Start(TakeLabel(), (increases ? "+" : "-") + Number(amount), colour, colour, sound);
}

Ref<UILabel> PlusValuesUI::TakeLabel() {
  Ref<UILabel> label;
  if (m_idle_labels.empty()) {
    label = m_cache_labels.emplace_back(Copy(cloneLabel, &object()));
    // The copy's tween is pointed at this object, whose Listener_TweenPosFinish makes the label
    // idle again.
    if (const auto tween = label->object().GetComponent<TweenPosition>()) tween->m_target = &object();
  } else {
    label = m_idle_labels.front();
    m_idle_labels.erase(m_idle_labels.begin());
  }
  // A reused label still stands where its last flight ended.
  label->object().SetLocalPosition(Vec3(0));
  label->object().SetLocalScale(Vec3(1));
  return label;
}

void PlusValuesUI::Start(const Ref<UILabel>& label, const std::string& text, const Colour& colour,
                         const Colour& outline, bool sound) {
  label->SetText(text);
  label->SetColour(colour);
  label->SetOutline(outline);
  label->object().SetActive(true);
  for (const auto& tween : label->object().GetComponentsInChildren<UITweener>()) {
    // Tweens of a reused label are at their end and must be rewound before they can play again.
    tween->ResetToBeginning();
    tween->PlayForward();
  }
  if (sound) MenuSoundManager::PlaySound("UI_LEVEL_UP");
}

void PlusValuesUI::Listener_TweenPosFinish(Ref<SceneObject> label) {
  label->SetActive(false);
  const auto idle = label->GetComponent<UILabel>();
  // Reset may already have put this label among the idle ones. Entered twice, it would be handed
  // out for two texts at once.
  if (std::find(m_idle_labels.begin(), m_idle_labels.end(), idle) == m_idle_labels.end()) m_idle_labels.push_back(idle);
}

void PlusValuesUI::Reset() {
  waiting_.clear();
  rising_ = false;
  // A call left over from before would break into the delay of whatever is shown next.
  CancelCalls(&PlusValuesUI::ShowNext);
  m_idle_labels = m_cache_labels;
  for (const auto& label : m_cache_labels) {
    if (label) label->object().SetActive(false);
  }
}
