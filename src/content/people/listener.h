#pragma once

#include <optional>
#include <string>
#include <vector>

#include "dialogue/dialogues2.h"
#include "hero/hero_manager.h"
#include "host/animation/clip_graph.h"
#include "host/scene/object.h"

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
using Company = std::vector<Talker>;

// No wall on the way, and something to stand on at its end, unless he swims.
bool CanGo(host::Vec2 from, float x);

// The hero, while he talks to a company: where he stands, and how he gets there. He goes aside from before
// what speaks and can't, lands beside them where he would fall past, treads water, and looks at the nearest.
class Listener {
public:
    void Begin(const redev::quastel::HeroManager& hero, const Company& company,
               const pellorin::Dialogues2& talk);
    void Turn(redev::quastel::HeroManager& hero, const Company& company) const;
    void Update(redev::quastel::HeroManager& hero, const Company& company, float step);
    void End(const redev::quastel::HeroManager* hero);

    float Place() const { return _place; }

private:
    void Go(redev::quastel::HeroManager& hero, const Company& company, float step);

    float _place = 0;                  // across
    std::optional<host::Vec2> _ledge;  // where he lands, who would fall
    bool _goes = false;
    host::ClipPlayer _walk;
};

}  // namespace content
