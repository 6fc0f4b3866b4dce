namespace Solvane.Game.WorldMap;

/// <summary>A card of the region map, and its place in the spiral.</summary>
public sealed record RegionInstance(Region Region, RealmVector Position);
