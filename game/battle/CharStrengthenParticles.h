// A glow that shows how often a hero has been strengthened.
#pragma once

#include "game/game.h"

struct CharData;

class CharStrengthenParticles : public Component {
  COMPONENT(CharStrengthenParticles, Component)
  void SetupCharData(const Row<CharData>& charData) { m_charData = charData; }

  OPERATION(EnableComponent) { EnableStrengthenParticle(); }
  OPERATION(DisableComponent) { DisableStrengthenParticle(); }
  OPERATION(EnableStrengthenParticle) { m_EnableFlag = true; }
  OPERATION(DisableStrengthenParticle);
  OPERATION(StartCharacter) { m_strengthen = 0; }          // it is made anew
  OPERATION(DisableAura) { DisableStrengthenParticle(); }  // he dies

 private:
  void Start() override;
  void Update() override;
  void OnDisable() override;
  void OnDestroy() override { ReleaseParticle(); }
  void ReleaseParticle();

  Row<CharData> m_charData;
  Ref<SceneObject> m_ParticleTransform;
  bool m_EnableFlag = false;
  int m_strengthen = 0;  // that the glow was made for
};
