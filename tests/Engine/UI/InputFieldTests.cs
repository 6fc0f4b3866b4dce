/*
 * Checks text fields and drop-downs by driving a headless host with clicks, keys and typed text,
 * as a player would. The constructor starts the host on a content folder with one template, clones
 * that under a canvas and steps once, so every test begins with the same named fields. After that
 * it listens to the field "name", whose changes and ends of editing collect in events. What is
 * sent straight to host.Platform.Input waits for the next Step, so a test can put several keys
 * into one frame.
 */
using Solvane.Engine.Tests.Content;

namespace Solvane.Engine.Tests.UI;

public sealed class InputFieldTests : IDisposable
{
    /// <summary>
    /// The tests lean on these values: a limit of 13 on name, none on amount, and 0 with several
    /// lines on letter. The mask around letterText is the view in which that label scrolls.
    /// </summary>
    private readonly TestContent content = new(("templates/Fields.xml", """
        <Object anchor="stretch" add="CanvasGroup">
          <Touchable name="beside" at="0,-200" size="400,50"/>
          <InputField name="name" size="400,50" textLabel="#nameText" placeholder="#hint" limit="13" add="Touchable">
            <Label name="hint" anchor="stretch">Name</Label>
            <Label name="nameText" anchor="stretch" wrap="false"/>
          </InputField>
          <InputField name="amount" at="0,-100" size="400,50" textLabel="#amountText" kind="Number" add="Touchable">
            <Label name="amountText" anchor="stretch" wrap="false"/>
          </InputField>
          <InputField name="letter" at="0,320" size="400,150" textLabel="#letterText" multiLine="true" limit="0" add="Touchable">
            <Object anchor="stretch" add="Mask"><Label name="letterText" anchor="stretch"/></Object>
          </InputField>
          <Dropdown name="colour" at="0,200" size="400,50" caption="#caption" list="#list" item="#item" add="Touchable">
            <List field="options"><Item>Red</Item><Item>Green</Item><Item>Blue</Item></List>
            <Label name="caption" anchor="stretch"/>
            <ColumnLayout name="list" anchor="stretch-bottom" pivot="0.5,1" size="0,0" SizeFitter.vertical="Preferred">
              <Toggle name="item" add="Touchable" LayoutElement.preferredHeight="40"><Label anchor="stretch"/></Toggle>
            </ColumnLayout>
          </Dropdown>
        </Object>
        """));

    private readonly HeadlessHost host;
    /// <summary>
    /// Holds the new text for a change, and "end", the text and whether it was submitted for the
    /// end of an edit, in the order they came.
    /// </summary>
    private readonly List<string> events = [];

    public InputFieldTests()
    {
        host = HeadlessHost.Start(content: content.Folder);
        var canvas = new SceneObject("canvas", null, rect: true).Add<Canvas>();
        SceneObject.Clone(Templates.Find("Fields")!, canvas.Transform);
        host.Step();
        Name.Changed.Add(text => events.Add(text));
        Name.EndEdit.Add(end => events.Add($"end {end.Text} {end.Submitted}"));
    }

    private InputField Name => host.Find("name").Get<InputField>()!;

    public void Dispose()
    {
        // The host goes first, as it was started on the folder that content owns.
        host.Dispose();
        content.Dispose();
    }

