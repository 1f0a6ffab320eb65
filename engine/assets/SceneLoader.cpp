/*
 * Turns a layout written in JSON into trees of sleeping scene objects, or into a template. The
 * work has two passes that share the state of one Reader. ReadNode goes down the file, builds
 * objects, widgets and components, and notes which fields the file sets and which names they ask
 * for. Complete then needs the finished trees: it resolves those names across the roots and gives
 * the components of game classes the children, references and buttons that the file left out.
 * Failures travel up as exceptions, which the entry points for scenes and templates turn into a
 * log line and an empty result.
 */
#include "engine/assets/SceneLoader.h"

#include <set>

#include "engine/assets/Assets.h"
#include "engine/formats/File.h"
#include "engine/formats/Text.h"
#include "engine/ui/UIAnchor.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UILayout.h"
#include "engine/ui/UIModel.h"
#include "engine/ui/UIPanel.h"
#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UISprite.h"
#include "engine/ui/UITapArea.h"
#include "engine/ui/UITexture.h"

namespace engine::SceneLoader {

namespace {

using Json::Value;

// Throws instead of giving back an empty tree. ReadNode calls it for parts as well, so one missing
// part makes the whole scene fail.
Value ReadLayout(const std::string& name) {
  const auto path = Assets::Path(Assets::Kind::Layout, name);
  if (!path) throw std::runtime_error("there is no such file");
  const auto text = ReadText(*path);
  if (!text) throw std::runtime_error("cannot read " + *path);
  return ReadJson<Value>(*text);
}

Vec2 ReadPair(const Value& pair, Vec2 other = Vec2(0)) { return {pair[0].Float(other.x), pair[1].Float(other.y)}; }

// No colour counts as all ones. The separate alpha multiplies the one within the colour instead of
// replacing it: 0.5 on a colour whose own alpha is 0.5 gives 0.25.
Colour ReadColour(const Value& colour, float alpha = 1) {
  Colour result(1);
  if (!colour.IsNull()) colour.Fill(KindOf<Colour>(), &result);
  result.a *= alpha;
  return result;
}

// Relies on Pivot being numbered row by row from the top left: "top left" is 0, "bottom right" is
// 2 * 3 + 2 = 8, and a direction that is not named falls to the middle, so empty words give 1 * 3
// + 1 = 4.
Pivot ReadPivot(const std::string& words) {
  const int column = words.find("left") != words.npos ? 0 : words.find("right") != words.npos ? 2 : 1;
  const int row = words.find("top") != words.npos ? 0 : words.find("bottom") != words.npos ? 2 : 1;
  return static_cast<Pivot>(row * 3 + column);
}

// What an instance sets in a tree, by the name of a widget or by its way from the top. null takes an attribute away.
Value WithSets(const Value& node, const Value& sets, const std::string& way = "") {
  // Works on a copy, as the same written cell is read again for each sample and for the template.
  // The children are left out of the first loop because they are rebuilt below with their own
  // sets.
  Value result = Value::Object();
  const auto apply = [&](const std::string& key) {
    for (const auto& [attribute, value] : sets[key].members()) result.Set(attribute, value);
  };
  for (const auto& [key, value] : node.members()) {
    if (key != "children") result.Set(key, value);
  }
  const std::string& name = node["name"].Text();
  // The top has an empty way, so no set reaches it. Below it the plain name comes first and the
  // way second, so the more exact one wins: for a "Name" within "Head", what "Head/Name" sets
  // beats what "Name" sets. Right under the top both are the same word, and one pass is enough.
  if (!way.empty()) {
    apply(name);
    if (way != name) apply(way);
  }
  Value children = Value::List();
  for (const auto& child : node["children"].list()) {
    const std::string& child_name = child["name"].Text();
    children.Add(WithSets(child, sets, way.empty() ? child_name : way + '/' + child_name));
  }
  // A tree that is itself no widget passes the empty way on: its children are the first names.
  if (children.size() > 0) result.Set("children", std::move(children));
  return result;
}

// A list starts at zero and is moved from there, so its place in the layout is an object of its own.
Value ListInPlace(const Value& node) {
  // Gives back an outer object with the list as its one child. The list loses its "at" here, which
  // is what keeps ReadNode from splitting it again when it comes to the child.
  Value place = Value::Object(), list = Value::Object();
  for (const auto& [key, value] : node.members()) {
    static const std::set<std::string_view> kOfPlace{"at",   "pivot", "anchor", "narrow", "scale",
                                                     "turn", "cover", "below",  "depth"};
    (kOfPlace.contains(key) ? place : list).Set(key, value);
  }
  // The list keeps its own name, so whatever refers to it still finds the list and not the place
  // around it.
  place.Set("name", Value("Place - " + node["name"].Text()));
  // Any kind that is not empty makes a widget; this one has no branch of its own in MakeWidget and
  // ends as a bare UIWidget.
  place.Set("kind", Value("object"));
  // The size goes to both: the place needs it to be anchored, the list for its clipping region.
  place.Set("size", node["size"]);
  list.Set("anchor", Value("left right top bottom"));
  Value children = Value::List();
  children.Add(std::move(list));
  place.Set("children", std::move(children));
  return place;
}

// Serves one load: first ReadNode for every root, then Complete once. It keeps addresses of fields
// and objects in between, so the trees must stay alive until Complete is through.
class Reader {
 public:
  explicit Reader(bool samples) : samples_(samples) {}

