#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "dialogue/dialogues2.h"
#include "hero/hero_manager.h"
#include "host/physics/collider.h"
#include "host/scene/component.h"

namespace content {

// Somebody of a company, or something that speaks.
struct Talker {
    host::Ref<host::Object> Figure;
    std::string Looks;  // his picture's name
    bool CanWalk;       // and makes room for the hero
    host::Vec2 Home;
    float Half;           // of his width
    float Goal;           // where he stands now or goes to, across
    bool IsAway = false;  // else a film may move him
};

inline constexpr float kClosest = 0.5f;  // of the usual room between two, in a crowd

// Those who stand about together. Nobody of them stands before the hero while he listens, nor behind him:
// whoever would steps aside, and goes back to his place once the hero has left.
class Company : public host::Component {
public:
    std::vector<Talker> People;
    std::vector<const pellorin::Dialogues2*> Said;  // to whoever asks

    // The picture which tells whether there is something left to hear on this journey. Empty: nobody answers.
    std::string_view Sign() const;
    bool HasToldAll() const;  // and had something to tell
    // By how much they have stepped aside, on the whole: what hangs above them goes along.
    float Aside() const;

    void Start() override;
    void LateUpdate(float dt) override;

    // Of the place of anybody, or of where he has stepped aside to.
    bool IsWithin(host::Vec2 reach, host::Vec2 hero) const;
    // No closer to each other than that share of the usual. Answers whether there is room for all.
    bool StepAside(float hero, bool facesRight, float closest);

private:
    bool HidesSpeaker(const redev::quastel::HeroManager& hero, float dt);
    bool FindPlaces(float hero, bool facesRight, float between, bool pass);
    float Free(const Talker& one, float x, float side) const;
    void Walk(Talker& one, float step);
    void ReachOut();

    // Where nobody stands who makes room: where the hero works, and where somebody else only stands about.
    std::vector<host::Area> _stations, _loners;
    host::Ref<host::BoxCollider> _reach;  // where the hero can speak to them
    float _left = 0, _right = 0;          // its ends while all are at home, from the company's place
    float _hidden = 0;  // seconds for which the hero has stood before who speaks in the bubble
};

// How far somebody still goes for that, or in a film. INFINITY: he leaves.
host::Vec2 WayOf(const host::Object& figure);

// No wall on the way, and something to stand on at its end, unless he swims.
bool CanGo(host::Vec2 from, float x);

}  // namespace content
