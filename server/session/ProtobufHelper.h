// Messages as protocol buffers, written and read by the field list of each class. Fields are numbered in the order of
// the list; those that every request and answer has are 90, 91 and 92.
#pragma once

#include <google/protobuf/io/coded_stream.h>
#include <google/protobuf/io/zero_copy_stream_impl_lite.h>
#include <google/protobuf/wire_format_lite.h>

#include <bit>
#include <cstdint>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <vector>

#include "engine/base/Fields.h"

namespace EModel {

namespace detail {

using google::protobuf::internal::WireFormatLite;
using WireType = WireFormatLite::WireType;

// Hands out numbers while a field list is walked. The three fixed names don't move the count: Id,
// RpcId, Name get 1, 90, 2. Inserting or removing a field in a list therefore renumbers those
// after it, and both sides must agree on the list.
class FieldNumbers {
public:
    int Next(std::string_view name) {
        if (name == "RpcId") return 90;
        if (name == "Error") return 91;
        if (name == "Message") return 92;
        return ++last;
    }

private:
    int last = 0;
};

template <class T>
constexpr bool isNumber = std::is_arithmetic_v<T> || std::is_enum_v<T>;

// Appends to a string that the caller owns. The output is buffered, so the string is complete only
// once the writer has ended or Trim was called.
class ProtobufWriter {
public:
    explicit ProtobufWriter(std::string& bytes) : stream(&bytes), output(&stream) {}

    template <engine::HasFields T>
    void Write(const T& message) {
        FieldNumbers numbers;
        engine::ForEachField(message, [&](const char* name, const auto& value) { Field(numbers.Next(name), value); });
    }

private:
    // Nothing is written for 0, an empty text or list, and a message that isn't there: so it is read again.
    template <class T>
        requires isNumber<T>
    void Field(int number, T value) {
        // A float of -0.0 equals 0 too and is left out.
        if (value == T{}) return;
        Tag(number, std::is_same_v<T, float> ? WireFormatLite::WIRETYPE_FIXED32 : WireFormatLite::WIRETYPE_VARINT);
        Number(value);
    }
    void Field(int number, const std::string& text) {
        if (!text.empty()) Bytes(number, text);
    }
    template <engine::HasFields T>
    void Field(int number, const std::optional<T>& message) {
        if (message) Message(number, *message);
    }
    template <class T>
    void Field(int number, const std::vector<T>& list) {
        // Numbers are packed into one field: 3 and 300 as field 2 become the bytes 12 03 03 AC 02,
        // which are tag, size and the two varints.
        if constexpr (isNumber<T>) {
            if (list.empty()) return;
            std::string packed;
            ProtobufWriter writer(packed);
            for (const T value : list) writer.Number(value);
            // The writer still lives here, and without this packed would end in spare bytes of its
            // buffer.
            writer.output.Trim();
            Bytes(number, packed);
        } else {
            // Each entry gets its own tag, and empty ones are written too, so that the list keeps
            // its length.
            for (const T& entry : list) {
                if constexpr (engine::HasFields<T>)
                    Message(number, entry);
                else
                    Bytes(number, entry);
            }
        }
    }

    template <class T>
    void Message(int number, const T& message) {
        std::string bytes;
        {
            // The size stands before the content, so the inner message goes to a string of its own
            // first. This writer ends with the statement, which completes the bytes.
            ProtobufWriter(bytes).Write(message);
        }
        Bytes(number, bytes);
    }

    void Number(float value) { output.WriteLittleEndian32(std::bit_cast<uint32_t>(value)); }
    template <class T>
    void Number(T value) {
        // The step through int64_t extends the sign, as protocol buffers do for int32: -1 takes
        // ten bytes.
        output.WriteVarint64(static_cast<uint64_t>(static_cast<int64_t>(value)));
    }
    void Tag(int number, WireType type) { output.WriteTag(WireFormatLite::MakeTag(number, type)); }
    void Bytes(int number, const std::string& bytes);

