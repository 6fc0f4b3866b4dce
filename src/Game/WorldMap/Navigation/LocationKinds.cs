/*
 * Gives locations and whole kinds their icons and names. GetSpriteName serves a single location
 * and may look into its subtype; GetOption serves a kind in a dropdown, naming it from
 * commonNames, else from the example, else by the enum value. Both read the sprites table, so a
 * kind that is absent there has no sprite name in either, though only GetSpriteName logs it.
 */
using static Solvane.Widgets.Localization.WorldLocationBaseType;

namespace Solvane.Game.WorldMap;

/// <summary>How the sector scan shows the kinds of location.</summary>
public static class LocationKinds
{
    /// <summary>
    /// Looked for inside the subtype, with case counting, because hives have no kind of their own
    /// and come as Aliens.
    /// </summary>
    private const string AlienHive = "alien_hive";
    private const string HiveSprite = "icon_hiveactivity";

    /// <summary>The places of these kinds have names of their own.</summary>
    private static readonly TextKeys<WorldLocationBaseType> commonNames = new()
    {
        { Aliens, "alien_activity_text" },
        { Invader, "invader_text" },
        { RaidMegaship, "alien_megaship" },
        { RaidTitanicStrider, "titanic_strider" },
    };

    /// <summary>
    /// Some kinds share a picture, such as CrashedDropship and HostileCrashSite, so a sprite name
    /// does not lead back to one kind.
    /// </summary>
    private static readonly Dictionary<WorldLocationBaseType, string> sprites = new()
    {
        [AbandonedWarehouse] = "resource_tech",
        [AlloyMine] = "resource_alloy",
        [OilField] = "resource_oil",
        [Farm] = "resource_food",
        [NeutroniumMeteor] = "resource_neutronium",
        [ShardSector] = "currency_premium",
        [NeutroniumVein] = "resource_neutronium",
        [Aliens] = "icon_alienactivity",
        [BlackOpsSector] = "icon_blackops_flat",
        [CrashedDropship] = "icon_downeddropship",
        [CovertTestingStation] = "icon_coverttestingstation",
        [Invader] = "icon_invader",
        [Scavengers] = "icon_scavenger_flat",
        [HostileCrashSite] = "icon_downeddropship",
        [RaidMegaship] = "icon_megaship",
        [RaidTitanicStrider] = "icon_strider",
    };

    public static string? GetSpriteName(Location location)
    {
        WorldLocationBaseType kind = EnumUtils.GetWorldLocationBaseType(location.subtype);
        // Has to come before the table, which would give a hive the general icon of Aliens.
        if (kind == Aliens && location.subtype.Contains(AlienHive, StringComparison.Ordinal))
            return HiveSprite;
        // A failed lookup leaves sprite null, so after the warning the caller gets null and must
        // cope with it.
        if (!sprites.TryGetValue(kind, out string? sprite))
            LogUtils.LogWarning($"Missing icon for {kind} in search component");
        return sprite;
    }

    /// <param name="kind">What places are looked for.</param>
    /// <param name="example">The document of one of them.</param>
    public static Option GetOption(WorldLocationBaseType kind, LocationMold? example) => new(
        commonNames.Text(kind) ?? LanguageContext.GetServerLanguageEntry(example?.name) ?? kind.ToString(),
        SpriteResourceUtils.GetBundleSprite(sprites.GetValueOrDefault(kind)));
}
