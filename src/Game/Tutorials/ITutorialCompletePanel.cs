namespace Solvane.Game.Tutorials;

/// <summary>The window that tells what a tutorial has paid.</summary>
public interface ITutorialCompletePanel
{
    void ShowTutorialCompletePanel(Reward reward);
}
