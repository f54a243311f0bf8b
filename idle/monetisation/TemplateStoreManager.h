#pragma once

#include "core/scenes/DebugManager.h"
#include "engine/classes/Enumeration.h"

#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {
class SceneObject;
class Sprite;
}  // namespace Engine

namespace Corvane {
class SaveGameManager;
}

namespace Template {

// A store with its own currency. The derived class defines the products and their prices; this class manages
// the balance, and which products are owned and selected. All products of a class have the same price, or
// individual ones.
class TemplateStoreManager : public Manager {
public:
    enum class ProductClass { Basic, Premium, Special, Environment };
    NESTED_ENUMERATION(ProductClass, Basic, Premium, Special, Environment)
    enum class SelectMode { None, Single, Multiple };  // how many owned products can be selected
    NESTED_ENUMERATION(SelectMode, None, Single, Multiple)
    enum class PageMode { Nine, Four };
    NESTED_ENUMERATION(PageMode, Nine, Four)

    class Product;
    using ProductList = std::vector<std::shared_ptr<Product>>;
    struct CurrencyChangeNotification;

    static constexpr int IndividualCost = 0;  // for a class with individual prices
    static constexpr std::string_view CurrencyKey = "StoreManager_Currency";

    // ---- Defined by the game

    virtual int GetProductClassCost(ProductClass productClass) const = 0;
    virtual std::string GetProductClassTitle(ProductClass productClass) const = 0;
    virtual std::string GetProductClassSubtitle(ProductClass productClass) const = 0;
    virtual std::string CombinedMenuSubtitle() const = 0;
    virtual std::string GetProductClassMenuSubtitle(ProductClass productClass) const = 0;
    virtual bool IsProductClassAvailable(ProductClass productClass) const = 0;
    virtual bool UseCombinedButtonForProductClass(ProductClass productClass) const = 0;
    virtual SelectMode GetProductClassSelectMode(ProductClass productClass) const = 0;
    virtual PageMode GetProductClassPageMode(ProductClass productClass) const = 0;
    virtual Ref<SceneObject> GetPurchaseEffectObject(ProductClass productClass) const = 0;
    virtual bool ShowPurchaseEffect(ProductClass productClass) const = 0;
    virtual int DefaultCurrency() const = 0;
    virtual int RewardCurrency() const = 0;
    virtual std::optional<ProductList> Activate() = 0;  // all products in order; nullopt: not available yet

    // ---- The balance

    int Currency() const;
    void SetCurrency(int currency);
    void AwardCurrency(int amount) { SetCurrency(Currency() + amount); }
    static constexpr DebugManager::OptionAttribute DebugAddCurrencyOption{"Template/Add Currency",
                                                                          DebugManager::HideValue};
    void SetDebugAddCurrency(bool) { AwardCurrency(10'000); }

    // ---- Products of the available classes

    const ProductList& Products();
    const ProductList& ProductsOf(ProductClass productClass);
    bool Available() { return !Products().empty(); }
    bool HasProductsOfClass(ProductClass productClass) { return !ProductsOf(productClass).empty(); }
    std::map<ProductClass, int> ProductsRemainingMap();  // not yet bought, for each class with products

    bool ProductClassHasIndividualCost(ProductClass productClass) const;
    bool IsProductClassAffordable(ProductClass productClass) const;
    int GetAffordableProductCount(ProductClass productClass);

    std::shared_ptr<Product> GetSelectedProduct(ProductClass productClass);  // null when none is selected
    ProductList GetSelectedProducts(ProductClass productClass);

    // ---- Menu buttons, either one per class or one for several classes

    bool ShowProductClass(ProductClass productClass);
    bool ShowCombined();
    void ForEachCombined(const std::function<void(ProductClass)>& action);
    ProductClass CombinedProductClass();  // the most expensive affordable one, or else the most expensive

protected:
    SaveGameManager& GetSaveGameManager() const;

private:
    FIELDS(Manager)

    void EnsureSelection(ProductClass productClass);
    void OnProductSelected(const Product& product);
    void OnPurchase(const Product& product);
    void LogPurchase(const Product& product);
    std::optional<ProductClass> DearestCombined(int highestCost);

    std::optional<ProductList> cachedProductList;
    std::map<ProductClass, ProductList> cachedProductMap;
};

class TemplateStoreManager::Product {
public:
    struct Description {
        std::string id;
        std::string name;
        Ref<Sprite> icon, previewIcon;
        ProductClass productClass = ProductClass::Basic;
        int cost = 0;  // used if its class has no common price
    };

    Product(TemplateStoreManager& manager, Description description, bool prePurchased = false);

    const std::string& Id() const { return m_description.id; }
    const std::string& Name() const { return m_description.name; }
    const Ref<Sprite>& Icon() const { return m_description.icon; }
    const Ref<Sprite>& PreviewIcon() const { return m_description.previewIcon; }
    ProductClass Class() const { return m_description.productClass; }
    int Cost() const;

    bool Purchased() const;
    void Purchase();  // throws when it is already owned, unavailable or too expensive
    bool Available() const { return m_manager->IsProductClassAvailable(Class()); }
    bool Affordable() const { return m_manager->Currency() >= Cost(); }

    bool Selectable() const { return m_manager->GetProductClassSelectMode(Class()) != SelectMode::None; }
    bool Selected() const;
    void SetSelected(bool selected);

private:
    void SetPurchased();

    BackRef<TemplateStoreManager> m_manager;
    Description m_description;
    std::string m_purchasedKey, m_selectedKey;
};

struct TemplateStoreManager::CurrencyChangeNotification : BaseNotification {
    CurrencyChangeNotification(TemplateStoreManager& manager, int from, int to)
        : Manager(manager), From(from), To(to) {}
    TemplateStoreManager& Manager;
    const int From, To;
};

}  // namespace Template
