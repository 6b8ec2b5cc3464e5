#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "host/scene/object.h"

// Decides which people the hero meets, at which place and when. A mark in a stage's map names the people who
// wait there and what they say. These functions decide how long they stay. The stage's builder calls them,
// and each group of people (`Company`) calls them again while the hero is in the stage.
namespace content {

// The people who are at a mark at present, and what they say. If somebody is away, only the conversations
// without this person remain. If no conversation would remain, all the people are away.
struct Gathering {
    std::string Said;  // keys of conversations, separated by commas
    // The people who are here now. If all are away: everybody who will be here when they come back.
    std::vector<std::string> Figures;
};
Gathering PeopleNowAt(std::string_view conversations, std::string_view stage);
// Returns the conversations that fit the story now. Those that the hero hasn't heard yet are first.
std::string CurrentConversations(std::string_view conversations);

// Makes all these people leave while one of them is away in the story. They also leave if the friends among
// them wait for the hero in a later stage. Stores in the saved game that these friends wait here, so that
// they leave the earlier stages.
void FollowStory(host::Object& company, const Gathering& people);
// Makes the people leave while one of them is away in the story. Unlike FollowStory, this doesn't make them
// leave when friends wait in a later stage. For people who just stand there, or who appear for a single scene
// of the story.
void LeaveWhileOneIsMissing(host::Object& company, const std::vector<std::string>& figures);
// Makes the people leave after any of these conversations. "SINCE..UNTIL" means that they leave after the
// first conversation, and come back after the second one. Several such times are separated by commas.
void LeaveAfter(host::Object& company, std::string_view times);
// Returns whether the people are away at the moment because of one of the three functions above.
bool HasLeft(const host::Object& company);

// Returns whether the friends among these speakers have already travelled on with the hero. They have if one
// of them has spoken in a later stage, or has waited for the hero there. But they stay here if the story
// needs them in this stage, or if they still have to tell the hero something that he needs.
bool HaveTravelledOn(std::string_view conversations, std::string_view stage);
// The same for one figure, such as "npc/grill". False for people who aren't friends.
bool HasTravelledOn(std::string_view figure, std::string_view stage);
// Returns whether this figure, for example "simmer", is one of the friends who travel with the hero.
bool IsFriend(std::string_view figure);

}  // namespace content
