/*
 * Builds objects from XML templates in a headless host and checks layers, wiring, events and
 * cloning. Most tests share one set of files: SamplePanel includes Frame, Frame's texts use the
 * styles, and the panel refers to the SampleRow template and the Faces asset. A test writes the
 * files first, then starts a host on that folder, and then shows or clones a template. Disposal
 * runs the other way round, so the host is gone before its folder is deleted.
 */
namespace Solvane.Engine.Tests.Content;

public sealed class TemplateTests
{
    private const string Row = """
        <SampleRow><Label id="playerName" fontSize="30">Nobody</Label></SampleRow>
        """;

    /// <summary>
    /// The object with slot="true" receives what an including file puts inside its Include, apart
    /// from the Set elements, which change parts of the frame by name.
    /// </summary>
    private const string Frame = """
        <Image part="true" anchor="stretch" inset="10">
          <Label name="headerText" style="heading">Heading</Label>
          <Object name="body" slot="true" anchor="stretch" inset="0,0,0,80"/>
          <Button name="closeButton" anchor="top-right" size="64" Image.colour="#FF000080"/>
        </Image>
        """;

    /// <summary>
    /// heading builds on text: it keeps the colour and replaces the size 20 with 40.
    /// </summary>
    private const string Styles = """
        <Styles>
          <Style name="text" colour="#9AD5FE" fontSize="20"/>
          <Style name="heading" style="text" fontSize="40" bold="true"/>
        </Styles>
        """;

    /// <summary>
    /// The first emote's icon names headerText, which only comes with the Include further down, so
    /// references cannot be resolved while the elements are still being read in order. Ids ending
    /// in [] add to an array in the order of the file.
    /// </summary>
    private const string Panel = """
        <SamplePanel active="false" anchor="stretch" rowTemplate="SampleRow" steps="1,2.5" mood="Angry" header.key="top" data="Faces">
          <List field="emotes"><Item key="smile" icon="#headerText"/><Item key="wink"/></List>
          <Include file="Frame" inset="20">
            <Set name="headerText" fontSize="44">Blocked players</Set>
            <Set name="closeButton" onClick="OnClose"/>
            <ColumnLayout id="rows" anchor="stretch-top" spacing="8"/>
            <Label id="marks[]">a</Label>
            <Label id="marks[]">b</Label>
            <Image id="header.icon"/>
            <Button name="tab" onClick="SamplePanel.OnTab(2)"/>
            <Button name="angry" onClick="OnMood(Angry)"/>
            <Button name="show" onClick="OnShow(#headerText)"/>
            <Slider name="amount" onChanged="OnValue"/>
          </Include>
        </SamplePanel>
        """;

    /// <summary>
    /// Templates are found by file name alone: SampleRow lies in Rows and Frame in Shared, but the
    /// panel names neither folder.
    /// </summary>
    private static readonly (string, string)[] files =
    [
        ("templates/Rows/SampleRow.xml", Row),
        ("templates/Shared/Frame.xml", Frame),
        ("templates/SamplePanel.xml", Panel),
        ("styles.xml", Styles),
        ("data/Faces.xml", """<EmoteSet tint="#102030"><List field="emotes"><Item key="grin"/></List></EmoteSet>"""),
    ];

    [Fact]
    public void What_is_below_an_object_of_a_layer_belongs_to_it_unless_it_says_otherwise()
    {
        // door and bell name no layer and must get Houses from above, bell through two levels;
        // sign names its own.
        using var content = new TestContent(
            ("scenes/scenes.xml", """<Scenes layers="Ground,Houses,Signs"/>"""),
            ("templates/House.xml", """
                <Object objectLayer="Houses"><Object name="door"><Object name="bell"/></Object><Object name="sign" objectLayer="Signs"/></Object>
                """));
        using var host = HeadlessHost.Start(content: content.Folder);
        SceneObject.Clone(Templates.Find("House")!);

        Assert.Equal(
            [Layers.Index("Houses"), Layers.Index("Houses"), Layers.Index("Signs")],
            new[] { "door", "bell", "sign" }.Select(name => host.Find(name).Layer));
    }

