/*
 * Runs the rules that decide whether a structure may be built, upgraded or demolished against
 * small sessions, and reads off the result codes. A test opens a session from JSON fragments, lets
 * SceneInit bring the city into its running state where timers matter, and then calls the static
 * rule helpers. Several of those helpers take no city or player, so they depend on the session
 * that is open. The tables hold just enough or one too little of a resource, which pins both the
 * limit and the order of the checks.
 */
using static Solvane.GameModel.Data.StructureValidationResult;

namespace Solvane.GameModel.Tests;

public class StructureRulesTests
{
    /// <summary>
    /// An end time far in the future, so the structure still counts as upgrading after SceneInit,
    /// which would finish an upgrade that was already due.
    /// </summary>
    private const string Busy = "\"upgrade_ts\": 9999999999";

    /// <summary>Level of the headquarters, food, shards; then how it is to be upgraded.</summary>
    [Theory]
    [InlineData("\"level\": 1", 100, 0, "", Success)]
    [InlineData("\"level\": 1", 99, 0, "", NotEnoughCurrency)]
    [InlineData("\"level\": 2", 100, 0, "", RequirementsNotMet)]
    [InlineData("\"level\": 3", 100, 0, "", UpgradeLevelReached)]
    [InlineData("\"level\": 3", 100, 0, "instant", UnableToBuild)]
    [InlineData("\"level\": 1", 100, 2, "instant", Success)]
    [InlineData("\"level\": 1", 100, 1, "instant", NotEnoughPremiumCurrency)]
    [InlineData("\"level\": 1", 0, 3, "instant", Success)]
    [InlineData("\"level\": 1", 0, 1, "instant skip", Success)]
    [InlineData("\"level\": 1", 0, 0, "instant skip", NotEnoughPremiumCurrency)]
    [InlineData("\"level\": 1, " + Busy, 100, 0, "", AlreadyUpgrading)]
    [InlineData("\"level\": 1, " + Busy, 100, 2, "instant", NotEnoughPremiumCurrency)]
    [InlineData("\"level\": 1", 99, 0, "boost", NotEnoughCurrency)]
    [InlineData("\"level\": 1", 100, 2, "instant doomed", UnableToBuild)]
    public void The_first_check_that_fails_decides_about_an_upgrade(
        string headquarters, long food, long shards, string way, StructureValidationResult expected)
    {
        using TestSession game = SmallCity.Open(player: SmallCity.Purse(food, shards), headquarters: headquarters);
        // Has to come before validation, because it sets the upgrades read from the JSON running;
        // the Busy rows rely on that.
        game.Home().SceneInit();
        // A demolition end in the far future outranks a full purse: the doomed row could pay its 2
        // shards and still gets UnableToBuild.
        game.Home().DemolitionCompleteTime = way.Contains("doomed") ? long.MaxValue : 0;

        // The level costs 100 food, or with instant 2 shards for the time plus 1 for missing food.
        // With 0 food, 3 shards therefore suffice; with skip the time is not bought and 1 shard is
        // enough. At level 3 the instant way answers UnableToBuild where the normal way answers
        // UpgradeLevelReached.
        Assert.Equal(expected, SharedStructureUtils.ValidateUpgrade(
            game.Home(), game.Structure("headquarters"), way.Contains("instant"), false, way.Contains("boost"), way.Contains("skip")));
    }

    /// <summary>
    /// Extra structures start with a comma because they are appended to the farm on plot 3. That
    /// plot is refused to a second farm as well as to barracks. Two farms reach the limit at
    /// headquarters level 1, and the ruin's running work takes the builder.
    /// </summary>
    [Theory]
    [InlineData("barracks", 0, 50, "", Success)]
    [InlineData("barracks", 0, 49, "", NotEnoughCurrency)]
    [InlineData("barracks", -1, 50, "", UnableToBuild)]
    [InlineData("medicalbay", 0, 50, "", StructureNotUnlocked)]
    [InlineData("hydroponicfarm", 3, 50, "", SlotAlreadyOccupied)]
    [InlineData("barracks", 3, 50, "", SlotAlreadyOccupied)]
    [InlineData("hydroponicfarm", 0, 50, """, { "subtype": "hydroponicfarm", "position": 4, "level": 1 }""", StructureLimitReached)]
    [InlineData("barracks", 0, 50, """, { "subtype": "ruin", "position": 9, "level": 1, "upgrade_ts": 9999999999 }""", EngineersAreBusy)]
    public void The_first_check_that_fails_decides_about_a_new_structure(
        string subtype, int plot, long food, string others, StructureValidationResult expected)
    {
        using TestSession game = SmallCity.Open(
            """{ "subtype": "hydroponicfarm", "position": 3, "level": 1 }""" + others, player: SmallCity.Purse(food));
        game.Home().SceneInit();

        // No city is passed, so the plots, purse and builders are those of the session opened
        // above.
        Assert.Equal(expected, SharedStructureUtils.ValidateBuild(subtype, SmallCity.Plot(plot)));
    }

