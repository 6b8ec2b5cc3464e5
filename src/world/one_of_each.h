#pragma once

#include <vector>

#include "framework/names.h"
#include "host/drawing/particles.h"
#include "host/drawing/sprite.h"

namespace redev::quastel {

// Somebody whom a stage has at several places, for she is wherever the hero comes by. Only one of them can be
// seen: the nearest to him, but she changes places behind his back. Where he would see her go or come she
// stays until he meets her elsewhere, and then goes in a puff. None is seen while she acts in a moment of the
// story, so that she never stands beside herself.
// Where he talks to a company that she belongs to, she comes for it. Those who stand together come and go
// together.
// The stage's builder adds one for each such person.
class OneOfEach : public Component {
public:
    std::vector<Ref<Sprite>> Figures;
    std::vector<Ref<Sprite>> Guests;   // of them, where she only comes to talk
    std::vector<Ref<Sprite>> InStory;  // only there for that moment
    // Of the figures, as he leaves his bed. He gets well unseen, or as he is spoken to, and stays so.
    Ref<Sprite> Patient;
    Ref<Particles> Puff;

    void OnEnable() override;
    void OnDisable() override;
    void LateUpdate(float dt) override;

    // Where somebody is seen who has one of his places there; none for who has only that one.
    static const Sprite* NowOf(const Object& place);

private:
    Sprite* Choose() const;
    bool IsPlace(const Ref<Sprite>& figure) const;  // where she may be now

    float _untilLook = 0;  // seconds
    bool _talks = false;
    Ref<Sprite> _shown;

    static inline std::vector<Ref<OneOfEach>> _all;
};

}  // namespace redev::quastel