    [Fact]
    public void Typing_goes_to_the_selected_field_until_enter_escape_or_another_click()
    {
        // Setting the text from code raises Changed as well, which is why "Ann" comes first in
        // events.
        Name.Text = "Ann";
        Assert.False(Input.IsTyping);
        host.Click("name");
        host.Type(" <b>");
        Assert.True(Input.IsTyping);
        Assert.Equal("Ann <b>", Name.Text);
        // The field keeps the raw text while the label gets it escaped, so that <b> shows as
        // letters and is not read as markup.
        Assert.Equal(Label.Escape("Ann <b>"), host.Find("nameText").Get<Label>()!.Text);

        host.Press(KeyCode.Return);
        Assert.Equal(["Ann", "Ann <b>", "end Ann <b> True"], events);
        Assert.False(Input.IsTyping);

        events.Clear();
        host.Click("name");
        host.Type("x");
        // Escape brings back the text from the start of the edit, reports that as a change and
        // then ends the edit unsubmitted.
        host.Press(KeyCode.Escape);
        Assert.Equal(["Ann <b>x", "Ann <b>", "end Ann <b> False"], events);

        // With KeepsDraft, Escape ends the edit but leaves the text as it is.
        Name.KeepsDraft = true;
        host.Click("name");
        host.Type("x");
        host.Press(KeyCode.Escape);
        Assert.Equal(("Ann <b>x", false), (Name.Text, Input.IsTyping));
        Name.Text = "Ann <b>";

        host.Click("name");
        host.Click("amount");
        // A number field drops letters and minus signs, which leaves 123. Its events are not
        // recorded, so the unsubmitted end of name is still the last one.
        host.Type("-1a2-3");
        Assert.Equal("end Ann <b> False", events[^1]);
        Assert.Equal("123", host.Find("amount").Get<InputField>()!.Text);
    }

    /// <summary>Elsewhere letters are keys of the game.</summary>
    [Fact]
    public void Words_go_on_after_enter_or_a_click_beside_the_field_while_its_window_is_in_front()
    {
        host.Click("name");
        host.Type("one");
        host.Press(KeyCode.Return);
        // Enter has ended the edit, yet the next letters take it up again at the end of the text.
        host.Type(" two");
        host.Click("beside");
        host.Press(KeyCode.Backspace);
        Assert.Equal("one tw", Name.Text);

        host.Press(KeyCode.Return);
        // Anchored from corner to corner it lies over the whole canvas, and letters do not reach
        // the field until it is destroyed.
        var cover = new SceneObject("cover", Name.Object.GetInParents<Canvas>()!.Transform).Add<Touchable>();
        (cover.UIRect!.AnchorLow, cover.UIRect.AnchorHigh) = (default, Vector2.One);
        host.Type("lost");
        SceneObject.Destroy(cover.Object);
        host.Type("o");
        Assert.Equal("one two", Name.Text);

        // A click where nothing catches touches makes the field let go, unlike the click on
        // "beside".
        host.Drag(new Vector2(5, 5), new Vector2(5, 5), 0.1f);
        host.Type("lost");
        host.Click("amount");
        host.Type("12");
        host.Press(KeyCode.Return);
        // A number field does not take its edit up again after Enter, so the 3 is lost.
        host.Type("3");
        Assert.Equal(("one two", "12", false), (Name.Text, host.Find("amount").Get<InputField>()!.Text, Input.IsTyping));
    }

    [Fact]
    public void Keys_edit_whole_letters_words_and_selections_within_the_limit()
    {
        host.Click("name");
        // The last letter is one emoji of five UTF-16 units; with the eight before it, it just
        // fits the limit of 13. One Backspace removes it whole.
        host.Type("one two 👩‍🚀");
        host.Press(KeyCode.Backspace);
        Assert.Equal("one two ", Name.Text);

        With(KeyCode.LeftControl, KeyCode.Backspace);
        Assert.Equal("one ", Name.Text);

        With(KeyCode.LeftShift, KeyCode.Home);
        With(KeyCode.LeftControl, KeyCode.X);
        Assert.Equal(("", "one "), (Name.Text, Application.Clipboard));
        // Three pastes give 12 characters, so the fourth, hasty one has room for just the "o".
        for (var i = 0; i < 3; i++)
            With(KeyCode.LeftControl, KeyCode.V);

        // A hasty hand has let both go before the next frame.
        host.Platform.Input.Press(KeyCode.LeftControl);
        host.Step();
        host.Platform.Input.Press(KeyCode.V);
        host.Platform.Input.Release(KeyCode.V);
        host.Platform.Input.Release(KeyCode.LeftControl);
        host.Step();
        Assert.Equal("one one one o", Name.Text);

        host.Press(KeyCode.Home);
        host.Press(KeyCode.Delete);
        With(KeyCode.LeftControl, KeyCode.RightArrow);
        host.Type("!");
        Assert.Equal("ne !one one o", Name.Text);

        // What other programs copy may have several lines.
        With(KeyCode.LeftControl, KeyCode.A);
        Application.Clipboard = "one\r\ntwo\tx\n";
        // The line break of two characters and the tab each become one space, and the break at the
        // end is dropped.
        With(KeyCode.LeftControl, KeyCode.V);
        Assert.Equal("one two x", Name.Text);

        // Without a limit of its own, a field still takes no whole book.
        Application.Clipboard = new string('7', 100_000);
        host.Click("amount");
        With(KeyCode.LeftControl, KeyCode.V);
        Assert.Equal(2000, host.Find("amount").Get<InputField>()!.Text.Length);
    }

