namespace Solvane.Game.Alliances;

/// <summary>A window that changes something about the player's alliance. It closes with the player's membership.</summary>
[LanguageKeys]
public abstract class AllianceSettingPanel : WindowPanel
{
    protected const string RankTooLow = "alliance_rank_too_low";

    protected AllianceSettingPanel() => this.CloseWithoutAlliance();

    public override bool BlockInput => true;

    protected static Alliance? Own => Player.GetCurrentPlayer()?.NetworkAlliance;

    /// <summary>False for whoever has lost the rank for it since the window opened.</summary>
    protected static bool MayChange => Alliance.CheckPermission(Player.GetCurrentPlayer(), Alliance.EditPermission);

    /// <summary>What the player has written, as the server takes it: with spaces in place of line breaks.</summary>
    protected static string InOneLine(string text) => StringUtils.TrimBlanks(text.ReplaceLineEndings(" "));

    /// <summary>Another officer may change the same; then the window begins with what is set now.</summary>
    protected void BeginAnewWith(AllianceSetting setting, Action show) => this.ListenAlways(hub => hub.AllianceEvent, (_, args) =>
    {
        if (args is AllianceIntSettingEventArgs changed && changed.Setting == setting)
            show();
    });

    /// <summary>Goes back once the change is made; a refusal is told, and the window stays.</summary>
    protected void Apply(BaseTask task)
    {
        if (!MayChange)
            Notices.Error(RankTooLow);
        else if (this.Try(task))
            ActivityManager.Back();
    }
}
