namespace Solvane.Game.Heroes;

/// <summary>How the player's hero fares.</summary>
public enum HeroSituation
{
    /// <summary>Nobody has joined the player yet.</summary>
    None,

    /// <summary>At home or on a march.</summary>
    Free,

    /// <summary>In the hospital.</summary>
    Dead,

    /// <summary>In an enemy's prison.</summary>
    Captured,
}

/// <summary>The hero that windows are about.</summary>
public static class HeroContext
{
    /// <summary>The player's own hero, else the one that an enemy holds.</summary>
    public static Hero? Shown => Player.GetCurrentPlayer()?.FindHero();

    public static HeroSituation Situation => Player.GetCurrentPlayer() switch
    {
        null => HeroSituation.None,
        var player when !player.IsHeroAlive() => HeroSituation.Dead,
        var player when player.GetHero() != null => HeroSituation.Free,
        var player when player.GetHeroLocation() == HeroLocationType.Captured => HeroSituation.Captured,
        _ => HeroSituation.None,
    };

    /// <summary>The sign on the portrait of a hero who cannot lead; null for one who can.</summary>
    public static string? StateSprite => Situation switch
    {
        HeroSituation.Dead => "hero_status_dead",
        HeroSituation.Captured => "hero_status_captured",
        _ => null,
    };

    /// <summary>Why the hero cannot be taught or renamed, in words; null for one who can.</summary>
    public static string? Obstacle => Situation switch
    {
        HeroSituation.Dead => LanguageContext.GetText("invader_hero_hospitalized"),
        HeroSituation.Captured => LanguageContext.GetText("invader_hero_captured"),
        _ => null,
    };

    /// <summary>
    /// The hero has come, gone or changed its name: what the component shows of it is out of date. Declared once, in the constructor.
    /// </summary>
    public static void WhenHeroChanges(this Component owner, Action refresh) =>
        owner.Follow(() => CorePlayerEvents.Get()?.HeroEvent, refresh, IsChange);

    /// <summary>
    /// Declared in the constructor of a window that is about the hero as it was when it opened. It also goes while another one covers it.
    /// </summary>
    public static void CloseWhenHeroChanges(this WindowPanel window) => window.ListenAlways(hub => hub.HeroEvent, (_, args) =>
    {
        if (IsChange(args))
            window.CloseAlone();
    });

    public static string GetRank(long level) => GameScene.GetHeroRank(EnumUtils.GetHeroRankPrefixFromLevel(level)) ?? "";

    /// <summary>As it may stand in a label.</summary>
    public static string GetName(Hero hero) => Label.Escape(GetName(hero.Name));

    /// <summary>What players call a hero. One that nobody has named yet has the name of its kind, in the player's language.</summary>
    public static string GetName(string? name) =>
        string.IsNullOrEmpty(name) ? LanguageContext.GetText("hero_title")
        : name.StartsWith(LanguageUtils.LanguageStringIdentifier)
            ? LanguageContext.GetServerLanguageEntry(name) ?? LanguageContext.GetText("hero_title")
        : name;

    public static string GetRankAndName(Hero hero) => GetRankAndName(hero.Name, hero.Level);

    /// <summary>As it may stand in a label. The name of a kind is a title already, and bears no rank before it.</summary>
    /// <param name="name">As the server tells it.</param>
    /// <param name="level">The one that gives the rank; null when it is not known.</param>
    public static string GetRankAndName(string? name, long? level)
    {
        bool isOwn = !string.IsNullOrEmpty(name) && !name.StartsWith(LanguageUtils.LanguageStringIdentifier);
        string rank = isOwn && level is { } known ? GetRank(known) : "";
        return $"{rank} {Label.Escape(GetName(name))}".Trim();
    }

    /// <summary>Prisoners can get another name, too.</summary>
    private static bool IsChange(HeroEventArgs args) => args.EventType == HeroEventType.Rename
        ? args.Hero == Shown
        : args.EventType is HeroEventType.Executed or HeroEventType.Died or HeroEventType.Revived or HeroEventType.Captured
            or HeroEventType.Released or HeroEventType.Rescued;
}
