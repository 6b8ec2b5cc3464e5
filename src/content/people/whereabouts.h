#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "host/scene/object.h"

namespace content {

// Whoever is there has gone once one of those conversations was heard; commas stand between their keys.
void LeaveAfter(host::Object& company, std::string_view conversations);

// By the story some people are nowhere to be met for a while; the table in the source says who. Companies to
// which they belong wait for them, with all that they have to say. `figures` are a company's pictures.
void FollowStory(host::Object& company, std::string_view conversations,
                 const std::vector<std::string>& figures);

// Whether one of those two keeps them away now.
bool HasLeft(const host::Object& company);

// Those of the conversations that don't need somebody who has gone, while who else says them stays.
std::string StillSaid(std::string_view conversations);

}  // namespace content
