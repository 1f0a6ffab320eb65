// What every class stands on: objects and references to them, callbacks, routines, and members found by name.
#pragma once

#include <algorithm>
#include <any>
#include <bit>
#include <coroutine>
#include <functional>
#include <map>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

#include "engine/core/Missing.h"
#include "engine/core/Time.h"

namespace engine {

// What references point at, and what receives callbacks and runs routines. Always the first base.
class Object {
 public:
  Object() : self_(std::make_shared<Object*>(this)) {}
  Object(const Object&) = delete;
  virtual ~Object() { *self_ = nullptr; }
  virtual const struct Type& GetType() const = 0;
  static void Describe(Type&, auto) {}
  static constexpr auto kName = "Object";

  // Set when it is destroyed, and lifted while the last hooks run, so that they find their own tree whole.
  void ReadAsNone(bool none) { *self_ = none ? nullptr : this; }

 private:
  friend class AnyRef;
  std::shared_ptr<Object*> self_;
};

// A reference to an object of any class, as loaders and copies see it.
class AnyRef {
 public:
  Object* target() const { return self_ ? *self_ : nullptr; }
  void Point(Object* object) { self_ = object ? object->self_ : nullptr; }

 protected:
  std::shared_ptr<Object*> self_;
};

// Reads as none once its object is destroyed. T may be a forward declaration wherever the reference is only kept.
template <class T> class Ref : public AnyRef {
 public:
  using Target = T;

  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* object) { Point(object); }
  template <std::derived_from<T> U> Ref(const Ref<U>& other) : AnyRef(other) {}

  T* get() const { return static_cast<T*>(target()); }
  T* operator->() const { return target() ? get() : (ThrowMissing(ClassName<T>()), nullptr); }
  T& operator*() const { return *operator->(); }
  explicit operator bool() const { return target(); }
  bool operator==(std::nullptr_t) const { return !target(); }
  // Whether both were made for the same object, gone or not: a reference can be a key.
  bool operator==(const Ref& other) const { return self_ == other.self_; }

 private:
  friend std::hash<Ref>;
};

// A receiver and its member function, or a static function. Equal to another one of the same; does nothing once the
// receiver is gone. A lambda goes with its owner and equals only its copies.
template <class... Args> class Callback {
  using Static = void (*)(Args...);
  using Method = void (Object::*)(Args...);

 public:
  Callback() = default;
  Callback(std::nullptr_t) {}
  Callback(Static function) : static_(function) {}
  template <class T> Callback(T* receiver, void (std::type_identity_t<T>::*function)(Args...))
      : receiver_(receiver), method_(static_cast<Method>(function)) {}
  template <std::invocable<Args...> F> Callback(Object* owner, F function)
      : receiver_(owner), lambda_(std::make_shared<std::function<void(Args...)>>(std::move(function))) {}

  explicit operator bool() const { return static_ || method_ || lambda_; }
  bool operator==(const Callback&) const = default;
  void operator()(Args... args) const {
    const auto [receiver, function, method, lambda] = *this;  // a copy: the call may replace this callback
    if (function) return function(args...);
    if (!receiver) return;
    if (method) return (receiver.get()->*method)(args...);
    if (lambda) (*lambda)(args...);
  }

 private:
  // One of the three, and no std::variant of them: every screen would compile its copies and comparisons again.
  Ref<Object> receiver_;
  Static static_ = nullptr;
  Method method_ = nullptr;
  std::shared_ptr<std::function<void(Args...)>> lambda_;
};

enum class Phase { kPhysics, kFrame, kEndOfFrame };

// What a routine waits for: `co_await Seconds(0.5f)`.
struct Wait {
  Phase phase = Phase::kFrame;
  std::function<bool()> done = [] { return true; };
  long since = Time::frame;
};
inline Wait PhysicsStep() { return {Phase::kPhysics}; }
inline Wait NextFrame() { return {Phase::kFrame}; }
inline Wait EndOfFrame() { return {Phase::kEndOfFrame}; }
// g++ 12 destroys a temporary lambda in a co_await twice: one that captures texts or references needs a name first.
template <class F>
requires(std::is_lvalue_reference_v<F> || std::is_trivially_destructible_v<F>) Wait Until(F&& done) {
  return {Phase::kFrame, done};
}
inline Wait Seconds(double time) {
  return Until([end = Time::now + time] { return Time::now >= end; });
}

