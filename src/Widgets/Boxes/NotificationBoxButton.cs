namespace Solvane.Widgets;

[LanguageKeys]
public sealed class NotificationBoxButton : Component
{
    public const string DefaultOkTag = "button_ok";
    public const string DefaultCancelTag = "button_cancel";
    public const string ContinueButtonTag = "button_continue";
    public const string DefaultYesTag = "button_yes";
    public const string DefaultNoTag = "button_no";

    [Wired] public Button button = null!;
    [Wired] public Label buttonText = null!;

    /// <summary>What it answers.</summary>
    public NotificationBoxResult Result { get; set; }
}
