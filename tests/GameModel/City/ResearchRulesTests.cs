/*
 * Pins down what SharedResearchUtils answers when a research may or may not start, and in which
 * order its checks speak up. The validator gets a subtype and some flags but no player, so the
 * tests set up a session and enter the city before asking. The later tests cover the research
 * itself: counting levels, resuming work after loading, and activating its buffs. Expected results
 * are named without their enum, thanks to the static using.
 */
using static Solvane.GameModel.Data.ResearchValidationResult;

namespace Solvane.GameModel.Tests;

public class ResearchRulesTests
{
    /// <summary>
    /// Drill at level 0 counts as known although no level of it is done; optics at level 1 is
    /// already at its top.
    /// </summary>
    private const string Known = """ "research": [{ "subtype": "drill", "level": 0 }, { "subtype": "optics", "level": 1 }] """;

    /// <summary>What the player knows already is told of its researchers first, what is new of its price.</summary>
    [Theory]
    [InlineData(false, "drill", 40, false, "", Success)]
    [InlineData(false, "drill", 39, false, "", NotEnoughCurrency)]
    [InlineData(false, "drill", 39, true, "", NotEnoughCurrency)]
    [InlineData(true, "drill", 39, true, "", ResearchersAreBusy)]
    [InlineData(true, "drill", 40, true, "boost", ResearchersAreBusy)]
    [InlineData(true, "drill", 39, false, "boost", NotEnoughCurrency)]
    [InlineData(true, "drill", 0, false, "instant", NotEnoughPremiumCurrency)]
    [InlineData(true, "drill", 0, true, "skip", ResearchersAreBusy)]
    [InlineData(true, "drill", 0, true, "skip boost", NotEnoughPremiumCurrency)]
    [InlineData(true, "optics", 40, false, "", UpgradeLevelReached)]
    [InlineData(false, "lost_art", 40, false, "", UnableToResearch)]
    [InlineData(false, "astrology", 40, false, "", UnableToResearch)]
    public void The_first_check_that_fails_decides(
        bool isKnown, string subtype, long food, bool isBusy, string way, ResearchValidationResult expected)
    {
        using TestSession game = SmallCity.Open(player: SmallCity.Purse(food) + (isKnown ? "," + Known : ""));
        // Entering the city comes before the question, since the validator looks up the player by
        // itself.
        game.EnterCity();
        if (isBusy)
        {
            // This research is not added to the player's list; its timer alone is enough to occupy
            // the researcher for 100 seconds.
            var other = (Research)game.Read<ResearchMold>("""{ "subtype": "optics" }""");
            other.SetUpgradeTimer(new UpgradeTimer(other, game.Now + 100, 100, false));
        }

        // Each word in the text switches on one flag, so "skip boost" sets two. Compare the rows
        // with 39 food and a busy researcher: new research fails on its price, known research on
        // the researcher. "instant" asks for premium currency in place of food, and "skip" gets
        // past the busy researcher only together with "boost".
        Assert.Equal(expected, SharedResearchUtils.ValidateUpgrade(
            subtype, way.Contains("instant"), false, way.Contains("boost"), way.Contains("skip")));
    }

    /// <summary>The player has two researchers, and shards for the rest of the work alone.</summary>
    [Theory]
    [InlineData("", ResearchersAreBusy)]
    [InlineData("skip", ResearchersAreBusy)]
    [InlineData("boost", ResearchersAreBusy)]
    [InlineData("instant", Success)]
    public void A_running_research_can_only_be_finished(string way, ResearchValidationResult expected)
    {
        using TestSession game = SmallCity.Open(player: SmallCity.Purse(40, 5) + "," + Known);
        game.EnterCity();
        // The buff adds a second researcher. One is therefore free when the question is asked, and
        // the refusal is due to the drill already running.
        game.Player.BuffManager.AddBuff(Buff.CreateBuff("researchers", BuffSourceType.Item, 1, 0, 0, permanent: true), 1);
        // This spends the 40 food, the price of the drill. The refusals below still name the
        // researchers, not the empty purse, and "instant" is paid from the 5 shards.
        SharedUpgradeUtils.BeginUpgrade(game.Player.research[0]);

        Assert.Equal(expected, SharedResearchUtils.ValidateUpgrade(
            "drill", way.Contains("instant"), false, way.Contains("boost"), way.Contains("skip")));
    }

    [Fact]
    public void A_researched_level_needs_what_its_document_says()
    {
        using TestSession game = SmallCity.Open(player: """ "research": [{ "subtype": "drill", "level": 1 }] """);
        game.EnterCity();

        Assert.Equal(RequirementsNotMet, SharedResearchUtils.ValidateUpgrade("drill"));
        // Only the level of the headquarters changes between the two questions, so it alone
        // decides about the second level of the drill.
        game.Structure("headquarters").SetLevel(2);
        Assert.Equal(Success, SharedResearchUtils.ValidateUpgrade("drill"));
    }

    [Theory]
    [InlineData("drill", 2)]
    [InlineData("astrology", 0)]
    public void The_unresearched_level_does_not_count_as_one(string subtype, int levels)
    {
        using TestSession game = SmallCity.Open();
        // The drill can be raised twice, and its starting level 0 is left out of the count. A
        // subtype that can't be researched gives 0.
        Assert.Equal(levels, SharedResearchUtils.NumberOfLevelsInSkill(subtype));
    }

    [Fact]
    public void Research_that_ended_meanwhile_is_resumed_and_then_done()
    {
        using TestSession game = SmallCity.Open(player: """
            "research": [{ "subtype": "drill", "upgrade_ts": 1000 }, { "subtype": "optics", "upgrade_ts": 9999999999 }]
            """);
        // The city is not entered here, so the controller, whose cache lists the running research,
        // is set by hand before anything resumes.
        game.Player.Controller = new CorePlayerController();

        game.Player.research.ForEach(one => one.Resume());

        // The drill's end lies in the past, so resuming it completes it at once and lifts it from
        // 0 to 1. Optics ends far in the future and stays in the cache.
        Assert.Equal((1, 0), (game.Player.research[0].Level, game.Player.research[1].Level));
        Assert.Equal("optics", Assert.Single(game.Player.Controller.ResearchCache.GetCurrentResearch()).subtype);
        // The order matters: the drill is reported as resumed before it is completed, and only
        // then does optics follow.
        Assert.Equal(
            [ResearchEventType.ResearchResumed, ResearchEventType.ResearchCompleted, ResearchEventType.ResearchResumed],
            game.Raised.Select(one => one.Arguments[0]).OfType<ResearchEventArgs>().Select(one => one.EventType));
    }

    [Fact]
    public void All_buffs_of_an_activated_research_end_with_the_first()
    {
        using TestSession game = SmallCity.Open();
        var research = (Research)game.Read<ResearchMold>("""
            { "subtype": "drill", "levels": [{ "cooldown": 500, "buffs": [
              { "subtype": "builders", "duration": 60 }, { "subtype": "researchers", "duration": 120 },
              { "subtype": "march_speed", "duration": 30 }] }] }
            """);

        Assert.True(research.Activate());

        // The first buff sets the time for all: 120 is cut to 60, and 30 is stretched to 60.
        Assert.Equal([60, 60, 60], game.Player.BuffManager.GetBuffs().Select(one => one.ExpireTime - game.Now));
        Assert.All(game.Player.BuffManager.GetBuffs(), one => Assert.True(one.RunsAt(game.Now)));
        // The cooldown runs from the activation, not from the end of the buffs: 500 seconds from
        // now, not 560.
        Assert.Equal(game.Now + 500, research.CooldownTime);
    }
}
