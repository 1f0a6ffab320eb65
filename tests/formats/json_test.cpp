/*
 * Checks JSON in both directions for records declared with RECORD and FIELD, and for the free tree
 * Json::Value. The sample records bring together the kinds of field in use: numbers, texts, enums,
 * optionals, arrays, lists, maps, nested and shared records, vectors and colours. Tests write a
 * record and compare the text, or read a text and look at the fields. What doesn't fit ends in a
 * Json::Error, which Complaint turns into a string to compare.
 */
#include "engine/formats/Json.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

enum class Mood { kCalm, kAngry };

struct t_spell {
  RECORD(t_spell)
  FIELD(int, id);
  FIELD(float, rate) = 0.5f;
};

struct t_answer {
  RECORD(t_answer)
  FIELD(int, err_code);
  FIELD(std::string, err_msg) = "none";
};

struct t_hero : t_answer {
  RECORD(t_hero, t_answer)
  FIELD(long, sn) = 7;
  // auto is a C++ keyword, so the name in the JSON is given apart from the member's name.
  FIELD_NAMED("auto", auto_, bool) = false;
  FIELD(std::optional<std::string>, title);
  FIELD(Mood, mood) = Mood::kCalm;
  FIELD(std::array<int, 3>, star_ups) = {1, 2, 3};
  FIELD(std::vector<std::string>, names);
  // Unlike a std::vector, a List is null until it is filled: it goes out as null, while an empty
  // names goes out as []. Reading [] gives a List that is there but empty.
  FIELD(List<int>, flags);
  FIELD(List<Row<t_spell>>, spells);
  FIELD(Row<t_spell>, burst);
  FIELD(t_spell, passive);
  FIELD(OrderedMap<int, t_spell>, by_id);
  FIELD(OrderedMap<std::string, int>, counts);
  FIELD(Vec3, m_vecPos) = Vec3(0);
  FIELD(Colour, colour) = Colour(0);
};

TEST(Json, EveryFormGoesOutAndComesBack) {
  EXPECT_EQ(WriteJson(t_hero()),
            R"({"err_code":0,"err_msg":"none","sn":7,"auto":false,"title":null,"mood":0,"star_ups":[1,2,3],"names":[],)"
            R"("flags":null,"spells":null,"burst":null,"passive":{"id":0,"rate":0.5},"by_id":{},"counts":{},)"
            R"("m_vecPos":[0,0,0],"colour":[0,0,0,0]})");
  // 9007199254740993 is 2^53 + 1, which a double can't hold, so whole numbers must not pass
  // through one. The keys "9" before "-1" and "z" before "a" would change places in a sorted map.
  const std::string text =
      R"({"err_code":-3,"err_msg":"a\"\\\n\u0001é五","sn":9007199254740993,"auto":true,"title":"","mood":1,)"
      R"("star_ups":[4,5,6],"names":["x",""],"flags":[],"spells":[{"id":1,"rate":0.1},null],"burst":{"id":2,"rate":1},)"
      R"("passive":{"id":3,"rate":100000},"by_id":{"9":{"id":9,"rate":0},"-1":{"id":1,"rate":0}},)"
      R"("counts":{"z":1,"a":2},"m_vecPos":[1,2.5,-3],"colour":[1,0,0,1]})";
  const auto hero = ReadJson<t_hero>(text);
  EXPECT_EQ(WriteJson(hero), text);
  EXPECT_TRUE(hero.flags && hero.flags.empty());
  EXPECT_EQ(hero.spells[0]->rate, 0.1f);
  EXPECT_EQ(hero.counts.at("a"), 2);
  EXPECT_EQ(WriteJson(t_spell{.id = 1, .rate = 3}, Json::Reals::kWithPoint), R"({"id":1,"rate":3.0})");
}

TEST(Json, RowsOfOneTextOutliveEachOther) {
  std::vector<Row<t_spell>> kept;
  for (int round = 0; round < 3; ++round) {
    List<Row<t_spell>> spells(std::vector<Row<t_spell>>(2000));
    for (int i = 0; i < 2000; ++i) spells[i] = std::make_shared<t_spell>(t_spell{.id = i});
    spells = ReadJson<List<Row<t_spell>>>(WriteJson(spells));
    // Every 97th row outlives its list, which dies at the end of the round. That makes 21 rows a
    // round and 63 in all; the loops below walk them in the same order.
    for (int i = round; i < 2000; i += 97) kept.push_back(spells[i]);
  }
  std::size_t next = 0;
  for (int round = 0; round < 3; ++round) {
    for (int i = round; i < 2000; i += 97) EXPECT_EQ(kept[next++]->id, i);
  }
}