  // The middle and size of the parent are in the parent's own coordinates. They are handed down
  // because "at" counts from the parent's middle, whatever pivot the parent has.
  std::unique_ptr<SceneObject> ReadNode(const Value& written, Vec2 parent_middle, Vec2 parent_size) {
    if (const std::string& part = written["use"].Text(); !part.empty()) {
      Value whole = WithSets(ReadLayout(part), written["set"]);
      // What stands beside "use" is laid over the part last, so it beats the part's own
      // attributes, and a "children" list there replaces the part's list as a whole. The result
      // goes through ReadNode again, so a part may itself be built upon another part.
      for (const auto& [key, value] : written.members()) {
        if (key != "use" && key != "set") whole.Set(key, value);
      }
      return ReadNode(whole, parent_middle, parent_size);
    }
    const Value& node = written;
    const std::string& kind = node["kind"].Text();
    if (kind == "scroll" && node.Find("at")) return ReadNode(ListInPlace(node), parent_middle, parent_size);
    auto object = SceneObject::MakeAsleep(node["name"].Text());
    object->tag = node["tag"].Text();
    if (const Value* layer = node.Find("layer")) object->layer = Layer(layer->Text());
    object->SetActive(!node["off"].Bool());
    // Without a kind the node is an object in space with position, angles and scale; with one it
    // is a widget in the plane.
    if (kind.empty()) {
      PlaceInSpace(*object, node);
    } else {
      MakeWidget(*object, node, kind, parent_middle, parent_size);
    }
    const auto widget = object->GetComponent<UIWidget>();
    const Vec2 size = widget ? ReadPair(node["size"]) : Vec2(0);
    const Vec2 middle = widget ? widget->corner() + size / 2.0f : Vec2(0);
    // Children come before the grid, so sample cells line up behind the children written in the
    // file. An object without a widget hands down zeros, and its children count from its origin.
    for (const auto& child : node["children"].list()) object->AddChild(ReadNode(child, middle, size));
    if (kind == "grid") ReadGrid(*object, node);
    for (const auto& [name, fields] : node["components"].members()) AddComponent(*object, name, fields);
    return object;
  }

  // Gives every component what its scene fields ask for.
  void Complete(std::vector<std::unique_ptr<SceneObject>>& roots) {
    roots_ = &roots;
    // Gathered before anything is completed, since completing adds components. Those are completed
    // by As when it adds them, and would otherwise have their turn twice. They are held by Ref
    // because As may remove a widget that is in this list, hence the test in the loop below.
    std::vector<Ref<Component>> all;
    for (auto& root : roots) {
      for (auto& component : root->GetComponentsInChildren<Component>()) all.push_back(component);
    }
    // The names from the file go first, so that they are looked up before the next loop puts
    // further children into the trees.
    for (auto& [component, field, name] : named_) PointByName(*component, *field, name);
    for (auto& component : all) {
      if (component) CompleteComponent(*component);
    }
  }

