#pragma once

#include "host/physics/body.h"
#include "host/scene/object.h"

namespace content {

// The hero of the sample scene. The player's keys make him run, jump and strike. The clips of his figure
// switch on the hit box of his blade, and call `Swing`.
class SampleHero : public host::Component {
public:
    float Speed = 3.2f;  // units per second
    float Jump = 7.5f;
    float Mana = 1;  // each strike costs some mana; it comes back with time

    void Fields(host::FieldList& fields) override;
    void Start() override;
    void FixedUpdate(float dt) override;
    void Update(float dt) override;
    void Swing();  // the clip calls this when the blade moves forwards

private:
    bool IsGrounded();

    float _jumpWanted = 0;  // seconds for which the last press of the jump key still counts
    std::vector<host::Contact> _contacts;
};

// Builds the hero, standing at `place`.
SampleHero& BuildSampleHero(host::Vec2 place);

}  // namespace content