    [Fact]
    public void A_window_is_wired_from_its_file_its_frame_and_its_styles()
    {
        using var content = new TestContent(files);
        using var host = HeadlessHost.Start(content: content.Folder);

        var panel = host.Show<SamplePanel>();

        var parts = panel.Parts;
        var name = parts.RowTemplate.PlayerName;
        // The element with the id rows is a ColumnLayout while the field is a UIRect, so wiring
        // takes the component of the field's type from that object. An object without a name is
        // called after its id.
        Assert.Equal(("rows", "playerName", 30f), (parts.Rows.Object.Name, name.Object.Name, name.FontSize));
        // The field holds the template itself, not a row made from it.
        Assert.True(parts.RowTemplate.Object.IsTemplate);
        // No element has the id note, which a nullable field allows.
        Assert.Null(parts.Note);
        Assert.Equal(["a", "b"], parts.Marks.Select(m => m.Text));
        Assert.Equal([1f, 2.5f], parts.Steps);

        var data = panel.Data;
        // Only the last part of a dotted id becomes the object's name: header.icon gives "icon",
        // and the prefix is put back here for the comparison.
        Assert.Equal((Mood.Angry, "top", "header.icon"), (data.Mood, data.Header.Key, "header." + data.Header.Icon!.Object.Name));
        Assert.Equal(["smile", "wink"], data.Emotes.Select(e => e.Key));
        // The tint #102030 is read as hexadecimal pairs: 16, 32, 48.
        Assert.Equal(("grin", Colour.FromBytes(16, 32, 48)), (data.Data!.Emotes[0].Key, data.Data.Tint));

        var heading = host.Find("headerText").Get<Label>()!;
        // Three sources meet here: bold comes from the style heading, while the Set in the panel
        // replaces both the frame's text and the style's size, 40, with its own 44.
        Assert.Equal(("Blocked players", 44f, true), (heading.Text, heading.FontSize, heading.Bold));
        Assert.Equal(Colour.FromBytes(0x9A, 0xD5, 0xFE), heading.Colour);
        Assert.Same(heading, data.Emotes[0].Icon);
        Assert.Equal("body", parts.Rows.Parent!.Object.Name);
        // A stretched rect's SizeDelta is minus the sum of opposite insets: 0 across and 80 down
        // give (0, -80).
        Assert.Equal(new Vector2(0, -80), ((UIRect)parts.Rows.Parent).SizeDelta);
        // The Include's inset of 20 replaces the frame's own 10: twice 20 gives -40, where 10
        // would give -20.
        Assert.Equal(new Vector2(-40, -40), ((UIRect)parts.Rows.Parent.Parent!).SizeDelta);
        Assert.Empty(host.Errors);
    }

    [Fact]
    public void Events_call_the_nearest_operation_with_their_constant_or_value_in_each_copy()
    {
        using var content = new TestContent(files);
        using var host = HeadlessHost.Start(content: content.Folder);
        var panel = host.Show<SamplePanel>();
        // Copied before anything is raised, so both Calls lists start empty and a handler bound to
        // the wrong panel shows up in one of them.
        var other = SceneObject.Clone(panel, panel.Transform.Parent);

        foreach (var name in (string[])["closeButton", "tab", "angry", "show"])
            host.Find(name).Get<Button>()!.Clicked.Raise();
        // onChanged names OnValue without brackets, so the handler gets the value of the event;
        // the buttons above pass the constant written in their brackets, if any.
        host.Find("amount").Get<Slider>()!.Changed.Raise(0.5f);

        Assert.Equal(["close", "tab 2", "mood Angry", "show Blocked players", "value 0.5"], panel.Calls);
        Assert.Empty(other.Calls);

        // The first button of the copy is tab, not closeButton: the search goes down into the
        // frame's body, which stands before closeButton, and tab is the first button in it.
        other.Object.GetInChildren<Button>()!.Clicked.Raise();
        Assert.Equal(["tab 2"], other.Calls);
    }

    [Fact]
    public void A_clone_refers_to_its_own_parts_and_shares_what_lies_outside()
    {
        using var content = new TestContent(files);
        using var host = HeadlessHost.Start(content: content.Folder);
        var first = host.Show<SamplePanel>();

        // Often enough that the copier has compiled itself.
        for (var i = 0; i < 12; i++)
        {
            var copy = SceneObject.Clone(first, first.Transform.Parent);
            var (parts, data) = (copy.Parts, copy.Data);
            // A reference to a part of the panel must point to the same part of the copy, also
            // when it sits in an array or inside a plain object such as header.
            Assert.True(parts.Rows.IsWithin(copy.Transform) && parts.Marks[1].Transform.IsWithin(copy.Transform));
            Assert.True(data.Header.Icon!.Transform.IsWithin(copy.Transform) && data.Emotes[0].Icon!.Transform.IsWithin(copy.Transform));
            Assert.NotSame(first.Data.Header, data.Header);
            Assert.NotSame(first.Parts.Steps, parts.Steps);
            Assert.Equal([1f, 2.5f], parts.Steps);
            // The row template and the asset lie outside the panel's own tree, so all copies keep
            // the same ones.
            Assert.Same(first.Parts.RowTemplate, parts.RowTemplate);
            Assert.Same(first.Data.Data, data.Data);
            Assert.Equal(Mood.Angry, data.Mood);
        }
    }

    [Fact]
    public void An_id_can_pass_the_nearest_field_and_a_value_can_come_from_another_one()
    {
        // Both labels stand inside the inner panel. The one with to="OuterPanel" passes the inner
        // panel, which is only a SamplePanel, and fills the outer note. "#outer.rowTemplate" takes
        // the value of a field of the object called outer.
        using var content = new TestContent(
            ("templates/SampleRow.xml", Row),
            ("templates/OuterPanel.xml", """
                <OuterPanel name="outer" anchor="stretch" rowTemplate="SampleRow" rows="#" mood="Angry">
                  <SamplePanel name="inner" rowTemplate="#outer.rowTemplate" rows="#">
                    <Label id="note" to="OuterPanel">far</Label>
                    <Label id="note">near</Label>
                  </SamplePanel>
                </OuterPanel>
                """));
        using var host = HeadlessHost.Start(content: content.Folder);

        var outer = host.Show<OuterPanel>();
        var inner = host.Find("inner").Get<SamplePanel>()!;

        Assert.Equal(("far", "near"), (outer.Note!.Text, inner.Note!.Text));
        Assert.Same(outer.Parts.RowTemplate, inner.Parts.RowTemplate);
        Assert.Empty(host.Errors);
    }
}
