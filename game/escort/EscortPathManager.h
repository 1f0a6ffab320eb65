// The first choice of a guard: which road. The server then says which cart goes there.
#pragma once

#include "game/escort/EscortPathUnit.h"
#include "game/escort/SlidingCards.h"
#include "game/net/WWWResponse.h"

class EscortPathManager : public Component {
  COMPONENT(EscortPathManager, Component)
  FIELD(std::vector<Ref<EscortPathUnit>>, escortPaths);
  FIELD(Ref<SlidingCards>, m_cards);

  OPERATION(ShowMenu);
  OPERATION(HideMenu);
  OPERATION(OnClickPath, std::string path);

 private:
  void Awake() override;
  void OnDisable() override { m_leaving = false; }
  void PathMenuShow();
  Routine Leave(int path);
  void Response_SelectPath(const Row<WWWResponse>&, int code, const std::string&);
  bool m_leaving = false;
};
