namespace Solvane.Game.Tests.CityPanels;

/// <summary>What the details of a structure say of this moment and of the whole city, and its tables of levels.</summary>
public sealed class BuildingInfoTests : IDisposable
{
    private readonly TestGame game = NewCity.Open(_ => NewCity.Read("sample_player"));

    public void Dispose() => game.Dispose();

    [Fact]
    public void A_producer_tells_when_it_will_be_full()
    {
        Structure farm = game.Home().GetStructureByBuildingSubtype("hydroponicfarm")!;
        Currency made = farm.GetCurrentLevel()!.GeneratedResources[0];
        long room = farm.GetCurrentLevel()!.GetStorageLimit(made.subtype);

        farm.CurrencySet.SetCurrency(made.subtype, 0, default);
        Assert.StartsWith("Full in ", ValueOf(farm, "Empty"), StringComparison.Ordinal);
        farm.CurrencySet.SetCurrency(made.subtype, room, default);
        Assert.Equal("100%", ValueOf(farm, "Full"));
        Assert.StartsWith("+", ValueOf(farm, "From bonuses, per hour"), StringComparison.Ordinal);
    }

    [Theory]
    [InlineData("barracks", "Infantry at once, in all", "1,209")]
    [InlineData("engineering", "Outposts", "1 of 3")]
    [InlineData("satelliteuplink", "Radar level, in all", "2")]
    [InlineData("supplydepot", "Protected, in all", "7,364,000 each")]
    public void Others_tell_what_the_city_has_of_their_kind(string subtype, string name, string value) =>
        Assert.Equal(value, ValueOf(game.Home().GetStructureByBuildingSubtype(subtype)!, name));

    [Fact]
    public void What_a_structure_works_on_takes_the_place_of_its_idle_words()
    {
        Structure laboratory = game.Home().GetStructureByBuildingSubtype("researchlab")!;
        Assert.Equal("Waiting for orders", ValueOf(laboratory, "Status"));

        Assert.True(new UpgradeResearchTask("operationsalloyproduction", false, ActionLocation.Research, false, -1).Execute());
        Assert.NotNull(BuildingStateLines.FindWork(laboratory));
        Assert.DoesNotContain(BuildingInfoLines.Of(laboratory), line => line.Name == "Status");
    }

    [Fact]
    public void Its_window_is_up_to_date_after_another_one_covered_it()
    {
        Structure laboratory = game.Home().GetStructureByBuildingSubtype("researchlab")!;
        var window = UIController.Window<BuildingInfoPanel>()!;
        window.SetSlot(game.Home(), Scenes.Active.Find<SlotController>()!.Get(laboratory)!);
        ActivityManager.Show(window, false);
        game.Step();
        Assert.False(game.IsShown("BuildingInfoPanel/currentWork"));

        ActivityManager.Show(UIController.Window<MedicalBayPanel>()!, false);
        Assert.True(new UpgradeResearchTask("operationsalloyproduction", false, ActionLocation.Research, false, -1).Execute());
        ActivityManager.Back();
        game.Step();
        Assert.True(game.IsShown("BuildingInfoPanel/currentWork"));
    }

    [Theory]
    [InlineData("commandpost", 9, null, "59%")]
    [InlineData("satelliteuplink", 14, "13-15", "3-4")]
    [InlineData("hero_armory", 20, "17-22", "Augmented")]
    [InlineData("shardcondenser", 25, "25", "400%")]
    [InlineData("war_room", 8, null, "Yes")]
    public void The_present_level_is_marked_in_its_table(string subtype, int level, string? band, string cell)
    {
        LevelGrid grid = StructureLevelGrids.Of(subtype, level);
        LevelGridRow row = grid.Rows.Single(one => one.Level == grid.CurrentLevel);
        Assert.Equal(band, row.Name);
        Assert.Contains(cell, row.Cells);
    }

    private static string ValueOf(Structure structure, string name) =>
        Assert.Single(BuildingInfoLines.Of(structure), line => line.Name == name).Value;
}
