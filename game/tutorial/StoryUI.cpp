/*
 * Update drives everything here. OnStoryPlay stores the story, Show resets the screen and pauses
 * the fight, and Update fades the panel in before it starts the first line. From then on the time
 * since the line began decides how many letters Type shows and where Move puts the speaker.
 * OnClick, also called by ClickByItself, completes a line or leaves it; PlayLine answers false
 * when no line is left, and Hide follows. A null m_StoryData means that no story is running.
 */
#include "game/tutorial/StoryUI.h"

#include "engine/core/Random.h"
#include "engine/core/Time.h"
#include "engine/ui/Markup.h"
#include "game/app/GameEventDef_app.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/SoundManager.h"
#include "game/app/StringUtility.h"
#include "game/data/GameDataSystem_heroes.h"
#include "game/data/LanguageStringTable.h"
#include "game/tutorial/GameEventDef_tutorial.h"
#include "game/tutorial/StoryManager.h"

REGISTER(StoryUI)

void StoryUI::Awake() { Listen(this, Event::STORY_PLAY, &StoryUI::OnStoryPlay); }
void StoryUI::Start() {
  // Awake listens before this runs, so a story may already have begun, and then the screen has to
  // stay.
  if (!m_StoryData) object().SetActive(false);
}

void StoryUI::OnStoryPlay(GameEvent& evt) {
  const auto story = StoryManager::GetStoryData(evt.strData);
  if (!story) return LogError("there is no story \"" + evt.strData + '"');
  if (m_StoryData) dispatchEvent(Event::STORY_END, {.strData = m_StoryData->storyId});  // somebody waits for it
  m_StoryData = story;
  // An index outside the story is refused by PlayLine after the fade; Hide then follows, so
  // STORY_END still comes.
  m_iCurIndex = evt.iData;
  m_bAuto = evt.bData;
  Show();
}

void StoryUI::Show() {
  object().SetActive(true);
  m_Page->m_deaf = 1.2f;  // to the last taps of the fight
  m_fAlpha = 0;
  m_bStart = false;
  m_StoryPanel->SetAlpha(0);
  m_ContentLabel->SetText("");
  m_TitleLabel->SetText("");
  for (const auto& speaker : {m_CharL, m_CharR, m_CharC}) speaker->ClearTexture();
  EndFrameRock();
  dispatchEvent(Event::STORY_SHOWING);
  // A second pause would let the fight go on: another story or a lesson may have paused it already.
  if (!GameGlobalVariables::m_bGamePause) {
    // Lets Hide resume only a pause made here. When a story replaces another under that pause, the
    // flag stays set and the fight resumes after the last one.
    m_paused = true;
    dispatchEvent(Event::FIGHT_PAUSE);
  }
  dispatchEvent(Event::CHAT_ROOM_MAIN_SYSTEM_HIDE);
}

void StoryUI::Hide() {
  for (const auto& speaker : {m_CharL, m_CharR, m_CharC}) speaker->ClearTexture();
  object().SetActive(false);
  // The order matters to a listener that starts the next story at once: the old one is forgotten
  // and the object inactive before any event goes out, and a FIGHT_RESUME after STORY_END would
  // let the fight go on beneath the new story.
  const std::string told = std::exchange(m_StoryData, nullptr)->storyId;
  if (std::exchange(m_paused, false)) dispatchEvent(Event::FIGHT_RESUME);
  dispatchEvent(Event::STORY_END, {.strData = told});
  dispatchEvent(Event::CHAT_ROOM_MAIN_BTN_SHOW);
}

void StoryUI::Update() {
  if (!m_StoryData) return;
  if (!m_bStart) {
    m_fAlpha = std::min(m_fAlpha + static_cast<float>(Time::real_delta) / m_fAlphaTime, 1.0f);
    m_StoryPanel->SetAlpha(m_fAlpha);
    if (m_fAlpha < 1) return;
    m_bStart = true;
    if (!PlayLine(m_iCurIndex)) Hide();
    return;
  }
  const float time = static_cast<float>(Time::real_now - m_fBeginContentTime);
  constexpr float kFirstLook = 3;
  if (time > kFirstLook) m_Page->m_deaf = std::min(m_Page->m_deaf, 0.4f);
  if (!m_bContentEnd) Type(time);
  if (!m_bEffectEnd) Move(time);
  if (m_fBeginFrameRockTime > 0) Rock();
  // Comes last, since it may hide the story or change the line that the steps above work on.
  if (m_bAuto) ClickByItself();
}

