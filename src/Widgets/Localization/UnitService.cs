/*
 * Gives the error texts for failed shelter and unshelter syncs: each method looks up its own fixed
 * language key through LanguageContext at every call, so no text is kept here.
 */
namespace Solvane.Widgets.Localization;

[LanguageKeys]
public sealed class UnitService : IUnitService
{
    private const string ShelterFailed = "shelter_units_failed_message";
    private const string RecallFailed = "recall_units_failed_message";

    public string GetShelterSyncErrorMessage() => LanguageContext.GetText(ShelterFailed);

    public string GetUnshelterSyncErrorMessage() => LanguageContext.GetText(RecallFailed);
}
