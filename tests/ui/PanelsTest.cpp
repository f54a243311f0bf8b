#include "tests/ui/PanelGame.h"
#include "ui/model/nodes/UiDataStorageNodeCell.h"
#include "ui/model/texts/UiDataStorageNodeStringValue.h"

using namespace Corvane;

namespace {

class PriceNode : public UiDataStorageNode {
public:
    StringValue text;
    FloatValue size;

private:
    FIELDS(UiDataStorageNode, text, size)
};

class ShopPanelData : public UiDataStorageNodePanel {
public:
    struct Offer {
        Ref<PriceNode> price;
        RECORD(price)
    };
    Ref<PriceNode> title, hint;
    Ref<UiDataStorageNodeList> goods;
    Ref<PriceNode> goodsPrice, goodsName;
    Offer offer;

private:
    FIELDS(UiDataStorageNodePanel, title, hint, goods, goodsPrice, goodsName, offer)
};

void RegisterTestClasses(Classes& classes) {
    classes.Add<PriceNode>("Test.PriceNode");
    classes.Add<ShopPanelData>("Test.ShopPanelData");
}

class PanelsTest : public PanelGame {
protected:
    void SetUp() override {
        PanelGame::SetUp();
        Write("panels/shared.json", R"({"type": "UiDataStorageAsset", "nodes": {
            "currency": {"type": "UiDataStorageNodeStringValue", "value": "$"}}})");
        WritePanel("shop", R"({"type": "UiDataStorageAsset", "panel": "ShopPanelData", "nodes": {
            "title": {"text": "Shop"}, "hint": null,
            "goods": {"element": {"type": "UiDataStorageNodeCell", "components": ["#goodsPrice", "#goodsName"]}},
            "goodsPrice": {"text": {"referenceValue": "panels/shared#currency"}}}})");
        Start(RegisterTestClasses);
    }
};

}  // namespace

TEST_F(PanelsTest, NodesThatNobodyWroteAreThere) {
    const auto shop = Open("shop");
    ASSERT_TRUE(shop);
    const Ref<ShopPanelData> data = shop->GetPanelData<ShopPanelData>();
    ASSERT_TRUE(data);
    EXPECT_EQ(data->title->text.Value(), "Shop");
    EXPECT_FALSE(data->hint);
    EXPECT_EQ(data->goodsName->Identifier(), "goodsName");
    EXPECT_EQ(data->offer.price->Identifier(), "offerPrice");
    EXPECT_EQ(data->offer.price->GetManager(), ui.Get());
    EXPECT_EQ(data->goodsPrice->text.Value(), "$");
    EXPECT_THROW(data->goodsName->text.Value(), InvalidOperation);
    EXPECT_THROW(shop->GetPanelData<PriceNode>(), ArgumentError);
    EXPECT_EQ(shop->GetPanelData<PriceNode>("title"), data->title);
}

TEST_F(PanelsTest, RowsHaveNodesOfTheirOwn) {
    const auto shop = Open("shop");
    const Ref<ShopPanelData> data = shop->GetPanelData<ShopPanelData>();
    const std::size_t before = shop->Container().UiDataStorage().size();
    const auto tyres = ui->CloneListElement<UiDataStorageNodeCell>(*shop, *data->goods, "tyres");
    const auto doors = ui->CloneListElement<UiDataStorageNodeCell>(*shop, *data->goods, "doors", true);
    tyres->FindNode(data->goodsName)->text.SetValue("Tyres");
    EXPECT_FALSE(doors->FindNode(data->goodsName)->text.Assigned());
    EXPECT_FALSE(data->goodsName->text.Assigned());
    EXPECT_EQ(tyres->FindNode(data->goodsPrice)->text.Value(), "$");
    EXPECT_EQ(tyres->FindNode(data->goodsPrice)->CustomIdentifier(), "tyres");
    EXPECT_EQ(shop->Container().UiDataStorage().size(), before + 6);

    ui->RemoveListElement(*shop, *data->goods, *tyres);
    EXPECT_EQ(data->goods->Count(), 1);
    data->goods->RemoveAll();
    EXPECT_EQ(shop->Container().UiDataStorage().size(), before);
}
