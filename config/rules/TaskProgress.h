// How far a player is with tasks and limited purchases. The saved game keeps it as a text, which server and client
// read and write alike: "1001:3:0|1002:5:1" for tasks, "7:1|8:0" for purchases, "" for none.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace config {

struct TaskProgress {
    int TaskID = 0;
    int Num = 0;
    // 0 until the reward is taken.
    int State = 0;
};

struct GiftProgress {
    int GiftID = 0;
    // Times bought.
    int Num = 0;
};

// Both keep the text's order. A text that is broken or names an id twice throws.
std::vector<TaskProgress> DecodeTasks(std::string_view text);
std::vector<GiftProgress> DecodeGifts(std::string_view text);

std::string EncodeTasks(const std::vector<TaskProgress>& tasks);
std::string EncodeGifts(const std::vector<GiftProgress>& gifts);

// None when the list lacks the id.
TaskProgress* FindTask(std::vector<TaskProgress>& tasks, int id);
GiftProgress* FindGift(std::vector<GiftProgress>& gifts, int id);

// The text after a purchase, the first one of this gift included.
std::string AddGift(std::string_view text, int id, int add);

// Which of the seven days it is for a player whose tasks end then: 1 on the first one, and so on beyond the last. Day
// k's tasks open on the k-th.
int SevenTaskDay(int64_t end);

}  // namespace config
