using Solvane.Game.Inbox;

namespace Solvane.Game.HomeNews;

/// <summary>What attacks have cost the player while they were away.</summary>
/// <param name="Count">How many there were.</param>
/// <param name="Won">How many of them have failed.</param>
/// <param name="Dead">Troops that nobody can heal, those of allies among them.</param>
/// <param name="Wounded">Troops that the hospitals have taken, those of allies among them.</param>
/// <param name="Own">How many of both were the player's own; null where no ally has lost any.</param>
/// <param name="CityDamage">0 when the city itself was not hurt.</param>
/// <param name="ResourcesLost">One entry for each currency, in the order in which they were taken first.</param>
/// <param name="IsHeroHeld">The player's hero was taken, and is still in prison.</param>
/// <param name="IsHeroFallen">The player's hero has fallen, and still recovers.</param>
/// <param name="IsOutpostLost">An outpost has fallen.</param>
/// <param name="HasLackedBeds">Some have died for want of a bed.</param>
/// <param name="LostBeds">How many of them had been wounded before, and are not among the dead of the battles.</param>
public sealed record OfflineAttacks(
    int Count, int Won, long Dead, long Wounded, long? Own, long CityDamage, IReadOnlyList<Currency> ResourcesLost,
    bool IsHeroHeld, bool IsHeroFallen, bool IsOutpostLost, bool HasLackedBeds, long LostBeds)
{
    /// <summary>Sums up the reports that the player has not read and that came since the last visit; null for none.</summary>
    public static OfflineAttacks? Of(Player player)
    {
        List<AttackedNotification> attacks = [.. GetUnread(player).Where(attack => IsConcerned(player, attack))];
        long wounded = attacks.Sum(attack => attack.CountWoundedDefenders());
        return attacks.Count == 0 ? null : new OfflineAttacks(
            attacks.Count,
            attacks.Count(attack => CombatMarchNotificationComponent.GetMarchOutcomeForDisplay(attack.source, attack.outcome).IsVictory()),
            Math.Max(0, attacks.Sum(attack => attack.combatResult.defender!.GetLosses()) - wounded),
            wounded,
            CountOwn(player, [.. attacks.SelectMany(attack => attack.combatResult.defender!.troopData)]),
            attacks.Where(attack => attack.citySubtype != City.OutpostSubtype).Sum(attack => attack.cityDamage ?? 0),
            [
                .. attacks.SelectMany(attack => attack.currencies).GroupBy(currency => currency.subtype)
                    .Select(group => Currency.Create(group.Key, group.Sum(each => each.Quantity))).OfType<Currency>(),
            ],
            player.GetHeroCapturedByEnemy() != null && attacks.Exists(attack => attack.capturedHero != null),
            !player.IsHeroAlive()
                && attacks.Exists(attack => BattleStory.TellFallen(new CombatDisplayData(attack)) != null),
            attacks.Exists(attack => attack is { citySubtype: City.OutpostSubtype, cityLifeRemaining: 0 }),
            attacks.Exists(attack => BattleAdvice.HasLackedBeds(new CombatDisplayData(attack))),
            attacks.Sum(attack => BattleAdvice.CountLostBeds(new CombatDisplayData(attack))));
    }

    private static long? CountOwn(Player player, List<MarchTroopCombatData> defenders)
    {
        long all = defenders.Sum(troops => troops.GetLosses());
        long own = defenders.Where(troops => troops.playerUid == player.UniqueId).Sum(troops => troops.GetLosses());
        return own < all ? own : null;
    }

    /// <summary>Where nobody of the player's fought, a city that allies have held has lost nothing.</summary>
    private static bool IsConcerned(Player player, AttackedNotification attack) =>
        attack.combatResult.defender.ContainsPlayer(player.UniqueId)
        || (attack.targetOwnerUid == player.UniqueId
            && (attack.combatResult.defender.troopData.Count == 0 || attack.outcome.IsVictory()));

    /// <summary>The reports of attacks on the player since the last visit.</summary>
    public static IEnumerable<AttackedNotification> GetUnread(Player player) =>
        player.GetMissed(NotificationSource.Attacked).Select(one => new AttackedNotification(one));
}
