namespace Solvane.Game.Marches;

/// <summary>Troops that hide in the shelter are safe from whoever comes for the city, and are of no use until they are recalled.</summary>
public sealed class ShelterPanel : WindowPanel
{
    [Wired] private TabSet tabs = null!;

    public ShelterPanel() => this.CloseWithLast(StructureType.Shelter);

    public override bool BlockInput => true;

    /// <param name="isRecall">Whether the troops have left the shelter.</param>
    /// <param name="numTroops">How many there are.</param>
    public static void ShowToast(bool isRecall, long numTroops) =>
        ToastAreaPanel.Show<BunkerMoveTroopsToastPanel>(toast => toast.Init(isRecall, numTroops));

    /// <summary>The window always opens with the troops that can be hidden.</summary>
    protected override void HandleEnabled()
    {
        if (IsOpening)
            tabs.Select(0);
    }
}
