/*
 * Looks up the text key of a place in a fixed table and turns a null result into an empty string,
 * so callers can put it straight into a label.
 */
namespace Solvane.Game.Heroes;

/// <summary>The names of the places on the hero.</summary>
public static class GearPlaces
{
    private static readonly TextKeys<HeroArmoryCategoryType> names = new()
    {
        { HeroArmoryCategoryType.Helmet, "gear_place_helmet" },
        { HeroArmoryCategoryType.Chest, "gear_place_chest" },
        { HeroArmoryCategoryType.Weapon, "gear_place_weapon" },
        { HeroArmoryCategoryType.Boots, "gear_place_boots" },
    };

    public static string NameOf(HeroArmoryCategoryType place) => names.Text(place) ?? "";
}
