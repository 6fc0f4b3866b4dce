using System.Text.Json;

namespace Solvane.GameModel.Data;

/// <summary>The text of a molds file, which can tell the line of a place in it.</summary>
public sealed class MoldText(string name, byte[] utf8)
{
    public byte[] Utf8 { get; } = utf8;

    public string PlaceOf(int position) => $"{name}, line {LineOf(position)}";

    /// <summary>The place of a syntax error in the value that begins at a position.</summary>
    public string PlaceOf(int position, JsonException error) => $"{name}, line {LineOf(position) + (error.LineNumber ?? 0)}";

    private long LineOf(int position) => 1 + Utf8.AsSpan(0, Math.Min(position, Utf8.Length)).Count((byte)'\n');
}
