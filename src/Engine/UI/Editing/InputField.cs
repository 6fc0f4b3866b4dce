using System.Globalization;
using Solvane.Engine.Platform;

namespace Solvane.Engine;

public enum InputKind
{
    Text,

    /// <summary>Takes digits. Nobody enters less than nothing.</summary>
    Number,

    /// <summary>Takes no spaces.</summary>
    Email,

    /// <summary>Shows a dot for each letter, and gives nothing to the clipboard.</summary>
    Secret,
}

/// <summary>A text that the player edits while the field is selected.</summary>
public class InputField : Selectable, IKeyTarget, IPointerClick, IPotentialDrag, IDrag, IWheel
{
    private const float BlinkSeconds = 0.5f;
    private const float RefusalSeconds = 1;
    private const float DoubleClickSeconds = 0.4f;
    private const float LinesPerNotch = 3;
    private readonly TextEditor editor = new();
    [Wired("text")] private string text = "";
    private EditMarks? marks;
    private string before = "";
    private bool isSubmitted;
    private bool isCaretShown;
    private bool isWordChosen;
    private long selectedFrame;
    private double lastPress = double.MinValue;

    /// <summary>Where the caret goes on lines that are long enough, while it moves up and down.</summary>
    private float? column;

    /// <summary>Written by code it raises <see cref="Changed"/> too.</summary>
    public string Text
    {
        get => text;
        set
        {
            editor.SetText(value ?? "");
            if (!IsEditing)
                editor.MoveTo(editor.Text.Length, select: false);
            TakeOver();
        }
    }

    /// <summary>Shows the text, in a masked area that is as wide as the field has room.</summary>
    [Wired] public Label TextLabel { get; set; } = null!;

    /// <summary>Shown while the text is empty.</summary>
    [Wired] public Graphic? Placeholder { get; set; }

    [Wired] public InputKind Kind { get; set; }

    /// <summary>
    /// The most characters that can be written; 0 has no limit. To set a whole book that was pasted by mistake would take minutes.
    /// </summary>
    [Wired] public int Limit { get; set; } = 2000;

    /// <summary>Enter begins a new line instead of ending the edit.</summary>
    [Wired] public bool MultiLine { get; set; }

    /// <summary>Escape leaves what was typed, for the next time.</summary>
    [Wired] public bool KeepsDraft { get; set; }

    [Wired("onChanged")] public Signal<string> Changed { get; } = new();

    [Wired("onEndEdit")] public Signal<EndOfEdit> EndEdit { get; } = new();

    [Wired("onSelected")] public Signal Selected { get; } = new();

    [Wired("onDeselected")] public Signal Deselected { get; } = new();

    public bool IsEditing => ReferenceEquals(Current, this);

    /// <summary>Whether something was typed that Escape would take back.</summary>
    public bool IsChanged => IsEditing && !KeepsDraft && text != before;

    /// <summary>A number is finished with Enter.</summary>
    bool IKeyTarget.TakesWords => Kind != InputKind.Number;

    /// <summary>Otherwise the keys would seem dead.</summary>
    private protected override bool IsRefusing => IsScheduled(nameof(ShowState));

    /// <summary>The press that begins to edit a number is followed by another number, and not by further digits of the old one.</summary>
    private bool IsWholeChosen => Kind == InputKind.Number && selectedFrame == Clock.Frame;

    /// <summary>As long as the text, so that the caret finds its places in it.</summary>
    private string ShownText => Kind == InputKind.Secret ? new string('•', text.Length) : text;

    private int LinesInView =>
        (int)Math.Max(1, (TextLabel.UIRect!.Parent as UIRect ?? UIRect!).Rect.Height / CaretPlaces.Of(TextLabel, ShownText, 0).Height);

    private bool IsControlHeld =>
        Input.Held(KeyCode.LeftControl) || Input.Held(KeyCode.RightControl)
        || Input.Held(KeyCode.LeftCommand) || Input.Held(KeyCode.RightCommand);

    /// <summary>Shows what the game knows by now. A player who is writing keeps their own text.</summary>
    public void Propose(string known)
    {
        if (!IsEditing)
            Text = known;
    }

    /// <summary>Writes as the player would, and lets them go on behind it.</summary>
    public void Write(string letters)
    {
        Select();
        Insert(letters);
        TakeOver();
    }

