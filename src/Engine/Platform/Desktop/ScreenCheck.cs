using System.Runtime.InteropServices;

namespace Solvane.Engine.Platform;

/// <summary>Looks whether a window can be opened at all. Opening one without a screen would end the process.</summary>
internal static class ScreenCheck
{
    private const string Advice = "Start the program on a desktop, or under a virtual screen: xvfb-run -s \"-screen 0 1920x1080x24\" ...";

    private const nuint AnyType = 0;

    // Virtual screens start anew, and answer nobody meanwhile, when their last client leaves. So this one stays until the window is open.
    private static nint connection;

    /// <summary>Whether windows get title bars here and can be maximised. Virtual screens often show them bare.</summary>
    public static bool HasWindowFrames { get; private set; } = true;

    /// <summary>What is wrong and what helps, or null.</summary>
    public static string? FindProblem()
    {
        if (!OperatingSystem.IsLinux() || connection != 0)
            return null;
        var name = Environment.GetEnvironmentVariable("DISPLAY");
        if (string.IsNullOrEmpty(name))
            return $"There is no screen to open a window on (DISPLAY is not set). {Advice}";
        try
        {
            connection = XOpenDisplay(0);
            if (connection == 0)
                return $"The screen {name} does not answer. {Advice}";
            HasWindowFrames = FindWindowManager();
            return null;
        }
        catch (DllNotFoundException)
        {
            return "The library libX11 is missing. On Debian or Ubuntu: apt-get install libx11-6 libgl1";
        }
    }

    /// <summary>The window is open and keeps the screen alive itself.</summary>
    public static void End()
    {
        if (connection != 0)
            XCloseDisplay(connection);
        connection = 0;
    }

    /// <summary>Looks for the window manager, which leaves a note on the screen.</summary>
    private static bool FindWindowManager()
    {
        var note = XInternAtom(connection, "_NET_SUPPORTING_WM_CHECK", onlyIfExists: 1);
        if (note == 0 || XGetWindowProperty(
            connection, XDefaultRootWindow(connection), note, 0, 1, 0, AnyType, out _, out _, out var count, out _, out var data) != 0)
            return false;
        if (data != 0)
            _ = XFree(data);
        return count > 0;
    }

    [DllImport("libX11.so.6")]
    private static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    private static extern nuint XDefaultRootWindow(nint screen);

    [DllImport("libX11.so.6")]
    private static extern nuint XInternAtom(nint screen, [MarshalAs(UnmanagedType.LPStr)] string name, int onlyIfExists);

    [DllImport("libX11.so.6")]
    private static extern int XGetWindowProperty(
        nint screen, nuint window, nuint property, nint offset, nint length, int delete, nuint wantedType,
        out nuint type, out int format, out nuint count, out nuint bytesLeft, out nint data);

    [DllImport("libX11.so.6")]
    private static extern int XFree(nint data);

    [DllImport("libX11.so.6")]
    private static extern int XCloseDisplay(nint screen);
}
