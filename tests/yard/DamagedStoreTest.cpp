/*
 * Plays a yard until its store holds many keys, then spoils the values of all but two of them in
 * several ways and starts the game on each result. The undamaged file is copied back before every
 * round, so damages do not add up. Each time the yard must come up with the kept money and crane
 * level, run on, open its menus and accept purchases.
 */
#include "engine/system/Logger.h"
#include "engine/system/Store.h"
#include "tests/yard/PlayedYard.h"
#include "yard/crafting/CraftingStation.h"
#include "yard/stations/ExtractionStation.h"

#include <sqlite3.h>

#include <climits>
#include <filesystem>
#include <functional>
#include <set>

using namespace Game;
using namespace std::chrono_literals;

namespace {

// Reads the keys with SQLite directly. A file that cannot be read gives too few keys, which the
// caller's size check catches.
std::set<std::string> KeysIn(const std::string& path) {
    std::set<std::string> keys;
    sqlite3* database = nullptr;
    sqlite3_open(path.c_str(), &database);
    // SQLite wants a plain C callback, so the lambda captures nothing and gets the set through the
    // void pointer. Returning 0 lets the query go on; any other value would abort it.
    const auto add = [](void* list, int, char** values, char**) {
        static_cast<std::set<std::string>*>(list)->insert(values[0]);
        return 0;
    };
    sqlite3_exec(database, "SELECT key FROM entries", add, &keys, nullptr);
    sqlite3_close(database);
    return keys;
}

class DamagedStore : public PlayedYard {};

}  // namespace

// Nothing but the money and one level can be read: the yard opens, goes on, and has both.
TEST_F(DamagedStore, TheYardOpensAndKeepsWhatCanBeRead) {
    ASSERT_TRUE(WaitForCar());
    Strip();
    Store(*yard->rawWarehouse, "item_rubber", 9);
    manager->SetCurrency(1e6);
    manager->Upgrade(*yard->breakers.front(), IdleUpgrade::BreakerCapacity);
    manager->Upgrade(*yard->m_ExtractionStations.front(), IdleUpgrade::ExtractorCapacity);
    yard->UnlockExtension();
    EXPECT_TRUE(yard->craftingStations.front()->PurchaseQueueUpgrade());
    manager->SetOrdersProgress(1);
    game.Run(30s);
    // Set after the run, because income or costs during those 30 seconds would change the amount.
    // 1234.5 is exact in binary, so it can later be compared with EXPECT_EQ.
    manager->SetCurrency(1234.5);
    game.Runtime().GetStore().SetInt("IdleGameManager_CraneRate_0_0", 1);
    game.Quit();

    const std::string path = game.DataFolder() + "/progress";
    const std::set<std::string> keys = KeysIn(path);
    // With a nearly empty store the rounds below would damage next to nothing and still pass.
    ASSERT_GT(keys.size(), 30u);
    const std::set<std::string> kept{"IdleGameManager_SoftCurrency_0", "IdleGameManager_CraneRate_0_0"};
    std::filesystem::copy(path, path + "-before");
    const std::function<void(Engine::Store&, const std::string&)> damages[] = {
        [](Engine::Store& store, const std::string& key) { store.SetString(key, "a lot"); },
        [](Engine::Store& store, const std::string& key) { store.SetString(key, "-1e300"); },
        [](Engine::Store& store, const std::string& key) { store.SetString(key, ""); },
        [](Engine::Store& store, const std::string& key) { store.SetString(key, "-9223372036854775808"); },
        [](Engine::Store& store, const std::string& key) { store.SetFloat(key, 1e30f); },
        [](Engine::Store& store, const std::string& key) { store.SetInt(key, INT_MAX); },
        [](Engine::Store& store, const std::string& key) { store.SetInt(key, INT_MIN); },
    };
    for (const auto& damage : damages) {
        // The pointer difference is the index of the damage: a failure with trace 3 belongs to the
        // fourth entry, "-9223372036854775808".
        SCOPED_TRACE(&damage - damages);
        // The file of the last round is still there, and without overwrite_existing the copy would
        // fail on it.
        std::filesystem::copy(path + "-before", path, std::filesystem::copy_options::overwrite_existing);
        {
            // The inner block destroys this store before the game starts again on the same file.
            Engine::Logger logger;
            Engine::Store store(path, logger);
            for (const std::string& key : keys) {
                if (!kept.contains(key))
                    damage(store, key);
            }
        }
        game.Start();
        WaitForYard();
        EXPECT_EQ(manager->Currency(), 1234.5);
        EXPECT_EQ(manager->GetUpgradeLevel(Template::IdleUpgrade::CraneRate, 0, 0), 1);
        game.Run(60s);
        for (const char* menu : {"Breaker", "Extractor", "Crafting"}) {
            manager->OpenMenu(menu);
            game.Run(1s);
        }
        yard->craftingStations.front()->PurchaseQueueUpgrade();
        manager->SetOrdersProgress(manager->OrdersProgress() + 1);
        manager->Upgrade(*yard->breakers.front(), IdleUpgrade::BreakerCapacity);
        manager->Upgrade(*yard->m_ExtractionStations.front(), IdleUpgrade::ExtractorCapacity);
        game.Quit();
        game.TakeFaults();  // it may say what it could not read
    }
}