    /// <summary>What players mean by a number is taken; what is left out shows.</summary>
    [Theory]
    [InlineData("amount", " 1,200 ", "1200", false)]
    [InlineData("amount", "1.200\n", "1200", false)]
    [InlineData("amount", "１２", "12", false)]
    [InlineData("amount", "12k", "12", true)]
    [InlineData("amount", "12,34,567", "1234567", false)]
    [InlineData("amount", "1,234.50", "1234", true)]
    [InlineData("amount", "[320, 82]", "320", true)]
    [InlineData("name", "thirteen part", "thirteen part", false)]
    [InlineData("name", " thirteen part", "thirteen part", false)]
    [InlineData("name", "thirteen parts", "thirteen part", true)]
    [InlineData("name", "whole letter👍🏽", "whole letter", true)]
    public void A_field_turns_red_for_a_moment_when_it_does_not_take_all(string field, string pasted, string taken, bool isRefused)
    {
        var input = host.Find(field).Get<InputField>()!;
        // With a fade of 0 the tint is there at once and can be compared without waiting.
        var red = new Colour(1, 0, 0);
        (input.Target, input.Looks.Refusing, input.Looks.Fade) = (input.TextLabel, red, 0);
        host.Click(field);
        Application.Clipboard = pasted;
        With(KeyCode.LeftControl, KeyCode.V);
        // Marks that group digits are dropped without red, so 1.200 is 1200, but the .50 of
        // 1,234.50 is refused. Spaces at the ends do not count as refused either. The limit counts
        // UTF-16 units and splits no letter: "whole letter" has 12, the emoji 4 more, so the emoji
        // is left out as a whole.
        Assert.Equal(taken, input.Text);
        Assert.Equal(isRefused ? red : Colour.White, input.TextLabel.Tint);

        host.Run(1);
        Assert.Equal(Colour.White, input.TextLabel.Tint);
    }

    [Fact]
    public void What_is_typed_within_one_slow_frame_keeps_its_order()
    {
        host.Click("name");
        var keyboard = host.Platform.Input;
        keyboard.Type("tj");
        keyboard.Press(KeyCode.Backspace);
        keyboard.Type("he");
        // Enter submits "the" in the middle of the frame, and the "!" behind it takes the edit up
        // again.
        keyboard.Press(KeyCode.Return);
        keyboard.Type("!");
        host.Step();
        Assert.Equal(("the!", true), (Name.Text, Name.IsEditing));
        Assert.Contains("end the True", events);

        Application.Clipboard = " end";
        keyboard.Press(KeyCode.LeftControl);
        keyboard.Press(KeyCode.V);
        keyboard.Release(KeyCode.LeftControl);
        // Control is up again by now, so this is a plain letter. Read as the command to select
        // all, it would let the "a" replace the whole text.
        keyboard.Press(KeyCode.A);
        keyboard.Type("a");
        host.Step();
        Assert.Equal("the! enda", Name.Text);
    }

