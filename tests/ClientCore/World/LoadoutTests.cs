/*
 * Checks how stored loadouts are read, brought into the form in which they are written, and saved
 * again. Most cases are round trips: an entry is stored for player 5, loaded and saved, and the
 * whole file is compared as text. The other test follows a file that cannot be parsed and the
 * second copy that helps when the main file is later empty.
 */
namespace Solvane.ClientCore.Tests;

public sealed class LoadoutTests : IDisposable
{
    /// <summary>
    /// Members stand here in the order in which they are written, since results are compared as
    /// text.
    /// </summary>
    private const string Unit = """{"subtype":"tank","num":3}""";
    private const string Carrier = """{"id":4,"subtype":"cargo","activeStats":["speed"]}""";

    private readonly TempFolder folder = new();
    private readonly TestSession game = new(player: """{ "uid": 5 }""");

    private string Path => folder.File("loadouts.json");

    public void Dispose()
    {
        game.Dispose();
        StoredFile.WaitForSaves();
        folder.Dispose();
    }

    /// <summary>What is written after an entry has been read; null for one that is dropped.</summary>
    [Theory]
    [InlineData($$"""{"subtype":"march","units":[{{Unit}}],"index":0}""", null)]
    [InlineData(
        $$"""{"index":2.9,"name":"Ä","marchUnits":[{"unitCount":3,"subtype":"tank"},7],"warlords":[{{Carrier}}],"heroPresent":true}""",
        $$"""{"subtype":"march","units":[{{Unit}}],"carriers":[{{Carrier}}],"heroPresent":true,"name":"Ä","index":2}""")]
    [InlineData(
        """{"subtype":"march","warlordSubtype":"cargo","heroPresent":5,"index":1}""",
        """{"subtype":"march","units":[],"carriers":[{"id":0,"subtype":"cargo","activeStats":[]}],"index":1}""")]
    [InlineData($$"""{"subtype":"march","units":[{{Unit}}]}""", "")]
    [InlineData($$"""{"subtype":"rally","name":"Gone","warlords":[{{Carrier}}]}""", $$"""{"subtype":"rally","warlords":[{{Carrier}}]}""")]
    [InlineData("""{"subtype":"rally","warlords":[]}""", "")]
    [InlineData(
        """{"subtype":"march","items":[{"subtype":"boots","rarity":3}],"index":1}""",
        """{"subtype":"equipment","items":[{"subtype":"boots","rarity":3}],"index":1}""")]
    [InlineData(
        """{"subtype":"carrier_battle","carriers":[{"id":6,"subtype":"combat"}],"index":2}""",
        """{"subtype":"human_carrier_battle","carriers":[{"subtype":"combat","id":6}],"index":2}""")]
    [InlineData("""{"subtype":"monster_carrier_battle","carriers":[],"index":2}""", "")]
    [InlineData("""{"subtype":"fleet","index":2}""", "")]
    [InlineData("5", "")]
    public void Entries_are_kept_when_they_can_be_used(string entry, string? expected)
    {
        // The same entry is stored for player 0 too, whose list must vanish in every case. In the
        // second case index 2.9 becomes 2, marchUnits and warlords become units and carriers,
        // unitCount becomes num, and the stray 7 is dropped.
        File.WriteAllText(Path, $$"""{"loadouts":[{"player":5,"entries":[{{entry}}]},{"player":0,"entries":[{{entry}}]}]}""");

        game.Loadouts.LoadLoadouts(Path);
        game.Loadouts.SaveLoadouts(Path);
        StoredFile.WaitForSaves();

        // Null stands for an entry that comes back unchanged, an empty string for one that is
        // dropped and leaves the list empty.
        Assert.Equal($$"""{"loadouts":[{"player":5,"entries":[{{expected ?? entry}}]}]}""", File.ReadAllText(Path));
    }

    [Fact]
    public void A_file_that_makes_no_sense_is_set_aside_and_the_next_one_is_kept_twice()
    {
        File.WriteAllText(Path, """{"loadouts":[{"player":5,""");
        game.Loadouts.LoadLoadouts(Path);
        Assert.True(game.Loadouts.IsLoaded(game.Player, warn: true));
        Assert.False(File.Exists(Path));

        game.Loadouts.GetCurrentLoadouts(game.Player)!.AddLoadout(new MarchLoadout("A", null, 0, null, heroPresent: false));
        game.Loadouts.SaveLoadouts(Path);
        StoredFile.WaitForSaves();
        Assert.Contains("\"name\":\"A\"", File.ReadAllText(Path), StringComparison.Ordinal);

        // With the main file emptied and a new manager that remembers nothing, the loadout can
        // only come from the second copy.
        File.WriteAllText(Path, "");
        var later = new LoadoutManager();
        later.LoadLoadouts(Path);
        Assert.Single(later.GetCurrentLoadouts(game.Player)!.GetLoadouts()!);
    }
}
