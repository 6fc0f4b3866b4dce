namespace Solvane.ClientCore.Data;

/// <summary>What a hero wears of one gear set.</summary>
public partial class ItemSetRecord : IStatContainer
{
    public Stat? GetStat(string? subtype) => throw new NotImplementedException();

    public void QueryStats(IStatQuery query) => throw new NotImplementedException();
}