// The result of a coroutine that runs over many frames. It can wait for another one: `co_await FadeOut()`.
class Routine {
 public:
  struct promise_type {
    Wait wait{.since = -1};
    Routine* inner = nullptr;
    std::exception_ptr error;

    Routine get_return_object() { return Routine(std::coroutine_handle<promise_type>::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    std::suspend_always final_suspend() noexcept { return {}; }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }
    std::suspend_always await_transform(Wait next) { return wait = std::move(next), std::suspend_always(); }
    struct Inner : std::suspend_always {
      Routine* routine;
      void await_resume() const { routine->Rethrow(); }
    };
    Inner await_transform(Routine&& next) { return {{}, inner = &next}; }
  };

  Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, nullptr)) {}
  ~Routine() {
    if (handle_) handle_.destroy();
  }
  const Wait& Waiting() const { return inner() ? inner()->Waiting() : handle_.promise().wait; }
  // Runs to the next wait; true at the end.
  bool Resume() {
    do {
      if (inner() && !inner()->Resume()) return false;
      inner() = nullptr;
      handle_.resume();
    } while (inner());
    return handle_.done();
  }
  void Rethrow() const {
    if (auto error = handle_.promise().error) std::rethrow_exception(error);
  }

 private:
  explicit Routine(std::coroutine_handle<promise_type> handle) : handle_(handle) {}
  Routine*& inner() const { return handle_.promise().inner; }
  std::coroutine_handle<promise_type> handle_;
};

class Routines {
 public:
  std::function<void(Object* owner, std::exception_ptr)> on_error = [](auto...) {};

  // Runs to the first wait before it returns.
  void Start(Object* owner, Routine routine) {
    Advance(*runs_.emplace_back(new Run{owner, std::move(routine)}), Phase::kFrame);
  }
  // For owners that are switched off or destroyed. A routine that does this to itself goes on to its next wait.
  void StopIf(const std::function<bool(Object&)>& stops) {
    for (auto& run : runs_) run->ended |= !run->owner || stops(*run->owner);
  }
  void Step(Phase phase) {
    for (std::size_t i = 0, count = runs_.size(); i < count; ++i) Advance(*runs_[i], phase);
    Sweep();
  }
  // Also called before the memory of destroyed owners goes: what their routines hold may need it.
  void Sweep() {
    decltype(runs_) ended;
    for (auto& run : runs_) {
      if (run->ended || !run->owner) ended.push_back(std::move(run));
    }
    std::erase(runs_, nullptr);
  }  // what they hold goes here, when the list is whole: it may start others

 private:
  struct Run {
    Ref<Object> owner;
    Routine routine;
    bool ended = false;
  };
  void Advance(Run& run, Phase phase) try {
    const Wait& wait = run.routine.Waiting();
    run.ended |= !run.owner;
    if (run.ended || wait.phase != phase || (phase == Phase::kFrame && wait.since == Time::frame)) return;
    if (!wait.done() || !run.routine.Resume()) return;
    run.ended = true;
    run.routine.Rethrow();
  } catch (...) {
    run.ended = true;
    on_error(run.owner.get(), std::current_exception());
  }
  std::vector<std::unique_ptr<Run>> runs_;
};

// How values of one C++ type are read, written, copied and made by the loader. Stands beside the formats.
struct Kind;
template <class T> const Kind& KindOf();

template <int N> struct Line : Line<N - 1> {};
template <> struct Line<0> {};

