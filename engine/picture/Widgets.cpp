/*
 * Turns a tree of interface objects into one list of textured quads and draws them from back to
 * front in few calls. Collect walks the objects and fixes the order of items_. Update compares the
 * items with what they were last drawn from and writes new corners to fresh_ for those that
 * differ. These overwrite their old place in corners_, or Arrange rebuilds corners_ and batches_
 * when a count or a look has changed. DrawFigures comes after Update and before Draw, since Draw
 * samples the textures it fills. An item whose picture is not ready keeps its waits flag and is
 * tried again by the next Update.
 */
#include "engine/picture/Widgets.h"

#include <glm/gtc/constants.hpp>

#include "engine/assets/Assets.h"
#include "engine/ui/TextLayout.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UIModel.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITexture.h"

namespace engine {

namespace {

// Places arrive in pixels of the screen: on one 1920 wide, x = 960 becomes 960 / 1920 * 2 - 1 = 0,
// the middle. The colour is multiplied by its alpha here, which the blending set in Draw relies
// on.
constexpr auto kVertex = R"(
layout(location = 0) in vec2 place;
layout(location = 1) in vec4 pictures;
layout(location = 2) in vec4 colour;
layout(location = 3) in vec4 more;
uniform vec2 screen;
out vec4 at;
out vec4 tint;
out vec4 sort;  // layers of the picture and the mask, grey, level
void main() {
  at = pictures;
  tint = vec4(colour.rgb * colour.a, colour.a);
  sort = vec4(more.xy, more.z / 255.0, more.w);
  gl_Position = vec4(place / screen * 2.0 - 1.0, 0, 1);
})";

// The options chosen in ProgramFor switch the parts of this on. With ALPHA, an opaque picture
// under a mask of 0.5 is multiplied by 0.5 / 1; one that already has alpha 0.5 is multiplied by
// 0.5 / 0.5 = 1, so the same alpha is not applied twice. CUTS_BLACK judges the brightest channel
// without its alpha: up to 0.02 vanishes, from 0.12 on stays whole, and 0.07 is half seen.
constexpr auto kFragment = R"(
uniform sampler2DArray sheet;
uniform sampler2D own;
uniform sampler2D own_mask;
in vec4 at;
in vec4 tint;
in vec4 sort;
out vec4 result;
void main() {
#ifdef OWN
  vec4 c = textureLod(own, at.xy, sort.w);
#else
  vec4 c = textureLod(sheet, vec3(at.xy, sort.x), sort.w);
#endif
#ifdef OUTLINE
  c *= textureLod(sheet, vec3(at.zw, sort.y), sort.w).a;
#endif
#ifdef ALPHA
#ifdef OWN_MASK
  float alpha = textureLod(own_mask, at.zw, sort.w).r;
#else
  float alpha = textureLod(sheet, vec3(at.zw, sort.y), sort.w).r;
#endif
  c *= alpha / max(max(c.a, alpha), 0.004);  // the picture may have the same alpha itself
#endif
#ifdef CUTS_BLACK
  c *= smoothstep(0.02, 0.12, max(max(c.r, c.g), c.b) / max(c.a, 0.01));
#endif
  result = vec4(mix(c.rgb, vec3(dot(c.rgb, vec3(0.3, 0.59, 0.11))), sort.z), c.a) * tint;
})";

constexpr int kUsualGlyphPixels = Sheet::kSize * Sheet::kSize;  // a whole layer

// The pieces of a nine-slice on an area of a size, both from the upper left corner: where, and which part of the
// sprite. Borders keep their size, and become smaller only where there is no room for them. A sprite that has none
// above and below is scaled to the height.
template <class F> void Slice(const Sprite& sprite, Vec2 size, F&& piece) {
  // How many units one pixel of the sprite's file takes; half a unit when the sprite states no
  // size.
  const float unit = sprite.size.x > 0 ? sprite.size.x / sprite.place.width : 0.5f;
  const Vec2 whole(sprite.place.width, sprite.place.height);
  const Vec4& border = sprite.border;
  const float across = border.x + border.z, down = border.y + border.w;
  // With borders of 20 pixels above and below and a unit of 0.5, 20 units are needed; on a height
  // of 10 the scale becomes 0.5 and each border takes 5. Without such borders the scale may also
  // exceed 1, as the whole height is fitted.
  float scale = down > 0 ? std::min(1.0f, size.y / (down * unit)) : size.y / (whole.y * unit);
  if (across > 0) scale = std::min(scale, size.x / (across * unit));
  const float step = unit * scale;
  // Four grid lines in each direction bound the nine pieces: from_ in pixels of the file, to_ in
  // units on the area.
  const std::array from_x{0.0f, border.x, whole.x - border.z, whole.x};
  const std::array from_y{0.0f, border.y, whole.y - border.w, whole.y};
  const std::array to_x{0.0f, border.x * step, size.x - border.z * step, size.x};
  const std::array to_y{0.0f, border.y * step, size.y - border.w * step, size.y};
  for (int j = 0; j < 3; ++j) {
    for (int i = 0; i < 3; ++i) {
      const Vec2 low(from_x[i], from_y[j]), high(from_x[i + 1], from_y[j + 1]);
      const Vec2 start(to_x[i], to_y[j]), end(to_x[i + 1], to_y[j + 1]);
      // A border of zero gives an empty row or column. Skipping it also keeps the tile size above
      // zero, which the loops and the division below need.
      if (high.x <= low.x || high.y <= low.y || end.x - start.x < 0.001f || end.y - start.y < 0.001f) continue;
      Vec2 tile = end - start;
      // A middle that is not stretched repeats at its natural size: kTile does so in both
      // directions, any other kind only across.
      if (sprite.middle != Sprite::Middle::kStretch && i == 1) tile.x = (high.x - low.x) * step;
      if (sprite.middle == Sprite::Middle::kTile && j == 1) tile.y = (high.y - low.y) * step;
      for (float y = start.y; y < end.y - 0.01f; y += tile.y) {
        for (float x = start.x; x < end.x - 0.01f; x += tile.x) {
          const Vec2 at(x, y);
          const Vec2 to = glm::min(at + tile, end);
          // The last tile is cut, not squeezed. Ten pixels at a step of 0.5 make tiles 5 wide; on
          // a width of 12 the third tile has 2 units left and shows 2 / 5 of the ten pixels, which
          // is 4.
          piece(at, to, low, low + (high - low) * (to - at) / tile);
        }
      }
    }
  }
}

