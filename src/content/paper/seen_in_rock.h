#pragma once

#include "host/drawing/drawn_pale.h"

namespace content {

// Some go through solid rock. While one does, it is pale: one sees that nothing holds it, and where it will
// come out. It lies on the figure.
class SeenInRock : public host::DrawnPale {
public:
    void LateUpdate(float dt) override;
};

}  // namespace content
