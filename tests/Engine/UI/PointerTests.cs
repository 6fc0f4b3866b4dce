/*
 * Plays the pointer and the keyboard against pages in a headless engine and checks which handlers
 * run. Most tests hand the Panel markup to TestContent as the template of PointerPanel, show it,
 * act through the host's Click, Drag and Wheel or through the raw input, and compare panel.Calls.
 * The raw input only takes effect when the host steps, which some tests use to let things change
 * between a press and its frame.
 */
using Solvane.Engine.Tests.Content;

namespace Solvane.Engine.Tests.UI;

public sealed class PointerTests
{
    /// <summary>
    /// The numbers here carry the tests: five rows of 100 in a list of 300 leave 200 to scroll, and
    /// a slider 200 wide with whole steps up to 10 has a step about every 20 pixels. The third and
    /// fifth rows have no handler. The names in onClick and onChanged must match methods of
    /// PointerPanel.
    /// </summary>
    private const string Panel = """
        <PointerPanel anchor="stretch">
          <ScrollView name="list" size="400,300" content="#rows" add="Mask Touchable" scrollSensitivity="60">
            <ColumnLayout name="rows" anchor="stretch-top" SizeFitter.vertical="Preferred">
              <Button name="first" add="Image" LayoutElement.preferredHeight="100" onClick="OnRow(1)"/>
              <Button name="second" add="Image" LayoutElement.preferredHeight="100" onClick="OnRow(2)"/>
              <Button name="third" add="Image" LayoutElement.preferredHeight="100"/>
              <Button name="fourth" add="Image" LayoutElement.preferredHeight="100" onClick="OnRow(4)"/>
              <Button name="fifth" add="Image" LayoutElement.preferredHeight="100"/>
            </ColumnLayout>
          </ScrollView>
          <Slider name="amount" anchor="bottom" at="0,40" size="200,40" max="10" wholeNumbers="true" handle="#knob" onChanged="OnAmount">
            <Image name="knob" anchor="0,0,0,1" size="20,0"/>
          </Slider>
          <Object name="choices" anchor="right" size="300,100" add="ToggleGroup">
            <Toggle name="left" add="Image" anchor="left" size="100" group="#choices" isOn="true" onChanged="OnChoice"/>
            <Toggle name="right" add="Image" anchor="right" size="100" group="#choices" onChanged="OnChoice"/>
          </Object>
        </PointerPanel>
        """;

    [Fact]
    public void Whoever_misspells_an_element_reads_which_one_they_meant()
    {
        using var content = new TestContent(("templates/PointerPanel.xml", Panel));
        using var host = HeadlessHost.Start(content: content.Folder);
        host.Show<PointerPanel>();

        // A name that is not there gets a similar one as a hint. An index beyond the elements of a
        // name that does exist gets none, since the name was right.
        Assert.Equal("There is no list/secnod (second?).", Refuse("list/secnod"));
        Assert.Equal("There is no second[2].", Refuse("second[2]"));

        string Refuse(string name) => Assert.Throws<InvalidOperationException>(() => host.Click(name)).Message;
    }

    [Fact]
    public void A_drag_scrolls_the_list_and_is_no_click_on_the_row_under_it()
    {
        using var content = new TestContent(("templates/PointerPanel.xml", Panel));
        using var host = HeadlessHost.Start(content: content.Folder);
        var panel = host.Show<PointerPanel>();
        var list = host.Find("list").Get<ScrollView>()!;

        host.Click("second");
        Assert.Equal(["row 2"], panel.Calls);
        // 1 is the top of the list and 0 its end. The click must not have moved it.
        Assert.Equal(1, list.VerticalNormalizedPosition);

        host.Drag(new Vector2(960, 450), new Vector2(960, 550), 0.2f);
        Assert.Equal(["row 2"], panel.Calls);
        // Of the 200 that can be scrolled the drag covers 100, so the place is about 1 - 100 / 200
        // = 0.5.
        Assert.InRange(list.VerticalNormalizedPosition, 0.4f, 0.6f);

        // The list may still be gliding after the drag, so it gets a second to come to rest before
        // the wheel turns.
        host.Run(1);
        host.Wheel(-10);
        host.Run(1);
        Assert.Equal(0, list.VerticalNormalizedPosition, 0.001f);
        host.Click("fourth");
        Assert.Equal(["row 2", "row 4"], panel.Calls);
        // At the end of the list only the last three rows are in view. A row that the mask hides
        // cannot be clicked, and the host says so instead of doing nothing.
        Assert.Throws<InvalidOperationException>(() => host.Click("first"));

        // A press that stops the running list is no click either.
        list.Velocity = new Vector2(0, -900);
        // With the list near its end, the middle of the view lies over the fourth row, whose
        // handler would add a second "row 4" if the press counted as a click.
        host.Platform.Input.Pointer = new Vector2(960, 540);
        host.Step();
        host.Platform.Input.Press(PointerButton.Left);
        host.Step();
        host.Platform.Input.Release(PointerButton.Left);
        host.Step();
        Assert.Equal(["row 2", "row 4"], panel.Calls);
    }

