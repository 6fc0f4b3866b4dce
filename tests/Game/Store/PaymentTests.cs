/*
 * Sends a payment from a fake store through the purchasing handler to a fake server, refuses it
 * with the given error and reports the same payment again after a new start. Two results are kept
 * apart: whether the transaction is finished at the store, and whether the repeated payment
 * reaches the server once more.
 */
namespace Solvane.Game.Tests.Store;

/// <summary>What becomes of a payment that the server does not turn into goods.</summary>
public sealed class PaymentTests
{
    [Theory]
    [InlineData(Error.SalePurchased, true, true)]
    [InlineData(Error.Maintenance, false, true)]
    [InlineData(Error.InternalServerError, false, false)]
    [InlineData(Error.SaleNotFound, false, false)]
    public void Only_what_will_never_have_goods_is_closed(Error error, bool isClosed, bool isTakenAgain)
    {
        using TestGame game = NewCity.Open();
        var pack = (Purchase)game.Session.Read<PurchaseMold>("""{ "subtype": "pack", "sku": "mf_pack" }""");
        game.Session.Shop = FakeService.Of<IShop>((nameof(IShop.GetPurchase), pack));
        game.Session.Services.AddService(new ShopService());
        game.Server.RefuseAll();
        IStore store = FakeService.Of<IStore>((nameof(IStore.Name), "Till"));
        var handler = new EnginePurchasingHandler(new((_, _) => { }, (_, _) => { }), ["mf_pack"],
            FakeService.Of<IPurchasingPopupHandler>(), store);
        handler.Awake();
        // The first call that the store receives carries the callback, through which the test then
        // plays the store's part.
        var till = (IStoreCallback)FakeService.CallsOf(store)[0].Arguments[0]!;
        till.OnProductsRetrieved([new StoreProduct("mf_pack", 1, "USD", "$1")]);

        Assert.Single(Pay());
        game.Server.Refuse(error);
        game.Step(2);
        Assert.Equal(isClosed, FakeService.CallsOf(store).Any(call => call.Name == nameof(IStore.FinishTransaction)));

        // The next session asks the store what is open.
        game.Server.Network.CommandHandler.Reset();
        game.Server.Network.CommandHandler.SetEnabled(true);
        handler.OnPlayerInit(game.Player);
        // Reading the calls also takes them away. Otherwise the FinishTransaction seen above for
        // SalePurchased would still be there and Single would fail.
        Assert.Equal(nameof(IStore.RetrievePurchases), FakeService.CallsOf(store).Single().Name);
        Assert.Equal(isTakenAgain, Pay().Length == 1);

        string[] Pay()
        {
            till.OnPurchaseSucceeded("mf_pack", "{}", "7", "pack");
            return game.Server.Sent;
        }
    }
}
