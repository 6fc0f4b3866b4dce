namespace Solvane.Game.UI;

/// <summary>A still and soft picture of the world without the UI, smaller than the screen. It ends with whoever has taken it.</summary>
public sealed class ScreenCapture : IDisposable
{
    private const float Scale = 0.5f;

    private readonly RenderTarget target;

    private ScreenCapture(Camera camera)
    {
        target = new RenderTarget((int)(Application.ScreenSize.X * Scale), (int)(Application.ScreenSize.Y * Scale));
        BlurEffect blur = camera.Object.Get<BlurEffect>() ?? camera.Object.Add<BlurEffect>();
        blur.Enabled = true;
        camera.RenderTo(target);
        blur.Enabled = false;
    }

    public Texture Texture => target.Picture;

    /// <summary>Null when no camera shows a world.</summary>
    public static ScreenCapture? Take() => Camera.Main is { } camera ? new ScreenCapture(camera) : null;

    public Sprite ToSprite(string name) =>
        new(Texture, new Rect(0, 0, Texture.Width, Texture.Height), new Vector2(0.5f)) { Name = name };

    public void Dispose() => target.Dispose();
}