// Rounds to the nearest step after clamping: 0.5 gives 128, and anything from 1 on gives 255.
std::uint8_t Byte(float share) { return static_cast<std::uint8_t>(std::clamp(share, 0.0f, 1.0f) * 255 + 0.5f); }

// Finds the mapping from an object's own plane to pixels by looking where three points land. If
// (1000, 0) lands 500 pixels to the right of the origin, right is (0.5, 0).
Frame2 FrameOf(const SceneObject& object) {
  const auto at = [&](float x, float y) { return UIRoot::ToPixels(Vec2(object.ToWorld(Vec3(x, y, 0)))); };
  const Vec2 origin = at(0, 0);
  // Far points: near ones would lose digits.
  return {origin, (at(1000, 0) - origin) / 1000.0f, (at(0, 1000) - origin) / 1000.0f};
}

// The order matters: whatever is at or after kWidget is cast to UIWidget elsewhere, so a new kind
// that is no widget belongs before it.
enum class Sort { kOther, kCamera, kPanel, kWidget, kSprite, kTexture, kLabel, kModel };
Sort SortOf(const Component& component) {
  // The names are compared once for each type, then the answer comes from the map. The special
  // kinds are asked for before UIWidget, so that a general match cannot hide them.
  static std::unordered_map<const Type*, Sort> known;
  const auto [place, added] = known.try_emplace(&component.GetType());
  if (added) {
    const Type& type = *place->first;
    place->second = type.Is("UISprite")    ? Sort::kSprite
                    : type.Is("UITexture") ? Sort::kTexture
                    : type.Is("UILabel")   ? Sort::kLabel
                    : type.Is("UIModel")   ? Sort::kModel
                    : type.Is("UIWidget")  ? Sort::kWidget
                    : type.Is("UIPanel")   ? Sort::kPanel
                    : type.Is("Camera")    ? Sort::kCamera
                                           : Sort::kOther;
  }
  return place->second;
}

// Four corners, of which two lie opposite to each other.
bool CoverScreen(std::span<const Corner> corners) {
  // The first corner is read unchecked, so the span must not be empty; Redraw tests for a count of
  // four before it calls this.
  Vec2 low = corners[0].place, high = low;
  for (const Corner& corner : corners) low = glm::min(low, corner.place), high = glm::max(high, corner.place);
  // A turned quad can have a bounding box as large as the screen and still leave its corners free,
  // so each corner has to lie on a corner of that box. Comparing exactly is fine, as low and high
  // are copies of the same values.
  const bool upright = std::ranges::all_of(corners, [&](auto& corner) {
    return (corner.place.x == low.x || corner.place.x == high.x) &&
           (corner.place.y == low.y || corner.place.y == high.y);
  });
  const Vec2 screen = UIRoot::pixels();
  return upright && low.x < 0.5f && low.y < 0.5f && high.x > screen.x - 0.5f && high.y > screen.y - 0.5f;
}

// The depth of the first widget on the object itself, or 0 when it has none; its children are not
// asked.
int DepthOf(const SceneObject& object) {
  for (auto& component : object.components()) {
    if (SortOf(*component) >= Sort::kWidget) return static_cast<const UIWidget&>(*component).m_depth;
  }
  return 0;
}

}  // namespace

Widgets::Widgets(Textures& textures, Models& models) : textures_(textures), figures_(models) {
  glGenVertexArrays(1, &arrays_);
  glGenBuffers(1, &buffer_);
  glGenBuffers(1, &order_);
  // The vertex array remembers the attributes and also which element buffer is bound, so it has to
  // be bound before both. Later, binding the array alone brings order_ back.
  glBindVertexArray(arrays_);
  glBindBuffer(GL_ARRAY_BUFFER, buffer_);
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, order_);
  const auto attribute = [](GLuint place, int count, GLenum type, bool share, std::size_t offset) {
    glEnableVertexAttribArray(place);
    glVertexAttribPointer(place, count, type, share, sizeof(Corner), reinterpret_cast<const void*>(offset));
  };
  attribute(0, 2, GL_FLOAT, false, offsetof(Corner, place));
  attribute(1, 4, GL_FLOAT, false, offsetof(Corner, picture));
  attribute(2, 4, GL_UNSIGNED_BYTE, true, offsetof(Corner, colour));
  // Four bytes from layer on, not scaled to 0..1, so that the shader gets layer numbers as they
  // are; it divides the grey by 255 itself.
  attribute(3, 4, GL_UNSIGNED_BYTE, false, offsetof(Corner, layer));
}

Widgets::~Widgets() {
  // The names are given back only in the age they belong to. In another one the same numbers could
  // stand for other objects.
  if (age_ != card::Age()) return;
  glDeleteVertexArrays(1, &arrays_);
  glDeleteBuffers(1, &buffer_);
  glDeleteBuffers(1, &order_);
}

// ---- What there is to draw

