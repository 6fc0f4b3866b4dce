/*
 * Checks how single statistics become text and how the overview window counts units in a test
 * city. The value test needs only a Stat and a FacilityOverviewStat, while the others drive the
 * window through Open, which goes by way of the headquarters to a category button. xUnit makes a
 * new instance for each case, so no test sees another's city.
 */
using static Solvane.Game.CityPanels.FacilityOverviewStatDisplayType;

namespace Solvane.Game.Tests.CityPanels;

/// <summary>What the player's city counts, and how it is written.</summary>
public sealed class FacilityOverviewTests : IDisposable
{
    private readonly TestGame game = NewCity.Open();

    public void Dispose() => game.Dispose();

    [Theory]
    [InlineData(Default, true, 1, -0.25, "-25%")]
    [InlineData(Default, true, 1, 0.045, "4.5%")]
    [InlineData(Default, false, 12500.9, 1, "12,500")]
    [InlineData(Invert, true, 1, 0.2, "-20%")]
    [InlineData(NeutralReverse, true, 1, 0.25, "75%")]
    [InlineData(RemoveBase, true, 1, 1.5, "+ 50%")]
    [InlineData(Time, false, 3600, 1, "60m")]
    [InlineData(Time, true, 1, 0.5, "")]
    public void Values_are_written_as_their_kind_asks(
        FacilityOverviewStatDisplayType type, bool isShare, double value, double modifier, string text)
    {
        // A share is written from Modifier and a plain stat from Value; each row sets the other
        // one to 1. NeutralReverse writes 1 - 0.25 as 75%, RemoveBase takes 1 from 1.5, and
        // 12500.9 loses its fraction instead of being rounded up.
        var stat = new Stat("stat", "sample") { LockValue = isShare, Value = value, Modifier = modifier };
        Assert.Equal(text, new FacilityOverviewStat("sample", type).GetValue(stat));
    }

    [Fact]
    public void Everything_is_found_in_two_taps()
    {
        game.Home().AddUnits(Unit.Create("tier_1_light_infantry", game.Player.UniqueId, 1200)!);
        // Read back rather than taken as 1200, so the test also holds if the city has Marines of
        // its own.
        long marines = game.Home().GetUnitCountByUnit("tier_1_light_infantry");
        var atRally = new UnitGroup { Owner = game.Player.UniqueId,
            units = { Unit.Create("tier_1_light_infantry", game.Player.UniqueId, 70)! } };
        game.Player.AddRalliedUnits(playerUid: 99, 1, 1, atRally);
        Open("armyButton");
        Assert.Equal(($"{marines:N0}", "70"), (game.Text("totalStationedUnits"), game.Text("totalDeploymentUnits")));
        Assert.Equal(("Marines", $"{marines:N0}"), (game.Text("unitName"), game.Text("stationedValue")));

        Open("combatButton");
        // A second opening must not add the lines again: there are still 35.
        Open("combatButton");
        Assert.Equal(35, UIController.Window<FacilityOverviewStatPanel>()!.Lines.Count);

        Open("resourcesButton");
        Assert.False(game.IsShown("extendedValues"));
        game.Click("expandButton");
        Assert.True(game.IsShown("extendedValues"));
    }

    [Fact]
    public void What_is_unfolded_stays_so_when_resources_come()
    {
        Open("resourcesButton");
        game.Click("expandButton");
        game.Player.CurrencySet.Add("currency4", 500, RewardSource.Unknown);
        game.Run(0.2f);
        Assert.True(game.IsShown("extendedValues"));
    }

    private void Open(string category)
    {
        ActivityManager.Close(false);
        game.Run(0.5f);
        // The button may still be on show from an earlier call, and then the building needs no
        // click.
        if (!game.IsShown("Overview"))
            game.Click("Headquarters0");
        game.Click("Overview");
        game.Run(0.5f);
        game.Click(category);
        game.Run(0.5f);
    }
}
