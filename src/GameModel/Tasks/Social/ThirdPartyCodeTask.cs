/*
 * Fetches the code under which a browser sign-in runs and posts it, with the page address, to this
 * task's slot only. BrowserRegisterTask can later send such a code to complete the link.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Begins a sign-in that goes on in the browser: asks for its code, and for the page to open.</summary>
public sealed class ThirdPartyCodeTask(Player? currentPlayer, SocialLinkType socialType) : AnsweredTask
{
    public EventSlot<AccountEventThirdPartyCodeArgs> CodeResultEvent { get; } = new();

    public override bool Validate() => currentPlayer != null;

    public override void ClearEvents()
    {
        base.ClearEvents();
        CodeResultEvent.Clear();
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Player(WireWords.ThirdPartyCode).Build();

    protected override void OnRequestReceived(NetCommandRequest request)
    {
        LogUtils.Log($"{nameof(ThirdPartyCodeTask)} JSON: {request.JsonData?.ToJson()}");
        if (request.Answer is not { } data)
        {
            LogUtils.LogError("Failed to find [data] in Json");
            return;
        }

        // One answer can hold addresses under different keys, and the account type picks its own.
        // A type without an AddressKey gets a null address, but the code is still posted.
        string? address = SocialAccount.Find(socialType)?.AddressKey is { } key ? data[key].GetString() : null;
        CodeResultEvent.Post(this,
            new AccountEventThirdPartyCodeArgs(currentPlayer, socialType, data[WireWords.Code].GetString(), address));
    }
}