    // Must stay before output: members end in reverse order, and output still gives its unused
    // buffer back to this stream.
    google::protobuf::io::StringOutputStream stream;
    google::protobuf::io::CodedOutputStream output;
};

// Reads from bytes that it doesn't own, so they must outlive it. Fields may come in any order;
// when one comes twice, the later value counts, while lists grow.
class ProtobufReader {
public:
    explicit ProtobufReader(std::string_view bytes)
        : input(reinterpret_cast<const uint8_t*>(bytes.data()), static_cast<int>(bytes.size())) {}

    template <engine::HasFields T>
    void Read(T& message) {
        while (const uint32_t tag = input.ReadTag()) {
            // Counted anew for each tag, because the whole field list is walked to find the
            // matching number.
            FieldNumbers numbers;
            bool known = false;
            engine::ForEachField(message, [&](const char* name, auto& value) {
                if (numbers.Next(name) != WireFormatLite::GetTagFieldNumber(tag)) return;
                known = true;
                Field(WireFormatLite::GetTagWireType(tag), value);
            });
            // Of another version of the game.
            if (!known) Expect(WireFormatLite::SkipField(&input, tag));
        }
        // ReadTag returns 0 both at the end and for a broken tag; this tells the two apart.
        Expect(input.ConsumedEntireMessage());
    }

private:
    template <class T>
        requires isNumber<T>
    void Field(WireType type, T& value) {
        Expect(type == (std::is_same_v<T, float> ? WireFormatLite::WIRETYPE_FIXED32 : WireFormatLite::WIRETYPE_VARINT));
        Number(value);
    }
    void Field(WireType type, std::string& text) {
        Expect(type == WireFormatLite::WIRETYPE_LENGTH_DELIMITED);
        text = Bytes();
    }
    template <engine::HasFields T>
    void Field(WireType type, std::optional<T>& message) {
        // Even an empty message makes the field present, so it stays different from one that
        // wasn't sent.
        Message(type, message.emplace());
    }
    template <class T>
    void Field(WireType type, std::vector<T>& list) {
        if constexpr (engine::HasFields<T>) {
            Message(type, list.emplace_back());
        } else if constexpr (isNumber<T>) {
            // Other writers send such lists entry by entry.
            if (type != WireFormatLite::WIRETYPE_LENGTH_DELIMITED) return Field(type, list.emplace_back());
            const std::string packed = Bytes();
            ProtobufReader numbers(packed);
            // Every number takes at least one byte, so this ends; a number cut off at the end
            // throws.
            while (numbers.input.CurrentPosition() < static_cast<int>(packed.size()))
                numbers.Number(list.emplace_back());
        } else {
            Field(type, list.emplace_back());
        }
    }

    template <class T>
    void Message(WireType type, T& message) {
        std::string bytes;
        // Checks the wire type and copies the content, which has to live as long as the inner
        // reader.
        Field(type, bytes);
        ProtobufReader(bytes).Read(message);
    }

    void Number(float& value) {
        uint32_t bits = 0;
        Expect(input.ReadLittleEndian32(&bits));
        value = std::bit_cast<float>(bits);
    }
    template <class T>
    void Number(T& value) {
        uint64_t bits = 0;
        Expect(input.ReadVarint64(&bits));
        // Drops the upper bits that the writer's sign extension added, so the ten bytes of -1 give
        // an int32_t of -1 again.
        value = static_cast<T>(bits);
    }
    std::string Bytes();
    static void Expect(bool fine);

    google::protobuf::io::CodedInputStream input;
};

}  // namespace detail

namespace ProtobufHelper {

template <engine::HasFields T>
std::string ToBytes(const T& message) {
    std::string bytes;
    // It writes the last of them when it ends.
    detail::ProtobufWriter(bytes).Write(message);
    return bytes;
}

// Throws std::invalid_argument for what isn't such a message.
template <engine::HasFields T>
T FromBytes(std::string_view bytes) {
    // Fields missing from the bytes keep the value that a new T has.
    T message;
    detail::ProtobufReader(bytes).Read(message);
    return message;
}

}  // namespace ProtobufHelper
}  // namespace EModel
