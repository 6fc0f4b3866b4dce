using System.Diagnostics;

namespace Solvane.Engine.Platform;

/// <summary>
/// The program from which the player has copied something. On Linux desktops it hands that over itself, and the display library waits for
/// it without end: the game would hang with a program that hangs, or that shows a distant computer whose network is gone.
/// </summary>
internal static class ClipboardOwner
{
    private const string Clipboard = "CLIPBOARD";
    private const string Text = "UTF8_STRING";
    private const int SelectionNotify = 31;
    private const int MillisecondsBetweenLooks = 5;
    private static readonly TimeSpan longestWait = TimeSpan.FromSeconds(1);

    /// <summary>Whether it hands over its text in time, or has none.</summary>
    /// <param name="serve">Lets the window answer meanwhile, since it may be the one that is asked.</param>
    public static bool Answers(Action serve)
    {
        if (!OperatingSystem.IsLinux() || LinuxScreen.XOpenDisplay(0) is not (not 0 and var screen))
            return true;
        var window = LinuxScreen.XCreateSimpleWindow(screen, LinuxScreen.XDefaultRootWindow(screen), 0, 0, 1, 1, 0, 0, 0);
        var text = LinuxScreen.XInternAtom(screen, Text, onlyIfExists: 0);
        _ = LinuxScreen.XConvertSelection(screen, LinuxScreen.XInternAtom(screen, Clipboard, onlyIfExists: 0), text, text, window, 0);
        _ = LinuxScreen.XFlush(screen);
        var start = Stopwatch.GetTimestamp();
        bool isAnswered;
        while (!(isAnswered = LinuxScreen.XCheckTypedWindowEvent(screen, window, SelectionNotify, out _) != 0)
            && Stopwatch.GetElapsedTime(start) < longestWait)
        {
            serve();
            Thread.Sleep(MillisecondsBetweenLooks);
        }

        _ = LinuxScreen.XCloseDisplay(screen);
        if (!isAnswered)
            ProgramLog.Warning("Nothing was pasted: the program from which it was copied does not answer.");
        return isAnswered;
    }
}
