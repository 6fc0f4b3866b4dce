namespace Solvane.GameModel.Data;

/// <summary>What a session keeps of battles between carriers. This game has no such battles, and so no such cache.</summary>
public interface ICarrierBattleCache : IDisposable
{
    void Init();
}
