namespace Solvane.Game.Heroes;

/// <summary>How gear comes onto the hero, from whatever window.</summary>
internal static class GearWearing
{
    /// <summary>An enemy holds the player's hero, with all that it wears.</summary>
    public static bool IsHeroCaptured => HeroContext.Situation == HeroSituation.Captured;

    /// <summary>Why the hero cannot put anything on, in words; null for one who can, as a fallen one does.</summary>
    public static string? Obstacle => IsHeroCaptured ? HeroContext.Obstacle : null;

    /// <summary>Puts gear on the hero. What is in its place comes off first, but only for something that the hero can wear.</summary>
    /// <param name="owner">Whose window tells a refusal.</param>
    /// <param name="gear">A piece of the inventory.</param>
    /// <param name="run">Runs the last task; false when it is refused.</param>
    public static bool Wear(Component owner, Item gear, Func<BaseTask, bool> run)
    {
        var task = new EquipItemTask(gear, ActionLocation.HeroEquip);
        if (!EquipItemTask.IsWearable(gear))
        {
            LogUtils.Log("execute failed");
            Refusals.Tell(owner, task, Error.None);
            return false;
        }

        Hero hero = Player.GetCurrentHero()!;
        return (hero.HasRoomFor(gear) || owner.Try(new UnequipItemTask(hero.GetEquippedItem(gear.Slot!)!))) && run(task);
    }

    /// <summary>The piece, or the copy that the hero wears since it was put on; null when it is gone.</summary>
    public static Item? Find(Item gear)
    {
        List<Item> worn = HeroContext.Shown?.equipped ?? [];
        return Player.GetCurrentPlayer()?.Inventory.Get(gear.subtype, gear.Level) != null || worn.Contains(gear)
            ? gear
            : worn.Find(item => item.subtype == gear.subtype && item.Level == gear.Level);
    }

    /// <summary>The same for a piece that the hero may have worn: then what is in its place counts before a twin in the bag.</summary>
    public static Item? Find(Item gear, bool wasWorn) => (wasWorn ? FindWorn(gear) : null) ?? Find(gear);

    /// <summary>The piece that the hero wears, or what is in its place since a refused upgrade.</summary>
    private static Item? FindWorn(Item gear) => HeroContext.Shown?.equipped is not { } worn || worn.Contains(gear)
        ? gear
        : worn.Find(item => item.subtype == gear.subtype);
}
