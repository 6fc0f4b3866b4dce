using System.Diagnostics;

namespace Solvane.Engine.Platform;

/// <summary>
/// The program from which the player has copied something. On Linux desktops it hands that over itself, and the display library waits for
/// it without end: the game would hang with a program that hangs, or that shows a distant computer whose network is gone.
/// </summary>
internal sealed class ClipboardOwner : IDisposable
{
    private const string Clipboard = "CLIPBOARD";
    private const string Text = "UTF8_STRING";
    private const int SelectionNotify = 31;
    private const int MillisecondsBetweenLooks = 5;
    private static readonly TimeSpan longestWait = TimeSpan.FromSeconds(1);

    /// <summary>Stays open: some programs end when they wake up and whoever has asked is gone, and the copied text with them.</summary>
    private nint screen;
    private nuint window;

    /// <summary>Whether it hands over its text in time, or has none.</summary>
    /// <param name="serve">Lets the game's window answer meanwhile, since it may be the one that is asked.</param>
    public bool Answers(Action serve)
    {
        if (!OperatingSystem.IsLinux() || !Open())
            return true;
        while (IsAnswered())
        {
            // So late that it is no answer to what is asked now.
        }

        var text = LinuxScreen.XInternAtom(screen, Text, onlyIfExists: 0);
        _ = LinuxScreen.XConvertSelection(screen, LinuxScreen.XInternAtom(screen, Clipboard, onlyIfExists: 0), text, text, window, 0);
        _ = LinuxScreen.XFlush(screen);
        var start = Stopwatch.GetTimestamp();
        while (!IsAnswered())
        {
            if (Stopwatch.GetElapsedTime(start) > longestWait)
            {
                ProgramLog.Warning("Nothing was pasted: the program from which it was copied does not answer.");
                return false;
            }

            serve();
            Thread.Sleep(MillisecondsBetweenLooks);
        }

        return true;
    }

    public void Dispose()
    {
        if (screen != 0)
            _ = LinuxScreen.XCloseDisplay(screen);
        screen = 0;
    }

    private bool Open()
    {
        if (screen == 0 && (screen = LinuxScreen.XOpenDisplay(0)) != 0)
            window = LinuxScreen.XCreateSimpleWindow(screen, LinuxScreen.XDefaultRootWindow(screen), 0, 0, 1, 1, 0, 0, 0);
        return screen != 0;
    }

    private bool IsAnswered() => LinuxScreen.XCheckTypedWindowEvent(screen, window, SelectionNotify, out _) != 0;
}