    void IKeyTarget.TakeKeys(InputFrame frame)
    {
        if (frame.Text.Length == 0 && frame.KeysPressed.Count == 0 && frame.KeysRepeated.Count == 0)
            return;
        lastPress = double.MinValue;
        var taken = 0;
        for (var i = 0; i < frame.KeysPressed.Count; i++)
        {
            TakeText(frame, ref taken, frame.TextBefore[i]);
            TakeKey(frame.KeysPressed[i], frame.HasWritten(i));
            if (!isSubmitted || taken == frame.Text.Length)
                continue;
            // What came after Enter is the next text, if there is to be one.
            End();
            Select();
            if (!IsEditing)
                return;
        }

        TakeText(frame, ref taken, frame.Text.Length);
        foreach (var key in frame.KeysRepeated)
            TakeKey(key, frame.Text.Length > 0);
        if (isSubmitted || Input.Down(KeyCode.Escape))
            End();
        else
            TakeOver();
    }

    /// <summary>A click selects the field, and selecting it begins the edit.</summary>
    public virtual void OnPointerClick(PointerEvent e)
    {
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (IsWholeChosen)
            return;
        var last = editor.Caret;
        PlaceCaret(e, Input.IsShiftHeld);
        // A second press at the same letter means its word.
        isWordChosen = !isWordChosen && Kind != InputKind.Secret && e.Button == PointerButton.Left && !Input.IsShiftHeld
            && editor.Caret == last && Clock.RealTime - lastPress < DoubleClickSeconds;
        lastPress = Clock.RealTime;
        if (!isWordChosen)
            return;
        editor.SelectWord();
        ShowMarks(withCaret: true);
    }

    public virtual void OnPotentialDrag(PointerEvent e) => e.DragsAtOnce = !IsWholeChosen && !isWordChosen;

    public virtual void OnDrag(PointerEvent e) => PlaceCaret(e, select: true);

    /// <summary>Moves a text that is higher than the field; otherwise the list around the field.</summary>
    public virtual void OnWheel(PointerEvent e)
    {
        if (MultiLine && TextLabel?.UIRect is { AnchoredPosition: var start } label)
        {
            Scroll(start - new Vector2(0, e.Wheel.Y * LinesPerNotch * CaretPlaces.Of(TextLabel, ShownText, 0).Height));
            if (label.AnchoredPosition != start)
                return;
        }

        if (Transform.Parent is { } around)
            PointerTargets.Call<IWheel>(PointerTargets.Find<IWheel>(around.Object), e, static (c, e) => c.OnWheel(e));
    }

    protected override void HandleCreated()
    {
        base.HandleCreated();
        editor.SetText(text);
        editor.MoveTo(text.Length, select: false);
        ShowText();
    }

    protected override void HandleDisabled()
    {
        base.HandleDisabled();
        if (IsEditing)
            Selection.Lose();
    }

    protected override void HandleSelected()
    {
        (before, isSubmitted, selectedFrame) = (text, false, Clock.Frame);
        if (IsWholeChosen)
            editor.SelectAll();
        else
            editor.MoveTo(editor.Caret, select: false);
        Repeat(nameof(Blink), BlinkSeconds, BlinkSeconds);
        ShowMarks(withCaret: true);
        // After the press that selects it: that means a letter where the player sees it.
        Schedule(nameof(KeepInView), 0, KeepInView);
        Selected.Raise();
    }

    protected override void HandleDeselected()
    {
        Cancel(nameof(Blink));
        Cancel(nameof(KeepInView));
        marks?.Show([], null);
        if (!MultiLine)
            ShowStart();
        EndEdit.Raise(new EndOfEdit(text, isSubmitted));
        Deselected.Raise();
    }

    private void End()
    {
        TakeOver();
        Selection.Set(null);
    }

    private void TakeText(InputFrame frame, ref int taken, int end)
    {
        if (end > taken)
            Insert(frame.Text.ToString(taken, end - taken));
        taken = end;
    }

