/*
 * Checks two ways of buying: an offer paid for with the game's own currency, and a store purchase
 * backed by a receipt. Each test builds a TestSession from JSON, runs a task or the
 * SharedPurchaseUtils calls, and compares what the player holds, and for tasks the commands sent,
 * with the expected values. Store purchases go through ShopTask, a small subclass that fixes the
 * platform and supplies the receipt and the result events. A command stays unanswered until the
 * test calls Refuse or Reply, so the order of sending and answering matters.
 */
namespace Solvane.GameModel.Tests;

/// <summary>Offers for the game's own currencies, and what a purchase in the store changes beside the goods.</summary>
public class PurchaseTests
{
    private const long Now = 1_768_478_400;

    /// <summary>
    /// A limit of 0 means no limit, which is why 99 earlier purchases do no harm in the third row.
    /// With 2 of 3 used one more goes through, with 3 of 3 none does. The last row fails on the
    /// price alone, 9 against 10.
    /// </summary>
    [Theory]
    [InlineData(3, 2, 10, true)]
    [InlineData(3, 3, 10, false)]
    [InlineData(0, 99, 10, true)]
    [InlineData(0, 0, 9, false)]
    public void An_offer_has_its_price_and_its_limit(int limit, int purchased, long food, bool expected)
    {
        using var game = new TestSession("""{ "currency": { "_subtypes": { "currency4": {}, "currency5": {} } } }""", $$"""
            { "currencies": [{ "subtype": "currency4", "quantity": {{food}} }],
              "purchasable_rewards": [{ "subtype": "chest", "limit": {{limit}}, "purchased": {{purchased}},
                "costs": [{ "subtype": "currency", "target_subtype": "currency4", "quantity": 10 }],
                "reward": { "currencies": [{ "subtype": "currency5", "quantity": 7 }] } }] }
            """);
        game.Player.Controller = new CorePlayerController();

        Assert.Equal(expected, new PurchasableRewardTask("chest", ActionLocation.Shop).Execute());
        Assert.Equal(expected ? ["/player/purchasable_reward?purchasablereward_subtype=chest"] : [], game.Server.Sent);
        // No reply has been given yet, so price, reward and count are booked as soon as the task
        // runs. The first row ends at (3, 0, 7); a refused one keeps its numbers.
        Assert.Equal(
            expected ? (purchased + 1, food - 10, 7) : (purchased, food, 0),
            (game.Player.purchasableRewards[0].Purchased, game.Player.CurrencySet.Quantity("currency4"),
                game.Player.CurrencySet.Quantity("currency5")));
    }

    /// <summary>
    /// The last offer counts that still ran when it was paid, and whose product was sold; one that was to be bought counts when none did.
    /// It ends when it was paid, if it had no end.
    /// </summary>
    [Theory]
    [InlineData("mf_pack", "a b", "b", 100)]
    [InlineData("", "a special", "special")]
    [InlineData("mf_special", "a special b", "special")]
    [InlineData("mf_pack", "a special", "a")]
    [InlineData("mf_pack", "ending", "ending")]
    [InlineData("mf_pack", "over used", null)]
    [InlineData("mf_pack", "over pressed", "pressed")]
    [InlineData("mf_pack", "over", "over", 100)]
    public void A_purchase_finds_its_offer(string product, string offers, string? expected, int secondsSincePaid = 0)
    {
        using var game = new TestSession();
        // Each value is spliced in behind target_purchase, so a filled one has to start with a
        // comma. An offer still counts for 86,400 seconds after expire_ts: at Now, "ending" has
        // 400 seconds left and "over" has none, yet a payment made 100 seconds earlier still finds
        // "over". "special" sells mf_special in place of the pack's own mf_pack.
        Dictionary<string, string> all = new()
        {
            ["a"] = "", ["b"] = "", ["special"] = """, "sku_overwrite": "mf_special" """, ["ending"] = $""", "expire_ts": {Now - 86_000}""",
            ["over"] = $""", "expire_ts": {Now - 86_400}""", ["used"] = """, "purchased": true""", ["pressed"] = """, "purchased": true""",
        };
        foreach (string offer in offers.Split(' '))
            game.Player.sales.Add((Sale)game.Read<SaleMold>($$"""{ "subtype": "{{offer}}", "target_purchase": "pack" {{all[offer]}} }"""));
        // This alone sets "pressed" apart from "used", since both are already purchased. In rows
        // without it Find gives null and nothing happens.
        game.Player.sales.Find(one => one.subtype == "pressed")?.SetPurchaseInProgress(true);
        var pack = (Purchase)game.Read<PurchaseMold>("""{ "subtype": "pack", "sku": "mf_pack", "tier": 50 }""");

        long paidAt = Now - secondsSincePaid;
        Sale? found = SharedPurchaseUtils.GetTargetSale(game.Player, pack, product, paidAt);
        // Taken before MarkPurchased, which fills in a missing end. "ending" must keep Now -
        // 86,000, while "b", paid 100 seconds ago without an end of its own, must get Now - 100.
        long end = found?.ExpireTime is > 0 and var known ? known : paidAt;
        SharedPurchaseUtils.MarkPurchased(game.Player, pack, found, paidAt);

        Assert.Equal(expected, found?.subtype);
        // Checked before the null test because it holds even in the row where no offer is found.
        Assert.True(game.Player.HighSpinEnabled);
        if (found != null)
            Assert.Equal((true, 1, false, end), (found.Purchased, found.PurchaseCount, found.IsPurchaseInProgress(), found.ExpireTime));
        _ = game.Log;
    }