    [Fact]
    public void Changes_are_taken_back_word_by_word()
    {
        Name.Text = "old";
        host.Click("name");
        With(KeyCode.LeftControl, KeyCode.A);
        foreach (var letter in "ab cd")
            host.Type($"{letter}");
        host.Press(KeyCode.Backspace);

        // The Backspace is one step and "cd" another, while the space, the "b" and the "a" that
        // replaced the selection are taken back singly. The sixth undo finds nothing left and
        // changes nothing.
        foreach (var former in new[] { "ab cd", "ab ", "ab", "a", "old", "old" })
        {
            With(KeyCode.LeftControl, KeyCode.Z);
            Assert.Equal(former, Name.Text);
        }

        With(KeyCode.LeftControl, KeyCode.Y);
        With(KeyCode.LeftControl, KeyCode.Y);
        Assert.Equal("ab", Name.Text);
        With(KeyCode.LeftControl, KeyCode.Z);
        With(KeyCode.LeftControl, KeyCode.Z);
        // A new change drops what could be redone, so the Control+Y after it does nothing. Escape
        // then puts back "old", and that can itself be undone, which gives "old!".
        host.Type("!");
        With(KeyCode.LeftControl, KeyCode.Y);
        host.Press(KeyCode.Escape);
        With(KeyCode.LeftControl, KeyCode.Z);
        Assert.Equal("old!", Name.Text);
    }

    [Theory]
    [InlineData(KeyCode.Delete)]
    [InlineData(KeyCode.Backspace)]
    public void The_caret_is_where_it_was_when_a_removed_letter_comes_back(KeyCode key)
    {
        Name.Text = "old";
        host.Click("name");
        host.Press(KeyCode.End);
        host.Press(KeyCode.LeftArrow);
        // Delete takes the "d" behind the caret, Backspace the "l" before it; either way, undoing
        // has to leave the caret at index 2.
        host.Press(key);
        With(KeyCode.LeftControl, KeyCode.Z);
        host.Type("|");
        Assert.Equal("ol|d", Name.Text);
    }

    [Fact]
    public void A_secret_is_neither_copied_nor_cut_out()
    {
        (Name.Kind, Name.Text, Application.Clipboard) = (InputKind.Secret, "key", "other");
        host.Click("name");
        With(KeyCode.LeftControl, KeyCode.A);
        // Cutting is refused as a whole: the text stays, and so does the clipboard.
        With(KeyCode.LeftControl, KeyCode.X);
        Assert.Equal(("key", "other"), (Name.Text, Application.Clipboard));
    }

    [Fact]
    public void A_press_puts_the_caret_between_the_letters_under_it()
    {
        Name.Text = "iiiiWWWW";
        host.Click("name");
        var label = host.Find("nameText").Get<Label>()!;
        // 200 is half the field's width, used straight as pixels, so this needs a screen on which
        // one canvas unit is one pixel.
        var left = Elements.Reach(Name.Object).X - 200;
        var narrow = TextMeasure.Size("iiii", label.FontSize).X;

        // The end lies two pixels into the first W, nearer to its left edge, so just the four
        // narrow letters are selected and replaced.
        host.Drag(new Vector2(left + 1, 540), new Vector2(left + narrow + 2, 540), 0.1f);
        host.Type("-");
        Assert.Equal("-WWWW", Name.Text);
    }

    /// <summary>Numbers that are copied from a list of contacts begin with a mark that cannot be seen.</summary>
    [Fact]
    public void The_caret_stands_behind_the_last_letter_also_of_a_text_with_marks_that_cannot_be_seen()
    {
        Name.Text = "\u202d555";
        var label = host.Find("nameText").Get<Label>()!;
        // The text has four characters, three of them visible. Places must count the hidden one,
        // or the caret would stop before the last 5.
        Assert.Equal(Name.Text.Length, CaretPlaces.At(label, Name.Text, new Vector2(float.MaxValue, 0)));
        Assert.True(CaretPlaces.Of(label, Name.Text, 4).X > CaretPlaces.Of(label, Name.Text, 3).X);
    }

    [Fact]
    public void Among_several_lines_home_and_end_stay_on_theirs()
    {
        (Name.MultiLine, Name.Limit, host.Find("nameText").Get<Label>()!.Wrap) = (true, 0, true);
        host.Click("name");
        host.Type("first\nsecond\nthird");
        host.Press(KeyCode.UpArrow);
        host.Press(KeyCode.Home);
        host.Type("<");
        host.Press(KeyCode.End);
        host.Type(">");
        Assert.Equal("first\n<second>\nthird", Name.Text);

        // With Control, Home goes to the start of the whole text and not of the line.
        With(KeyCode.LeftControl, KeyCode.Home);
        host.Type("|");
        Assert.Equal("|first\n<second>\nthird", Name.Text);
    }

