/*
 * Small, separate components for scenes: some write measurements to the label on their own object,
 * some move a camera by pointer or keys, and others try out sound, requests, look-ups or a camera
 * effect. Show is their shared way to a label and does nothing where there is none. TestStuff
 * differs in that it sets switches for the rest of the game and then passes on to SystemStuff.
 */
#include "game/start/DebugTools.h"

#include <chrono>

#include "engine/assets/Assets.h"
#include "engine/device/Device.h"
#include "engine/device/Input.h"
#include "engine/device/Window.h"
#include "engine/formats/Json.h"
#include "engine/formats/Text.h"
#include "engine/ui/UILabel.h"
#include "game/app/GameEventManager.h"
#include "game/app/GameGlobalFunctions.h"
#include "game/app/GameGlobalVariables.h"
#include "game/app/SoundManager.h"
#include "game/battle/ParticleEffectSystem.h"
#include "game/battle/PowerExplosionProcess.h"
#include "game/battle/StageCharSystem.h"
#include "game/net/WWWResponse.h"

REGISTER(FpsCounter)
REGISTER(ShowMemInfo)
REGISTER(ShowNode_Fps)
REGISTER(ShowNode_MemInfo)
REGISTER(GameEventDebugLogs)
REGISTER(DebugCamera)
REGISTER(DebugCameraMoving)
REGISTER(EditorCameraLookAt)
REGISTER(AutoDestroy)
REGISTER(AudioTest)
REGISTER(WaterMarkGuiText)
REGISTER(TestEngineWebRequest)
REGISTER(ForTest_NewAnimation_Exposion_Use)
REGISTER(dict_test)
REGISTER(TestStuff)

static void Show(const Component& component, const std::string& text) {
  if (const auto label = component.object().GetComponent<UILabel>()) label->SetText(text);
}

void FpsCounter::Update() {
  ++m_FrameCounter;
  m_FrameTimer += Time::delta;
  // Averages over a little more than half a second: 31 frames in 0.52 s are about 59.6 before
  // CutToInt. The timer is above 0.5 beyond this line, so the division is never by 0.
  if (m_FrameTimer <= 0.5f) return;
  Show(*this, "fps: " + std::to_string(CutToInt(static_cast<float>(m_FrameCounter) / m_FrameTimer)));
  m_FrameCounter = 0;
  m_FrameTimer = 0;
}

void ShowMemInfo::Update() {
  m_mem_update_timer += Time::delta;
  if (m_mem_update_timer <= 3) return;
  m_mem_update_timer = 0;
  // In pages of 4 KB: the size of the program, and what of it is in memory.
  const auto pages = Split(ReadFile("/proc/self/statm").value_or("0 0"), " ");
  // The second number in the file is the part in memory. 256 pages of 4 KB make 1 MB, so 51200
  // pages give 200. If the file cannot be read, "0 0" stands in for it, which keeps at(1) in range
  // and gives 0.
  const int used = ToInt(pages.at(1)) / 256;
  Show(*this, std::to_string(used) + " / " + std::to_string(Device::MemoryMb() - used));
}

// The flag is read once, so it must be set before this node awakes; a later change neither shows
// nor hides it.
void ShowNode_Fps::Awake() { object().SetActive(GameGlobalVariables::m_FPSDebug); }
void ShowNode_MemInfo::Awake() { object().SetActive(GameGlobalVariables::m_MemInfoDebug); }

void GameEventDebugLogs::Update() {
  // Built anew each frame, so a line taken out of the list vanishes from the label, too.
  std::string text;
  for (const auto& line : GameEventManager::m_debug_logs) text += line + "\n";
  Show(*this, text);
}

void DebugCamera::Start() { m_lastMousePos = Input::Pointer(); }
void DebugCamera::Update() {
  const Vec2 moved = Input::Pointer() - m_lastMousePos;
  // Up and down is tested first: a move of 12 in y and 40 in x only shifts the camera. The step is
  // 0.1, however far the pointer went.
  if (std::abs(moved.y) > 10) {
    object().SetLocalPosition(object().localPosition() + object().forward() * (moved.y > 0 ? 0.1f : -0.1f));
  } else if (std::abs(moved.x) > 5) {  // round the middle of the world
    const Quat turn = glm::angleAxis(glm::radians(moved.x > 0 ? 1.0f : -1.0f), Vec3(0, 1, 0));
    // Place and rotation get the same turn of one degree, so the camera keeps its distance from
    // the vertical axis and its view towards it.
    object().SetPosition(turn * object().position());
    object().SetRotation(turn * object().rotation());
  } else {
    return;  // small movements add up
  }
  m_lastMousePos = Input::Pointer();
}

