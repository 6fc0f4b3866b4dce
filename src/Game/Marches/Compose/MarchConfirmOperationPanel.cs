/*
 * Draws a summary of one march: its dropship, hero, troop count, power, load and the resources it
 * carries. Populate reads all of it from the staging march in a single pass and stores nothing, so
 * a later change to the march needs another call to be seen. Each part is switched on or off on
 * its own, and a hidden part may still hold text or a sprite.
 */
namespace Solvane.Game.Marches;

/// <summary>What travels with a march.</summary>
public sealed class MarchConfirmOperationPanel : Component
{
    [Wired] private Image dropshipIcon = null!;
    [Wired] private Image heroPortrait = null!;
    [Wired] private UIRect dropshipPanel = null!;
    [Wired] private UIRect heroPanel = null!;
    [Wired] private UIRect troopsPanel = null!;
    [Wired] private UIRect powerPanel = null!;
    [Wired] private UIRect loadPanel = null!;
    [Wired] private UIRect resourcesPanel = null!;
    [Wired] private Label troopsText = null!;
    [Wired] private Label powerText = null!;
    [Wired] private Label loadText = null!;
    [Wired] private UIRect loadBoostIcon = null!;
    [Wired] private Label oilText = null!;
    [Wired] private Label foodText = null!;
    [Wired] private Label alloyText = null!;
    [Wired] private Label techText = null!;
    [Wired] private Label neutroniumText = null!;

    public void Populate(StagingMarch stagingMarch)
    {
        March march = stagingMarch.March!;
        MarchIntent intent = stagingMarch.Intent;
        dropshipPanel.Object.SetActive(march.HasCarrier());
        // The icon changes when the first carrier has a subtype; otherwise it keeps the sprite of
        // the previous call.
        if (march.carriers.FirstOrDefault() is { carrierSubtype: { } kind } ship)
            SpriteResourceUtils.SetBundleSprite(EnumUtils.GetCarrierSpriteName(ship.carrierLevel, kind), dropshipIcon);
        heroPanel.Object.SetActive(march.HasHero());
        if (march.Hero is { } hero)
            SpriteResourceUtils.SetHeroThumbnailSprite(hero.Icon, heroPortrait);

        Show(troopsPanel, troopsText, march.HasUnits(), march.GetTotalUnitCount());
        Show(powerPanel, powerText, SharedMarchUtils.IsCombatIntent(intent), march.GetTotalPower());
        // Load matters here for raids, deliveries and gathering; with any other intent the panel
        // is hidden, though its text is still set.
        bool showsLoad = intent is MarchIntent.AttackPlayerRaid or MarchIntent.Delivery or MarchIntent.Gather;
        Show(loadPanel, loadText, showsLoad, MarchUIUtils.GetLoad(march));
        loadBoostIcon.Object.SetActive(march.IsCapacityBoostedByItem());

        resourcesPanel.Object.SetActive(march.HasCurrency());
        Count(CurrencyType.Oil, oilText);
        Count(CurrencyType.Food, foodText);
        Count(CurrencyType.Alloy, alloyText);
        Count(CurrencyType.Tech, techText);
        Count(CurrencyType.Neutronium, neutroniumText);

        void Count(CurrencyType type, Label label)
        {
            // A currency the march has no entry for counts as 0, which hides its label below.
            long amount = march.currencies.Get(CurrencyTypeConverter.Get(type))?.Quantity ?? 0;
            label.Text = TextUtils.DisplayShortenedValue(amount);
            // The label's parent is switched, not the label, so whatever shares that parent goes
            // with it; each label needs a parent of its own.
            label.Transform.Parent!.Object.SetActive(amount > 0);
        }
    }

    private static void Show(UIRect panel, Label label, bool isShown, long value)
    {
        panel.Object.SetActive(isShown);
        label.Text = TextUtils.DisplayShortenedValue(value);
    }
}
