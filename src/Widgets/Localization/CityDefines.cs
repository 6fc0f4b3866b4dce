namespace Solvane.Widgets.Localization;

/// <summary>The language keys of the bases' names.</summary>
[LanguageKeys]
public static class CityDefines
{
    public const string MainFacilityName = "main_facility_name";

    public static readonly string[] OutpostNames = LanguageUtils.CreateLanguageArray("outpost_name_{0}", 6);
}
