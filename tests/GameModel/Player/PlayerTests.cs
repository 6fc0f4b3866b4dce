/*
 * Checks the player's own data: how it is read from JSON, names, sales, counters, purchase levels,
 * decorations and preferences. Most tests open a session with the shared molds and read or change
 * the player directly. Those about preferences send requests to a fake server, which answers only
 * when told to, so they can check what holds while an answer is still missing.
 */
namespace Solvane.GameModel.Tests;

public class PlayerTests
{
    /// <summary>
    /// The steps matter to the tests: VIP levels begin at 0, 100 and 300 points, and purchase
    /// levels at 100 and 250, which pay 1 and 10 food.
    /// </summary>
    private const string Molds = """
        {
          "player": { "vip_levels": [{ "points_required": 0 }, { "points_required": 100 }, { "points_required": 300 }],
                      "purchase_levels": [{}, { "xp_required": 100, "reward": { "currencies": [{ "subtype": "food", "quantity": 1 }] } },
                                          { "xp_required": 250, "reward": { "currencies": [{ "subtype": "food", "quantity": 10 }] } }] },
          "currency": { "_subtypes": { "food": {} } }, "reward": {}, "trial": {},
          "vip_level": {}, "purchase_level": {}, "objective": {}, "private_location": {}, "device": {}, "sale": {}, "profile_vanity": {},
          "city": {}, "march": {}, "carrier": { "_subtypes": { "hawk": {} } }, "assigned_carrier": {}
        }
        """;

    [Fact]
    public void Ids_that_mean_nothing_are_not_set()
    {
        using var game = new TestSession(Molds);

        // A realm of 0 and a negative alliance count as not set. An alliance of 0 does count as
        // one, as the next line shows.
        Assert.Equal((0, false, false), Read("""{ "realm": 0, "alliance": -1 }"""));
        Assert.Equal((0, true, false), Read("""{ "alliance": 0 }"""));
        Assert.Equal((7, true, true), Read("""{ "realm": 7, "alliance": 3, "_overwrites": [] }"""));

        (long, bool, bool) Read(string json)
        {
            var player = (Player)game.Read<PlayerMold>(json);
            // Both are missing or both are there; an empty "_overwrites" is enough to have them.
            Assert.Equal(player.Overwrites == null, player.CostOverrides == null);
            return (player.GetRealmUid(), player.HasAlliance(), player.realmUID.HasUniqueId());
        }
    }

    [Fact]
    public void Only_the_owner_sees_objectives_and_private_locations()
    {
        using var game = new TestSession(Molds);

        Player other = Read("""{ "objectives": [{}], "private_locations": [{}] }""");
        // The list of devices is all that sets this player apart from the other one, and it makes
        // the player the owner.
        Player own = Read("""{ "objectives": [{}], "private_locations": [{}], "devices": [{}] }""");

        // The other player's locations are an empty list and not null, because the JSON did name
        // them. Null is left for JSON without them.
        Assert.Equal((0, 0), (other.objectives.Count, other.privateLocations!.Count));
        Assert.Equal((1, 1), (own.objectives.Count, own.privateLocations!.Count));
        Assert.Null(Read("{}").privateLocations);

        Player Read(string json) => (Player)game.Read<PlayerMold>(json);
    }

    [Fact]
    public void Cities_and_marches_know_their_player_and_the_carriers_they_took()
    {
        // The march knows its carrier only by number 4. Subtype and level have to be filled in
        // from the player's carriers.
        using var game = new TestSession(Molds, """
            { "cities": [{}], "march_carriers": [{ "subtype": "hawk", "id": 4, "level": 6 }], "marches": [{ "carriers": [{ "id": 4 }] }], "vip_points": 120 }
            """);

        Assert.Same(game.Player, game.Player.cities.Single().Owner);
        March march = game.Player.marches.Single();
        Assert.Equal(("hawk", 6), (march.carriers[0].carrierSubtype, march.carriers[0].carrierLevel));
        Assert.Same(game.Player, march.owner);
        // 120 points lie between 100 and 300, so the displayed level is 1, while vipLevel is not
        // derived from the points and stays 0.
        Assert.Equal((0, 1), (game.Player.vipLevel, game.Player.displayVipLevel));
    }

