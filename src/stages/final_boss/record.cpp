#include "stages/final_boss/records.h"

namespace pellorin::final_boss {

const Root& FinalStageRecord() {
    static const Root record{.putridStages = {{}, {}, {}}};
    return record;
}

}  // namespace pellorin::final_boss
