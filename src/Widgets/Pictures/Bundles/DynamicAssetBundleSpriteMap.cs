namespace Solvane.Widgets.Pictures;

/// <summary>Pictures that are only fetched when somebody wants to see them.</summary>
public sealed class DynamicAssetBundleSpriteMap : AssetBundleMap<Sprite>;
