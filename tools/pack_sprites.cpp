// Packs the theme's small pictures into a few large sheets, so that a whole screen is drawn from them at once.
// pack_sprites SPRITES.JSON FOLDER writes the sheets and a sprites.json that says where each sprite is.
#include <simdjson.h>
#include <stb_image.h>
#include <stb_image_write.h>
#include <stb_rect_pack.h>

#include <algorithm>
#include <cstring>
#include <filesystem>
#include <fstream>
#include <future>
#include <iostream>
#include <map>
#include <vector>

namespace {

constexpr int kSize = 2048;  // what the picture keeps side by side in one texture
// Must stay a multiple of kStep, or the picture inside its margin would no longer begin at one.
constexpr int kMargin = 4;   // repeats the edge, so that no neighbour shines in when a sprite is drawn small
constexpr int kStep = 4;     // sprites begin at multiples of this, for the same reason

// Owns its pixels, four bytes each. x and y are the corner of the picture itself, inside the
// margin.
struct Picture {
  int width = 0, height = 0;
  std::unique_ptr<stbi_uc, decltype(&stbi_image_free)> pixels{nullptr, stbi_image_free};
  int sheet = 0, x = 0, y = 0;
};

// What the game asks for as one atlas stays on one sheet.
struct Group {
  // Point into the map in Run, whose entries stay where they are as more are added.
  std::vector<Picture*> pictures;
  long area = 0;
};

// Lays out all the groups anew on one sheet. Positions are written only on success, so after a
// failed try the pictures keep those of the last layout that fitted.
bool Pack(const std::vector<Group*>& groups, int sheet) {
  std::vector<Picture*> pictures;
  for (const Group* group : groups) pictures.insert(pictures.end(), group->pictures.begin(), group->pictures.end());
  std::vector<stbrp_rect> places;
  // Rounds up to whole steps with both margins: 100 pixels take (100 + 8 + 3) / 4 = 27 steps, 101
  // take 28.
  const auto steps = [](int length) { return (length + 2 * kMargin + kStep - 1) / kStep; };
  for (const Picture* p : pictures) places.push_back({0, steps(p->width), steps(p->height), 0, 0, 0});
  // One node for each step of the width, so the packer need not round widths up further.
  std::vector<stbrp_node> nodes(kSize / kStep);
  stbrp_context context;
  stbrp_init_target(&context, kSize / kStep, kSize / kStep, nodes.data(), static_cast<int>(nodes.size()));
  if (!stbrp_pack_rects(&context, places.data(), static_cast<int>(places.size()))) return false;
  // The packer hands the rectangles back in the order given, so places[i] still belongs to
  // pictures[i].
  for (std::size_t i = 0; i < pictures.size(); ++i) {
    pictures[i]->sheet = sheet;
    pictures[i]->x = places[i].x * kStep + kMargin;
    pictures[i]->y = places[i].y * kStep + kMargin;
  }
  return true;
}

void Draw(const std::vector<Group*>& groups, const std::string& file) {
  // Starts as zeros, so what no picture covers stays transparent.
  std::vector<stbi_uc> sheet(4l * kSize * kSize);
  for (const Group* group : groups) {
    for (const Picture* p : group->pictures) {
      for (int y = -kMargin; y < p->height + kMargin; ++y) {
        // Clamping makes the margin: rows -4 to -1 all read row 0, and columns below do likewise.
        const auto* row = p->pixels.get() + 4l * p->width * std::clamp(y, 0, p->height - 1);
        auto* to = sheet.data() + 4l * ((p->y + y) * kSize + p->x - kMargin);
        for (int x = -kMargin; x < p->width + kMargin; ++x, to += 4) {
          std::memcpy(to, row + 4l * std::clamp(x, 0, p->width - 1), 4);
        }
      }
    }
  }
  if (!stbi_write_png(file.c_str(), kSize, kSize, 4, sheet.data(), 4 * kSize))
    throw std::runtime_error("can't write " + file);
}

void Run(const std::filesystem::path& list, const std::filesystem::path& folder) {
  // Owns the parsed text that sprites and the file names point into, so it must outlive them and
  // load nothing else.
  simdjson::dom::parser parser;
  const simdjson::dom::array sprites = parser.load(list.string());

  std::map<std::string, Picture> pictures;  // by file: several names share one
  std::map<std::string, Group> atlases;
  for (const simdjson::dom::element sprite : sprites) {
    const char* file = sprite["file"].get_c_str().value();
    const auto [found, is_new] = pictures.try_emplace(file);
    // The first sprite that names a file decides its atlas.
    if (!is_new) continue;
    Picture& p = found->second;
    // Asks for four channels whatever the file holds, since Draw copies four bytes a pixel.
    p.pixels.reset(stbi_load((list.parent_path() / file).c_str(), &p.width, &p.height, nullptr, 4));
    if (!p.pixels) throw std::runtime_error(std::string(file) + ": " + stbi_failure_reason());
    Group& group = atlases[sprite["atlas"].get_c_str().value()];
    group.pictures.push_back(&p);
    group.area += static_cast<long>(p.width) * p.height;
  }

  std::vector<Group*> by_area;
  for (auto& [name, group] : atlases) by_area.push_back(&group);
  // Large groups go first, while there is room, and small ones fill the gaps. Equal areas keep the
  // order of their names, so the result is repeatable.
  std::stable_sort(by_area.begin(), by_area.end(), [](auto* a, auto* b) { return a->area > b->area; });
  std::vector<std::vector<Group*>> sheets;
  for (Group* group : by_area) {
    // Tries each sheet from the first on and opens a new one only when none has room. A group that
    // fails alone on a new sheet can fit nowhere.
    for (std::size_t i = 0;; ++i) {
      const bool added = i == sheets.size();
      if (added) sheets.emplace_back();
      sheets[i].push_back(group);
      if (Pack(sheets[i], static_cast<int>(i))) break;
      if (added) throw std::runtime_error("an atlas is larger than a sheet");
      sheets[i].pop_back();
    }
  }

  std::filesystem::create_directories(folder);
  std::vector<std::future<void>> drawn;
  std::ofstream out(folder / "sprites.json");
  out << "{\"sheets\": [";
  for (std::size_t i = 0; i < sheets.size(); ++i) {
    const std::string name = "sprites" + std::to_string(i) + ".png";
    out << (i ? ", \"" : "\"") << name << '"';
    // The tasks read sheets and pictures by reference, so neither may change until they are done.
    // Both are declared before drawn, so they outlive its futures even if an exception ends Run
    // early.
    drawn.push_back(std::async(std::launch::async, Draw, std::cref(sheets[i]), (folder / name).string()));
  }
  out << "],\n\"sprites\": [";
  const char* between = "\n";
  for (const simdjson::dom::object sprite : sprites) {
    const Picture& p = pictures.find(sprite["file"].get_c_str().value())->second;
    out << between << "{\"sheet\": " << p.sheet << ", \"place\": [" << p.x << ", " << p.y << ", " << p.width << ", "
        << p.height << ']';
    for (const auto& [key, value] : sprite) {
      // The file is replaced by sheet and place, and place already ends with width and height.
      if (key != "file" && key != "size") out << ", \"" << key << "\": " << simdjson::minify(value);
    }
    out << '}';
    between = ",\n";
  }
  out << "\n]}\n";
  // Waits for each sheet and throws here what Draw threw in its thread, so that main can report
  // it.
  for (auto& sheet : drawn) sheet.get();
}

}  // namespace

int main(int, char** words) try { Run(words[1], words[2]); } catch (const std::exception& error) {
  std::cerr << "pack_sprites: " << error.what() << '\n';
  return 1;
}
