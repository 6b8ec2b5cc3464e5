#pragma once

#include <vector>

#include "framework/names.h"
#include "host/drawing/sprite.h"

namespace redev::quastel {

// Shows a person at one place at a time, though a stage's map has her at several: at the one nearest to the
// hero. She changes places behind his back. The stage's builder adds one for each such person.
//
// If the person has nothing new to say at the next place, she stays where the hero saw her last. If he would
// see her change places, she runs as soon as he comes nearer to the next one, or turns out of sight and
// stands there if it is on another floor. If he talks to a company that she belongs to, she comes for it;
// people who stand together come and go together. While she acts in a moment of the story, none of these
// figures is seen, or she would stand beside herself.
class OneOfEach : public Component {
public:
    std::vector<Ref<Sprite>> Figures;
    std::vector<Ref<Sprite>> Guests;                // those of Figures where the person only comes to talk
    std::vector<Ref<Sprite>> InStory;               // only there for a moment of the story
    bool (*IsOver)(const Object& place) = nullptr;  // whether the person needn't be met there any more
    // The one of Figures that has just left a sickbed. The person gets well for good at the next change of
    // places, which happens out of sight or when the hero talks to the company.
    Ref<Sprite> Patient;

    void OnEnable() override;
    void OnDisable() override;
    void LateUpdate(float dt) override;

    // The figure that is shown now, of the person who has one of several places there. None if nobody has.
    static const Sprite* NowOf(const Object& place);

private:
    Sprite* Choose() const;
    void GoTo(Sprite& figure);
    void Run(float dt);
    Sprite* NearestTo(Vec2 place) const;
    bool IsPlace(const Ref<Sprite>& figure) const;  // where the person may be now
    bool IsGuest(const Ref<Sprite>& figure) const;

    float _untilLook = 0;  // seconds
    bool _talks = false, _acts = false;
    Ref<Sprite> _shown;
    Vec2 _from, _to, _home;  // of the run to the place of the shown figure
    float _way = 1;          // the share of the run that is done
    bool _turns = false;     // out of sight instead of running, since rock lies between

    static inline std::vector<Ref<OneOfEach>> _all;
};

}  // namespace redev::quastel
