/*
 * Sets up how entries about marches, battles, reinforcements, deliveries and captured heroes
 * become inbox rows. The constructor fills the table inherited from NotificationRows, one
 * registration per notification source, before any entry is at hand; the functions passed in run
 * only once there is a row and an entry to fill it with. Entries that fit a title key with a few
 * arguments go through Report or Tell, with an optional step for extras. Those that must build
 * their title or contents themselves go through Add and call Init on the row first. The class
 * keeps no state about single entries, so one instance can serve them all.
 */
using static Solvane.GameModel.Notifications.NotificationSource;
using static Solvane.Game.Inbox.InboxTexts;

namespace Solvane.Game.Inbox;

/// <summary>What the player's marches have done, and those that others have sent to the player.</summary>
[LanguageKeys]
internal sealed class MarchRows : NotificationRows
{
    private const string CalledOff = "notification_rally_cancelled_title";
    private const string OwnRally = "notification_join_own_rally_title";
    private const string InBattle = "engaged_deployment_text";
    /// <summary>
    /// Heads the rewards for both sides of a delivery, the sender's row and the receiver's.
    /// </summary>
    private const string Delivered = "notification_interact_delivery_march_reward_title";

    private const string NotTaken = "notification_march_interact_contest_open_title";

    /// <summary>
    /// Titles for work that has just started. An intent without a line here must be a combat
    /// intent, or the Interacting row throws, so a new kind of work needs its line.
    /// </summary>
    private static readonly TextKeys<MarchIntent> begun = new()
    {
        { MarchIntent.Gather, "notification_march_interact_gathering_commenced" },
        { MarchIntent.Secure, "notification_march_interact_secure_commenced" },
        { MarchIntent.Contest, "notification_march_interact_contest_commenced" },
    };

    /// <summary>
    /// Titles for marches that came home. Unlike the table above, a missing intent does no harm:
    /// the row falls back to the general title for a returned deployment.
    /// </summary>
    private static readonly TextKeys<MarchIntent> returned = new()
    {
        { MarchIntent.AttackScout, "notification_march_return_scout_returned" },
        { MarchIntent.Gather, "notification_march_return_gather_complete" },
    };

    public MarchRows()
    {
        AddBattles();
        AddSupport();
        AddWork();
        AddHeroes();
        Add<ComponentPanelBasicNotification, IncomingMarchMarchNotification>(IncomingMarch, IncomingMarchTexts.Fill);
        Add<ComponentPanelBasicNotification, InteractScoutMarchNotification>(InteractScout, ScoutingTexts.Fill);
        Add<ComponentPanelBasicNotification, ScoutedNotification>(Scouted, ScoutingTexts.Fill);
    }

    private void AddBattles()
    {
        // These five sources share one notification type, so one registration serves them. The
        // cast is there because a collection expression has no type of its own for foreach to go
        // by.
        foreach (NotificationSource source in (NotificationSource[])[Attacked,
            InteractAttackMarch, InteractAttackCity, InteractRally, InteractRallyMarch])
        {
            Add<ComponentPanelBattleNotification, CombatMarchNotification>(
                source, (row, one) => row.Init(one, new CombatDisplayData(one)));
        }

        // Fights with NPCs have notification types of their own. The type argument is fixed at
        // compile time, so they can't join the loop although they fill the row in the same way.
        Add<ComponentPanelBattleNotification, InteractAttackNpcMarchNotification>(
            InteractAttackNpc, (row, one) => row.Init(one, new CombatDisplayData(one)));
        Add<ComponentPanelBattleNotification, InteractRallyNPCNotification>(
            InteractRallyNPC, (row, one) => row.Init(one, new CombatDisplayData(one)));
        Add<ComponentPanelMarchNotification, InteractHuntMarchNotification>(InteractHunt, HuntTexts.Fill);
    }

