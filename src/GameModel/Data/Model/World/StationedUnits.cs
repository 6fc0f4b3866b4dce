/*
 * Holds the troops that one player has at a tile, with the player's uid, name and icon. An
 * instance comes from a mold or from Create, and both pass the name through ToDisplayName, which
 * asks the player service when there is one. AddUnits merges further troops into the list from
 * which power and counts are read.
 */
using System.Globalization;

namespace Solvane.GameModel.Data;

/// <summary>One player's troops that reinforce a place in the world.</summary>
public partial class StationedUnits : GameData, IPowerContributor
{
    [From("units")] public readonly List<Unit> units = [];

    /// <summary>
    /// The name has to be set after CopyFrom, since it uses the PlayerUid filled in there and
    /// replaces the raw name.
    /// </summary>
    public StationedUnits(StationedUnitsMold mold)
        : this(mold.type, mold.subtype)
    {
        CopyFrom(mold);
        NetworkPlayerName = ToDisplayName(mold._player_name, PlayerUid);
    }

    [From("x")] public int X { get; set; }

    [From("y")] public int Y { get; set; }

    [From("player")] public long PlayerUid { get; set; }

    [From("_player_name")] public string? NetworkPlayerName { get; set; }

    [From("_player_icon")] public int NetworkPlayerIcon { get; set; }

    /// <summary>The city of their player that they go back to; 0 for the home.</summary>
    [From("origin_uid")] public long CityOriginUid { get; set; }

    /// <summary>Holds these very units.</summary>
    public static StationedUnits Create(int x, int y, long ownerUid, string? playerName, int iconId, IReadOnlyList<Unit> units)
    {
        var stationed = new StationedUnits("stationed_units", "stationed_units")
        {
            X = x,
            Y = y,
            PlayerUid = ownerUid,
            NetworkPlayerName = ToDisplayName(playerName, ownerUid),
            NetworkPlayerIcon = iconId,
        };
        // The list is separate, but its stacks are the caller's own objects, so a quantity raised
        // later by AddUnits shows in the caller's stacks too.
        stationed.units.AddRange(units);
        return stationed;
    }

    public long GetCurrentPower() => units.GetCurrentPower();

    /// <summary>
    /// Without a name the uid stands in for it: player 42 is passed on as "42", with the same
    /// digits in every culture.
    /// </summary>
    public string? GetDisplayName() => ToDisplayName(NetworkPlayerName ?? PlayerUid.ToString(CultureInfo.InvariantCulture), PlayerUid);

    public long GetUnitCount(string unitSubtype) => units.GetCount(unitSubtype);

    /// <summary>
    /// With 100 of a kind here, adding 50 gives one stack of 150, and the given stack keeps its 50.
    /// A kind that is not here yet is added as a copy, or left out when it has no template.
    /// </summary>
    public void AddUnits(IReadOnlyList<Unit> newUnits)
    {
        foreach (Unit unit in newUnits)
            units.Join(unit);
    }

    /// <summary>
    /// Without a player service the name comes back as given, null included.
    /// </summary>
    private static string? ToDisplayName(string? name, long playerUid) =>
        SharedPlayerUtils.GetServiceNoErrors<IPlayerService>() is { } service ? service.GetDisplayName(name, playerUid) : name;
}
