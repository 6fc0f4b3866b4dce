/*
 * Checks what allies receive when one of them wins, buys or collects something, and that the giver
 * gets no share of it. Nearly every test founds Mira's alliance, takes Joel in, lets Mira earn
 * something and then counts the caches in Joel's hands. The sharing is reached through real
 * requests, apart from the first test, which runs the small ShareSpoils command defined at the
 * end.
 */
namespace Solvane.LocalServer.Tests;

/// <summary>What allies get of what one of them has won.</summary>
public sealed class SpoilsTests : AllianceWorld
{
    [Fact]
    public async Task Allies_share_spoils_and_reports()
    {
        await FoundAsync();
        await TakeInAsync();
        // The command is handed its call directly, without a request to its path.
        Server.Change(store => new ShareSpoils().Handle(new CommandCall(Mira, new FormParameters(""), store, Server.World)));
        // Two equal caches of one each arrive as a single entry with a quantity of 2, marked with
        // the name of the giver.
        Assert.Equal((2, "1"), Read(Joel, player => (player.caches.Single().Quantity, player.caches.Single().SourcePlayerName)));
        Assert.Empty(Read(Mira, player => player.caches.ToArray()));

        var report = new Notification("notification", "march") { Id = 7 };
        report.SetData(["source", "intent"], ["attacked", "2"]);
        // The request below names the report by its id alone, so it has to be among Mira's
        // notifications first.
        Visit(Mira, player => player.notifications.Add(report));
        await DoAsync(Mira, "/alliance/chat_notification?notification_id=7");
        JsonData line = (await DoAsync(Joel, "/alliance/chat_poll?last_id=0&limit=50"))["chat"]!.Items.Last()!;
        Assert.Equal((2, "attacked"), ((int)line["display"], SystemLine.Read((string)line["content"])!.Report!.Source));
    }

    [Fact]
    public async Task Allies_have_a_share_in_what_is_bought_without_money_too()
    {
        const string Pack = "mini_builder_pack";
        const string Purchase = "/player/purchase_for_costs?purchase_subtype=" + Pack;
        await FoundAsync();
        await TakeInAsync();
        Visit(Mira, player =>
        {
            player.AddSale(new Sale("sale", Pack) { TargetPurchase = Pack, costs = { new Cost("currency", "currency4", 10) } });
            // One less than the price of 10, so the first attempt fails. With 25 the purchase goes
            // through and leaves 15.
            player.CurrencySet.SetCurrency("currency4", 9, RewardSource.Unknown);
        });
        Assert.Equal(Error.LookupNotFound, await RefusedAsync(Mira, Purchase));
        Visit(Mira, player => player.CurrencySet.SetCurrency("currency4", 25, RewardSource.Unknown));
        // Noted before the purchase, because the pack itself pays out in this currency.
        long shards = Read(Mira, Shards);
        await DoAsync(Mira, Purchase);
        Assert.Equal("bronze_alliance_cache", Read(Joel, player => Assert.Single(player.caches).subtype));
        Assert.Equal(15, Read(Mira, player => player.CurrencySet.Quantity("currency4")));
        Assert.True(Read(Mira, Shards) > shards);
        // The money would do for another one, with 15 left at a price of 10, but the sale is used
        // up.
        Assert.Equal(Error.SaleNotFound, await RefusedAsync(Mira, Purchase));

        static long Shards(Player player) => player.CurrencySet.Quantity("currency1");
    }

    [Fact]
    public async Task Whoever_collects_the_prize_of_an_alliances_challenge_leaves_something_for_the_others()
    {
        await FoundAsync();
        await TakeInAsync();
        await DoAsync(Mira, "/player/load");
        Challenge power = Read(Mira,
            player => player.NetworkChallenges!.activeChallenges.Find(one => one.subtype == "challenge_alliance_gain_power_event")!);
        // So many points that nobody else can come near, which secures the first place whatever
        // the other participants have.
        Visit(Mira, player => player.GetChallengeContribution(power.UniqueId)!.AddPoints(1_000_000_000));
        // One second past the end, as the prize is collected from a challenge that is over.
        Clock.Advance(DateTimeOffset.FromUnixTimeSeconds(power.EndTime + 1) - Clock.GetUtcNow());
        await DoAsync(Mira, "/player/load?fields[]=_challenges");
        await DoAsync(Mira, $"/challenge/collect_position?challenge_uid={power.UniqueId}");
        Assert.Equal(["events_epic_alliance"],
            Read(Joel, player => player.caches.Where(one => one.SourcePlayer == Mira).Select(one => one.subtype).ToArray()));
    }