// What goes along with a call by name: nothing, a number, a text, an object, or a value of the program such as a Vec3.
class Argument {
 public:
  Argument() = default;
  template <class T>
  requires(std::is_arithmetic_v<T> || std::is_enum_v<T>) Argument(T number) : value_(static_cast<double>(number)) {}
  Argument(const char* text) : value_(std::string(text)) {}
  Argument(std::string text) : value_(std::move(text)) {}
  template <class T> Argument(const Ref<T>& object) : value_(Ref<Object>(object)) {}
  template <class T>
  requires(std::is_class_v<T> && !std::same_as<T, Argument> && !std::derived_from<T, AnyRef> &&
           !std::convertible_to<T, std::string>) Argument(T value)
      : value_(std::any(std::move(value))) {}

  // The default value where it holds something else. Scenes write all arguments as texts: "2" is a number, too. And an
  // object stands for the nearest that is wanted, on it or above: a button for the cell that it is part of.
  template <class T> T As() const {
    if constexpr (std::is_arithmetic_v<T> || std::is_enum_v<T>) {
      return static_cast<T>(Number());
    } else if constexpr (std::is_same_v<T, std::string>) {
      if (auto* text = std::get_if<std::string>(&value_)) return *text;
    } else if constexpr (!std::derived_from<T, AnyRef>) {
      const auto* any = std::get_if<std::any>(&value_);
      if (const auto* value = std::any_cast<T>(any)) return *value;
    } else {
      for (Object* object : Objects()) {
        if (auto* found = dynamic_cast<typename T::Target*>(object)) return found;
      }
    }
    return T();
  }

 private:
  double Number() const;
  std::vector<Object*> Objects() const;  // the nearest first
  std::variant<std::monostate, double, std::string, Ref<Object>, std::any> value_;
};

// The members of a class that scenes, JSON, buttons and animations reach by name.
struct Type {
  struct Field {
    const char* name;
    const Kind* kind;
    std::ptrdiff_t offset;
  };
  struct Operation {
    const char* name;
    void (*call)(Object&, const Argument& argument);
  };
  const char* name;                  // as the class is written: messages and scenes use it
  std::vector<const char*> classes;  // its bases and itself
  std::vector<Field> fields;         // the base's first
  std::vector<Operation> operations;
  std::unique_ptr<Object> (*make)() = nullptr;  // none for records
  bool of_engine = false;
  // What the scene loader has to make where a scene has it not: names of children, and what clips must call.
  std::vector<const char*> children;
  struct Clip {
    const char* field;
    std::vector<const char*> operations;
  };
  std::vector<Clip> clips;

  bool Is(std::string_view class_name) const { return std::ranges::find(classes, class_name) != classes.end(); }
  const Field* FindField(std::string_view name) const;
  const Operation* FindOperation(std::string_view name) const;

  template <class Class> static constexpr bool IsOfEngine() {
    return std::string_view(__PRETTY_FUNCTION__).find("Class = engine::") != std::string_view::npos;
  }
  template <class Class> static constexpr auto Maker() -> std::unique_ptr<Object> (*)() {
    if constexpr (std::derived_from<Class, Object> && std::is_default_constructible_v<Class>) {
      return []() -> std::unique_ptr<Object> { return std::make_unique<Class>(); };
    }
    return nullptr;
  }
  template <class Class> static const Type& Of() {
    static const Type type =
        Type{.name = Class::kName, .make = Maker<Class>(), .of_engine = IsOfEngine<Class>()}.template With<Class>();
    return type;
  }
  template <class Class> Type& With() {
    Class::Describe(*this, Line<500>());
    return *this;
  }
  template <class Class, class T> void Add(const char* name, T Class::*member) {
    AddField({name, &KindOf<T>(), std::bit_cast<std::ptrdiff_t>(member)});
  }
  [[gnu::noinline]] void AddField(Field field) { fields.push_back(field); }
  void Add(const char* name, void (*call)(Object&, const Argument&)) { operations.push_back({name, call}); }
  void AddChildren(std::initializer_list<const char*> names) { children.insert(children.end(), names); }
  void AddClip(const char* field, std::initializer_list<const char*> names) { clips.push_back({field, names}); }

