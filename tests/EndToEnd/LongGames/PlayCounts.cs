using System.Reflection;
using System.Runtime.CompilerServices;

namespace Solvane.Tests.EndToEnd;

/// <summary>What the running game holds, of that which must not become more with each thing that the player does.</summary>
/// <param name="Objects">In the scene, and kept through all scenes.</param>
/// <param name="Routines">That have begun and not ended.</param>
/// <param name="Calls">Asked for by name.</param>
/// <param name="Tweens">That play.</param>
/// <param name="Listeners">Of the player's events, and of all that exist once in the program.</param>
/// <param name="Kilobytes">Of managed memory, the server's included.</param>
internal sealed record PlayCounts(int Objects, int Routines, int Calls, int Tweens, int Listeners, long Kilobytes)
{
    private const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    private static readonly FieldInfo[] events =
    [
        .. AppDomain.CurrentDomain.GetAssemblies().Where(one => one.GetName().Name!.StartsWith("Solvane", StringComparison.Ordinal))
            .SelectMany(one => one.GetTypes())
            .Where(type => !type.ContainsGenericParameters && type.GetCustomAttribute<CompilerGeneratedAttribute>() == null)
            .SelectMany(type => type.GetFields(Statics))
            .Where(field => typeof(Delegate).IsAssignableFrom(field.FieldType)),
    ];

    public static PlayCounts Take() => new(
        Scenes.All.Sum(scene => scene.Roots.Sum(root => Count(root.Transform))),
        Engine.Routines.Count, NamedCalls.Count, Engine.Tweens.Count, CountListeners(), CountMemory());

    private static int Count(Transform place) => 1 + place.Children.Sum(Count);

    private static int CountListeners()
    {
        int ofPlayer = CorePlayerEvents.Get() is { } hub
            ? typeof(CorePlayerEvents).GetProperties().Where(one => one.PropertyType.Name == typeof(EventSlot<>).Name)
                .Sum(one => ((dynamic)one.GetValue(hub)!).Count)
            : 0;
        return ofPlayer + events.Sum(field => ((Delegate?)field.GetValue(null))?.GetInvocationList().Length ?? 0);
    }

    private static long CountMemory()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect();
        return GC.GetTotalMemory(forceFullCollection: true) / 1024;
    }
}