    /// <summary>
    /// Valid are 3 to 16 characters with at most one plain blank between two words. Characters that
    /// show nothing or turn the direction of the text make a name invalid, even beside enough
    /// letters. The joiner inside an emoji is allowed, as the astronaut shows.
    /// </summary>
    [Theory]
    [InlineData("ab", false)]
    [InlineData("abc", true)]
    [InlineData("two words", true)]
    [InlineData("three small words", false)]
    [InlineData("two  blanks", false)]
    [InlineData("tab\tbed", false)]
    [InlineData("two\u2028lines", false)]
    [InlineData("sixteen_letters_", true)]
    [InlineData("\u200B\u200B\u200B", false)]
    [InlineData("\u202Eabc", false)]
    [InlineData("\u3164\u3164\u2800a", false)]
    [InlineData("Ada \U0001F469\u200D\U0001F680", true)]
    [InlineData("seventeen_letters", false)]
    [InlineData("", false)]
    [InlineData(null, false)]
    public void Names_have_one_or_two_words(string? name, bool valid) => Assert.Equal(valid, Player.IsValidName(name));

    /// <summary>
    /// A name counts as unchanged only if it is the player's own id in digits. The same digits with
    /// another id are a chosen name, and so is an empty one.
    /// </summary>
    [Theory]
    [InlineData("12345", 12345, "Player#12345", false)]
    [InlineData("12345", 999, "12345", true)]
    [InlineData("Mira", 12345, "Mira", true)]
    [InlineData("", 12345, "", true)]
    public void Who_has_no_name_yet_goes_by_a_number(string name, long uid, string shown, bool hasChanged)
    {
        using var game = new TestSession(Molds);
        var player = new Player("player", "player") { Name = name, UniqueId = uid };

        Assert.Equal((shown, hasChanged), (player.GetDisplayName(), SharedPlayerUtils.HasChangedName(player)));
    }

    [Fact]
    public void A_new_sale_replaces_the_older_ones_of_its_purchase()
    {
        using var game = new TestSession(Molds);
        // At this point no player service allows the sale, so it is dropped without an event.
        game.Player.AddSale(Offer("gems_small", 1));
        Assert.Empty(game.Player.sales);

        game.Services.AddService(FakeService.Of<IPlayerService>((nameof(IPlayerService.CanAddSale), true)));
        // The third offer has the same purchase as the first and pushes it out, which leaves
        // priorities 2 and 3. Each of the three additions is told, the removal is not.
        foreach (Sale sale in new[] { Offer("gems_small", 1), Offer("gems_big", 2), Offer("gems_small", 3) })
            game.Player.AddSale(sale);

        Assert.Equal([2, 3], game.Player.sales.Select(one => one.Priority));
        Assert.Equal(3, game.Raised.Length);

        static Sale Offer(string purchase, int priority) => new("sale", "sale") { TargetPurchase = purchase, Priority = priority };
    }

    /// <summary>
    /// The end itself already counts as over, and the grace period ends exactly 86,400 seconds
    /// later. Without an end a sale never expires.
    /// </summary>
    [Theory]
    [InlineData(null, false, false)]
    [InlineData(-1, false, false)]
    [InlineData(0, true, false)]
    [InlineData(86_399, true, false)]
    [InlineData(86_400, true, true)]
    public void A_sale_can_be_paid_for_a_day_after_its_end(int? secondsSinceEnd, bool isOver, bool isGraceOver)
    {
        using var game = new TestSession(Molds);
        // The subtraction comes before the ??, so null gives an ExpireTime of 0, which stands for
        // no end.
        var sale = new Sale("sale", "sale") { ExpireTime = game.Now - secondsSinceEnd ?? 0 };

        Assert.Equal((isOver, isGraceOver), (sale.IsExpired(includeGracePeriod: false), sale.IsExpired(includeGracePeriod: true)));
    }

