/*
 * Registers how each alliance notification becomes a row in the log. The constructor runs through
 * groups of registrations, in which Tell ties a source to an icon, a title and a sentence, and Add
 * ties rally battles to a battle row. Simple news give fixed text keys and a function for the
 * words; where the text depends on the content, a function builds icon, title and sentence
 * together. These functions receive the notification as an argument, so registering reads nothing
 * from any particular one. Some registrations also pass a function that adds a portrait or a
 * button to the finished row.
 */
using System.Globalization;
using static Solvane.GameModel.Notifications.NotificationSource;
using static Solvane.Game.Inbox.InboxTexts;

namespace Solvane.Game.Inbox;

/// <summary>The log of the alliance, for all of its members.</summary>
[LanguageKeys]
internal sealed class AllianceRows : NotificationRows
{
    /// <summary>
    /// Takes two words, the setting and its new value, while EditedShort takes the setting alone.
    /// </summary>
    private const string EditedLong = "alliance_edited_notification_string";
    private const string EditedShort = "alliance_edited_notification_string_short";
    private const string IconEdited = "notification_edit_alliance_icon_info";
    private const string TextEdited = "notification_edit_alliance_description_info";
    /// <summary>
    /// Takes one word more than the texts for icon and description: the new status, after the
    /// player and the setting.
    /// </summary>
    private const string StatusEdited = "notification_edit_alliance_status_info";
    /// <summary>
    /// Added behind the reason of a failed rally, not used as a sentence of its own.
    /// </summary>
    private const string RallyPaidBack = "notification_rally_paid_back";

    public AllianceRows()
    {
        AddMembers();
        AddRallies();
        AddPacts();
        AddSettings();
        AddPlaces();
        // Rally battles are shown like other fights, so the row gets the notification together
        // with the CombatDisplayData built from it. The three registrations differ in their source
        // and notification type, and the types have to stay paired with the right source.
        Add<ComponentPanelBattleNotification, InteractRallyNPCAllianceNotification>(
            InteractRallyNPC, (row, one) => row.Init(one, new CombatDisplayData(one)));
        Add<ComponentPanelBattleNotification, InteractRallyAllianceNotification>(
            InteractRally, (row, one) => row.Init(one, new CombatDisplayData(one)));
        Add<ComponentPanelBattleNotification, InteractRallyMarchAllianceNotification>(
            InteractRallyMarch, (row, one) => row.Init(one, new CombatDisplayData(one)));
    }

    /// <summary>
    /// The words are handed over by position, and their order differs between texts: a kick gives
    /// the one who acted first, a promotion the one who was promoted. Changing an order here
    /// without the text behind the key would swap the names.
    /// </summary>
    private void AddMembers()
    {
        const string icon = "icon_alliance";
        Tell<AllianceNotification>(NotificationSource.Create, icon, "notification_create_alliance_title",
            "notification_create_alliance_info", one => [White(Name(one.playerName))]);
        Tell<AllianceNotification>(Join, icon, "notification_join_alliance_title",
            "notification_join_alliance_info", one => [White(Name(one.playerName))]);
        Tell<AllianceNotification>(Leave, icon, "notification_leave_alliance_title",
            "notification_leave_alliance_info", one => [Name(one.playerName)]);
        Tell<AllianceNotification>(
            DeclineInvite, icon, "notification_decline_invite_alliance_title",
            "notification_decline_invite_alliance_info", one => [Name(one.playerName)]);
        Tell<AllianceTargetNotification>(
            Invite, icon, "notification_invite_alliance_title", "notification_invite_alliance_info",
            one => [White(Name(one.playerName)), White(Name(one.targetName))]);
        Tell<AllianceTargetNotification>(
            Kick, icon, "notification_kick_alliance_title", "notification_kick_alliance_info",
            one => [Name(one.playerName), Name(one.targetName)]);
        // Leadership changes in two ways. Without an absent leader the sentence names the new
        // leader and the player who acted; with one it names the new and the absent leader, and
        // playerName is not used. That choice is why the whole text is built by a function.
        Tell<AllianceTargetNotification>(Leader, one => (
            icon,
            LanguageContext.GetText("notification_leader_alliance_title"),
            one.absentLeader == null
                ? Sentence("notification_leader_alliance_info", White(Name(one.targetName)), White(Actor(one.playerName)))
                : Sentence("notification_leader_alliance_away", White(Name(one.targetName)), White(Name(one.absentLeader)))));
        // The target comes first, then the new rank, then whoever gave it. The rank arrives as a
        // value and is turned into its name through the mold.
        Tell<AllianceRankNotification>(
            Promote, "icon_alliance_promote", "notification_promote_alliance_title", "notification_promote_alliance_info",
            one => [Name(one.targetName), LanguageContextHelper.GetAllianceRankNameFromMold(one.newRank), Actor(one.playerName)]);
        Tell<AllianceRankNotification>(
            Demote, "icon_alliance_demote", "notification_demote_alliance_title", "notification_demote_alliance_info",
            one => [Name(one.targetName), LanguageContextHelper.GetAllianceRankNameFromMold(one.newRank), Name(one.playerName)]);
        Tell<NameChangeAllianceNotification>(
            NameChange, icon, "notification_name_change_alliance_title",
            "notification_name_change_alliance_info", one => [Name(one.oldName), Name(one.playerName)]);
        Tell<AllyUpgradeAllianceNotification>(
            AllyUpgrade, icon, "notification_ally_upgrade_alliance_title", "notification_ally_upgrade_alliance_info",
            one => [Name(one.playerName), Name(one.targetName), one.cityX, one.cityY]);
        // The last function works on the row and not on the text: it adds the portrait of the
        // rescued hero, which a sentence cannot carry.
        Tell<RescueAllianceNotification>(
            Rescue, "icon_hero", "notification_rescue_alliance_title", "notification_rescue_alliance_info",
            one => [White(Name(one.playerName)), White(Name(one.ownerName)), White(HeroContext.GetName(one.hero.name))],
            (row, one) => row.ShowHero(one.hero.icon));
    }

