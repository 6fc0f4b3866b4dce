using static Solvane.Game.Inbox.CombatMarchNotificationComponent;
using static Solvane.GameModel.Notifications.NotificationSource;

namespace Solvane.Game.Inbox;

/// <summary>Tells the player in words what has happened in a battle.</summary>
[LanguageKeys]
public static class BattleStory
{
    private const string AttackedYou = "attacked_you_text";
    private const string AttackedByRally = "attacked_by_rally_text";
    private const string YouAttacked = "you_attacked_text";
    private const string YourRallyAttacked = "your_rally_attacked_text";
    private const string RallyOfAttacked = "rally_of_attacked_text";
    private const string OwnLosses = "losses_and_own_text";
    private const string YourHeroFallen = "your_hero_fallen_text";
    private const string HeroCaptured = "hero_captured";
    private const string YourHeroCaptured = "your_hero_captured_text";
    private const string HeroesRescued = "heros_rescued_text";
    private const string EnemyDestroyed = "enemy_city_type_destroyed_text";
    private const string OwnDestroyed = "you_city_type_destroyed_text";
    private const string OwnMarch = "your_deployment_text";
    private const string YouHaveRescued = "you_have_rescued_text";
    private const string OwnHeroRescued = "own_hero_rescued_text";

    /// <summary>Tells who has attacked whom.</summary>
    public static string TellWhoAttacked(CombatDisplayData fight)
    {
        bool isRally = fight.intent == MarchIntent.Rally || fight.source is InteractRally or InteractRallyNPC or InteractRallyMarch;
        string story = (IsAttacker(fight, isEnemy: true), isRally) switch
        {
            (true, true) => LanguageContext.GetText(AttackedByRally),
            (true, false) => LanguageContext.GetText(AttackedYou),
            // Everyone who has joined a rally reads of it, and so does its alliance.
            (false, true) when !Player.IsCurrentPlayer(fight.ownerUid) =>
                LanguageContext.GetText(RallyOfAttacked, PlayerTexts.GetName(fight.ownerName, fight.ownerUid)),
            (false, true) => LanguageContext.GetText(YourRallyAttacked),
            (false, false) => LanguageContext.GetText(YouAttacked),
        };
        string? tag = GetAllianceTag(fight, isEnemy: true);
        string opponent =
            $"{PlayerTexts.GetName(GetPlayerName(fight, isEnemy: true))} {InboxTexts.Tag(tag, InboxTexts.IsAllyMarch(tag))}".TrimEnd();
        string told = TextUtils.Exclaimed(story + opponent);
        return FindDefended(fight) is { } place ? $"{told} {place}" : told;
    }

    /// <summary>The losses, and whether the own hero is among them, for places where nothing else would tell of that.</summary>
    public static string DescribeLosses(CombatDisplayData fight) => Join(CountLosses(fight), TellFallen(fight));

    /// <summary>What sums of battles would hide: heroes who have fallen, were taken or are home, and own cities that are no more.</summary>
    public static IEnumerable<string> ListFates(CombatDisplayData fight)
    {
        bool isFree = fight.rescuedHeroes?.Exists(hero => Player.IsCurrentPlayer(hero.ownerUid)) == true;
        string? rescue = isFree ? LanguageContext.GetText(OwnHeroRescued) : null;
        string? loss = IsAttacker(fight, isEnemy: false) ? null : TellDestroyed(fight);
        return new[] { TellFallen(fight), TellCapture(fight), rescue, loss }.OfType<string>();
    }

    /// <summary>Whether the own hero has fallen; null for one who lives, and for one who was captured.</summary>
    public static string? TellFallen(CombatDisplayData fight)
    {
        MarchArmy army = GetArmy(fight, isEnemy: false);
        return IsLeader(fight) && army.heroMaxHealth > 0 && army.IsHeroDead() && army.hero!.uid != fight.capturedHero?.uid
            ? LanguageContext.GetText(YourHeroFallen)
            : null;
    }

    /// <summary>
    /// How many of the player's side have died in these battles, and how many can be healed; where others fought too, also how many were
    /// the player's own.
    /// </summary>
    public static string CountLosses(params IReadOnlyCollection<CombatDisplayData> fights)
    {
        long viewer = Player.GetCurrentPlayer()?.UniqueId ?? 0;
        string losses = DescribeLosses(fights.Sum(fight => GetArmy(fight, isEnemy: false).GetLosses()), fights.Sum(fight => fight.wounded));
        return fights.Any(HasLostAllies)
            ? LanguageContext.GetText(OwnLosses, losses, TextUtils.DisplayShortenedValue(
                fights.Sum(fight => GetArmy(fight, isEnemy: false).GetByOwner(viewer)?.GetLosses() ?? 0)))
            : losses;

        bool HasLostAllies(CombatDisplayData fight)
        {
            MarchArmy army = GetArmy(fight, isEnemy: false);
            return army.GetTotalDeaths() > 0 && army.troopData.Exists(troops => troops.playerUid != viewer)
                && (IsLeader(fight) || army.GetByOwner(viewer) != null);
        }
    }

    public static string DescribeLosses(long lost, long wounded) => LanguageContext.GetText(
        "dead_and_wounded_text", TextUtils.DisplayShortenedValue(Math.Max(0, lost - wounded)), TextUtils.DisplayShortenedValue(wounded));

