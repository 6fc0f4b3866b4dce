using System.Globalization;

namespace Solvane.Game.Profile;

/// <summary>The name of a realm, as soon as the server has told it. Until then there is nothing to read.</summary>
[LanguageKeys]
public sealed class RealmNameLabel : Component
{
    private const string Unknown = "unknown_text";

    [Wired] private Label realmName = null!;

    /// <summary>Writes "[NORTH]" instead of "North".</summary>
    [Wired] private bool isTag;

    private RealmCache? shown;

    /// <param name="realmUid">0 for none.</param>
    public void Show(long realmUid)
    {
        Forget();
        shown = realmUid > 0 ? RealmCache.Get(realmUid) : null;
        shown?.RealmUpdateEvent.Add(OnRealmUpdate);
        shown?.LookUpRealm();
        Refresh();
    }

    protected override void HandleDestroyed() => Forget();

    private void OnRealmUpdate(object? sender, EventArgs? args) => Refresh();

    private void Refresh()
    {
        string name = shown == null ? LanguageContext.GetText(Unknown) : shown.Realm?.Name ?? "";
        realmName.Text = isTag && name != "" ? $"[{name.ToUpper(CultureInfo.CurrentCulture)}]" : name;
    }

    private void Forget() => shown?.RealmUpdateEvent.Remove(OnRealmUpdate);
}
