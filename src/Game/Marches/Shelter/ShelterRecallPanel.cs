/*
 * Turns the shared shelter page round: the units inside the shelter are on offer, and an
 * UnshelterUnitTask brings them back to the city.
 */
namespace Solvane.Game.Marches;

/// <summary>The troops in the shelter, which can return to the city.</summary>
public sealed class ShelterRecallPanel : ShelterPagePanel
{
    [Wired] private UIRect recallTroopsBlurb = null!;

    /// <summary>
    /// Everything inside may leave at once, so the limit is the number sheltered and not a capacity
    /// of the city.
    /// </summary>
    public override long Room => Shelter?.GetTotalUnitCount() ?? 0;

    protected override bool IsRecall => true;

    protected override IEnumerable<Unit> Troops => Shelter?.units ?? [];

    protected override BaseTask CreateTask(Structure shelter, List<Unit> units) => new UnshelterUnitTask(shelter, units);

    protected override void UpdateCapacityLabel(long selected)
    {
        capacityLabel.Text = $"{SharedCostUtils.LargeValueFormat(selected)}/{SharedCostUtils.LargeValueFormat(Room)}";
        recallTroopsBlurb.Object.SetActive(Room > 0);
        bunkerIcon.Colour = cityIcon.Colour = Room > 0 ? Colour.White : TextUtils.inactiveColor;
    }
}