    [Fact]
    public void Each_change_of_a_counter_is_told_with_the_quantity_before_and_after()
    {
        using var game = new TestSession(Molds);
        var counter = new Counter("counter", "wins") { Quantity = 6 };

        // The counter's own operator, which tells of the change like Add does. Nothing stops a
        // counter at zero, as the last step to -2 shows.
        counter++;
        counter.Reset();
        counter.Add(-2);

        Assert.Equal(
            [(6, 7), (7, 0), (0, -2)],
            game.Raised.Select(one => (CounterEventArgs)one.Arguments[0]!).Select(one => (one.previousQuantity, one.quantity)));
    }

    [Fact]
    public void Of_several_purchase_levels_passed_at_once_the_last_one_pays()
    {
        using var game = new TestSession(Molds);
        game.Player.Controller = new CorePlayerController();
        _ = game.Raised;

        // 260 passes both 100 and 250 but pays only the 10 food of the second, not 11. The single
        // point after it reaches no level and is told only as points.
        game.Player.AddPurchaseXp(260);
        game.Player.AddPurchaseXp(1);

        Assert.Equal((261, 10), (game.Player.PurchaseXp, game.Player.CurrencySet.Quantity("food")));
        PurchaseXPEventArgs[] told = [.. game.Raised.Select(one => one.Arguments[0]).OfType<PurchaseXPEventArgs>()];
        Assert.Equal([PurchaseXPEventType.LevelUp, PurchaseXPEventType.AddPoints, PurchaseXPEventType.AddPoints],
            told.Select(one => one.EventType));
        // Should the first event be of another type, default gives (0, 0) and the check fails.
        Assert.Equal((0, 2), told[0] is PurchaseXPLevelUpEventArgs up ? (up.oldLevel, up.newLevel) : default);
    }

    [Fact]
    public void Only_one_of_each_decoration_is_owned()
    {
        using var game = new TestSession(Molds);
        var frame = new ProfileVanity("profile_vanity", "golden_frame");

        game.Player.AddProfileVanity(frame);
        // A clone is another object with the same subtype, so ownership cannot be decided by
        // reference.
        game.Player.AddProfileVanity((ProfileVanity)frame.Clone());

        Assert.Single(game.Player.profileVanity);
        Assert.Equal(["W Attempted to add golden_frame but is already owned"], game.Log);
    }

    [Fact]
    public void What_failed_is_told_to_the_server_once_and_without_what_may_be_secret()
    {
        using var game = new TestSession("""{ "preference": { "_subtypes": { "debug": {} } } }""");
        // The command fails with an argument that must not leave the device. Its name may be
        // reported, its token may not.
        NetCommand command = TaskCommand.Player("sign_in").Add("token", "s3cret").Build();
        game.Reporter.GetLastErrors().Add(new NetworkError(Error.FatalSyncError, 5, command.Command));

        PlayerPreferenceUtils.UpdateErrorMessages();
        // With no new error since the first call, the second has nothing to send.
        PlayerPreferenceUtils.UpdateErrorMessages();

        string sent = Assert.Single(game.Server.Sent);
        Assert.Contains("FatalSyncError", sent);
        Assert.Contains("sign_in", sent);
        Assert.DoesNotContain("s3cret", sent);
    }

    [Fact]
    public void Purchases_that_follow_each_other_are_all_noted()
    {
        using var game = new TestSession("""{ "preference": { "_subtypes": { "purchases": {} } } }""");

        PlayerPreferenceUtils.StorePurchaseInPreferences("first_pack");
        // The first purchase has no answer yet, so the second must build on the value that was
        // sent and not on the confirmed one.
        PlayerPreferenceUtils.StorePurchaseInPreferences("second_pack");
        // Answers one request only. The third purchase is thus stored while the second is still
        // open.
        game.Server.Reply();
        PlayerPreferenceUtils.StorePurchaseInPreferences("third_pack");

        game.Server.Reply();
        game.Server.Reply();
        string noted = game.Player.GetPreference("purchases")!.Value;
        Assert.All((string[])["first_pack", "second_pack", "third_pack"], pack => Assert.Contains(pack, noted));
    }