void Widgets::Collect(const std::vector<Ref<SceneObject>>& roots) {
  // What was there before keeps its corners.
  std::unordered_map<int, Item> known;
  // Items are found again by the id of their component. The old corners_ stay untouched until
  // Arrange, so the first and count of a kept item still point at the right place.
  for (auto& item : items_) known.emplace(item.id, std::move(item));
  items_.clear();
  cameras_.clear();
  for (auto& root : roots) Collect(*root, -1);
  for (auto& item : items_) {
    const auto found = known.find(item.id);
    if (found == known.end()) continue;
    // The old item returns with its drawn state, but above is an index into the new list and depth
    // belongs to the new order, so these two come from the new one.
    const Item now = std::exchange(item, std::move(found->second));
    item.above = now.above;
    item.depth = now.depth;
  }
  // Positions in the list may have shifted, so the next Update has to go through Arrange even if
  // no widget changed.
  arranged_ = false;
}

// Appends an object and what is below it in drawing order. An item always comes after the one its
// above refers to, which lets Update go through the list once and find the inherited values ready.
void Widgets::Collect(SceneObject& object, int above) {
  if (!object.active()) return;
  const auto add = [&](UIWidget* widget, const UIPanel* panel, const Component& component) {
    Item item{&object, widget, panel, component.id(), above, widget ? widget->m_depth : 0};
    if (SortOf(component) == Sort::kTexture) item.texture = static_cast<const UITexture*>(widget);
    if (SortOf(component) == Sort::kModel) {
      // A model gives two items that share one figure: first the spot, then the figure itself, so
      // that the shadow lies beneath. The negative id keeps them apart when they are looked up
      // again.
      item.figure = std::make_shared<Figures::Figure>();
      items_.push_back(item);
      items_.back().id = -item.id;
      items_.back().spot = true;
    }
    items_.push_back(item);
    // From here on, later components of this object and its children hang below this item.
    above = static_cast<int>(items_.size()) - 1;
  };
  for (auto& component : object.components()) {
    if (SortOf(*component) != Sort::kCamera) continue;
    // The state is noted even for a camera that is off, as its whole branch is left out. Update
    // compares it later and so notices when the branch has to come back.
    cameras_.emplace_back(component.get(), component->IsOn());
    if (!component->IsOn()) return;
  }
  // Panels go before the widgets of the same object, so that these inherit the panel's alpha and
  // clips.
  for (auto& component : object.components()) {
    if (SortOf(*component) == Sort::kPanel) add(nullptr, static_cast<const UIPanel*>(component.get()), *component);
  }
  for (auto& component : object.components()) {
    if (SortOf(*component) >= Sort::kWidget) add(static_cast<UIWidget*>(component.get()), nullptr, *component);
  }
  std::vector<std::pair<int, SceneObject*>> children;
  for (int i = 0; i < object.childCount(); ++i) {
    SceneObject* child = object.child(i).get();
    children.emplace_back(DepthOf(*child), child);
  }
  // Stable, so that children of equal depth keep the order they have in the object.
  std::ranges::stable_sort(children, {}, [](auto& child) { return child.first; });
  for (auto& [depth, child] : children) Collect(*child, above);
}

// ---- What has changed

bool Widgets::Update() {
  corners_sent = 0;
  waits_ = loads_ = false;
  fresh_.clear();
  // Glyph places are dropped when the screen changes its size or when letters have used up their
  // allowance. After the redraw below, the allowance is set to twice what the present screen
  // needed, but at least kUsualGlyphPixels; otherwise a screen with much text would start anew in
  // each frame.
  const bool anew = resizes_ != UIRoot::resizes() || glyph_pixels_ > most_glyph_pixels_;
  if (anew) {
    resizes_ = UIRoot::resizes();
    ForgetGlyphs();
    // Makes Refresh see a difference, so that labels ask for new places in this same pass and no
    // corners keep pointing at the ones removed.
    for (auto& item : items_) item.moves = 0;
  }
  // Becomes false when a camera was switched or a widget's depth changed since Collect. The result
  // tells the caller that the order in items_ is out of date; nothing is sorted here.
  bool in_order = std::ranges::all_of(cameras_, [](auto& camera) { return camera.first->IsOn() == camera.second; });
  // One range spans all changed corners, with unchanged ones between them. Changes at 8 to 12 and
  // 40 to 44 send 36 corners from 8 on, in a single call.
  int low = INT_MAX, high = 0;
  for (auto& item : items_) {
    Refresh(item);
    in_order &= !item.widget || item.widget->m_depth == item.depth;
    waits_ |= item.waits;
    // Once an item did not fit its old place, arranged_ is false and the rest stay in fresh_.
    // Those copied before that are already in corners_, and Arrange takes each from where it is.
    if (item.fresh < 0 || !arranged_) continue;
    std::copy_n(fresh_.begin() + item.fresh, item.count, corners_.begin() + item.first);
    item.fresh = -1;
    if (!item.count) continue;
    low = std::min(low, item.first);
    high = std::max(high, item.first + item.count);
  }
  if (!arranged_) {
    Arrange();
  } else if (high) {
    Send(low, high - low);
  }
  // The last item that hides the screen makes all corners before it unnecessary. This is looked up
  // after Arrange, because first may have changed there.
  const auto cover = std::find_if(items_.rbegin(), items_.rend(), [](auto& item) { return item.covers; });
  seen_from_ = cover == items_.rend() ? -1 : cover->first;
  // What is on the screen has to fit, however much it is.
  if (anew) most_glyph_pixels_ = std::max(kUsualGlyphPixels, 2 * glyph_pixels_);
  return in_order;
}

