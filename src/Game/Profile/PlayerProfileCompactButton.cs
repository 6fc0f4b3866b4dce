namespace Solvane.Game.Profile;

/// <summary>Something that one can do with a player. Where it cannot be done now, the button is grey and a touch tells why.</summary>
public sealed class PlayerProfileCompactButton : Component
{
    [Wired] private Button button = null!;
    [Wired] private Label buttonText = null!;
    [Wired] private LitePanel hint = null!;
    [Wired] private Label hintText = null!;

    private ProfileAction action = null!;

    public ProfileButtonType Type => action.Type;

    public void Init(ProfileAction shown)
    {
        action = shown;
        buttonText.Text = shown.Text;
        hintText.Text = shown.Obstacle ?? "";
        ButtonUtils.ChangeButtonType(
            shown.Obstacle == null ? (shown.IsUnfriendly ? ButtonType.SecondaryActive : ButtonType.PrimaryActive)
            : shown.Obstacle.Length > 0 ? ButtonType.DisabledActive
            : ButtonType.Disabled,
            button);
    }

    private void OnClick()
    {
        if (action.Obstacle == null)
            action.Run();
        else
            hint.Object.SetActive(true);
    }
}
