/*
 * Tests a store that sells products for soft currency, and the identifiers of products sold for
 * real money. TestStore feeds fixed prices, selection modes and eight products to its base class,
 * whose buying, counting and selecting the tests check. The fixture registers that class with the
 * game and acquires it together with a SaveGameManager; what was bought and spent is still there
 * after StartAgain. The expected numbers follow from classCosts, the costs in Activate and the
 * starting currency of 250.
 */
#include "data/device/ApplicationHelper.h"
#include "data/storage/SaveGameManager.h"
#include "engine/drawing/Sprite.h"
#include "idle/monetisation/RuntimeIapConfiguration.h"
#include "idle/monetisation/TemplateStoreManager.h"
#include "tests/data/DataGame.h"
#include "tests/harness/TestGame.h"

#include <algorithm>

using namespace Corvane;
using ProductStore = Template::TemplateStoreManager;
using Class = ProductStore::ProductClass;

namespace {

// One basic product can be selected at a time, and several premium ones, which have individual prices.
class TestStore : public ProductStore {
public:
    int GetProductClassCost(Class productClass) const override { return classCosts.at(productClass); }
    std::string GetProductClassTitle(Class) const override { return ""; }
    std::string GetProductClassSubtitle(Class) const override { return ""; }
    std::string CombinedMenuSubtitle() const override { return ""; }
    std::string GetProductClassMenuSubtitle(Class) const override { return ""; }
    bool IsProductClassAvailable(Class productClass) const override {
        return productClass != Class::Environment;
    }
    bool UseCombinedButtonForProductClass(Class productClass) const override {
        return productClass != Class::Premium;
    }
    SelectMode GetProductClassSelectMode(Class productClass) const override {
        if (productClass == Class::Basic)
            return SelectMode::Single;
        return productClass == Class::Premium ? SelectMode::Multiple : SelectMode::None;
    }
    PageMode GetProductClassPageMode(Class) const override { return PageMode::Nine; }
    Ref<SceneObject> GetPurchaseEffectObject(Class) const override { return nullptr; }
    bool ShowPurchaseEffect(Class) const override { return false; }
    int DefaultCurrency() const override { return 250; }
    int RewardCurrency() const override { return 10; }
    // hasProducts is read at each call, and an empty answer is not final: once the flag is true
    // again, the same store shows its products without being acquired anew.
    std::optional<ProductList> Activate() override {
        if (!hasProducts)
            return std::nullopt;
        // A cost of 0 leaves the price to the class, so "blue" takes the 100 of Basic. Premium is
        // the reverse, with a class price of 0 and a cost for each product, such as 80 for "lamp".
        // "red" counts as bought from the start.
        const auto make = [this](std::string id, Class productClass, int cost = 0,
                                 bool prePurchased = false) {
            return std::make_shared<Product>(
                *this, Product::Description{.id = std::move(id), .productClass = productClass, .cost = cost},
                prePurchased);
        };
        return ProductList{make("red", Class::Basic, 0, true), make("blue", Class::Basic),
                           make("green", Class::Basic),        make("horn", Class::Premium, 50),
                           make("lamp", Class::Premium, 80),   make("roof", Class::Premium, 300),
                           make("gold", Class::Special),       make("beach", Class::Environment)};
    }
    Product& Get(const std::string& id) {
        return **std::ranges::find_if(Products(), [&](const auto& product) { return product->Id() == id; });
    }

    bool hasProducts = true;
    std::map<Class, int> classCosts{
        {Class::Basic, 100}, {Class::Premium, 0}, {Class::Special, 500}, {Class::Environment, 1}};

private:
    FIELDS(TemplateStoreManager)
};

class SoftCurrencyStore : public DataGame {
protected:
    SoftCurrencyStore() : DataGame([](Classes& classes) { classes.Add<TestStore>("Test.TestStore"); }) {}

    static std::vector<std::string> Ids(const ProductStore::ProductList& products) {
        std::vector<std::string> ids;
        for (const auto& product : products)
            ids.push_back(product->Id());
        return ids;
    }

    // This initialiser runs after the base class constructor, which has been given TestStore to
    // register by then. After StartAgain the store has to be acquired again.
    TestStore* store = &Acquire<TestStore, SaveGameManager>();
    using Names = std::vector<std::string>;
};

}  // namespace

