using System.Buffers.Binary;
using System.Text.Json;

namespace Solvane.ClientFramework.Utils;

/// <summary>Keeps the strings of member names and subtypes, which repeat thousands of times in one document.</summary>
internal static class JsonNames
{
    private const int LongestKept = 48;
    private const int SlotBits = 11;

    [ThreadStatic] private static Slot[]? slots;
    [ThreadStatic] private static Slot[]? sharedSlots;

    public static string Get(in Utf8JsonReader reader)
    {
        ReadOnlySpan<byte> utf8 = reader.ValueSpan;
        if (utf8.Length > LongestKept)
            return JsonTokenReader.Decode(in reader);
        (ulong start, ulong end) = Ends(utf8);
        ref Slot slot = ref (slots ??= new Slot[1 << SlotBits])[Hash(start, end, utf8.Length)];
        if (!slot.Holds(start, end, utf8))
            slot = new Slot(start, end, utf8.Length, JsonTokenReader.Decode(in reader), utf8.ToArray());
        return slot.Text;
    }

    /// <summary>The one string that all equal texts share, on every thread.</summary>
    public static string GetShared(in Utf8JsonReader reader)
    {
        ReadOnlySpan<byte> utf8 = reader.ValueSpan;
        (ulong start, ulong end) = Ends(utf8);
        ref Slot slot = ref (sharedSlots ??= new Slot[1 << SlotBits])[Hash(start, end, utf8.Length)];
        if (!slot.Holds(start, end, utf8))
            slot = new Slot(start, end, utf8.Length, string.Intern(JsonTokenReader.Decode(in reader)), utf8.ToArray());
        return slot.Text;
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

    private static uint Hash(ulong start, ulong end, int length) =>
        (uint)((((start + (ulong)length) * 0x9E3779B97F4A7C15 + end) * 0xD6E8FEB86659FD93) >> (64 - SlotBits));

    private readonly record struct Slot(ulong Start, ulong End, int Length, string Text, byte[] Utf8)
    {
        public bool Holds(ulong start, ulong end, ReadOnlySpan<byte> utf8) =>
            start == Start && end == End && utf8.Length == Length && Text != null
            && (utf8.Length <= 2 * sizeof(ulong) || utf8.SequenceEqual(Utf8));
    }
}
