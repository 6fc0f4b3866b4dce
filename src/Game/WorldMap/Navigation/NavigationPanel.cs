namespace Solvane.Game.WorldMap;

/// <summary>Leads to a tile by its coordinates, and to the capital landmark of the realm that is looked at.</summary>
public sealed class NavigationPanel : WindowPanel
{
    private const int MothershipX = 233;
    private const int MothershipY = 278;
    private const float SmallHeight = 360;
    private const float LargeHeight = 500;

    [Wired] private UIRect mainRectangle = null!;
    [Wired] private Label mothershipCoordinates = null!;
    [Wired] private UIRect mothershipContainer = null!;

    /// <summary>Whoever has just come to the map may not know the landmark yet.</summary>
    public NavigationPanel() => this.Follow(hub => hub.SecurableEvent, ShowLandmark);

    public override bool BlockInput => true;

    protected override void HandleEnabled() => ShowLandmark();

    private void ShowLandmark()
    {
        Location? landmark = WorldMapController.Get() is { } map
            ? SecurableController.Get(map.GetViewingRealm())?.GetCapitalLandmark()
            : null;
        mothershipContainer.Object.SetActive(landmark != null);
        mainRectangle.SetSize(Axis.Vertical, landmark == null ? SmallHeight : LargeHeight);
        if (landmark != null)
            mothershipCoordinates.Text = TextUtils.Tile(landmark.X, landmark.Y);
    }

    private void OnMothershipClick() => MapJump.Within(MothershipX, MothershipY);
}
