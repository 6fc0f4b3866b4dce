namespace Solvane.ClientCore.Data;

public partial class BuffManager
{
    private readonly List<Buff> buffs = [];

    public void AddBuffs(BuffMold[]? molds) => GameData.CopyArrayToList(molds, buffs);
}
