/*
 * Plays tutorials, a store purchase and a free shop offer on a running client and server, and
 * checks that each is granted only as often as it may be. xUnit makes a new instance for each
 * test, so InitializeAsync gives each one a new player in an entered city. The tests send tasks
 * through the shared game. To try a repeat that the client itself would stop, they first alter the
 * client's copy of the player, which leaves the refusal to the server. Queries go through Ask, and
 * payments through the nested purchase task.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>What players do beside their city, in their own client and on the server, which must agree after every step.</summary>
public sealed class AccountActionTests : IAsyncLifetime
{
    private const string Shards = "currency1";

    private RunningGame game = null!;

    /// <summary>
    /// Read anew at each use, since a restart loads another Player object and a kept reference
    /// would go on showing the old one.
    /// </summary>
    private static Player Player => Player.GetCurrentPlayer()!;

    public async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
    }

    public async Task DisposeAsync() => await game.DisposeAsync();

    [Fact]
    public void A_tutorial_pays_each_step_once()
    {
        game.Prepare(player => player.tutorials.RemoveAll(one => one.subtype is "1_build_hq" or "4_level_headquarters"));
        // Read after the tutorials are removed. The 150 expected below is what both pay together,
        // though each is reported twice.
        long shards = Player.CurrencySet.Quantity(Shards);

        game.Do(new TutorialTaskSLV("1_build_hq"));
        game.Do(new TutorialTaskSLV("1_build_hq"));
        game.Do(new CompleteTutorialTaskSLV("4_level_headquarters", skipTutorialUi: true));
        game.Do(new CompleteTutorialTaskSLV("4_level_headquarters", skipTutorialUi: false));
        Assert.False(new TutorialTaskSLV("1_build_hq").Execute());
        Assert.Equal(shards + 150, Player.CurrencySet.Quantity(Shards));

        // A client that forgets what it had is not paid again.
        Player.tutorials.Get("1_build_hq")!.Step = 1;
        game.Refuse(new TutorialTaskSLV("1_build_hq"));
        game.Restart();
        game.EnterCity();
        Assert.Equal(shards + 150, Player.CurrencySet.Quantity(Shards));
    }

    [Fact]
    public void What_was_paid_for_comes_once_and_with_what_the_offer_adds()
    {
        long shards = Player.CurrencySet.Quantity(Shards);
        Purchase pack = GameManager.Instance.GetInstanceManager()!.Shop.GetPurchase("mini_builder_pack")!;
        StorePayment payment = Ask(new StorePayTask(pack.Sku, pack.subtype))!;
        Assert.Equal([payment], Ask(new StoreOwnedTask()));

        var other = GameManager.Instance.GetInstanceManager()!.Shop.GetPurchase("mega_general_pack")!;
        // A payment fits only the pack it was made for. This has to come before the proper
        // purchase, which uses the payment up.
        Assert.Equal(Error.InvalidReceipt, game.Refuse(new StorePurchaseTask(other, payment)));
        game.AssertInStep();

        game.Run(new StorePurchaseTask(pack, payment));
        // Marks the sale in the client's own player by hand, before the two sides are compared
        // again below.
        SharedPurchaseUtils.MarkPurchased(Player, pack, SharedPurchaseUtils.GetTargetSale(Player, pack, payment.ProductId));
        game.Until(() => Player.CurrencySet.Quantity(Shards) == shards + 2000);
        Assert.Empty(Ask(new StoreOwnedTask())!);
        game.AssertInStep();

        Assert.Equal(Error.SalePurchased, game.Refuse(new StorePurchaseTask(pack, payment)));
        Assert.Null(Ask(new StorePayTask("mf_unknown", "")));
        Assert.Equal(shards + 2000, Player.CurrencySet.Quantity(Shards));
        game.AssertInStep();
    }

    [Fact]
    public void An_offer_of_the_shop_is_had_as_often_as_it_may_be()
    {
        PurchasableReward free = Player.purchasableRewards.Get("free_purchasable_reward")!;
        game.Do(new PurchasableRewardTask(free, ActionLocation.Shop));
        Assert.Equal(1, Player.Inventory.GetQuantityAll("premium_shop_free_chest"));
        Assert.False(new PurchasableRewardTask(free, ActionLocation.Shop).Execute());

        // Clears only the client's count, so that its own check, which has just returned false,
        // lets the task through and the server has to refuse it.
        free.Purchased = 0;
        Assert.Equal(Error.Sync, game.Refuse(new PurchasableRewardTask(free, ActionLocation.Shop)));
    }

    /// <summary>
    /// Sends a query and runs the game until the answer arrives. The handler is added before
    /// Execute, so that no answer can come too early for it. A separate flag marks the arrival,
    /// because null is an answer too: an unknown product gets one, and waiting for a result other
    /// than null would not end there.
    /// </summary>
    private T? Ask<T>(QueryTask<T> task)
        where T : class
    {
        T? result = null;
        bool isAnswered = false;
        task.Answered.Add((_, answer) => (result, isAnswered) = (answer, true));
        Assert.True(task.Execute());
        game.Until(() => isAnswered, frame: 0.001f);
        return result;
    }

    /// <summary>Reports a payment as the store's own flow does.</summary>
    private sealed class StorePurchaseTask(Purchase purchase, StorePayment payment) : PurchaseTask(purchase, new JsonData
    {
        ["Store"] = "SamsungApps",
        ["TransactionID"] = payment.PurchaseId,
        ["Payload"] = new JsonData { ["purchaseId"] = payment.PurchaseId }.ToJson(),
    }.ToJson())
    {
        protected override bool IsEditor() => HostPlatform.Current.IsEditor;

        protected override bool IsAndroid() => HostPlatform.Current.IsAndroid;

        protected override void AddStandardPurchaseParams(TaskCommand command) => command
            .Add(WireWords.Receipt, receipt).Add(WireWords.ReceiptType, HostPlatform.Current.PlatformWord).Add(WireWords.Deferred, false);

        protected override PremiumShopEventArgs GetFailedEvent(NetCommandRequest request) =>
            new PurchaseCompleteEventArgs(PurchaseEventType.Fail, purchase, null);

        protected override PremiumShopEventArgs GetPurchaseEvent() => new PurchaseCompleteEventArgs(PurchaseEventType.Success, purchase, receipt);
    }
}
