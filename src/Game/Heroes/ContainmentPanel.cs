/*
 * Lists the captured heroes that are away and keeps the list in step with the game. Init rebuilds
 * rows, count and empty note from the current player; it runs when the panel is enabled, on the
 * hero events chosen in the constructor, and when a row reports its prisoner gone.
 */
namespace Solvane.Game.Heroes;

/// <summary>The heroes of others in the player's prison.</summary>
[LanguageKeys]
public sealed class ContainmentPanel : WindowPanel
{
    private const string HostilesHeldText = "hostiles_held_text";

    [Wired] private ComponentPanelCapturedHero scrollingElement = null!;
    [Wired] private UIRect scrollviewTransform = null!;
    [Wired] private Label hostilesHeld = null!;
    [Wired] private SceneObject noHostilesNote = null!;

    private readonly RowList<ComponentPanelCapturedHero, Hero> scrollElements = new();

    public ContainmentPanel()
    {
        this.Listen(hub => hub.HeroEvent, (_, args) =>
        {
            // Rename counts too, because the rows show hero names.
            if (args.EventType is HeroEventType.ImprisonedEnemyHero or HeroEventType.ReleasedEnemyHero
                or HeroEventType.ExecutedEnemyHero or HeroEventType.Rename)
                Init();
        });
        this.CloseWithLast(StructureType.Containment);
    }

    public override bool BlockInput => true;

    public void Init()
    {
        // Without a current player the list is empty, so the count reads zero.
        List<Hero> captives = Player.GetCurrentPlayer()?.GetCapturedHeroes().FindAll(hero => hero.IsAway()) ?? [];
        scrollElements.EmptyNote = noHostilesNote;
        // Each row gets Init as its callback, so a prisoner who leaves causes a full refill.
        scrollElements.Fill(scrollviewTransform, scrollingElement, captives, (row, captive) => row.Init(captive, Init));
        hostilesHeld.Text = TextUtils.Named(
            LanguageContext.GetText(HostilesHeldText),
            TextUtils.ColorTag(SharedTextUtils.ToString(captives.Count), TextUtils.highlightedHex));
    }

    protected override void HandleEnabled() => Init();
}
