using System.Collections;
using System.Reflection;

namespace Solvane.Engine;

/// <summary>How a wired value is copied from a template to its clones.</summary>
internal enum WiredKind
{
    /// <summary>Numbers, texts, and content such as sprites, which all share.</summary>
    Plain,

    /// <summary>An object, transform or component, which may lie inside the tree that is copied.</summary>
    Reference,

    /// <summary>An array or a <see cref="List{T}"/>.</summary>
    List,

    /// <summary>A plain class with wired members of its own.</summary>
    Record,

    /// <summary>A signal with the calls that the template binds to it.</summary>
    Event,

    /// <summary>Could hold references that a copy would not find.</summary>
    Refused,
}

internal static class WiredKinds
{
    public static WiredKind Of(Type type)
    {
        if (typeof(ISignal).IsAssignableFrom(type))
            return WiredKind.Event;
        if (IsReference(type) && !typeof(IEnumerable).IsAssignableFrom(type))
            return WiredKind.Reference;
        if (ElementOf(type) is { } element)
            return Of(element) is WiredKind.Refused or WiredKind.List or WiredKind.Event ? WiredKind.Refused : WiredKind.List;
        if (type.IsValueType)
            return HoldsReferences(type) ? WiredKind.Refused : WiredKind.Plain;
        if ((typeof(IEnumerable).IsAssignableFrom(type) && type != typeof(string))
            || type.IsSubclassOf(typeof(Delegate)) || type == typeof(object))
            return WiredKind.Refused;
        return IsRecord(type) ? WiredKind.Record : WiredKind.Plain;
    }

    /// <summary>The type of a list's elements, null for what is no list.</summary>
    public static Type? ElementOf(Type type) =>
        type.IsArray ? type.GetElementType()
        : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0]
        : null;

    /// <summary>Interfaces count, since components may implement them.</summary>
    public static bool IsReference(Type type) =>
        type == typeof(SceneObject) || type.IsAssignableTo(typeof(Transform)) || type.IsAssignableTo(typeof(Component)) || type.IsInterface;

    private static bool IsRecord(Type type) =>
        type != typeof(string) && !typeof(DataAsset).IsAssignableFrom(type)
        && type.GetConstructor(Type.EmptyTypes) != null && WiredClass.Of(type).Members.Count > 0;

    private static bool HoldsReferences(Type type)
    {
        if (type.IsPrimitive || type.IsEnum)
            return false;
        foreach (var field in type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
        {
            if (field.FieldType == type || field.FieldType == typeof(string))
                continue;
            if (!field.FieldType.IsValueType || HoldsReferences(field.FieldType))
                return true;
        }

        return false;
    }
}
