#pragma once

#include <vector>

#include "framework/names.h"
#include "host/drawing/sprite.h"

namespace redev::quastel {

// A stage's map may have the same person at several places. This component shows her at only one of them at a
// time, the one nearest to the hero. She changes places while the player doesn't see it. The stage's builder
// adds one such component for each person.
//
// If the person has nothing new to say at the next place, she stays where the hero saw her last. If the
// player would see her change places, she runs to the next one as soon as he is nearer to it. If rock lies
// between, she waits until he is beside the next place, turns out of sight like a sheet of paper, and appears
// there.
//
// If the hero talks to a group that she belongs to, she joins it. People who stand together appear and
// disappear together. While she acts in a story event, all these figures are hidden, because otherwise she
// would be seen twice.
class OneOfEach : public Component {
public:
    std::vector<Ref<Sprite>> Figures;
    std::vector<Ref<Sprite>> Guests;   // the Figures at places where the person only comes to talk
    std::vector<Ref<Sprite>> InStory;  // figures that only appear in a story event
    bool (*IsOver)(const Object& place) = nullptr;  // true if the person isn't needed there any more
    // The figure whose person has just left a sickbed. At her next change of places, which happens out of
    // sight or when the hero talks to her group, this figure is dropped from `Figures`.
    Ref<Sprite> Patient;

    void OnEnable() override;
    void OnDisable() override;
    void LateUpdate(float dt) override;

    // Returns the figure that now shows the person of this place. It may stand at another of her places.
    // Returns null if no `OneOfEach` has this place.
    static const Sprite* NowOf(const Object& place);

private:
    Sprite* Choose() const;
    void GoTo(Sprite& figure);
    void Run(float dt);
    Sprite* NearestTo(Vec2 place) const;
    bool IsPlace(const Ref<Sprite>& figure) const;  // whether the person may be there now
    bool IsGuest(const Ref<Sprite>& figure) const;

    float _untilLook = 0;  // seconds until it is checked again at which place the person should be
    bool _talks = false, _acts = false;
    Ref<Sprite> _shown;
    Vec2 _from, _to, _home;  // start and end of the run, and the usual position of the shown figure
    float _way = 1;          // the fraction of the run that is done
    bool _turns = false;     // turns out of sight instead of running, because rock is in the way

    static inline std::vector<Ref<OneOfEach>> _all;
};

}  // namespace redev::quastel