 private:
  static void PlaceInSpace(SceneObject& object, const Value& node) {
    const auto vector = [&](const char* key, Vec3 other) {
      if (const Value* value = node.Find(key)) value->Fill(KindOf<Vec3>(), &other);
      return other;
    };
    object.SetLocalPosition(vector("position", Vec3(0)));
    object.SetLocalAngles(vector("angles", Vec3(0)));
    object.SetLocalScale(vector("scale", Vec3(1)));
  }

  // Chooses one widget by kind, sets what all widgets share, then adds what the kind needs on top.
  // A button, a bar or a scroll has no widget class of its own: with a "sprite" it becomes a
  // sprite, without one a bare widget.
  void MakeWidget(SceneObject& object, const Value& node, const std::string& kind, Vec2 parent_middle,
                  Vec2 parent_size) {
    Ref<UIWidget> widget;
    if (kind == "label") {
      widget = MakeLabel(object, node);
    } else if (kind == "texture") {
      widget = MakeTexture(object, node);
    } else if (kind == "model") {
      auto model = object.AddComponent<UIModel>();
      model->m_model = node["model"].Text();
      model->m_flip = node["flip"].Bool();
      widget = model;
    } else if (node.Find("sprite")) {
      widget = MakeSprite(object, node, kind);
    } else {
      widget = object.AddComponent<UIWidget>();
    }
    Vec2 size = ReadPair(node["size"]);
    if (chinese && node.Find("zhWidth")) size = OtherSize(node);
    widget->m_width = size.x;
    widget->m_height = size.y;
    widget->m_pivot = ReadPivot(node["pivot"].Text());
    widget->m_colour = ReadColour(node["colour"], node["alpha"].Float(1));
    widget->m_depth = node["depth"].Int();

    const Vec2 at = ReadPair(node["at"]);
    const float scale = node["scale"].Float(1);
    object.SetLocalPosition(Vec3(parent_middle + at, 0));
    object.SetLocalScale(Vec3(scale));
    object.SetLocalAngles({0, 0, node["turn"].Float()});
    MakeAnchor(object, node, at, size, parent_size);

    // Stands after size and pivot are set, for the region is worked out from the widget's corner.
    // It is written as middle and size, not as two corners.
    if (kind == "scroll") {
      auto panel = object.AddComponent<UIPanel>();
      panel->m_clips = true;
      const Vec2 middle = widget->corner() + size / 2.0f;
      panel->m_region = {middle.x, middle.y, size.x, size.y};
      auto view = object.AddComponent<UIScrollView>();
      if (node["across"].Bool()) view->m_movement = UIScrollView::Movement::Horizontal;
      object.AddComponent<UITapArea>();
    }
    if (kind == "bar") object.AddComponent<UIProgressBar>()->m_value = node["value"].Float(1);
    // A "click" is enough to make any kind pressable, a label or a texture too.
    if (kind == "button" || node.Find("click")) {
      object.AddComponent<UITapArea>();
      object.AddComponent<UIButton>()->m_click = node["click"].Text();
    }
  }

  // The Chinese text is taken if the node has a "zh", otherwise the common text stays. "wrap"
  // beats "room" where both are set.
  static Ref<UIWidget> MakeLabel(SceneObject& object, const Value& node) {
    auto label = object.AddComponent<UILabel>();
    label->m_text = chinese && node.Find("zh") ? node["zh"].Text() : node["text"].Text();
    label->m_textId = node["id"].Text();
    label->m_font = node["font"].Text("body");
    label->m_fontSize = node["fontSize"].Float(20);
    label->m_chineseSize = node["zhFontSize"].Float();
    label->m_lead = node["lead"].Float(1.3f);
    label->m_overflow = node["wrap"].Bool()   ? UILabel::Overflow::Wrap
                        : node["room"].Bool() ? UILabel::Overflow::Shrink
                                              : UILabel::Overflow::Free;
    if (const Value* outline = node.Find("outline")) {
      label->m_outlined = true;
      label->m_outline = ReadColour(*outline);
    }
    return label;
  }

