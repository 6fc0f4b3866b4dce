/*
 * Holds one entry per action, with its first key, the text key of its name and the setting that
 * keeps the player's own key, and puts keys into words. The table is built once; later only the
 * values in the settings change. KeybindStates looks up entries by action, falls back to the first
 * key while the player has no other, and writes changes to the setting. For display, GetKeyText
 * splits a combination at the plus signs and lets NameOf word each part.
 */
namespace Solvane.Game.Settings;

/// <summary>The key that an action has as long as the player gives it no other.</summary>
[LanguageKeys]
public sealed class KeybindDefault
{
    /// <summary>
    /// Answers for KeyCode.None before anything is split, so that value never reaches NameOf as a
    /// name.
    /// </summary>
    private const string NoKey = "keybind_none";
    private const string Keypad = "Keypad";
    private const string Mouse = "Mouse";

    /// <summary>Keys that other languages print differently.</summary>
    private static readonly TextKeys<string> keyNames = new()
    {
        { "Control", "key_control" },
        { "Shift", "key_shift" },
        { nameof(KeyCode.UpArrow), "key_up" },
        { nameof(KeyCode.DownArrow), "key_down" },
        { nameof(KeyCode.LeftArrow), "key_left" },
        { nameof(KeyCode.RightArrow), "key_right" },
        { nameof(KeyCode.Space), "key_space" },
        { nameof(KeyCode.Return), "key_enter" },
        { "Enter", "key_enter" },
        { nameof(KeyCode.Backspace), "key_backspace" },
        { nameof(KeyCode.Delete), "key_delete" },
        { nameof(KeyCode.Insert), "key_insert" },
        { nameof(KeyCode.Home), "key_home" },
        { nameof(KeyCode.End), "key_end" },
        { nameof(KeyCode.PageUp), "key_page_up" },
        { nameof(KeyCode.PageDown), "key_page_down" },
    };

    /// <summary>Keys that bear a sign.</summary>
    private static readonly Dictionary<string, string> signs = new(StringComparer.Ordinal)
    {
        { nameof(KeyCode.Quote), "'" }, { nameof(KeyCode.Comma), "," }, { nameof(KeyCode.Minus), "-" }, { nameof(KeyCode.Period), "." },
        { nameof(KeyCode.Slash), "/" }, { nameof(KeyCode.Semicolon), ";" },
        { nameof(KeyCode.Equals), "=" }, { nameof(KeyCode.LeftBracket), "[" },
        { nameof(KeyCode.Backslash), "\\" }, { nameof(KeyCode.RightBracket), "]" }, { nameof(KeyCode.BackQuote), "`" },
        { "Divide", "/" }, { "Multiply", "*" }, { "Plus", "+" },
    };

