/*
 * Exercises the helpers that find, add, copy and clear components and children in an object tree,
 * including children that were detached from it but still belong to it. Part is the plain
 * component being looked for and copied, and Sender names the detached children. The fixture gives
 * every test a fresh Root with a Part on it, and ends the world afterwards.
 */
#include "framework/hierarchy.h"

#include <gtest/gtest.h>

#include "framework/behaviour.h"
#include "framework/part_binder.h"
#include "host/base/log.h"
#include "host/scene/world.h"

namespace redev {
namespace {

struct Part : Component {
    int Size = 1;
    // Copies and field lookups learn of Size through this list, so a member left out of it would
    // be invisible to them.
    void Fields(FieldList& fields) override { fields.Add("Size", Size); }
};

struct Sender : Component, IUnparenter {
    std::vector<Ref<Object>> Away;
    std::span<const Ref<Object>> ChildrenIncludingDetached() override { return Away; }
};

class Hierarchy : public testing::Test {
protected:
    void TearDown() override { EndWorld(); }
    Object& Root = CreateObject("Root");
    // Initialised from Root, so it has to stay declared after it.
    Part& Owner = Root.Add<Part>();
};

TEST_F(Hierarchy, FillsWhatAnEditorLeftEmpty) {
    Object& off = CreateObject("Off", &Root);
    off.Add<OnEnableToCallback>();
    off.SetActive(false);

    Ref<OnEnableToCallback> member;
    FindOrAddIfNull(Owner, member);
    EXPECT_EQ(&member->Owner(), &Root) << "an inactive one isn't looked for";
    Ref<OnEnableToCallback> named;
    // No child has this name yet, so one is made under Root to carry the component.
    FindOrAddChidlIfNull(Owner, named, "Child");
    EXPECT_EQ(named->Owner().Path(), "Root/Child");

    Ref<UnparentWhenStart> none;
    EXPECT_FALSE(FindIfNull(Owner, none));
    // Off is inactive, yet FindIfNull and FindNearest reach what is on it, unlike FindOrAddIfNull
    // above.
    off.Add<UnparentWhenStart>();
    EXPECT_TRUE(FindIfNull(Owner, none));
    EXPECT_FALSE(FindIfNull(Owner, none)) << "it found nothing: there was one";
    EXPECT_EQ(FindNearest<UnparentWhenStart>(CreateObject("Elsewhere")), none.Get());
}

struct Parts {
    Ref<Part> Small, Body;
    Ref<Sender> Missing;
    int Number = 3;

