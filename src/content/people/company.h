#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "dialogue/dialogues2.h"
#include "hero/hero_manager.h"
#include "host/physics/collider.h"
#include "host/scene/component.h"

namespace content {

// A person in a `Company`, or a thing that speaks.
struct Talker {
    host::Ref<host::Object> Figure;
    std::string Looks;  // name of the figure's sprite
    bool CanWalk;       // true: the person steps aside for the hero
    host::Vec2 Home;
    float Half;           // half the figure's width
    float Goal;           // x of the place where the person stands or goes to
    bool IsAway = false;  // true while the company moves the figure; otherwise cutscenes may move it
};

inline constexpr float kMinCrowdSpacing = 0.5f;  // as a fraction of the usual distance

// A group of people. None of them stays in front of the hero or behind him while he listens: they step aside,
// and go back to their places when he has left.
class Company : public host::Component {
public:
    std::vector<Talker> People;
    std::vector<const pellorin::Dialogues2*> Said;  // the conversations that the hero can start with them

    // Returns the name of the icon above the group. It shows whether they have anything new to say on this
    // journey. Empty if they have no conversations.
    std::string_view Sign() const;
    bool HasToldAll() const;  // false if they have no conversations
    // Returns by how many units they have stepped aside on average. The icon above the group moves as far.
    float Aside() const;

    void Start() override;
    void LateUpdate(float dt) override;

    // Whether the hero is within reach of anybody's own place, or of the place to which that person has
    // stepped aside.
    bool IsWithin(host::Vec2 reach, host::Vec2 hero) const;
    // Lets people step aside for a hero at this x. They stand no closer to each other than `closest` times
    // the usual distance. Returns false if there isn't enough space for all.
    bool StepAside(float hero, bool facesRight, float closest);

private:
    bool HidesSpeaker(const redev::quastel::HeroManager& hero, float dt);
    bool FindPlaces(float hero, bool facesRight, float between, bool pass);
    float Free(const Talker& one, float x, float side) const;
    void Walk(Talker& one, float step);
    void ReachOut();

    // Areas that people who step aside keep free: the hero's workplaces, and people who only stand about.
    std::vector<host::Area> _stations, _loners;
    host::Ref<host::BoxCollider> _reach;  // the area in which the hero can speak to the people
    // Ends of that area while all people are at their own places, relative to the company.
    float _left = 0, _right = 0;
    float _hidden = 0;  // seconds for which the hero has covered the bubble's speaker
};

// Returns how far the figure still has to walk, to step aside for the hero or in a cutscene. INFINITY if it
// leaves.
host::Vec2 WayOf(const host::Object& figure);

// Whether there is no wall on the way to x, and ground at its end. A swimmer needs no ground.
bool CanGo(host::Vec2 from, float x);

}  // namespace content
