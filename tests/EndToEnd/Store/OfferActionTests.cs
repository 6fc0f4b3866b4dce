/*
 * Pays for and claims packs, free offers and content of another store through tasks, and checks
 * both the goods and the refusals. Each test begins with a new player in the city. game.Run sends
 * a task that should succeed, game.Refuse returns the error of one that should not, and
 * AssertInStep compares client and server. What the client can't set itself, such as the SteamId,
 * is written through game.Prepare or game.Server.
 */
using Solvane.LocalServer.Commands;

namespace Solvane.Tests.EndToEnd;

/// <summary>What players buy and claim, order by order: client and server must agree after every step.</summary>
public sealed class OfferActionTests : PlayedTests
{
    /// <summary>
    /// The currency whose rise shows that a pack has arrived: 2000 for mini_builder_pack, 500 for
    /// recruit_pack.
    /// </summary>
    private const string Shards = "currency1";

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
    }

    [Fact]
    public void What_was_paid_for_comes_once_and_with_what_the_offer_adds()
    {
        long shards = Player.CurrencySet.Quantity(Shards);
        Purchase pack = GameManager.Instance.GetInstanceManager()!.Shop.GetPurchase("mini_builder_pack")!;
        StorePayment payment = game.Ask(new StorePayTask(pack.Sku, pack.subtype))!;
        // A paid order counts as owned until its goods are booked; the list is empty again further
        // down.
        Assert.Equal([payment], game.Ask(new StoreOwnedTask()));

        var other = GameManager.Instance.GetInstanceManager()!.Shop.GetPurchase("mega_general_pack")!;
        // The payment belongs to another pack, so it is refused here, but it must stay usable for
        // the right one below.
        Assert.Equal(Error.InvalidReceipt, game.Refuse(new StorePurchaseTask(other, payment)));
        game.AssertInStep();

        game.Run(new StorePurchaseTask(pack, payment));
        // Marks the offer as bought on the client's player too, before both sides are compared.
        SharedPurchaseUtils.MarkPurchased(Player, pack, SharedPurchaseUtils.GetTargetSale(Player, pack, payment.ProductId));
        game.Until(() => Player.CurrencySet.Quantity(Shards) == shards + 2000);
        Assert.Empty(game.Ask(new StoreOwnedTask())!);
        game.AssertInStep();

        Assert.Equal(Error.SalePurchased, game.Refuse(new StorePurchaseTask(pack, payment)));
        Assert.Null(game.Ask(new StorePayTask("mf_unknown", "")));
        Assert.Equal(shards + 2000, Player.CurrencySet.Quantity(Shards));
        game.AssertInStep();
    }

    [Fact]
    public void An_offer_of_the_shop_is_had_as_often_as_it_may_be()
    {
        PurchasableReward free = Player.purchasableRewards.Get("free_purchasable_reward")!;
        game.Do(new PurchasableRewardTask(free, ActionLocation.Shop));
        Assert.Equal(1, Player.Inventory.GetQuantityAll("premium_shop_free_chest"));
        // The client itself declines a second one, so Execute returns false.
        Assert.False(new PurchasableRewardTask(free, ActionLocation.Shop).Execute());

        // The client has taken a second one by then.
        free.Purchased = 0;
        // With the count set back, the task gets past the client's own check and reaches the
        // server's. After the restart there is still one chest, not two.
        Assert.Equal(Error.FatalSyncError, game.Refuse(new PurchasableRewardTask(free, ActionLocation.Shop)));
        game.Restart();
        game.EnterCity();
        Assert.Equal(1, Player.Inventory.GetQuantityAll("premium_shop_free_chest"));
    }

    [Fact]
    public void Content_of_another_store_is_claimed_once()
    {
        // Without a SteamId the task does not even start.
        Assert.False(new SteamFetchDlcTask().Execute());
        game.Prepare(player => player.SteamId = "mira");
        Assert.Empty(Fetch());
        // Pack 2 has not been paid for yet, and content 3 can't be paid for at all; both end in
        // the same error.
        Assert.Equal(Error.SaleNotFound, game.Refuse(new SteamClaimDlcTask("recruit_pack", 2)));
        Assert.Equal(Error.SaleNotFound, game.Refuse(new ContentPayTask(3)));

        game.Run(new ContentPayTask(2));
        Assert.Equal(Error.SalePurchased, game.Refuse(new ContentPayTask(2)));
        Assert.Equal((2, false, null), Assert.Single(Fetch()));

        long shards = Player.CurrencySet.Quantity(Shards);
        game.Run(new SteamClaimDlcTask("recruit_pack", 2));
        game.Until(() => Player.CurrencySet.Quantity(Shards) == shards + 500);
        Assert.Equal((2, true, Player.Name), Assert.Single(Fetch()));
        game.AssertInStep();
        Assert.Equal(Error.SalePurchased, game.Refuse(new SteamClaimDlcTask("recruit_pack", 2)));

        // The same account has been linked with another city before, and claimed its pack there.
        long friend = game.AddFriend("Joel");
        // Pack 1 now counts as claimed by Joel's city for the account mira. It is therefore listed
        // under his name, and a claim from this city is refused.
        game.Server.Change(store => store.Documents.Write(PlayerPurchaseSteamDlc.Kind, 1, new JsonData { ["mira"] = friend, ["ada"] = 0 }));
        Assert.Equal([(1, true, "Joel"), (2, true, Player.Name)], Fetch());
        Assert.Equal(Error.SalePurchased, game.Refuse(new SteamClaimDlcTask("reinforcement_pack", 1)));

        // The answer comes through the event, so the listener is added before the task runs, and
        // packs stays null until it has come.
        List<(int Id, bool IsClaimed, string? Owner)> Fetch()
        {
            var task = new SteamFetchDlcTask();
            IReadOnlyDictionary<int, SteamDLCData>? packs = null;
            task.SteamFetchDlcResultEvent.Add((_, args) => packs = args.dlcData);
            game.Run(task);
            game.Until(() => packs != null);
            return [.. packs!.Select(one => (one.Key, one.Value.IsClaimed(), one.Value.GetDLCOwner()))];
        }
    }

    [Fact]
    public async Task A_pack_that_was_bought_elsewhere_is_claimed_at_the_next_start()
    {
        // InitializeAsync has started a game already, which has to be disposed before a greeted
        // one takes its place.
        await game.DisposeAsync();
        game = await RunningGame.StartNewPlayerAsync(isGreeted: true);
        game.EnterCity();
        game.Prepare(player => player.SteamId = "mira");
        game.Run(new ContentPayTask(2));
        long shards = Player.CurrencySet.Quantity(Shards);

        game.Restart();
        game.EnterCity();
        // The windows of the day come first.
        game.Until(() =>
        {
            if (game.IsShown(nameof(ShopPurchaseCompletePanel)))
                return true;
            // Closes one window at each look until the thanks for the purchase are in front, which
            // stay open.
            ActivityManager.Close(false);
            return false;
        });
        game.Until(() => Player.CurrencySet.Quantity(Shards) == shards + 500);
        game.AssertInStep();
    }
}
