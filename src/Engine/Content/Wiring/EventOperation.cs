/*
 * Finds by reflection the method that an event call in a template means, and turns the template's
 * argument into that method's parameter type. Find chooses among the overloads that Named gathers
 * and caches per class and name; EventCall then invokes the chosen one, with Read converting the
 * argument. Candidates take at most one parameter.
 */
using System.Reflection;

namespace Solvane.Engine;

/// <summary>A method that events of templates can call. The engine's own methods are none: they would hide the window's.</summary>
internal sealed record EventOperation(MethodInfo Method, Type? Parameter)
{
    /// <summary>
    /// Lineage visits each class in turn, so inherited methods would come up repeatedly without
    /// DeclaredOnly.
    /// </summary>
    private const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private static readonly Dictionary<(Type Type, string Name), EventOperation[]> all = [];

    public bool TakesValue => Parameter != null;

    /// <param name="argument">What the template gives, null when it gives nothing.</param>
    /// <param name="valueType">What the event tells, null when it tells nothing.</param>
    public static EventOperation? Find(Type type, string name, object? argument, Type? valueType)
    {
        // With OnTab() and OnTab(int), the argument '2' or an int event picks OnTab(int), and an
        // event without a value picks OnTab(). An argument that no overload can read gives null,
        // even if OnTab() exists.
        var (plain, found) = ((EventOperation?)null, (EventOperation?)null);
        foreach (var operation in Named(type, name))
        {
            if (operation.Parameter == null)
                plain ??= operation;
            else if (argument != null ? operation.CanRead(argument) : operation.Parameter == valueType)
                found ??= operation;
        }

        return found ?? (argument == null ? plain : null);
    }

    public static IEnumerable<string> Names(Type type) =>
        Lineage(type).SelectMany(t => t.GetMethods(Own)).Where(m => !m.IsSpecialName && m.GetParameters().Length <= 1).Select(m => m.Name);

    /// <summary>
    /// Null means that the argument does not fit, which CanRead relies on.
    /// </summary>
    public object? Read(object argument) => argument is SceneObject o
        ? Parameter == typeof(SceneObject) ? o : References.Find(o, Parameter!)
        : ValueReader.TryRead(Parameter!, (string)argument, out var value) ? value : null;

    private static EventOperation[] Named(Type type, string name)
    {
        if (!all.TryGetValue((type, name), out var found))
        {
            all[(type, name)] = found =
            [
                .. Lineage(type).SelectMany(t => t.GetMethods(Own))
                    .Where(m => m.Name == name && !m.IsGenericMethod && m.GetParameters().Length <= 1)
                    .Select(m => new EventOperation(m, m.GetParameters().FirstOrDefault()?.ParameterType)),
            ];
        }

        return found;
    }

    private static IEnumerable<Type> Lineage(Type type)
    {
        for (var t = type; t != null && t.Assembly != typeof(Component).Assembly; t = t.BaseType)
            yield return t;
    }

    private bool CanRead(object argument) => Read(argument) != null;
}
