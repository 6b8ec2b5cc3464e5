#pragma once

#include <functional>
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
// She goes ahead to what he hasn't heard yet, and stays where she has said the last of it: who turns back
// finds nobody where all was said before. The stage's builder adds one for each such person.
class OneOfEach : public Component {
public:
    std::vector<Ref<Sprite>> Figures;
    std::vector<Ref<Sprite>> Guests;  // of them, where she only comes to talk
    std::vector<Ref<Sprite>> Acts;  // of them, where she only plays her part in a film, and then stands about
    std::vector<Ref<Sprite>> InStory;  // only there for that moment
    // Of the figures, as he leaves his bed. He gets well unseen, or as he is spoken to, and stays so.
    Ref<Sprite> Patient;
    Ref<Particles> Puff;
    // Whether he has heard all that is said there.
    std::function<bool(const Object& place)> IsOver = [](const Object&) { return false; };

    void OnEnable() override;
    void OnDisable() override;
    void LateUpdate(float dt) override;

    // Where somebody is seen who has one of his places there; none for who has only that one.
    static const Sprite* NowOf(const Object& place);

private:
    Sprite* Choose() const;
    bool IsPlace(const Ref<Sprite>& figure) const;  // where she may be now
    bool IsSaidAt(const Sprite& figure) const;      // all of it
    void StayAt(Sprite& figure);
    void Show(const Sprite* chosen);

    float _untilLook = 0;  // seconds
    bool _talks = false;
    Ref<Sprite> _shown, _stays;
    std::vector<Ref<Sprite>> _left;  // to which she doesn't go back from there

    static inline std::vector<Ref<OneOfEach>> _all;
};

}  // namespace redev::quastel
