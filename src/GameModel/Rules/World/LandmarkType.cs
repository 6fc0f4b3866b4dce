/*
 * Translates between the subtype text of a location and its landmark through one table that serves
 * both directions. SharedLandmarkUtils treats a location as a landmark when its subtype does not
 * come back as Unknown, so a new landmark needs both an enum member and a table row.
 */
namespace Solvane.GameModel.Rules;

/// <summary>
/// Unknown is 13 and not 0, so an unset field of this type reads as Brenholt.
/// </summary>
public enum LandmarkType
{
    Brenholt = 0,
    Tessrow = 1,
    Corvane = 2,
    Pellacre = 3,
    Dunmere = 4,
    Rookfast = 5,
    Sylvarn = 6,
    Ondrell = 7,
    Fenwarrow = 8,
    Norcastle = 9,
    Yarrowmede = 10,
    Stillmoor = 11,
    AshenSpire = 12,
    Unknown = 13,
}

/// <summary>Which location of a realm is which landmark.</summary>
public static class LandmarkTypeConverter
{
    /// <summary>
    /// Unknown has no row, which is why looking up its subtype finds nothing.
    /// </summary>
    private static readonly SubtypeTable<LandmarkType> table = new(OnUnknown.Answer(LandmarkType.Unknown))
    {
        { LandmarkType.Brenholt, "brenholt" },
        { LandmarkType.Tessrow, "enemy_city_tessrow" },
        { LandmarkType.Corvane, "enemy_city_corvane" },
        { LandmarkType.Pellacre, "enemy_city_pellacre" },
        { LandmarkType.Dunmere, "enemy_city_dunmere" },
        { LandmarkType.Rookfast, "enemy_city_rookfast" },
        { LandmarkType.Sylvarn, "enemy_city_sylvarn" },
        { LandmarkType.Ondrell, "enemy_city_ondrell" },
        { LandmarkType.Fenwarrow, "enemy_city_fenwarrow" },
        { LandmarkType.Norcastle, "enemy_city_norcastle" },
        { LandmarkType.Yarrowmede, "yarrowmede" },
        { LandmarkType.Stillmoor, "stillmoor" },
        { LandmarkType.AshenSpire, "ashen_spire" },
    };

    public static LandmarkType Get(string? subtype) => table.Get(subtype);

    /// <summary>Null for a landmark that is not known.</summary>
    public static string? Get(LandmarkType landmarkType) => table.Find(landmarkType);
}
