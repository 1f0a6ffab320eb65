/*
 * Builds objects out of JSON nodes, with Read calling itself for the children. A node with "use"
 * is first merged with another file, one without a "kind" becomes something in the world, and the
 * others become widgets, with an anchor, a grid or a button where their attributes ask for it.
 * Components are read last, so that they can set fields of what the kind has already added. Names
 * of objects and templates are not looked up here: they are noted in namings, the cells of grids
 * in templates, and the fields that the file mentions in known_, and SceneCompletion works from
 * these.
 */
#include "engine/scenes/SceneReader.h"

#include <set>

#include "engine/assets/Assets.h"
#include "engine/assets/Bundle.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"
#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UIAnchor.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UIModel.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITapArea.h"
#include "engine/ui/UITexture.h"
#include "engine/world/Animator.h"
#include "engine/world/ParticleSystem.h"

namespace engine {

namespace {

using Json::Value;
using SceneLoader::chinese;

Vec2 ReadPair(const Value& pair) { return {pair[0].Float(), pair[1].Float()}; }

// The other value where the file has none, or none that fits.
template <class T> T ReadAs(const Value& node, const char* key, const T& other) try {
  // Filled as a copy, so a value that fails halfway leaves nothing of itself in what is returned.
  T result = other;
  if (!node[key].IsNull()) node[key].Fill(KindOf<T>(), &result);
  return result;
} catch (const Json::Error& error) {
  LogError(node["name"].Text() + '.' + key + ": " + error.what());
  return other;
}

// Counts in rows of three from the top left, and Pivot has to be numbered the same way: "top left"
// is 0, no words at all are the centre, 1 * 3 + 1 = 4, and "bottom right" is 8.
Pivot ReadPivot(const std::string& words) {
  const int column = words.find("left") != words.npos ? 0 : words.find("right") != words.npos ? 2 : 1;
  const int row = words.find("top") != words.npos ? 0 : words.find("bottom") != words.npos ? 2 : 1;
  return static_cast<Pivot>(row * 3 + column);
}

// What an instance sets in a tree, by the name of a widget or by its way from the top. null takes an attribute away.
Value WithSets(const Value& node, const Value& sets, const std::string& way = "") {
  // Works on a new value, because the node may be the one kept in read_, which the next user of
  // the part needs unchanged.
  Value result = Value::Object();
  const auto apply = [&](const std::string& key) {
    for (const auto& [attribute, value] : sets[key].members()) result.Set(attribute, value);
  };
  for (const auto& [key, value] : node.members()) {
    if (key != "children") result.Set(key, value);
  }
  const std::string& name = node["name"].Text();
  // The top has an empty way and is not changed by sets; its user overrides it with attributes of
  // its own. For the rest the way is applied after the name and wins: "Label" sets all widgets of
  // that name, "Row/Label" then only the one in Row.
  if (!way.empty()) {
    apply(name);
    if (way != name) apply(way);
  }
  Value children = Value::List();
  // Children are matched by the names in the part's file, even where a set gives them another
  // name.
  for (const auto& child : node["children"].list()) {
    const std::string& child_name = child["name"].Text();
    children.Add(WithSets(child, sets, way.empty() ? child_name : way + '/' + child_name));
  }
  if (children.size() > 0) result.Set("children", std::move(children));
  return result;
}

// The components of a part, with the fields that its user sets. A list of several of a class is taken as it is. null
// leaves only the look of the part.
Value WithComponents(Value components, const Value& sets) {
  if (sets.IsNull()) return sets;
  for (const auto& [name, fields] : sets.members()) {
    // Two objects are merged field by field, so what the user does not mention stays as the part
    // has it. In all other cases the user's value takes the place of the part's.
    Value all = fields.IsObject() && components[name].IsObject() ? components[name] : fields;
    for (const auto& [field, value] : fields.members()) all.Set(field, value);
    components.Set(name, std::move(all));
  }
  return components;
}

// A figure, an effect, or something without a look, at its place in the world.
std::unique_ptr<SceneObject> MakeInWorld(const Value& node) {
  const std::string &model = node["model"].Text(), &effect = node["effect"].Text();
  // A model goes before an effect if the node has both.
  auto object = !model.empty() ? MakeModel(model) : !effect.empty() ? MakeEffect(effect) : SceneObject::MakeAsleep("");
  // Without a name in the file the object keeps the one it was made with. Place, angles and scale
  // have no such fallback: they are set to 0, 0 and 1.
  object->name = node["name"].Text(object->name);
  object->SetLocalPosition(ReadAs(node, "position", Vec3(0)));
  object->SetLocalAngles(ReadAs(node, "angles", Vec3(0)));
  object->SetLocalScale(ReadAs(node, "scale", Vec3(1)));
  return object;
}

// ---- Widgets by their kind

// The Chinese picture has a width of its own, and is as high as it is by nature.
Vec2 SizeOf(const Value& node) {
  if (!chinese || !node.Find("zhWidth")) return ReadPair(node["size"]);
  const float width = node["zhWidth"].Float();
  const auto path = Assets::Path(Assets::Kind::Texture, node["zhTexture"].Text());
  const auto texture = path ? Assets::MakeTexture("", *path) : nullptr;
  // With a zhWidth of 300, a picture of 600 by 200 gets a height of 300 * 200 / 600 = 100. If
  // there is no picture, the size is a square.
  return {width, texture ? width * static_cast<float>(texture->height) / static_cast<float>(texture->width) : width};
}

Ref<UIWidget> MakeLabel(SceneObject& object, const Value& node) {
  auto label = object.AddComponent<UILabel>();
  label->m_textId = node["id"].Text();
  // An id goes before a text written in the file. Only without an id are both wordings kept, with
  // the English one first, as the flag chinese is the index: false is 0, true is 1.
  label->m_text = label->m_textId.empty() ? node["text"].Text() : SceneReader::words(label->m_textId);
  if (label->m_textId.empty() && node.Find("zh")) {
    label->m_wordings = {node["text"].Text(), node["zh"].Text()};
    label->m_text = label->m_wordings[chinese];
  }
  label->m_font = node["font"].Text("body");
  label->m_fontSize = node["fontSize"].Float(20);
  label->m_chineseSize = node["zhFontSize"].Float();
  label->m_lead = node["lead"].Float(1.3f);
  // If both are set, "wrap" goes before "room".
  label->m_overflow = node["wrap"].Bool()   ? UILabel::Overflow::Wrap
                      : node["room"].Bool() ? UILabel::Overflow::Shrink
                                            : UILabel::Overflow::Free;
  label->m_outlined = node.Find("outline");
  label->m_outline = ReadAs(node, "outline", label->m_outline);
  return label;
}

Ref<UIWidget> MakeTexture(SceneObject& object, const Value& node) {
  auto texture = object.AddComponent<UITexture>();
  // Without a picture of its own the Chinese player gets the common one.
  texture->m_textureName = node[chinese && node.Find("zhTexture") ? "zhTexture" : "texture"].Text();
  if (node["fit"].Text() == "cover") texture->m_fit = UITexture::Fit::Cover;
  texture->m_crop = ReadAs(node, "crop", texture->m_crop);
  texture->m_mask = node["mask"].Text();
  texture->m_blur = node["blur"].Float();
  texture->m_flip = node["flip"].Bool();
  return texture;
}

Ref<UIWidget> MakeFigure(SceneObject& object, const Value& node) {
  auto model = object.AddComponent<UIModel>();
  model->m_model = node["model"].Text();
  model->m_clip = node["clip"].Text(model->m_clip);
  model->m_flip = node["flip"].Bool();
  return model;
}

Ref<UIWidget> MakeSprite(SceneObject& object, const Value& node) {
  auto sprite = object.AddComponent<UISprite>();
  sprite->m_spriteName = node["sprite"].Text();
  sprite->m_atlasName = node["atlas"].Text();
  sprite->m_kind = UISprite::Kind::Sliced;  // without a border that is the whole picture
  sprite->m_flip = node["flip"].Bool();
  // Buttons, bars and others with a "sprite" come here too, and are done at this point.
  if (node["kind"].Text() != "filled") return sprite;
  const std::string& fill = node["fill"].Text();
  sprite->m_kind = UISprite::Kind::Filled;
  sprite->m_fill = fill == "width"   ? UISprite::Fill::Width
                   : fill == "round" ? UISprite::Fill::Radial
                                     : UISprite::Fill::Horizontal;
  sprite->m_fillAmount = node["value"].Float(1);
  return sprite;
}

// Needs the widget's size and pivot to be set already, as the clipped region is taken from its
// rect. The region wants the middle, not the corner: a rect at -100, -20 of 200 by 40 gives 0, 0,
// 200, 40.
void MakeScrollView(SceneObject& object, const UIWidget& widget, bool across) {
  auto panel = object.AddComponent<UIPanel>();
  const Rect rect = widget.rect();
  panel->m_clips = true;
  panel->m_region = {rect.x + rect.width / 2, rect.y + rect.height / 2, rect.width, rect.height};
  auto view = object.AddComponent<UIScrollView>();
  if (across) view->m_movement = UIScrollView::Movement::Horizontal;
  object.AddComponent<UITapArea>();
}

// A list starts at zero and is moved from there, so its place in the layout is an object of its own.
Value ListInPlace(const Value& node) {
  // The attributes of place go to the outer object, and all others, with the children and
  // components, stay with the list. The list is left without an "at", which keeps Read from
  // splitting it again.
  Value place = Value::Object(), list = Value::Object();
  for (const auto& [key, value] : node.members()) {
    static const std::set<std::string_view> kOfPlace{"at",   "pivot", "anchor", "narrow", "scale",
                                                     "turn", "cover", "below",  "depth"};
    (kOfPlace.contains(key) ? place : list).Set(key, value);
  }
  // The list keeps the name from the file, so that a search by name finds it and not its place.
  place.Set("name", Value("Place - " + node["name"].Text()));
  place.Set("kind", Value("object"));
  place.Set("size", node["size"]);
  // Tied to all four edges, the list follows when its place changes its size.
  list.Set("anchor", Value("left right top bottom"));
  Value children = Value::List();
  children.Add(std::move(list));
  place.Set("children", std::move(children));
  return place;
}

}  // namespace

// An open bundle goes before the layouts among the assets.
std::optional<std::string> SceneReader::FindFile(const std::string& name) {
  if (const auto* file = Bundle::FindInOpen(name, "json")) return *file->bytes;
  const auto path = Assets::Path(Assets::Kind::Layout, name);
  return path ? ReadText(*path) : std::nullopt;
}

Value SceneReader::ReadFile(const std::string& name) {
  const auto text = FindFile(name);
  if (!text) throw std::runtime_error("there is no such file");
  return ReadJson<Value>(*text);
}

// Files also come from outside: small ones that use each other would fill the memory or the stack.
std::unique_ptr<SceneObject> SceneReader::Read(const Value& node, Vec2 parent_middle, Vec2 parent_size) {
  constexpr int kMost = 100'000, kDeepest = 500, kReaders = 20;
  struct Level {
    // The destructor takes the level off again on each way out, exceptions included. objects_ is
    // not lowered, as it counts over the whole reading. A node with "use" comes through Read twice
    // and so counts twice.
    int& depth;
    ~Level() { --depth; }
  } level{++depth_};
  if (++objects_ > kMost || depth_ > kDeepest || readers_ > kReaders) {
    throw std::runtime_error("too many objects, or too deep in each other");
  }
  // Has to be asked before the kind, which may stand only in the part's file.
  if (node.Find("use")) return ReadPart(node, parent_middle, parent_size);
  const std::string& kind = node["kind"].Text();
  if (kind == "scroll" && node.Find("at")) return Read(ListInPlace(node), parent_middle, parent_size);
  auto object = kind.empty() ? MakeInWorld(node) : SceneObject::MakeAsleep(node["name"].Text());
  if (!kind.empty()) MakeWidget(*object, node, parent_middle, parent_size);
  object->tag = node["tag"].Text();
  if (const Value* layer = node.Find("layer")) object->SetLayer(Layer(layer->Text()));
  object->SetActive(!node["off"].Bool());

  const auto widget = object->GetComponent<UIWidget>();
  const auto& children = node["children"].list();
  const Vec2 size = widget ? ReadPair(node["size"]) : Vec2(0);
  // The "at" of a child counts from the middle of its parent, wherever the parent's pivot is. A
  // corner at -100, -20 and a size of 200 by 40 give 0, 0. This needs the size and pivot that
  // MakeWidget has set.
  const Vec2 middle = widget && !children.empty() ? widget->corner() + size / 2.0f : Vec2(0);
  for (const auto& child : children) {
    if (samples || !child["sample"].Bool()) object->AddChild(Read(child, middle, size));
  }
  // Before the components, so that fields given for UIGrid reach this grid and do not add a second
  // one.
  if (kind == "grid") MakeGrid(*object, node);
  for (const auto& [name, fields] : node["components"].members()) AddComponents(*object, name, fields);
  return object;
}

// A copy of another file, with changes. Without that file only the changes are left.
std::unique_ptr<SceneObject> SceneReader::ReadPart(const Value& node, Vec2 parent_middle, Vec2 parent_size) {
  const std::string& part = node["use"].Text();
  Value whole = Value::Object();
  try {
    // parts_ holds the parts that are being read around this one. A part met again inside itself
    // is logged and adds nothing, which ends the circle.
    if (std::ranges::find(parts_, part) != parts_.end()) throw std::runtime_error("it is a part of itself");
    const auto known = read_.find(part);
    // The file is read before its entry in read_ is made, so one that fails leaves no empty entry
    // behind.
    whole = WithSets(known != read_.end() ? known->second : read_[part] = ReadFile(part), node["set"]);
  } catch (const std::exception& error) {
    LogError("part \"" + part + "\": " + error.what());
  }
  // The user's attributes come after the sets and replace the part's whole value, "children"
  // included. Only components are merged.
  for (const auto& [key, value] : node.members()) {
    if (key == "use" || key == "set") continue;
    whole.Set(key, key == "components" ? WithComponents(whole[key], value) : value);
  }
  // The merged node can have a "use" of its own, from the top of the part's file, so the name has
  // to be entered before Read goes on.
  parts_.push_back(part);
  auto object = Read(whole, parent_middle, parent_size);
  parts_.pop_back();
  return object;
}

// The order matters: size and pivot come before the scroll view, which measures the widget. The
// kinds label, texture and model decide the class by themselves; for all others a "sprite" does,
// and without one it is a plain UIWidget.
void SceneReader::MakeWidget(SceneObject& object, const Value& node, Vec2 parent_middle, Vec2 parent_size) {
  const std::string& kind = node["kind"].Text();
  const auto widget = kind == "label"       ? MakeLabel(object, node)
                      : kind == "texture"   ? MakeTexture(object, node)
                      : kind == "model"     ? MakeFigure(object, node)
                      : node.Find("sprite") ? MakeSprite(object, node)
                                            : object.AddComponent<UIWidget>();
  const Vec2 size = SizeOf(node);
  widget->m_width = size.x;
  widget->m_height = size.y;
  widget->m_pivot = ReadPivot(node["pivot"].Text());
  widget->m_colour = ReadAs(node, "colour", Colour(1));
  // Multiplied with the alpha of the colour: 0.5 in both gives 0.25.
  widget->m_colour.a *= node["alpha"].Float(1);
  widget->m_depth = node["depth"].Int();

  object.SetLocalPosition(Vec3(parent_middle + ReadPair(node["at"]), 0));
  object.SetLocalScale(Vec3(node["scale"].Float(1)));
  object.SetLocalAngles({0, 0, node["turn"].Float()});
  MakeAnchor(object, node, parent_size);

  if (kind == "scroll") MakeScrollView(object, *widget, node["across"].Bool());
  if (kind == "bar") object.AddComponent<UIProgressBar>()->m_value = node["value"].Float(1);
  // A "click" makes a widget of any kind a button.
  if (kind == "button" || node.Find("click")) {
    object.AddComponent<UITapArea>();
    object.AddComponent<UIButton>()->m_click = node["click"].Text();
  }
}

// Keeps the file's own numbers next to the size of the parent they were written for. A widget with
// none of these attributes gets no UIAnchor.
void SceneReader::MakeAnchor(SceneObject& object, const Value& node, Vec2 parent_size) {
  const Value& narrow = node["narrow"];
  const std::string& edges = node["anchor"].Text();
  const std::string& below = node["below"].Text();
  if (edges.empty() && narrow.IsNull() && !node.Find("cover") && below.empty()) return;
  auto anchor = object.AddComponent<UIAnchor>();
  anchor->m_at = ReadPair(node["at"]);
  anchor->m_size = SizeOf(node);
  anchor->m_scale = node["scale"].Float(1);
  anchor->m_parentSize = parent_size;
  // Words add up, so "left right" sets both edges, and an unknown word changes nothing.
  for (const auto& edge : Split(edges, " ")) {
    anchor->m_left |= edge == "left";
    anchor->m_right |= edge == "right";
    anchor->m_top |= edge == "top";
    anchor->m_bottom |= edge == "bottom";
  }
  anchor->m_cover = node["cover"].Bool();
  anchor->m_narrowScale = narrow["scale"].Float(1);
  // Whether the attribute is there is kept apart from its value, since 0, 0 is also a place to
  // move to.
  anchor->m_narrowMoves = narrow.Find("at");
  anchor->m_narrowAt = ReadPair(narrow["at"]);
  anchor->m_narrowResizes = narrow.Find("size");
  anchor->m_narrowSize = ReadPair(narrow["size"]);
  // Finds only grids that have been read before this node, so in the file the grid must stand
  // first. Otherwise m_below stays as it is.
  if (const auto grid = grids_.find(below); grid != grids_.end()) {
    anchor->m_below = grid->second;
  }
}

void SceneReader::MakeGrid(SceneObject& object, const Value& node) {
  auto grid = object.AddComponent<UIGrid>();
  grid->m_cellWidth = node["cell"][0].Float(100);
  grid->m_cellHeight = node["cell"][1].Float(100);
  grid->m_maxPerLine = node["columns"].Int(1);
  grid->m_flow = node["flow"].Bool();
  grids_[object.name] = grid;
  const Value& cell = node["template"];
  // Without a template the grid has just the children that the file gives it.
  if (cell.IsNull()) return;
  if (samples) {
    // Each entry of "cells" is a set of changes to the template, in the same form as the "set" of
    // a part.
    for (const auto& sets : node["cells"].list()) object.AddChild(Read(WithSets(cell, sets), Vec2(0), Vec2(0)));
    grid->Reposition();
  }
  grid->m_template = Template<SceneObject>(Read(cell, Vec2(0), Vec2(0)));
  std::string name = grid->m_template->name;
  // Grids may name their cells alike, and an entry must not replace another: the second "Cell" is
  // entered as "Cell 2", the third as "Cell 3".
  for (int i = 2; templates.contains(name); ++i) name = grid->m_template->name + ' ' + std::to_string(i);
  templates[name] = grid->m_template;
}

// ---- Components

// A list has several of a class. If the object has one by its kind, that is the first.
void SceneReader::AddComponents(SceneObject& object, const std::string& name, const Value& fields) {
  // Compares the exact class name, so a component of a derived class does not count as the
  // object's own.
  const auto own = std::ranges::find_if(object.components(), [&](auto& has) { return has->GetType().name == name; });
  Ref<Component> component = own == object.components().end() ? nullptr : own->get();
  const Value::List one{fields};
  for (const auto& each : fields.IsList() ? fields.list() : one) {
    if (!component) component = object.AddComponent(name);
    if (component) ReadFields(*component, component->GetType(), component.get(), each);
    // Only the first entry may take the component that was there; each one after it adds a new
    // one.
    component = nullptr;
  }
}

// A member that does not fit is left out, and the others are read.
void SceneReader::ReadFields(Component& component, const Type& type, void* record, const Value& fields) {
  for (const auto& [key, value] : fields.members()) {
    try {
      const Type::Field* field = type.FindField(key);
      if (!field) throw Json::Error("there is no such field");
      ReadField(component, *field->kind, static_cast<char*>(record) + field->offset, value);
    } catch (const Json::Error& error) {
      LogError(component.object().name + ": " + type.name + '.' + key + ": " + error.what());
    }
  }
}

void SceneReader::ReadField(Component& component, const Kind& kind, void* field, const Value& value) {
  // Entered before anything else, so a null also counts as said by the file, and completion leaves
  // such a reference empty. The kind belongs to the key because a record and its first member can
  // share one address.
  known_.insert({field, &kind});
  if (value.IsNull()) return;
  switch (kind.shape) {
    case Kind::Shape::kReference:
    case Kind::Shape::kTemplate:
      if (!value.IsText()) throw Json::Error("a name is wanted");
      // The name may belong to an object that is read later, so it is only noted with the place
      // that waits for it.
      namings.push_back({&component, &kind, field, value.Text()});
      break;
    case Kind::Shape::kRecord:
      if (!value.IsObject()) throw Json::Error("an object is wanted");
      ReadFields(component, kind.type(), field, value);
      break;
    case Kind::Shape::kList:
      if (!value.IsList()) throw Json::Error("a list is wanted");
      // Must come before the elements are read, because their addresses go into known_ and
      // namings, and a later change of size could move them.
      if (kind.resize) kind.resize(field, value.size());
      // Concerns arrays of a fixed size, and is asked before any element is written. A list that
      // is shorter than the array is fine.
      if (value.size() > kind.size(field)) throw Json::Error("the list is too long");
      // An element that does not fit ends the list: of three with a bad second one, the first
      // stays and the third is not read.
      for (std::size_t i = 0; i < value.size(); ++i) ReadField(component, kind.element(), kind.at(field, i), value[i]);
      break;
    case Kind::Shape::kValue:
      value.Fill(kind, field);
      break;
  }
}

}  // namespace engine
