// Tells a story over the fight, which waits: who speaks, and the words letter by letter. A tap completes a line or goes
// on to the next one. All of it runs in real time.
#pragma once

#include "engine/ui/UIButton.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UIPanel.h"
#include "game/app/GameEventManager.h"
#include "game/tutorial/StoryCharUI.h"
#include "game/tutorial/StoryData.h"

class StoryUI : public Component {
  COMPONENT(StoryUI, Component)
  FIELD(float, m_fAlphaTime) = 0.3f;
  FIELD(float, m_fPerWordTime) = 0.03f;  // for each letter
  FIELD(int, m_iShakeCount) = 3;
  FIELD(float, m_fPerShakeTime) = 0.2f;
  FIELD(float, m_fShakeX) = 14;
  FIELD(float, m_fJumpTime) = 0.4f;
  FIELD(float, m_fJumpY) = 60;
  FIELD(float, m_fPushTime) = 0.2f;
  FIELD(float, m_fPushX) = 200;
  FIELD(float, m_fFallTime) = 0.4f;
  FIELD(float, m_fFallY) = 603;
  FIELD(float, m_fFrameRockTime) = 0.5f;  // after a fall
  FIELD(float, m_fFrameRockDiff) = 20;
  FIELD(int, m_iFrameRockCount) = 3;
  FIELD(float, m_fRunX) = 440;
  FIELD(float, m_fPerRunTime) = 0.0005f;  // for each unit of the way
  FIELD(float, m_fAutoClickTime) = 1;
  FIELD(Ref<UIPanel>, m_StoryPanel);
  FIELD(Ref<StoryCharUI>, m_CharL);
  FIELD(Ref<StoryCharUI>, m_CharR);
  FIELD(Ref<StoryCharUI>, m_CharC);
  FIELD(Ref<UILabel>, m_ContentLabel);
  FIELD(Ref<UILabel>, m_TitleLabel);
  FIELD(Ref<SceneObject>, m_DownFrame);
  FIELD(Ref<UIButton>, m_Page);  // all over the screen

  OPERATION(OnClick);
  OPERATION(OnSkip);

 private:
  void Awake() override;
  void Start() override;
  void Update() override;
  void OnStoryPlay(GameEvent& evt);
  void Show();
  void Hide();
  bool PlayLine(int index);
  void Type(float time);
  void Move(float time);
  void Rock();
  void EndFrameRock();
  void ClickByItself();
  void DoEndAction();
  const StoryLine& Line() const { return m_StoryData->storyLines.at(m_iCurIndex); }
  const Ref<StoryCharUI>& GetCharUI(StoryLayout layout) const;

  Row<StoryData> m_StoryData;
  int m_iCurIndex = 0;
  bool m_bAuto = false;
  bool m_bStart = false;  // the lines play: it has faded in
  bool m_paused = false;  // the fight, by this story
  float m_fAlpha = 0;
  std::string m_strCurContent;
  std::vector<std::size_t> m_TrueWordIdxList;  // the bytes to show for each number of letters: no symbol is cut
  bool m_bContentEnd = false;
  bool m_bEffectEnd = false;
  double m_fBeginContentTime = 0;
  double m_fBeginFrameRockTime = 0;  // 0: it stands still
  std::vector<int> m_FrameRockYSigns;
  double m_complete_since = 0;
};
