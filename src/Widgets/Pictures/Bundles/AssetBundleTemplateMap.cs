namespace Solvane.Widgets.Pictures;

/// <summary>
/// Templates whose pictures are only fetched when somebody wants to see them. Bundles hold no objects, so the map brings its own.
/// </summary>
public sealed class AssetBundleTemplateMap : AssetBundleMap<Sprite>
{
    [Wired] private Image template = null!;

    /// <param name="assetName">The picture, without an ending.</param>
    /// <param name="callback">Gets the template to make copies of, at once or when the bundle has come. The next
    /// picture uses it again.</param>
    /// <returns>Null when it is not known yet.</returns>
    public Image? GetTemplate(string assetName, Action<string, Image> callback)
    {
        return GetAsset(assetName, (name, picture) => callback(name, Show(picture))) is { } known ? Show(known) : null;

        Image Show(Sprite picture)
        {
            template.Sprite = picture;
            return template;
        }
    }
}
