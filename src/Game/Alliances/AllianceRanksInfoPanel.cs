namespace Solvane.Game.Alliances;

/// <summary>Explains what members of each rank may do.</summary>
public sealed class AllianceRanksInfoPanel : WindowPanel
{
    public override bool BlockInput => true;

    private void OnCloseClick() => ActivityManager.Home();

    private void OnBackClick() => ActivityManager.Back();
}
