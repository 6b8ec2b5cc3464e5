/*
 * Binds a stage's data to objects that are already in the scene and checks what it does to them,
 * including entries that cannot be carried out.
 */
#include "scene/scene_data.h"

#include <gtest/gtest.h>

#include "host/app.h"
#include "host/drawing/sprite.h"
#include "host/scene/scene.h"
#include "host/scene/world.h"
#include "scene/start_actions.h"

namespace pellorin {
namespace {

TEST(SceneDataTest, BindsItsTriggersToTheLoadedObjects) {
    StartHost();
    {
        // Declared before `data`, so it is destroyed after it.
        Interactables stage;
        SceneData data;
        auto trigger = std::make_shared<Trigger>();
        // The first path leads to no object; binding must pass over it and still reach the door.
        data.Triggers = {{"Nowhere", std::make_shared<Trigger>()}, {"Root/Door", trigger}};
        auto impossible = std::make_shared<SetActive>();
        impossible->Path = "Nowhere";
        auto fails = std::make_shared<IF>([](const IF&) { return true; });
        // The condition holds, so this action runs and finds no object. The hiding of `Bush`
        // behind it in the list must happen nevertheless.
        fails->Then = impossible;
        data.Starts = {fails, std::make_shared<HideObjectOnStart>("Bush")};
        // Keys are made of scene name and path, so they exist before the objects do.
        data.SetSceneName("Stage");
        EXPECT_EQ(trigger->Key(), "Stage:Root/Door");

        Object& door = CreateObject("Door", &CreateObject("Root"));
        // Begins with another layer and a visible marker, so that the changes made by `Bind` can
        // be seen.
        door.Layer = 31;
        auto& marker = door.Add<Sprite>();
        Object& bush = CreateObject("Bush");
        data.Bind();
        ASSERT_TRUE(trigger->GetCollider());
        EXPECT_TRUE(trigger->GetCollider()->IsTrigger);
        EXPECT_EQ(door.Layer, 0);
        EXPECT_FALSE(marker.Enabled());
        EXPECT_FALSE(bush.ActiveSelf());
        data.Destroy();
    }
    EndWorld();
}

}  // namespace
}  // namespace pellorin
