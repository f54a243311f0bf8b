/*
 * Implements the store interface for a game without products. Activate reports that there is no
 * product list, and every other override throws through Refuse, so a caller has to stop after an
 * empty Activate and ask nothing about product classes.
 */
#pragma once

#include "engine/base/Error.h"
#include "idle/monetisation/TemplateStoreManager.h"

namespace Template {

// Required by the template, but the scrap yard has no products.
class GameStoreManager : public TemplateStoreManager {
public:
    // Answers instead of throwing, since an empty result is how the absence of products is told.
    std::optional<ProductList> Activate() override { return std::nullopt; }

    // Needs no return value, because Refuse is marked noreturn; the same holds for the overrides
    // below.
    int GetProductClassCost(ProductClass) const override { Refuse(); }
    std::string GetProductClassTitle(ProductClass) const override { Refuse(); }
    std::string GetProductClassSubtitle(ProductClass) const override { Refuse(); }
    std::string CombinedMenuSubtitle() const override { Refuse(); }
    std::string GetProductClassMenuSubtitle(ProductClass) const override { Refuse(); }
    bool IsProductClassAvailable(ProductClass) const override { Refuse(); }
    bool UseCombinedButtonForProductClass(ProductClass) const override { Refuse(); }
    SelectMode GetProductClassSelectMode(ProductClass) const override { Refuse(); }
    PageMode GetProductClassPageMode(ProductClass) const override { Refuse(); }
    Ref<SceneObject> GetPurchaseEffectObject(ProductClass) const override { Refuse(); }
    bool ShowPurchaseEffect(ProductClass) const override { Refuse(); }
    int DefaultCurrency() const override { Refuse(); }
    int RewardCurrency() const override { Refuse(); }

private:
    FIELDS(TemplateStoreManager)

    [[noreturn]] static void Refuse() {
        throw NotImplemented("The scrap yard has no store of its own currency");
    }
};

}  // namespace Template
