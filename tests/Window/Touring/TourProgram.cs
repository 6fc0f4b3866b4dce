using Solvane.Desktop;

namespace Solvane.Window.Tests;

/// <summary>Plays a tour through the real program: FILE FOLDER [options of the program].</summary>
public static class TourProgram
{
    public static int Main(string[] arguments)
    {
        if (arguments.Length < 2)
        {
            Console.Error.WriteLine("Give the file of a tour and a folder for its pictures.");
            return 2;
        }

        string[] options = arguments[2..];
        try
        {
            List<TourStep> steps = TourStep.ReadAll(File.ReadLines(arguments[0]));
            TourPlayer.Attach(steps, arguments[1]);
            if (steps.Exists(step => step.Verb == "server"))
                options = [.. options, "--server", TourServer.Start(Path.Combine(arguments[1], "server"), options.Contains("--sample"))];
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
