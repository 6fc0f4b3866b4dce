namespace Solvane.Engine;

/// <summary>A sound. The device loads it when it is first played.</summary>
/// <param name="name">For the log.</param>
/// <param name="length">In seconds.</param>
/// <param name="file">Null is silence of that length.</param>
public sealed class AudioClip(string name, float length, string? file = null)
{
    public string Name { get; } = name;

    /// <summary>In seconds.</summary>
    public float Length { get; } = length;

    internal string? File { get; } = file;
}
