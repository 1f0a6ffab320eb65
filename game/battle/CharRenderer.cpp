/*
 * Gathers the materials under the object once, in Awake, and later writes alpha or colour straight
 * into them.
 */
#include "game/battle/CharRenderer.h"

#include "engine/world/Renderer.h"

REGISTER(CharRenderer)

void CharRenderer::Awake() {
  for (auto& renderer : object().GetComponentsInChildren<Renderer>(true)) {
    for (auto& material : renderer->materials()) {
      // The setters write _Color without asking, so a material that lacks it is not kept.
      if (material->Has("_Color")) m_mats.push_back(material);
    }
  }
}

void CharRenderer::SetupMaterialAlpha(float fAlpha) {
  for (auto& material : m_mats) material->values["_Color"].a = fAlpha;
}

void CharRenderer::SetupMaterialColor(float fR, float fG, float fB) {
  for (auto& material : m_mats) {
    Vec4& colour = material->values["_Color"];
    colour = {fR, fG, fB, colour.a};
  }
}