  // The Chinese picture has a width of its own, and is as high as it is by nature.
  static Vec2 OtherSize(const Value& node) {
    // A width of 300 for a picture of 600 by 200 gives a height of 300 * 200 / 600 = 100. If the
    // picture cannot be had, the result is a square of that width.
    const float width = node["zhWidth"].Float();
    const auto path = Assets::Path(Assets::Kind::Texture, node["zhTexture"].Text());
    const auto texture = path ? Assets::MakeTexture("", *path) : nullptr;
    return {width, texture ? width * static_cast<float>(texture->height) / static_cast<float>(texture->width) : width};
  }

  static Ref<UIWidget> MakeTexture(SceneObject& object, const Value& node) {
    auto texture = object.AddComponent<UITexture>();
    const bool other = chinese && node.Find("zhTexture");
    texture->m_textureName = node[other ? "zhTexture" : "texture"].Text();
    if (node["fit"].Text() == "cover") texture->m_fit = UITexture::Fit::Cover;
    if (const Value* crop = node.Find("crop")) crop->Fill(KindOf<Vec4>(), &texture->m_crop);
    texture->m_mask = node["mask"].Text();
    texture->m_blur = node["blur"].Float();
    texture->m_flip = node["flip"].Bool();
    return texture;
  }

  // A sprite is sliced unless the kind is "filled". Then "fill" names the way it fills, any other
  // word means horizontal, and without a "value" it is full.
  static Ref<UIWidget> MakeSprite(SceneObject& object, const Value& node, const std::string& kind) {
    auto sprite = object.AddComponent<UISprite>();
    sprite->m_spriteName = node["sprite"].Text();
    sprite->m_kind = UISprite::Kind::Sliced;  // without a border that is the whole picture
    sprite->m_flip = node["flip"].Bool();
    if (kind != "filled") return sprite;
    const std::string& fill = node["fill"].Text();
    sprite->m_kind = UISprite::Kind::Filled;
    sprite->m_fill = fill == "width"   ? UISprite::Fill::Width
                     : fill == "round" ? UISprite::Fill::Radial
                                       : UISprite::Fill::Horizontal;
    sprite->m_fillAmount = node["value"].Float(1);
    return sprite;
  }

  // Most of what it stores is the layout as written, so that the anchor has something to reckon
  // from. A node that asks for none of the four things tested below gets no anchor.
  void MakeAnchor(SceneObject& object, const Value& node, Vec2 at, Vec2 size, Vec2 parent_size) {
    const Value& narrow = node["narrow"];
    const std::string& edges = node["anchor"].Text();
    const std::string& below = node["below"].Text();
    if (edges.empty() && narrow.IsNull() && !node.Find("cover") && below.empty()) return;
    auto anchor = object.AddComponent<UIAnchor>();
    anchor->m_at = at;
    anchor->m_size = size;
    anchor->m_scale = node["scale"].Float(1);
    anchor->m_parentSize = parent_size;
    // Each pass looks at one word, so the flags are gathered with |=; a plain assignment would let
    // the last word wipe out those before it.
    for (const auto& edge : Split(edges, " ")) {
      anchor->m_left |= edge == "left";
      anchor->m_right |= edge == "right";
      anchor->m_top |= edge == "top";
      anchor->m_bottom |= edge == "bottom";
    }
    anchor->m_cover = node["cover"].Bool();
    anchor->m_narrowScale = narrow["scale"].Float(1);
    // Kept apart from the value, since a missing pair reads as zeros and a move to 0, 0 must still
    // count as a move.
    anchor->m_narrowMoves = narrow.Find("at");
    anchor->m_narrowAt = ReadPair(narrow["at"]);
    anchor->m_narrowResizes = narrow.Find("size");
    anchor->m_narrowSize = ReadPair(narrow["size"]);
    // Finds grids that have been read already, so the grid must stand earlier in the file than
    // what hangs below it.
    if (const auto grid = grids_.find(below); grid != grids_.end()) anchor->m_below = grid->second;
  }