void DebugCameraMoving::Start() { m_cam_pos_backup = object().position(); }
void DebugCameraMoving::Update() {
  // The first of the two wins.
  const auto move = [this](Key first, Key second, Vec3 step) {
    if (!Input::Held(first) && !Input::Held(second)) return false;
    object().SetPosition(object().position() + (Input::Held(first) ? step : -step));
    return true;
  };
  const Vec3 left(-0.1f, 0, 0), ahead(0, 0, 0.1f);
  // Left and right act before up and down are tested, so a slanting move is possible. Once an
  // arrow key has moved the camera, the letters are passed over, R among them; R also needs
  // m_enable_ADSW.
  const bool aside = m_enable_ArrowKey && move(Key::kLeft, Key::kRight, left);
  if (m_enable_ArrowKey && move(Key::kUp, Key::kDown, ahead)) return;
  if (aside || !m_enable_ADSW) return;
  move(Key::kA, Key::kD, left);
  move(Key::kW, Key::kS, ahead);
  if (Input::Pressed(Key::kR)) object().SetPosition(m_cam_pos_backup);
}

void EditorCameraLookAt::Update() {
  if (Active && LookDummy) object().LookAt(LookDummy->position());
}

void AudioTest::PlayAudio() {
  const auto path = Assets::Path(Assets::Kind::Sound, m_clip);
  // Once the source has a clip, nothing is read again, so a later change of m_clip is not taken
  // up.
  auto bytes = path && !m_source.GetClip() ? ReadFile(*path) : std::nullopt;
  if (bytes) m_source.SetClip(LoadSound(m_clip, std::move(*bytes)));
  m_source.Play();
}
void AudioTest::PauseAudio() { m_source.Pause(); }
void AudioTest::StopAudio() { m_source.Stop(); }

void WaterMarkGuiText::Start() {
  // The width is taken once, at the start; a window that changes later leaves the size as it is.
  if (const auto label = object().GetComponent<UILabel>()) label->SetFontSize(static_cast<float>(Window::Width() / 60));
}

namespace {
struct CreateAccountRequest : WWWRequest {
  RECORD(CreateAccountRequest, WWWRequest)
  FIELD(std::string, device_id) = Device::UniqueId();
  FIELD(std::string, nickname) = "tester";
};
struct LoginRequest : WWWRequest {
  RECORD(LoginRequest, WWWRequest)
  FIELD(std::string, account) = "tester";
  FIELD(std::string, password) = "test";
};
template <class T> void Measure() {
  // T is built with its default fields, and only the length of its JSON is logged.
  LogInfo("the request would have " + std::to_string(WriteJson(T()).size()) + " bytes");
}
}  // namespace
void TestEngineWebRequest::OnClick_CreateAccount() { Measure<CreateAccountRequest>(); }
void TestEngineWebRequest::OnClick_SendRequest() { Measure<LoginRequest>(); }

void ForTest_NewAnimation_Exposion_Use::Start() { StartRoutine(AutoSetting_True()); }
Routine ForTest_NewAnimation_Exposion_Use::AutoSetting_True() {
  // Three frames end before the fighter is looked at, so a component that is added meanwhile is
  // still found. If there is none by then, nothing is set, and there is no second try.
  for (int i = 0; i < 3; ++i) co_await EndOfFrame();
  const auto burst = player ? player->GetComponent<PowerExplosionProcess>() : nullptr;
  if (burst) burst->m_New_Power_CameraAnimation = true;
}

constexpr int kEntries = 1'000'000;

void dict_test::Awake() {
  // Start relies on every key being here, since at() throws for a missing one.
  for (int k = 0; k < kEntries; ++k) map1[k] = map2[std::to_string(k)] = false;
}
void dict_test::Start() {
  std::vector<std::string> texts;
  for (int k = 0; k < kEntries; ++k) texts.push_back(std::to_string(k));
  const auto measure = [](const char* map, auto look_up) {
    using namespace std::chrono;
    const auto begin = steady_clock::now();
    for (int k = 0; k < kEntries; ++k) look_up(k);
    const auto time = duration_cast<milliseconds>(steady_clock::now() - begin).count();
    LogWarning(ToText(static_cast<float>(Time::real_now)) + " [" + map + "] " + std::to_string(time) + " ms.");
  };
  measure("map1", [this](int k) { map1.at(k); });
  // This pass builds a text for each look-up, while the next takes texts made beforehand. The
  // difference between the two times is roughly the cost of building them.
  measure("map2", [this](int k) { map2.at(std::to_string(k)); });
  measure("map2", [&](int k) { map2.at(texts[k]); });
}

void TestStuff::Awake() {
  GameGlobalVariables::m_bUseLocalResource = m_UseLocalResource;
  SoundManager::EnableDynamicLoad(m_EnableDynamicLoad);
  ParticleEffectSystem::EnableDynamicLoad(m_EnableDynamicLoad);
  // Only ever switches this on; with the field false, an earlier setting stays.
  if (m_CollectResourceFromChar) StageCharSystem::EnableCollectResourceFromChar(true);
  SystemStuff::Awake();
}
void TestStuff::Update() {
  // Passes the scale on only when the field has changed since the last frame. The first comparison
  // is with 1, so a field left at 1 is not passed on, while one set to 2 is passed on once.
  if (std::exchange(m_timerScale, m_FixedTimerScale) != m_FixedTimerScale) {
    EngineTimeScale::SetupEngineTimeScale(m_FixedTimerScale);
  }
}
