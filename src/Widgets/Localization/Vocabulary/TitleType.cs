namespace Solvane.Widgets.Localization;

/// <summary>The titles that a realm's ruler grants: ten honours, then seven burdens.</summary>
public enum TitleType
{
    DefenderOfSolvane, TheCommando, TheStrategist, TheEconomist, TheScientist, TheExterminator, TheMotivator, TheDrillSergeant, TheHost,
    TheHealer,
    TheTraitor = 10, TheInjured, TheSlow, TheWasteful, TheWeak, TheSimple, TheFeeble,
}
