/*
 * Finds display names by document type and subtype. The short methods fix the type string, turn an
 * enum into its subtype where needed, and all end in GetNameFromMold, which holds the fallback
 * rules.
 */
namespace Solvane.Widgets.Localization;

/// <summary>The names of documents in the player's language; a subtype stands for a name that is missing.</summary>
public static class LanguageContextHelper
{
    /// <summary>Null without documents.</summary>
    public static string? GetNameFromMold(string type, string? subtype)
    {
        // Without a mold manager the answer is null even when a subtype was given, so null can
        // also mean that documents are not there yet.
        if (MoldManager.Get() is not { } molds)
            return null;
        // The subtype comes back in two cases: the document is not INameable, or its name has no
        // language entry. With a null subtype, both give null.
        return molds.GetMold(type, subtype) is INameable document
            ? LanguageContext.GetServerLanguageEntry(document.GetName()) ?? subtype
            : subtype;
    }

    /// <summary>
    /// The enum is converted first, so both overloads share one lookup.
    /// </summary>
    public static string? GetStructureNameFromMold(StructureType structureType) =>
        GetStructureNameFromMold(StructureTypeConverter.Get(structureType));

    public static string? GetStructureNameFromMold(string? subtype) => GetNameFromMold("structure", subtype);

    public static string? GetItemNameFromMold(string? subtype) => GetNameFromMold("item", subtype);

    public static string? GetCurrencyNameFromMold(string? subtype) => GetNameFromMold("currency", subtype);

    public static string? GetResearchNameFromMold(ResearchType researchType) =>
        GetResearchNameFromMold(EnumUtils.GetResearchSubtype(researchType));

    public static string? GetResearchNameFromMold(string? subtype) => GetNameFromMold("research", subtype);

    /// <summary>
    /// Hero skills are asked for by enum only; there is no overload for a subtype here.
    /// </summary>
    public static string? GetSkillNameFromMold(HeroSkillType heroSkillType) =>
        GetNameFromMold("hero_skill", EnumUtils.GetHeroSkillSubtype(heroSkillType));

    public static string? GetAllianceRankNameFromMold(string? subtype) => GetNameFromMold("alliance_rank", subtype);

    public static string? GetUnitNameFromMold(string? subtype) => GetNameFromMold("unit", subtype);
}
