/*
 * Keeps the data of a one-player location and turns it into an ordinary Location on request.
 * GetLocation builds that object through CreateLocation on first use and then returns the same
 * one, so later changes to the position, health or times here do not reach it.
 */
namespace Solvane.GameModel.Data;

/// <summary>A location that exists for one player alone.</summary>
public partial class PrivateLocation : GameData, IDataTarget, IRealmLocation
{
    [From("currencies")] public readonly List<Currency> currencies = [];
    [From("units")] public readonly List<Unit> units = [];
    private Location? cachedLocation;

    [From("target_subtype")] public string TargetSubtype { get; set; } = "";

    [From("x")] public int X { get; set; }

    [From("y")] public int Y { get; set; }

    [From("monster_health")] public int MonsterHealth { get; set; }

    [From("created_ts")] public long CreatedTimeStamp { get; set; }

    [From("expire_ts")] public long ExpireTimeStamp { get; set; }

    public string? GetTargetSubtype() => TargetSubtype;

    public RealmLocationType GetLocationType() => RealmLocationType.Location;

    public int GetX() => X;

    public int GetY() => Y;

    /// <summary>The server does not number it.</summary>
    public long GetUniqueId() => -1;

    /// <summary>The location that stands for it on the map, made once; what it holds stays common to both.</summary>
    public Location? GetLocation() => cachedLocation ??= CreateLocation();

    /// <summary>
    /// Null when no Location can be created for the subtype; null is not cached, so the next call
    /// tries again.
    /// </summary>
    private Location? CreateLocation()
    {
        if (Location.Create(TargetSubtype, new CurrencySet(currencies)) is not { } location)
            return null;
        location.SetPrivateLocation(true);
        location.Realm = Player.GetCurrentPlayer()?.GetRealmUid() ?? location.Realm;
        (location.X, location.Y, location.MonsterHealth) = (X, Y, MonsterHealth);
        // Whatever units the new location came with must go first, or they would stand beside the
        // ones copied from here.
        location.units.Clear();
        // New Unit objects keep quantities separate from this list; OfType drops units that could
        // not be created.
        location.units.AddRange(units.Select(unit => Unit.Create(unit.subtype, unit.Owner, unit.Quantity)).OfType<Unit>());
        (location.CreatedTime, location.ExpireTime) = (CreatedTimeStamp, ExpireTimeStamp);
        return location;
    }
}
