#pragma once

#include "content/older/older_lists.h"
#include "host_fixture.h"
#include "progress/game_manager.h"
#include "tables/cuisines/cuisine_tables.h"
#include "tables/weapons/weapon_tables.h"

namespace redev {

// A game whose older lists are made from the present tables.
class OlderGameTest : public host::HostTest {
protected:
    void SetUp() override {
        HostTest::SetUp();
        pellorin::RegisterWeapons();
        pellorin::RegisterCuisines();
        Game.MakeOlderLists = content::MakeOlderLists;
        Game.Initalize();
    }

    QSManager Game;
};

}  // namespace redev
