using System.Globalization;
using Solvane.Engine;
using Solvane.Engine.Platform;

namespace Solvane.Desktop;

/// <summary>Opens the window and runs a scene: [--scene NAME] or --bench SCENE SECONDS.</summary>
public static class Program
{
    private const string FirstScene = "Start";

    public static int Main(string[] arguments)
    {
        if (DesktopPlatform.ScreenProblem() is { } problem)
        {
            Console.Error.WriteLine(problem);
            return 1;
        }
        using var platform = new DesktopPlatform("Solvane");
        var content = FindContent();
        switch (arguments)
        {
            case ["--bench", var scene, var seconds] when float.TryParse(seconds, CultureInfo.InvariantCulture, out var length):
                Console.WriteLine(Bench.Run(platform, content, scene, length));
                break;
            case ["--scene", var scene]:
                Application.Run(platform, content, scene);
                break;
            case []:
                Application.Run(platform, content, FirstScene);
                break;
            default:
                Console.Error.WriteLine("Options: [--scene NAME] or --bench SCENE SECONDS");
                return 2;
        }
        return 0;
    }

    // Beside the program once it is packed, else in the checkout around it.
    private static string FindContent()
    {
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (folder != null && !Directory.Exists(Path.Combine(folder.FullName, "content", "fonts")))
            folder = folder.Parent;
        return Path.Combine(folder?.FullName ?? AppContext.BaseDirectory, "content");
    }
}
