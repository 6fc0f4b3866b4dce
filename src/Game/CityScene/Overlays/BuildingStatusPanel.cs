/*
 * Shows the name and level of the structure that Init looked up in a slot. The reference is kept,
 * and events of that structure or a change of language write the labels again; showing another
 * slot takes a new call of Init.
 */
namespace Solvane.Game.CityScene;

/// <summary>Name and level of the selected structure.</summary>
public sealed class BuildingStatusPanel : Component, ICityOverlay
{
    [Wired] private Label buildingNameText = null!;
    [Wired] private Label buildingLevelText = null!;

    private Structure? structure;

    public BuildingStatusPanel()
    {
        this.Listen(hub => hub.StructureEvent, (_, args) =>
        {
            if (args.Structure == structure)
                Refresh();
        });
        this.WhenLanguageChanges(Refresh);
    }

    public OverlayRank Rank => OverlayRank.Selected;

    public Vector2 Extent => UIRect!.Rect.Size;

    public void Init(SlotInstance slot)
    {
        structure = Player.GetCurrentHome()?.GetStructureBySlot(slot);
        Refresh();
    }

    private void Refresh()
    {
        buildingNameText.Text = LanguageContext.GetServerLanguageEntry(structure?.Name) ?? "";
        // Without a structure, as when there is no home city, the level reads 0.
        buildingLevelText.Text =
            LanguageContext.GetText("city_building_status_level_text", structure?.Level ?? 0);
    }
}
