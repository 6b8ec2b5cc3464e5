#pragma once

#include "content/people/company.h"
#include "dialogue/dialogues2.h"
#include "hero/hero_manager.h"
#include "host/animation/clip_graph.h"

namespace content {

// The hero, while the window talks: where he stands, and how he gets there. He goes aside from before what
// speaks and can't, and until all others have room, lands beside those who talk where he would fall past,
// treads water, looks at who speaks, and holds his weapon upright.
class Listener {
public:
    // People at whose places he is make room for him.
    void Begin(redev::quastel::HeroManager& hero, const pellorin::Dialogues2& talk);
    void LookAt(redev::quastel::HeroManager& hero, float x) const;
    void Update(redev::quastel::HeroManager& hero, float step);
    void End(const redev::quastel::HeroManager* hero);

    // Where he will stand, or does.
    host::Vec2 Feet(const redev::quastel::HeroManager& hero) const;

private:
    host::Vec2 _place;       // of his feet
    bool _isCaught = false;  // he would have fallen past it
    bool _goes = false;
    host::ClipPlayer _walk;
};

}  // namespace content