    [Fact]
    public void A_preference_that_is_set_twice_stays_set_when_the_server_refuses_the_second_time()
    {
        using var game = new TestSession("""{ "preference": { "_subtypes": { "tutorial": {} } } }""");
        Assert.True(new PlayerPreferenceSetTask("tutorial", "done").Execute());
        Assert.True(new PlayerPreferenceSetTask("tutorial", "done").Execute());

        game.Server.Reply();
        // After the refusal the value falls back to what the first answer confirmed, not to the
        // state before both.
        game.Server.Refuse(Error.LookupNotFound);
        Assert.Equal("done", game.Player.GetPreference("tutorial")?.Value);
    }

    /// <summary>
    /// At most ten entries stay, so 8 old and 4 new leave 6 and 4. The text must also fit the
    /// limit: three entries such as {"time":101} make 51 characters with what surrounds them, a
    /// fourth would make 64, so a limit of 52 keeps three. The oldest go first.
    /// </summary>
    [Theory]
    [InlineData(8, 4, 2048, 6, 4)]
    [InlineData(12, 1, 2048, 9, 1)]
    [InlineData(0, 1, 2048, 0, 1)]
    [InlineData(8, 4, 52, 0, 3)]
    [InlineData(8, 4, 5, 0, 0)]
    public void A_history_keeps_the_newest_entries_that_fit(int old, int added, int limit, int oldKept, int addedKept)
    {
        string? before = old == 0 ? null : new JsonData { ["errors"] = Entries(0, old) }.ToJson();

        string? after = PlayerPreferenceUtils.AddToHistory(before, "errors",
            [.. Entries(100, added).Items.OfType<JsonData>()], _ => true, limit);

        // When nothing fits there may be no text or no list at all, and both count as no entries.
        IEnumerable<int> kept = JsonData.Parse(after ?? "{}").Get("errors")?.Items.Select(one => one.GetInt("time")) ?? [];
        // Old entries are numbered from 0 and new ones from 100, so the numbers show which were
        // kept and in what order.
        Assert.Equal([.. Enumerable.Range(old - oldKept, oldKept), .. Enumerable.Range(100 + added - addedKept, addedKept)], kept);

        static JsonData Entries(int first, int count) =>
            JsonData.NewArray(Enumerable.Range(first, count).Select(time => new JsonData { ["time"] = time }));
    }

    /// <summary>
    /// Text that is no number gives 0 and counts as not loaded, so it can be told from a stored 0.
    /// </summary>
    [Theory]
    [InlineData("17", 17, true)]
    [InlineData("soon", 0, false)]
    public void Sales_at_the_log_in_know_what_was_stored_of_the_last_one(string stored, long value, bool isLoaded)
    {
        // The shared molds have no preferences, so the one needed here is slipped in before the
        // devices.
        using var game = new TestSession(
            Molds.Replace("\"device\"", "\"preference\": { \"_subtypes\": { \"log_in_sale\": {} } }, \"device\"", StringComparison.Ordinal),
            $$"""{ "preferences": [{ "subtype": "log_in_sale", "value": "{{stored}}" }] }""");
        var sale = new LogInSale();
        // Attaching the controller to the player is what loads the stored value, and detaching it
        // below clears it again.
        game.Player.Controller = new CorePlayerController { LogInSaleController = sale };
        Assert.Equal((value, isLoaded), (sale.Last!.Value, sale.Last.IsLoaded));
        game.Player.Controller = null;
        Assert.Null(sale.Last);
    }

    /// <summary>
    /// Makes the base class's Preferences visible to the test.
    /// </summary>
    private sealed class LogInSale : AbstractLogInSaleController
    {
        public SharedLogInSalePreferences? Last => Preferences;
    }
}