// From 250, "blue" takes 100 and "lamp" 80, which leaves 70. The three refusals have different
// reasons: "lamp" has just been bought, "red" was owned from the start, and "green" costs 100.
// None of them may touch the currency.
TEST_F(SoftCurrencyStore, TakesThePriceAndRefusesWhatCannotBeBought) {
    store->Get("blue").Purchase();
    EXPECT_EQ(store->Currency(), 150);
    store->Get("lamp").Purchase();
    EXPECT_EQ(store->Currency(), 70);
    EXPECT_THROW(store->Get("lamp").Purchase(), InvalidOperation);
    EXPECT_THROW(store->Get("red").Purchase(), InvalidOperation);
    EXPECT_THROW(store->Get("green").Purchase(), InvalidOperation);
    EXPECT_EQ(store->Currency(), 70);
    EXPECT_EQ(store->ProductsRemainingMap(),
              (std::map<Class, int>{{Class::Basic, 1}, {Class::Premium, 2}, {Class::Special, 1}}));

    StartAgain();
    store = &Acquire<TestStore, SaveGameManager>();
    EXPECT_TRUE(store->Get("lamp").Purchased());
    EXPECT_EQ(store->Currency(), 70);
}

TEST_F(SoftCurrencyStore, CountsWhatThePlayerCanPay) {
    // Basic products are counted as if bought one after another: 250 pays for two at 100, but 199
    // for only one.
    EXPECT_EQ(store->GetAffordableProductCount(Class::Basic), 2);
    store->SetCurrency(199);
    EXPECT_EQ(store->GetAffordableProductCount(Class::Basic), 1);
    // Premium prices are each held against the full 100, so "horn" at 50 and "lamp" at 80 both
    // count although they cost 130 together; "roof" at 300 does not.
    store->SetCurrency(100);
    EXPECT_EQ(store->GetAffordableProductCount(Class::Premium), 2) << "each for itself";
    EXPECT_EQ(store->CombinedProductClass(), Class::Basic);
    store->SetCurrency(50);
    EXPECT_EQ(store->CombinedProductClass(), Class::Special);
    store->SetDebugAddCurrency(true);
    EXPECT_EQ(store->Currency(), 10'050);
}

TEST_F(SoftCurrencyStore, SelectsOneOrSeveral) {
    EXPECT_EQ(store->GetSelectedProduct(Class::Basic)->Id(), "red");
    // "green" has not been bought, so selecting does not depend on a purchase. In Single mode it
    // takes the place of "red".
    store->Get("green").SetSelected(true);
    EXPECT_EQ(Ids(store->GetSelectedProducts(Class::Basic)), Names{"green"});
    store->Get("horn").SetSelected(true);
    store->Get("roof").SetSelected(true);
    EXPECT_EQ(Ids(store->GetSelectedProducts(Class::Premium)), (Names{"horn", "roof"}));
    store->Get("gold").SetSelected(true);
    EXPECT_FALSE(store->Get("gold").Selected());
    EXPECT_THROW(store->GetSelectedProducts(Class::Special), ArgumentError);
    EXPECT_THROW(store->GetSelectedProduct(Class::Premium), ArgumentError);
}

TEST_F(SoftCurrencyStore, IsEmptyWithoutProducts) {
    store->hasProducts = false;
    EXPECT_FALSE(store->Available());
    EXPECT_FALSE(store->ShowCombined());
    store->hasProducts = true;
    EXPECT_TRUE(store->ShowCombined());
    EXPECT_TRUE(store->ShowProductClass(Class::Premium));
    EXPECT_FALSE(store->ShowProductClass(Class::Environment));
}

TEST(RealMoney, ProductsAreNamedAfterTheApplicationUnlessItSaysOtherwise) {
    Harness::TestGame game;
    const auto shipped = Template::RuntimeIapConfiguration::GetInstance();
    ASSERT_TRUE(shipped);
    EXPECT_TRUE(shipped->iapList.empty());
    const Template::RuntimeIapConfiguration::Iap gems{"gems"};
    // GetIapIdentifier adds the dot itself, and a prefix that is set later replaces the bundle
    // identifier altogether. "gems" need not be in iapList, which is empty here.
    EXPECT_EQ(shipped->GetIapIdentifier(gems), ApplicationHelper::BundleIdentifier() + ".gems");
    shipped->iapPrefix = "com.example.yard";
    EXPECT_EQ(shipped->GetIapIdentifier(gems), "com.example.yard.gems");
}
