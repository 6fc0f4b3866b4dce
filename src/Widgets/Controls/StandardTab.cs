namespace Solvane.Widgets;

public enum TabState
{
    Disabled = 0,

    /// <summary>Looks closed, and tells why when it is touched.</summary>
    VisuallyDisabled = 1,
    EnabledUnselected = 2,
    EnabledSelected = 3,
}

/// <summary>One of several tabs, of which one is chosen. Its marks are shown with it: its light, and the page that it opens.</summary>
public sealed class StandardTab : Toggle
{
    [Wired("tabText")] public Label? label;
    [Wired("tabBadge")] private CountBadge? badge;
    private bool isVisuallyDisabled;

    /// <summary>What the tab stands for, such as a category.</summary>
    [Wired] public int EnumType { get; set; }

    /// <summary>Touched by the player, also when it is chosen or looks closed.</summary>
    [Wired("onTabClicked")] public Signal<StandardTab> TabClicked { get; } = new();

    public TabState GetTabState() =>
        !Interactable ? TabState.Disabled
        : isVisuallyDisabled ? TabState.VisuallyDisabled
        : IsOn ? TabState.EnabledSelected
        : TabState.EnabledUnselected;

    public void SetTabState(TabState state)
    {
        Interactable = state != TabState.Disabled;
        SetVisuallyDisabled(state == TabState.VisuallyDisabled);
        SetSilently(state == TabState.EnabledSelected);
    }

    /// <summary>Shows whether this is the chosen tab.</summary>
    public void Init(bool isSelected) => SetSilently(isSelected);

    public void SetTitleText(string text) => label?.Text = text;

    /// <summary>Hidden below 1.</summary>
    public void SetNotificationCount(long count, bool isCappedLow = false) => badge?.SetValue(count, isCappedLow);

    public void SetNotificationIndicator(bool shown) => badge?.SetDot(shown);

    protected override void HandleSubmitted()
    {
        RaiseUsed();
        if (!isVisuallyDisabled)
            IsOn = true;
        TabClicked.Raise(this);
    }

    private void SetVisuallyDisabled(bool value)
    {
        isVisuallyDisabled = value;
        label?.Colour = value ? TextUtils.inactiveColor : TextUtils.mainColor;
    }
}
