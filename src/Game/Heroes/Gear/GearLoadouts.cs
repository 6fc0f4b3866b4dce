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
        static (name, index) =>
            Player.GetCurrentHero() is { equipped.Count: > 0 } hero ? new EquipmentLoadout(name, hero.equipped, index) : null,
        loadout => Wear(owner, loadout),
        static () => Player.GetCurrentHero() != null);

    /// <summary>
    /// Where a piece is gone, the hero keeps what it wears. A lesser one of the same kind only takes the place of its like, or of nothing.
    /// </summary>
    private static void Wear(Component owner, EquipmentLoadout loadout)
    {
        if (Player.GetCurrentPlayer() is not { } player || Player.GetCurrentHero() is not { } hero)
            return;
        bool isWhole = true;
        HashSet<string?> places = [];
        foreach (EquipmentLoadoutItem kept in loadout.items)
        {
            places.Add(Item.Create(kept.subtype, 1, kept.rarity)?.Slot?.subtype);
            Item? piece = Find(player, hero, kept);
            bool isLesser = piece?.Level < kept.rarity;
            isWhole &= piece != null && !isLesser;
            if (piece == null || hero.equipped.Contains(piece)
                || (isLesser && !hero.HasRoomFor(piece) && hero.GetEquippedItem(piece.Slot!)!.subtype != piece.subtype))
                continue;
            isWhole &= GearWearing.Wear(owner, piece, task => owner.Try(task));
        }

        foreach (Item other in hero.equipped.FindAll(worn => !places.Contains(worn.Slot?.subtype)))
            owner.Try(new UnequipItemTask(other));
        if (!isWhole)
            FrameNotes.Of(owner)?.Show(GetText(NotWhole), GetText(NotWholeReason));
    }

    /// <summary>The best of its kind: the piece may have been improved since, and a twin of what it was then may lie in the bag.</summary>
    private static Item? Find(Player player, Hero hero, EquipmentLoadoutItem kept) => hero.equipped
        .Concat(player.Inventory.GetItems().Where(EquipItemTask.IsWearable))
        .Where(one => one.subtype == kept.subtype)
        .MaxBy(one => one.Level);
}
