namespace Solvane.Widgets.Pictures;

/// <summary>Finds the maps of bundles that are opened on demand.</summary>
public sealed class DynamicResourceManager : Component
{
    public const string TestSprites = "test sprites";
    public const string TestTemplates = "test templates";

    [Wired] private List<DynamicAssetBundleSpriteMap> spriteMaps = [];
    [Wired] private List<AssetBundleTemplateMap> templateMaps = [];

    /// <summary>Null before the first scene.</summary>
    public static DynamicResourceManager? Instance => GlobalResourceManager.Instance?.Object.GetInChildren<DynamicResourceManager>();

    /// <summary>Null when there is no map of that name.</summary>
    public static DynamicAssetBundleSpriteMap? GetSpriteMap(string resourceName) =>
        Instance?.spriteMaps.Find(map => map.ResourceName == resourceName);

    /// <inheritdoc cref="GetSpriteMap"/>
    public static AssetBundleTemplateMap? GetTemplateMap(string resourceName) =>
        Instance?.templateMaps.Find(map => map.ResourceName == resourceName);

    /// <inheritdoc cref="AssetBundleMap{T}.GetAsset"/>
    public static Sprite? GetTestSprite(string assetName, Action<string, Sprite> callback) =>
        GetSpriteMap(TestSprites)?.GetAsset(assetName, callback);

    /// <inheritdoc cref="AssetBundleTemplateMap.GetTemplate"/>
    public static Image? GetTestTemplate(string assetName, Action<string, Image> callback) =>
        GetTemplateMap(TestTemplates)?.GetTemplate(assetName, callback);
}
