/*
 * Follows a timeline as it passes from node to node. Step nodes write into a string when they are
 * entered or dropped, so order and timing can be read from it. Start enters the first node at
 * once, and each UpdateWith then moves on by at most one node.
 */
#include "scene/timeline.h"

#include <gtest/gtest.h>

#include "host/scene/scene.h"
#include "host/scene/world.h"

namespace pellorin {
namespace {

// Holds a reference to the test's string, which must outlive the node. Open decides whether the
// timeline may pass.
struct Step : ITriggerTimelineNode {
    std::string& Heard;
    bool Open;
    Step(std::string& heard, bool open) : Heard(heard), Open(open) {}
    void Enter(const TimelinePlace& place) override {
        Heard += std::to_string(place.index) + (place.target ? place.target->Name() : "-") + " ";
    }
    bool CanNext(float) override { return Open; }
    void Abandon() override { Heard += "dropped "; }
};

TEST(Timeline, GoesOnOneNodeAFrameAndEndsOneFrameAfterTheLast) {
    std::string heard;
    Object& root = CreateObject("Root");
    CreateObject("Door", &root);
    auto open = std::make_shared<Step>(heard, true);
    Timeline timeline;
    timeline.Start({{"Door", open}, {"", open}, {"Nothing", open}}, &root, nullptr);
    EXPECT_EQ(heard, "0Door ");
    // Two updates enter nodes 1 and 2. The third leaves the last node and still returns false;
    // only the fourth reports the end.
    EXPECT_FALSE(timeline.UpdateWith(0.1f, nullptr));
    EXPECT_FALSE(timeline.UpdateWith(0.1f, nullptr));
    EXPECT_EQ(heard, "0Door 1- 2- ");
    EXPECT_FALSE(timeline.UpdateWith(0.1f, nullptr));
    EXPECT_TRUE(timeline.UpdateWith(0.1f, nullptr));
    // There is no fixture here to clear away the objects made above.
    EndWorld();
}

TEST(Timeline, AnotherScriptTakesOverAndWaitsCombine) {
    std::string heard;
    Timeline timeline;
    timeline.Start({{"", std::make_shared<Step>(heard, false)}}, nullptr, nullptr);
    auto either = std::make_shared<WaitForOr>(std::vector<std::shared_ptr<ITriggerTimelineNode>>{
        std::make_shared<WaitForSeconds2>(10.0f), std::make_shared<WaitForSeconds2>(0.5f)});
    timeline.Start({{"", either}}, nullptr, nullptr);
    // Starting anew abandons the node that was still waiting before the new script goes on.
    EXPECT_EQ(heard, "0- dropped ");
    timeline.UpdateWith(0.25f, nullptr);
    // Two steps of 0.25 make exactly 0.5, which is not yet enough. Another 0.01 ends the shorter
    // wait, and with it the pair, long before the ten seconds of the other.
    timeline.UpdateWith(0.25f, nullptr);
    EXPECT_FALSE(timeline.IsDone());  // the wait must last longer than half a second
    timeline.UpdateWith(0.01f, nullptr);
    EXPECT_TRUE(timeline.IsDone());
}

}  // namespace
}  // namespace pellorin
