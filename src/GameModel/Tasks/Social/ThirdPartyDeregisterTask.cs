namespace Solvane.GameModel.Tasks;

/// <summary>Unlinks an account elsewhere. Whoever asks for it forgets its id, once the server has agreed.</summary>
/// <param name="currentPlayer">Whose account is unlinked.</param>
/// <param name="socialType">The kind of account.</param>
/// <param name="type">What the server calls it, such as "facebook_id".</param>
public sealed class ThirdPartyDeregisterTask(Player? currentPlayer, SocialLinkType socialType, string type) : AnsweredTask
{
    public EventSlot<AccountEventDeregisterArgs> DeregisterResultEvent { get; } = new();

    public override bool Validate() => currentPlayer != null;

    public override void ClearEvents()
    {
        base.ClearEvents();
        DeregisterResultEvent.Clear();
    }

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Player(WireWords.ThirdPartyDeregister).Add(WireWords.Type, type).Recoverable().Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        var args = new AccountEventDeregisterArgs(currentPlayer, socialType);
        DeregisterResultEvent.Post(this, args);
        CorePlayerEvents.FireAccountEvent(args);
    }
}
