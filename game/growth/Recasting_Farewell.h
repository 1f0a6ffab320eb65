// Up to five heroes are seen off together.
#pragma once

#include "game/cards/CharInfoUnit.h"
#include "game/growth/RecastingManager.h"
#include "game/net/WWWResponse.h"

class Recasting_Farewell : public Recasting_BaseUI {
  COMPONENT(Recasting_Farewell, Recasting_BaseUI)
  FIELD(std::vector<Ref<CharInfoUnit>>, destroyChar);
  FIELD(std::vector<Ref<CharInfoUnit>>, animDestroyChar);  // go up in light
  FIELD(Ref<SceneObject>, btnFarewell);

  void ShowMenu() override;
  void OnClick_Unit(const std::string& sn, Ref<SceneObject> cell) override;
  bool Confirm() override;
  Tip tip() const override { return {"STRENGTHEN_RECASTING_CHAR_DESTROY", 1}; }
  OPERATION(OnClick_RemoveDestroyChar, Ref<SceneObject> slot);
  OPERATION(OnClick_AutoSelect);  // the lowest ranks, never the best
  OPERATION(OnClick_DestroyChar);

 private:
  using Hero = Row<t_account_warehouse_char>;

  void Put(std::size_t slot, const Hero& hero);  // or nobody
  std::vector<Hero> Chosen() const;
  void OnAnswer(const Row<WWWResponse>& response, int code, const std::string& message);
  Routine PlayResult();

  std::array<Hero, 5> m_heroes;
};
