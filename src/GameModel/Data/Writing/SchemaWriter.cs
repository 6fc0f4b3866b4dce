/*
 * Builds an indented JSON schema by reflection, in the array form that SchemaParser reads. Write
 * goes through the registered types by id and makes one object for each, with an entry for each
 * KeyAttribute on the fields of its class. Constraint translates a field's C# type into words and
 * calls itself for elements, so nested lists become nested arrays. Null flags and data type
 * markers are not written.
 */
using System.Reflection;

namespace Solvane.GameModel.Data;

/// <summary>Writes the schema of a registry's documents from their declared keys.</summary>
public static class SchemaWriter
{
    /// <param name="creators">The documents to describe.</param>
    /// <param name="textLimits">The shortest and longest length of single texts, by "document.key".</param>
    public static string Write(StaticMoldManager creators, IReadOnlyDictionary<string, (int Minimum, int Maximum)>? textLimits = null)
    {
        JsonData schema = JsonData.NewObject();
        for (int id = 0; id < creators.Count; id++)
        {
            string type = creators.GetType(id)!;
            JsonData document = JsonData.NewObject();
            // GetFields returns public fields, inherited ones included, so a key on a private
            // field or a property would not appear.
            foreach (FieldInfo field in creators.GetMoldCreator(type)!.GetMoldClassType().GetFields())
            {
                foreach (KeyAttribute key in field.GetCustomAttributes<KeyAttribute>())
                {
                    // A field with several key attributes gets an entry under each name.
                    string name = key.Name ?? field.Name;
                    // Limits win over the field's own type: an entry for "document.key" with (1,
                    // 20) writes a string constraint with 1 and 20.
                    document[name] = textLimits?.TryGetValue($"{type}.{name}", out var limits) == true
                        ? JsonData.NewArray([JsonConstraint.StringTypeString, limits.Minimum, limits.Maximum])
                        : Constraint(creators, field.FieldType);
                }
            }
            schema[type] = document;
        }
        return schema.ToJson(indented: true);
    }

    private static JsonData Constraint(StaticMoldManager creators, Type type)
    {
        if (type.IsArray)
            return JsonData.NewArray([JsonConstraint.ArrayTypeString, Constraint(creators, type.GetElementType()!)]);
        // This has to come before the general generic case, which would write a single lazy
        // reference as an array.
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(LazyMold<>))
            return Constraint(creators, type.GenericTypeArguments[0]);
        // Other generic types count as lists of their first type argument: List<int> becomes an
        // array of int, LazyMoldArray<T> an array of T's document.
        if (type.IsGenericType)
            return JsonData.NewArray([JsonConstraint.ArrayTypeString, Constraint(creators, type.GenericTypeArguments[0])]);
        // A type registered as a document goes by its own key; a record derived from GameData goes
        // by the document whose attribute names it as Runtime.
        if ((creators.GetType(type) ?? (type.IsSubclassOf(typeof(GameData)) ? KeyOfRecord(creators, type) : null)) is { } document)
            return JsonData.NewArray([JsonConstraint.DocumentTypeString, document]);
        // An enum has the type code of its underlying type, so it is written as a number. Types
        // without a word throw, which stops the whole schema from being written.
        return JsonData.NewArray([Type.GetTypeCode(type) switch
        {
            TypeCode.Boolean => JsonConstraint.BoolTypeString,
            TypeCode.Double => JsonConstraint.FloatTypeString,
            TypeCode.Int32 => JsonConstraint.IntTypeString,
            TypeCode.Int64 => JsonConstraint.LongTypeString,
            TypeCode.String => JsonConstraint.StringTypeString,
            _ => throw new NotSupportedException($"The schema has no word for {type}"),
        }]);
    }

    /// <summary>Some keys hold runtime records, which have a document all the same.</summary>
    private static string? KeyOfRecord(StaticMoldManager creators, Type record) =>
        Enumerable.Range(0, creators.Count).Select(id => creators.GetMoldCreator(creators.GetType(id))!)
            .FirstOrDefault(one => one.GetMoldClassType().GetCustomAttribute<DocumentAttribute>()?.Runtime == record)?.GetMoldType();
}
