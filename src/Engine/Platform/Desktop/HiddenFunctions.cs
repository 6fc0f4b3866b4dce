using System.Runtime.InteropServices;
using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>
/// Functions of the windowing library, which lies inside the display library's file. Loaders don't find them, but on Linux and macOS the
/// file still lists where each of them is.
/// </summary>
internal static class HiddenFunctions
{
    private const string LinuxLibrary = "libraylib.so";
    private const string MacLibrary = "libraylib.dylib";

    /// <summary>A function that loaders do find: all others lie at a fixed distance from it.</summary>
    private const string Landmark = "InitWindow";

    /// <summary>Their addresses in this order; null when the file does not list them all.</summary>
    /// <param name="names">The functions.</param>
    /// <param name="loss">What the player has to do without then.</param>
    public static nint[]? Find(string[] names, string loss)
    {
        if (OperatingSystem.IsWindows())
            return null;
        try
        {
            var (path, prefix) = OperatingSystem.IsMacOS() ? (MacPath(), "_") : (LinuxPath(), "");
            var places = SymbolTable.Read(File.ReadAllBytes(path), [prefix + Landmark, .. names.Select(name => prefix + name)]);
            var start = NativeLibrary.GetExport(NativeLibrary.Load("raylib", typeof(Raylib).Assembly, null), Landmark)
                - places[prefix + Landmark];
            return [.. names.Select(name => start + places[prefix + name])];
        }
        catch (Exception e) when (e is IOException or InvalidOperationException or KeyNotFoundException or ArgumentException)
        {
            ProgramLog.Warning($"{loss}, since the display library hides what it has for that: {e.Message}");
            return null;
        }
    }

    private static string LinuxPath()
    {
        var line = File.ReadLines("/proc/self/maps").First(static line => line.EndsWith(LinuxLibrary, StringComparison.Ordinal));
        return line[line.IndexOf('/')..];
    }

    private static string MacPath() => ((string?)AppContext.GetData("NATIVE_DLL_SEARCH_DIRECTORIES") ?? "").Split(Path.PathSeparator)
        .Select(static folder => Path.Combine(folder, MacLibrary)).First(File.Exists);
}
