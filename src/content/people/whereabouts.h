#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "host/scene/object.h"

// Decides which people the hero meets at which place, and when. A mark of a stage's map names the people who
// wait there and what they tell; these functions know how long they stay. The stage's builder calls them, and
// so does each company during a visit.
namespace content {

// The people at a mark now, and what they say. If a friend is away, the others keep the conversations in
// which he doesn't speak. If no such conversation is left, they are away, too.
struct Gathering {
    std::string Said;                  // keys of conversations, separated by commas
    std::vector<std::string> Figures;  // if all are away, this lists them all, since they come back together
};
Gathering GatheringNow(std::string_view conversations, std::string_view stage);
// The conversations without those that are out of date.
std::string StillSaid(std::string_view conversations);

// Lets the people leave while one of them is missing, and once friends wait further on. From then on the
// saved game knows that friends have waited here.
void FollowStory(host::Object& company, const Gathering& people);
// Only lets the people leave while one of them is missing. For people who just stand there, or appear for one
// scene of the story.
void LeaveWhileLost(host::Object& company, const std::vector<std::string>& figures);
// Lets the people leave after any of those conversations. With "SINCE..UNTIL" they leave after the first of
// two conversations and come back after the second; commas separate several such times.
void LeaveAfter(host::Object& company, std::string_view times);
// Whether one of the three functions above keeps the people away now.
bool HasLeft(const host::Object& company);

// Whether the friends among these speakers have left this stage, because friends travel along with the hero:
// one of them has spoken in a later stage, or has waited for the hero there. False if the story lets them
// stay, or if they still have to tell the hero something that he needs.
bool AreFurtherOn(std::string_view conversations, std::string_view stage);
// The same for one figure, such as "npc/grill". False for people who aren't friends.
bool IsFurtherOn(std::string_view figure, std::string_view stage);
// Whether that figure, such as "simmer", is one of the friends who travel along.
bool IsFriend(std::string_view figure);

}  // namespace content
