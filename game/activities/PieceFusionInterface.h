// One thing that can be folded out of others while its event lasts.
#pragma once

#include "engine/ui/UILabel.h"
#include "game/data/records/activities.h"

class ItemInfoUnit;

// An event's thing, and what goes into it.
struct PieceFusionData {
  Row<t_activity_pieces_fusion_schedule> schedule;
  List<Row<t_activity_pieces_fusion_data>> recipe;

  bool IsOpen() const;
  bool IsComplete() const;  // all of it is here
};

class PieceFusionInterface : public Component {
  COMPONENT(PieceFusionInterface, Component)
  FIELD(std::vector<Ref<ItemInfoUnit>>, m_ItemDataArray);  // the parts
  FIELD(Ref<ItemInfoUnit>, m_reward);
  FIELD(Ref<UILabel>, m_lbName);
  FIELD(Ref<UILabel>, m_lbDate);
  FIELD(Ref<SceneObject>, m_BtnConfirm);

  const Row<PieceFusionData>& data() const { return m_data; }
  void Refresh(const Row<PieceFusionData>& data);

 private:
  void ShowPart(std::size_t index);
  Row<PieceFusionData> m_data;
};
