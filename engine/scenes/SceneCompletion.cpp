#include "engine/scenes/SceneCompletion.h"

#include "engine/formats/Text.h"
#include "engine/scenes/SceneLoader.h"
#include "engine/ui/UIButton.h"
#include "engine/ui/UILabel.h"
#include "engine/ui/UIRoot.h"
#include "engine/ui/UITexture.h"
#include "engine/world/Animation.h"
#include "engine/world/Camera.h"

namespace engine {

namespace {

using Json::Value;

constexpr std::size_t kMostComponents = 1000;

// A grid that is no layout of the engine fills a scroll view with cells of its own.
bool IsGridOfGame(const Type& type) {
  const auto is_template = [](auto& field) { return field.kind->shape == Kind::Shape::kTemplate; };
  return !type.of_engine && std::string_view(type.name).ends_with("Grid") &&
         std::ranges::any_of(type.fields, is_template);
}

// How widgets look that no file describes, by their class.
const Value& Usual(std::string_view class_name) {
  static const Value looks = ReadJson<Value>(R"({
    "UIWidget": {"kind": "object", "size": [200, 40]},
    "UILabel": {"kind": "label", "size": [200, 40], "fontSize": 18},
    "UIButton": {"kind": "button", "size": [200, 40], "sprite": "btn_paper", "children": [
      {"name": "Label - Text", "kind": "label", "size": [180, 30], "fontSize": 17, "colour": "#1F2430", "room": true}]},
    "UIInput": {"kind": "button", "size": [200, 40], "sprite": "input_field", "children": [
      {"name": "Label - Written", "kind": "label", "size": [180, 30], "fontSize": 17, "colour": "#1F2430"}]},
    "UIToggle": {"kind": "button", "size": [40, 40], "sprite": "check_off",
      "components": {"UIToggle": {"m_mark": "Sprite - Mark"}},
      "children": [{"name": "Sprite - Mark", "kind": "sprite", "size": [40, 40], "sprite": "check_on"}]},
    "UIProgressBar": {"kind": "bar", "size": [200, 20], "sprite": "bar_back", "children": [
      {"name": "Sprite - Fill", "kind": "filled", "fill": "cut", "size": [192, 12], "sprite": "bar_teal"}]},
    "UIScrollView": {"kind": "scroll", "size": [200, 40]},
    "UIGrid": {"kind": "grid", "pivot": "top left", "size": [620, 40], "cell": [210, 160], "columns": 3},
    "Grid": {"kind": "scroll", "pivot": "top left", "size": [620, 380]}})");
  // The nearest base that has a look. What is no widget stands in an empty one.
  const auto known = Classes().find(class_name);
  if (known != Classes().end()) {
    if (IsGridOfGame(known->second())) return looks["Grid"];
    const auto& bases = known->second().classes;
    for (auto base = bases.rbegin(); base != bases.rend(); ++base) {
      if (const Value* look = looks.Find(*base)) return *look;
    }
  }
  return looks["UIWidget"];
}

// "Label - Amount": the first word of a child's name tells what it is.
std::string_view ClassOfChild(std::string_view name) {
  static constexpr std::pair<std::string_view, std::string_view> kWords[] = {
      {"Label", "UILabel"},  {"Sprite", "UISprite"}, {"Texture", "UITexture"},     {"Button", "UIButton"},
      {"Btn", "UIButton"},   {"Slider", "UISlider"}, {"ScrollBar", "UIScrollBar"}, {"Scroll", "UIScrollView"},
      {"Grid", "UIGrid"},    {"Input", "UIInput"},   {"Toggle", "UIToggle"},       {"Panel", "UIPanel"},
      {"Anim", "Animation"},
  };
  if (name.starts_with("UI")) name.remove_prefix(2);
  for (const auto& [word, class_name] : kWords) {
    if (name.starts_with(word)) return class_name;
  }
  return "SceneObject";
}

const Type* FindClass(std::string_view name) {
  const auto found = Classes().find(name);
  return found == Classes().end() ? nullptr : &found->second();
}

bool HoldsObjects(const Kind& kind, int depth = 0) {
  switch (kind.shape) {
    case Kind::Shape::kValue:
      return false;
    case Kind::Shape::kReference:
    case Kind::Shape::kTemplate:
      return true;
    case Kind::Shape::kList:
      return HoldsObjects(kind.element(), depth);
    case Kind::Shape::kRecord:
      return depth < 5 &&
             std::ranges::any_of(kind.type().fields, [&](auto& field) { return HoldsObjects(*field.kind, depth + 1); });
  }
  return false;
}

void* PlaceOf(Component& component, const Type::Field& field) {
  return reinterpret_cast<char*>(&component) + field.offset;
}

// Puts a component in the place of one that is less than what is wanted, or another kind of widget.
void Replace(Component& old, Component& with) {
  const Type& common = with.GetType().Is(old.GetType().name) ? old.GetType() : Type::Of<UIWidget>();
  for (auto& field : common.fields) field.kind->Copy(PlaceOf(with, field), PlaceOf(old, field));
  old.Remove();
}

// Code writes on the labels that fields name, and loads their pictures, so what the file says there is a sample. A
// field for a picture that stays is a UIWidget.
void EmptySamples(const Kind& kind, void* field) {
  if (kind.shape == Kind::Shape::kReference && kind.class_name == "UILabel") {
    auto* label = dynamic_cast<UILabel*>(kind.reference(field).target());
    if (!label) return;
    label->SetText("");
    label->m_textId.clear();
    label->m_wordings.clear();
  } else if (kind.shape == Kind::Shape::kReference && kind.class_name == "UITexture") {
    if (auto* picture = dynamic_cast<UITexture*>(kind.reference(field).target())) picture->m_textureName.clear();
  } else if (kind.shape == Kind::Shape::kList && HoldsObjects(kind)) {
    for (std::size_t i = 0; i < kind.size(field); ++i) EmptySamples(kind.element(), kind.at(field, i));
  } else if (kind.shape == Kind::Shape::kRecord && HoldsObjects(kind)) {
    for (auto& member : kind.type().fields) EmptySamples(*member.kind, static_cast<char*>(field) + member.offset);
  }
}

}  // namespace

