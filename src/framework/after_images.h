#pragma once

#include "framework/behaviour.h"
#include "framework/pools.h"
#include "host/drawing/sprite.h"

// The trail of after-images behind something fast: copies of its figure that stay where they were placed and
// fade by their own animation.
namespace redev {

class AfterImage : public RedevBehaviour {
public:
    Ref<Sprite> SpriteRenderer;

    void Fields(FieldList& fields) override { fields.Add("SpriteRenderer", SpriteRenderer); }
    // Restarts with the image that `source` shows.
    void Play(const Sprite& source, Vec3 worldPosition, bool flipX);
    void End() { Owner().SetActive(false); }
};

// Places one after-image after the other while it is enabled. Creatures that dash switch it on and off.
class AfterImageFx : public RedevBehaviour {
public:
    float IntervalSeconds = 0.1f;
    Ref<Sprite> SpriteRenderer;  // the sprite that is copied
    // Each of these two knows in which direction the figure looks; `facemanager` has priority. If both are
    // null, the sprite's own FlipX counts.
    const IFacer* FaceRotator = nullptr;  // a part of the trail's owner
    Ref<IFacer> facemanager;

    void Fields(FieldList& fields) override;
    void Start() override;
    void Update(float dt) override;

    void Clear();
    void Gather();  // collects the active AfterImages on child objects
    void ParentToMe();
    void Unparent() { _pool.UnparentAll(); }

private:
    ComponentsPool<AfterImage> _pool;
    float _counter = 0;
};

}  // namespace redev
