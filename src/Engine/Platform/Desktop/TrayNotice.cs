/*
 * Puts an icon into the Windows notification area and shows notices from it. The constructor adds
 * the icon, Show changes it to carry a notice, and Dispose removes it. All three send the same
 * record through Tell, and Windows recognises the icon by its Window and Id, so these must stay
 * unchanged in between. The window must exist before the constructor runs.
 */
using System.Runtime.InteropServices;
using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>A notice of Windows. It belongs to an icon beside the clock, which stays until the player is back.</summary>
internal sealed class TrayNotice : IDisposable
{
    private const int Add = 0;
    private const int Modify = 1;
    private const int Delete = 2;
    private const int HasIcon = 0x2;
    private const int HasTip = 0x4;
    private const int HasInfo = 0x10;

    /// <summary>The picture that Windows has for programs.</summary>
    private const nint ProgramIcon = 32512;

    private Record record;

    public unsafe TrayNotice(string program)
    {
        // Size has to be that of the native layout, with the texts inline, which Marshal.SizeOf
        // measures. Module 0 makes LoadIcon take a shared icon of the system, which needs no
        // freeing.
        record = new Record
        {
            Size = Marshal.SizeOf<Record>(), Window = (nint)Raylib.GetWindowHandle(),
            Id = 1, Flags = HasIcon | HasTip, Icon = LoadIcon(0, ProgramIcon), Tip = program,
        };
        Tell(Add);
    }

    /// <summary>
    /// Flags name the fields that Windows should read. With HasInfo alone, the icon and its tip
    /// stay as they were added.
    /// </summary>
    public void Show(string title, string text)
    {
        // An empty text would show nothing.
        (record.Flags, record.Title, record.Text) = (HasInfo, title, text.Length > 0 ? text : title);
        Tell(Modify);
    }

    public void Dispose() => Tell(Delete);

    /// <summary>
    /// A refusal is only logged, so a missing notice never stops the program.
    /// </summary>
    private void Tell(int what)
    {
        if (!ShellNotifyIcon(what, ref record))
            ProgramLog.Warning("Windows did not take a notice.");
    }

    [DllImport("shell32.dll", EntryPoint = "Shell_NotifyIconW", CharSet = CharSet.Unicode)]
    [return: MarshalAs(UnmanagedType.Bool)]
    private static extern bool ShellNotifyIcon(int what, ref Record record);

    [DllImport("user32.dll", EntryPoint = "LoadIconW")]
    private static extern nint LoadIcon(nint module, nint name);

    /// <summary>As Windows lays it out. Texts that are too long are cut.</summary>
    [StructLayout(LayoutKind.Sequential, CharSet = CharSet.Unicode)]
    internal struct Record
    {
        /// <summary>
        /// Order and types of the fields are the native layout, so unused ones must stay too. The
        /// text sizes include the closing zero: a Title keeps at most 63 characters.
        /// </summary>
        public int Size;
        public nint Window;
        public int Id;
        public int Flags;
        public int Message;
        public nint Icon;
        [MarshalAs(UnmanagedType.ByValTStr, SizeConst = 128)] public string Tip;
        public int State;
        public int StateMask;
        [MarshalAs(UnmanagedType.ByValTStr, SizeConst = 256)] public string Text;
        public int Version;
        [MarshalAs(UnmanagedType.ByValTStr, SizeConst = 64)] public string Title;
        public int InfoFlags;
        public Guid Item;
        public nint LargeIcon;
    }
}