void SceneCompletion::Run() {
  for (auto& tree : trees_) Collect(*tree);
  for (auto& [name, made] : file_.templates) Collect(*made.tree());
  given_ = components_.size();
  ResolveNames();
  for (std::size_t i = 0; i < components_.size(); ++i) {  // it grows on the way
    if (const auto component = components_[i]) Complete(*component);
  }
  if (file_.samples) return;
  for (auto& component : components_) {
    if (!component) continue;
    for (auto& field : component->GetType().fields) EmptySamples(*field.kind, PlaceOf(*component, field));
  }
}

void SceneCompletion::Collect(SceneObject& tree) {
  for (auto& component : tree.GetComponentsInChildren<Component>()) {
    const Type& type = component->GetType();
    if (!type.of_engine || type.Is("Camera")) components_.push_back(component);
  }
}

void SceneCompletion::ResolveNames() {
  for (auto& [component, kind, field, name] : std::exchange(file_.namings, {})) {
    if (!component) continue;
    SceneObject& object = component->object();
    if (kind->shape == Kind::Shape::kTemplate) {
      kind->template_of(field) = FindTemplate(object, name, kind->class_name);
    } else if (const auto found = FindNamed(object, name)) {
      kind->reference(field).Point(As(*found, kind->class_name));
    } else {
      LogError(object.name + ": " + component->GetType().name + ": there is no \"" + name + '"');
    }
  }
}

void SceneCompletion::Complete(Component& component) {
  const Type& type = component.GetType();
  SceneObject& object = component.object();
  current_ = &component;
  for (auto& field : type.fields) CompleteField(object, field.name, *field.kind, PlaceOf(component, field));
  for (const char* way : type.children) {
    Ref<SceneObject> at = &object;
    for (const auto& name : Split(way, "/")) {
      if (!at->FindChild(name)) Make(*at, name, ClassOfChild(name));
      at = at->FindChild(name);
      if (!at) break;
    }
  }
  for (auto& [name, operations] : type.clips) {
    if (const auto* field = type.FindField(name)) AddClip(*field->kind, PlaceOf(component, *field), operations);
  }
  for (auto& operation : type.operations) {
    const std::string name = operation.name;
    if (!name.starts_with("OnClick") || IsCalled(component, name)) continue;
    if (auto* button = dynamic_cast<UIButton*>(Make(object, name, "UIButton"))) button->SetClick(&object, name);
  }
}