// Compares an item with its last state and redraws a widget only on a difference. Alpha is
// multiplied down through above: 0.5 on a panel and 0.5 on its widget give 0.25.
void Widgets::Refresh(Item& item) {
  const Item* above = item.above < 0 ? nullptr : &items_[item.above];
  const unsigned moves = item.object->moves();
  const unsigned changes = item.widget ? item.widget->changes() : item.panel->changes();
  const unsigned clip = above ? above->clip_below : 0;
  const float alpha = (above ? above->alpha : 1) * (item.widget ? item.widget->alpha() : item.panel->alpha());
  const bool on = item.widget && item.widget->IsOn();
  const unsigned version = item.texture && item.texture->texture() ? item.texture->texture()->version : 0;
  // An item that waits never counts as unchanged, which is how a picture or a size of letters that
  // was not ready is asked for again.
  if (moves == item.moves && changes == item.changes && clip == item.clip && alpha == item.alpha && on == item.on &&
      version == item.version && !item.waits) {
    return;
  }
  const bool clips_anew = moves != item.moves || changes != item.changes || clip != item.clip;
  item.moves = moves;
  item.changes = changes;
  item.clip = clip;
  item.version = version;
  item.alpha = alpha;
  item.on = on;
  if (item.widget) {
    item.clip_below = clip;
    item.clips = above ? above->clips : nullptr;
    return Redraw(item);
  }
  // A panel that merely fades keeps its clip number and its list of halves; its items notice the
  // alpha by themselves.
  if (!clips_anew) return;
  item.clip_below = clip;
  item.clips = above ? above->clips : nullptr;
  if (!item.panel->clips()) return;
  static unsigned last_clip = 0;
  // A number not used before tells the items below that their clipping is different, without
  // comparing the lists.
  item.clip_below = ++last_clip;
  auto clips = item.clips ? *item.clips : std::vector<Half>();
  const Frame2 frame = FrameOf(*item.object);
  const Rect view = item.panel->view();
  const Vec2 low(view.x, view.y), high(view.x + view.width, view.y + view.height);
  const std::array path{frame(low), frame({high.x, low.y}), frame(high), frame({low.x, high.y})};
  // The corners run anticlockwise, with the inside to the left of each edge. A mirrored frame
  // turns that round: right (-1, 0) and up (0, 1) give -1 < 0, and the halves are negated to keep
  // the inside.
  const bool mirrored = frame.right.x * frame.up.y < frame.right.y * frame.up.x;
  for (int i = 0; i < 4; ++i) {
    const Half half = HalfBeside(path[i], path[(i + 1) % 4]);
    clips.push_back(mirrored ? -half : half);
  }
  item.clips = std::make_shared<const std::vector<Half>>(std::move(clips));
}

// Builds the corners of one widget at the end of fresh_. One that is off or has no alpha gets
// none, and then its count of zero takes it out of the batches.
void Widgets::Redraw(Item& item) {
  const int first = static_cast<int>(fresh_.size());
  const Look old = std::exchange(item.look, {});
  item.waits = item.solid = false;
  if (item.on && item.alpha > 0) {
    const Frame2 frame = FrameOf(*item.object);
    Pen pen(fresh_, frame, item.clips ? std::span<const Half>(*item.clips) : std::span<const Half>());
    const Colour& colour = item.widget->colour();
    pen.look.colour = {Byte(colour.r), Byte(colour.g), Byte(colour.b), Byte(item.alpha)};
    const Sort sort = SortOf(*item.widget);
    // True for a sprite whose frame is neither turned nor scaled, so that one unit is one pixel.
    pen.whole =
        sort == Sort::kSprite && glm::distance(frame.right, Vec2(1, 0)) + glm::distance(frame.up, Vec2(0, 1)) < 0.001f;
    Guard(*item.widget, "picture", [&] {
      if (sort == Sort::kSprite) DrawSprite(static_cast<const UISprite&>(*item.widget), item, pen);
      if (sort == Sort::kTexture) DrawTexture(static_cast<const UITexture&>(*item.widget), frame, item, pen);
      if (sort == Sort::kModel) DrawModel(static_cast<const UIModel&>(*item.widget), frame, item, pen);
      if (sort == Sort::kLabel) DrawLabel(static_cast<const UILabel&>(*item.widget), frame, item, pen);
    });
  }
  const int count = static_cast<int>(fresh_.size()) - first;
  // Hides what is beneath only as a single opaque quad over the whole screen; a mask, an outline
  // or cut black could leave gaps.
  item.covers = item.solid && item.alpha >= 1 && count == 4 && !item.look.alpha && !item.look.outlined &&
                !item.look.cuts_black && CoverScreen(std::span(fresh_).subspan(first));
  // New corners can replace the old ones in place only if there are as many and the batch still
  // fits. Without corners the look does not matter, as Arrange skips such an item.
  arranged_ &= count == item.count && (!count || old == item.look);
  // Until all is arranged anew, the old corners count.
  item.fresh = first;
  item.fresh_count = count;
}

// Puts all corners in order, and as many widgets as possible into one call.
void Widgets::Arrange() {
  // A separate vector, since corners_ is still read for the items that have nothing fresh.
  std::vector<Corner> all;
  all.reserve(corners_.size() + fresh_.size());
  batches_.clear();
  for (auto& item : items_) {
    const auto& from = item.fresh < 0 ? corners_ : fresh_;
    const int start = item.fresh < 0 ? item.first : item.fresh;
    if (item.fresh >= 0) item.count = item.fresh_count;
    item.fresh = -1;
    item.first = static_cast<int>(all.size());
    if (!item.count) continue;
    all.insert(all.end(), from.begin() + start, from.begin() + start + item.count);
    // Only neighbours are joined, because the order is what puts one over another: the looks A, A,
    // B, A make three batches.
    if (batches_.empty() || !(batches_.back().look == item.look)) batches_.push_back({item.look, item.first, 0});
    batches_.back().count += item.count;
  }
  corners_ = std::move(all);
  arranged_ = true;
  Send(0, static_cast<int>(corners_.size()));
}