    /// <summary>
    /// KeybindStates looks up each number below MAX_SIZE here, so an action without an entry makes
    /// its constructor throw; one listed twice makes ToDictionary throw. First keys must differ,
    /// modifiers included, as Tab and Shift with Tab do: of two equal ones, only the action with
    /// the higher number would stay in the key map. KeyCode.None may repeat, since it is not
    /// entered there.
    /// </summary>
    private static readonly Dictionary<KeybindType, KeybindDefault> keybinds = new KeybindDefault[]
    {
        new(KeybindType.SwitchView, "keybind_visit_world", KeyCode.W, KeybindModifierType.Shift),
        new(KeybindType.OpenAlliance, "keybind_open_alliance_panel", KeyCode.A),
        new(KeybindType.OpenNotifications, "keybind_open_notifications_panel", KeyCode.N),
        new(KeybindType.OpenItems, "keybind_show_items_panel", KeyCode.I),
        new(KeybindType.OpenEvents, "keybind_open_events_panel", KeyCode.E),
        new(KeybindType.OpenShop, "keybind_open_shop_panel", KeyCode.S),
        new(KeybindType.OpenHero, "keybind_open_hero_panel", KeyCode.H),
        new(KeybindType.OpenVIP, "keybind_open_vip_panel", KeyCode.V),
        new(KeybindType.OpenLeaderboards, "keybind_open_leaderboards_panel", KeyCode.P),
        new(KeybindType.OpenEngineering, "keybind_open_engineering_panel", KeyCode.O),
        new(KeybindType.OpenMissions, "keybind_open_missions_panel", KeyCode.M),
        new(KeybindType.OpenBuffs, "keybind_open_buffs_panel", KeyCode.B),
        new(KeybindType.OpenFactory, "keybind_open_factory_panel", KeyCode.F),
        new(KeybindType.OpenTroops, "keybind_open_troops_panel", KeyCode.T),
        new(KeybindType.OpenDrone, "keybind_open_drone_panel", KeyCode.D),
        new(KeybindType.OpenResearch, "keybind_open_research_panel", KeyCode.R),
        new(KeybindType.OpenDefense, "keybind_open_defenses_panel", KeyCode.Z),
        new(KeybindType.CollectAll, "keybind_open_collect_all", KeyCode.None),
        new(KeybindType.OpenMedicalBay, "keybind_open_medical_panel", KeyCode.L),
        new(KeybindType.OpenSecurityStation, "keybind_open_security_panel", KeyCode.G),
        new(KeybindType.OpenContainment, "keybind_open_containment_panel", KeyCode.U),
        new(KeybindType.OpenCasino, "keybind_open_den_panel", KeyCode.J),
        new(KeybindType.OpenHangarBay, "keybind_open_hangar_panel", KeyCode.K),
        new(KeybindType.OpenBookmarks, "keybind_open_bookmarks_panel", KeyCode.Y),
        new(KeybindType.OpenDeployments, "keybind_open_deployments_panel", KeyCode.Q),
        new(KeybindType.OpenSilos, "keybind_open_silos_panel", KeyCode.X),
        new(KeybindType.CenterFacility, "keybind_center_facility", KeyCode.Space),
        new(KeybindType.CenterAlpha, "keybind_center_outpost_alpha", KeyCode.Alpha1),
        new(KeybindType.CenterBravo, "keybind_center_outpost_bravo", KeyCode.Alpha2),
        new(KeybindType.CenterCharlie, "keybind_center_outpost_charlie", KeyCode.Alpha3),
        new(KeybindType.MoveUp, "move_up", KeyCode.UpArrow),
        new(KeybindType.MoveDown, "move_down", KeyCode.DownArrow),
        new(KeybindType.MoveLeft, "move_left", KeyCode.LeftArrow),
        new(KeybindType.MoveRight, "move_right", KeyCode.RightArrow),
        new(KeybindType.ForwardNavigation, "forward_navigation", KeyCode.Tab),
        new(KeybindType.BackwardNavigation, "backward_navigation", KeyCode.Tab, KeybindModifierType.Shift),
    }.ToDictionary(one => one.type);

    private readonly KeybindType type;
    /// <summary>
    /// Only the text key; GetKeybindDefaultString looks the words up at each call.
    /// </summary>
    private readonly string translation;

    private KeybindDefault(KeybindType type, string translation, KeyCode keyCode, params KeybindModifierType[] modifiers)
    {
        (this.type, this.translation) = (type, translation);
        KeyBind = new Keybind(keyCode, Array.ConvertAll(modifiers, KeybindModifier.Get));
        // The setting goes by the enum member's name, so renaming a KeybindType member would leave
        // the player's stored key behind under the old name.
        Stored = StoredSettings.KeyOf(type.ToString());
    }

    /// <summary>
    /// KeybindStates treats a choice with the same GetPrefs as this key as no choice and keeps null
    /// for it, so the action goes on following its default.
    /// </summary>
    public Keybind KeyBind { get; }

    /// <summary>What the player has chosen instead; 0 for no key.</summary>
    public StoredSetting<int> Stored { get; }

    /// <summary>
    /// Throws KeyNotFoundException for a value without an entry, such as MAX_SIZE.
    /// </summary>
    public static KeybindDefault Get(KeybindType type) => keybinds[type];

    /// <summary>What stands on the key.</summary>
    public static string GetKeyText(Keybind keybind) => keybind.GetKeyCode() == KeyCode.None
        ? LanguageContext.GetText(NoKey)
        // "Apple" is another name for the command key.
        : string.Join('+', keybind.ToString().Split('+').Where(key => key != nameof(KeybindModifierType.Apple)).Select(NameOf));

    /// <summary>
    /// Tests the prefixes before the tables. KeypadEnter loses its first six letters, and the call
    /// on Enter finds key_enter for the key_keypad text; this is why the tables hold bare names
    /// such as Enter, Divide and Plus. Of a mouse button only the last character counts and must be
    /// a digit: Mouse0 gives 1. A name in neither table comes back as it is. Signs are put in after
    /// GetKeyText has split at the plus, so a "+" from the table is not cut.
    /// </summary>
    private static string NameOf(string key) =>
        key.StartsWith(Keypad, StringComparison.Ordinal) ? LanguageContext.GetText("key_keypad", NameOf(key[Keypad.Length..]))
        // Players count the buttons from one.
        : key.StartsWith(Mouse, StringComparison.Ordinal) ? LanguageContext.GetText("key_mouse", key[^1] - '0' + 1)
        : keyNames.Text(key) ?? signs.GetValueOrDefault(key, key);

    /// <summary>What the action is called.</summary>
    public static string GetKeybindDefaultString(KeybindType type) => LanguageContext.GetText(Get(type).translation);
}
