namespace Solvane.Game.Store;

/// <summary>The store that sells content packs. Its buyers own them there, and claim them in the game.</summary>
public interface IContentStore
{
    /// <summary>Leads the player to a pack.</summary>
    /// <param name="id">Its number in the store.</param>
    /// <param name="pack">What it brings.</param>
    /// <param name="bought">Called if the game hears that the player has it.</param>
    void ShowPage(int id, Purchase pack, Action bought);
}
