namespace Solvane.GameModel.Notifications;

/// <summary>What a report tells of a carrier.</summary>
public sealed record MarchCarrier(string subtype, int level)
{
    /// <summary>-1 when the report does not tell.</summary>
    public long id { get; init; } = -1;

    public int carrierHealth { get; init; }

    /// <summary>0 when the report does not tell.</summary>
    public int carrierMaxHealth { get; init; }

    public int carrierRank { get; init; }

    /// <summary>What the carrier is worth at its level.</summary>
    public long GetPower() => MoldManager.Get()?.GetMold<CarrierMold>(subtype)?.GetLevelAt(level)?.power ?? 0;
}
