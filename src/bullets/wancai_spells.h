#pragma once

#include "monsters/event_delegate.h"
#include "monsters/monster_actions.h"

// What the newer WanCai fills the air with. His clips call some of it by name, the rest leaves parts of him
// that they switch on.
namespace pellorin {

// A clip of his that says all itself.
class WanCaiMove : public CustomeAction {
public:
    std::shared_ptr<CustomeAction> Copy() const override { return std::make_shared<WanCaiMove>(*this); }
};

class WanCaiParts : public MonsterEventDelegate {
public:
    std::shared_ptr<MonsterEventDelegate> Copy() const override {
        return std::make_shared<WanCaiParts>(*this);
    }
    void Initialize(Monster& monster) override;
    void AddNeeds(MonsterNeeds& needs) const override;
};

}  // namespace pellorin
