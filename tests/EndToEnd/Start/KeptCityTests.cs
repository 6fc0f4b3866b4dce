/*
 * Damages, locks or empties the files by which a device finds its city, always between two runs of
 * the game, and then looks which city opens. InitializeAsync gives each test a new player and
 * remembers the city's id, with which later starts are compared. Damage to one file must go
 * unnoticed, files held by another program must lead to another try, and a lost config must lead
 * to a question.
 */
namespace Solvane.Tests.EndToEnd;

/// <summary>What opens a player's city lies in two small files. Whatever happens to them, no other city quietly takes its place.</summary>
public sealed class KeptCityTests : PlayedTests
{
    private long city;

    public override async Task InitializeAsync()
    {
        game = await RunningGame.StartNewPlayerAsync();
        game.EnterCity();
        city = Player.UniqueId;
    }

    [Theory]
    [InlineData(ConfigFile.ConfigFileName, "held")]
    [InlineData(ConfigFile.ConfigFileName, "gone")]
    [InlineData(ConfigFile.ConfigFileName, "empty")]
    [InlineData(ConfigFile.ConfigFileName, "cut")]
    [InlineData(ConfigFile.ConfigFileName, "rubbish")]
    [InlineData(DeviceIdentity.DeviceFileName, "held")]
    [InlineData(DeviceIdentity.DeviceFileName, "empty")]
    [InlineData(DeviceIdentity.DeviceFileName, "cut")]
    public void One_damaged_file_costs_nothing(string name, string trouble)
    {
        string path = PathOf(name);
        FileStream? held = null;
        game.Restart(meanwhile: () =>
        {
            byte[] content = File.ReadAllBytes(path);
            switch (trouble)
            {
                case "held":
                    held = Hold(path);
                    break;
                case "gone":
                    File.Delete(path);
                    break;
                default:
                    // "cut" leaves the first half, 50 of 101 bytes for instance. "rubbish" keeps
                    // everything but puts 0xFF in front, a byte that occurs in no UTF-8 text.
                    File.WriteAllBytes(path,
                        trouble switch { "empty" => [], "cut" => content[..(content.Length / 2)], _ => [0xFF, .. content] });
                    break;
            }
        });
        game.EnterCity();
        // Let go only after the city is open, so the whole start had to do without the file.
        held?.Dispose();

        Assert.Equal(city, Player.UniqueId);
        Assert.Empty(game.Notices);
        // A second start, now undisturbed, shows that the first has left nothing behind that leads
        // to another city.
        game.Restart();
        game.EnterCity();
        Assert.Equal(city, Player.UniqueId);
    }

    [Fact]
    public void While_another_program_holds_everything_the_player_may_try_again()
    {
        List<FileStream> held = [];
        // The pattern also takes in files whose names go on after "device", so no copy is left to
        // read.
        game.Restart(meanwhile: () => held.AddRange(Directory.GetFiles(game.DeviceFolder, "device*").Select(Hold)));
        game.Until(() => game.Notices.Count == 1);
        held.ForEach(one => one.Dispose());
        game.Answer();
        game.EnterCity();

        Assert.Equal(city, Player.UniqueId);
    }

    [Fact]
    public void Who_had_a_city_is_asked_before_a_new_one_begins()
    {
        // Every config file becomes valid JSON that says nothing, so neither damage nor a copy
        // gives the old city away.
        void Lose() => Array.ForEach(Directory.GetFiles(game.DeviceFolder, "config.json*"), path => File.WriteAllText(path, "{}"));
        game.Restart(meanwhile: Lose);
        game.Until(() => game.Notices.Count == 1);
        game.Answer(NotificationBoxResult.Cancel);
        Assert.True(BaseInputController.QuitConfirmation);

        game.Restart();
        // Cancelling has decided nothing, so the next start asks again, and the file is still as
        // it was until the answer.
        game.Until(() => game.Notices.Count == 2);
        Assert.Equal("{}", File.ReadAllText(PathOf(ConfigFile.ConfigFileName)));
        game.Answer();
        game.EnterCity();
        Assert.NotEqual(city, Player.UniqueId);

        city = Player.UniqueId;
        game.Restart();
        game.EnterCity();
        Assert.Equal(city, Player.UniqueId);
        // Still the two notices from before: the new city is kept and opens without a question.
        Assert.Equal(2, game.Notices.Count);
    }

    private static FileStream Hold(string path) => new(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None);

    private string PathOf(string name) => Path.Combine(game.DeviceFolder, name);
}
