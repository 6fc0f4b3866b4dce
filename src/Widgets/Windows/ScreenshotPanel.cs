namespace Solvane.Widgets;

/// <summary>A still picture of what lay behind the window when it opened, grey or blurred if its template says so.</summary>
public sealed class ScreenshotPanel : Component, IScreenshotReceiver
{
    /// <summary>A quarter of the size, drawn large again, looks soft.</summary>
    private const int BlurHalvings = 2;

    [Wired] private RawImage? image;
    [Wired] private bool grayscale;
    [Wired] private bool blur;

    /// <summary>255 covers all that is behind it.</summary>
    [Wired] private float alpha = 255;
    [Wired] private ScreenshotHelper? helper;

    private Texture? picture;

    /// <summary>Every pixel in the mean of its colours.</summary>
    public static Texture GrayscaleTexture(Texture texture)
    {
        byte[] pixels = texture.ReadPixels();
        for (int i = 0; i < pixels.Length; i += 4)
        {
            byte grey = (byte)((pixels[i] + pixels[i + 1] + pixels[i + 2]) / 3);
            (pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) = (grey, grey, grey, byte.MaxValue);
        }

        return Texture.FromPixels(texture.Width, texture.Height, pixels);
    }

    public void RequestShot() => helper?.TakeShot(this);

    public void SetTexture(Texture texture)
    {
        Drop();
        if (!IsActiveAndEnabled)
            return;
        picture = texture.Smaller(blur ? BlurHalvings : 0);
        if (grayscale)
        {
            using Texture coloured = picture;
            picture = GrayscaleTexture(coloured);
        }

        image!.Texture = picture;
        image.Colour = image.Colour with { A = alpha / byte.MaxValue };
        image.Enabled = true;
    }

    protected override void HandleEnabled()
    {
        image ??= Object.Get<RawImage>();
        helper ??= Camera.Main?.Object.Get<ScreenshotHelper>();
        image!.Enabled = false;
        RequestShot();
    }

    protected override void HandleDisabled() => Drop();

    private void Drop()
    {
        image!.Texture = null;
        image.Enabled = false;
        picture?.Dispose();
        picture = null;
    }

    private void OnClick() => ActivityManager.Close(true);
}
