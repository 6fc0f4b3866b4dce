/*
 * Checks the keys a player can choose: how they are stored, how two actions contend for one key,
 * and when a pressed key must not act on the game. The constructor needs its order: first a
 * platform with desktop settings, then the city, then the managers, then two steps in which they
 * start. The storage tests work on KeybindStates and Preferences directly, while the others press
 * keys and look at the windows. Dispose undoes this in reverse, because the platform is a static
 * value that other tests read too.
 */
namespace Solvane.Game.Tests.Settings;

public sealed class KeybindTests : IDisposable
{
    /// <summary>
    /// Field initialisers run before the constructor body, so this keeps the platform from before
    /// it is replaced.
    /// </summary>
    private readonly HostPlatform host = HostPlatform.Current;
    private readonly TestGame game;

    public KeybindTests()
    {
        HostPlatform.Current = new HostPlatform { HasDesktopSettings = true };
        game = NewCity.Open();
        new SceneObject("graphics").Add<GraphicsManager>();
        new SceneObject("keys").Add<KeybindingsManager>();
        game.Step(2);
    }

    /// <summary>
    /// Reads the manager at each use; it throws if the manager has not started yet.
    /// </summary>
    private static KeybindStates States => KeybindingsManager.instance!.States;

    public void Dispose()
    {
        game.Dispose();
        HostPlatform.Current = host;
    }

    /// <summary>
    /// The key sits in the low 16 bits, the modifiers above them: 1 is Control, 2 Shift, 4 Alt.
    /// 65633 is 65536 + 97, so Control and A; 131191 is 2 * 65536 + 119, so Shift and W. Modifiers
    /// without a key give None, and a modifier bit that is not known, such as 64, is dropped.
    /// </summary>
    [Theory]
    [InlineData(65633, "Control+A")]
    [InlineData(131191, "Shift+W")]
    [InlineData(49 | (6 << 16), "Shift+Alt+1")]
    [InlineData(5 << 16, "None")]
    [InlineData(97 | (64 << 16), "A")]
    public void A_key_is_read_from_one_number(int prefs, string name) =>
        Assert.Equal(name, new Keybind(Keybind.GetKeyCodeFromPrefs(prefs), Keybind.GetModifiersFromPrefs(prefs)).ToString());

    /// <summary>
    /// 48 is 32 + 16: two flags that both read as Command, which must appear in the name only once.
    /// </summary>
    [Fact]
    public void A_key_that_has_two_names_is_called_by_one() =>
        Assert.Equal("Command+B", KeybindDefault.GetKeyText(new Keybind(KeyCode.B, KeybindModifier.GetModifiersFromFlags(48))));

    [Fact]
    public void Who_gets_a_key_takes_it_from_the_other()
    {
        States.Set(KeybindType.OpenShop, new Keybind(KeyCode.A));
        // The action that loses its key stores 0 instead of nothing, or it would get its default
        // back on the next load. Reading with -1 tells a stored 0 from a missing entry.
        Assert.Equal((97, 0), (Preferences.GetInt("Keybind_OpenShop"), Preferences.GetInt("Keybind_OpenAlliance", -1)));
        Assert.Equal(KeybindType.OpenShop, States.GetExisting(new Keybind(KeyCode.A)));

        // Null means back to the default, here A. That takes the key away from OpenShop again, and
        // the entry of OpenAlliance is deleted because a default needs no storing.
        States.Set(KeybindType.OpenAlliance, null);
        Assert.Equal(("A", "None"), (States.Get(KeybindType.OpenAlliance).ToString(), States.Get(KeybindType.OpenShop).ToString()));
        Assert.False(Preferences.Has("Keybind_OpenAlliance"));

        States.Set(KeybindType.OpenVIP, new Keybind(KeyCode.W));
        // Modifiers are part of the key: a plain W does not take Shift+W away.
        Assert.Equal("Shift+W", States.Get(KeybindType.SwitchView).ToString());
        States.Reset();
        Assert.DoesNotContain(KeybindStates.Actions, action => KeybindDefault.Get(action).Stored.IsStored);
    }