  template <auto function> static void Call(Object& object, const Argument& argument) {
    [&]<class Class, class... Args>(void (Class::*)(Args...)) {
      (static_cast<Class&>(object).*function)(argument.As<std::decay_t<Args>>()...);
    }(function);
  }
};

// The classes that scenes can name.
inline auto& Classes() {
  static std::map<std::string_view, const Type& (*)()> classes;
  return classes;
}
bool EnterClass(const char* name, const Type& (*type)());

}  // namespace engine

template <class T> struct std::hash<engine::Ref<T>> {
  std::size_t operator()(const engine::Ref<T>& ref) const { return std::hash<const void*>()(ref.self_.get()); }
};

// Members are numbered by their line in the class, which is the same in every source file; so one to a line.
#define RECORD(Class, ...)                                     \
  using Self = Class;                                          \
  friend engine::Type;                                         \
  [[maybe_unused]] static constexpr int kFirstLine = __LINE__; \
  static constexpr auto kName = #Class;                        \
  static void Describe(auto& type, engine::Line<0>) {          \
    __VA_OPT__(type.template With<__VA_ARGS__>();)             \
    type.classes.push_back(kName);                             \
  }
#define MEMBER(name, ...)                                                 \
  static_assert(__LINE__ - kFirstLine < 500);                             \
  static void Describe(auto& type, engine::Line<__LINE__ - kFirstLine>) { \
    Describe(type, engine::Line<__LINE__ - kFirstLine - 1>());            \
    type.Add(name, __VA_ARGS__);                                          \
  }
// FIELD(int, rank) = 1;    FIELD(std::array<Ref<UILabel>, 3>, m_labels);    FIELD_NAMED("auto", auto_, bool);
// A type with more than one comma: FIELD_NAMED("m_slots", m_slots, std::map<int, std::array<int, 3>>);
#define FIELD(...) FIELD_PICK(__VA_ARGS__, FIELD_3, FIELD_2)(__VA_ARGS__)
#define FIELD_PICK(a, b, c, macro, ...) macro
#define FIELD_2(t, name) FIELD_NAMED(#name, name, t)
#define FIELD_3(t, u, name) FIELD_NAMED(#name, name, t, u)
#define FIELD_NAMED(wire, name, ...) MEMBER(wire, &Self::name) __VA_ARGS__ name
// OPERATION(ShowMenu);    OPERATION(OnClick_Tab, Ref<SceneObject> tab) override;
#define OPERATION(name, ...)                                                               \
  MEMBER(#name, type.template Call<static_cast<void (Self::*)(__VA_ARGS__)>(&Self::name)>) \
  virtual void name(__VA_ARGS__)
// CHILDREN("Label - Amount", "Sprite - Icon");    the children that a component looks up by name
#define CHILDREN(...) DESCRIBES(AddChildren({__VA_ARGS__}))
// CLIP(m_showAni, "OnShowEnd");    the operations that the clip of an animated field has to call
#define CLIP(field, ...) DESCRIBES(AddClip(#field, {__VA_ARGS__}))
#define DESCRIBES(...)                                                    \
  static_assert(__LINE__ - kFirstLine < 500);                             \
  static void Describe(auto& type, engine::Line<__LINE__ - kFirstLine>) { \
    Describe(type, engine::Line<__LINE__ - kFirstLine - 1>());            \
    type.__VA_ARGS__;                                                     \
  }                                                                       \
  static_assert(true)
// COMPONENT in the class, REGISTER once in its source file.
#define COMPONENT(Class, Base) \
  RECORD(Class, Base)          \
 public:                       \
  const engine::Type& GetType() const override;
#define REGISTER(Class)                                                            \
  const engine::Type& Class::GetType() const { return engine::Type::Of<Class>(); } \
  [[maybe_unused]] static const bool registered_##Class =                          \
      engine::EnterClass(#Class, []() -> const engine::Type& { return engine::Type::Of<Class>(); });
