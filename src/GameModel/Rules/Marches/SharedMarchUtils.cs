/*
 * Answers questions about a player's marches from the player's stats, the marches under way and
 * the server configuration. Limits come from stats, and carriers are usable only when
 * SharedCarrierUtils finds them free and their id is unlocked. The CarriersOptional setting
 * changes both what is unlocked and which marches count as active. Intents are sorted into groups
 * by enum ranges, which other rules, such as the need for troops, build on. Costs and refunds
 * share the same currency and quantity lookups.
 */
namespace Solvane.GameModel.Rules;

/// <summary>How many marches a player may have, what each is for, and what it costs.</summary>
public static partial class SharedMarchUtils
{
    /// <summary>
    /// Used when no stat mold defines the limit; a defined stat counts even if its value is 0.
    /// </summary>
    private const int DefaultActiveStats = 4;

    // Only one of them can help a march.
    private static readonly string[] restrictedStat = ["march_combat_modifier", "rally_combat_modifier"];

    /// <summary>Carriers are unlocked one by one with the marches.</summary>
    public static bool IsCarrierUnlocked(Player player, long carrierId) =>
        SharedCarrierDefines.CarriersOptional || GetMarchMaximum(player) >= carrierId;

    /// <summary>
    /// The cast drops any fraction. Unless carriers are optional, their ids are measured against
    /// this number: at 2, carriers 1 and 2 are unlocked and 3 is not.
    /// </summary>
    public static int GetMarchMaximum(Player player) => (int)player.GetStatValue("march_maximum");

    public static int NumberOfCarriersAvailable(Player player) => GetCarriersAvailable(player).Count;

    public static List<Carrier> GetCarriersAvailable(Player player) =>
        player.marchCarriers.FindAll(one => SharedCarrierUtils.IsCarrierAvailable(player, one) && IsCarrierUnlocked(player, one.Id));

    /// <summary>The marches that count toward the maximum.</summary>
    public static int GetActiveMarches(Player player) => player.marches.Count(IsActive);

    /// <summary>
    /// When carriers are optional every march takes up a place; otherwise a march without a carrier
    /// takes none.
    /// </summary>
    public static bool IsActive(March march) => SharedCarrierDefines.CarriersOptional || march.HasCarrier();

    public static int GetAllMarches(Player player) => player.marches.Count;

    /// <summary>
    /// SharedCarrierUtils relies on null here to tell that a carrier is not out with a march.
    /// </summary>
    public static March? GetMarchFromCarrier(Player? player, long carrierId) => player?.marches.Find(march => march.HasCarrier(carrierId));

    public static int GetMaxObtainableCarriers(Player player) => player.marchCarriers.Count;

    public static int GetOutpostMaximum(Player player) => (int)player.GetStatValue("outpost_maximum");

    /// <summary>The player's outposts, and those that marches are on their way to found.</summary>
    public static int CountOutposts(Player player) => player.GetNumOutposts() + CountFounders(player);

    /// <summary>The vehicles for new outposts that no march has taken along.</summary>
    public static int CountOutpostVehicles(Player player) =>
        Math.Max(0, player.Inventory.Quantity(SharedItemDefines.MobileOutpostVehicleItem) - CountFounders(player));

    /// <summary>How many of its carriers' stats a march may switch on.</summary>
    public static int GetMaxCarrierActiveStatsQuantity(Player player) =>
        MoldManager.Get()?.HasMold<StatMold>("march_carrier_active_stats") == true
            ? (int)player.GetStatValue("march_carrier_active_stats")
            : DefaultActiveStats;

    /// <summary>
    /// The stats of all carriers are pooled, so the two restricted ones clash even when different
    /// carriers bring them.
    /// </summary>
    public static bool HasCarrierInvalidActiveStatsCombination(IReadOnlyList<AssignedCarrier>? assignedCarriers) =>
        HasCarrierInvalidActiveStatsCombination(assignedCarriers?.SelectMany(carrier => carrier.activeStats).ToList());

    /// <summary>
    /// Having one of the restricted stats is fine; only both together are invalid. Fewer than two
    /// stats can't hold both, so the search is skipped.
    /// </summary>
    public static bool HasCarrierInvalidActiveStatsCombination(IReadOnlyList<ActiveStat>? activeStats) =>
        activeStats is { Count: >= 2 } && Array.TrueForAll(restrictedStat, one => activeStats.GetByTargetSubtype(one) != null);

    public static bool HasDuplicatStatsInAssignedCarriers(IReadOnlyList<AssignedCarrier>? assignedCarriers)
    {
        var seen = new HashSet<string>(StringComparer.Ordinal);
        // Add returns false for a subtype already seen, which ends the search. A repeat counts
        // within one carrier as well as between two, and a null list has none.
        return assignedCarriers?.SelectMany(carrier => carrier.activeStats).Any(stat => !seen.Add(stat.TargetSubtype)) == true;
    }

