/*
 * Keeps the balance, ownership and selections in the saved game, while prices, availability and
 * the product list come from virtual methods of the derived class. Product queries go through
 * Products(), which fetches, filters and caches the list once Activate() delivers one. A Product
 * holds its description and storage keys and calls back into the manager: Purchase() pays through
 * OnPurchase(), records ownership and then logs, and SetSelected() lets OnProductSelected() clear
 * the other selections. The button methods divide the classes that have products between separate
 * buttons and a combined one.
 */
#include "idle/monetisation/TemplateStoreManager.h"

#include "core/scenes/SceneInitialiser.h"
#include "data/storage/SaveGameManager.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"

#include <fmt/format.h>

#include <algorithm>
#include <iterator>
#include <limits>

namespace Template {
namespace {

using ProductClass = TemplateStoreManager::ProductClass;
// The order matters: ForEachCombined() visits the classes in it, and DearestCombined() keeps the
// earlier of two equal prices. A new enumerator must be added here too, or it gets neither the
// combined button nor a default selection.
constexpr ProductClass AllClasses[] = {ProductClass::Basic, ProductClass::Premium, ProductClass::Special,
                                       ProductClass::Environment};

}  // namespace

SaveGameManager& TemplateStoreManager::GetSaveGameManager() const {
    return *dynamic_cast<SceneInitialiser&>(*GetInitialiser()).GetSaveGameManager();
}

// ---- The balance

int TemplateStoreManager::Currency() const {
    return GetSaveGameManager().GetInt(CurrencyKey, DefaultCurrency());
}

// An unchanged balance is neither saved nor announced. The notification comes after the write, so
// a listener that reads Currency() gets the new balance.
void TemplateStoreManager::SetCurrency(int currency) {
    const int previous = Currency();
    if (currency == previous)
        return;
    GetSaveGameManager().SetInt(CurrencyKey, currency);
    GetSaveGameManager().Save();
    Trigger(CurrencyChangeNotification(*this, previous, currency));
}

// ---- The products

const TemplateStoreManager::ProductList& TemplateStoreManager::Products() {
    static const ProductList none;
    if (cachedProductList)
        return *cachedProductList;
    // A nullopt from Activate() leaves the cache empty, so the next call tries again. Once it is
    // filled, the list is not filtered by availability again.
    cachedProductList = Activate();
    if (!cachedProductList)
        return none;
    std::erase_if(*cachedProductList, [](const auto& product) { return !product->Available(); });
    for (const std::shared_ptr<Product>& product : *cachedProductList)
        cachedProductMap[product->Class()].push_back(product);
    // The cache must be complete by now, because EnsureSelection() comes back through ProductsOf()
    // and Products() and relies on the early return above.
    for (const ProductClass productClass : AllClasses) {
        if (IsProductClassAvailable(productClass) && !ProductClassHasIndividualCost(productClass) &&
            GetProductClassSelectMode(productClass) == SelectMode::Single)
            EnsureSelection(productClass);
    }
    return *cachedProductList;
}

const TemplateStoreManager::ProductList& TemplateStoreManager::ProductsOf(ProductClass productClass) {
    Products();
    return cachedProductMap[productClass];
}

std::map<ProductClass, int> TemplateStoreManager::ProductsRemainingMap() {
    std::map<ProductClass, int> remaining;
    // Owned products add 0, so a class that is sold out stays in the map with 0 instead of being
    // absent.
    for (const std::shared_ptr<Product>& product : Products())
        remaining[product->Class()] += !product->Purchased();
    return remaining;
}

bool TemplateStoreManager::ProductClassHasIndividualCost(ProductClass productClass) const {
    return GetProductClassCost(productClass) == IndividualCost;
}

bool TemplateStoreManager::IsProductClassAffordable(ProductClass productClass) const {
    return Currency() >= GetProductClassCost(productClass);
}

// If products have individual prices, each one is compared with the full balance.
int TemplateStoreManager::GetAffordableProductCount(ProductClass productClass) {
    const int affordable =
        static_cast<int>(std::ranges::count_if(ProductsOf(productClass), [](const auto& product) {
            return !product->Purchased() && product->Affordable();
        }));
    // With a common price the balance limits the total: 5 unowned products at 300 and a balance of
    // 700 give min(5, 700 / 300) = 2. Testing for IndividualCost, which is 0, also prevents a
    // division by zero.
    const int classCost = GetProductClassCost(productClass);
    return classCost == IndividualCost ? affordable : std::min(affordable, Currency() / classCost);
}

// ---- Selection

std::shared_ptr<TemplateStoreManager::Product> TemplateStoreManager::GetSelectedProduct(
    ProductClass productClass) {
    const SelectMode mode = GetProductClassSelectMode(productClass);
    if (mode != SelectMode::Single) {
        throw ArgumentError(
            fmt::format("Product class: {}: mode: {}: does not have a single selected product",
                        NameOf(productClass), NameOf(mode)));
    }
    const ProductList selected = GetSelectedProducts(productClass);
    return selected.empty() ? nullptr : selected.front();
}

TemplateStoreManager::ProductList TemplateStoreManager::GetSelectedProducts(ProductClass productClass) {
    const SelectMode mode = GetProductClassSelectMode(productClass);
    if (mode == SelectMode::None) {
        throw ArgumentError(fmt::format("Product class: {}: mode: {}: cannot have selected items",
                                        NameOf(productClass), NameOf(mode)));
    }
    ProductList selected;
    std::ranges::copy_if(ProductsOf(productClass), std::back_inserter(selected), &Product::Selected);
    return selected;
}

// Gives the class a default, the first owned product in list order, if nothing is selected yet.
// Without an owned product it stays without a selection.
void TemplateStoreManager::EnsureSelection(ProductClass productClass) {
    const ProductList& products = ProductsOf(productClass);
    if (std::ranges::any_of(products, &Product::Selected))
        return;
    const auto owned = std::ranges::find_if(products, &Product::Purchased);
    if (owned != products.end())
        (*owned)->SetSelected(true);
}

void TemplateStoreManager::OnProductSelected(const Product& product) {
    if (GetProductClassSelectMode(product.Class()) != SelectMode::Single)
        return;
    // Deselecting does not call back into this method, so the loop cannot recurse.
    for (const std::shared_ptr<Product>& other : ProductsOf(product.Class())) {
        if (other.get() != &product && other->Selected())
            other->SetSelected(false);
    }
}

// ---- Purchases

void TemplateStoreManager::OnPurchase(const Product& product) {
    SetCurrency(Currency() - product.Cost());
}

void TemplateStoreManager::LogPurchase(const Product& product) {
    if (auto* analytics = GetInitialiser()->TryGetManager<TemplateAnalyticsManager>())
        analytics->LogPurchase(product, Currency(), ProductsRemainingMap());
}

// ---- Buttons

bool TemplateStoreManager::ShowProductClass(ProductClass productClass) {
    return HasProductsOfClass(productClass) && !UseCombinedButtonForProductClass(productClass);
}

bool TemplateStoreManager::ShowCombined() {
    bool isAny = false;
    ForEachCombined([&](ProductClass) { isAny = true; });
    return isAny;
}

void TemplateStoreManager::ForEachCombined(const std::function<void(ProductClass)>& action) {
    for (const ProductClass productClass : AllClasses) {
        if (HasProductsOfClass(productClass) && UseCombinedButtonForProductClass(productClass))
            action(productClass);
    }
}

// Considers classes that cost more than nothing and at most this much.
std::optional<ProductClass> TemplateStoreManager::DearestCombined(int highestCost) {
    std::optional<ProductClass> dearest;
    int cost = 0;
    // Starting from 0 leaves out classes with individual prices. Costs of 100, 300 and 500 with a
    // limit of 400 raise the cost to 100, then to 300, and skip 500.
    ForEachCombined([&](ProductClass productClass) {
        const int classCost = GetProductClassCost(productClass);
        if (classCost <= cost || classCost > highestCost)
            return;
        cost = classCost;
        dearest = productClass;
    });
    return dearest;
}

ProductClass TemplateStoreManager::CombinedProductClass() {
    if (const auto affordable = DearestCombined(Currency()))
        return *affordable;
    if (const auto dearest = DearestCombined(std::numeric_limits<int>::max()))
        return *dearest;
    throw InvalidOperation("No product class has a price and a share in the combined button");
}

// ---- One product

TemplateStoreManager::Product::Product(TemplateStoreManager& manager, Description description,
                                       bool prePurchased)
    : m_manager(manager),
      m_description(std::move(description)),
      m_purchasedKey("StoreManager_Purchased_" + Id()),
      m_selectedKey("StoreManager_Selected_" + Id()) {
    // The keys are ready here because m_description is declared before them and Id() reads it.
    // This path records ownership without a payment or a log entry.
    if (prePurchased)
        SetPurchased();
}

int TemplateStoreManager::Product::Cost() const {
    const int classCost = m_manager->GetProductClassCost(Class());
    return classCost == IndividualCost ? m_description.cost : classCost;
}

bool TemplateStoreManager::Product::Purchased() const {
    return m_manager->GetSaveGameManager().GetBoolean(m_purchasedKey);
}

void TemplateStoreManager::Product::SetPurchased() {
    m_manager->GetSaveGameManager().SetBoolean(m_purchasedKey, true);
    m_manager->GetSaveGameManager().Save();
}

void TemplateStoreManager::Product::Purchase() {
    // The checks come before the first change, so a failed one leaves balance and ownership as
    // they were.
    if (Purchased())
        throw InvalidOperation("Already purchased");
    if (!Available())
        throw InvalidOperation("Product is not available");
    if (!Affordable())
        throw InvalidOperation("Cannot afford product");
    m_manager->OnPurchase(*this);
    SetPurchased();
    // Logged last, so that the balance is the one after payment and the remaining counts no longer
    // include this product.
    m_manager->LogPurchase(*this);
}

bool TemplateStoreManager::Product::Selected() const {
    return Selectable() && m_manager->GetSaveGameManager().GetBoolean(m_selectedKey);
}

void TemplateStoreManager::Product::SetSelected(bool selected) {
    // Clearing the flag is allowed even in a class that permits no selection; setting it is not.
    // The new flag is written before OnProductSelected() clears the others of a Single class.
    if (!selected || Selectable())
        m_manager->GetSaveGameManager().SetBoolean(m_selectedKey, selected);
    if (selected && Selectable())
        m_manager->OnProductSelected(*this);
    m_manager->GetSaveGameManager().Save();
}

}  // namespace Template
