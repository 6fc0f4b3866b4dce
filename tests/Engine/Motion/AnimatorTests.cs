/*
 * Plays a small state machine from XML on a panel and checks states, tracks, events, copies and
 * the messages for faulty files. The constructor starts a host on the test content and shows the
 * panel, whose child 'plate' carries the fading group and a second AnimatedPanel. Tests set
 * triggers, flags or numbers, run the host for a time and compare the values with the keys in the
 * XML. The two classes at the end are the targets that the XML names, so their names must match
 * it.
 */
using Solvane.Engine.Tests.Content;

namespace Solvane.Engine.Tests;

public sealed class AnimatorTests : IDisposable
{
    /// <summary>
    /// Keys are pairs of time and value. A track without 'on' moves the panel itself, and a change
    /// without 'from' works from any state. The numbers in the tests are worked out from these
    /// keys, so a change here alters them too.
    /// </summary>
    private const string Animation = """
        <Animation>
          <State name="Still" tag="rest" clip="still"/>
          <State name="Fade" clip="fade"/>
          <State name="Open" clip="open" behaviour="OpenBehaviour"/>
          <On trigger="Fade" go="Fade"/>
          <On trigger="NoAnim" go="Still"/>
          <On from="Fade" flag="Opening" go="Open"/>
          <On from="Open" end="true" go="Still"/>
          <On number="AnimID" is="3" go="Fade"/>
          <Clip name="still"><Track on="plate" field="CanvasGroup.alpha" keys="0:1"/></Clip>
          <Clip name="fade" length="4" loop="true">
            <Track on="plate" field="CanvasGroup.alpha" keys="0:1 2:0 4:1"/>
            <Track field="scale" keys="0:1 4:3" ease="InQuad"/>
            <Event at="1" call="Ring"/>
          </Clip>
          <Clip name="open">
            <Track on="plate" field="active" keys="0:false 0.5:true"/>
            <Track on="plate" field="AnimatedPanel.level" keys="0:1 1:2"/>
            <Track field="AnimatedPanel.glow" keys="0:0 1:10"/>
          </Clip>
        </Animation>
        """;

    private readonly TestContent content = new(
        ("templates/AnimatedPanel.xml", """
            <AnimatedPanel Animator.file="Plate">
              <Object name="plate" add="CanvasGroup AnimatedPanel"/>
            </AnimatedPanel>
            """),
        ("animations/Plate.xml", Animation));

    private readonly HeadlessHost host;
    private readonly AnimatedPanel panel;
    private readonly Animator animator;
    private readonly CanvasGroup plate;

    public AnimatorTests()
    {
        host = HeadlessHost.Start(content: content.Folder);
        panel = host.Show<AnimatedPanel>();
        animator = panel.Object.Get<Animator>()!;
        plate = panel.Object.GetInChildren<CanvasGroup>()!;
    }

    public void Dispose()
    {
        // The host goes first, since it runs on the folder that is removed next.
        host.Dispose();
        content.Dispose();
    }

    [Fact]
    public void The_first_state_plays_until_a_trigger_or_a_number_cuts_to_another()
    {
        Assert.Equal(new AnimationState("Still", "rest", 0), animator.Current);
        animator.SetTrigger("Fade");
        // A trigger is only noted here, and the next step acts on it.
        Assert.Equal("Still", animator.Current.Name);
        // The extra frame takes up the trigger, so the clip then stands at 1 second. Alpha is
        // halfway from 1 to 0, and the eased scale is 1 + 2 x (1/4)^2 = 1.125.
        host.Run(1 + (1 / 60f));
        Assert.Equal(new AnimationState("Fade", "", 4), animator.Current);
        Assert.Equal(0.5f, plate.Alpha, 0.01f);
        Assert.Equal(1 + (2 / 16f), panel.Transform.LocalScale.X, 0.01f);
        Assert.True(panel.Animated > 50);

        // At 3 seconds alpha is on its way back from 0 to 1, again at one half.
        host.Run(2);
        Assert.Equal(0.5f, plate.Alpha, 0.01f);
        animator.SetTrigger("NoAnim");
        host.Step();
        // The clip of 'Still' holds alpha at 1, and one step is enough to leave the fade behind.
        Assert.Equal(1, plate.Alpha);
        animator.Set("AnimID", 3);
        host.Step();
        Assert.Equal("Fade", animator.Current.Name);
        Assert.Equal(0, EngineStats.AllocatedBytes);
        Assert.Empty(host.Errors);
    }

    [Fact]
    public void Events_come_once_a_loop_and_flags_and_ends_lead_on()
    {
        animator.SetTrigger("Fade");
        host.Run(9.2f);
        // The clip is 4 seconds long with its event at 1, so the calls fall at 1, 5 and 9 seconds.
        Assert.Equal(3, panel.Rings);

        animator.Set("Opening", true);
        host.Run(0.5f);
        Assert.Equal("Open", animator.Current.Name);
        Assert.Equal(1, animator.Behaviour<OpenBehaviour>()!.Entered);
        // Taking up the flag costs a frame, so the clip is just short of 0.5 seconds, where the
        // plate would become active. Glow is near 5 for the same reason, one frame being worth
        // about 0.17.
        Assert.False(plate.Object.ActiveSelf);
        Assert.Equal(5, panel.Glow, 0.3f);
        host.Run(0.6f);
        Assert.Equal("Still", animator.Current.Name);
        // The clip ends at its last key, 1 second. The step that passes the end must still write
        // the final value, or the level would not reach 2.
        Assert.Equal(2, plate.Object.Get<AnimatedPanel>()!.Level);
        Assert.Empty(host.Errors);
    }

