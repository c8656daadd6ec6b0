// Writes and reads all messages of the game for its sessions with programs elsewhere.
#pragma once

#include <typeindex>

#include "framework/net/Session.h"

namespace EModel {

// Which number stands for which class.
namespace OpcodeTypeComponent {

// 0 when the class is no message.
uint16_t GetOpcode(const std::type_info& type);
// Null when no message has this number.
const std::type_info* GetType(uint16_t opcode);

}  // namespace OpcodeTypeComponent

class ProtobufPacker : public IMessagePacker {
public:
    uint16_t GetOpcode(const std::type_info& type) const override { return OpcodeTypeComponent::GetOpcode(type); }
    std::string SerializeTo(const std::any& message) const override;
    std::any DeserializeFrom(uint16_t opcode, std::string_view bytes) const override;
    const IResponse* ResponseOf(const std::any& message) const override;
};

}  // namespace EModel
