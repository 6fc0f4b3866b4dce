namespace Solvane.Engine;

/// <summary>
/// Throws a value through a row of offsets and back. It adds only the difference of each frame, so that several swings of one value
/// run side by side and leave it where it was.
/// </summary>
internal sealed class SwingTween(Func<Vector3> get, Action<Vector3> set, float seconds, Func<Vector3[]> plan) : Tween(seconds, Ease.Linear)
{
    private Vector3[] offsets = [];
    private Vector3 shown;

    private protected override void Begin() => offsets = plan();

    private protected override void Show(float share)
    {
        var place = share * (offsets.Length - 1);
        var index = Math.Min((int)place, offsets.Length - 2);
        var offset = share >= 1 ? default : Vector3.Lerp(offsets[index], offsets[index + 1], Easing.At(Ease.OutQuad, place - index));
        set(get() + offset - shown);
        shown = offset;
    }

    private protected override void End()
    {
        set(get() - shown);
        shown = default;
    }
}
