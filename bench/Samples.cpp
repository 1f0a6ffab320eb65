#include "bench/Samples.h"

#include "engine/formats/Text.h"
#include "peer/GameServer.h"

using engine::Json::Value;

namespace {

Value SampleAnswer(const std::string& operation) {
  return engine::ReadJson<Value>(peer::GameServer("full").Answer(operation, {}));
}

// The n-th copy has names of its own, and a number of its own where rows begin with one; its pieces (`id_tag`) are the
// copy's. Many numbers travel as texts.
Value Copy(const Value& row, int n) {
  auto members = row.members();
  for (auto& [name, value] : members) {
    if (n > 0 && value.IsText()) {
      const auto number = ParseLong(value.Text());
      value = number ? std::to_string(*number + n * 100'000L) : value.Text() + "_" + std::to_string(n);
    }
    const bool is_key = name == members[0].first || name == "id_tag";
    if (value.IsNumber() && is_key) value = value.Long() + n * 100'000L;
  }
  return members;
}

// A first row without its key is the one with the key 0, and has no copies.
Value Grow(const Value& rows, std::size_t count) {
  const auto& key = rows[rows.size() - 1].members()[0].first;
  Value::List grown;
  for (std::size_t i = 0; i < count; ++i) {
    const Value& row = rows[i % rows.size()];
    if (i < rows.size() || row.members()[0].first == key) grown.push_back(Copy(row, static_cast<int>(i / rows.size())));
  }
  return grown;
}

}  // namespace

const std::map<std::string, std::string>& LargeTables() {
  static const auto tables = [] {
    std::map<std::string, std::string> tables;
    for (const char* operation : {"GetStaticTable_Basic", "GetStaticTable_Character", "GetStaticTable_Stage"}) {
      auto answer = SampleAnswer(operation).members();
      for (auto& [name, rows] : answer) {
        if (rows.size() > 40) rows = Grow(rows, 22 * rows.size());  // the small ones stay small
      }
      tables[operation] = engine::WriteJson(Value(answer));
    }
    return tables;
  }();
  return tables;
}

const std::string& LargeWarehouse() {
  static const std::string text = [] {
    Value answer = SampleAnswer("GetAccountWareHouseHandler");
    constexpr auto kHeroes = "account_warehouse_char_rows";
    answer.Set(kHeroes, Grow(answer[kHeroes], 300));
    return engine::WriteJson(answer);
  }();
  return text;
}
