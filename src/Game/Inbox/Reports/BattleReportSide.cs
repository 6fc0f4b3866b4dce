/*
 * Fills one half of a battle report with the commander, tile, losses, hero, place and troops of
 * one army. Init does all the work and runs once for each side of the same fight. Two independent
 * flags steer it: isEnemy tells whether the side opposes the reader, and isAttacker, derived from
 * it, tells which role the side played. Init passes the army and these flags to ShowPlace,
 * ShowHero and GetLines, and keeps the commander for the later click on the view button.
 */
using static Solvane.Game.Inbox.BattleStory;
using static Solvane.Game.Inbox.CombatMarchNotificationComponent;

namespace Solvane.Game.Inbox;

/// <summary>One side of a battle: who it was, the hero, and the troops of each player.</summary>
[LanguageKeys]
public sealed class BattleReportSide : Component
{
    private const string YourForces = "your_forces_text";
    private const string AlliedForces = "allied_forces_text";
    private const string EnemyForces = "enemy_forces_text";
    private const string Attacker = "attacker_text";
    private const string Defender = "defender_text";
    private const string Sent = "troops_deployed_text";
    private const string Stationed = "stationed_units_text";
    private const string LostMarching = "troops_lost_text";
    private const string LostAtHome = "stationed_units_lost_text";

    /// <summary>A hero below it is in a bad way.</summary>
    private const int HealthyHeroPercentThreshold = 50;

    /// <summary>
    /// Names for the guards of certain kinds of place. GetGarrison falls back to the name of the
    /// place itself for a kind that is not listed here.
    /// </summary>
    private static readonly TextKeys<WorldLocationBaseType> garrisons = new()
    {
        { WorldLocationBaseType.Aliens, "alien_text" },
        { WorldLocationBaseType.BlackOpsSector, "blackopsteam_text" },
        { WorldLocationBaseType.CrashedDropship, "downed_dropship_text" },
        { WorldLocationBaseType.Scavengers, "scavenger_activity_text" },
        { WorldLocationBaseType.HostileCrashSite, "hostile_crash_site_text" },
        { WorldLocationBaseType.CovertTestingStation, "covert_testing_station_text" },
    };

    [Wired] private Label header = null!;
    [Wired] private UIRect viewButton = null!;
    [Wired] private Label playerName = null!;
    [Wired] private Label location = null!;
    [Wired] private Label powerLoss = null!;
    [Wired] private Label troopsSent = null!;
    [Wired] private Label troopsLost = null!;
    [Wired] private Image locationBackground = null!;
    [Wired] private Image locationIcon = null!;
    [Wired] private UIRect heroPanel = null!;
    [Wired] private UIRect noHero = null!;
    [Wired] private Image heroPortrait = null!;
    [Wired] private Label heroName = null!;
    [Wired] private Label heroStatus = null!;
    [Wired] private UIRect troops = null!;
    [Wired] private ComponentPanelTroopResults troopResultComponent = null!;

    private readonly RowList<ComponentPanelTroopResults, TroopLine> lines = new();
    /// <summary>
    /// Set by Init and read by OnViewClick. The button is hidden unless Uid is above 0, so
    /// garrisons offer no profile to open.
    /// </summary>
    private (long Uid, string? Name) commander;

    public void Init(CombatDisplayData fight, bool isEnemy)
    {
        bool isAttacker = IsAttacker(fight, isEnemy);
        MarchArmy army = GetArmy(fight, isEnemy);
        string role = LanguageContext.GetText(isAttacker ? Attacker : Defender);
        // TookPart is asked only for the reader's side. A rally of the alliance that the reader
        // did not join is therefore headed as allied forces, not as the reader's own.
        header.Text =
            $"{LanguageContext.GetText(isEnemy ? EnemyForces : TookPart(fight, army) ? YourForces : AlliedForces)} {TextUtils.ColorTag($"({role})", TextUtils.mainHex)}";
        commander = (GetPlayerUid(fight, isEnemy), GetPlayerName(fight, isEnemy));
        viewButton.Object.SetActive(commander.Uid > 0);
        string? tag = GetAllianceTag(fight, isEnemy);
        // Name and tag are escaped together, so that characters in them are not taken for markup.
        // The header is not escaped, because it carries a colour tag of its own.
        playerName.Text = Label.Escape(
            Player.GetDisplayName(commander.Name) + (string.IsNullOrEmpty(tag) ? "" : $" [{tag}]"));
        playerName.Colour = isEnemy ? TextUtils.enemyColor : TextUtils.friendlyColor;
        var (x, y) = GetPlayerPosition(fight, isEnemy);
        location.Text = TextUtils.Tile(x, y);
        long lostPower = army.GetTotalPowerLoss(false);
        // The minus sign is left out for zero, so that an army without losses does not show "-0".
        powerLoss.Text = (lostPower == 0 ? "" : "-") + TextUtils.DisplayShortenedValue(lostPower);
        troopsSent.Text = LanguageContext.GetText(isAttacker ? Sent : Stationed) + TextUtils.DisplayShortenedValue(army.GetInitialUnits());
        // CountLosses tells dead from wounded and can add the reader's own share, but the fight
        // knows the wounded of the reader's side only. The enemy therefore gets a plain total of
        // deaths, worded by role.
        troopsLost.Text = !isEnemy ? CountLosses(fight)
            : LanguageContext.GetText(isAttacker ? LostMarching : LostAtHome) + TextUtils.DisplayShortenedValue(army.GetTotalDeaths());
        ShowPlace(fight, isAttacker, isEnemy);
        // fight.hero belongs to the attacker and defenderHero to the defender, so the choice goes
        // by role and not by isEnemy.
        ShowHero(fight, isAttacker ? fight.hero : fight.defenderHero, army);
        lines.Fill(troops, troopResultComponent, GetLines(fight, army, isAttacker), (row, line) => row.Init(line));
    }

