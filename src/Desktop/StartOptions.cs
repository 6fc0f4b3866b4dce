using System.Globalization;
using Solvane.Game.Boot;

namespace Solvane.Desktop;

/// <summary>What the command line asks for.</summary>
internal sealed record StartOptions(string Scene, string DataFolder, float BenchSeconds, string? Server, bool HasSamplePlayer, string? Window, bool HasTutorial = true, VideoTest? Videos = null, bool HasPushes = false, int? LinkDelay = null)
{
    public const string Usage = """
        --scene NAME           opens another scene than the game's first one, such as Gallery
        --data FOLDER          keeps settings and files there
        --server ADDRESS       plays on a server that runs already, such as http://127.0.0.1:8080
        --slow MILLISECONDS    lets orders and answers take so long on their way, and now and then seconds
        --sample               plays with a grown city and a bit of everything, apart from your own game
        --window NAME          opens that window in it
        --no-tutorial          lets new players begin with a city that stands already
        --videos HOW           offers rewards for videos, of which a box is shown: ready, slow, failing, empty or broken
        --push                 tells the server of a device that takes messages, though none reaches it
        solvane://...          a link that leads here, as the system hands it over
        --bench SCENE SECONDS  prints what the frames of a scene cost
        """;

    /// <summary>Beside the program once it is packed, else in the checkout around it.</summary>
    public static string ContentFolder
    {
        get
        {
            var folder = new DirectoryInfo(AppContext.BaseDirectory);
            while (folder != null && !Directory.Exists(Path.Combine(folder.FullName, "content", "fonts")))
                folder = folder.Parent;
            return Path.Combine(folder?.FullName ?? AppContext.BaseDirectory, "content");
        }
    }

    /// <returns>Null for arguments that mean nothing.</returns>
    public static StartOptions? Read(ReadOnlySpan<string> arguments)
    {
        var options = new StartOptions(GameStart.FirstScene, "", 0, null, false, null);
        while (!arguments.IsEmpty)
        {
            var used = 2;
            switch (arguments)
            {
                case ["--scene", var scene, ..]:
                    options = options with { Scene = scene };
                    break;
                case ["--data", var folder, ..]:
                    options = options with { DataFolder = Path.GetFullPath(folder) };
                    break;
                case ["--server", var address, ..]:
                    options = options with { Server = address };
                    break;
                case ["--slow", var delay, ..] when int.TryParse(delay, CultureInfo.InvariantCulture, out int time) && time > 0:
                    options = options with { LinkDelay = time };
                    break;
                case ["--sample", ..]:
                    (options, used) = (options with { HasSamplePlayer = true }, 1);
                    break;
                case ["--no-tutorial", ..]:
                    (options, used) = (options with { HasTutorial = false }, 1);
                    break;
                case [var link, ..] when GameStart.IsDeepLink(link):
                    used = 1;
                    break;
                case ["--push", ..]:
                    (options, used) = (options with { HasPushes = true }, 1);
                    break;
                case ["--window", var window, ..]:
                    options = options with { HasSamplePlayer = true, Window = window };
                    break;
                case ["--videos", var how, ..] when Enum.TryParse(how, ignoreCase: true, out VideoTest videos) && Enum.IsDefined(videos):
                    options = options with { Videos = videos };
                    break;
                case ["--bench", var scene, var seconds, ..] when float.TryParse(seconds, CultureInfo.InvariantCulture, out var length):
                    (options, used) = (options with { Scene = scene, BenchSeconds = length }, 3);
                    break;
                default:
                    return null;
            }

            arguments = arguments[used..];
        }

        return options.DataFolder != "" ? options
            : options with { DataFolder = Path.Combine(Application.DataFolder, options.HasSamplePlayer ? "sample" : "") };
    }
}
