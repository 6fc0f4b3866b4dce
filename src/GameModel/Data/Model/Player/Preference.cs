/*
 * Stores one preference value and finds in the schema how long it may be.
 */
namespace Solvane.GameModel.Data;

public partial class Preference : GameData
{
    private const int MostWithoutSchema = 2048;

    [From("value")] public string Value { get; set; } = "";

    public static StringConstraint? GetConstraint(string name)
    {
        if (MoldManager.Get()?.GetSchema()?.GetDocument("preference") is { } schema)
            return schema.GetConstraintSet(name)?.constraint as StringConstraint;
        // Only a missing schema is logged; a missing constraint gives null quietly. Either way
        // GetMaxValue falls back to 2048.
        LogUtils.LogError("preference JsonDocument in null");
        return null;
    }

    /// <summary>The longest value that the server keeps.</summary>
    public static int GetMaxValue() => GetConstraint("value")?.maxLength ?? MostWithoutSchema;
}
