#pragma once

#include <array>
#include <span>
#include <vector>

#include "content/people/face_order.h"
#include "content/people/listener.h"
#include "host/drawing/sprite.h"
#include "host/scene/component.h"

namespace content {

// Arranges the view during a conversation. The large portraits of the speakers are behind the text window,
// like people behind a counter. They are half as high as the screen, or smaller if there is little space.
//
// When the talk begins, the camera moves until all speakers in the stage are in the middle of the screen. The
// portraits are to their left and right. People whose names are mentioned in the conversation also stay in
// view, if there is space. After this, the view only changes when somebody comes, leaves or moves. If a
// speaker leaves the stage, the speaker's portrait disappears.
//
// This component is on the parent of the three portraits.
class Counter : public host::Component {
public:
    void OnEnable() override { _line = -1; }
    void OnDisable() override;
    void LateUpdate(float dt) override;

private:
    void SizeFaces(bool areSeen);
    void Place(host::Object& portrait, size_t side, bool isSeen, bool hasGone);
    void BringForward(std::span<host::Sprite* const> figures);
    void ArrangeView(const redev::quastel::HeroManager& hero, const pellorin::Dialogues2& talk);

    FaceOrder _order;
    std::array<float, kFaceSides> _speeds{};
    int _line = -1;  // the line that the player reads; -1: none yet
    Listener _hero;
    // figures that are drawn in front of other things during the talk
    std::vector<host::Ref<host::Sprite>> _forward;
};

}  // namespace content
