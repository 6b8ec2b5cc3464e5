/*
 * Holds one fixed table that pairs scene names with untranslated stage names and hands out a fresh
 * copy at each call, so a caller can keep or change its copy without affecting others.
 */
#include "content/maps/stage_names.h"

namespace content {

std::vector<std::pair<std::string, std::string>> OlderStageNames() {
    // The scene, on the left, is the key and occurs once. The name on the right isn't unique: both
    // VineGolemBossRoom scenes share one, so don't search by it.
    return {
        {"_4_Tutorial", "？？？"},
        {"_NangRenMt_groundDashThing", "南仁山登山口"},
        {"VineGolemBossRoom", "樂活圍牆"},
        {"VineGolemBossRoom_Hard", "樂活圍牆"},
        {"_6_BauZhanYen", "樂活眷村魚塭"},
        {"_6_1BauZhanYen", "樂活眷村"},
        {"WangCaiBossRoom", "樂天宮"},
        {"_7_BauZhanYenTunnel", "廢棄火車站"},
        {"_8_BauZhanYenTunnel_2", "澤丸路"},
        {"_9_RainCity", "永翠城"},
        {"_10_RainCity_2", "紅花溫室"},
        {"_11_AreRiShan", "阿山入口"},
        {"_12_AreRiShan02", "阿山草原"},
        {"_13_AreRiShan_Village", "阿山牧場"},
        {"_15_FrozenSoil", "寒山室"},
        {"_16_FrozenSoilCancerZone", "寒山室隔離區"},
        {"_17_FrozenSoilShawamaBossRoom", "冰麒嶺科研基地實驗坑"},
        {"_17_2_FrozenSoilLabEnd", "冰麒嶺科研基地出口"},
        {"_18_FrozenSoilElevator", "冰麒嶺電梯"},
        {"_19_Surface", "地表"},
        {"_20_AreShanElevator", "阿山電梯"},
        {"_21_AreRiShan_BurningCorpse", "阿山野牛放牧區"},
        {"_Chpt02_EndingElevator", "？？？"},
        {"_Chpt03_towerDefence", "首都入口"},
    };
}

}  // namespace content
