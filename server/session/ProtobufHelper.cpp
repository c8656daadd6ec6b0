/*
 * Handles the length-delimited fields, a varint size and then so many bytes, and turns failed
 * reads into exceptions.
 */
#include "server/session/ProtobufHelper.h"

namespace EModel::detail {

void ProtobufWriter::Bytes(int number, const std::string& bytes) {
    Tag(number, WireFormatLite::WIRETYPE_LENGTH_DELIMITED);
    output.WriteVarint32(static_cast<uint32_t>(bytes.size()));
    output.WriteString(bytes);
}

std::string ProtobufReader::Bytes() {
    uint32_t size = 0;
    std::string bytes;
    // A size too large for int turns negative, which ReadString refuses.
    Expect(input.ReadVarint32(&size) && input.ReadString(&bytes, static_cast<int>(size)));
    return bytes;
}

void ProtobufReader::Expect(bool fine) {
    if (!fine) throw std::invalid_argument("a broken message");
}

}  // namespace EModel::detail
