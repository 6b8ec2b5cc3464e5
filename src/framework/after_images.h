#pragma once

#include "framework/behaviour.h"
#include "framework/pools.h"
#include "host/drawing/sprite.h"

// The trail of after-images behind something fast. Each after-image is a copy of the sprite that stays in its
// place and fades out by its own animation.
namespace redev {

class AfterImage : public RedevBehaviour {
public:
    Ref<Sprite> SpriteRenderer;

    void Fields(FieldList& fields) override { fields.Add("SpriteRenderer", SpriteRenderer); }
    // Starts again with the image that `source` shows.
    void Play(const Sprite& source, Vec3 worldPosition, bool flipX);
    void End() { Owner().SetActive(false); }
};

// While enabled, places a new after-image at each interval. Creatures that dash switch this component on and
// off.
class AfterImageFx : public RedevBehaviour {
public:
    float IntervalSeconds = 0.1f;
    Ref<Sprite> SpriteRenderer;  // the sprite that is copied
    // Both say in which direction the figure looks. If both are set, `facemanager` counts; if both are null,
    // the sprite's own FlipX counts.
    const IFacer* FaceRotator = nullptr;  // for an IFacer that isn't a component; the creature owns it
    Ref<IFacer> facemanager;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

    void Clear();
    void Gather();  // collects the active AfterImages on child objects for reuse
    void ParentToMe();
    void Unparent() { _pool.UnparentAll(); }

private:
    ComponentsPool<AfterImage> _pool;
    float _counter = 0;
};

}  // namespace redev
