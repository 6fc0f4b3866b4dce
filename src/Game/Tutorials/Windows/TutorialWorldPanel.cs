namespace Solvane.Game.Tutorials;

/// <summary>Leads to the world map, or back from it.</summary>
public sealed class TutorialWorldPanel : TutorialLeadingPanel
{
    protected override void Lead() => HudStateManager.Get()?.Toggle();
}
