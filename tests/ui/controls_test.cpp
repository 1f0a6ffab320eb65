/*
 * Drives sliders, bars, labels, toggles, input fields and pictures with simulated touches, keys
 * and text, and checks the values they end up with. Widgets are placed under the root that Hand
 * provides, and their callbacks write to Diary, which Diary::Take reads and empties. A test
 * therefore checks two things: the state of the widget and how often others were told of a change.
 * Where input is sent directly, a Run must follow before the result is read.
 */
#include "engine/assets/Assets.h"
#include "engine/ui/UIInput.h"
#include "engine/ui/UIProgressBar.h"
#include "engine/ui/UIScrollView.h"
#include "engine/ui/UITexture.h"
#include "tests/ui/Hand.h"

namespace engine {
namespace {

using Controls = Hand;

TEST_F(Controls, SlidersFollowTheFingerAndCode) {
  // In a list that scrolls the same way, which must stand still.
  auto& list = Add("list", {0, 0}, {600, 300})->object();
  list.AddComponent<UIPanel>();
  list.AddComponent<UIScrollView>()->m_movement = UIScrollView::Movement::Horizontal;
  auto& object = Add("slider", {0, 0}, {400, 40}, &list)->object();
  object.AddComponent<UITapArea>();
  const auto slider = object.AddComponent<UISlider>();
  // Four steps mean the values 0, 1/3, 2/3 and 1.
  slider->m_steps = 4;
  slider->m_changed = "Note";
  slider->m_target = root;
  slider->m_value = 0;
  // Cut to whole tenths so that thirds compare exactly: 1/3 gives 3 and 2/3 gives 6.
  const auto value = [&] { return static_cast<int>(slider->value() * 10); };

  // Another finger rests elsewhere.
  Press({0, 300}, 0);
  // The slider reaches from -200 to 200, so -60 is 140 of 400, or 0.35, and the nearest step is
  // 1/3.
  Press({-60, 0}, 1);
  EXPECT_EQ(value(), 3);
  // At 100 the share is 0.75, which goes to 2/3; 500 lies beyond the end and is held at 1. With
  // the press that makes three changes, hence three entries below.
  Move({100, 0}, 1), Move({500, 0}, 1);
  EXPECT_EQ(value(), 10);
  Release({500, 0}, 1), Release({0, 300}, 0);
  EXPECT_EQ(Diary::Take(), "slider slider slider");
  EXPECT_EQ(list.localPosition().x, 0);

  slider->SetValue(2 / 3.0f);
  EXPECT_EQ(value(), 6);
  EXPECT_EQ(Diary::Take(), "slider") << "code is told, too";
  // 0.7 is nearest to 2/3, the value it already has, so nobody is told.
  slider->SetValue(0.7f);
  EXPECT_EQ(Diary::Take(), "");
}

TEST_F(Controls, BarsShowWhatIsNoPart) {
  auto& object = Add("bar", {0, 0}, {100, 10})->object();
  const auto fill = Add<UISprite>("Sprite - Fill", {0, 0}, {100, 10}, &object);
  const auto bar = object.AddComponent<UIProgressBar>();
  struct Case {
    float value, shown;
  };
  // Dividing by 0.0f gives infinity for 3 and not-a-number for 0. The first must show a full bar
  // and the second an empty one, while ordinary values are held between 0 and 1.
  for (const auto& [value, shown] : {Case{3 / 0.0f, 1}, Case{0 / 0.0f, 0}, Case{0.4f, 0.4f}, Case{-1, 0}}) {
    bar->SetValue(value);
    EXPECT_EQ(fill->fillAmount(), shown) << value;
  }
}

TEST_F(Controls, LabelsKeepToTheWidthThatCodeGivesThem) {
  const auto label = SceneObject::Make("label", root)->AddComponent<UILabel>();
  label->SetText("What this ring can do is told in a line that is longer than its frame");
  // The height of a single line, as no width has been set yet. Once the width is 300 the text has
  // to wrap, so the label must grow beyond this.
  const float line = label->height();
  EXPECT_GT(label->width(), 300);
  label->SetWidth(300);
  EXPECT_EQ(label->width(), 300);
  EXPECT_LE(label->textSize().x, 300);
  EXPECT_GT(label->height(), line);
}

TEST_F(Controls, TogglesTellOfEachChange) {
  const auto button = AddButton("toggle", {0, 0}, {40, 40});
  button->m_click = "";
  const auto toggle = button->object().AddComponent<UIToggle>();
  toggle->m_mark = Add("mark", {0, 0}, {40, 40}, &button->object());
  toggle->AddChangeListener({&*root, [toggle] { Diary::Write(toggle->value() ? "on" : "off"); }});
  Tap({0, 0});
  EXPECT_TRUE(toggle->m_mark->enabled());
  // The tap has already switched it on, so this changes nothing and must not be told. Only the tap
  // and the next line leave entries.
  toggle->SetValue(true);
  toggle->SetValue(false);
  EXPECT_EQ(Diary::Take(), "on off");
  EXPECT_FALSE(toggle->m_mark->enabled());
}

TEST_F(Controls, InputFieldsTakeWhatIsTyped) {
  const auto field = AddButton("field", {0, 0}, {300, 40})->object().AddComponent<UIInput>();
  AddButton("other", {0, 200}, {300, 40});
  const auto label = Add<UILabel>("label", {0, 0}, {280, 30}, &field->object());
  field->m_label = label;
  field->m_defaultText = "your name";
  field->m_limit = 9;  // UTF-16 units: the last character has two
  field->m_submit = "Note";
  field->m_target = root;
  field->SetValue("");
  EXPECT_EQ(label->text(), "your name");

  // No field is selected yet, so this text must be lost and not turn up after the tap.
  Input::SendText("nobody listens"), Run();
  Tap({0, 0});
  // Throws away the entry of the tap itself, so that the "field" expected further down can only
  // come from submitting.
  Diary::Take();
  EXPECT_TRUE(field->isSelected());
  Input::SendText("五折茶館的老闆"), Run();
  EXPECT_EQ(field->value(), "五折茶館的老闆");
  // Seven units are there already. The first new character makes eight; the second needs two and
  // would make ten, so it is left out whole.
  Input::SendText("和𠮷"), Run();
  EXPECT_EQ(field->value(), "五折茶館的老闆和") << "half a character does not fit";
  // While the field is selected only the start of the label is compared, as more may follow the
  // value. After the return key the two must be equal.
  EXPECT_EQ(label->text().substr(0, field->value().size()), field->value());
  Input::Send(Key::kBackspace, true), Run();
  EXPECT_EQ(field->value(), "五折茶館的老闆");
  Input::Send(Key::kReturn, true), Run();
  EXPECT_EQ(Diary::Take(), "field");
  EXPECT_FALSE(field->isSelected());
  EXPECT_EQ(label->text(), "五折茶館的老闆");
  Tap({0, 0});
  Diary::Take();
  // Now the return key submits but leaves the field selected for further typing.
  field->m_goesOn = true;
  Input::Send(Key::kReturn, true), Run();
  EXPECT_EQ(Diary::Take(), "field");
  EXPECT_TRUE(field->isSelected());
  field->m_goesOn = false;

  // The limit holds for values set by code as well: the tenth digit is cut off.
  field->SetValue("1234567890");
  EXPECT_EQ(field->value(), "123456789");

  // The end of a long line is read while it is written.
  field->m_limit = 100;
  label->SetOverflow(UILabel::Overflow::Shrink);
  Tap({0, 0});
  // Nine digits, these 90 and the last one make 100 units, exactly the limit.
  for (int i = 0; i < 90; ++i) Input::SendText("茶");
  Input::SendText("館"), Run();
  EXPECT_NE(label->text().find("茶館"), std::string::npos);
  // Counted in bytes, three for each of these characters: fewer than 20 of them are shown, out of
  // 282 bytes in all.
  EXPECT_LT(label->text().size(), 60u);
  // The shown part follows the place of writing: at the start the digits come into view and the
  // last character drops out.
  Input::Send(Key::kHome, true), Run();
  EXPECT_NE(label->text().find("123456789茶"), std::string::npos);
  EXPECT_EQ(label->text().find("館"), std::string::npos);
  field->m_limit = 9;
  field->SetValue("123456789");
  Input::Send(Key::kReturn, true), Run();
  Diary::Take();

  // A touch elsewhere ends it, and so does hiding the screen.
  Tap({0, 0});
  EXPECT_TRUE(field->isSelected());
  // The press alone must end it, before the finger is lifted.
  Press({0, 200});
  EXPECT_FALSE(field->isSelected());
  Release({0, 200});
  Tap({0, 0});
  field->object().SetActive(false);
  field->object().SetActive(true);
  // Showing the field again does not select it again, so this must not arrive.
  Input::SendText("x"), Run();
  EXPECT_FALSE(field->isSelected());
  EXPECT_EQ(field->value(), "123456789");
  Tap({0, 0});
  EXPECT_TRUE(field->isSelected());
  Tap({600, 300});  // on the background
  EXPECT_FALSE(field->isSelected());

  // A proposed text gives way to the first typing as a whole: "Mi" replaces it and "ra" is added
  // behind.
  field->Propose("FarBroom");
  Tap({0, 0});
  Input::SendText("Mi"), Run();
  Input::SendText("ra"), Run();
  EXPECT_EQ(field->value(), "Mira");
}

// Screens fill in their windows before these are shown for the first time.
TEST_F(Controls, InputFieldsAreFilledBeforeTheyAreShown) {
  const auto field = AddButton("field", {0, 0}, {300, 40});
  // The field is added and filled while its object is inactive. Text and colour of the label must
  // still be picked up from before the value was set, as the last check needs the old text back.
  field->object().SetActive(false);
  const auto input = field->object().AddComponent<UIInput>();
  input->m_label = Add<UILabel>("label", {0, 0}, {280, 30}, &field->object());
  input->m_label->SetText("your name");
  input->m_label->SetColour(Colour(1, 0, 0, 1));
  input->SetValue("Lin");
  field->object().SetActive(true);
  EXPECT_EQ(input->m_label->text(), "Lin");
  EXPECT_EQ(input->m_label->colour(), Colour(1, 0, 0, 1));
  input->SetValue("");
  EXPECT_EQ(input->m_label->text(), "your name");
}

TEST_F(Controls, PicturesShowTheLastOneAskedFor) {
  std::map<std::string, Assets::TextureDone> asked;
  // Keeps the requests instead of answering them, so the test decides when and in which order
  // pictures arrive. It refers to a local map and must be taken out again before the test ends.
  Assets::texture_source = [&](const std::string& name, Assets::TextureDone done) { asked[name] = std::move(done); };
  const auto answer = [&](const std::string& name, bool found = true) {
    const auto texture = found ? std::make_shared<Texture>() : nullptr;
    if (texture) texture->name = name;
    // With at(), answering a name that was never asked for throws instead of passing unnoticed.
    asked.at(name)(texture);
  };
  const auto widget = Add<UITexture>("icon", {0, 0}, {100, 100});
  const Callback<Ref<UITexture>> told(
      &*root, [](Ref<UITexture> icon) { Diary::Write(icon->texture() ? icon->texture()->name : "none"); });
  widget->Load("slow", told), widget->Load("quick", told);
  widget->SetAlphaTexture(std::make_shared<Texture>());
  // The answers come in the reverse order. The slow one was replaced by a later request, so it may
  // neither change the picture nor call back, which is why the diary below has no "slow".
  answer("quick"), answer("slow");
  EXPECT_EQ(widget->texture()->name, "quick");
  EXPECT_EQ(widget->alphaTexture(), nullptr) << "only the picture before had one";
  widget->Load("missing", told);
  // A picture that is not found still calls back, with no texture, so whoever waits is not left
  // waiting.
  answer("missing", false);
  EXPECT_EQ(Diary::Take(), "quick none");
  widget->Load("late");
  // Setting a texture by hand, even none, also drops the request that is still open.
  widget->SetTexture(nullptr);  // the cell is empty now
  answer("late");
  EXPECT_EQ(widget->texture(), nullptr);

  const auto copied = [&] { return Copy(widget->object())->GetComponent<UITexture>(); };
  EXPECT_EQ(copied()->texture(), nullptr) << "what was asked for before is no longer wanted";
  const auto portrait = std::make_shared<Texture>();
  widget->SetTexture(portrait);
  EXPECT_EQ(copied()->texture(), portrait);
  widget->Load("coming");
  // Copied while the request is open: the copy must get the picture too, not stay empty.
  const auto copy = copied();
  answer("coming");
  EXPECT_EQ(copy->texture()->name, "coming");
  // The source above refers to locals of this test.
  Assets::texture_source = nullptr;
}

}  // namespace
}  // namespace engine
