/*
 * Recognises special locations by comparing their subtype with one that shared definitions name
 * for the whole game.
 */
namespace Solvane.GameModel.Data;

public static class CommonLocationExtensions
{
    public static bool IsCapitalLandmark(this Location location) => location.subtype == SharedRealmDefines.CapitalLandmarkSubtype;

    public static bool IsMissileSilo(this Location location) => location.subtype == SharedWonderUtils.MissileSiloSubtype;
}
