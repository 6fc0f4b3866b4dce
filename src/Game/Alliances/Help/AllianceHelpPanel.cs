namespace Solvane.Game.Alliances;

/// <summary>The button of the HUD that leads to those who need help, with their number.</summary>
public sealed class AllianceHelpPanel : Component
{
    [Wired] private CountBadge allianceAssistNotification = null!;

    public AllianceHelpPanel() => this.Follow(hub => hub.AllianceEvent, UpdateNotification);

    /// <summary>Opens the requests of allies, or the player's own when nobody can be helped.</summary>
    public void OnHelpClicked()
    {
        if (RealmUIStateController.CanPlace())
            HudStateManager.Get()?.realmUIStateController?.Place(CityPlaceSource.Alliance, OnHelpClicked);
        else if (Player.GetCurrentPlayer()?.HasAlliance() != true)
            HudPlace.Show(Object, false);
        else if (AllianceAssistsPanel.GetHelpableCount(assistAll: false) > 0)
            UIController.ShowAlone<AllianceAssistsPanel>();
        else
            UIController.ShowAlone<AllianceMyAssistsRequestPanel>();
    }

    public void UpdateNotification() =>
        allianceAssistNotification.SetValue(AllianceAssistsPanel.GetHelpableCount(assistAll: false), isCappedLow: true);

    protected override void HandleEnabled() => UpdateNotification();
}
