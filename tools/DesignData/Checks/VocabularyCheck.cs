/*
 * Compares documents with the client's tables in both directions. The rows of words give, for each
 * type, the table to name in a fault and a test for one subtype; Run puts the documents of that
 * type through it. FindMissing then goes the other way, from the names that the client knows to
 * the documents. A new enum value therefore needs its document, and a new document of a listed
 * type needs its word.
 */
namespace Solvane.DesignData.Checks;

/// <summary>Subtypes that the client's tables do not know make lookups throw; those that it knows must have their document.</summary>
internal static class VocabularyCheck
{
    // Gear is told by its slot and rarity, not by its name.
    private static readonly (string Type, string Word, Func<string, bool> IsKnown)[] words =
    [
        ("structure", nameof(StructureType), one => Takes(() => StructureTypeConverter.Get(one))),
        ("currency", nameof(CurrencyType), one => Takes(() => CurrencyTypeConverter.Get(one))),
        ("item", nameof(ItemType),
            one => one.StartsWith("gear_", StringComparison.Ordinal) || Takes(() => EnumUtils.GetItemTypeFromSubtype(one))),
        ("item_category", nameof(ShopCategoryType), one => EnumUtils.GetShopCategoryType(one) != ShopCategoryType.Other),
        ("unit", nameof(UnitSpecificType), one => Takes(() => EnumUtils.GetUnitSpecificType(one))),
        ("research", nameof(ResearchType), one => Takes(() => EnumUtils.GetResearchType(one))),
        ("research_category", nameof(ResearchCategoryType), one => Takes(() => EnumUtils.GetResearchCategoryType(one))),
        ("cache", nameof(AllianceCacheType), one => Takes(() => EnumUtils.GetAllianceCacheType(one))),
        ("challenge", nameof(ChallengeVocabulary), one => Takes(() => EnumUtils.GetChallengeType(one))),
        ("hero_skill_category", nameof(HeroSkillCategoryType), one => Takes(() => HeroSkillCategoryTypeConverter.Get(one))),
        ("mission_rarity", nameof(MissionRarityType), one => Takes(() => EnumUtils.GetMissionRarityType(one))),
        ("mission_category", nameof(MissionCategoryType), one => Takes(() => MissionCategoryTypeConverter.Get(one))),
        ("drone_mission_category", nameof(DroneMissionCategoryType), one => Takes(() => DroneMissionCategoryTypeConverter.Get(one))),
        ("location", nameof(WorldLocationBaseType), one => EnumUtils.FindWorldLocationBaseType(one) != WorldLocationBaseType.Unknown
            || LandmarkTypeConverter.Get(one) != LandmarkType.Unknown),
        ("city", nameof(CityType), one => Takes(() => EnumUtils.GetCityType(one))),
        ("carrier", nameof(CarrierType), one => one == "generic" || EnumUtils.GetCarrierType(one) != CarrierType.Generic),
    ];

    public static void Run(MoldManager molds, Faults faults)
    {
        // Most rows treat a lookup that throws as an unknown word. The others have lookups with a
        // fallback value, such as Other, Unknown or Generic, and compare with that instead. The
        // carrier called generic is let through by name, because its right answer could not be
        // told from the fallback.
        foreach ((string type, string word, Func<string, bool> isKnown) in words)
        {
            foreach (JsonGameMold document in molds.GetMolds(type) ?? [])
                faults.AddUnless(isKnown(document.subtype), document, $"the client has no word for it: see {word} and its table");
        }
        // Permissions are compared with a list of strings, not with an enum. The list is also
        // searched for missing documents below, so the two must match.
        foreach (AlliancePermissionMold right in molds.GetMolds<AlliancePermissionMold>() ?? [])
        {
            faults.AddUnless(
                Alliance.Permissions.Contains(right.subtype), right, "nothing in the game asks for it: see Alliance.Permissions");
        }

        // Here the converters run from enum value to subtype, the reverse of their use in words.
        // Slots, queues and hero skills are tested in this direction alone.
        FindMissing(molds, "structure", Enum.GetValues<StructureType>().Select(StructureTypeConverter.Get), faults);
        FindMissing(molds, "currency", Enum.GetValues<CurrencyType>().Select(CurrencyTypeConverter.Get), faults);
        FindMissing(molds, "slot", Enum.GetValues<SlotType>().Select(SlotTypeConverter.Get), faults);
        FindMissing(molds, "production_queue", Enum.GetValues<ProductionQueueType>().Select(ProductionQueueTypeConverter.Get), faults);
        FindMissing(molds, "research", Enum.GetValues<ResearchType>().Select(EnumUtils.GetResearchSubtype), faults);
        FindMissing(molds, "hero_skill", Enum.GetValues<HeroSkillType>().Select(EnumUtils.GetHeroSkillSubtype), faults);
        // Unknown is the answer for a name that is no landmark, so it needs no document.
        FindMissing(molds, "location",
            Enum.GetValues<LandmarkType>().Where(one => one != LandmarkType.Unknown).Select(LandmarkTypeConverter.Get), faults);
        // These names are written out here, so a change to such a subtype in the data must be made
        // here as well.
        FindMissing(molds, "alliance_rank", ["leader", "member"], faults);
        FindMissing(molds, "alliance_permission", Alliance.Permissions, faults);
        FindMissing(molds, "hero", ["general"], faults);
        FindMissing(molds, "realm", [RealmMold.DefaultRealmMold], faults);
    }

    /// <summary>
    /// Reports each expected subtype that has no document. The fault is filed under type and
    /// subtype as text, as there is no document to name.
    /// </summary>
    private static void FindMissing(MoldManager molds, string type, IEnumerable<string?> expected, Faults faults)
    {
        // OfType drops nulls, so an enum value whose lookup returns null asks for no document.
        foreach (string subtype in expected.OfType<string>())
            faults.AddUnless(molds.HasMold(type, subtype), $"{type}, {subtype}", "the client knows it, and it has no document");
    }

    /// <summary>
    /// Turns a lookup that throws into a yes or no. What it returns is thrown away; coming back at
    /// all is the yes.
    /// </summary>
    private static bool Takes<T>(Func<T> lookup)
    {
        // ArgumentException and what derives from it, such as ArgumentOutOfRangeException, mean
        // no. Others, such as KeyNotFoundException, pass through and end the run, so a lookup used
        // with this must throw the right kind.
        try
        {
            lookup();
            return true;
        }
        catch (ArgumentException)
        {
            return false;
        }
    }
}
