using Solvane.Engine;
using Solvane.Engine.Platform;

namespace Solvane.Desktop;

public static class Program
{
    public static int Main(string[] arguments)
    {
        if (StartOptions.Read(arguments) is not { } options)
        {
            Console.Error.WriteLine(StartOptions.Usage);
            return 2;
        }

        if (DesktopPlatform.ScreenProblem() is { } problem)
        {
            Console.Error.WriteLine(problem);
            return 1;
        }

        Application.DataFolder = options.DataFolder;
        using var platform = new DesktopPlatform("Solvane");
        if (options.BenchSeconds > 0)
            Console.WriteLine(Bench.Run(platform, StartOptions.ContentFolder, options.Scene, options.BenchSeconds));
        else
            Application.Run(platform, StartOptions.ContentFolder, options.Scene);
        return 0;
    }
}
