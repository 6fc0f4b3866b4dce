namespace Solvane.Game.Realms;

/// <summary>Shows another region, and there the place where most of the player's allies live already.</summary>
public sealed class VisitRegionButton : Component
{
    [Wired] private Button button = null!;
    [Wired] private SceneObject spinner = null!;

    private long target;
    private ViewRegionAction? visit;

    /// <param name="realmUid">The region to show; without one there is no button.</param>
    public void Init(long? realmUid)
    {
        target = realmUid ?? 0;
        Object.SetActive(target > 0);
        SetWaiting(false);
    }

    /// <summary>Whoever leaves the window stays where they are.</summary>
    protected override void HandleDisabled()
    {
        visit?.Forget();
        SetWaiting(false);
    }

    private void SetWaiting(bool isWaiting)
    {
        button.Interactable = !isWaiting;
        spinner.SetActive(isWaiting);
    }

    private void OnVisitRegionClick()
    {
        SetWaiting(true);
        visit = new ViewRegionAction(target);
        visit.RegionCompleted += OnShown;
        visit.RegionMissing += () =>
        {
            if (!this.IsGone())
                SetWaiting(false);
        };
        visit.ShowRegion();
    }

    private void OnShown()
    {
        if (this.IsGone())
            return;
        SetWaiting(false);
        ActivityQueue.HoldFor(MapJump.SecondsToLook);
        ActivityManager.Close(true);
        long region = target;
        if (WorldMapController.Get() is { IsActive: true } || HudStateManager.Get() is not { } views)
            GoToAllies(region);
        else
            views.OnStateChanged.Add(OnArrived);

        // From the city it takes a moment until the map is there.
        void OnArrived(object? sender, HudState state)
        {
            views.OnStateChanged.Remove(OnArrived);
            GoToAllies(region);
        }
    }

    private static void GoToAllies(long region)
    {
        if (Player.GetCurrentPlayer() is not { } player || !player.HasAlliance()
            || SharedAllianceUtils.GetAllianceContainer(player.GetAllianceUid()) is not { } allies)
            return;
        // They may have moved since anybody asked.
        allies.ForceMemberRefresh();
        allies.Members.WhenSettled(members =>
        {
            // By then the player may look at something else.
            if (members != null && WorldMapController.Get()?.GetViewingRealm() == region)
                RegionUtils.FindHivePosition(members.FindAll(member => member.GetRealmUid() == region));
        });
    }
}
