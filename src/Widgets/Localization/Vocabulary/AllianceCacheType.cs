namespace Solvane.Widgets.Localization;

/// <summary>The reward caches that an alliance fills together.</summary>
public enum AllianceCacheType
{
    Basic, Bronze, Silver, Gold, Platinum, MinorAllianceCache, RegularAllianceCache, EpicAllianceCache, RegularEventsCache, EpicEventsCache,
    Festive = 10, InvaderCache, UFOCache, WorldEventCache,
}
