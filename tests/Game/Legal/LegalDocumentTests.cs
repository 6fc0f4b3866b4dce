/*
 * Checks that a slow answer for one legal document is kept for that document and not shown in the
 * window of another. Two documents are requested in turn through a fake transport, and the answers
 * arrive only when the test gives them. The same window and panel serve both.
 */
namespace Solvane.Game.Tests.Legal;

public sealed class LegalDocumentTests
{
    [Fact]
    public void A_document_that_comes_late_does_not_get_into_the_window_of_another()
    {
        using var game = TestGame.With();
        DeploymentSettings.Current = new DeploymentSettings { LegalDocuments = "http://legal.test/" };
        var transport = new FakeTransport();
        SolvaneWindow window = GlobalWindowFactory.Instance!.GetLegalWindow();
        var panel = (LegalPanel)window.GetContentPanel()!;
        panel.SetContentLoader(new LegalContentLoader(panel, transport));

        Open(LegalDocumentType.TermsAndConditions);
        Assert.False(game.IsShown("legalText"));
        game.Click("closeButton");
        Open(LegalDocumentType.Privacy);
        Assert.Equal(["http://legal.test/terms.txt", "http://legal.test/privacy.txt"], transport.Waiting.Select(one => one.Uri));

        // Answers the older request, that for the terms, while the privacy window is open; nothing
        // may appear there.
        transport.Answer("The terms");
        game.Step();
        Assert.False(game.IsShown("legalText"));
        // Null stands for a request that brought nothing. The window then shows a text all the
        // same.
        transport.Answer(null);
        game.Step();
        Assert.Contains("random number", game.Text("legalText"));

        game.Click("closeButton");
        Open(LegalDocumentType.TermsAndConditions);
        // The late answer was kept: the terms appear without a new request.
        Assert.Equal("The terms", game.Text("legalText"));
        Assert.Empty(transport.Waiting);
        // Current is shared by the whole process, so plain settings are put back for the tests
        // that follow.
        DeploymentSettings.Current = new DeploymentSettings();

        void Open(LegalDocumentType document)
        {
            panel.SetLegalDocument(document);
            ActivityManager.Show(window, PanelType.Popup, false);
            game.Step(2);
        }
    }
}