    [Theory]
    [InlineData(false, "receipt={\"TransactionID\":\"7\",\"Payload\":\"secret\"}&receipt_type=shop", 7)]
    [InlineData(true, "receipt_type=test&receipt={\"TransactionID\":\"7\",\"Payload\":\"\"}", 0)]
    public void A_purchase_sends_its_receipt_and_tells_what_came_of_it(bool isEditor, string parameters, int bonusDays)
    {
        using var game = new TestSession("""{ "reward": { "_subtypes": { "daily": {} } } }""");
        var pack = (Purchase)game.Read<PurchaseMold>($$"""
            { "subtype": "pack", "reward": { "bonus_daily_reward": "daily", "bonus_daily_days": {{bonusDays}} } }
            """);
        game.Shop = FakeService.Of<IShop>((nameof(IShop.GetPurchase), pack));
        var results = new List<PremiumShopEventArgs>();

        // In the editor the receipt keeps its TransactionID but loses its Payload, and
        // receipt_type comes first, so ShopTask's own parameters are not the ones used.
        Assert.Equal([$"/player/purchase?purchase_subtype=pack&{parameters}"], Send());
        game.Server.Refuse(Error.InvalidReceipt);
        Send();
        _ = game.Raised;
        game.Server.Reply();

        Assert.Equal([PurchaseEventType.Fail, PurchaseEventType.Success], results.Select(one => ((PurchasingEventArgs)one).eventType));
        Assert.Equal(bonusDays > 0,
            game.Raised.Any(one => one.Arguments[0] is PledgeRewardEventArgs { pledgeEventType: PledgeEventType.Started }));
        // The task asks the shop service for the purchase; when that yields null, nothing is sent
        // even though the task was given the pack.
        game.Shop = FakeService.Of<IShop>((nameof(IShop.GetPurchase), null));
        Assert.Empty(Send());

        // Builds a new task for each attempt and subscribes before Execute, so the results of both
        // attempts gather in one list, in order.
        string[] Send()
        {
            var task = new ShopTask(pack, isEditor);
            task.PurchaseResultEvent.Add((_, result) => results.Add(result));
            task.Execute();
            return game.Server.Sent;
        }
    }

    /// <summary>
    /// The receipt goes to the base constructor and is read back below as the inherited receipt.
    /// Only isEditor differs between rows.
    /// </summary>
    private sealed class ShopTask(Purchase purchase, bool isEditor) : PurchaseTask(purchase, """{"TransactionID":"7","Payload":"secret"}""")
    {
        protected override bool IsEditor() => isEditor;

        protected override bool IsAndroid() => false;

        protected override void AddStandardPurchaseParams(TaskCommand command) =>
            command.Add("receipt", receipt).Add("receipt_type", "shop");

        protected override PremiumShopEventArgs GetFailedEvent(NetCommandRequest request) =>
            new PurchaseCompleteEventArgs(PurchaseEventType.Fail, purchase, null);

        protected override PremiumShopEventArgs GetPurchaseEvent() =>
            new PurchaseCompleteEventArgs(PurchaseEventType.Success, purchase, receipt);
    }
}
