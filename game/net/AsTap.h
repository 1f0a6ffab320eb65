#pragma once

// While there is one, all that is asked of the server counts as asked by a tap, so touches wait for the answers. For
// screens that open later than the tap, or by themselves: else they could come up over another one.
class AsTap {
 public:
  AsTap();
  ~AsTap();

 private:
  const bool before_;
};
