/*
 * Turns a scouting report into the picture, name and fact lines of the scouted tile. Of picks one
 * of four forms: a city, a place held by units, a place to gather from, or other ground with
 * whatever landmark it has. Cities get their lines from GetCityFacts, while gathering places and
 * other ground share GetTerritory. Both are iterators, so their lines are worked out only when
 * Facts is read, and again on each reading.
 */
using static Solvane.Game.Inbox.ScoutingReportTroopsPanel;

namespace Solvane.Game.Inbox;

/// <summary>What stands on a tile that was scouted.</summary>
/// <param name="Background">Behind the picture.</param>
/// <param name="Icon">The picture.</param>
/// <param name="IsEnemy">Shown in the enemy's colours.</param>
/// <param name="Name">What it is, or whose.</param>
/// <param name="Facts">Line by line.</param>
internal sealed record ScoutedTile(Sprite? Background, Sprite? Icon, bool IsEnemy, string? Name, IEnumerable<string> Facts)
{
    private static MarchResources Looks => ResourceManager.GetMarchResources();

    /// <summary>
    /// The order of the cases matters. A city counts only when the report has no location, a place
    /// with units is taken before one that can be gathered from, and the last case also catches a
    /// null location without a city.
    /// </summary>
    public static ScoutedTile Of(InteractScoutMarchNotification report) => report.location switch
    {
        null when !string.IsNullOrEmpty(report.citySubtype) => OfCity(report),
        { } place when place.IsUnitTile() => OfGarrison(report, place),
        { } place when place.CanGather() => OfDeposit(report, place),
        var place => new(
            Looks.iconOutpostBackground,
            AllianceUtils.IsGroundOfCapital(report.destinationX, report.destinationY) ? Looks.iconMothership
                : GameScene.GetLandmarkOfGround(report.destinationX, report.destinationY) != null ? Looks.iconMissiles
                : place != null ? Looks.iconOutpostHarvest
                : Looks.iconContest,
            false, ScoutingTexts.NamePlace(report), GetTerritory(report)),
    };

    private static ScoutedTile OfGarrison(InteractScoutMarchNotification report, Location place)
    {
        LocationReportLooks looks = LocationReportLooks.Of(place);
        string level =
            $"{LanguageContext.GetText("scout_report_alien_activity_level")} {TextUtils.ColorTag($"{place.Level}", TextUtils.mainHex)}";
        // Scouts who cannot tell the troops apart do not see how many are missing.
        IEnumerable<string> health = report.targetUnits.Count == 0 ? [] :
        [
            $"{LanguageContext.GetText("scout_report_alien_activity_health")} "
            + TextUtils.ColorTag(FormatUtils.DisplayPercentageUnsigned(
                LocationHealth.GetHealthValueFromUnits(place.subtype, report.targetUnits)), TextUtils.mainHex),
        ];
        return new(looks.Background, looks.Icon, false, LanguageContext.GetServerLanguageEntry(place.Name), [level, .. health]);
    }

    private static ScoutedTile OfDeposit(InteractScoutMarchNotification report, Location place)
    {
        // Only the first currency is told of. Without one the quantity reads as unknown.
        Currency? left = report.locationCurrencies.FirstOrDefault();
        string quantity = Fact(
            LanguageContext.GetText("resource_quantity"),
            left == null ? LanguageContext.GetText("unknown_text") : TextUtils.DisplayShortenedValue(left.Quantity));
        // When the scouts saw no currency, the picture falls back to the one the place generates,
        // so the tile can still show what is gathered there.
        Sprite? picture = SpriteResourceUtils.GetBundleSprite(
            EnumUtils.GetCurrencySpriteName((left ?? place.GetGeneratingCurrency())?.subtype));
        return new(Looks.iconOutpostBackground, picture, false,
            LanguageContext.GetServerLanguageEntry(place.Name), GetTerritory(report).Prepend(quantity));
    }

