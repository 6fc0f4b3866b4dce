/*
 * Writes a crash report and reads it back for the reason, the scene and the masked log.
 */
namespace Solvane.Game.Tests.Boot;

public sealed class CrashReportTests
{
    [Fact]
    public void A_crash_leaves_its_reason_and_what_went_before_without_secrets()
    {
        using var game = TestGame.With();
        CrashReports.Start();
        // A lone surrogate has no valid UTF-8 form, yet the report must still be written.
        ProgramLog.Message("login_code=4711&x=2 and half a letter: \ud83d");
        CrashReports.Write(new InvalidOperationException("It broke."));

        string report = File.ReadAllText(Path.Combine(Application.DataFolder, CrashReports.FileName));
        Assert.Contains("It broke.", report);
        Assert.Contains("scene Game", report);
        Assert.Contains("login_code=***&x=2", report);
    }
}
