namespace Solvane.Game.Legal;

/// <summary>The second step before the game: the player may allow ads that go by what is known of them.</summary>
public sealed class LegalConsentAgePanel : WindowPanel
{
    /// <summary>Nobody is asked for an age, so everybody counts as grown up.</summary>
    private const int Age = 18;

    [Wired] private Label windowHeaderText = null!;
    [Wired] private Label adsConsentCheckText = null!;
    [Wired] private Label playButtonText = null!;
    [Wired] private Button acceptButton = null!;

    private bool agreedAds;

    public event Action<LegalConsentInfo>? Accepted;

    public override bool BlockInput => true;

    public override bool PreventManualClose => true;

    public void OnAgreeAdsToggled(bool agreed)
    {
        agreedAds = agreed;
        acceptButton.Select();
    }

    public void OnAcceptClicked()
    {
        ActivityManager.Close(false);
        Accepted?.Invoke(new LegalConsentInfo(agreedAds, dataTracking: true, ageProvided: false, Age));
    }

    protected override void HandleEnabled()
    {
        windowHeaderText.Text = LanguageContext.GetText("legal_agreement_header") + " (2/2)";
        adsConsentCheckText.Text = LanguageContext.GetText("legal_consent_agree_ads");
        playButtonText.Text = LanguageContext.GetText("legal_consent_accept_button");
        // Whoever wants no such ads needs nothing here but Enter.
        acceptButton.Select();
    }
}
