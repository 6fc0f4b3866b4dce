namespace Solvane.Widgets.Pictures;

/// <summary>Finds the maps of bundles that are opened on demand.</summary>
public sealed class DynamicResourceManager : Component
{
    public const string TestSprites = "test sprites";

    [Wired] private List<DynamicAssetBundleSpriteMap> spriteMaps = [];

    /// <summary>Null before the first scene.</summary>
    public static DynamicResourceManager? Instance => GlobalResourceManager.Instance?.Object.GetInChildren<DynamicResourceManager>();

    /// <summary>Null when there is no map of that name.</summary>
    public static DynamicAssetBundleSpriteMap? GetSpriteMap(string resourceName) =>
        Instance?.spriteMaps.Find(map => map.ResourceName == resourceName);

    /// <inheritdoc cref="AssetBundleMap{T}.GetAsset"/>
    public static Sprite? GetTestSprite(string assetName, Action<string, Sprite> callback) => GetSpriteMap(TestSprites)?.GetAsset(assetName, callback);
}
