/*
 * Starts the game on a computer, checks first that it can run, and turns the outcome into the exit
 * code. Main goes from the cheapest checks to the dearer ones and hands over to Play, which claims
 * the data folder, opens the window and, where the settings want it, starts a server meanwhile.
 * Every way to play then leads through Run, which sets up the game's static state before the first
 * frame. A failure travels back up as a text, so that Main tells it once the window is gone. What
 * was opened is closed backwards: server, window, timer, claim.
 */
using System.Runtime.InteropServices;
using Solvane.Engine.Platform;
using Solvane.Game.Boot;
using Solvane.Game.Developer;
using Solvane.Game.Gallery;
using Solvane.LocalServer;

namespace Solvane.Desktop;

public static class Program
{
    /// <summary>A copy of the game that was cut short lacks some of this.</summary>
    private static readonly string[] neededContent =
    [
        DeploymentSettings.FileName, "styles.xml", "animations", "data/molds.json", "data/objectives.json", "data/schema.json",
        "data/server_config.json", "fonts", "languages", "materials", "scenes", "shaders", "sounds", "sprites", "templates",
    ];

    /// <summary>
    /// Returns 0 for a game that ended well or left the field to one already running, 2 for a
    /// command line that names something unknown, and 1 for whatever else prevents the start.
    /// </summary>
    public static int Main(string[] arguments)
    {
        // On Windows Say chooses between console and box by what this finds, so it comes before
        // the first message.
        Notice.Prepare();
        SystemLanguage.Find();
        if (SystemLibraries.FindMissing() is { } missing)
        {
            Notice.Say(missing);
            return 1;
        }

        // Only the first argument is looked at: "--sample --help" goes on to Read, which refuses
        // it.
        if (arguments is ["--help" or "-h", ..])
        {
            Console.WriteLine(StartOptions.Usage);
            return 0;
        }

        // What is quoted is the option, not its value: "--slow 0" fails on the zero but is told as
        // "--slow".
        if (StartOptions.Read(arguments, out string? unknown) is not { } options)
        {
            Notice.Say($"\"{unknown}\" is no option of the game, or has no value that fits it. These are:\n{StartOptions.Usage}");
            return 2;
        }

        if (DesktopPlatform.ScreenProblem() is { } problem)
        {
            Notice.Say(problem);
            return 1;
        }

        // Files and folders both count, and the search ends at the first one missing.
        if (neededContent.Select(static name => Path.Combine(StartOptions.ContentFolder, name))
            .FirstOrDefault(static one => !Path.Exists(one)) is { } lost)
        {
            Notice.Say($"{lost} is missing. The game needs everything that came with it, not only the program.");
            return 1;
        }

        if (!File.Exists(Path.Combine(StartOptions.ContentFolder, "scenes", $"{options.Scene}.xml")))
        {
            Notice.Say(
                $"There is no scene \"{options.Scene}\". Those that there are stand in {Path.Combine(StartOptions.ContentFolder, "scenes")}.");
            return 2;
        }

        if (Play(options) is not { } failure)
            return 0;
        // The window is closed by now: its empty picture would lie around the message.
        Notice.Say(failure);
        return 1;
    }

    /// <returns>Why the game did not start, or null.</returns>
    private static string? Play(StartOptions options)
    {
        DeploymentSettings settings;
        FolderClaim? claim;
        try
        {
            settings = DeploymentSettings.Read(Path.Combine(StartOptions.ContentFolder, DeploymentSettings.FileName));
            // Other scenes claim nothing, so they can be opened beside a running game.
            claim = options.PlaysGame ? SecondStart.Claim(options.DataFolder) : null;
        }
        catch (Exception problem) when (problem is InvalidDataException or IOException)
        {
            return problem.Message;
        }

        using FolderClaim? held = claim;
        // The claim is null here because the running game was called to the front. That is no
        // failure, so no message follows.
        if (held == null && options.PlaysGame)
            return null;
        using Timer? calls = held == null ? null : SecondStart.HearCalls(held);
        if (options.Server is { } address)
            settings = settings.WithLocalServer(address);
        // Opening a window takes as long as starting the server, so both happen at once.
        Task<GameServer>? starting = settings.UsesLocalServer && options.PlaysGame ? Task.Run(() => StartServer(options)) : null;
        DesktopPlatform.CannotOpen = Notice.Say;
        using var platform = new DesktopPlatform("Solvane");
        string icon = Path.Combine(StartOptions.ContentFolder, "sprites", "Icons", "icon_citybase.png");
        // The icon is no needed content: without it the window opens all the same.
        if (File.Exists(icon))
            platform.SetIcon(File.ReadAllBytes(icon));
        if (starting != null)
            return RunWithServer(platform, options, settings, starting);
        Run(platform, options, settings);
        return null;
    }

