namespace Solvane.ClientCore.UI;

public delegate void SelectionChanged(ICurrentSelection selection);

/// <summary>What is selected in the city.</summary>
public sealed class CitySelection : ICurrentSelection
{
    private SceneObject? selectedSceneObject;
    private CitySelectable? selection;
    private bool selectionIsSet;

    public event SelectionChanged? SelectionChanged;

    public CitySelectable? GetSelection() => selection.IsGone() ? null : selection;

    public SceneObject? GetSelectedObject() => selectedSceneObject.IsGone() ? null : selectedSceneObject;

    public ISlotIdentifier? GetSlotInstance() => GetSelection()?.GetSlotInstance();

    public bool HasSelection() => GetSelectedObject() != null;

    public bool HasSlotSelection() => HasSelection() && GetSelection() != null;

    /// <summary>Selects an object; null selects nothing.</summary>
    /// <param name="selected">A plot, a structure, or a part of them.</param>
    /// <param name="force">Tells of it even if it is selected already.</param>
    public void SetSelectedObject(SceneObject? selected, bool force)
    {
        bool isLost = selectionIsSet && !HasSelection();
        if (!force && selected == GetSelectedObject() && !isLost)
            return;
        selectedSceneObject = selected;
        selection = selected?.GetInParents<CitySelectable>();
        selectionIsSet = selected != null;
        SelectionChanged?.Invoke(this);
        CorePlayerEvents.FireSelectionEvent(new SelectionEventArgs(SelectionEventType.Changed, HudState.PlayerBase, this));
    }

    public void Deselect() => SetSelectedObject(null, false);

    /// <summary>Lets what is selected answer the tap.</summary>
    public void PokeBuilding()
    {
        if (HasSelection() && GetSlotInstance() is CitySelectable plot)
            plot.Poke();
    }
}
