/*
 * Holds the written data files against the design tables, and the numbers in them against rules of
 * play. The first test compares the files byte for byte with a fresh build, which lets the later
 * ones read the files and still speak for the tables. Those load the files into server and client
 * molds, check that nothing is logged, and then test order, reach, pace and places. Where warnings
 * count, the LogRecorder is created before anything is parsed, or early messages would be missed.
 */
using System.Text;

namespace Solvane.Tests.DesignData;

/// <summary>The game's own numbers, from the tables to the files that the game reads.</summary>
public sealed class DesignFilesTests
{
    /// <summary>
    /// The folder of written files, as opposed to "design", which holds the tables they are made
    /// from.
    /// </summary>
    private static readonly string data = Path.Combine(Repository.Content, "data");

    [Fact]
    public void The_files_are_what_the_tables_say()
    {
        // Goes by what Write returns, so a file in the folder that it does not produce is not
        // compared. Nothing is written here; a stale file fails with the command that renews it.
        foreach ((string name, byte[] bytes) in DesignBuilder.Write(DesignBuilder.Build(Path.Combine(Repository.Content, "design"))))
            Assert.True(bytes.AsSpan().SequenceEqual(File.ReadAllBytes(Path.Combine(data, name))),
                $"{name} is not up to date: dotnet run --project tools/DesignData");
    }

    [Fact]
    public void The_game_reads_all_of_it_without_a_warning_and_finds_no_fault()
    {
        using var log = new LogRecorder();
        MoldManager server = Molds.Server(Read("molds.json"), Read("schema.json"));
        MoldManager client = Molds.Client(Read("client_molds.json"));
        MoldManager.Install(server, client);

        // Uses the configuration as written to disk, not one built in memory, so the file itself
        // is put to the test.
        Assert.Empty(DesignCheck.FindFaults(
            server, JsonData.Parse(Read("server_config.json"))!, ServerTexts.Read(Path.Combine(Repository.Content, "languages"))));
        Assert.Empty(log.TakeLines());
    }

    [Fact]
    public void All_views_of_the_documents_are_built_without_a_warning()
    {
        using var log = new LogRecorder();
        MoldManager server = Molds.Server();
        MoldManager client = Molds.Client(Read("client_molds.json"));
        MoldManager.Install(server, client);
        // The views are created while the server molds are still empty. The objectives are passed
        // as a function, so the file is read when that is called.
        var views = new InstanceManager(
            server, client, () => Read("objectives.json"), subtype => (int)EnumUtils.FindWorldLocationBaseType(subtype), TerrainFiles.Read);
        // Schema and molds arrive after the views exist, so the views must cope with documents
        // that come later, and without a warning.
        server.SetSchema(SchemaParser.Parse(Read("schema.json")), 1);
        server.ParseMolds(File.ReadAllBytes(Path.Combine(data, "molds.json")));

        Assert.Empty(log.TakeLines());
        Assert.Equal("barracks", UnitCache.GetStructureSubtypeFromUnitSubtype("tier_1_light_infantry"));
        Assert.Equal(5, views.PlayerDataCache.GetGeneratedCurrencies().Count);
    }

    [Fact]
    public void Nothing_is_proposed_before_what_it_needs()
    {
        MoldManager design = Molds.Server(Read("molds.json"));
        Dictionary<string, int> known = [];
        // JsonDocument lists the properties in the order of the file, which is the order of
        // proposals that this test is about.
        using var proposed = System.Text.Json.JsonDocument.Parse(Read("objectives.json"));
        foreach (System.Text.Json.JsonProperty next in proposed.RootElement.EnumerateObject())
        {
            int level = next.Value.GetInt32();
            // "objective_" is cut off, and what remains is the subtype of a research or a
            // structure.
            string target = next.Name["objective_".Length..];
            // Looks among the researches first. If there is none, or it has no requirements, the
            // structures are asked, and null at the end means that nothing is needed.
            RequirementMold[]? needs = design.FindMold<ResearchMold>(target)?.GetLevelAt(level)!.requirements
                ?? design.FindMold<StructureMold>(target)?.GetLevelAt(level)!.requirements;
            // A target that was not proposed yet counts as level 0. If walls 2 needed headquarters
            // 2, objective_headquarters with 2 would have to stand earlier in the file.
            // Requirements of other kinds are passed over.
            foreach (RequirementMold need in needs?.Where(one => one.subtype is "research" or "structure") ?? [])
                Assert.True(known.GetValueOrDefault(need.target_subtype!) >= need.level, $"{target} {level} needs {need.target_subtype} {need.level}.");
            // Noted after the check, so that a proposal cannot meet its own requirement.
            known[target] = level;
        }
    }

    [Fact]
    public void Eight_operations_can_be_switched_on_and_none_is_taken_for_another()
    {
        // Operations are recognised by having a buff on some level, not by name, so any further
        // research with a buff makes the list below fail.
        var operations = Molds.Server(Read("molds.json"), Read("schema.json")).GetMolds<ResearchMold>()!
            .FindAll(research => research.levels!.Any(level => level.buffs?.Length > 0));

        // The found subtypes are sorted but the expected ones are not, so a new entry must be put
        // in its ordinal place.
        Assert.Equal(
            new[]
            {
                ResearchType.operations_construction_knowledge, ResearchType.operations_defensive_coordination,
                ResearchType.operations_factory_knowledge, ResearchType.operations_infantry_knowledge,
                ResearchType.operations_offensive_coordination, ResearchType.operations_outpost_knowledge,
                ResearchType.operations_research_knowledge, ResearchType.operations_resource_knowledge,
            }.Select(type => EnumUtils.GetResearchSubtype(type)),
            operations.Select(one => one.subtype).Order(StringComparer.Ordinal));
        // Level 0 is skipped. A cooldown longer than the first buff means that the buff has run
        // out before the operation can be started again.
        Assert.All(operations.SelectMany(one => one.levels!.Skip(1)), level => Assert.True(level.cooldown > level.buffs![0].duration));
        // Two operations with the same buff could not be told apart by it.
        Assert.Distinct(operations.SelectMany(one => one.levels![1].buffs!).Select(buff => buff.subtype));
    }

