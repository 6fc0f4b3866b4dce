using System.Buffers.Binary;
using System.Text;
using System.Text.Json;

namespace Solvane.ClientFramework.Utils;

/// <summary>Keeps the strings of member names and subtypes, which repeat thousands of times in one document.</summary>
public static class JsonNames
{
    private const int LongestKept = 48;

    // Few hundred names and a few thousand subtypes; small tables stay in the processor's nearest memory.
    private const int NameBits = 10;
    private const int SharedBits = 13;

    [ThreadStatic] private static Slot[]? names;
    [ThreadStatic] private static Slot[]? shared;

    public static string Get(in Utf8JsonReader reader)
    {
        ReadOnlySpan<byte> utf8 = reader.ValueSpan;
        if (utf8.Length > LongestKept)
            return JsonTokenReader.Decode(in reader);
        (ulong start, ulong end) = Ends(utf8);
        ref Slot slot = ref (names ??= new Slot[1 << NameBits])[Hash(start, end, utf8.Length) >> (64 - NameBits)];
        if (!slot.Holds(start, end, utf8))
            slot = new Slot(start, end, utf8.Length, JsonTokenReader.Decode(in reader));
        return slot.Text;
    }

    /// <summary>The string instance that all equal texts share, on every thread.</summary>
    public static string GetShared(in Utf8JsonReader reader) => reader.ValueIsEscaped
        ? string.Intern(JsonTokenReader.Decode(in reader))
        : FindShared(reader.ValueSpan) ?? Share(reader.ValueSpan, JsonTokenReader.Decode(in reader));

    /// <inheritdoc cref="GetShared(in Utf8JsonReader)"/>
    public static string GetShared(ReadOnlySpan<byte> utf8) => FindShared(utf8) ?? Share(utf8, Encoding.UTF8.GetString(utf8));

    private static string? FindShared(ReadOnlySpan<byte> utf8)
    {
        (ulong start, ulong end) = Ends(utf8);
        ref Slot slot = ref (shared ??= new Slot[1 << SharedBits])[Hash(start, end, utf8.Length) >> (64 - SharedBits)];
        return slot.Holds(start, end, utf8) ? slot.Text : null;
    }

    private static string Share(ReadOnlySpan<byte> utf8, string text)
    {
        text = string.Intern(text);
        (ulong start, ulong end) = Ends(utf8);
        shared![Hash(start, end, utf8.Length) >> (64 - SharedBits)] = new Slot(start, end, utf8.Length, text);
        return text;
    }

    /// <summary>The first and the last eight bytes, which are all there is of most names.</summary>
    private static (ulong Start, ulong End) Ends(ReadOnlySpan<byte> utf8)
    {
        if (utf8.Length >= sizeof(ulong))
            return (BinaryPrimitives.ReadUInt64LittleEndian(utf8), BinaryPrimitives.ReadUInt64LittleEndian(utf8[^sizeof(ulong)..]));
        if (utf8.Length >= sizeof(uint))
            return (BinaryPrimitives.ReadUInt32LittleEndian(utf8), BinaryPrimitives.ReadUInt32LittleEndian(utf8[^sizeof(uint)..]));
        return utf8.IsEmpty ? (0, 0) : (utf8[0] + ((ulong)utf8[utf8.Length / 2] << 8), utf8[^1]);
    }

    private static ulong Hash(ulong start, ulong end, int length) =>
        ((start + (ulong)length) * 0x9E3779B97F4A7C15 + end) * 0xD6E8FEB86659FD93;

    private readonly record struct Slot(ulong Start, ulong End, int Length, string Text)
    {
        /// <summary>
        /// Whether this is the text of these bytes, escapes and all. Longer ones than their ends are compared when they are plain.
        /// </summary>
        public bool Holds(ulong start, ulong end, ReadOnlySpan<byte> utf8) =>
            start == Start && end == End && utf8.Length == Length && Text != null
            && (utf8.Length <= 2 * sizeof(ulong) || Ascii.Equals(utf8, Text));
    }
}