    /// <summary>
    /// Every rally sentence but the failed one passes its target through Target, which adds the
    /// tile. A failed rally tells the reason in that position instead.
    /// </summary>
    private void AddRallies()
    {
        const string icon = "icon_rally";
        // A new rally is named by its target type through RallyTarget, and it alone gets
        // OfferRally, because only a rally that still gathers can be joined.
        Tell<RallyAllianceNotification>(
            NotificationSource.Rally, icon, "chat_rally_created_title", "notification_rally_created",
            one => [Name(one.playerName), Target(one, RallyTarget(one.targetType, one.targetName))], OfferRally);
        // A known place names the target; when Place gives null, the name of the targeted player
        // is used. The cancelled and completed rallies below follow the same rule.
        Tell<RallyStartAllianceNotification>(
            RallyStart, icon, "notification_rally_started_title", "notification_rally_started",
            one => [Name(one.playerName), Target(one, Place(one.locationSubtype) ?? Name(one.targetName))]);
        Tell<RallyCancelAllianceNotification>(
            RallyCancel, icon, "notification_rally_cancelled_title", "notification_rally_cancelled",
            one => [Name(one.playerName), Target(one, Place(one.locationSubtype) ?? Name(one.targetName))]);
        Tell<RallyCompleteAllianceNotification>(
            RallyComplete, icon, "notification_rally_completed_title", "notification_rally_completed",
            one => [Name(one.playerName), Target(one, Place(one.locationSubtype) ?? Name(one.targetName))]);
        // ExplainFailure picks the reason. For TargetNotAlly it borrows the sentence about leaving
        // the alliance, with the leader's name; other errors use their usual description. If the
        // error is one after which the cost is paid back, a space and that note follow.
        Tell<RallyFailedAllianceNotification>(
            RallyFailed, icon, "notification_rally_failed_title",
            "notification_rally_failed", one => [Name(one.playerName), ExplainFailure(one)]);
    }

    /// <summary>Those who read it are still members: only the leader is no ally any more.</summary>
    private static string ExplainFailure(RallyFailedAllianceNotification rally) =>
        (rally.error == Error.TargetNotAlly
            ? Sentence("notification_leave_alliance_info", Name(rally.playerName))
            : ErrorDescriptions.Instance.Explain(rally.error))
        + (SharedRallyUtils.IsPaidBack(rally.error) ? " " + LanguageContext.GetText(RallyPaidBack) : "");

