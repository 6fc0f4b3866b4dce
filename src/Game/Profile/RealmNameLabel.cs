namespace Solvane.Game.Profile;

/// <summary>The name of a realm, as soon as the server has told it.</summary>
[LanguageKeys]
public sealed class RealmNameLabel : Component
{
    private const string Unknown = "unknown_text";

    [Wired] private Label realmName = null!;

    private RealmCache? shown;

    /// <param name="realmUid">0 for none.</param>
    public void Show(long realmUid)
    {
        Forget();
        shown = realmUid > 0 ? RealmController.Get()?.GetRealmCache(realmUid, autoRequestRealm: true) : null;
        shown?.RealmUpdateEvent.Add(OnRealmUpdate);
        Refresh();
    }

    protected override void HandleDestroyed() => Forget();

    private void OnRealmUpdate(object? sender, EventArgs? args) => Refresh();

    private void Refresh() => realmName.Text = shown?.Realm?.Name is { Length: > 0 } name ? name : LanguageContext.GetText(Unknown);

    private void Forget() => shown?.RealmUpdateEvent.Remove(OnRealmUpdate);
}