void SceneCompletion::CompleteField(SceneObject& object, const std::string& name, const Kind& kind, void* field) {
  const bool known = file_.Knows(kind, field);
  switch (kind.shape) {
    case Kind::Shape::kReference:
      if (!known) kind.reference(field).Point(Find(object, name, kind.class_name));
      break;
    case Kind::Shape::kTemplate:
      if (!known) kind.template_of(field) = FindTemplate(object, name, kind.class_name);
      break;
    case Kind::Shape::kList:
      if (HoldsObjects(kind)) CompleteList(object, name, kind, field);
      break;
    case Kind::Shape::kRecord: {
      if (!HoldsObjects(kind)) break;
      const auto own = object.FindChild(name);  // its members may stand together
      for (auto& member : kind.type().fields) {
        CompleteField(own ? *own : object, member.name, *member.kind, static_cast<char*>(field) + member.offset);
      }
      break;
    }
    case Kind::Shape::kValue:
      break;
  }
}

// Whether the file says all that it has to of a field.
bool SceneCompletion::IsGiven(const Kind& kind, void* field) const {
  if (kind.shape == Kind::Shape::kRecord) {
    return std::ranges::all_of(kind.type().fields, [&](auto& member) {
      return !HoldsObjects(*member.kind) || IsGiven(*member.kind, static_cast<char*>(field) + member.offset);
    });
  }
  if (!file_.Knows(kind, field)) return false;
  for (std::size_t i = 0; kind.shape == Kind::Shape::kList && i < kind.size(field); ++i) {
    if (!IsGiven(kind.element(), kind.at(field, i))) return false;
  }
  return true;
}

// "m_tabs" or "m_tabs 1" is the first element, "m_tabs 2" the second. An array has the rest made, as "3" and so on.
void SceneCompletion::CompleteList(SceneObject& object, const std::string& name, const Kind& kind, void* list) {
  const auto child = [&](std::size_t i) {
    const auto found = object.FindChild(name + ' ' + std::to_string(i + 1));
    return found || i > 0 ? found : object.FindChild(name);
  };
  if (kind.resize && !file_.Knows(kind, list)) {
    std::size_t size = 0;
    while (child(size)) ++size;
    kind.resize(list, size);
  }
  const Kind& element = kind.element();
  for (std::size_t i = 0; i < kind.size(list); ++i) {
    void* place = kind.at(list, i);
    if (IsGiven(element, place)) continue;
    const std::string number = std::to_string(i + 1);
    const auto named = child(i);
    if (element.shape == Kind::Shape::kReference) {
      element.reference(place).Point(named ? As(*named, element.class_name) : Make(object, number, element.class_name));
    } else if (element.shape == Kind::Shape::kRecord) {
      auto* own = named ? named.get() : dynamic_cast<SceneObject*>(Make(object, number, "SceneObject"));
      if (!own) continue;
      for (auto& member : element.type().fields) {
        CompleteField(*own, member.name, *member.kind, static_cast<char*>(place) + member.offset);
      }
    } else {
      CompleteField(object, name + ' ' + number, element, place);
    }
  }
}

// Half a second that calls the operations in their order. What has no animation of its own plays when it is shown.
void SceneCompletion::AddClip(const Kind& kind, void* field, const std::vector<const char*>& operations) {
  if (kind.shape == Kind::Shape::kList) {
    for (std::size_t i = 0; i < kind.size(field); ++i) AddClip(kind.element(), kind.at(field, i), operations);
  }
  if (kind.shape != Kind::Shape::kReference) return;
  auto* target = kind.reference(field).target();
  auto* object = dynamic_cast<SceneObject*>(target);
  if (auto* component = dynamic_cast<Component*>(target)) object = &component->object();
  if (!object) return;
  const auto animation = object->GetOrAdd<Animation>();
  if (!animation->m_clips.empty()) return;
  Clip& made = animation->m_clips.emplace_back();
  for (const char* operation : operations) made.events.push_back({.call = operation});
  animation->m_playAutomatically = target != animation.get();
}