    private void AddSupport()
    {
        Report<MarchNotification>(AssistDeparted, "notification_assist_departed_march_title",
            one => [Name(one.ownerName)], isHomeward: true);
        // The sender's view of a reinforcement, so it names the owner of the target.
        // ReceivedAssist below is the receiver's view and names the owner of the march; swapping
        // the two would tell players their own name.
        Report<TargetMarchNotification>(
            InteractAssist, "notification_interact_assist_march_title", one => [Name(one.targetOwnerName)],
            more: (row, _) => row.SetAdditionalInfo(
                Sentence("reinforcements_stay_text", LanguageContextHelper.GetStructureNameFromMold(StructureType.SecurityStation))),
            isFriendly: true);
        Report<MarchNotification>(ReceivedAssist, "notification_received_assist_march_title",
            one => [Name(one.ownerName)], isFriendly: true);
        Report<TargetMarchNotification>(StationReturning, "notification_station_returning_march_title",
            one => [Name(one.targetOwnerName)], isHomeward: true);
        // The owner is named only when the march belongs to somebody else. For the player's own
        // march the additional info is null, and otherwise the tag decides whether the name is
        // marked as an ally's.
        Report<MarchNotification>(
            Recall, "notification_recall_march_title",
            more: (row, one) => row.SetAdditionalInfo(one.IsMarchOwnedByPlayer()
                ? null
                : NameAndTag(one.ownerName, one.allianceTag, IsAllyMarch(one.allianceTag)).Text),
            isFolded: true);
        Report<MarchNotification>(RallyStart, "notification_rally_deployed_deployment_title");
        // A rally that no longer exists gets the wording for a cancelled rally in place of the
        // general error description. Other errors are looked up by their code.
        Report<InteractFailedMarchNotification>(
            JoinRallyReturning, "notification_rally_units_returning_deployment_title",
            more: (row, one) => row.SetAdditionalInfo(one.error == Error.NoRallyInProgress
                ? LanguageContext.GetText(CalledOff)
                : ErrorDescriptions.Instance.Get(one.error)),
            isHomeward: true);
        Report<TargetMarchNotification>(
            InteractJoinRally, "notification_join_rally_arrived_deployment_title", one => [Name(one.targetOwnerName)],
            more: (row, one) =>
            {
                // Replaces the title that Report was given, since joining one's own rally would
                // otherwise name the player as somebody else. It only holds if Report sets its
                // title before calling this step.
                if (Player.IsCurrentPlayer(one.targetOwnerUid))
                    row.SetTitle(LanguageContext.GetText(OwnRally));
            },
            isFriendly: true);
        Report<ReceivedJoinRallyNotification>(
            ReceivedJoinRally, "notification_received_join_rally_deployment_title", one => [Name(one.ownerName)], isFriendly: true);
        Add<ComponentPanelMarchNotification, TargetMarchNotification>(InteractDelivery, (row, entry) =>
        {
            row.Init(Sentence("notification_interact_delivery_march_title", Name(entry.targetOwnerName)), entry);
            row.SetTitleColour(TextUtils.friendlyColor);
            row.ShowRewards(RewardLines.Of(entry.currencies), LanguageContext.GetText(Delivered));
        });
        // The title names nobody here, so the sender goes into the additional info. The name is
        // marked as a friend's without a look at the alliance tag.
        Add<ComponentPanelMarchNotification, MarchNotification>(ReceivedDelivery, (row, one) =>
        {
            row.Init(LanguageContext.GetText("delivery_received"), one);
            row.SetTitleColour(TextUtils.friendlyColor);
            row.SetAdditionalInfo(
                Sentence("notification_received_delivery_march_info", NameAndTag(one.ownerName, one.allianceTag, isFriend: true)));
            row.ShowRewards(RewardLines.Of(one.currencies), LanguageContext.GetText(Delivered));
        });
    }