    private void AddPacts()
    {
        const string icon = "icon_nap";
        Tell<AddedNapAllianceNotification>(
            AddedNapAlliance, icon, "notification_alliance_add_nap_title", "notification_alliance_add_nap_body",
            one => [Name(one.playerName), one.napAllianceName, one.napAllianceTag]);
        // A pact partner without a name gets a text that takes no words, so the player who ended
        // the pact is not named either. With a name, the words are the player, the partner's name
        // and its tag, as when a pact is added.
        Tell<RemovedNapAllianceNotification>(RemovedNapAlliance, one => (
            icon,
            LanguageContext.GetText("notification_alliance_remove_nap_title"),
            string.IsNullOrEmpty(one.napAllianceName)
                ? LanguageContext.GetText("notification_alliance_remove_nap_invalid")
                : Sentence("notification_alliance_remove_nap_body", Name(one.playerName), one.napAllianceName, one.napAllianceTag)));
        Tell<ViolatedNapAllianceNotification>(
            NapViolation, icon, "notification_alliance_violate_nap_title", "notification_alliance_violate_nap_body",
            one => [Name(one.playerName), one.napAllianceName, one.napAllianceTag, Name(one.targetName)]);
    }

    private void AddSettings()
    {
        const string icon = "icon_alliance";
        // An edit by an administrator can concern different settings with different texts, so
        // TellAdminEdit chooses the sentence while icon and title stay the same.
        Tell<AdminEditNotification>(AdminEdit,
            one => (icon, LanguageContext.GetText("alliance_edited_notification_title"), TellAdminEdit(one)));
        // Here the title names the changed setting as well, so fixed keys would not do and the
        // title is built along with the rest.
        Tell<EditAllianceNotification>(
            Edit, one =>
                (icon, Sentence("notification_edit_alliance_title", GameScene.GetAllianceDescription(one.allianceSetting)), TellEdit(one)));
        // The words before and after show only what changed. From Foxes to Wolves with no new tag
        // gives the two names; the same name with tag FX changed to WV gives [FX] and [WV]; when
        // both change, Foxes [FX] and Wolves [WV]. A null new tag counts as unchanged.
        Tell<UseItemAllianceNotification>(UseItem, one =>
        {
            string? item = LanguageContext.GetServerLanguageEntry(one.item?.GetName());
            // Some change the name alone, some the tag.
            (string? before, string? after) = one.newTag == null || one.oldTag == one.newTag ? (one.oldName, one.newName)
                : one.oldName == one.newName ? ($"[{one.oldTag}]", $"[{one.newTag}]")
                : ($"{one.oldName} [{one.oldTag}]", $"{one.newName} [{one.newTag}]");
            // Only a rename uses the texts before and after; for other items, or when the item is
            // missing, the sentence names just the player and the item.
            return (icon, LanguageContext.GetText("notification_use_item_alliance_title"), one.item?.subtype == "alliance_rename"
                ? Sentence("notification_use_item_alliance_info_rename", Name(one.playerName), item, before, after)
                : Sentence("notification_use_item_alliance_info", Name(one.playerName), item));
        });
        // The item is known here by its subtype alone, so its name comes from the mold and not
        // from an item object as above.
        Tell<UseItemMarchAllianceNotification>(
            UseItemMarch, icon, "notification_use_item_march_alliance_title", "notification_use_item_march_alliance_info_rename",
            one =>
            [
                Player.GetDisplayName(one.playerName, one.playerUid), LanguageContextHelper.GetItemNameFromMold(one.subtype),
                Player.GetDisplayName(one.targetName, one.targetUid),
            ]);
    }

    /// <summary>
    /// Coordinates are passed as plain numbers and take two positions in the sentence, after the
    /// names.
    /// </summary>
    private void AddPlaces()
    {
        Tell<OutpostCreatedAllianceNotification>(
            OutpostCreated, "icon_alliance", "notification_outpost_created_alliance_title", "notification_outpost_created_alliance_info",
            one => [Name(one.playerName), LanguageContextHelper.GetStructureNameFromMold(one.structureSubtype),
                one.destinationX, one.destinationY]);
        Tell<TeleportAllianceNotification>(
            Teleport, "icon_teleport", "notification_member_teleported_alliance_title", "notification_member_teleported_alliance_info",
            one => [Name(one.playerName), one.destinationX, one.destinationY]);
        // One source covers both titles and missiles, which differ even in their icon, so
        // TellActivation builds everything.
        Tell<ActivateLocationNotification>(ActivateLocation, TellActivation);
    }

    /// <summary>
    /// Puts the tile behind the name of a rally's target, so that all rally sentences write it in
    /// the same way.
    /// </summary>
    private static string Target(AllianceTileNotification news, string? name) => TextUtils.AtMarchTile(name, news.targetX, news.targetY);

