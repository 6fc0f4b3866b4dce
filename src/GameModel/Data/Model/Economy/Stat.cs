/*
 * Sums up stats and buffs, keeping Value and Modifier apart until CalculateValue multiplies them.
 * Add changes this stat, while Merge leaves both stats alone and returns a new one.
 */
namespace Solvane.GameModel.Data;

/// <summary>A named number that many sources raise; it is worth its value times its modifier.</summary>
public partial class Stat : GameData, INameable
{
    public Stat(Stat other)
        : this(other.type, other.subtype) =>
        (Name, Value, Modifier, LockValue, Combat) = (other.Name, other.Value, other.Modifier, other.LockValue, other.Combat);

    public Stat(string type, string subtype)
        : base(type, subtype)
    {
    }

    [From("name")] public string Name { get; set; } = "";

    [From("value")] public double Value { get; set; }

    [From("modifier")] public double Modifier { get; set; }

    [From("lock_value")] public bool LockValue { get; set; }

    [From("combat")] public bool Combat { get; set; }

    public static Stat Create(string subtype, double value) => new("stat", subtype) { Value = value };

    /// <summary>
    /// The totals are multiplied, not each source: 100 with modifier 1 and 20 with modifier 0.5
    /// give 120 times 1.5, so 180. Modifier starts at 0, so a stat fresh from Create yields 0 until
    /// a modifier is added.
    /// </summary>
    public double CalculateValue() => GameMath.Round(Value * Modifier);

    public void Add(Stat? stat)
    {
        if (stat == null)
            return;
        Value += stat.Value;
        Modifier += stat.Modifier;
    }

    public void Add(Buff buff)
    {
        Value += buff.Value;
        Modifier += buff.Modifier;
    }

    /// <summary>
    /// Name, LockValue and Combat come from this stat; null gives a plain copy.
    /// </summary>
    public Stat Merge(Stat? stat)
    {
        var sum = new Stat(this);
        sum.Add(stat);
        return sum;
    }

    public string? GetName() => Name;
}
