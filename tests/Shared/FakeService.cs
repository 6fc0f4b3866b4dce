using System.Reflection;

namespace Solvane.Tests;

/// <summary>
/// Stands for any interface: answers what a test says, nothing else, and keeps the calls.
/// <code>var costs = FakeService.Of&lt;ICostService&gt;((nameof(ICostService.GetPremiumCurrencySubtype), "gems"));</code>
/// </summary>
public class FakeService : DispatchProxy
{
    private readonly Dictionary<string, object?> answers = [];
    private readonly List<(string Name, object?[] Arguments)> calls = [];

    public static T Of<T>(params (string Operation, object? Answer)[] answers)
        where T : class
    {
        T service = Create<T, FakeService>();
        foreach (var (operation, answer) in answers)
            ((FakeService)(object)service).answers[operation] = answer;
        return service;
    }

    /// <summary>The calls since the last look: the name of each operation with its arguments.</summary>
    public static (string Name, object?[] Arguments)[] CallsOf(object service)
    {
        var fake = (FakeService)service;
        (string, object?[])[] seen = [.. fake.calls];
        fake.calls.Clear();
        return seen;
    }

    /// <summary>An answer may be a function of the arguments.</summary>
    protected override object? Invoke(MethodInfo? operation, object?[]? arguments)
    {
        calls.Add((operation!.Name, arguments ?? []));
        if (answers.TryGetValue(operation.Name, out object? answer))
            return answer is Func<object?[], object?> compute ? compute(arguments!) : answer;
        Type result = operation.ReturnType;
        return result.IsValueType && result != typeof(void) ? Activator.CreateInstance(result) : null;
    }
}
