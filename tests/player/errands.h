#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "host/base/math.h"

namespace player {

// Somewhere a stage has something for him.
struct Errand {
    enum Deed { Visit, Talk, Strike, Cook, Forge, Ring };

    std::string Name;
    host::Vec2 Place;
    Deed What;
    int Tries = 0;
    bool Again = false;  // only for what can be made now, wherever that is
};

// All that lies and stands there, wherever that is.
std::vector<Errand> ErrandsIn(std::string_view scene);
// What the key does where he stands, as its prompt says; "" for nothing.
std::string_view VerbHere();
// Whoever is there, or whatever lies there; never a way out or a shop.
void UseWhatIsThere();

// What he does in stages besides getting through them. What he has tried once he leaves alone.
class Errands {
public:
    // Goes wherever this one has something for him, as far as he gets there and on to its exit: picks up what
    // lies there, opens chests, reads, talks, fells trees, rests at save points, cooks and forges. Tells why
    // he can't go on, if so; he may wake up in another stage.
    std::string Run(std::string_view exit);

private:
    std::map<std::string, std::vector<Errand>> _left;  // by stage
};

}  // namespace player