void Widgets::Send(int first, int count) {
  if (!count) return;
  corners_sent += count;
  // Besides the attributes, this brings back the element buffer that the last call below fills.
  glBindVertexArray(arrays_);
  glBindBuffer(GL_ARRAY_BUFFER, buffer_);
  const int size = static_cast<int>(corners_.size());
  if (first == 0 && count == size) {  // a new memory area, as the card may still read the old one
    // A quarter more than needed, so that a slowly growing list does not need more room each time:
    // 1000 corners reserve 1250. The room never shrinks.
    buffer_room_ = std::max(buffer_room_, size + size / 4);
    glBufferData(GL_ARRAY_BUFFER, buffer_room_ * static_cast<long>(sizeof(Corner)), nullptr, GL_DYNAMIC_DRAW);
  }
  glBufferSubData(GL_ARRAY_BUFFER, first * static_cast<long>(sizeof(Corner)), count * static_cast<long>(sizeof(Corner)),
                  &corners_[first]);
  // The order of corners is the same for any quad, so it is written anew only when the room has
  // grown. Room for 1250 corners gives 312 quads, the first with the indices 0, 1, 2 and 0, 2, 3.
  const int quads = buffer_room_ / 4;
  if (quads <= order_room_) return;
  order_room_ = quads;
  std::vector<GLuint> order;
  order.reserve(6ul * quads);
  for (GLuint i = 0; i < 4u * quads; i += 4) order.insert(order.end(), {i, i + 1, i + 2, i, i + 2, i + 3});
  glBufferData(GL_ELEMENT_ARRAY_BUFFER, static_cast<long>(order.size() * sizeof(GLuint)), order.data(), GL_STATIC_DRAW);
}

// ---- Drawing

const card::Program& Widgets::ProgramFor(const Look& look) {
  // One bit for each option, so 32 combinations at most. For the textures it only counts whether
  // there is one: a picture of its own with an alpha mask from the sheet gives 1 + 4 = 5.
  const int number =
      (look.own != 0) | look.outlined << 1 | look.alpha << 2 | (look.own_mask != 0) << 3 | look.cuts_black << 4;
  auto& program = programs_[number];
  if (!program) {
    std::string options;
    if (look.own) options += "OWN ";
    if (look.outlined) options += "OUTLINE ";
    if (look.alpha) options += "ALPHA ";
    if (look.own_mask) options += "OWN_MASK ";
    if (look.cuts_black) options += "CUTS_BLACK ";
    program = std::make_unique<card::Program>(options, kVertex, kFragment);
    program->Use();
    // The units are set once, as they stay with the program. The sheet needs no call, because a
    // sampler starts at unit 0.
    program->Set("own", 1);
    program->Set("own_mask", 2);
  }
  program->Use();
  return *program;
}

void Widgets::Draw() {
  draws = 0;
  if (batches_.empty()) return;
  glDisable(GL_DEPTH_TEST);
  glDisable(GL_CULL_FACE);
  glEnable(GL_BLEND);
  // For colours already multiplied by their alpha, as the vertex shader makes them.
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glBindVertexArray(arrays_);
  glActiveTexture(GL_TEXTURE0);
  glBindTexture(GL_TEXTURE_2D_ARRAY, textures_.sheet()->texture());
  for (const Batch& batch : batches_) {
    // Cuts off what the covering item hides. A batch of 40 corners from 0 with seen_from_ at 24
    // leaves 16 from 24 on; that is 24 indices, starting after 24 / 4 * 6 = 36. With nothing
    // covering, seen_from_ is -1 and changes nothing.
    const int first = std::max(batch.first, seen_from_), count = batch.first + batch.count - first;
    if (count <= 0) continue;
    ProgramFor(batch.look).Set("screen", UIRoot::pixels());
    if (batch.look.own) {
      glActiveTexture(GL_TEXTURE1);
      glBindTexture(GL_TEXTURE_2D, batch.look.own);
    }
    if (batch.look.own_mask) {
      glActiveTexture(GL_TEXTURE2);
      glBindTexture(GL_TEXTURE_2D, batch.look.own_mask);
    }
    const auto start = static_cast<std::size_t>(first) / 4 * 6 * sizeof(GLuint);
    glDrawElements(GL_TRIANGLES, count / 4 * 6, GL_UNSIGNED_INT, reinterpret_cast<const void*>(start));
    ++draws;
  }
  glActiveTexture(GL_TEXTURE0);
}