    /// <summary>
    /// The default purse cannot pay for the upgrade. The second row checks the same for an instant
    /// order while work is already running.
    /// </summary>
    [Theory]
    [InlineData("\"level\": 1", false)]
    [InlineData("\"level\": 1, " + Busy, true)]
    public void A_cost_that_cannot_be_paid_is_announced_once_and_only_on_request(string headquarters, bool instant)
    {
        using TestSession game = SmallCity.Open(headquarters: headquarters);
        game.Home().SceneInit();
        // Read for its effect: it throws away what SceneInit raised, so the checks below see just
        // the events of the validation.
        _ = game.Raised;

        SharedStructureUtils.ValidateUpgrade(game.Home(), game.Structure("headquarters"), instant);
        Assert.Empty(game.Raised);
        SharedStructureUtils.ValidateUpgrade(game.Home(), game.Structure("headquarters"), instant, playSounds: true);
        Assert.Single(game.Raised);
    }

    /// <summary>
    /// The builder is hired for 60 seconds, so 30 seconds of work fit into the stay and 61 do not.
    /// </summary>
    [Theory]
    [InlineData(30, true)]
    [InlineData(61, false)]
    public void A_hired_builder_has_to_stay_until_the_work_is_done(long seconds, bool available)
    {
        using TestSession game = SmallCity.Open(headquarters: "\"level\": 1, " + Busy);
        game.Home().SceneInit();
        // The running headquarters upgrade holds the city's own builder, so without the buff the
        // answer is no.
        Assert.False(SharedStructureUtils.HasBuilderAvailable(seconds));

        game.Player.BuffManager.AddBuff(Buff.CreateBuff("builders", BuffSourceType.Item, 0, 1, 60, permanent: false), 1);

        Assert.Equal(available, SharedStructureUtils.HasBuilderAvailable(seconds));
    }

    [Fact]
    public void An_outpost_is_upgraded_for_premium_currency_alone()
    {
        using TestSession game = SmallCity.Open(player: SmallCity.Purse(10_000, 10_000));
        var outpost = (City)game.Read<CityMold>("""
            { "subtype": "outpost", "uid": 2, "structures": [{ "subtype": "headquarters", "level": 1 }] }
            """);
        game.Player.AddCity(outpost);

        // 10,000 food do not help here: without instantUpgrade the answer is NotEnoughCurrency,
        // whatever the purse holds.
        Assert.Equal(NotEnoughCurrency, SharedStructureUtils.ValidateUpgrade(outpost, outpost.structures[0]));
        Assert.Equal(Success, SharedStructureUtils.ValidateUpgrade(outpost, outpost.structures[0], instantUpgrade: true));
    }

    [Fact]
    public void The_headquarters_tells_when_it_allows_more()
    {
        using TestSession game = SmallCity.Open();

        Assert.Equal((2, 1, 0), (Allowed("hydroponicfarm"), Allowed("barracks"), Allowed("medicalbay")));
        // The next level is the one at which the allowance grows: farms go from 2 to 3 at level 2.
        // A result of -1 means that no later level allows more, even where the present allowance
        // is 0.
        Assert.Equal((2, -1, -1), (Next("hydroponicfarm"), Next("barracks"), Next("medicalbay")));

        static int Allowed(string subtype) => SharedStructureUtils.GetAllowance(subtype);
        static int Next(string subtype) => SharedStructureUtils.GetNextAllowanceLevel(subtype);
    }

    [Fact]
    public void Only_what_nobody_needs_is_taken_down()
    {
        using TestSession game = SmallCity.Open("""
            { "subtype": "barracks", "level": 1 }, { "subtype": "shelter", "level": 1, "units": [{ "subtype": "trooper", "quantity": 1 }] }
            """);

        // The results follow the order of the structures: headquarters, which SmallCity puts
        // first, then the barracks, then the shelter with a trooper in it.
        Assert.Equal([false, true, false], game.Home().structures.Select(one => SharedStructureUtils.ValidateDemolish(game.Home(), one)));
    }

    /// <summary>
    /// Both times stop growing at 14,400 seconds. Research is there by level 9, structures by level
    /// 39, and level 45, beyond that, gives the same instead of failing.
    /// </summary>
    [Theory]
    [InlineData(0, 60, 60)]
    [InlineData(9, 600, 14_400)]
    [InlineData(39, 14_400, 14_400)]
    [InlineData(45, 14_400, 14_400)]
    public void Help_is_worth_more_at_higher_levels(int level, long structure, long research) =>
        Assert.Equal((structure, research), (SharedStructureDefines.GetHelpTime(level), SharedResearchDefines.GetHelpBandTime(level)));
}
