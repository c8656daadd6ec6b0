/*
 * Holds a table of the outer messages, each entry with functions that write it, read it and view
 * it as a response. An opcode leads to its entry by position, and a class leads to its opcode
 * through a map built on first use. The packer's methods end in Get, which throws for an opcode
 * outside the table.
 */
#include "server/session/ProtobufPacker.h"

#include <fmt/format.h>

#include <concepts>
#include <unordered_map>

#include "server/messages/AllMessages.h"
#include "server/session/ProtobufHelper.h"

namespace EModel {
namespace {

// The functions know the class that std::any hides. Both write and response expect a message of
// exactly this type, so the entry has to be looked up by the message's own type.
struct MessageType {
    const std::type_info& type;
    std::string (*write)(const std::any& message);
    std::any (*read)(std::string_view bytes);
    const IResponse* (*response)(const std::any& message);
};

template <class T>
constexpr MessageType TypeOf() {
    return {typeid(T), [](const std::any& message) { return ProtobufHelper::ToBytes(*std::any_cast<T>(&message)); },
            [](std::string_view bytes) { return std::any(ProtobufHelper::FromBytes<T>(bytes)); },
            [](const std::any& message) -> const IResponse* {
                // Points into the any itself, so it is valid only while that message lives.
                if constexpr (std::derived_from<T, IResponse>) return std::any_cast<T>(&message);
                return nullptr;
            }};
}

constexpr uint16_t firstOpcode = static_cast<uint16_t>(OuterOpcode::None) + 1;

// The order has to match the values of OuterOpcode without gaps, since Find takes the position
// from the number: firstOpcode + 2 is entry 2.
const MessageType messageTypes[] = {
#define MESSAGE(name) TypeOf<name>(),
    OUTER_MESSAGES(MESSAGE)
#undef MESSAGE
};

const MessageType* Find(uint16_t opcode) {
    return opcode < firstOpcode || opcode - firstOpcode >= std::ssize(messageTypes)
               ? nullptr
               : &messageTypes[opcode - firstOpcode];
}

const MessageType& Get(uint16_t opcode) {
    if (const auto* type = Find(opcode)) return *type;
    throw std::invalid_argument(fmt::format("no message has the number {}", opcode));
}

}  // namespace

uint16_t OpcodeTypeComponent::GetOpcode(const std::type_info& type) {
    static const auto opcodes = [] {
        std::unordered_map<std::type_index, uint16_t> all;
        for (uint16_t opcode = firstOpcode; const auto& message : messageTypes) all.emplace(message.type, opcode++);
        return all;
    }();
    const auto found = opcodes.find(type);
    return found == opcodes.end() ? 0 : found->second;
}

const std::type_info* OpcodeTypeComponent::GetType(uint16_t opcode) {
    const auto* type = Find(opcode);
    return type ? &type->type : nullptr;
}

std::string ProtobufPacker::SerializeTo(const std::any& message) const {
    // A class that is no message has opcode 0, for which Get throws.
    return Get(GetOpcode(message.type())).write(message);
}

std::any ProtobufPacker::DeserializeFrom(uint16_t opcode, std::string_view bytes) const {
    return Get(opcode).read(bytes);
}

const IResponse* ProtobufPacker::ResponseOf(const std::any& message) const {
    return Get(GetOpcode(message.type())).response(message);
}

}  // namespace EModel
