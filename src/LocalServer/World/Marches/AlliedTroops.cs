namespace Solvane.LocalServer.World;

/// <summary>
/// Troops that fight in the march or the city of somebody else. They are as good as at their own player's side, and only a visit
/// to that player tells how good.
/// </summary>
internal sealed class AlliedTroops(Journey journey)
{
    private readonly Dictionary<(long Owner, string Kind), Fighters> known = [];

    /// <summary>Visits their players, before the battle.</summary>
    public void Ask()
    {
        foreach (IGrouping<long, Unit> lent in ListJoined().Concat(ListGuests()).GroupBy(unit => unit.Owner))
        {
            journey.Visit(lent.Key, owner =>
            {
                March away = March.Create(owner, 0, 0, 0, 0, journey.Entry.Intent);
                foreach (Unit unit in lent)
                    known[(lent.Key, unit.subtype)] = Armies.Of(unit, away);
            });
        }
    }

    /// <summary>The army with its allies at their full strength.</summary>
    public Army Strengthen(Army army) => army with
    {
        Troops = [.. army.Troops.Select(one =>
            known.TryGetValue((one.Owner, one.Subtype), out Fighters? able) ? able with { Count = one.Count } : one)],
    };

    private IEnumerable<Unit> ListJoined() => journey.Entry.Intent == MarchIntent.Rally
        ? journey.Map.ReadPlayer(journey.Entry.Player)!.GetMarch(journey.Entry.Id)!.unitGroups
            .Where(group => group.Owner != journey.Entry.Player).SelectMany(group => group.units)
        : [];

    private IEnumerable<Unit> ListGuests() =>
        journey.Destination.FindOtherCity() is { } place && journey.Map.ReadPlayer(place.Owner)?.GetCity(place.X, place.Y) is { } city
            ? Garrison.ListUnits(city)
            : [];
}
