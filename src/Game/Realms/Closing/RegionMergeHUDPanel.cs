namespace Solvane.Game.Realms;

/// <summary>Reminds of a region that is about to close. It leads to what the player has to know.</summary>
public sealed class RegionMergeHUDPanel : Component, IHudElement
{
    private bool isHidden;

    public RegionMergeHUDPanel() => this.ListenAlways(hub => hub.CityEvent, (_, args) =>
    {
        // The warning ends when the player has moved, whatever they look at.
        if (args.EventType == CityEventType.CityRelocated)
            CheckForRealmShutdown();
    });

    void IHudElement.EnterView(HudState state)
    {
        isHidden = state == HudState.NuclearWorldView;
        CheckForRealmShutdown();
    }

    public void CheckForRealmShutdown()
    {
        HudPlace.Show(Object, false);
        if (Player.GetCurrentPlayer() is not { } player || !player.realmUID.HasUniqueId())
            return;
        RegionUtils.WhenKnown(player.GetRealmUid(), realm =>
        {
            if (!this.IsGone())
                HudPlace.Show(Object, realm.Shutdown && !isHidden);
        }, asks: false);
    }

    private void OnViewRegionsClick() => RegionTransferInfoPanel.Open(
        RealmController.Get()?.GetRealmCache(Player.GetCurrentPlayer()?.GetRealmUid() ?? 0, autoRequestRealm: false).Realm);
}
