/*
 * Checks how a manager of experiments turns remote configuration texts into calls that set or
 * clear variants. A derived manager records these calls as strings. Receive hands over a text and
 * empties the record, so each expectation sees just what that text caused. Until Initialise has
 * run, a text causes no calls.
 */
#include "data/experiments/ExperimentManager.h"
#include "data/experiments/RemoteConfigs.h"
#include "data/storage/SaveGameManager.h"
#include "tests/data/DataGame.h"

using namespace Corvane;

namespace {

using Told = std::vector<std::string>;

class Telling : public ExperimentManager {
public:
    AnalyticsManager* GetAnalyticsManager() const override { return nullptr; }
    std::set<std::string> ExperimentSet() const override { return {"price", "speed"}; }
    void SetExperimentVariant(const std::string& experiment, const std::string& variant) override {
        told.push_back(experiment + "=" + variant);
    }
    void ClearExperimentVariant(const std::string& experiment) override {
        told.push_back("clear " + experiment);
    }

    Told told;

private:
    FIELDS(ExperimentManager)
};

class Experiments : public DataGame {
protected:
    Experiments() : DataGame([](Engine::Classes& classes) { classes.Add<Telling>("Game.Telling"); }) {}

    Told Receive(const std::string& content) {
        RemoteConfigs::Instance().Receive(content);
        return std::exchange(manager.told, {});
    }

    // Base classes are constructed before members, so the engine runs and knows the class by now.
    Telling& manager = Acquire<Telling>();
};

TEST_F(Experiments, TakeTheirVariantsFromTheRemoteConfiguration) {
    EXPECT_EQ(Receive(R"({"speed": 0.5, "other": "x"})"), Told()) << "nobody has said what there is";
    manager.Initialise();
    // The text from before Initialise is applied now. Both known experiments are cleared first,
    // then the variants are set by name, even "other", which is not in the set.
    EXPECT_EQ(std::exchange(manager.told, {}), (Told{"clear price", "clear speed", "other=x", "speed=0.5"}));
    // An empty text is a variant like any other. "other" is cleared because the new content no
    // longer has it.
    EXPECT_EQ(Receive(R"({"speed": ""})"), (Told{"speed=", "clear other"}));
    EXPECT_EQ(Receive(""), Told{"clear speed"});
}

TEST_F(Experiments, TheFirstUpdateAfterTheStartClearsWhatWasStored) {
    manager.Initialise();
    EXPECT_EQ(manager.told, Told());
    EXPECT_EQ(Receive(R"({"price": "low"})"), (Told{"clear price", "clear speed", "price=low"}));
}

TEST_F(Experiments, NoContentStopsThem) {
    manager.Initialise();
    const Told first = Receive(R"({"speed": "2"})");
    // Valid JSON, but nested 50,000 deep. Refused content must change nothing, not even clear the
    // speed set before.
    const std::string deep = std::string(50000, '[') + std::string(50000, ']');
    for (const std::string& content : {std::string("{"), std::string("[1]"), std::string("\"speed\""),
                                       std::string("\xff\xfe"), "{\"speed\": " + deep + "}"})
        EXPECT_EQ(Receive(content), Told()) << content.substr(0, 50);
    // The outer $type is not reported as an experiment, and the inner one creates no object.
    const char* types =
        R"({"$type": "Corvane.DataStorageAsset", "speed": {"$type": "Game.Telling", "told": []}})";
    EXPECT_EQ(Receive(types), Told{R"(speed={"$type":"Game.Telling","told":[]})"}) << "only a text";
    EXPECT_EQ(Receive(R"({"speed": "2"})"), Told{"speed=2"});
}

TEST_F(Experiments, WhoIsShutDownHearsNoMore) {
    Acquire<SaveGameManager>();
    // Calls this directly, as the fixture's Receive would read from the manager that has just been
    // shut down.
    RemoteConfigs::Instance().Receive("{}");
    EXPECT_FALSE(RemoteConfigs::Instance().OnRemoteConfigsUpdatedEvent.HasHandlers());
}

}  // namespace
