/*
 * Names the two relocation items and pays out what dismantled gear yields. The payout goes to the
 * current player, and the gear itself is not removed here.
 */
namespace Solvane.GameModel.Rules;

/// <summary>This game's special items, and what gear is worth.</summary>
public sealed class ItemService : IItemService
{
    public string GetNewbieRelocateItemSubtype() => "city_relocate_newbie";

    public string GetRelocateItemSubtype() => "city_relocate";

    public void GiveDismantleRewards(Item equipment)
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return;
        // Materials with no quantity are skipped, and ignoreMax keeps an item's limit from cutting
        // the payout.
        foreach (Item material in SharedItemUtils.GetEquipmentDismantleItems(equipment).Where(item => item.Quantity > 0))
            player.Inventory.AddItem(material.subtype, material.Quantity, material.Level, ignoreMax: true);
        if (SharedItemUtils.GetEquipmentDismantleCurrency(equipment) is { Quantity: > 0 } currency)
            player.CurrencySet.Add(currency, RewardSource.Unknown);
    }
}
