/*
 * Holds which legal document the window shows, and displays its header and text. The caller sets
 * the type first; the loader from GetContentLoader then reads it through GetLegalDocument and
 * hands the text back through SetLegalText.
 */
namespace Solvane.Game.Legal;

public enum LegalDocumentType
{
    /// <summary>
    /// What a panel has until SetLegalDocument is called; it has no entry among the headers.
    /// </summary>
    None = 0,
    TermsAndConditions = 1,
    Privacy = 2,
}

/// <summary>Shows the terms of use or the privacy policy.</summary>
public sealed class LegalPanel : SolvaneContentPanel
{
    private static readonly Dictionary<LegalDocumentType, string> headers = new()
    {
        [LegalDocumentType.TermsAndConditions] = "legal_terms_of_use",
        [LegalDocumentType.Privacy] = "legal_privacy_policy",
    };

    [Wired] private Label legalText = null!;
    [Wired] private ScrollView scrollRect = null!;

    private LegalDocumentType documentType;

    public LegalDocumentType GetLegalDocument() => documentType;

    public void SetLegalDocument(LegalDocumentType type)
    {
        documentType = type;
        SetHeader();
    }

    public void SetLegalText(string text) => legalText.Text = text;

    public override IContentLoader? GetContentLoader()
    {
        // The loader is made on the first request and then reused, since the texts it has
        // downloaded live in it.
        if (base.GetContentLoader() == null)
            SetContentLoader(new LegalContentLoader(this, GameManager.Current?.GetNetworkHandler().HttpHandler));
        return base.GetContentLoader();
    }

    protected override void SetHeader()
    {
        // A type without an entry leaves the header as it was.
        if (headers.TryGetValue(documentType, out string? key))
            GetWindow()?.SetHeaderText(TextUtils.Capitals(LanguageContext.GetText(key)), false);
    }

    /// <summary>
    /// 1 is the top, so the text starts at its beginning whenever the panel is enabled.
    /// </summary>
    protected override void HandleEnabled() => scrollRect.VerticalNormalizedPosition = 1;
}
