namespace Solvane.Game.Heroes;

/// <summary>Tells a receiver which button of the shown group was clicked.</summary>
public sealed class ButtonListener : Component
{
    [Wired] private ButtonReceiver buttonReceiverMember = null!;

    public ButtonListener() => WhileEnabled(
        () => ButtonStateController.OnbuttonClicked.Add(OnButtonClicked),
        () => ButtonStateController.OnbuttonClicked.Remove(OnButtonClicked));

    public void OnButtonClicked(ButtonStateController clicked) => buttonReceiverMember.PassActiveTab(clicked.ButtonIndex);
}