    /// <summary>Allies show each other their reports, and everyone reads of the alliance's rallies.</summary>
    private static bool TookPart(CombatDisplayData fight, MarchArmy army)
    {
        long reader = Player.GetCurrentPlayer()?.UniqueId ?? 0;
        // The commander is compared apart from the troop groups, so a reader who leads the side
        // counts even if no group bears their uid.
        return GetPlayerUid(fight, isEnemy: false) == reader || army.troopData.Exists(troops => troops.playerUid == reader);
    }

    /// <summary>
    /// Yields a heading for each group and then a row for each of its merged units: two players
    /// with three and two kinds of unit make seven rows. A defending city with turrets adds one
    /// more at the end. The rows are produced lazily, while Fill walks through them.
    /// </summary>
    private static IEnumerable<TroopLine> GetLines(CombatDisplayData fight, MarchArmy army, bool isAttacker)
    {
        foreach (MarchTroopCombatData group in army.troopData)
        {
            // A group without a positive uid is no player's and is named after the place. In a
            // fight without a place that name is null.
            yield return new TroopLine(group.playerUid > 0 ? Player.GetDisplayName(group.playerName) : GetGarrison(fight.locationSubtype));
            foreach (Unit unit in group.GetMergedUnits())
                yield return new TroopLine(LanguageContext.GetServerLanguageEntry(unit.Name), unit.Quantity,
                    group.GetDeaths(unit.subtype), unit.subtype);
        }

        // A null cityAttack compares as false, so marches and cities without a value get no row.
        // The cast drops the fraction: 1250.7 is shown as 1250.
        if (!isAttacker && fight.cityAttack > 0)
            yield return new TroopLine(TextUtils.Named(LanguageContext.GetGuiLanguageEntry("turret_attack"),
                SharedCostUtils.LargeValueFormat((int)fight.cityAttack)));
    }

    private static string? GetGarrison(string? place) => place == null
        ? null
        : garrisons.Text(EnumUtils.GetWorldLocationBaseType(place)) ?? CombatDisplayData.GetLocationTargetName(place);

    private void ShowPlace(CombatDisplayData fight, bool isAttacker, bool isEnemy)
    {
        MarchResources looks = ResourceManager.GetMarchResources();
        // Only the defender can be standing in a place of the world. An empty subtype, or one from
        // which no Location can be made, falls through to the city and march pictures below. The
        // material is set to null in this branch because the other one may have left a hue shift
        // on the same image.
        if (!isAttacker && fight.locationSubtype is { Length: > 0 } subtype && Location.Create(subtype) is { } place)
        {
            LocationReportLooks look = LocationReportLooks.Of(place);
            (locationBackground.Sprite, locationIcon.Sprite, locationBackground.Material) = (look.Background, look.Icon, null);
            return;
        }

        bool isHome = !isAttacker && fight.citySubtype == "home";
        locationBackground.Sprite = isHome && isEnemy ? looks.iconCityBackground : looks.iconOutpostBackground;
        locationBackground.Material = isEnemy ? looks.defenderHueShift : null;
        // The order matters: an attacker, or a defender caught without a city, is a march and gets
        // the dropship. Only then is home told from an outpost, and a harvesting outpost from all
        // the rest.
        locationIcon.Sprite = isAttacker || fight.citySubtype == null ? looks.iconDropship
            : isHome ? looks.iconCity
            : fight.cityCoreSubtype == "outpost_harvest" ? looks.iconOutpostHarvest
            : looks.iconOutpostStrategic;
    }

    private void ShowHero(CombatDisplayData fight, MarchHero? hero, MarchArmy army)
    {
        heroPanel.Object.SetActive(hero != null);
        noHero.Object.SetActive(hero == null);
        if (hero == null)
            return;
        SpriteResourceUtils.SetHeroThumbnailSprite(hero.icon, heroPortrait);
        heroName.Text = TextUtils.AtLevel(HeroContext.GetRankAndName(hero.name, hero.level), hero.level);
        // Without a captive the left side is null, which equals no uid, so the hero counts as not
        // captured.
        heroStatus.Text = GetStatus(army, isCaptured: fight.capturedHero?.uid == hero.uid);
    }

    private void OnViewClick() => PlayerProfileCompact.Open(commander.Uid, commander.Name);

    /// <summary>
    /// Capture is tested first, so a captured hero is reported as captured even if the army also
    /// counts the hero as dead.
    /// </summary>
    private static string GetStatus(MarchArmy army, bool isCaptured)
    {
        string status = LanguageContext.GetText("hero_status_text");
        if (isCaptured)
            return status + TextUtils.ColourTagLanguage("hero_captured_text", TextUtils.orangeHex);
        if (army.IsHeroDead())
            return status + TextUtils.ColourTagLanguage("hero_dead_text", TextUtils.enemyHex);
        // Without a maximum health there is nothing to divide by, so the hero is simply said to
        // have survived.
        if (army.heroMaxHealth < 1)
            return status + TextUtils.ColourTagLanguage("hero_survived_text", TextUtils.successHex);
        // Rounded up, so that a hero with 1 of 300 health shows 1 percent and not 0. The colour
        // goes by the rounded number: 246 of 500 is 49.2, becomes 50, and is no longer below the
        // threshold.
        int percent = (int)MathF.Ceiling((float)army.heroHealth / army.heroMaxHealth * 100);
        return LanguageContext.GetText(
            "hero_health_text", TextUtils.ColorTag(SharedTextUtils.ToString(percent),
                percent < HealthyHeroPercentThreshold ? "#FFD71E" : TextUtils.successHex));
    }
}
