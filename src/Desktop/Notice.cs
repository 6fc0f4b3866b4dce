using System.Runtime.InteropServices;

namespace Solvane.Desktop;

/// <summary>Says why the game does not start or go on: on the console, or in a box where there is none.</summary>
internal static class Notice
{
    private const int ParentProcess = -1;
    private const int ErrorStream = -12;
    private const uint WarningSign = 0x30;

    private static bool hasConsole = true;

    /// <summary>Before anything is written: Windows opens no console for a game, but lends it the one that it was started from.</summary>
    public static void Prepare()
    {
        if (!OperatingSystem.IsWindows())
            return;
        hasConsole = AttachConsole(ParentProcess) || GetStdHandle(ErrorStream) is not (0 or -1);
        // What nobody has foreseen is written to the console by the runtime.
        AppDomain.CurrentDomain.UnhandledException += (_, crash) => ShowBox($"The game cannot go on. {(crash.ExceptionObject as Exception)?.Message}");
    }

    public static void Say(string text)
    {
        Console.Error.WriteLine(text);
        ShowBox(text);
    }

    private static void ShowBox(string text)
    {
        if (!hasConsole)
            _ = MessageBox(0, text, "Solvane", WarningSign);
    }

    [DllImport("kernel32.dll")]
    private static extern bool AttachConsole(int process);

    [DllImport("kernel32.dll")]
    private static extern nint GetStdHandle(int stream);

    [DllImport("user32.dll", EntryPoint = "MessageBoxW", CharSet = CharSet.Unicode)]
    private static extern int MessageBox(nint owner, string text, string title, uint look);
}
