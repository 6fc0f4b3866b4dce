/*
 * Covers the tools for developers: the debug menu, the map export fixer, the network log, server
 * profiles, the film camera and the realm view. Some tests need a whole game, others just a host
 * or the bare class. Deployment settings and the clock are static and outlive a test, so Dispose
 * puts both back and deletes the temporary folder.
 */
using Microsoft.Extensions.Time.Testing;

namespace Solvane.Game.Tests.Developer;

public sealed class DeveloperToolTests : IDisposable
{
    /// <summary>
    /// Read before a test can change the static value, so that Dispose can restore it.
    /// </summary>
    private readonly DeploymentSettings settings = DeploymentSettings.Current;
    private readonly TempFolder folder = new();

    public void Dispose()
    {
        DeploymentSettings.Current = settings;
        TimerManager.Clock = TimeProvider.System;
        folder.Dispose();
    }

    [Theory]
    [InlineData(ServerType.Live, false)]
    [InlineData(ServerType.Staging, false)]
    [InlineData(ServerType.Dev, true)]
    public void Only_developers_find_their_tools(ServerType environment, bool isOffered)
    {
        // Set before the game opens, so that the game starts in this environment; the other
        // settings are kept.
        DeploymentSettings.Current = settings with { Environment = environment };
        using TestGame game = NewCity.Open();
        DebugMenuLauncher.ShowDebugMenu();
        game.Step(2);
        Assert.Equal(isOffered, game.IsShown("DebugMenu"));
    }

    /// <summary>
    /// The first two numbers stay and those after them drop by one, so 2 1 1 5 becomes 2 1 0 4.
    /// With one number missing, an error is logged and no file is written.
    /// </summary>
    [Theory]
    [InlineData("2\n1\n1\n5\n", "2 1 0 4")]
    [InlineData("2\n1\n1\n", null)]
    public void Exported_maps_count_from_zero_afterwards(string source, string? expected)
    {
        string data = Path.Combine(folder.Path, "content", "data");
        Directory.CreateDirectory(data);
        File.WriteAllText(Path.Combine(data, "WorldMapFix.txt"), source);
        using var host = HeadlessHost.Start(content: Path.GetDirectoryName(data)!);

        new SceneObject("fixer").Add<WorldMapExportFixer>();

        string made = Path.Combine(Application.DataFolder, "WorldMapFixed.txt");
        Assert.Equal(expected == null, host.Errors.Count > 0);
        Assert.Equal(expected, File.Exists(made) ? string.Join(" ", File.ReadAllLines(made)) : null);
    }

    [Fact]
    public void Texts_of_the_link_are_told_newest_first_without_what_signs_in()
    {
        TimerManager.Clock = new FakeTimeProvider();
        var history = new MessageHistory();
        history.AddPacketSent("login login_code=s3cret&new=1", 1);
        history.AddPacketReceived("""{"type":"success","data":{"request_id":1}}""", 2);
        history.AddPacketReceived("""{"type":"error","error":10018,"debug":{"message":"no"},"data":{"request_id":17}}""", 4);
        history.AddPacketSent("call /player/x?oauth_token=s3cret&b=2", 4);
        history.AddPacketReceived("""{"version":"1"}""", 5);

        // A limit of 4 drops the login, the oldest of the five entries. Of the two entries at time
        // 4, the response comes first.
        string[] lines = NetworkPanelDebug.Describe(history, 4).Split(Environment.NewLine);
        Assert.Equal(
            ["response: success", $"response 17: {ErrorUtils.GetError(10018)} error message: no",
                "call /player/x?oauth_token=***&b=2", "response: success"], lines);

        // The written log runs from old to new, unlike the description above, and cuts a login
        // down to its first word instead of masking single values.
        var session = new NetworkSession();
        session.networkHistory.GetMessageHistory().AddPacketSent("login login_code=s3cret&new=1", 1);
        session.networkHistory.GetMessageHistory().AddPacketSent("ping", 2);
        Assert.Equal("login ***" + Environment.NewLine + "ping", NetworkPanelDebug.Write([session]));
        // The name is made of day, month and year, in that order and without leading zeros.
        Assert.Equal("7_3_2025_networkhistory.txt", NetworkPanelDebug.FileNameOf(new DateTime(2025, 3, 7)));
    }

