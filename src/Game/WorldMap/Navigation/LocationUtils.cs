/*
 * Picks an invader's sprite by the words in its subtype and, for two of them, by its level.
 */
namespace Solvane.Game.WorldMap;

/// <summary>How invaders look in windows.</summary>
public static class LocationUtils
{
    private const int PurpleLevel = 10;
    private const int EpicLevel = 6;

    public static string GetInvaderLocationSpriteName(Location location)
    {
        // Tested before "xenosaur", since a subtype with both words would otherwise get the
        // raptor.
        if (Is("evolved"))
            return "unit_icon_evolved_xenosaur";
        if (Is("xenosaur"))
            return "unit_icon_raptor";
        if (Is("plasma"))
            return location.Level >= PurpleLevel ? "unit_icon_alien_walker_purple" : "unit_icon_alien_walker";
        // A "ufo" of level 6 gets the epic sprite; one of level 5 shares the last sprite with
        // unmatched subtypes.
        return location.Level >= EpicLevel && Is("ufo") ? "unit_icon_ufoepic" : "unit_icon_alien_5";

        bool Is(string word) => location.subtype.Contains(word, StringComparison.Ordinal);
    }
}
