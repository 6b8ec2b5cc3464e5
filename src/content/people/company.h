#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "dialogue/dialogues2.h"
#include "hero/hero_manager.h"
#include "host/physics/collider.h"
#include "host/scene/component.h"

namespace content {

// A person in a `Company` (a group of people), or a thing that speaks.
struct Talker {
    host::Ref<host::Object> Figure;
    std::string Looks;  // name of the figure's sprite
    bool CanWalk;       // true: the person steps aside for the hero
    host::Vec2 Home;
    float HalfWidth;      // half of the figure's width
    float Goal;           // x of the place where the person stands, or to which the person goes
    bool IsAway = false;  // true while the Company moves the figure; at other times cut-scenes may move it
};

// least distance between people in a crowd, as a fraction of kTalkerDistance
inline constexpr float kMinCrowdSpacing = 0.5f;

// A group of people who share their conversations. Nobody stays in front of the hero or behind him while he
// listens: they step aside, and go back to their places when he has left.
class Company : public host::Component {
public:
    std::vector<Talker> People;
    std::vector<const pellorin::Dialogues2*> Said;  // conversations that the hero can start with these people

    // Returns the name of the icon above the group. It shows whether these people have something new to say
    // in this playthrough. Returns an empty text if they have no conversations.
    std::string_view Sign() const;
    // returns whether the player has seen all their conversations; false if they have none
    bool HasPlayerHeardAll() const;
    // Returns how far the people have stepped aside on average, in units. The icon above the group moves by
    // the same distance.
    float Aside() const;

    void Start() override;
    void LateUpdate(float dt) override;

    // Returns whether the hero is near one of these people: near the person's own place, or near the place to
    // which the person has stepped aside.
    bool IsWithin(host::Vec2 reach, host::Vec2 hero) const;
    // Makes people step aside for a hero at this x. The distance between them is at least `closest` times the
    // usual distance. Returns false if there isn't enough space for all of them.
    bool StepAside(float hero, bool facesRight, float closest);

private:
    bool HidesSpeaker(const redev::quastel::HeroManager& hero, float dt);
    bool FindPlaces(float hero, bool facesRight, float between, bool pass);
    float Free(const Talker& one, float x, float side) const;
    void Walk(Talker& one, float step);
    void WidenTalkArea();

    // Areas in which people who step aside may not stand: at the hero's stoves and anvils, and at the places
    // of other people.
    std::vector<host::Area> _stations, _loners;
    host::Ref<host::BoxCollider> _reach;  // the area in which the hero can speak to the people
    // Left and right end of `_reach` while everybody is at their own place, relative to the group.
    float _left = 0, _right = 0;
    float _hidden = 0;  // seconds for which the hero has covered the person who speaks
};

// Returns the distance that the figure still has to walk, in a cut-scene or to step aside for the hero. If
// the figure leaves, x is INFINITY.
host::Vec2 WayOf(const host::Object& figure);

// Returns whether somebody can go to x: there is no wall on the way, and there is ground at its end. Somebody
// who swims needs no ground.
bool CanGo(host::Vec2 from, float x);

}  // namespace content
