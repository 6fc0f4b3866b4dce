using System.Text.Json;

namespace Solvane.Packages.ContentBundles;

/// <summary>Where a picture lies.</summary>
/// <param name="ResourceHolderName">The bundle, with the ending of its quality; null for the one with the itinerary.</param>
/// <param name="AssetName">What the picture is called there.</param>
public readonly record struct BundleItineraryValue(string? ResourceHolderName, string AssetName);

/// <summary>
/// A text in a bundle that says which picture stands for which name: <c>{"resource_oil": "barrel", "resource_food": "fruits_hd/apple"}</c>.
/// The second one lies in another bundle. Without an itinerary the pictures of a bundle stand for their own names.
/// </summary>
public static class AssetBundleItinerary
{
    public const string ItineraryName = "Itinerary";

    /// <summary>Null, and a line in the log, when the text is no itinerary.</summary>
    public static IReadOnlyDictionary<string, BundleItineraryValue>? Read(string text)
    {
        try
        {
            if (JsonData.Parse(text) is { IsObject: true } itinerary)
            {
                return itinerary.Members.Where(member => member.Value is { IsText: true }).DistinctBy(member => member.Name)
                    .ToDictionary(member => member.Name, member => ReadValue((string)member.Value!));
            }
        }
        catch (JsonException e)
        {
            LogUtils.LogWarning($"A bundle's itinerary cannot be read: {e.Message}");
        }

        return null;
    }

    private static BundleItineraryValue ReadValue(string place) =>
        place.Split('/', 2) is [var holder, var asset] ? new(holder, asset) : new(null, place);
}
