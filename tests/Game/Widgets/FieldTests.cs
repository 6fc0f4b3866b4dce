/*
 * Puts single fields and lists into an empty window, works them by key and mouse as a player
 * would, and checks text, marks and selection. The constructor registers the rule services and
 * shows the window, and FieldWindow.Add then clones a field and gives it the kind of text it must
 * judge. The name tests wrap such a field in a NameField and play the server themselves, so they
 * decide when an answer comes and what it says.
 */
namespace Solvane.Game.Tests.Widgets;

/// <summary>Fields that judge what the player writes, and the ways between them.</summary>
public sealed class FieldTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test case, so no case sees the game or the
    /// fields of another; Dispose ends the game after it.
    /// </summary>
    private readonly TestGame game = TestGame.With();
    private readonly FieldWindow window;

    public FieldTests()
    {
        // The rules are registered before the window is shown and before any field is there to
        // judge a text.
        RuleServices.AddTo(game.Session.Services);
        window = game.Show<FieldWindow>();
    }

    public void Dispose() => game.Dispose();

    /// <summary>
    /// The last two values are separate: whether the text is taken, and which mark it gets, with
    /// null for none. Empty text gets no mark either way; a player name must not be empty, while
    /// the two update kinds accept it. For coordinates 550 is still taken and 551 is not.
    /// </summary>
    [Theory]
    [InlineData(InputValidation.PlayerName, "Mira", true, true)]
    [InlineData(InputValidation.PlayerName, " Mira ", true, true)]
    [InlineData(InputValidation.PlayerName, "M", false, false)]
    [InlineData(InputValidation.PlayerName, "", false, null)]
    [InlineData(InputValidation.HeroName, "Mira of", true, true)]
    [InlineData(InputValidation.HeroName, "Mira of North", false, false)]
    [InlineData(InputValidation.AllianceName, "", false, null)]
    [InlineData(InputValidation.AllianceNameUpdate, "", true, null)]
    [InlineData(InputValidation.BookmarkCoordinate, "550", true, true)]
    [InlineData(InputValidation.BookmarkCoordinate, "551", false, false)]
    [InlineData(InputValidation.BookmarkCoordinate, "-5", false, false)]
    [InlineData(InputValidation.BookmarkCoordinate, "here", false, false)]
    [InlineData(InputValidation.BookmarkName, "Two\u0007bells", false, false)]
    [InlineData(InputValidation.BookmarkName, "  ", false, false)]
    [InlineData(InputValidation.Email, "mira@north", true, true)]
    [InlineData(InputValidation.Email, "@north", false, false)]
    [InlineData(InputValidation.AllianceMotdUpdate, "", true, null)]
    public void Each_kind_of_text_has_its_rule_and_its_mark(InputValidation kind, string text, bool isTaken, bool? mark)
    {
        InputFieldCustomised field = window.Add(kind);
        field.Text = text;
        Assert.Equal(isTaken, field.Validate());
        // The element validMark is expected with either verdict and invalidBorder only with a
        // refusal. A mark of true gives (true, false), false gives (true, true) and null gives
        // (false, false).
        Assert.Equal((mark != null, mark == false), (game.IsShown("validMark"), game.IsShown("invalidBorder")));
    }

    [Fact]
    public void A_tag_is_written_in_capitals()
    {
        InputFieldCustomised field = window.Add(InputValidation.AllianceTag);
        game.Click("CheckedField");
        game.Type("nwox");
        game.Press(KeyCode.Backspace);
        game.Step();
        Assert.Equal((true, "NWO"), (field.Validate(), field.Text));
    }

    [Fact]
    public void The_server_is_asked_for_a_finished_name_and_its_no_holds_until_the_next_letter()
    {
        InputFieldCustomised field = window.Add(InputValidation.PlayerName);
        int refusals = 0;
        // The last callback counts the refusals. The server is not asked by the test but by this
        // object, through the task that the second argument makes from the text.
        var name = new NameField(field, text => new PlayerCheckNameTask(text), () => { }, () => refusals++);

        Write("Mira");
        Assert.Equal((true, true, false), (name.IsChecking, game.IsShown("checkRing"), name.IsReady));
        // However long the answer takes, nobody knows yet whether the name is free.
        game.Run(1.5f);
        Assert.Equal((true, false), (game.IsShown("checkRing"), game.IsShown("validMark")));
        game.Server.Reply("""{ "exists": true }""");
        Assert.Equal((false, false, false), (name.IsReady, field.IsUnique, game.IsShown("checkRing")));

        // One more letter makes it another name, so the refusal of the old one no longer counts
        // and IsUnique is true again before any answer has come.
        Write("x");
        Assert.True(field.IsUnique);
        game.Server.Refuse(Error.SwearFilterFailure);
        Assert.Equal((false, false), (name.IsReady, field.IsPermitted));

        Write("y");
        game.Server.Refuse(Error.LookupNotFound);
        // LookupNotFound means that nobody has the name, so the field is ready. The two refusals
        // are the taken name and the swear filter.
        Assert.Equal((true, 2), (name.IsReady, refusals));

        // An answer that comes while the player writes on is about another name.
        Write("z");
        game.Click("CheckedField");
        game.Type("a");
        game.Server.Reply("""{ "exists": true }""");
        Assert.True(field.IsUnique);

        // The button below the field is pressed before the server has answered.
        int done = 0;
        Write("b");
        // Defer returns true when an answer is still awaited and keeps the action, which runs once
        // the server reports the name as free.
        Assert.True(name.Defer(() => done++));
        game.Server.Reply("""{ "exists": false }""");
        // The tuple is evaluated from left to right, so done is read after the call. With no
        // answer pending Defer returns false and does not run the action; that is left to the
        // caller.
        Assert.Equal((false, 1), (name.Defer(() => done++), done));
        Write("c");
        name.Defer(() => done++);
        // Writing on drops the action that was deferred for the previous text, so the answer to
        // this one leaves done at 1.
        Write("d");
        game.Server.Reply("""{ "exists": false }""");
        Assert.Equal(1, done);

        void Write(string letters)
        {
            game.Click("CheckedField");
            game.Type(letters);
            // Return finishes the entry, and the step after it lets the check begin. The single
            // "a" above is typed without Return, so there the player is still writing.
            game.Press(KeyCode.Return);
            game.Step();
        }
    }

    [Fact]
    public void Whoever_pauses_after_a_name_that_breaks_the_rules_is_told_why_without_pressing_a_button()
    {
        InputFieldCustomised field = window.Add(InputValidation.PlayerName);
        int told = 0;
        _ = new NameField(field, text => new PlayerCheckNameTask(text), () => { }, () => told++);

        game.Click("CheckedField");
        game.Type("M");
        game.Run(0.5f);
        game.Type("!");
        // The wait starts anew with each letter. Now 1.3 seconds have passed since "M" but only
        // 0.8 since "!", so nothing is told yet; half a second later it is.
        game.Run(0.8f);
        Assert.Equal(0, told);
        game.Run(0.5f);
        Assert.Equal(1, told);

        // Neither an emptied field nor a valid name may bring a message, however long the pause,
        // so the count stays at 1.
        field.ResetField();
        game.Run(1.5f);
        game.Type("Mira");
        game.Run(1.5f);
        Assert.Equal(1, told);
    }

    [Fact]
    public void Tab_leads_to_the_next_field_and_back_whatever_key_the_player_has_chosen()
    {
        var keys = new SceneObject("keys");
        keys.Add<TabInputHandler>();
        KeybindStates chosen = keys.Add<KeybindingsManager>().States;
        InputFieldCustomised first = window.Add(InputValidation.Number);
        InputFieldCustomised second = window.Add(InputValidation.Number);

        first.Select();
        game.Press(KeyCode.Tab);
        game.Type("7");
        Assert.Equal(("", "7", true), (first.Text, second.Text, second.IsEditing));
        // There is no field after the second, and Tab does not lead round to the first.
        game.Press(KeyCode.Tab);
        Assert.True(second.IsEditing);
        // Only the way back is bound to another key here; F6 must work at once, without a restart
        // of the handler.
        chosen.Set(KeybindType.BackwardNavigation, new Keybind(KeyCode.F6));
        game.Press(KeyCode.F6);
        Assert.True(first.IsEditing);
    }

    [Fact]
    public void An_attack_that_is_not_allowed_cannot_be_chosen()
    {
        CustomDropdown attack = SceneObject.Clone(Resources.Load<SceneObject>("AttackDropdown")!, window.Transform).Get<CustomDropdown>()!;
        attack.AllowRaid(false);
        // With raids forbidden the value has moved from 0 to 1, and both 0 and 3 are refused when
        // chosen from code.
        Assert.Equal((1, false, false), (attack.GetValue(), attack.SelectButton(0), attack.SelectButton(3)));

        game.Click("AttackDropdown");
        game.Click("option1");
        // The number in an option's name is not its value: option1 stands for 2 here.
        Assert.Equal(2, attack.GetValue());
        attack.AllowRaid(true);
        attack.SelectDefaultButton();
        Assert.Equal(0, attack.GetValue());
    }

    [Fact]
    public void A_list_that_is_too_long_for_either_side_of_its_button_stays_on_the_screen()
    {
        Dropdown levels = SceneObject.Clone(Resources.Load<SceneObject>("DropdownField")!, window.Transform).Get<Dropdown>()!;
        levels.Options = [.. Enumerable.Range(1, 18).Select(level => new Option { Text = $"Level {level}" })];
        game.Run(0.1f);
        // Opening may shift the list, so its place is noted while it is closed and must be the
        // same again after Close.
        Vector2 place = levels.List.AnchoredPosition;
        levels.Open();
        game.Run(0.1f);
        var screen = (UIRect)levels.Object.GetInParents<Canvas>()!.Transform;
        var corners = new Vector3[4];
        levels.List.GetWorldCorners(corners);
        // The corners are turned into the canvas's own coordinates, where its Rect gives the lower
        // and upper edge. One unit of tolerance absorbs rounding.
        Assert.All(corners, corner => Assert.InRange(screen.ToLocal(corner).Y, screen.Rect.Y - 1, screen.Rect.High.Y + 1));
        levels.Close();
        Assert.Equal(place, levels.List.AnchoredPosition);
    }

    private sealed class FieldWindow : WindowPanel
    {
        /// <summary>
        /// The clone hangs directly under the window, and the tests find it by the template's name,
        /// CheckedField.
        /// </summary>
        public InputFieldCustomised Add(InputValidation kind)
        {
            InputFieldCustomised field = SceneObject.Clone(Resources.Load<InputFieldCustomised>("CheckedField")!, Transform);
            field.Validation = kind;
            return field;
        }
    }
}
