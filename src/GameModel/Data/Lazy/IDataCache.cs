namespace Solvane.GameModel.Data;

/// <summary>A view over the templates. When they are reloaded, a new one takes its place.</summary>
public interface IDataCache
{
    void Init(MoldManager moldManager, MoldManager? clientMoldManager);

    void Clear();
}
