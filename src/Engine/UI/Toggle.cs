namespace Solvane.Engine;

/// <summary>A control that is on or off.</summary>
public class Toggle : Selectable, IPointerClick
{
    [Wired("isOn")] private bool isOn;
    [Wired("group")] private ToggleGroup? group;

    public bool IsOn
    {
        get => isOn;
        set => Set(value, tell: true);
    }

    /// <summary>Shown while the toggle is on: a tick, or a tab's light and its page.</summary>
    [Wired] public List<UIRect> Marks { get; set; } = [];

    /// <summary>Of its members at most one is on.</summary>
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Leave(this);
            group = value;
            if (IsActiveAndEnabled)
                group?.Join(this);
        }
    }

    [Wired("onChanged")] public Signal<bool> Changed { get; } = new();

    /// <summary>Sets the value without raising <see cref="Changed"/>.</summary>
    public void SetSilently(bool value) => Set(value, tell: false);

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (e.Button == PointerButton.Left && IsInteractable)
            HandleSubmitted();
    }

    protected override void HandleSubmitted()
    {
        RaiseUsed();
        IsOn = !IsOn;
    }

    protected override void HandleEnabled()
    {
        base.HandleEnabled();
        group?.Join(this);
        ShowMarks();
    }

    protected override void HandleDisabled()
    {
        base.HandleDisabled();
        group?.Leave(this);
    }

    private void Set(bool value, bool tell)
    {
        if (isOn == value || (!value && IsActiveAndEnabled && group?.MustStay(this) == true))
            return;
        isOn = value;
        ShowMarks();
        if (value && IsActiveAndEnabled)
            group?.TurnOthersOff(this, tell);
        if (tell)
            Changed.Raise(value);
    }

    private void ShowMarks()
    {
        foreach (var mark in Marks)
            mark.Object.SetActive(isOn);
    }
}
