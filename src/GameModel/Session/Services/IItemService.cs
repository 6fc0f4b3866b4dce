namespace Solvane.GameModel.Session;

/// <summary>The game's special items.</summary>
public interface IItemService
{
    string GetNewbieRelocateItemSubtype();

    string GetRelocateItemSubtype();

    /// <summary>Gives the player what a piece of gear is taken apart into.</summary>
    void GiveDismantleRewards(Item equipment);
}
