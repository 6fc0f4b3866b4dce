/*
 * Reports Steam DLC steps as premium shop events, so a listener meets two types: the inherited one
 * is SteamDlc, and eventType names the step. Fetch and claim have their own classes with a result.
 */
namespace Solvane.GameModel.Events;

public enum SteamDlcEventType
{
    Fetch = 0,
    Claim = 1,
    Installed = 2,
}

public enum SteamDlcResult
{
    Success = 0,
    Failed = 1,
}

public class SteamDlcEventArgs(SteamDlcEventType eventType) : PremiumShopEventArgs(PremiumShopEventTypes.SteamDlc)
{
    public readonly SteamDlcEventType eventType = eventType;
}

public sealed class SteamClaimDlcEventArgs(SteamDlcResult result, string? purchaseSubtype) : SteamDlcEventArgs(SteamDlcEventType.Claim)
{
    public readonly SteamDlcResult result = result;
    public readonly string? purchaseSubtype = purchaseSubtype;
}

public sealed class SteamFetchDlcEventArgs(
    SteamDlcResult result,
    IReadOnlyDictionary<int, SteamDLCData>? dlcData) : SteamDlcEventArgs(SteamDlcEventType.Fetch)
{
    public readonly SteamDlcResult result = result;
    /// <summary>
    /// May be null, so check it before reading, whatever the result says.
    /// </summary>
    public readonly IReadOnlyDictionary<int, SteamDLCData>? dlcData = dlcData;
}
