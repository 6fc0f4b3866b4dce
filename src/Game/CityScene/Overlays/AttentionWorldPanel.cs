namespace Solvane.Game.CityScene;

/// <summary>A sign over a building. Its border glows while there is something to do in it.</summary>
public abstract class AttentionWorldPanel : StructureWorldPanel
{
    [Wired] public Image icon = null!;
    [Wired] private UIRect border = null!;

    public override OverlayRank Rank => OverlayRank.Pin;

    public override Vector2 Extent => ((UIRect)border.Parent!).Rect.Size;

    protected abstract bool NeedsPlayer(Structure structure);

    protected void Refresh() => border.Object.SetActive(GetStructure() is { } structure && NeedsPlayer(structure));

    protected override void HandleEnabled() => Refresh();
}
