#include "engine/device/Store.h"

#include "engine/io/Json.h"
#include "tests/support/Stage.h"

namespace engine {
namespace {

struct Shopper : Referent, Store::Listener {
    void OnStoreReady() override { heard += "ready "; }
    void OnStoreUnavailable(Store::InitFailure reason) override { heard += fmt::format("closed{} ", int(reason)); }
    void OnNotPaid(const std::string&, Store::PurchaseFailure reason) override
    {
        heard += fmt::format("no{} ", int(reason));
    }
    void OnPaid(const Store::Purchase& purchase) override
    {
        heard += purchase.productId + " ";
        last = purchase;
    }

    std::string heard;
    Store::Purchase last;
};

using StoreTest = Stage;

TEST_F(StoreTest, APaidPurchaseComesAgainUntilItIsConfirmed)
{
    Shopper shopper;
    Store firstRun, secondRun;
    firstRun.Initialize("", {{"gems"}}, shopper);
    firstRun.Buy("gems");
    firstRun.Buy("gems");
    firstRun.Buy("moon");
    EXPECT_EQ(shopper.heard, "");
    Step();
    EXPECT_EQ(std::exchange(shopper.heard, ""), "ready gems no1 no2 ");
    JsonDocument receipt(shopper.last.receipt);

    secondRun.Initialize("", {{"gems"}}, shopper);
    Step();
    EXPECT_EQ(receipt.Root().At("TransactionID").Text(), shopper.last.transactionId);
    secondRun.Confirm(shopper.last);
    secondRun.Initialize("", {{"gems"}}, shopper);
    Step();
    EXPECT_EQ(shopper.heard, "ready gems ready ");
}

TEST_F(StoreTest, SellsNothingUnlessReadyAndTellsNobodyWhoHasGone)
{
    auto shopper = std::make_unique<Shopper>();
    Store store;
    store.Initialize("", {}, *shopper);
    store.Buy("gems");
    Step();
    EXPECT_EQ(shopper->heard, "closed1 no0 ");

    store.Initialize("", {{"gems"}}, *shopper);
    shopper.reset();
    Step();
}

} // namespace
} // namespace engine
