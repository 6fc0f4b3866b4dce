namespace Solvane.Game.CityScene;

/// <summary>Says which action a button of the plot's bar stands for.</summary>
public sealed class SlotButtonIdentifier : Component
{
    [Wired] public SlotButtonType ButtonType { get; set; }

    [Wired] public Image? buttonIcon;

    public Sprite? DefaultIcon { get; private set; }

    public Button Button => field ??= Object.Get<Button>()!;

    protected override void HandleCreated()
    {
        DefaultIcon = buttonIcon?.Sprite;
        if (buttonIcon == null)
            LogUtils.LogWarning($"Button icon is not set: {ButtonType}");
    }
}