    /// <summary>
    /// The range follows the numeric order of MarchIntent, so a member placed between its ends
    /// becomes valid without a change here.
    /// </summary>
    public static bool IsValidIntent(MarchIntent intent) =>
        intent is >= MarchIntent.AttackScout and <= MarchIntent.Assault and not MarchIntent.Prisoner;

    public static bool IsHostileIntent(MarchIntent intent) => SharedMarchDefines.IsHostileIntent(intent);

    public static bool IsAttackOnCity(MarchIntent intent) =>
        intent is MarchIntent.AttackPlayerRaid or MarchIntent.AttackPlayerDestroy or MarchIntent.AttackPlayerCapture or MarchIntent.Rally;

    /// <summary>
    /// Two stretches of the enum count as combat, and what lies between them does not. Check both
    /// ends when members are added or moved.
    /// </summary>
    public static bool IsCombatIntent(MarchIntent intent) =>
        intent is (>= MarchIntent.AttackMarch and <= MarchIntent.AttackNpc)
            or (>= MarchIntent.Rally and <= MarchIntent.AttackTerritoryNode);

    public static bool IsGenericPvPIntent(MarchIntent intent) =>
        intent is (>= MarchIntent.AttackMarch and <= MarchIntent.AttackPlayerCapture) or MarchIntent.AttackTerritoryNode;

    /// <summary>
    /// An invalid intent gives false as well, so false alone doesn't mean that the march may leave
    /// without troops.
    /// </summary>
    public static bool IntentRequiresTroops(MarchIntent intent) =>
        IsValidIntent(intent) && intent is not (MarchIntent.AttackScout or MarchIntent.Delivery or MarchIntent.Hunt
            or MarchIntent.Collect or MarchIntent.Reinforce or MarchIntent.Assault);

    /// <summary>Whether what a march brings home is compared with what the server says.</summary>
    public static bool IsMarchValidationAllowed() => ServerConfigKeys.MarchValidation.Value;

    public static long GetMinimumMarchDuration() => ServerConfigKeys.MinMarchTime.Value;

    /// <summary>
    /// Measures a straight line, not steps along tiles: 3 across and 4 down give 5.
    /// </summary>
    public static float GetDistance(RealmVector position, City city)
    {
        int dx = position.x - city.X;
        int dy = position.y - city.Y;
        return MathF.Sqrt((dx * dx) + (dy * dy));
    }

    /// <summary>The best troops first.</summary>
    public static int UnitTierSortComparison(Unit a, Unit b) => a.Tier != b.Tier ? b.Tier.CompareTo(a.Tier) : b.Power.CompareTo(a.Power);

    public static string? GetMarchCostCurrency() => ServerConfigKeys.MarchCostCurrency.Value;

    /// <summary>
    /// RefundMarchCosts uses this too, so a free intent also gets nothing back.
    /// </summary>
    public static long GetMarchCostQuantity(MarchIntent intent) =>
        SharedMarchDefines.FreeIntents.Contains(intent) ? 0 : ServerConfigKeys.MarchCostQuantity.Value;

    public static void RefundMarchCosts(Player player, MarchIntent intent)
    {
        // Nothing is refunded without a currency name or with a quantity of 0. The amount is read
        // from the configuration at this moment, not from what the march paid.
        if (GetMarchCostCurrency() is { Length: > 0 } currency && GetMarchCostQuantity(intent) is > 0 and var quantity)
            player.CurrencySet.Add(currency, quantity, RewardSource.MarchRefund);
    }

    /// <summary>The share of an attacked march's dead that come home wounded.</summary>
    public static double GetAttackedMarchSaveModifier(Player? player, MarchIntent intent, int tier)
    {
        // The word becomes part of the stat's name: a gathering march with tier 3 troops reads
        // gather_tier3_unit_save_modifier. Other intents, and a missing player, give 1.
        string? work = intent switch
        {
            MarchIntent.Gather => "gather",
            MarchIntent.Contest => "contest",
            MarchIntent.Secure => "secure",
            _ => null,
        };
        return player == null || work == null ? 1 : player.GetStatValue($"{work}_tier{tier}_unit_save_modifier");
    }

    /// <summary>
    /// Only founders still on their way count. CountOutposts adds them and CountOutpostVehicles
    /// subtracts them: 2 outposts, 3 vehicles and 1 founder make 3 outposts and leave 2 vehicles.
    /// </summary>
    private static int CountFounders(Player player) =>
        player.marches.Count(one => one is { Intent: MarchIntent.Build, Stage: MarchStage.Marching });
}