    private void AddWork()
    {
        Report<InteractBuildMarchNotification>(
            InteractBuild, "notification_interact_build_march_title",
            one => [LanguageContextHelper.GetStructureNameFromMold(one.structureSubtype)]);
        Report<InteractFailedMarchNotification>(
            InteractFailed, "notification_interact_failed_march_title",
            more: (row, one) => row.SetAdditionalInfo(ErrorDescriptions.Instance.Get(one.error)));
        Report<InteractContestMarchNotification>(
            InteractContest, "notification_march_interact_contest_title", more: (row, one) =>
            {
                // The default title is for a contest that was won, and it is replaced only when
                // that is not so. The line about the remaining hold follows in both cases.
                if (!one.IsWon)
                    row.SetTitle(LanguageContext.GetText(NotTaken));
                row.SetAdditionalInfo(TellContest(one.remaining));
            },
            isFolded: true);
        Report<InteractSecureMarchNotification>(
            InteractSecure, "notification_march_interact_secure_title",
            more: (row, one) => row.SetAdditionalInfo(TellSilo(one)), isFolded: true);
        Report<InteractGatherMarchNotification>(InteractGather, "notification_march_interact_gather_returning", more: ShowGathered);
        Add<ComponentPanelMarchNotification, InteractTransferMarchNotification>(InteractTransfer, (row, one) =>
        {
            // The structure may be unknown: with a null or empty subtype the title does without a
            // place, and no name is looked up.
            row.Init(
                string.IsNullOrEmpty(one.structureSubtype)
                    ? LanguageContext.GetText("notification_interact_transfer_march_no_location_title")
                    : Sentence("notification_interact_transfer_march_title",
                        LanguageContextHelper.GetStructureNameFromMold(one.structureSubtype)),
                one);
            row.ShowTroops(one.hero, one.units);
        });
        Add<ComponentPanelMarchNotification, MarchInteractingNotification>(Interacting, (row, one) =>
        {
            // Elsewhere it is a whole sentence.
            string? fight = SharedMarchUtils.IsCombatIntent(one.intent) ? LanguageContext.GetText(InBattle).TrimEnd('.') : null;
            // The work titles win over the battle text, which is null for intents that are not
            // combat. If both are null the entry can't be told and this throws, so title is always
            // set below.
            if ((begun.Text(one.intent) ?? fight) is not { } title)
                throw new NotSupportedException("Interacting notification for unknown intent: " + one.intent);
            row.Init(title, one);
            if (one.intent == MarchIntent.Secure)
                row.SetAdditionalInfo(Sentence("securing_param_text", Silo(one.destinationX, one.destinationY)));
            row.ShowTroops(one.hero, one.units);
            row.SetExpanded(false);
        });
        Add<ComponentPanelMarchNotification, MarchNotification>(Return, (row, one) =>
        {
            // Init comes before the icon below, so that the icon of the gathered goods is not
            // overwritten by whatever Init sets.
            row.Init(returned.Text(one.intent)
                ?? LanguageContext.GetText("notification_march_return_deployment_returned"), one, isHomeward: true);
            // Matches only a Gather whose first currency exists, and that first one alone picks
            // the icon. A null or empty list, or a null first element, leaves the icon as it was.
            if (one is { intent: MarchIntent.Gather, currencies: [{ } gathered, ..] })
                row.SetIcon(EnumUtils.GetCurrencySpriteName(gathered.subtype));
            row.ShowTroops(one.hero, one.units);
            row.ShowRewards(RewardLines.Of(one.currencies));
            row.SetExpanded(false);
        });
    }

    private void AddHeroes()
    {
        // The hero may be missing from the entry. The name and icon are then passed on as null
        // instead of failing here.
        Tell<CapturedHeroMarchNotification>(
            HeroReleased, "icon_hero", "notification_hero_released_title", "notification_hero_released_info",
            entry => [HeroContext.GetName(entry.hero?.name), Name(entry.captorName)], (row, entry) => row.ShowHero(entry.hero?.icon));
        Tell<CapturedHeroMarchNotification>(
            HeroReturned, "icon_hero", "notification_hero_returned_title", "notification_hero_returned_info",
            entry => [HeroContext.GetName(entry.hero?.name), Name(entry.captorName)], (row, entry) => row.ShowHero(entry.hero?.icon));
    }

    /// <summary>
    /// WholeHold is the turning point: above it the enemy sentence is used, at or below it the
    /// alliance sentence. The distance from it is divided by ten and cut to a whole number, so 250
    /// above gives 25 in the enemy sentence, 259 above gives 25 too, and 250 below gives 25 in the
    /// alliance sentence. Exactly at WholeHold the alliance sentence shows 0. Subtracting in the
    /// order of each branch keeps the figure from going negative.
    /// </summary>
    private static string TellContest(long remaining) => remaining > TerritoryTile.WholeHold
        ? Sentence("notification_march_interact_contest_enemy_additional_info",
            FormatUtils.DisplayPercentageUnsigned((int)((remaining - TerritoryTile.WholeHold) / 10)))
        : Sentence("notification_march_interact_contest_alliance_additional_info",
            FormatUtils.DisplayPercentageUnsigned((int)((TerritoryTile.WholeHold - remaining) / 10)));

    private static string TellSilo(InteractSecureMarchNotification news)
    {
        string silo = Silo(news.destinationX, news.destinationY);
        // Asks isDecided first, because victory says nothing about a silo that is still being
        // held: an undecided entry with victory false would otherwise read as a defeat.
        return !news.isDecided ? Sentence("notification_march_interact_secure_points_info", silo)
            : news.victory
            ? Sentence("notification_march_interact_secure_victory_info", silo)
            : Sentence("notification_march_interact_secure_defeat_info", silo);
    }

    /// <summary>
    /// Joins the random reward and the hero's reward, in that order, into one list of lines. It
    /// also decides whether the row starts open, which is why the registration passes no folding
    /// flag.
    /// </summary>
    private static void ShowGathered(ComponentPanelMarchNotification row, InteractGatherMarchNotification news)
    {
        RewardLine[] gathered = [.. Goods(news, news.GetRandomReward(), news.randomRewardQuantity),
            .. Goods(news, news.GetHeroReward(), news.heroRewardQuantity)];
        row.ShowRewards(gathered);
        // Must follow the collecting above: with no lines there is nothing to unfold, so the row
        // stays closed.
        row.SetExpanded(gathered.Length > 0);
    }
}
