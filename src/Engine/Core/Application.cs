using Solvane.Engine.Platform;

namespace Solvane.Engine;

/// <summary>The running program: its loop, its end and the machine it runs on.</summary>
public static class Application
{
    private const long LeastSpace = 4 << 20;

    private static bool isQuitAsked;
    private static volatile bool mustQuit;

    /// <summary>Asked before the program ends; one false refuses.</summary>
    public static event Func<bool>? QuitRequested;

    public static bool IsQuitting { get; private set; }

    /// <summary>The folder for files that the program writes.</summary>
    public static string DataFolder { get; set; } = HostFacts.DefaultDataFolder;

    /// <summary>The folder of everything that comes with the program; empty without content.</summary>
    public static string ContentFolder => Engine.ContentFolder.Root;

    /// <summary>There is no room for what the program writes.</summary>
    public static bool IsDiskFull
    {
        get
        {
            try
            {
                return FrameLoop.Platform.FreeSpace(DataFolder) < LeastSpace;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
            {
                ProgramLog.Warning($"Nobody knows how much room {DataFolder} has: {e.Message}");
                return false;
            }
        }
    }

    public static string Version { get; set; } = "1.0.0";

    public static string DeviceModel => HostFacts.DeviceModel;

    public static string OperatingSystem => HostFacts.OperatingSystem;

    /// <summary>The two letters of the system's language.</summary>
    public static string Language => HostFacts.Language;

    public static int MemoryMegabytes => HostFacts.MemoryMegabytes;

    /// <summary>The machine has hardly any memory left, for this program or for others.</summary>
    public static bool IsMemoryShort => HostFacts.IsMemoryShort;

    public static int ProcessorCount => Environment.ProcessorCount;

    /// <summary>What the program was started with.</summary>
    public static IReadOnlyList<string> Arguments { get; set; } = Environment.GetCommandLineArgs()[1..];

    /// <summary>The size of the window in pixels.</summary>
    public static Vector2 ScreenSize => FrameLoop.Platform.Display.Size;

    public static float Dpi => FrameLoop.Platform.Display.Dpi;

    public static IReadOnlyList<DisplayMode> DisplayModes => FrameLoop.Platform.Display.Modes;

    public static bool IsFullScreen => FrameLoop.Platform.Display.FullScreen;

    /// <summary>A picture waits for the screen to be through with the last one, so that none is torn.</summary>
    public static bool VerticalSync
    {
        get => FrameLoop.Platform.Display.VerticalSync;
        set => FrameLoop.Platform.Display.VerticalSync = value;
    }

    /// <summary>The world is drawn larger and scaled down, which softens its edges.</summary>
    public static bool AntiAliasing
    {
        get => Painter.AntiAliasing;
        set => Painter.AntiAliasing = value;
    }

    /// <summary>Pictures that lie at a slant are read at several places for each pixel, and stay clear along their depth.</summary>
    public static bool AnisotropicFiltering
    {
        get => FrameLoop.Platform.Display.AnisotropicFiltering;
        set => FrameLoop.Platform.Display.AnisotropicFiltering = value;
    }

    public static string Clipboard
    {
        get => FrameLoop.Platform.Display.Clipboard;
        set => FrameLoop.Platform.Display.Clipboard = value;
    }

    /// <summary>The player looks at this program and at no other.</summary>
    public static bool IsInFront => FrameLoop.Platform.Display.Focused;

    /// <summary>Whether the system shows notices of programs that are not in front.</summary>
    public static bool CanShowNotices => FrameLoop.Platform.CanShowNotices;

    /// <summary>Shows the window before all others, for what the player has to answer now.</summary>
    public static void ComeToFront()
    {
        if (!IsInFront)
            FrameLoop.Platform.Display.ComeToFront();
    }

    public static void SetDisplayMode(DisplayMode mode) => FrameLoop.Platform.Display.SetMode(mode);

    /// <summary>Runs the program from its first scene until it ends.</summary>
    public static void Run(IPlatform platform, string content, string scene)
    {
        OpenPreferences();
        Start(platform, content);
        Scenes.Load(scene);
        while (!IsQuitting)
            RunFrame();

        End();
    }

    /// <summary>Asks to end the program at the end of this frame.</summary>
    public static void Quit() => isQuitAsked = true;

    /// <summary>
    /// Ends the program at the end of this frame, whatever anybody answers, as when the computer shuts down. Any thread may call it.
    /// </summary>
    public static void QuitUnasked() => mustQuit = true;

    /// <summary>Opens a page in the player's browser; false when the address is not one that may be opened.</summary>
    public static bool OpenAddress(string address) => OuterAddress.Open(address);

    /// <summary>Shows a text that the program has written into its <see cref="DataFolder"/>; false for all other files.</summary>
    public static bool OpenOwnFile(string path)
    {
        var file = Path.GetFullPath(path);
        return Path.GetExtension(file) == ".txt" && File.Exists(file)
            && Path.GetDirectoryName(file) == Path.TrimEndingDirectorySeparator(Path.GetFullPath(DataFolder))
            && FrameLoop.Platform.OpenAddress(file);
    }

    /// <summary>Lets the system tell the player something, beside whatever else is on the screen. Tags are left out.</summary>
    public static void ShowNotice(string title, string text) => FrameLoop.Platform.ShowNotice(TextTags.Plain(title), TextTags.Plain(text));

    /// <summary>Takes back the notices that the system still shows.</summary>
    public static void ClearNotices() => FrameLoop.Platform.ClearNotices();

    /// <summary>Gives the system back what loading has used and nothing holds any more. It takes as long as a few frames.</summary>
    public static void ReturnMemory() => FrameLoop.Platform.ReturnMemory();

    internal static void OpenPreferences() => Preferences.Open(Path.Combine(DataFolder, "preferences.json"));

    internal static void Start(IPlatform platform, string? content)
    {
        (IsQuitting, isQuitAsked, mustQuit) = (false, false, false);
        FrameLoop.Start(platform);
        if (content != null)
            GameContent.Open(content);
    }

    internal static void RunFrame()
    {
        FrameLoop.Run();
        if (!FrameLoop.Platform.Display.CloseRequested && !isQuitAsked && !mustQuit)
            return;
        isQuitAsked = false;
        if (!mustQuit && !MayQuit())
            return;
        IsQuitting = true;
        Lifecycle.Tell(Callbacks.Quit, static c => c.CallQuit());
    }

    internal static void End()
    {
        IsQuitting = true;
        FrameLoop.End();
        Preferences.Close();
        QuitRequested = null;
    }

    private static bool MayQuit()
    {
        foreach (var handler in Delegate.EnumerateInvocationList(QuitRequested))
        {
            try
            {
                if (!handler())
                    return false;
            }
            catch (Exception e)
            {
                ProgramLog.Error(e, "Question before the end");
            }
        }

        return true;
    }
}
