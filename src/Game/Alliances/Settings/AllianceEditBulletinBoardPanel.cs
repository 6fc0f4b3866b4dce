namespace Solvane.Game.Alliances;

/// <summary>Writes the message of the day, which members who are away can be told of.</summary>
[LanguageKeys]
public sealed class AllianceEditBulletinBoardPanel : AllianceSettingPanel, IAlliancePanel
{
    private const string Empty = "alliance_motd_empty";

    /// <summary>So long after a change of the message, an alert to everyone is not offered again.</summary>
    private const long QuietSeconds = 300;

    [Wired] private InputField inputField = null!;
    [Wired] private Toggle pushToggle = null!;

    private string begunWith = "";

    public void Init(Alliance alliance) =>
        pushToggle.IsOn = alliance.MessageOfTheDayChangedTime < TimerManager.GetServerTimeSeconds() - QuietSeconds;

    /// <summary>What the player has not saved yet stays, unless the members read something newer by now.</summary>
    protected override void HandleEnabled()
    {
        string current = Own?.MessageOfTheDay ?? "";
        if (IsOpening && current != begunWith)
            inputField.Text = begunWith = current;
    }

    private void OnSaveClick()
    {
        string text = InOneLine(inputField.Text);
        // After a refusal the members read this again, and the player's words still stand here.
        begunWith = Own?.MessageOfTheDay ?? "";
        if (text.Length > 0)
            Apply(new AllianceEditMotdTask(text, pushToggle.IsOn));
        else
            Notices.Error(Empty);
    }
}
