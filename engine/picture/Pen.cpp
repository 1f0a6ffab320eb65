/*
 * Places each rectangle of a widget on the screen, cuts it along the clip lines and appends what
 * is left to the card's list in groups of four corners. Clip lines are kept as screen halves, so
 * changing the frame later doesn't move them. A rectangle wholly outside one of them adds nothing.
 */
#include "engine/picture/Pen.h"

namespace engine {

void Pen::Clip(Vec2 from, Vec2 to) {
  const Half half = HalfBeside(frame_(from), frame_(to));
  // A mirrored widget turns the other way round.
  const bool mirrored = frame_.right.x * frame_.up.y < frame_.right.y * frame_.up.x;
  clips_.push_back(mirrored ? -half : half);
}

void Pen::Quad(Vec2 low, Vec2 high, Vec2 picture_low, Vec2 picture_high, Vec2 mask_low, Vec2 mask_high) {
  // Pictures are made at double size: two pixels into one need no smaller copy. A side that is squeezed must not blur
  // the other one.
  const Vec2 drawn = glm::abs(high - low) * Vec2(glm::length(frame_.right), glm::length(frame_.up));
  // Picture pixels per screen pixel: 128 drawn over 32 give 4, level 1.9, so copy 1. The lower
  // bound avoids dividing by zero.
  const Vec2 shrunk = glm::abs(picture_high - picture_low) / pixel / glm::max(drawn, Vec2(0.01f));
  const float level = std::log2(std::max(1.0f, std::min(shrunk.x, shrunk.y))) - 0.1f;
  look.level = static_cast<std::uint8_t>(std::clamp(level, 0.0f, 3.0f));
  shape_.assign(4, look);
  for (int i = 0; i < 4; ++i) {
    const Vec2 share(i == 1 || i == 2, i >= 2);
    shape_[i].place = frame_(glm::mix(low, high, share));
    if (whole) shape_[i].place = glm::floor(shape_[i].place + 0.51f);
    shape_[i].picture = glm::mix(picture_low, picture_high, share);
    shape_[i].mask = glm::mix(mask_low, mask_high, share);
    if (i < 2 && below[3]) shape_[i].colour = below;
  }
  // The shape stays convex, so each line can cut what the one before it left. Only the sign and
  // the ratio of the distances count.
  for (const Half& half : clips_) {
    const auto inside = [&](const Corner& corner) { return glm::dot(half, Vec3(corner.place, 1)); };
    const auto out = std::ranges::count_if(shape_, [&](auto& corner) { return inside(corner) < 0; });
    if (out == 0) continue;
    if (out == static_cast<long>(shape_.size())) return;
    cut_.clear();
    for (std::size_t i = 0; i < shape_.size(); ++i) {
      const Corner& a = shape_[i];
      const Corner& b = shape_[(i + 1) % shape_.size()];
      const float from = inside(a), to = inside(b);
      if (from >= 0) cut_.push_back(a);
      if ((from < 0) == (to < 0)) continue;
      // The signs differ here, so the divisor is never 0. Distances 3 and -1 give 0.75 of the way
      // to b.
      const float share = from / (from - to);
      Corner& edge = cut_.emplace_back(a);
      edge.place = glm::mix(a.place, b.place, share);
      edge.picture = glm::mix(a.picture, b.picture, share);
      edge.mask = glm::mix(a.mask, b.mask, share);
      for (int i = 0; i < 4; ++i) {
        edge.colour[i] = static_cast<std::uint8_t>(glm::mix<float>(a.colour[i], b.colour[i], share));
      }
    }
    std::swap(shape_, cut_);
  }
  // The card gets four corners at a time.
  for (std::size_t i = 1; i + 1 < shape_.size(); i += 2) {
    // Five corners give 0 1 2 3, then 0 3 4 4: the last one is repeated to fill the group.
    const std::size_t last = std::min(i + 2, shape_.size() - 1);
    corners_.insert(corners_.end(), {shape_[0], shape_[i], shape_[i + 1], shape_[last]});
  }
}

}  // namespace engine
