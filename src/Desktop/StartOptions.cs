using System.Globalization;
using Solvane.Game.Boot;

namespace Solvane.Desktop;

/// <summary>What the command line asks for.</summary>
internal sealed record StartOptions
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

    public string Scene { get; private init; } = GameStart.FirstScene;

    /// <summary>Other scenes need neither a server nor what players have stored.</summary>
    public bool PlaysGame => Scene == GameStart.FirstScene;

    public string DataFolder { get; private init; } = "";

    /// <summary>Above 0 to measure the scene for so long instead of playing.</summary>
    public float BenchSeconds { get; private init; }

    /// <summary>The address of a server that runs already.</summary>
    public string? Server { get; private init; }

    public bool HasSamplePlayer { get; private init; }

    public string? Window { get; private init; }

    public bool HasTutorial { get; private init; } = true;

    public VideoTest? Videos { get; private init; }

    public bool HasPushes { get; private init; }

    /// <summary>In milliseconds.</summary>
    public int? LinkDelay { get; private init; }

    /// <summary>Beside the program once it is packed, else in the checkout around it.</summary>
    public static string ContentFolder
    {
        get
        {
            // So begin very long paths on Windows, and after it "/" leads nowhere.
            var folder = new DirectoryInfo(AppContext.BaseDirectory.Replace(@"\\?\", ""));
            while (folder != null && !Directory.Exists(Path.Combine(folder.FullName, "content", "fonts")))
                folder = folder.Parent;
            return Path.Combine(folder?.FullName ?? AppContext.BaseDirectory, "content");
        }
    }

    /// <returns>Null for arguments that mean nothing, of which the first is told.</returns>
    public static StartOptions? Read(ReadOnlySpan<string> arguments, out string? unknown)
    {
        unknown = null;
        var options = new StartOptions();
        while (!arguments.IsEmpty)
        {
            if (options.Take(arguments) is not var (taken, used))
            {
                unknown = arguments[0];
                return null;
            }

            options = taken;
            arguments = arguments[used..];
        }

        return options.DataFolder != "" ? options
            : options with { DataFolder = Path.Combine(Application.DataFolder, options.HasSamplePlayer ? "sample" : "") };
    }

    /// <summary>The options with what comes first, and how many arguments that were; null when they mean nothing.</summary>
    private (StartOptions Options, int Used)? Take(ReadOnlySpan<string> arguments) => arguments switch
    {
        ["--scene", var scene, ..] => (this with { Scene = scene }, 2),
        // A script may hand over a variable that nobody has set.
        ["--data", var folder, ..] when !string.IsNullOrWhiteSpace(folder) => (this with { DataFolder = Path.GetFullPath(folder) }, 2),
        ["--server", var address, ..]
            when Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) && uri.Scheme.StartsWith("http", StringComparison.Ordinal) =>
            (this with { Server = address }, 2),
        ["--slow", var delay, ..] when int.TryParse(delay, CultureInfo.InvariantCulture, out int time) && time > 0 =>
            (this with { LinkDelay = time }, 2),
        ["--sample", ..] => (this with { HasSamplePlayer = true }, 1),
        ["--window", var window, ..] => (this with { HasSamplePlayer = true, Window = window }, 2),
        ["--no-tutorial", ..] => (this with { HasTutorial = false }, 1),
        ["--videos", var how, ..] when Enum.TryParse(how, ignoreCase: true, out VideoTest videos) && Enum.IsDefined(videos) =>
            (this with { Videos = videos }, 2),
        ["--push", ..] => (this with { HasPushes = true }, 1),
        ["--bench", var scene, var seconds, ..] when float.TryParse(seconds, CultureInfo.InvariantCulture, out float length) =>
            (this with { Scene = scene, BenchSeconds = length }, 3),
        [var link, ..] when GameStart.IsDeepLink(link) => (this, 1),
        _ => null,
    };
}
