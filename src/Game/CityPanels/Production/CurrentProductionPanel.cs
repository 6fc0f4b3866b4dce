/*
 * Shows the order a structure is working on, with a countdown, or that it is idle or full.
 * UpdatePanel chooses the structure; Refresh then reads the queue afresh and redraws everything,
 * also when the panel is enabled and when troops, bonuses or the alliance change. It copes with
 * having no structure yet and shows that as idle.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.CityPanels;

/// <summary>What a structure trains, builds or heals now and for how much longer, with a button to be done sooner.</summary>
public sealed class CurrentProductionPanel : Component
{
    [Wired] private Image icon = null!;
    [Wired] private Label productionText = null!;
    [Wired] private UIRect work = null!;
    [Wired] private Slider progress = null!;
    [Wired] private Label timeRemainingText = null!;
    [Wired] private Button requestHelpButton = null!;

    private readonly Countdown countdown;
    private Structure? structure;

    public CurrentProductionPanel()
    {
        countdown = new Countdown(this);
        this.Follow(hub => hub.AllianceEvent, Refresh);
        // A wall can get room, or fill up.
        this.WhenTroopsChange(Refresh);
        this.WhenBonusesChange(Refresh);
    }

    /// <summary>
    /// Looked up at each use and not stored, so the buttons act on the queue as it is at the click.
    /// </summary>
    private ProductionQueue? Queue => structure?.City?.GetProductionQueue(structure.ProductionQueue);

    public void UpdatePanel(Structure shown)
    {
        structure = shown;
        Refresh();
    }

    protected override void HandleEnabled() => Refresh();

    private void Refresh()
    {
        ProductionQueue? queue = Queue;
        Unit? unit = queue?.GetCurrentUnit();
        work.Object.SetActive(unit != null);
        // With nothing in work the icon stands for the kind of queue instead of a unit.
        string spriteName = unit == null
            ? UnitUtils.GetProductionSpriteName(ProductionQueueTypeConverter.Get(structure?.ProductionQueue))
            : EnumUtils.GetTroopSpriteName(unit.subtype);
        SpriteResourceUtils.SetBundleSprite(spriteName, icon);
        // A structure without a limit on defenses gives null, and null < 1 is false, so it is
        // never called full. A wall with 0 free places is.
        bool isFull = unit == null && structure?.GetFreeDefencesCapacity() < 1;
        productionText.Colour = isFull ? TextUtils.problemColor : TextUtils.mainColor;
        if (queue == null || unit == null)
        {
            // Needed before leaving, or the countdown of a finished order could go on writing.
            countdown.Stop();
            productionText.Text = GetText(isFull ? "unit_production_maximum_units_built" : "unit_production_idle");
            return;
        }

        productionText.Text = QueueTexts.Describe(queue.units);
        requestHelpButton.Object.SetActive(queue.troopTimer is { } timer && TimerLists.CanAskForHelp(timer));
        // Hands over the methods and not their results, so the countdown can ask for the time
        // again.
        countdown.Start(queue.GetRemainingProductionTime, queue.GetTotalProductionTime, timeRemainingText, progress);
    }

    private void OnSpeedUpButtonClick()
    {
        // The queue may have run empty since the button was drawn.
        if (Queue is { } queue && !queue.IsEmpty())
            SpeedUpPanel.Open(queue, animated: false);
    }

    private void OnRequestHelpButtonClick()
    {
        Queue?.troopTimer.RequestHelp(this);
        Refresh();
    }
}
