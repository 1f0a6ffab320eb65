// A table of hero rows, as the game server sends it, read into records: against a library that only builds its tree.
#define RAPIDJSON_SSE2
#include <benchmark/benchmark.h>
#include <rapidjson/document.h>

#include "engine/formats/Json.h"

using namespace engine;

namespace {

struct Hero {
  RECORD(Hero)
  FIELD(std::string, cid);
  FIELD(int, rank) = 0;
  FIELD(int, max_rank) = 0;
  FIELD(int, group_id) = 0;
  FIELD(int, order_id) = 0;
  FIELD(std::string, c_name);
  FIELD(std::string, exp_type);
  FIELD(std::string, style_type);
  FIELD(int, element) = 0;
  FIELD(int, sex) = 0;
  FIELD(int, talent) = 0;
  FIELD(int, hp_fix) = 0;
  FIELD(int, atk_fix) = 0;
  FIELD(int, def_fix) = 0;
  FIELD(int, rev_fix) = 0;
  FIELD(int, hp_range) = 0;
  FIELD(int, atk_range) = 0;
  FIELD(int, def_range) = 0;
  FIELD(int, rev_range) = 0;
  FIELD(int, spell_id_1) = 0;
  FIELD(int, spell_id_2) = 0;
  FIELD(int, spell_id_3) = 0;
  FIELD(int, passive_id_1) = 0;
  FIELD(int, passive_id_2) = 0;
  FIELD(int, support_spell_id) = 0;
  FIELD(int, karma_id_1) = 0;
  FIELD(int, karma_id_2) = 0;
  FIELD(int, karma_id_3) = 0;
  FIELD(int, karma_id_4) = 0;
  FIELD(int, star_up_type) = 0;
  FIELD(int, master_exp) = 0;
  FIELD(std::string, description);
  FIELD(std::string, feature);
  FIELD(std::string, icon);
};

struct Answer {
  RECORD(Answer)
  FIELD(int, err_code) = 0;
  FIELD(List<Row<Hero>>, character_data_rows);
};

// Members that hold their default are left out, as in the real tables.
const std::string& Table() {
  static const std::string text = [] {
    Answer answer;
    std::string rows;
    for (int i = 0; rows.size() < 11'000'000; ++i) {
      const std::string n = std::to_string(1000 + i), id = "QVMB" + n, spell = std::to_string(20011 + i % 900 * 10);
      rows +=
          std::string(i ? ",\n" : "") + "{\"cid\":\"Char_" + id + "\",\"rank\":" + std::to_string(i % 7 + 1) +
          ",\"max_rank\":7,\"group_id\":" + n + ",\"order_id\":" + std::to_string(i) + ",\"c_name\":\"<hero." + id +
          ">\",\"exp_type\":\"hero\",\"style_type\":\"char_value_far_heal\",\"element\":" + std::to_string(i % 5 + 1) +
          ",\"sex\":1,\"talent\":" + std::to_string(i % 3 + 1) + ",\"spell_id_1\":" + spell +
          ",\"spell_id_2\":" + spell + ",\"spell_id_3\":" + spell + ",\"passive_id_1\":" + spell +
          ",\"passive_id_2\":" + spell + ",\"support_spell_id\":" + spell +
          ",\"karma_id_1\":1010,\"karma_id_2\":1080,\"karma_id_3\":2001,\"karma_id_4\":3001,\"star_up_type\":3" +
          ",\"master_exp\":10,\"description\":\"<hero." + id + ".story>\",\"feature\":\"" +
          (i % 2 ? "Shouts in the kitchen, whispers everywhere else." : "Never late.") + "\",\"icon\":\"" + id + "\"}";
    }
    return "{\"err_code\":0,\"character_data_rows\":[\n" + rows + "\n]}";
  }();
  return text;
}

void ReadHeroesIntoRecords(benchmark::State& state) {
  for (auto _ : state) {
    const auto answer = ReadJson<Answer>(Table());
    if (answer.character_data_rows[9]->icon != "QVMB1009") state.SkipWithError("read wrongly");
  }
  state.SetBytesProcessed(state.iterations() * Table().size());
}
BENCHMARK(ReadHeroesIntoRecords)->Unit(benchmark::kMillisecond);

void RapidJsonBuildsItsTree(benchmark::State& state) {
  for (auto _ : state) {
    rapidjson::Document tree;
    tree.Parse(Table().data(), Table().size());
    if (tree.HasParseError()) state.SkipWithError("no JSON");
  }
  state.SetBytesProcessed(state.iterations() * Table().size());
}
BENCHMARK(RapidJsonBuildsItsTree)->Unit(benchmark::kMillisecond);

}  // namespace
