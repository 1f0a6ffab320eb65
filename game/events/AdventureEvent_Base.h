// One encounter of any kind: what it shows, and what its two buttons do.
#pragma once

#include "game/events/AdventureUIManager.h"
#include "game/net/WWWResponse.h"

class AdventureEvent_Base : public Component {
  COMPONENT(AdventureEvent_Base, Component)
  FIELD(Ref<AdventureUIManager>, manager);
  Row<AdventureData> ref_AdventureData;

  virtual void setContent() {}
  virtual void SettingButtons() {}
  virtual void blueBtnFunc() {}
  virtual void brownBtnFunc() {}

  // Says what the account lacks, and where there is more of it.
  static void ShowCostNotEnoughNotice(int cost_type);
  static bool CheckWarehouseResEnough(int cost_type, int cost);

 protected:
  bool listed() const { return manager->listed(); }
  void SetButtons(const char* blue, const char* brown) const;  // by their text ids
  // What comes of an answer concerns the encounter that was asked about, whatever is shown by then.
  using Done = void (AdventureEvent_Base::*)(const Row<AdventureData>& data);
  void Confirm(int confirm, int double_reward, Done done);
  void Refuse() { Confirm(0, 0, &AdventureEvent_Base::Drop); }
  bool IsGone(const Row<AdventureData>& data, int code);  // the server no longer knows it: then it's dropped here, too
  void ShowReward(const Row<AdventureData>& data);        // and goes on
  void Drop(const Row<AdventureData>& data);
};
