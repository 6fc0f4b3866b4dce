namespace Solvane.Game.Inbox;

/// <summary>What a battle has brought to the attacker, and cost.</summary>
internal static class BattleLoot
{
    /// <summary>Taken from the defender. What was owned besides is added to what stood in structures.</summary>
    public static RewardLines GetAllMarchCurrencies(CombatDisplayData fight) => RewardLines.Of(ListTaken(fight));

    /// <summary>What a won attack has brought home to the player: of what a rally was given, only their part.</summary>
    public static IReadOnlyList<RewardLine> GetGains(CombatDisplayData fight) =>
        CombatMarchNotificationComponent.IsAttacker(fight, isEnemy: false) && fight.outcome.IsVictory() ? GetOwnRewards(fight) : [];

    /// <summary>What raiders have carried away from the player.</summary>
    public static IReadOnlyList<RewardLine> GetStolen(CombatDisplayData fight) =>
        CombatMarchNotificationComponent.IsAttacker(fight, isEnemy: true) ? GetAllMarchCurrencies(fight) : [];

    /// <summary>The same of several battles together.</summary>
    public static RewardLines GetStolen(IEnumerable<CombatDisplayData> fights) => RewardLines.Of(
        fights.Where(fight => CombatMarchNotificationComponent.IsAttacker(fight, isEnemy: true))
            .Select(fight => Reward.Create(ListTaken(fight))));

    /// <summary>What was taken from a city or found at a beaten place, as far as the player has a part in it.</summary>
    public static IReadOnlyList<RewardLine> GetOwnRewards(CombatDisplayData fight) =>
        Player.GetCurrentPlayer() is { } player && GetShare(fight, player) is { Count: > 0 } share ? share
        : GetAllMarchCurrencies(fight) is { Count: > 0 } taken ? taken
        : fight is { locationSubtype.Length: > 0 } ? GetAllRewards(fight)
        : [];

    /// <summary>
    /// The troops that the player had in the battle and has no more, the wounded included; of who only watches, those of their side.
    /// </summary>
    public static RewardLines GetOwnLosses(CombatDisplayData fight)
    {
        MarchArmy army = CombatMarchNotificationComponent.GetArmy(fight, isEnemy: false);
        List<Unit> lost = [];
        foreach (MarchTroopCombatData troops in army.GetByOwner(Player.GetCurrentPlayer()?.UniqueId ?? 0) is { } own ? [own]
            // Allies may have fought alone for the player's city.
            : Player.IsCurrentPlayer(CombatMarchNotificationComponent.GetPlayerUid(fight, isEnemy: false)) ? []
            : army.troopData)
            MarchTroopCombatData.MergeIntoList(troops.deadUnits, lost);
        return RewardLines.Of(lost.Where(unit => unit.Quantity > 0));
    }

    /// <summary>For a beaten place of the world.</summary>
    public static IReadOnlyList<RewardLine> GetAllRewards(CombatDisplayData fight) =>
    [
        .. GetGiven(fight)
            .Append((Reward: fight.heroReward, Times: fight.heroRewardQuantity ?? 0))
            .SelectMany(one => RewardLines.Of(one.Reward).WithXpModifier(fight.heroXpModifier).Times(Math.Max(1, one.Times))),
    ];

    /// <summary>
    /// The player's part of what a rally has won; empty for who was alone, or not there. Its leader has one without troops, too, and so has
    /// who has lost them all.
    /// </summary>
    public static IReadOnlyList<RewardLine> GetShare(CombatDisplayData fight, Player player)
    {
        List<Currency> taken = ListTaken(fight);
        long[] members = [.. fight.combatResult.attacker.troopData.Select(troops => troops.playerUid).Append(fight.ownerUid).Distinct()];
        if (members.Length < 2 || !members.Contains(player.UniqueId))
            return [];
        return
        [
            .. from given in taken.Count > 0 ? [(Reward.Create(taken), 1)] : GetGiven(fight)
               where given is { Reward: not null, Times: > 0 }
               let share = SharedRallyUtils.GetMyRewardSplit(player, given.Reward!.Multiply(given.Times), members, fight.ownerUid)
               from line in RewardLines.Of(share).WithXpModifier(fight.heroXpModifier)
                   .Order(RewardKind.Item, RewardKind.Unit, RewardKind.Currency, RewardKind.HeroXp)
               where line.Quantity > 0
               select line,
        ];
    }

    private static List<Currency> ListTaken(CombatDisplayData fight)
    {
        List<Currency> all =
            [.. (fight.structureCurrencies ?? []).Select(one => Currency.Create(one.subtype, one.Quantity)).OfType<Currency>()];
        foreach (Currency taken in fight.playerCurrencies ?? [])
            all.AddStack(currency => currency.subtype == taken.subtype, taken.Quantity, () => Currency.Create(taken.subtype, 0)!);
        return all;
    }

    private static IEnumerable<(Reward? Reward, int Times)> GetGiven(CombatDisplayData fight)
    {
        yield return (fight.reward, fight.rewardQuantity ?? 0);
        yield return (fight.annihilateReward, fight.annihilateQuantity ?? 0);
        if (fight is { outcome: CombatOutcome.VictoryAnnihilation, locationSubtype.Length: > 0 })
            yield return ((Reward?)MoldManager.Get()?.GetMold<LocationMold>(fight.locationSubtype)?.reward, 1);
    }
}
