namespace Solvane.Game.Items;

/// <summary>What players are asked before they spend an item that also calls off or moves what they have under way.</summary>
[LanguageKeys]
internal static class UseQuestion
{
    private const string ShieldTitle = "hostile_march_shield_notification_title";
    private const string ShieldMessage = "hostile_march_shield_notification_message";
    private const string WarningTitle = "warning_text";
    private const string ShieldRallyMessage = "shield_rally_warning_text";
    private const string MoveTitle = "teleport_to_a_new_location";
    private const string MoveMessage = "teleport_random_warning";

    /// <summary>
    /// Uses the item once the player has agreed, or at once where there is nothing to ask. The list may be filled anew while the question
    /// stands, and the player has agreed all the same.
    /// </summary>
    /// <param name="row">Shows the item.</param>
    /// <param name="item">What is to be used.</param>
    /// <param name="location">Where the player has found it.</param>
    /// <param name="use">Uses it in its row.</param>
    public static void Ask(Component row, Item item, ActionLocation location, Action use)
    {
        WindowPanel? window = row.Object.GetInParents<WindowPanel>();
        bool isShield = ItemUtils.GetCategory(item) == ShopCategoryType.Shields;
        if (isShield && RallyUtils.IsOwnRallyOut)
            Notices.Ask(WarningTitle, ShieldRallyMessage, Agree);
        else if (isShield && (Player.GetCurrentPlayer().HasHostileDeployments() || RallyUtils.HasJoinedAttack))
            Notices.Ask(ShieldTitle, ShieldMessage, Agree);
        else if (item.subtype == UseRandomTeleportTask.ItemSubtype && ItemUtils.HasItemUseTask(item))
            MoveQuestion.Ask(MoveTitle, MoveMessage, Agree);
        else
            use();

        void Agree()
        {
            if (!row.IsGone())
                use();
            else if (!window.IsGone() && ItemUtils.IdentifyItemTaskType(item, location, 1) is { } task)
                window.Try(task);
        }
    }
}
