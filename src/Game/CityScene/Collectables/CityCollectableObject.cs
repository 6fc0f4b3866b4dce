namespace Solvane.Game.CityScene;

public enum LocationType
{
    Land = 0,
    Water = 1,
}

/// <summary>A reward that lies in the city until someone picks it up.</summary>
public sealed class CityCollectableObject : Component
{
    private ResourceReward? resourceReward;
    private int locationDataIndex;
    private LocationType locationType;

    public ResourceReward? GetResourceReward() => resourceReward;

    public void SetResourceReward(ResourceReward reward, int index, LocationType type) =>
        (resourceReward, locationDataIndex, locationType) = (reward, index, type);

    /// <summary>How much premium currency it brings; 0 when it starts with something else.</summary>
    public long GetResourceShardsReward() =>
        resourceReward?.Reward?.currencies.At(0) is { } first && SharedCurrencyDefines.PremiumCurrencySubtype == first.subtype ? first.Quantity : 0;
}