  // The written cell serves twice: as samples, filled by each entry of "cells" and put into the
  // grid, and as the template for the cells made later, which stays outside the tree.
  void ReadGrid(SceneObject& object, const Value& node) {
    auto grid = object.AddComponent<UIGrid>();
    grid->m_cellWidth = node["cell"][0].Float(100);
    grid->m_cellHeight = node["cell"][1].Float(100);
    grid->m_maxPerLine = node["columns"].Int(1);
    grid->m_flow = node["flow"].Bool();
    grids_[object.name] = grid;
    const Value& cell = node["template"];
    if (cell.IsNull()) return;
    if (samples_) {
      // The sets name widgets inside the cell; the top of the cell takes none, as WithSets passes
      // it by.
      for (const auto& sets : node["cells"].list()) object.AddChild(ReadNode(WithSets(cell, sets), Vec2(0), Vec2(0)));
      grid->Reposition();
    }
    auto tree = ReadNode(cell, Vec2(0), Vec2(0));
    // Copied before the tree is moved into the template. It is the name under which FindTemplate
    // looks for it.
    const std::string name = tree->name;
    grid->m_template = Template<SceneObject>(std::move(tree));
    templates_[name] = grid->m_template;
  }

  // A wrong field or value costs a line in the log and that one field; the others are still read.
  void AddComponent(SceneObject& object, const std::string& name, const Value& fields) {
    auto component = object.AddComponent(name);
    if (!component) return;
    const Type& type = component->GetType();
    for (const auto& [key, value] : fields.members()) {
      const Type::Field* field = type.FindField(key);
      if (!field) {
        LogError(object.name + ": " + name + " has no field \"" + key + "\"");
        continue;
      }
      void* place = Place(*component, *field);
      // Marked before the test for null: an explicit null thus counts as given, and
      // CompleteComponent will not fill the field.
      given_.insert(place);
      if (value.IsNull()) continue;  // stays empty
      const auto shape = field->kind->shape;
      // The object or template may not have been read yet, so the name waits for Complete.
      if (shape == Kind::Shape::kReference || shape == Kind::Shape::kTemplate) {
        named_.push_back({component, field, value.Text()});
        continue;
      }
      try {
        value.Fill(*field->kind, place);
      } catch (const Json::Error& error) {
        LogError(object.name + ": " + name + "." + key + ": " + error.what());
      }
    }
  }

  // The offset must count from the Component base, as that is the address it is added to. The
  // result also tells one field of one component from every other, which is what given_ relies on.
  static void* Place(Component& component, const Type::Field& field) {
    return reinterpret_cast<char*>(&component) + field.offset;
  }

  // Objects and templates are named in the file; they may stand anywhere in it.
  void PointByName(Component& component, const Type::Field& field, const std::string& name) {
    void* place = Place(component, field);
    if (field.kind->shape == Kind::Shape::kTemplate) {
      field.kind->template_of(place) = FindTemplate(name, field.kind->class_name);
      return;
    }
    // Roots are searched in their order, each by its own name first and then by its children, and
    // the first hit wins.
    for (auto& root : *roots_) {
      const Ref<SceneObject> found = root->name == name ? Ref<SceneObject>(root.get()) : root->FindChild(name);
      if (found) return field.kind->reference(place).Point(As(*found, field.kind->class_name));
    }
    LogError(component.object().name + ": there is no \"" + name + "\" for " + field.name);
  }

  // ---- What the file leaves out

