namespace Solvane.GameModel.Tasks;

/// <summary>Asks the alliance to help with what the player waits for; once for each timer.</summary>
public sealed class RequestHelpTask(IBoost? boostable) : BaseTask
{
    private const string MaximumHelpers = "help_request_maximum_helpers";

    private GameTimer? timer;
    private int icon;

    private bool IsUnderWay => boostable?.GetTimer()?.IsCompleted() == false;

    public override bool Validate()
    {
        if (Player.GetCurrentPlayer() is not { } player)
            return false;
        if (player.HasAlliance())
            return IsUnderWay && boostable!.GetTimer()!.IsAllianceHelpAllowed();
        LogUtils.LogError("Attempted to request help, but player is not in an alliance.");
        return false;
    }

    protected override bool OnExecute()
    {
        timer = boostable!.GetTimer()!;
        timer.RequestAllianceHelp();
        // Allies see the face that the player had then.
        icon = Player.GetCurrentPlayer()!.PlayerIcon;
        return true;
    }

    protected override NetCommand CreateNetCommand() => (boostable switch
    {
        Structure structure => TaskCommand.Structure(WireWords.RequestHelp).Uid(WireWords.StructureUid, structure.uniqueId),
        Research research => TaskCommand.Research(WireWords.RequestHelp).Add(WireWords.ResearchSubtype, research.subtype),
        _ => TaskCommand.City(WireWords.RequestHelp)
            .Add(WireWords.CityUid, Player.GetCurrentHome()?.GetUniqueId() ?? -1)
            .Add(WireWords.ProductionQueueSubtype, boostable!.Subtype),
    }).Recoverable().Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        // Work that has ended meanwhile needs no help, and its next run may ask again.
        if (Player.GetCurrentPlayer() is not { } player || timer?.IsCompleted() != false)
            return;
        if (request.Answer is not { } data)
        {
            LogUtils.LogWarning("No data attached to response");
            return;
        }

        boostable!.HelpRequestId = data.Get(WireWords.HelpRequestId).GetLong();
        var asked = (AllianceHelpRequest)new AllianceHelpRequestMold
        {
            subtype = GetRequestSubtype(),
            id = boostable.HelpRequestId,
            player = player.UniqueId,
            limit = (int)player.GetStatValue(MaximumHelpers),
            target_subtype = boostable.Subtype,
            level = (boostable as ILevelableItem)?.GetLevel() ?? -1,
            _player_name = player.Name,
            _player_icon = icon,
        };
        Alliance? alliance = player.RetrieveAlliance();
        alliance?.AddHelpRequest(asked);
        SharedPlayerUtils.Raise(hub => hub.InvokeAllianceEvent(
            new AllianceBoostHelpRequestEventArgs(alliance, AllianceEventType.HelpRequested, asked, boostable)));
    }

    /// <summary>The wounded may be helped so many times a day only, which the player cannot know.</summary>
    protected override void OnRequestFailed(NetCommandRequest request)
    {
        // The work has had enough help. As long as it could be asked for, buttons would offer that in place of a speed-up.
        if (request.Error == Error.AllianceJoinFloodLimit)
            return;
        if (request.Error != Error.SecurityLimit)
        {
            // Nobody was asked, so others still can be.
            timer?.WithdrawAllianceHelp();
            return;
        }

        if (boostable?.GetBoostType() != BoostType.ProductionQueue
            || SharedPlayerUtils.GetServiceNoErrors<ILanguageService>() is not { } texts)
            return;
        SharedPlayerUtils.GetServiceNoErrors<INotificationBoxService>()?.Show(
            texts.GetAllianceHealingHelpWarningTitle() ?? "",
            texts.GetAllianceHealingHelpWarningBody() ?? "",
            NotificationBoxStyle.Attention,
            NotificationBoxDisplayType.PopupWindow,
            NotificationBoxResult.Ok);
    }

    private string GetRequestSubtype() => boostable!.GetBoostType() switch
    {
        BoostType.Research => "research",
        BoostType.Structure => "structure",
        _ => "production_queue",
    };
}
