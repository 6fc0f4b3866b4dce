/*
 * Spends items that give the hero a quantity of something, with experience and energy as the two
 * kinds. UseItem takes the items and then calls Give, where the subclass passes Amount and the
 * item count to the player's controller. The static Validate also serves HeroItemUseTask, which
 * calls it with a quantity of 1.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Spends items that give the hero an amount of something.</summary>
public abstract class UseHeroGoodsTask(string itemSubtype, ActionType itemAction, Hero? hero, ActionLocation location, int quantity)
    : UseItemTask(itemSubtype, itemAction, location, hero)
{
    protected readonly Hero? hero = hero;
    protected readonly int itemQuantity = quantity;

    /// <summary>What one of the items gives.</summary>
    protected long Amount => SharedItemUtils.GetQuantityFromString(itemSubtype);

    /// <summary>
    /// The general item check comes before the hero check, so HeroMissing is returned only when the
    /// item and quantity are in order.
    /// </summary>
    public static UseItemValidateResult Validate(string itemSubtype, int quantity, Hero? hero) =>
        SharedItemUtils.StandardItemTaskValidate(itemSubtype, quantity) is var result and not UseItemValidateResult.Valid ? result
        : hero == null ? UseItemValidateResult.HeroMissing
        : UseItemValidateResult.Valid;

    public override bool Validate() => Validate(itemSubtype, itemQuantity, hero) == UseItemValidateResult.Valid;

    /// <summary>
    /// Called after the items are taken; it has no result, so it can't stop the use.
    /// </summary>
    protected abstract void Give(CorePlayerController controller);

    protected override int GetUseQuantity() => itemQuantity;

    protected override bool UseItem(Player player)
    {
        // Checked before TakeItems, so that nothing is spent when there is no controller to give
        // the effect.
        if (player.Controller is not { } controller)
            return false;
        TakeItems(player);
        Give(controller);
        return true;
    }

    protected override NetCommand CreateNetCommand() => TaskCommand.Hero(WireWords.Item)
        .Uid(WireWords.HeroUid, hero!.UniqueIdObject)
        .Add(WireWords.ItemSubtype, itemSubtype)
        .Add(WireWords.Quantity, itemQuantity)
        .Build();
}

/// <summary>Teaches the hero.</summary>
public sealed class UseHeroXpItemTask(string itemSubtype, Hero? hero, ActionLocation location, int quantity = 1)
    : UseHeroGoodsTask(itemSubtype, ActionType.AddHeroXp, hero, location, quantity)
{
    public UseHeroXpItemTask(Item item, Hero? hero, ActionLocation location, int quantity)
        : this(item.subtype, hero, location, quantity)
    {
    }

    /// <summary>
    /// Amount and count go in separately: 3 items of 50 arrive as 50 and 3, not as 150.
    /// </summary>
    protected override void Give(CorePlayerController controller) =>
        controller.GrantHeroXp(hero, Amount, itemQuantity, applyModifier: false);
}

/// <summary>Gives the hero new strength.</summary>
public sealed class UseHeroEnergyItemTask(string itemSubtype, Hero? hero, ActionLocation location, int quantity = 1)
    : UseHeroGoodsTask(itemSubtype, ActionType.AddEnergy, hero, location, quantity)
{
    public UseHeroEnergyItemTask(Item item, Hero? hero, ActionLocation location, int quantity)
        : this(item.subtype, hero, location, quantity)
    {
    }

    /// <summary>
    /// Here the total is worked out first: 3 items of 50 arrive as a single 150.
    /// </summary>
    protected override void Give(CorePlayerController controller) =>
        controller.AdjustHeroEnergy(hero, GameMath.ToInt(Amount * itemQuantity));
}
