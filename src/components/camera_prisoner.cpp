/*
 * Keeps track of which rectangle limits the camera, and adds or removes a full-picture effect
 * along with its component.
 */
#include "components/camera_prisoner.h"

#include "host/drawing/camera.h"
#include "host/drawing/sprite.h"
#include "host/scene/object.h"

namespace redev {

void CameraPrisoner::Fields(FieldList& fields) {
    fields.Add("BottomLeft", BottomLeft).Add("TopRight", TopRight);
}

void CameraPrisoner::OnEnable() {
    // An IPlayfield wins over a sprite. With neither, the corners keep their present values.
    const auto* field = Owner().Get<IPlayfield>();
    const auto* picture = Owner().Get<Sprite>();
    if (field || picture) {
        const Area area = field ? field->Playfield() : picture->Bounds();
        BottomLeft = area.min;
        TopRight = area.max;
    }
    TheActive = *this;
}

void CameraPrisoner::OnDisable() {
    // Another CameraPrisoner may have been enabled in the meantime, and it must stay active when
    // this one is disabled.
    if (TheActive == Ref(*this)) {
        TheActive = nullptr;
    }
}

void CameraPrisoner::FreeBorder() {
    BottomLeft = kFree.min;
    TopRight = kFree.max;
}

bool CameraPrisoner::InRange(Vec2 point) const {
    // Points exactly on the border are outside.
    return point.x > BottomLeft.x && point.x < TopRight.x && point.y > BottomLeft.y && point.y < TopRight.y;
}

void CameraPostEffect::OnEnable() {
    if (auto* camera = Owner().Get<Camera>()) {
        camera->Passes.push_back(&mat);
    }
}
void CameraPostEffect::OnDisable() {
    if (auto* camera = Owner().Get<Camera>()) {
        std::erase(camera->Passes, &mat);
    }
}

}  // namespace redev
