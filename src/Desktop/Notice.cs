using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Solvane.Desktop;

/// <summary>Says why the game does not start or go on: on the console, or in a box where there is none.</summary>
internal static class Notice
{
    private const int ParentProcess = -1;
    private const int ErrorStream = -12;
    private const uint WarningSign = 0x30;

    /// <summary>Linux has no box of its own. Each desktop brings one of these programs along, to which the text is added.</summary>
    private static readonly string[][] linuxBoxes =
    [
        ["zenity", "--error", "--no-markup", "--title=Solvane", "--width=400", "--text"],
        ["kdialog", "--title", "Solvane", "--error"],
        ["xmessage", "-center", "-title", "Solvane"],
    ];

    private static bool hasWindowsConsole;

    /// <summary>Linux and macOS give every program a stream for errors, but without a terminal nobody reads it.</summary>
    private static bool HasConsole => OperatingSystem.IsWindows() ? hasWindowsConsole : !Console.IsErrorRedirected;

    /// <summary>Before anything is written: Windows opens no console for a game, but lends it the one that it was started from.</summary>
    public static void Prepare()
    {
        if (OperatingSystem.IsWindows())
            hasWindowsConsole = AttachConsole(ParentProcess) || GetStdHandle(ErrorStream) is not (0 or -1);
        // What nobody has foreseen is written to the console by the runtime.
        AppDomain.CurrentDomain.UnhandledException += (_, crash) =>
            ShowBox($"The game cannot go on. {(crash.ExceptionObject as Exception)?.Message}");
    }

    public static void Say(string text)
    {
        Console.Error.WriteLine(text);
        ShowBox(text);
    }

    private static void ShowBox(string text)
    {
        if (HasConsole)
            return;
        if (OperatingSystem.IsWindows())
            _ = MessageBox(0, text, "Solvane", WarningSign);
        else if (OperatingSystem.IsLinux())
            _ = linuxBoxes.Any(box => Start([.. box, text]));
    }

    /// <summary>The box stays when the game has ended. Whoever reads what the game writes does not wait for it.</summary>
    /// <returns>False when this desktop has another one.</returns>
    private static bool Start(string[] command)
    {
        using Process shell = Process.Start("sh",
            ["-c", "command -v \"$0\" > /dev/null && { \"$0\" \"$@\" > /dev/null 2>&1 & }", .. command]);
        shell.WaitForExit();
        return shell.ExitCode == 0;
    }

    [DllImport("kernel32.dll")]
    private static extern bool AttachConsole(int process);

    [DllImport("kernel32.dll")]
    private static extern nint GetStdHandle(int stream);

    [DllImport("user32.dll", EntryPoint = "MessageBoxW", CharSet = CharSet.Unicode)]
    private static extern int MessageBox(nint owner, string text, string title, uint look);
}
