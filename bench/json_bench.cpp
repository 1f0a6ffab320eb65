// The game's tables, as the server sends them, read into records: against a library that only builds its tree.
#include <benchmark/benchmark.h>
#include <simdjson.h>

#include "bench/Samples.h"
#include "game/net/operations/static_tables.h"

namespace {

// Both benchmarks read all texts once per round, so the size of one round times the rounds gives
// rates that can be compared.
void CountBytes(benchmark::State& state) {
  std::size_t size = 0;
  for (const auto& [operation, text] : LargeTables()) size += text.size();
  state.SetBytesProcessed(state.iterations() * size);
}

template <class T> void ReadTable() {
  // The class name is the operation's name and so the key of the text; a name that has no table
  // throws.
  const auto answer = ReadJson<typename T::Response>(LargeTables().at(std::string(ClassName<T>())));
  benchmark::DoNotOptimize(&answer);
}

void ReadTablesIntoRecords(benchmark::State& state) {
  LargeTables();  // makes them
  for (auto _ : state) {
    ReadTable<GetStaticTable_Basic>();
    ReadTable<GetStaticTable_Character>();
    ReadTable<GetStaticTable_Stage>();
  }
  CountBytes(state);
}
BENCHMARK(ReadTablesIntoRecords)->Unit(benchmark::kMillisecond);

void SimdJsonBuildsItsTrees(benchmark::State& state) {
  // Lives outside the loop and so keeps its buffers from text to text; each parse replaces the
  // tree before it.
  simdjson::dom::parser parser;
  for (auto _ : state) {
    for (const auto& [operation, text] : LargeTables()) {
      if (parser.parse(text).error()) state.SkipWithError("no JSON");
    }
  }
  CountBytes(state);
}
BENCHMARK(SimdJsonBuildsItsTrees)->Unit(benchmark::kMillisecond);

}  // namespace
