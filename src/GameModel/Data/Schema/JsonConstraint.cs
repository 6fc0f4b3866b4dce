/*
 * Holds the schema's rule for a single value: the type name, whether null is allowed and the kind
 * of data. The constructor turns the name into a JsonConstraintType through GetConstraintType.
 * GetDependencies adds nothing for a plain value, while DocumentConstraint adds its document type
 * and ArrayConstraint asks its elements, so one list can be passed through many constraints to
 * gather the types they need.
 */
namespace Solvane.GameModel.Data;

/// <summary>What the schema says of one value.</summary>
public class JsonConstraint(string type, bool allowNull, JsonConstraintDataType dataType)
{
    /// <summary>
    /// This and the next three are not type names: GetConstraintType gives None for them.
    /// </summary>
    public const string AllowNullString = "ALLOW_NULL";
    public const string DynamicDataCharacter = "+";
    public const string CachedDataCharacter = "#";
    public const string SecretDataCharacter = "?";
    public const string ArrayTypeString = "array";
    public const string DocumentTypeString = "doc";
    public const string BoolTypeString = "bool";
    public const string StringTypeString = "str";
    public const string IntTypeString = "int";
    public const string LongTypeString = "long";
    public const string FloatTypeString = "float";
    public const string CounterTypeString = "counter";
    public const string UidTypeString = "uid";
    public const string UnixTimeString = "unixtime";
    public const string LangString = "lang";

    public readonly string type = type;
    public readonly bool allowNull = allowNull;
    public readonly JsonConstraintDataType dataType = dataType;
    public readonly JsonConstraintType constraintType = GetConstraintType(type);

    /// <summary>
    /// Matches the exact spelling and case: "int" gives Int, while "Int", a document's type key
    /// such as "hero" or null gives None without an error.
    /// </summary>
    public static JsonConstraintType GetConstraintType(string type) => type switch
    {
        BoolTypeString => JsonConstraintType.Bool,
        FloatTypeString => JsonConstraintType.Float,
        IntTypeString => JsonConstraintType.Int,
        LongTypeString => JsonConstraintType.Long,
        StringTypeString => JsonConstraintType.String,
        ArrayTypeString => JsonConstraintType.Array,
        DocumentTypeString => JsonConstraintType.Document,
        CounterTypeString => JsonConstraintType.Counter,
        LangString => JsonConstraintType.Language,
        UidTypeString => JsonConstraintType.UniqueId,
        UnixTimeString => JsonConstraintType.UnixTime,
        _ => JsonConstraintType.None,
    };

    /// <summary>Adds the documents that the value may hold.</summary>
    public virtual void GetDependencies(List<string> dependencies)
    {
    }

    public override string ToString() => type;
}
