namespace Solvane.Engine;

/// <summary>Lists for one use, kept for the next.</summary>
internal static class ComponentLists
{
    private static readonly Stack<List<Component>> spare = [];

    public static List<Component> Rent() => spare.TryPop(out var list) ? list : [];

    public static void Return(List<Component> list)
    {
        list.Clear();
        spare.Push(list);
    }
}
