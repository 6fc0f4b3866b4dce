namespace Solvane.Widgets.Pictures;

/// <summary>
/// Lets a template show a picture that only a downloaded bundle brings:
/// <c>&lt;Image ImageSpriteLoader.spriteName="event_banner"/&gt;</c>. It is fetched whenever the image appears.
/// </summary>
public sealed class ImageSpriteLoader : Component
{
    private const float FirstWait = 0.1f;
    private const float NextWait = 0.5f;

    [Wired] public NamedSpriteCategoryType category;
    [Wired] public string spriteName = "";

    /// <summary>The image of the own object, unless another one is named.</summary>
    [Wired] public Image? image;

    /// <summary>Switches the image on with its picture.</summary>
    [Wired] public bool enableImage = true;

    private Image? Target => image ?? Object.Get<Image>();

    /// <summary>Keeps trying until the image has a picture, for one that is still on its way.</summary>
    public IEnumerator<Wait> TryEnsureSprite()
    {
        yield return Wait.Seconds(FirstWait);
        while (Target is { Sprite: null })
        {
            LoadSprite();
            yield return Wait.Seconds(NextWait);
        }
    }

    protected override void HandleEnabled() => LoadSprite();

    private void LoadSprite() => SpriteResourceUtils.SetSprite(category, spriteName, Target, enableImage);
}
