namespace Solvane.Game.WorldMap;

/// <summary>Opens the report of a region whose card is tapped.</summary>
public sealed class RegionSelectionController : SelectionController
{
    private const float LongestTap = 1;

    /// <summary>A finger that came down beside a card may still mean it, if it is quick.</summary>
    private const float LongestMiss = 0.25f;

    private SceneObject? buttonDownObject;
    private double lastButtonDownTime;
    private int regionMask;

    public override ICurrentSelection? GetCurrentSelection() => null;

    protected override void HandleCreated()
    {
        base.HandleCreated();
        regionMask = Layers.Mask("Regions");
    }

    protected override void OnFireButtonDown() => (buttonDownObject, lastButtonDownTime) = (Pick(regionMask), Clock.Time);

    protected override void OnFireButtonUp()
    {
        double length = Clock.Time - lastButtonDownTime;
        if (length > LongestTap || Pick(regionMask) is not { } hit)
            return;
        if (buttonDownObject == null ? length > LongestMiss : buttonDownObject != hit)
            return;
        if (hit.GetInParents<Region>()?.GetRegion() is not { } realm)
            return;
        UIController.Show<RegionReportPanel>(report => report.Init(realm));
    }
}
