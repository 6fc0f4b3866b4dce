namespace Solvane.ClientCore.WorldMap;

/// <summary>Something on the world map that shows when it is selected.</summary>
public interface IWorldMapSelectable
{
    void SetSelected(bool isSelected);
}

/// <summary>What is selected on the world map: a tile, or a march and the tile that it has come to.</summary>
public sealed class WorldMapSelection : ICurrentSelection
{
    private RealmVector? selectedVector;
    private March? selectedMarch;
    private IWorldMapSelectable? worldMapSelectable;

    public event SelectionChanged? SelectionChanged;

    public bool HasTileSelection() => selectedVector != null;

    public bool HasMarchSelection() => selectedMarch != null;

    public RealmVector? GetSelection() => selectedVector;

    public March? GetSelectedMarch() => selectedMarch;

    /// <param name="vector">The tile. The very one that is selected already changes nothing.</param>
    /// <param name="selectable">What stands there and shows that it is selected.</param>
    /// <param name="force">Tells of it in any case.</param>
    public void SelectTile(RealmVector vector, IWorldMapSelectable? selectable, bool force)
    {
        if (!force && ReferenceEquals(vector, selectedVector) && selectedMarch == null)
            return;
        Select(vector, null, selectable);
    }

    /// <returns>False when the march cannot be selected.</returns>
    public bool SelectMarch(March? march, RealmVector marchVector, IWorldMapSelectable? worldMapMarch, bool force)
    {
        if (march == null)
        {
            LogUtils.LogWarning("** MARCH IS NULL!");
            return false;
        }
        if (!force && selectedMarch?.Id == march.Id && selectedVector == null)
        {
            LogUtils.LogWarning("** MARCH ID FAIL!");
            return false;
        }
        if (march.completed)
            return false;
        Select(marchVector, march, worldMapMarch);
        return true;
    }

    public void SetSelectable(IWorldMapSelectable? selectable)
    {
        worldMapSelectable?.SetSelected(false);
        worldMapSelectable = selectable;
        selectable?.SetSelected(true);
    }

    public void Deselect()
    {
        SetSelectable(null);
        if (selectedVector == null && selectedMarch == null)
            return;
        (selectedVector, selectedMarch) = (null, null);
        if (!GameClient.IsDisposed)
            Tell();
    }

    /// <summary>Nobody is told any more.</summary>
    public void ClearEvent() => SelectionChanged = null;

    private void Select(RealmVector vector, March? march, IWorldMapSelectable? selectable)
    {
        SetSelectable(selectable);
        (selectedVector, selectedMarch) = (vector, march);
        Tell();
    }

    private void Tell()
    {
        SelectionChanged?.Invoke(this);
        CorePlayerEvents.FireSelectionEvent(new SelectionEventArgs(SelectionEventType.Changed, HudState.WorldMap, this));
    }
}
