/*
 * Holds a stat's base value and its modifier.
 */
using static Solvane.GameModel.Data.KeyOptions;

namespace Solvane.GameModel.Data;

[Document("stat", Runtime = typeof(Stat))]
public partial class StatMold : JsonGameMold, INameable
{
    [Key] public string? name;
    [Key(Lenient)] public double value;
    [Key(Lenient)] public double modifier;
    [Key] public bool lock_value;
    [Key(Lenient)] public bool combat;

    /// <summary>
    /// The modifier is a factor: 200 and 1.5 pass 300 to Round, and 0 gives 0.
    /// </summary>
    public double CalculateValue() => GameMath.Round(value * modifier);

    public string? GetName() => name;
}
