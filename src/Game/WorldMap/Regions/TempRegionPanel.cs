/*
 * Fetches the realm list each time the panel is enabled and fills one row per realm. The list gets
 * the same request as its Retry, so a repeated attempt goes the same way.
 */
namespace Solvane.Game.WorldMap;

/// <summary>All regions as a list, the player's own first. The HUD's button for regions opens and closes it.</summary>
public sealed class TempRegionPanel : WindowPanel
{
    [Wired] private FetchedList regions = null!;
    [Wired] private ComponentPanelRealmInfo rowTemplate = null!;

    private readonly RowList<ComponentPanelRealmInfo, Realm> rows = new();

    public override bool BlockInput => true;

    public void OnRegionButtonClick()
    {
        if (IsActiveAndEnabled)
            ActivityManager.Close(true);
        else
            ActivityManager.NewActivity(this, true);
    }

    protected override void HandleEnabled()
    {
        regions.Retry = Ask;
        Ask();
    }

    private void Ask() => regions.Ask(new RealmListTask(pageNum: -1), found =>
    {
        // Descending order puts true before false, so the player's own realm leads, and the others
        // follow by name.
        IEnumerable<Realm> ordered = found.realms.OrderByDescending(RegionUtils.IsOwn)
            .ThenBy(realm => realm.Name, StringComparer.CurrentCulture);
        return rows.Fill(regions.Content, rowTemplate, ordered, (row, realm) => row.Init(realm));
    });
}
