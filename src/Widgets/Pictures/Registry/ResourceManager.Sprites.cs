namespace Solvane.Widgets.Pictures;

/// <content>Single pictures of the scene's maps, for what is no image. Null, and a line in the log, when there is none.</content>
public sealed partial class ResourceManager
{
    public static Sprite? GetCurrencySprite(string? spriteName) => GetSprite("currency_sprites", spriteName);

    public static Sprite? GetCurrencySprite(CurrencyType type) => GetCurrencySprite(EnumUtils.GetCurrencySpriteName(type));

    public static Sprite? GetCurrencySpriteLarge(string? spriteName) => GetSprite("currency_large_sprites", spriteName);

    public static Sprite? GetCurrencySpriteLarge(CurrencyType type) => GetCurrencySpriteLarge(EnumUtils.GetCurrencyLargeSpriteName(type));

    public static Sprite? GetHeroThumbnailSprite(string? spriteName) => GetSprite("hero_thumbnail_sprites", spriteName);

    private static Sprite? GetSprite(string resourceName, string? spriteName)
    {
        Sprite? sprite = GetSprites(resourceName)?.Get(spriteName);
        if (sprite == null)
            LogUtils.LogError($"Failed to load asset [source={resourceName}, name={spriteName}]");
        return sprite;
    }
}
