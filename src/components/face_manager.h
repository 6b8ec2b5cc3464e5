#pragma once

#include <cmath>

#include "framework/behaviour.h"
#include "host/base/log.h"

namespace redev::quastel {

// Reads and sets the direction in which a creature looks.
class FaceManager : public Component, public IFacer {};

// Turns a figure by rotating its object by 180 degrees.
class FaceManagerRotationFacing : public FaceManager {
public:
    bool DefaultFacingRight = true;  // whether the figure faces right while its object isn't rotated
    Ref<Object> Transform;
    bool FaceRightWhenStart = true;
    bool Log = false;  // logs each turn

    void Fields(FieldList& fields) override {
        fields.Add("DefaultFacingRight", DefaultFacingRight).Add("Transform", Transform);
        fields.Add("FaceRightWhenStart", FaceRightWhenStart).Add("Log", Log);
    }
    void Start() override { SetFaceRight(FaceRightWhenStart); }

    bool FaceRight() const override {
        float turn = Transform->LocalAngles().y;
        bool turned = turn > 90 && turn < 270;
        return turned != DefaultFacingRight;
    }
    void SetFaceRight(bool right) override {
        Transform->SetLocalAngles({0, right == DefaultFacingRight ? 0.0f : 180.0f, 0});
        if (Log) {
            LogMessage(std::string("who calls me:") + (right ? "True" : "False"), Owner().Path());
        }
    }
};

}  // namespace redev::quastel
