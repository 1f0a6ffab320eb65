// Rows and lists that the store, its log lines and the screens share.
#pragma once

#include <memory>
#include <stdexcept>
#include <vector>

namespace engine {

// Like shared_ptr, but using a missing row ends the step that did it, never the game.
template <class T>
class Row : public std::shared_ptr<T> {
 public:
  using std::shared_ptr<T>::shared_ptr;
  Row(std::shared_ptr<T> row) : std::shared_ptr<T>(std::move(row)) {}
  T& operator*() const { return *this ? *this->get() : throw std::logic_error("missing row"); }
  T* operator->() const { return &**this; }
};

// Missing when an answer leaves it out, which is not the same as empty. A missing one reads as empty.
template <class T>
class List {
 public:
  List() = default;
  List(std::nullptr_t) {}
  List(std::vector<T> items) : items_(std::make_shared<std::vector<T>>(std::move(items))) {}

  explicit operator bool() const { return items_ != nullptr; }
  bool operator==(const List&) const = default;  // whether both are the same list
  bool empty() const { return size() == 0; }
  std::size_t size() const { return items_ ? items_->size() : 0; }
  auto begin() const { return items_ ? items_->begin() : Iterator(); }
  auto end() const { return items_ ? items_->end() : Iterator(); }
  decltype(auto) operator[](std::size_t i) const { return (**this).at(i); }
  std::vector<T>& operator*() const { return *operator->(); }
  std::vector<T>* operator->() const { return items_ ? items_.get() : throw std::logic_error("missing list"); }

 private:
  using Iterator = typename std::vector<T>::iterator;
  std::shared_ptr<std::vector<T>> items_;
};

}  // namespace engine
