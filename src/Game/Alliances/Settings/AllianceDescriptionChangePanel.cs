/*
 * Edits the alliance's description, marks it as valid or not, and sends it when it has changed and
 * is valid.
 */
namespace Solvane.Game.Alliances;

/// <summary>Changes what the alliance says of itself.</summary>
[LanguageKeys]
public sealed class AllianceDescriptionChangePanel : AllianceSettingPanel
{
    private const string Invalid = "invalid_alliance_description";

    [Wired] private InputField descriptionInput = null!;
    [Wired] private Image validInputImage = null!;

    protected override void HandleEnabled()
    {
        if (IsOpening)
            descriptionInput.Text = Own?.Description ?? "";
        // Runs outside the condition, so the mark also fits text kept from before.
        ValidateDescriptionText(descriptionInput.Text);
    }

    private void ValidateDescriptionText(string text)
    {
        // Whoever has written nothing yet has made no mistake.
        validInputImage.Object.SetActive(text.Length > 0);
        // Checks the text in one line, the form in which OnConfirmButton sends it.
        SpriteResourceUtils.SetBundleSprite(
            SharedAllianceUtils.IsValidDescription(InOneLine(text))
                ? "notification_sm_success_icon"
                : "notification_sm_error_icon", validInputImage);
    }

    private void OnConfirmButton()
    {
        string text = InOneLine(descriptionInput.Text);
        // Unchanged text closes the window without a request, and without a check.
        if (text == Own?.Description)
            ActivityManager.Back();
        else if (SharedAllianceUtils.IsValidDescription(text))
            Apply(new AllianceEditTextTask(AllianceSetting.Description, text));
        else
            Notices.Error(Invalid);
    }
}