    /// <summary>Leads to the rally for as long as it gathers.</summary>
    private static void OfferRally(ComponentPanelBasicNotification row, RallyAllianceNotification call)
    {
        // Run once right away so that the button is correct before any event comes; the two
        // subscriptions after it keep it so.
        Refresh();
        row.Follow(hub => hub.RallyEvent, Refresh);
        row.Follow(hub => hub.MarchEvent, Refresh);

        void Refresh()
        {
            // The rally is looked up by its tile on every refresh and not kept, because it may
            // have set off or been cancelled since. Null means that none gathers there now.
            Rally? rally = RallyUtils.FindGathering(call.targetX, call.targetY);
            bool hasJoined = rally != null && RallyUtils.HasJoined(rally);
            // Somebody who has joined sees that they have, on a button marked as no longer useful.
            // Without a rally hasJoined is false, so the invitation is set here but hidden by the
            // next step.
            row.Offer(LanguageContext.GetText(hasJoined ? "rally_rallied" : "rally_join_rally"),
                RalliesOverviewPanel.Open, isUseful: !hasJoined);
            row.ShowOffer(rally != null);
        }
    }

    /// <summary>The capital gives titles and takes them, and silos fire missiles.</summary>
    private static (string Icon, string Title, string Info) TellActivation(ActivateLocationNotification news)
    {
        // The title tells the two events apart: news without one are about a missile and give the
        // tile that was hit, while news with one are about the capital.
        if (string.IsNullOrEmpty(news.titleSubtype))
        {
            return (
                "icon_nuke", LanguageContext.GetText("notification_nuked_alliance_title"),
                Sentence("notification_nuked_alliance_info", Name(news.playerName), news.targetX, news.targetY));
        }

        // Granting and revoking share the same three words in the same order: who acted, the
        // title, and who is concerned. A missing name of the last is replaced by the text for
        // unknown.
        IEnumerable<object?> words =
            [Name(news.playerName), Title(news.titleSubtype), Name(news.targetName) ?? LanguageContext.GetText("unknown_text")];
        // Anything but the exact word grant is told as a revoked title.
        return news.action == "grant"
            ? ("icon_mothership", LanguageContext.GetText("title_granted_notification_title"),
                Sentence("alliance_notification_title_granted_info", words))
            : ("icon_mothership", LanguageContext.GetText("title_revoked_notification_title"),
                Sentence("alliance_notification_title_revoked_info", words));
    }

    /// <summary>
    /// The cases are tried from the top and the first value that is not null is told, so news with
    /// both a name and a tag tell of the name alone. An empty text still counts as a change. Name,
    /// tag and status are quoted with their new value; description, message and icon are only said
    /// to have changed. With nothing set the sentence is empty.
    /// </summary>
    private static string TellAdminEdit(AdminEditNotification news) => news switch
    {
        { allianceName: { } name } => Sentence(EditedLong, White(LanguageContext.GetText("alliance_name_text")), White(name)),
        { allianceTag: { } tag } => Sentence(EditedLong, White(LanguageContext.GetText("alliance_name_tag_text")), White(tag)),
        { allianceDescription: not null } => Sentence(EditedShort, White(LanguageContext.GetText("alliance_name_description_text"))),
        { allianceMotd: not null } => Sentence(EditedShort, White(LanguageContext.GetText("alliance_edit_notification_motd_text"))),
        { allianceIcon: not null } => Sentence(EditedShort, White(LanguageContext.GetText("alliance_icon_description_text"))),
        { allianceStatus: { } status } => Sentence(
            EditedLong, White(LanguageContext.GetText("alliance_status_description_text")),
            White(GameScene.GetAllianceDescription((AllianceStatus)status))),
        _ => "",
    };

    /// <summary>
    /// Chooses the sentence by the kind of setting. A status arrives as text and is named only if
    /// it parses as a whole number, read independently of the player's culture; otherwise the case
    /// does not match and the general sentence is used, which names the setting without its value.
    /// </summary>
    private static string TellEdit(EditAllianceNotification news)
    {
        string? setting = GameScene.GetAllianceDescription(news.allianceSetting);
        return news.allianceSetting switch
        {
            AllianceSetting.Icon => Sentence(IconEdited, Name(news.playerName), setting),
            AllianceSetting.Status when int.TryParse(news.value, CultureInfo.InvariantCulture, out int status) =>
                Sentence(StatusEdited, Name(news.playerName), setting, GameScene.GetAllianceDescription((AllianceStatus)status)),
            _ => Sentence(TextEdited, Name(news.playerName), setting),
        };
    }
}