    /// <summary>By then nobody knows any more how many points the others had.</summary>
    [Fact]
    public async Task Whoever_comes_back_too_late_to_collect_gets_the_prize_of_their_place_and_leaves_something_for_the_others()
    {
        await FoundAsync();
        await TakeInAsync();
        await DoAsync(Mira, "/player/load");
        await DoAsync(Joel, "/player/load");
        AddPoints(Mira, "challenge_gain_power_event", 1_000_000_000);
        AddPoints(Mira, "challenge_alliance_gain_power_event", 1_000_000_000);
        // One point more than Mira, so she is second alone and first with her alliance. That
        // leaves exactly one first prize in her letter.
        AddPoints(Joel, "challenge_gain_power_event", 1_000_000_001);
        Close(Mira);
        // Five rounds of four days make 20 days. Joel keeps asking for the challenges while Mira
        // is away, so the world moves on without her.
        for (int days = 0; days < 20; days += 4)
        {
            Wait(4 * 24 * 60);
            await DoAsync(Joel, "/player/load?fields[]=_challenges");
        }

        await ReturnAsync(Mira);
        await DoAsync(Mira, "/player/load");
        // Single also proves that one letter covers everything she missed. Splitting it at the
        // name of the prize gives one part more than there are prizes, so 2 parts mean one.
        string letter = Read(Mira, player => player.notifications.Single(one => one.GetSource() == NotificationSource.GrantItem)
            .GetData(NotificationWords.Reward)!);
        // First places bring one: that of the alliance, as alone Joel was better.
        Assert.Equal(2, letter.Split("bundle_speedup_chest").Length);
        Assert.Equal(["events_epic_alliance"],
            Read(Joel, player => player.caches.Where(one => one.SourcePlayer == Mira).Select(one => one.subtype).ToArray()));

        void AddPoints(long uid, string challenge, long points) => Visit(uid, player => player.GetChallengeContribution(
            player.NetworkChallenges!.activeChallenges.Find(one => one.subtype == challenge)!)!.AddPoints(points));
    }

    /// <summary>Whoever wins a place leaves something for each ally, and neighbours do the same.</summary>
    [Fact]
    public async Task A_hunt_gives_allies_a_cache_that_opens_once()
    {
        await FoundAsync(AllianceStatus.Open);
        await TakeInAsync();
        Wait(4);
        (int X, int Y) den = Put("invader_1", 105, 100);
        OnMap(map =>
        {
            Location monster = map.LocationAt(Realms.Home, den.X, den.Y)!;
            // Weak enough to fall to a single hunt, so that one march brings the win.
            monster.MonsterHealth = 10;
            map.Change(monster);
        });
        await SendAsync(Mira, MarchIntent.Hunt, den, hero: true, more: "&chain=1");
        Wait(3);
        Assert.Equal("hunting_monster_alliance", Read(Joel, player => Assert.Single(player.caches).subtype));
        Assert.Empty(Read(Mira, player => player.caches.ToArray()));

        long xp = Read(Joel, player => player.NetworkAlliance!.CacheXp);
        await DoAsync(Joel, "/cache/claim?cache_id=0&quantity=1");
        // The cache was the last one, so the same request has nothing left to open.
        Assert.NotEqual(Error.None, await RefusedAsync(Joel, "/cache/claim?cache_id=0&quantity=1"));
        // The refused attempt must not count either: the alliance has gained 300 once, not 600.
        Assert.Equal((0, xp + 300), Read(Joel, player => (player.caches.Count, player.NetworkAlliance!.CacheXp)));

        Wait(12);
        // Mira's list was empty after her own hunt, so this cache must come from someone else,
        // namely a neighbour.
        Assert.True(Neighbours.IsNeighbour(Read(Mira, player => Assert.Single(player.caches).SourcePlayer)));
    }

    /// <summary>Friends who fight without a pause would bring each other days of speed-ups in an hour.</summary>
    [Fact]
    public async Task Allies_get_something_for_a_hundred_wins_a_day()
    {
        await FoundAsync();
        await TakeInAsync();
        // Enough for the three attacks of 400 below even if a few fall, as those who return can go
        // again.
        Visit(Mira, player => player.GetHome()!.AddUnits(Unit.Create(Infantry, Mira, 1000)));
        // Uses up 99 of the day's hundred, so the next win is the last that brings something.
        Server.Change(store => Server.World.Visit(store, Mira, player => DailyAllowance.SharedWins.Use(store, player, 99)));
        Assert.Equal(1, await WinAsync());
        Assert.Equal(1, await WinAsync());
        Wait(24 * 60);
        // WinAsync returns all that Joel holds, not what the last win added. The sums 1, 1 and 2
        // therefore mean: shared, not shared, and shared again on the next day.
        Assert.Equal(2, await WinAsync());

        async Task<int> WinAsync()
        {
            await SendAsync(Mira, MarchIntent.AttackNpc, Put("scavengers_sector_1", 105, 100), units: 400);
            Wait(3);
            return Read(Joel, player => player.caches.Sum(one => one.Quantity));
        }
    }

    /// <summary>Stands for whatever brings caches to allies.</summary>
    private sealed class ShareSpoils : PlayerCommand
    {
        public override string Path => "/test/share_spoils";

        protected override ServerReply Handle(CommandCall call, Player player)
        {
            // The cast turns the mold into a cache of its own kind, whose quantity can be set.
            var cache = (Cache)MoldManager.Get()!.GetMold<CacheMold>("gold_alliance_cache")!;
            cache.Quantity = 1;
            // The same cache is passed twice, which the first test expects to see as a quantity of
            // 2.
            Spoils.Share(call, player, [cache, cache]);
            return ServerReply.Success();
        }
    }
}
