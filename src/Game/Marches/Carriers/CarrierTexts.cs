using System.Globalization;
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <summary>What dropships and their levels are called. Players count levels from 1.</summary>
internal static class CarrierTexts
{
    public static string LevelAndClass(Carrier carrier) => LevelAndClass(carrier.Level, carrier.Name);

    public static string LevelAndClass(AssignedCarrier carrier) => LevelAndClass(carrier.carrierLevel, carrier.GetCarrier()?.Name);

    /// <summary>What a stat adds, such as "+12.5%".</summary>
    public static string Bonus(Stat stat) => string.Create(CultureInfo.CurrentCulture, $"+{GameMath.Round(stat.Modifier * 100)}%");

    private static string LevelAndClass(int level, string? name) =>
        GetText("hangar_bay_change_class_label", level + 1, GetServerLanguageEntry(name) ?? GetText("dropship_text"));
}