    private static string? RunWithServer(
        DesktopPlatform platform, StartOptions options, DeploymentSettings settings, Task<GameServer> starting)
    {
        GameServer server;
        // The window belongs to the first thread, which therefore waits for the server instead of going on elsewhere.
        try
        {
            // GetResult throws the server's own exception. Wait or Result would wrap it in an
            // AggregateException, which the catch below would miss.
            server = starting.GetAwaiter().GetResult();
        }
        catch (IOException problem)
        {
            return problem.Message;
        }

        if (options.LinkDelay is { } delay)
            server.Switches.Link = SlowLink.Far(delay);
        if (settings.Environment == ServerType.Dev)
            Disagreement.ReadServerPlayer = server.GetPlayer;
        try
        {
            // The address is known only now that the server runs.
            Run(platform, options, settings.WithLocalServer(server.Address));
            return null;
        }
        finally
        {
            // Waits even when the game has thrown. The server stores inside the claimed folder, so
            // it must have stopped before Play gives up the claim.
            server.DisposeAsync().AsTask().Wait();
        }
    }

    private static Task<GameServer> StartServer(StartOptions options)
    {
        // The game's own log begins after the server.
        FrameworkLogger.Instance().SetLogger(new ConsoleLogger());
        return GameServer.StartAsync(new ServerOptions
        {
            DataFolder = Path.Combine(options.DataFolder, "server"),
            ContentFolder = StartOptions.ContentFolder,
            HasSamplePlayer = options.HasSamplePlayer,
            HasTutorial = options.HasTutorial,
        });
    }

    private static void Run(DesktopPlatform platform, StartOptions options, DeploymentSettings settings)
    {
        GameStart.Prepare(settings);
        Application.DataFolder = options.DataFolder;
        if (options.Videos is { } videos)
            TestVideos.Install(videos);
        if (options.HasPushes)
            TestPushes.Install();
        if (options.HasSamplePlayer)
            WindowPreview.Prepare(options.Window);
        if (options.HasSamplePlayer || !options.PlaysGame)
            LiveContent.Start(WindowPreview.ShowAnew);
        // "--bench Gallery 0" measures nothing and opens the scene to stay.
        if (options.BenchSeconds > 0)
            Console.WriteLine(Bench.Run(platform, StartOptions.ContentFolder, options.Scene, options.BenchSeconds));
        else
            RunUntilTold(platform, options.Scene);
    }

    /// <summary>
    /// When the computer shuts down or the terminal closes, the game ends as if the player had left: what they have done is kept.
    /// </summary>
    private static void RunUntilTold(DesktopPlatform platform, string scene)
    {
        // Shared by the three signals: the first is cancelled and becomes an orderly quit, and a
        // second of whichever kind keeps its usual effect and ends the process.
        bool isTold = false;
        PosixSignal[] ends = [PosixSignal.SIGTERM, PosixSignal.SIGINT, PosixSignal.SIGHUP];
        PosixSignalRegistration[] heard = Array.ConvertAll(ends, one => PosixSignalRegistration.Create(one, End));
        Application.Run(platform, StartOptions.ContentFolder, scene);
        // From here on signals have their usual effect again, also while the server is still
        // stopping.
        Array.ForEach(heard, one => one.Dispose());

        void End(PosixSignalContext signal)
        {
            // A game that hangs ends with the second one.
            signal.Cancel = !isTold;
            isTold = true;
            Application.QuitUnasked();
        }
    }
}
