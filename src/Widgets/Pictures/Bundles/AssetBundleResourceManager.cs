namespace Solvane.Widgets.Pictures;

/// <summary>Finds pictures by their names, downloaded ones and those that came with the game.</summary>
public sealed class AssetBundleResourceManager
{
    private Dictionary<string, Sprite> downloaded = [];

    /// <summary>Null when there is no such picture.</summary>
    public Sprite? GetSprite(string name) => downloaded.GetValueOrDefault(name) ?? Resources.Load<Sprite>(name);

    /// <summary>
    /// Takes up the pictures of these bundles and gives up all others. One that came with the game changes wherever it is shown. Where
    /// several bundles have a picture for a name, the first one's counts.
    /// </summary>
    /// <param name="bundles">The open ones.</param>
    /// <param name="findHolder">Finds another open bundle, from which an itinerary takes pictures.</param>
    public void ImportItineraries(IEnumerable<Bundle> bundles, Func<string, Bundle?> findHolder)
    {
        Dictionary<string, Sprite> before = downloaded;
        downloaded = [];
        foreach (Bundle bundle in bundles)
            ImportItinerary(bundle, findHolder);
        foreach ((string name, Sprite sprite) in before)
        {
            if (!downloaded.ContainsKey(name))
                sprite.TakeOwnPicture();
        }
    }

    /// <summary>Shows what came with the game again.</summary>
    public void ClearCachedAssets() => ImportItineraries([], _ => null);

    private void ImportItinerary(Bundle bundle, Func<string, Bundle?> findHolder)
    {
        IReadOnlyDictionary<string, BundleItineraryValue> itinerary =
            (bundle.Load<string>(AssetBundleItinerary.ItineraryName) is { } text ? AssetBundleItinerary.Read(text) : null)
            ?? bundle.Names.ToDictionary(name => name, name => new BundleItineraryValue(null, name));
        foreach ((string name, BundleItineraryValue place) in itinerary)
        {
            Bundle? holder = place.ResourceHolderName == null ? bundle : findHolder(place.ResourceHolderName);
            if (downloaded.ContainsKey(name) || holder?.Load<Sprite>(place.AssetName) is not { } picture)
                continue;
            Sprite? own = Resources.Load<Sprite>(name);
            own?.TakePicture(picture);
            downloaded[name] = own ?? picture;
        }
    }
}
