/*
 * Holds the player's power figures, the title and a power buffer. Power and NetworkPower are
 * separate values: NetworkPower is bound to a data key, while Power is not. Setting one does not
 * change the other.
 */
namespace Solvane.ClientCore.Data;

public partial class Player
{
    public readonly PowerBuffer powerBuffer = new();
    [From("title")] public Title? Title { get; set; }
    [From("_network_power")] public long NetworkPower { get; set; }

    /// <summary>
    /// Starts at 0 and can be set only inside Player, so outside code can read it but has to go
    /// through the class's methods to change it.
    /// </summary>
    public long Power { get; private set; }

    public Stat? CalculateStat(string subtype, long offset = 0) => throw new NotImplementedException();

    public double GetStatValue(string subtype, long offset = 0) => throw new NotImplementedException();

    /// <summary>Hands every source of stats to the query.</summary>
    public void QueryStats(IStatQuery? query, long offset = 0) => throw new NotImplementedException();

    public void QueryHeroStats(IStatQuery query) => throw new NotImplementedException();

    public long GetPower() => throw new NotImplementedException();

    public void AddPower(long add, bool contributeToChallenge, PowerChangeSource source) => throw new NotImplementedException();

    public void SubtractPower(long subtract, PowerChangeSource source) => throw new NotImplementedException();

    public void SetPower(long power, PowerChangeSource source) => throw new NotImplementedException();

    public long GetStorageLimit(string currencySubtype) => throw new NotImplementedException();

    public bool HasItemAtMaxQuantity(string itemSubtype, int maxQuantity) => throw new NotImplementedException();
}