    [Fact]
    public void A_click_counts_where_it_was_made_although_the_frame_comes_later()
    {
        using var content = new TestContent(("templates/PointerPanel.xml", Panel));
        using var host = HeadlessHost.Start(content: content.Folder);
        var panel = host.Show<PointerPanel>();
        var hand = host.Platform.Input;

        // Press, release and the move to another row all happen before a frame runs. The click
        // must go to the place the pointer had at the press, not to where the frame finds it.
        hand.Pointer = Elements.Reach(host.Find("second"));
        hand.Press(PointerButton.Left);
        hand.Release(PointerButton.Left);
        hand.Pointer = Elements.Reach(host.Find("first"));
        host.Run(0.1f);
        Assert.Equal(["row 2"], panel.Calls);
    }

    [Fact]
    public void A_click_is_for_what_lay_there_when_the_player_aimed()
    {
        using var content = new TestContent(("templates/PointerPanel.xml", Panel));
        using var host = HeadlessHost.Start(content: content.Folder);
        var panel = host.Show<PointerPanel>();
        // The point is taken while the first row is still there, and is used again after other
        // rows have moved under it.
        var top = Elements.Reach(host.Find("first"));
        host.Run(0.5f);

        // The next row moves up, before the pointer has arrived.
        host.Find("first").SetActive(false);
        // A drag from a point to itself in no time is a plain click there, without asking which
        // element is under it. The second row has only just arrived, so it gets nothing. Half a
        // second later the same click is meant for it.
        host.Drag(top, top, 0);
        Assert.Empty(panel.Calls);
        host.Run(0.5f);
        host.Drag(top, top, 0);
        Assert.Equal(["row 2"], panel.Calls);

        // As long as a slow frame lasts, the player sees the one before.
        host.Run(0.5f);
        host.Find("second").SetActive(false);
        host.Find("third").SetActive(false);
        // The fourth row now moves to the top. The frame of 0.6 seconds is longer than the half
        // second that was enough above, but the player saw nothing new during it, so no "row 4"
        // may appear.
        host.Platform.Input.Press(PointerButton.Left);
        host.Platform.Input.Release(PointerButton.Left);
        host.Step(0.6f);
        host.Step();
        Assert.Equal(["row 2"], panel.Calls);
    }

    [Fact]
    public void A_slider_follows_the_pointer_in_whole_steps()
    {
        using var content = new TestContent(("templates/PointerPanel.xml", Panel));
        using var host = HeadlessHost.Start(content: content.Folder);
        var panel = host.Show<PointerPanel>();
        var slider = host.Find("amount").Get<Slider>()!;

        // The pointer ends far above the slider, at a height of 300. Once taken, the handle
        // follows it sideways all the same. 960 is the middle of the slider, so the value is 5.
        host.Drag(new Vector2(861, 60), new Vector2(960, 300), 0.1f);
        Assert.Equal(5, slider.Value);
        Assert.Equal("amount 5", panel.Calls[^1]);
        // The pointer moves in more frames than there are steps, but the handler is called only
        // when the rounded value changes.
        Assert.Equal(panel.Calls.Distinct(), panel.Calls);

        // Taken at its edge, the handle stays, and goes from there with the first pixels.
        host.Drag(new Vector2(978, 60), new Vector2(979, 60), 0.1f);
        // On a slider from 860 to 1060, 979 alone would mean 5.95, so a handle that jumped to the
        // pointer would show 6. It moves by one pixel instead and stays at 5. Twelve pixels are
        // more than half a step and lead to 6.
        Assert.Equal(5, slider.Value);
        host.Drag(new Vector2(978, 60), new Vector2(990, 60), 0.1f);
        Assert.Equal(6, slider.Value);

        // NaN must not stick: the next value is taken and rounded, 7.6 to 8. Neither call reaches
        // the handler, so its last entry is still the 6.
        slider.SetSilently(float.NaN);
        slider.SetSilently(7.6f);
        Assert.Equal((8, "amount 6"), (slider.Value, panel.Calls[^1]));
    }

