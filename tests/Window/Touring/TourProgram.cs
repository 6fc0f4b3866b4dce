using Solvane.Desktop;
using Solvane.Game.Rewards;

namespace Solvane.Window.Tests;

/// <summary>Plays a tour through the real program: FILE FOLDER [options of the program].</summary>
public static class TourProgram
{
    private const string Tutorial = "--tutorial";
    private const string Greeting = "--greeting";

    public static int Main(string[] arguments)
    {
        if (arguments.Length < 2)
        {
            Console.Error.WriteLine("Give the file of a tour and a folder for its pictures.");
            return 2;
        }

        // Most tours are about the city that stands already.
        string[] options = arguments[2..];
        bool hasTutorial = options.Contains(Tutorial);
        DailyGreeting.IsWanted = options.Contains(Greeting);
        options = [.. options.Where(option => option != Greeting)];
        options = hasTutorial ? [.. options.Where(option => option != Tutorial)] : [.. options, "--no-tutorial"];
        try
        {
            var isLive = arguments[0] == "-";
            List<TourStep> steps = isLive ? [] : [.. TourStep.ReadAll(File.ReadLines(arguments[0]))];
            TourPlayer.Attach(steps, arguments[1], isLive ? Console.In : null);
            // Who names another tour's server is a second player in its world.
            if (!options.Contains("--server") && (isLive || steps.Exists(step => step.Verb == "server")))
            {
                var address = TourServer.Start(Path.Combine(arguments[1], "server"), options.Contains("--sample"), hasTutorial);
                Console.WriteLine($"--server {address}");
                options = [.. options, "--server", address];
            }
        }
        catch (Exception e) when (e is TourFailure or IOException)
        {
            Console.Error.WriteLine(e.Message);
            return 2;
        }

        var code = Program.Main(options);
        if (TourPlayer.Problem is not { } problem)
            return code;
        Console.Error.WriteLine(problem);
        return 1;
    }

    /// <summary>Ends the process at once, whatever the program thinks of it.</summary>
    internal static void End(string problem)
    {
        Console.Error.WriteLine(problem);
        Environment.Exit(1);
    }
}
