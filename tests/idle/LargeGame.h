/*
 * Builds balancing tables for the economy tests: two shipped sheets are read from the source
 * folder and lengthened with extra rows, and the remaining sheets are written out in place as CSV
 * text.
 */
#pragma once

#include "tests/harness/Places.h"
#include "tests/idle/EconomyGame.h"

#include <fstream>
#include <iterator>
#include <string>

namespace Harness {

// Gives the cells that end a row, each with its comma in front: Factors(2) is ",1,1", and a count
// of zero gives an empty string.
inline std::string Factors(int count) {
    std::string factors;
    for (int factor = 0; factor < count; ++factor)
        factors += ",1";
    return factors;
}

// Reads the whole sheet, header included. A sheet that cannot be opened gives an empty string and
// no error.
inline std::string Shipped(const std::string& sheet) {
    std::ifstream stream(SourceFolder() / "content/tables/balancing" / (sheet + ".csv"));
    return {std::istreambuf_iterator<char>(stream), {}};
}

// Tables that use every feature: three worlds, three zones, an ornament in a tab and one in its own menu,
// five player levels, an item, three packs, two upgrade menus, and upgrades below them.
inline EconomyGame::Tables LargeGame() {
    // The added rows follow the shipped text directly, which must therefore end with a line break.
    // Each of them carries 28 factors behind its own cells.
    return {
        {"Worlds",
         Shipped("Worlds") + "moon,moon,M,,50,2" + Factors(28) + "\nmars,mars,R,,70,4" + Factors(28) + "\n"},
        {"Zones", Shipped("Zones") + "200,0" + Factors(28) + "\n300,2" + Factors(28) + "\n"},
        {"Level Up", "XP,Reward\n0,10\n0,20\n0,0\n0,40\n0,50\n"},
        {"Ornaments", "ID,Unlock Level,World,Modify\nlamp,1,0,Product\nflag,1,0,Product\n"},
        {"Ornament Upgrades",
         "Upgrade ID,Upgrade World,Cost,Modify Multiplier\nlamp,0,30,1\nlamp,0,60,1.5\nlamp,0,90,2\n"
         "flag,0,40,1\nflag,0,80,1.5\n"},
        {"HC Upgrade IDs", "ID,Type 1,Type 2\nmagnet,ProductValue,CraneRate\n"},
        {"HC Upgrade Values", "ID,Cost,Multiplier,Offset\nmagnet,10,1,0\nmagnet,20,1.5,2\n"},
        {"IAPs",
         "ID,Value,Banner,Banner Colour 1,Banner Colour 2\nhandful,25,,#ffffff,#ffffff\n"
         "bucket,80,loc_template_bonus,#ffffff,#3d8bd4\ntruck,200,,#ffffff,#ffffff\n"},
        {"Bottom Menu", "Type\nProduct\nDeliveryRate\n"},
        {"Unlocks", "Type,Lockout,Level Interval\nWorld,0,0\n"},
        {"Side Menu 2", "Type\nWarehouseCapacity2\n"},
        {"Tabs", "ID,Type\nstorage,Upgrade\nlamps,Ornament\n"},
        {"Tab Items",
         "Tab ID,Upgrade,ID\nstorage,CarParkCapacity,\nstorage,WarehouseCapacity2,\nlamps,InputRate,lamp\n"},
    };
}

}  // namespace Harness
