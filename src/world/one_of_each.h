#pragma once

#include <vector>

#include "framework/names.h"
#include "host/drawing/sprite.h"

namespace redev::quastel {

// Shows a person at one place at a time, though a stage's map has her at several: at the one nearest to the
// hero, and she changes places behind his back. The stage's builder adds one for each such person.
//
// Where she has nothing new to say she isn't met again: she stays where he saw her last. Where he would see
// it she runs to her next place, as soon as he comes nearer to it, or turns out of sight and stands there if
// it is on another floor. Where he talks to a company that she belongs to, she comes for it, and those who
// stand together come and go together. None is seen while she acts in a moment of the story, or she would
// stand beside herself.
class OneOfEach : public Component {
public:
    std::vector<Ref<Sprite>> Figures;
    std::vector<Ref<Sprite>> Guests;                // of them, where she only comes to talk
    std::vector<Ref<Sprite>> InStory;               // only there for that moment
    bool (*IsOver)(const Object& place) = nullptr;  // whether she needn't be met there any more
    // Of the figures, as he leaves his bed. He gets well unseen, or as he is spoken to, and stays so.
    Ref<Sprite> Patient;

    void OnEnable() override;
    void OnDisable() override;
    void LateUpdate(float dt) override;

    // Where somebody is seen who has one of his places there; none for who has only that one.
    static const Sprite* NowOf(const Object& place);

private:
    Sprite* Choose() const;
    void GoTo(Sprite& figure);
    void Run(float dt);
    Sprite* NearestTo(Vec2 place) const;
    bool IsPlace(const Ref<Sprite>& figure) const;  // where she may be now
    bool IsGuest(const Ref<Sprite>& figure) const;

    float _untilLook = 0;  // seconds
    bool _talks = false, _acts = false;
    Ref<Sprite> _shown;
    Vec2 _from, _to, _home;  // on her way to where she is shown now
    float _way = 1;          // the share of it that lies behind her
    bool _turns = false;     // out of sight, since rock lies between

    static inline std::vector<Ref<OneOfEach>> _all;
};

}  // namespace redev::quastel
