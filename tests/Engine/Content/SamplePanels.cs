/*
 * Gives the template tests components with a wired member of many kinds: single parts, arrays,
 * lists, enums, plain objects and assets. Templates fill the private fields and call the private
 * handlers by name, and the tests read the outcome through Parts, Data, Note and Calls.
 */
namespace Solvane.Engine.Tests.Content;

public enum Mood
{
    /// <summary>
    /// Calm is zero and so the value of a mood that was not set; templates that test the wiring
    /// therefore say Angry.
    /// </summary>
    Calm,
    Angry,
}

/// <summary>
/// A plain object inside its panel, so a clone of the panel gets its own.
/// </summary>
public sealed class Emote
{
    [Wired] public string Key { get; set; } = "";

    [Wired] public Graphic? Icon { get; set; }
}

/// <summary>
/// An asset from a file of its own, which clones share.
/// </summary>
public sealed class EmoteSet : DataAsset
{
    [Wired] public List<Emote> Emotes { get; set; } = [];

    [Wired] public Colour Tint { get; set; }
}

public sealed class SampleRow : Component
{
    [Wired] private Label playerName = null!;

    public Label PlayerName => playerName;
}

public class SamplePanel : Component
{
    /// <summary>
    /// The check demands rows and rowTemplate, but not the members that are nullable or have a
    /// usable start value.
    /// </summary>
    [Wired] private UIRect rows = null!;
    [Wired] private SampleRow rowTemplate = null!;
    [Wired] private Label? note;
    [Wired] private Label[] marks = [];
    [Wired] private readonly List<float> steps = [];
    [Wired] private Mood mood;
    [Wired] private Emote header = new();
    [Wired] private List<Emote> emotes = [];
    [Wired] private EmoteSet? data;

    public List<string> Calls { get; } = [];

    public (UIRect Rows, SampleRow RowTemplate, Label? Note, Label[] Marks, List<float> Steps) Parts =>
        (rows, rowTemplate, note, marks, steps);

    public (Mood Mood, Emote Header, List<Emote> Emotes, EmoteSet? Data) Data => (mood, header, emotes, data);

    public Label? Note => note;

    private void OnClose() => Calls.Add("close");

    /// <summary>
    /// The parameter's type decides how the text in a template is read: a number here, an enum name
    /// in OnMood, a reference in OnShow.
    /// </summary>
    private void OnTab(int tab) => Calls.Add($"tab {tab}");

    private void OnMood(Mood wanted) => Calls.Add($"mood {wanted}");

    private void OnValue(float value) => Calls.Add($"value {value}");

    private void OnShow(Label label) => Calls.Add($"show {label.Text}");
}

/// <summary>
/// Adds nothing but a type of its own, by which an id can name the outer of two nested panels.
/// </summary>
public sealed class OuterPanel : SamplePanel;
