namespace Solvane.Game.Heroes;

/// <summary>
/// One button of a group of which one is chosen. The buttons do not know each other: all that are shown hear of each click, so only one
/// group may be on the screen at a time.
/// </summary>
public sealed class ButtonStateController : Component
{
    private Item? myItem;
    private bool? isChosenFirst;

    public ButtonStateController() => WhileEnabled(
        () =>
        {
            ButtonReceiver.OnResetTabToDefault.Add(ResetTabs);
            OnbuttonClicked.Add(ChangeTabStateToActive);
        },
        () =>
        {
            ButtonReceiver.OnResetTabToDefault.Remove(ResetTabs);
            OnbuttonClicked.Remove(ChangeTabStateToActive);
        });

    /// <summary>A button of any group was clicked.</summary>
    public static Signal<ButtonStateController> OnbuttonClicked { get; } = new();

    [Wired] public List<SceneObject> ActiveWhenSelectedComponents { get; private set; } = [];

    [Wired] public List<SceneObject> InactiveWhenSelectedComponents { get; private set; } = [];

    /// <summary>The place in the group.</summary>
    [Wired("buttonIndex")] public int ButtonIndex { get; set; }

    /// <summary>Whether the group begins with this button. It is the first one, unless code names another.</summary>
    public bool IsChosenFirst { get => isChosenFirst ?? ButtonIndex == 0; set => isChosenFirst = value; }

    /// <summary>The gear that the button stands for, if any.</summary>
    public Item? ButtonItem
    {
        get => myItem;
        set
        {
            IsEquipped = value != null && HeroContext.Shown?.equipped.Contains(value) == true;
            myItem = value;
        }
    }

    /// <summary>Whether the hero wore the gear when the button got it.</summary>
    public bool IsEquipped { get; private set; }

    public void OnButtonPressed() => OnbuttonClicked.Raise(this);

    public void ResetTabs() => SwitchActiveComponents(ButtonIndex == 0);

    public void ChangeTabStateToActive(ButtonStateController clicked) => SwitchActiveComponents(clicked == this);

    public void SwitchActiveComponents(bool isSelected)
    {
        ActiveWhenSelectedComponents.ForEach(target => target.SetActive(isSelected));
        InactiveWhenSelectedComponents.ForEach(target => target.SetActive(!isSelected));
    }

    protected override void HandleStarted()
    {
        SwitchActiveComponents(IsChosenFirst);
        if (IsChosenFirst)
            OnButtonPressed();
    }
}
