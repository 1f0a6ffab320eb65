/*
 * Draws small pictures made of coloured blocks and checks what comes out, by the colour at chosen
 * places and by the number of calls and corners sent. Each test puts widgets under the root, calls
 * Look to draw and keep the image, and then reads points in UI units from the middle of the
 * screen. A change to a widget is seen only after another Look. Black is the empty background, so
 * it also stands for clipped, clear or missing.
 */
#include "engine/world/Camera.h"
#include "tests/picture/Screen.h"

namespace engine {
namespace {

class WidgetPicture : public Screen {
 protected:
  // Nine fields of 20 pixels: corners red, edges green, the middle blue. Ten pixels of it are five units.
  static AtlasPtr Nine(Sprite::Middle middle = Sprite::Middle::kStretch) {
    auto atlas = MakeAtlas({"rgr", "gbg", "rgr"}, 20);
    atlas->sprites["nine"] = {{0, 0, 60, 60}, {20, 20, 20, 20}, middle, {30, 30}};
    atlas->sprites["left"] = {{0, 0, 20, 60}, Vec4(0), middle, {10, 30}};
    return atlas;
  }
  Ref<UISprite> AddSprite(const AtlasPtr& atlas, const char* name, Vec2 place, Vec2 size,
                          Ref<SceneObject> parent = nullptr) {
    auto sprite = Add<UISprite>(place, size, parent);
    sprite->SetAtlas(atlas);
    sprite->SetSprite(name);
    return sprite;
  }
};

TEST_F(WidgetPicture, ManyWidgetsAreOneCallAndQuietOnesSendNothing) {
  const auto atlas = Nine();
  std::vector<Ref<UISprite>> sprites;
  // Fifty in a row and forty rows, 20 by 15 units apart, so that these sprites of 18 by 13 do not
  // touch.
  for (int i = 0; i < 2000; ++i) {
    sprites.push_back(AddSprite(atlas, "nine", {i % 50 * 20 - 500, i / 50 * 15 - 300}, {18, 13}));
    sprites.back()->m_kind = UISprite::Kind::Sliced;
  }
  Look();
  EXPECT_LE(Picture::stats().draws, 10);
  // Nothing has changed since Look, so no corners are sent, though the calls to draw are still
  // made.
  Picture::Draw();
  EXPECT_EQ(Picture::stats().corners, 0);
  EXPECT_LE(Picture::stats().draws, 10);

  sprites[7]->SetColour({1, 1, 1, 0.5f});
  Picture::Draw();
  EXPECT_GT(Picture::stats().corners, 0);
  // A sliced sprite has nine fields of four corners, 36 in all. More would mean that its
  // neighbours were sent again.
  EXPECT_LE(Picture::stats().corners, 36);
  sprites[9]->object().SetLocalPosition({0, 0, 0});
  Picture::Draw();
  EXPECT_GT(Picture::stats().corners, 0);
  EXPECT_LE(Picture::stats().corners, 36);
}

TEST_F(WidgetPicture, SpritesOfAllKinds) {
  using Kind = UISprite::Kind;
  using Fill = UISprite::Fill;
  // One sprite and what should be seen of it. A question mark stands where the point lies just on
  // the border of the filled part, and is not compared.
  struct Case {
    const char* what;
    Kind kind;
    Fill fill;
    float amount;
    bool invert, flip;
    // At the left, right, top and bottom edge, and in each quarter: upper right, lower right, lower left, upper left.
    std::string edges, quarters;
  };
  // The quarters tell the direction of a radial fill: 0.25 shows only the upper right one, and
  // inverted only the upper left. An amount of 3 counts as full.
  const Case cases[]{
      {"simple", Kind::Simple, {}, 1, false, false, "gggg", "rrrr"},
      {"sliced", Kind::Sliced, {}, 1, false, false, "gggg", "bbbb"},
      {"left part", Kind::Filled, Fill::Horizontal, 0.5f, false, false, "gk??", "kkbb"},
      {"right part", Kind::Filled, Fill::Horizontal, 0.5f, true, false, "kg??", "bbkk"},
      {"lower part", Kind::Filled, Fill::Vertical, 0.5f, false, false, "??kg", "kbbk"},
      {"upper part", Kind::Filled, Fill::Vertical, 0.5f, true, false, "??gk", "bkkb"},
      {"a quarter past", Kind::Filled, Fill::Radial, 0.25f, false, false, "k??k", "bkkk"},
      {"a quarter to", Kind::Filled, Fill::Radial, 0.75f, false, false, "??gg", "bbbk"},
      {"a quarter to, backwards", Kind::Filled, Fill::Radial, 0.25f, true, false, "?k?k", "kkkb"},
      {"more than all", Kind::Filled, Fill::Radial, 3, false, false, "gggg", "bbbb"},
      {"nothing", Kind::Filled, Fill::Radial, 0, false, false, "kkkk", "kkkk"},
  };
  std::vector<Vec2> places;
  for (const Case& c : cases) {
    const int i = static_cast<int>(places.size());
    // Five in a row, 200 units apart, which leaves 80 between sprites of 120.
    places.push_back({i % 5 * 200 - 400, i / 5 * 200 - 200});
    auto sprite = AddSprite(Nine(), "nine", places.back(), {120, 120});
    sprite->m_kind = c.kind;
    sprite->m_fill = c.fill;
    sprite->m_invert = c.invert;
    sprite->m_flip = c.flip;
    sprite->SetFillAmount(c.amount);
  }
  Look();
  for (std::size_t i = 0; i < places.size(); ++i) {
    const auto read = [&](std::initializer_list<Vec2> points, const std::string& expected) {
      std::string seen;
      for (const Vec2 point : points) {
        const char colour = At(places[i].x + point.x, places[i].y + point.y);
        // The length of what has been seen so far is also the index of the letter expected next.
        seen += expected[seen.size()] == '?' ? '?' : colour;
      }
      EXPECT_EQ(seen, expected) << cases[i].what;
    };
    read({{-57, 0}, {57, 0}, {0, 57}, {0, -57}}, cases[i].edges);
    read({{30, 30}, {30, -30}, {-30, -30}, {-30, 30}}, cases[i].quarters);
  }
}

TEST_F(WidgetPicture, TilesRepeatAtTheirOwnSize) {
  auto atlas = MakeAtlas({"ry"}, 20);
  atlas->sprites["pair"] = {{0, 0, 40, 20}, Vec4(0), Sprite::Middle::kStretch, {20, 10}};
  AddSprite(atlas, "pair", {0, 0}, {50, 30})->m_kind = UISprite::Kind::Tiled;
  Look();
  std::string row;
  // The sprite reaches from -25 to 25 and a pair is 20 wide, so the colours change every 10 units,
  // starting with red at -25. The third pair is cut after its red half, and 30 lies outside.
  for (int x = -20; x <= 30; x += 10) row += At(static_cast<float>(x), 0);
  EXPECT_EQ(row, "ryryrk");
}

TEST_F(WidgetPicture, PanelsClipWhatIsInsideAndFadeIt) {
  auto outer = SceneObject::Make("Outer", root)->AddComponent<UIPanel>();
  outer->SetClips(true);
  outer->SetRegion({0, 0, 200, 200});
  // The outer panel shows -100 to 100. The inner one stands at 50 and shows -50 to 150 across and
  // -50 to 50 up and down. Both together leave -50 to 100 across, so -60 and 110 are black, and so
  // is a height of 60.
  auto inner = SceneObject::Make("Inner", &outer->object())->AddComponent<UIPanel>();
  inner->object().SetLocalPosition({50, 0, 0});
  inner->SetClips(true);
  inner->SetRegion({0, 0, 200, 100});
  auto sprite = AddSprite(Nine(), "left", {0, 0}, {600, 600}, &inner->object());
  sprite->SetColour({1, 1, 0, 1});  // the sprite's middle is green
  Look();
  const auto row = [&] { return std::string{At(-60, 0), At(-40, 0), At(90, 0), At(110, 0), At(0, 40), At(0, 60)}; };
  EXPECT_EQ(row(), "kggkgk");

  // A list that scrolls: the panel moves one way, its window on the content the other way.
  inner->object().SetLocalPosition({50, 30, 0});
  // Panel up by 30 and window down by 30: the clipped area stays where it was while the content
  // moves.
  inner->SetOffset({0, -30});
  Look();
  EXPECT_EQ(row(), "kggkgk");

  // Places are in UI units, so a smaller screen must give the same row.
  UIRoot::SetPixels({960, 540});
  Look();
  EXPECT_EQ(row(), "kggkgk");

  // Set on the outer panel, yet it must reach the sprite through the inner one.
  outer->SetAlpha(0.5f);
  Look();
  EXPECT_NEAR(ColourAt(0, 0).g, 0.5f, 0.01f);
  outer->object().SetActive(false);
  Look();
  EXPECT_EQ(row(), "kkkkkk");
}

TEST_F(WidgetPicture, ACameraThatIsOffHidesWhatItShows) {
  const auto shown = SceneObject::Make("Cut-in", root);
  auto camera = shown->AddComponent<Camera>();
  camera->orthographic = true;
  auto texture = Add<UITexture>({0, 0}, {100, 100}, shown);
  texture->SetTexture(Draw({"r"}, 16));
  // On again at the end, to show that switching off loses nothing.
  for (const bool on : {true, false, true}) {
    camera->SetEnabled(on);
    Look();
    EXPECT_EQ(At(0, 0), on ? 'r' : 'k');
  }
}

TEST_F(WidgetPicture, OrderIsThatOfTheTreeThenOfDepth) {
  auto atlas = MakeAtlas({"rgb"}, 20);
  for (const int i : {0, 1, 2})
    atlas->sprites[std::string(1, "rgb"[i])] = {{20.0f * i, 0, 20, 20}, Vec4(0), {}, {10, 10}};
  auto red = AddSprite(atlas, "r", {0, 0}, {100, 100});
  auto green = AddSprite(atlas, "g", {0, 0}, {100, 100});
  // A child is drawn after its parent but before the parent's next sibling, so green still covers
  // both.
  auto child = AddSprite(atlas, "b", {0, 0}, {50, 50}, &red->object());
  Look();
  EXPECT_EQ(At(0, 0), 'g');
  red->SetDepth(1);
  Look();
  // Blue reaches only 25 units from the middle, so the point at 40 shows its parent.
  EXPECT_EQ(std::string({At(0, 0), At(40, 0)}), "br");  // the child comes along
  // Now both have depth 1, and the order among siblings decides. Red is moved to the end and stays
  // on top.
  green->SetDepth(1);
  red->object().SetSiblingIndex(5);
  Look();
  EXPECT_EQ(std::string({At(0, 0), At(40, 0)}), "br");
  green->object().SetSiblingIndex(5);
  Look();
  EXPECT_EQ(At(0, 0), 'g');
  green->object().Destroy();
  // A name that the atlas does not have draws nothing, so red is seen through the child.
  child->SetSprite("unknown");
  Look();
  EXPECT_EQ(At(0, 0), 'r');
}

TEST_F(WidgetPicture, LargePicturesAreFittedCroppedAndMixedWithAnAlpha) {
  // 800 x 400 pixels, too large to share a call.
  const auto wide = Draw({"rrggggbb", "rrggggbb", "rrggggbb", "rrggggbb"}, 100);
  auto texture = Add<UITexture>({0, 0}, {200, 200});
  texture->SetTexture(wide);
  Look();
  const auto row = [&] { return std::string{At(-90, -50), At(-40, -50), At(0, -50), At(90, -50)}; };
  // 800 pixels on 200 units are four pixels a unit: -90 is pixel 40, red, and -40 is pixel 240,
  // green.
  EXPECT_EQ(row(), "rggb");
  texture->m_fit = UITexture::Fit::Cover;
  // m_fit is a plain field, so the widget has to be told that it has changed.
  texture->MarkChanged();
  Look();
  // To cover a square, only the middle 400 pixels are used, from 200 to 600, and these are all
  // green.
  EXPECT_EQ(row(), "gggg");
  // The left half is 400 by 400, a square already, so all of it fits: red up to the middle, then
  // green.
  texture->SetPart({0, 0, 0.5f, 1});
  Look();
  EXPECT_EQ(row(), "rrgg");
  texture->SetPart({0, 0, 1, 1});
  texture->m_fit = UITexture::Fit::Stretch;
  // Cuts the widget off at 90 percent of its width, at 80, so the point at 90 is black.
  texture->SetCrop({0, 0, 0.9f, 1});
  texture->SetAlphaTexture(Draw({"wk", "ww"}, 8));  // clear in the upper right quarter
  Look();
  EXPECT_EQ(row(), "rggk");
  EXPECT_EQ(At(40, 50), 'k');

  texture->SetAlphaTexture(nullptr);
  texture->SetGrey(true);
  Look();
  const Vec4 grey = ColourAt(0, -50);
  // Pure green turns into 0.59, its usual weight in brightness, and equal red and blue show that
  // no tint is left.
  EXPECT_NEAR(grey.r, 0.59f, 0.02f);
  EXPECT_EQ(grey.r, grey.b);
  auto broken = Draw({"r"}, 8);
  // The return type is written out, because a body that only throws would give void.
  broken->decode = []() -> Image { throw std::runtime_error("no such file"); };
  // A decoder that fails, a texture without one and no texture at all: each draws nothing, and
  // none stops the picture.
  for (const TexturePtr& nothing : {broken, std::make_shared<Texture>(), TexturePtr()}) {
    texture->SetTexture(nothing);
    Look();
    EXPECT_EQ(row(), "kkkk");
  }
}

TEST_F(WidgetPicture, LettersAndSpritesShareACallAndLettersStaySharp) {
  std::vector<Ref<UILabel>> labels;
  for (int i = 0; i < 10; ++i) {
    const Vec2 place(0, i * 60 - 300);
    AddSprite(Nine(), "left", place, {300, 50});
    labels.push_back(Add<UILabel>(place, {300, 50}));
    labels.back()->SetText("HHHHH");
    labels.back()->SetFontSize(60);
    // Magenta has full blue and the sprite behind has none, so the blue of a pixel tells how much
    // of it is letter.
    labels.back()->SetColour({1, 0, 1, 1});
  }
  // How many pixels of a row are letters, and how many are neither letters nor the sprite behind them.
  const auto count = [&](const UILabel& label) {
    const Vec3 place = label.object().position() / UIRoot::kScale;
    int letters = 0, between = 0;
    for (int x = -140; x < 140; ++x) {
      // Ten units above the middle the row misses the crossbars and meets only the upright
      // strokes, two for each H.
      const Vec4 colour = ColourAt(place.x + static_cast<float>(x), place.y + 10);
      letters += colour.b > 0.95f;
      between += colour.b > 0.05f && colour.b < 0.95f;
    }
    return Vec2(letters, between);
  };
  Look();
  // Each sprite has an atlas of its own, and still all of them and the letters go in one call.
  EXPECT_LE(Picture::stats().draws, 1);
  const Vec2 whole = count(*labels[3]);
  EXPECT_GT(whole.x, 40);
  EXPECT_LE(whole.y, 20);  // one at each side of ten strokes

  labels[3]->object().SetLocalScale(Vec3(0.5f));
  Look();
  EXPECT_GT(count(*labels[3]).x, 15);
  // At half the size there are as many strokes, so the limit for blurred pixels stays the same.
  EXPECT_LE(count(*labels[3]).y, 20);
  labels[4]->SetAlpha(0);
  labels[5]->SetText("");
  Look();
  EXPECT_EQ(count(*labels[4]), Vec2(0));
  EXPECT_EQ(count(*labels[5]), Vec2(0));
}

TEST_F(WidgetPicture, NothingIsDrawnBelowWhatHidesAll) {
  Add<UITexture>({0, 0}, {200, 200})->SetTexture(Draw({"r"}, 600));
  const auto cover = Add<UITexture>({0, 0}, {1280, 720});
  cover->SetTexture(Draw({"g"}, 600));
  Look();
  EXPECT_EQ(At(0, 0), 'g');
  // The cover is opaque and fills the screen, so the red one below is not even sent. At half alpha
  // it is needed again, and there are two calls.
  EXPECT_EQ(Picture::stats().draws, 1);
  cover->SetAlpha(0.5f);
  Look();
  EXPECT_EQ(Picture::stats().draws, 2);
  cover->SetAlpha(1);
  // Alone the widget's alpha does not decide: here it is 1, but the picture is clear in its last
  // three quarters, where the middle of the screen lies.
  cover->SetTexture(Draw({"g..."}, 600));
  Look();
  EXPECT_EQ(At(0, 0), 'r') << "through the clear part";
}

TEST_F(WidgetPicture, APictureComesAlsoAfterManyThatNobodyWaitedFor) {
  auto texture = Add<UITexture>({0, 0}, {100, 100});
  std::vector<TexturePtr> left;
  for (int i = 0; i < 8; ++i) {
    // The list keeps each picture alive after the widget has gone on to the next. Draw is called
    // without Look, so none of them is looked at.
    texture->SetTexture(left.emplace_back(Draw({"r"}, 8)));
    Picture::Draw();
  }
  texture->SetTexture(Draw({"g"}, 8));
  Look();
  EXPECT_EQ(At(0, 0), 'g');
}

TEST_F(WidgetPicture, APictureLeavesWithItsLastHolderAndComesAnewWhenItChanges) {
  auto texture = Add<UITexture>({0, 0}, {100, 100});
  auto picture = Draw({"r"}, 8);
  texture->SetTexture(picture);
  Look();
  EXPECT_EQ(At(0, 0), 'r');
  picture->decode = Draw({"g"}, 8)->decode;
  // The new decoder alone changes nothing on the screen: the version marks the content as new, and
  // MarkChanged tells the widget.
  ++picture->version;
  texture->MarkChanged();
  Look();
  EXPECT_EQ(At(0, 0), 'g');
  // A weak pointer, so that the test itself does not keep it alive. The holders are this variable
  // and the widget, and once both let go it is gone, without another picture being drawn.
  const std::weak_ptr<void> on_card = picture->drawn;
  picture = nullptr;
  texture->SetTexture(nullptr);
  EXPECT_TRUE(on_card.expired());
}

}  // namespace
}  // namespace engine