void Widgets::DrawSprite(const UISprite& sprite, Item& item, Pen& pen) {
  const Sprite* shape = sprite.sprite();
  if (!shape || !sprite.atlas()->texture) return;
  const Textures::Place* picture = textures_.Find(*sprite.atlas()->texture, Textures::Use::kSprites);
  item.waits = !picture;
  if (!picture) return;
  item.look.own = picture->own;
  pen.look.layer = static_cast<std::uint8_t>(picture->layer);
  // The size of a pixel as it is on the card, which is larger than one of the file when the
  // picture was shrunk. The places in the sprite are still counted in pixels of the file.
  pen.pixel = picture->pixel * picture->step;
  pen.look.grey = sprite.m_grey ? 255 : 0;

  Rect rect = sprite.rect();
  const bool filled = sprite.m_kind == UISprite::Kind::Filled;
  const float part = filled ? std::clamp(sprite.fillAmount(), 0.0f, 1.0f) : 1;
  if (part <= 0) return;
  // This kind narrows the area before it is sliced, so borders stay whole; the other kinds cut the
  // finished shape. Inverted, the right edge stays: a width of 100 at 0.3 starts 70 further right
  // and is 30 wide.
  if (filled && sprite.m_fill == UISprite::Fill::Width) {
    if (sprite.m_invert) rect.x += rect.width * (1 - part);
    rect.width *= part;
  }
  const auto draw = [&] {
    const Vec2 corner = picture->corner + Vec2(shape->place.x, shape->place.y) * picture->pixel;
    const auto piece = [&](Vec2 from, Vec2 to, Vec2 low, Vec2 high) {
      // Swaps the sides of the area and leaves the picture coordinates alone, which mirrors the
      // piece.
      if (sprite.m_flip) from.x = rect.width - from.x, to.x = rect.width - to.x;
      const float top = rect.y + rect.height;
      // Pieces are measured down from the upper left corner, but the rect grows upwards from the
      // lower left one, hence the subtraction from top.
      pen.Quad({rect.x + from.x, top - to.y}, {rect.x + to.x, top - from.y},
               corner + Vec2(low.x, high.y) * picture->pixel, corner + Vec2(high.x, low.y) * picture->pixel);
    };
    const Vec2 size(rect.width, rect.height);
    const Vec2 pixels(shape->place.width, shape->place.height);
    if (sprite.m_kind == UISprite::Kind::Tiled) {
      Sprite tile = *shape;
      tile.border = Vec4(0);
      // The last row and column are cut: a tile of 20 on a width of 50 starts at 0, 20 and 40, and
      // the third shows half its pixels. The 0.01 keeps rounding from adding a sliver.
      for (float y = 0; y < size.y - 0.01f; y += shape->size.y) {
        for (float x = 0; x < size.x - 0.01f; x += shape->size.x) {
          const Vec2 at(x, y);
          const Vec2 end = glm::min(at + shape->size, size);
          piece(at, end, Vec2(0), pixels * (end - at) / shape->size);
        }
      }
    } else if (sprite.m_kind == UISprite::Kind::Simple || shape->border == Vec4(0)) {
      piece(Vec2(0), size, Vec2(0), pixels);
    } else {
      Slice(*shape, size, piece);
    }
  };
  if (!filled || part == 1 || sprite.m_fill == UISprite::Fill::Width) return draw();

  const Vec2 low(rect.x, rect.y), high(rect.x + rect.width, rect.y + rect.height);
  if (sprite.m_fill == UISprite::Fill::Horizontal) {
    const float edge = rect.x + rect.width * (sprite.m_invert ? 1 - part : part);
    // What stays is to the left of the line from the first point to the second. Going up keeps the
    // left part, and going down keeps the right one for an inverted fill.
    sprite.m_invert ? pen.Clip({edge, high.y}, {edge, low.y}) : pen.Clip({edge, low.y}, {edge, high.y});
    return draw();
  }
  if (sprite.m_fill == UISprite::Fill::Vertical) {
    const float edge = rect.y + rect.height * (sprite.m_invert ? 1 - part : part);
    sprite.m_invert ? pen.Clip({low.x, edge}, {high.x, edge}) : pen.Clip({high.x, edge}, {low.x, edge});
    return draw();
  }
  // Like a clock, from the top to the right, in pieces of at most a half.
  const Vec2 middle = (low + high) / 2.0f;
  const auto hand = [&](float share) {
    const float angle = share * glm::two_pi<float>();
    return middle + Vec2(sprite.m_invert ? -std::sin(angle) : std::sin(angle), std::cos(angle));
  };
  // Two cuts together can only leave an angle of up to a half turn, so a part of 0.75 is drawn as
  // 0 to 0.5 and 0.5 to 0.75. Both cuts must be taken off again, or the second piece would be cut
  // by the first one's.
  for (float from = 0; from < part; from += 0.5f) {
    const Vec2 start = hand(from), end = hand(std::min(part, from + 0.5f));
    sprite.m_invert ? pen.Clip(middle, start) : pen.Clip(start, middle);
    sprite.m_invert ? pen.Clip(end, middle) : pen.Clip(middle, end);
    draw();
    pen.Unclip();
    pen.Unclip();
  }
}

// A copy that is kept as long as the widget stays as it is.
Widgets::Part Widgets::Soften(const Part& part, Vec2 size, float radius, Item& item) {
  // A radius of 10 gives a step of 5, so an area 200 wide is copied into 40 pixels and blurred
  // there with a radius of 2.
  const float step = std::clamp(radius / 2, 1.0f, 8.0f);  // a soft picture needs no more pixels than this
  const std::array from{
      static_cast<float>(part.picture.number), part.low.x, part.low.y, part.high.x, part.high.y, size.x, radius};
  // The picture's number is part of the comparison, as it is never used twice; the texture name
  // alone might be. The item holds the copy, because its look refers to that texture.
  if (!item.blurred || item.blurred_from != from) {
    item.blurred_from = from;
    item.blurred = blur_.Make(part.picture, textures_.sheet()->texture(), part.low, part.high,
                              glm::ivec2(glm::max(size / step, Vec2(1))), radius / step);
  }
  const Vec2 pixel = 1.0f / Vec2(item.blurred->width, item.blurred->height);
  return {{item.blurred->texture(), 0, Vec2(0), pixel}, Vec2(0), Vec2(1)};
}

