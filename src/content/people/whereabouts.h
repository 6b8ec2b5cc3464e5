#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "host/scene/component.h"
#include "host/scene/object.h"

namespace content {

// Whoever is there has gone once one of those conversations was heard; commas stand between their keys.
void LeaveAfter(host::Object& company, std::string_view conversations);

// By the story some people are nowhere to be met for a while; the table in the source says who. Companies to
// which they belong wait for them, with all that they have to say. `figures` are a company's pictures.
void FollowStory(host::Object& company, std::string_view conversations,
                 const std::vector<std::string>& figures);

// Friends travel along with the hero. Whether one of those who talk there has spoken in a later stage, or has
// waited for him in one: then they have left this one, unless the story has them stay, or the hero has yet to
// hear what he needs.
bool AreFurtherOn(std::string_view conversations, std::string_view stage);

// Whether one of those three keeps them away now.
bool HasLeft(const host::Object& company);

// Whether that figure is one of those friends, such as "simmer".
bool IsFriend(std::string_view figure);

// Those of the conversations that still hold: a place remembers what has happened since he was there.
std::string StillSaid(std::string_view conversations);

// Who stands at a mark now, and what they say. Where a friend is away the others say what they say without
// him; with nothing to say they are away, too.
struct Gathering {
    std::string Said;                  // the keys of conversations, with commas between them
    std::vector<std::string> Figures;  // all of the mark, if all are away: they come back together
};
Gathering GatheringNow(std::string_view conversations, std::string_view stage);
// Lets friends leave who are further on. From then on they have waited here.
void GoOnWithHero(host::Object& company, const Gathering& people);
void GoOnWithHero(host::Object& company, std::string_view conversations);  // of all who speak in them

// Somebody who leaves over the ground: he leaps up its steps, falls from its edges, and stops at a wall. The
// clip that lets him go doesn't hold him back.
class RunsOff : public host::Component {
public:
    float Speed = 4.5f;  // units a second; less than 0: to the left
    float Above = 0;     // units from the ground, for what somebody carries

    void OnEnable() override;
    void LateUpdate(float dt) override;

private:
    host::Vec2 _feet;
    float _falls = 0;  // units a second; less than 0: he rises
};

}  // namespace content