    template <class L>
    void Fields(L& fields) {
        // The strings do the binding: a reference is looked up on the child of that name, then on
        // the owner itself. Number is no reference and is passed over without an error.
        fields.Add("Small", Small).Add("Body", Body).Add("Missing", Missing).Add("Number", Number);
    }
};

TEST_F(Hierarchy, BindsARecordToTheChildrenOfItsNames) {
    Object& small = CreateObject("Small", &Root);
    small.Add<Part>();
    const int errors = LogErrors();
    const Parts parts = GetReflection<Parts>(Owner);
    EXPECT_EQ(&parts.Small->Owner(), &small);
    EXPECT_EQ(parts.Body.Get(), &Owner) << "no child of that name";
    EXPECT_FALSE(parts.Missing);
    // Missing is the one member that neither a child nor the owner can fill, hence a single new
    // error.
    EXPECT_EQ(LogErrors(), errors + 1);
    EXPECT_EQ(LastLogError(), "No Sender Componant attached.");
    EXPECT_EQ(*GetFieldNames<int>(Owner).begin(), "Size");
    EXPECT_TRUE(GetFields<float>(Owner).empty());
}

TEST_F(Hierarchy, TheFirstOfEquallyNearOnesWins) {
    std::vector<Ref<Part>> parts;
    for (float x : {9.0f, 1.0f, -1.0f}) {
        Object& object = CreateObject("Part");
        object.SetPosition({x, 0});
        parts.push_back(object.Add<Part>());
    }
    EXPECT_EQ(FindNearest<Part>(parts, {}), parts[1].Get());
    // The list keeps its entry for the destroyed part, and the search must step over it to reach
    // the other one at distance 1.
    DestroyNow(&parts[1]->Owner());
    EXPECT_EQ(FindNearest<Part>(parts, {}), parts[2].Get());
}

TEST_F(Hierarchy, CopiesAndClears) {
    Owner.Size = 7;
    EXPECT_EQ(CopyComponentAndAttachTo(Owner, CreateObject("Other")).Size, 7);
    Part& copy = InstantiateAsChild(Owner, Owner);
    EXPECT_EQ(copy.Size, 7);
    EXPECT_EQ(copy.Owner().Parent(), &Root);
    // Root already holds the copy made above, and after the frame that copy doesn't count as a
    // fourth child.
    ReconstructRects(Root, 3);
    StepFrame();
    EXPECT_EQ(Root.Children().size(), 3u);
    IsolateInSiblings(*Root.Child(1));
    EXPECT_FALSE(Root.Child(0)->ActiveSelf());
    EXPECT_TRUE(Root.Child(1)->ActiveSelf());
    // With true the children are gone at once, without a frame in between, and chooseChild falls
    // back to the object it was given.
    cleanChildren(&Root, true);
    EXPECT_EQ(chooseChild(&Root), &Root);
}

TEST_F(Hierarchy, OneOfSeveralShows) {
    struct : IShowing {
        bool Shown = true;
        bool Showing() const override { return Shown; }
        void SetShowing(bool showing) override { Shown = showing; }
    } signs[3];
    const std::array<IShowing*, 3> list{&signs[0], &signs[1], &signs[2]};
    // Both -1 and 3 lie outside the list and hide all three signs.
    for (int index : {1, -1, 2, 3}) {
        Isolate(list, index);
        for (int i = 0; i < 3; ++i) {
            EXPECT_EQ(signs[i].Shown, i == index) << index;
        }
    }
}

TEST_F(Hierarchy, FollowsDetachedChildrenOnce) {
    Object& away = CreateObject("Away");
    Object& further = CreateObject("Further");
    // The null and the repeated entry are there to be skipped: Away shows up once in the roots.
    Root.Add<Sender>().Away = {away, nullptr, away};
    away.Add<Sender>().Away = {further};
    further.Add<UnparentWhenStart>();
    EXPECT_EQ(GetRoots(Root), (std::vector<Object*>{&away, &Root}));
    // One more level follows Away's own detached child, which is appended after Root.
    EXPECT_EQ(GetRoots(Root, 1), (std::vector<Object*>{&away, &Root, &further}));
    // Further, two steps away, holds the component, so this search goes deeper than GetRoots does
    // by default.
    EXPECT_TRUE(GetComponentInRoots<UnparentWhenStart>(Root));

    Root.Add<ParentPair>().Target = further;
    EXPECT_TRUE(GetChildWithParentPair<UnparentWhenStart>(Root));
}

TEST_F(Hierarchy, ACallbackRunsOnce) {
    int calls = 0;
    Root.Add<OnEnableToCallback>().Callback = [&calls] { ++calls; };
    Root.SetActive(false);
    Root.SetActive(true);
    Root.SetActive(false);
    Root.SetActive(true);
    EXPECT_EQ(calls, 1);

    auto& button = Root.Add<Button>();
    button.Clicked.push_back([&calls] { calls = 0; });
    // The earlier listener is thrown out. Had it stayed, it would have set calls to 0 and the
    // result would be 1 instead of 2.
    ResetOnClick(button, [&calls] { ++calls; });
    for (const auto& clicked : button.Clicked) {
        clicked();
    }
    EXPECT_EQ(calls, 2);
    EXPECT_EQ(AddAudioEvent(Root, "no event"), nullptr);
}

}  // namespace
}  // namespace redev
