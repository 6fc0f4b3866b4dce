namespace Solvane.GameModel.Rules;

public static partial class SharedStatExtensions
{
    /// <summary>Adds the buffs for this stat, whether or not their time is over.</summary>
    public static void ApplyBuffs(this Stat stat, IEnumerable<Buff> buffs)
    {
        foreach (Buff buff in buffs)
        {
            if (buff.subtype == stat.subtype)
                stat.Add(buff);
        }
    }
}
