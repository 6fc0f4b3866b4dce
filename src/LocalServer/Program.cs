/*
 * Reads the options, checks that the content folder holds the design, and keeps the server open
 * until the stop source is completed by a signal or through the SwitchConsole that shares it. Main
 * returns 2 for options it cannot use, 1 for missing content or an IOException while starting, and
 * 0 after an orderly stop.
 */
using System.Runtime.InteropServices;

namespace Solvane.LocalServer;

/// <summary>Runs the server alone: <c>dotnet run --project src/LocalServer -- --http-port 8080</c>.</summary>
public static class Program
{
    private const string Usage = """
        Options: --data FOLDER  --content FOLDER  --http-port PORT  --link-port PORT  --type Dev|Staging|Live|Test  --tutorial true|false
        """;

    public static async Task<int> Main(string[] arguments)
    {
        var console = new ConsoleLogger(TimeProvider.System);
        FrameworkLogger.Instance().SetLogger(console);
        // The game's rules write here, and say only here that a part of a player's visit has failed.
        LogUtils.SetLogger(new LimitedLog(console, TimeProvider.System));
        if (ReadOptions(arguments) is not { } options)
        {
            Console.Error.WriteLine(Usage);
            return 2;
        }

        // A server that knows no design would take from players whatever they have.
        if (!File.Exists(Path.Combine(options.ContentFolder!, "data", "molds.json")))
        {
            Console.Error.WriteLine(
                $"{Path.GetFullPath(options.ContentFolder!)} does not hold the game's content. Name its folder with --content.");
            return 1;
        }

        var stop = new TaskCompletionSource();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        try
        {
            await using GameServer server = await GameServer.StartAsync(options);
            Console.WriteLine($"Serving {server.Address}, game link {server.LinkAddress}, data in {Path.GetFullPath(options.DataFolder)}");
            new SwitchConsole(server, stop).Start();
            await stop.Task;
            return 0;
        }
        catch (IOException fault)
        {
            Console.Error.WriteLine(fault.Message);
            return 1;
        }

        // Cancelling the signal's default action keeps the process alive, so that Main goes on
        // after its await and disposes the server. A second signal changes nothing, since
        // TrySetResult then only returns false.
        void Stop(PosixSignalContext signal)
        {
            signal.Cancel = true;
            stop.TrySetResult();
        }
    }

    private static ServerOptions? ReadOptions(string[] arguments)
    {
        // Words are read in pairs, and a name given twice keeps its last value. A lone last word
        // is not read here; the check for an even count below refuses it.
        var given = new Dictionary<string, string>();
        for (int i = 0; i + 1 < arguments.Length; i += 2)
            given[arguments[i]] = arguments[i + 1];
        // Without the last word a folder that does not exist yet would have no name.
        string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData,
            Environment.SpecialFolderOption.DoNotVerify);
        string data = Take("--data", Path.Combine(home, "Solvane", "server"));
        string content = Take("--content", "content");
        // The single & parses the second port even when the first fails, so that link has a value
        // in either case. A ushort bounds both to 0 to 65535, and HTTP port 0 lets the system pick
        // a free one.
        bool arePorts = ushort.TryParse(Take("--http-port", "0"), out ushort http) & ushort.TryParse(
            Take("--link-port", "0"), out ushort link);
        // TryParse also takes bare numbers: "99" would pass as a type if IsDefined did not refuse
        // it.
        bool isType = Enum.TryParse(Take("--type", nameof(ServerType.Dev)), out ServerType type) && Enum.IsDefined(type);
        bool isChoice = bool.TryParse(Take("--tutorial", "true"), out bool hasTutorial);
        // Take removes what it finds, so anything still in the dictionary is an unknown option.
        // This has to come after the last Take.
        return arePorts && isType && isChoice && given.Count == 0 && arguments.Length % 2 == 0
            ? new ServerOptions { DataFolder = data, ContentFolder = content,
                HttpPort = http, LinkPort = link, Type = type, HasTutorial = hasTutorial }
            : null;

        string Take(string name, string otherwise) => given.Remove(name, out string? value) ? value : otherwise;
    }
}
