namespace Solvane.GameModel.Tasks;

/// <summary>Helps allies with what they wait for, and pays for it at once.</summary>
public abstract class AllianceBaseHelpTask : BaseTask
{
    private const string MembersHelped = "alliance_members_helped";

    private CurrencyTransaction? pay;
    private TransactionSet counts = new();

    /// <summary>How many timers the player has shortened.</summary>
    public int Helps { get; private set; }

    public override bool Validate() =>
        Player.GetCurrentPlayer() is { } player && player.HasAlliance() && player.RetrieveAlliance()?.HasHelpRequests(player) == true;

    /// <summary>The record of one help by the signed-in player.</summary>
    public static AllianceHelp CreateHelp(int quantity)
    {
        Player player = Player.GetCurrentPlayer()!;
        return new AllianceHelp(player.UniqueId, player.Name, player.PlayerIcon, quantity);
    }

    protected Reward? TakePay(Player player, int helps)
    {
        pay = new CurrencyTransaction(player.CurrencySet);
        Reward? reward = SharedAllianceUtils.GiveHelpRewards(helps);
        pay.StoreChanges();
        Count(player, MembersHelped, helps);
        Helps = helps;
        return reward;
    }

    /// <summary>Pays for as many helps as there were after all.</summary>
    protected void CorrectPay(Player player, int helps)
    {
        if (helps == Helps)
            return;
        SharedAllianceUtils.GiveHelpRewards(helps - Helps);
        counts.Revert();
        counts = new TransactionSet();
        Count(player, MembersHelped, helps);
        Helps = helps;
    }

    /// <summary>Notes the player's help behind that of allies who were quicker.</summary>
    protected static void NoteAgain(AllianceHelpRequest? request, AllianceHelp help)
    {
        request?.helpers.RemoveAll(AllianceHelpRequest.AlreadyHelpedPredicate);
        request?.helpers.Add(help);
    }

    /// <summary>Counts what the player has given, for the day's trials and for good.</summary>
    protected void Count(Player player, string counter, int quantity)
    {
        var trials = new TrialTransaction();
        counts.AddTransaction(trials);
        player.AddTrialProgress(TrialSource.AllianceHelp, quantity, transaction: trials);
        trials.SetCommitted();
        counts.AddTransaction(new CounterTransaction(counter));
        player.AdjustCounter(counter, quantity);
        counts.StoreChanges();
    }

    protected void TakeBack()
    {
        pay?.Revert();
        counts.Revert();
    }

    /// <summary>
    /// Others were quicker, or the player is no ally any more. The helps themselves stay noted: nobody is helped twice.
    /// </summary>
    protected override void OnRequestFailed(NetCommandRequest request)
    {
        if (ErrorUtils.IsClientSafeError((int)request.Error))
            TakeBack();
    }
}

/// <summary>Helps with one timer.</summary>
public sealed class AllianceHelpSingleTask(AllianceHelpRequest helpRequest) : AllianceBaseHelpTask
{
    private AllianceHelp? help;

    protected override bool OnExecute()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return false;
        Alliance? alliance = player.RetrieveAlliance();
        if (alliance?.GetAllianceHelpById(helpRequest.Id) is not { } asked || !asked.IsValidToHelp(player))
        {
            LogUtils.LogError("Invalid help request");
            return true;
        }

        asked.helpers.Add(help = CreateHelp(1));
        Reward? pay = TakePay(player, 1);
        CorePlayerEvents.FireAllianceEvent(
            new AllianceSingleHelpRequestEventArgs(alliance, AllianceEventType.HelpSingle, helpRequest, 1, pay));
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.Help).Add(WireWords.HelpRequestUid, helpRequest.Id).Recoverable().Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (help != null)
            NoteAgain(Player.GetCurrentPlayer()?.NetworkAlliance?.GetAllianceHelpById(helpRequest.Id), help);
    }
}

/// <summary>Helps with every timer that allies wait for.</summary>
public sealed class AllianceHelpAllTask : AllianceBaseHelpTask
{
    public static readonly string[] AllianceHelpSubtypes = ["structure", "research", "production_queue"];

    private AllianceHelp? help;

    /// <summary>The timers that the player can still help with.</summary>
    public static AllianceHelpRequest[] FindOpen(Alliance? alliance, Player player) =>
        [.. alliance?.helpRequests.Where(one => AllianceHelpSubtypes.Contains(one.subtype) && one.IsValidToHelp(player)) ?? []];

    protected override bool OnExecute()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return false;
        Alliance? alliance = player.RetrieveAlliance();
        AllianceHelpRequest[] open = FindOpen(alliance, player);
        if (open.Length == 0)
            return true;
        help = CreateHelp(1);
        foreach (AllianceHelpRequest request in open)
            request.helpers.Add(help);
        Reward? pay = TakePay(player, open.Length);
        CorePlayerEvents.FireAllianceEvent(new AllianceHelpAllEventArgs(
            alliance, AllianceEventType.HelpAll, open.Length, [.. alliance!.helpRequests], pay));
        return true;
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Alliance(WireWords.HelpAll).AddEach(WireWords.HelpRequestSubtypes, AllianceHelpSubtypes).Recoverable().Build();

    /// <summary>While the order was on its way, others have asked for help or got it. The server tells who was helped.</summary>
    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (help == null
            || Player.GetCurrentPlayer() is not { NetworkAlliance: { } alliance } player
            || request.JsonData.Get(LinkWords.Data).Get(WireWords.Results) is not { IsArray: true } helped)
            return;
        CorrectPay(player, helped.Count);
        foreach (JsonData? id in helped.Items)
            NoteAgain(alliance.GetAllianceHelpById(id.GetLong()), help);
        CorePlayerEvents.FireAllianceEvent(new AllianceEventArgs(alliance, AllianceEventType.HelpResponseReceived));
    }
}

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

    /// <summary>Others may have given enough in the same moment. Then the player keeps the items.</summary>
    protected override void OnRequestFailed(NetCommandRequest request)
    {
        if (gift == null || !ErrorUtils.IsClientSafeError((int)request.Error) || Player.GetCurrentPlayer() is not { } player)
            return;
        TakeBack();
        player.Inventory.AddItem(helpRequest.TargetSubtype, itemQuantity, ignoreMax: true);
        if (player.RetrieveAlliance() is { } alliance && alliance.GetAllianceHelpById(helpRequest.Id) is { } asked)
        {
            asked.helpers.Remove(gift);
            CorePlayerEvents.FireAllianceEvent(new AllianceHelpRequestEventArgs(alliance, AllianceEventType.HelpAdded, asked));
        }

        SharedPlayerUtils.GetServiceNoErrors<INotificationBoxService>()?.ShowError(
            LanguageContext.GetText("help_request_closed"), NotificationBoxDisplayType.PopupWindow, NotificationBoxResult.Ok);
    }

    private AllianceHelpRequest? FindOpen()
    {
        Player player = Player.GetCurrentPlayer()!;
        return player.RetrieveAlliance()?.GetAllianceHelpById(helpRequest.Id) is { } asked && asked.IsValidToHelp(player) ? asked : null;
    }
}
