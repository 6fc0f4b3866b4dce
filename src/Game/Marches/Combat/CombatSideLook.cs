using static Solvane.Widgets.Localization.WorldLocationBaseType;

namespace Solvane.Game.Marches;

/// <summary>How one side of a battle is introduced to who watches it.</summary>
/// <param name="Text">Its part in the battle, and its name.</param>
/// <param name="Background">Behind the emblem.</param>
/// <param name="BackgroundMaterial">The emblem's colour; null for the player's own.</param>
/// <param name="Emblem">What it is.</param>
/// <param name="Style">The colour of its bars; null for the player's own.</param>
[LanguageKeys]
internal sealed record CombatSideLook(string Text, Sprite? Background, Material? BackgroundMaterial, Sprite? Emblem, Material? Style)
{
    private const string ENEMY_COLOR = "<color=#FF2717>";
    private const string FRIENDLY_COLOR = "<color=#50D8FF>";
    private const string AttackerDisplayText = "attacker_display_text";
    private const string DefenderDisplayText = "defender_display_text";

    private static MarchResources All => ResourceManager.GetMarchResources();

    /// <param name="fight">The battle.</param>
    /// <param name="isOwn">Whether the player attacks.</param>
    public static CombatSideLook OfAttacker(CombatDisplayData fight, bool isOwn)
    {
        Material? colour = isOwn ? null : All.defenderHueShift;
        string text = Introduce(AttackerDisplayText, "\n", fight.ownerName, fight.allianceTag, isOwn);
        return new CombatSideLook(text, All.iconOutpostBackground, colour, All.iconDropship, colour);
    }

    /// <param name="fight">The battle.</param>
    /// <param name="isOwn">Whether the player defends.</param>
    public static CombatSideLook OfDefender(CombatDisplayData fight, bool isOwn)
    {
        string text = Introduce(DefenderDisplayText, "\n ", fight.targetOwnerName, fight.targetAllianceTag, isOwn);
        if (fight.citySubtype == null && fight.locationSubtype is { Length: > 0 } place)
            return OfPlace(text, place);
        Material? colour = isOwn ? null : All.defenderHueShift;
        Sprite? background = IsHome(fight) ? All.iconCityBackground : All.iconOutpostBackground;
        return new CombatSideLook(text, background, colour, GetCityPicture(fight) ?? All.iconDropship, colour);
    }

    /// <summary>The picture of the attacked city or outpost; null when none was attacked.</summary>
    public static Sprite? GetCityPicture(CombatDisplayData fight) =>
        fight.citySubtype == null ? null
        : IsHome(fight) ? All.iconCity
        : fight.cityCoreSubtype == "outpost_harvest" ? All.iconOutpostHarvest
        : All.iconOutpostStrategic;

    /// <summary>The same as it stands on the map.</summary>
    public static Sprite? GetCityModel(CombatDisplayData fight)
    {
        const int highestLevel = 25;
        const int pictures = 4;
        if (fight.citySubtype == null)
            return null;
        string kind = IsHome(fight) ? "city"
            : fight.cityCoreSubtype == "outpost_harvest" ? "outpost_harvest"
            : "outpost_strategic";
        long level = Math.Clamp(fight.cityCoreLevel ?? 1, 1, highestLevel);
        return SpriteResourceUtils.GetBundleSprite($"world_{kind}_{1 + ((level - 1) * pictures / highestLevel)}");
    }

    /// <summary>Marches also meet where no city stands.</summary>
    private static bool IsHome(CombatDisplayData fight) =>
        fight.citySubtype != null && EnumUtils.GetCityType(fight.citySubtype) == CityType.home;

    private static CombatSideLook OfPlace(string text, string subtype)
    {
        LocationReportLooks? look = Location.Create(subtype) is { } place ? LocationReportLooks.Of(place) : null;
        Material colour = EnumUtils.GetWorldLocationBaseType(subtype) switch
        {
            BlackOpsSector or CovertTestingStation => All.blackOpsHueShift,
            Scavengers => All.defenderHueShift,
            _ => All.alienHueShift,
        };
        return new CombatSideLook(text, look?.Background ?? All.iconAlienBackgroundMax, null, look?.Icon ?? All.iconAlien, colour);
    }

    private static string Introduce(string key, string lineBreak, string? name, string? tag, bool isOwn)
    {
        string text = $"{LanguageContext.GetText(key)}{lineBreak}<color=#FFFFFF>{PlayerTexts.GetName(name)}</color>";
        return string.IsNullOrEmpty(tag) ? text : $"{text}{(isOwn ? FRIENDLY_COLOR : ENEMY_COLOR)} [{Label.Escape(tag)}]</color>";
    }
}
