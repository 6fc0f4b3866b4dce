/*
 * Builds the texts for a realm's leading alliance, top player and ruler, with a translated
 * fallback where one is missing. It holds no state.
 */
namespace Solvane.Game.WorldMap;

/// <summary>Tells in words who is ahead in a region.</summary>
[LanguageKeys]
public static class RegionLeaders
{
    private const string Unknown = "unknown_text";
    private const string Contested = "contested_text";

    public static string AllianceOf(Realm realm) =>
        realm.TopAllianceMold is { } top ? Label.Escape($"[{top.tag}] {top.name}") : LanguageContext.GetText(Unknown);

    public static string PlayerOf(Realm realm) =>
        realm.TopPlayerMold?.name is { } name ? PlayerTexts.GetName(name) : LanguageContext.GetText(Unknown);

    /// <param name="withTag">Adds the tag of the ruler's alliance.</param>
    public static string RulerOf(Realm realm, bool withTag)
    {
        // A region without a named ruler reads as contested, not as unknown.
        if (realm.LeaderMold?.name is not { } name)
            return LanguageContext.GetText(Contested);
        string? tag = withTag ? realm.LeaderMold._alliance_tag : null;
        // Name "Ann" and tag "ABC" join to "Ann[ABC]" before escaping; an empty tag adds no
        // brackets.
        return Label.Escape(Player.GetDisplayName(name) + (string.IsNullOrEmpty(tag) ? "" : $"[{tag}]"));
    }
}
