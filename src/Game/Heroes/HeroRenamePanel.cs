/*
 * Shows a captive's rank and name above the field for a new one, and closes once the renaming has
 * succeeded or that captive is released. Init sets the captive for both, so it has to run for each
 * one.
 */
namespace Solvane.Game.Heroes;

/// <summary>Gives a prisoner another name, which it takes home.</summary>
[LanguageKeys]
public sealed class HeroRenamePanel : WindowPanel
{
    private const string RenamingPrefix = "renaming_prefix";

    [Wired] private Label heroNameLabel = null!;
    [Wired] private HeroNameField heroNameInput = null!;

    private Hero? prisoner;

    public HeroRenamePanel() => this.ListenAlways(hub => hub.HeroEvent, (_, args) =>
    {
        // The release of some other captive leaves the window open.
        if (args.EventType == HeroEventType.ReleasedEnemyHero && args.Hero == prisoner)
            CloseAlone();
    });

    public override bool BlockInput => true;

    public override IReadOnlyList<SceneObject> GetMainHudBGOverlapObjects() => MainHUDPanel.GetCurrencyCounters();

    /// <param name="captive">Who gets the name.</param>
    public void Init(Hero captive)
    {
        prisoner = captive;
        heroNameLabel.Text = $"{LanguageContext.GetText(RenamingPrefix)} {HeroContext.GetRankAndName(captive)}";
        heroNameInput.Init(captive, CloseAlone);
    }
}