  void CompleteComponent(Component& component) {
    // Components of the engine are left as the file made them. For a game class the order is:
    // fields that the file did not give, then the children its type lists, then a button for each
    // click operation that has none. Fields come first, so a child made for one of them is found
    // and not made again.
    const Type& type = component.GetType();
    if (type.of_engine) return;
    const Ref<Component> alive = &component;
    // Works as a stack of the classes being completed, which Make asks so as not to nest a class
    // in itself. The pop at the end must match it, so a return in between would leave the class
    // barred for the rest of the load.
    made_inside_.push_back(type.name);
    for (const auto& field : type.fields) {
      void* place = Place(component, field);
      if (!given_.contains(place)) CompleteField(component, field.name, *field.kind, place);
    }
    for (const char* name : type.children) {
      if (!component.object().FindChild(name)) MakeChild(component.object(), name, ClassOfChild(name));
    }
    for (const auto& operation : type.operations) {
      const std::string_view name = operation.name;
      if (name.starts_with("OnClick") && !HasButton(name)) {
        auto& button = MakeChild(component.object(), std::string(name), "UIButton");
        button.GetComponent<UIButton>()->SetClick(&component.object(), name);
      }
    }
    made_inside_.pop_back();
  }

  // References and templates are touched only when still empty, so what a constructor has put
  // there stays. Lists of anything but references, records and plain values keep what their class
  // gives them.
  void CompleteField(Component& component, const std::string& name, const Kind& kind, void* value) {
    SceneObject& object = component.object();
    switch (kind.shape) {
      case Kind::Shape::kReference:
        if (!kind.reference(value).target()) kind.reference(value).Point(Find(object, name, kind.class_name));
        break;
      case Kind::Shape::kTemplate:
        if (!kind.template_of(value)) kind.template_of(value) = FindTemplate(name, kind.class_name);
        break;
      case Kind::Shape::kList: {
        const Kind& element = kind.element();
        if (element.shape != Kind::Shape::kReference) break;
        // A list that can grow gets as many places as there are named children. One of fixed
        // length keeps its size, and the places without a child are filled by Make.
        if (kind.resize) kind.resize(value, CountNamed(object, name));
        for (std::size_t i = 0; i < kind.size(value); ++i) {
          const auto number = std::to_string(i + 1);
          auto named = object.FindChild(name + ' ' + number);
          // The first element may go without a number: "Star", "Star 2", "Star 3" fill three
          // places.
          if (!named && i == 0) named = object.FindChild(name);
          Object* target = named ? As(*named, element.class_name) : nullptr;
          // A child made here is named by the number alone, "3" and not "Star 3".
          element.reference(kind.at(value, i)).Point(target ? target : Make(object, number, element.class_name));
        }
        break;
      }
      case Kind::Shape::kRecord:
      case Kind::Shape::kValue:
        break;
    }
  }

  // Counts up to the first gap. "Star" and "Star 2" give 2, "Star 1" and "Star 2" as well, but
  // "Star 1" and "Star 3" give 1.
  static std::size_t CountNamed(SceneObject& object, const std::string& name) {
    std::size_t count = object.FindChild(name) ? 1 : 0;
    while (object.FindChild(name + ' ' + std::to_string(count + 1))) ++count;
    return count;
  }

  static bool IsPlain(std::string_view class_name) {
    const auto found = Classes().find(class_name);
    return class_name == "SceneObject" || (found != Classes().end() && found->second().of_engine);
  }

  // A child of the field's name, else the scene's one component of a game class, else something new.
  Object* Find(SceneObject& object, const std::string& name, std::string_view class_name) {
    if (const auto child = object.FindChild(name)) return As(*child, class_name);
    // A label or a sprite from elsewhere in the scene would be any odd one, so for engine classes
    // and bare objects the search ends with the children. A component of a game class can be meant
    // from anywhere.
    if (!IsPlain(class_name)) {
      for (auto& root : *roots_) {
        for (auto& component : root->GetComponentsInChildren<Component>()) {
          if (component->GetType().Is(class_name)) return component.get();
        }
      }
    }
    return Make(object, name, class_name);
  }

  Object* Make(SceneObject& object, const std::string& name, std::string_view class_name) {
    // Both tests come before MakeChild, so that a refusal leaves no empty child behind. The field
    // then stays empty.
    if (std::ranges::find(made_inside_, class_name) != made_inside_.end()) return nullptr;  // never inside itself
    if (!Classes().contains(class_name)) return nullptr;
    return As(MakeChild(object, name, class_name), class_name);
  }

