/*
 * Runs the linking of an outside account, leaving the proof of ownership to subclasses through
 * AddParams and AdditionalValidation. The answer takes one of two paths: with a value the account
 * is linked and its id is stored on the player, without one the account is taken and the other
 * player is described instead. Both paths end in Announce, which raises the game-wide account
 * event before posting to the task's slot. Subclasses can override either path, or the whole
 * command.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>
/// Links an account elsewhere to the player's. If another player has it already, the answer tells who, and a code for what is to be done
/// about it: see <see cref="ThirdPartyActionTask"/>.
/// </summary>
/// <param name="currentPlayer">Who links.</param>
/// <param name="socialType">The kind of account.</param>
public abstract class ThirdPartyRegisterTask(Player? currentPlayer, SocialLinkType socialType) : AnsweredTask
{
    protected readonly Player? currentPlayer = currentPlayer;
    protected readonly SocialLinkType socialType = socialType;

    public EventSlot<AccountEventRegisterArgs> RegisterResultEvent { get; } = new();

    /// <summary>
    /// The player is checked first, so AdditionalValidation is not asked when there is none.
    /// </summary>
    public override bool Validate() => currentPlayer != null && AdditionalValidation();

    public override void ClearEvents()
    {
        base.ClearEvents();
        RegisterResultEvent.Clear();
    }

    /// <summary>Adds what proves that the account is the player's.</summary>
    protected abstract void AddParams(TaskCommand command);

    protected virtual bool AdditionalValidation() => true;

    protected override NetCommand CreateNetCommand()
    {
        // The lookup must know the account type, since its result is used without a null check
        // here and again when the id is stored.
        TaskCommand command = TaskCommand.Player(WireWords.ThirdPartyRegister).Add(WireWords.Type, SocialAccount.Find(socialType)!.IdKey);
        AddParams(command);
        return command.Recoverable().Build();
    }

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        if (currentPlayer == null)
            return;
        if (request.Answer is not { } data)
        {
            LogUtils.LogError("Failed to find [data] in Json");
            return;
        }

        // The value decides the case: its absence means that another player has the account, not
        // that the answer is broken.
        if (data[WireWords.Value] is not { } value)
        {
            OnExistingPlayerLinkReceived(data, data[WireWords.Player]);
            return;
        }

        if (data[WireWords.PlayerName].GetString(warn: false) is { } name)
        {
            SharedPlayerUtils.Rename(currentPlayer, name);
            LogUtils.Log("Display Name is = " + name);
        }

        CoreSocialUtils.GrantFirstLink(currentPlayer, socialType);
        OnRegisterReceived(data, value);
    }

    /// <summary>The account is linked.</summary>
    protected virtual void OnRegisterReceived(JsonData data, JsonData value)
    {
        string? id = value.GetString();
        // The id is set before the event goes out, so listeners already see the account as linked.
        SocialAccount.Find(socialType)!.SetId(currentPlayer!, id);
        Announce(new AccountEventRegisterArgs(currentPlayer, socialType, id, ThirdPartyAction.Register));
    }

    /// <summary>The account belongs to another player.</summary>
    protected virtual void OnExistingPlayerLinkReceived(JsonData data, JsonData? player)
    {
        // This code is what ThirdPartyActionTask sends back with the player's decision, and its
        // Validate turns down an empty one.
        string? code = data[WireWords.Code].GetString();
        // Without a readable player there is nobody to describe, so no event is raised.
        if (player is not { IsObject: true } || MoldManager.Get()?.ParsePlayer<PlayerMold>(player) is not { } existing)
        {
            LogUtils.LogError("Did not receive a player in the expected location in json");
            return;
        }

        // A missing home is only logged; the event still goes out, so that the player can decide.
        if (existing.GetHome() == null)
            LogUtils.LogError("Could not get Home city for receivedPlayer");
        LogUtils.Log("Existing player name was: " + existing.Name);
        Announce(new AccountEventRegisterArgs(
            currentPlayer, socialType, code, true, existing.Name, existing.NetworkPower, existing.GetHomeLevel(), existing.PlayerIcon,
            ThirdPartyAction.Register, existing));
    }

    private void Announce(AccountEventRegisterArgs args)
    {
        CorePlayerEvents.FireAccountEvent(args);
        RegisterResultEvent.Post(this, args);
    }
}
