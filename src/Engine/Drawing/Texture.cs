namespace Solvane.Engine;

/// <summary>A picture on the graphics card.</summary>
public sealed class Texture : IDisposable
{
    internal Texture(int id, int width, int height) => (Id, Width, Height) = (id, width, height);

    public int Width { get; }

    public int Height { get; }

    internal int Id { get; }

    /// <summary>What is drawn so far in this frame. Only in HandleDrawn.</summary>
    public static Texture FromScreen() => new(0, 0, 0);

    public void Dispose()
    {
    }
}
