/*
 * Checks that a two-way map refuses pairs that clash on either side, and that a keyed queue keeps
 * its order when an entry leaves from the middle.
 */
#include <gmock/gmock.h>

#include "framework/DoubleMap.h"
#include "framework/QueueDictionary.h"

using namespace EModel;
using testing::ElementsAre;

TEST(DoubleMap, TheFirstPairStays) {
    DoubleMap<int, std::string> map;
    map.Add(1, "one");
    map.Add(1, "uno");
    // Refused as well, since the value is taken; key 2 stays free, so the next pair gets in.
    map.Add(2, "one");
    map.Add(2, "two");
    EXPECT_EQ(map.GetValueByKey(1), "one");
    EXPECT_EQ(map.GetKeyByValue("two"), 2);
    EXPECT_EQ(map.GetKeyByValue("uno"), std::nullopt);
    map.RemoveByValue("one");
    EXPECT_FALSE(map.ContainsKey(1));
    EXPECT_THAT(map.Keys(), ElementsAre(2));
    EXPECT_THAT(map.Values(), ElementsAre("two"));
}

TEST(QueueDictionary, KeepsTheOrderOfArrival) {
    QueueDictionary<std::string, int> queue;
    for (const auto& [key, value] : {std::pair("b", 1), {"a", 2}, {"c", 3}}) queue.Enqueue(key, value);
    EXPECT_THROW(queue.Enqueue("a", 5), std::invalid_argument);
    EXPECT_EQ(queue["a"], 2);
    queue.Remove("a");
    queue.Dequeue();
    EXPECT_EQ(queue.FirstKey(), "c");
    EXPECT_EQ(queue.FirstValue(), 3);
    queue.Dequeue();
    // "c" went with the call before, so this one meets an empty queue and changes nothing.
    queue.Dequeue();
    EXPECT_EQ(queue.Count(), 0u);
}
