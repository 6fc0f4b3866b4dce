namespace Solvane.Game.Items;

/// <summary>What players are asked before they spend an item that also calls off or moves what they have under way.</summary>
[LanguageKeys]
internal static class UseQuestion
{
    private const string ShieldTitle = "hostile_march_shield_notification_title";
    private const string ShieldMessage = "hostile_march_shield_notification_message";
    private const string MoveTitle = "teleport_to_a_new_location";
    private const string MoveMessage = "teleport_random_warning";

    /// <summary>Uses the item once the player has agreed, or at once where there is nothing to ask.</summary>
    public static void Ask(Item item, Action use)
    {
        if (ItemUtils.GetCategory(item) == ShopCategoryType.Shields && Player.GetCurrentPlayer().HasHostileDeployments())
            Notices.Ask(ShieldTitle, ShieldMessage, use);
        else if (item.subtype == UseRandomTeleportTask.ItemSubtype)
            Notices.Ask(MoveTitle, MoveMessage, use);
        else
            use();
    }
}
