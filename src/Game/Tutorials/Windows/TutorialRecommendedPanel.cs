namespace Solvane.Game.Tutorials;

/// <summary>Sends the player to the missions, which tell what to do from here on.</summary>
public sealed class TutorialRecommendedPanel : TutorialLeadingPanel
{
    /// <summary>The player has read it. A game that ends takes it away unread.</summary>
    public override void Close(bool animate)
    {
        base.Close(animate);
        if (!IsDestroyed)
            StoredSettings.LastWordsFor.Clear();
    }

    protected override void Lead() => MissionPanel.ToggleMissionsPanel(MissionPanel.PanelType.Objective, playSound: true);
}