    [Fact]
    public void Keys_that_were_exchanged_are_so_at_the_next_start()
    {
        States.Set(KeybindType.OpenShop, new Keybind(KeyCode.A));
        States.Set(KeybindType.OpenAlliance, new Keybind(KeyCode.S));
        States.Set(KeybindType.MoveUp, new Keybind(KeyCode.Tab));
        // A second set of states shares only the Preferences with the first, as after a restart.
        // Loading must not let a default claim a key that was given to another action, so
        // ForwardNavigation has to come back without one.
        var next = new KeybindStates();
        next.Load();
        Assert.All(KeybindStates.Actions, action => Assert.Equal(States.Get(action).GetPrefs(), next.Get(action).GetPrefs()));
        Assert.Equal(KeyCode.None, next.Get(KeybindType.ForwardNavigation).GetKeyCode());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_written_on_when_a_window_comes_or_goes_is_no_key_of_the_game(bool comes)
    {
        game.Show<SupportPanel>();
        game.Click("messageInput");
        game.Type("h");
        if (comes)
            game.Show<BuffPanel>(PanelType.Popup);
        else
            ActivityManager.Close(false);
        // These presses come 0, 0.6 and 1.2 after the window has changed and still count as
        // writing. The press further down follows 1.6 after the last of them and is a key of the
        // game again.
        for (int i = 0; i < 3; i++)
        {
            game.Press(KeyCode.I);
            game.Run(0.6f);
            Assert.False(game.IsShown(nameof(InventoryPanel)));
        }

        game.Run(1);
        game.Press(KeyCode.I);
        Assert.True(game.IsShown(nameof(InventoryPanel)));
    }

    [Fact]
    public void A_key_that_is_taken_changes_only_after_a_yes()
    {
        game.Show<SettingsPanel>().OnTabClick(SettingsPanel.SettingsTab.Keybinds);
        game.Step(2);
        // Collected once and used throughout, so the rows must show new keys in place and not be
        // built again.
        List<KeybindingComponent> rows = [];
        game.Find("scrollArea").GetAll(rows);

        Ask();
        game.Press(KeyCode.I);
        game.Step(2);
        game.Click("KeybindingsPopup/cancelButton");
        game.Run(0.5f);
        Assert.Equal("I", Key(KeybindType.OpenItems));

        // The same question as before, now answered with yes: the key moves over and its former
        // action is left with None.
        Ask();
        game.Press(KeyCode.I);
        game.Step(2);
        game.Click("confirmButton");
        game.Run(0.5f);
        Assert.Equal(("None", "I"), (Key(KeybindType.OpenItems), Key(KeybindType.SwitchView)));

        // Return does not press the row again that lies under the question.
        Ask();
        game.Press(KeyCode.Return);
        game.Run(0.5f);
        Assert.Equal(("Enter", false), (Key(KeybindType.SwitchView), game.IsShown("RebindKeyPanel")));

        void Ask()
        {
            Row(KeybindType.SwitchView).GetInChildren<Button>()!.Click();
            game.Step(2);
        }

        // The first label of a row names the action, and the last one, read by Key, holds its key.
        // An action without a row would throw here.
        SceneObject Row(KeybindType action) =>
            rows.Find(row => row.Object.GetInChildren<Label>()!.Text == KeybindDefault.GetKeybindDefaultString(action))!.Object;

        string Key(KeybindType action)
        {
            List<Label> labels = [];
            Row(action).GetAll(labels);
            return labels[^1].Text;
        }
    }

    [Fact]
    public void Keys_open_windows_but_not_while_one_writes_or_answers()
    {
        game.Press(KeyCode.I);
        game.Run(0.5f);
        Assert.True(game.IsShown("InventoryPanel"));
        game.Press(KeyCode.B);
        game.Run(0.5f);
        Assert.Equal((true, false), (game.IsShown("BuffPanel"), game.IsShown("InventoryPanel")));
        // A copy, so that Except leaves only names not heard before this point.
        string[] heard = [.. game.Sounds];
        game.Press(KeyCode.B);
        Assert.Contains("ui_window_close", game.Sounds.Except(heard));
        game.Run(0.5f);
        Assert.False(ActivityManager.HasActivity());

        // A second time the window is there already, so one step back closes it.
        heard = [.. game.Sounds];
        game.Press(KeyCode.T);
        Assert.Contains("ui_window_open", game.Sounds.Except(heard));
        game.Run(0.5f);
        game.Press(KeyCode.T);
        game.Run(0.5f);
        Assert.True(game.IsShown("UnitProductionPanel"));
        ActivityManager.Back(false);
        Assert.False(ActivityManager.HasActivity());

        // An open notice has to hold the keys back, just as the selected text field does further
        // down.
        Notices.Error("unknown_text");
        game.Run(0.5f);
        game.Press(KeyCode.I);
        game.Run(0.5f);
        Assert.False(game.IsShown("InventoryPanel"));
        ActivityManager.Close(false);

        SceneObject field = SceneObject.Clone(Templates.Find("TextField")!, UIController.GetUIController()!.Transform);
        game.Step();
        field.Get<Selectable>()!.Select();
        game.Press(KeyCode.I);
        game.Run(0.5f);
        Assert.False(game.IsShown("InventoryPanel"));
        // The field must be gone before the arrow is pressed, or the key would belong to the text
        // and the camera would stay where it is.
        SceneObject.Destroy(field);
        game.Step(2);

        float before = HudStateManager.Get()!.cityCamera!.Transform.Position.X;
        game.Press(KeyCode.RightArrow);
        game.Run(0.5f);
        Assert.True(HudStateManager.Get()!.cityCamera!.Transform.Position.X > before);
    }
}
