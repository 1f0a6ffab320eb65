/*
 * Packs and unpacks bytes in memory with zlib, bzip2 and libzip. The gzip and bzip2 functions each
 * set up a stream, let Run step it to its end and then release it; Run owns the growing result and
 * watches the limit. Zip writes an archive into a buffer of libzip and copies it out once the
 * archive is closed. ZipReader holds an open archive or null, and with null it finds no names and
 * reads nothing.
 */
#include "engine/formats/Archive.h"

#include <bzlib.h>
#include <zip.h>
#include <zlib.h>

#include <algorithm>
#include <cstdlib>
#include <cstring>
#include <ctime>
#include <utility>

namespace engine {

namespace {

// Far beyond real sizes, yet not the largest number, as Run adds 1 to it.
constexpr std::size_t kNoLimit = std::size_t{1} << 40;

// Steps a stream of zlib or bzip2 from `more` to `end`, into a text that grows. None when the bytes are damaged, stop
// too soon or hold more than `most`.
template <class Stream>
std::optional<std::string> Run(Stream& stream, auto step, int more, int end, std::string_view bytes, std::size_t most) {
  // The libraries ask for a pointer that is not const but only read through it.
  stream.next_in = reinterpret_cast<decltype(stream.next_in)>(const_cast<char*>(bytes.data()));
  stream.avail_in = static_cast<unsigned>(bytes.size());
  std::string result;
  std::size_t size = 0;
  for (int state = more; state != end;) {
    // Doubles the room, up to one byte more than allowed, which shows a text that is too long.
    // With 200 bytes and a `most` of 5000 the sizes are 1200, 2400, 4800 and 5001.
    result.resize(std::min(most + 1, std::max(2 * size, bytes.size() + 1000)));
    // Set anew each time, since growing may have moved the text.
    stream.next_out = reinterpret_cast<decltype(stream.next_out)>(result.data() + size);
    stream.avail_out = static_cast<unsigned>(result.size() - size);
    state = step(&stream);
    const auto before = std::exchange(size, result.size() - stream.avail_out);
    // The stream had all its input from the start and has room here, so a step that yields nothing
    // and still wants more has run out of bytes. Without this test a text cut short would loop
    // forever.
    if ((state != more && state != end) || (state == more && size == before) || size > most) return {};
  }
  result.resize(size);
  return result;
}

}  // namespace

std::string Gzip(std::string_view bytes) {
  z_stream stream{};
  deflateInit2(&stream, 9, Z_DEFLATED, 16 + MAX_WBITS, 8, Z_DEFAULT_STRATEGY);  // 16 asks for gzip
  const auto step = [](z_stream* s) { return deflate(s, Z_FINISH); };
  const auto packed = Run(stream, step, Z_OK, Z_STREAM_END, bytes, kNoLimit);
  deflateEnd(&stream);
  // Empty can only mean failure, as even an empty text packs into a header and a trailer.
  return packed.value_or("");
}

std::optional<std::string> Gunzip(std::string_view bytes, std::size_t most) {
  z_stream stream{};
  inflateInit2(&stream, 16 + MAX_WBITS);
  const auto step = [](z_stream* s) { return inflate(s, Z_NO_FLUSH); };
  auto text = Run(stream, step, Z_OK, Z_STREAM_END, bytes, most);
  inflateEnd(&stream);
  return text;
}

std::string Bzip(std::string_view bytes) {
  bz_stream stream{};
  BZ2_bzCompressInit(&stream, 9, 0, 0);
  const auto step = [](bz_stream* s) { return BZ2_bzCompress(s, BZ_FINISH); };
  // While it finishes, bzip2 says BZ_FINISH_OK for "more", not BZ_OK as in unpacking.
  const auto packed = Run(stream, step, BZ_FINISH_OK, BZ_STREAM_END, bytes, kNoLimit);
  BZ2_bzCompressEnd(&stream);
  return packed.value_or("");
}

std::optional<std::string> Bunzip(std::string_view bytes, std::size_t most) {
  bz_stream stream{};
  BZ2_bzDecompressInit(&stream, 0, 0);
  auto text = Run(stream, BZ2_bzDecompress, BZ_OK, BZ_STREAM_END, bytes, most);
  BZ2_bzDecompressEnd(&stream);
  return text;
}

std::optional<std::string> Zip(const std::string& name, std::string_view bytes, const std::string& password) {
  return Zip({{name, std::string(bytes)}}, password);
}

std::optional<std::string> Zip(const std::map<std::string, std::string>& files, const std::string& password) {
  zip_source_t* target = zip_source_buffer_create(nullptr, 0, 0, nullptr);
  zip_t* archive = zip_open_from_source(target, ZIP_CREATE | ZIP_TRUNCATE, nullptr);
  if (!archive) {
    // The archive takes over its source only when it opens; until then it is ours to free.
    zip_source_free(target);
    return {};
  }
  zip_source_keep(target);  // the archive lets go of it when it closes
  // Always of one day, so that the same bytes make the same archive. A protected entry needs its own time.
  constexpr std::time_t kDay = 1'000'000'000;
  // Only borrows the bytes: they are read and packed in zip_close, so `files` must stay unchanged
  // until then.
  const auto add = [&](const std::string& name, const std::string& bytes) {
    zip_source_t* content = zip_source_buffer(archive, bytes.data(), bytes.size(), 0);
    const auto index = zip_file_add(archive, name.c_str(), content, ZIP_FL_ENC_UTF_8);
    if (index < 0) zip_source_free(content);
    return index >= 0 && zip_set_file_compression(archive, index, ZIP_CM_DEFLATE, 9) == 0 &&
           (password.empty() ? zip_file_set_mtime(archive, index, kDay, 0)
                             : zip_file_set_encryption(archive, index, ZIP_EM_TRAD_PKWARE, password.c_str())) == 0;
  };
  const bool whole = std::ranges::all_of(files, [&](const auto& file) { return add(file.first, file.second); });

  std::optional<std::string> packed;
  // A close that fails leaves the archive open, so both ways of failing end in zip_discard.
  if (whole && zip_close(archive) == 0) {
    zip_stat_t facts;
    zip_source_stat(target, &facts);
    packed.emplace(facts.size, 0);
    zip_source_open(target);
    zip_source_read(target, packed->data(), packed->size());
    zip_source_close(target);
  } else {
    zip_discard(archive);
  }
  // Gives back the reference from zip_source_keep; closing or discarding the archive has given
  // back the other.
  zip_source_free(target);
  return packed;
}

// Discards instead of closing, as a reader has nothing to write.
void ZipReader::Close::operator()(zip* archive) const { zip_discard(archive); }

ZipReader ZipReader::OpenFile(const std::string& path) {
  return ZipReader(zip_open(path.c_str(), ZIP_RDONLY, nullptr));
}

ZipReader ZipReader::OpenBytes(std::string_view bytes) {
  // From malloc, since libzip releases it with free.
  void* copy = bytes.empty() ? nullptr : std::malloc(bytes.size());  // libzip frees it
  if (!copy) return ZipReader(nullptr);
  std::memcpy(copy, bytes.data(), bytes.size());
  zip_source_t* source = zip_source_buffer_create(copy, bytes.size(), 1, nullptr);
  zip_t* archive = zip_open_from_source(source, ZIP_RDONLY, nullptr);
  // Frees the copy along with the source.
  if (!archive) zip_source_free(source);
  return ZipReader(archive);
}

std::vector<std::string> ZipReader::Names() const {
  std::vector<std::string> names;
  const auto count = archive_ ? zip_get_num_entries(archive_.get(), 0) : 0;
  for (zip_int64_t i = 0; i < count; ++i) {
    const char* name = zip_get_name(archive_.get(), i, 0);
    // A name with a slash at its end is a folder.
    if (name && !std::string_view(name).ends_with('/')) names.emplace_back(name);
  }
  return names;
}

std::optional<std::string> ZipReader::Read(const std::string& name, const std::string& password,
                                           std::size_t most) const {
  zip_stat_t facts;
  // The size that the archive claims is checked before so much memory is taken.
  if (!archive_ || zip_stat(archive_.get(), name.c_str(), 0, &facts) != 0 || facts.size > most) return {};
  zip_file_t* file = zip_fopen_encrypted(archive_.get(), name.c_str(), 0, password.c_str());
  if (!file) return {};
  std::string bytes(facts.size, 0);
  char beyond;  // only a read past the end compares the checksum
  // The entry must have exactly the claimed size: one more byte makes the second read return 1, a
  // wrong checksum -1.
  const bool whole = zip_fread(file, bytes.data(), bytes.size()) == static_cast<zip_int64_t>(bytes.size()) &&
                     zip_fread(file, &beyond, 1) == 0;
  zip_fclose(file);
  return whole ? std::optional(std::move(bytes)) : std::nullopt;
}

}  // namespace engine
