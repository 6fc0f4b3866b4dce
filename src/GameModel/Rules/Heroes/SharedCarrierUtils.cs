namespace Solvane.GameModel.Rules;

/// <summary>Whether carriers can leave with a march.</summary>
public static partial class SharedCarrierUtils
{
    public static bool IsCarrierAvailable(Player player, long carrierId) => IsCarrierAvailable(player, player.GetCarrier(carrierId));

    /// <summary>Whether the carrier is whole, at home and not given to the city.</summary>
    public static bool IsCarrierAvailable(Player player, Carrier? carrier) =>
        carrier?.IsDead() == false
        && SharedMarchUtils.GetMarchFromCarrier(player, carrier.Id) == null
        && !IsCarrierInStructure(player, carrier);

    public static bool IsCarrierInStructure(Player player, Carrier carrier) => IsCarrierInStructure(player, carrier.Id);

    public static bool IsCarrierInStructure(Player player, long carrierId) =>
        player.GetHome()?.structures.Exists(structure => structure.HasCarrier(carrierId)) == true;

    public static bool ValidateCarriersAvailable(Player player, IReadOnlyList<AssignedCarrier>? assignedCarriers) =>
        assignedCarriers?.All(carrier => IsCarrierAvailable(player, carrier.id)) != false;

    public static bool ValidateCarriersUnlocked(Player player, IReadOnlyList<AssignedCarrier>? assignedCarriers) =>
        assignedCarriers?.All(carrier => SharedMarchUtils.IsCarrierUnlocked(player, carrier.id)) != false;

    /// <summary>Whether more of the carriers' stats are switched on than the player may have.</summary>
    public static bool IsAboveCarrierActiveStatLimit(Player player, March march) =>
        (march.GetAllAssignedCarriers()
            ?? []).Sum(one => one.activeStats.Count) > SharedMarchUtils.GetMaxCarrierActiveStatsQuantity(player);
}
