using System.ComponentModel;
using System.Diagnostics;

namespace Solvane.Engine.Platform;

/// <summary>
/// The notices that the system shows at the edge of the desktop. Players and servers write their texts, so these are handed over as they
/// are and never become part of a command.
/// </summary>
internal sealed class DesktopNotices(string program) : IDisposable
{
    private const int MostLetters = 300;
    private const string LinuxTool = "notify-send";

    /// <summary>The texts come as its arguments.</summary>
    private static readonly string[] macScript =
        ["on run words", "display notification (item 3 of words) with title (item 1 of words) subtitle (item 2 of words)", "end run"];

    private TrayNotice? tray;

    /// <summary>Whether this system has any for programs to use.</summary>
    public static bool AreKnown { get; } = OperatingSystem.IsWindows() || OperatingSystem.IsMacOS() || IsInstalled(LinuxTool);

    public void Show(string title, string text)
    {
        (title, text) = (Clean(title), Clean(text));
        if (OperatingSystem.IsWindows())
        {
            tray ??= new TrayNotice(program);
            tray.Show(title, text);
        }
        else if (AreKnown)
        {
            // Starting a program takes longer than a frame.
            _ = Task.Run(() => RunAsync(OperatingSystem.IsMacOS() ? MacCommand(program, title, text) : LinuxCommand(program, title, text)));
        }
    }

    /// <summary>Elsewhere they go by themselves.</summary>
    public void Clear()
    {
        tray?.Dispose();
        tray = null;
    }

    public void Dispose() => Clear();

    /// <summary>The text may hold markup there; what looks like it is written by a player.</summary>
    internal static ProcessStartInfo LinuxCommand(string program, string title, string text) => new(
        LinuxTool, ["--app-name", program, "--", title, text.Replace("&", "&amp;").Replace("<", "&lt;")]);

    /// <summary>What follows the program's name is no option any more, whatever it begins with.</summary>
    internal static ProcessStartInfo MacCommand(string program, string title, string text) => new(
        "osascript", [.. macScript.SelectMany(static line => new[] { "-e", line }), program, title, text]);

    private static async Task RunAsync(ProcessStartInfo command)
    {
        command.RedirectStandardError = true;
        try
        {
            using var process = Process.Start(command)!;
            var problem = await process.StandardError.ReadToEndAsync();
            await process.WaitForExitAsync();
            if (process.ExitCode != 0)
                ProgramLog.Warning($"The system did not show a notice: {problem.Trim()}");
        }
        catch (Exception e) when (e is Win32Exception or InvalidOperationException or IOException)
        {
            ProgramLog.Warning($"The system did not show a notice: {e.Message}");
        }
    }

    private static bool IsInstalled(string tool) =>
        (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator).Any(folder => File.Exists(Path.Combine(folder, tool)));

    private static string Clean(string text)
    {
        var kept = string.Concat(text.Where(static letter => letter == '\n' || !char.IsControl(letter)));
        return kept.Length > MostLetters ? kept[..(MostLetters - 1)] + "…" : kept;
    }
}
