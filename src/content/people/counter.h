#pragma once

#include <array>
#include <span>
#include <vector>

#include "content/people/face_order.h"
#include "content/people/listener.h"
#include "host/drawing/sprite.h"
#include "host/scene/component.h"

namespace content {

// Behind the paper of a talk its people stand as behind a counter, each with a face that is half as high as
// the picture, or smaller where there is little room. As it comes up it is decided who stands where: the
// faces to the left and to the right of all whom one wants to see in the stage, and these in the picture's
// middle. Who is spoken about by his name, and stands there, is seen too if there is room. Later only
// somebody who comes, goes or is moved in the course of the talk changes that; who goes takes his face with
// him. Lies above the three portraits.
class Counter : public host::Component {
public:
    void OnEnable() override { _line = -1; }
    void OnDisable() override;
    void LateUpdate(float dt) override;

private:
    void SizeFaces(bool areSeen);
    void Place(host::Object& portrait, size_t side, bool isSeen, bool hasGone);
    void BringForward(std::span<host::Sprite* const> figures);
    void Decide(const redev::quastel::HeroManager& hero, const pellorin::Dialogues2& talk);

    FaceOrder _order;
    std::array<float, kFaceSides> _speeds{};
    int _line = -1;  // that one reads; none yet
    Listener _hero;
    std::vector<host::Ref<host::Sprite>> _forward;  // people whom nothing hides meanwhile
};

}  // namespace content