// ---- A line

const Ref<StoryCharUI>& StoryUI::GetCharUI(StoryLayout layout) const {
  return layout == StoryLayout::CENTER ? m_CharC : layout == StoryLayout::RIGHT ? m_CharR : m_CharL;
}

bool StoryUI::PlayLine(int index) {
  if (index < 0 || index >= static_cast<int>(m_StoryData->storyLines.size())) return false;
  m_iCurIndex = index;
  const StoryLine& line = Line();
  const bool speaks = line.storyType == StoryType::DIALOG;
  if (speaks) {
    GetCharUI(line.layout)->Show(line.cid + "_bk", line.face != StoryFace::ORIGINAL);
  } else {
    for (const auto& speaker : {m_CharL, m_CharR, m_CharC}) speaker->ClearTexture();
  }
  m_DownFrame->FindChild("Sprite - Name")->SetActive(speaks);
  m_TitleLabel->SetText(speaks ? GameDataSystem::GetCharacterDef_Name(line.cid) : "");
  m_ContentLabel->SetText("");
  m_strCurContent = StoryStringTable::GetText(line.content);
  // Has to come before the offsets are taken, because two bytes become one.
  StringUtility::Replace(m_strCurContent, "\\n", "\n");
  m_TrueWordIdxList.clear();
  // Notes the byte where each letter starts, past any markup before it. UTF-8 continuation bytes
  // are 10xxxxxx, so "né!" gives 0, 1 and 3.
  for (std::size_t at = 0; at < m_strCurContent.size();) {
    while (Markup::Skip(m_strCurContent, at)) continue;
    m_TrueWordIdxList.push_back(at);
    do ++at;  // over the rest of a letter
    while (at < m_strCurContent.size() && (m_strCurContent[at] & 0xC0) == 0x80);
  }
  if (!line.soundId.empty()) SoundManager::PlaySound(line.soundId, 9);
  m_fBeginContentTime = Time::real_now;
  m_bContentEnd = m_bEffectEnd = false;
  m_complete_since = 0;
  return true;
}

void StoryUI::Type(float time) {
  // The entry at this number is the start of the first letter still hidden, so it serves as the
  // length to show. With "abc" at 0.05 s, 1.67 is rounded up to 2 and "ab" appears.
  const auto letters = static_cast<std::size_t>(std::ceil(time / m_fPerWordTime));
  m_bContentEnd = letters >= m_TrueWordIdxList.size();
  m_ContentLabel->SetText(m_bContentEnd ? m_strCurContent : m_strCurContent.substr(0, m_TrueWordIdxList[letters]));
}

// Up to 1 and back to 0, again and again.
static float PingPong(float time, float way) { return 1 - std::abs(std::fmod(time, 2 * way) / way - 1); }

void StoryUI::Move(float time) {
  const StoryLine& line = Line();
  const auto& speaker = GetCharUI(line.layout);
  const auto go = [&](float duration, auto place) {
    m_bEffectEnd = time >= duration;
    // Clamping the time lets the last frame land exactly on the final place, however late it
    // comes.
    const Vec2 at = place(std::min(time, duration));
    speaker->SetPosition(at.x, at.y);
  };
  const auto push = [&](float way) {
    go(m_fPushTime, [&](float t) { return Vec2(way * PingPong(t, m_fPushTime / 2), 0); });
  };
  const auto run = [&](int direction) {
    const int side = line.layout == StoryLayout::LEFT ? -1 : line.layout == StoryLayout::RIGHT ? 1 : 0;
    // The way depends on where the speaker stands: from the left, a run to the right takes 440 * 3
    // = 1320 units in 0.66 s, one to the left 440 in 0.22 s. From the centre both take 880.
    const float way = m_fRunX * direction * (2 - direction * side);
    const float duration = std::abs(way) * m_fPerRunTime;
    go(duration, [&](float t) { return Vec2(way * t / duration, 0); });
  };
  if (line.storyType != StoryType::DIALOG) {
    m_bEffectEnd = true;
    return;
  }
  switch (line.effect) {
    case StoryEffect::SHAKE:
      return go(m_fPerShakeTime * m_iShakeCount, [&](float t) {
        const float part = std::fmod(t, m_fPerShakeTime);
        const float way = m_fShakeX * PingPong(part, m_fPerShakeTime / 4);
        return Vec2(part < m_fPerShakeTime / 2 ? -way : way, 0);
      });
    case StoryEffect::JUMP:
      return go(m_fJumpTime, [&](float t) { return Vec2(0, m_fJumpY * PingPong(t, m_fJumpTime / 2)); });
    case StoryEffect::PUSH_RIGHT:
      return push(m_fPushX);
    case StoryEffect::PUSH_LEFT:
      return push(-m_fPushX);
    case StoryEffect::RUN_RIGHT:
      return run(1);
    case StoryEffect::RUN_LEFT:
      return run(-1);
    case StoryEffect::FALL:
      go(m_fFallTime, [&](float t) { return Vec2(0, -m_fFallY * t / m_fFallTime); });
      if (!m_bEffectEnd) return;
      m_fBeginFrameRockTime = Time::real_now;
      // Four quarters to each rock and one entry to close: 13 for 3 rocks. The first and last stay
      // 0, so the frame starts and ends at its own height.
      m_FrameRockYSigns.assign(m_iFrameRockCount * 4 + 1, 0);
      for (int i = 1; i < m_iFrameRockCount * 4; ++i) m_FrameRockYSigns[i] = Random::Int(-1, 2);
      return;
    default:
      m_bEffectEnd = true;
  }
}