TEST(Json, NumbersAndTheirTextsStandForEachOther) {
  // An array that is too short replaces only its first entries, so [9] over the default {1, 2, 3}
  // gives {9, 2, 3}. In the colour the last pair of digits is 0x33 = 51, and 51 / 255 = 0.2.
  const auto hero = ReadJson<t_hero>(R"({"counts":{"b":1,"a":2,"b":3},"sn":"12","err_msg":34,"title":-5,"names":null,
      "passive":{"rate":"1.5"},"star_ups":[9],"colour":"#FF000033"})");
  EXPECT_EQ(hero.sn, 12);
  EXPECT_EQ(hero.err_msg, "34");
  EXPECT_EQ(hero.title, "-5");
  EXPECT_EQ(hero.passive.rate, 1.5f);
  EXPECT_EQ(hero.star_ups, (std::array{9, 2, 3}));
  EXPECT_EQ(hero.colour, Colour(1, 0, 0, 0.2f));
  EXPECT_EQ(WriteJson(hero.counts), R"({"b":3,"a":2})");  // an overwritten key keeps its place
}

// Returns an empty string when the text is accepted. Only Json::Error is caught, so another kind
// of exception would fail the test.
template <class T = t_hero> std::string Complaint(const std::string& text) {
  try {
    ReadJson<T>(text);
  } catch (const Json::Error& error) {
    return error.what();
  }
  return "";
}

TEST(Json, WhatDoesNotFitIsAnErrorThatNamesThePlace) {
  EXPECT_EQ(Complaint(R"({"extra":1})"), "t_hero: has no member \"extra\"");
  EXPECT_EQ(Complaint(R"({"spells":[{"id":1},{"id":"x"}]})"), "t_spell.id: expected a whole number, found \"x\"");
  EXPECT_EQ(Complaint<Json::Value>("{\n\"a\": 1,\n\"b\" 2}").substr(0, 13), "JSON, line 3:");
  for (const std::string value : {"\"\"", "\"1 \"", "1.5", "true", "null", "[]", "3000000000", "99999999999999999999",
                                  "01", "\"0x1\"", "1e999", "-", "1 2", ""}) {
    EXPECT_NE(Complaint("{\"err_code\":" + value + "}"), "") << value;
  }
  // A million open brackets would exhaust the stack of a reader that recursed without a limit.
  // Even the well-formed version, with all of them closed, has to end in an ordinary error.
  const std::string deep(1'000'000, '[');
  for (const std::string text : {"", " ", "null", "[]", "{", "{\"sn\":1", "{\"sn\":1}}", "{\"sn\":1,}", "{\"sn\" 1}",
                                 "{\"err_msg\":\"\xff\"}", "{\"err_msg\":\"\\ud800\"}", "{\"err_msg\":\"\n\"}",
                                 "{\"err_msg\":\"", "{\"star_ups\":[1,2,3,4]}", "{\"counts\":{\"a\":{}}}"}) {
    EXPECT_NE(Complaint(text), "") << text;
  }
  EXPECT_NE(Complaint("{\"sn\":" + deep), "");
  EXPECT_NE(Complaint("{\"sn\":" + deep + std::string(1'000'000, ']') + "}"), "");
  EXPECT_EQ(ReadJson<t_spell>(R"({"x":{"y":[1]},"id":4})", Json::Unknown::kIgnored).id, 4);
}

TEST(Json, FreeTrees) {
  const std::string text = R"({"name":"login","children":[{"at":[0,1.5],"off":true}],"none":null})";
  auto tree = ReadJson<Json::Value>(text);
  EXPECT_EQ(WriteJson(tree), text);
  EXPECT_EQ(tree["name"].Text(), "login");
  EXPECT_EQ(tree["children"][0]["at"][1].Float(), 1.5f);
  // An index past the end gives an empty value that can be indexed further, and Int then returns
  // its argument as the fallback.
  EXPECT_EQ(tree["children"][7]["at"].Int(3), 3);
  Vec2 at;
  tree["children"][0]["at"].Fill(KindOf<Vec2>(), &at);
  EXPECT_EQ(at, Vec2(0, 1.5f));
  // Setting an existing key keeps its place, a new one goes to the end. With kWithPoint the real
  // 2.0 keeps its point, while the whole numbers 1 and 0 get none.
  tree.Set("name", 1);
  tree.Set("more", Json::Value::List{2.0, "x"});
  EXPECT_EQ(WriteJson(tree, Json::Reals::kWithPoint),
            R"({"name":1,"children":[{"at":[0,1.5],"off":true}],"none":null,"more":[2.0,"x"]})");
}

}  // namespace
