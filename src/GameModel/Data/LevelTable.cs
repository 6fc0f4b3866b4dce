using System.Collections;
using System.Runtime.CompilerServices;

namespace Solvane.GameModel.Data;

/// <summary>
/// The records of all levels of something, by level. Each one is made when it is first looked at, and everything of a kind
/// shares one table. <c>At</c> answers null outside the table.
/// </summary>
public sealed class LevelTable<T> : IReadOnlyList<T?>
    where T : GameData
{
    public static readonly LevelTable<T> Empty = new([]);

    private static readonly ConditionalWeakTable<Array, LevelTable<T>> made = [];

    private readonly Func<T?>[] levels;

    private LevelTable(Func<T?>[] levels) => this.levels = levels;

    public int Count => levels.Length;

    /// <summary>The last level; below 0 for an empty table.</summary>
    public int Max => levels.Length - 1;

    public T? this[int level] => levels[level]();

    public static LevelTable<T> From<TMold>(TMold?[]? documents)
        where TMold : JsonGameMold, new() =>
        documents is not { Length: > 0 } ? Empty : made.GetValue(
            documents, static all => new([.. all.OfType<TMold>().Select(one => (Func<T?>)new LazyInstance<T, TMold>(one).GetInstance)]));

    public IEnumerator<T?> GetEnumerator() => levels.Select(one => one()).GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}

public static class LevelTableExtensions
{
    /// <summary>The highest level that counts as reached, however many below it do not; 0 when none does.</summary>
    public static int HighestLevel<T>(this IReadOnlyList<T> levels, Predicate<T> isReached)
    {
        for (int level = levels.Count - 1; level > 0; level--)
        {
            if (isReached(levels[level]))
                return level;
        }
        return 0;
    }
}
