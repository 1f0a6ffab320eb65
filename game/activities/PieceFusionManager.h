// What can be folded out of other things for a while.
#pragma once

#include "engine/ui/UIScrollView.h"
#include "game/activities/ActivityPage.h"
#include "game/net/WWWResponse.h"
#include "game/ui/CustomGenericGrid.h"

// Its entries are PieceFusionData rows, and each cell prefab needs a PieceFusionInterface, since
// both drawing and clicking look for one.
class PieceFusionManager : public ActivityPage {
  COMPONENT(PieceFusionManager, ActivityPage)
  FIELD(Ref<CustomGenericGrid>, m_GridPieceFusion);
  FIELD(Ref<UIScrollView>, m_ScrollViewPieceFusion);

  // The button must sit inside the cell, because the offer is found through its parents.
  OPERATION(OnClickPieceFusion, Ref<SceneObject> button);

 private:
  void Awake() override;
  std::string Schedule() const override { return "PieceFusion"; }
  void OnOpen() override;
  // Called by the grid, not by this class.
  void SetPieceFusionData(Ref<SceneObject> cell, const GridEntry& entry);
  void Response_Data(const Row<WWWResponse>&, int code, const std::string&);
  void Response_Fusion(const Row<WWWResponse>&, int code, const std::string&);
};
