using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Runtime.CompilerServices;

namespace Solvane.Engine;

/// <summary>Tells what is still alive.</summary>
public static class Living
{
    private static readonly ConcurrentDictionary<Type, FieldInfo[]> waysToThis = new();

    /// <summary>True for null and for what is destroyed.</summary>
    public static bool IsGone([NotNullWhen(false)] this ILiving? x) => x == null || x.IsDestroyed;

    /// <summary>
    /// True when the handler belongs to a destroyed object, also as a lambda that uses its `this`.
    /// Other objects that a lambda holds in variables do not count.
    /// </summary>
    public static bool TargetIsGone(Delegate handler) => OwnerOf(handler)?.IsDestroyed == true;

    /// <summary>The object whose method or lambda a handler is; null for static ones and for other classes.</summary>
    internal static ILiving? OwnerOf(Delegate handler)
    {
        var target = handler.Target;
        if (target is null or ILiving)
            return target as ILiving;
        foreach (var field in waysToThis.GetOrAdd(target.GetType(), FindThis))
            target = target == null ? null : field.GetValue(target);
        return target as ILiving;
    }

    /// <summary>The fields that lead from the object behind a lambda or an iterator to the `this` it was written in.</summary>
    private static FieldInfo[] FindThis(Type type)
    {
        if (!type.IsDefined(typeof(CompilerGeneratedAttribute), false))
            return [];
        var fields = type.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
        foreach (var field in fields)
        {
            if (field.Name.EndsWith("__this", StringComparison.Ordinal) && typeof(ILiving).IsAssignableFrom(field.FieldType))
                return [field];
        }

        foreach (var field in fields)
        {
            // Nested lambdas reach `this` through the object of the outer one.
            if (field.Name.StartsWith('<') || field.Name.StartsWith("CS$<", StringComparison.Ordinal))
            {
                if (field.FieldType != type && FindThis(field.FieldType) is { Length: > 0 } rest)
                    return [field, .. rest];
            }
        }

        return [];
    }
}
