namespace Solvane.Game.WorldMap;

/// <summary>One thing that a hostile place may give.</summary>
/// <param name="Line">What it is, and how much.</param>
/// <param name="Chance">Its share of all wins; null for what is certain or not told.</param>
public sealed record LocationLoot(RewardLine Line, double? Chance = null)
{
    /// <summary>What any victory there may bring, each thing once.</summary>
    public static IEnumerable<LocationLoot> OfEveryWin(Location location) =>
        (location.HeroRewards ?? []).Concat(location.RandomRewards ?? [])
            .SelectMany(static reward => RewardLines.Of(reward.Reward).Order(RewardKind.Item, RewardKind.Unit))
            .DistinctBy(static line => line.Source?.subtype)
            .Select(static line => new LocationLoot(line));

    /// <summary>What its destruction brings on top.</summary>
    public static IEnumerable<LocationLoot> OfDestruction(Location location) =>
        RewardLines.Of(location.Reward).Order(RewardKind.Cache, RewardKind.Currency, RewardKind.Item, RewardKind.Unit)
            .Select(static line => new LocationLoot(line))
            .Concat((location.AnnihilateRewards ?? []).SelectMany(
                static one => RewardLines.Of(one.Reward).Order(RewardKind.Cache).Select(line => new LocationLoot(line, one.Chance))));
}
