#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "framework/names.h"
#include "host/drawing/sprite.h"
#include "host/ui/graphics.h"
#include "ui/chapter/boss_bar.h"

namespace pellorin {

class Monster;
class MonsterData2;

// What the display knows of a boss, by the key of his record.
struct BossLook {
    std::string Key;
    const Picture* Portrait = nullptr;
    float LidHigher = 0, LidTaller = 0;  // units, beside what can be hit of him
    Rounds Bodies;                       // in which he comes one after the other
};

// One of the first bosses, who are none of the monsters: the key of the record that has his name, and what is
// left of the whole fight, 0 to 1.
struct ElderBoss {
    std::string_view Key;
    float Left = 0;
    int Rounds = 1;   // of equal length: he gets up again after each but the last
    float Casts = 0;  // at this share of each, his spell card
};

// Who the hero fights, as long as that is a boss: his picture, his name and his health, in one bar for the
// whole fight (boss_bar.h). It is empty only once he is beaten. A slip below it tells how long the present
// card can't be broken.
//
// While a card weakens all hits, a glass lid stands over him and steel lies on his health. Each hit chips it,
// until it is gone with the card; where he has a guard, only hits on that one do. Lies in the battle's scene.
class BossDisplay : public Component {
public:
    static constexpr size_t kMostCards = 6;

    Ref<Object> Card;  // all of it
    Ref<Image> Portrait, Health, Shield;
    Ref<Text> Name;
    Ref<Rect> Slip;                // that comes out
    Ref<Image> Steel, Chipped;     // what was just hit off falls behind
    std::vector<Ref<Rect>> Tears;  // as many as there may be cards
    std::vector<BossLook> Looks;

    void Fields(FieldList& fields) override;
    void LateUpdate(float dt) override;

    static void Present(const ElderBoss& boss);  // in each frame, until he has nothing left

private:
    Monster* Boss() const;
    const BossLook* LookOf(const MonsterData2& record) const;
    Rounds RoundsOf(const MonsterData2& record) const;
    void Introduce(const MonsterData2& record, const std::vector<float>& tears);
    void ShowNobody();
    void ShowElder(const ElderBoss& boss, float dt);
    void ShowMonster(Monster& boss, float dt);
    void ShowLid(const Monster& boss, float dt);

    Ref<Monster> _boss;
    std::optional<ElderBoss> _elder;
    std::string_view _introduced;  // the elder whose name stands there
    float _later = 0;              // of the bar, for the bodies in which he is still to come
    float _out = 0;                // how far the slip is out, 0 to 1
};

}  // namespace pellorin
