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

        try
        {
            TourPlayer.Attach(TourStep.ReadAll(File.ReadLines(arguments[0])), arguments[1]);
        }
        catch (Exception e) when (e is TourFailure or IOException)
        {
            Console.Error.WriteLine(e.Message);
            return 2;
        }

        var code = Program.Main(arguments[2..]);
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
