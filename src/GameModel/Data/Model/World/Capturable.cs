namespace Solvane.GameModel.Data;

/// <summary>A player's home or a location, seen as something that can be captured.</summary>
public sealed class Capturable
{
    public Capturable(Player player) => (Player, Subtype) = (player, player.GetHome()?.Capturable);

    public Capturable(Location location) => (Location, Subtype) = (location, location.subtype);

    public Player? Player { get; }

    public Location? Location { get; }

    public string? Subtype { get; }

    /// <summary>A player's home may have captured something else since.</summary>
    public bool IsSubtype(string? subtype) =>
        Player != null ? Player.GetHome()?.Capturable == subtype : Location != null && Location.subtype == subtype;
}

public static class CapturableExtensions
{
    public static bool IsCapitalLandmark(this Capturable capturable) =>
        SharedRealmDefines.CapitalLandmarkSubtype is { } capital && capturable.IsSubtype(capital);
}
