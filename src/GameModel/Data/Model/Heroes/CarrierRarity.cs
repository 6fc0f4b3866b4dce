/*
 * Grades carriers; molds cast raw numbers to it, so values must stay.
 */
namespace Solvane.GameModel.Data;

public enum CarrierRarity
{
    Core = 0,
    Uncommon = 1,
    Rare = 2,
    Epic = 3,
    Legendary = 4,
}
