// What waits for the player: the truth behind the red dots. Everything is asked from what is known of him, so that a
// dot is there exactly as long as there is something to get.
#pragma once

namespace RQFramework::Reminders {

bool UnreadMail();
// A task that is done and not claimed, of any kind.
bool TaskAward();
// What his troops earned while he was away.
bool IdleAward();

enum class SignIn { Open, DoneToday, Over };
// Each of the first seven days that he comes brings a gift.
SignIn SignInToday();

}  // namespace RQFramework::Reminders
