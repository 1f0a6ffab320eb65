#include "engine/picture/Picture.h"

#include <malloc.h>

#include <fstream>
#include <thread>

#include "engine/assets/Assets.h"
#include "engine/assets/Bundle.h"
#include "engine/core/Log.h"
#include "engine/core/Scenes.h"
#include "engine/core/Time.h"
#include "engine/device/Window.h"
#include "engine/picture/Widgets.h"
#include "engine/picture/World.h"
#include "engine/ui/UIRoot.h"

namespace engine::Picture {

namespace {

// All that is on the card. When the card forgets it, it is made again.
struct Studio {
  Textures textures;
  Models models{textures};
  World world{textures, models};
  Widgets widgets{textures, models};
  unsigned tree = 0;
  const unsigned age = card::Age();
};
auto& studio = *new std::unique_ptr<Studio>;
Stats last;

bool Ready() {
  static bool told = false;
  const unsigned age = card::Age();
  if (!age) {
    if (!std::exchange(told, true)) LogWarning("Without OpenGL there is no picture. The game runs on.");
    return false;
  }
  if (!studio || studio->age != age) {
    // Else what unpacked pictures have taken stays when they go.
    mallopt(M_MMAP_THRESHOLD, 1 << 20);
    mallopt(M_TRIM_THRESHOLD, 16 << 20);
    studio = std::make_unique<Studio>();
  }
  return true;
}

// Finds the roots of the widgets, and all that stands in the world.
void Collect(SceneObject& object, bool in_widgets, std::vector<Ref<SceneObject>>& roots) {
  if (!object.active()) return;
  if (!in_widgets && object.GetComponent<UIRoot>()) {
    in_widgets = true;
    roots.push_back(&object);
  }
  studio->world.Add(object, in_widgets);
  for (int i = 0; i < object.childCount(); ++i) Collect(*object.child(i), in_widgets, roots);
}

// Its sheets are large, and the lobby needs most of them at once. So they come while nothing else does.
void PrepareTheme() {
  if (studio->textures.Busy()) return;
  for (const auto& sheet : Assets::Sheets()) {
    if (!studio->textures.Find(*sheet, Textures::Use::kSprites)) break;
  }
  studio->textures.Begin();  // nobody waits for them
}

// Finds what there is to see. True when objects have come or gone.
bool Look() {
  card::DropEnded();
  studio->textures.Begin();
  World& world = studio->world;
  Widgets& widgets = studio->widgets;
  bool anew = false;
  for (bool in_order = false; !in_order;) {
    if (std::exchange(studio->tree, SceneObject::treeChanges()) != SceneObject::treeChanges()) {
      anew = true;
      std::vector<Ref<SceneObject>> roots;
      world.Clear();
      for (auto& root : SceneObject::Roots()) Collect(*root, false, roots);
      std::ranges::stable_sort(roots, {}, [](auto& root) { return root->template GetComponent<UIRoot>()->m_depth; });
      widgets.Collect(roots);
    }
    in_order = widgets.Update();
    if (!in_order) studio->tree = 0;
  }
  return anew;
}

void Paint(GLuint frame, int margin, int samples) {
  World& world = studio->world;
  Widgets& widgets = studio->widgets;
  widgets.DrawFigures(samples);
  const glm::ivec2 size(UIRoot::pixels());
  glBindFramebuffer(GL_FRAMEBUFFER, frame);
  glClearColor(0, 0, 0, 1);
  glClear(GL_COLOR_BUFFER_BIT);
  world.Draw(frame, size, margin, samples, widgets.Cover());
  glBindFramebuffer(GL_FRAMEBUFFER, frame);
  glViewport(0, margin, size.x, size.y);
  widgets.Draw();
  world.DrawOverWidgets();
  PrepareTheme();
  last = {widgets.draws + world.draws, world.draws, widgets.corners_sent};
}

// Until a new place is whole, the window keeps the old one. All in seconds.
constexpr double kCalm = 0.03;  // a new scene comes in steps, with some time in between
constexpr int kCalmFrames = 2;  // where they take longer than that
constexpr double kForScenes = 10, kForPictures = 0.4;
double came_at = 0, whole_at = -1;
int quiet = 0;       // frames since something came
bool asked = false;  // what is new has been painted once, and so has asked for all its pictures

void Comes() { came_at = Time::real_now, quiet = 0; }
bool IsCalm() { return Time::real_now - came_at >= kCalm && quiet >= kCalmFrames; }

// What takes too long is shown as it comes.
bool KeepsOldOne() { return whole_at >= 0 && Time::real_now - whole_at <= (IsCalm() ? kForPictures : kForScenes); }

// Painting would only take time from the pictures that are on their way.
bool IsToCome(bool anew) {
  if (anew) asked = false;
  const bool comes = !IsCalm();
  const bool waits = studio->widgets.Loads() || (studio->widgets.Waits() && studio->textures.Busy());
  if (!KeepsOldOne()) return false;
  if (!waits && (!comes || !std::exchange(asked, true) || studio->world.Waits())) return false;
  ++quiet;
  if (comes && (waits || Bundle::Busy())) Comes();
  return true;
}

// Whether nothing is missing in the last frame.
bool IsWhole() {
  const bool comes = !IsCalm();
  const bool undrawn = studio->widgets.Waits() || (comes && studio->world.Waits());
  const bool waits = studio->widgets.Loads() || (undrawn && studio->textures.Busy());
  ++quiet;
  if (Scenes::Busy() || (comes && (waits || Bundle::Busy() || !last.draws))) Comes();
  const bool first = whole_at < 0;  // anything is better than no picture
  if (!waits && last.draws && (first || IsCalm())) {
    whole_at = Time::real_now;
    return true;
  }
  return !first && !KeepsOldOne();
}

}  // namespace

bool Draw() {
  if (!Ready()) return false;
  // Without a card the processor draws, and has better things to do.
  static const std::string card = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
  static const bool slow = card.starts_with("llvmpipe") || card.starts_with("softpipe");
  if (Scenes::Busy() && whole_at >= 0 && Time::real_now - whole_at < kForScenes) {
    Comes();
    return false;  // nobody would see it
  }
  if (IsToCome(Look())) return false;
  Paint(0, Window::Margin(), slow ? 0 : samples);
  return IsWhole();
}

Image Take() {
  if (!Ready()) return {};
  const int width = static_cast<int>(UIRoot::pixels().x), height = static_cast<int>(UIRoot::pixels().y);
  const card::Target target(width, height, true);
  Look();
  Paint(target.frame(), 0, samples);
  // What still waits when nothing is on its way waits for ever.
  for (int idle = 0; idle < 5 && (studio->widgets.Waits() || studio->world.Waits()); ++idle) {
    if (studio->textures.Busy()) idle = 0;
    std::this_thread::sleep_for(std::chrono::milliseconds(1));
    Look();
    Paint(target.frame(), 0, samples);
  }
  Image image{width, height, std::vector<std::uint8_t>(4ul * width * height)};
  glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
  const auto rows = image.pixels.begin();
  for (long row = 4l * width, low = 0, high = height - 1; low < high; ++low, --high) {  // the card begins below
    std::swap_ranges(rows + low * row, rows + (low + 1) * row, rows + high * row);
  }
  for (std::size_t i = 3; i < image.pixels.size(); i += 4) image.pixels[i] = 255;
  return image;
}

bool Shot(const std::string& file) {
  const Image image = Take();
  if (!image.width) return false;
  if (std::ofstream(file, std::ios::binary) << image.ToPng() << std::flush) return true;
  LogError("The picture cannot be written to " + file);
  return false;
}

const Stats& stats() { return last; }

}  // namespace engine::Picture
