using System.Runtime.InteropServices;

namespace Solvane.Engine.Platform;

/// <summary>Tunes the C library's memory for graphics drivers and decoders of pictures.</summary>
internal static class DriverMemory
{
    private const int TopPad = -2;
    private const int MostPools = -8;

    /// <summary>To be called before other threads work, since the library counts its pools only once.</summary>
    public static void Tune()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            // Drivers that draw in software ask the system for fresh memory at every draw unless the library keeps some.
            mallopt(TopPad, 64 << 20);
            // What a thread gives back is kept for that thread alone: pictures, which all threads decode, would hold some 80 MB for nobody.
            mallopt(MostPools, 2);
        }
        catch (EntryPointNotFoundException)
        {
            // Other C libraries do not have the switch, nor the problem.
        }
    }

    /// <summary>Gives the system back what the library keeps though nobody uses it.</summary>
    public static void Trim()
    {
        if (!OperatingSystem.IsLinux())
            return;
        try
        {
            malloc_trim(0);
        }
        catch (EntryPointNotFoundException)
        {
            // As above.
        }
    }

    [DllImport("libc")]
    private static extern int mallopt(int parameter, int value);

    [DllImport("libc")]
    private static extern int malloc_trim(nint pad);
}
