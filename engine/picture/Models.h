// Draws meshes: figures in the light of their stage, and stages whose light lies in their colours.
#pragma once

#include <span>

#include "engine/assets/Model.h"
#include "engine/picture/Textures.h"

namespace engine {

class StageLight;

class Models {
 public:
  explicit Models(Textures& textures) : textures_(textures) {}

  // Where one looks from, and in which light.
  struct View {
    Mat4 to_screen{1};
    Vec3 eye{0};
    const StageLight* light = nullptr;
    Vec4 fog{0};            // a colour, and how thick it is
    bool mirrored = false;  // in the ground: upside down, and without a light of its own
  };
  struct Look {
    std::span<const Mat4> joints;  // or the place alone
    Colour colour{1};              // of an outline: all of it; else it is multiplied
    Vec2 outline{0};               // above 0 only this line is drawn, as wide in shares of half the screen
  };
  void Begin(const View& view);
  // False while its picture is on the way.
  bool Draw(const Mesh& mesh, const Material& material, const Look& look);
  // To be drawn before it and after what is behind.
  void DrawOutline(const Mesh& mesh, const Material& material, std::span<const Mat4> joints, const Colour& colour,
                   Vec2 width);

  int draws = 0;

 private:
  struct Copy;
  const Copy& CopyOf(const Mesh& mesh);
  const card::Program& ProgramFor(int option);
  void SetView(const card::Program& program) const;

  Textures& textures_;
  View view_;
  std::array<std::unique_ptr<card::Program>, 16> programs_;
};

}  // namespace engine
