/*
 * Checks how a player's stats are summed from their sources, and what depends on them: power
 * reports, storage limits and the collecting of resources. The same stat can be had through
 * GetStatValue, through CalculateStat or by sending an IStatQuery through QueryStats, and the
 * tests hold these ways against each other. Buffs count only while they last, so moving the clock
 * or asking with an offset changes the result. SumQuery is a small query of the tests' own that
 * adds up modifiers as they are handed to it.
 */
namespace Solvane.GameModel.Tests;

public class StatTests
{
    private const string Storage = "structure_currency4_storage_modifier";

    /// <summary>A source of each kind, which adds a power of two, so that the sum tells who is missing.</summary>
    [Fact]
    public void Every_source_adds_to_a_stat()
    {
        using TestSession game = SmallCity.Open("""
            { "subtype": "commandpost",
              "heroes": [{ "levels": [{ "stats": [{ "subtype": "march_speed", "value": 0.0, "modifier": 8.0 }] }] }] }
            """);
        Player player = game.Player;
        // The sources add 1 for the VIP level, 2 for the headquarters, 4 for research, 8 for the
        // hero, 16 for the title, 32 for the buff and 64 for the won realm war. A sum of 119
        // instead of 127 would thus point to the hero.
        player.vipLevels[0].stats.Add(Of(1));
        game.Structure("headquarters").GetCurrentLevel()!.stats.Add(Of(2));
        player.research.Add((Research)game.Read<ResearchMold>("""{ "subtype": "drill", "level": 1 }"""));
        player.research[0].GetCurrentLevel()!.stats.Add(Of(4));
        player.Title = new Title("title", "baron");
        player.Title.stats.Add(Of(16));
        player.BuffManager.AddBuff(Buff.CreateBuff("march_speed", BuffSourceType.Item, 0, 32, 100, permanent: false), 1);
        // The player's realm has to be the one with more points, 2 against 1, or the winner's buff
        // of 64 would not count.
        player.HomeRealm = 5;
        player.RealmWar = (RealmWar)game.Read<RealmWarMold>("""
            { "resolved": true, "assigned_realms": [{ "realm": 5, "points": 2 }, { "realm": 6, "points": 1 }],
              "winner_buffs": [{ "subtype": "march_speed", "modifier": 64.0 }] }
            """);

        Assert.Equal(1 + 2 + 4 + 8 + 16 + 32 + 64, player.GetStatValue("march_speed"));
        // The buff lasts 100 seconds and no longer counts at second 100 itself, so exactly its 32
        // is missing.
        Assert.Equal(1 + 2 + 4 + 8 + 16 + 64, player.GetStatValue("march_speed", offset: 100));
        Assert.Equal(player.GetStatValue("march_speed"), player.CalculateStat("march_speed")!.CalculateValue());
        var query = new SumQuery("march_speed");
        player.QueryStats(query);
        Assert.Equal(player.GetStatValue("march_speed"), query.Modifier);

        static Stat Of(double modifier) => new("stat", "march_speed") { Modifier = modifier };
    }

    [Fact]
    public void An_undefined_stat_counts_for_nothing()
    {
        using TestSession game = SmallCity.Open();

        Assert.Null(game.Player.CalculateStat("luck"));
        Assert.Equal(0, game.Player.GetStatValue("luck"));
        // Both questions log the error, one line each, though one answers null and the other 0.
        Assert.Equal(["E Stat luck not defined for Player.", "E Stat luck not defined for Player."], game.Log);
    }

    /// <summary>0.3 - 0.2 - 0.1 is a little less than nothing for a computer, which would read "-0%".</summary>
    [Fact]
    public void What_is_taken_away_in_parts_leaves_nothing()
    {
        using TestSession game = SmallCity.Open();
        double[] parts = [0.3, -0.2, -0.1];
        foreach (double part in parts)
            game.Player.BuffManager.AddBuff(Buff.CreateBuff("march_speed", BuffSourceType.Item, 0, part, 100, permanent: false), 1);

        Assert.Equal(0, game.Player.CalculateStat("march_speed")!.Modifier);
        // Negative zero equals zero as a number, so the check above would let it through; only as
        // text does it show, as "-0".
        Assert.Equal("0", $"{game.Player.GetStatValue("march_speed")}");
    }

    [Fact]
    public void Asking_for_a_value_leaves_no_garbage()
    {
        using TestSession game = SmallCity.Open("""{ "subtype": "barracks", "level": 1 }, { "subtype": "commandpost", "level": 0 }""");
        // One call goes ahead of the measuring, so that whatever is set up on first use isn't
        // counted.
        game.Player.GetStatValue(Storage);
        long before = GC.GetAllocatedBytesForCurrentThread();

        for (int i = 0; i < 100; i++)
            game.Player.GetStatValue(Storage);

        // The counter covers this thread alone, so tests running beside it don't disturb it. The
        // match is exact: a single small object in any of the hundred calls would fail it.
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }

    [Fact]
    public void Power_is_reported_once_a_frame()
    {
        using TestSession game = SmallCity.Open();

        game.Player.AddPower(100, false, PowerChangeSource.Reward);
        game.Player.SubtractPower(40, PowerChangeSource.UnitDiscard);
        // A negative gain is ignored: 100 - 40 leaves 60, not 57.
        game.Player.AddPower(-3, false, PowerChangeSource.Reward);
        game.Frame();
        // The changes are gathered until the frame ends and told in one event, with gains and
        // losses keeping separate sources.
        var report = (PowerEventArgs)Assert.Single(game.Raised).Arguments[0]!;
        Assert.Equal((60, 60), (report.current, report.change));
        Assert.Equal((PowerChangeSource.Reward, PowerChangeSource.UnitDiscard), (report.gainSourceFlags, report.lossSourceFlags));
        game.Player.AddPower(50, false, PowerChangeSource.Reward);
        game.Player.SubtractPower(50, PowerChangeSource.UnitDiscard);
        game.Frame();

        // Plus 50 and minus 50 cancel out, and a frame without a net change reports nothing. The
        // list is empty although the first frame filled it, so it holds the events of the latest
        // frame only.
        Assert.Empty(game.Raised);
    }

