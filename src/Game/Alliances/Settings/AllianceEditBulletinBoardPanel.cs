namespace Solvane.Game.Alliances;

/// <summary>Writes the message of the day, which members who are away can be told of.</summary>
public sealed class AllianceEditBulletinBoardPanel : AllianceSettingPanel, IAlliancePanel
{
    /// <summary>Whoever has just changed the message hardly wants to alert everyone again.</summary>
    private const long QuietSeconds = 300;

    [Wired] private InputField inputField = null!;
    [Wired] private Toggle pushToggle = null!;

    public void Init(Alliance alliance) =>
        pushToggle.IsOn = alliance.MessageOfTheDayChangedTime < TimerManager.GetServerTimeSeconds() - QuietSeconds;

    private void OnSaveClick() => Apply(new AllianceEditMotdTask(InOneLine(inputField.Text), pushToggle.IsOn));
}
