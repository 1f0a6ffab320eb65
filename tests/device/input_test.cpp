/*
 * Sends touches, keys and text to Input and checks what each Step makes of them. Events that
 * arrive between two frames are spread over later frames where one frame could not show them all.
 * The tests share one Input, so the touch tests go on until no touch is left.
 */
#include "engine/device/Input.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

using enum TouchPhase;

// What a frame shows: id, phase and x of each touch.
std::string Frame() {
  Input::Step();
  std::string text;
  for (const Touch& touch : Input::Touches()) {
    // The phase is used as an index, so the letters have to stand in the order of TouchPhase. "0B1
    // " is touch 0, begun at x 1.
    text +=
        std::to_string(touch.id) + "BMSEC"[static_cast<int>(touch.phase)] + std::to_string(int(touch.position.x)) + " ";
  }
  return text;
}

TEST(Input, ShowsEachPhaseOfATouchInItsOwnFrame) {
  Input::Send({0, {1, 0}, kBegan});
  Input::Send({0, {2, 0}, kMoved});
  Input::Send({1, {9, 0}, kBegan});
  Input::Send({0, {3, 0}, kMoved});
  Input::Send({0, {3, 0}, kEnded});
  Input::Send({0, {4, 0}, kBegan});  // the next tap, in the same slow frame
  Input::Send({0, {4, 0}, kEnded});
  // The moves to 2 and 3 merge into one M3 in the next frame. The second tap of touch 0 waits
  // until the end of the first has been shown, and then stands behind touch 1.
  EXPECT_EQ(Frame(), "0B1 1B9 ");
  EXPECT_EQ(Frame(), "0M3 1S9 ");
  EXPECT_EQ(Frame(), "0E3 1S9 ");
  Input::Send({1, {}, kCanceled});
  EXPECT_EQ(Frame(), "1C9 0B4 ");
  EXPECT_EQ(Frame(), "0E4 ");
  EXPECT_EQ(Frame(), "");
  // Without a kBegan before it, a move makes no touch but still carries the pointer along.
  Input::Send({0, {7, 0}, kMoved});  // a mouse without its button
  EXPECT_EQ(Frame(), "");
  EXPECT_EQ(Input::Pointer().x, 7);
}

TEST(Input, ForgetsTheOldestOfManyTapsInASlowFrame) {
  Input::Send({0, {1, 0}, kBegan});
  EXPECT_EQ(Frame(), "0B1 ");
  Input::Send({0, {1, 0}, kEnded});
  Input::Send({1, {9, 0}, kBegan});
  for (const float x : {2, 3, 4, 5}) {
    Input::Send({0, {x, 0}, kBegan});
    Input::Send({0, {x, 0}, kMoved});
    Input::Send({0, {x, 0}, kEnded});
  }
  EXPECT_EQ(Frame(), "0E1 1B9 ");
  // The taps at 2 and 3 are dropped, and those at 4 and 5 are played in full.
  EXPECT_EQ(Frame(), "1S9 0B4 ");
  EXPECT_EQ(Frame(), "1S9 0M4 ");
  EXPECT_EQ(Frame(), "1S9 0E4 ");
  EXPECT_EQ(Frame(), "1S9 0B5 ");
  // The tap at 5 still has its move and its end to show, so three frames leave nothing for the
  // next test.
  Input::Send({1, {}, kCanceled});
  Frame(), Frame(), Frame();
}

TEST(Input, LosesNoQuickPressOfAKey) {
  Input::Send(Key::kEscape, true);
  Input::Send(Key::kEscape, false);
  Input::Send(Key::kEscape, true);
  Input::Step();
  EXPECT_TRUE(Input::Pressed(Key::kEscape) && Input::Held(Key::kEscape));
  Input::Step();
  // The second press came before the same Step as the first, and is shown one frame later.
  EXPECT_TRUE(Input::Pressed(Key::kEscape));
  Input::Send(Key::kEscape, false);
  Input::Step();
  EXPECT_FALSE(Input::Pressed(Key::kEscape) || Input::Held(Key::kEscape));
}

TEST(Input, WritesInAField) {
  TextEdit field;
  const auto key = [](auto key, bool shift = false, bool control = false) { Input::Send(key, true, shift, control); };
  const auto type = [&](int limit = 0) {
    Input::Step();
    return Input::Type(field, limit);
  };
  // Left puts the caret before c, Backspace takes the 侠 and b goes in its place.
  Input::SendText("a侠c");
  key(Key::kLeft);
  key(Key::kBackspace);
  Input::SendText("b");
  EXPECT_FALSE(type());
  EXPECT_EQ(field.text, "abc");
  // The caret stands behind b, so shift and Left select b. Cut leaves "ac", and pasting at the end
  // gives "acb".
  key(Key::kLeft, true);
  key(Key::kX, false, true);
  key(Key::kEnd);
  key(Key::kV, false, true);
  key(Key::kReturn);
  EXPECT_TRUE(type());
  EXPECT_EQ(field.text, "acb");
  key(Key::kA, false, true);
  Input::SendText("12🙂4");  // the smile is two units
  // The limit counts units: 1 and 2 fit, the smile would make 4, and the text is cut before it.
  type(3);
  EXPECT_EQ(field.text, "12");
  EXPECT_EQ(field.caret, 2u);
}

}  // namespace
