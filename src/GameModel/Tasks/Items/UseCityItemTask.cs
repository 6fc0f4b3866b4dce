/*
 * Takes a number of items and lets a subclass protect the city for their combined time. Validate
 * refuses a missing city or an outpost, UseItem takes the items and calls Protect, and the command
 * reports the same city, subtype and quantity.
 */
namespace Solvane.GameModel.Tasks;

/// <summary>Spends items on something that protects the home for a while, longer when it is protected already.</summary>
public abstract class UseCityItemTask(string itemSubtype, ActionType itemAction, City? city, ActionLocation location, int quantity)
    : UseItemTask(itemSubtype, itemAction, location, city)
{
    protected readonly City? city = city;
    /// <summary>
    /// Feeds the duration, the number taken and the number sent, so that the three agree: 3 items
    /// of 3600 seconds give a Duration of 10800.
    /// </summary>
    protected readonly int itemQuantity = quantity;

    /// <summary>The seconds that all the items give together.</summary>
    protected int Duration => GameMath.ToInt(SharedItemUtils.GetSecondsFromSubtype(itemSubtype) * itemQuantity);

    public static UseItemValidateResult Validate(string itemSubtype, int quantity, City? city)
    {
        // The general item check goes first, so its result is the one returned even when the city
        // is missing as well.
        if (SharedItemUtils.StandardItemTaskValidate(itemSubtype, quantity) is var result and not UseItemValidateResult.Valid)
            return result;
        return city == null ? UseItemValidateResult.CityMissing
            : city.IsOutpost() ? UseItemValidateResult.CityIsOutpost
            : UseItemValidateResult.Valid;
    }

    public override bool Validate() => Validate(itemSubtype, itemQuantity, city) == UseItemValidateResult.Valid;

    protected override int GetUseQuantity() => itemQuantity;

    protected override bool UseItem(Player player)
    {
        TakeItems(player);
        // The city is null-checked only in Validate, which must have passed before this runs.
        Protect(city!);
        return true;
    }

    protected abstract void Protect(City home);

    protected override NetCommand CreateNetCommand() => TaskCommand.City(WireWords.Item)
        .Add(WireWords.CityUid, city!.GetUniqueId())
        .Add(WireWords.ItemSubtype, itemSubtype)
        .Add(WireWords.Quantity, itemQuantity)
        .Build();
}
