/*
 * Reads arrays that may be null or too short without throwing, so callers get a fallback value
 * instead of checking first.
 */
namespace Solvane.ClientCore.Data;

public static class CommonCollectionExtensions
{
    /// <summary>The entry at an index; null outside the list.</summary>
    public static T? At<T>(this T?[]? array, int index)
        where T : class => array != null && (uint)index < (uint)array.Length ? array[index] : null;

    public static T? GetMold<T>(this IReadOnlyList<T?>? list, string? subtype)
        where T : JsonGameMold => null;

    /// <summary>
    /// The fallback stands in only for a null array; an empty one still gives 0, even when
    /// whenMissing is 5.
    /// </summary>
    public static int GetSafeArrayDimension(this Array? array, int whenMissing = 0) => array?.Length ?? whenMissing;
}