    [Fact]
    public void The_minute_s_query_knows_what_each_single_question_tells()
    {
        using TestSession game = SmallCity.Open();
        foreach (var (stat, modifier) in new[] { (Storage, 0.5), ("currency4_generate_modifier", 0.25) })
            game.Player.BuffManager.AddBuff(Buff.CreateBuff(stat, BuffSourceType.Item, 0, modifier, 60, permanent: false), 1);
        var query = new GenerateModifierQuery();

        // The same query object is used twice to show that Init clears the sums of the run before;
        // otherwise the second round would count the buffs double.
        foreach (int _ in new[] { 1, 2 })
        {
            query.Init(game.Player);
            game.Player.QueryStats(query);
            CurrencyInfo food = query.GetLiteCurrencies().Single(one => one.subtype == "currency4");
            // The base limit of 1_000 grows by the modifier 0.5 to 1_500. The other buff shows up
            // in the generate modifier alone.
            Assert.Equal((1_500, 200, 0.25, 1.0), (food.limit, food.protectionLimit, food.generateModifier, food.structureLimitModifier));
            Assert.Equal(food.limit, game.Player.GetStorageLimit("currency4"));
        }
        game.Wait(60);
        // After 60 seconds the buffs have run out, and the limit is back at its base.
        Assert.Equal(1_000, game.Player.GetStorageLimit("currency4"));
    }

    /// <summary>The storage holds a thousand.</summary>
    [Theory]
    [InlineData(0, 500, 0, true)]
    [InlineData(800, 200, 300, true)]
    [InlineData(1_000, 0, 500, false)]
    [InlineData(1_200, 0, 500, false)]
    public void What_finds_no_room_stays_with_its_maker(long held, long collected, long left, bool hasRoom)
    {
        using TestSession game = SmallCity.Open(
            """{ "subtype": "hydroponicfarm", "level": 1, "currencies": [{ "subtype": "currency4", "quantity": 500 }] }""",
            player: SmallCity.Purse(held));

        Assert.Equal((hasRoom, true), (Can(true), Can(false)));
        CollectChangeSet changes = SharedResourceCollectUtils.CollectAll(game.Player);

        // With 800 held there is room for 200 of the farm's 500, so 300 stay behind. With 1_200
        // held, the surplus is neither topped up nor cut down to the limit.
        Assert.Equal((held + collected, left), (game.Food(), game.Structure("hydroponicfarm").CurrencySet.Quantity("currency4")));
        Assert.Equal(collected, changes.GetCurrencyCollected().Quantity("currency4"));
        Assert.Equal(left > 0, changes.GetCurrencyLimitsReached().Count > 0);

        // Without the limit check, it is enough that the farm holds something, which is why that
        // answer is true in each row.
        bool Can(bool validateLimit) => SharedResourceCollectUtils.CanCollectResources(game.Player, validateLimit);
    }

    [Fact]
    public void Premium_currency_is_collected_although_nothing_stores_it()
    {
        using TestSession game = SmallCity.Open(
            """{ "subtype": "hydroponicfarm", "level": 1, "currencies": [{ "subtype": "currency1", "quantity": 5 }] }""");
        SharedResourceCollectUtils.CollectAll(game.Player);
        // A storage limit of 0 does not hold this currency back: all 5 arrive.
        Assert.Equal((5, 0), (game.Player.CurrencySet.Quantity("currency1"), game.Player.GetStorageLimit("currency1")));
    }

    [Theory]
    [InlineData("attack,defense,health", 0.1, "all 10")]
    [InlineData("attack,defense,health", 0.2, "attack 10|defense 10|health 10")]
    [InlineData("attack,speed", 0.1, "attack 10|defense 10|health 10")]
    [InlineData("", 0.1, "attack 10|defense 10|health 10")]
    public void Like_stats_become_one_line(string related, double last, string lines)
    {
        List<Stat> stats = [.. new[] { "attack", "defense", "health" }.Select(one =>
            new Stat("stat", one) { Name = one, Value = 10, Modifier = one == "health" ? last : 0.1 })];

        // The list itself is changed. Merging needs every related stat to be present with the same
        // modifier: 0.2 on health prevents it, and so does "speed", which isn't in the list. The
        // merged line keeps the value 10 and does not add up to 30.
        SharedBuffUtils.ConcatenateSpecificStat("all", related.Split(',', StringSplitOptions.RemoveEmptyEntries), stats);

        Assert.Equal(lines, string.Join('|', stats.Select(one => $"{one.Name} {one.Value}")));
    }

    private sealed class SumQuery(string subtype) : IStatQuery
    {
        public double Modifier { get; private set; }

        public void HandleStats(IReadOnlyList<Stat> stats) =>
            Modifier += stats.Where(one => one.subtype == subtype).Sum(one => one.Modifier);

        /// <summary>
        /// Buffs are counted whatever their subtype or end, so this query suits only a test whose
        /// buffs all belong to the stat asked for and are still running.
        /// </summary>
        public void HandleBuffs(IReadOnlyList<Buff> buffs, long time) => HandlePermanentBuffs(buffs);

        public void HandlePermanentBuffs(IReadOnlyList<Buff> buffs) => Modifier += buffs.Sum(one => one.Modifier);
    }
}
