/*
 * Runs one request that detaches an outside account from the player. Start stores the player and
 * calls Unlink, which sends a ThirdPartyDeregisterTask and hooks up its two outcomes. A result
 * clears the stored id and reports success; a task that does not execute, or a failed request,
 * leads to onError.
 */
namespace Solvane.Game.Accounts;

/// <summary>One attempt to unlink an account elsewhere from the player's.</summary>
[LanguageKeys]
public abstract class SocialUnlinker(SocialLinkType socialType, Action? onSuccess, Action? onError)
{
    private const string Disconnected = "social_link_disconnected";
    private const string DisconnectedTitle = "account_link_success";

    private readonly SocialAccount account = SocialAccount.Find(socialType)!;

    public SocialLinkType SocialType => socialType;

    /// <summary>What the server calls the kind of account.</summary>
    public string RegisterTypeText => account.IdKey;

    protected Player? CurrentPlayer { get; private set; }

    public virtual void Start(Player? player)
    {
        if (player == null)
        {
            LogUtils.LogError("Player is null in social unlinker");
            OnError();
            return;
        }

        CurrentPlayer = player;
        Unlink();
    }

    protected virtual void Unlink()
    {
        LogUtils.Log(GetType().Name + ".Unlink()");
        var task = new ThirdPartyDeregisterTask(CurrentPlayer, SocialType, RegisterTypeText);
        task.DeregisterResultEvent.Add(OnDeregisterResult);
        task.RequestFailedEvent.Add((sender, _) =>
        {
            // OnError follows only when SharedSocialUtils.OnRequestFailed returns true; on false
            // the caller hears nothing from here.
            if (SharedSocialUtils.OnRequestFailed(GetType(), sender))
                OnError();
        });
        if (!task.Execute())
            OnError();
    }

    protected virtual void OnDeregisterResult(object? sender, EventArgs args)
    {
        // The id is set to null before onSuccess runs, so the callback already finds it cleared.
        account.SetId(CurrentPlayer!, null);
        SharedPlayerUtils.GetServiceNoErrors<INotificationBoxService>()?.Show(
            LanguageContext.GetText(DisconnectedTitle), LanguageContext.GetText(Disconnected, SharedSocialUtils.GetSocialName(SocialType)));
        onSuccess?.Invoke();
    }

    protected void OnError() => onError?.Invoke();
}
