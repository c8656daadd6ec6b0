/*
 * Packs and unpacks whole strings in memory with zlib. Compress needs one call, since the largest
 * possible result is known beforehand; Decompress can't know its length and collects it piece by
 * piece.
 */
#include "engine/base/Zip.h"

#include <zlib.h>

#include <memory>
#include <new>
#include <stdexcept>

namespace engine {

std::string Compress(std::string_view bytes) {
    // With room for the worst case, only a lack of memory can make compress2 fail. It then sets
    // length to what it really wrote.
    uLongf length = compressBound(bytes.size());
    std::string packed(length, '\0');
    if (compress2(reinterpret_cast<Bytef*>(packed.data()), &length, reinterpret_cast<const Bytef*>(bytes.data()),
                  bytes.size(), Z_BEST_COMPRESSION) != Z_OK)
        throw std::bad_alloc();
    packed.resize(length);
    return packed;
}

std::string Decompress(std::string_view bytes) {
    z_stream stream{};
    if (inflateInit(&stream) != Z_OK) throw std::bad_alloc();
    // Frees the state of inflate on every way out, also when append throws.
    const std::unique_ptr<z_stream, decltype(&inflateEnd)> end(&stream, inflateEnd);
    stream.next_in = reinterpret_cast<Bytef*>(const_cast<char*>(bytes.data()));
    stream.avail_in = static_cast<uInt>(bytes.size());

    std::string unpacked;
    char buffer[1 << 14];
    int state = Z_OK;
    while (state == Z_OK) {
        stream.next_out = reinterpret_cast<Bytef*>(buffer);
        stream.avail_out = sizeof buffer;
        // Input that ends too early lets inflate make no progress; it then returns Z_BUF_ERROR,
        // which ends the loop.
        state = inflate(&stream, Z_NO_FLUSH);
        unpacked.append(buffer, sizeof buffer - stream.avail_out);
    }
    // Bytes left over behind the end of the stream are refused as well.
    if (state != Z_STREAM_END || stream.avail_in > 0) throw std::invalid_argument("broken compressed data");
    return unpacked;
}

}  // namespace engine
