/*
 * Plants a content folder full of deliberate mistakes and compares the whole report of
 * ContentCheck.Run with an expected text. The folder is all the check gets besides a set of
 * language keys; no host is started. Names in the XML are resolved against the sample components
 * of these tests, such as SamplePanel and Emote, so renaming a wired field or a handler there
 * changes the expected lines here. Every line is compared, so one missing, extra or misplaced
 * fault fails the test.
 */
namespace Solvane.Engine.Tests.Content;

public sealed class ContentCheckTests
{
    /// <summary>
    /// A place is line and column, both counted from 1, and points at the name of the element or
    /// attribute, not at its bracket. In Own.xml the first two tags take 20 and 24 characters, so
    /// the inner SamplePanel begins at 45 and its rowTemplate at 58.
    /// </summary>
    [Fact]
    public void All_faults_of_all_files_are_told_with_their_place_and_the_nearest_right_name()
    {
        // Some entries are sound and serve as the right names to suggest: SampleRow for
        // 'SampleRwo', Frame for 'Fram', the style heading for 'hading'. Bare.xml and
        // Other/bare.xml clash although folder and letter case differ. Ring and Ring2 include each
        // other, which is told once in each file.
        using var content = new TestContent(
            ("templates/SampleRow.xml", """<SampleRow><Label id="playerName"/></SampleRow>"""),
            ("templates/Shop/SamplePanel.xml", """
                <SamplePanel rowTemplate="SampleRwo" mood="Angri">
                  <ColumnLayout id="rosw" spacing="wide"/>
                  <Lable id="note" text="x"/>
                  <Image id="note" style="hading" anchor="topleft"/>
                  <Button onClick="OnClse" add="Masc" Image.sprit="x"/>
                  <Button onClick="OnTab(x)"/>
                  <Include file="Fram"/>
                  <Label key="helo">Hello</Label>
                  <Label id="marks"/><Image id="header.icon"/><Image id="header.icon"/>
                </SamplePanel>
                """),
            ("templates/Own.xml", """<SampleRow size="9"><Label id="playerName"/><SamplePanel rowTemplate="Own" rows="#"/></SampleRow>"""),
            ("templates/Bare.xml", "<SamplePanel/>"),
            ("templates/Broken.xml", "<Image>\n  <Label></Image>"),
            ("templates/Frame.xml", """<Image part="true"><Label id="unused"/></Image>"""),
            ("templates/Ring.xml", """<Image><Include file="Ring2"/></Image>"""),
            ("templates/Ring2.xml", """<Image><Include file="Ring"/></Image>"""),
            ("templates/Other/bare.xml", "<Image/>"),
            ("styles.xml", """<Styles><Style name="heading"/></Styles>"""),
            ("scenes/Start.xml", """<Scene><Camera size="big"/></Scene>"""),
            ("scenes/scenes.xml", """<Scenes layers="World"><Scene name="Strat"/></Scenes>"""));

        // The set holds the known language keys, so 'helo' is a fault and 'hello' its suggestion.
        var lines = ContentCheck.Run(content.Folder, new HashSet<string> { "hello" });

        // The lines stand in ordinal order of the files, capitals before small letters, then by
        // place. The literal has the line ends of this source file, so they are made "\n" before
        // comparing. The misspelt 'rosw' leaves rows unset, yet brings no second line saying that
        // rows must be set.
        Assert.Equal(
            """
            Bare.xml(1,2): SamplePanel.rowTemplate must be set
            Bare.xml(1,2): SamplePanel.rows must be set
            Broken.xml(2,12): The 'Label' start tag on line 2 position 4 does not match the end tag of 'Image'.
            Other/bare.xml: The name is taken by Bare.xml
            Own.xml(1,58): The template 'Own' names itself
            Ring.xml(1,17): Ring2 includes itself: Ring2 > Ring > Ring2
            Ring2.xml(1,17): Ring includes itself: Ring > Ring2 > Ring
            Shop/SamplePanel.xml(1,14): There is no template 'SampleRwo' (SampleRow?)
            Shop/SamplePanel.xml(1,38): SamplePanel.mood takes one of Calm, Angry, not 'Angri'
            Shop/SamplePanel.xml(2,17): SamplePanel has no wired field 'rosw' (rows?)
            Shop/SamplePanel.xml(2,27): ColumnLayout.spacing takes a number, not 'wide'
            Shop/SamplePanel.xml(3,4): There is no component 'Lable' (Label?)
            Shop/SamplePanel.xml(4,10): SamplePanel.note takes a Label, and note has none
            Shop/SamplePanel.xml(4,20): There is no style 'hading' (heading?)
            Shop/SamplePanel.xml(4,35): There is no anchor 'topleft' (top-left?)
            Shop/SamplePanel.xml(5,11): Nothing here or above has the instance method 'OnClse' (OnClose?)
            Shop/SamplePanel.xml(5,28): There is no component 'Masc' (Mask?)
            Shop/SamplePanel.xml(5,39): Image has no wired field 'sprit' (sprite?)
            Shop/SamplePanel.xml(6,11): 'OnTab' does not take what 'OnTab(x)' gives it
            Shop/SamplePanel.xml(7,12): There is no template 'Fram' (Frame?)
            Shop/SamplePanel.xml(8,10): There is no language key 'helo' (hello?)
            Shop/SamplePanel.xml(9,10): SamplePanel.marks takes a Label[], and marks has none
            Shop/SamplePanel.xml(9,54): Emote.icon is set twice
            scenes/Start.xml(1,16): size takes two numbers, not 'big'
            scenes/scenes.xml(1,31): There is no scene 'Strat' (Start?)
            """.ReplaceLineEndings("\n"),
            string.Join("\n", lines));
    }
}
