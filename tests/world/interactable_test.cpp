/*
 * Checks how the registry of usable things picks the current one by its collider, and what it
 * still knows after some are destroyed or left.
 */
#include "world/interactable.h"

#include "framework/layers.h"
#include "host/scene/scene.h"
#include "host_fixture.h"

namespace redev::quastel {
namespace {

struct Chest : Component, IInteract {
    bool IsNear = false;
    // Registers only in Start, so a frame has to run before Check can find the chest.
    void Start() override { Interactable::Register(*this); }
    bool Availible() const override { return IsNear; }
    void SetAvailable(bool available) override { IsNear = available; }
    void Interact() override {}
    std::string_view Verb() const override { return {}; }
};

using Interactables = HostTest;

Chest& AddChest() {
    Object& object = CreateObject("Chest");
    object.Add<CircleCollider>();
    return object.Add<Chest>();
}

TEST_F(Interactables, OneIsCurrentAndTheOthersStayKnownWhenOneIsGone) {
    Chest &first = AddChest(), &second = AddChest(), &third = AddChest();
    Run(2);
    EXPECT_EQ(first.Owner().Layer, UsableLayer);
    EXPECT_EQ(Interactable::Check(first.Owner().Get<Collider>()), &first);
    // Checking the second chest makes it the current one and takes the mark of nearness from the
    // first.
    EXPECT_EQ(Interactable::Check(second.Owner().Get<Collider>()), &second);
    EXPECT_FALSE(first.IsNear);
    EXPECT_TRUE(second.IsNear);

    DestroyNow(&first.Owner());
    // This was the current one, so Current must become empty rather than point to a destroyed
    // chest.
    DestroyNow(&second.Owner());
    EXPECT_FALSE(Interactable::Current);
    EXPECT_EQ(Interactable::Check(third.Owner().Get<Collider>()), &third);
    // An unregistered collider gives null and leaves the third chest current.
    EXPECT_EQ(Interactable::Check(&CreateObject("Wall").Add<BoxCollider>()), nullptr);
    EXPECT_TRUE(third.IsNear);

    Ref<IInteract> left = third;
    // Exit also empties the reference that the caller passes in.
    Interactable::Exit(*third.Owner().Get<Collider>(), left);
    EXPECT_FALSE(third.IsNear);
    EXPECT_FALSE(left);
}

}  // namespace
}  // namespace redev::quastel
