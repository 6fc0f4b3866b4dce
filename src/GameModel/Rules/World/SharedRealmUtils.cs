namespace Solvane.GameModel.Rules;

public static class SharedRealmUtils
{
    private const string VisitedRealm = "visited_realm";

    public static string GetRealmSubtype(long realmUid) =>
        realmUid == SharedRealmDefines.EndGameRealmUid ? SharedRealmDefines.EndGameRealmSubtype : RealmMold.DefaultRealmMold;

    /// <summary>How much faster marches are in the realm where the game ends.</summary>
    public static double GetPrimaryRealmMarchModifier() => ServerConfigKeys.PrimaryMarchModifier.Value;

    public static int GetPrimaryRealmCooldownDuration() => ServerConfigKeys.PrimaryEntryTime.Value;

    public static int GetRealmWarAutoReturnSeconds() => ServerConfigKeys.RealmWarAutoReturnSeconds.Value;

    public static long GetPrimaryRealmUid(long defaultValue) => ServerConfigKeys.PrimaryUid.Or(defaultValue);

    /// <summary>Remembers that the player has seen the world once.</summary>
    public static void MarkPlayerVisitedRealm()
    {
        if (Player.GetCurrentPlayer() is { } player && player.GetCounterQuantity(VisitedRealm) < 1)
            player.AdjustCounter(VisitedRealm, 1);
    }

    /// <summary>Whether more than half of the beds are taken.</summary>
    public static bool IsOverHospitalCapLimit(IReadOnlyList<Structure>? structures, Player? player)
    {
        if (structures is not { Count: > 0 })
            return false;
        float wounded = structures.Sum(structure => structure.GetTotalUnitCount());
        float capacity = structures.Sum(structure => (long)structure.GetUnitCapacity(player));
        return wounded > capacity / 2;
    }
}
