namespace Solvane.Engine;

/// <summary>A control that can be hovered, pressed, selected and switched off.</summary>
public abstract class Selectable : Component, IPointerDown, IPointerUp, IPointerEnter, IPointerExit
{
    /// <summary>Most answers come sooner, and a control that was grey until then would flicker.</summary>
    private const float GreyDelay = 0.08f;

    private static readonly Colour switchedOff = new(1, 1, 1, 0.45f);
    [Wired("interactable")] private bool interactable = true;
    private bool isHovered;
    private bool isPressed;
    private Routine? fade;

    /// <summary>A button or toggle was clicked, or chosen with the keyboard; it does its work right after this.</summary>
    public static event Action<Selectable>? Used;

    /// <summary>The control that the player used last, or moved to with Tab.</summary>
    public static Selectable? Current => Selection.Current;

    /// <summary>Whether it is switched on. While it waits for an answer it is off, and shows afterwards what it was set to last.</summary>
    public virtual bool Interactable
    {
        get => interactable && !IsWaiting;
        set
        {
            interactable = value;
            if (!value)
                isPressed = false;
            ShowState();
        }
    }

    /// <summary>Off until an answer has come, whatever happens to it meanwhile.</summary>
    public bool IsWaiting
    {
        get;
        set
        {
            field = value;
            ShowState();
        }
    }

    /// <summary>The graphic that shows the states.</summary>
    [Wired] public Graphic? Target { get; set; }

    [Wired] public StateLooks Looks { get; set; } = new();

    /// <summary>Interactable, and no group above is switched off.</summary>
    public bool IsInteractable
    {
        get
        {
            if (!interactable || IsWaiting)
                return false;
            for (var t = Transform; t != null; t = t.Parent)
            {
                if (t is UIRect { Group: { Enabled: true, Interactable: false } })
                    return false;
            }

            return true;
        }
    }

    private protected virtual bool IsRefusing => false;

    private ControlState State =>
        !IsInteractable ? ControlState.Disabled
        : IsRefusing ? ControlState.Refusing
        : isPressed ? ControlState.Pressed
        : this is IKeyTarget && ReferenceEquals(Current, this) ? ControlState.Selected
        : isHovered ? ControlState.Hover
        : ReferenceEquals(Current, this) ? ControlState.Selected
        : ControlState.Normal;

    public void Select()
    {
        if (IsActiveAndEnabled && IsInteractable)
            Selection.Set(this);
    }

    /// <summary>The keys are for none of the controls any more.</summary>
    public static void Deselect() => Selection.Lose();

    /// <summary>Acts like a tap of the player.</summary>
    public void Click()
    {
        if (!IsActiveAndEnabled || !IsInteractable)
            return;
        Select();
        PointerTargets.Call<IPointerClick>(Object, new PointerEvent { Hit = Object, Pressed = Object },
            static (c, e) => c.OnPointerClick(e));
    }

    public virtual void OnPointerDown(PointerEvent e)
    {
        isPressed = e.Button == PointerButton.Left && IsInteractable;
        ShowState();
    }

    public virtual void OnPointerUp(PointerEvent e)
    {
        isPressed = false;
        ShowState();
    }

    public virtual void OnPointerEnter(PointerEvent e)
    {
        isHovered = true;
        ShowState();
    }

    public virtual void OnPointerExit(PointerEvent e)
    {
        isHovered = false;
        ShowState();
    }

    internal void CallSelected()
    {
        ShowState();
        HandleSelected();
    }

    internal void CallDeselected()
    {
        ShowState();
        HandleDeselected();
    }

    internal void CallSubmitted()
    {
        if (IsInteractable)
            HandleSubmitted();
    }

    protected void RaiseUsed() => Used?.Invoke(this);

    /// <summary>Shows the present state anew, after something that it depends on changed.</summary>
    internal void ShowState()
    {
        if (!IsActiveAndEnabled)
            return;
        StopRoutine(fade);
        // The one that was just used may only be waiting for an answer.
        if (State == ControlState.Disabled && ReferenceEquals(Current, this))
            fade = StartRoutine(TurnGrey());
        else
            Show(State, Looks.Fade);
    }

    protected virtual void HandleSelected()
    {
    }

    protected virtual void HandleDeselected()
    {
    }

    /// <summary>Enter was pressed while the control is selected.</summary>
    protected virtual void HandleSubmitted()
    {
    }

    /// <summary>One that takes no clicks from the beginning is never enabled, and still has to look like its kind.</summary>
    protected override void HandleCreated()
    {
        if (!Enabled)
            Show(State, 0);
    }

    protected override void HandleEnabled() => Show(State, 0);

    protected override void HandleDisabled() => (isHovered, isPressed) = (false, false);

    private void Show(ControlState state, float seconds)
    {
        if (Looks.DisabledText.A > 0)
            ShowContent(Transform, state == ControlState.Disabled);
        if (Target.IsGone())
            return;
        var (colour, sprite) = Looks.Of(state);
        if (Target is Image image)
            image.StateSprite = sprite;
        StopRoutine(fade);
        fade = null;
        if (seconds <= 0 || Target.Tint == colour)
            Target.Tint = colour;
        else
            fade = StartRoutine(Fade(Target, colour, seconds));
    }

    /// <summary>Texts and pictures that stand on the control, alone or in bare groups, look switched off with it.</summary>
    private void ShowContent(Transform group, bool isDisabled)
    {
        foreach (var child in group.Children)
        {
            if (child is not UIRect rect || rect.Graphic == Target)
                continue;
            if (rect.Graphic == null)
                ShowContent(rect, isDisabled);
            else if (rect.Graphic is Label label)
                label.StateColour = isDisabled ? Looks.DisabledText : null;
            else
                rect.Graphic.Tint = isDisabled ? switchedOff : Colour.White;
        }
    }

    private IEnumerator<Wait> TurnGrey()
    {
        yield return Wait.Seconds(GreyDelay);
        fade = null;
        Show(State, Looks.Fade);
    }

    private static IEnumerator<Wait> Fade(Graphic target, Colour end, float seconds)
    {
        var start = target.Tint;
        for (var passed = Clock.Delta; passed < seconds; passed += Clock.Delta)
        {
            target.Tint = Colour.Lerp(start, end, passed / seconds);
            yield return Wait.Frame;
        }

        target.Tint = end;
    }
}