    private static ScoutedTile OfCity(InteractScoutMarchNotification report)
    {
        // A city whose owner has no alliance is not ours, because IsFriend refuses null; it is
        // therefore shown in the enemy's colours.
        bool isOurs = IsFriend(report.targetAllianceUid);
        bool isOutpost = report.citySubtype == City.OutpostSubtype;
        Sprite icon = !isOutpost
            ? Looks.iconCity
            : report.cityCoreSubtype == "outpost_strategic" ? Looks.iconOutpostStrategic
            : Looks.iconOutpostHarvest;
        return new(
            Looks.iconCityBackground, icon, !isOurs,
            InboxTexts.NameAndTag(Player.GetDisplayName(report.targetOwnerName), report.targetAllianceTag, isOurs).Text,
            GetCityFacts(report, isOutpost));
    }

    private static IEnumerable<string> GetCityFacts(InteractScoutMarchNotification report, bool isOutpost)
    {
        // A missing core level means that there is no headquarters to speak of, so this is tested
        // before the kind of city.
        yield return report.cityCoreLevel is not { } level ? LanguageContext.GetText("city_tile_no_hq")
            : isOutpost ? LanguageContext.GetText("city_tile_outpost_level", level)
            : LanguageContext.GetText("city_tile_hq_level", level);
        // Of calls this way only with a city subtype that is not empty. A mold that cannot be
        // found gives 0, which the next step must catch before it divides.
        long whole = MoldManager.Get()?.GetMold<CityMold>(report.citySubtype!)?.max_life ?? 0;
        // The cast cuts the fraction off: 999 of 1000 is shown as 99, so 100 appears only when
        // nothing is missing. Unknown health counts as 0.
        yield return LanguageContext.GetText("city_tile_health", whole < 1 ? 0 : (int)((float)(report.cityHealth ?? 0) / whole * 100));
        // Power and turret attack get a line only when the report has them; a null leaves the line
        // out instead of showing 0.
        if (report.targetPower is { } power)
            yield return Fact(LanguageContext.GetText("scout_report_troop_power"), SharedCostUtils.LargeValueFormat(power));
        if (report.cityAttack is { } attack)
            yield return Fact(LanguageContext.GetGuiLanguageEntry("turret_attack", ""), SharedCostUtils.LargeValueFormat((long)attack));
    }

    /// <summary>How much of the land somebody holds, and who; nothing from scouts who cannot tell.</summary>
    private static IEnumerable<string> GetTerritory(InteractScoutMarchNotification report)
    {
        if (!report.IsGroundKnown)
            yield break;
        // Ground without points belongs to nobody, so the list ends here, before a holder is
        // looked for.
        if (report.territoryPoints < 1)
        {
            yield return LanguageContext.GetText("scout_report_empty_tile_neutral");
            yield break;
        }

        // The alliance of whoever is on the tile decides the colour; that of the territory is
        // asked only when the first is null.
        bool isOurs = IsFriend(report.targetAllianceUid ?? report.territoryAllianceUid);
        string holder = string.IsNullOrEmpty(report.territoryAllianceName)
            ? LanguageContext.GetText("scout_report_empty_tile_disbanded")
            : Label.Escape($"{report.territoryAllianceName} [{report.territoryAllianceTag}]");
        // A point is a tenth of a percent, so 255 points become 25.5, written with two decimals.
        // Without an alliance id the share stands alone; with an id but no name, the holder is
        // told as disbanded.
        string share = $"{report.territoryPoints * 0.1:N2}%";
        yield return TextUtils.ColorTag(report.territoryAllianceUid == null ? share : $"{share}  {holder}",
            isOurs ? TextUtils.friendlyHex : TextUtils.enemyHex);
    }

    /// <summary>
    /// A null alliance is refused first, so two players without an alliance are not taken for
    /// friends.
    /// </summary>
    private static bool IsFriend(long? alliance) =>
        alliance != null && Player.GetCurrentPlayer() is { } player && player.HasAlliance() && player.GetAllianceUid() == alliance;
}
