namespace Solvane.ClientCore.Data;

public partial class Player
{
    public long Power { get; set; }
    public readonly PowerBuffer powerBuffer = new();
    [From("title")] public Title? Title { get; set; }
    [From("_network_power")] public long NetworkPower { get; set; }
}
