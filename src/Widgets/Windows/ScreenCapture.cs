namespace Solvane.Widgets;

/// <summary>A still and soft picture of the world without the UI, smaller than the screen. It ends with whoever has taken it.</summary>
public sealed class ScreenCapture : IDisposable
{
    /// <summary>Larger screens get no finer picture, or it would look less soft there.</summary>
    private const float FinestScreenHeight = 1080;

    private readonly RenderTarget target;

    private ScreenCapture(Camera camera)
    {
        float scale = Memory is MemoryAvailability.Medium ? 0.25f : 0.5f;
        scale *= Math.Min(1, FinestScreenHeight / Application.ScreenSize.Y);
        target = new RenderTarget((int)(Application.ScreenSize.X * scale), (int)(Application.ScreenSize.Y * scale));
        BlurEffect blur = camera.Object.Get<BlurEffect>() ?? camera.Object.Add<BlurEffect>();
        blur.Enabled = true;
        // The picture is shown on the screen's canvas, which has the player's brightness itself.
        BrightnessTKW? brightness = camera.Object.Get<BrightnessTKW>();
        float chosen = brightness?.Brightness ?? 1;
        brightness?.Brightness = 1;
        // Names and signs would be no more than dark smudges.
        camera.ShowsCanvases = false;
        camera.RenderTo(target);
        camera.ShowsCanvases = true;
        brightness?.Brightness = chosen;
        blur.Enabled = false;
    }

    public Texture Texture => target.Picture;

    /// <summary>False on devices with little memory, and when no camera shows a world.</summary>
    public static bool IsPossible => Memory != MemoryAvailability.Low && Camera.Main != null;

    private static MemoryAvailability Memory => GameInformation.Get()?.MemoryAvailability ?? MemoryAvailability.UltraHigh;

    /// <summary>Null when it is not <see cref="IsPossible"/>.</summary>
    public static ScreenCapture? Take() => IsPossible ? new ScreenCapture(Camera.Main!) : null;

    public Sprite ToSprite(string name) =>
        new(Texture, new Rect(0, 0, Texture.Width, Texture.Height), new Vector2(0.5f)) { Name = name };

    public void Dispose() => target.Dispose();
}
