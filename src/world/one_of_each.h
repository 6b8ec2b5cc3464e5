#pragma once

#include <vector>

#include "framework/names.h"
#include "host/drawing/sprite.h"

namespace redev::quastel {

// Shows a person at only one place at a time, though a stage's map has her at several: at the one nearest to
// the hero. She changes places while the hero doesn't see it. The stage's builder adds one such component for
// each person.
//
// If the person has nothing new to say at the next place, she stays where the hero saw her last. If he would
// see her change places, she runs to the next one as soon as he is nearer to it. If rock lies between, she
// waits until he is beside the next place, turns out of sight like a sheet of paper, and appears there.
//
// If the hero talks to a company that she belongs to, she joins it. People who stand together come and go
// together. While she acts in a moment of the story, these figures are all hidden, or she would be seen
// twice.
class OneOfEach : public Component {
public:
    std::vector<Ref<Sprite>> Figures;
    std::vector<Ref<Sprite>> Guests;   // the Figures at places where the person only comes to talk
    std::vector<Ref<Sprite>> InStory;  // only there for a moment of the story
    bool (*IsOver)(const Object& place) = nullptr;  // whether the person needn't be met there any more
    // The figure whose person has just left a sickbed. The person gets well for good at the next change of
    // places, which happens out of sight or when the hero talks to the company.
    Ref<Sprite> Patient;

    void OnEnable() override;
    void OnDisable() override;
    void LateUpdate(float dt) override;

    // Returns the figure that shows the person at this place now, which may be at another of her places.
    // Returns null if the place belongs to no such person.
    static const Sprite* NowOf(const Object& place);

private:
    Sprite* Choose() const;
    void GoTo(Sprite& figure);
    void Run(float dt);
    Sprite* NearestTo(Vec2 place) const;
    bool IsPlace(const Ref<Sprite>& figure) const;  // whether the person may be there now
    bool IsGuest(const Ref<Sprite>& figure) const;

    float _untilLook = 0;  // seconds
    bool _talks = false, _acts = false;
    Ref<Sprite> _shown;
    Vec2 _from, _to, _home;  // of the run to the place of the shown figure
    float _way = 1;          // the share of the run that is done
    bool _turns = false;     // turns out of sight instead of running, because rock is in the way

    static inline std::vector<Ref<OneOfEach>> _all;
};

}  // namespace redev::quastel
