#include "peer/Rule.h"

#include <map>

namespace peer {

using engine::Json::Value;

namespace {

auto& Rules() {
  static std::map<std::string, Rule, std::less<>> rules;
  return rules;
}
auto& Dailies() {
  static std::vector<Daily> dailies;
  return dailies;
}

}  // namespace

bool EnterRule(const char* operation, Rule rule) { return Rules().emplace(operation, rule).second; }
Rule FindRule(const std::string& operation) {
  const auto rule = Rules().find(operation);
  return rule == Rules().end() ? nullptr : rule->second;
}

bool EnterDaily(Daily daily) { return Dailies().push_back(daily), true; }
void BeginDay(Account& account) {
  for (const auto daily : Dailies()) daily(account);
}

const Value& Ask::Find(const char* name, bool (Value::*is_kind)() const, const char* kind) const {
  const Value* const value = request_.Find(name);
  if (!value) throw WrongRequest(std::string(name) + " is missing");
  if (!(value->*is_kind)()) throw WrongRequest(std::string(name) + " is no " + kind);
  return *value;
}

int Ask::Number(const char* name, int lowest, int highest) const {
  const long number = Find(name, &Value::IsNumber, "number").Long(LONG_MIN);
  if (number >= lowest && number <= highest) return static_cast<int>(number);
  throw WrongRequest(std::string(name) + " is out of range");
}
double Ask::Real(const char* name) const { return Find(name, &Value::IsNumber, "number").Double(); }
const std::string& Ask::Text(const char* name) const { return Find(name, &Value::IsText, "text").Text(); }

std::vector<int> Ask::Numbers(const char* name) const {
  std::vector<int> numbers;
  for (const Value& value : Find(name, &Value::IsList, "list").list()) {
    if (!value.IsNumber()) throw WrongRequest(std::string(name) + " holds what is no number");
    numbers.push_back(value.Int());
  }
  return numbers;
}
std::vector<std::string> Ask::Texts(const char* name) const {
  std::vector<std::string> texts;
  for (const Value& value : Find(name, &Value::IsList, "list").list()) {
    if (!value.IsText()) throw WrongRequest(std::string(name) + " holds what is no text");
    texts.push_back(value.Text());
  }
  return texts;
}

}  // namespace peer
