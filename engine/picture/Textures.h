// Brings pictures to the card when something draws them, once for all. They are decoded beside the frames.
#pragma once

#include <future>
#include <optional>

#include "engine/assets/Texture.h"
#include "engine/picture/Sheet.h"

namespace engine {

class Textures {
 public:
  // Where a picture is: in the sheet, or in a texture of its own when it is large.
  struct Place {
    GLuint own = 0;  // 0: in the sheet
    int layer = 0;
    Vec2 corner{0};      // the upper left one, in texture coordinates
    Vec2 pixel{0};       // the size of one pixel of its file
    int number = 0;      // no two pictures have had the same
    bool solid = false;  // nothing is seen through it
    float step = 1;      // how many pixels of its file are one on the card
  };

  enum class Use {
    kWidget,   // small ones go into the sheet
    kSprites,  // always
    kEffect,   // never
    kModel,    // never, and it is read as linear colours
  };
  // None while it is on its way: ask again in the next frame. `shrunk`: how many of its pixels a widget shows as one.
  // From two on, half its size is enough.
  const Place* Find(Texture& texture, Use use, float shrunk = 1);
  // What a camera draws is a texture, too.
  void Show(Texture& texture, const card::Target& target);
  GLuint White();  // for what has no picture
  // Whether something that was asked for since the last Begin is still being decoded.
  bool Busy() const { return busy_; }
  void Begin() { busy_ = false; }
  const std::shared_ptr<Sheet>& sheet() const { return sheet_; }

 private:
  struct Drawn;
  struct Copies;
  void Bring(const Pixels& pixels, Use use, Drawn& drawn);
  std::shared_ptr<Sheet> sheet_ = std::make_shared<Sheet>();
  std::unique_ptr<card::OwnTexture> white_;
  int last_number_ = 0;
  bool busy_ = false;
  std::shared_ptr<int> running_ = std::make_shared<int>();  // held by each that is being decoded
};

}  // namespace engine
