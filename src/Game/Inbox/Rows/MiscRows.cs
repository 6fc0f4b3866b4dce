/*
 * Sets up the inbox rows for lost or damaged cities, nuked marches, dead stationed units, the
 * drone, heroes, titles, sales and event rewards. The constructor fills the table inherited from
 * NotificationRows, and the functions it passes run once an entry's row is made. Tell comes in two
 * forms here: with a fixed icon and keys plus the arguments, or with a function that returns icon,
 * title and info where these depend on the entry. Stationed units use Add instead, because they
 * need a march row that can list troops. Some texts and buttons read the player's current state,
 * not only the entry, so they must cope with cities and structures that are gone.
 */
using static Solvane.GameModel.Notifications.NotificationSource;
using static Solvane.Game.Inbox.InboxTexts;

namespace Solvane.Game.Inbox;

/// <summary>What has happened to the player's cities, marches, heroes and drone, and what the store offers.</summary>
[LanguageKeys]
internal sealed class MiscRows : NotificationRows
{
    private const string Revived = "notification_hero_revived_title";
    private const string RevivedInfo = "notification_hero_revived_info";
    private const string RevivedWhole = "notification_hero_revived_whole";
    private const string Granted = "title_granted_notification_title";
    private const string GrantedInfo = "title_granted_notification_content";
    private const string RulerGranted = "title_ruler_granted_title";
    private const string RulerGrantedInfo = "title_ruler_granted_info";
    private const string Burden = "title_burden_title";
    private const string BurdenInfo = "title_burden_info";
    private const string Revoked = "title_revoked_notification_title";
    private const string RevokedInfo = "title_revoked_notification_content";
    /// <summary>
    /// Used when the entry names no alliance, so its sentence takes the title as its only argument.
    /// </summary>
    private const string RevokedByNobody = "title_revoked_notification_content_no_alliance";
    private const string RulerRevoked = "title_ruler_revoked_title";
    private const string RulerRevokedInfo = "title_ruler_revoked_info";

    private static readonly Colour saleColour = new(0.725f, 0.478f, 1);

    public MiscRows()
    {
        // The shop says thank you, and shows what has come.
        Omit(NotificationSource.Purchase);
        AddLosses();
        AddDrone();
        AddHeroes();
        AddTitles();
        // The name shown falls back step by step: the shop's translated name, then the raw
        // subtype, then a general word if the subtype itself is null. ShowSale adds the tint and
        // the button.
        Tell<SaleAvailableMiscNotification>(
            SaleAvailable, "icon_sale", "notification_sale_available_misc_title", "notification_specific_sale_available_misc_info",
            one => [White(GetPurchase(one.purchaseSubtype))], ShowSale);
        // The summed goods come first and the lines for the pass after them, and together they are
        // put into words as a single argument of the sentence.
        Tell<EventRewardsNotification>(
            GrantItem, "icon_event", "notification_event_rewards_title", "notification_event_rewards_info",
            one => [White(RewardLines.InWords([.. RewardLines.Of(one.reward).Summed(), .. RewardLines.ForPass(one.reward)]))]);
    }