    [Fact]
    public void A_long_letter_stays_in_sight_and_takes_the_caret_where_the_player_sees_it()
    {
        var letter = host.Find("letter").Get<InputField>()!;
        var label = host.Find("letterText").Get<Label>()!;
        letter.Text = string.Concat(Enumerable.Range(10, 80).Select(i => $"{i} is a line that has to go on below it\n"));
        host.Step();

        // The press that begins the edit moves nothing: it is the sixth letter of the second line that is meant.
        Press(label, letter.Text.IndexOf("a line", StringComparison.Ordinal));
        host.Type("|");
        Assert.StartsWith("10 is |a line", letter.Text, StringComparison.Ordinal);

        With(KeyCode.LeftControl, KeyCode.End);
        AssertShows(letter, letter.Text.Length);
        // The caret check alone would not notice a picture that stays old, so typing must also
        // send something new to the display.
        var uploads = host.Platform.Display.Uploads;
        host.Type("end");
        Assert.True(host.Platform.Display.Uploads > uploads, "Nothing is painted.");

        host.Press(KeyCode.PageUp);
        host.Press(KeyCode.PageUp);
        host.Platform.Input.Pointer = Elements.Reach(letter.Object);
        host.Wheel(100);
        host.Run(1);
        AssertShows(letter, 0);

        // A text that fits takes the scrolling back at once, without a step in between.
        letter.Text = "short";
        Assert.Equal(default, label.UIRect!.AnchoredPosition);
    }

    [Fact]
    public void The_end_of_a_line_is_on_that_line_whether_it_wraps_or_is_empty()
    {
        var letter = host.Find("letter").Get<InputField>()!;
        var label = host.Find("letterText").Get<Label>()!;
        letter.Text = "This line is so long that it has to go on below";
        host.Click("letter");
        With(KeyCode.LeftControl, KeyCode.Home);
        host.Press(KeyCode.End);
        host.Type("|");
        // Where a line wraps, its end and the start of the next can share an index. The bar shows
        // where End put the caret, which has to be at the height of the first letter.
        var end = letter.Text.IndexOf('|', StringComparison.Ordinal);
        Assert.Equal(CaretPlaces.Of(label, letter.Text, 0).Y, CaretPlaces.Of(label, letter.Text, end).Y);

        With(KeyCode.LeftControl, KeyCode.End);
        var last = CaretPlaces.Of(label, letter.Text, letter.Text.Length);
        host.Press(KeyCode.Return);
        var below = CaretPlaces.Of(label, letter.Text, letter.Text.Length);
        // Y grows upwards, so a caret on the next line has its top under the middle of the former
        // one. A break at the very end must already open an empty line.
        Assert.True(below.High.Y < last.Centre.Y, "The caret waits on the line before.");
        Assert.Equal(CaretPlaces.Of(label, letter.Text, 0).X, below.X);

        host.Press(KeyCode.UpArrow);
        host.Press(KeyCode.DownArrow);
        host.Type("x");
        Assert.EndsWith("below\nx", letter.Text, StringComparison.Ordinal);
    }

    [Fact]
    public void What_a_button_writes_comes_where_the_player_was_writing()
    {
        host.Click("name");
        host.Type("see you");
        With(KeyCode.LeftControl, KeyCode.LeftArrow);
        host.Click("amount");
        // Write inserts where the caret was when the field lost the edit, before "you", and takes
        // the typing back from amount.
        Name.Write("👍 ");
        host.Type("+");
        Assert.Equal("see 👍 +you", Name.Text);
    }

    [Fact]
    public void A_double_click_chooses_a_word()
    {
        Name.Text = "one two's, x";
        var label = host.Find("nameText").Get<Label>()!;
        // Index 6 is the "o" of "two's". Two quick presses there choose the word with its
        // apostrophe but without the comma.
        Press(label, 6);
        Press(label, 6);
        host.Type("2");
        Assert.Equal("one 2, x", Name.Text);
    }

