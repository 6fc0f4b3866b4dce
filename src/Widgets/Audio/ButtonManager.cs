namespace Solvane.Widgets.Audio;

/// <summary>Gives a button another sound than the plain tap.</summary>
public sealed class ButtonManager : Component
{
    [Wired] public ButtonType buttonType;

    /// <summary>What a click sounds like.</summary>
    public enum ButtonType
    {
        Button = 0,
        Tab = 1,
        WindowOpen = 2,
        WindowClose = 3,
        Buy = 4,
        Use = 5,
        CollectReward = 6,
        CollectResource = 7,
        Silent = 8,
        Craft = 9,
        Equip = 10,
        Unequip = 11,
        Disassemble = 12,
        OpenLoot = 13,
    }

    /// <summary>Plays the sound, also for something that only acts like a click.</summary>
    public void OnButtonClick() => SoundManager.instance?.PlayButtonSFX(buttonType);
}

/// <summary>Asks for the sound of a click.</summary>
public sealed class ButtonClickEventArgs(ButtonManager.ButtonType buttonSound) : UIEventArgs(UIEventType.ButtonClick)
{
    public readonly ButtonManager.ButtonType buttonSound = buttonSound;
}
