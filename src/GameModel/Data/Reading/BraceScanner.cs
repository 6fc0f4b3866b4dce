using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using System.Runtime.Intrinsics;

namespace Solvane.GameModel.Data;

/// <summary>
/// Finds the braces of a JSON text, those inside quoted texts left out. It looks at 64 bytes at once, which costs
/// a fraction of reading them.
/// </summary>
internal ref struct BraceScanner(ReadOnlySpan<byte> utf8)
{
    private const int Block = 64;

    private readonly ReadOnlySpan<byte> utf8 = utf8;
    private int next;
    private int blockStart;
    private ulong braces;
    private bool inText;
    private bool escaped;

    /// <summary>The position of the next brace; -1 at the end.</summary>
    public int Next()
    {
        while (braces == 0)
        {
            if (next >= utf8.Length)
                return -1;
            blockStart = next;
            next += Block;
            braces = escaped || next > utf8.Length ? ScanBytes() : ScanBlock();
        }
        int at = BitOperations.TrailingZeroCount(braces);
        braces &= braces - 1;
        return blockStart + at;
    }

    private ulong ScanBlock()
    {
        ref byte start = ref Unsafe.Add(ref MemoryMarshal.GetReference(utf8), blockStart);
        ulong quotes = 0, escapes = 0, found = 0;
        for (int i = 0; i < Block; i += Vector128<byte>.Count)
        {
            Vector128<byte> part = Vector128.LoadUnsafe(ref start, (nuint)i);
            quotes |= (ulong)Vector128.Equals(part, Vector128.Create((byte)'"')).ExtractMostSignificantBits() << i;
            escapes |= (ulong)Vector128.Equals(part, Vector128.Create((byte)'\\')).ExtractMostSignificantBits() << i;
            found |= (ulong)(Vector128.Equals(part, Vector128.Create((byte)'{')) | Vector128.Equals(part, Vector128.Create((byte)'}')))
                .ExtractMostSignificantBits() << i;
        }
        if (escapes != 0)
            return ScanBytes();
        // Each bit becomes the parity of the quotes up to it, so the bits of texts are set.
        ulong texts = quotes;
        for (int shift = 1; shift < Block; shift *= 2)
            texts ^= texts << shift;
        if (inText)
            texts = ~texts;
        inText ^= (BitOperations.PopCount(quotes) & 1) != 0;
        return found & ~texts;
    }

    private ulong ScanBytes()
    {
        ulong found = 0;
        ReadOnlySpan<byte> block = utf8[blockStart..Math.Min(next, utf8.Length)];
        for (int i = 0; i < block.Length; i++)
        {
            byte one = block[i];
            if (escaped)
                escaped = false;
            else if (one == '"')
                inText = !inText;
            else if (inText)
                escaped = one == '\\';
            else if (one is (byte)'{' or (byte)'}')
                found |= 1UL << i;
        }
        return found;
    }
}
