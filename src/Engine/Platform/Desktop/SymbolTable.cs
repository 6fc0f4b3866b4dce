/*
 * Finds the stored addresses of wanted functions by walking the symbol table of a 64-bit Mach-O or
 * ELF file. Read picks the format by the first four bytes, ReadMac or ReadLinux locates the
 * symbols and their name texts, and Collect matches the names. Everything works on slices of the
 * same bytes, so an offset beyond the file throws instead of reading foreign memory.
 */
using System.Runtime.InteropServices;
using System.Text;

namespace Solvane.Engine.Platform;

/// <summary>What a library's file tells debuggers: where each function lies, also those that loaders don't find.</summary>
internal static class SymbolTable
{
    private const uint MacFile = 0xFEEDFACF;
    private const int MacHeaderSize = 32;
    private const int MacSymbolSize = 16;

    private const int SectionSize = 64;
    private const int LinuxSymbolSize = 24;

    /// <summary>The kind of the part that holds the symbols, on both systems.</summary>
    private const int Symbols = 2;

    /// <summary>The places of those functions that the file lists.</summary>
    public static Dictionary<string, nint> Read(ReadOnlySpan<byte> file, HashSet<string> names)
    {
        // Names that the file lacks stay out of the result. The addresses are as the file states
        // them; nothing here adds where the library was loaded.
        var found = new Dictionary<string, nint>(StringComparer.Ordinal);
        if (MemoryMarshal.Read<uint>(file) == MacFile)
            ReadMac(file, names, found);
        else
            ReadLinux(file, names, found);
        return found;
    }

    private static void ReadMac(ReadOnlySpan<byte> file, HashSet<string> names, Dictionary<string, nint> found)
    {
        var part = file[MacHeaderSize..];
        for (var left = Number(file, 16); left > 0; left--)
        {
            if (Number(part, 0) == Symbols)
                Collect(file.Slice(Number(part, 8), Number(part, 12) * MacSymbolSize), MacSymbolSize,
                    file.Slice(Number(part, 16), Number(part, 20)), names, found);
            // Parts differ in length and each states its own, so the walk must advance by that,
            // even past kinds it ignores.
            part = part[Number(part, 4)..];
        }
    }

    private static void ReadLinux(ReadOnlySpan<byte> file, HashSet<string> names, Dictionary<string, nint> found)
    {
        var sections = file[(int)MemoryMarshal.Read<long>(file[40..])..];
        for (var section = sections[..(MemoryMarshal.Read<ushort>(file[60..]) * SectionSize)]; section.Length > 0; section =
            section[SectionSize..])
        {
            // The field at 40 is the index of the section with the names: 5 means 5 * 64 = 320
            // bytes into the section table.
            if (Number(section, 4) == Symbols)
                Collect(ContentOf(section, file), LinuxSymbolSize,
                    ContentOf(sections[(Number(section, 40) * SectionSize)..], file), names, found);
        }
    }

    private static ReadOnlySpan<byte> ContentOf(ReadOnlySpan<byte> section, ReadOnlySpan<byte> file) =>
        file.Slice((int)MemoryMarshal.Read<long>(section[24..]), (int)MemoryMarshal.Read<long>(section[32..]));

    /// <summary>
    /// Both formats start a symbol with the offset of its zero-terminated name and keep the address
    /// at byte 8; only the entry size differs. Names must match exactly, and of duplicates the last
    /// one wins.
    /// </summary>
    private static void Collect(
        ReadOnlySpan<byte> symbols, int size, ReadOnlySpan<byte> texts, HashSet<string> names, Dictionary<string, nint> found)
    {
        for (; symbols.Length > 0; symbols = symbols[size..])
        {
            var text = texts[Number(symbols, 0)..];
            var name = Encoding.ASCII.GetString(text[..text.IndexOf((byte)0)]);
            if (names.Contains(name))
                found[name] = (nint)MemoryMarshal.Read<long>(symbols[8..]);
        }
    }

    private static int Number(ReadOnlySpan<byte> bytes, int at) => MemoryMarshal.Read<int>(bytes[at..]);
}
