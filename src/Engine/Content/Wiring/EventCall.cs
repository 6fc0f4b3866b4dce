namespace Solvane.Engine;

/// <summary>
/// A call as templates write it: <c>OnClose</c>, <c>ShopPanel.OnTab(2)</c>. It goes to the nearest component that has such an operation,
/// on the same object or above, whichever that is at the moment.
/// </summary>
internal sealed class EventCall(SceneObject from, string? className, string method, object? argument, string text)
{
    private static readonly object?[] none = [];

    public string Text => text;

    /// <summary>Reads the text of a call.</summary>
    /// <param name="find">Finds the element that the argument #x means.</param>
    /// <returns>Null for a malformed text.</returns>
    public static EventCall? Read(SceneObject from, string text, Func<string, SceneObject?>? find = null)
    {
        var (head, argument) = (text.Trim(), (object?)null);
        if (head.EndsWith(')'))
        {
            var start = head.IndexOf('(');
            if (start < 0)
                return null;
            var inner = head[(start + 1)..^1].Trim();
            argument = inner == "" ? null : inner == "#" ? from : inner[0] == '#' ? find?.Invoke(inner[1..]) : inner.Trim('\'');
            head = head[..start].Trim();
        }

        var dot = head.LastIndexOf('.');
        var method = head[(dot + 1)..];
        return method != "" && method.All(c => char.IsLetterOrDigit(c) || c == '_')
            ? new EventCall(from, dot < 0 ? null : head[..dot], method, argument, text)
            : null;
    }

    /// <summary>Calls the operation with the argument that the template gives, else with the event's value if it takes one.</summary>
    public void Run<T>(T value, bool hasValue)
    {
        if (from.IsDestroyed)
            return;
        var (target, operation) = Find(hasValue ? typeof(T) : null);
        if (operation == null)
        {
            ProgramLog.Error($"{from.Name}: nothing on the way up has an operation for '{text}'.");
            return;
        }

        try
        {
            operation.Method.Invoke(target, !operation.TakesValue ? none : [argument == null ? value : operation.Read(argument)]);
        }
        catch (Exception e)
        {
            ProgramLog.Error((e as System.Reflection.TargetInvocationException)?.InnerException ?? e, $"{from.Name}: {text}");
        }
    }

    /// <summary>The component that would be called now, with its operation.</summary>
    public (Component? Target, EventOperation? Operation) Find(Type? valueType)
    {
        for (var t = from.Transform; t != null; t = t.Parent)
        {
            foreach (var component in t.Object.Components)
            {
                if (component.IsDestroyed || (className != null && !component.IsA(className)))
                    continue;
                if (EventOperation.Find(component.GetType(), method, argument, valueType) is { } operation)
                    return (component, operation);
            }
        }

        return default;
    }

    /// <summary>Tells when nothing in the same file could answer. A call that names the class it means may leave the file.</summary>
    public void Check(Type? valueType, ContentErrors errors, FilePlace place)
    {
        if (Find(valueType).Operation != null)
            return;
        var elsewhere = className == null ? null : ComponentTypes.Find(className);
        if (elsewhere != null && EventOperation.Find(elsewhere, method, argument, valueType) != null)
            return;
        var known = new List<string>();
        for (var t = from.Transform; t != null; t = t.Parent)
        {
            foreach (var component in t.Object.Components)
                known.AddRange(EventOperation.Names(component.GetType()));
        }

        if (elsewhere != null)
            known = [.. EventOperation.Names(elsewhere)];
        if (known.Contains(method))
            errors.Add(place, $"'{method}' does not take what '{text}' gives it");
        else
        {
            var problem = className == null ? "Nothing here or above has the instance method" : $"{className} has no instance method";
            errors.AddUnknown(place, problem, method, known);
        }
    }

    public EventCall CopyForTwin() =>
        new(Twins.Find(from), className, method, argument is SceneObject o ? Twins.Find(o) : argument, text);
}
