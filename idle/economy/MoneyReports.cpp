/*
 * Reports gains and spending of both currencies to analytics. Income from products is summed up
 * first and sent as one event, which happens at the latest before the next soft currency expense
 * is reported.
 */
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"

namespace Template {

using Flow = TemplateAnalyticsManager::Flow;

void IdleTemplateGameManager::LogCurrencySource(const std::string& type, const std::string& id,
                                                double amount) {
    GetAnalyticsManager()->LogResourceEvent(Flow::Source, type, id, amount, "SoftCurrency");
}

void IdleTemplateGameManager::LogCurrencySink(const std::string& type, const std::string& id, double cost) {
    // The pending income goes out first, so that the events show the money arriving before it is
    // spent.
    LogAccumulatedProduct();
    GetAnalyticsManager()->LogResourceEvent(Flow::Sink, type, id, cost, "SoftCurrency");
}

void IdleTemplateGameManager::LogHardCurrencySource(const std::string& type, const std::string& id,
                                                    double amount) {
    GetAnalyticsManager()->LogResourceEvent(Flow::Source, type, id, amount, "HardCurrency");
}

void IdleTemplateGameManager::LogHardCurrencySink(const std::string& type, const std::string& id,
                                                  double cost) {
    GetAnalyticsManager()->LogResourceEvent(Flow::Sink, type, id, cost, "HardCurrency");
}

// Called for each processed batch. Batches of 2 for 10.0 and 3 for 15.0 become one event with the
// id "5" and the amount 25.0.
void IdleTemplateGameManager::AccumulateProduct(int count, double amount) {
    m_accumulatedProduct += count;
    m_accumulatedCurrency += amount;
}

void IdleTemplateGameManager::LogAccumulatedProduct() {
    if (m_accumulatedProduct <= 0)
        return;
    LogCurrencySource("Product", std::to_string(m_accumulatedProduct), m_accumulatedCurrency);
    // Both sums restart together, otherwise the next event would report this income again.
    m_accumulatedProduct = 0;
    m_accumulatedCurrency = 0.0;
}

}  // namespace Template
