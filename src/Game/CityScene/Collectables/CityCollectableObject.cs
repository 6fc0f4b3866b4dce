namespace Solvane.Game.CityScene;

/// <summary>A reward that lies in the city until someone picks it up.</summary>
public sealed class CityCollectableObject : Component
{
    private ResourceReward? resourceReward;

    public ResourceReward? GetResourceReward() => resourceReward;

    public void SetResourceReward(ResourceReward reward) => resourceReward = reward;

    /// <summary>How much premium currency it brings; 0 when it starts with something else.</summary>
    public long GetResourceShardsReward() =>
        resourceReward?.Reward?.currencies.At(0) is { } first
        && SharedCurrencyDefines.PremiumCurrencySubtype == first.subtype ? first.Quantity : 0;
}
