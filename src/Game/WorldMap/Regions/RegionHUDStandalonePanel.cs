namespace Solvane.Game.WorldMap;

/// <summary>The same with more room: a region that closes has its name in a place of its own.</summary>
public sealed class RegionHUDStandalonePanel : RegionHUDPanel
{
    [Wired] private UIRect noMergeRegionNameContainer = null!;
    [Wired] private UIRect mergeRegionNameContainer = null!;
    [Wired] private Label mergingRegionName = null!;

    public override bool UpdateRealmName()
    {
        bool isKnown = base.UpdateRealmName();
        mergingRegionName.Text = regionName.Text;
        return isKnown;
    }

    public override void UpdateRegionMergeInfo()
    {
        base.UpdateRegionMergeInfo();
        if (CurrentRealm is not { } realm)
            return;
        mergeRegionNameContainer.Object.SetActive(realm.Shutdown);
        noMergeRegionNameContainer.Object.SetActive(!realm.Shutdown);
    }
}
