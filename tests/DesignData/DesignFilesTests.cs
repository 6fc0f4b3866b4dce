namespace Solvane.Tests.DesignData;

/// <summary>The game's own numbers, from the tables to the files that the game reads.</summary>
public sealed class DesignFilesTests
{
    private static readonly string Data = Path.Combine(Repository.Content, "data");

    [Fact]
    public void The_files_are_what_the_tables_say()
    {
        foreach ((string name, string text) in DesignBuilder.Write(DesignBuilder.Build(Path.Combine(Repository.Content, "design"))))
            Assert.True(text == File.ReadAllText(Path.Combine(Data, name)), $"{name} is not up to date: dotnet run --project tools/DesignData");
    }

    [Fact]
    public void The_game_reads_all_of_it_without_a_warning_and_a_new_player_has_a_home()
    {
        using var log = new LogRecorder();
        MoldManager server = Molds.Server(Read("molds.json"), Read("schema.json"));
        MoldManager client = Molds.Client(Read("client_molds.json"));
        MoldManager.Install(server, client);
        Player player = server.ParsePlayer<PlayerMold>(JsonData.Parse(Read("new_player.json")))!;

        Assert.Empty(log.Lines);
        City home = player.GetHome()!;
        Assert.Contains(home.structures, one => one.subtype == "headquarters" && one.Level == 1);
        Assert.Contains(home.structures, one => one.HasHero());
    }

    private static string Read(string name) => File.ReadAllText(Path.Combine(Data, name));
}
