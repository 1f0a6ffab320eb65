// Where a pledge is put together: out of others, or out of its pieces. What a recipe asks for may have a recipe itself,
// so a path leads down into it and back up.
#pragma once

#include "engine/ui/UILayout.h"
#include "engine/world/Animation.h"
#include "game/cards/ItemInfoUnit.h"
#include "game/inventory/ItemSourceHint.h"

struct WWWResponse;

class MergeFusionMgr : public Component {
  COMPONENT(MergeFusionMgr, Component)
  FIELD(Ref<SceneObject>, nodeMergeInfo);
  FIELD(Ref<ItemSourceHint>, fusionSourceHint);  // for what can't be put together
  FIELD(Ref<SceneObject>, nodeFusionPlusValues);
  FIELD(Ref<ItemInfoUnit>, mainFusion);
  FIELD(Ref<UIGrid>, gridProcessFusion);                // the path: "processFusion_1" and on
  FIELD(std::vector<Ref<SceneObject>>, uiMergeFusion);  // for one material, two, and so on: "Fusion2_1", "Fusion2_2"
  FIELD(Ref<SceneObject>, nodeCost);
  FIELD(Ref<SceneObject>, btnMerge);
  FIELD(Ref<UILabel>, labelLockLevel);
  FIELD(Ref<Animation>, animMain);
  FIELD(Ref<SceneObject>, animNodeFusion);
  FIELD(std::vector<Ref<ItemInfoUnit>>, animFusions);  // the materials on their way
  Callback<> mergeFusionCallback;                      // something was put together
  Callback<> equipFusionCallback;                      // the pledge itself is there

  OPERATION(OnClick_ProcessFusion, Ref<SceneObject> cell);
  OPERATION(OnClick_SubFusion, Ref<SceneObject> cell);
  OPERATION(OnClick_Merge);
  OPERATION(OnClick_Close) { object().SetActive(false); }
  OPERATION(Listener_MergeFusionShineFinished);

  void Refresh(int char_level, int fusion_id, int number);

 private:
  struct Need {
    int id = 0, number = 0;
  };
  void Awake() override;
  void OnDisable() override;
  void Show();
  void ShowPath();
  bool ShowMaterials();  // whether all are there
  void ShowMaterial(const Ref<SceneObject>& cell, const Need& need, int held);
  void Enter(std::size_t material);
  void OnAnswer(const Row<WWWResponse>& response, int code, const std::string& message);
  Routine PlayMerge();

  std::vector<Need> m_process;      // from the pledge down to what is shown
  std::vector<Need> m_sub_fusions;  // what that is made of
  std::vector<Ref<SceneObject>> m_sub_cells;
  int m_now_char_level = 0;
  int m_cost_merge_money = 0;
  bool m_bLockByAnim = false;
};