    private void AddLosses()
    {
        // Takes the kind of city and its core from the entry itself, since a demolished city can't
        // be counted on to be in the player's list any more.
        Tell<CityDemolishedMiscNotification>(CityDemolished, one =>
        {
            bool isOutpost = one.subtype == City.OutpostSubtype;
            return TellLoss(
                "icon_destroy", "notification_city_demolished_misc_title",
                "notification_city_demolished_misc_info", isOutpost, one.coreStructureSubtype, one.x, one.y);
        });
        // The city is looked up twice, once for the sentence and once for the details. Both must
        // treat a missing city alike: as an outpost, and so without the line on lost production.
        Tell<CityNukedMiscNotification>(CityNuked, one =>
        {
            // A city that is gone since was an outpost.
            City? city = Player.GetCurrentPlayer()?.GetCity(one.cityUid);
            // Comparing with true also covers a missing city, because null is not equal to true.
            // Its core is then null as well, and TellLoss falls back to the plain word for an
            // outpost.
            return TellLoss(
                "icon_nuke", "notification_city_nuked_misc_title", "notification_city_nuked_misc_info", city?.IsHome() != true,
                city?.GetCoreStructure()?.subtype, one.targetX, one.targetY, one.allianceName);
        }, (row, one) => row.ShowDetails(TellDamage(Player.GetCurrentPlayer()?.GetCity(one.cityUid)?.IsHome() == true)));
        Tell<MarchNukedMiscNotification>(
            MarchNuked, "icon_nuke", "notification_march_nuked_misc_title", "notification_march_nuked_misc_info",
            one => [one.targetX, one.targetY, one.allianceName],
            (row, _) => row.ShowDetails(LanguageContext.GetText("notification_march_nuked_misc_damage")));
        Add<ComponentPanelMarchNotification, StationedUnitsDeadMiscNotification>(StationedUnitsDead, (row, one) =>
        {
            row.SetIcon("icon_troops");
            // Decides the title and the additional info together, so a row that says the units are
            // unharmed has no line about losses.
            bool hasLosses = one.GetTotalDeadUnits() > 0;
            (string battle, string ally) = (LanguageContext.GetText("ally_combat_text"), PlayerTexts.GetName(one.playerName));
            // Without an ally's name the line holds only the battle text and the tile, so no empty
            // name is put into it.
            row.SetTexts(
                LanguageContext.GetText(hasLosses ? "stationed_units_killed_title" : "stationed_units_unharmed_title"),
                $"{(ally.Length > 0 ? TextUtils.Named(battle, ally) : battle)}  {TextUtils.MarchTile(one.cityCoordinateX, one.cityCoordinateY)}");
            row.SetAdditionalInfo(hasLosses ? DescribeLosses(one) : null);
            row.ShowTroops(null, one.DeadUnits);
            row.SetExpanded(false);
        });
    }

    private static string DescribeLosses(StationedUnitsDeadMiscNotification one)
    {
        string losses = BattleStory.DescribeLosses(one.GetTotalDeadUnits(), one.SavedUnits.GetTotalCount());
        // There may be nothing to say about lost beds. With losses "A" and an empty second part
        // the text is "A. ", and trimming leaves "A"; with "B." as the second part it becomes "A.
        // B".
        return $"{losses}. {BattleAdvice.TellLostBeds(one.LostBeds)}".TrimEnd(' ', '.');
    }

    private void AddDrone()
    {
        Tell<DroneReadyMiscNotification>(
            DroneReady, "icon_drone", "notification_drone_ready_misc_title", "notification_drone_ready_misc_info", _ => [], ShowDrone);
        // A mission type the converter doesn't know is looked up as an empty string, and a
        // category that can't be created hands on a null name instead of failing here.
        Tell<DroneReturnedMiscNotification>(
            DroneReturned, "icon_drone", "notification_drone_returned_misc_title", "notification_drone_returned_misc_info",
            one => [LanguageContext.GetServerLanguageEntry(
                DroneMissionCategory.Create(DroneMissionCategoryTypeConverter.Get(one.droneMissionCategoryType) ?? "")?.Name)]);
    }

    private void AddHeroes()
    {
        Tell<HeroExecutedMiscNotification>(
            HeroExecuted, "icon_hero", "notification_hero_executed_title", "notification_hero_executed_info",
            one => [HeroContext.GetName(one.hero?.name), Name(one.captorName)], (row, one) => row.ShowHero(one.hero?.icon));
        // Lost experience picks the sentence: above zero the one that tells the loss, otherwise
        // the one for a whole revival. Both are given the amount as second argument, so the second
        // sentence gets it too, though there it is not above zero.
        Tell<HeroRevivedMiscNotification>(
            HeroRevived,
            one => ("icon_hero", LanguageContext.GetText(Revived), Sentence(
                one.xpLost > 0 ? RevivedInfo : RevivedWhole,
                HeroContext.GetName(one.hero?.name), TextUtils.DisplayShortenedValue(one.xpLost))),
            (row, one) => row.ShowHero(one.hero?.icon));
    }

