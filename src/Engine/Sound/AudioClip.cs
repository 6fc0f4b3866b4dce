namespace Solvane.Engine;

/// <summary>A sound from a file.</summary>
public sealed class AudioClip
{
    internal AudioClip(string name, float length) => (Name, Length) = (name, length);

    public string Name { get; }

    /// <summary>In seconds.</summary>
    public float Length { get; }
}
