namespace Solvane.Game.Inbox;

/// <summary>Words of a sentence that are coloured by us. All others are taken for players' own, which could hold tags.</summary>
internal readonly record struct Tagged(string Text)
{
    public override string ToString() => Text;
}

/// <summary>What the entries of the inbox have in common when they speak of players, alliances and places.</summary>
[LanguageKeys]
internal static class InboxTexts
{
    private const string Support = "support_text";
    private const string OutpostKind = "outpost_text";
    private const string CityKind = "city_text";
    private const string OtherRegion = "report_other_region";

    public static string OutpostText => LanguageContext.GetText(OutpostKind);

    public static string HomeText => LanguageContext.GetText(CityKind);

    public static string Sentence(string key, params IEnumerable<object?> words) =>
        LanguageContext.GetText(key, [.. words.Select(one => one is null or string ? Label.Escape((string?)one ?? "") : one)]);

    public static Tagged White(string? words) => new(TextUtils.ColorTag(Label.Escape(words ?? ""), TextUtils.mainHex));

    /// <summary>A player's name. Who has not chosen one yet is known by a number, which alone would say nothing.</summary>
    public static string? Name(string? name) => Player.GetDisplayName(name);

    /// <summary>The name of the player who did it; what the game's team does has none.</summary>
    public static string? Actor(string? name) => string.IsNullOrEmpty(name) ? LanguageContext.GetText(Support) : Name(name);

    /// <summary>"[TAG]" in the colour of friend or foe; empty without one.</summary>
    public static string Tag(string? tag, bool isFriend) =>
        string.IsNullOrEmpty(tag)
            ? ""
            : TextUtils.ColorTag($"[{Label.Escape(tag)}]", isFriend ? TextUtils.friendlyHex : TextUtils.enemyHex);

    /// <summary>"Mira [TAG]"</summary>
    public static Tagged NameAndTag(string? name, string? tag, bool isFriend) => new($"{White(Name(name))} {Tag(tag, isFriend)}".TrimEnd());

    /// <summary>Whether the tag is that of the player's own alliance.</summary>
    public static bool IsAllyMarch(string? tag) =>
        Player.GetCurrentPlayer() is { } player && player.HasAlliance() && tag != null && player.NetworkAlliance?.Tag == tag;

    /// <summary>
    /// Why a report does not lead to its place: every region has such a tile. Null when the player still lives where it was written.
    /// </summary>
    /// <param name="homeRealm">The region of the reader's side; null when the report does not tell.</param>
    public static string? TellFarAway(long? homeRealm) =>
        homeRealm > 0 && homeRealm != Player.GetCurrentPlayer()?.GetHomeRealmUid() ? LanguageContext.GetText(OtherRegion) : null;

    /// <summary>What a rally is against, in words; null when nobody has told.</summary>
    public static string? RallyTarget(string? type, string? name) => type == "location" ? Place(name) : Name(name);

    /// <summary>What stands on a tile of the world; null for a city, or for what is not known.</summary>
    public static string? Place(string? subtype) =>
        MoldManager.Get()?.FindMold<LocationMold>(subtype ?? "")?.name is { } name ? LanguageContext.GetServerLanguageEntry(name) : null;

    /// <summary>"Troops (1.2K)"</summary>
    public static string Counted(string text, string count) => $"{text} <color={TextUtils.highlightedHex}><b>({count})</b></color>";

    /// <summary>The player's city on that tile; null when there is none.</summary>
    public static string? CityAt(int x, int y) =>
        Player.GetCurrentPlayer()?.GetCity(x, y) is not { } city ? null
        : city.IsOutpost() ? $"{OutpostText} {city.GetDisplayName()}"
        : city.GetDisplayName();

    /// <summary>The player's outpost on that tile. One that is gone, or an ally's, is known by the tile alone.</summary>
    public static string OutpostAt(long x, long y) => CityAt((int)x, (int)y) ?? TextUtils.AtMarchTile(OutpostText, x, y);

    public static string? Title(string? subtype) =>
        MoldManager.Get()?.GetMold<TitleMold>(subtype ?? "") is { } title
            ? LanguageContext.GetServerLanguageEntry(title.name)
            : LanguageContext.GetText("unknown_text");

    /// <summary>The name of the silo there, or of another landmark.</summary>
    public static string Silo(long x, long y) => GameScene.GetLandmarkOfGround((int)x, (int)y) ?? TextUtils.MarchTile(x, y);

    /// <summary>What a drawn reward has brought on a march, so many times over.</summary>
    public static RewardLines Goods(MarchNotification march, Reward? reward, int times) =>
        RewardLines.Of(reward).WithXpModifier(march.heroXpModifier)
            .Order(RewardKind.Item, RewardKind.HeroXp, RewardKind.Currency).Times(times);
}