  // The object itself, or its component of the class, which it gets if it has none.
  Object* As(SceneObject& object, std::string_view class_name) {
    if (class_name == "SceneObject") return &object;
    for (auto& component : object.components()) {
      if (component->GetType().Is(class_name)) return component.get();
    }
    const auto known = Classes().find(class_name);
    if (known == Classes().end()) return nullptr;
    // Taken before the new component is added; afterwards the question could be answered with the
    // new widget. Size and pivot pass over to the new one, while the rest of the old one goes with
    // it.
    const auto old = object.GetComponent<UIWidget>();
    auto added = object.AddComponent(class_name);
    auto* widget = dynamic_cast<UIWidget*>(added.get());
    if (widget && old) {  // one widget to an object
      widget->m_width = old->m_width;
      widget->m_height = old->m_height;
      widget->m_pivot = old->m_pivot;
      old->Remove();
    }
    // Closes the circle: completing may lead through Find and Make back to here, until nothing is
    // missing or Make refuses.
    if (added && !known->second().of_engine) CompleteComponent(*added);
    return added.get();
  }

  // A name without a template gets a bare one, which is remembered, so that asking again gives the
  // same tree. As puts a missing component into the template's own tree, so it belongs to the
  // template from then on.
  AnyTemplate FindTemplate(const std::string& name, std::string_view class_name) {
    auto found = templates_.find(name);
    if (found == templates_.end()) {
      auto tree = SceneObject::MakeAsleep(name);
      tree->AddComponent<UIWidget>();
      found = templates_.emplace(name, Template<SceneObject>(std::move(tree))).first;
    }
    const auto& tree = found->second.tree();
    return AnyTemplate(tree, As(*tree, class_name));
  }

  // A simple flow from the upper left corner, so that a bare screen can be read and pressed.
  SceneObject& MakeChild(SceneObject& parent, const std::string& name, std::string_view class_name) {
    auto made = SceneObject::MakeAsleep(name);
    // Counts the children made for this parent. Fourteen go into a column, then the next starts to
    // the right: number 15 stands at x = -500 + 1 * 210 = -290 and y = 320 - 1 * 46 = 274. The
    // steps leave a small gap around widgets of 200 by 40.
    const int place = flows_[&parent]++;
    made->SetLocalPosition({-500 + place / 14 * 210, 320 - place % 14 * 46, 0});
    const auto size = [](const Ref<UIWidget>& widget) { widget->m_width = 200, widget->m_height = 40; };
    // Classes without a branch here get a bare object; when the call comes from Make, As then adds
    // the component.
    if (class_name == "UIButton") {
      auto sprite = made->AddComponent<UISprite>();
      sprite->m_spriteName = "btn_paper";
      sprite->m_kind = UISprite::Kind::Sliced;
      size(sprite);
      made->AddComponent<UITapArea>();
      made->AddComponent<UIButton>();
      auto& text = made->AddChild(SceneObject::MakeAsleep("Label - Text"));
      auto label = text.AddComponent<UILabel>();
      // Cuts the prefix for the caption: "OnClick_Back" and "OnClickBack" both read "Back".
      label->m_text = name.starts_with("OnClick") ? name.substr(name.starts_with("OnClick_") ? 8 : 7) : name;
      label->m_fontSize = 17;
      label->m_overflow = UILabel::Overflow::Shrink;
      label->m_colour = Colour(0.12f, 0.14f, 0.19f, 1);
      size(label);
    } else if (class_name == "UILabel") {
      auto label = made->AddComponent<UILabel>();
      label->m_fontSize = 18;
      size(label);
    } else if (class_name == "SceneObject") {
      size(made->AddComponent<UIWidget>());
    }
    return parent.AddChild(std::move(made));
  }

