namespace Solvane.ClientFramework.Utils;

/// <summary>Questions that a missing list answers too.</summary>
public static class ListExtensions
{
    public static int SafeCount<T>(this ICollection<T>? list) => list?.Count ?? 0;

    public static bool SafeContains<T>(this ICollection<T>? list, T item) => list != null && list.Contains(item);
}
