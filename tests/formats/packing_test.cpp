/*
 * Checks the formats that work on raw bytes: digests, Base64, a block cipher, gzip and bzip2
 * streams, and zip archives. Round trips stand beside fixed samples, because an error shared by
 * both directions would cancel itself out in a round trip. Damaged or oversized input has to come
 * back as an empty optional, or as an archive without names.
 */
#include <gtest/gtest.h>

#include "engine/formats/Archive.h"
#include "engine/formats/Cipher.h"
#include "engine/formats/Digest.h"

using namespace engine;

namespace {

std::string FromHex(std::string_view digits) {
  std::string bytes;
  for (std::size_t i = 0; i < digits.size(); i += 2) {
    // Two digits make one byte: "2b" is read in base 16 as 43.
    bytes += static_cast<char>(std::stoi(std::string(digits.substr(i, 2)), nullptr, 16));
  }
  return bytes;
}

TEST(Digest, IsWrittenInLowerCase) {
  EXPECT_EQ(Md5(""), "d41d8cd98f00b204e9800998ecf8427e");
  EXPECT_EQ(Md5("jk8ssl"), "0000000018e6137ac2caab16074784a6");  // keeps its zeros
  EXPECT_EQ(Md5File("/no/such/file"), std::nullopt);
}

TEST(Base64, GoesBothWays) {
  // The length 3 in the last case keeps its zero byte. "fo" is 16 bits, which take three signs of
  // 6 bits each, and one "=" fills the group of four.
  const std::pair<std::string, std::string> cases[] = {
      {"", ""}, {"f", "Zg=="}, {"fo", "Zm8="}, {"foo", "Zm9v"}, {{"\xff\xfe\0", 3}, "//4A"}};
  for (const auto& [bytes, text] : cases) {
    EXPECT_EQ(ToBase64(bytes), text);
    EXPECT_EQ(FromBase64(text), bytes);
  }
  EXPECT_EQ(FromBase64("Zm9v\r\nZg=="), "foof");
  // Padding must complete a group of four and end the text; line breaks, as above, are the only
  // foreign signs let through.
  for (const auto* text : {"Z", "Zg", "Zg=", "Zg=a", "=", "====", "Zm9v=", "Zm9*", "é"}) {
    EXPECT_EQ(FromBase64(text), std::nullopt) << text;
  }
}

const auto kKey = FromHex("2b7e151628aed2a6abf7158809cf4f3c762e7160f38b4da56a784d9045190cfe");
const std::string kStart(32, 0);

TEST(Cipher, MatchesThePublishedBlock) {
  const auto clear = FromHex("3243f6a8885a308d313198a2e03707344a4093822299f31d0082efa98ec4e6c8");
  const auto secret = FromHex("a49e1cebf5ddfbed6b4e10b82dec1f3fdffcf80381ee3e8163e21c74f8618ed3");
  EXPECT_EQ(Encipher(clear, kKey, kStart), secret);
  EXPECT_EQ(Decipher(secret, kKey, kStart), clear);
}

TEST(Cipher, ChainsBlocksAndFillsTheLast) {
  // 70 bytes fill two blocks of 32 and 6 bytes of a third, which is filled up with 26 zeros to
  // make 96. Deciphering returns those zeros too, so the true length has to be known from
  // elsewhere.
  const std::string text(70, 'a');
  const auto secret = Encipher(text, kKey, kKey).value();
  ASSERT_EQ(secret.size(), 96u);
  // Both blocks hold the same clear text; only the chaining makes them differ.
  EXPECT_NE(secret.substr(0, 32), secret.substr(32, 32));
  EXPECT_EQ(Decipher(secret, kKey, kKey), text + std::string(26, 0));
  EXPECT_EQ(Encipher("", kKey, kStart), "");
}

TEST(Cipher, RefusesWhatCannotBe) {
  EXPECT_EQ(Encipher("a", "", kStart), std::nullopt);
  // kStart serves as a whole 32-byte block here, which leaves the short start value as the only
  // reason to refuse.
  EXPECT_EQ(Decipher(kStart, kKey, "short"), std::nullopt);
  EXPECT_EQ(Decipher("no whole block", kKey, kStart), std::nullopt);
}

// Plain function pointers let one test body run over both formats. The second argument of unpack
// is the largest size that may come out.
struct Packing {
  std::string (*pack)(std::string_view);
  std::optional<std::string> (*unpack)(std::string_view, std::size_t);
  std::string foreign;  // "hello", packed by the usual command
};

TEST(Packing, GoesBothWaysAndSurvivesDamage) {
  const Packing kinds[] = {
      {Gzip, Gunzip, "H4sIAAAAAAAAA8tIzcnJBwCGphA2BQAAAA=="},
      {Bzip, Bunzip, "QlpoOTFBWSZTWRkxZT0AAACBAAJEoAAhmmgzTQczi7kinChIDJiynoA="},
  };
  for (const auto& [pack, unpack, foreign] : kinds) {
    EXPECT_EQ(unpack(*FromBase64(foreign), kMostUnpacked), "hello");
    EXPECT_EQ(unpack(pack(""), kMostUnpacked), "");

    const std::string large(3'000'000, 'a');
    const auto packed = pack(large);
    EXPECT_LT(packed.size(), 5000u);
    // The limit is inclusive: exactly large.size() passes, one byte less is refused. Comparing
    // inside EXPECT_TRUE keeps a failure from printing three million characters.
    EXPECT_TRUE(unpack(packed, large.size()) == large);
    EXPECT_FALSE(unpack(packed, large.size() - 1));  // small outside, too large inside
    // A gzip stream ends with an 8-byte trailer, so this cut leaves the packed data whole and
    // still has to be noticed.
    EXPECT_FALSE(unpack(packed.substr(0, packed.size() - 5), kMostUnpacked));
    EXPECT_FALSE(unpack("", kMostUnpacked));
    EXPECT_FALSE(unpack("no archive", kMostUnpacked));
  }
}

// About four of the thousand wrong passwords tried below (1000 / 256) get past the first check, so
// a later one has to catch them.
TEST(Zip, ProtectsItsEntry) {
  const std::string text(100'000, 'a');
  const auto archive = ZipReader::OpenBytes(Zip("表.txt", text, "密碼").value());
  EXPECT_EQ(archive.Names(), std::vector<std::string>{"表.txt"});
  EXPECT_EQ(archive.Read("表.txt", "密碼"), text);
  EXPECT_FALSE(archive.Read("表.txt", "密碼", text.size() - 1));
  EXPECT_FALSE(archive.Read("other", "密碼"));
  // One wrong password in 256 passes the entry's first check.
  for (int i = 0; i < 1000; ++i) EXPECT_FALSE(archive.Read("表.txt", i ? std::to_string(i) : ""));

  EXPECT_EQ(ZipReader::OpenBytes(Zip("a", "").value()).Read("a"), "");
}

TEST(Zip, ReadsTheArchivesOfOthers) {
  const auto bytes = FromBase64(
                         "UEsDBAoAAAAAAAAAIVhX7nGSBQAAAAUAAAAHAAAAb25lLnR4dGZpcnN0UEsDBBQACQAIAAAAIVhHC5TOGAAAABsAAAALA"
                         "AAAc3ViL3R3by50eHQV"
                         "N56uLdMupZApzIiyUrbMMY8NSE6b8JNQSwcIRwuUzhgAAAAbAAAAUEsBAh4DCgAAAAAAAAAhWFfucZIFAAAABQAAAAcAA"
                         "AAAAAAAAQAAAKSBAAAA"
                         "AG9uZS50eHRQSwECHgMUAAkACAAAACFYRwuUzhgAAAAbAAAACwAAAAAAAAABAAAApIEqAAAAc3ViL3R3by50eHRQSwUGA"
                         "AAAAAIAAgBuAAAAewAA"
                         "AAAA")
                         .value();
  const auto archive = ZipReader::OpenBytes(bytes);
  EXPECT_EQ(archive.Names(), (std::vector<std::string>{"one.txt", "sub/two.txt"}));
  EXPECT_EQ(archive.Read("one.txt"), "first");
  EXPECT_EQ(archive.Read("sub/two.txt", "密碼"), "second second second second");

  auto damaged = bytes;
  // "first" is stored uncompressed, so it can be found and changed in place; the entry's checksum
  // then no longer matches.
  damaged[damaged.find("first")] = 'F';
  EXPECT_FALSE(ZipReader::OpenBytes(damaged).Read("one.txt"));
  // A zip's directory stands at its end, so every shortened copy, from nothing to one byte
  // missing, must list no names.
  for (std::size_t size = 0; size < bytes.size(); ++size) {
    EXPECT_TRUE(ZipReader::OpenBytes(bytes.substr(0, size)).Names().empty()) << size;
  }
  EXPECT_FALSE(ZipReader::OpenFile("/no/such/file").Read("one.txt"));
}

}  // namespace
