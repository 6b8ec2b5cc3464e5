#pragma once

#include "content/people/company.h"
#include "dialogue/dialogues2.h"
#include "hero/hero_manager.h"
#include "host/animation/clip_graph.h"

namespace content {

// Moves the hero while the talking window is open. He steps aside, so that he doesn't cover speakers who
// can't walk, and everybody has enough space. If he has jumped off the speakers' floor, he is moved back to
// it; otherwise he would fall out of view. In water he stays at the same height. He looks at the speaker, and
// holds his weapon upright.
class Listener {
public:
    // Finds a place for the hero. People who stand there step aside for him.
    void Begin(redev::quastel::HeroManager& hero, const pellorin::Dialogues2& talk);
    void LookAt(redev::quastel::HeroManager& hero, float x) const;
    void Update(redev::quastel::HeroManager& hero, float step);
    void End(const redev::quastel::HeroManager* hero);

    // Returns the place of the hero's feet. If he still walks, returns the place where he will stop.
    host::Vec2 Feet(const redev::quastel::HeroManager& hero) const;

private:
    host::Vec2 _place;       // where the hero's feet will be when he has stopped
    bool _isCaught = false;  // true: the hero would fall past his place, so he is moved to it
    bool _isMovingHero = false;
    host::ClipPlayer _walk;
};

}  // namespace content
