/*
 * Follows a text from what a player writes to what is painted: tags are split or escaped, lines
 * are broken and measured, labels fit their font to their room, and the pieces are uploaded.
 * Splitting, escaping and measuring are called directly, while labels and frames need the stage.
 * Expected widths mostly come from measuring another text with the same fonts, so they do not
 * depend on the exact shape of the letters.
 */
using System.Globalization;
using System.Reflection;
using Topten.RichTextKit;

namespace Solvane.Engine.Tests;

public sealed class TextTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    /// <summary>
    /// The expected text joins the pieces with "|", each after the face that Describe gives it. A
    /// closing tag returns to the face around it, case does not matter in a tag, and a colour may
    /// lack its "#". Tags that are unknown, have no readable value or close nothing stay as text.
    /// </summary>
    [Theory]
    [InlineData("plain", "plain")]
    [InlineData("a <b>b <I>c</I></b> d", "a |b:b |bi:c|: d")]
    [InlineData("<size=40>big</size> <color=red>r</color>", "40:big|: |#FF0000:r")]
    [InlineData("<color=#00FF0080>x<color=0000FF>y</color></color>", "#00FF00:x|#0000FF:y")]
    [InlineData("1 < 2 <unknown>x</unknown> <size=x>", "1 < 2 <unknown>x</unknown> <size=x>")]
    [InlineData("</b><b>open", "</b>|b:open")]
    public void Tags_change_pieces_and_everything_else_shows_as_written(string text, string expected)
    {
        var pieces = new List<(string Text, TextFace Face)>();
        TextTags.Split(text, new TextFace(false, false, 24, null), pieces);
        // A piece in the plain face starts with a bare ":", which is cut off at the very beginning
        // only. Later pieces keep it, as in "|: d".
        Assert.Equal(expected, string.Join("|", pieces.Select(p => Describe(p.Face) + p.Text)).TrimStart(':'));

        // Split adds to the list it is given, so the list must be emptied. Once escaped, the same
        // text has to come back as one piece, with its tags as plain letters.
        pieces.Clear();
        TextTags.Split(Label.Escape(text), new TextFace(false, false, 24, null), pieces);
        Assert.Equal(text, Assert.Single(pieces).Text);
    }

    /// <summary>
    /// The marks that force a direction on letters, U+202E and U+202D, are removed. U+200F stays,
    /// as it only helps neutral signs along and right-to-left writers need it.
    /// </summary>
    [Fact]
    public void What_players_write_cannot_turn_letters_around() =>
        Assert.Equal("abc \u200fשלום", Label.Escape("\u202eabc\u202d \u200fשלום"));

    /// <summary>Thai tones would cover the lines above, also with something between them that cannot be seen.</summary>
    [Theory]
    [InlineData("\u0E01\u0E35\u0E49\u0E49\u0E49\u0E49 \u0E01\u0E49", "\u0E01\u0E35\u0E49\u0E49 \u0E01\u0E49")]
    [InlineData("\u0E01\u0E49\u200D\u0E49\u200D\u0E49\u200D\u0E49", "\u0E01\u0E49\u200D\u0E49\u200D\u0E49\u200D")]
    [InlineData("5\uFE0F\u20E3 \U0001F468\u200D\U0001F469\u200D\U0001F467", "5\uFE0F\u20E3 \U0001F468\u200D\U0001F469\u200D\U0001F467")]
    public void What_players_write_bears_no_towers_of_marks(string text, string shown) => Assert.Equal(shown, Label.Escape(text));

    /// <summary>No line ends within a sign, so one of 200 characters would cover the sides of the screen.</summary>
    [Theory]
    [InlineData("\U0001F468\u200D")]
    [InlineData("\U0001F468\U0001F3FD\u200D")]
    [InlineData("\U0001F3FD")]
    [InlineData("\u0BCC")]
    [InlineData("\u0E33")]
    public void A_chain_of_joined_signs_is_no_wider_than_its_line(string link)
    {
        // The length counts UTF-16 units: a man and a joiner are 3, so 66 of them come close to
        // 200. The upper limit shows that the chain was broken to fit its line, the lower one that
        // it was not simply dropped.
        var text = Label.Escape(string.Concat(Enumerable.Repeat(link, 200 / link.Length)));
        Assert.InRange(TextSetter.Measure(new TextRequest(text, "", 26, Bold: false, Width: 400, 0)).X, 100, 400);
    }

    [Fact]
    public void A_family_of_four_stays_together()
    {
        // Four people with skin tones and three joiners are 4 * 4 + 3 = 19 UTF-16 units in one
        // sign. Whatever limits chains must let that pass, also twice in a row.
        const string family = "\U0001F468\U0001F3FD\u200D\U0001F469\U0001F3FD\u200D\U0001F467\U0001F3FD\u200D\U0001F466\U0001F3FD";
        Assert.Equal(family + family, Label.Escape(family + family));
    }

    [Theory]
    [InlineData("Łódź Čeština Ελλάδα Мира")]
    [InlineData("明月 戦士 さくら")]
    [InlineData("한국어 별")]
    [InlineData("שלום")]
    [InlineData("مرحبا")]
    [InlineData("สวัสดี")]
    [InlineData("नमस्ते")]
    [InlineData("😀 🎉 ❤️ 👍🏽 ★ ⚔")]
    public void Every_letter_that_players_write_has_a_glyph(string text)
    {
        var block = TextSetter.Set(new TextRequest(text, "", 24, Bold: true, 0, 0), Colour.White);
        // Glyph 0 is the one that a font shows for letters it lacks. It must not turn up in any
        // run, whichever font the run was given.
        Assert.All(block.FontRuns, run => Assert.All(run.Glyphs.ToArray(), glyph => Assert.NotEqual(0, glyph)));
    }

    /// <summary>
    /// Skin tones, keycaps, flags and joined families consist of several code points. If they fell
    /// apart, they would be wider than a single emoji.
    /// </summary>
    [Theory]
    [InlineData("👍🏽")]
    [InlineData("✌🏿")]
    [InlineData("5️⃣")]
    [InlineData("🇩🇪")]
    [InlineData("👨‍👩‍👧")]
    [InlineData("🏳️‍🌈")]
    public void An_emoji_of_several_parts_is_one_sign(string emoji) =>
        Assert.Equal(TextMeasure.Size("😀", 24).X, TextMeasure.Size(emoji, 24).X);

    /// <summary>
    /// Only seldom does the garbage collector free a font while native code reads it. Then the program is gone without a word.
    /// </summary>
    [Fact]
    public void Fonts_are_kept_while_their_letters_are_looked_up()
    {
        // GetFontRuns is an iterator, so its body runs in the MoveNext of a nested type, and the
        // flag has to be looked for there. Without optimization a local variable keeps its object
        // alive until the method ends, and not just until its last use.
        var lookUp = typeof(FontFallback).GetNestedTypes(BindingFlags.NonPublic)
            .Single(type => type.Name.Contains(nameof(FontFallback.GetFontRuns)))
            .GetMethod("MoveNext", BindingFlags.NonPublic | BindingFlags.Instance)!;
        Assert.True(lookUp.MethodImplementationFlags.HasFlag(MethodImplAttributes.NoOptimization));
    }

    [Theory]
    [InlineData("en-US", false)]
    [InlineData("de-DE", true)]
    [InlineData("es-ES", true)]
    [InlineData("fr-FR", true)]
    [InlineData("ru-RU", true)]
    public void A_percent_sign_stands_apart_from_its_number_where_the_language_wants_it(string language, bool isApart)
    {
        // The culture is shared with whatever runs next on this thread, so it is put back in the
        // finally block even if a check fails.
        var usual = CultureInfo.CurrentCulture;
        var label = stage.Put<Label>(width: 200, height: 40);
        label.Text = "50%";
        Assert.Equal(WidthOf("50%"), label.Words.Width);
        CultureInfo.CurrentCulture = new CultureInfo(language);
        try
        {
            // The first "5%" is on both sides and cancels out, so only the last sign decides
            // whether there is a gap.
            Assert.Equal(isApart, WidthOf("5% x 50%") > WidthOf("5% x 50") + WidthOf("%") + 1);
            // The gap is 4.8, a fifth of the font size of 24. It also comes when a tag stands
            // between number and sign, but not after a letter.
            Assert.Equal(WidthOf("100") + WidthOf("%x"), WidthOf("100%x") - (isApart ? 4.8f : 0), 0.1f);
            Assert.Equal(WidthOf("100%x"), WidthOf("<color=red>100</color>%x"), 0.1f);
            Assert.Equal(WidthOf("a") + WidthOf("%"), WidthOf("a%"), 0.1f);
            // The label's text was not set again since the language changed. It must notice the
            // change by itself, or it would keep the old width.
            Assert.Equal(WidthOf("50%"), label.Words.Width);
        }
        finally
        {
            CultureInfo.CurrentCulture = usual;
        }

        static float WidthOf(string text) => TextMeasure.Size(text, 24).X;
    }

    /// <summary>
    /// Arabic letters change their shape when they join, and the Hindi vowel sign is written before
    /// the consonant it follows. Set one by one, the letters would give other glyphs or another
    /// order.
    /// </summary>
    [Fact]
    public void Letters_that_join_are_written_together()
    {
        Assert.NotEqual(Glyphs("م").Concat(Glyphs("ر")), Glyphs("مر"));
        Assert.NotEqual(Glyphs("ल").Concat(Glyphs("ि")), Glyphs("लि"));

        static ushort[] Glyphs(string text) =>
            [.. TextSetter.Set(new TextRequest(text, "", 24, Bold: true, 0, 0), Colour.White).FontRuns.SelectMany(
                run => run.Glyphs.ToArray())];
    }

    [Theory]
    [InlineData("Hello!", 0, 100)]
    [InlineData("שלום!", 300, 400)]
    public void A_line_begins_on_the_side_of_its_script(string text, float left, float right)
    {
        // With 400 to fill, Hebrew has to start at the right edge without being told to, while
        // English stays at the left.
        var block = TextSetter.Set(new TextRequest(text, "", 24, Bold: false, 400, 0), Colour.White);
        Assert.All(block.FontRuns, run => Assert.InRange(run.XCoord, left, right));
        // Without a width there is no other side to go to.
        var narrow = TextSetter.Set(new TextRequest(text, "", 24, Bold: false, 0, 0), Colour.White);
        Assert.All(narrow.FontRuns, run => Assert.InRange(run.XCoord, 0, 60));
        // The run that lies furthest in the direction of writing must end with the last character.
        // For English that is the greatest X, for Hebrew the smallest, hence the changed sign.
        block = TextSetter.Set(new TextRequest(text, "", 24, Bold: false, 400, 0), Colour.White);
        // The exclamation mark ends the line.
        Assert.Equal(text.Length - 1, block.FontRuns.MaxBy(run => (left == 0 ? 1 : -1) * run.XCoord)!.End - 1);
    }

    [Fact]
    public void A_text_shrinks_until_it_fits_and_is_cut_before_nobody_can_read_it()
    {
        var label = stage.Put<Label>(width: 200, height: 40);
        (label.Text, label.FontSize, label.Wrap) = ("The commander of the northern sector", 36, false);
        Assert.True(label.PreferredWidth > 400);
        label.BestFit = true;
        // More than 400 at size 36 is still more than 400 * 22 / 36 = 244 at size 22, too much for
        // the 200 there are. So 22 is the least size, and the rest of the text is cut off.
        Assert.Equal(22, label.FittedSize);
        Assert.InRange(TextSetter.Measure(label.Request).X, 150, 200);
        Assert.Equal(TextMeasure.Size("The", 22).Y, label.PreferredHeight);
        label.Text = "The commander";
        // The fitted size is the largest whole one that has room: one more would be wider than
        // 200.
        var fitted = label.FittedSize;
        Assert.InRange(TextMeasure.Size(label.Text, fitted).X, 150, 200);
        Assert.True(TextMeasure.Size(label.Text, fitted + 1).X > 200);
        label.Text = "Short";
        // This text is far narrower than the label, so here the height of 40 sets the limit, below
        // the 36 asked for.
        Assert.Equal(29, label.FittedSize);
    }

    /// <summary>
    /// A long word without a place to break has to shrink. Short words, a hyphen or Chinese
    /// characters offer such places and keep the full 30, and a soft hyphen comes close to it.
    /// </summary>
    [Theory]
    [InlineData("Nanoanzugpaket der Piloten", 22, 26)]
    [InlineData("Suit pack of the pilots", 30, 30)]
    [InlineData("Anzug-Paket der Piloten", 30, 30)]
    [InlineData("Nanoanzug\u00adpaket der Piloten", 26, 30)]
    [InlineData("一二三四五六七八九十一二三四", 30, 30)]
    public void A_text_shrinks_before_one_of_its_words_breaks(string text, int least, int most)
    {
        var label = stage.Put<Label>(width: 180, height: 400);
        (label.Text, label.FontSize, label.BestFit) = (text, 30, true);
        Assert.InRange(label.FittedSize, least, most);
    }

    [Fact]
    public void Lines_break_where_told_and_where_the_room_ends_unless_they_may_not()
    {
        var label = stage.Put<Label>(width: 200, height: 40);
        label.Text = "one\nand a second line that is longer";
        var line = TextMeasure.Size("one", 24).Y;
        // The line break in the text counts either way. With wrapping, the second line also needs
        // two, which makes three.
        Assert.Equal(3 * line, label.PreferredHeight, 1f);
        label.Wrap = false;
        Assert.Equal(2 * line, label.PreferredHeight, 1f);
    }

    [Theory]
    [InlineData("Truppen-", "Truppen-|ausbil-|dung II")]
    [InlineData("Truppen", "Trup-|penaus-|bildung|II")]
    [InlineData("Truppenausbildung", "Truppenausbildung|II")]
    public void A_word_breaks_where_its_soft_hyphen_has_room_to_show(string widest, string expected)
    {
        // The width is that of the widest piece, rounded up. With room for "Truppen-" the word can
        // break there. With room for "Truppen" alone the hyphen does not fit, so the break moves
        // back to "Trup-".
        var width = MathF.Ceiling(TextMeasure.Size(widest, 24).X);
        // The empty tags in the middle of the word cut it into two pieces, which must not change
        // where it breaks.
        var block = TextSetter.Set(
            new TextRequest("Trup\u00adpen\u00ad<b></b>aus\u00adbil\u00addung II", "", 24, false, width, 0), Colour.White);
        // Soft hyphens and word joiners cannot be seen and are taken out, so a "-" that is left
        // was really put at the end of its line.
        var lines = block.Lines.Select(
            line => block.CodePoints.GetString(line.Start, line.Length).Replace("\u00ad", "").Replace("\u2060", "").Trim());
        Assert.Equal(expected, string.Join("|", lines));
    }

    [Theory]
    [InlineData("Laboratory level", "Laboratory level 14")]
    [InlineData("Neutronium: +", "Neutronium: + 5%")]
    [InlineData("Moved to [169,", "Moved to [169, 453]")]
    public void A_number_stays_with_the_word_or_sign_before_it(string beginning, string whole)
    {
        var free = new TextRequest(beginning, "", 24, Bold: false, 0, 0);
        // The beginning fits into this width with 2 to spare, so a plain line break would leave
        // the number alone below it. Instead the last word has to go down with it, "Laboratory"
        // and "level 14", which makes the widest line narrower than the beginning.
        var width = TextSetter.Measure(free).X;

        var lines = TextSetter.Measure(free with { Text = whole, Width = width + 2 });

        Assert.True(lines.X < width - 2, $"{lines.X} of {width}: the number stands alone");
    }

    [Fact]
    public void The_narrow_space_in_times_of_day_can_be_seen()
    {
        var usual = new TextRequest("9:03 AM", "", 24, Bold: true, 0, 0);
        // Times formatted for English can have U+202F before AM. It has to be as wide as the usual
        // space, or the two parts seem to touch.
        Assert.Equal(TextSetter.Measure(usual).X, TextSetter.Measure(usual with { Text = "9:03\u202fAM" }).X, 0.1f);
    }

    [Fact]
    public void Equal_texts_are_painted_once_and_hidden_ones_never()
    {
        var mask = stage.Put<Mask>(width: 300, height: 300);
        // Twenty equal labels need one upload, and "One" below needs the second. The label at 3000
        // lies outside the mask and needs none.
        for (var i = 0; i < 20; i++)
            stage.Put<Label>(0, i * 10, 200, 40, mask).Text = "Unblock";
        stage.Put<Label>(0, 3000, 200, 40, mask).Text = "Far below";
        var first = stage.Put<Label>(400);
        first.Text = "One";
        stage.Host.Step();
        Assert.Equal(2, EngineStats.Uploads);

        // Neither the same text set again nor a new scale may cause work. The counts start anew
        // with each frame, so both are 0 here.
        first.Text = "One";
        first.Transform.LocalScale = new Vector3(1.2f);
        stage.Host.Step();
        Assert.Equal((0, 0), (EngineStats.Uploads, EngineStats.TextLayouts));
    }

    [Fact]
    public void Half_of_a_letter_that_was_cut_in_two_leaves_the_rest_of_the_text()
    {
        // An emoji like this is two UTF-16 units, and half of one is no valid character. The text
        // around it must survive, so it is at least as wide as without the half.
        var whole = TextMeasure.Size("Go!", 24).X;
        Assert.True(TextMeasure.Size("Go" + "👍"[..1] + "!", 24).X >= whole);
        Assert.True(TextMeasure.Size("Go" + "👍"[1..] + "!", 24).X >= whole);
    }

    [Theory]
    [InlineData(1920, 1080, 150)]
    [InlineData(3840, 2160, 80)]
    public void Lines_wider_than_a_page_of_texts_show_too(int width, int height, int letters)
    {
        stage.Host.Platform.Display.Size = new Vector2(width, height);
        var label = stage.Put<Label>(width: 1800);
        (label.Text, label.Wrap) = (new string('m', letters), false);
        // The canvas is 1920 units wide, so a wider window has more pixels to a unit. That is why
        // 80 letters are enough at 3840. The line has to need more than one page and at most two
        // for the two uploads below.
        var pixels = TextSetter.Measure(label.Request).X * width / 1920;
        Assert.InRange(pixels, AtlasPage.Width + 1, 2 * AtlasPage.Width);

        stage.Host.Step();

        Assert.Equal(2, EngineStats.Uploads);
    }

    private static string Describe(TextFace face)
    {
        // Only what differs from a plain face of size 24 is named: bold and italic at 40 in red is
        // "bi40#FF0000:". The alpha of a colour is left out.
        var colour = face.Colour is { } c ? $"#{(int)(c.R * 255):X2}{(int)(c.G * 255):X2}{(int)(c.B * 255):X2}" : "";
        return (face.Bold ? "b" : "") + (face.Italic ? "i" : "") + (face.Size != 24 ? $"{face.Size}" : "") + colour + ":";
    }
}