void StoryUI::Rock() {
  const float time = static_cast<float>(Time::real_now - m_fBeginFrameRockTime);
  if (time >= m_fFrameRockTime) return EndFrameRock();
  const float rock = m_fFrameRockTime / m_iFrameRockCount, quarter = rock / 4, part = std::fmod(time, rock);
  const float x = m_fFrameRockDiff * PingPong(part, quarter);
  // Keeps at + 1 inside the list if rounding reaches the last quarter. At 0.1 s, 2.4 quarters have
  // passed: y lies 0.4 of the way from entry 2 to entry 3.
  const auto at = std::min(static_cast<std::size_t>(time / quarter), m_FrameRockYSigns.size() - 2);
  const float y = glm::mix(static_cast<float>(m_FrameRockYSigns[at]), static_cast<float>(m_FrameRockYSigns[at + 1]),
                           time / quarter - static_cast<float>(at));
  m_DownFrame->SetLocalPosition({part < rock / 2 ? -x : x, m_fFrameRockDiff * y, 0});
}
void StoryUI::EndFrameRock() {
  m_fBeginFrameRockTime = 0;
  m_DownFrame->SetLocalPosition(Vec3(0));
}

// ---- On to the next one

void StoryUI::ClickByItself() {
  if (!m_bContentEnd || !m_bEffectEnd || m_fBeginFrameRockTime > 0) return;
  if (m_complete_since == 0) m_complete_since = Time::real_now;
  // OnClick can still refuse while m_deaf lasts. m_complete_since keeps its value then, so the
  // next frame tries again.
  if (Time::real_now - m_complete_since >= m_fAutoClickTime) OnClick();
}

void StoryUI::OnClick() {
  if (!m_bStart || !m_StoryData) return;
  if (Time::real_now - m_fBeginContentTime < m_Page->m_deaf) return;  // wherever the fight was tapped last
  m_Page->m_deaf = 0;
  const bool rocks = m_fBeginFrameRockTime > 0;
  if (rocks) EndFrameRock();
  // A tap does one thing: it shows the whole text, stopping a rocking frame as well, or only stops
  // the rocking, or goes on. An effect still moving does not hold it back.
  if (!std::exchange(m_bContentEnd, true)) return m_ContentLabel->SetText(m_strCurContent);
  if (rocks) return;
  DoEndAction();
  if (!PlayLine(m_iCurIndex + 1)) Hide();
}

void StoryUI::OnSkip() {
  if (!m_StoryData) return;
  // Update does nothing without a story, so the frame would otherwise stay where the rocking left
  // it.
  EndFrameRock();
  Hide();
}

void StoryUI::DoEndAction() {
  const StoryLine& line = Line();
  if (line.storyType != StoryType::DIALOG) return;
  const auto& speaker = GetCharUI(line.layout);
  // Runs and falls leave the speaker away from his place, and with KEEP he is still seen during
  // the next line.
  speaker->SetPosition(0, 0);
  if (line.endAction == StoryEndAction::DISAPPEAR) speaker->ClearTexture();
  if (line.endAction == StoryEndAction::KEEP) speaker->ShowMask(true);
  if (line.endAction != StoryEndAction::EMPTY) return;
  for (const auto& each : {m_CharL, m_CharR, m_CharC}) each->ClearTexture();
}