  // Judges by how the name begins, with capitals as written: "Label - Text" gives a label.
  // Whatever matches no word becomes a plain object.
  static std::string_view ClassOfChild(std::string_view name) {
    static constexpr std::pair<std::string_view, std::string_view> kWords[] = {
        {"Label", "UILabel"},     {"UILabel", "UILabel"},     {"Sprite", "UISprite"}, {"UISprite", "UISprite"},
        {"Texture", "UITexture"}, {"Button", "UIButton"},     {"Btn", "UIButton"},    {"Slider", "UISlider"},
        {"Grid", "UIGrid"},       {"Scroll", "UIScrollView"}, {"Input", "UIInput"},   {"Toggle", "UIToggle"},
        {"Panel", "UIPanel"},
    };
    for (const auto& [word, class_name] : kWords) {
      if (name.starts_with(word)) return class_name;
    }
    return "SceneObject";
  }

  // A button anywhere in the scene counts, not just one under the component that has the
  // operation.
  bool HasButton(std::string_view operation) const {
    for (auto& root : *roots_) {
      for (auto& button : root->GetComponentsInChildren<UIButton>()) {
        if (button->m_click == operation) return true;
      }
    }
    return false;
  }

  bool samples_;
  // Borrowed from the caller and empty until Complete sets it, so nothing that searches the scene
  // may run during ReadNode.
  std::vector<std::unique_ptr<SceneObject>>* roots_ = nullptr;
  // By the name of the object; a later grid of the same name takes the place of the earlier one.
  std::map<std::string, Ref<UIGrid>> grids_;
  std::map<std::string, Template<SceneObject>> templates_;
  struct Named {
    Ref<Component> component;
    const Type::Field* field;
    std::string name;
  };
  std::vector<Named> named_;
  std::set<void*> given_;  // fields that the file sets, also to nothing
  // How many children MakeChild has put under each parent, which gives the next one its place.
  std::map<SceneObject*, int> flows_;
  std::vector<std::string_view> made_inside_;
};

}  // namespace

// Takes a scene with a list of "objects" or a single tree. Errors are thrown on to the caller.
std::vector<std::unique_ptr<SceneObject>> Read(const Value& file, bool samples) {
  Reader reader(samples);
  std::vector<std::unique_ptr<SceneObject>> roots;
  const auto add = [&](const Value& node) {
    // Widgets need a UI Root above them and are laid out on 1280 by 720; anything else is a root
    // by itself. What counts is a "kind" in the node itself, not one that its "use" would bring
    // in.
    if (!node.Find("kind")) {
      roots.push_back(reader.ReadNode(node, Vec2(0), Vec2(0)));
      return;
    }
    auto root = SceneObject::MakeAsleep("UI Root");
    root->AddComponent<UIRoot>();
    root->AddChild(reader.ReadNode(node, Vec2(0), {1280, 720}));
    roots.push_back(std::move(root));
  };
  if (const Value* objects = file.Find("objects")) {
    for (const auto& node : objects->list()) add(node);
  } else {
    add(file);
  }
  // Waits until every root is read, since a name in one may mean an object in another.
  reader.Complete(roots);
  return roots;
}

// A name without a layout gives nothing and no log line, while a layout that fails to read is
// logged.
Scenes::Objects Make(const std::string& name) {
  if (!Assets::Path(Assets::Kind::Layout, name)) return std::nullopt;
  try {
    const Value file = ReadLayout(name);
    // Sample cells are for a bare layout shown by itself. Once the file has components or objects
    // at its top, the grids start without them.
    return Read(file, !file.Find("components") && !file.Find("objects"));
  } catch (const std::exception& error) {
    LogError("scene \"" + name + "\": " + error.what());
    return std::nullopt;
  }
}

// Reads the tree without samples and without a UI Root. It is completed as the single root, so its
// names are looked up within the template itself, and it is moved into the template only after
// that.
Template<SceneObject> LoadTemplate(const std::string& name) {
  try {
    const Value file = ReadLayout(name);
    Reader reader(false);
    std::vector<std::unique_ptr<SceneObject>> trees;
    trees.push_back(reader.ReadNode(file, Vec2(0), Vec2(0)));
    reader.Complete(trees);
    return Template<SceneObject>(std::move(trees.front()));
  } catch (const std::exception& error) {
    LogError("template \"" + name + "\": " + error.what());
    return {};
  }
}

}  // namespace engine::SceneLoader
