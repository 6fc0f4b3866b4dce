using System.Runtime.InteropServices;

namespace Solvane.Engine.Platform;

/// <summary>The menu and the dock of macOS, which lie over all windows, also over one that fills the screen.</summary>
internal static class MacBars
{
    /// <summary>The dock's and the menu's: each comes when the pointer goes to its edge.</summary>
    private const nint HideUntilAsked = 1 | 4;

    /// <summary>Nothing on other systems, nor while another program is in front.</summary>
    public static void Hide(bool areHidden)
    {
        if (!OperatingSystem.IsMacOS())
            return;
        var program = Ask(FindClass("NSApplication"), FindMessage("sharedApplication"));
        Tell(program, FindMessage("setPresentationOptions:"), areHidden ? HideUntilAsked : 0);
    }

    [DllImport("/usr/lib/libobjc.dylib", EntryPoint = "objc_getClass")]
    private static extern nint FindClass([MarshalAs(UnmanagedType.LPStr)] string name);

    [DllImport("/usr/lib/libobjc.dylib", EntryPoint = "sel_registerName")]
    private static extern nint FindMessage([MarshalAs(UnmanagedType.LPStr)] string name);

    [DllImport("/usr/lib/libobjc.dylib", EntryPoint = "objc_msgSend")]
    private static extern nint Ask(nint receiver, nint message);

    [DllImport("/usr/lib/libobjc.dylib", EntryPoint = "objc_msgSend")]
    private static extern void Tell(nint receiver, nint message, nint value);
}
