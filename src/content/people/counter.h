#pragma once

#include <array>
#include <span>
#include <vector>

#include "content/people/face_order.h"
#include "content/people/listener.h"
#include "host/drawing/sprite.h"
#include "host/scene/component.h"

namespace content {

// Arranges the view during a conversation. The speakers' large portraits stand behind the text window as if
// behind a counter. They are half as high as the screen, or smaller if there is little space.
//
// When the talk begins, the camera moves so that all speakers in the stage are in the middle of the screen,
// and the portraits stand to the left and right of them. People whom the conversation mentions by name are
// kept in view too, if there is space. Later this only changes when somebody comes, goes or is moved during
// the talk. If a speaker leaves the stage, his portrait disappears as well.
//
// The component is on the parent of the three portraits.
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
    int _line = -1;  // the line that the player reads; -1: none yet
    Listener _hero;
    std::vector<host::Ref<host::Sprite>> _forward;  // figures that are drawn farther in front during the talk
};

}  // namespace content
