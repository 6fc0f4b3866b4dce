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
        ref Slot slot = ref (slots ??= new Slot[1 << SlotBits])[Hash(utf8)];
        if (slot.Text == null || !utf8.SequenceEqual(slot.Utf8))
            slot = new Slot(utf8.ToArray(), JsonTokenReader.Decode(in reader));
        return slot.Text;
    }

    /// <summary>The one string that all equal texts share, on every thread.</summary>
    public static string GetShared(in Utf8JsonReader reader)
    {
        ReadOnlySpan<byte> utf8 = reader.ValueSpan;
        ref Slot slot = ref (sharedSlots ??= new Slot[1 << SlotBits])[Hash(utf8)];
        if (slot.Text == null || !utf8.SequenceEqual(slot.Utf8))
            slot = new Slot(utf8.ToArray(), string.Intern(JsonTokenReader.Decode(in reader)));
        return slot.Text;
    }

    private static uint Hash(ReadOnlySpan<byte> utf8)
    {
        ulong hash = (ulong)utf8.Length;
        if (utf8.Length >= sizeof(ulong))
        {
            hash ^= BinaryPrimitives.ReadUInt64LittleEndian(utf8) * 0x9E3779B97F4A7C15;
            hash += BinaryPrimitives.ReadUInt64LittleEndian(utf8[^sizeof(ulong)..]);
        }
        else
        {
            foreach (byte one in utf8)
                hash = (hash << 8) + one;
        }
        return (uint)((hash * 0xD6E8FEB86659FD93) >> (64 - SlotBits));
    }

    private readonly record struct Slot(byte[] Utf8, string Text);
}
