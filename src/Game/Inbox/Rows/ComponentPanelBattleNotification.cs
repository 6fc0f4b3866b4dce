/*
 * Draws one battle as a row of the inbox and offers the ways on from it. Init comes first: it
 * keeps the entry and the battle in two fields, fills the labels and then decides on the share
 * button. The press methods read the same two fields later, to open the report, watch the fight or
 * share it. A change of membership runs OfferSharing again, as sharing depends on having an
 * alliance.
 */
using static Solvane.Game.Inbox.BattleStory;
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

    /// <summary>What a second line about the losses takes.</summary>
    private const float SecondLine = 32;

    [Wired] private Image resultsBanner = null!;
    [Wired] private Label troopsLost = null!;
    [Wired] private Label enemyTroopsDestroyed = null!;
    [Wired] private Label finalInfoString = null!;
    [Wired] private Button shareButton = null!;

    private readonly RequestButton sharing;
    private Notification notification = null!;
    private CombatDisplayData combatDisplayData = null!;

    public ComponentPanelBattleNotification()
    {
        sharing = new RequestButton(this);
        this.WhenMembershipChanges(OfferSharing);
    }

    /// <param name="entry">The entry that tells of it.</param>
    /// <param name="fight">The battle.</param>
    public void Init(BaseNotification entry, CombatDisplayData fight)
    {
        (notification, combatDisplayData) = (entry.notification, fight);
        ShowOutcome(BattleLook.Of(GetMarchOutcomeForDisplay(fight)), TellWhoAttacked(fight));
        // The changes follow the losses after a full stop, as in "losses. changes"; when they are
        // null or empty, the losses stand alone without the stop.
        troopsLost.Text = TellChanges(fight) is { Length: > 0 } changes ? $"{DescribeLosses(fight)}. {changes}" : DescribeLosses(fight);
        // Measured only after the text is set, since the preferred width follows from it. Text
        // wider than its label needs the second line, so the row asks for 32 more in height.
        if (troopsLost.PreferredWidth > troopsLost.UIRect!.Rect.Width)
            Object.Get<LayoutElement>()!.PreferredHeight += SecondLine;
        enemyTroopsDestroyed.Text = Line(EnemyTroopsDestroyed,
            TextUtils.DisplayShortenedValue(GetArmy(fight, isEnemy: true).GetTotalDeaths()));
        finalInfoString.Text = Line(Intent, MarchResources.GetOperationText(fight.intent));
        OfferSharing();
    }

    private static string Line(string key, string? value) => LanguageContext.GetText(key) + TextUtils.ColorTag(value, TextUtils.mainHex);

    /// <summary>
    /// Without a look the title is empty and both pictures are hidden, but the story is still told.
    /// The early return keeps the sprite calls from reading a look that is null.
    /// </summary>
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

    /// <summary>
    /// Needs both a shareable entry and an alliance. Comparing with true turns the null of a
    /// missing player into a hidden button.
    /// </summary>
    private void OfferSharing() =>
        shareButton.Object.SetActive(notification.IsShareable() && Player.GetCurrentPlayer()?.HasAlliance() == true);

    private void OnFullReportPress() => BattleReportPanel.Open(combatDisplayData);

    private void OnWatchPress() => CombatPanel.Watch(combatDisplayData);

    /// <summary>
    /// The toast is handed over as a callback, so pressing the button does not by itself claim
    /// success.
    /// </summary>
    private void OnSharePress() => sharing.Ask(new AllianceChatNotificationTask(notification), shareButton, null, () =>
        GenericToastPanel.Answer(ToastStyle.Success, NotificationSharedCombatTitle, NotificationSharedCombatMessage));
}
