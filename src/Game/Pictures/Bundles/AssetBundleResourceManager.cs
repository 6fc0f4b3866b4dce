using System.Text.Json;

namespace Solvane.Game.Pictures;

/// <summary>Finds pictures by their names, downloaded ones and those that came with the game.</summary>
public sealed class AssetBundleResourceManager
{
    /// <summary>
    /// A text in a bundle that says which picture stands for which name: <c>{"resource_oil": "barrel", "resource_oil_flat": "barrel"}</c>.
    /// Without it the pictures stand for their own names.
    /// </summary>
    public const string ItineraryName = "Itinerary";

    private readonly Dictionary<string, Sprite> downloaded = [];

    /// <summary>Null when there is no such picture.</summary>
    public Sprite? GetSprite(string name) => downloaded.GetValueOrDefault(name) ?? Resources.Load<Sprite>(name);

    /// <summary>
    /// Takes up the pictures of an open bundle. One that came with the game changes wherever it is shown. Where several bundles have a picture
    /// for a name, the first one's counts.
    /// </summary>
    public void ImportItinerary(Bundle bundle)
    {
        foreach ((string name, string picture) in ReadItinerary(bundle) ?? bundle.Names.Select(name => (name, name)))
        {
            if (bundle.Load<Sprite>(picture) is not { } sprite || downloaded.ContainsKey(name))
                continue;
            Sprite? own = Resources.Load<Sprite>(name);
            own?.TakePicture(sprite);
            downloaded[name] = own ?? sprite;
        }
    }

    /// <summary>Makes room for newer bundles.</summary>
    public void Forget() => downloaded.Clear();

    private static IEnumerable<(string Name, string Picture)>? ReadItinerary(Bundle bundle)
    {
        if (bundle.Load<string>(ItineraryName) is not { } text)
            return null;
        try
        {
            if (JsonData.Parse(text) is { IsObject: true } itinerary)
                return [.. itinerary.Members.Where(member => member.Value is { IsText: true }).Select(member => (member.Name, (string)member.Value!))];
        }
        catch (JsonException e)
        {
            LogUtils.LogWarning($"A bundle's itinerary cannot be read: {e.Message}");
        }

        return null;
    }
}