    private void TakeKey(KeyCode key, bool hasWritten)
    {
        var (select, byWord) = (Input.IsShiftHeld, IsControlHeld);
        // Control may be held for another key of this frame: who pastes and writes on at once would replace all by an A.
        var isCommand = byWord && !hasWritten;
        if (key is not (KeyCode.UpArrow or KeyCode.DownArrow or KeyCode.PageUp or KeyCode.PageDown))
            column = null;
        switch (key)
        {
            case KeyCode.Backspace: editor.Remove(-1, byWord); break;
            case KeyCode.Delete: editor.Remove(1, byWord); break;
            case KeyCode.LeftArrow: editor.Move(-1, byWord, select); break;
            case KeyCode.RightArrow: editor.Move(1, byWord, select); break;
            case KeyCode.UpArrow when MultiLine: MoveLine(1, select); break;
            case KeyCode.DownArrow when MultiLine: MoveLine(-1, select); break;
            case KeyCode.PageUp when MultiLine: MoveLine(LinesInView, select); break;
            case KeyCode.PageDown when MultiLine: MoveLine(-LinesInView, select); break;
            case KeyCode.Home: editor.MoveTo(MultiLine && !byWord ? EndsOfLine().First : 0, select); break;
            case KeyCode.End: editor.MoveTo(MultiLine && !byWord ? EndsOfLine().Last : editor.Text.Length, select); break;
            case KeyCode.Escape when !KeepsDraft: editor.Replace(before); break;
            case KeyCode.Return or KeyCode.KeypadEnter when MultiLine: Insert("\n"); break;
            case KeyCode.Return or KeyCode.KeypadEnter: isSubmitted = true; break;
            case KeyCode.A when isCommand: editor.SelectAll(); break;
            case KeyCode.C when isCommand: Copy(); break;
            case KeyCode.V when isCommand: Paste(); break;
            case KeyCode.Z when isCommand && !select: editor.Undo(); break;
            case KeyCode.Z or KeyCode.Y when isCommand: editor.Redo(); break;
            case KeyCode.X when isCommand && Kind != InputKind.Secret:
                Copy();
                editor.Insert("", 0);
                break;
        }
    }

    private void Copy()
    {
        if (editor.Selected != "" && Kind != InputKind.Secret)
            Application.Clipboard = editor.Selected;
    }

    /// <summary>Words that a tab parts must not grow together, nor those of several lines where there is only one.</summary>
    private void Paste()
    {
        var text = Application.Clipboard.Replace('\t', ' ');
        if (!MultiLine)
            text = string.Join(' ', text.Split(['\r', '\n'], StringSplitOptions.RemoveEmptyEntries));
        // A blank that was copied along would push the last letter out of a short field. A secret may begin with one.
        if (!MultiLine && editor.Low == 0 && Kind != InputKind.Secret)
            text = text.TrimStart();
        Insert(text, Filter(Kind == InputKind.Number ? WrittenNumber.FirstIn(text) : text));
    }

    private void Insert(string letters) => Insert(letters, Filter(letters));

    /// <summary>Shows it when something is left out that the player meant.</summary>
    private void Insert(string meant, string taken)
    {
        var isWhole = editor.Insert(taken, Limit);
        if (isWhole && !(Kind == InputKind.Number && meant.Count(char.IsLetterOrDigit) > taken.Length))
            return;
        Schedule(nameof(ShowState), RefusalSeconds, ShowState);
        ShowState();
    }

    private string Filter(string letters) => Kind == InputKind.Number ? Digits(letters) : string.Concat(letters.Where(letter => Kind switch
    {
        InputKind.Email => !char.IsWhiteSpace(letter) && !char.IsControl(letter),
        // The last two begin a new line as well.
        _ => letter == '\n' ? MultiLine : !char.IsControl(letter) && letter is not ('\u2028' or '\u2029'),
    }));

    /// <summary>Those of all scripts, as a program reads them. Players part thousands in many ways.</summary>
    private static string Digits(string letters) =>
        string.Concat(letters.Where(char.IsDigit).Select(static digit => CharUnicodeInfo.GetDecimalDigitValue(digit)));

    private void TakeOver()
    {
        var isNew = text != editor.Text;
        text = editor.Text;
        ShowText();
        if (IsEditing)
        {
            ShowMarks(withCaret: true);
            KeepInView();
        }
        else if (isNew)
        {
            ShowStart();
        }

        if (isNew)
            Changed.Raise(text);
    }

    private void ShowText()
    {
        // A template that forgot the label was told of when it was read.
        if (TextLabel == null)
            return;
        TextLabel.Text = TextTags.Guarded(ShownText);
        if (Placeholder != null)
            Placeholder.Enabled = text == "";
    }

    private void Blink() => ShowMarks(!isCaretShown);

    private void ShowMarks(bool withCaret)
    {
        if (TextLabel == null)
            return;
        isCaretShown = withCaret;
        marks ??= MakeMarks();
        Rect? caret = withCaret ? CaretPlaces.Of(TextLabel, ShownText, editor.Caret) : null;
        marks.Show(editor.Caret == editor.Anchor ? [] : SelectedAreas(), caret);
    }

