/*
 * Checks a tree that leads from values of parameters to the name of an asset, and back from an
 * asset to the values that reach it. All tests but the malformed texts use the same sample tree,
 * in which one country is an alias of another and default entries catch what has no entry of its
 * own. Names are stored with capitals but asked for and answered in lower case.
 */
#include "data/assets/AssetMapping.h"
#include "data/storage/JsonHelper.h"

#include <gtest/gtest.h>

using namespace Corvane;

namespace {

using Names = std::set<std::string>;

// Wheels by season, paint by country and season.
AssetMapping Cars() {
    AssetMapping cars;
    // Makes a new parameter for each use, as AddChild takes ownership and one node cannot hang in
    // two places.
    const auto season = [](const std::string& summer, const std::string& others) {
        auto parameter = std::make_unique<AssetMapping::Parameter>("Season");
        parameter->AddChild("Summer", std::make_unique<AssetMapping::Asset>(summer));
        parameter->AddChild("Default", std::make_unique<AssetMapping::Asset>(others));
        return parameter;
    };
    cars.Root().AddChild("wheels", season("Slick", "Winter"));
    auto country = std::make_unique<AssetMapping::Parameter>("Country");
    country->AddChild("fr", season("Bleu", "Gris"));
    // Leads to the entries of "fr" without a copy of them. Country gets no default, so a third
    // country ends nowhere.
    country->AddChild("be", std::make_unique<AssetMapping::Alias>("fr"));
    cars.Root().AddChild("paint", std::move(country));
    cars.Root().AddChild("default", std::make_unique<AssetMapping::Asset>(""));
    return cars;
}

TEST(AssetMappingTest, AnswersTheSameAfterStoring) {
    const AssetMapping made = Cars();
    // Both trees have been through Serialise and the parsing constructor, so anything lost on the
    // way would change an answer.
    for (const AssetMapping& cars : {AssetMapping(made.Serialise()), AssetMapping(Cars().Serialise())}) {
        EXPECT_EQ(cars.Query({{{"root", "wheels"}, {"season", "summer"}}}), "slick");
        // There is no entry for spring, so the default answers.
        EXPECT_EQ(cars.Query({{{"root", "wheels"}, {"season", "spring"}}}), "winter");
        EXPECT_EQ(cars.Query({{{"root", "wheels"}, {"season", "SUMMER"}}}), "winter")
            << "values count as they are";
        // The alias leads from "be" to "fr". No season is given, so the default there answers with
        // "Gris" in lower case.
        EXPECT_EQ(cars.Query({{{"root", "paint"}, {"country", "be"}}}), "gris");
        EXPECT_EQ(cars.Query({{{"root", "spoiler"}}}), "");
        EXPECT_EQ(cars.FindAllKeys({{{"root", "paint"}}}, "country"), (std::vector<std::string>{"fr", "be"}));
    }
}

TEST(AssetMappingTest, TellsWhichWayEndedNowhere) {
    try {
        // Country has no entry "gb" and no default. The message names the way up to the value that
        // failed.
        Cars().Query({{{"root", "paint"}, {"country", "gb"}}});
        FAIL();
    } catch (const AssetMappingNotFoundException& error) {
        EXPECT_STREQ(error.what(),
                     "Cannot find value for parameter \"country\" (/root=paint/country=gb). There must "
                     "always be an entry in every parameter (if non are applicable, then one called "
                     "\"default\" should be added");
    }
    // The way through wheels meets a season but no country.
    EXPECT_THROW(Cars().FindAllKeys({{{"root", "wheels"}}}, "country"), AssetMappingNotFoundException);
    EXPECT_THROW(AssetMapping("{"), JsonError);
    std::string deep;
    // Each level opens two objects, so 40,000 are open at the end. The parser must refuse this
    // with an exception instead of running out of stack.
    for (int level = 0; level < 20'000; ++level)
        deep += R"({"Name": "a", "Values": {"b": )";
    EXPECT_THROW(AssetMapping{deep}, JsonError);
    EXPECT_THROW(AssetMapping(R"({"Name": "root", "Values": {"a": {"$type": "File", "Name": "x"}}})"),
                 JsonError);
}

TEST(AssetMappingTest, FindsTheWaysToAnAsset) {
    const AssetMapping cars = Cars();
    // "Bleu" is stored once, under "fr", but the alias makes "be" a second way to it. With false
    // as the second argument, the alias is left out.
    EXPECT_EQ(cars.ReverseQuery("bleu"),
              (AssetMapping::Values{{"root", {"paint"}}, {"country", {"fr", "be"}}, {"season", {"summer"}}}));
    EXPECT_EQ(cars.ReverseQuery("bleu", false).at("country"), Names{"fr"});
    EXPECT_EQ(cars.ReverseQuery("", true, {{{"root", "wheels"}}}),
              (AssetMapping::Values{{"root", {"wheels"}}, {"season", {"summer"}}}));
    EXPECT_EQ(cars.ReverseQueryGroup("season").at("root"), (Names{"wheels", "paint"}));
    EXPECT_TRUE(cars.ReverseQuery("none").empty());
    EXPECT_EQ(cars.ReverseQuery("country", "bleu"), (Names{"fr", "be"}));
    // Only "fr" holds a season itself; the alias does not count here.
    EXPECT_EQ(cars.ReverseQueryGroup("country", "season"), Names{"fr"});
    // No country lies on the way to "slick", which gives an empty set and no exception.
    EXPECT_EQ(cars.ReverseQuery("country", "slick"), Names());
}

}  // namespace
