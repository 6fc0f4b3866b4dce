/*
 * Buys goods through the store's commands and checks which receipts the server honours, how often,
 * and under which kind of server. Each test pays with /store/pay, takes the purchase_id from the
 * reply, puts it into a receipt and hands that to /player/purchase. AnswerAsync reduces a reply to
 * its error code, while Read and Visit look at or prepare the player behind the commands. The
 * purchase lives in the server's store between the two calls, so paying has to come before
 * delivering, and the clock and the restarts work on that same stored state.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>Receipts that somebody could make up, borrow or use again.</summary>
public sealed class ReceiptTests : MarchWorld
{
    /// <summary>
    /// Placeholder in the rows below. Attributes take only constants, whereas the id of a purchase
    /// is known only once the store has answered.
    /// </summary>
    private const string Paid = "PAID";

    /// <summary>
    /// The type decides where the id is looked for: "samsung" reads it from the purchaseId inside
    /// Payload, "test" from TransactionID. So the samsung row with a right TransactionID but no
    /// Payload fails. The other refusals are another player, other goods, an id nobody was given, a
    /// Payload that is no JSON and a receipt that is no JSON. An empty receipt and an unknown
    /// product have errors of their own.
    /// </summary>
    [Theory]
    [InlineData(Mira, "shards_500", "samsung",
        """{"Store":"SamsungApps","TransactionID":"","Payload":"{\"purchaseId\":\"PAID\"}"}""", Error.None)]
    [InlineData(Mira, "shards_500", "test", """{"Store":"SamsungApps","TransactionID":"PAID","Payload":""}""", Error.None)]
    [InlineData(Joel, "shards_500", "test", """{"TransactionID":"PAID"}""", Error.InvalidReceipt)]
    [InlineData(Mira, "shards_14000", "test", """{"TransactionID":"PAID"}""", Error.InvalidReceipt)]
    [InlineData(Mira, "shards_500", "test", """{"TransactionID":"made up"}""", Error.InvalidReceipt)]
    [InlineData(Mira, "shards_500", "samsung", """{"TransactionID":"PAID","Payload":""}""", Error.InvalidReceipt)]
    [InlineData(Mira, "shards_500", "samsung", """{"Payload":"{"}""", Error.InvalidReceipt)]
    [InlineData(Mira, "shards_500", "samsung", "PAID", Error.InvalidReceipt)]
    [InlineData(Mira, "shards_500", "test", "", Error.ReceiptEmpty)]
    [InlineData(Mira, "unknown", "test", """{"TransactionID":"PAID"}""", Error.SaleNotFound)]
    public async Task Only_the_buyers_own_receipt_for_these_goods_counts(
        long player, string purchase, string type, string receipt, Error expected)
    {
        // Mira pays for shards_500 in each row, whoever claims the goods afterwards and whatever
        // they ask for.
        JsonData sold = await CallAsync(Mira, "/store/pay?product_id=mf_shards_500");
        string paid = (string)sold["data"]!["result"]!["purchase_id"];
        // The id is put in first and the whole receipt escaped after that, so its quotes and
        // braces survive the query string.
        string command = $"/player/purchase?purchase_subtype={purchase}&receipt_type={type}&receipt="
            + Uri.EscapeDataString(receipt.Replace(Paid, paid, StringComparison.Ordinal));

        Assert.Equal(expected, await AnswerAsync(player, command));
        // A receipt that has been accepted must be refused when it comes again, here with one more
        // parameter.
        if (expected == Error.None)
            Assert.Equal(Error.SalePurchased, await AnswerAsync(player, command + "&deferred=0"));
        // Counted after the second try as well, so an accepted receipt leaves one reward in total,
        // and a refused one leaves none with the player who tried.
        int entries = Read(player, one => one.notifications.Count(entry => entry.Reward != null));
        Assert.Equal(expected == Error.None ? 1 : 0, entries);
    }

    [Fact]
    public async Task Goods_that_a_client_could_not_take_are_there_when_the_game_starts_again()
    {
        // The offer multiplies the shards of this purchase by 1.5, so 500 become the 750 expected
        // at the end.
        Visit(Mira, player => player.AddSale(new Sale("sale", "half_more") { TargetPurchase = "shards_500", PremiumMultiply = 1.5 }));
        long before = Read(Mira, player => player.CurrencySet.Quantity("currency1"));
        string paid = (string)(await CallAsync(Mira, "/store/pay?product_id=mf_shards_500"))["data"]!["result"]!["purchase_id"];
        await CallAsync(Mira, $"/player/purchase?purchase_subtype=shards_500&receipt_type=test&receipt={{\"TransactionID\":\"{paid}\"}}");
        // Because of the <= this adds one notice more than InboxRoom.OfTab, all of them later than
        // the purchase, whose goods must not get lost behind them.
        Visit(Mira, player =>
        {
            for (int i = 0; i <= InboxRoom.OfTab; i++)
                Inbox.Tell(player, NotificationType.Misc, NotificationSource.DroneReady, new Report(), (_, data) => data);
        });

        // Loading twice shows that the goods are paid in once: a second payment would make it more
        // than 750.
        await CallAsync(Mira, "/player/load");
        await CallAsync(Mira, "/player/load");

        Assert.Equal(before + 750, Read(Mira, player => player.CurrencySet.Quantity("currency1")));
    }

    [Fact]
    public async Task Nobody_fills_the_inbox_or_the_disk_with_purchases()
    {
        // Sent along with each payment, to show below that a delivered purchase keeps none of it.
        string note = new('x', 16_000);
        for (int i = 0; i < 50; i++)
        {
            JsonData sold = await CallAsync(Mira, $"/store/pay?product_id=mf_shards_500&pass_through={note}");
            string paid = (string)sold["data"]!["result"]!["purchase_id"];
            Assert.Equal(Error.None, await AnswerAsync(
                Mira, $"/player/purchase?purchase_subtype=shards_500&receipt_type=test&receipt={{\"TransactionID\":\"{paid}\"}}"));
            Assert.Equal("", Server.Change(store => store.Payments.Find(paid)!.Receipt.PassThrough));
        }

        // Fifty deliveries without a load in between use up the room, so the next payment is
        // refused. Loading makes room again.
        Assert.Equal(Error.SecurityLimit, await AnswerAsync(Mira, "/store/pay?product_id=mf_shards_500"));
        await CallAsync(Mira, "/player/load");
        Assert.Equal(Error.None, await AnswerAsync(Mira, "/store/pay?product_id=mf_shards_500"));
    }

    /// <summary>No window shows them at another time. They hold troops that newcomers could not train for months.</summary>
    [Fact]
    public async Task Packs_of_an_offer_are_sold_while_it_runs_and_as_often_as_it_may_be_had()
    {
        // Without a sale that targets it, the pack cannot be paid for at all.
        Assert.Equal(Error.SaleNotFound, await AnswerAsync(Mira, Pay("mech_pack")));
        Visit(Mira, player =>
        {
            // Both offers end in ten minutes and allow one purchase each.
            foreach (string pack in new[] { "mech_pack", "prototype_pack" })
                player.AddSale(new Sale("sale", pack) { TargetPurchase = pack, PurchaseLimit = 1, ExpireTime = Server.Now + 600 });
        });

        Assert.Equal(Error.None, await DeliverAsync("mech_pack", await PayAsync("mech_pack")));
        // The offer still runs here, so it is the PurchaseLimit of 1 that refuses the second
        // payment.
        Assert.Equal(Error.SaleNotFound, await AnswerAsync(Mira, Pay("mech_pack")));

        // What was paid in time can be had when the offer is long over, too.
        string paid = await PayAsync("prototype_pack");
        // Three days in minutes, far beyond the 600 seconds of the offer.
        Wait(60 * 24 * 3);
        // Paying again for what has not been delivered yet gives back the same id, even now. Only
        // delivery closes the purchase, after which the next payment finds no sale.
        Assert.Equal(paid, await PayAsync("prototype_pack"));
        Assert.Equal(Error.None, await DeliverAsync("prototype_pack", paid));
        Assert.Equal(Error.SaleNotFound, await AnswerAsync(Mira, Pay("prototype_pack")));

        static string Pay(string pack) => $"/store/pay?product_id=mf_{pack}";

        async Task<string> PayAsync(string pack) => (string)(await CallAsync(Mira, Pay(pack)))["data"]!["result"]!["purchase_id"];

        Task<Error> DeliverAsync(string pack, string paid) => AnswerAsync(
            Mira, $"/player/purchase?purchase_subtype={pack}&receipt_type=test&receipt={{\"TransactionID\":\"{paid}\"}}");
    }

    [Fact]
    public async Task A_live_server_takes_nothing_that_was_paid_without_money()
    {
        // Paid before the server turns live, since a live one already refuses /store/pay, as
        // checked below. The new type is set before the restart, and the purchase has to outlast
        // it to be refused for its kind.
        string paid = (string)(await CallAsync(Mira, "/store/pay?product_id=mf_shards_500"))["data"]!["result"]!["purchase_id"];
        Type = ServerType.Live;
        await RestartAsync();

        Assert.Equal(Error.InvalidReceipt, await AnswerAsync(
            Mira, $"/player/purchase?purchase_subtype=shards_500&receipt_type=test&receipt={{\"TransactionID\":\"{paid}\"}}"));
        Assert.Equal(Error.SaleNotFound, await AnswerAsync(Mira, "/store/pay?product_id=mf_shards_500"));
        Assert.Equal(Error.ControlFailure, await AnswerAsync(Mira, "/video/watched?placement=HUD"));
    }

    /// <summary>
    /// The number is read as an int and then taken as an Error. Replies that succeed carry the
    /// field too, as Error.None.
    /// </summary>
    private async Task<Error> AnswerAsync(long player, string command) => (Error)(int)(await CallAsync(player, command))["error"];
}
