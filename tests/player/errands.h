#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "host/base/math.h"

namespace player {

// A place in a stage that has something for the hero.
struct Errand {
    enum Deed { Visit, Talk, Strike, Cook, Forge, Ring };

    std::string Name;
    host::Vec2 Place;
    Deed What;
    int Tries = 0;
    bool Again = false;  // a further visit to a station; only if something new can be made
};

// All errands of a stage, including those that the hero can't reach.
std::vector<Errand> ErrandsIn(std::string_view scene);
// What the key for interacting does where the hero stands, as its prompt says; "" if it does nothing.
std::string_view VerbHere();
// Presses that key, unless the prompt is that of an exit or a shop.
void UseWhatIsThere();

// The hero's errands in stages, besides getting through them. He tries each once, a bell more often.
class Errands {
public:
    // Leads the hero to everything that this stage has for him, if he can get there and on to the exit. He
    // picks things up, opens chests, reads, talks, fells trees, rests at save points, cooks and forges.
    // Returns why he can't go on, or nothing. If he dies, he may wake up in another stage.
    std::string Run(std::string_view exit);

private:
    std::map<std::string, std::vector<Errand>> _left;  // by stage
};

}  // namespace player