    [Fact]
    public void A_number_shows_all_its_digits_after_a_longer_one_was_edited()
    {
        var place = host.Find("amountText").Get<Label>()!.UIRect!;
        host.Click("amount");
        // 60 digits are wider than the field, so the label moves to the left to keep the caret in
        // view.
        host.Type(new string('8', 60));
        Assert.True(place.AnchoredPosition.X < 0);

        host.Click("name");
        // Setting the text from code has to move the label back, or the short number would stay
        // out of sight on the left.
        host.Find("amount").Get<InputField>()!.Text = "1208";

        Assert.Equal(0, place.AnchoredPosition.X);
    }

    [Fact]
    public void A_drop_down_opens_over_everything_and_closes_with_a_choice_or_a_click_beside_it()
    {
        var colour = host.Find("colour").Get<Dropdown>()!;
        colour.Changed.Add(i => events.Add($"{i}"));
        Assert.Equal("Red", colour.Caption!.Text);

        host.Click("colour");
        host.Click("option2");
        Assert.Equal(("Blue", false), (colour.Caption.Text, colour.IsOpen));

        host.Click("colour");
        // The open list lays a curtain over the rest, and Click throws when it cannot reach its
        // target.
        Assert.Throws<InvalidOperationException>(() => host.Click("name"));
        host.Click("curtain");
        Assert.False(colour.IsOpen);

        host.Click("colour");
        // Choosing the option that is already chosen raises no Changed, so events holds a single
        // 2.
        host.Click("option2");
        Assert.Equal(["2"], events);
        Assert.Empty(host.Errors);
    }

    /// <summary>
    /// With a tilt of 90 the canvas faces a camera that looks down, so up on the screen is no
    /// longer world y. The side to open to must come out the same in both cases.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(90)]
    public void A_drop_down_opens_upwards_where_the_screen_ends_below_it(float cameraTilt)
    {
        var camera = new SceneObject("camera").Add<Camera>();
        camera.IsView = true;
        camera.Transform.LocalAngles = new Vector3(cameraTilt, 0, 0);
        var colour = host.Find("colour").Get<Dropdown>()!;
        var below = colour.List.AnchoredPosition;
        // The button's lower edge is now at -525, which leaves 15 units on a canvas 1080 high, too
        // little for three options of 40.
        colour.UIRect!.AnchoredPosition = new Vector2(0, -500);
        host.Step();
        var button = Elements.Reach(colour.Object).Y;
        host.Click("colour");
        Assert.True(Elements.Reach(host.Find("option2")).Y > button);
        host.Click("option2");
        Assert.Equal("Blue", colour.Caption!.Text);

        colour.UIRect.AnchoredPosition = default;
        host.Step();
        button = Elements.Reach(colour.Object).Y;
        host.Click("colour");
        Assert.True(Elements.Reach(host.Find("option2")).Y < button);
        // Opening upwards has moved the list, so opening downwards must put it back exactly where
        // the template had it.
        Assert.Equal(below, colour.List.AnchoredPosition);
    }

    private static void AssertShows(InputField field, int index)
    {
        var label = field.TextLabel.UIRect!;
        // Carries the caret's box from the label, which scrolls, into its parent, which is the
        // view. Heights alone are compared, with one unit to spare for rounding.
        var caret = ((UIRect)label.Parent!).Cover(label, CaretPlaces.Of(field.TextLabel, field.Text, index));
        var view = ((UIRect)label.Parent).Rect;
        Assert.True(caret.Y >= view.Y - 1 && caret.High.Y <= view.High.Y + 1, $"{caret} is not in {view}.");
    }

    /// <summary>Clicks before a letter.</summary>
    private void Press(Label label, int index)
    {
        // The index counts in the label's text, where markup is escaped, so it matches the field's
        // text only while nothing needed escaping. A drag that ends where it began makes a click.
        var pixel = PointerPlace.ToPixel(label.UIRect!, CaretPlaces.Of(label, label.Text, index).Centre)!.Value;
        host.Drag(pixel, pixel, 0.05f);
    }

    private void With(KeyCode held, KeyCode key)
    {
        host.Platform.Input.Press(held);
        host.Press(key);
        // The release gets a step of its own, so that the next key is not combined with the held
        // one.
        host.Platform.Input.Release(held);
        host.Step();
    }
}
