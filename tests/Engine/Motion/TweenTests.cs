/*
 * Checks tweens, sequences, easing curves, shakes and typed text on a headless engine that the
 * tests move on with Step and Run. Tweens read and write the value field or change the box, their
 * callbacks write into notes, and a test compares the two after a known time. To makes a tween
 * that drives value, while Note makes one that changes nothing and just writes down its end, which
 * is enough to check order.
 */
namespace Solvane.Engine.Tests;

public sealed class TweenTests : IDisposable
{
    /// <summary>
    /// Field initialisers run from top to bottom, so the host has to stay first: it starts the
    /// engine in which the box is then made.
    /// </summary>
    private readonly HeadlessHost host = Actor.Stage();
    private readonly List<string> notes = [];
    private readonly Transform box = new SceneObject("box").Transform;
    private float value;

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_tween_starts_where_the_value_is_when_its_turn_comes_and_eases_out()
    {
        var tween = To(10, 1).OnStart(() => notes.Add("start")).OnComplete(() => notes.Add("done")).OnKill(() => notes.Add("killed"));
        // The tween reads its start when it first runs, so this late 2 counts. Half way the
        // default ease gives 1 - 0.5 * 0.5 = 0.75, which makes value about 2 + 8 * 0.75 = 8.
        value = 2;
        Assert.Equal(2, value);
        host.Run(0.5f);
        Assert.Equal(2 + (8 * 0.75f), value, 0.3f);
        host.Run(0.6f);
        Assert.Equal(10, value);
        tween.Kill();
        Assert.Equal(["start", "done"], notes);
        Assert.True(tween.IsDone);
        Assert.Equal(0, Tweens.Count);
    }

    [Theory]
    [InlineData(Ease.Linear, 0.25f)]
    [InlineData(Ease.InQuad, 0.0625f)]
    [InlineData(Ease.OutCubic, 0.578125f)]
    [InlineData(Ease.InOutQuint, 0.015625f)]
    [InlineData(Ease.InCirc, 0.031754f)]
    [InlineData(Ease.OutSine, 0.382683f)]
    public void Eases_follow_their_curves(Ease ease, float atQuarter)
    {
        // At a quarter InQuad gives 0.25^2 = 0.0625, OutCubic 1 - 0.75^3 = 0.578125 and InOutQuint
        // 16 * 0.25^5 = 0.015625.
        Assert.Equal(atQuarter, Easing.At(ease, 0.25f), 0.0001f);
        Assert.Equal(0, Easing.At(ease, 0), 0.0001f);
        Assert.Equal(1, Easing.At(ease, 1), 0.0001f);
    }

    [Fact]
    public void From_delay_loops_and_pause()
    {
        value = 4;
        var tween = To(0, 1).From().Eased(Ease.Linear).Delay(0.5f).Loops(2).OnComplete(() => notes.Add("done"));
        // From turns the tween round: value jumps to 0 at once, even before the delay, and then
        // runs back to the 4 it had.
        Assert.Equal(0, value);
        host.Run(0.5f);
        Assert.Equal(0, value, 0.1f);
        host.Run(0.75f);
        Assert.Equal(3, value, 0.1f);
        tween.Pause();
        host.Run(1);
        Assert.Equal(3, value, 0.1f);
        tween.Play();
        // With 0.75 s played before the pause, another 0.5 s reaches 0.25 of the second loop, so
        // value is about 1.
        host.Run(0.5f);
        Assert.Equal(1, value, 0.1f);
        host.Run(1);
        Assert.Equal(4, value);
        Assert.Equal(["done"], notes);
    }

    [Fact]
    public void A_destroyed_target_ends_a_tween_without_a_word_and_a_sequence_goes_on_without_it()
    {
        var other = new SceneObject("other");
        box.MoveTo(new Vector3(5, 0, 0), 1).OnComplete(Never).OnKill(Never);
        To(5, 1).BindTo(box.Object).OnComplete(Never).OnKill(Never);
        new Sequence()
            .Append(box.MoveTo(new Vector3(5, 0, 0), 1).OnComplete(Never))
            .Call(() => notes.Add("called"))
            .Append(other.Transform.MoveTo(new Vector3(5, 0, 0), 1))
            .OnComplete(() => notes.Add("done"));
        host.Run(0.5f);
        SceneObject.Destroy(box.Object);
        host.Run(2);

        Assert.Equal(["called", "done"], notes);
        Assert.Equal(5, other.Transform.Position.X);
        // The tween bound to the box stops where it was: half way, at about 5 * 0.75 = 3.75, and
        // not at its end.
        Assert.InRange(value, 1, 4.9f);

        void Never() => notes.Add("never");
    }