    /// <summary>What a battle has changed beside the losses: a city has suffered, a hero was taken or freed. Empty for nothing.</summary>
    public static string TellChanges(CombatDisplayData fight) => Join(TellDamage(fight), TellCapture(fight), TellRescue(fight));

    /// <summary>Puts what there is to tell into one line.</summary>
    public static string Join(params string?[] sentences) => string.Join(". ", sentences.Where(one => !string.IsNullOrEmpty(one)));

    /// <summary>What has changed, and on a line of its own what a victory has left undone. Empty for nothing.</summary>
    public static string TellOutcome(CombatDisplayData fight) => $"{TellChanges(fight)}\n{TellUndone(fight)}".Trim();

    /// <summary>How much the city or outpost has suffered, or that it is no more; null where nobody aimed at it.</summary>
    public static string? TellDamage(CombatDisplayData fight)
    {
        if (fight.cityDamage is not { } damage)
            return null;
        string key = IsAttacker(fight, isEnemy: false) ? "city_damage_dealt_text" : "city_damage_taken_text";
        return TellDestroyed(fight) ?? LanguageContext.GetText(key, GetKindOfCity(fight), SharedCostUtils.LargeValueFormat(damage));
    }

    /// <summary>How many prisoners were freed, and before all others the player's own hero; null for none.</summary>
    public static string? TellRescue(CombatDisplayData fight)
    {
        if (fight.rescuedHeroes is not { Count: > 0 } freed)
            return null;
        string all = LanguageContext.GetText(IsAttacker(fight, isEnemy: false) ? YouHaveRescued : HeroesRescued, freed.Count);
        return !freed.Exists(hero => Player.IsCurrentPlayer(hero.ownerUid)) ? all
            : freed.Count == 1 ? LanguageContext.GetText(OwnHeroRescued)
            : $"{LanguageContext.GetText(OwnHeroRescued)}. {all}";
    }

    /// <summary>Which hero was taken prisoner; null for none.</summary>
    public static string? TellCapture(CombatDisplayData fight) => fight.capturedHero is not { } captive ? null
        : IsAttacker(fight, isEnemy: false) ? TextUtils.Named(LanguageContext.GetText(HeroCaptured), HeroContext.GetName(captive.name))
        : LanguageContext.GetText(YourHeroCaptured);

    /// <summary>Whether the city fell, but not its hero, for whom the march had come.</summary>
    public static bool HasMissedHero(CombatDisplayData fight) =>
        fight is { intent: MarchIntent.AttackPlayerCapture, capturedHero: null } && fight.outcome.IsVictory();

    /// <summary>What the attacker reads who has won, and brings nothing home.</summary>
    public static string TellNothingTaken(CombatDisplayData fight) =>
        TellUndone(fight) ?? LanguageContext.GetText("no_loot_recovered_text");

    /// <summary>The outpost or march that was attacked: without a word about it, everybody thinks of home. Null for any other.</summary>
    private static string? FindDefended(CombatDisplayData fight) => fight switch
    {
        { source: not Attacked } => null,
        { citySubtype: City.OutpostSubtype } => InboxTexts.OutpostAt(fight.destinationX, fight.destinationY),
        { citySubtype: null } when (fight.destinationX, fight.destinationY) != default => TextUtils.AtMarchTile(
            Player.IsCurrentPlayer(fight.targetOwnerUid) ? LanguageContext.GetText(OwnMarch) : null,
            fight.destinationX,
            fight.destinationY),
        _ => null,
    };

    /// <summary>That the city or outpost is no more; null while it stands.</summary>
    private static string? TellDestroyed(CombatDisplayData fight)
    {
        if (fight is not { cityDamage: not null, cityLifeRemaining: <= 0 })
            return null;
        return LanguageContext.GetText(IsAttacker(fight, isEnemy: false) ? EnemyDestroyed : OwnDestroyed, GetKindOfCity(fight));
    }

    private static string GetKindOfCity(CombatDisplayData fight) =>
        fight.citySubtype == City.OutpostSubtype ? InboxTexts.OutpostText : InboxTexts.HomeText;

    private static bool IsLeader(CombatDisplayData fight) =>
        GetPlayerUid(fight, isEnemy: false) == (Player.GetCurrentPlayer()?.UniqueId ?? 0);

    /// <summary>
    /// What a victory has left undone: no hero was taken, or some enemies still hold the place and what it has to give. Null for nothing,
    /// and for the defender, who needs no advice on how to capture heroes.
    /// </summary>
    private static string? TellUndone(CombatDisplayData fight)
    {
        if (!IsAttacker(fight, isEnemy: false))
            return null;
        if (HasMissedHero(fight))
            return LanguageContext.GetText("no_hero_captured_text", Hero.HeroCaptureLevel);
        MarchArmy enemies = fight.combatResult.defender;
        return fight is { locationSubtype.Length: > 0, outcome: CombatOutcome.VictoryPower }
            ? LanguageContext.GetText("enemies_left_text",
                TextUtils.DisplayShortenedValue(enemies.GetInitialUnits() - enemies.GetTotalDeaths()))
            : null;
    }
}