void Widgets::DrawTexture(const UITexture& texture, const Frame2& frame, Item& item, Pen& pen) {
  if (!texture.texture()) {
    // Without a texture the item is asked again only while one is loading; loads_ notes this apart
    // from pictures that are merely on their way to the card.
    item.waits = texture.IsLoading();
    loads_ |= item.waits;
    return;
  }
  const Rect rect = texture.rect();
  const Vec2 size(rect.width, rect.height);
  const Vec2 pixels(texture.texture()->width, texture.texture()->height);
  const Vec2 start = Vec2(texture.m_part.x, texture.m_part.y) * pixels;
  const Vec2 part = Vec2(texture.m_part.z, texture.m_part.w) * pixels - start;
  Vec2 share(1);  // of that part that is to be seen
  // The larger ratio fills the area and the other direction is cropped. For 200 x 100 units and
  // 100 x 100 pixels the ratios are 2 and 1, so the share is (1, 0.5), the middle half of the
  // height.
  if (texture.m_fit == UITexture::Fit::Cover) share = size / part / std::max(size.x / part.x, size.y / part.y);
  // One that still grows is taken as large as it will be.
  const float scale = std::max(glm::length(frame.right), UIRoot::pixels().y / UIRoot::kHeight);
  const Vec2 pixels_in_one = share * part / (size * scale);
  // The direction that is shrunk less decides, so that neither loses detail: 400 pixels on 200 of
  // the screen give 2, and half the size is enough.
  const float shrunk = std::min(pixels_in_one.x, pixels_in_one.y);
  const Textures::Place* picture = textures_.Find(*texture.texture(), Textures::Use::kWidget, shrunk);
  item.waits = !picture;
  if (!picture) return;
  item.solid = picture->solid;
  Part shown{*picture, picture->corner + (start + (1.0f - share) / 2.0f * part) * picture->pixel, {}};
  shown.high = shown.low + share * part * picture->pixel;
  if (texture.m_blur > 0) shown = Soften(shown, size, texture.m_blur, item);
  item.look.own = shown.picture.own;
  item.look.cuts_black = texture.m_shader.ends_with("CutoffBlack");
  pen.look.layer = static_cast<std::uint8_t>(shown.picture.layer);
  pen.pixel = glm::abs(shown.picture.pixel) * shown.picture.step;
  pen.look.grey = texture.m_shader.ends_with("GrayScale") ? Byte(texture.m_lerp) : 0;

  const auto at = [&](Vec2 part) {  // from the upper left corner
    if (texture.m_flip) part.x = 1 - part.x;
    return Vec2(rect.x, rect.y + rect.height) + Vec2(part.x, -part.y) * size;
  };
  const Vec4& crop = texture.m_crop;
  if (crop != Vec4(0, 0, 1, 1)) {
    const std::array path{at({crop.x, crop.w}), at({crop.z, crop.w}), at({crop.z, crop.y}), at({crop.x, crop.y})};
    for (int i = 0; i < 4; ++i) {
      const Vec2 &from = path[i], &to = path[(i + 1) % 4];
      // Flipping mirrors the points that at gives, which would reverse the path and keep the
      // outside, so the ends are exchanged.
      texture.m_flip ? pen.Clip(to, from) : pen.Clip(from, to);
    }
  }
  const auto piece = [&](Vec2 from, Vec2 to, Vec2 mask_low, Vec2 mask_high) {
    pen.Quad(at(from), at(to), glm::mix(shown.low, shown.high, from), glm::mix(shown.low, shown.high, to), mask_low,
             mask_high);
  };

  if (const TexturePtr& alpha = texture.alphaTexture()) {
    const Textures::Place* mask = textures_.Find(*alpha, Textures::Use::kWidget, shrunk);
    // Nothing is drawn until the mask is there, as the picture would otherwise appear without it
    // for some frames.
    item.waits = !mask;
    if (!mask) return;
    item.look.alpha = true;
    item.look.own_mask = mask->own;
    pen.look.mask_layer = static_cast<std::uint8_t>(mask->layer);
    return piece(Vec2(0), Vec2(1), mask->corner, mask->corner + Vec2(alpha->width, alpha->height) * mask->pixel);
  }
  const AtlasPtr atlas = texture.m_mask.empty() ? nullptr : Assets::AtlasOf(texture.m_mask);
  const Sprite* outline = atlas ? atlas->Find(texture.m_mask) : nullptr;
  if (!outline) return piece(Vec2(0), Vec2(1), {}, {});
  const Textures::Place* mask = textures_.Find(*atlas->texture, Textures::Use::kSprites);
  item.waits = !mask;
  if (!mask) return;
  item.look.outlined = true;
  pen.look.mask_layer = static_cast<std::uint8_t>(mask->layer);
  // The outline is laid over the picture, and scaled with it.
  const Vec2 corner = mask->corner + Vec2(outline->place.x, outline->place.y) * mask->pixel;
  // The outline is sliced at the picture's natural size and the pieces are then turned into shares
  // of it. A picture 400 pixels wide with an outline of 0.5 units per pixel is 200 wide, so a
  // piece from 20 on starts at 0.1 of the widget.
  const Vec2 natural = pixels * (outline->size.x / outline->place.width);
  Slice(*outline, natural, [&](Vec2 from, Vec2 to, Vec2 start, Vec2 end) {
    piece(from / natural, to / natural, corner + start * mask->pixel, corner + end * mask->pixel);
  });
}

// A figure stands on its feet, in the middle of its widget, and on a soft shadow.
void Widgets::DrawModel(const UIModel& model, const Frame2& frame, Item& item, Pen& pen) {
  const Rect rect = model.rect();
  const float height = rect.height * glm::length(frame.up);
  if (height < 1 || !figures_.Prepare(model, height, *item.figure)) return;
  const Vec2 size = item.figure->size * rect.height;
  const Vec2 foot(rect.x + rect.width / 2, rect.y);
  // The shadow comes from the sheet and the figure from a texture of its own. Their looks differ,
  // which is why they are two items.
  if (item.spot) {
    const AtlasPtr atlas = Assets::AtlasOf("menu_spot");
    const Sprite* spot = atlas ? atlas->Find("menu_spot") : nullptr;
    const Textures::Place* picture = spot ? textures_.Find(*atlas->texture, Textures::Use::kSprites) : nullptr;
    item.waits = spot && !picture;
    if (!picture) return;
    pen.pixel = picture->pixel * picture->step;
    pen.look.layer = static_cast<std::uint8_t>(picture->layer);
    const Figures::Figure& figure = *item.figure;
    // The sideways middle of the figure as a share of its height. With x from -0.2 to 0.6 and a
    // height of 2 this is 0.1, or 30 units on a rect 300 high.
    const float side = (figure.low.x + figure.high.x) / 2 / (figure.high.y - figure.low.y) * rect.height;
    const Vec2 feet = foot + Vec2(model.m_flip ? -side : side, 0);
    const Vec2 half(std::min(size.x * 0.42f, rect.height * 0.3f), 17);
    const Vec2 corner = picture->corner + Vec2(spot->place.x, spot->place.y) * picture->pixel;
    return pen.Quad(feet - half, feet + half, corner,
                    corner + Vec2(spot->place.width, spot->place.height) * picture->pixel);
  }
  const card::Target& texture = *item.figure->texture;
  item.look.own = texture.texture();
  pen.pixel = 1.0f / Vec2(texture.width, texture.height);
  // The picture may be higher than the widget; what is over is shared equally above and below. A
  // height of 140 on a rect of 100 starts 20 below the foot.
  const Vec2 low = foot - Vec2(size.x / 2, (size.y - rect.height) / 2);
  const float left = model.m_flip ? 1 : 0;  // the card begins below
  pen.Quad(low, low + size, {left, 0}, {1 - left, 1});
}

