/*
 * Enciphers and deciphers whole texts with Rijndael in 32-byte blocks, each chained to the one
 * before. The tables for both directions are worked out at compile time. MakeKeys stretches a key
 * to one block for each round and one more, Reverse fits these for the way back, and Transform
 * takes a single block through the rounds in the direction that its template parameter names.
 * Nothing is kept between calls.
 */
#include "engine/formats/Cipher.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cstdint>
#include <cstring>

namespace engine {

namespace {

static_assert(std::endian::native == std::endian::little, "a column's first byte is the lowest of its word");

constexpr int kColumns = 8;  // of four bytes each, in a block and in a key
// Rijndael takes 6 more than the columns of the key or the block, whichever has more.
constexpr int kRounds = 14;

using Block = std::array<std::uint32_t, kColumns>;
using Keys = std::array<Block, kRounds + 1>;

// Doubling in the field of 256 elements: a bit that falls out at the top comes back as 0x1b. So
// 0x57 becomes 0xae, and 0xae becomes 0x5c ^ 0x1b = 0x47.
constexpr std::uint8_t Double(std::uint8_t a) { return a << 1 ^ (a >> 7) * 0x1b; }

// Adds up, by xor, the doublings of `a` that the bits of `b` select: 0x57 times 3 is 0x57 ^ 0xae =
// 0xf9.
constexpr std::uint8_t Multiply(std::uint8_t a, std::uint8_t b) {
  std::uint8_t product = 0;
  for (; b; b >>= 1, a = Double(a)) product ^= b & 1 ? a : 0;
  return product;
}

// What one direction does to a byte, and how far it turns each row of the block.
struct Direction {
  std::array<std::uint8_t, 256> substitute{};
  std::array<std::uint32_t, 256> mix{};  // the substitute of a byte in the first row, mixed into its column
  std::array<int, 4> turn;
};

// Puts the product for the first row into the lowest byte. Forward, byte 0 has the substitute
// 0x63, and its word is 0xa56363c6.
constexpr void FillMix(Direction& direction, std::array<std::uint8_t, 4> factors) {
  for (int i = 0; i < 256; ++i) {
    for (int row = 0; row < 4; ++row) {
      direction.mix[i] |= std::uint32_t{Multiply(direction.substitute[i], factors[row])} << 8 * row;
    }
  }
}

constexpr Direction kForward = [] {
  Direction direction{.turn = {0, 1, 3, 4}};
  // Powers of 3 reach every byte but 0; those of its inverse 0xf6 run along.
  std::uint8_t number = 1, inverse = 1;
  // Each round multiplies by 3. The loop ends when 1 comes up again, and by then 1 has its entry,
  // too.
  do {
    number ^= Double(number);
    inverse = Multiply(inverse, 0xf6);
    direction.substitute[number] =
        inverse ^ std::rotl(inverse, 1) ^ std::rotl(inverse, 2) ^ std::rotl(inverse, 3) ^ std::rotl(inverse, 4) ^ 0x63;
  } while (number != 1);
  // 0 has no inverse and counts as its own, which leaves only the constant.
  direction.substitute[0] = 0x63;
  FillMix(direction, {2, 1, 1, 3});
  return direction;
}();

constexpr Direction kBack = [] {
  // Each turn and its forward one add up to 0 or 8, a full circle of columns.
  Direction direction{.turn = {0, 7, 5, 4}};
  for (int i = 0; i < 256; ++i) direction.substitute[kForward.substitute[i]] = i;
  FillMix(direction, {14, 9, 13, 11});
  return direction;
}();

// The byte that the turn brings to a column.
template <const Direction& direction> std::uint8_t Byte(const Block& block, int column, int row) {
  // Forward, row 1 of column 7 comes from column (7 + 1) % 8 = 0; the return type cuts off the
  // higher bytes.
  return block[(column + direction.turn[row]) % kColumns] >> 8 * row;
}

template <const Direction& direction> Block Transform(Block block, const Keys& keys) {
  for (int i = 0; i < kColumns; ++i) block[i] ^= keys[0][i];
  for (int round = 1; round < kRounds; ++round) {
    // Starts from the round's key and goes into a block of its own, as the old columns are still
    // needed for the turns.
    Block next = keys[round];
// Unrolled, it takes a quarter of the time.
#pragma GCC unroll 8
    for (int i = 0; i < kColumns; ++i) {
#pragma GCC unroll 4
      // Further rows use the same factors, moved down by a row each, so a rotation spares three
      // more tables.
      for (int row = 0; row < 4; ++row) next[i] ^= std::rotl(direction.mix[Byte<direction>(block, i, row)], 8 * row);
    }
    block = next;
  }
  // The last round does not mix columns and takes the plain substitutes.
  Block last = keys[kRounds];
  for (int i = 0; i < kColumns; ++i) {
    for (int row = 0; row < 4; ++row) {
      last[i] ^= std::uint32_t{direction.substitute[Byte<direction>(block, i, row)]} << 8 * row;
    }
  }
  return last;
}

std::uint32_t Substitute(std::uint32_t word) {
  for (int row = 0; row < 4; ++row) {
    const auto byte = word >> 8 * row & 0xff;
    // The xor takes the old byte out and puts the new one in, without touching the others.
    word ^= (byte ^ kForward.substitute[byte]) << 8 * row;
  }
  return word;
}

Keys MakeKeys(std::string_view key) {
  Keys keys;
  std::memcpy(&keys[0], key.data(), sizeof(Block));
  std::uint8_t constant = 1;
  for (int round = 1; round <= kRounds; ++round, constant = Double(constant)) {
    const Block& before = keys[round - 1];
    // On a little-endian word this rotation moves the first byte to the end, and the constant
    // meets the first row.
    auto word = Substitute(std::rotr(before[kColumns - 1], 8)) ^ constant;
    for (int i = 0; i < kColumns; ++i) {
      // Keys of 32 bytes have this additional substitution halfway.
      if (i == 4) word = Substitute(word);
      word = keys[round][i] = word ^ before[i];
    }
  }
  return keys;
}

// The keys for the way back: the last one first, and those between mixed like the blocks that they meet.
Keys Reverse(Keys keys) {
  std::ranges::reverse(keys);
  for (int round = 1; round < kRounds; ++round) {
    for (auto& word : keys[round]) {
      std::uint32_t mixed = 0;
      for (int row = 0; row < 4; ++row) {
        // The table for the way back substitutes first; the forward substitute cancels that, so
        // only the mixing remains.
        mixed ^= std::rotl(kBack.mix[kForward.substitute[word >> 8 * row & 0xff]], 8 * row);
      }
      word = mixed;
    }
  }
  return keys;
}

}  // namespace

std::optional<std::string> Encipher(std::string_view bytes, std::string_view key, std::string_view start) {
  if (key.size() != sizeof(Block) || start.size() != sizeof(Block)) return {};
  const auto keys = MakeKeys(key);
  std::string result(bytes);
  // Rounds up to whole blocks, filled with zeros: 1 byte becomes 32, 33 become 64, and none stay
  // none.
  result.resize((bytes.size() + sizeof(Block) - 1) / sizeof(Block) * sizeof(Block));
  Block last, block;
  std::memcpy(&last, start.data(), sizeof(Block));
  for (std::size_t at = 0; at < result.size(); at += sizeof(Block)) {
    std::memcpy(&block, &result[at], sizeof(Block));
    for (int i = 0; i < kColumns; ++i) block[i] ^= last[i];
    last = Transform<kForward>(block, keys);
    std::memcpy(&result[at], &last, sizeof(Block));
  }
  return result;
}

std::optional<std::string> Decipher(std::string_view bytes, std::string_view key, std::string_view start) {
  if (key.size() != sizeof(Block) || start.size() != sizeof(Block) || bytes.size() % sizeof(Block)) return {};
  const auto keys = Reverse(MakeKeys(key));
  std::string result(bytes);
  Block last, block;
  std::memcpy(&last, start.data(), sizeof(Block));
  for (std::size_t at = 0; at < result.size(); at += sizeof(Block)) {
    std::memcpy(&block, &result[at], sizeof(Block));
    auto clear = Transform<kBack>(block, keys);
    for (int i = 0; i < kColumns; ++i) clear[i] ^= last[i];
    std::memcpy(&result[at], &clear, sizeof(Block));
    // The chain goes on with the enciphered block, which `result` no longer has.
    last = block;
  }
  return result;
}

}  // namespace engine
