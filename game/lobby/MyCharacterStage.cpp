#include "game/lobby/MyCharacterStage.h"

#include "engine/world/Animator.h"
#include "engine/world/Light.h"
#include "game/data/GameDataSystem_teams.h"
#include "game/data/GameDataSystem_warehouse.h"

REGISTER(MyCharacterStage)

void MyCharacterStage::Start() {
  Listen(this, GameEventDef::MAIN_MENU_SHOW, &MyCharacterStage::Show);
  Listen(this, GameEventDef::MAIN_MENU_HIDE, &MyCharacterStage::Hide);
  ShowTeam();
}

void MyCharacterStage::Hide(GameEvent&) {
  for (int i = 1; i <= 5; ++i) {
    if (const auto place = object().FindChild("Pos" + std::to_string(i))) place->SetActive(false);
  }
}

void MyCharacterStage::ShowTeam() {
  const auto team = GameDataSystem::GetFightTeam(TEAM_TYPE::STAGE_TEAM);
  std::vector<std::string> cids;
  for (int i = 0; i < 5; ++i) {
    const auto hero = team ? GameDataSystem::GetMyChar(team->GetCharSn(i)) : nullptr;
    cids.push_back(hero ? hero->cid : "");
  }
  const bool changed = std::exchange(m_shown, cids) != cids;
  for (int i = 0; i < 5; ++i) {
    const auto place = object().FindChild("Pos" + std::to_string(i + 1));
    if (!place) continue;
    place->SetActive(true);
    if (!changed) continue;
    for (const auto& old : place->children()) old->Destroy();
    if (cids[i].empty()) continue;
    auto model = MakeModel(cids[i]);
    if (const auto animator = model->GetComponent<Animator>()) animator->m_first = "idle";
    SceneObject::Place(std::move(model), place)->SetLocalPosition(Vec3(0));
    const auto shadow = SceneObject::Make("Shadow", place);
    shadow->SetLocalPosition({0, 1, 0});
    shadow->AddComponent<Projector>();
  }
}
