// Tasks of the first seven days and of the battle pass.
#pragma once

#include "server/messages/Message.h"
#include "server/messages/PlayerData.h"

namespace EModel {

// Progress goes out as one whole string: Fields knows nothing of its format, so writer and reader
// must agree on it elsewhere. The awards are a second string, kept apart from the progress.
struct G2C_UpdateSevenTaskGifts : IResponse {
    std::string SevenTaskGifts;
    std::string AwardStr;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("SevenTaskGifts", &G2C_UpdateSevenTaskGifts::SevenTaskGifts);
        field("AwardStr", &G2C_UpdateSevenTaskGifts::AwardStr);
    }
};
// Fields only names the two numbers and checks no range; zero and negative values are left to the
// rule that answers.
struct C2G_UpdateSevenTaskGifts : Request<G2C_UpdateSevenTaskGifts, OuterOpcode::C2G_UpdateSevenTaskGifts> {
    int32_t Id = 0;
    int32_t Add = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Id", &C2G_UpdateSevenTaskGifts::Id);
        field("Add", &C2G_UpdateSevenTaskGifts::Add);
    }
};

// Answers a counted step with the details alone. Awards have no place here; they come with the
// reply to a change of state.
struct G2C_UpdateSevenTaskDetailsNum : IResponse {
    std::string SevenTaskDetails;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("SevenTaskDetails", &G2C_UpdateSevenTaskDetailsNum::SevenTaskDetails);
    }
};
// Chooses by Type and gives an amount, where the request for a state chooses by Id. Both keys are
// int32_t, so the compiler doesn't notice when one is passed for the other.
struct C2G_UpdateSevenTaskDetailsNum
    : Request<G2C_UpdateSevenTaskDetailsNum, OuterOpcode::C2G_UpdateSevenTaskDetailsNum> {
    int32_t Type = 0;
    int32_t Add = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Type", &C2G_UpdateSevenTaskDetailsNum::Type);
        field("Add", &C2G_UpdateSevenTaskDetailsNum::Add);
    }
};

// Has the details under the same field name as the counting reply, so a reader can treat both
// alike, and adds the award and the points.
struct G2C_UpdateSevenTaskDetailsState : IResponse {
    std::string SevenTaskDetails;
    std::string AwardStr;
    // A number beside the text, so that it can be read without taking the details apart.
    int32_t SevenTaskPoints = 0;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("SevenTaskDetails", &G2C_UpdateSevenTaskDetailsState::SevenTaskDetails);
        field("AwardStr", &G2C_UpdateSevenTaskDetailsState::AwardStr);
        field("SevenTaskPoints", &G2C_UpdateSevenTaskDetailsState::SevenTaskPoints);
    }
};
// State is a bare number and not an enum: whatever fits an int32_t can be held, and which changes
// are allowed isn't decided here.
struct C2G_UpdateSevenTaskDetailsState
    : Request<G2C_UpdateSevenTaskDetailsState, OuterOpcode::C2G_UpdateSevenTaskDetailsState> {
    int32_t Id = 0;
    int32_t State = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Id", &C2G_UpdateSevenTaskDetailsState::Id);
        field("State", &C2G_UpdateSevenTaskDetailsState::State);
    }
};

// The details are a list of numbers here, unlike the text of the seven days, so no separator has
// to be agreed on. An empty list is a valid value.
struct G2C_GetAwardOrderGift : IResponse {
    std::vector<int32_t> OrderGiftDetails;
    std::string AwardStr;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("OrderGiftDetails", &G2C_GetAwardOrderGift::OrderGiftDetails);
        field("AwardStr", &G2C_GetAwardOrderGift::AwardStr);
    }
};
struct C2G_GetAwardOrderGift : Request<G2C_GetAwardOrderGift, OuterOpcode::C2G_GetAwardOrderGift> {
    int32_t Id = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Id", &C2G_GetAwardOrderGift::Id);
    }
};

// Two lists under separate names. Nothing ties their lengths together, so the size of one is no
// bound for an index into the other.
struct G2C_GetAwardOrder : IResponse {
    std::vector<int32_t> OrderDetails;
    std::vector<int32_t> OrderDetailsMonth;
    std::string AwardStr;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("OrderDetails", &G2C_GetAwardOrder::OrderDetails);
        field("OrderDetailsMonth", &G2C_GetAwardOrder::OrderDetailsMonth);
        field("AwardStr", &G2C_GetAwardOrder::AwardStr);
    }
};
// Chooses by a type alone; no id of a single award goes with it, unlike the request for an order
// gift.
struct C2G_GetAwardOrder : Request<G2C_GetAwardOrder, OuterOpcode::C2G_GetAwardOrder> {
    int32_t OrderType = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("OrderType", &C2G_GetAwardOrder::OrderType);
    }
};

// Back to text: the tasks of an order are one string, while the order's own details are lists of
// numbers in the replies around it.
struct G2C_UpdateOrderTaskDetailsNum : IResponse {
    std::string OrderTaskDetails;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("OrderTaskDetails", &G2C_UpdateOrderTaskDetailsNum::OrderTaskDetails);
    }
};
struct C2G_UpdateOrderTaskDetailsNum
    : Request<G2C_UpdateOrderTaskDetailsNum, OuterOpcode::C2G_UpdateOrderTaskDetailsNum> {
    int32_t Type = 0;
    int32_t Add = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Type", &C2G_UpdateOrderTaskDetailsNum::Type);
        field("Add", &C2G_UpdateOrderTaskDetailsNum::Add);
    }
};

// A change of state can touch both the tasks and the order, so the reply has room for the task
// text, the award and both order lists. They keep the names that G2C_GetAwardOrder uses for them.
struct G2C_UpdateOrderTaskDetailsState : IResponse {
    std::string OrderTaskDetails;
    std::string AwardStr;
    std::vector<int32_t> OrderDetails;
    std::vector<int32_t> OrderDetailsMonth;

    static void Fields(auto&& field) {
        IResponse::Fields(field);
        field("OrderTaskDetails", &G2C_UpdateOrderTaskDetailsState::OrderTaskDetails);
        field("AwardStr", &G2C_UpdateOrderTaskDetailsState::AwardStr);
        field("OrderDetails", &G2C_UpdateOrderTaskDetailsState::OrderDetails);
        field("OrderDetailsMonth", &G2C_UpdateOrderTaskDetailsState::OrderDetailsMonth);
    }
};
// The same pair of members as the seven days' request, but a type and an opcode of its own, so the
// two reach different rules.
struct C2G_UpdateOrderTaskDetailsState
    : Request<G2C_UpdateOrderTaskDetailsState, OuterOpcode::C2G_UpdateOrderTaskDetailsState> {
    int32_t Id = 0;
    int32_t State = 0;

    static void Fields(auto&& field) {
        IRequest::Fields(field);
        field("Id", &C2G_UpdateOrderTaskDetailsState::Id);
        field("State", &C2G_UpdateOrderTaskDetailsState::State);
    }
};

}  // namespace EModel
