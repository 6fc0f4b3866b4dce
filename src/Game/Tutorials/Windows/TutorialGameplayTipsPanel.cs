namespace Solvane.Game.Tutorials;

/// <summary>Reminds of the help, which has a few words on each thing.</summary>
public sealed class TutorialGameplayTipsPanel : TutorialBaseUIPanel
{
    private void OnShowTipsClick() => UIController.ShowAlone<HelpPanel>();
}
