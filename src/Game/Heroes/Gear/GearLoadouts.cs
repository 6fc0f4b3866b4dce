using static Solvane.GameModel.Localization.LanguageContext;

namespace Solvane.Game.Heroes;

/// <summary>Sets of gear that the player has put together before.</summary>
[LanguageKeys]
internal static class GearLoadouts
{
    private const string SavedGear = "loadouts_gear";
    private const string NotWhole = "loadouts_gear_not_whole";
    private const string NotWholeReason = "loadouts_gear_not_whole_reason";

    /// <param name="owner">In whose window the hero is.</param>
    public static void Open(Component owner) => LoadoutsPanel.Open<EquipmentLoadout>(
        SavedGear,
        static (name, index) => Player.GetCurrentHero() is { equipped.Count: > 0 } hero ? new EquipmentLoadout(name, hero.equipped, index) : null,
        loadout => Wear(owner, loadout));

    /// <summary>The hero keeps what it wears where the set's own piece is gone.</summary>
    private static void Wear(Component owner, EquipmentLoadout loadout)
    {
        if (Player.GetCurrentPlayer() is not { } player || Player.GetCurrentHero() is not { } hero)
            return;
        bool isWhole = true;
        HashSet<string?> places = [];
        foreach (EquipmentLoadoutItem kept in loadout.items)
        {
            places.Add(Item.Create(kept.subtype, 1, kept.rarity)?.Slot?.subtype);
            if (hero.equipped.Exists(worn => worn.subtype == kept.subtype && worn.Level == kept.rarity))
                continue;
            isWhole &= player.Inventory.Get(kept.subtype, kept.rarity) is { } piece && EquipItemTask.IsWearable(piece)
                && GearWearing.Wear(owner, piece, task => owner.Try(task));
        }

        foreach (Item other in hero.equipped.FindAll(worn => !places.Contains(worn.Slot?.subtype)))
            owner.Try(new UnequipItemTask(other));
        if (!isWhole)
            FrameNotes.Of(owner)?.Show(GetText(NotWhole), GetText(NotWholeReason));
    }
}
