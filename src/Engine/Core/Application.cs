using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>The running program: its loop, its end and the machine it runs on.</summary>
public static class Application
{
    /// <summary>Asked before the program ends; one false refuses.</summary>
    public static event Func<bool>? QuitRequested;

    public static bool IsQuitting { get; private set; }

    /// <summary>The folder for files that the program writes.</summary>
    public static string DataFolder { get; set; } = Path.Combine(Path.GetTempPath(), "solvane");

    public static string Version { get; set; } = "1.0.0";

    /// <summary>An identifier that stays the same on this machine.</summary>
    public static string DeviceId => "";

    public static string DeviceModel => "";

    public static string OperatingSystem => Environment.OSVersion.VersionString;

    /// <summary>The two letters of the system's language.</summary>
    public static string Language => System.Globalization.CultureInfo.CurrentUICulture.TwoLetterISOLanguageName;

    public static int MemoryMegabytes => 0;

    public static int ProcessorCount => Environment.ProcessorCount;

    public static IReadOnlyList<string> Arguments { get; private set; } = [];

    /// <summary>The size of the window in pixels.</summary>
    public static Vector2 ScreenSize => default;

    public static float Dpi => 96;

    public static IReadOnlyList<DisplayMode> DisplayModes => [];

    public static DisplayMode DisplayMode { get; set; }

    public static string Clipboard { get; set; } = "";

    /// <summary>Runs the program from its first scene until it ends.</summary>
    public static void Run(IPlatform platform, string content, string scene)
    {
    }

    /// <summary>Asks to end the program at the end of this frame.</summary>
    public static void Quit() => IsQuitting = QuitRequested?.Invoke() != false;

    /// <summary>Opens a page in the player's browser; false when the address is not one that may be opened.</summary>
    public static bool OpenAddress(string address) => false;
}
