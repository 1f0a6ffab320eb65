// Draws the widgets below the UI's root. What has not changed since the last frame is already on the card.
#pragma once

#include "engine/picture/Blur.h"
#include "engine/picture/Figures.h"
#include "engine/picture/Pen.h"
#include "engine/picture/Textures.h"

namespace engine {

class Component;
class SceneObject;
class UILabel;
class UIModel;
class UIPanel;
class UISprite;
class UITexture;
class UIWidget;
struct GlyphBitmap;
struct Sprite;

class Widgets {
 public:
  Widgets(Textures& textures, Models& models);
  ~Widgets();
  // From now on these and all below them are drawn, in the order of the tree. What stands on or below a camera is seen
  // while that is on.
  void Collect(const std::vector<Ref<SceneObject>>& roots);
  // Sends what has changed. False when the order of the widgets has, too, or a camera was switched: then they are to be
  // collected anew.
  bool Update();
  // Figures move also while no widget changes.
  void DrawFigures(int samples);
  void Draw();
  bool Waits() const { return waits_; }           // for pictures that are not there yet
  bool Loads() const { return loads_; }           // some of them are still being looked for
  bool Cover() const { return seen_from_ >= 0; }  // nothing below them can be seen

  int draws = 0;
  int corners_sent = 0;

 private:
  // What one call of the card can draw.
  struct Look {
    GLuint own = 0;         // a large picture; 0: out of the sheet
    GLuint own_mask = 0;    // the same for the second one
    bool outlined = false;  // by a sprite
    bool alpha = false;     // from a second picture
    bool cuts_black = false;
    bool operator==(const Look&) const = default;
  };
  // A widget, or a panel.
  struct Item {
    SceneObject* object;
    UIWidget* widget;  // one of these two
    const UIPanel* panel;
    int id;
    int above;  // the next one that its alpha and clips come from; -1: none
    int depth = 0;
    bool spot = false;                   // only the shadow below a figure
    const UITexture* texture = nullptr;  // the same widget, if it is one

    // What it was drawn with.
    unsigned moves = 0, changes = 0, clip = 0, version = 0;
    float letters = 0;  // for how many pixels a unit they are made
    float scale = 0;    // how many there were
    float alpha = -1;
    bool on = false;
    bool waits = false;   // for a picture
    bool solid = false;   // its picture is
    bool covers = false;  // the whole screen
    Look look{};
    int first = 0, count = 0;  // its corners
    int fresh = -1;            // where new ones are, if any
    int fresh_count = 0;
    std::shared_ptr<card::Target> blurred;
    std::array<float, 7> blurred_from{};      // what it was made of
    std::shared_ptr<Figures::Figure> figure;  // also of its shadow

    // Of panels that clip, and of all below them.
    std::shared_ptr<const std::vector<Half>> clips;
    unsigned clip_below = 0;
  };
  struct Batch {
    Look look;
    int first, count;
  };
  void Collect(SceneObject& object, int above);
  void Refresh(Item& item);
  void Redraw(Item& item);
  void DrawSprite(const UISprite& sprite, Item& item, Pen& pen);
  // The part of a picture between two corners of it.
  struct Part {
    Textures::Place picture;
    Vec2 low, high;
  };
  Part Soften(const Part& part, Vec2 size, float radius, Item& item);
  void DrawTexture(const UITexture& texture, const Frame2& frame, Item& item, Pen& pen);
  void DrawModel(const UIModel& model, const Frame2& frame, Item& item, Pen& pen);
  void DrawLabel(const UILabel& label, const Frame2& frame, Item& item, Pen& pen);
  const Sheet::Place& PlaceOf(const GlyphBitmap& glyph);
  void ForgetGlyphs();
  void Arrange();
  void Send(int first, int count);
  const card::Program& ProgramFor(const Look& look);

  Textures& textures_;
  Blur blur_;
  Figures figures_;
  std::vector<Item> items_;
  std::vector<std::pair<Ref<Component>, bool>> cameras_;  // whether they were on
  std::vector<Corner> corners_, fresh_;
  std::vector<Batch> batches_;
  std::unordered_map<const GlyphBitmap*, Sheet::Place> glyphs_;
  int glyph_pixels_ = 0;
  int most_glyph_pixels_ = 0;  // more are thrown away, as most are not seen any more
  std::array<std::unique_ptr<card::Program>, 32> programs_;
  GLuint arrays_ = 0, buffer_ = 0, order_ = 0;
  int buffer_room_ = 0, order_room_ = 0;
  unsigned resizes_ = 0;
  bool waits_ = false;
  bool loads_ = false;
  int seen_from_ = -1;     // the first corner of the last widget that covers the screen; -1: none does
  bool arranged_ = false;  // every widget's corners are in their place
  const unsigned age_ = card::Age();
};

}  // namespace engine