// By a text field of another component, be it a button's, a toggle's or a tween's. What is copied out of a template may
// come to stand anywhere.
bool SceneCompletion::IsCalled(Component& component, const std::string& operation) {
  const auto answers = [&](SceneObject& object) {
    return std::ranges::any_of(object.components(), [&](auto& c) { return c->GetType().FindOperation(operation); });
  };
  const auto names_it = [&](Component& caller) {
    return std::ranges::any_of(caller.GetType().fields, [&](auto& field) {
      return field.kind == &KindOf<std::string>() && *static_cast<std::string*>(PlaceOf(caller, field)) == operation;
    });
  };
  const auto calls = [&](Component& caller) {
    if (!names_it(caller)) return false;
    Ref<SceneObject> target = &caller.object();
    const auto* field = caller.GetType().FindField("m_target");
    if (field && field->kind == &KindOf<Ref<SceneObject>>()) {
      if (const auto& given = *static_cast<Ref<SceneObject>*>(PlaceOf(caller, *field))) target = given;
    }
    const Ref<SceneObject> top = target->root();
    while (target && !answers(*target)) target = target->parent();
    return target ? target.get() == &component.object() : top.get() != component.object().root().get();
  };
  const auto any_calls = [&](SceneObject& tree) {
    bool found = false;
    tree.Walk([&](SceneObject& object) {
      found = found || std::ranges::any_of(object.components(), [&](auto& caller) { return calls(*caller); });
    });
    return found;
  };
  return any_calls(component.object()) ||  // mostly from there
         any_calls(*component.object().root()) ||
         std::ranges::any_of(file_.templates, [&](auto& pair) { return any_calls(*pair.second.tree()); });
}

// ---- What a field can point at

Ref<SceneObject> SceneCompletion::FindNamed(SceneObject& near, const std::string& name) {
  if (near.name == name) return &near;
  if (const auto found = near.FindChild(name)) return found;
  for (auto& tree : trees_) {
    if (tree->name == name) return tree.get();
    if (const auto found = tree->FindChild(name)) return found;
  }
  return nullptr;
}

Object* SceneCompletion::Find(SceneObject& object, const std::string& name, std::string_view class_name) {
  if (const auto child = object.FindChild(name)) return As(*child, class_name);
  if (SpareClasses().contains(current_->GetType().name)) return nullptr;  // another card's parts are none of its own
  const Type* type = FindClass(class_name);
  if (!type || (type->of_engine && class_name != "Camera")) return Make(object, name, class_name);
  const auto is_it = [&](Component* other) { return other && other != current_ && other->GetType().Is(class_name); };
  for (Ref<SceneObject> around = &object; around; around = around->parent()) {
    for (auto& other : around->components()) {
      if (is_it(other.get())) return other.get();
    }
  }
  const auto first = std::ranges::find_if(components_, is_it, &Ref<Component>::get);
  const auto count =
      std::count_if(components_.begin(), components_.begin() + given_, [&](auto& c) { return is_it(c.get()); });
  // Screens know each other: without an end to it, all would be made over and over.
  if (count == 1 || components_.size() > kMostComponents) return first == components_.end() ? nullptr : first->get();
  return Make(object, name, class_name);
}

// What no file has placed stands in rows from the upper left corner of the screen, however deep in the tree, so that
// nothing covers anything else. Lists begin lower, as their cells need room. What belongs to a cell hangs below it.
Vec2 SceneCompletion::NextPlace(SceneObject& parent, bool list) {
  const SceneObject& top = *parent.root();
  auto& made = made_[&top];
  const int i = list ? made.lists++ : made.others++;
  const auto cell = top.GetComponent<UIWidget>();
  const Vec2 place = cell && cell->width() < 1280 ? Vec2(0, -46 * i)
                     : list                       ? Vec2(-630 + i % 2 * 630, 60 - i / 2 * 190)
                                                  : Vec2(-530 + i % 6 * 210, 320 - i / 6 * 46);
  const auto root = parent.GetComponentInParents<UIRoot>();
  return parent.ToLocal((root ? root->object() : top).ToWorld({place, 0}));
}

