namespace Solvane.ClientCore.Data;

[Document("structure_category", Client = true)]
public partial class StructureCategoryClient : ClientGameMold;
