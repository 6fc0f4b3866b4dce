/*
 * Puts the first consent step on screen and reports the outcome through Accepted. When enabled it
 * fills its labels from the language texts; the check box then decides whether the accept button
 * reacts, and a click on that button closes the window and raises the event. The two links go
 * through ShowDocument, which opens the shared legal window as a popup for the chosen document.
 */
namespace Solvane.Game.Legal;

/// <summary>The first step before the game: the player accepts the terms of use and the privacy policy.</summary>
public sealed class LegalConsentPanel : WindowPanel
{
    [Wired] private Label windowHeaderText = null!;
    [Wired] private Label legalConsentText = null!;
    [Wired] private Label termsOfUseText = null!;
    [Wired] private Label privacyPolicyText = null!;
    [Wired] private Label checkBoxText = null!;
    [Wired] private Label playButtonText = null!;
    [Wired] private Button acceptButton = null!;

    public event Action? Accepted;

    public override bool BlockInput => true;

    public override bool PreventManualClose => true;

    public void OnCheckBoxToggle(bool agreed)
    {
        // Taking the tick away locks the button again, so the step can be passed only while the
        // box is ticked.
        acceptButton.Interactable = agreed;
        // Enter goes on from here, and does not take the tick away again.
        acceptButton.Select();
    }

    public void OnTermsOfUseClicked() => ShowDocument(LegalDocumentType.TermsAndConditions);

    public void OnPrivacyPolicyClicked() => ShowDocument(LegalDocumentType.Privacy);

    public void OnAcceptClicked()
    {
        // The window closes before the event is raised, because the subscriber opens the next step
        // from within it.
        ActivityManager.Close(false);
        Accepted?.Invoke();
    }

    protected override void HandleEnabled()
    {
        windowHeaderText.Text = LanguageContext.GetText("legal_agreement_header") + " (1/2)";
        legalConsentText.Text = LanguageContext.GetText("legal_consent_text");
        termsOfUseText.Text = LanguageContext.GetText("legal_terms_of_use");
        privacyPolicyText.Text = LanguageContext.GetText("legal_privacy_policy");
        checkBoxText.Text = LanguageContext.GetText("legal_consent_check_box_text");
        playButtonText.Text = LanguageContext.GetText("legal_consent_accept_button");
    }

    private static void ShowDocument(LegalDocumentType document)
    {
        // The document is set before the window is shown, so that the panel knows its type when
        // its loader asks for it.
        SolvaneWindow window = GlobalWindowFactory.Instance!.GetLegalWindow();
        ((LegalPanel)window.GetContentPanel()!).SetLegalDocument(document);
        ActivityManager.Show(window, PanelType.Popup, false);
    }
}
