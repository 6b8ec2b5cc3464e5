/*
 * Runs the council that decides which monster attacks begin, with attacks that only count. Execute
 * sets the remaining frames, each active update takes one away, and at zero the attack is done and
 * can be chosen again. Tests add attacks to the shared list and pass time with UpdateAll.
 */
#include "monsters/action_council.h"

#include "host/base/random.h"
#include "host_fixture.h"
#include "monsters/monster.h"
#include "monsters/monster_data2.h"

namespace pellorin {
namespace {

constexpr float kFrameTime = 1.0f / 60;

// Lasts so many frames after each beginning.
class Attack : public Action {
public:
    int Begun = 0, Length, Left = 0;

    Attack(Monster& owner, int length) : Length(length) {
        Owner = owner;
        SetActive(true);
    }
    bool CanExecute() override { return IsDone(); }
    bool IsDone() override { return Left <= 0; }
    void Execute() override {
        ++Begun;
        Left = Length;
    }
    void ActiveUpdateWith(float) override { --Left; }
};

class Council : public host::HostTest {
protected:
    MonsterData2 Kind;
    // Built from Kind, which therefore has to be declared first.
    Monster Owner{"nobody", Kind};  // has no body, and needs none

    std::shared_ptr<Attack> Add(int length, int weight = 1) {
        auto attack = std::make_shared<Attack>(Owner, length);
        // An attack that is added several times has as many lots in the draw.
        for (int i = 0; i < weight; ++i) {
            ActionCouncil3::Monster.Add(attack);
        }
        return attack;
    }
};

TEST_F(Council, LetsTwoAttackAtOnceAndNoneSoonAfterAnother) {
    // Longer than the whole test, so an attack that has begun never makes room.
    constexpr int kLong = 100000;
    const std::vector<std::shared_ptr<Attack>> all{Add(kLong), Add(kLong), Add(kLong)};
    auto begun = [&all] { return all[0]->Begun + all[1]->Begun + all[2]->Begun; };
    ActionCouncil3::UpdateAll(1);
    EXPECT_EQ(begun(), 1);
    for (float time = 0; time < 0.55f; time += kFrameTime) {
        ActionCouncil3::UpdateAll(kFrameTime);
    }
    EXPECT_EQ(begun(), 1);
    // Ten seconds are plenty for a second attack, and the third still has to wait.
    for (int i = 0; i < 600; ++i) {
        ActionCouncil3::UpdateAll(kFrameTime);
    }
    EXPECT_EQ(begun(), 2);

    auto rushed = Add(kLong);
    rushed->IgnoreOverMaxActing = true;
    ActionCouncil3::UpdateAll(1);
    EXPECT_EQ(rushed->Begun, 1);
}

TEST_F(Council, ChoosesByWeight) {
    // Attacks of no length are done at once, so they compete again at every update, with three
    // lots against one.
    auto often = Add(0, 3), seldom = Add(0);
    for (int i = 0; i < 4000; ++i) {
        ActionCouncil3::UpdateAll(1);
    }
    EXPECT_NEAR(static_cast<double>(often->Begun) / seldom->Begun, 3, 0.5);
}

TEST_F(Council, GoesOnWhenAnAttackFails) {
    struct Broken : Attack {
        using Attack::Attack;
        // The exception must not leave UpdateAll or keep the other attack from its turn.
        bool CanExecute() override { throw std::runtime_error("broken"); }
    };
    ActionCouncil3::Monster.Add(std::make_shared<Broken>(Owner, 1));
    auto sound = Add(1);
    ActionCouncil3::UpdateAll(1);
    EXPECT_EQ(sound->Begun, 1);
}

}  // namespace
}  // namespace pellorin
