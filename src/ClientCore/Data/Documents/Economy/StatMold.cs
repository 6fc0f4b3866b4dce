/*
 * Describes a stat as a base value and a modifier, which CalculateValue combines on each call.
 */
using static Solvane.ClientCore.Data.KeyOptions;

namespace Solvane.ClientCore.Data;

[Document("stat", Runtime = typeof(Stat))]
public partial class StatMold : JsonGameMold, INameable
{
    [Key] public string? name;
    [Key(Lenient)] public double value;
    [Key(Lenient)] public double modifier;
    [Key] public bool lock_value;
    [Key(Lenient)] public bool combat;

    /// <summary>
    /// Multiplies before rounding: 200 with modifier 0.15 gives 30. Neither lock_value nor combat
    /// affects it.
    /// </summary>
    public double CalculateValue() => GameMath.Round(value * modifier);

    public string? GetName() => name;
}
