namespace Solvane.Widgets;

/// <summary>Entrances that several windows share.</summary>
public static class SequenceExtensions
{
    public const float SlamSeconds = 0.4f;
    private static readonly Vector3 zoomedScale = new(5);

    /// <summary>Hides something until its time has come, and lets it fall into place with a sound.</summary>
    public static void Slam(this Sequence sequence, CanvasGroup group, float time)
    {
        group.Alpha = 0;
        group.Transform.LocalScale = zoomedScale;
        sequence.CallAt(time, () => SoundManager.instance?.PlaySlam2SFX());
        sequence.Insert(time, group.Transform.ScaleTo(1, SlamSeconds).Eased(Ease.OutCirc));
        sequence.Insert(time, group.AlphaTo(1, SlamSeconds).Eased(Ease.OutCirc));
    }
}
