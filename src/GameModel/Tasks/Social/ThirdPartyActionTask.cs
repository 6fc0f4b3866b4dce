/*
 * Sends the player's decision about an account that already belongs to someone else, together with
 * the code that the link attempt was answered with. For MoveId the answer names a field and a
 * value, and the current player takes over that id. For MoveDevice the player's data is left as it
 * is and the id already held is announced. Announce raises the game-wide account event first and
 * then posts to this task's slot.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>
/// What the player wants when an account elsewhere belongs to another player: to go on as that one, or to have the account.
/// </summary>
/// <param name="currentPlayer">Who decides.</param>
/// <param name="socialType">The kind of account.</param>
/// <param name="thirdPartyCode">What the server has answered to the link.</param>
/// <param name="thirdPartyAction">The decision.</param>
public sealed class ThirdPartyActionTask(
    Player? currentPlayer, SocialLinkType socialType, string? thirdPartyCode, ThirdPartyAction thirdPartyAction) : AnsweredTask
{
    public ThirdPartyActionTask(Player? currentPlayer, AccountEventExistingPlayerArgs args)
        : this(currentPlayer, args.socialType, args.thirdPartyCode, args.action)
    {
    }

    public EventSlot<AccountEventRegisterArgs> ActionResultEvent { get; } = new();

    public override bool Validate() => currentPlayer != null && !string.IsNullOrEmpty(thirdPartyCode);

    public override void ClearEvents()
    {
        base.ClearEvents();
        ActionResultEvent.Clear();
    }

    /// <summary>
    /// Shared with BrowserRegisterTask, which sends the same command with the Register action. The
    /// action travels as its number, so renumbering the enum would change what the server is told.
    /// </summary>
    internal static NetCommand Write(string? code, ThirdPartyAction action) => TaskCommand.Player(WireWords.ThirdPartyAction)
        .Add(WireWords.ThirdPartyCode, code).Add(WireWords.ThirdPartyAction, (int)action).Recoverable().Build();

    protected override NetCommand CreateNetCommand() => Write(thirdPartyCode, thirdPartyAction);

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        LogUtils.Log($"{nameof(ThirdPartyActionTask)} JSON: {request.JsonData?.ToJson()}");
        if (request.Answer is not { } data)
            LogUtils.LogError("Failed to find [data] in Json");
        else if (thirdPartyAction == ThirdPartyAction.MoveId)
            MoveId(data);
        else if (thirdPartyAction == ThirdPartyAction.MoveDevice)
            Announce(CoreSocialUtils.GetSocialId(currentPlayer, socialType));
    }

    private void MoveId(JsonData data)
    {
        // The name is optional: without one the player keeps the present name, and the move goes
        // on.
        if (data[WireWords.PlayerName].GetString(warn: false) is { } name)
            SharedPlayerUtils.Rename(currentPlayer!, name);
        // Field and value are both read before the id is set, so an answer that lacks either sets
        // no id, grants nothing and announces nothing.
        if (data[WireWords.Field].GetString(warn: false) is not { } field)
        {
            LogUtils.LogError("Cannot find [field] in data");
            return;
        }

        if (data[WireWords.Value].GetString(warn: false) is not { } id)
        {
            LogUtils.LogError("Cannot find [value] in data");
            return;
        }

        // The account is chosen by the field in the answer, such as "facebook_id", and not by
        // socialType, which serves only the grant and the event.
        if (SocialAccount.Find(field) is { } account)
            account.SetId(currentPlayer!, id);
        else
            LogUtils.LogError("Cannot find account id to set: " + field);
        CoreSocialUtils.GrantFirstLink(currentPlayer!, socialType);
        // Comes last, so listeners find the player already renamed and linked.
        Announce(id);
    }

    private void Announce(string? id)
    {
        var args = new AccountEventRegisterArgs(currentPlayer, socialType, id, thirdPartyAction);
        CorePlayerEvents.FireAccountEvent(args);
        ActionResultEvent.Post(this, args);
    }
}
