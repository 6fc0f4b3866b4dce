namespace Solvane.GameModel.Data;

[Document("structure_category", Client = true)]
public partial class StructureCategoryClient : ClientGameMold;