    private void AddTitles()
    {
        Tell<TitleGrantedMiscNotification>(TitleGranted, one =>
        {
            // Burdens are handled first and return early, because they need their effects as a
            // third argument and the icon of a demotion: being given one is bad news.
            if (TitleUtils.FindBurden(one.titleSubtype) is { } burden)
            {
                var effects = new Tagged(string.Join(", ", TitleUtils.GetEffects(burden)));
                return ("icon_alliance_demote", LanguageContext.GetText(Burden),
                    Sentence(BurdenInfo, one.allianceName, Title(one.titleSubtype), effects));
            }

            (string title, string info) = TitleUtils.IsRulers(one.titleSubtype) ? (RulerGranted, RulerGrantedInfo) : (Granted, GrantedInfo);
            return ("icon_alliance_promote", LanguageContext.GetText(title), Sentence(info, one.allianceName, Title(one.titleSubtype)));
        });
        Tell<TitleRevokedMiscNotification>(TitleRevoked, one =>
        {
            // The icons are the reverse of those for granting: losing a burden shows a promotion,
            // losing any other title a demotion.
            string icon = TitleUtils.FindBurden(one.titleSubtype) == null ? "icon_alliance_demote" : "icon_alliance_promote";
            // Stands before the ruler check because both sentences below need an alliance name.
            // Without one, a ruler's title is told with the plain heading too.
            if (string.IsNullOrEmpty(one.allianceName))
                return (icon, LanguageContext.GetText(Revoked), Sentence(RevokedByNobody, Title(one.titleSubtype)));
            (string title, string info) = TitleUtils.IsRulers(one.titleSubtype) ? (RulerRevoked, RulerRevokedInfo) : (Revoked, RevokedInfo);
            return (icon, LanguageContext.GetText(title), Sentence(info, one.allianceName, Title(one.titleSubtype)));
        });
    }

    /// <summary>
    /// Builds the texts for a city that was demolished or nuked. The title always says home or
    /// outpost, while the info may name the outpost's core structure. Enemy stays null for a
    /// demolition.
    /// </summary>
    private static (string Icon, string Title, string Info) TellLoss(
        string icon, string title, string info, bool isOutpost, string? core, long x, long y, string? enemy = null)
    {
        string kind = isOutpost ? OutpostText : HomeText;
        // Only an outpost with a known core is called by its structure; a home keeps its plain
        // word even when a core is passed.
        string? place = isOutpost && core != null ? LanguageContextHelper.GetStructureNameFromMold(core) : kind;
        return (icon, Sentence(title, kind), Sentence(info, place, x, y, enemy));
    }

    /// <summary>What the missile has done. An outpost produces nothing.</summary>
    private static string TellDamage(bool isHome)
    {
        // Turns the share of health that is left into the share lost: 0.25 left would give 75.
        // Rounding comes before the cast, which would cut 69.99 down to 69.
        string lost = LanguageContext.GetText("notification_city_nuked_misc_damage", (int)Math.Round((1 - City.HealthAfterNuke) * 100));
        return !isHome ? lost : $"{lost} " + LanguageContext.GetText(
            "notification_city_nuked_misc_production",
            FormatUtils.DisplayModifierAsSignedPercentage(City.NukeProductionModifier, 1),
            TimeUtils.GetTimeDurationText(City.NukeProductionSeconds));
    }

    /// <summary>The store may have taken it back.</summary>
    private static string? GetPurchase(string? subtype) =>
        subtype == null ? LanguageContext.GetText("unknown_text")
        : LanguageContext.GetServerLanguageEntry(SharedPlayerUtils.GetInstanceManager()?.Shop.GetPurchase(subtype)?.Name) ?? subtype;

    private static void ShowDrone(ComponentPanelBasicNotification row, DroneReadyMiscNotification news)
    {
        // A missing home, uplink or drone gives null, which differs from Idle too, so the button
        // appears only for a drone that is there and idle.
        if (FindUplink(news)?.Drone?.GetState() != Drone.DroneState.Idle)
            return;
        row.Offer(LanguageContext.GetText("notification_drone_ready_misc_button_text"), () =>
        {
            // Looks the uplink up again, because the button may be pressed long after the row was
            // made. If the structure is gone by then, the press does nothing.
            if (FindUplink(news) is not { } uplink)
                return;
            UIController.Show<DroneDeploymentPanel>(window => window.Init(uplink));
        });
    }

    /// <summary>
    /// Searches the current home only, so a structure in another city is not found and the result
    /// is null.
    /// </summary>
    private static Structure? FindUplink(DroneReadyMiscNotification news) => Player.GetCurrentHome()?.GetStructureByUid(news.structureUid);

    private static void ShowSale(ComponentPanelBasicNotification row, SaleAvailableMiscNotification news)
    {
        row.SetIconColour(saleColour);
        // The subtype is handed over when the button is pressed, and without a UI controller the
        // press does nothing.
        row.Offer(
            LanguageContext.GetText("notification_sale_available_misc_button_text"),
            () => UIController.GetUIController()?.OpenShop(news.purchaseSubtype));
    }
}
