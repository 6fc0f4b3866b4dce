namespace Solvane.GameModel.Tasks;

/// <summary>
/// Takes a pack in the local server's stand-in for the store that sells them. It belongs to the account that the player has linked.
/// </summary>
public sealed class ContentPayTask(int id) : AnsweredTask
{
    public override bool Validate() => CoreSocialUtils.IsConnected(SocialLinkType.Steam);

    protected override NetCommand CreateNetCommand() =>
        TaskCommand.Of(WireWords.Store + WireWords.PayContent).Add(WireWords.AppId, id).Build();
}
