/*
 * Opens the list of saved marches, offers the present choice for saving, and applies a saved one
 * to the march being composed. Applying goes through the same sliders and hero box as choosing by
 * hand, so the limits of room and supply hold here too, and the player is told when something had
 * to stay behind.
 */
using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Marches;

/// <content>Marches that the player has put together before.</content>
public sealed partial class MarchDeployContentPanel
{
    private const string SavedMarches = "loadouts_marches";
    private const string NotWhole = "loadouts_march_not_whole";
    private const string NotWholeReason = "loadouts_march_not_whole_reason";

    /// <summary>
    /// Returning null means there is nothing to save; kinds of troops with a quantity of zero are
    /// left out of the loadout.
    /// </summary>
    private void OnSavedClick() => LoadoutsPanel.Open<MarchLoadout>(
        SavedMarches,
        (name, index) => HasChosen
            ? new MarchLoadout(name, March.units.Where(static unit => unit.Quantity > 0), index, March.carriers, March.HasHero())
            : null,
        UseLoadout);

    /// <summary>Takes as much of it as there is here and now.</summary>
    private void UseLoadout(MarchLoadout loadout)
    {
        // The single & runs both calls even if the dropship fails. The dropship goes first, so
        // that the troops are fitted with it already assigned.
        bool isWhole = UseDropship(loadout) & UseTroops(loadout);
        bool takesHero = loadout.heroPresent && heroPanel.CanTakeHero;
        // Setting the box is silent, so OnHeroToggle has to be called by hand to put the hero into
        // the march.
        heroPanel.SetCheckboxChecked(takesHero);
        OnHeroToggle();
        if (!isWhole || takesHero != loadout.heroPresent)
            FrameNotes.Of(this)?.Show(GetText(NotWhole), GetText(NotWholeReason));
    }

    private bool UseDropship(MarchLoadout loadout)
    {
        // Some marches need none.
        if (March.carriers.Count == 0 || loadout.marchCarriers.At(0) is not { } kept || kept.id == March.carriers[0].id)
            return true;
        Player player = March.owner!;
        // A kept dropship that is gone, locked or busy leaves the present one in place and makes
        // the loadout incomplete.
        if (player.GetCarrier(kept.id) is not { } carrier
            || !SharedMarchUtils.IsCarrierUnlocked(player, carrier.Id) || !SharedCarrierUtils.IsCarrierAvailable(player, carrier))
            return false;
        March.carriers[0] = new AssignedCarrier(carrier);
        return true;
    }

    private bool UseTroops(MarchLoadout loadout)
    {
        sliderController.Clear();
        foreach (ScrollElementDeployUnit row in scrollElements.Rows)
            row.SetAmount(loadout.marchUnits.Where(unit => unit.subtype == row.GetUnit().subtype).Sum(static unit => unit.unitCount));
        sliderController.KeepWithinRoom();
        // Compares what the sliders hold after trimming with what was saved: 500 saved and 300
        // held gives false. A saved kind without a row also counts as missing.
        return sliderController.GetTotalAmount() == loadout.marchUnits.Sum(static unit => unit.unitCount);
    }
}
