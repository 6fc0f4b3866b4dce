namespace Solvane.Widgets.Pictures;

/// <summary>Pictures that are wanted on images: one on all of them, or each on its own.</summary>
/// <remarks>
/// The images have them when <see cref="Show"/> returns. Nobody has to wait for downloaded ones, since those change the pictures in place.
/// </remarks>
/// <example><code>
/// new ImageQuery("lootcrate_fx_swirl", rays) { NativeSize = true }.Show();
/// new ImageQuery([bottom, lid], ["lootcrate_ufo_box", "lootcrate_ufo_lid"]).Show();
/// </code></example>
public sealed class ImageQuery(IReadOnlyList<Image?> images, IReadOnlyList<string?> names)
{
    public ImageQuery(string? name, params IReadOnlyList<Image?> images)
        : this(images, [.. images.Select(_ => name)])
    {
    }

    /// <summary>The map of the scene that has the pictures; null takes any of the game's.</summary>
    public string? Map { get; init; }

    /// <summary>Switches an image on once it has its picture.</summary>
    public bool Enable { get; init; } = true;

    /// <summary>Gives an image the size of its picture.</summary>
    public bool NativeSize { get; init; }

    /// <summary>Takes the ratio of the picture's sides.</summary>
    public AspectFitter? Fitter { get; init; }

    /// <summary>An image whose picture does not exist stays as it was.</summary>
    public void Show()
    {
        for (int i = 0; i < names.Count; i++)
        {
            if (images[i] is not { IsDestroyed: false } image)
                LogUtils.LogWarning($"No image set [spriteName={names[i]}]");
            else if (Find(names[i]) is { } sprite)
                Show(sprite, image, ItemTimes.Of(names[i]));
            else
                LogUtils.LogError($"Failed to obtain sprite [spriteName={names[i]}, map={Map}, image={image.Object.Path}]");
        }
    }

    private Sprite? Find(string? name) => Map == null
        ? SpriteResourceUtils.GetBundleSprite(name)
        : ResourceManager.GetSprites(Map)?.Get(name);

    private void Show(Sprite sprite, Image image, string caption)
    {
        (image.Sprite, image.Caption) = (sprite, caption);
        if (NativeSize)
            image.SetNativeSize();
        Fitter?.Ratio = sprite.Size.X / sprite.Size.Y;
        if (Enable)
            image.Enabled = true;
    }
}