    [Fact]
    public void Hiding_starts_afresh_and_switching_off_only_stops()
    {
        animator.SetTrigger("Fade");
        host.Run(1);
        var alpha = plate.Alpha;
        animator.Enabled = false;
        host.Run(1);
        Assert.Equal(alpha, plate.Alpha);
        animator.Enabled = true;
        host.Step();
        // The clip goes on from where it stopped. One frame moves alpha by about 0.008, well
        // within 0.02.
        Assert.Equal(alpha, plate.Alpha, 0.02f);

        panel.Object.SetActive(false);
        panel.Object.SetActive(true);
        // No step lies between, so switching the object on must itself set the first state and
        // apply its values.
        Assert.Equal("Still", animator.Current.Name);
        Assert.Equal(1, plate.Alpha);
    }

    [Fact]
    public void A_copy_moves_its_own_objects_only()
    {
        var copy = SceneObject.Clone(panel, panel.Transform.Parent);
        copy.Object.Get<Animator>()!.SetTrigger("Fade");
        host.Run(2);
        Assert.Equal(0, copy.Object.GetInChildren<CanvasGroup>()!.Alpha, 0.05f);
        // The copy must find its own plate below itself. If it kept the first panel's, this alpha
        // would fall as well.
        Assert.Equal(1, plate.Alpha);
    }

    [Fact]
    public void Faults_are_told_with_their_place_and_what_would_fit()
    {
        // Columns in the expected lines count from the indentation of the closing quotes, which C#
        // strips. Moving an inner line sideways therefore changes its number. The plate here has
        // no CanvasGroup, which is one of the faults.
        using var broken = new TestContent(
            ("templates/AnimatedPanel.xml", """<AnimatedPanel Animator.file="Broken"><Object name="plate"/></AnimatedPanel>"""),
            ("animations/Broken.xml", """
                <Animation>
                  <State name="Still" clip="stil"/>
                  <On trigger="Fade" go="Stil"/>
                  <On go="Still"/>
                  <Clip name="still" lenght="3">
                    <Track on="plat" field="CanvasGroup.alpha" keys="0:1"/>
                    <Track on="plate" field="CanvasGroup.alpha" keys="0:1"/>
                    <Track field="AnimatedPanel.glwo" keys="0:1"/>
                    <Track field="scale" keys="0:x"/>
                    <Track field="scale" keys="1:1 0:2"/>
                    <Event at="1" call="Rign"/>
                  </Clip>
                </Animation>
                """));

        var lines = ContentCheck.Run(broken.Folder);

        // One run reports ten faults, so the check must go on after each. Positions point at the
        // attribute, as in (2,23), or at the element, as in (4,4). Line endings are made equal
        // because a raw string takes those of its source.
        Assert.Equal(
            """
            animations/Broken.xml(2,23): There is no clip 'stil' (still?)
            animations/Broken.xml(3,22): There is no state 'Stil' (Still?)
            animations/Broken.xml(4,4): A change needs a trigger, flag, number or end
            animations/Broken.xml(5,22): Clip has no attribute 'lenght' (length?)
            animations/Broken.xml(6,6): AnimatedPanel has nothing below it that is named 'plat' (plate?)
            animations/Broken.xml(7,6): plate has no 'CanvasGroup'
            animations/Broken.xml(8,6): AnimatedPanel has no wired field 'glwo' (glow?)
            animations/Broken.xml(9,6): scale takes three numbers, not 'x'
            animations/Broken.xml(10,26): Keys are rising times with values, such as 0:1 2:0, not '0:2'
            animations/Broken.xml(11,6): Nothing here or above has the instance method 'Rign' (Ring?)
            """.ReplaceLineEndings("\n"),
            string.Join("\n", lines));
    }
}

public sealed class AnimatedPanel : Component
{
    /// <summary>
    /// Written by the 'glow' track through its name, although it is private.
    /// </summary>
    [Wired] private float glow;

    [Wired] public int Level { get; set; }

    public float Glow => glow;

    public int Rings { get; private set; }

    public int Animated { get; private set; }

    /// <summary>
    /// Counts the calls that follow from animation. The first test expects more than 50 in about 61
    /// frames.
    /// </summary>
    protected override void HandleAnimated() => Animated++;

    /// <summary>
    /// Called by name from the event in the XML, so renaming it breaks the clip.
    /// </summary>
    private void Ring() => Rings++;
}

public sealed class OpenBehaviour : StateBehaviour
{
    public int Entered { get; private set; }

    protected override void HandleEntered(Animator animator) => Entered++;
}
