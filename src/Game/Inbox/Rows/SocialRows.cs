/*
 * Registers in its constructor how eight kinds of alliance news are shown. Five have fixed
 * language keys, two choose their sentence by whether an absent leader is given, and the
 * invitation has a row type of its own. As in the other families, the callbacks run only when the
 * base class's Create builds a row.
 */
using static Solvane.GameModel.Notifications.NotificationSource;
using static Solvane.Game.Inbox.InboxTexts;

namespace Solvane.Game.Inbox;

/// <summary>What concerns the player's own place in an alliance.</summary>
internal sealed class SocialRows : NotificationRows
{
    private const string AllianceIcon = "icon_alliance";

    /// <summary>
    /// Each source may be registered only once, because the base class adds it to a dictionary that
    /// throws on a duplicate key.
    /// </summary>
    public SocialRows()
    {
        // An entry without a hero passes null on as the hero's name and icon.
        Tell<AllyRescueSocialNotification>(
            AllyRescue, "icon_hero", "notification_social_ally_rescue_title", "notification_social_ally_rescue_info",
            one => [Name(one.playerName), HeroContext.GetName(one.hero?.name)], (row, one) => row.ShowHero(one.hero?.icon));
        Tell<AllyUpgradeSocialNotification>(
            AllyUpgrade, AllianceIcon, "notification_social_ally_upgrade_title", "notification_social_ally_upgrade_info",
            one => [Name(one.playerName), GetStructure(one)]);
        Tell<SocialNotification>(
            DeclineInvite, AllianceIcon, "notification_social_decline_title",
            "notification_social_decline_info", one => [one.allianceName]);
        // The absent leader only selects the sentence here; the words are the same in both cases.
        Tell<DemoteSocialNotification>(Demote, one => (
            AllianceIcon,
            LanguageContext.GetText("notification_social_demote_title"),
            Sentence(
                one.absentLeader == null ? "notification_social_demote_info" : "notification_social_demote_away",
                GetRank(one), one.allianceName, Name(one.playerName))));
        Tell<PromoteSocialNotification>(
            Promote, AllianceIcon, "notification_social_promote_title", "notification_social_promote_info",
            one => [GetRank(one), one.allianceName, Actor(one.playerName)]);
        Tell<SocialNotification>(
            Kick, AllianceIcon, "notification_social_kick_title",
            "notification_social_kick_info", one => [one.allianceName, Name(one.playerName)]);
        // Here the words change as well: the "away" sentence names the absent leader in place of
        // the player.
        Tell<SocialNotification>(Leader, one => (
            AllianceIcon,
            LanguageContext.GetText("notification_social_leader_title"),
            one.absentLeader == null
                ? Sentence("notification_social_leader_info", one.allianceName, Actor(one.playerName))
                : Sentence("notification_social_leader_away", one.allianceName, Name(one.absentLeader))));
        // Add loads the template by the name of the row type, so a resource called
        // ComponentPanelInviteNotification has to exist.
        Add<ComponentPanelInviteNotification, InviteSocialNotification>(Invite, (row, one) =>
        {
            row.SetIcon(AllianceIcon);
            row.SetTexts(LanguageContext.GetText("notification_social_invite_title"),
                Sentence("notification_social_invite_info", White(one.allianceName)));
            row.Init(one);
        });
    }

    /// <summary>
    /// Serves demotions too, whose entries are passed as PromoteSocialNotification.
    /// </summary>
    private static string? GetRank(PromoteSocialNotification news) =>
        LanguageContextHelper.GetAllianceRankNameFromMold(news.newRank?.subtype);

    /// <summary>
    /// Without a structure in the entry, a general wording for a building takes the place of its
    /// name.
    /// </summary>
    private static string? GetStructure(AllyUpgradeSocialNotification news) => news.structure is { } structure
        ? LanguageContext.GetServerLanguageEntry(structure.Name)
        : LanguageContext.GetText("notification_social_ally_upgrade_building");
}
