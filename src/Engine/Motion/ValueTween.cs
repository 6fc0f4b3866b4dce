/*
 * Gives a tween its value: the base class works out the share of the way, Begin reads the start,
 * and Show writes the mixture through the setter.
 */
namespace Solvane.Engine;

/// <summary>Moves one value from where it is to an end.</summary>
internal sealed class ValueTween<T> : Tween
{
    private readonly Func<T> get;
    private readonly Action<T> set;
    private readonly Func<T, T, float, T> mix;
    private T start = default!;
    private T end;
    private bool isStartKnown;

    public ValueTween(Func<T> get, Action<T> set, T end, float seconds, Func<T, T, float, T> mix) : base(seconds, Ease.OutQuad)
    {
        (this.get, this.set, this.end, this.mix) = (get, set, end, mix);
        Life = Living.OwnerOf(set);
        Target = Life;
    }

    public override Tween From()
    {
        (start, end, isStartKnown) = (end, get(), true);
        set(start);
        return this;
    }

    private protected override void Begin()
    {
        if (!isStartKnown)
            start = get();
        // Kept through Rewind, so a later run starts from the same value.
        isStartKnown = true;
    }

    /// <summary>
    /// The end itself is set at share 1, free of rounding in the mixing.
    /// </summary>
    private protected override void Show(float share) => set(share >= 1 ? end : mix(start, end, share));
}
