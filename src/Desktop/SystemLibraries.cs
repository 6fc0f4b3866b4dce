using System.Runtime.InteropServices;

namespace Solvane.Desktop;

/// <summary>Libraries of the system that the runtime takes for granted: without them it ends the program with a page of its own.</summary>
internal static class SystemLibraries
{
    private const int OldestUnicode = 50;
    private const int NewestUnicode = 99;

    /// <summary>What is missing and what helps, or null. Ask before anything else is done, console lines included.</summary>
    public static string? FindMissing()
    {
        if (!OperatingSystem.IsLinux())
            return null;
        if (!Has(Enumerable.Range(OldestUnicode, NewestUnicode - OldestUnicode + 1)
            .Reverse().Select(static version => $"libicuuc.so.{version}")))
        {
            // Without this even the notice could not be written.
            AppContext.SetSwitch("System.Globalization.Invariant", true);
            return "The library ICU is missing, which knows languages and calendars. On Debian or Ubuntu: apt-get install libicu-dev";
        }

        return Has(["libssl.so.3", "libssl.so.1.1"]) ? null
            : "The library OpenSSL is missing, which secures connections. On Debian or Ubuntu: apt-get install openssl";
    }

    private static bool Has(IEnumerable<string> names) => names.Any(static name => NativeLibrary.TryLoad(name, out _));
}
