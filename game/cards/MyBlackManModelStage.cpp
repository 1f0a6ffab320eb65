/*
 * Shows what the screens ask for by comparing wishes with what is on view. The static calls write
 * to one shared request and touch no object; Update compares it with the stage's own m_Current
 * fields and changes what differs. Several calls within a frame therefore count as one, and the
 * last values win. The hero comes before the backdrop, because taking a hero clears the backdrops.
 */
#include "game/cards/MyBlackManModelStage.h"

#include "engine/core/Random.h"
#include "engine/ui/UITweener.h"
#include "game/app/AppManager.h"
#include "game/app/GameEventManager.h"
#include "game/ui/GameEventDef_ui.h"

REGISTER(MyBlackManModelStage)

namespace {

// What the screens ask for.
struct Request {
  std::string m_PreviewCharId;
  int m_PreviewStageId = 0;
  bool m_PreviewMode = false;
  bool m_ShowShineEffect = false;
  int m_ShineEffectIndex = 0;
  bool m_PlaySoloMotion = false;
  bool m_CameraMovements = false;
};
// Shared by all stages, so a stage that is enabled later still finds what was asked before.
Request asked;

void Show(const Ref<SceneObject>& node, bool show) {
  if (node && node->activeSelf() != show) node->SetActive(show);
}

}  // namespace

void MyBlackManModelStage::SetupPreviewData(const std::string& cid, int stage_id) {
  asked.m_PreviewCharId = cid;
  asked.m_PreviewStageId = stage_id;
}
void MyBlackManModelStage::SetupPreviewMode(bool preview_flag, bool shine_effect, int shine_effect_index,
                                            bool camera_movements) {
  asked.m_PreviewMode = preview_flag;
  asked.m_ShowShineEffect = shine_effect;
  asked.m_ShineEffectIndex = shine_effect_index;
  asked.m_CameraMovements = camera_movements;
}
void MyBlackManModelStage::SetupPreviewSolo(bool flag) { asked.m_PlaySoloMotion = flag; }
void MyBlackManModelStage::HidePreview() {
  // Hero and backdrop are kept while the rest returns to its defaults. Asking for the same hero
  // again then needs no new model.
  asked = {.m_PreviewCharId = asked.m_PreviewCharId, .m_PreviewStageId = asked.m_PreviewStageId};
}

void MyBlackManModelStage::Awake() {
  Listen(this, Event::READY_TO_LOAD_STAGE, [](GameEvent&) { HidePreview(); });
}
void MyBlackManModelStage::Start() {
  // Update acts on differences, and both flags begin as false. Without this first call a model
  // left visible in the scene would stay so.
  TakeMode();
  ShowSurroundings(false);
}
void MyBlackManModelStage::OnDisable() {
  // With the mode forgotten, Update sees a difference after the stage is enabled again and shows
  // him, if he is still asked for.
  m_CurrentPreviewMode = m_SoloMode = false;
  if (m_CharCenter) m_CharCenter->Sample("", 0);  // it may have been left while it was near him
  if (m_CharPos) Show(&m_CharPos->object(), false);
}

void MyBlackManModelStage::Update() {
  // Must come before the backdrop check: TakeHero sets m_CurrentStageId to 0, so the next line
  // brings back the asked backdrop even when its number is the same as before.
  if (m_Current_CharId != asked.m_PreviewCharId) TakeHero();
  if (m_CurrentStageId != asked.m_PreviewStageId) ShowBackdrop(asked.m_PreviewStageId);
  if (m_CurrentPreviewMode != asked.m_PreviewMode) TakeMode();
  ShowSurroundings(m_CurrentPreviewMode && !m_SoloMode);
  if (m_CurrentShowShineEffect != asked.m_ShowShineEffect) ShowShine();
  // Reading the wish also clears it, so one request plays once and not in each frame.
  if (std::exchange(asked.m_PlaySoloMotion, false)) PlaySolo();
  // m_SoloMode is set only where m_CharCenter exists, hence no check for it here. The surroundings
  // return in the next frame, as they were handled above.
  if (m_SoloMode && !m_CharCenter->IsPlaying()) m_SoloMode = false;
}

void MyBlackManModelStage::TakeHero() {
  constexpr float kFade = 0.45f;
  m_Current_CharId = asked.m_PreviewCharId;
  m_CharPos->SetModel(m_Current_CharId);
  m_CharPos->SetAlpha(0);
  TweenAlpha::Begin(m_CharPos->object(), kFade, 1);
  AppManager::IncreaseMemoryCheckPoints();
  for (const auto& backdrop : m_StageNodes) Show(backdrop, false);
  m_CurrentStageId = 0;
  ShowShine();
}

void MyBlackManModelStage::TakeMode() {
  m_CurrentPreviewMode = asked.m_PreviewMode;
  Show(&m_CharPos->object(), m_CurrentPreviewMode);
}

// It comes over the one before. The last one is never chosen by chance.
void MyBlackManModelStage::ShowBackdrop(int id) {
  // The number is kept as asked, also when negative. Update then finds no difference, and a chance
  // backdrop isn't drawn anew in each frame.
  m_CurrentStageId = id;
  const int count = static_cast<int>(m_StageNodes.size());
  if (id == 0 || count == 0) return;
  // Numbers above the count wrap around: with 4 backdrops, 6 gives (6 - 1) % 4 = 1, the second.
  // With a single backdrop the bound is held at 1, so the range isn't empty.
  const int place = id > 0 ? (id - 1) % count : Random::Int(0, std::max(count - 1, 1), Random::looks);
  Show(m_StageNodes[place], true);
}

void MyBlackManModelStage::ShowSurroundings(bool show) {
  Show(m_StagePos, show && m_CurrentStageId != 0);
  Show(m_EffectNode, show);
}

void MyBlackManModelStage::ShowShine() {
  m_CurrentShowShineEffect = asked.m_ShowShineEffect;
  for (int i = 0; i < std::ssize(m_ShineEffectNodes); ++i) {
    Show(m_ShineEffectNodes[i], m_CurrentShowShineEffect && i == asked.m_ShineEffectIndex);
  }
}

void MyBlackManModelStage::PlaySolo() {
  if (m_Current_CharId.empty()) return;
  if (asked.m_CameraMovements && m_CharCenter) {
    const bool great = m_Current_CharId.starts_with("Char_QVMB") || m_Current_CharId.starts_with("Char_QVMG");
    m_SoloMode = true;
    // The flag serves as an index: false takes clip 0, true clip 1. at() throws when the animation
    // lacks that clip.
    m_CharCenter->PlayFromStart(m_CharCenter->clips().at(great).name);
  }
  m_CharPos->PlayOnce("starup");
}
