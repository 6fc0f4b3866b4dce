/*
 * Draws both ends of a march and the background that suits its purpose. Populate is the way in: it
 * remembers its arguments in shown, so that a change of names can repeat the whole drawing, and
 * then fills the start from the staging city. ShowDestination works out what stands at the end and
 * leaves the drawing to ShowCity, ShowLocation, ShowTerritory or the place itself. The background
 * is chosen separately from intent and target.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>Where a march comes from and what waits at its end.</summary>
[LanguageKeys]
public sealed class MarchConfirmHeaderPanel : Component
{
    private const string Unknown = "march_confirm_unknown";
    private const string AlienActivity = "march_confirm_alien_activity";
    private const string ResourceDeposit = "march_confirm_resource_deposit";
    private const string EngageEnemy = "engage_enemy";
    private const string Invader = "invader_text";
    private const string RallyTarget = "rally_activity_title_text";
    private const string RescueTroops = "rescue_troops_text";
    private const string UpForGrabs = "active_text";
    private const string Secured = "secured_text";
    private const string Headquarters = "alliance_headquarters_text";

    [Wired] private Image operationBackground = null!;
    [Wired] private MarchConfirmPlace startPlace = null!;
    [Wired] private MarchConfirmPlace endPlace = null!;

    /// <summary>
    /// Null until the first Populate, and a change of names then has nothing to redraw.
    /// </summary>
    private (March March, IRealmLocation? Target)? shown;

    public MarchConfirmHeaderPanel() => this.WhenNamesChange(() =>
    {
        if (shown is var (march, target))
            Populate(march, target);
    });

    /// <summary>
    /// The march resources have to be loaded before Populate runs.
    /// </summary>
    private static MarchResources Looks => ResourceManager.GetMarchResources()!;

    public void Populate(March march, IRealmLocation? target)
    {
        shown = (march, target);
        startPlace.ShowTile(march.StartX, march.StartY);
        // The start belongs to the current player, so it is drawn as friendly without a check.
        ShowCity(startPlace, march.GetStagingCity<City>(), Player.GetCurrentPlayer(), isFriendly: true);
        endPlace.ShowTile(march.DestinationX, march.DestinationY);
        ShowDestination(march, target);
        operationBackground.Sprite = GetOperationBackground(march.Intent, target);
    }

    /// <summary>
    /// Works in two passes. The first draws a city, if the march ends at one: the target, the
    /// player's home for an instant march, or the city of the rally's host. The second may draw
    /// over it, because a foreign march at the destination is what the troops will meet. Its last
    /// branch leaves out cities and instant marches, so that ground does not replace the city just
    /// drawn. Missile silos are passed over by the location branch and reach ShowTerritory, which
    /// knows their state.
    /// </summary>
    private void ShowDestination(March march, IRealmLocation? target)
    {
        Player player = Player.GetCurrentPlayer()!;
        if (target is City city)
        {
            ShowCity(endPlace, city, city.Owner, player.IsFriendlyWith(city.Owner));
        }
        else if (march.IsInstant())
        {
            ShowCity(endPlace, player.GetHome(), player, isFriendly: true);
        }
        else if (march.Intent == MarchIntent.JoinRally
            && player.Controller?.GetRallyCache()?.GetBriefingRally(march.DestinationX,
                march.DestinationY)?.GetSituationRoom()?.City is { } rallying)
        {
            // Found through a chain in which any null means that no host is known; the tile is
            // then described like any other destination.
            ShowCity(endPlace, rallying, rallying.Owner, isFriendly: true);
            // Leaves before the second pass, which could otherwise draw a foreign march or the
            // ground over the host's city.
            return;
        }

        // Counts a march in the Interacting stage at that very tile. Without a cache for the realm
        // there is none, and the target itself is described.
        RealmMarch? present = RealmCache.Get(player.GetRealmUid())?.GetMarchCache()
            .GetMarchByDestination(march.DestinationX, march.DestinationY, MarchStage.Interacting);
        if (present != null && !player.IsFriendlyWith(present.player))
            endPlace.Show(Looks.iconCityBackground, Looks.defenderHueShift,
                Looks.iconDropship, NameOf(present.player), GetText(EngageEnemy));
        else if (target is Location location && !location.IsMissileSilo())
            ShowLocation(location);
        else if (target is TerritoryNode { alliance: { } holder })
            endPlace.Show(Looks.iconOutpostBackground, holder.GetUniqueId() == player.GetAllianceUid() ? null : Looks.defenderHueShift,
                SpriteResourceUtils.GetBundleSprite("icon_territory"), GetText(Headquarters), Label.Escape(holder.Name));
        else if (target is not City && !march.IsInstant())
            ShowTerritory(march.DestinationX, march.DestinationY);
    }

    /// <summary>
    /// Without a city the place keeps what it showed before. The hue shift marks a side that is not
    /// friendly, and a missing owner gets the unknown text from NameOf.
    /// </summary>
    private static void ShowCity(MarchConfirmPlace place, City? city, Player? owner, bool isFriendly)
    {
        if (city != null)
        {
            place.Show(
                Looks.GetCityBackground(city), isFriendly ? null : Looks.defenderHueShift, Looks.GetCityIcon(city), NameOf(owner),
                PlayerTexts.GetName(city));
        }
    }

    /// <summary>
    /// Tests from the particular to the general: a deposit, an invader, a unit site, then anything
    /// else with the unknown text. The first two return, so one look is drawn for each location.
    /// </summary>
    private void ShowLocation(Location location)
    {
        string name = GetServerLanguageEntry(location.Name) ?? "";
        if (location.IsResourceTile())
        {
            // A resource tile has to have a generating currency, because its picture is found by
            // that currency's subtype.
            Sprite? deposit = SpriteResourceUtils.GetBundleSprite(
                EnumUtils.GetCurrencySpriteName(location.GetGeneratingCurrency()!.subtype));
            endPlace.Show(deposit, null, null, GetText(ResourceDeposit), name);
            return;
        }

        if (location.IsMonsterTile())
        {
            // Serves as the heading and as the test for a plain invader. When its name is the same
            // word, the second line shows the level, say 7, instead of repeating the heading.
            string kind = GetText(Invader);
            // The plain ones have no other name.
            string text = name == kind ? TextUtils.Level(location.Level) : name;
            endPlace.Show(Looks.iconCityBackground, Looks.defenderHueShift, Looks.iconMonster, kind, text);
            return;
        }

        (Sprite? background, Sprite? icon, string key) = location.IsUnitTile()
            ? GetLook(location)
            : (Looks.iconCityBackground, null, Unknown);
        endPlace.Show(background, null, icon, GetText(key), name);
    }

    /// <summary>
    /// Turns a unit site into its background, icon and language key; the caller still has to
    /// translate the key. The alien arm applies when GetAlienLook yields a pair, otherwise the last
    /// arm answers with the city background, no icon and the unknown key. A new base type also ends
    /// up there until it gets an arm of its own.
    /// </summary>
    internal static (Sprite? Background, Sprite? Icon, string Key) GetLook(
        Location location) => EnumUtils.GetWorldLocationBaseType(location.subtype) switch
    {
        WorldLocationBaseType.Aliens when Looks.GetAlienLook(location.subtype, location.Level) is var (background, icon) =>
            (background, icon, AlienActivity),
        WorldLocationBaseType.BlackOpsSector => (Looks.iconBlackOpsBackground, Looks.iconBlackOps, "human_activity_text"),
        WorldLocationBaseType.CrashedDropship => (Looks.iconCrashedDropshipBackground, Looks.iconCrashedDropship, RescueTroops),
        WorldLocationBaseType.CovertTestingStation =>
            (Looks.iconBlackOpsBackground, Looks.iconCovertTestingStationCropped, "acquire_blueprints_text"),
        WorldLocationBaseType.Scavengers => (Looks.iconScavengersBackground, Looks.iconScavengers, "scavenger_activity_text"),
        WorldLocationBaseType.HostileCrashSite => (Looks.iconHostileCrashSiteBackground, Looks.iconCrashedDropshipHighCrop, RescueTroops),
        WorldLocationBaseType.RaidMegaship => (Looks.iconHostileCrashSiteBackground, Looks.iconAlienMegaship, RallyTarget),
        WorldLocationBaseType.RaidTitanicStrider => (Looks.iconHostileCrashSiteBackground, Looks.iconAlienStrider, RallyTarget),
        _ => (Looks.iconCityBackground, null, Unknown),
    };

    private void ShowTerritory(int x, int y)
    {
        TerritoryTile? tile = SharedDestinationUtils.GetDestinationTerritory(x, y);
        // Empty for ordinary ground. Any other text takes precedence over the owner, both as the
        // heading and in choosing between secured and up for grabs.
        string landmark = MarchStageTexts.GetGround(x, y);
        // The owner of the ground beside a silo or the capital need not be its holder.
        string side = landmark.Length > 0 ? IsSecured(x, y) ? Secured : UpForGrabs
            : tile == null || tile.IsNeutral() ? TextUtils.neutralString
            : tile.IsFriendlyTerritory() ? TextUtils.friendlyString
            : TextUtils.enemyString;
        // side is a language key and also the test for hostility. Enemy ground without a landmark
        // gets the hue shift, while a secured silo on the same ground does not, since its key is a
        // different one. A missing tile counts as neutral.
        endPlace.Show(
            Looks.iconOutpostBackground, side == TextUtils.enemyString
                ? Looks.defenderHueShift
                : null, SpriteResourceUtils.GetBundleSprite("icon_territory"),
            landmark.Length > 0 ? landmark : GetText(TextUtils.territoryString), GetText(side));
    }

    /// <summary>Whether nobody can win the silo or the capital at the moment.</summary>
    private static bool IsSecured(int x, int y)
    {
        long realm = Player.GetCurrentPlayer()!.GetRealmUid();
        // Built from realm and coordinates alone, to ask it which silo or capital lies there.
        var target = new WorldTarget(realm, new RealmVector(x, y), March: null);
        // The capital is asked about only when no silo is found or the realm has no controller. A
        // silo that is found settles the matter, even with false, and a tile with neither counts
        // as not secured.
        return SecurableController.Get(realm)?.GetSilo(target.Silo)?.IsActive()
            ?? (target.Mothership is { } capital && AllianceUtils.GetMothershipState(capital) == CapitalCityStatusType.Secured);
    }

    private static Sprite GetOperationBackground(MarchIntent intent, IRealmLocation? target)
    {
        // These intents get the friendly background before the target is looked at, so gathering
        // never takes the look of the site it goes to.
        if (intent is MarchIntent.Assist or MarchIntent.Delivery or MarchIntent.Gather
            or MarchIntent.Transfer or MarchIntent.Build or MarchIntent.JoinRally)
            return Looks.backgroundFriendly;
        if (target is Location location && (location.IsUnitTile() || location.IsMonsterTile()))
        {
            // Sites with a type of their own get their own background, and other unit or invader
            // tiles share the monster one.
            return EnumUtils.GetWorldLocationBaseType(location.subtype) switch
            {
                WorldLocationBaseType.Aliens => Looks.backgroundAlien,
                WorldLocationBaseType.BlackOpsSector or WorldLocationBaseType.CovertTestingStation => Looks.backgroundBlackOps,
                WorldLocationBaseType.CrashedDropship => Looks.backgroundCrashedDropship,
                WorldLocationBaseType.Scavengers => Looks.backgroundScavengers,
                WorldLocationBaseType.HostileCrashSite => Looks.backgroundCrashSite,
                WorldLocationBaseType.RaidMegaship => Looks.backgroundRaid,
                WorldLocationBaseType.RaidTitanicStrider => Looks.backgroundTitanicRaid,
                _ => Looks.backgroundMonster,
            };
        }

        // Reached when neither the intent nor the tile has decided. Peaceful intents are friendly,
        // rallies and attacks between players get the combat look, and other hostile intents the
        // last one.
        return !SharedMarchUtils.IsHostileIntent(intent) ? Looks.backgroundFriendly
            : intent == MarchIntent.Rally || SharedMarchUtils.IsGenericPvPIntent(intent) ? Looks.backgroundCombat
            : Looks.backgroundCrashedDropship;
    }

    /// <summary>
    /// Escaped so that markup in a name shows as plain characters. A missing player and a missing
    /// name both give the unknown text.
    /// </summary>
    private static string NameOf(Player? player) => player?.GetDisplayName() is { } name ? Label.Escape(name) : GetText(Unknown);
}
