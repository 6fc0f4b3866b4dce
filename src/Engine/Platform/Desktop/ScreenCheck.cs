namespace Solvane.Engine.Platform;

/// <summary>Looks whether a window can be opened at all. Opening one without a screen would end the process.</summary>
internal static class ScreenCheck
{
    private const string Advice = "Start the program on a desktop, or under a virtual screen: xvfb-run -s \"-screen 0 1920x1080x24\" ...";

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
            connection = LinuxScreen.XOpenDisplay(0);
            if (connection == 0)
                return $"The screen {name} does not answer. {Advice}";
            // The window manager leaves a note on the screen.
            var desktop = LinuxScreen.XDefaultRootWindow(connection);
            HasWindowFrames = LinuxScreen.ReadNote(connection, desktop, "_NET_SUPPORTING_WM_CHECK") != null;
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
            _ = LinuxScreen.XCloseDisplay(connection);
        connection = 0;
    }
}
