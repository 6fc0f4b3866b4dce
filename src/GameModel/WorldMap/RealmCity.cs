namespace Solvane.GameModel.WorldMap;

/// <summary>A city with its owner.</summary>
public sealed record RealmCity(City city, Player player);

/// <summary>A march with its owner.</summary>
public sealed record RealmMarch(Player player, March march);