    [Fact]
    public void No_event_asks_for_more_than_a_tenth_of_all_research()
    {
        MoldManager design = Molds.Server(Read("molds.json"));
        // Summed as long, because Sum over int throws when the total overflows.
        long all = design.GetMolds<ResearchMold>()!.Sum(one => (long)one.levels![^1].power);
        // Takes the last tier of each bracket, the most that an event asks for in research power.
        var asked = design.GetMolds<ChallengeMold>()!.Where(one => one.point_source == (int)ChallengePoint.GainPowerResearch)
            .SelectMany(one => one.brackets!).Select(one => one.tiers![^1].points_required).ToArray();

        // Assert.All passes on an empty list, so this line makes sure that there is something to
        // check.
        Assert.NotEmpty(asked);
        Assert.All(asked, points => Assert.InRange(points, 1, all / 10));
    }

    /// <summary>Barracks, factory, walls and a maker of specialists work at a time.</summary>
    [Fact]
    public void The_first_prize_for_new_troops_and_power_is_in_reach_while_the_event_lasts()
    {
        const int queues = 4;
        MoldManager design = Molds.Server(Read("molds.json"));
        // The best power per second of a single queue, times four. A unit with 2 power and a
        // build_cost of 10 would give 0.8 per second, or 2880 in an event of 3600 seconds. Units
        // without build_cost are left out, as dividing by 0 would give infinity.
        double perSecond = queues * design.GetMolds<UnitMold>()!.Where(unit => unit.build_cost > 0)
            .Max(unit => (double)unit.power / unit.build_cost);
        // The "or" belongs to the pattern after "is", so the exclusion of alliance events holds
        // for both kinds of points.
        ChallengeMold[] events = [.. design.GetMolds<ChallengeMold>()!.Where(one =>
            !one.require_alliance && (ChallengePoint)one.point_source is ChallengePoint.GainPower or ChallengePoint.GainPowerUnits)];

        Assert.NotEmpty(events);
        Assert.All(events, one =>
            Assert.All(one.brackets!, bracket => Assert.InRange(bracket.tiers![0].points_required, 1, one.duration * perSecond)));
    }

    [Fact]
    public void A_new_player_never_waits_long_in_the_first_hour()
    {
        Design design = DesignBuilder.Build(Path.Combine(Repository.Content, "design"));

        Assert.InRange(PaceTable.LongestWaitOfTheFirstHour(design).TotalMinutes, 0, 3);
        // The page must contain the table exactly as PaceTable writes it, so editing it by hand
        // breaks the test.
        string page = File.ReadAllText(Path.Combine(Repository.Root, "docs", "balance.md"));
        Assert.True(page.Contains(PaceTable.Write(design)),
            "The table of docs/balance.md is old: dotnet run --project tools/DesignData -- pace");
    }

    [Fact]
    public void Capital_and_silos_stand_on_open_ground()
    {
        // The file starts with three ints, width, height and cells, followed by one byte for each
        // tile.
        using var terrain = new BinaryReader(File.OpenRead(Path.Combine(data, "generic.bytes")));
        (int width, int height, int cells) = (terrain.ReadInt32(), terrain.ReadInt32(), terrain.ReadInt32());
        byte[] closed = terrain.ReadBytes(width * height);
        var places = Molds.Server(Read("molds.json")).GetMolds<LocationMold>()!.SelectMany(one => one.valid_tiles ?? []).ToArray();

        Assert.Equal((550, 550, 1), (width, height, cells));
        Assert.Contains(places, tile => (tile.x, tile.y) == (233, 278));
        // Tiles lie row by row: (233, 278) is found at 278 * 550 + 233 = 153133. A byte of 0 means
        // open ground.
        Assert.All(places, tile => Assert.Equal(0, closed[(tile.y * width) + tile.x]));
    }

    /// <summary>
    /// The guided player must start without a level 1 headquarters, the other one with it; a hero
    /// and eight march carriers are expected of both.
    /// </summary>
    [Theory]
    [InlineData("new_player.json", true)]
    [InlineData("guided_player.json", false)]
    public void A_new_account_has_a_home_with_a_hero_in_it(string file, bool hasHeadquarters)
    {
        using var log = new LogRecorder();
        MoldManager server = Molds.Server(Read("molds.json"), Read("schema.json"));
        MoldManager.Install(server, Molds.Client(Read("client_molds.json")));
        Player player = server.ParsePlayer<PlayerMold>(JsonData.Parse(Read(file)))!;

        Assert.Empty(log.TakeLines());
        City home = player.GetHome()!;
        Assert.Equal(hasHeadquarters, home.structures.Exists(one => one.subtype == "headquarters" && one.Level == 1));
        Assert.Contains(home.structures, one => one.HasHero());
        // The ids must run from 1 to 8 in this very order, since Equal compares the sequences item
        // by item.
        Assert.Equal(Enumerable.Range(1, 8).Select(id => (long)id), player.marchCarriers.Select(carrier => carrier.Id));
    }

    private static string Read(string name) => File.ReadAllText(Path.Combine(data, name), Encoding.UTF8);
}
