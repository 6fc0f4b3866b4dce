namespace Solvane.GameModel.Data;

[Document("titan_synergy", Runtime = typeof(TitanSynergy))]
public partial class TitanSynergyMold : JsonGameMold
{
    [Key] public string? target_subtype;
}
