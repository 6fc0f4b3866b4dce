using static Solvane.Game.Inbox.CombatMarchNotificationComponent;

namespace Solvane.Game.Inbox;

/// <summary>A line about a battle: who won, who fell, and the ways to the whole story.</summary>
[LanguageKeys]
public sealed class ComponentPanelBattleNotification : NotificationRow
{
    private const string NotificationSharedCombatTitle = "notification_shared_combat_title";
    private const string NotificationSharedCombatMessage = "notification_shared_combat_message";
    private const string EnemyTroopsDestroyed = "enemy_troops_destroyed_text";
    private const string Intent = "intent_text";
    private const string AttackedYou = "attacked_you_text";
    private const string AttackedByRally = "attacked_by_rally_text";
    private const string YouAttacked = "you_attacked_text";
    private const string YourRallyAttacked = "your_rally_attacked_text";
    private const string RallyOfAttacked = "rally_of_attacked_text";

    [Wired] private Image resultsBanner = null!;
    [Wired] private Label troopsLost = null!;
    [Wired] private Label enemyTroopsDestroyed = null!;
    [Wired] private Label finalInfoString = null!;
    [Wired] private Button shareButton = null!;

    private readonly RequestButton sharing;
    private Notification notification = null!;
    private CombatDisplayData combatDisplayData = null!;

    public ComponentPanelBattleNotification() => sharing = new RequestButton(this);

    /// <param name="entry">The entry that tells of it.</param>
    /// <param name="fight">The battle.</param>
    /// <param name="isRally">Whether one side were several players.</param>
    public void Init(BaseNotification entry, CombatDisplayData fight, bool isRally)
    {
        (notification, combatDisplayData) = (entry.notification, fight);
        ShowOutcome(BattleLook.Of(GetMarchOutcomeForDisplay(fight)), $"{GetStory(fight, isRally)}{GetOpponent(fight)}!");
        troopsLost.Text = DescribeLosses(fight);
        enemyTroopsDestroyed.Text = Line(EnemyTroopsDestroyed, TextUtils.DisplayShortenedValue(GetArmy(fight, isEnemy: true).GetTotalDeaths()));
        finalInfoString.Text = Line(Intent, MarchResources.GetOperationText(fight.intent));
        shareButton.Object.SetActive(notification.IsShareable() && Player.GetCurrentPlayer()?.HasAlliance() == true);
    }

    private static string GetStory(CombatDisplayData fight, bool isRally) => (fight.source == NotificationSource.Attacked, isRally) switch
    {
        (true, true) => LanguageContext.GetText(AttackedByRally),
        (true, false) => LanguageContext.GetText(AttackedYou),
        // Everyone who has joined a rally reads of it, and so does its alliance.
        (false, true) when fight.ownerUid != Player.GetCurrentPlayer()?.UniqueId =>
            LanguageContext.GetText(RallyOfAttacked, PlayerTexts.GetName(fight.ownerName, fight.ownerUid)),
        (false, true) => LanguageContext.GetText(YourRallyAttacked),
        (false, false) => LanguageContext.GetText(YouAttacked),
    };

    private static string GetOpponent(CombatDisplayData fight)
    {
        string? tag = GetAllianceTag(fight, isEnemy: true);
        return $"{PlayerTexts.GetName(GetPlayerName(fight, isEnemy: true))} {InboxTexts.Tag(tag, InboxTexts.IsAllyMarch(tag))}".TrimEnd();
    }

    private static string Line(string key, string? value) => LanguageContext.GetText(key) + TextUtils.ColorTag(value, TextUtils.mainHex);

    private void ShowOutcome(BattleLook? look, string story)
    {
        SetTexts(look?.Name ?? "", story);
        resultsBanner.Object.SetActive(look != null);
        Icon.Object.SetActive(look != null);
        if (look == null)
            return;
        SpriteResourceUtils.SetBattleNotificationSprite(look.Icon, Icon);
        SpriteResourceUtils.SetBattleReportSprite(look.SmallBanner, resultsBanner);
    }

    private void OnFullReportPress()
    {
        if (UIController.Window<BattleReportPanel>() is not { } report)
            return;
        report.SetDisplayData(combatDisplayData);
        ActivityManager.Show(report, false);
    }

    private void OnWatchPress()
    {
        if (UIController.Window<CombatPanel>() is not { } battle)
            return;
        battle.SetDisplayData(combatDisplayData);
        battle.Show();
    }

    private void OnSharePress() => sharing.Ask(new AllianceChatNotificationTask(notification), shareButton, null, () => GenericToastPanel.ShowToast(
        LanguageContext.GetText(NotificationSharedCombatTitle), LanguageContext.GetText(NotificationSharedCombatMessage), ToastStyle.Success, true));
}
