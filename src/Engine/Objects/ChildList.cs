/*
 * Keeps a transform's children in order; reading is public, while changes are internal to the
 * engine.
 */
using System.Collections;

namespace Solvane.Engine;

/// <summary>The children of a transform. Going through them makes no garbage and survives changes on the way.</summary>
public sealed class ChildList : IReadOnlyList<Transform>
{
    private readonly List<Transform> items = [];

    internal ChildList()
    {
    }

    public int Count => items.Count;

    public Transform this[int index] => items[index];

    public int IndexOf(Transform child) => items.IndexOf(child);

    public Enumerator GetEnumerator() => new(items);

    /// <summary>
    /// Callers that come through the interface, LINQ among them, get the list's own enumerator,
    /// which throws when the list changes on the way.
    /// </summary>
    IEnumerator<Transform> IEnumerable<Transform>.GetEnumerator() => items.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => items.GetEnumerator();

    internal void Add(Transform child) => items.Add(child);

    internal void Remove(Transform child) => items.Remove(child);

    internal void Move(Transform child, int index)
    {
        items.Remove(child);
        // The index counts without the child, which is already taken out: of three children, one
        // moved to 10 is clamped to 2 and comes last.
        items.Insert(Math.Clamp(index, 0, items.Count), child);
    }

    public struct Enumerator
    {
        private readonly List<Transform> items;
        private int index;

        internal Enumerator(List<Transform> items) => (this.items, index) = (items, -1);

        public readonly Transform Current => items[index];

        /// <summary>
        /// Compares with the count of the moment, so a child added at the end during the loop is
        /// still visited.
        /// </summary>
        public bool MoveNext() => ++index < items.Count;
    }
}
