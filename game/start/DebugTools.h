// What the makers put into scenes to see and measure them.
#pragma once

#include <unordered_map>

#include "engine/device/Sound.h"
#include "engine/formats/File.h"
#include "game/start/OfflineMode.h"

namespace engine {
class UILabel;
}

// Frames per second, on the label beside it.
class FpsCounter : public Component {
  COMPONENT(FpsCounter, Component)

 private:
  void Update() override;
  int m_FrameCounter = 0;
  float m_FrameTimer = 0;
};

// Memory that this program takes, and what the device has left, in MB.
class ShowMemInfo : public Component {
  COMPONENT(ShowMemInfo, Component)

 private:
  void Update() override;
  float m_mem_update_timer = 0;
};

// These two hide their object unless its start flag is set.
class ShowNode_Fps : public Component {
  COMPONENT(ShowNode_Fps, Component)

 private:
  void Awake() override;
};
class ShowNode_MemInfo : public Component {
  COMPONENT(ShowNode_MemInfo, Component)

 private:
  void Awake() override;
};

// Lines that somebody wants to see on the screen, until the next scene.
class GameEventDebugLogs : public Component {
  COMPONENT(GameEventDebugLogs, Component)

 private:
  void Update() override;
};

// The pointer moves and turns the camera: up and down goes forward and back.
class DebugCamera : public Component {
  COMPONENT(DebugCamera, Component)

 private:
  void Start() override;
  void Update() override;
  Vec2 m_lastMousePos{0};
};

// Keys move the camera; R brings it back.
class DebugCameraMoving : public Component {
  COMPONENT(DebugCameraMoving, Component)
  FIELD(bool, m_enable_ADSW) = true;
  FIELD(bool, m_enable_ArrowKey) = true;

 private:
  void Start() override;
  void Update() override;
  Vec3 m_cam_pos_backup{0};
};

class EditorCameraLookAt : public Component {
  COMPONENT(EditorCameraLookAt, Component)
  FIELD(bool, Active);
  FIELD(Ref<SceneObject>, LookDummy);

 private:
  void Update() override;
};

class AutoDestroy : public Component {
  COMPONENT(AutoDestroy, Component)
  FIELD(float, m_destroy_time) = 2.5f;

 private:
  void Start() override { object().DestroyLater(m_destroy_time); }
};

class AudioTest : public Component {
  COMPONENT(AudioTest, Component)
  FIELD(std::string, m_clip);
  OPERATION(PlayAudio);
  OPERATION(PauseAudio);
  OPERATION(StopAudio);

 private:
  SoundSource m_source;
};

class WaterMarkGuiText : public Component {
  COMPONENT(WaterMarkGuiText, Component)

 private:
  void Start() override;
};

// Requests as they would go out, which none of them does.
class TestEngineWebRequest : public Component {
  COMPONENT(TestEngineWebRequest, Component)
  OPERATION(OnClick_CreateAccount);
  OPERATION(OnClick_GetDeck) {}
  OPERATION(OnClick_SendRequest);
};

// Has a fighter's burst filmed by the newer camera.
class ForTest_NewAnimation_Exposion_Use : public Component {
  COMPONENT(ForTest_NewAnimation_Exposion_Use, Component)
  FIELD(Ref<SceneObject>, player);

 private:
  void Start() override;
  Routine AutoSetting_True();
};

// How long a million look-ups take, by numbers and by texts. It stops the game for a while.
class dict_test : public Component {
  COMPONENT(dict_test, Component)

 private:
  void Awake() override;
  void Start() override;
  std::unordered_map<int, bool> map1;
  std::unordered_map<std::string, bool> map2;
};

// Readies a scene that is started by itself.
class TestStuff : public SystemStuff {
  COMPONENT(TestStuff, SystemStuff)
  FIELD(float, m_FixedTimerScale) = 1;
  FIELD(bool, m_CollectResourceFromChar) = true;
  FIELD(bool, m_UseLocalResource) = true;
  FIELD(bool, m_EnableDynamicLoad) = true;

 private:
  void Awake() override;
  void Update() override;
  float m_timerScale = 1;
};