    [Fact]
    public void A_sequence_keeps_its_order_even_within_one_long_frame()
    {
        // On the time line f ends at 0.02, b at 0.04 and a at 0.1; e comes at 0.11, c runs from
        // 0.12 to 0.17, and d follows. One frame of 0.2 s covers it whole, so order must come from
        // these times.
        Sequence Build() => new Sequence()
            .Append(To(1, 0.1f).OnComplete(() => notes.Add($"a{value}")))
            .Join(Note("b", 0.04f))
            .Interval(0.02f)
            .Append(To(3, 0.05f).OnStart(() => notes.Add($"c{value}")))
            .Call(() => notes.Add($"d{value}"))
            .CallAt(0.11f, () => notes.Add("e"))
            .Insert(0.01f, Note("f", 0.01f))
            .OnComplete(() => notes.Add("end"));

        Build();
        host.Step();
        host.Step(0.2f);
        string[] expected = ["f", "b", "a1", "e", "c1", "d3", "end"];
        Assert.Equal(expected, notes);

        notes.Clear();
        value = 0;
        var sequence = Build().Loops(2);
        Assert.Equal(0.17f, sequence.Duration, 0.0001f);
        host.Run(0.5f);
        // The end is told once, after the last loop, so the first round is expected without it.
        Assert.Equal([.. expected[..^1], .. expected], notes);
    }

    [Fact]
    public void Killing_by_target_reaches_into_sequences_and_tells_each_once()
    {
        new Sequence().Append(box.MoveTo(Vector3.UnitX, 1).OnKill(() => notes.Add("move"))).Append(Note("after", 0.1f));
        box.ScaleTo(2, 1).OnKill(() => notes.Add("scale"));
        host.Run(0.1f);

        Tween.KillTarget(box);
        Tween.KillTarget(box);
        host.Run(2);

        Assert.Equal(["move", "scale", "after"], notes);
    }

    [Fact]
    public void Swings_run_side_by_side_and_leave_things_where_they_were()
    {
        box.LocalPosition = new Vector3(1, 2, 3);
        // A fixed seed makes the shake repeatable, as the distance checked below depends on its
        // random swings.
        Chance.Seed(5);
        box.ShakePosition(new Vector3(3), 0.5f);
        host.Run(0.1f);
        box.ShakePosition(new Vector3(3), 0.5f);
        var punch = box.PunchScale(new Vector3(0.5f), 0.6f, 0, 0.5f);
        host.Run(0.15f);
        Assert.True(Vector3.Distance(new Vector3(1, 2, 3), box.Position) > 0.1f);
        Assert.True(box.LocalScale.X > 1.2f);
        punch.Kill();
        host.Run(1);

        Assert.True(Vector3.Distance(new Vector3(1, 2, 3), box.Position) < 0.001f);
        Assert.True(Vector3.Distance(Vector3.One, box.LocalScale) < 0.001f);
    }

    [Fact]
    public void A_typed_text_is_never_cut_within_a_tag_or_a_letter()
    {
        var label = new SceneObject("label", null, rect: true).Add<Label>();
        var seen = new List<string>();
        // The emoji is two chars and the e carries a combining accent, so there are three letters
        // to type, and a tag shows up together with the letter after it.
        label.TypeTo("a<b>\U0001F600</b>e\u0301", 1);
        for (var i = 0; i < 70; i++)
        {
            host.Step();
            if (seen.Count == 0 || seen[^1] != label.Text)
                seen.Add(label.Text);
        }

        Assert.Equal(["", "a", "a<b>\U0001F600", "a<b>\U0001F600</b>e\u0301"], seen);
    }

    [Fact]
    public void A_running_tween_makes_no_garbage_and_a_failing_one_ends()
    {
        // If the failing tween stayed alive it would throw again in each frame, so a single error
        // shows that it was ended.
        Tween.To(() => value, _ => throw new InvalidOperationException("Oh"), 1, 1);
        box.MoveTo(Vector3.One, 5);
        host.Run(0.5f);
        Assert.Equal(0, EngineStats.AllocatedBytes);
        Assert.Single(host.Errors);
    }

    private Tween To(float end, float seconds) => Tween.To(() => value, v => value = v, end, seconds);

    private Tween Note(string text, float seconds) => Tween.To(() => 0f, _ => { }, 1f, seconds).OnComplete(() => notes.Add(text));
}