// A new child. Widgets of an object in the world get a screen of their own.
Object* SceneCompletion::Make(SceneObject& object, const std::string& name, std::string_view class_name) {
  if (current_ && SpareClasses().contains(current_->GetType().name)) return nullptr;
  const Type* type = FindClass(class_name);
  if (!type || (!type->make && class_name != "SceneObject")) return nullptr;
  for (Ref<SceneObject> around = &object; around && !type->of_engine; around = around->parent()) {
    const auto is_it = [&](auto& other) { return other->GetType().Is(class_name); };
    if (std::ranges::any_of(around->components(), is_it)) return nullptr;  // nothing is made inside itself
  }

  SceneObject* parent = &object;
  const bool in_world = !object.GetComponentInParents<UIWidget>() && !object.GetComponentInParents<UIRoot>();
  const bool list = type->Is("UILayout") || IsGridOfGame(*type);
  if (in_world && (class_name.starts_with("UI") || list)) {
    const auto screen = object.FindChild("UI Root");
    parent = screen ? screen.get() : &object.AddChild(SceneObject::MakeAsleep("UI Root"));
    parent->GetOrAdd<UIRoot>();
  } else if (in_world) {
    return As(object.AddChild(SceneObject::MakeAsleep(name)), class_name);
  }
  Value look = Usual(class_name);
  look.Set("name", name);
  const Vec2 place = NextPlace(*parent, list);
  look.Set("at", Value::List{place.x, place.y});
  SceneObject& made = parent->AddChild(file_.Read(look));
  if (const auto label = made.GetComponentInChildren<UILabel>(); label && class_name != "UILabel") {
    const auto word = name.starts_with("OnClick") ? name.find_first_not_of('_', 7) : 0;
    label->SetText(word == name.npos ? name : name.substr(word));
  }
  ResolveNames();
  return As(made.name == name ? made : *made.FindChild(name), class_name);  // lists stand in a place of their own
}

// The object itself, or its component of the class, which it gets if it has none.
Object* SceneCompletion::As(SceneObject& object, std::string_view class_name) {
  if (class_name == "SceneObject") return &object;
  for (auto& component : object.components()) {
    if (component->GetType().Is(class_name)) return component.get();
  }
  const Type* type = FindClass(class_name);
  if (!type || !type->make) return nullptr;
  Component* old = nullptr;
  for (auto& component : object.components()) {
    const Type& other = component->GetType();
    if (type->Is(other.name) || (type->Is("UIWidget") && other.Is("UIWidget"))) old = component.get();
  }
  const auto added = object.AddComponent(class_name);
  if (old) Replace(*old, *added);
  if (!type->of_engine) components_.push_back(added);
  if (auto* camera = dynamic_cast<Camera*>(added.get())) {
    camera->orthographic = object.GetComponentInParents<UIRoot>() != nullptr;
    camera->SetEnabled(camera->orthographic);  // in the world it would hide what others see
  }
  return added.get();
}

// Out of this file by the field's name or its class, out of a file of its own, or new.
AnyTemplate SceneCompletion::FindTemplate(SceneObject& object, const std::string& name, std::string_view class_name) {
  auto found = file_.templates.find(name);
  if (found == file_.templates.end()) found = file_.templates.find(std::string(class_name));
  if (found == file_.templates.end()) {
    Template<SceneObject> made;
    if (const auto child = object.FindChild(name)) {
      made = Template<SceneObject>(CopyAsleep(*child));
      Collect(*made.tree());
      child->Destroy();
    } else if (SceneReader::FindFile(name)) {
      made = SceneLoader::LoadTemplate(name);
    }
    if (!made) {
      Value look = Usual(class_name);
      look.Set("name", name);
      made = Template<SceneObject>(file_.Read(look));
    }
    found = file_.templates.emplace(name, made).first;
  }
  const auto& tree = found->second.tree();
  return AnyTemplate(tree, As(*tree, class_name));
}

}  // namespace engine