    private EditMarks MakeMarks()
    {
        var made = new SceneObject("marks", TextLabel.Transform).Add<EditMarks>();
        (made.UIRect!.AnchorLow, made.UIRect.AnchorHigh, made.UIRect.SizeDelta) = (default, Vector2.One, default);
        (made.UIRect.Pivot, made.CatchesTouches) = (TextLabel.UIRect!.Pivot, false);
        return made;
    }

    /// <summary>One area for a line; over several lines all between their ends.</summary>
    private IEnumerable<Rect> SelectedAreas()
    {
        var (first, last) = (CaretPlaces.Of(TextLabel, ShownText, editor.Low), CaretPlaces.Of(TextLabel, ShownText, editor.High));
        if (Math.Abs(first.Y - last.Y) < 1)
            return [Rect.Between(first.Low, last.High)];
        var area = TextLabel.UIRect!.Rect;
        return
        [
            Rect.Between(first.Low, new Vector2(area.High.X, first.High.Y)),
            Rect.Between(new Vector2(area.X, last.High.Y), new Vector2(area.High.X, first.Y)),
            Rect.Between(new Vector2(area.X, last.Y), last.High),
        ];
    }

    /// <summary>Shifts a text that is wider than the field, or higher, until its caret shows.</summary>
    private void KeepInView()
    {
        if (TextLabel?.UIRect is not { Parent: UIRect view } label)
            return;
        var caret = CaretPlaces.Of(TextLabel, ShownText, editor.Caret);
        var offset = new Vector2(label.LocalPosition.X, label.LocalPosition.Y);
        var (low, high, area) = (caret.Low + offset, caret.High + offset, view.Rect);
        Scroll(label.AnchoredPosition + new Vector2(
            low.X < area.X ? area.X - low.X : high.X > area.High.X ? area.High.X - high.X : 0,
            high.Y > area.High.Y ? area.High.Y - high.Y : low.Y < area.Y ? area.Y - low.Y : 0));
    }

    /// <summary>Puts the text there, or as far as it reaches: one that was shortened leaves no gap at its end.</summary>
    private void Scroll(Vector2 position)
    {
        if (TextLabel?.UIRect is not { Parent: UIRect view } label)
            return;
        var end = CaretPlaces.Of(TextLabel, ShownText, text.Length);
        var size = TextSetter.Measure(TextLabel.Request);
        var hidden = new Vector2(Math.Max(end.X - label.Rect.X, size.X) - view.Rect.Width, label.Rect.High.Y - end.Y - view.Rect.Height);
        label.AnchoredPosition = new Vector2(
            Math.Clamp(position.X, -Math.Max(0, hidden.X), 0),
            MultiLine ? Math.Clamp(position.Y, 0, Math.Max(0, hidden.Y)) : label.AnchoredPosition.Y);
    }

    /// <summary>Without a caret to follow, a text that is too long shows how it begins.</summary>
    private void ShowStart()
    {
        if (TextLabel?.UIRect is { } label)
            label.AnchoredPosition = default;
    }

    /// <summary>Some scripts begin at the right.</summary>
    private (int First, int Last) EndsOfLine()
    {
        var line = CaretPlaces.Of(TextLabel, ShownText, editor.Caret).Centre.Y;
        var left = CaretPlaces.At(TextLabel, ShownText, new Vector2(float.MinValue, line));
        var right = CaretPlaces.At(TextLabel, ShownText, new Vector2(float.MaxValue, line));
        return (Math.Min(left, right), Math.Max(left, right));
    }

    /// <param name="count">Upwards.</param>
    private void MoveLine(int count, bool select)
    {
        var caret = CaretPlaces.Of(TextLabel, ShownText, editor.Caret);
        column ??= caret.X;
        var goal = new Vector2(column.Value, caret.Centre.Y + (count * caret.Height));
        editor.MoveTo(CaretPlaces.At(TextLabel, ShownText, goal), select);
    }

    private void PlaceCaret(PointerEvent e, bool select)
    {
        if (!IsEditing || e.Button != PointerButton.Left || PointerPlace.Find(TextLabel.UIRect!, e.Position) is not { } point)
            return;
        editor.MoveTo(CaretPlaces.At(TextLabel, ShownText, point), select);
        column = null;
        ShowMarks(withCaret: true);
        KeepInView();
    }
}
