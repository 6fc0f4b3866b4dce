namespace Solvane.GameModel.Tasks;

/// <summary>Gives an ally some of the items that they asked for.</summary>
public sealed class AllianceHelpItemTask(AllianceHelpRequest helpRequest, int itemQuantity) : AllianceBaseHelpTask
{
    private const string ItemsDonated = "alliance_items_donated";

    private AllianceHelp? gift;

    // What is given must be there, and wanted, before it is taken from the player.
    public override bool Validate() =>
        base.Validate()
        && itemQuantity > 0
        && Player.GetCurrentPlayer()!.Inventory.HasItem(helpRequest.TargetSubtype, itemQuantity, 0)
        && FindOpen() != null;

    protected override bool OnExecute()
    {
        if (Player.GetCurrentPlayer() is not { } player || FindOpen() is not { } asked)
            return false;
        player.Inventory.TakeItem(asked.TargetSubtype, itemQuantity, ActionType.Upgrade, ActionLocation.Alliance);
        asked.helpers.Add(gift = CreateHelp(itemQuantity));
        Count(player, ItemsDonated, itemQuantity);
        CorePlayerEvents.FireAllianceEvent(new AllianceSingleHelpRequestEventArgs(
            player.NetworkAlliance, AllianceEventType.HelpSingle, asked, itemQuantity, null));
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Alliance(WireWords.Help)
        .Add(WireWords.HelpRequestUid, helpRequest.Id)
        .Add(WireWords.Quantity, itemQuantity)
        .Build();

    /// <summary>
    /// Others may have given enough in the same moment, or have sent the player away. Then the player keeps the items.
    /// </summary>
    protected override void OnRequestFailed(NetCommandRequest request)
    {
        if (gift == null || !ErrorUtils.IsClientSafeError((int)request.Error) || Player.GetCurrentPlayer() is not { } player)
            return;
        TakeBack();
        player.Inventory.PutBack(helpRequest.TargetSubtype, itemQuantity);
        Alliance? alliance = player.NetworkAlliance;
        if (alliance?.GetAllianceHelpById(helpRequest.Id) is { } asked)
        {
            asked.helpers.Remove(gift);
            CorePlayerEvents.FireAllianceEvent(new AllianceHelpRequestEventArgs(alliance, AllianceEventType.HelpAdded, asked));
        }

        SharedPlayerUtils.GetServiceNoErrors<INotificationBoxService>()?.ShowError(
            Explain(alliance), NotificationBoxDisplayType.PopupWindow, NotificationBoxResult.Ok);
    }

    private string Explain(Alliance? alliance)
    {
        if (alliance == null)
            return LanguageContext.GetText("target_not_ally_error");
        // The ally may still need some, but fewer than were sent.
        int left = alliance.GetAllianceHelpById(helpRequest.Id) is { } asked ? asked.Limit - asked.helpers.Sum(help => help.Quantity) : 0;
        return left > 0 && left < itemQuantity
            ? LanguageContext.GetText("alliance_donate_item_limit", left)
            : LanguageContext.GetText("help_request_closed");
    }

    private AllianceHelpRequest? FindOpen()
    {
        Player player = Player.GetCurrentPlayer()!;
        return player.RetrieveAlliance()?.GetAllianceHelpById(helpRequest.Id) is { } asked && asked.IsValidToHelp(player) ? asked : null;
    }
}