void Widgets::DrawFigures(int samples) {
  for (auto& item : items_) {
    const bool seen = item.count && item.first >= seen_from_;
    // The spot shares the figure of the item after it and is passed over, so that a figure is not
    // drawn twice. Figures beneath a covering item are left out, too.
    if (item.figure && !item.spot && seen) waits_ |= !figures_.Draw(*item.figure, samples);
  }
}

// Letters are made for the pixels of the screen. While a label grows or shrinks it keeps the old ones, as each size has
// letters of its own.
void Widgets::DrawLabel(const UILabel& label, const Frame2& frame, Item& item, Pen& pen) {
  const float scale = std::max(glm::length(frame.right), glm::length(frame.up));
  if (scale < 0.001f) return;
  const float usual = UIRoot::pixels().y / UIRoot::kHeight;
  const bool moves = std::exchange(item.scale, scale) != scale;
  const bool readable = scale > usual / 10;  // else it is about to grow
  if (!item.letters) {
    // A label first met at less than half the usual scale gets letters of the usual size at once,
    // so that growing to it needs no others.
    item.letters = scale < usual / 2 ? usual : scale;
  } else if (!moves && readable) {
    item.letters = scale;
  }
  // Keeps the label coming back through Refresh. As soon as two redraws find the same scale, the
  // branch above makes the letters fit it and the waiting ends.
  item.waits = readable && item.letters != scale;

  const Vec2 corner = label.textCorner();
  TextColours colours;
  colours.text = Colour(Vec3(label.colour()), item.alpha);
  if (label.m_gradient) colours.top = label.m_top, colours.bottom = label.m_bottom;
  if (label.m_outlined) colours.edge = label.m_outline;
  // Upright letters stand on whole pixels.
  const bool upright = item.letters == scale && std::abs(frame.right.y) + std::abs(frame.up.x) < 0.0001f &&
                       std::abs(frame.right.x - frame.up.y) < 0.0001f;
  // Upright text is laid out directly in pixels of the screen, so its frame changes nothing.
  // Otherwise it is laid out in pixels of the letters, and the frame is divided by their scale to
  // bring it back to the right size.
  pen.SetFrame(upright ? Frame2() : Frame2{frame.origin, frame.right / item.letters, frame.up / item.letters});
  pen.pixel = Vec2(1.0f / Sheet::kSize);
  const auto bytes = [](const Colour& c) { return std::array{Byte(c.r), Byte(c.g), Byte(c.b), Byte(c.a)}; };
  for (const TextQuad& quad :
       label.layout().Draw(upright ? frame(corner) : corner * item.letters, item.letters, colours)) {
    const Sheet::Place& place = PlaceOf(*quad.bitmap);
    pen.look.layer = static_cast<std::uint8_t>(place.layer);
    pen.look.colour = bytes(quad.top);
    pen.below = bytes(quad.bottom);
    // With the clear margin around it, so that turned ones have soft edges.
    const Vec2 low = quad.corner - 1.0f, shape(quad.bitmap->width + 2, quad.bitmap->height + 2);
    const Vec2 picture = Vec2(place.x, place.y) * pen.pixel, end = picture + shape * pen.pixel;
    // The rows of a bitmap run downwards, so the lower corner of the quad takes the larger y of
    // the picture.
    pen.Quad(low, low + shape, {picture.x, end.y}, {end.x, picture.y});
  }
}

const Sheet::Place& Widgets::PlaceOf(const GlyphBitmap& glyph) {
  // The key is the address of the bitmap, so an entry must not outlive it; ForgetGlyphs drops both
  // together.
  const auto [known, added] = glyphs_.try_emplace(&glyph);
  if (!added) return known->second;
  const int width = glyph.width + 2, height = glyph.height + 2;
  // White pixels whose alpha is the coverage, so that the tint alone gives the colour. A glyph of
  // 5 x 7 takes 7 x 9 with its margin, and pixel (1, 1) reads coverage 0.
  std::vector<std::uint8_t> white(4ul * width * height, 255);
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      const bool margin = x == 0 || y == 0 || x > glyph.width || y > glyph.height;
      white[4ul * (y * width + x) + 3] = margin ? 0 : glyph.coverage[(y - 1) * glyph.width + x - 1];
    }
  }
  known->second = textures_.sheet()->Add(Pixels(white.data(), width, height, 0));
  glyph_pixels_ += known->second.width * known->second.height;
  return known->second;
}

// Corners already made still point at the places removed here, so the labels have to be redrawn
// before the next Draw, as Update does right after this call.
void Widgets::ForgetGlyphs() {
  Font::ForgetBitmaps();
  for (auto& [glyph, place] : glyphs_) textures_.sheet()->Remove(place);
  glyphs_.clear();
  glyph_pixels_ = 0;
}

}  // namespace engine
