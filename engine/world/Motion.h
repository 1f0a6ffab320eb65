// What a figure is doing: one state after the other, each with a clip, events and a way out.
#pragma once

#include "engine/assets/Model.h"
#include "engine/core/object.h"

namespace engine {

// States are known by a number made of their name; 0 is none.
int StateHash(std::string_view name);

struct MotionEvent {
  float time;  // a part of the clip
  std::string name;
  Argument argument;
};

struct MotionState {
  std::string name;
  int hash = 0;
  const Model::Clip* clip = nullptr;
  float length = 1;
  float distance = 0;  // along z, where there is no clip to tell
  bool loop = false;
  int then = 0;  // the state that follows by itself; 0: it stays at its end
  float fade = 0;
  std::vector<MotionEvent> events;  // in their order
  std::vector<int> ways;            // the states that a trigger leads to

  float Travel(float part) const;
};

// All that one kind of figure can do. Shared by all of that kind.
struct MotionTable {
  ModelPtr model;
  std::vector<MotionState> states;

  const MotionState* Find(int hash) const;
};

// The table of a model: what clips.json says of it, or else its clips alone.
std::shared_ptr<const MotionTable> FindMotions(const std::string& model);

// Where one figure stands in its table. Changes are asked for at any time and happen in the next step, which collects
// what there is to tell; so nobody hears of a new state inside the call that asked for it.
class Motion {
 public:
  Motion(std::shared_ptr<const MotionTable> table, int first) : table_(std::move(table)), first_(first) {}

  const std::shared_ptr<const MotionTable>& table() const { return table_; }

  // Enters the state in the next step, with a fade, if there is a way to it then. The last trigger counts.
  void SetTrigger(int state) { trigger_ = state; }
  // Enters it without a way or a fade, also when it is already there.
  void Play(int state, float part = 0);
  void Step(float seconds);

  struct News {
    const MotionState* state;
    const MotionEvent* event;  // none: the state was entered
  };
  const std::vector<News>& news() const { return news_; }
  // How far the last step has carried the figure along z. Only the entered state does: who stops stands at once.
  float travel() const { return travel_; }

  struct Running {
    const MotionState* state = nullptr;
    int rounds = 0;
    float part = 0;  // of the round

    float time() const { return static_cast<float>(rounds) + part; }  // passes 1 when looping
  };
  const Running& now() const { return now_; }
  // The state that is fading out, if any. It raises no more events.
  const Running& before() const { return before_; }
  // How much of the new state is to be seen, from 0 to 1.
  float shown() const;

 private:
  void Enter(const MotionState& state, float fade, float part = 0);
  void Advance(float seconds);

  std::shared_ptr<const MotionTable> table_;
  int first_;
  int trigger_ = 0;
  int forced_ = 0;
  float forced_part_ = 0;
  Running now_, before_;
  std::size_t next_event_ = 0;
  float fade_ = 0, faded_ = 0;
  float travel_ = 0;
  std::vector<News> news_;
};

}  // namespace engine
