namespace Solvane.Engine;

/// <summary>A texture that cameras draw into.</summary>
public sealed class RenderTarget(int width, int height) : IDisposable
{
    public int Width { get; } = width;

    public int Height { get; } = height;

    public Texture ToTexture() => new(0, Width, Height);

    public void Dispose()
    {
    }
}
