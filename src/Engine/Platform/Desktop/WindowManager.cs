namespace Solvane.Engine.Platform;

/// <summary>What only the window manager of a Linux desktop can do for the window. Nothing happens on other systems.</summary>
internal static unsafe class WindowManager
{
    private const string Loss = "Panels may lie over the full screen, and questions may stay behind other programs";
    private const int ClientMessage = 33;
    private const int Longs = 32;
    private const nint ToWindowManagers = (1 << 19) | (1 << 20);
    private const nint AsPlayerWishes = 2;

    /// <summary>
    /// The desktop's panels lie over a window that is merely as large as the screen, and under one of which is known that it fills the
    /// screen. It still makes room when another program comes to the front.
    /// </summary>
    public static void HidePanels(bool areHidden)
    {
        if (Find() is not var (screen, window))
            return;
        var fullScreen = LinuxScreen.XInternAtom(screen, "_NET_WM_STATE_FULLSCREEN", onlyIfExists: 0);
        Send(screen, window, "_NET_WM_STATE", areHidden ? 1 : 0, fullScreen);
    }

    /// <summary>Takes the window back from its full size.</summary>
    public static void Restore()
    {
        if (Find() is not var (screen, window))
            return;
        var height = LinuxScreen.XInternAtom(screen, "_NET_WM_STATE_MAXIMIZED_VERT", onlyIfExists: 0);
        Send(screen, window, "_NET_WM_STATE", 0, height, LinuxScreen.XInternAtom(screen, "_NET_WM_STATE_MAXIMIZED_HORZ", onlyIfExists: 0));
    }

    /// <summary>Goes to the window's workspace, too. By itself a program could only let its name blink there.</summary>
    public static void ComeToFront()
    {
        if (Find() is not var (screen, window))
            return;
        if (LinuxScreen.ReadNote(screen, window, "_NET_WM_DESKTOP") is { } workspace
            && LinuxScreen.ReadNote(screen, LinuxScreen.XDefaultRootWindow(screen), "_NET_CURRENT_DESKTOP") is { } present
            && workspace != present)
            Send(screen, LinuxScreen.XDefaultRootWindow(screen), "_NET_CURRENT_DESKTOP", workspace);
        Send(screen, window, "_NET_ACTIVE_WINDOW", AsPlayerWishes);
    }

    private static (nint Screen, nuint Window)? Find()
    {
        if (!OperatingSystem.IsLinux()
            || HiddenFunctions.Find(["glfwGetCurrentContext", "glfwGetX11Window", "glfwGetX11Display"], Loss)
                is not [var getContext, var getWindow, var getScreen])
            return null;
        var context = ((delegate* unmanaged[Cdecl]<nint>)getContext)();
        return (((delegate* unmanaged[Cdecl]<nint>)getScreen)(), ((delegate* unmanaged[Cdecl]<nint, nuint>)getWindow)(context));
    }

    private static void Send(nint screen, nuint window, string subject, nint first, nuint second = 0, nuint third = 0)
    {
        var message = new LinuxScreen.Message
        {
            Type = ClientMessage,
            Window = window,
            Subject = LinuxScreen.XInternAtom(screen, subject, onlyIfExists: 0),
            Format = Longs,
            First = first,
            Second = second,
            Third = third,
        };
        _ = LinuxScreen.XSendEvent(screen, LinuxScreen.XDefaultRootWindow(screen), 0, ToWindowManagers, ref message);
        _ = LinuxScreen.XFlush(screen);
    }
}
