#pragma once

#include "framework/behaviour.h"

namespace redev {

// Turns a flat figure so that it faces the other side.
class TurningFace : public Component, public IFacer {
public:
    bool FaceRightInDefault = false;  // true: the sprites face right while the figure isn't turned
    Ref<Object> _FaceRotator;

    void Fields(FieldList& fields) override {
        fields.Add("FaceRightInDefault", FaceRightInDefault).Add("_FaceRotator", _FaceRotator);
    }

    bool FaceRight() const override { return _turned != FaceRightInDefault; }
    void SetFaceRight(bool right) override {
        _turned = right != FaceRightInDefault;
        _FaceRotator->SetLocalAngles({0, _turned ? 180.0f : 0.0f, 0});
    }
    void TurnFace() { SetFaceRight(!FaceRight()); }

private:
    bool _turned = false;
};

}  // namespace redev