    [Fact]
    public void One_toggle_of_a_group_is_always_on()
    {
        using var content = new TestContent(("templates/PointerPanel.xml", Panel));
        using var host = HeadlessHost.Start(content: content.Folder);
        var panel = host.Show<PointerPanel>();
        var (left, right) = (host.Find("left").Get<Toggle>()!, host.Find("right").Get<Toggle>()!);

        // A click on the toggle that is on would leave the group with none, so it changes nothing
        // and calls no handler. The list below therefore holds only the second click, with the old
        // toggle going off before the new one comes on.
        host.Click("left");
        Assert.True(left.IsOn);
        host.Click("right");
        Assert.Equal((false, true), (left.IsOn, right.IsOn));
        Assert.Equal(["choice False", "choice True"], panel.Calls);
    }

    [Fact]
    public void A_switched_off_group_takes_no_clicks_and_a_handler_that_throws_stops_nobody()
    {
        using var content = new TestContent(("templates/PointerPanel.xml", Panel));
        using var host = HeadlessHost.Start(content: content.Folder);
        var panel = host.Show<PointerPanel>();
        var button = host.Find("second").Get<Button>()!;
        // The handler from the markup runs first, then these two in the order they were added. The
        // exception ends up in host.Errors, once, and the last handler still runs.
        button.Clicked.Add(() => throw new InvalidOperationException("broken"));
        button.Clicked.Add(() => panel.Calls.Add("after"));

        host.Click("second");
        Assert.Equal(["row 2", "after"], panel.Calls);
        Assert.Contains("broken", Assert.Single(host.Errors));

        // The group covers the whole panel. It stops the pointer and also a Click called from
        // code, so the count stays at 2.
        panel.Object.Add<CanvasGroup>().Interactable = false;
        host.Click("second");
        button.Click();
        Assert.Equal(2, panel.Calls.Count);
    }

    [Fact]
    public void A_control_that_fails_when_enter_is_pressed_stops_nobody()
    {
        using var stage = new Stage();
        var button = stage.Put<Button>();
        // Used is static and would outlive this test, so the handler has to be taken off in the
        // finally block, or it would throw in other tests too.
        Selectable.Used += Fail;
        try
        {
            // Return goes to the selected control, so the button must be selected first.
            button.Select();
            stage.Host.Press(KeyCode.Return);
        }
        finally
        {
            Selectable.Used -= Fail;
        }
        Assert.Contains("no sound", Assert.Single(stage.Host.Errors));

        static void Fail(Selectable control) => throw new InvalidOperationException("no sound");
    }

    /// <summary>As in rows that only sometimes lead somewhere, on a page that is shown later.</summary>
    [Fact]
    public void A_control_that_is_off_before_it_is_first_shown_has_the_looks_of_its_kind()
    {
        const string page = """
            <PointerPanel anchor="stretch">
              <Object name="page" active="false"><Button name="veil" add="Image" target="#" looks.normal="#FFFFFF00"/></Object>
            </PointerPanel>
            """;
        using var content = new TestContent(("templates/PointerPanel.xml", page));
        using var host = HeadlessHost.Start(content: content.Folder);
        // The page is not active yet, so the search has to include inactive objects. The button is
        // switched off before its page is shown for the first time.
        var veil = host.Show<PointerPanel>().Object.GetInChildren<Button>(inactive: true)!;
        veil.Enabled = false;
        veil.Transform.Parent!.Object.SetActive(true);
        host.Step();

        // The alpha of the normal look is 00, and the button must be just as invisible although it
        // is switched off.
        Assert.Equal(0, veil.Target!.Tint.A);
    }
}
