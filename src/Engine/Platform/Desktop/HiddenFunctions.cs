using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Solvane.Engine.Platform;

/// <summary>
/// Functions of the windowing library, which lies inside the display library's file. Loaders don't find them, but on Linux the file still
/// lists where each of them is.
/// </summary>
internal static class HiddenFunctions
{
    private const string Library = "libraylib.so";

    /// <summary>A function that loaders do find: all others lie at a fixed distance from it.</summary>
    private const string Landmark = "InitWindow";

    private const int SymbolTable = 2;
    private const int SectionSize = 64;
    private const int SymbolSize = 24;

    /// <summary>Their addresses in this order; null when the file does not list them all.</summary>
    public static nint[]? Find(params string[] names)
    {
        if (!OperatingSystem.IsLinux())
            return null;
        try
        {
            var path = File.ReadLines("/proc/self/maps").First(static line => line.EndsWith(Library, StringComparison.Ordinal));
            path = path[path.IndexOf('/')..];
            var places = ReadSymbols(File.ReadAllBytes(path), [Landmark, .. names]);
            var start = NativeLibrary.GetExport(NativeLibrary.Load("raylib", typeof(Raylib).Assembly, null), Landmark) - places[Landmark];
            return [.. names.Select(name => start + places[name])];
        }
        catch (Exception e) when (e is IOException or InvalidOperationException or KeyNotFoundException or ArgumentException)
        {
            ProgramLog.Warning($"Very quick clicks and turns of the wheel may be lost, since {Library} hides where they are told: {e.Message}");
            return null;
        }
    }

    private static Dictionary<string, nint> ReadSymbols(ReadOnlySpan<byte> file, HashSet<string> names)
    {
        var found = new Dictionary<string, nint>(StringComparer.Ordinal);
        var sections = file[(int)MemoryMarshal.Read<long>(file[40..])..];
        for (var section = sections[..(MemoryMarshal.Read<ushort>(file[60..]) * SectionSize)]; section.Length > 0; section = section[SectionSize..])
        {
            if (MemoryMarshal.Read<int>(section[4..]) != SymbolTable)
                continue;
            var texts = ContentOf(sections[(MemoryMarshal.Read<int>(section[40..]) * SectionSize)..], file);
            for (var symbol = ContentOf(section, file); symbol.Length > 0; symbol = symbol[SymbolSize..])
            {
                var text = texts[MemoryMarshal.Read<int>(symbol)..];
                var name = Encoding.ASCII.GetString(text[..text.IndexOf((byte)0)]);
                if (names.Contains(name))
                    found[name] = (nint)MemoryMarshal.Read<long>(symbol[8..]);
            }
        }

        return found;
    }

    private static ReadOnlySpan<byte> ContentOf(ReadOnlySpan<byte> section, ReadOnlySpan<byte> file) =>
        file.Slice((int)MemoryMarshal.Read<long>(section[24..]), (int)MemoryMarshal.Read<long>(section[32..]));
}