    [Fact]
    public void Profiles_come_back_from_their_file_which_only_its_user_can_read()
    {
        string path = folder.File("profiles.json");
        var profiles = new PlayerServerProfileManager();
        profiles.AddProfile(new PlayerServerProfile("Jörg", "key", "device"));
        // This profile repeats the key and device of the first and is dropped, so the earlier name
        // stays.
        profiles.AddProfile(new PlayerServerProfile("Again", "key", "device"));
        profiles.Save(path);
        profiles.Load(path);

        Assert.Equal(["Jörg"], profiles.GetProfiles().Select(one => one.GetName()));
        Assert.Equal("""{"profiles":[{"name":"Jörg","hwid":"device","key":"key"}]}""", File.ReadAllText(path));
        // Unix file modes do not exist on Windows, where reading them throws.
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(path));

        // An object stands where a list belongs. Loading must end with no profiles, not keep those
        // loaded before.
        File.WriteAllText(path, """{"profiles":{}}""");
        profiles.Load(path);
        Assert.Empty(profiles.GetProfiles());
    }

    /// <summary>
    /// A key may have 1 to 32 characters and a hardware ID 32 to 128; the cases sit on these bounds
    /// or one step beyond, except for the empty name.
    /// </summary>
    [Theory]
    [InlineData("", 32, 32, "Invalid Name")]
    [InlineData("Mira", 0, 32, "Invalid Key")]
    [InlineData("Mira", 33, 32, "Invalid Key")]
    [InlineData("Mira", 32, 31, "Invalid Hardware ID")]
    [InlineData("Mira", 32, 129, "Invalid Hardware ID")]
    [InlineData("Mira", 32, 128, null)]
    public void Values_that_no_server_takes_are_refused(string name, int key, int hardwareId, string? fault) =>
        Assert.Equal(fault, ProfileAddPanelDebug.FindFault(name, new string('a', key), new string('-', hardwareId))?.Title);

    [Fact]
    public void The_camera_flies_alone_and_is_given_back_to_the_player()
    {
        using TestGame game = NewCity.Open();
        SceneObject camera = HudStateManager.Get()!.cityCamera!.Object;
        WorldCameraCapture film = camera.Add<WorldCameraCapture>();
        for (int i = 0; i < 30; i++)
            game.Press(KeyCode.Period);
        Assert.Equal(300, film.trackingCameraSpeed);

        Vector3 start = camera.Transform.Position;
        game.Press(KeyCode.N);
        game.Run(1);
        Assert.Equal((CaptureCameraState.Capturing, false), (film.cameraState, camera.Get<CameraController>()!.Enabled));
        // One second at speed 300 covers about 300 units; the margin allows for uneven steps.
        Assert.InRange(Vector3.Distance(start, camera.Transform.Position), 250, 350);
        Assert.False(ActivityManager.HasActivity());

        // Taking the component away in mid-flight must hand back both the player's camera control
        // and the HUD, which the step below gives time for.
        SceneObject.RemoveComponent(film);
        game.Step();
        Assert.True(camera.Get<CameraController>()!.Enabled && CoreCanvasScene.Current!.GetCanvas().Enabled);
    }

    [Fact]
    public void A_city_grows_for_a_film_and_keeps_its_levels()
    {
        using TestGame game = NewCity.Open();
        Structure headquarters = game.Home().GetStructureByBuildingType(StructureType.Headquarters)!;
        int level = headquarters.Level;
        SlotController.GetSlotController()!.HandleStructureState(headquarters);
        SlotInstance plot = SlotController.GetSlotController()!.Get(headquarters)!;
        WorldCameraCapture film = HudStateManager.Get()!.cityCamera!.Object.Add<WorldCameraCapture>();
        game.Press(KeyCode.Slash);
        game.Run(3);
        // Only the level shown on the plot climbs to 22; the structure's own level must stay what
        // it was.
        Assert.Equal((22, level), (plot.StructureObject!.ShownLevel, headquarters.Level));

        // Runs one second for each structure, after which the film must have ended by itself.
        game.Run(game.Home().GetStructures().Count);
        Assert.Equal(CaptureCameraState.Idle, film.cameraState);
    }

    [Fact]
    public void The_view_is_widened_below_and_above()
    {
        (RealmVectorStruct low, RealmVectorStruct high, _) = RealmDebugPanel.Widen(new(10, 20), new(13, 24));
        // X keeps its range of 10 to 13, while Y grows by 5 at both ends, from 20 to 24 into 15 to
        // 29.
        Assert.Equal((new RealmVectorStruct(10, 15), new RealmVectorStruct(13, 29)), (low, high));
    }
}
