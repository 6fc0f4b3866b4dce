/*
 * Binds the Xlib calls for connections, windows, events and selections, and reads single numbers
 * from window properties. ScreenCheck opens a connection, passes it to ReadNote to see whether a
 * window manager has left its mark, and closes it later. Every call but XOpenDisplay and XFree
 * takes the connection that XOpenDisplay returned.
 */
using System.Runtime.InteropServices;

namespace Solvane.Engine.Platform;

/// <summary>The functions of libX11 that the program calls itself, and the notes that window managers leave beside windows.</summary>
internal static class LinuxScreen
{
    private const nuint AnyType = 0;

    /// <summary>The first number of a note; null where there is none.</summary>
    public static nint? ReadNote(nint screen, nuint window, string name)
    {
        // With onlyIfExists the server creates no new name; 0 means that no client has registered
        // it, so no window can have such a note.
        var note = XInternAtom(screen, name, onlyIfExists: 1);
        // Asks for one 32-bit unit from offset 0 and leaves the property in place. The call
        // returns 0 on success even when the window lacks the property, so data is checked too.
        if (note == 0 || XGetWindowProperty(screen, window, note, 0, 1, 0, AnyType, out _, out _, out var count, out _, out var data) != 0
            || data == 0)
            return null;
        // Xlib hands out 32-bit items as C longs, 8 bytes each on 64-bit systems, hence a
        // pointer-sized read. It has to come before XFree.
        nint? first = count > 0 ? Marshal.ReadIntPtr(data) : null;
        _ = XFree(data);
        return first;
    }

    [DllImport("libX11.so.6")]
    public static extern nint XOpenDisplay(nint name);

    [DllImport("libX11.so.6")]
    public static extern int XCloseDisplay(nint screen);

    [DllImport("libX11.so.6")]
    public static extern nuint XDefaultRootWindow(nint screen);

    [DllImport("libX11.so.6")]
    public static extern nuint XInternAtom(nint screen, [MarshalAs(UnmanagedType.LPStr)] string name, int onlyIfExists);

    /// <summary>
    /// Only queued in the connection's buffer until XFlush or another call sends it.
    /// </summary>
    [DllImport("libX11.so.6")]
    public static extern int XSendEvent(nint screen, nuint window, int reachesParents, nint kinds, ref Message message);

    [DllImport("libX11.so.6")]
    public static extern int XFlush(nint screen);

    [DllImport("libX11.so.6")]
    public static extern nuint XCreateSimpleWindow(
        nint screen, nuint parent, int x, int y, uint width, uint height, uint border, nuint borderColour, nuint colour);

    [DllImport("libX11.so.6")]
    public static extern int XConvertSelection(nint screen, nuint selection, nuint kind, nuint property, nuint window, nuint time);

    /// <summary>
    /// Does not wait: returns 0 when no such event has arrived.
    /// </summary>
    [DllImport("libX11.so.6")]
    public static extern int XCheckTypedWindowEvent(nint screen, nuint window, int type, out Message found);

    [DllImport("libX11.so.6")]
    private static extern int XGetWindowProperty(
        nint screen, nuint window, nuint property, nint offset, nint length, int delete, nuint wantedType,
        out nuint type, out int format, out nuint count, out nuint bytesLeft, out nint data);

    [DllImport("libX11.so.6")]
    private static extern int XFree(nint data);

    /// <summary>With the room of the library's largest event.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 24 * 8)]
    public struct Message
    {
        /// <summary>
        /// On 64-bit systems padding puts Serial at byte 8, Window at 32, Format at 48 and First at
        /// 56, as in Xlib's client message. The order and types of the fields must stay, since the
        /// library reads and writes them by offset.
        /// </summary>
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Screen;
        public nuint Window;
        public nuint Subject;
        public int Format;
        public nint First;
        public nuint Second;
        public nuint Third;
    }
}
