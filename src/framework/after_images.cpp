/*
 * Leaves copies of a moving sprite behind it, taken from a pool at a fixed interval. Start
 * detaches and hides the pooled images; Update then places them one by one with the source's
 * image, rotation and direction.
 */
#include "framework/after_images.h"

#include "host/drawing/drawn_aside.h"

namespace redev {

void AfterImage::Play(const Sprite& source, Vec3 worldPosition, bool flipX) {
    // Switching off first restarts an image that is still active.
    Owner().SetActive(false);
    Owner().SetActive(true);
    SetPosition(worldPosition);
    SpriteRenderer->Image = source.Image;
    SpriteRenderer->FlipX = flipX;
}

void AfterImageFx::Fields(FieldList& fields) {
    fields.Add("pool", _pool).Add("IntervalSeconds", IntervalSeconds).Add("SpriteRenderer", SpriteRenderer);
    fields.Add("facemanager", facemanager);
}

void AfterImageFx::Start() {
    Unparent();
    Clear();
}

void AfterImageFx::Update(float dt) {
    _counter -= dt;
    if (_counter > 0) {
        return;
    }
    // Set before Spawn, so an empty pool is tried again only after a whole interval.
    _counter = IntervalSeconds;
    AfterImage* image = _pool.Spawn();
    if (!image) {
        return;
    }

    bool flip = SpriteRenderer->FlipX;
    if (facemanager) {
        flip = !facemanager->FaceRight();
    } else if (FaceRotator) {
        flip = !FaceRotator->FaceRight();
    }
    const Object& source = SpriteRenderer->Owner();
    image->Owner().SetRotation(source.Rotation());
    image->Play(*SpriteRenderer, host::DrawnPlace(source), flip);
}

void AfterImageFx::Clear() {
    for (const Ref<AfterImage>& image : _pool.Instances) {
        image->End();
    }
}

void AfterImageFx::Gather() {
    std::vector<AfterImage*> below;
    Owner().CollectBelow(below);
    // Replaces the whole pool. Images detached by Start are found only if ParentToMe ran first.
    _pool.Instances.assign(below.begin(), below.end());
}

void AfterImageFx::ParentToMe() {
    for (const Ref<AfterImage>& image : _pool.Instances) {
        image->Owner().SetParent(&Owner());
    }
}

}  // namespace redev
