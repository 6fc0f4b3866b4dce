namespace Solvane.GameModel.Data;

/// <summary>A cache over the templates, emptied and set up again when they are reloaded.</summary>
public interface IDataCache
{
    void Init(MoldManager moldManager, MoldManager? clientMoldManager);

    void Clear();
}
