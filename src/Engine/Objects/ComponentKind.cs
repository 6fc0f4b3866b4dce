/*
 * Gathers by reflection what the engine needs to know of a component class, once per class.
 * Component's constructor asks Of for the kind and keeps it in its Life. Overrides and IsLayout
 * are settled when the kind is built, while FindCall looks up methods by name on demand and
 * remembers them.
 */
using System.Reflection;

namespace Solvane.Engine;

/// <summary>Callbacks that a class may leave alone; it is then never asked.</summary>
[Flags]
internal enum Callbacks
{
    /// <summary>
    /// Apart from None, each name has to equal a Handle method of Component without that prefix,
    /// since the constructor parses it from the method's name.
    /// </summary>
    None = 0,
    Frame = 1,
    LateFrame = 2,
    RectChanged = 4,
    Animated = 8,
    Drawn = 16,
    Paused = 32,
    Focus = 64,
    Quit = 128,
}

/// <summary>What the engine knows of one component class.</summary>
internal sealed class ComponentKind
{
    private static readonly Dictionary<Type, ComponentKind> kinds = [];

    private readonly Type type;
    private Dictionary<string, MethodInfo?>? calls;

    private ComponentKind(Type type)
    {
        this.type = type;
        IsLayout = typeof(ILayoutInput).IsAssignableFrom(type) || typeof(ILayoutControl).IsAssignableFrom(type);
        // Stops short of Component, whose own empty methods would otherwise set every flag.
        // Overrides in classes between count too.
        for (var t = type; t != null && t != typeof(Component); t = t.BaseType)
        {
            foreach (var method in t.GetMethods(BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
            {
                // HandleLateFrame leaves "LateFrame" and sets 2; HandleCreated has no flag, fails
                // to parse and is passed over.
                if (method.IsVirtual && method.Name.StartsWith("Handle", StringComparison.Ordinal)
                    && Enum.TryParse<Callbacks>(method.Name.AsSpan("Handle".Length), out var callback))
                    Overrides |= callback;
            }
        }
    }

    public Callbacks Overrides { get; }

    /// <summary>Takes part in layout.</summary>
    public bool IsLayout { get; }

    public static ComponentKind Of(Type type)
    {
        if (!kinds.TryGetValue(type, out var kind))
            kinds[type] = kind = new ComponentKind(type);
        return kind;
    }

    /// <summary>A delegate of the component's method without arguments of that name, also a private one of a base class.</summary>
    public Action? FindCall(Component owner, string name)
    {
        calls ??= [];
        // A name without a method is stored as null, so it is not searched for again.
        if (!calls.TryGetValue(name, out var method))
            calls[name] = method = Find(name);
        return method?.CreateDelegate<Action>(owner);
    }

    private MethodInfo? Find(string name)
    {
        // Goes up class by class, since reflection on a derived class does not return private
        // methods of its bases. The most derived match wins.
        for (var t = type; t != null && t != typeof(Component); t = t.BaseType)
        {
            var method = t.GetMethod(
                name,
                BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly,
                Type.EmptyTypes);
            if (method != null && method.ReturnType == typeof(void))
                return method;
        }

        return null;
    }
}
